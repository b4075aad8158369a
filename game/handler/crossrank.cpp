#include "game/net/message/crossrank.h"

#include "game/service/battle_manager.h"

namespace game {
namespace {

void takeMatch(const Of<CrossrankGCMessage::GC_CROSS_RANK_BATTLE_INFO_EXT>& match) {
  auto& battle = BattleModelLocator::instance();
  battle.rankAttackList = match.rankAttackList;
  battle.rankAttackList2 = match.rankAttackList2;
  battle.attackerPrioVal0 = match.attackerPrioVal0;
  battle.attackerPrioVal1 = match.attackerPrioVal1;
  battle.defencePrioVal = match.defencePrioVal;
  battle.attackScore = match.attackScore;
  battle.defenceScore = match.defenceScore;
  battle.enemyCountry = match.enemyCountry;
  battle.enemyHeroIcon = match.enemyHeroIcon;
  battle.rankRaceCountdown = match.rankRaceCountdown;
  battle.curRankRaceScore = match.curRankRaceScore;
  BattleManager::announce({.npcs = match.defenceList,
                           .battleID = match.battleId,
                           .mapID = match.terrain,
                           .battleType = match.battleType,
                           .raidName = match.enemyName,
                           .terrain = static_cast<i16>(match.terrain),
                           .priorSelf = match.attackerPrioVal1,
                           .priorOpp = match.defencePrioVal});
}

}  // namespace

RECEIVE(CrossrankGCMessage).on(GC_CROSS_RANK_BATTLE_INFO_EXT, takeMatch);

}  // namespace game
