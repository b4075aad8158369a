#pragma once
#include "game/module/battle/battle/battle_part.h"
#include "game/net/message/battle.h"

namespace game {

// The hero who fights on one side, with his troops and active effects. A tap explains an effect.
class HeroPlate final : public BattlePart {
 public:
  static constexpr float WIDTH = 400;
  explicit HeroPlate(i32 location);

  void show(const HeroBattleInfoData* hero);  // null: the side is empty
  void showTroops(i64 troops);
  void showTips(const List<BattleTipInfoData>& tips);
  void showBuff(i32 buffId);  // negative: the buff has ended

 private:
  void showSigns();
  void askForDetails();

  const i32 location_;
  Long heroUUID_;
  i32 hpMax_ = 0;
  List<i32> tactics_, tips_, buffs_;
  GIcon* head_ = nullptr;
  GLabel *name_ = nullptr, *level_ = nullptr, *owner_ = nullptr;
  GProgressBar* troops_ = nullptr;
  Quad* lost_ = nullptr;  // the light trace of what was just lost
  float share_ = 0;       // of the bar that is full
  std::array<GImage*, 10> signs_;
};

}  // namespace game
