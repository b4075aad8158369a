#pragma once
#include "framework/core/model/model.h"
#include "game/net/message/character.h"

namespace game {

struct AttrDescBaseData {
  i16 key = 0;
  Text mainValue;
  Extra extraInfo;
  FIELDS(key, mainValue, extraInfo)
};

// An item, wherever it is: in the bag, worn, offered or only shown. Some messages leave out what stands
// before the uuid.
class CommonItem : public Model {
 public:
  static constexpr i16 NULL_ITEM_INDEX = -1;  // an empty place in a grid

  i16 bagId = 0;
  i16 index = 0;
  i16 currency = 0;
  i32 price = 0;
  i8 canBeUsed = 0;
  i8 canEnhance = 0;
  i8 canSell = 0;
  Long wearerId;
  Text uuid;
  Text name;
  Text desc;
  Text icon;
  i32 templateId = 0;
  i16 count = 0;
  i16 rarity = 0;
  i16 templateBagId = 0;
  i32 expire = 0;
  i16 position = 0;
  i16 level = 0;
  i16 itemCatalogue = 0;
  i16 itemType = 0;
  List<AttrDescBaseData> baseAttrs;
  List<AttrDescSpecData> specAttrs;
  Extra extraInfo;
  FIELDS(bagId, index, currency, price, canBeUsed, canEnhance, canSell, wearerId, uuid, name, desc, icon,
         templateId, count, rarity, templateBagId, expire, position, level, itemCatalogue, itemType,
         baseAttrs, specAttrs, extraInfo)
  i32 specAllLv = 0;  // all levels of the special attributes, where a list is sorted by them
};

}  // namespace game
