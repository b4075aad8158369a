/*
 * Sells the month card, two week cards, gift packs and diamonds. Days and claims live in the Cards
 * kept for each player, while kPacks counts the packs bought. A ForMoney ties a product to what is
 * done once it is bought; the "can buy" answers send its info() along with whether it may be
 * bought. Purchases and claims change the kept state first and then send the panel again.
 */
#include "game/constant/consume_type.h"
#include "game/constant/window_type.h"
#include "game/model/capital_type.h"
#include "game/net/message/enjoydiamonds.h"
#include "game/net/message/moneygiftpack.h"
#include "game/net/message/monthcard.h"
#include "game/net/message/weeklycard.h"
#include "practice/features/shops/stock.h"
#include "practice/features/shops/very/charges.h"
#include "practice/server/belongings.h"
#include "practice/server/kept.h"
#include "practice/server/realm.h"

namespace practice {
// Cards, packs and diamonds: what money buys beside gold.
namespace {
using namespace MonthcardCGMessage;
using namespace MonthcardGCMessage;
using namespace WeeklycardCGMessage;
using namespace WeeklycardGCMessage;
using namespace MoneygiftpackGCMessage;

// The two week cards are paid differently: the first costs 280 gold, the second 18 in money.
constexpr i32 kMonth = 30, kWeek = 7, kCardPrice = 30, kCardGold = 300, kDailyGold = 100, kWeekGold = 280,
              kWeekPrice = 18, kDiamond = 45;
constexpr i32 kGears[] = {60, 300, 680, 1280, 3280, 6480};

struct Card {
  i32 days = 0;
  bool isClaimed = false;
};
struct Cards {
  Card month;
  std::array<Card, 2> weeks;
  // Keyed by the gear's gold, true once its diamonds are claimed.
  std::map<i32, bool> gears;
};
Cards& cardsOf(Session& player) { return kept<Cards>(player, "paidCards"); }
// Types count from 1, and at() throws for anything but 1 and 2. It returns a reference, so callers
// change the kept card.
Card& weekCard(Session& player, i32 type) {
  return cardsOf(player).weeks.at(static_cast<std::size_t>(type - 1));
}

// One card stands behind both windows. The older one gives it for any recharge that is worth it.
void showOlderCard(Session& player) {
  Card& card = cardsOf(player).month;
  // Opening this panel can itself grant the 30 days. The test for no days left keeps a running
  // card from growing each time the panel is shown.
  if (card.days == 0 && chargedGold(player) >= kCardGold) card.days = kMonth;
  player.send(GC_MONTH_CARD_PANEL,
              {kCardGold, kMonth, kDailyGold, card.days, card.days > 0 && !card.isClaimed, card.isClaimed,
               R"({"shopOpen":true})"});
}
void showNewerCard(Session& player) {
  player.send(GC_MONTH_CARD_NEW_PANEL, {holdsMonthCard(player), kCardPrice, kCardGold, kMonth, kDailyGold,
                                        cardsOf(player).month.days});
}
const ForMoney monthCard{{991101, kCardPrice, "Month card | 月卡", [](Session& player) {
                            // Added to what is left, so a purchase with 10 days remaining makes
                            // 40. Unlike the grant in showOlderCard(), it also gives 300 gold at
                            // once.
                            cardsOf(player).month.days += kMonth;
                            giveCurrency(player, CapitalType::GOLD, kCardGold);
                            showNewerCard(player);
                          }}};

// The type doubles as a multiplier: card 1 brings 10000 food and one chest, card 2 brings 20000
// food and two chests. Both give two books, of the greater kind for card 2. CG_WEEKLY_CARD_REWARD
// pays from this same list, so a player receives what the panel shows.
WeeklyCardData weekData(Session& player, i32 type) {
  const Card& card = weekCard(player, type);
  return {card.days > 0,
          std::to_string(50'000 * type),
          "0",
          2 * type,
          {{CapitalType::FOOD, 10'000 * type},
           itemBonus(type == 1 ? ItemId::EXP_BOOK : ItemId::GREAT_EXP_BOOK, 2),
           itemBonus(ItemId::CHEST, type)},
          !card.isClaimed,
          type,
          type == 1 ? kWeekGold : kWeekPrice,
          card.days};
}
void showWeeks(Session& player) {
  player.send(GC_WEEKLY_CARD_PANEL, {weekData(player, 1), weekData(player, 2)});
}
// Shared by both ways of paying: gold starts card 1 and money card 2. A running card is lengthened
// by seven days.
void startWeek(Session& player, i32 type) {
  weekCard(player, type).days += kWeek;
  showWeeks(player);
}
const ForMoney secondWeekCard{
    {991202, kWeekPrice, "Week card | 周卡", [](Session& player) { startWeek(player, 2); }}};

// A pack's place here is its gift id and also enters its product number, so reordering the lines
// changes what an id stands for.
const Shelves kPacks{"moneyPacks",
                     {{ItemId::SUPPLY_CHEST, 5, 6, 3},
                      {ItemId::HERO_TOKEN, 10, 30, 2},
                      {ItemId::gem(5), 3, 68, 2},
                      {ItemId::MASTER_CHEST, 3, 128, 1}}};

void showPacks(Session& player) {
  List<MoneyGiftPackInfoMsgData> packs;
  for (i32 id = 0; id < kPacks.size(); ++id) {
    const Stock& line = kPacks[id];
    packs.push_back({.giftId = id,
                     .batchId = "spring",
                     .giftName = line.name() + " x" + std::to_string(line.count),
                     .giftDesc = line.desc(),
                     .giftIcon = line.icon(),
                     .buyCount = kPacks.bought(player, id),
                     .limitBuyCount = line.limit,
                     .price = line.price,
                     .countDown = 200'000});
  }
  player.send(GC_MONEY_GIFT_PACK_PANEL, {packs});
}

void showGears(Session& player) {
  List<GearInfoMsgData> gears;
  // A gear is 2 when claimed, 1 when enough gold has been charged and 0 otherwise. With 700
  // charged and nothing claimed, 60, 300 and 680 show 1 and the larger ones 0.
  for (i32 gold : kGears)
    gears.push_back({gold, gold, gold / 2, cardsOf(player).gears[gold] ? 2 : chargedGold(player) >= gold});
  player.send(EnjoydiamondsGCMessage::GC_GET_ENJOY_DIAMONDS_PANEL,
              {static_cast<i32>(currencyOf(player, kDiamond)), chargedGold(player), 200'000, gears});
}

}  // namespace

// Stands outside the unnamed namespace so that other files can call it.
bool holdsMonthCard(Session& player) { return cardsOf(player).month.days > 0; }

ANSWERS {
  server.on(CG_MONTH_CARD_PANEL, showOlderCard);
  server.on(CG_MONTH_CARD_NEW_PANEL, showNewerCard);
  server.on(CG_MONTH_CARD_CAN_BUY, [](Session& player) {
    player.send(GC_MONTH_CARD_CAN_BUY, {!holdsMonthCard(player), monthCard.info()});
  });
  server.on(CG_MONTH_CARD_GET_BONUS, [](Session& player) {
    // The card is tested first, so a request without one does not mark the bonus as claimed. The
    // exchange then lets the first request through and stops repeats.
    if (holdsMonthCard(player) && !std::exchange(cardsOf(player).month.isClaimed, true))
      giveCurrency(player, CapitalType::GOLD, kDailyGold);
    showOlderCard(player);
  });
  server.helps[46] =
      server.helps[139] = {"A month card brings gold on each of its days. | 月卡有效期内每天可领取金币。",
                           "It can be renewed in its last five days. | 最后五天可以续费。"};

  server.on(CG_WEEKLY_CARD_PANEL, showWeeks);
  server.sells(ConsumeType::WEEKLY_CARD, kWeekGold, [](Session& player) { startWeek(player, 1); });
  server.on(CG_WEEKLY_CARD_SUPPORT_RMB_ACTIVE, [](Session& player) {
    player.send(GC_WEEKLY_CARD_SUPPORT_RMB_ACTIVE, {weekCard(player, 2).days == 0, secondWeekCard.info()});
  });
  server.on(CG_WEEKLY_CARD_REWARD, [](Session& player, i32 type) {
    Card& card = weekCard(player, type);
    // Same order as for the month card: without days left the claim mark stays untouched.
    if (card.days > 0 && !std::exchange(card.isClaimed, true))
      give(player, weekData(player, type).bonusInfos);
    showWeeks(player);
  });

  List<ForMoney> packs;
  for (i32 id = 0; id < kPacks.size(); ++id)
    packs.emplace_back(ForMoney::Product{100 * WindowType::WINDOW_ZHIGOU_SHOP + id, kPacks[id].price,
                                         "Gift pack | 直购礼包", [id](Session& player) {
                                           // The id is captured by value because the purchase
                                           // comes long after the loop has ended. Handing over
                                           // precedes the panel, which shows the number bought.
                                           kPacks.handOver(player, id);
                                           showPacks(player);
                                         }});
  server.on(MoneygiftpackCGMessage::CG_MONEY_GIFT_PACK_PANEL, showPacks);
  server.on(MoneygiftpackCGMessage::CG_MONEY_GIFT_PACK_CAN_BUY, [packs](Session& player, i32, i32 id) {
    // The handler holds its own copy of the packs, since the local list is gone once the answers
    // are set up. An id beyond the list makes at() throw.
    player.send(GC_MONEY_GIFT_PACK_CAN_BUY,
                {kPacks.has(player, id), packs.at(static_cast<std::size_t>(id)).info()});
  });

  server.on(EnjoydiamondsCGMessage::CG_GET_ENJOY_DIAMONDS_PANEL, showGears);
  server.on(EnjoydiamondsCGMessage::CG_GET_ENJOY_DIAMONDS_REWARD, [](Session& player, i32 gold) {
    // The amount must be a known gear before it touches the map, and must be charged for before it
    // is marked as claimed; an early request would otherwise use up the reward. A gear of 680
    // brings 340 diamonds.
    if (std::ranges::count(kGears, gold) && chargedGold(player) >= gold &&
        !std::exchange(cardsOf(player).gears[gold], true))
      giveCurrency(player, kDiamond, gold / 2);
    showGears(player);
  });
  server.helps[108] = {"Gold that you buy while the offer lasts brings diamonds. | 活动期间充值可领取钻石。"};
}

}  // namespace practice
