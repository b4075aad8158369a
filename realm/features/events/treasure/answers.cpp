/*
 * Gives random prizes for free daily draws or for gold, plus extra gold for reaching 2, 5, 10 and
 * 20 draws in a day. One Hoard per player keeps the counters and the drawn prize between requests.
 * The handlers reach it through hoardOf, which renews the counters when the day changes. The
 * number from remaining() is shown in the panels and also decides whether an extra reward is paid.
 */
#include "game/model/capital_type.h"
#include "game/net/message/dragontreasure.h"
#include "realm/features/events/draws.h"
#include "realm/server/phases.h"

namespace realm {
// Ten face-down cards. The same request first turns a card and then claims its prize.
namespace {
using namespace DragontreasureCGMessage;
using namespace DragontreasureGCMessage;

constexpr i32 CARDS = 10, COST = 15;
constexpr i32 STEPS[] = {2, 5, 10, 20};

struct Hoard {
  Period day;
  i32 free = 2, today = 0, rewards = 0;  // rewards: number of extra rewards claimed
  i32 pending = -1;                      // the drawn prize; -1: none
};
Hoard& hoardOf(Session& player) {
  Hoard& hoard = kept<Hoard>(player, "dragonTreasure");
  // A new day restores the two free draws and clears the counts, but a card that was turned and
  // not yet claimed is carried over.
  if (hoard.day.isNew(player)) hoard = {.day = hoard.day, .pending = hoard.pending};
  return hoard;
}
DragonTreasureRewardInfoData cardOf(i32 prize) {
  return prize < 0 ? DragonTreasureRewardInfoData{}
                   : plainPrizes<DragonTreasureRewardInfoData>(CARDS).at(prize);
}
// Steps reached minus extras taken: 10 draws reach three steps, so with one extra claimed, 2
// remain.
i32 remaining(const Hoard& hoard) {
  return static_cast<i32>(std::ranges::count_if(STEPS, [&](i32 step) { return hoard.today >= step; })) -
         hoard.rewards;
}

void sendHoard(Session& player) {
  const Hoard& hoard = hoardOf(player);
  Of<GC_DRAGON_TREASURE> panel{
      .rewardDetails = plainPrizes<DragonTreasureRewardInfoData>(CARDS),
      .result = cardOf(hoard.pending),
      .freeTimes = hoard.free,
      .gold = COST,
      .desc = {say(player, "Turn a card and keep what it shows. | 翻开一张牌，取走宝藏。"),
               say(player, "The more you draw, the more extra gold you earn. | 多次寻宝可获额外金币。")},
      .todayCount = hoard.today,
      .remainExtraReward = remaining(hoard)};
  // Pairs the steps with 20, 40, 60 and 80 gold. The claim handler uses the same formula.
  for (i32 reward = 1; i32 step : STEPS) panel.extraReward.push_back({step, 20 * reward++});
  player.send(GC_DRAGON_TREASURE, panel);
}

}  // namespace

ANSWERS {
  server.on(CG_DRAGON_TREASURE, sendHoard);
  server.on(CG_DRAGON_TREASURE_GET, [](Session& player) {
    Hoard& hoard = hoardOf(player);
    if (hoard.pending >= 0) {
      // The exchange clears the pending card as it hands over the prize, so the next request draws
      // again.
      reward(player, {prizeAt(std::exchange(hoard.pending, -1))});
      return player.send(GC_DRAGON_TREASURE_GET, {.canGet = 0});
    }
    // Free draws go first. If the payment fails, the counters stay as they were and the panel is
    // sent again.
    if (hoard.free > 0)
      --hoard.free;
    else if (!payForDraw(player, COST))
      return sendHoard(player);
    ++hoard.today;
    hoard.pending = randomBelow(CARDS);
    player.send(GC_DRAGON_TREASURE_RANDOM, {.result = cardOf(hoard.pending),
                                            .freeTimes = hoard.free,
                                            .gold = COST,
                                            .todayCount = hoard.today,
                                            .remainExtraReward = remaining(hoard),
                                            .index = hoard.pending});
  });
  server.on(CG_GET_DRAGON_TREASURE_EXTRA_REWARD, [](Session& player) {
    Hoard& hoard = hoardOf(player);
    // The counter rises before the multiplication, so the first claim pays 20 and the second 40.
    // One request pays one extra.
    if (remaining(hoard) > 0) reward(player, {{CapitalType::GOLD, 20 * ++hoard.rewards}});
    player.send(GC_GET_DRAGON_TREASURE_EXTRA_REWARD, {remaining(hoard)});
  });
}

}  // namespace realm
