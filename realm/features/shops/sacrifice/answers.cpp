/*
 * Serves three ways to get materials: offerings, which are free or paid with gold; a market that
 * sells materials for silver; and a barter of one material for another under a cooldown. modeOf,
 * offersOf and barterOf work out prices and yields from the player's state. The lists and the
 * trades both call them, so that the figures shown and the figures applied have one source.
 * Offering counts are kept per day, while the market and the cooldown run on their own clocks.
 */
#include "engine/codec/json.h"
#include "engine/core/random.h"
#include "game/constant/consume_type.h"
#include "game/model/capital_type.h"
#include "game/model/material_type.h"
#include "game/net/message/material.h"
#include "realm/features/world/map/maps.h"
#include "realm/server/belongings.h"
#include "realm/server/deeds.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {
using namespace MaterialCGMessage;
using namespace MaterialGCMessage;

constexpr i16 FREE_OFFERINGS = 3, PURCHASES = 5, XUCHANG = 2;
// Base yield by material type, with type 1 at index 0. Barter uses the same figures as the
// relative values of the materials.
constexpr i32 YIELDS[] = {5000, 4000, 6000, 2000, 10};
// GIVEN is the amount of material handed over in one barter. HALF_HOUR is in seconds, so it is
// multiplied by 1000 for the market's clock and divided by 60 for the minutes in the message.
constexpr i32 GIVEN = 5000, COOLDOWN = 600, CEILING = 3600, CLEARING_COST = 10, HALF_HOUR = 1800;

struct Offerings {  // per day
  i16 free = 0;
  // Paid offerings by material type. Each one raises the price for that type alone.
  std::map<i32, i32> paid;
};
Offerings& offeringsOf(Session& player) { return keptToday<Offerings>(player, "offerings"); }
i16 mostFree(Session& player) {
  // Each VIP level adds one free offering a day, so level 2 gives 5.
  return static_cast<i16>(FREE_OFFERINGS + player.number(RoleProperties::ROLEBASE_VIP_LEVEL));
}
i16 freeLeft(Session& player) {
  return static_cast<i16>(std::max(mostFree(player) - offeringsOf(player).free, 0));
}

// Holding Xuchang gives a bonus in both markets.
Map& homeMap(Session& player) { return mapOf(player, MapKind::Home); }
bool holdsXuchang(Session& player) { return isOwn(player, homeMap(player), XUCHANG); }

SacrificeModeInfoData modeOf(Session& player, i32 id) {
  // Ids outside the table are pulled to its ends, so that YIELDS[type - 1] stays in range: 0
  // becomes 1, and 9 becomes 5.
  const auto type = static_cast<i16>(std::clamp<i32>(id, 1, std::ssize(YIELDS)));
  // After two paid offerings of a type today, the next costs 2 + 2 * 2 = 6 gold, or 24 for jade.
  const i32 cost = (type == MaterialType::JADE ? 20 : 2) + 2 * offeringsOf(player).paid[type];
  return {.modeID = type,
          .materialType = type,
          .goldCost = cost,
          .enableFreeSacrifice = type != MaterialType::JADE,
          .extraInfo = writeJson(Value::table({{"baseYield", YIELDS[type - 1]}, {"tenCost", 10 * cost}}))};
}

void offer(Session& player, i32 id, i32 times) {
  // Nine equally likely outcomes: five times 1, twice 2, and 4 and 10 once each.
  constexpr i16 MULTIPLES[] = {1, 1, 1, 1, 1, 2, 2, 4, 10};
  const SacrificeModeInfoData mode = modeOf(player, id);
  // One draw covers the whole batch, so ten offerings of type 1 with a multiple of 4 yield 5000 *
  // 4 * 10 = 200,000.
  const i16 multiple = MULTIPLES[randomBelow(std::size(MULTIPLES))];
  const i32 harvest = YIELDS[mode.modeID - 1] * multiple * times;
  giveCurrency(player, MaterialType::capitalOf(mode.materialType), harvest);
  player.send(GC_SACRIFICE_RESULT, {.modeID = mode.modeID,
                                    .currentGoldCost = mode.goldCost,
                                    .outputMaterial = harvest,
                                    .understandingMultiple = multiple,
                                    .leftFreeTimes = freeLeft(player),
                                    .totalFreeTimes = mostFree(player),
                                    .extraInfo = mode.extraInfo});
}

void offerFreely(Session& player, i16 id, i16 times) {
  // A batch is all or nothing. Ten at once needs ten free offerings left, which takes at least VIP
  // level 7. Jade is never free.
  if (freeLeft(player) < times || !modeOf(player, id).enableFreeSacrifice) return;
  // Counted before offer runs, because its message reports the free offerings that are left.
  offeringsOf(player).free += times;
  offer(player, id, times);
}

