/*
 * Shows the stages of a sale with a draw. The first sale comes from the server's own answer, while
 * later states and the time before the start are sent as finished messages.
 */
#include "game/model/capital_type.h"
#include "game/net/message/crossbrocadecarp.h"
#include "realm/server/game_server.h"
#include "tests/tour/visit.h"

namespace realm {
namespace {

using namespace game;

// The visits differ in the state alone, 4 for a past sale and 8 for the last; round, luck and
// names stay the same.
void show(Visitor& player, i32 state) {
  RoundInformationMsgData round{
      .round = 2,
      .state = state,
      .luckyValue = 70,
      .totalLuckyValue = 105,
      .leftTime = 20'000,
      .percentage = "10%",
      .brocadeCarpName = "Luo Yun",
      .brocadeCarpIcon = 100003,
      .randomBrocadeCarp = {{.brocadeCarpName = "Han Ji", .brocadeCarpIcon = 100001},
                            {.brocadeCarpName = "Ye Wan", .brocadeCarpIcon = 100002}}};
  // Adds seven steps of rewards. Step 1 has 400 as accumulateNum and gives 40 coupons and 900
  // silver, step 7 has 2800 and gives 280 and 6300. Counting starts at 1, since 0 would make the
  // whole step zero.
  for (i32 i = 1; i <= 7; ++i)
    round.rewardInformation.push_back(
        {.sellNum = 100 * i,
         .accumulateNum = std::to_string(400 * i),
         .bonuses = {{CapitalType::COUPON, 40 * i}, {CapitalType::SILVER, 900 * i}}});
  player.session().send(CrossbrocadecarpGCMessage::GC_BROCADE_CARP_BASE_PANEL, {.round = round});
}

}  // namespace

VISIT("CrossLuckyCarpWindow") {
  player.session().role().features.erase("luckyCarp");  // each visit starts with the first sale
  CrossbrocadecarpCGMessage::CG_BROCADE_CARP_BASE_PANEL(0);
}
VISIT("CrossLuckyCarpWindow.past") { show(player, 4); }
VISIT("CrossLuckyCarpWindow.last") { show(player, 8); }
VISIT("CrossLuckyCarpPrepareWindow") {
  player.session().send(
      CrossbrocadecarpGCMessage::GC_BROCADE_CARP_BASE_NOT_BEGIN_PANEL,
      {.desc = "Whoever buys in a round takes part in its draw.", .distanceStartTime = 3'600'000});
}

}  // namespace realm
