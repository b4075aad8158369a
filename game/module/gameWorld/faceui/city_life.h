#pragma once
#include "engine/display/image.h"
#include "game/resource/texture_resource.h"

namespace game {

// What moves in the home city: flags, smoke, water, birds and the guard on its rounds. Each thing's pose
// follows from the time alone.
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
  // After this long without a touch nobody looks, and the city stands still at no cost.
  static constexpr i64 PATIENCE = 120'000;

 private:
  struct Thing {
    Ref<Image> image;
    float depth;
    const struct Motion* motion;
    List<Ref<Texture>> steps;
  };
  void step();
  static void pose(const Thing& thing, double seconds);

  List<Thing> things_;
  TimerId timer_ = 0;
  i64 touched_ = 0;
};

}  // namespace game