// The market gets new offers and one more purchase every half hour.
struct Market {
  Phases goods{{HALF_HOUR}};
  i32 purchases = PURCHASES;
  i64 purchasedAt = 0;  // time of the last purchase, or of the last one regained
};
// Brings the market up to date before anyone reads it, so callers go through here and not to the
// kept object.
Market& marketOf(Session& player) {
  Market& market = kept<Market>(player, "market");
  market.goods.now(player);
  const i64 now = timeOf(player), regained = (now - market.purchasedAt) / (1000 * HALF_HOUR);
  market.purchases = static_cast<i32>(std::min<i64>(market.purchases + regained, PURCHASES));
  // A full market holds its clock at the present, so that idle time is not saved up for later
  // purchases. Otherwise the clock moves on by whole half hours: with 1 purchase left and 70
  // minutes gone, 2 are regained, and the remaining 10 minutes still count towards the next.
  market.purchasedAt = market.purchases == PURCHASES ? now : market.purchasedAt + regained * 1000 * HALF_HOUR;
  return market;
}

// Builds the offers from the round alone, apart from the city bonus. A purchase in the same round
// therefore finds the prices that were listed.
List<BazaarItemInfoData> offersOf(Session& player) {
  // Price factors in tenths, picked by round and item. In round 1, item 1 gets 13 and costs 2600,
  // while item 2 gets 8 and costs 2800. Item 4 lands on index 0 in every round and keeps its
  // price.
  constexpr i32 TENTHS[] = {10, 13, 8, 11};
  List<BazaarItemInfoData> offers = {{.itemID = 1,
                                      .materialType = MaterialType::WOOD,
                                      .materialAmount = 2500,
                                      .silverCost = 2000,
                                      .quality = 2},
                                     {.itemID = 2,
                                      .materialType = MaterialType::FOOD,
                                      .materialAmount = 5000,
                                      .silverCost = 3500,
                                      .quality = 3},
                                     {.itemID = 3,
                                      .materialType = MaterialType::STEEL,
                                      .materialAmount = 1250,
                                      .silverCost = 4000,
                                      .quality = 4},
                                     {.itemID = 4,
                                      .materialType = MaterialType::JADE,
                                      .materialAmount = 5,
                                      .silverCost = 20'000,
                                      .quality = 5}};
  for (BazaarItemInfoData& offer : offers) {
    // Adds a fifth. Dividing first is exact because the amounts are multiples of 5: 2500 becomes
    // 3000, and 5 becomes 6.
    if (holdsXuchang(player)) offer.materialAmount = offer.materialAmount / 5 * 6;
    offer.silverCost = offer.silverCost / 10 * TENTHS[(marketOf(player).goods.round * offer.itemID) % 4];
  }
  return offers;
}

void showMarket(Session& player) {
  Market& market = marketOf(player);
  player.send(GC_BAZAAR_LIST, {.items = offersOf(player),
                               .leftBuyTimes = static_cast<i16>(market.purchases),
                               .maxBuyTimes = PURCHASES,
                               .buyTimeRecoverInterval = HALF_HOUR / 60,
                               .itemRefreshLeftTime = market.goods.left(player),
                               .specialCityID = XUCHANG,
                               .specialCityName = homeMap(player).nameOf(XUCHANG),
                               .isSpecialCityUnlock = holdsXuchang(player)});
}

Wait& cooldownOf(Session& player) { return kept<Wait>(player, "barterCooldown"); }
void showCooldown(Session& player) {
  player.send(GC_BLACK_MARKET_CD_TIME_UPDATE, {cooldownOf(player).left(player)});
}
i32 barterOf(Session& player, i16 given, i16 wanted) {
  // Three fifths of GIVEN, or four fifths with the city, scaled by the two yields. Type 1 for type
  // 2 gives 3000 * 4000 / 5000 = 2400, or 3200 with the city. Multiplying before dividing keeps
  // the fraction from being lost early.
  return GIVEN / 5 * (holdsXuchang(player) ? 4 : 3) * YIELDS[wanted - 1] / YIELDS[given - 1];
}

void barter(Session& player, i16 given, i16 wanted, i32 times) {
  // This must come before barterOf, which uses both types as indexes into YIELDS.
  if (std::min(given, wanted) < 1 || std::max(given, wanted) > MaterialType::STEEL) return;
  // Only the wait built up so far is tested, not what this trade will add. A batch of ten is thus
  // accepted just below the ceiling and adds its full 6000.
  if (cooldownOf(player).left(player) >= CEILING)
    return tell(player, "The traders are in hiding. Wait, or end the cooldown. | 冷却中，请等待或清除冷却。");
  // Nothing is given and no cooldown is added unless the whole amount for all the barters could be
  // taken.
  if (!takeCurrency(player, MaterialType::capitalOf(given), GIVEN * times)) return;
  giveCurrency(player, MaterialType::capitalOf(wanted), barterOf(player, given, wanted) * times);
  cooldownOf(player).add(player, COOLDOWN * times);
  player.send(GC_BLACK_MARKET_EXCHANGE, {wanted, barterOf(player, given, wanted) * times});
  showCooldown(player);
}

}  // namespace

