#include "game/component/swell.h"

#include <cmath>
#include <numbers>

#include "engine/tween/tween.h"

namespace game {

void swell(DisplayObject& part, float most) {
  constexpr float STEPS = 4;  // a text is drawn anew for every size
  if (!part.stage()) return;
  killTweensOf(&part);
  const float now = part.scaleX(), width = part.width() / now, height = part.height() / now;
  const Point place{part.x() + width * (now - 1) / 2, part.y() + height * (now - 1) / 2};
  tween(&part, 0.2).ease(ease::linear).value(0, 1, [=, &part](float passed) {
    const float grown = std::round(STEPS * std::sin(std::numbers::pi_v<float> * passed)) / STEPS * (most - 1);
    part.setScale(1 + grown);
    part.setPosition(place.x - width * grown / 2, place.y - height * grown / 2);
  });
}

}  // namespace game
