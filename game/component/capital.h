#pragma once
#include "game/component/parts.h"

namespace game {

// A number next to its icon.
class NumberText : public GLabel {
 public:
  explicit NumberText(float x = 0, float y = 0, TextColor color = {}, Align align = Align::Left,
                      float width = 100);
};

// The player's gold, silver, wood, food and steel in one line. Follows the player model; an amount that has
// reached its limit is red.
class Capital : public Container, public Parts {
 public:
  // Up to the first digit of the last amount, so that the position does not depend on the number of digits.
  static constexpr float WIDTH = 548;
  Capital();
  GLabel *gold_txt = nullptr, *silver_txt = nullptr, *wood_txt = nullptr, *food_txt = nullptr,
         *steel_txt = nullptr;

 protected:
  Container& partsHome() override { return *this; }

 private:
  GLabel* addAmount(i32 type, float x, Ref<GLabel> label);
};

}  // namespace game
