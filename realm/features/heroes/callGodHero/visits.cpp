/*
 * Answers the visits to two client windows: the first only builds an intention message, the second
 * sends a fixed summon result with a translated name.
 */
#include "game/net/message/herosummon.h"
#include "game/net/message/intention.h"
#include "realm/server/heroes.h"
#include "realm/server/visit.h"
#include "realm/server/words.h"

namespace realm {

VISIT("CallGodHeroWindow") { IntentionCGMessage::CG_INTENTIONB_IN(10401, 1); }
VISIT("CallGodHeroSuccessWindow") {
  player.session().send(
      HerosummonGCMessage::GC_HERO_SUMMON_RESULT,
      {1, 1, 10, 1, Roster::LU_BU, say(player.session(), R"({"name": "Lü Bu"} | {"name": "吕布"})")});
}

}  // namespace realm
