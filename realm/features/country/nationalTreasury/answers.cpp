/*
 * Runs the kingdom's store, where a player exchanges official silver for goods, and the lots that
 * refill it for coupons. Stock, prices, lots and the preview all use the position of a good in
 * GOODS, so its order ties them together. Handlers get the Treasury through treasuryOf, which
 * fills the records on first use and restocks when a new period starts. Both purchases end by
 * sending their list again, whether or not they succeeded.
 */
#include "game/net/message/countrystore.h"
#include "realm/features/country/country/duties.h"

namespace realm {
namespace {

using namespace ApplicationCMD;
using namespace CountrystoreCGMessage;

// Adding or moving a good shifts its price, its initial stock and possibly its lot. The preview
// needs at least eight entries.
constexpr i32 GOODS[] = {ItemId::REFINING_STONE, ItemId::gem(2),        ItemId::EXP_BOOK,
                         ItemId::HERO_TOKEN,     ItemId::CARVING_KNIFE, ItemId::SUPPLY_CHEST,
                         ItemId::gem(4),         ItemId::MASTER_CHEST};
constexpr i32 LOTS = 6, LOT = 20, RESTOCK_TIME = 5400;

struct Treasury {
  std::array<i32, std::size(GOODS)> stock{35, 30, 25, 20, 15, 10, 5, 0};
  // Lot 1 counts as bought at the start of each period.
  std::set<i32> bought{1};  // ids of the lots
  i32 coupons = 4200;
  Period supplies{RESTOCK_TIME};
  List<CountryStoreExchangeRecordMsgData> records;
};

Treasury& treasuryOf(Session& player) {
  Treasury& treasury = kept<Treasury>(player, "treasury");
  // The list is empty only at first, since later code just adds to it. Five entries are made, from
  // 19:24 back to 15:24, the newest in front.
  if (treasury.records.empty())
    for (i32 n = 0; n < 5; ++n)
      treasury.records.push_back({.timeStr = std::to_string(19 - n) + ":24",
                                  .characterName = lordName(player, n),
                                  .itemName = say(player, itemTemplate(GOODS[n]).name)});
  if (treasury.supplies.isNew(player)) {
    // A fresh Treasury serves as the source of the initial values.
    const Treasury full;
    for (std::size_t n = 0; n < full.stock.size(); ++n)
      treasury.stock[n] = std::max(treasury.stock[n], full.stock[n]);
    treasury.bought = full.bought;
    treasury.coupons = full.coupons;
  }
  return treasury;
}

// Prices rise with the position, from 60 for the first good to 480 for the eighth.
i32 priceOf(i32 index) { return 60 * (index + 1); }
// Lots cost 300 to 1,800. The five on offer cost 5,700 together, more than the 4,200 coupons, so a
// period never pays for all of them.
i32 priceOfLot(i32 lot) { return 300 * (lot + 1); }

void showStore(Session& player) {
  List<MaterialInfoMsgData> materials;
  for (i32 n = 0; const i32 left : treasuryOf(player).stock) {
    materials.push_back(
        {.bonuses = {itemBonus(GOODS[n])}, .leftNum = left, .useSilver = priceOf(n), .materialId = GOODS[n]});
    ++n;
  }
  player.send(GC_COUNTRY_STORE_MATERIAL,
              {.mySilver = static_cast<i32>(currencyOf(player, CapitalType::OFFICIAL_SILVER)),
               .canReplenishment = 1,
               .materialInfos = materials});
}

void showLots(Session& player) {
  Treasury& treasury = treasuryOf(player);
  List<ReplenishmentInfoMsgData> lots;
  for (i32 n = 0; n < LOTS; ++n)
    lots.push_back({.bonuses = {itemBonus(GOODS[n])},
                    .goodsNum = LOT,
                    .useCoupon = priceOfLot(n),
                    .state = treasury.bought.contains(n),
                    .replenishmentId = n});
  player.send(GC_COUNTRY_STORE_REPLENISHMENT, {.leftTime = treasury.supplies.left(player),
                                               .countryCoupons = treasury.coupons,
                                               .replenishmentInfos = lots});
}

void exchange(Session& player, const List<i32>& of) {
  Treasury& treasury = treasuryOf(player);
  const auto good = std::ranges::find(GOODS, of.at(0));
  // An id that is not in the store is dropped without a reply.
  if (good == std::end(GOODS)) return;
  const auto index = good - std::begin(GOODS);
  // The stock is tested before take, so no silver is spent on a good that has run out.
  if (i32& left = treasury.stock.at(index);
      left > 0 && take(player, {{CapitalType::OFFICIAL_SILVER, priceOf(static_cast<i32>(index))}})) {
    --left;
    reward(player, {itemBonus(*good)});
    // Put in front to keep the newest record first.
    treasury.records.insert(treasury.records.begin(), {.timeStr = timeOfDay(),
                                                       .characterName = player.role().info.name,
                                                       .itemName = say(player, itemTemplate(*good).name)});
  }
  showStore(player);
}

void replenish(Session& player, const List<i32>& of) {
  Treasury& treasury = treasuryOf(player);
  const i32 lot = of.at(0);
  // The range is checked before the lot is used as a position in the stock. An unknown or already
  // bought lot changes nothing.
  if (lot < 0 || lot >= LOTS || treasury.bought.contains(lot)) return showLots(player);
  if (treasury.coupons < priceOfLot(lot)) {
    tell(player, "The kingdom does not have enough coupons. | 国券不足");
  } else {
    treasury.coupons -= priceOfLot(lot);
    treasury.bought.insert(lot);
    // The lot number is also the position of its good, so lot 0 raises the first good by 20.
    treasury.stock.at(lot) += LOT;
  }
  showLots(player);
}

}  // namespace

ANSWERS {
  server.helps[105] = {
      "The treasury holds what the officials have bought for the kingdom. | "
      "国库存放着官员为国家采买的物资。",
      "Whoever has official silver can exchange it there. Posts and ranks earn it. | "
      "可使用官银兑换国库物资，官银来自官职与爵位俸禄。"};
  server.on(CG_COUNTRY_STORE_MATERIAL, showStore);
  server.on(CG_COUNTRY_STORE_REPLENISHMENT, showLots);
  server.sells(PaidAction{"COUNTRY_STORE_EXCHANGE"}, 0, exchange);
  server.sells(PaidAction{"COUNTRY_STORE_REPLENISH"}, 0, replenish);
  server.on(CG_COUNTRY_STORE_MATERIAL_PREVIEW, [](Session& player) {
    List<MateriaPreviewlInfoMsgData> levels;
    for (i32 n = 0; n < 4; ++n)
      levels.push_back({n + 1, {itemBonus(GOODS[2 * n]), itemBonus(GOODS[2 * n + 1])}});
    player.send(GC_COUNTRY_STORE_MATERIAL_PREVIEW, {levels});
  });
  server.on(CG_COUNTRY_STORE_RECORD,
            [](Session& player) { player.send(GC_COUNTRY_STORE_RECORD, {treasuryOf(player).records}); });
}

}  // namespace realm
