/*
 * Sets the contest's phase before a view asks for its data, so that one and the same request shows
 * the preview, the match, the battle or the decision.
 */
#include "game/net/message/crossquest.h"
#include "realm/features/world/map/maps.h"
#include "realm/server/phases.h"
#include "tests/tour/visit.h"

namespace realm {
namespace {

// The setter receives these as plain numbers, PREVIEW as 0 up to DECIDED as 3, so their order
// matters.
enum Phase { PREVIEW, MATCH, BATTLE, DECIDED };

void begin(Visitor& player, i32 phase) { phaseSetters().at("crossQuest")(player.session(), phase); }
void show(Visitor& player, i32 phase) {
  begin(player, phase);
  CrossquestCGMessage::CG_OPEN_CROSS_QUEST_PANEL();
}

}  // namespace

VISIT("CrossCountryScreen") {
  begin(player, BATTLE);
  // The expected map has to be named before the screen opens.
  expectCrossMap(player.session(), MapKind::CrossCountry);
  player.open();
}
VISIT("CrossCountryWindow") { show(player, PREVIEW); }
VISIT("CrossCountryWindow.match") { show(player, MATCH); }
VISIT("CrossCountryWindow.city") { show(player, BATTLE); }
VISIT("CrossCountryWindow.decided") { show(player, DECIDED); }
VISIT("CrossCountryScoreWindow") {
  show(player, PREVIEW);
  player.wait(500);
  player.open();
}

}  // namespace realm
