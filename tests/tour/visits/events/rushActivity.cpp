/*
 * Visits a rush event twice: by the client's request to enter it, and by a reward message sent
 * straight from the session, so the race need not be run.
 */
#include "game/constant/window_type.h"
#include "game/net/message/intention.h"
#include "game/net/message/intention_challenges.h"
#include "realm/server/game_server.h"
#include "realm/server/words.h"
#include "tests/tour/visit.h"

namespace realm {

using namespace game;

VISIT("RushWindow") { IntentionCGMessage::CG_INTENTIONB_IN(WindowType::WINDOW_RUSH_ACTIVITY, 1); }
VISIT("RushWindow.won") {
  // The title holds both languages in one string, English before the bar and Chinese after it.
  player.session().send(IntentionGCMessage::GC_RUSH_UP_LEVEL_INTENTION_REWARD,
                        {.title = say(player.session(), "You have won the race! | 冲级成功！"),
                         .beginLevel = "40",
                         .endLevel = "90",
                         .rewardExp = 50'000,
                         .drawState = 2});
}

}  // namespace realm
