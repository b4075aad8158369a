/*
 * Shows the window in each of four phases, and two notices that server messages bring up. openIn()
 * sets the phase on the session before it opens the view.
 */
#include "game/net/message/activitykilldz.h"
#include "realm/server/phases.h"
#include "realm/server/words.h"
#include "tests/tour/visit.h"

namespace realm {
namespace {

void openIn(Visitor& player, i32 phase) {
  // The setter is looked up by name and called at once, so "killDZ" must be registered there.
  phaseSetters()["killDZ"](player.session(), phase);
  player.open();
}

}  // namespace

VISIT("KillDZWindow") { openIn(player, 0); }
VISIT("KillDZWindow.escape") { openIn(player, 1); }
VISIT("KillDZWindow.assault") { openIn(player, 2); }
VISIT("KillDZWindow.fighting") { openIn(player, 3); }
VISIT("KillDZWindow.ranks") {
  openIn(player, 0);
  player.wait(400);
  player.tap("btn_rank");
}
VISIT("KillDZPopMessage") {
  player.open("KillDZWindow");
  // The message is meant for the open window, so the visit first gives it time to appear.
  player.wait(600);
  player.session().send(
      game::ActivitykilldzGCMessage::GC_KILLDZ_PANEL,
      {.popMessage = say(player.session(), "The tyrant is caught: to the whips! | 国贼被擒，尽情鞭挞！")});
}
VISIT("KillDZSucceed") {
  player.tolerates("closes by itself");  // a short notice
  player.session().send(game::ActivitykilldzGCMessage::GC_KILLDZ_SPECIAL_SHOW, {.isSuccess = 1});
}

}  // namespace realm
