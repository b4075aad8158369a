/*
 * Sells goods from five fixed shelves, and gift bags made out of two of them. Coupon, voucher and
 * order goods are found by template id, mall and pedlar goods by their place on the shelf. In the
 * gold shop, in the mall and with the pedlar, one function gives the price and another delivers,
 * and both read the same arguments. Daily counters hold the resets, the pedlar's refreshes and the
 * bags bought, while the pedlar's position on his shelf outlasts the day.
 */
#include "engine/codec/json.h"
#include "game/constant/consume_type.h"
#include "game/model/capital_type.h"
#include "game/net/message/armyshop.h"
#include "game/net/message/goldcouponshop.h"
#include "game/net/message/goldstore.h"
#include "game/net/message/material.h"
#include "game/net/message/preferentialmall.h"
#include "game/net/message/shop.h"
#include "realm/features/country/slave/camp_plan.h"
#include "realm/features/heroes/supplies.h"
#include "realm/features/shops/stock.h"
#include "realm/features/shops/very/charges.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
// The five tabs of the shop group, and the pedlar.
namespace {
using namespace ItemId;
using namespace MaterialCGMessage;
using namespace MaterialGCMessage;
using namespace GoldcouponshopCGMessage;
using namespace GoldcouponshopGCMessage;
using namespace PreferentialmallCGMessage;
using namespace PreferentialmallGCMessage;

constexpr i32 RESET_PRICE = 50, CHEAPER_RESET = 40, CHEAPER_FROM = 3, RESTOCKINGS = 5, PEDLAR_STAYS = 7200,
              BAGS = 6, BAG_LIMIT = 10, LOCKED_PLACE = 5, LOCKED_LEVEL = 80;

// A line lists template id, count, price, limit and whether the limit is daily; the last two may
// be left out, and a limit of 0 means none.
const Shelves COUPONS{"couponShop",
                      {{REFINING_STONE, 1, 5},
                       {CARVING_KNIFE, 1, 8},
                       {WORKSHOP_PLAN, 1, 30},
                       {CAMP_PLAN, 1, 30},
                       {BAG_EXTENSION, 1, 40, 1},
                       {suitDrawing(1), 1, 100, 1},
                       {MASTER_CHEST, 1, 200},
                       {EXP_BOOK, 1, 6},
                       {gem(1), 1, 4},
                       {PARADE_PLAN, 1, 40},
                       {ELIXIR, 1, 30}}};
const Shelves VOUCHERS{"voucherShop",
                       {{HERO_TOKEN, 1, 10},
                        {EXP_BOOK, 1, 4},
                        {gem(3), 1, 6},
                        {MASTER_REFINING_STONE, 1, 12},
                        {CHOICE_CHEST, 1, 30, 1},
                        {suitDrawing(3), 1, 150}}};
const Shelves ORDERS{"orderShop",
                     {{SUPPLY_CHEST, 1, 20},
                      {GREAT_EXP_BOOK, 1, 60},
                      {WEAPON_FRAGMENT, 5, 45},
                      {SILVER_POUCH, 2, 10},
                      {gem(2), 1, 25},
                      {CHOICE_CHEST, 1, 300}}};
// The place of a line is its goods id. The first two lines count as hero goods in mallType, and
// all six also fill gift bags, so the order and the number of lines matter.
const Shelves MALL{"mall",
                   {{EXP_BOOK, 5, 40, 5, true},
                    {HERO_TOKEN, 2, 60, 3, true},
                    {REFINING_STONE, 10, 20, 10, true},
                    {gem(4), 1, 120, 1},
                    {CARVING_KNIFE, 5, 30, 5, true},
                    {MASTER_REFINING_STONE, 3, 90, 2, true}}};
// showPedlar displays a window of these twelve lines, and giftBag uses the last six, so at least 2
// * BAGS lines are needed.
const Shelves PEDLAR{"pedlar",
                     {{CHEST, 1, 15, 1},
                      {gem(2), 2, 24, 1},
                      {EXP_BOOK, 5, 10, 1},
                      {PETITION, 1, 20, 1},
                      {SILVER_POUCH, 3, 12, 1},
                      {REFINING_STONE, 5, 18, 1},
                      {HERO_TOKEN, 1, 35, 1},
                      {WEAPON_FRAGMENT, 2, 50, 1},
                      {CARVING_KNIFE, 2, 22, 1},
                      {MASTER_REFINING_STONE, 2, 40, 1},
                      {gem(3), 1, 28, 1},
                      {SUPPLY_CHEST, 2, 18, 1}}};
// Number of goods on offer, and number of new goods each time.
constexpr i32 PEDLAR_CARRIES = 8, PEDLAR_BRINGS = 5;

struct Refills {   // per day
  i32 resets = 0;  // number of resets
  i32 restockings = RESTOCKINGS;
  std::array<i32, BAGS> bought{};  // quantity bought of each gift bag in the gold shop
};
// A new day brings fresh counters, which also puts the gift bags back to the first set, as resets
// is 0 again.
Refills& refillsOf(Session& player) { return keptToday<Refills>(player, "shopRefills"); }
// The locked place is the sixth line: a drawing in the coupon and voucher shops, and the
// CHOICE_CHEST among the orders.
i16 levelFor(i32 place) { return place == LOCKED_PLACE ? LOCKED_LEVEL : 1; }

List<CouponProductInfoData> productsOf(Session& player, const Shelves& shop) {
  List<CouponProductInfoData> products;
  for (i32 place = 0; place < shop.size(); ++place) {
    const Stock& line = shop[place];
    // Sold-out goods are skipped, but place still counts them, so the locked place stays on the
    // same line.
    if (!shop.has(player, place)) continue;
    // bat is true for goods without a limit: REFINING_STONE has it, BAG_EXTENSION with its limit
    // of 1 does not.
    const Value extra = Value::table({{"bat", line.limit == 0}, {"nss", line.templateId == suitDrawing(1)}});
    products.push_back({.productType = CouponProductType::PRODUCT_TYPE_ITEM,
                        .productId = line.templateId,
                        .title = line.name(player),
                        .exchange = line.price,
                        .iconId = line.icon(),
                        .availableLevel = levelFor(place),
                        .levelAvailable = place != LOCKED_PLACE,
                        .tip = line.desc(player),
                        .extraInfo = writeJson(extra)});
  }
  return products;
}

// Makes a handler for one shop, currency and quantity. The shop and the reply are captured by
// reference, so both must outlive the handler; the shelves are constants of this namespace. The
// handler's i8 argument is ignored.
auto exchanging(const Shelves& shop, i32 currency, const auto& reply, i32 times) {
  return [&shop, &reply, currency, times](Session& player, i8, i32 id) {
    // Template ids are unique on the shelves used here, so at most one line matches. A failed sale
    // sends no reply from here.
    for (i32 place = 0; place < shop.size(); ++place)
      if (shop[place].templateId == id && shop.sell(player, currency, place, times))
        player.send(
            reply,
            {say(player, "You have received {0} ×{1}. | 获得{0}×{1}。", shop[place].name(player), times),
             writeJson(Value::table({{"isShow", shop.has(player, place)}, {"templateId", id}}))});
  };
}

// asked holds the template id and the number of times. sell takes the military orders itself,
// which is why the action is registered with a price of 0.
void exchangeOrders(Session& player, const List<i32>& asked) {
  const i32 times = asked.at(1);
  for (i32 place = 0; place < ORDERS.size(); ++place)
    if (ORDERS[place].templateId == asked.at(0) &&
        ORDERS.sell(player, CapitalType::MILITARY_ORDER, place, times))
      tell(player, "You have received {0} ×{1}. | 获得{0}×{1}。", ORDERS[place].name(player), times);
}

GiftBagInfoMsgData giftBag(Session& player, i32 id) {
  const Refills& refills = refillsOf(player);
  // An even number of resets shows mall goods, an odd one the pedlar's last six. After one reset,
  // bag 2 holds PEDLAR[8], the CARVING_KNIFE line, at 2 * 22 = 44.
  const Stock& line = refills.resets % 2 == 0 ? MALL[id] : PEDLAR[BAGS + id];
  return {.id = id,
          .name = line.name(player),
          .iconId = 90001 + id % 3,
          .price = 2 * line.price,
          .leftNum = BAG_LIMIT - refills.bought.at(id),
          .maxBuyNum = BAG_LIMIT,
          .bonuses = {line.goods(), {CapitalType::GOLD_COUPON, 3}}};
}

// The VIP level is the number of resets a day: VIP 3 after one reset has two left. max keeps the
// result from going below 0 should the level be lower than the count.
i32 resetsLeft(Session& player) {
  return std::max(player.number(RoleProperties::ROLEBASE_VIP_LEVEL) - refillsOf(player).resets, 0);
}
bool resetsForLess(Session& player) {
  return player.number(RoleProperties::ROLEBASE_VIP_LEVEL) >= CHEAPER_FROM;
}
// VIP 0 is refused, VIP 1 and 2 pay 50, and from VIP 3 on it is 40.
i32 priceOfReset(Session& player) {
  if (resetsLeft(player) == 0) return refuse(player, "No more resets today. | 今日重置次数已用完。");
  return resetsForLess(player) ? CHEAPER_RESET : RESET_PRICE;
}

void showGoldShop(Session& player) {
  const i32 resets = resetsLeft(player);
  List<GiftBagInfoMsgData> bags;
  for (i32 id = 0; id < BAGS; ++id) bags.push_back(giftBag(player, id));
  player.send(GoldstoreGCMessage::GC_GET_GOLD_STORE_PANEL,
              {.leftResetNum = resets,
               .resetTip = say(player, "Resets left today: {0} | 今日剩余重置次数：{0}", resets),
               .resetPrice = RESET_PRICE,
               .resetDiscountPrice = resetsForLess(player) ? CHEAPER_RESET : 0,
               .vipTip = say(player, "From VIP 3 on a reset costs less. | VIP3起重置享受优惠。"),
               .storeLevel = 3,
               .giftBagInfoMsg = bags});
}

// asked holds the bag's id and the count. Zero and negative counts are refused here, so the total
// is positive and covers at most ten bags.
i32 priceOfBags(Session& player, const List<i32>& asked) {
  const GiftBagInfoMsgData bag = giftBag(player, asked.at(0));
  const i32 count = asked.at(1);
  return count >= 1 && count <= bag.leftNum ? bag.price * count
                                            : refuse(player, "That is sold out. | 该商品已售罄。");
}

// The bag is copied before the counter changes. Each bag is given separately, while the purchase
// counts as one deed whatever its size.
void sellBags(Session& player, const List<i32>& asked) {
  const GiftBagInfoMsgData bag = giftBag(player, asked.at(0));
  const i32 count = asked.at(1);
  refillsOf(player).bought.at(bag.id) += count;
  for (i32 i = 0; i < count; ++i) give(player, bag.bonuses);
  reportDeed(player, Deed::BuyInShop);
  showGoldShop(player);
}

constexpr const char* MALL_TYPES[] = {"Heroes | 武将", "Gear | 装备"};
i32 mallType(i32 id) { return id < 2 ? 0 : 1; }
// The mall's prices are half the usual ones. A month card reduces them to 40 % of the usual price.
i32 mallPrice(Session& player, i32 price) { return holdsMonthCard(player) ? price * 4 / 5 : price; }

// EXP_BOOK costs 40 on the shelf, so it shows an original price of 80 and a present one of 40, or
// 32 with a month card. Every mall line has a limit, which the remaining number relies on.
PreferentialMallGoodsInfoMsgData mallGoods(Session& player, i32 id) {
  const Stock& line = MALL[id];
  return {.goodsId = id,
          .goodsType = mallType(id),
          .goods = {line.goods()},
          .state = 0,
          .originalPrice = 2 * line.price,
          .preferential = say(player, holdsMonthCard(player) ? "-60% | 4折" : "-50% | 5折"),
          .presentPrice = mallPrice(player, line.price),
          .permanent = !line.isDaily,
          .canBuyNum = line.limit - MALL.bought(player, id),
          .maxBuyNum = line.limit};
}

// index is the place on the whole shelf, not in the visible window, so a purchase finds the right
// line wherever the window stands.
HuolangItemData pedlarsGood(Session& player, i32 place) {
  const Stock& line = PEDLAR[place];
  return {.index = place,
          .currency = CapitalType::GOLD,
          .icon = line.icon(),
          .count = line.count,
          .shopItemType = ShopItemType::PRODUCT_TYPE_ITEM,
          .shopItemId = line.templateId,
          .price = line.price,
          .soldOut = !PEDLAR.has(player, place),
          .name = line.name(player),
          .description = line.desc(player)};
}

struct Pedlar {
  Period stay{PEDLAR_STAYS};
  i32 first = 0;  // the first good on offer
};
Pedlar& pedlarOf(Session& player) { return kept<Pedlar>(player, "pedlarsWay"); }

void showPedlar(Session& player) {
  Pedlar& pedlar = pedlarOf(player);
  List<HuolangItemData> goods;
  // The window wraps round: with first at 10 it shows places 10 and 11, then 0 to 5.
  for (i32 i = 0; i < PEDLAR_CARRIES; ++i)
    goods.push_back(pedlarsGood(player, (pedlar.first + i) % PEDLAR.size()));
  player.send(ShopGCMessage::GC_HUOLANG_SHOP_ITEMS, {.items = goods,
                                                     .nextRefreshTime = pedlar.stay.left(player),
                                                     .leftRefreshTimes = refillsOf(player).restockings});
}
// From 0 the window starts at 5, then 10, then 3. As 5 and 12 share no factor, every line gets its
// turn to be first. The shelf is restocked and the window moved before the panel is built, so it
// shows the new state.
void restockPedlar(Session& player) {
  pedlarOf(player).first = (pedlarOf(player).first + PEDLAR_BRINGS) % PEDLAR.size();
  PEDLAR.restock(player);
  showPedlar(player);
}

void showOrders(Session& player) {
  List<ArmyShopProductInfoData> products;
  for (i32 place = 0; place < ORDERS.size(); ++place) {
    const Stock& line = ORDERS[place];
    products.push_back({.productId = line.templateId,
                        .bonuse = {line.goods()},
                        .tip = line.desc(player),
                        .exchange = line.price,
                        .availableLevel = levelFor(place),
                        .levelAvailable = place != LOCKED_PLACE,
                        .tenTimes = line.count == 1});
  }
  player.send(ArmyshopGCMessage::GC_ARMY_TOKEN_PANEL, {products});
}

void showMall(Session& player) {
  List<PreferentialMallGoodsInfoMsgData> goods;
  for (i32 id = 0; id < MALL.size(); ++id) goods.push_back(mallGoods(player, id));
  player.send(GC_PREFERENTIAL_MALL_TYPE, {.types = {{.goodsType = 0, .detail = say(player, MALL_TYPES[0])},
                                                    {.goodsType = 1, .detail = say(player, MALL_TYPES[1])}}});
  player.send(GC_PREFERENTIAL_MALL_PANEL,
              {.showButtons = !holdsMonthCard(player), .goods = goods, .extraInfo = R"({"cardType":2})"});
}

void showMallGoods(Session& player, i32 id) {
  const auto goods = mallGoods(player, id);
  player.send(GC_PREFERENTIAL_MALL_BUY_PANEL, {.goods = goods.goods.front(),
                                               .typeDetail = say(player, MALL_TYPES[mallType(id)]),
                                               .infoDetail = MALL[id].desc(player),
                                               .permanent = goods.permanent,
                                               .canBuyNum = goods.canBuyNum,
                                               .maxBuyNum = goods.maxBuyNum,
                                               .presentPriceL = goods.presentPrice});
}

}  // namespace

