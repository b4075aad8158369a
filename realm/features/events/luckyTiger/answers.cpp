/*
 * Runs a slot machine whose pulls use up free pulls first and then coins, which are also earned by
 * spending gold. A single pull lands on a slot and its prize waits in the player's Tiger record
 * until it is claimed. Five pulls at once take coins and pay directly, without touching the
 * waiting draw.
 */
#include "engine/codec/json.h"
#include "game/constant/window_type.h"
#include "game/net/message/intention.h"
#include "game/net/message/intention_gold.h"
#include "realm/features/events/draws.h"

namespace realm {
// The slot machine. The first pulls are free, further pulls cost coins.
namespace {
using namespace IntentionCGMessage;
using namespace IntentionGCMessage;

constexpr i32 TYPE = WindowType::WINDOW_TIGER, SLOTS = 16, PULLS = 5, GOLD_A_COIN = 100;

struct Tiger {
  Draw draw;
  i32 freePulls = 2, coins = 12;
  i32 earned = 0;  // coins earned by spending gold
};
// Coins for spent gold are credited here, on access, with earned as the running tally. Code that
// needs the current number of coins must therefore come through this function.
Tiger& tigerOf(Session& player) {
  Tiger& tiger = kept<Tiger>(player, "tiger");
  tiger.coins += earnedBySpending(player, GOLD_A_COIN, tiger.earned);
  return tiger;
}

void sendTiger(Session& player, bool isNew = false) {
  const Tiger& tiger = tigerOf(player);
  Of<GC_TIGER_PANEL> panel{
      .intentionId = Activity::INSTANCE,
      .title = say(player, "Lucky Tiger | 幸运老虎机"),
      .leftTime = Activity::secondsLeft(player),
      .statType = StatType::SPENT,
      .statis = goldSpent(player),
      .coinCount = tiger.coins,
      .freeCount = tiger.freePulls,
      .leftCoinCount = tiger.coins,
      .resultIndex = tiger.draw.post,
      .panelState = tiger.draw.phase(isNew),
      .notice = say(player, "Every {0} gold you spend earns a coin. | 活动期间每消费{0}金币获得一枚虎币。",
                    GOLD_A_COIN),
      .extraInfo = writeJson(Value::table({{"integralRoll", true}}))};
  // The index of a bonus on the panel is the slot that a pull lands on, so both must use the same
  // prize order.
  for (i32 slot = 0; slot < SLOTS; ++slot) {
    const BonusInfoData prize = prizeAt(slot);
    panel.bonuses.push_back({.tigerBonusID = slot,
                             .tigerBonusName = prize.extraInfo["name"].toText(),
                             .tigerBonusType = prize.bonusType,
                             .tigerBonusCount = prize.bonusValue,
                             .quality = prize.extraInfo["rarity"].toInt(),
                             .extraInfo = prize.extraInfo});
  }
  player.send(GC_TIGER_PANEL, panel);
}

const RunningActivity tigerMachine{
    {.type = TYPE,
     .name = "Lucky Tiger | 幸运老虎机",
     .desc = "Sixteen prizes, and a single pull decides. | 十六种奖励，一拉定乾坤。",
     .enter = [](Session& player) { sendTiger(player); }}};

}  // namespace

ANSWERS {
  server.on(CG_TIGER_PUT_COIN, [](Session& player) {
    Tiger& tiger = tigerOf(player);
    // A reference, so the decrement below reaches the chosen counter. With 2 free pulls and 12
    // coins, the first two pulls leave the coins at 12.
    i32& left = tiger.freePulls > 0 ? tiger.freePulls : tiger.coins;
    // A waiting prize blocks the pull before anything is taken, and the panel is simply sent
    // again.
    const bool isNew = !tiger.draw.waits && left > 0;
    if (isNew) {
      --left;
      tiger.draw.land(randomBelow(SLOTS));
    } else if (left == 0) {
      tell(player, "You have no coins left. | 虎币不足。");
    }
    sendTiger(player, isNew);
  });
  server.on(CG_TIGER_PUT_COIN_FIVE, [](Session& player) {
    Tiger& tiger = tigerOf(player);
    // Free pulls do not count here: 4 coins and 2 free pulls are still refused.
    if (tiger.coins < PULLS) return tell(player, "Not enough coins. | 虎币不足。");
    tiger.coins -= PULLS;
    List<BonusInfoData> won;
    for (i32 pull = 0; pull < PULLS; ++pull) won.push_back(prizeAt(randomBelow(SLOTS)));
    give(player, won);
    sendTiger(player);
    player.send(GC_COMMON_BONUSINFO, {.kind = 2, .rewards = won});
  });
  server.on(CG_TIGER_CLAIM_BONUS, [](Session& player) {
    // Without a waiting prize the claim fails and only the panel is sent.
    if (Draw& draw = tigerOf(player).draw; draw.claim()) reward(player, {prizeAt(draw.post)});
    sendTiger(player);
  });
  server.helps[17] = {"Pull, and the light stops on your prize. | 点击抽奖，灯光停留处即为奖励。",
                      "Claim it before you pull again. | 领取奖励后方可再次抽奖。"};
}

}  // namespace realm
