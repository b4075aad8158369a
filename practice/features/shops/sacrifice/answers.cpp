/*
 * Runs three trades in materials: offerings that yield a random harvest, a bazaar that sells for
 * silver, and a black market that barters one material for another. They share the Materials kept
 * for each player, which hold the free offerings, the purchases left, the paid offerings and the
 * end of the cooldown. Free offerings come through their own requests, paid ones through
 * server.sells, and both end in offer(). The yields also set the rates of barter, so changing one
 * moves both trades.
 */
#include "engine/codec/json.h"
#include "engine/core/clock.h"
#include "engine/core/random.h"
#include "game/constant/consume_type.h"
#include "game/model/capital_type.h"
#include "game/model/material_type.h"
#include "game/net/message/material.h"
#include "practice/features/quests/quest/deeds.h"
#include "practice/server/belongings.h"
#include "practice/server/kept.h"
#include "practice/server/realm.h"
#include "practice/server/words.h"

namespace practice {
namespace {
using namespace MaterialCGMessage;
using namespace MaterialGCMessage;

constexpr i16 kFreeOfferings = 3, kPurchases = 5, kSpecialCity = 3;
// A material's yield stands at its type less one, so the order has to follow the type numbers.
constexpr i32 kYields[] = {5000, 4000, 6000, 2000, 10};
// Cooldown and ceiling are in seconds, while cooldownEnd is in milliseconds.
constexpr i32 kGiven = 5000, kCooldown = 600, kCeiling = 3600, kClearingCost = 10;

struct Materials {
  i16 freeOfferings = kFreeOfferings, purchases = kPurchases;
  // Paid offerings by type; a type not yet paid for reads as 0.
  std::map<i32, i32> paidOfferings;
  i64 cooldownEnd = 0;
};
Materials& stateOf(Session& player) { return kept<Materials>(player, "materials"); }

// The id is clamped to 1 to 5, so whatever the client sends finds a yield. The price starts at 2,
// or 20 for jade, and rises by 2 with each paid offering of that type: after three it is 8, or 26
// for jade, and ten at once cost ten times that.
SacrificeModeInfoData modeOf(Session& player, i32 id) {
  const auto type = static_cast<i16>(std::clamp<i32>(id, 1, std::ssize(kYields)));
  const i32 cost = (type == MaterialType::JADE ? 20 : 2) + 2 * stateOf(player).paidOfferings[type];
  return {type, type, cost, type != MaterialType::JADE,
          writeJson(Value::table({{"baseYield", kYields[type - 1]}, {"tenCost", 10 * cost}}))};
}

void offer(Session& player, i32 id, i32 times) {
  // Repeated entries are the weights: of nine equal chances five give 1, two give 2, one gives 4
  // and one gives 10.
  constexpr i16 kMultiples[] = {1, 1, 1, 1, 1, 2, 2, 4, 10};
  const SacrificeModeInfoData mode = modeOf(player, id);
  // Drawn once for the whole request, so ten offerings share one multiple. With a yield of 5000, a
  // multiple of 2 and ten times, the harvest is 100000.
  const i16 multiple = kMultiples[randomBelow(std::size(kMultiples))];
  const i32 harvest = kYields[mode.modeID - 1] * multiple * times;
  giveCurrency(player, MaterialType::capitalOf(mode.materialType), harvest);
  player.send(GC_SACRIFICE_RESULT, {mode.modeID, mode.goldCost, harvest, multiple,
                                    stateOf(player).freeOfferings, kFreeOfferings, mode.extraInfo});
}

void offerFreely(Session& player, i16 id, i16 times) {
  // Refuses before anything changes, both when too few free offerings are left and when the mode
  // has none, as with jade.
  if (stateOf(player).freeOfferings < times || !modeOf(player, id).enableFreeSacrifice) return;
  // Taken off before offer(), whose result message reports how many are left.
  stateOf(player).freeOfferings -= times;
  offer(player, id, times);
}

const List<BazaarItemInfoData> kOffers = {{1, MaterialType::WOOD, 3000, 2000, 2},
                                          {2, MaterialType::FOOD, 6000, 3500, 3},
                                          {3, MaterialType::STEEL, 1500, 4000, 4},
                                          {4, MaterialType::JADE, 5, 20000, 5}};

void showMarket(Session& player) {
  player.send(GC_BAZAAR_LIST, {kOffers, stateOf(player).purchases, kPurchases, 30, 1800, kSpecialCity,
                               say(player, "Xuchang | 许昌"), 1});
}

i32 cooldown(Session& player) {
  // An end that has passed gives 0, and so does less than a full second, as the division rounds
  // down.
  return static_cast<i32>(std::max<i64>(stateOf(player).cooldownEnd - Clock::now(), 0) / 1000);
}
void showCooldown(Session& player) { player.send(GC_BLACK_MARKET_CD_TIME_UPDATE, {cooldown(player)}); }
// A barter returns four fifths of the given amount, scaled by the two yields. Giving a material of
// yield 5000 for one of 6000 brings 4000 * 6000 / 5000 = 4800. Multiplying before dividing keeps
// the loss from rounding below one unit.
i32 barterOf(i16 given, i16 wanted) { return kGiven * 4 / 5 * kYields[wanted - 1] / kYields[given - 1]; }

void barter(Session& player, i16 given, i16 wanted, i32 times) {
  // The types are checked first because barterOf() uses them as places in kYields. The ceiling is
  // tested against the time already running, so one barter may carry the cooldown beyond it: ten
  // at once from zero set 6000 seconds.
  if (std::min(given, wanted) < 1 || std::max(given, wanted) > MaterialType::STEEL ||
      cooldown(player) >= kCeiling)
    return;
  if (!takeCurrency(player, MaterialType::capitalOf(given), kGiven * times)) return;
  giveCurrency(player, MaterialType::capitalOf(wanted), barterOf(given, wanted) * times);
  // Adds to what is still running: 250 seconds left and a single barter make 850.
  stateOf(player).cooldownEnd = Clock::now() + 1000 * i64{cooldown(player) + kCooldown * times};
  player.send(GC_BLACK_MARKET_EXCHANGE, {wanted, barterOf(given, wanted) * times});
  showCooldown(player);
}

}  // namespace

ANSWERS {
  server.on(CG_REQUEST_SACRIFICE_LIST, [](Session& player) {
    List<SacrificeModeInfoData> modes;
    for (i32 id = 1; id <= std::ssize(kYields); ++id) modes.push_back(modeOf(player, id));
    player.send(GC_SACRIFICE_LIST, {modes, stateOf(player).freeOfferings, kFreeOfferings});
  });
  server.on(CG_START_SACRIFICE, [](Session& player, i16 id) { offerFreely(player, id, 1); });
  server.on(CG_START_TEN_SACRIFICE, [](Session& player, i16 id) { offerFreely(player, id, 10); });
  server.sells(
      ConsumeType::SACRIFICE,
      [](Session& player, const List<i32>& asked) {
        // The second value asked tells whether ten are bought. The price is taken from the paid
        // count as it stands before this purchase.
        return modeOf(player, asked.at(0)).goldCost * (asked.at(1) ? 10 : 1);
      },
      [](Session& player, const List<i32>& asked) {
        // Raised before offer(), so the result carries the price of the next offering: the first
        // at a base of 2 reports 4. A purchase of ten counts as one here.
        ++stateOf(player).paidOfferings[asked.at(0)];
        offer(player, asked.at(0), asked.at(1) ? 10 : 1);
      });

  server.on(CG_REQUEST_BAZAAR_LIST, showMarket);
  server.on(CG_BUY_BAZAAR_ITEM, [](Session& player, i32 id) {
    const auto sold = std::ranges::find(kOffers, id, &BazaarItemInfoData::itemID);
    // The payment comes last in the condition, so silver is taken only for a known offer and while
    // purchases are left.
    if (sold == kOffers.end() || stateOf(player).purchases == 0 ||
        !takeCurrency(player, CapitalType::SILVER, sold->silverCost))
      return;
    --stateOf(player).purchases;
    giveCurrency(player, MaterialType::capitalOf(sold->materialType), sold->materialAmount);
    reportDeed(player, Deed::BuyInShop);
    player.send(GC_BUY_BAZAAR_ITEM_RESULT, {sold->materialType, sold->materialAmount});
    // Sends the list again, so the client sees the lower number of purchases.
    showMarket(player);
  });

  server.on(CG_REQUEST_BLACK_MARKET_LIST, [](Session& player) {
    List<BlackMarketExchangeConfigInfoData> exchanges;
    // Builds one row for each given material, with the rates for the others; barterOf() is also
    // what barter() pays by, so the list and the trade agree.
    for (i16 given = 1; given <= MaterialType::STEEL; ++given) {
      exchanges.push_back({given, kGiven});
      for (i16 wanted = 1; wanted <= MaterialType::STEEL; ++wanted)
        if (wanted != given)
          exchanges.back().materialWillExchange.push_back({wanted, barterOf(given, wanted)});
    }
    player.send(GC_BLACK_MARKET_LIST, {exchanges, kSpecialCity, say(player, "Xuchang | 许昌"), 1, 1});
    showCooldown(player);
  });
  server.on(CG_BLACK_MARKET_EXCHANGE,
            [](Session& player, i16 given, i16 wanted) { barter(player, given, wanted, 1); });
  server.on(CG_BLACK_MARKET_TEN_EXCHANGE,
            [](Session& player, i16 given, i16 wanted) { barter(player, given, wanted, 10); });
  server.on(CG_CLEAR_BLACK_MARKET_CD_TIME, [](Session& player) {
    // Gold is asked for only while a cooldown runs, so clearing an idle one is free of charge.
    if (cooldown(player) > 0 && takeCurrency(player, CapitalType::GOLD, kClearingCost))
      stateOf(player).cooldownEnd = 0;
    showCooldown(player);
  });
}

}  // namespace practice
