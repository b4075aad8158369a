/*
 * Shows the army feeding window with its hero list and rewards. Running states are asked for with
 * client requests, while the end state and the round rewards are sent directly.
 */
#include "game/constant/window_type.h"
#include "game/net/message/intention.h"
#include "game/net/message/intention_challenges.h"
#include "realm/features/rewards/common/ladders.h"
#include "realm/server/game_server.h"
#include "realm/server/heroes.h"
#include "tests/tour/visit.h"

namespace realm {

using namespace game;
using namespace IntentionCGMessage;

VISIT("FeedArmyWindow") { CG_INTENTIONB_IN(WindowType::WINDOW_FEED_ARMY, 1); }
VISIT("FeedArmyWindow.fed") { CG_FEED_ARMY_HERO_SET(1, Roster::ZHAO_YUN); }
VISIT("FeedArmyWindow.over") {
  player.session().send(IntentionGCMessage::GC_FEED_ARMY_PANEL, {.state = 2, .itemIcon = 9720});
}
VISIT("FeedArmyHerosWindow") { CG_FEED_ARMY_HERO_LIST(1); }
VISIT("FeedArmyRewardsWindow") {
  player.open("FeedArmyWindow");
  // The tap comes before the reward message, which then supplies the round's two prizes without a
  // real draw.
  player.tap("FeedArmy.open");
  player.session().send(IntentionGCMessage::GC_FEED_ARMY_DRAW_ROUND_REWARD,
                        {.intentionID = 1, .rewards = {richPrize(1), plainPrize(2)}});
}

}  // namespace realm
