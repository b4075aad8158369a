/*
 * Prepares a cross rank battle from a single reply. The three line-ups are sorted so that the
 * player's own come first, the figures of the match are stored in the battle model, and
 * BattleManager then announces the battle with the remaining line-up as the opponent.
 */
#include "game/net/message/crossrank.h"

#include "game/constant/battle_type.h"
#include "game/service/battle_manager.h"

namespace game {
namespace {

using Side = List<BattleRoleInfoData>;

// One hero that the player owns is enough. An empty side is never his own.
bool isOwn(const Side* side) {
  return std::ranges::any_of(*side, [](const BattleRoleInfoData& role) {
    return BattleManager::getHeroDataByID(fromValue<Long>(role.extraInfo["heroId"])) != nullptr;
  });
}

void takeMatch(const Of<CrossrankGCMessage::GC_CROSS_RANK_BATTLE_INFO_EXT>& match) {
  // The player may be on any of the three sides; his two line-ups contain his heroes.
  std::array sides{&match.rankAttackList, &match.rankAttackList2, &match.defenceList};
  // Only the pointers move, and each group keeps its order. If his heroes are in rankAttackList2
  // and defenceList, the result is rankAttackList2, defenceList, rankAttackList, and the last
  // becomes the opponent.
  std::ranges::stable_partition(sides, isOwn);
  battle().rankAttackList = *sides[0];
  battle().rankAttackList2 = *sides[1];
  battle().attackerPrioVal0 = match.attackerPrioVal0;
  battle().attackerPrioVal1 = match.attackerPrioVal1;
  battle().defencePrioVal = match.defencePrioVal;
  battle().attackScore = match.attackScore;
  battle().defenceScore = match.defenceScore;
  battle().enemyCountry = match.enemyCountry;
  battle().enemyHeroIcon = match.enemyHeroIcon;
  battle().rankRaceCountdown = match.rankRaceCountdown;
  battle().curRankRaceScore = match.curRankRaceScore;
  // Comes last, so that whatever the announcement opens finds the battle model filled.
  BattleManager::announce({.npcs = *sides[2],
                           .battleID = std::max(match.battleId, 1),  // 0 would not open a line-up
                           .mapID = match.terrain,
                           .battleType = BattleType::BATTLE_TYPE_CROSS_RANK,
                           .raidName = match.enemyName,
                           .terrain = static_cast<i16>(match.terrain),
                           .priorSelf = match.attackerPrioVal1,
                           .priorOpp = match.defencePrioVal});
}

}  // namespace

RECEIVE(CrossrankGCMessage).on(GC_CROSS_RANK_BATTLE_INFO_EXT, takeMatch);

}  // namespace game
