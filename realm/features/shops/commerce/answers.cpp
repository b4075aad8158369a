/*
 * Lets players swap one resource for another with merchants whose terms improve as they are
 * promoted and as the guild hall grows. Ids 0 to 4 are the ordinary merchants and 5 to 8 those of
 * the exchange; both groups share the same kept state, price rules and trade function, and differ
 * in the message sent and in the level that unlocks them. Hall level and promotions last, while
 * trades and replenishments are counted per day. Handlers change the state and then show the
 * merchant or panel again.
 */
#include "game/constant/consume_type.h"
#include "game/model/capital_type.h"
#include "game/net/message/commerce.h"
#include "game/net/message/newcommerce.h"
#include "realm/server/belongings.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {
using namespace CommerceCGMessage;
using namespace CommerceGCMessage;
using namespace NewcommerceCGMessage;
using namespace NewcommerceGCMessage;

constexpr i32 TRADES = 3, REPLENISH_GOLD = 10, PROMOTIONS = 2, PROMOTION_GOLD = 30, TOP_LEVEL = 4;

struct Trader {
  const char* name = nullptr;
  i16 wants, offers;
};
constexpr Trader TRADERS[] = {{"Timber dealer | 木材商", CapitalType::SILVER, CapitalType::WOOD},
                              {"Grain dealer | 粮商", CapitalType::WOOD, CapitalType::FOOD},
                              {"Ironmonger | 铁商", CapitalType::FOOD, CapitalType::STEEL},
                              {"Money changer | 钱庄掌柜", CapitalType::STEEL, CapitalType::SILVER},
                              {"Caravan leader | 商队首领", CapitalType::FOOD, CapitalType::SILVER}};
constexpr i32 COUNT = std::ssize(TRADERS), OF_THE_EXCHANGE = 4;

// The merchants of the exchange are numbered after the other merchants.
struct Dealings {
  i32 trades = TRADES, replenishments = 2;
};
struct Commerce {
  i32 level = 1;
  std::array<i32, COUNT + OF_THE_EXCHANGE> promotions{};
};
Commerce& commerceOf(Session& player) { return kept<Commerce>(player, "commerce"); }
i32& promotionsOf(Session& player, i32 id) { return commerceOf(player).promotions.at(id); }
Dealings& dealings(Session& player, i32 id) {  // the dealings of the current day
  return keptToday<std::array<Dealings, COUNT + OF_THE_EXCHANGE>>(player, "trades").at(id);
}

// The level at which a merchant becomes available. The merchants of the exchange unlock one after the other.
i32 openLevelOf(i32 id) { return id < COUNT ? 0 : 20 + 20 * (id - COUNT); }

// Builds either message type from the same state. An id outside 0 to 8 already fails at at() in
// dealings, before TRADERS is read.
template <class Info>
Info merchant(Session& player, i32 id) {
  const Dealings& state = dealings(player, id);
  // The exchange reuses the first four traders: id 5 trades like id 0.
  const Trader& trader = TRADERS[id % COUNT];
  // 2000 goes in, and 2500 comes out at hall level 1 without promotions. Two promotions at level 4
  // give 5000.
  Info info{
      .merchantId = id,
      .canUp = promotionsOf(player, id) < PROMOTIONS,
      .icon = 20401 + id,
      .name = say(player, trader.name),
      .canExchangeNum = state.trades,
      .fromResource = {{trader.wants, 2000}},
      .toResource = {{trader.offers, 2000 + 500 * (promotionsOf(player, id) + commerceOf(player).level)}},
      .replenishGold = REPLENISH_GOLD,
      .canReplenishNum = state.replenishments};
  // Compiled for the message that has an index. Exchange merchants open at levels 20, 40, 60 and
  // 80; a locked one shows no trades, though its kept counts stay as they are.
  if constexpr (requires { info.index; }) {
    info.index = id - COUNT;
    info.openLevel = openLevelOf(id);
    if (player.role().info.level < info.openLevel) info.canExchangeNum = info.canReplenishNum = 0;
  }
  return info;
}

void showMerchant(Session& player, i32 id) {
  id < COUNT ? player.send(GC_MERCHANT_UPDATE, {merchant<MerchantInfo>(player, id)})
             : player.send(GC_NEW_MERCHANT_UPDATE, {merchant<NewMerchantInfo>(player, id)});
}

