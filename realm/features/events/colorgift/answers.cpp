/*
 * Runs a coin lottery in which a single draw is held in Gift::result until the player claims it,
 * while five draws at once are paid out immediately. Either kind raises the draw count, which
 * unlocks the boxes, and adds fragments for the store. Every handler works on the same Gift record
 * from giftOf, and most finish with sendGift, which also adds the coins earned by spending gold. A
 * held prize blocks both kinds of draw.
 */
#include <set>

#include "game/constant/window_type.h"
#include "game/model/capital_type.h"
#include "game/net/message/secrettreasure.h"
#include "realm/features/events/draws.h"

namespace realm {
// A lottery with fifteen prizes for coins, boxes for reaching certain numbers of draws, and a shop for the
// fragments that each draw gives.
namespace {
using namespace SecrettreasureCGMessage;
using namespace SecrettreasureGCMessage;

constexpr i32 SLOTS = 15, FIVE = 5, FRAGMENTS_EACH = 4, GOLD_EACH = 100;
// Draws needed for each box. Box ids start at 1, so box 3 needs BOXES[2] = 10 draws.
constexpr i32 BOXES[] = {1, 5, 10, 20, 40};
// A limit of 0 means that the row can be bought without end, and a level of 0 that no level is
// shown as required.
struct Row {
  i32 prize, price, limit, level;
  bool isTenTimes;
};
constexpr Row ROWS[] = {{8, 3, 0, 0, true},    {2, 6, 20, 0, true},  {4, 10, 5, 0, false},
                        {12, 80, 1, 0, false}, {14, 25, 0, 0, true}, {15, 90, 2, 99, false}};

// result is the slot of an unclaimed single draw, or -1 if there is none. opened holds box ids
// counted from 1, while bought is indexed by row from 0.
struct Gift {
  i32 coins = 20, earned = 0, fragments = 30, draws = 0, result = -1;
  std::set<i32> opened;
  std::array<i32, std::size(ROWS)> bought{};
};
Gift& giftOf(Session& player) { return kept<Gift>(player, "colourGift"); }

void sendGift(Session& player) {
  Gift& gift = giftOf(player);
  // Coins from spending enter the balance here and not in draw, so they can be used once a panel
  // has been sent.
  gift.coins += earnedBySpending(player, GOLD_EACH, gift.earned);
  Of<GC_SECRET_TREASURE_PANEL> panel{.intentionId = Activity::INSTANCE,
                                     .leftTime = Activity::secondsLeft(player),
                                     .stateType = 2,
                                     .perCost = GOLD_EACH,
                                     .coinCount = gift.coins,
                                     .fragmentCount = gift.fragments,
                                     .drawCount = gift.draws,
                                     .resultIndex = gift.result};
  for (i32 slot = 0; slot < SLOTS; ++slot) {
    // The same replacement as in prizeOf; the two must agree, or the wheel would show another
    // prize than the one paid.
    const BonusInfoData prize = prizeAt(slot == 7 ? 15 : slot);
    panel.bonus.push_back({.stBonusID = slot,
                           .stBonusType = prize.bonusType,
                           .stBonusName = prize.extraInfo["name"].toText(),
                           .stBonusCount = prize.bonusValue,
                           .extraInfo = prize.extraInfo});
  }
  for (i32 id = 1; i32 needed : BOXES) {
    // The state is 2 for an opened box, 1 for one that can be opened and 0 for one out of reach.
    // With 12 draws and box 1 opened, the five states are 2, 1, 1, 0, 0.
    panel.boxList.push_back(
        {.boxId = id, .drawNum = needed, .state = gift.opened.contains(id) ? 2 : gift.draws >= needed});
    ++id;
  }
  player.send(GC_SECRET_TREASURE_PANEL, panel);
}

// Slot 7 holds prize 15 in place of prize 7, so the fifteen slots cover prizes 0 to 6 and 8 to 15.
BonusInfoData prizeOf(i32 slot) { return prizeAt(slot == 7 ? 15 : slot); }
// Two prizes seven apart: box 2 holds prizes 2 and 9.
List<BonusInfoData> boxOf(i32 id) { return {prizeAt(id), prizeAt(id + 7)}; }

STExchangeIntentionBonusInfoData rowOf(Session& player, i32 id) {
  const Row& row = ROWS[id];
  const BonusInfoData prize = prizeAt(row.prize);
  // The remaining number, not the bought one, goes into hasBoughtCount: a limit of 20 with 3
  // bought sends 17. For rows without a limit it is 0 or below, and isLimitBuy is false.
  const i32 left = row.limit - giftOf(player).bought[id];
  return {.exchangeBonusID = id,
          .exchangeBonusType = prize.bonusType,
          .exchangeBonusCount = prize.bonusValue,
          .exchangeBonusName = nameOf(player, prize),
          .isLimitBuy = row.limit > 0,
          .limitBuyCount = row.limit,
          .exchangeLevel = row.level,
          .needExchangeFragment = row.price,
          .isLimitLevel = row.level > 0,
          .hasBoughtCount = left,
          .isTenTimes = row.isTenTimes,
          .extraInfo = prize.extraInfo};
}

const RunningActivity colourGift{{.type = WindowType::WINDOW_COLORGIFT_GROUP,
                                  .name = "Colour Gift | 七彩好礼",
                                  .desc = "Fifteen gifts, and a coin draws one. | 投币抽取十五份好礼。",
                                  .enter = sendGift}};

// Takes one coin and stores the slot without giving the prize; CG_SECRET_TREASURE_RECEIVE_BONUS
// gives it later.
void draw(Session& player) {
  Gift& gift = giftOf(player);
  // The coins are tested only when no prize is held, so a player who drew with his last coin still
  // gets the panel with his result.
  if (gift.result < 0 && gift.coins <= 0) return tell(player, "Not enough coins. | 抽奖币不足。");
  if (gift.result >= 0) return sendGift(player);
  --gift.coins;
  ++gift.draws;
  gift.fragments += FRAGMENTS_EACH;
  gift.result = randomBelow(SLOTS);
  sendGift(player);
}

// Gives the five prizes directly and leaves result at -1, so no claim follows. It counts as five
// draws for the boxes and brings 5 * 4 = 20 fragments.
void drawFive(Session& player) {
  Gift& gift = giftOf(player);
  if (gift.result >= 0) return sendGift(player);
  if (gift.coins < FIVE) return tell(player, "Not enough coins. | 抽奖币不足。");
  gift.coins -= FIVE;
  gift.draws += FIVE;
  gift.fragments += FIVE * FRAGMENTS_EACH;
  List<BonusInfoData> won;
  for (i32 time = 0; time < FIVE; ++time) won.push_back(prizeOf(randomBelow(SLOTS)));
  give(player, won);
  player.send(GC_SECRET_TREASURE_DRAW_COIN_FIVE_RESULT, {won});
  sendGift(player);
}

// A preview that changes nothing. It uses boxOf like the reward request, so what is shown is what
// the box pays.
void showBox(Session& player, i32 id) {
  Of<GC_SECRET_TREASURE_BOX_SHOW> box{id};
  for (const BonusInfoData& reward : boxOf(id))
    box.rewards.push_back({.stBonusType = reward.bonusType,
                           .stBonusCount = reward.bonusValue,
                           .stBonusName = reward.extraInfo["name"].toText(),
                           .extraInfo = reward.extraInfo});
  player.send(GC_SECRET_TREASURE_BOX_SHOW, box);
}

void exchange(Session& player, i32 option, i32 id) {
  if (id < 0 || id >= std::ssize(ROWS)) return;
  Gift& gift = giftOf(player);
  const Row& row = ROWS[id];
  i32& bought = gift.bought[id];
  const i32 times = option == ExchangeOption::TEN_TIMES ? 10 : 1;
  // Price and limit are both tested for the full number before anything changes, so a tenfold
  // exchange happens completely or not at all. Ten of row 1 need 6 * 10 = 60 fragments.
  if (gift.fragments < row.price * times) return tell(player, "Not enough fragments. | 碎片不足。");
  // With 15 of 20 bought, a tenfold exchange stops here without a message, while a single one
  // passes.
  if (row.limit > 0 && bought + times > row.limit) return;
  gift.fragments -= row.price * times;
  bought += times;
  for (i32 time = 0; time < times; ++time) give(player, {prizeAt(row.prize)});
  // Built after bought has been raised, so the reply carries the new remainder.
  const auto now = rowOf(player, id);
  player.send(GC_SECRET_TREASURE_EXCHANGE_SUCCESS, {.exchangeBonusID = now.exchangeBonusID,
                                                    .exchangeBonusType = now.exchangeBonusType,
                                                    .exchangeBonusNo = now.exchangeBonusNo,
                                                    .exchangeBonusCount = now.exchangeBonusCount,
                                                    .exchangeBonusName = now.exchangeBonusName,
                                                    .isLimitBuy = now.isLimitBuy,
                                                    .limitBuyCount = now.limitBuyCount,
                                                    .exchangeLevel = now.exchangeLevel,
                                                    .needExchangeFragment = now.needExchangeFragment,
                                                    .isLimitLevel = now.isLimitLevel,
                                                    .hasBoughtCount = now.hasBoughtCount,
                                                    .fragmentLeft = gift.fragments,
                                                    .isTenTimes = now.isTenTimes,
                                                    .extraInfo = now.extraInfo});
}

}  // namespace

ANSWERS {
  server.on(CG_SECRET_TREASURE_DRAW_COIN, draw);
  server.on(CG_SECRET_TREASURE_RECEIVE_BONUS, [](Session& player) {
    if (Gift& gift = giftOf(player); gift.result >= 0)
      reward(player, {prizeOf(std::exchange(gift.result, -1))});
    sendGift(player);
  });
  server.on(CG_SECRET_TREASURE_DRAW_COIN_FIVE, drawFive);
  server.on(CG_SECRET_TREASURE_BOX_SHOW, showBox);
  server.on(CG_SECRET_TREASURE_BOX_REWARD, [](Session& player, i32 id) {
    Gift& gift = giftOf(player);
    // The range test protects the index, and insert comes last so that a box is marked as opened
    // only when it has been reached. insert reports false for a box already in the set, which
    // stops a second payment.
    if (id >= 1 && id <= std::ssize(BOXES) && gift.draws >= BOXES[id - 1] && gift.opened.insert(id).second)
      reward(player, boxOf(id));
    sendGift(player);
  });
  server.on(CG_SECRET_TREASURE_EXCHANGE_PANEL, [](Session& player) {
    Of<GC_SECRET_TREASURE_EXCHANGE_PANEL> store{.fragmentCount = giftOf(player).fragments};
    for (i32 id = 0; id < std::ssize(ROWS); ++id) store.rows.push_back(rowOf(player, id));
    player.send(GC_SECRET_TREASURE_EXCHANGE_PANEL, store);
  });
  server.on(CG_SECRET_TREASURE_EXCHANGE_PRODUCT, exchange);
  server.helps[106] = {
      "Each draw costs a coin. Claim your gift before you draw again. | "
      "每次抽奖消耗一枚抽奖币，领取后方可再抽。",
      "Every draw earns fragments for the store. | 每次抽奖获得碎片，可在商店兑换。"};
}

}  // namespace realm
