#include "game/net/message/player.h"
#include "realm/server/realm.h"
#include "tests/tour/visit.h"

namespace realm {
using namespace game;

static void welcome(Visitor& player) {
  player.tolerates("cannot be left");  // the player must create a role to continue
  player.session().send(
      PlayerGCMessage::GC_INITROLE_TEMPLATE,
      {.templates = {{.id = 1, .hairImg = 100001, .sex = 1}, {.id = 4, .hairImg = 100004, .sex = 2}}});
  player.wait(2000);
}

VISIT("CreateRoleScreen.countries") { welcome(player); }

VISIT("CreateRoleScreen.lord") {
  welcome(player);
  player.tap("SelectForce.start");
}

VISIT("CreateRoleScreen.choice") {
  player.tolerates("cannot be left");  // the player is already in the game
  Session& session = player.session();
  session.send(PlayerGCMessage::GC_ROLE_LIST, {.roles = {session.role().info, session.role().info}});
}

}  // namespace realm
