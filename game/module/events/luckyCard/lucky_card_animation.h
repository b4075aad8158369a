#pragma once
#include "game/component/kit.h"

namespace game {

// A reward on a card with a back. Its middle is its origin.
class LuckyCardRender final : public Group {
 public:
  static constexpr float WIDTH = 180, HEIGHT = 236;
  explicit LuckyCardRender(Parts* view);
  void show(const BonusInfoData& reward);
  void turn(bool toFace);  // at once
  void flip(bool toFace, double delay = 0);
  float initialScale = 1;  // to which it comes back

 private:
  bool isFaceUp_ = true;  // or on its way there
  Group *face_, *back_;
  ItemIcon* icon_;
  GLabel* name_;
};

// How three cards are dealt, washed and turned.
class LuckyCardAnimation final {
 public:
  using Done = std::function<void()>;
  LuckyCardAnimation(Owner& view, std::array<LuckyCardRender*, 3> cards, std::array<Point, 3> places);
  void deal(Done done);
  void wash(Done done);  // face down; nobody can follow them
  void turnOne(i32 index, Done done);
  void turnAll(Done done);
  void lie(bool faceUp);  // in their places, at once
  void clear();

 private:
  void after(i64 ms, Done done);
  static void pass(LuckyCardRender* card, Point from, Point to, float lift);
  const std::array<LuckyCardRender*, 3> cards_;
  const std::array<Point, 3> places_;
  Lifetime motion_;
};

}  // namespace game
