#pragma once
#include "engine/display/image.h"
#include "framework/core/responder/n_responder.h"
#include "game/resource/texture_resource.h"

namespace game {

// The player has left the home city alone for long, or is back. Whatever else moves there rests with it.
inline constexpr Action<bool> CITY_RESTS{"CityLife_rests"};

// What moves in the home city: flags, smoke, water, birds and the guard on its rounds. Each thing's pose
// follows from the city's time alone, and that runs out while nobody looks.
class CityLife final : public Object {
 public:
  explicit CityLife(const TextureResource& pictures);
  // Calls add(thing, y) for each, with the height at which it stands, for the order of depth.
  template <class F>
  void eachThing(F add) const {
    for (const Thing& thing : things_) add(thing.image, thing.depth);
  }

  void start();
  void stop();
  // After this long without a touch nobody looks: the city comes to rest, and then costs nothing.
  static constexpr i64 PATIENCE = 60'000;

 private:
  struct Thing {
    Ref<Image> image;
    float depth;
    const struct Motion* motion;
    List<Ref<Texture>> steps;
  };
  void wake();
  void watch();
  void setResting(bool isResting);
  void step(double seconds);
  void pose(const Thing& thing) const;

  List<Thing> things_;
  TimerId watch_ = 0;
  i64 touched_ = 0;
  bool isShown_ = false, isWatched_ = false, isResting_ = false;
  double time_ = 60;  // seconds; enough for the latest to have set out
  double pace_ = 0;   // from 0, at rest, to 1
};

}  // namespace game
