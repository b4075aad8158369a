/*
 * Gives a one-time reward of resources and faster learning, either free or threefold for gold.
 * Both routes end in claim with a flag for the variant and share the claim record "worldReward",
 * so taking one rules out the other. The function is closed once the reward is taken.
 */
#include "game/constant/game_func_type.h"
#include "game/net/message/worldreward.h"
#include "realm/features/home/area/learning.h"
#include "realm/features/rewards/common/ladders.h"

namespace realm {
namespace {

using namespace WorldrewardCGMessage;
using namespace WorldrewardGCMessage;

constexpr i32 PRICE = 50;

// The single factor behind boost, silver and food, which keeps the two variants in proportion.
i32 timesOf(bool isFree) { return isFree ? 1 : 3; }
// The free variant has 20,000 silver and 8,000 food, the paid one 60,000 and 24,000 for 50 gold.
// The duration is multiplied by 1000 for the client, unlike the one given to learnFaster.
WorldRewardInfosData variant(bool isFree) {
  const i32 times = timesOf(isFree);
  return {.buffs = {{.icon = 1, .effectTime = times * HOUR * 1000}},
          .bonusInfos = {{CapitalType::SILVER, 20'000 * times}, {CapitalType::FOOD, 8000 * times}},
          .goldCost = isFree ? 0 : PRICE};
}

void sendPanel(Session& player) {
  // The free variant comes first and the paid one second.
  player.send(GC_WORLD_REWARD_PANEL, {.rewards = {variant(true), variant(false)},
                                      .rewardState = isClaimed(player, "worldReward", 1)});
}

void claim(Session& player, bool isFree) {
  // This test must precede learnFaster, which the claim record does not cover; a repeated request
  // would otherwise extend the boost.
  if (isClaimed(player, "worldReward", 1)) return sendPanel(player);
  learnFaster(player, timesOf(isFree) * HOUR);
  claimOnce(player, "worldReward", 1, variant(isFree).bonusInfos);
  sendPanel(player);
  closeFunction(player, GameFuncType::SHIJIE_REWARD);
}

}  // namespace

ANSWERS {
  server.on(CG_REQ_WORLD_REWARD_PANEL, sendPanel);
  server.on(CG_WORLD_REWARD_CHECK_BUFF, [](Session& player, i8 isFree) {
    // The flag is echoed as isPrompt, so the warning belongs to the free choice, the one that
    // gives up the larger reward.
    player.send(GC_WORLD_REWARD_CHECK_BUFF,
                {.isFree = isFree,
                 .isPrompt = isFree,
                 .promptBuff = say(player,
                                   "If you take this one, the golden reward is lost. Continue? | "
                                   "领取后将无法再用金币领取三倍奖励，是否继续？")});
  });
  server.on(CG_WORLD_REWARD, [](Session& player) { claim(player, true); });
  server.sells(
      ConsumeType::WORLD_REWARD,
      [](Session& player) {
        // Refusing here, while the price is being asked, keeps a player who has already claimed
        // from paying for nothing.
        return isClaimed(player, "worldReward", 1)
                   ? refuse(player, "You have already claimed your reward. | 您已领取过奖励。")
                   : PRICE;
      },
      [](Session& player) { claim(player, false); });
  server.helps[58] = {
      "The court rewards all lords once: take the free share, or three times as much for gold. | "
      "朝廷犒赏天下诸侯：可免费领取，或花费金币领取三倍。"};
}

}  // namespace realm
