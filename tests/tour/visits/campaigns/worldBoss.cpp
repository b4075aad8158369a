#include "game/net/message/worldboss.h"
#include "game/service/world/world_mediator.h"
#include "realm/features/world/map/maps.h"
#include "realm/server/game_server.h"
#include "tests/tour/visit.h"

namespace realm {
namespace {

using namespace game::WorldbossGCMessage;

void seeNotice(Visitor& player) {
  player.tolerates("closes by itself");  // a short notice
}

}  // namespace

VISIT("WorldBossAletMsg") {
  seeNotice(player);
  player.session().send(GC_SCREEN_BROADCAST, {.bossSkill = 1});
}
VISIT("WorldBossAletMsg.won") {
  seeNotice(player);
  player.session().send(GC_IS_SUCCESS, {.result = 1});
}

// Shows the boss at Chenliu, next to the contest for Luoyang.
VISIT("World.tyrants") {
  player.open();
  player.wait(1000);
  game::WorldMediator::home().resetMapPlaceByID(Cities::LUOYANG);
  player.wait(500);
}

}  // namespace realm
