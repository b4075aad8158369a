#include "game/component/swell.h"

#include <cmath>
#include <numbers>

#include "engine/tween/tween.h"

namespace game {

void swell(DisplayObject& part, float most) {
  constexpr float STEPS = 4;                        // a text is drawn anew for every size
  if (!part.stage() || part.scaleX() != 1) return;  // it swells already
  const Point middle{part.width() / 2, part.height() / 2};
  // Its pivot moves, not its position: a label places its text again whenever that changes.
  tween(&part, 0.2).ease(ease::linear).value(0, 1, [=, &part](float passed) {
    const float grown = std::round(STEPS * std::sin(std::numbers::pi_v<float> * passed)) / STEPS * (most - 1);
    part.setScale(1 + grown);
    part.setPivot(middle.x * grown / (1 + grown), middle.y * grown / (1 + grown));
  });
}

}  // namespace game
