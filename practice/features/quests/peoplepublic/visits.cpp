/*
 * Both windows are reached through requests: the entrance is answered with the task while help is
 * still wanted, the challenge with the rewards.
 */
#include "game/net/message/peoplesentiment.h"
#include "practice/server/game_server.h"
#include "practice/server/visit.h"

namespace practice {

VISIT("PeoplePubWindow") {
  player.session().role().features.erase("peopleInNeed");
  PeoplesentimentCGMessage::CG_PEOPLE_SENTIMENT_ENTRANCE(0);
}
VISIT("PeoplePubBonusWindow") { PeoplesentimentCGMessage::CG_PEOPLESENTIMENT_CHALLENGE(0); }

}  // namespace practice
