/*
 * Answers the windows of the month card, the weekly cards, the gift packs and the diamond offer.
 * Each player's state is a kept record that the handlers reach by reference, so what one handler
 * changes, the next panel shows. A purchase for money ends in the deliver function of its ForMoney
 * product, one for gold in the second function given to sells(); there a card is extended or a
 * pack handed over. Offers that depend on recharges compare chargedGold() with an earlier total
 * stored in counted. The weekly offers restart when they are read, not by a timer.
 */
#include <set>

#include "game/constant/consume_type.h"
#include "game/constant/game_func_type.h"
#include "game/constant/window_type.h"
#include "game/model/capital_type.h"
#include "game/net/message/enjoydiamonds.h"
#include "game/net/message/moneygiftpack.h"
#include "game/net/message/monthcard.h"
#include "game/net/message/weeklycard.h"
#include "realm/features/shops/stock.h"
#include "realm/features/shops/very/charges.h"
#include "realm/server/belongings.h"
#include "realm/server/kept.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/waiting.h"

namespace realm {
// Products that are sold for money, except gold: cards, packs and diamonds.
namespace {
using namespace MonthcardCGMessage;
using namespace MonthcardGCMessage;
using namespace WeeklycardCGMessage;
using namespace WeeklycardGCMessage;
using namespace MoneygiftpackGCMessage;

// CARD_PRICE and WEEK_PRICE are charged as money. WEEK_GOLD is the price of the first weekly card
// in gold.
constexpr i32 MONTH = 30, RENEWABLE_DAYS = 5, WEEK = 7, CARD_PRICE = 30, CARD_GOLD = 300, DAILY_GOLD = 100,
              WEEK_GOLD = 280, WEEK_PRICE = 18;
constexpr i32 GEARS[] = {60, 300, 680, 1280, 3280, 6480};

class Card {
 public:
  // end_ is the first day without the card. Bought on day 10 for 30 days it becomes 40: day 10
  // shows 30 days left, day 39 shows 1 and day 40 shows 0.
  i32 daysLeft(Session& player) const { return std::max(end_ - today(player), 0); }
  // Remaining days are kept on renewal: with 4 days left, 30 more give 34. A lapsed card counts
  // from today, because daysLeft() is never negative.
  void extend(Session& player, i32 days) { end_ = today(player) + daysLeft(player) + days; }
  bool isClaimed(Session& player) const { return claimedOn_ == today(player); }
  bool claim(Session& player) {  // possible once a day
    // The running card is tested first, so a failed claim without one leaves claimedOn_ alone. The
    // exchange records today and compares the former day, so a second claim on the same day
    // returns false.
    return daysLeft(player) > 0 && std::exchange(claimedOn_, today(player)) != today(player);
  }

