#pragma once
#include "game/component/kit.h"

namespace game {

// A card with a reward on its face. The origin is the centre of the card.
class LuckyCardRender final : public Group {
 public:
  static constexpr float WIDTH = 180, HEIGHT = 236;
  explicit LuckyCardRender(Parts* view);
  void show(const BonusInfoData& reward);
  void turn(bool toFace);  // without animation
  void flip(bool toFace, double delay = 0);
  float initialScale = 1;  // the scale after an animation

 private:
  bool isFaceUp_ = true;  // also true while the card is turning face up
  Group *face_ = nullptr, *back_ = nullptr;
  ItemIcon* icon_ = nullptr;
  GLabel* name_ = nullptr;
};

// Animations that deal, shuffle and turn three cards.
class LuckyCardAnimation final {
 public:
  using Done = std::function<void()>;
  LuckyCardAnimation(Owner& view, std::array<LuckyCardRender*, 3> cards, std::array<Point, 3> places);
  void deal(Done done);
  void wash(Done done);  // shuffles the cards face down
  void turnOne(i32 index, Done done);
  void turnAll(Done done);
  void lie(bool faceUp);  // places the cards without animation
  void clear();

 private:
  void after(i64 ms, Done done);
  static void pass(LuckyCardRender* card, Point from, Point to, float lift);
  const std::array<LuckyCardRender*, 3> cards_;
  const std::array<Point, 3> places_;
  Lifetime motion_;
};

}  // namespace game
