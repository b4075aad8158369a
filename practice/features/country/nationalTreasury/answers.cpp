/*
 * Answers for the national treasury, with contents computed from the place of each item in GOODS.
 * Only the amount of official silver is read from the player, and no handler changes anything, so
 * asking again gives the same goods.
 */
#include "game/net/message/countrystore.h"
#include "practice/features/country/country/duties.h"

namespace practice {
namespace {

using namespace ApplicationCMD;
using namespace CountrystoreCGMessage;

// The order decides numbers, lots and levels below. The preview reads places 0 to 7, so at least
// eight entries are needed.
constexpr i32 GOODS[] = {ItemId::REFINING_STONE, ItemId::gem(2),        ItemId::EXP_BOOK,
                         ItemId::HERO_TOKEN,     ItemId::CARVING_KNIFE, ItemId::SUPPLY_CHEST,
                         ItemId::gem(4),         ItemId::MASTER_CHEST};

}  // namespace

ANSWERS {
  server.helps[105] = {
      "The treasury holds what the officials have bought for the country. | "
      "国库存放着官员为国家采买的物资。"};
  server.on(CG_COUNTRY_STORE_MATERIAL, [](Session& player) {
    List<MaterialInfoMsgData> materials;
    // The first number falls from 35 at n = 0 to 0 at n = 7, while the second rises from 60 to
    // 480. A ninth item would get -5.
    for (i32 n = 0; n < std::ssize(GOODS); ++n)
      materials.push_back({{itemBonus(GOODS[n])}, 35 - 5 * n, 60 * (n + 1), GOODS[n]});
    player.send(GC_COUNTRY_STORE_MATERIAL,
                {static_cast<i32>(currencyOf(player, CapitalType::OFFICIAL_SILVER)), 1, materials});
  });
  server.on(CG_COUNTRY_STORE_REPLENISHMENT, [](Session& player) {
    List<ReplenishmentInfoMsgData> lots;
    // Takes the first six goods; n == 1 sets the flag for the second lot alone.
    for (i32 n = 0; n < 6; ++n) lots.push_back({{itemBonus(GOODS[n])}, 20, 300 * (n + 1), n == 1, n});
    player.send(GC_COUNTRY_STORE_REPLENISHMENT, {5400, 4200, lots});
  });
  server.on(CG_COUNTRY_STORE_MATERIAL_PREVIEW, [](Session& player) {
    List<MateriaPreviewlInfoMsgData> levels;
    // Two goods for each level: level 1 shows places 0 and 1, level 4 places 6 and 7.
    for (i32 n = 0; n < 4; ++n)
      levels.push_back({n + 1, {itemBonus(GOODS[2 * n]), itemBonus(GOODS[2 * n + 1])}});
    player.send(GC_COUNTRY_STORE_MATERIAL_PREVIEW, {levels});
  });
  server.on(CG_COUNTRY_STORE_RECORD, [](Session& player) {
    List<CountryStoreExchangeRecordMsgData> records;
    // The hours run backwards, from 19:24 to 15:24, so the latest record stands first.
    for (i32 n = 0; n < 5; ++n)
      records.push_back(
          {std::to_string(19 - n) + ":24", lordName(player, n), say(player, itemTemplate(GOODS[n]).name)});
    player.send(GC_COUNTRY_STORE_RECORD, {records});
  });
}

}  // namespace practice
