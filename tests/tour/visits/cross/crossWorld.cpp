/*
 * Sets the phase of the battle between servers and then opens a view, so that fight, rest and end
 * can be shown without waiting for them.
 */
#include "realm/features/cross/yuanzheng/expedition.h"
#include "realm/features/world/map/maps.h"
#include "realm/server/phases.h"
#include "tests/tour/visit.h"

namespace realm {
namespace {

// Passed to the setter as 0 to 2, so the order counts.
enum Phase { FIGHT, REST, OVER };
void begin(Visitor& player, i32 phase) { phaseSetters().at("crossBattle")(player.session(), phase); }

}  // namespace

VISIT("CrossWorldScreen") {
  begin(player, FIGHT);
  tellExpedition(player.session(), 1);
  // Expedition and map are both told before the screen opens.
  expectCrossMap(player.session());
  player.open();
}

VISIT("CrossServerBattleWindow") {
  begin(player, FIGHT);
  player.open();
}

VISIT("CrossServerBattleWindow.over") {
  begin(player, OVER);
  player.open();
}

VISIT("FarArmyStartAletDialog") {
  player.open();
  player.tolerates("closes by itself");  // an announcement that is shown for two seconds
}

VISIT("CrossFetchRewardDialog") {
  begin(player, REST);
  player.open();
}

}  // namespace realm
