/*
 * Sells single and tenfold draws from a pool of 16 slots and hands out a gift at 1, 10, 20, 40 and
 * 80 draws. A Pool per player holds the draw count and the gifts already taken. A purchase gives
 * its prizes, adds to the count and then sends the panel, so the progress shown includes the new
 * draws.
 */
#include <set>

#include "game/constant/consume_type.h"
#include "game/constant/window_type.h"
#include "game/net/message/intention_gold.h"
#include "realm/features/events/draws.h"

namespace realm {
// A lottery pool in which some prizes are more likely, with gifts for reaching certain numbers of draws.
namespace {
using namespace IntentionGCMessage;

// Ten draws at once cost 180 instead of 10 * 20 = 200.
constexpr i32 TYPE = WindowType::WINDOW_UPCHI, SLOTS = 16, ONE = 20, TEN = 180;
constexpr i32 FEATURED[] = {4, 12, 15}, STEPS[] = {1, 10, 20, 40, 80};

// The claimed set holds positions in STEPS, which are also the gift ids sent to the client.
struct Pool {
  i32 draws = 0;
  std::set<i32> claimed;
};
Pool& poolOf(Session& player) { return kept<Pool>(player, "upPool"); }
bool isFeatured(i32 slot) { return std::ranges::count(FEATURED, slot) > 0; }

void sendPool(Session& player) {
  const Pool& pool = poolOf(player);
  Of<GC_CURRENCY_UP_PANEL> panel{
      .actTitle = say(player, "Pool of Fortune | 鸿运奖池"),
      .intentionId = Activity::INSTANCE,
      .countDown = Activity::secondsLeft(player),
      .onceGold = ONE,
      .tenGold = TEN,
      .desc =
          say(player, "Every ten draws include at least one featured reward. | 十连必得至少一件UP奖励。")};
  for (i32 slot = 0; slot < SLOTS; ++slot)
    panel.upItemInfos.push_back({.rewardId = slot, .rewards = {prizeAt(slot)}, .isUp = isFeatured(slot)});
  for (i32 id = 0, before = 0; i32 needed : STEPS) {
    // The percentage covers the stretch from the previous step to this one. With 5 draws, the step
    // at 10 shows 100 * (5 - 1) / (10 - 1) = 44. Clamping keeps later steps at 0 and passed ones
    // at 100. State 2 means claimed, 1 reached and 0 not reached.
    panel.accumulateRewardInfos.push_back(
        {.rewardId = id,
         .rewards = {prizeAt(id + 6)},
         .raffleCount = needed,
         .percent = std::clamp(100 * (pool.draws - before) / (needed - before), 0, 100),
         .rewardState = pool.claimed.contains(id) ? 2 : pool.draws >= needed});
    before = needed;
    ++id;
  }
  player.send(GC_CURRENCY_UP_PANEL, panel);
}

const RunningActivity upPool{{.type = TYPE,
                              .name = "Pool of Fortune | 鸿运奖池",
                              .desc = "Featured rewards are drawn more often. | UP奖励概率提升！",
                              .enter = sendPool}};

}  // namespace

ANSWERS {
  server.sells(
      ConsumeType::UPCHI_ONE, [](Session&, const List<i32>& asked) { return asked.at(1) == 2 ? TEN : ONE; },
      [](Session& player, const List<i32>& asked) {
        const i32 times = asked.at(1) == 2 ? 10 : 1;
        Of<GC_CURRENCY_UP_DRAW_RESULT> result;
        for (i32 time = 0; time < times; ++time) {
          // Index 9 occurs only in a tenfold purchase, whose last draw is therefore taken from the
          // featured slots. The 3 has to match the length of FEATURED.
          const i32 slot = time == 9 ? FEATURED[randomBelow(3)] : randomBelow(SLOTS);
          result.drawRewardInfos.push_back({{prizeAt(slot)}, isFeatured(slot)});
          give(player, {prizeAt(slot)});
        }
        poolOf(player).draws += times;
        player.send(GC_CURRENCY_UP_DRAW_RESULT, result);
        sendPool(player);
      });
  server.on(IntentionCGMessage::CG_CURRENCY_UP_ACCUMULATE_REWARD, [](Session& player, i32, i32 id) {
    Pool& pool = poolOf(player);
    // The range test must come before STEPS is indexed. The insertion comes last, so an id is
    // marked only when it has been earned, and a repeated claim fails there.
    if (id >= 0 && id < std::ssize(STEPS) && pool.draws >= STEPS[id] && pool.claimed.insert(id).second)
      reward(player, {prizeAt(id + 6)});
    sendPool(player);
  });
}

}  // namespace realm
