/*
 * Runs four shops whose stock is listed on Shelves tables: a daily shop with a recharge bonus, a
 * shop whose prices fall as points grow, a shop paid in tickets, and a shop that is restocked for
 * a new stay. Points, discounts and tickets are not stored but worked out from chargedGold and the
 * purchase counts whenever they are needed. A sale raises those counts through Shelves, after
 * which a new panel or a result goes to the player. The ids sent in the panels are positions on
 * the shelf, and purchase requests bring them back as such.
 */
#include "game/component/goods.h"
#include "game/constant/consume_type.h"
#include "game/constant/window_type.h"
#include "game/model/capital_type.h"
#include "game/net/message/dailyshop.h"
#include "game/net/message/intention_gold.h"
#include "game/net/message/intention_shops.h"
#include "realm/features/events/excitingActivity/activities.h"
#include "realm/features/shops/stock.h"
#include "realm/features/shops/very/charges.h"
#include "realm/server/belongings.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
// Shops that are open for a limited time.
namespace {
using namespace ItemId;
using namespace IntentionCGMessage;
using namespace IntentionGCMessage;

// Both lists must stay in ascending order, since reached searches them with upper_bound. TIERS
// holds points, and each tier reached takes a tenth off the price. GOALS holds charged gold, and
// each goal reached adds GOAL_POINTS.
constexpr i32 TIERS[] = {100, 300, 600, 1000, 1500}, GOALS[] = {60, 300, 980, 1980, 3280};
// STARTING_POINTS already passes the first tier of 100, so the discount shop never asks the full
// price.
constexpr i32 STARTING_POINTS = 150, GOAL_POINTS = 300, DAILY_POINTS = 3, DAILY_CHARGE = 300,
              DAILY_EXTRA = 100, TICKETS = 60;

// The columns are item, pieces per purchase, price, limit and whether the limit is daily. Each
// line can be bought once a day, so showDaily can report a plain yes or no.
const Shelves DAILY{"dailyShop",
                    {{EXP_BOOK, 2, 12, 1, true},
                     {CHEST, 2, 20, 1, true},
                     {gem(3), 1, 30, 1, true},
                     {HERO_TOKEN, 1, 25, 1, true},
                     {CARVING_KNIFE, 4, 16, 1, true},
                     {SILVER_POUCH, 5, 10, 1, true}}};
// Lines without a fourth value have no limit. The prices are multiples of ten, so taking tenths of
// them leaves no remainder: 80 at seven tenths is 56.
const Shelves DISCOUNTS{"discountShop",
                        {{HERO_TOKEN, 2, 100, 3},
                         {GREAT_EXP_BOOK, 1, 80},
                         {gem(4), 1, 200, 2},
                         {MASTER_CHEST, 1, 300, 1},
                         {REFINING_STONE, 10, 50},
                         {WEAPON_FRAGMENT, 5, 120, 5},
                         {CHOICE_CHEST, 1, 150, 2},
                         {WORKSHOP_PLAN, 1, 60, 3}}};
// Prices are in tickets. The balance in tickets() is computed from these prices and the purchase
// counts, so changing a price or moving a line also changes what past purchases have cost.
const Shelves BARGAINS{"superBuy",
                       {{REFINING_STONE, 2, 2},
                        {EXP_BOOK, 1, 4, 20},
                        {HERO_TOKEN, 1, 10, 5},
                        {gem(4), 1, 25, 2},
                        {CHOICE_CHEST, 1, 40, 1},
                        {MASTER_CHEST, 1, 80, 1}}};
const Shelves TEMPORARY{
    "temporaryShop",
    {{SUPPLY_CHEST, 1, 8, 20}, {gem(3), 1, 28, 5}, {EXP_BOOK, 1, 6}, {HERO_CARD, 1, 188, 1}}};

struct Recharge {  // the daily recharge, which gives extra gold
  // Empty until rechargeOf first runs that day. Zero could not mark this, because it is a valid
  // total.
  std::optional<i32> chargedBefore;
  bool isPaid = false;
};
// Fixes the day's starting total the first time it is asked for, so that later calls on that day
// measure from the same figure.
Recharge& rechargeOf(Session& player) {
  auto& recharge = keptToday<Recharge>(player, "dailyRecharge");
  if (!recharge.chargedBefore) recharge.chargedBefore = chargedGold(player);
  return recharge;
}
i32 chargedToday(Session& player) {
  // Capped for the progress display: with 500 at the start and 900 now, the 400 charged count as
  // 300.
  return std::min(chargedGold(player) - *rechargeOf(player).chargedBefore, DAILY_CHARGE);
}
i32 purchasesToday(Session& player) {
  i32 count = 0;
  for (i32 place = 0; place < DAILY.size(); ++place) count += DAILY.bought(player, place);
  // Any three purchases from the six lines fill the bar, and further ones do not push it past the
  // end.
  return std::min(count, DAILY_POINTS);
}

void showDaily(Session& player) {
  // Both countdowns end when the player's next day starts, because the purchase counts and the
  // recharge record are kept per day.
  const i32 left = secondsUntil(player, today(player) + 1);
  Of<DailyshopGCMessage::GC_DAILY_SHOP> shop{.points = purchasesToday(player),
                                             .totalPoints = DAILY_POINTS,
                                             .leftRefreshTimeInSeconds = left,
                                             .leftChargeTimeInSeconds = left,
                                             .needChargeGold = DAILY_CHARGE,
                                             .extraBonusGold = DAILY_EXTRA,
                                             .chargedGold = chargedToday(player)};
  for (i32 place = 0; place < DAILY.size(); ++place) {
    const Stock& line = DAILY[place];
    // The old price is twice the current one, in line with the fixed discount: a line at 12 is
    // shown as reduced from 24.
    shop.items.push_back({.itemName = line.name(player),
                          .discount = 5,
                          .bonusType = Goods::ITEM,
                          .bonusValue = line.count,
                          .itemIcon = line.icon(),
                          .currency = CapitalType::GOLD,
                          .oldPrice = 2 * line.price,
                          .currentPrice = line.price,
                          .hasBought = !DAILY.has(player, place),
                          .tips = line.desc(player)});
  }
  player.send(DailyshopGCMessage::GC_DAILY_SHOP, shop);
}

// Pays the bonus once a day, when both the charge and the purchases are complete. The exchange
// stands last in the condition, so isPaid is set only after the first two tests have passed.
// Placed earlier, it would use up the bonus before it was earned.
void payExtra(Session& player) {
  if (chargedToday(player) < DAILY_CHARGE || purchasesToday(player) < DAILY_POINTS ||
      std::exchange(rechargeOf(player).isPaid, true))
    return;
  // The bonus is not entered in the purchase records that chargedGold sums, so it earns no points
  // or tickets.
  reward(player, {{CapitalType::GOLD, DAILY_EXTRA}});
  showDaily(player);
}

// Counts the goals at or below value. The search stops at the first greater goal, so hitting one
// exactly counts: 300 charged gold reaches 2 of GOALS.
i32 reached(std::span<const i32> goals, i32 value) {
  return static_cast<i32>(std::ranges::upper_bound(goals, value) - goals.begin());
}
// With 300 gold charged this is 150 + 300 * 2 = 750.
i32 points(Session& player) { return STARTING_POINTS + GOAL_POINTS * reached(GOALS, chargedGold(player)); }
// The share of the price that is still to be paid, in tenths. 750 points reach three tiers and
// leave 7. The result runs from 9 with nothing charged down to 5 with all goals reached.
i32 tenths(Session& player) { return 10 - reached(TIERS, points(player)); }

void showDiscounts(Session& player) {
  Of<GC_DISCOUNTSHOP_INTENTION> shop{.intentionId = Activity::INSTANCE,
                                     .nowIntegral = points(player),
                                     .nowDiscount = static_cast<float>(tenths(player)) / 10,
                                     .countDown = Activity::secondsLeft(player)};
  // The subtraction happens before the value is stored, so the first tier gets 0.9 and the fifth
  // 0.5, in step with tenths.
  for (float discount = 1; i32 tier : TIERS) shop.discountInfo.push_back({discount -= 0.1f, tier});
  for (i32 id = 0; id < DISCOUNTS.size(); ++id) {
    const Stock& line = DISCOUNTS[id];
    // The formula for nowPrice is the one that the sale uses, so the price shown is the price
    // taken.
    shop.shopInfo.push_back({.id = id,
                             .prizeType = PrizeType::TYPE_ITEM,
                             .iconId = line.icon(),
                             .itemName = line.name(player),
                             .amount = line.count,
                             .originalPrice = line.price,
                             .nowPrice = line.price * tenths(player) / 10,
                             .count = line.limit,
                             .buyCount = DISCOUNTS.bought(player, id)});
  }
  player.send(GC_DISCOUNTSHOP_INTENTION, shop);
}

// A purchase spends tickets merely by raising its count in handOver. With 250 gold charged there
// are 60 + 25 = 85 tickets, and two purchases at 2 leave 81. Gold short of a full ten adds
// nothing, so 259 gives the same 85.
i32 tickets(Session& player) {
  i32 left = TICKETS + chargedGold(player) / 10;
  for (i32 id = 0; id < BARGAINS.size(); ++id) left -= BARGAINS.bought(player, id) * BARGAINS[id].price;
  return left;
}

// Used by both the panel and the exchange result, so that they describe a line alike. When called
// after handOver, it already holds the raised count.
ExchangeIntentionBonusInfoData bargain(Session& player, i32 id) {
  const Stock& line = BARGAINS[id];
  return {.exchangeBonusID = id,
          .exchangeBonusType = line.goods().bonusType,
          .exchangeBonusNo = line.templateId,
          .exchangeBonusCount = line.count,
          .exchangeBonusName = line.name(player),
          .isLimitBuy = line.limit > 0,
          .limitBuyCount = line.limit,
          .exchangeLevel = 0,
          .needExchangeTicket = line.price,
          .isLimitLevel = 0,
          .hasBoughtCount = BARGAINS.bought(player, id),
          .extraInfo = line.goods().extraInfo};
}

void showBargains(Session& player) {
  List<ExchangeIntentionBonusInfoData> rewards;
  for (i32 id = 0; id < BARGAINS.size(); ++id) rewards.push_back(bargain(player, id));
  player.send(GC_EXCHANGE_PANEL, {.intentionId = Activity::INSTANCE,
                                  .bonuses = rewards,
                                  .leftTime = Activity::secondsLeft(player),
                                  .statType = 1,
                                  .statis = chargedGold(player),
                                  .exchangeTicketCount = tickets(player)});
}

struct Fair {
  // The length of a stay in seconds, five hours.
  Period stay{5 * 3600};
};

void showTemporary(Session& player) {
  Period& stay = kept<Fair>(player, "fair").stay;
  // This must precede the loop below, which would otherwise show the counts of the previous stay.
  if (stay.isNew(player)) TEMPORARY.restock(player);
  List<TemporaryShopProductData> products;
  for (i32 id = 0; id < TEMPORARY.size(); ++id) {
    const Stock& line = TEMPORARY[id];
    products.push_back({.rewardId = id,
                        .title = line.name(player),
                        .price = line.price,
                        .icon = line.icon(),
                        .limited = line.limit > 0,
                        .max = line.limit,
                        .count = TEMPORARY.bought(player, id),
                        .tips = {line.desc(player)}});
  }
  player.send(GC_TEMPORARY_SHOP,
              {.intentionId = Activity::INSTANCE, .leftTime = stay.left(player), .products = products});
}

// The visit to DiscountShopWindow enters with the same number, so the two must change together.
const RunningActivity discounts{{.type = 20051,
                                 .name = "Discount Shop | 折扣商店",
                                 .desc = "The more points you earn, the less you pay. | 积分越高，价格越低。",
                                 .enter = showDiscounts}};
const RunningActivity bargains{
    {.type = WindowType::WINDOW_SUPER_BUY,
     .name = "Bargains | 超值购",
     .desc = "Every 10 gold that you buy earns a ticket. | 每充值10金币获得一张兑换券。",
     .enter = showBargains}};
const RunningActivity temporary{{.type = WindowType::WINDOW_TEMPORARY_SHOP,
                                 .name = "Travelling Fair | 限时商店",
                                 .desc = "Rare goods, for a few hours. | 珍稀商品，限时出售。",
                                 .enter = showTemporary,
                                 .claim = [](Session& player, i8 id) {
                                   // The id is the rewardId from the panel. The panel is sent
                                   // again only after a sale, to show the new count.
                                   if (TEMPORARY.sell(player, CapitalType::GOLD, id)) showTemporary(player);
                                 }}};

}  // namespace

