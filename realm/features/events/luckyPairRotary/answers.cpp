/*
 * Spins two rings together, one for the prize and one for its multiplier, either once or ten times
 * for one payment. A spin only records its result in the player's PairWheel; the claim pays it,
 * and no new spin starts while a prize waits. Ten spins keep their results in a separate list,
 * which replaces the landed pair when the claim is paid.
 */
#include "engine/codec/json.h"
#include "game/constant/window_type.h"
#include "game/net/message/intention_lottery.h"
#include "realm/features/events/draws.h"

namespace realm {
// A wheel with two rings: one selects the prize, the other its multiplier.
namespace {
using namespace IntentionCGMessage;
using namespace IntentionGCMessage;

constexpr i32 TYPE = WindowType::WINDOW_LUCKY_PAIR_ROTARY, SLOTS = 8, COST = 30, TIMES = 10;
constexpr i8 MULTIPLES[] = {1, 2, 3, 5};

struct PairWheel {
  Draw prize, multiple;
  i32 freeSpins = 1;
  List<PairRouletteRewardData> ten;  // results of ten spins that have not been claimed yet
};
PairWheel& wheelOf(Session& player) { return kept<PairWheel>(player, "pairWheel"); }

// Here multiple is an index into MULTIPLES, not the factor: index 3 gives 5.
PairRouletteRewardData resultAt(i32 slot, i32 multiple) {
  BonusInfoData prize = prizeAt(slot);
  return {{prize}, MULTIPLES[multiple]};
}

// The phase is told of a new spin only for a single one. After ten spins the list is filled, so
// the flag is dropped and the notice stays empty.
void sendWheel(Session& player, bool isNew = false) {
  const PairWheel& wheel = wheelOf(player);
  player.send(GC_PAIR_ROULETTE_PANEL,
              {.intentionId = Activity::INSTANCE,
               .state = wheel.prize.phase(isNew && wheel.ten.empty()),
               .goldCost = COST,
               .freeCount = static_cast<i16>(wheel.freeSpins),
               .rewardPost = static_cast<i8>(wheel.prize.post),
               .multiPost = static_cast<i8>(wheel.multiple.post),
               .rewardDetails = plainPrizes<RouletteRewardInfoData>(SLOTS),
               .multiDetails = {std::begin(MULTIPLES), std::end(MULTIPLES)},
               .tenRewards = wheel.ten,
               .notice = wheel.prize.waits && wheel.ten.empty()
                             ? say(player, "You have won {0}, multiplied by {1}! | 恭喜获得{0}，{1}倍奖励！",
                                   nameOf(player, prizeAt(wheel.prize.post)), MULTIPLES[wheel.multiple.post])
                             : Text(),
               .extraInfo = writeJson(Value::table({{"seconds", Activity::secondsLeft(player)}}))});
}

// The whole prize is given again for each multiple, so a factor of 3 gives it three times.
void payOut(Session& player, const PairRouletteRewardData& result) {
  for (i32 time = 0; time < result.multiNum; ++time) give(player, result.rewards);
}

const RunningActivity pairWheel{
    {.type = TYPE,
     .name = "Double Wheel | 双重轮盘",
     .desc = "The outer ring picks your prize, the inner one multiplies it. | 外圈定奖励，内圈定倍数。",
     .enter = [](Session& player) { sendWheel(player); }}};

}  // namespace

ANSWERS {
  server.on(CG_PAIR_ROULETTE, [](Session& player, i32, i8 option, i8 isTenTimes) {
    PairWheel& wheel = wheelOf(player);
    const auto any = [] { return randomBelow(static_cast<int>(std::size(MULTIPLES))); };
    bool isNew = false;
    if (option == DrawOption::DRAW && !wheel.prize.waits) {
      const bool isFree = wheel.freeSpins > 0 && !isTenTimes;
      // Ten spins cost 300 gold and leave the free spin untouched. A free spin skips the payment
      // altogether.
      isNew = isFree || payForDraw(player, isTenTimes ? COST * TIMES : COST);
      if (isFree) --wheel.freeSpins;
      if (isNew) {
        // The rings land for ten spins too, since the claim depends on the prize ring. Their
        // rewards are drawn separately below, and the landed pair is not paid.
        wheel.prize.land(randomBelow(SLOTS));
        wheel.multiple.land(any());
        for (i32 time = 0; isTenTimes && time < TIMES; ++time)
          wheel.ten.push_back(resultAt(randomBelow(SLOTS), any()));
      }
    } else if (option == DrawOption::CLAIM && wheel.prize.claim()) {
      // This test must come before the list is emptied, or ten spins would also pay the landed
      // pair.
      if (wheel.ten.empty()) payOut(player, resultAt(wheel.prize.post, wheel.multiple.post));
      for (const PairRouletteRewardData& result : std::exchange(wheel.ten, {})) payOut(player, result);
    }
    sendWheel(player, isNew);
  });
}

}  // namespace realm
