#pragma once
#include "game/model/session_model.h"
#include "game/net/message/zhulu.h"

namespace game {

// The team of the contest for the Central Plain, and which of the expedition's tabs was open last.
class ZhuluModelLocator final : public SessionModel<ZhuluModelLocator> {
 public:
  static constexpr i32 TAB_EXPEDITION = 1, TAB_ZHULU = 2, TAB_MYSTERY = 3;
  i32 curTabIndex = 0;

  i32 zhuluMaxHeroNum = 0, zhuluCurHeroNum = 0;
  List<i32> zhuluOnHero;  // the saved team, by heroID
  i32 curMaxLevel = 0;    // the index of the present stage
  i32 firstBonusesState = 0;
  List<ZhuluHeroMsgInfoData> currentCanBattleHeros;  // the team, with the battles that each has left
  List<ZhuluHeroMsgInfoData> zhuluHeros;             // those of them who fight the next battle
};

}  // namespace game
