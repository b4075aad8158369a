/*
 * Prepares a team battle: copies both teams, the countdowns and the leader to the battle model and
 * then announces the battle, so that whatever the announcement opens finds them there.
 */
#include "game/net/message/crossteambattle.h"

#include "game/service/battle_manager.h"

namespace game {
namespace {

void takeFormation(const Of<CrossteambattleGCMessage::GC_TROOPS_FORMATION_INFO>& teams) {
  battle().tearmBattleArray = teams.charSelfInfos;
  battle().tearmOpponents = teams.charOppInfos;
  battle().teamBattleStartBattleTime = teams.countDown;
  battle().teamBattleLockTime = teams.troopCountDown;
  battle().leaderId = teams.leaderId;
  const Extra& extra = teams.extraInfo;
  battle().lockTime = extra["lockTime"].toInt();
  // Unlike lockTime, which is overwritten each time, country and server keep their earlier values
  // if the reply lacks the key.
  if (extra.json().has("ownCountry")) battle().ownCountryNew = extra["ownCountry"].toInt();
  if (extra.json().has("ownServerId")) battle().ownServerIdNew = extra["ownServerId"].toText();
  // With battleBgId 0 the battle is announced as 1; positive ids pass unchanged.
  BattleManager::announce({.battleID = std::max(teams.battleBgId, 1),  // 0 would not open a line-up
                           .mapID = teams.mapId,
                           .battleType = teams.battleType,
                           .raidName = teams.battleName,
                           .terrain = teams.terrain,
                           .priorSelf = teams.priorSelf,
                           .priorOpp = teams.priorOpp});
}

}  // namespace

RECEIVE(CrossteambattleGCMessage).on(GC_TROOPS_FORMATION_INFO, takeFormation);

}  // namespace game