ANSWERS {
  server.on(DailyshopCGMessage::CG_REQUEST_DAILY_SHOP, showDaily);
  server.on(DailyshopCGMessage::CG_BUY_DAILY_SHOP_ITEM, [](Session& player, i32 place) {
    if (DAILY.sell(player, CapitalType::GOLD, place)) showDaily(player);
  });
  watch(server, payExtra);
  server.helps[14] = {"Every purchase fills the bar. | 每次购买都会增加进度。",
                      "A full bar opens a top-up with extra gold. | 进度满后开启充值返利。"};

  server.sells(
      ConsumeType::DISCOUNT_BUY,
      [](Session& player, const List<i32>& asked) {
        // A negative price is a refusal and must pass through unscaled: -1 * 9 / 10 would round to
        // 0 and look like a free item.
        const i32 price = DISCOUNTS.price(player, asked.at(1));
        return price < 0 ? price : price * tenths(player) / 10;
      },
      [](Session& player, const List<i32>& asked) {
        // handOver tests the limit again, since this step runs apart from the price step.
        if (DISCOUNTS.handOver(player, asked.at(1))) showDiscounts(player);
      });
  server.on(CG_DISCOUNTSHOP_TASK_INTENTION, [](Session& player) {
    // The two tasks spell out the sum in points(): five goals of 300 each and one visit of 150, so
    // 1650 at most.
    DiscountShopTaskInfoData charge{
        .taskType = 1,
        .currentProgress = Long::fromNumber(chargedGold(player)),
        .taskName = say(player, "Top-ups | 累计充值"),
        .taskDescribe = say(player, "Buy gold while the shop is open. | 活动期间充值金币。")};
    for (i32 goal : GOALS) charge.taskGoalInfo.push_back({GOAL_POINTS, Long::fromNumber(goal)});
    // Progress is fixed at 1 of 1, because points() grants STARTING_POINTS to every player.
    const DiscountShopTaskInfoData visit{.taskType = 2,
                                         .currentProgress = Long::of(1),
                                         .taskName = say(player, "Visits | 光顾商店"),
                                         .taskDescribe = say(player, "Visit the shop. | 进入折扣商店。"),
                                         .taskGoalInfo = {{STARTING_POINTS, Long::of(1)}}};
    player.send(GC_DISCOUNTSHOP_TASK_INTENTION, {.intentionId = Activity::INSTANCE,
                                                 .nowIntegral = points(player),
                                                 .countDown = Activity::secondsLeft(player),
                                                 .taskInfo = {charge, visit}});
  });
  server.helps[115] = {
      "Tasks earn points, and points lower all prices. | 完成任务获得积分，积分越高价格越低。"};

  server.on(CG_EXCHANGE_PRODUCT, [](Session& player, i32 kind, i32 id) {
    // Any kind other than TEN_TIMES counts as a single exchange.
    const i32 times = kind == ExchangeOption::TEN_TIMES ? 10 : 1;
    const i32 price = BARGAINS.price(player, id, times);
    // A refusal is negative and would pass the ticket test, so it is tested first. handOver comes
    // last because it changes the counts. Ten at once needs room for all ten, so a line limited to
    // 5 refuses it.
    if (price < 0 || price > tickets(player) || !BARGAINS.handOver(player, id, times)) return;
    const auto sold = bargain(player, id);
    player.send(GC_EXCHANGE_SUCCESS, {.exchangeBonusID = sold.exchangeBonusID,
                                      .exchangeBonusType = sold.exchangeBonusType,
                                      .exchangeBonusNo = sold.exchangeBonusNo,
                                      .exchangeBonusCount = sold.exchangeBonusCount,
                                      .exchangeBonusName = sold.exchangeBonusName,
                                      .isLimitBuy = sold.isLimitBuy,
                                      .limitBuyCount = sold.limitBuyCount,
                                      .exchangeLevel = sold.exchangeLevel,
                                      .needExchangeTicket = sold.needExchangeTicket,
                                      .isLimitLevel = sold.isLimitLevel,
                                      .hasBoughtCount = sold.hasBoughtCount,
                                      .statType = 1,
                                      .statis = chargedGold(player),
                                      .exchangeTicketCount = tickets(player),
                                      .extraInfo = sold.extraInfo});
  });
  server.helps[26] = {"Choose a reward and exchange your tickets for it. | 选择奖励后使用兑换券兑换。"};
}

}  // namespace realm
