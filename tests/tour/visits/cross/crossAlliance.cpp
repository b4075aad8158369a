/*
 * Restarts the league at a chosen stage before showing a view that depends on it, so that the
 * stage left by an earlier visit does not matter. see() then asks to enter, and the stage decides
 * what appears: SIGN_UP brings the registration, MUSTER the information.
 */
#include "game/component/managers/window_manager.h"
#include "game/constant/window_type.h"
#include "game/net/message/crossleague.h"
#include "realm/features/cross/crossAlliance/league.h"
#include "realm/server/phases.h"
#include "tests/tour/visit.h"

namespace realm {

using namespace CrossleagueCGMessage;

namespace {

void see(Visitor& player, LeagueStage stage) {
  restart<League>(player.session(), leagueOf.name, stage);
  CG_CROSS_LG_ENTER();
}

}  // namespace

VISIT("CrossAllianceRegister") { see(player, SIGN_UP); }
VISIT("CrossAllianceInfo.signUp") {
  restart<League>(player.session(), leagueOf.name, SIGN_UP);
  player.open();
  player.wait(500);
  // During the sign-up the registration lies over the information. It is hidden after the wait,
  // because it must have appeared before it can be removed.
  game::WindowManager::hideWindow(game::WindowType::WINDOW_CROSSALLIANCE_REGISTER);
}
VISIT("CrossAllianceInfo") { see(player, MUSTER); }
VISIT("CrossAllianceInfo.vote") { see(player, VOTE); }
VISIT("CrossAllianceInfo.resignation") { see(player, RESIGNATION); }
VISIT("CrossAllianceInfo.posts") {
  see(player, MUSTER);
  player.tap("CrossAlliance.zhiweiAdjuest");
}
VISIT("CrossAllianceInfo.result") { see(player, RESULT); }
VISIT("CrossAllianceScreen") {
  restart<League>(player.session(), leagueOf.name, BATTLE);
  player.open();
}
VISIT("CrossAllianceWinRuleDialog") { CG_CROSS_LG_SEASON_WIN_RULE(0); }

}  // namespace realm