 private:
  i32 end_ = 0, claimedOn_ = -1;  // days of the player
};
struct Cards {
  Card month;
  // Holds the chargedGold() total at the last start of the card, not a number of purchases.
  i32 counted = 0;  // the gold purchases that have already been exchanged for a month card
  std::array<Card, 2> weeks;
};
Cards& cardsOf(Session& player) { return kept<Cards>(player, "paidCards"); }
// The type is 1 or 2 and is shifted to the array index; at() throws for anything else.
Card& weekCard(Session& player, i32 type) { return cardsOf(player).weeks.at(type - 1); }

void startMonth(Session& player) {
  cardsOf(player).month.extend(player, MONTH);
  // The whole total is used up, without carrying a surplus over: after a recharge of 680 the next
  // card again needs 300 new gold. A card bought for money moves the mark as well.
  cardsOf(player).counted = chargedGold(player);
}

// Both month card windows share one card. In the older window, the player gets it for a sufficient recharge.
void showOlderCard(Session& player) {
  // This is a reference, so the values sent below already include a card that startMonth() begins
  // here.
  const Card& card = cardsOf(player).month;
  // A recharge is exchanged only when this panel is sent and no card is running. Gold bought
  // during a running card stays uncounted and can start the next one after it ends.
  if (!holdsMonthCard(player) && chargedGold(player) - cardsOf(player).counted >= CARD_GOLD)
    startMonth(player);
  const bool isClaimed = card.isClaimed(player);
  player.send(GC_MONTH_CARD_PANEL, {.minCharge = CARD_GOLD,
                                    .daysPerCard = MONTH,
                                    .amountPerDay = DAILY_GOLD,
                                    .daysOfLeft = card.daysLeft(player),
                                    .canGet = holdsMonthCard(player) && !isClaimed,
                                    .tomorrowShow = isClaimed,
                                    .extraInfo = R"({"shopOpen":true})"});
}
void showNewerCard(Session& player) {
  player.send(GC_MONTH_CARD_NEW_PANEL, {.purchased = holdsMonthCard(player),
                                        .orderPrice = CARD_PRICE,
                                        .firstGold = CARD_GOLD,
                                        .daysPerCard = MONTH,
                                        .amountPerDay = DAILY_GOLD,
                                        .daysOfLeft = cardsOf(player).month.daysLeft(player)});
}
const ForMoney monthCard{{991101, CARD_PRICE, "Monthly card | 月卡", [](Session& player) {
                            // The card starts before the panel is sent, so that the panel shows
                            // the new days. Only this route pays CARD_GOLD on top; a card started
                            // by a recharge in the older window does not.
                            startMonth(player);
                            reward(player, {{CapitalType::GOLD, CARD_GOLD}});
                            showNewerCard(player);
                          }}};

WeeklyCardData weekData(Session& player, i32 type) {
  const Card& card = weekCard(player, type);
  // The values grow with the type: type 1 has a limit of 50000 and a multiplier of 2, type 2 has
  // 100000 and 4. The cost is in gold for type 1 and in money for type 2, and endTime carries the
  // days left, not a date.
  return {.active = card.daysLeft(player) > 0,
          .expLimit = std::to_string(50'000 * type),
          .useExpLimit = "0",
          .expMultiplier = 2 * type,
          .bonusInfos = {{CapitalType::FOOD, 10'000 * type},
                         itemBonus(type == 1 ? ItemId::EXP_BOOK : ItemId::GREAT_EXP_BOOK, 2),
                         itemBonus(ItemId::CHEST, type)},
          .bonusCanReceive = !card.isClaimed(player),
          .buyType = type,
          .cost = type == 1 ? WEEK_GOLD : WEEK_PRICE,
          .endTime = card.daysLeft(player)};
}
void showWeeks(Session& player) {
  player.send(GC_WEEKLY_CARD_PANEL, {weekData(player, 1), weekData(player, 2)});
}
void startWeek(Session& player, i32 type) {
  weekCard(player, type).extend(player, WEEK);
  showWeeks(player);
}
const ForMoney secondWeekCard{
    {991202, WEEK_PRICE, "Weekly card | 周卡", [](Session& player) { startWeek(player, 2); }}};

// The position in this list is the pack's id. It is sent as giftId and added to the window's
// number in chargeID, so reordering the rows changes what an id stands for.
const Shelves PACKS{"moneyPacks",
                    {{ItemId::SUPPLY_CHEST, 5, 6, 3},
                     {ItemId::HERO_TOKEN, 10, 30, 2},
                     {ItemId::gem(5), 3, 68, 2},
                     {ItemId::MASTER_CHEST, 3, 128, 1}}};

// Both offers restart every week.
struct Packs {
  Period week{Period::WEEK};
};
struct Diamonds {
  Period week{Period::WEEK};
  // Subtracted from chargedGold() to get the gold bought during the offer.
  i32 counted = 0;  // gold bought before this week's offer
  std::set<i32> claimed;
};
Diamonds& diamondsOf(Session& player) {
  Diamonds& offer = kept<Diamonds>(player, "diamonds");
  // The restart takes place at the first access in a new week. Both fields must change together:
  // old claims would block the new gears, and an old total would count last week's gold again.
  if (offer.week.isNew(player)) {
    offer.counted = chargedGold(player);
    offer.claimed.clear();
  }
  return offer;
}

void showPacks(Session& player) {
  Period& week = kept<Packs>(player, "packsOfTheWeek").week;
  // Restocking comes before the loop, so that the counts read there belong to the current week.
  if (week.isNew(player)) PACKS.restock(player);
  List<MoneyGiftPackInfoMsgData> packs;
  for (i32 id = 0; id < PACKS.size(); ++id) {
    const Stock& line = PACKS[id];
    packs.push_back({.giftId = id,
                     .batchId = "spring",
                     .giftName = line.name(player) + " x" + std::to_string(line.count),
                     .giftDesc = line.desc(player),
                     .giftIcon = line.icon(),
                     .buyCount = PACKS.bought(player, id),
                     .limitBuyCount = line.limit,
                     .price = line.price,
                     .countDown = week.left(player)});
  }
  player.send(GC_MONEY_GIFT_PACK_PANEL, {packs});
}

i32 stateOfGear(Session& player, i32 gold) {  // 0 ahead, 1 claimable, 2 claimed
  const Diamonds& offer = diamondsOf(player);
  // Claimed is tested first, since a claimed gear still meets its threshold. Otherwise the
  // comparison itself gives 0 or 1: with a total of 1000 at the restart and 1360 now, 360 were
  // bought, so 300 is claimable and 680 is ahead.
  return offer.claimed.contains(gold) ? 2 : chargedGold(player) - offer.counted >= gold;
}

void showGears(Session& player) {
  Diamonds& offer = diamondsOf(player);
  const i32 bought = chargedGold(player) - offer.counted;
  List<GearInfoMsgData> gears;
  // Every gear is measured against the same sum, and claiming uses none of it up. Buying 1280 gold
  // opens the gears 60, 300, 680 and 1280, which bring 30 + 150 + 340 + 640 = 1160 diamonds.
  for (i32 gold : GEARS)
    gears.push_back({.gearId = gold,
                     .rechargeGold = gold,
                     .obtainDiamonds = gold / 2,
                     .state = stateOfGear(player, gold)});
  player.send(EnjoydiamondsGCMessage::GC_GET_ENJOY_DIAMONDS_PANEL,
              {.leftDiamonds = static_cast<i32>(currencyOf(player, CapitalType::DIAMOND)),
               .rechargeNum = bought,
               .leftTime = offer.week.left(player),
               .GearInfos = gears});
}

const Waiting diamonds{GameFuncType::OPEN_PREMIUM_DIAMOND, [](Session& player) {
                         // Uses the same state as the window: after 700 gold with gear 60 claimed,
                         // the count is 2.
                         return static_cast<i32>(std::ranges::count_if(GEARS, [&](i32 gold) {
                           return stateOfGear(player, gold) == RewardState::CLAIMABLE;
                         }));
                       }};

}  // namespace

// Stands outside the unnamed namespace because charges.h declares it for other features.
bool holdsMonthCard(Session& player) { return cardsOf(player).month.daysLeft(player) > 0; }

ANSWERS {
  watch(server, GameFuncType::OPEN_PREMIUM_DIAMOND, diamondsOf);
  server.on(CG_MONTH_CARD_PANEL, showOlderCard);
  server.on(CG_MONTH_CARD_NEW_PANEL, showNewerCard);
  server.on(CG_MONTH_CARD_CAN_BUY, [](Session& player) {
    // A lapsed card has 0 days left and passes too. Renewing at the limit gives 5 + 30 = 35 days.
    player.send(GC_MONTH_CARD_CAN_BUY,
                {cardsOf(player).month.daysLeft(player) <= RENEWABLE_DAYS, monthCard.info(player)});
  });
  server.on(CG_MONTH_CARD_GET_BONUS, [](Session& player) {
    // The claim comes before the panel, so a card that the panel starts from a recharge is not
    // claimed by the same request.
    if (cardsOf(player).month.claim(player)) reward(player, {{CapitalType::GOLD, DAILY_GOLD}});
    showOlderCard(player);
  });
  server.helps[46] =
      server.helps[139] = {"A monthly card brings gold every day. | 月卡有效期内每天可领取金币。",
                           "It can be renewed in its last five days. | 最后五天可以续费。"};

  server.on(CG_WEEKLY_CARD_PANEL, showWeeks);
  server.sells(
      ConsumeType::WEEKLY_CARD,
      [](Session& player) {
        // Unlike the month card, this one is sold only after it has run out, so a purchase always
        // gives exactly 7 days.
        return weekCard(player, 1).daysLeft(player) == 0
                   ? WEEK_GOLD
                   : refuse(player, "Your card is still running. | 周卡仍在有效期内。");
      },
      [](Session& player) { startWeek(player, 1); });
  server.on(CG_WEEKLY_CARD_SUPPORT_RMB_ACTIVE, [](Session& player) {
    player.send(GC_WEEKLY_CARD_SUPPORT_RMB_ACTIVE,
                {weekCard(player, 2).daysLeft(player) == 0, secondWeekCard.info(player)});
  });
  server.on(CG_WEEKLY_CARD_REWARD, [](Session& player, i32 type) {
    // The payout comes from the data the window shows, so both stay equal. Type 2 brings 20000
    // food, two GREAT_EXP_BOOK and two chests.
    if (weekCard(player, type).claim(player)) reward(player, weekData(player, type).bonusInfos);
    showWeeks(player);
  });

  List<ForMoney> packs;
  for (i32 id = 0; id < PACKS.size(); ++id)
    packs.emplace_back(ForMoney::Product{100 * WindowType::WINDOW_ZHIGOU_SHOP + id, PACKS[id].price,
                                         "Gift pack | 直购礼包", [id](Session& player) {
                                           // The id is captured by value because the purchase
                                           // happens long after this loop. The panel is sent again
                                           // even if nothing was handed over.
                                           if (PACKS.handOver(player, id))
                                             tellRewards(player, {PACKS[id].goods()});
                                           showPacks(player);
                                         }});
  server.on(MoneygiftpackCGMessage::CG_MONEY_GIFT_PACK_PANEL, showPacks);
  server.on(MoneygiftpackCGMessage::CG_MONEY_GIFT_PACK_CAN_BUY, [packs](Session& player, i32, i32 id) {
    player.send(GC_MONEY_GIFT_PACK_CAN_BUY, {PACKS.has(player, id), packs.at(id).info(player)});
  });

  server.on(EnjoydiamondsCGMessage::CG_GET_ENJOY_DIAMONDS_PANEL, showGears);
  server.on(EnjoydiamondsCGMessage::CG_GET_ENJOY_DIAMONDS_REWARD, [](Session& player, i32 gold) {
    // The amount comes from the client and must be one of GEARS. stateOfGear() alone would also
    // call 0 claimable, since it only compares amounts.
    if (std::ranges::count(GEARS, gold) && stateOfGear(player, gold) == RewardState::CLAIMABLE) {
      // Recorded before the reward, so a repeated request finds state 2 and gets only the
      // refreshed window.
      diamondsOf(player).claimed.insert(gold);
      reward(player, {{CapitalType::DIAMOND, gold / 2}});
    }
    showGears(player);
  });
  server.helps[108] = {"Gold that you buy while the offer lasts brings diamonds. | 活动期间充值可领取钻石。"};
}

}  // namespace realm
