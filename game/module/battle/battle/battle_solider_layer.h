#pragma once
#include "game/module/battle/battle/battle_part.h"

namespace game {

// The queues of both sides, shown in panels that open from the edges of the stage, five heroes at a time.
class BattleSoliderLayer final : public BattlePart {
 public:
  static constexpr i32 BOTH_SIDES = 0, ATTACKERS_ONLY = 1;
  BattleSoliderLayer();

  void showMySide(i32 side = BOTH_SIDES);
  void setWaitList();  // updates the queues
  void closeList();
  void fitStage();

  i32 leftPageIndex() const { return sides_[0].page; }
  i32 rightPageIndex() const { return sides_[1].page; }

 private:
  static constexpr i32 PAGE = 5;
  class BattleSoldierItem;
  struct Side {
    i32 location;
    Group *tab = nullptr, *panel = nullptr, *box = nullptr;
    GButton* button = nullptr;
    GLabel *count = nullptr, *pages = nullptr;
    std::array<BattleSoldierItem*, PAGE> rows;
    i32 page = 0;
  };
  void addSide(Side& side);
  void slide(Side& side, bool opens, double seconds);
  void onToggle(Side& side);
  void onTouch(Side& side, TouchEvent& event);
  void showPage(Side& side, i32 page);
  void showCounts();
  void onQueuesChanged();
  void showOwnPlace();

  std::array<Side, 2> sides_{{{.location = 0}, {.location = 1}}};
  float dragStart_ = 0;
  Group* notice_ = nullptr;
  GLabel* noticeText_ = nullptr;
  TimerId noticeTimer_ = 0;
};

}  // namespace game
