/*
 * Sets the phase of the team battle and then requests the sign-up or opens a view, so that the
 * view finds the state it is meant for.
 */
#include "game/net/message/crossregimentwar.h"
#include "realm/server/phases.h"
#include "tests/tour/visit.h"

namespace realm {
namespace {

// Handed to the setter as 0 to 3; a phase inserted in between would shift those behind it.
enum Phase { SIGN_UP, READY, MAP, RESULT };
void begin(Visitor& player, i32 phase) { phaseSetters().at("crossTeam")(player.session(), phase); }

}  // namespace

VISIT("CrossCTBSignupWindow") {
  begin(player, SIGN_UP);
  CrossregimentwarCGMessage::CG_CROSS_RW_ENTER();
}
VISIT("CrossCTBTeamWindow") {
  begin(player, READY);
  player.open();
}
VISIT("CrossCTBTodayBattleWindow") {
  begin(player, READY);
  player.open();
}
VISIT("CrossCTBTodayBattleWindow.running") {
  begin(player, MAP);
  player.open();
}
VISIT("CrossTeamScreen") {
  begin(player, MAP);
  player.open();
}
VISIT("CrossTeamScreen.scores") {
  begin(player, MAP);
  player.open();
  player.tap("btn_team_scores");
}

}  // namespace realm
