// The equipment shop, with one offer per equipment position. Each refresh adds to a cooldown.
#include "engine/core/random.h"
#include "game/net/message/shop.h"
#include "realm/features/world/map/maps.h"
#include "realm/server/belongings.h"
#include "realm/server/deeds.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"

namespace realm {
namespace {
using namespace ShopCGMessage;
using namespace ShopGCMessage;

// The times are in seconds: a refresh adds two minutes, and ten minutes block the next one.
constexpr i32 COOLDOWN = 120, CEILING = 600, CLEARING_COST = 10, EXP_OF_A_LEVEL = 100, TOP_LEVEL = 5,
              XUCHANG = 2;

// Must stay in ascending order of roleLevel, because bestRarity keeps the last step that the
// player has reached.
const List<ShopOpenLevelData> OPEN_LEVELS = {{.roleLevel = 1, .rarity = 3},
                                             {.roleLevel = 20, .rarity = 4},
                                             {.roleLevel = 40, .rarity = 5},
                                             {.roleLevel = 60, .rarity = 6}};
// At level 45 the steps 1, 20 and 40 match, so the result is 5. Below the first step it stays 2.
i32 bestRarity(Session& player) {
  const i32 level = player.number(RoleProperties::ROLEBASE_LEVEL);
  i32 best = 2;
  for (const ShopOpenLevelData& step : OPEN_LEVELS)
    if (step.roleLevel <= level) best = step.rarity;
  return best;
}

// While the player's country holds the special city, the shop offers an additional item of the best quality.
bool isSupplied(Session& player) { return isOwn(player, mapOf(player, MapKind::Home), XUCHANG); }

struct Shop {
  List<Ref<ShopItem>> offers;
  // Starts the shop at level 2 with 30 of 100 points.
  i32 exp = 130;
  Wait cooldown;
};

// Replaces all offers, one for each entry of rarities. The index of the entry plus 1 is the
// equipment position, and no offer exceeds what bestRarity allows the player.
void restock(Session& player, Shop& shop, const List<i32>& rarities) {
  shop.offers.clear();
  for (i32 rarity : rarities) {
    const auto position = static_cast<i32>(shop.offers.size() + 1);
    auto offer =
        make<ShopItem>(*newItem(player, ItemId::equipment(position, std::min(rarity, bestRarity(player)))));
    // The client names this number when it buys, so it must be unique within the stock.
    offer->shopId = position;
    offer->price *= 2;
    shop.offers.push_back(offer);
  }
}

Shop& shopOf(Session& player) {
  Value& kept = player.role().features["equipmentShop"];
  // The shop is created on first use with a fixed stock. It is boxed before restock runs, so the
  // offers go into the kept shop.
  if (kept.isNone()) {
    kept = Value::box(Shop{});
    restock(player, *kept.as<Shop>(), {5, 3, 4, 2, 6, 3});
  }
  return *kept.as<Shop>();
}

void showShop(Session& player) {
  const Shop& shop = shopOf(player);
  player.send(GC_SHOP_UPDATE, {.shopLevel = std::min(1 + shop.exp / EXP_OF_A_LEVEL, TOP_LEVEL),
                               .maxShopLevel = TOP_LEVEL,
                               .shopExp = shop.exp % EXP_OF_A_LEVEL,
                               .shopMaxExp = EXP_OF_A_LEVEL,
                               .curCd = shop.cooldown.left(player),
                               .occupy = isSupplied(player),
                               .items = shop.offers});
}

void refresh(Session& player) {
  Shop& shop = shopOf(player);
  // Looks only at the time left before the refresh, so the wait may end up above the ceiling: 590
  // seconds left become 710.
  if (shop.cooldown.left(player) >= CEILING) return;
  List<i32> rarities(ItemPosition::LAST_EQUIP);
  // randomBelow gives 0 to best - 2, so the rarity lies between 2 and the player's best. With a
  // best of 2 it is 2 each time.
  for (i32& rarity : rarities) rarity = 2 + randomBelow(bestRarity(player) - 1);
  // Takes the place of one random offer. restock lowers the 6 to the player's limit, so at level
  // 25 it becomes 4.
  if (isSupplied(player)) rarities.at(randomBelow(ItemPosition::LAST_EQUIP)) = 6;
  restock(player, shop, rarities);
  shop.exp += 10;
  shop.cooldown.add(player, COOLDOWN);
  showShop(player);
}

void sellOffer(Session& player, i32 shopId) {
  for (const auto& offer : shopOf(player).offers) {
    // Sold offers are skipped, so a repeated request neither charges nor gives anything.
    if (offer->shopId != shopId || offer->state == ShopItemState::SOLD) continue;
    // Without enough currency the offer remains for sale. The state changes only after the
    // payment.
    if (!takeCurrency(player, offer->currency, offer->price)) return;
    offer->state = ShopItemState::SOLD;
    giveItem(player, offer->templateId);
    player.send(GC_SHOPITEM_UPDATE, {.item = offer});
    reportDeed(player, Deed::BuyInShop);
  }
}

}  // namespace

ANSWERS {
  server.on(CG_SHOP_INFO, [](Session& player) {
    player.send(GC_SHOP_INFO, {.maxCd = CEILING,
                               .clearCd = CLEARING_COST,
                               .refreshLimit = {{.rarityId = 6, .roleLevel = 999, .skillQuantity = 3}},
                               .shopSpecialCityId = XUCHANG,
                               .shopSpecialCityName = mapOf(player, MapKind::Home).nameOf(XUCHANG),
                               .shopOpenLevel = OPEN_LEVELS});
  });
  server.on(CG_SHOP_UPDATE, showShop);
  server.on(CG_REFRESH_SHOP, refresh);
  server.on(CG_BUY_SHOP_ITEM, sellOffer);
  server.sells(
      ConsumeType::SHOP_REFRESH_CD,
      [](Session& player) {
        // The first callback names the price, or refuses when there is no cooldown to clear. The
        // second one clears it.
        return shopOf(player).cooldown.isOver(player)
                   ? refuse(player, "The smiths are ready. | 铁匠已准备就绪。")
                   : CLEARING_COST;
      },
      [](Session& player) {
        shopOf(player).cooldown.clear();
        player.send(GC_UPDATE_CD, {});
      });
  server.helps[135] = {
      "Gilded gear is offered from level 20, crimson from 40, imperial from 60. | "
      "20级出售鎏金装备，40级赤焰，60级御用。",
      "Each refresh adds two minutes to the cooldown; at ten minutes you have to wait. | "
      "每次刷新增加2分钟冷却，满10分钟后需等待。"};
}

}  // namespace realm
