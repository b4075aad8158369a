/*
 * Shows the war for resources and the battle of the teams. Views of the current state are
 * requested or opened and filled by the server, while the war in progress and finished battles are
 * sent as messages. Two visits take their data from the session's war team and need at least one
 * member in it.
 */
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"
#include "game/net/message/crossresource.h"
#include "game/net/message/crossteambattle.h"
#include "realm/features/cross/resourceWorld/war_team.h"
#include "realm/server/sides.h"
#include "tests/tour/visit.h"

namespace realm {

using namespace game;
using namespace CrossresourceCGMessage;
using namespace CrossteambattleCGMessage;

// The list of players who may fight is sent with the state of the war.
VISIT("AreaInfoWindow") {
  CG_CROSS_RESOURCE_EXTRACT_INFO();
  CG_CROSS_RESOURCE_REQ_POINT_INFO(40);
}
VISIT("AreaInfoWindow.own") {
  CG_CROSS_RESOURCE_EXTRACT_INFO();
  // Asks for the area of the team's first member instead of a fixed point such as the 40 above, so
  // the view shows a place that the player's own team holds.
  CG_CROSS_RESOURCE_REQ_POINT_INFO(warTeamOf(player.session())[0].areaID);
}
VISIT("ResourceBattleScreen") { player.open(); }
VISIT("ResourceBattleScreen.war") {
  player.open();
  player.wait(1000);
  // The war has to be under way before the army is tapped, so the state is sent first, after a
  // wait that keeps the screen's regular data from replacing it.
  player.session().send(CrossresourceGCMessage::GC_SYNC_CROSS_RESOURCE_STATE,
                        {.state = 2, .leftTime = Long::of(7200'000)});
  player.tap("res_army");
}
VISIT("FightWindow") { player.open(); }
VISIT("FightWindow.over") {
  // A finished battle, told completely by the message. The player's side wins by 1280 to 1240,
  // hence result 1 for it and 2 for the other. The countries 2 and 3 appear both as numbers and
  // within the names, which join server and country with a space, so both places must change
  // together.
  player.session().send(
      CrossteambattleGCMessage::GC_CROSS_TODAY_BATTLE_PANEL,
      {.battleState = 2,
       .battleTimes = 12,
       .openTime = Long::of(3600'000),
       .ownScore = 1280,
       .ownRank = 2,
       .ownWinNumber = 8,
       .ownCountry = 2,
       .ownserver = serverName(player.session(), 0) + " " + countryName(player.session(), 2),
       .ownBattleResult = 1,
       .defScore = 1240,
       .defRank = 5,
       .defWinNumber = 6,
       .defCountry = 3,
       .defServer = serverName(player.session(), 5) + " " + countryName(player.session(), 3),
       .defBattleResult = 2,
       .bonus = {{CapitalType::SILVER, 20'000}, {CapitalType::COUPON, 20}},
       .bonusCost = 20,
       .mutiple = 2,
       .clientFlag = 1});
}
VISIT("TeamRankWindow") { player.open(); }
VISIT("TeamRankWindow.over") {
  player.open();
  player.wait(1000);
  // Sent after the regular ranking has arrived, to turn it into that of a finished battle with
  // rank 2 and its rewards.
  player.session().send(CrossteambattleGCMessage::GC_CROSS_RANK_INFO,
                        {.ownCountryRank = 2,
                         .rankBonus = {{CapitalType::SILVER, 50'000}, {CapitalType::COUPON, 30}},
                         .costMount = 20,
                         .teamBattleState = 2});
}
VISIT("MineralRewardWindow") { CG_CROSS_RESOURCE_REQ_DAILY_BONUS_PANEL(); }
VISIT("ResourceBattleRewardDialog") { CG_CROSS_RESOURCE_REQ_ALL_EXPLOIT_BONUS_PANEL(); }
VISIT("ResourceBattleLog") { CG_CROSS_RESOURCE_REQ_BATTLE_INFO_PANEL(); }
VISIT("ResourceBattleOfficeDialog") { CG_CROSS_REQ_ADJUEST_TEAM_PANEL(); }
VISIT("RecordWindow") { CG_TEAM_BATTLE_REQ_BATTLE_RECORD(); }
VISIT("TeamBattleBeginWindowNew") {
  const TeamMemberInfoData& member = warTeamOf(player.session())[0];
  // The selected member is boxed into the shared model before the request. The request carries the
  // id but neither name, level nor portrait, so these must already be there when the window
  // appears.
  PlayerModelLocator::instance().curSelectTeamItemData = Value::box(TeamBattleCharInfoData{
      .charId = member.id, .level = member.level, .name = member.name, .icon = member.icon});
  CG_HEROS_FORMATION_INFO(member.id, 0);
}

}  // namespace realm
