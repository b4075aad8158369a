/*
 * Visits the card return event by client requests, and its score list by a message laid over the
 * opened window.
 */
#include "game/constant/window_type.h"
#include "game/model/capital_type.h"
#include "game/net/message/intention.h"
#include "game/net/message/intention_shops.h"
#include "realm/server/game_server.h"
#include "tests/tour/visit.h"

namespace realm {

VISIT("CardReturnWindow") { IntentionCGMessage::CG_INTENTIONB_IN(WindowType::WINDOW_CARD_RETURN, 1); }
VISIT("CardRewardDesc") { IntentionCGMessage::CG_CARD_HERO_INTENTION_DETAIL(0); }
VISIT("CardListReview") {
  player.open("CardReturnWindow");
  player.tap("CardReturn.chests");
  // The score of 30 equals the row's needScore, so the row is just reached when its claim button
  // is tapped.
  player.session().send(IntentionGCMessage::GC_CARD_HERO_INTENTION_SCORE_PANEL,
                        {.score = 30,
                         .rows = {{.index = 2,
                                   .needScore = 30,
                                   .status = 1,
                                   .boss = 1,
                                   .bonusInfos = {{CapitalType::GOLD, 150}, {CapitalType::SPIRIT, 9'000}}}}});
  // The tap needs the row from the message above, hence a wait between them.
  player.wait(200);
  player.tap("kit.claim");
}

}  // namespace realm
