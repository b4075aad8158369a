// The lottery: three rounds with a sale and a draw, a final draw, and a pause before the next contest.
#include "engine/core/clock.h"
#include "game/model/capital_type.h"
#include "game/net/message/crossbrocadecarp.h"
#include "realm/features/campaigns/arena/rivals.h"
#include "realm/server/belongings.h"
#include "realm/server/kept.h"
#include "realm/server/leaps.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace CrossbrocadecarpCGMessage;
using namespace CrossbrocadecarpGCMessage;
using namespace CarpRound;

// Runs a repeating lottery for each player, worked out from the clock instead of timers. Only the
// start time, the purchases and the last opened free box are stored; momentOf turns the elapsed
// time into a round, a state and the time left, and the panel, the sale and the free box go by it.
// Winners and candidates follow from the round number, so a reopened panel shows the same ones.
// Since momentOf also resets the stored data once a contest has run out, callers ask it before
// they read the purchases.
constexpr i32 NOT_BEGUN = 0;
constexpr i32 ROUNDS = 3, CANDIDATES = 7, MOST_BOUGHT = 5;
constexpr PaidAction BUY{"CROSS_LUCKY_CARP_BUY", 131};
struct Step {
  i32 state, seconds;
};
// The steps run in this order and make 100 seconds a round. Other code uses ROUND[0] as the sale
// and ROUND[3] as the draw, so a new step must not shift these two.
constexpr Step ROUND[] = {{STATE_SALE, 60},
                          {STATE_SALE_ENDING, 5},
                          {STATE_WAIT_CARP, 15},
                          {STATE_EXTRACT, 5},
                          {STATE_NEXT_ROUND, 15}};
// These follow the 300 seconds of the three rounds and take 85 more. The last one is the pause
// before the next contest.
constexpr Step END[] = {{STATE_SUPER_PRE, 15},
                        {STATE_SUPER_WAIT, 15},
                        {STATE_SUPER_EXTRACT, 5},
                        {STATE_ENDING, 20},
                        {NOT_BEGUN, 30}};

struct Carp {
  i64 begunAt = Clock::now();
  i32 openedIn = 0;           // the last round in which the free box was opened
  std::map<i32, i32> bought;  // quantity bought of each item
};
Carp& carpOf(Session& player) { return kept<Carp>(player, "luckyCarp"); }

struct Moment {
  i32 round = 1, state = STATE_SALE;
  i64 left = 0;  // milliseconds
};

// Example: after 170 seconds, round 1 has used 100, the sale of round 2 another 60 and its ending
// 5. That is 5 seconds into STATE_WAIT_CARP, so the result is round 2 with 10 seconds left.
Moment momentOf(Session& player) {
  Carp& carp = carpOf(player);
  i64 passed = Clock::now() - carp.begunAt;
  Moment moment;
  // Takes the step's length off passed, so the steps must be tried in order; any_of stops at the
  // first one that is not over. When left is exactly 0, the next step has begun.
  auto isIn = [&](const Step& step) {
    moment.state = step.state;
    moment.left = step.seconds * i64{1000} - passed;
    passed -= step.seconds * i64{1000};
    return moment.left > 0;
  };
  for (; moment.round <= ROUNDS; ++moment.round)
    if (std::ranges::any_of(ROUND, isIn)) return moment;
  // The loop has left round at 4, but the closing steps are shown as part of round 3.
  moment.round = ROUNDS;
  if (std::ranges::any_of(END, isIn)) return moment;
  // Contest and pause are over. The new contest starts now, not when the old one ended, so a
  // player who returns after a day finds a full sale in round 1.
  carp = {};
  return {.left = ROUND[0].seconds * i64{1000}};
}

// Rounds 1 to 3 give the numbers 7, 12 and 17. The final draw passes 4 and gets 22.
Rival drawnIn(i32 round) { return Rival{5 * round + 2}; }

