/*
 * Offers two reward tracks over the same log-in days, one free and one that must first be
 * activated with diamonds during a sale. The ladders elite and paid share the day rule, and paid
 * also asks isActivated, the one flag kept here. The panel and the waiting hint read both ladders,
 * and the activation and claim handlers finish by sending the panel again.
 */
#include "game/constant/game_func_type.h"
#include "game/constant/window_type.h"
#include "game/net/message/continuousbonus.h"
#include "realm/features/rewards/common/ladders.h"
#include "realm/features/rewards/common/refusal.h"
#include "realm/server/waiting.h"

namespace realm {
namespace {

using namespace ContinuousbonusCGMessage;
using namespace ContinuousTrack;

constexpr i32 DAYS = 10, PRICE = 300;
constexpr i32 SALE = 2, CLAIMS = 11;  // days of the player on which the sale and the claims end

// Returns a reference into the player's kept data, so assigning to the result activates the track.
// A new player starts with false.
bool& isActivated(Session& player) { return kept<std::array<bool, 1>>(player, "keepLogin")[0]; }

const Ladder elite{{"loginElite", DAYS, [](Session& player, i32 day) { return day <= loginDays(player); },
                    [](i32 day) { return List<BonusInfoData>{plainPrize(day)}; }, "Log-in Rewards | 连续登录",
                    WindowType::WINDOW_KEEP_LOGIN}};
// The flag is tested whenever a day is evaluated, not when the day passes. Activating on the
// second log-in day therefore opens days 1 and 2 together.
const Ladder paid{{"loginSuper", DAYS,
                   [](Session& player, i32 day) { return isActivated(player) && day <= loginDays(player); },
                   [](i32 day) { return List<BonusInfoData>{richPrize(day)}; },
                   "Super log-in rewards | 超级登录奖励", WindowType::WINDOW_KEEP_LOGIN}};

void sendPanel(Session& player) {
  // Turns each ladder day into a client row. The type tells the two tracks apart, because their
  // rows share one structure.
  const auto track = [&](const Ladder& ladder, i32 type) {
    return ladder.rows<ContinuousRewardData>(player, [=](i32 day, i32 state, auto rewards) {
      return ContinuousRewardData{day, type, state, rewards};
    });
  };
  const bool isActive = isActivated(player);
  // At most one of the two countdowns runs: the sale before activation, the claim period after it.
  // A zero saleLeft without activation is what marks the offer as missed.
  const i32 saleLeft = isActive ? 0 : secondsUntil(player, SALE);
  const i32 claimsLeft = isActive ? secondsUntil(player, CLAIMS) : 0;
  player.send(ContinuousbonusGCMessage::GC_CONTINUOUS_BONUS_PANEL,
              {.endTime = saleLeft,
               .loginDay = loginDays(player),
               .currentDiamond = static_cast<i32>(currencyOf(player, PREMIUM_DIAMOND)),
               .diamondCost = PRICE,
               .activationState = isActive       ? BonusActivation::ACTIVATED
                                  : saleLeft > 0 ? BonusActivation::ON_OFFER
                                                 : BonusActivation::MISSED,
               .eliteReward = track(elite, ELITE),
               .superReward = track(paid, SUPER),
               .prizeTime = claimsLeft > 0,
               .endPrizeTime = claimsLeft});
}

const Waiting gifts{GameFuncType::OPEN_KEEP_LOGIN, readyIn({&elite, &paid})};

}  // namespace

ANSWERS {
  server.on(CG_CONTINUOUS_BONUS_PANEL, sendPanel);
  server.on(CG_CONTINUOUS_BONUS_SUPER_ACTIVE, [](Session& player) {
    // The first test keeps a repeated request from charging again, and the second ends the offer
    // with the sale. If takeCurrency fails, its false result leaves the track inactive.
    if (!isActivated(player) && secondsUntil(player, SALE) > 0)
      isActivated(player) = takeCurrency(player, PREMIUM_DIAMOND, PRICE);
    sendPanel(player);
  });
  server.on(CG_CONTINUOUS_BONUS_RECEIVE_REWARD, [](Session& player, i32 day, i32 type) {
    // Any type other than SUPER is treated as the free track.
    if (!(type == SUPER ? paid : elite).claim(player, day)) refuseClaim(player);
    sendPanel(player);
  });
  server.helps[109] = {
      "Each day you log in unlocks one more reward. | 每登录一天，即可多领一份奖励。",
      "Once activated, the super rewards of past days are yours too. | 激活后可补领此前的超级奖励。"};
}

}  // namespace realm