ANSWERS {
  server.on(CG_REQUEST_SACRIFICE_LIST, [](Session& player) {
    List<SacrificeModeInfoData> modes;
    for (i32 id = 1; id <= std::ssize(YIELDS); ++id) modes.push_back(modeOf(player, id));
    player.send(GC_SACRIFICE_LIST,
                {.modes = modes, .leftFreeTimes = freeLeft(player), .totalFreeTimes = mostFree(player)});
  });
  server.on(CG_START_SACRIFICE, [](Session& player, i16 id) { offerFreely(player, id, 1); });
  server.on(CG_START_TEN_SACRIFICE, [](Session& player, i16 id) { offerFreely(player, id, 10); });
  server.sells(
      ConsumeType::SACRIFICE,
      [](Session& player, const List<i32>& asked) {
        // Ten offerings cost ten times the current price, with no rise inside the batch.
        return modeOf(player, asked.at(0)).goldCost * (asked.at(1) ? 10 : 1);
      },
      [](Session& player, const List<i32>& asked) {
        // Raised before offer runs, so that its message carries the price of the next offering. A
        // batch of ten raises the price only once.
        ++offeringsOf(player).paid[asked.at(0)];
        offer(player, asked.at(0), asked.at(1) ? 10 : 1);
      });

  server.on(CG_REQUEST_BAZAAR_LIST, showMarket);
  server.on(CG_BUY_BAZAAR_ITEM, [](Session& player, i32 id) {
    const List<BazaarItemInfoData> offers = offersOf(player);
    const auto sold = std::ranges::find(offers, id, &BazaarItemInfoData::itemID);
    // Taking the silver comes last, so an unknown id or a used-up allowance costs nothing.
    if (sold == offers.end() || marketOf(player).purchases == 0 ||
        !takeCurrency(player, CapitalType::SILVER, sold->silverCost))
      return;
    // If the market was full, marketOf has just set its clock to the present, so this purchase
    // starts the half-hour wait.
    --marketOf(player).purchases;
    giveCurrency(player, MaterialType::capitalOf(sold->materialType), sold->materialAmount);
    reportDeed(player, Deed::BuyInShop);
    player.send(GC_BUY_BAZAAR_ITEM_RESULT, {sold->materialType, sold->materialAmount});
  });

  server.on(CG_REQUEST_BLACK_MARKET_LIST, [](Session& player) {
    List<BlackMarketExchangeConfigInfoData> exchanges;
    for (i16 given = 1; given <= MaterialType::STEEL; ++given) {
      exchanges.push_back({given, GIVEN});
      for (i16 wanted = 1; wanted <= MaterialType::STEEL; ++wanted)
        if (wanted != given)
          exchanges.back().materialWillExchange.push_back({wanted, barterOf(player, given, wanted)});
    }
    player.send(GC_BLACK_MARKET_LIST, {.exchangeConfigs = exchanges,
                                       .specialCityID = XUCHANG,
                                       .specialCityName = homeMap(player).nameOf(XUCHANG),
                                       .isSpecialCityUnlock = holdsXuchang(player),
                                       .tenboo = 1});
    showCooldown(player);
  });
  server.on(CG_BLACK_MARKET_EXCHANGE,
            [](Session& player, i16 given, i16 wanted) { barter(player, given, wanted, 1); });
  server.on(CG_BLACK_MARKET_TEN_EXCHANGE,
            [](Session& player, i16 given, i16 wanted) { barter(player, given, wanted, 10); });
  server.on(CG_CLEAR_BLACK_MARKET_CD_TIME, [](Session& player) {
    // The test for a finished cooldown comes first, so that no gold is taken when there is nothing
    // to clear. The time left is sent in either case.
    if (!cooldownOf(player).isOver(player) && takeCurrency(player, CapitalType::GOLD, CLEARING_COST))
      cooldownOf(player).set(player, 0);
    showCooldown(player);
  });
  server.sells(
      PaidAction{"BLACK_MARKET_CD"},
      [](Session& player) {
        // Refuses before any payment when the cooldown is already over.
        return cooldownOf(player).isOver(player)
                   ? refuse(player, "The traders are ready. | 黑市商人已准备就绪。")
                   : CLEARING_COST;
      },
      [](Session& player) {
        cooldownOf(player).set(player, 0);
        showCooldown(player);
      });
}

}  // namespace realm