List<GoodsInformationMsgData> goodsOf(Session& player, i32 round) {
  const std::map<i32, i32>& bought = carpOf(player).bought;
  List<GoodsInformationMsgData> goods;
  constexpr i32 KINDS[] = {CapitalType::COUPON,     CapitalType::SILVER, CapitalType::WOOD,
                           CapitalType::STEEL,      CapitalType::FOOD,   CapitalType::SPIRIT,
                           CapitalType::WAKEN_TOKEN};
  for (i32 id = 0; i32 kind : KINDS) {
    ++id;
    // The id joins round and position, so the limit of five applies anew in each round. Item 3 of
    // round 2 has id 23, costs 60 and brings 15 luck. Items never bought have no entry and count
    // as 0.
    const auto own = bought.find(10 * round + id);
    const i32 count = own == bought.end() ? 0 : own->second;
    goods.push_back({.goodsId = 10 * round + id,
                     .getLuckyValue = 5 * id,
                     .cost = 20 * id,
                     .buyNum = count,
                     .maxNum = MOST_BOUGHT,
                     .totalBuyNum = 120 + 17 * id + count,
                     .bonuses = {{static_cast<i16>(kind), kind == CapitalType::SILVER ? 50'000 : 200 * id}}});
  }
  return goods;
}
i32 luckOf(Session& player, i32 round) {
  i32 luck = 0;
  for (const GoodsInformationMsgData& goods : goodsOf(player, round))
    luck += goods.buyNum * goods.getLuckyValue;
  return luck;
}
std::optional<GoodsInformationMsgData> onSale(Session& player, i32 goodsId) {
  const Moment now = momentOf(player);
  // The sale is already closed in STATE_SALE_ENDING. An id from another round is not in the list
  // below, so it is refused just like a sixth purchase.
  if (now.state != STATE_SALE) return {};
  for (const GoodsInformationMsgData& goods : goodsOf(player, now.round))
    if (goods.goodsId == goodsId && goods.buyNum < MOST_BOUGHT) return goods;
  return {};
}

List<RewardInformationMsgData> rewardsOf(i32 count) {
  List<RewardInformationMsgData> rewards;
  // Sizes count down from 10: a count of 4 gives 10, 9, 8 and 7, the first with 400 coupons and
  // 200,000 silver.
  for (i32 size = 10; size > 10 - count; --size)
    rewards.push_back({.sellNum = 90 * size,
                       .accumulateNum = std::to_string(360 * size),
                       .bonuses = {{CapitalType::COUPON, 40 * size}, {CapitalType::SILVER, 20'000 * size}}});
  return rewards;
}

void sendPanel(Session& player, i32 asked) {
  const Moment now = momentOf(player);
  if (now.state == NOT_BEGUN)
    return player.send(
        GC_BROCADE_CARP_BASE_NOT_BEGIN_PANEL,
        {.desc = say(player,
                     "Whoever buys in a round takes part in its draw, and one lord from all servers becomes "
                     "its lucky carp. At the end one is drawn among all. | "
                     "每轮购买商品即可参与抽选，全服将诞生一位幸运锦鲤。最后还有超级锦鲤大奖。"),
         .distanceStartTime = static_cast<i32>(now.left)});
  // Only an earlier round is shown as past, together with its winner. For 0, the current round or
  // a later one, the panel shows the present moment.
  const bool isPast = asked > 0 && asked < now.round;
  const i32 round = isPast ? asked : now.round, state = isPast ? STATE_SHOW : now.state;
  // STATE_SUPER_PRE is not among these states, so during it the panel still names the winner of
  // round 3.
  const bool isLast = state == STATE_SUPER_WAIT || state == STATE_SUPER_EXTRACT || state == STATE_ENDING;
  const bool isDrawn = state != STATE_SALE && state != STATE_SALE_ENDING && state != STATE_WAIT_CARP &&
                       state != STATE_SUPER_WAIT;
  const Rival drawn = drawnIn(isLast ? ROUNDS + 1 : round);
  i32 totalLuck = 0;
  for (i32 past = 1; past <= round; ++past) totalLuck += luckOf(player, past);
  RoundInformationMsgData panel{.round = round,
                                .state = state,
                                .luckyValue = luckOf(player, round),
                                .totalLuckyValue = totalLuck,
                                .leftTime = static_cast<i32>(now.left),
                                .freeReward = carpOf(player).openedIn == round,
                                .percentage = "10%",
                                .brocadeCarpName = isDrawn ? drawn.name(player) : Text(),
                                .brocadeCarpIcon = isDrawn ? drawn.portrait() : 0,
                                .goodsInformation = goodsOf(player, round),
                                .rewardInformation = rewardsOf(isLast ? 7 : 4)};
  // The draw starts on the server while the client still counts down the waiting time, so its duration is
  // added.
  if (state == STATE_WAIT_CARP || state == STATE_SUPER_WAIT) panel.leftTime += ROUND[3].seconds * 1000;
  for (i32 i = 0; i < CANDIDATES; ++i) {
    const Rival rival{round * 7 + i};
    panel.randomBrocadeCarp.push_back({rival.name(player), rival.portrait()});
  }
  player.send(GC_BROCADE_CARP_BASE_PANEL, {.round = panel});
}

}  // namespace

ANSWERS {
  server.on(CG_BROCADE_CARP_BASE_PANEL, sendPanel);
  // A client that runs a script has a faster clock, so it may request the next state before the server's
  // clock has reached it.
  clientLeapt().add(&server, [](Session& player, i64 gained) {
    if (!player.role().features["luckyCarp"].as<Carp>()) return;
    const i32 before = momentOf(player).state;
    // Moving the start back brings all later steps nearer by the same time.
    carpOf(player).begunAt -= gained;
    if (momentOf(player).state != before) sendPanel(player, 0);
  });
  server.on(CG_BROCADE_CARP_FREE_REWARD, [](Session& player) {
    const Moment now = momentOf(player);
    // The openedIn field starts at 0, which is no round. The exchange runs only during the sale,
    // so a click at another time does not use up the box, and a second click in the same round
    // finds its own number and gets nothing.
    const bool opens =
        now.state == STATE_SALE && std::exchange(carpOf(player).openedIn, now.round) != now.round;
    if (opens) reward(player, {{CapitalType::COUPON, 20}});
    player.send(GC_BROCADE_CARP_FREE_REWARD, {.result = opens});
  });
  server.sells(
      BUY,
      [](Session& player, const List<i32>& goods) {
        // Only the first id counts, and a request buys one piece. An empty request becomes item 0,
        // which is not on sale because ids start at 11.
        const auto offer = onSale(player, goods.empty() ? 0 : goods[0]);
        return offer ? offer->cost : refuse(player, "That is no longer on sale. | 该商品已停售。");
      },
      [](Session& player, const List<i32>& goods) {
        const auto offer = onSale(player, goods.empty() ? 0 : goods[0]);
        ++carpOf(player).bought[offer->goodsId];
        reward(player, offer->bonuses);
      });
  server.helps[103] = {
      "Every purchase of a round brings luck, and luck a place in its draw. | "
      "购买商品可获得幸运值，幸运值越高越易被抽中。",
      "The chest is free once a round. | 每轮可免费开启一次宝箱。"};
}

}  // namespace realm
