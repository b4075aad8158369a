#pragma once
#include "engine/display/image.h"
#include "framework/core/responder/n_responder.h"
#include "game/resource/texture_resource.h"

namespace game {

// The animations of the home city: flags, smoke, water, birds and patrolling guards. All poses depend on a
// common time, which stops when nobody touches the screen.
class CityLife final : public Object {
 public:
  explicit CityLife(const TextureResource& pictures);
  // Calls add(thing, y) for each; y determines the drawing order.
  template <class F>
  void eachThing(F add) const {
    for (const Thing& thing : things_) add(thing.image, thing.depth);
  }

  void start();
  void stop();

 private:
  struct Thing {
    Ref<Image> image;
    float depth;
    const struct Motion* motion;
    List<Ref<Texture>> steps;
  };
  void wake();
  void watch();
  void step(double seconds);
  void pose(const Thing& thing) const;

  List<Thing> things_;
  TimerId watch_ = 0;
  bool isShown_ = false, isSeen_ = false;
  double time_ = 60;  // in seconds; starts late enough for all things to be visible
  double pace_ = 0;   // speed, from 0 (resting) to 1
};

}  // namespace game
