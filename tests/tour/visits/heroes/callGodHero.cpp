/*
 * Visits the summoning window by the client's request, and a successful summons by sending its
 * result from the session, without drawing for it.
 */
#include "game/constant/window_type.h"
#include "game/net/message/herosummon.h"
#include "game/net/message/intention.h"
#include "realm/server/heroes.h"
#include "realm/server/words.h"
#include "tests/tour/visit.h"

namespace realm {

VISIT("CallGodHeroWindow") { IntentionCGMessage::CG_INTENTIONB_IN(WindowType::WINDOW_CALL_GODHERO, 1); }
VISIT("CallGodHeroSuccessWindow") {
  // The bar in extraInfo stands between two whole JSON objects, so that the half for either
  // language parses by itself.
  player.session().send(HerosummonGCMessage::GC_HERO_SUMMON_RESULT,
                        {.intentionId = 1,
                         .round = 1,
                         .summonValue = 10,
                         .rewardType = 1,
                         .icon = Roster::LU_BU,
                         .extraInfo = say(player.session(), R"({"name": "Lü Bu"} | {"name": "吕布"})")});
}

}  // namespace realm
