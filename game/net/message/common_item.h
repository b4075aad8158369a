#pragma once
#include "framework/core/model/model.h"
#include "game/net/message/character.h"

namespace game {

// Where an item lies: its bagId.
namespace BagKind {
inline constexpr i16 BAG = 1, WORN = 2, REPERCHASE = 3, GEMS = 4, SUIT_PARTS = 5, ADORN = 6, ELEMENTS = 9,
                     SHOP = 11, TREASURES = 12;
}

// Where a hero wears it. Equipment takes 1 to 6, and a suit all six; the index of a worn item is one less.
namespace ItemPosition {
inline constexpr i16 LAST_EQUIP = 6, ADORN = 7, SUIT = 8, TREASURE = 10;
}

// The values of itemType that the client tells apart one by one.
namespace ItemType {
inline constexpr i16 BASE_ADORN = 16, SUIT = 17, TREASURE = 18, SUIT_DRAWING = 55, ADORN = 59,
                     REFINED_GEM = 61, LOCKABLE = 72, USABLE = 74, CAPACITY = 80, PEOPLE_SENTIMENT = 87,
                     BATCH_CHEST = 94, HERO_CARD = 103;
}

struct AttrDescBaseData {
  i16 key = 0;
  Text mainValue;
  Extra extraInfo;
  FIELDS(key, mainValue, extraInfo)
};

// An item, wherever it is: in the bag, worn, offered or only shown.
class CommonItem : public Model {
 public:
  static constexpr i16 NULL_ITEM_INDEX = -1;  // an empty place in a grid

  i16 bagId = 0;
  i16 index = 0;
  i16 currency = 0;  // of the price
  i32 price = 0;
  i8 canBeUsed = 0;
  i8 canEnhance = 0;  // it can be refined
  i8 canSell = 0;
  Long wearerId;
  Text uuid;
  Text name;
  Markup desc;
  Text icon;
  i32 templateId = 0;
  i16 count = 0;
  i16 rarity = 0;
  i16 templateBagId = 0;
  i32 expire = 0;  // seconds in which it can still be bought back
  i16 position = 0;
  i16 level = 0;
  i16 itemCatalogue = 0;
  i16 itemType = 0;
  List<AttrDescBaseData> baseAttrs;
  List<AttrDescSpecData> specAttrs;  // its skills
  Extra extraInfo;
  FIELDS(bagId, index, currency, price, canBeUsed, canEnhance, canSell, wearerId, uuid, name, desc, icon,
         templateId, count, rarity, templateBagId, expire, position, level, itemCatalogue, itemType,
         baseAttrs, specAttrs, extraInfo)

  i32 specAllLv() const;  // the levels of all its skills
  // Takes over every field. Who is bound to one hears of it when the others are in place, too.
  void inject(const CommonItem& other);
};
using Items = List<Ref<CommonItem>>;

// An item that is only described: it has no place and no price.
class ShortItem final : public CommonItem {
 public:
  ShortItem() = default;
  explicit ShortItem(const CommonItem& item) : CommonItem(item) {}
  FIELDS(uuid, name, desc, icon, templateId, count, rarity, templateBagId, expire, position, level,
         itemCatalogue, itemType, baseAttrs, specAttrs, extraInfo)
};

namespace ShopItemState {
inline constexpr i8 SOLD = 1;
}

// An offer of the equipment shop.
class ShopItem final : public CommonItem {
 public:
  ShopItem() = default;
  explicit ShopItem(const CommonItem& item) : CommonItem(item) {}
  i32 shopId = 0;
  i8 state = 0;  // ShopItemState
  FIELDS(shopId, currency, price, state, uuid, name, desc, icon, templateId, count, rarity, templateBagId,
         expire, position, level, itemCatalogue, itemType, baseAttrs, specAttrs, extraInfo)
};

}  // namespace game
