/*
 * Brings up windows of the resource war and the team war by sending the requests a client would
 * send, without opening a window directly. Two of the visits take the first member of the lord's
 * war team as their subject.
 */
#include "game/model/player_model_locator.h"
#include "game/net/message/crossresource.h"
#include "game/net/message/crossteambattle.h"
#include "practice/features/cross/resourceWorld/war_team.h"
#include "practice/server/visit.h"

namespace practice {

using namespace game;
using namespace CrossresourceCGMessage;
using namespace CrossteambattleCGMessage;

// Who may fight is told with the state of the war.
VISIT("AreaInfoWindow") {
  CG_CROSS_RESOURCE_EXTRACT_INFO();
  CG_CROSS_RESOURCE_REQ_POINT_INFO(40);
}
VISIT("AreaInfoWindow.own") {
  CG_CROSS_RESOURCE_EXTRACT_INFO();
  // Asks for the area where the first member stands, unlike the fixed 40 above; the team must not
  // be empty.
  CG_CROSS_RESOURCE_REQ_POINT_INFO(warTeamOf(player.session())[0].areaID);
}
VISIT("MineralRewardWindow") { CG_CROSS_RESOURCE_REQ_DAILY_BONUS_PANEL(); }
VISIT("ResourceBattleRewardDialog") { CG_CROSS_RESOURCE_REQ_ALL_EXPLOIT_BONUS_PANEL(); }
VISIT("ResourceBattleLog") { CG_CROSS_RESOURCE_REQ_BATTLE_INFO_PANEL(); }
VISIT("ResourceBattleOfficeDialog") { CG_CROSS_REQ_ADJUEST_TEAM_PANEL(); }
VISIT("RecordWindow") { CG_TEAM_BATTLE_REQ_BATTLE_RECORD(); }
VISIT("TeamBattleBeginWindowNew") {
  const TeamMemberInfoData& member = warTeamOf(player.session())[0];
  // The selected member is put into the model before the request goes out, so that it is in place
  // when the answer arrives.
  PlayerModelLocator::instance().curSelectTeamItemData = Value::box(TeamBattleCharInfoData{
      .charId = member.id, .level = member.level, .name = member.name, .icon = member.icon});
  CG_HEROS_FORMATION_INFO(member.id, 0);
}

}  // namespace practice