// One request either trades or refills, not both: with no trades left it spends 10 gold to restore
// three, and the next request trades. Two refills allow nine trades a day.
void trade(Session& player, i32 id) {
  if (player.role().info.level < openLevelOf(id)) return showMerchant(player, id);
  Dealings& state = dealings(player, id);
  // MerchantInfo serves for exchange ids too, since just the two resource lists are used.
  const auto offer = merchant<MerchantInfo>(player, id);
  if (state.trades == 0) {
    // The refill count is tested before the gold is taken, so a spent allowance costs nothing.
    if (state.replenishments == 0 || !takeCurrency(player, CapitalType::GOLD, REPLENISH_GOLD)) return;
    --state.replenishments;
    state.trades = TRADES;
  } else if (take(player, offer.fromResource)) {
    --state.trades;
    give(player, offer.toResource);
    giveCurrency(player, CapitalType::COMMERCE, 1);
  }
  showMerchant(player, id);
}

i32 priceOfPromotion(Session& player, i32 id) {
  return promotionsOf(player, id) < PROMOTIONS
             ? PROMOTION_GOLD
             : refuse(player, "That is already the best price. | 该商人已是最高等级。");
}
void promote(Session& player, i32 id) {
  ++promotionsOf(player, id);
  showMerchant(player, id);
}

void showCommerce(Session& player) {
  const i32 level = commerceOf(player).level;
  List<MerchantInfo> merchants;
  for (i32 id = 0; id < COUNT; ++id) merchants.push_back(merchant<MerchantInfo>(player, id));
  player.send(GC_COMMERCE_PANEL, {.name = say(player, "Guild hall, level {0} | {0}级商贸行", level),
                                  .rarity = level + 1,
                                  .couponId = level < TOP_LEVEL ? ItemId::WORKSHOP_PLAN : 0,
                                  .merchantInfos = merchants});
}

}  // namespace

ANSWERS {
  server.on(CG_COMMERCE_PANEL, showCommerce);
  server.on(CG_COMMERCE_UPDATE, [](Session& player) {
    // The level is tested first so that no plan is used up at the top.
    if (commerceOf(player).level < TOP_LEVEL && takeItem(player, ItemId::WORKSHOP_PLAN))
      ++commerceOf(player).level;
    showCommerce(player);
  });
  server.on(CG_MERCHANT_EXCHANGE, trade);
  server.sells(
      ConsumeType::MERCHANT_LEVELUP,
      [](Session& player, const List<i32>& asked) { return priceOfPromotion(player, asked.at(0)); },
      [](Session& player, const List<i32>& asked) { promote(player, asked.at(0)); });
  server.helps[130] = {
      "Each merchant trades a few times a day. | 每位商人每日可交易数次。",
      "A higher guild hall and a higher rank bring better terms. | 商贸行与商人等级越高，所得越多。"};

  server.on(CG_NEW_COMMERCE_PANEL, [](Session& player) {
    List<NewMerchantInfo> merchants;
    for (i32 index = 0; index < OF_THE_EXCHANGE; ++index)
      merchants.push_back(merchant<NewMerchantInfo>(player, COUNT + index));
    player.send(GC_NEW_COMMERCE_PANEL, {.merchantInfos = merchants});
  });
  server.on(CG_NEW_MERCHANT_EXCHANGE, [](Session& player, i32 index) {
    // Maps 0 to 3 onto ids 5 to 8, so the index cannot reach an ordinary merchant.
    if (index >= 0 && index < OF_THE_EXCHANGE) trade(player, COUNT + index);
  });
  server.on(CG_NEW_MERCHANT_LEVEL_UP_PRE, [](Session& player) {
    player.send(GC_NEW_MERCHANT_LEVEL_UP_PRE,
                {say(player, "For {0} gold you get 500 more in each trade. | 花费{0}金币，每次交易多得500。",
                     PROMOTION_GOLD)});
  });
  server.on(CG_NEW_MERCHANT_LEVEL_UP, [](Session& player, i32 index) {
    const i32 price = priceOfPromotion(player, COUNT + index);
    // A refusal comes back as a negative price, so it must be tested before takeCurrency.
    if (price >= 0 && takeCurrency(player, CapitalType::GOLD, price)) promote(player, COUNT + index);
  });
  server.helps[50] = {"More merchants come as your level rises. | 主公等级提升后会有更多商人到来。"};
}

}  // namespace realm
