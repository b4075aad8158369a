#pragma once
#include "game/component/group.h"

namespace game {

// The dark background of reward windows.
class BackgroundCurtain : public GImage {
 public:
  BackgroundCurtain(float x, float y, float width, float height);
};

// A row of stars, of which the first ones are lit.
class Star : public Group {
 public:
  static constexpr i32 MOST = 20;  // there is no space for more

  explicit Star(float x = 0, float y = 0, float gap = 2);
  void setMaxStar(i32 count);
  void setStar(i32 count);

 private:
  void refresh();
  i32 maxStar_ = 0, star_ = 0;
};

// A number that the player increases and decreases; it changes faster while a button is held.
class GCounter : public Group {
 public:
  GCounter(float x, float y, i32 start, std::function<void(i32)> onChange, i32 maximum);
  void setValues(i32 start, i32 maximum, i32 minimum, std::function<void(i32)> onChange);
  i32 currentValue() const { return value_; }

 private:
  void step(i32 by);
  GButton *less_ = nullptr, *more_ = nullptr;
  GLabel* label_ = nullptr;
  std::function<void(i32)> onChange_;
  i32 value_ = 0, minimum_ = 0, maximum_ = 0;
};

// Costs in silver, wood, steel, food and gold. Amounts that the player does not have are red.
class CapitalCostor : public Group {
 public:
  CapitalCostor(float x, float y);
  void updateCost(i32 silver, i32 wood, i32 steel, i32 food, i32 gold = 0);

 private:
  std::array<SimpleLabel*, 5> costs_;
};

// A character with a speech bubble.
class NpcTalker : public Group {
 public:
  explicit NpcTalker(i32 heroImage = 20045);
  void talk(const Text& text);

 private:
  GImage* bubble_ = nullptr;
  GLabel* label_ = nullptr;
};

}  // namespace game
