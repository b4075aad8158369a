/*
 * Opens the legion raid window, its tabs and its dialogs. The tabs are reached by taps, while the
 * dialogs are opened by client requests.
 */
#include "game/model/player_model_locator.h"
#include "game/net/message/armyraid.h"
#include "tests/tour/visit.h"

namespace realm {

using namespace game;

using namespace ArmyraidCGMessage;

VISIT("LegionCopyWindow") { player.open(); }
VISIT("LegionCopyWindow.endless") {
  player.open();
  player.tap("LegionCopy.endlessBtn");
}
VISIT("LegionCopyWindow.ranking") {
  player.open();
  // The ranking is reached through the endless raid, so this tap has to come before the one on
  // rankBtn.
  player.tap("LegionCopy.endlessBtn");
  player.tap("LegionCopy.rankBtn");
}
VISIT("LegionCopyWindow.shop") {
  player.open();
  player.tap("LegionCopy.junGongBtn");
}
VISIT("LegionTeamListDialog") { CG_ARMY_RAID_TEAM_PANEL(); }
VISIT("LegionCreateTeamDialog") { CG_ARMY_RAID_GET_RAIDS(); }
VISIT("LegionTeamInfoDialog") {
  // An invitation needs a team, so the team is created first.
  CG_ARMY_RAID_CREATE_TEAM(1);
  CG_ARMY_RAID_TEAM_INVITE(1);
}
VISIT("LegionMemberHeroDialog") { CG_ARMY_RAID_TEAM_MEMBER_HEROS(""); }
VISIT("LegionCopyTeamArrangePanelNew") {
  // Uses the player's own icon for the team member, set before the request whose answer opens the
  // panel.
  PlayerModelLocator::instance().teamItemIcon = PlayerModelLocator::instance().icon;
  CG_ARMY_RAID_NEW_TEAM_MEMBER_HEROS("");
}
VISIT("LegionRankRewardDialog") { CG_ARMY_RAID_UNLIMIT_RANK_REWARD_PANEL(6); }
VISIT("LegionProgressBonusDialog") { CG_ARMY_UNLIMIT_KILL_PANEL(6); }

}  // namespace realm
