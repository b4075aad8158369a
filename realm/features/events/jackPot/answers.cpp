/*
 * Runs a pool from which coupons draw prizes that do not return. The DRAW option takes the
 * coupons, marks the slot as won and lands the draw on it, and the CLAIM option then hands over
 * the prize of that slot. The shared Pool keeps the draw, the coupons and the won slots, and a
 * draw that still waits blocks the next one. Each request ends with the whole panel, whether it
 * succeeded or not.
 */
#include <set>

#include "game/constant/window_type.h"
#include "game/net/message/prizepool.h"
#include "realm/features/events/draws.h"

namespace realm {
// A pool of sixteen prizes, each of which can be won once.
namespace {
using namespace PrizepoolGCMessage;

constexpr i32 SLOTS = 16, COST = 5;

struct Pool {
  Draw draw;
  // 100 coupons pay for 20 draws, more than the 80 that all sixteen prizes cost.
  i32 coupons = 100;
  std::set<i32> won;
};
Pool& poolOf(Session& player) { return kept<Pool>(player, "jackpot"); }

void sendPool(Session& player, bool isNew = false) {
  const Pool& pool = poolOf(player);
  Of<GC_PRIZE_POOL_PANEL> panel{.intentionId = Activity::INSTANCE,
                                .countDown = Activity::secondsLeft(player),
                                .leftCoin = pool.coupons,
                                .coinCost = COST,
                                .prizeIndex = pool.draw.post,
                                .state = pool.draw.phase(isNew)};
  for (i32 slot = 0; slot < SLOTS; ++slot)
    panel.rewards.push_back(
        {.prizeId = slot, .bonusInfos = {prizeAt(slot)}, .rewardState = pool.won.contains(slot)});
  player.send(GC_PRIZE_POOL_PANEL, panel);
}

const RunningActivity jackpot{{.type = WindowType::WINDOW_JACKPOT,
                               .name = "Jackpot | 大奖池",
                               .desc = "Sixteen prizes. Draw until none is left. | 十六份大奖，抽完为止。",
                               .enter = [](Session& player) { sendPool(player); }}};

}  // namespace

ANSWERS {
  server.on(PrizepoolCGMessage::CG_PRIZE_POOL, [](Session& player, i32, i8 option) {
    Pool& pool = poolOf(player);
    bool isNew = false;
    // claim has to succeed before the reward is given. post still names the slot afterwards.
    if (option == DrawOption::CLAIM && pool.draw.claim()) {
      reward(player, {prizeAt(pool.draw.post)});
    } else if (option == DrawOption::DRAW && !pool.draw.waits && pool.coupons >= COST &&
               std::ssize(pool.won) < SLOTS) {
      // Walks on from a random slot to the next one not yet won. The size check above guarantees
      // that there is one, or the loop would not end.
      i32 slot = randomBelow(SLOTS);
      while (pool.won.contains(slot)) slot = (slot + 1) % SLOTS;
      pool.coupons -= COST;
      pool.won.insert(slot);
      pool.draw.land(slot);
      // Only the panel that answers a successful draw passes isNew as true to phase.
      isNew = true;
    } else if (option == DrawOption::DRAW && pool.coupons < COST) {
      tell(player, "Not enough tickets. | 奖券不足。");
    }
    sendPool(player, isNew);
  });
  server.helps[69] = {
      "Each draw costs tickets and takes a prize out of the pool. | "
      "每次抽奖消耗奖券，抽中的奖品将从奖池移除。"};
}

}  // namespace realm
