#include "game/component/swell.h"

#include <cmath>
#include <numbers>

#include "engine/tween/tween.h"

namespace game {

void swell(DisplayObject& part, float most) {
  constexpr float STEPS = 4;                        // a text is drawn anew for every size
  if (!part.stage() || part.scaleX() != 1) return;  // it swells already
  const Point place{part.x(), part.y()}, size{part.width(), part.height()};
  tween(&part, 0.2).ease(ease::linear).value(0, 1, [=, &part](float passed) {
    const float grown = std::round(STEPS * std::sin(std::numbers::pi_v<float> * passed)) / STEPS * (most - 1);
    part.setScale(1 + grown);
    part.setPosition(place.x - size.x * grown / 2, place.y - size.y * grown / 2);
  });
}

}  // namespace game
