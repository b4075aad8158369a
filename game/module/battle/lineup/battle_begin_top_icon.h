#pragma once
#include "game/module/battle/battle/battle_part.h"

namespace game {

// The leader of a side, shown above its column.
class BattleBeginTopIcon final : public BattlePart {
 public:
  BattleBeginTopIcon();
  void setData(const Text& markup, i32 prior, i32 countryId, i32 headIcon);  // headIcon 0: no portrait
  void setXaingong(i32 prior);

 private:
  GIcon* head_ = nullptr;
  GLabel *name_ = nullptr, *prior_ = nullptr;
  GImage* camp_ = nullptr;
};

// The initiative value of a side, without a portrait.
class XiangongTopItem final : public BattlePart {
 public:
  XiangongTopItem();
  void setData(i32 prior);

 private:
  GLabel* prior_ = nullptr;
};

}  // namespace game
