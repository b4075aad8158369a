// The daily draw and the hourly reward.
#include "engine/core/random.h"
#include "game/constant/game_func_type.h"
#include "game/net/message/bonus.h"
#include "realm/features/rewards/common/ladders.h"
#include "realm/server/waiting.h"

namespace realm {
namespace {

using namespace BonusCGMessage;
using namespace BonusGCMessage;

// Five rewards, with a wait between one and the next.
struct Hours {
  i8 left = 5;
  Wait next;
};
Hours& hoursOf(Session& player) { return keptToday<Hours>(player, "hourReward"); }
const BonusInfoData OF_THE_HOUR{CapitalType::SILVER, 8000};

void sendHour(Session& player) {
  // Sends one of three messages: no rewards left, seconds still to wait, or the reward that can be
  // taken now. The count is tested first, because the wait set by the last reward no longer
  // matters.
  const Hours& hours = hoursOf(player);
  if (hours.left == 0) return player.send(GC_CLOCK_BONUS_COUNT, {});
  if (const i32 seconds = hours.next.left(player))
    return player.send(GC_CLOCK_BONUS_TIME, {.seconds = seconds});
  player.send(GC_CLOCK_BONUS_CONTENT,
              {.bonusType = OF_THE_HOUR.bonusType, .bonusAmount = OF_THE_HOUR.bonusValue});
}

// The draw is recorded under the number of the day, so a new day is open without any reset.
bool hasDrawn(Session& player) { return isClaimed(player, "dailyDraw", today(player)); }

const Waiting draw{GameFuncType::DAY_REWARD, [](Session& player) { return i32{!hasDrawn(player)}; }};
// Uses the same condition as the claim below, so the entry shows a reward exactly when one would
// be given.
const Waiting hour{GameFuncType::TIME_REWARD, [](Session& player) {
                     const Hours& hours = hoursOf(player);
                     return i32{hours.left > 0 && hours.next.isOver(player)};
                   }};

}  // namespace

ANSWERS {
  server.on(CG_DAILY_BONUS_PANEL, [](Session& player) { player.send(GC_DAILY_BONUS_PANEL, {}); });
  server.on(CG_ASK_DAILY_BONUS_NEW, [](Session& player) {
    constexpr i32 GOLD = 10, SILVER = 6000;
    if (hasDrawn(player)) return tell(player, "You have already drawn today. | 今日已抽取。");
    // Picks the factor for both currencies. A random value of 0.6 gives 1 + 2 = 3, which pays 30
    // gold and 18000 silver.
    const i32 times = 1 + static_cast<i32>(randomUnit() * 4);
    // The message carries the single amounts and the factor apart, while the player is given their
    // product further down.
    player.send(
        GC_ASK_DAILY_BONUS_NEW,
        {.dailyBonusList = {{.bonusType = CapitalType::GOLD, .bonusValue = GOLD, .iconId = CapitalType::GOLD},
                            {.bonusType = CapitalType::SILVER,
                             .bonusValue = SILVER,
                             .iconId = CapitalType::SILVER}},
         .multiple = times,
         .multIconId = times});
    // Claims with an empty reward list, just to mark the day as drawn. Without this mark hasDrawn
    // would let the player draw again.
    claimOnce(player, "dailyDraw", today(player), {});
    give(player, {{CapitalType::GOLD, GOLD * times}, {CapitalType::SILVER, SILVER * times}});
    closeForToday(player, GameFuncType::DAY_REWARD);
  });

  server.on(CG_CLOCK_BONUS, sendHour);
  server.on(CG_DRAW_CLOCK_BONUS, [](Session& player) {
    Hours& hours = hoursOf(player);
    if (hours.left > 0 && hours.next.isOver(player)) {
      // The test above keeps the count from going below 0. The new wait starts when the reward is
      // taken, so hours missed do not pile up.
      --hours.left;
      hours.next.set(player, HOUR);
      reward(player, {OF_THE_HOUR});
    }
    sendHour(player);
  });
}

}  // namespace realm
