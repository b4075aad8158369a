/*
 * Shows the lotto screen by a client request, and its end state by a panel message with Zhou Yu's
 * id as icon.
 */
#include "game/net/message/intention.h"
#include "game/net/message/intention_lottery.h"
#include "realm/server/heroes.h"
#include "tests/tour/visit.h"

namespace realm {
using namespace game;

VISIT("LuckyLottoScreen") { IntentionCGMessage::CG_INTENTIONB_IN(2800, 1); }
VISIT("LuckyLottoScreen.over") {
  player.session().send(
      IntentionGCMessage::GC_LUCKY_LOTTERY_PANEL,
      {.intentionId = 1, .leftTime = 600, .preciousReward = {.rewardIconId = Roster::ZHOU_YU}});
}

}  // namespace realm
