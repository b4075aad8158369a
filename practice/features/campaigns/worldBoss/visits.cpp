/*
 * Brings up the world boss notice by sending its message straight to the client, once for a boss
 * skill and once for a success. Each visit first declares that the notice may close by itself.
 */
#include "game/net/message/worldboss.h"
#include "practice/server/game_server.h"
#include "practice/server/visit.h"

namespace practice {
namespace {

using namespace game::WorldbossGCMessage;

void seeNotice(Visitor& player) {
  player.tolerates("closes by itself");  // it is only a notice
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

}  // namespace practice
