/*
 * Visits two windows by client requests.
 */
#include "game/net/message/peoplesentiment.h"
#include "realm/server/game_server.h"
#include "tests/tour/visit.h"

namespace realm {

VISIT("PeoplePubWindow") {
  // Drops the role's stored state for this feature, so that the entrance starts afresh.
  player.session().role().features.erase("peopleInNeed");
  PeoplesentimentCGMessage::CG_PEOPLE_SENTIMENT_ENTRANCE(0);
}
VISIT("PeoplePubBonusWindow") { PeoplesentimentCGMessage::CG_PEOPLESENTIMENT_CHALLENGE(0); }

}  // namespace realm