ANSWERS {
  server.on(CG_COUPON, [](Session& player) { player.send(GC_COUPON_PANEL, {productsOf(player, COUPONS)}); });
  server.on(CG_COUPON_EXCHANGE, exchanging(COUPONS, CapitalType::COUPON, GC_COUPON_EXCHANGE, 1));
  server.on(CG_COUPON_EXCHANGE_BAT, exchanging(COUPONS, CapitalType::COUPON, GC_COUPON_EXCHANGE, 10));
  server.on(CG_GOLD_COUPON_PANEL,
            [](Session& player) { player.send(GC_GOLD_COUPON_PANEL, {productsOf(player, VOUCHERS)}); });
  server.on(CG_GOLD_COUPON_EXCHANGE,
            exchanging(VOUCHERS, CapitalType::GOLD_COUPON, GC_GOLD_COUPON_EXCHANGE, 1));
  server.on(CG_GOLD_COUPON_EXCHANGE_BAT,
            exchanging(VOUCHERS, CapitalType::GOLD_COUPON, GC_GOLD_COUPON_EXCHANGE, 10));
  server.on(ArmyshopCGMessage::CG_ARMY_TOKEN_PANEL, showOrders);
  server.sells(PaidAction{"MILITARY_ORDER_EXCHANGE"}, 0, exchangeOrders);

  server.on(GoldstoreCGMessage::CG_GET_GOLD_STORE_PANEL, showGoldShop);
  server.sells(ConsumeType::GOLD_SHOP_RESET, priceOfReset, [](Session& player) {
    // The rise in resets switches the set of bags, so both changes must come before the panel is
    // built. Clearing bought gives the new bags their full limit of ten.
    ++refillsOf(player).resets;
    refillsOf(player).bought = {};
    showGoldShop(player);
  });
  server.sells(ConsumeType::GOLD_SHOP_BUY, priceOfBags, sellBags);
  server.helps[111] = {"A reset lays out other gift bags. | 重置后会上架新的礼包。"};

  server.on(CG_PREFERENTIAL_MALL_PANEL, showMall);
  server.on(CG_PREFERENTIAL_MALL_BUY_PANEL, showMallGoods);
  server.sells(
      ConsumeType::TE_HUI_BUY,
      [](Session& player, const List<i32>& asked) {
        // A negative price is a refusal and must pass unchanged: the month card's 4/5 would turn
        // -1 into 0.
        const i32 price = MALL.price(player, asked.at(0), asked.at(1));
        return price < 0 ? price : mallPrice(player, price);
      },
      [](Session& player, const List<i32>& asked) {
        // The single line is sent again after a successful handover, so its remaining number is up
        // to date.
        if (MALL.handOver(player, asked.at(0), asked.at(1)))
          player.send(GC_PREFERENTIAL_MALL_ONE_INFO, {mallGoods(player, asked.at(0))});
      });
  server.helps[140] = {
      "Everything here costs half its usual price, and less with a monthly card. | "
      "这里的商品一律五折，持有月卡可享四折。",
      "Each offer has a limit. | 每种商品均有限购。"};

  server.on(ShopCGMessage::CG_REQUEST_HUOLANG_SHOP, showPedlar);
  server.sells(
      ConsumeType::HUOLANG_BUY_ITEM,
      [](Session& player, const List<i32>& asked) { return PEDLAR.price(player, asked.at(0)); },
      [](Session& player, const List<i32>& asked) {
        if (PEDLAR.handOver(player, asked.at(0)))
          player.send(ShopGCMessage::GC_HUOLANG_ITEM_UPDATE, {pedlarsGood(player, asked.at(0))});
      });
  server.sells(
      ConsumeType::HUOLANG_REFRESH,
      [](Session& player) {
        return refillsOf(player).restockings > 0
                   ? 10
                   : refuse(player, "You have no refreshes left today. | 今日补货次数已用完。");
      },
      [](Session& player) {
        // The count falls before the restock because that sends the panel with the refreshes left.
        --refillsOf(player).restockings;
        restockPedlar(player);
      });
  watch(server, [](Session& player) {
    // This restock, when a stay is new, does not use up one of the five daily refreshes.
    if (pedlarOf(player).stay.isNew(player)) restockPedlar(player);
  });
}

}  // namespace realm
