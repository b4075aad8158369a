#pragma once
#include "game/model/session_model.h"
#include "game/net/message/hero_data.h"
#include "game/net/message/zhulu.h"

namespace game {

// A hero of the team, who may be ticked for the next battle.
struct ZhuluBattleHero final : Object {
  Ref<UserHeroData> userHeroData;
  ZhuluHeroMsgInfoData zhuluHeroMsgInfoData;
  bool isSelected = false;
  bool canBattle() const { return zhuluHeroMsgInfoData.count < zhuluHeroMsgInfoData.maxCount; }
};

// The team of the contest for the Central Plain, and which of the expedition's tabs was open last.
class ZhuluModelLocator final : public SessionModel<ZhuluModelLocator> {
 public:
  static constexpr i32 TAB_EXPEDITION = 1, TAB_ZHULU = 2, TAB_MYSTERY = 3;
  static constexpr std::size_t MOST_IN_BATTLE = 5;
  i32 curTabIndex = 0;

  i32 zhuluMaxHeroNum = 0, zhuluCurHeroNum = 0;
  List<i32> zhuluOnHero;  // the saved team, by heroID
  List<Ref<UserHeroData>> zhuluHeroList() const;
  i32 curMaxLevel = 0;  // the index of the present stage
  i32 firstBonusesState = 0;

  List<ZhuluHeroMsgInfoData> currentCanBattleHeros;  // the team, with the battles that each has left
  List<ZhuluHeroMsgInfoData> zhuluHeros;             // those of them who fight the next battle
  List<Ref<ZhuluBattleHero>> battleHerosArray;       // the team as it is offered for a battle
  void offerForBattle(const List<ZhuluHeroMsgInfoData>& team);
  List<ZhuluHeroMsgInfoData> getbattleArray() const;  // who is ticked
};

inline ZhuluModelLocator& zhulu() { return ZhuluModelLocator::instance(); }

}  // namespace game
