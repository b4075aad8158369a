#pragma once
#include "game/net/message/common_item.h"

namespace game {

struct MoveItemData {
  i32 fromBag = 0;
  Long fromWearId;
  i32 fromIndex = 0;
  i32 toBag = 0;
  i32 toIndex = 0;
  Extra extraInfo;
  FIELDS(fromBag, fromWearId, fromIndex, toBag, toIndex, extraInfo)
};

struct MoveItemExtData {
  i32 fromBag = 0;
  Long fromWearId;
  i32 fromIndex = 0;
  i32 toBag = 0;
  Long toWearId;
  i32 toIndex = 0;
  Extra extraInfo;
  FIELDS(fromBag, fromWearId, fromIndex, toBag, toWearId, toIndex, extraInfo)
};

// One choice of a box whose content the player picks.
struct OptionalBoxInfoData {
  i16 boxId = 0;
  i8 canReceive = 0;
  List<BonusInfoData> bonuses;
  Extra extraInfo;
  FIELDS(boxId, canReceive, bonuses, extraInfo)
};

// A piece that a suit is made of.
struct SuitNeedEquipmentData {
  Text icon;
  Text name;
  i32 rarity = 0;
  Text skillName;
  i32 skillLevel = 0;
  i32 skillCount = 0;
  i8 hasGet = 0;  // 1: the player owns it
  Extra extraInfo;
  FIELDS(icon, name, rarity, skillName, skillLevel, skillCount, hasGet, extraInfo)
};

struct SuitShowTabInfoMsgData {
  i32 drawingId = 0;
  Text suitIcon;
  Text suitName;
  Extra extraInfo;
  FIELDS(drawingId, suitIcon, suitName, extraInfo)
};

struct SuitShowInfoMsgData {
  i32 suitId = 0;
  Text suitIcon;
  Text suitName;
  i32 drawingId = 0;
  Text drawingIcon;
  Text drawingName;
  i8 hasDrawing = 0;
  i32 panelType = 0;  // 0: a preview, without the drawing and the count
  Text contentA;
  Text contentB;
  List<SuitNeedEquipmentData> needEquipments;
  List<AttrDescBaseData> baseAttrs;
  Extra extraInfo;  // "hasSuit": the player holds it already
  FIELDS(suitId, suitIcon, suitName, drawingId, drawingIcon, drawingName, hasDrawing, panelType, contentA,
         contentB, needEquipments, baseAttrs, extraInfo)
};

// The operation of the lock requests.
namespace LockOperation {
inline constexpr i8 LOCK_ITEM = 0, UNLOCK_ITEM = 1;
}

namespace ItemCGMessage {
// Provisional: in all requests bags, indexes and boxes are as wide as in the server's own messages, flags
// take one byte and other numbers four.
REQUEST(2953, CG_MOVE_ITEM, i16 fromBag, i16 fromIndex, i16 toBag, i16 toIndex, Long heroUUID);
REQUEST(2954, CG_REQ_BAGINFO, i16 bagId, Long wearerId);
REQUEST(2962, CG_USE_ITEM, i16 bagId, i16 index, Long heroUUID);
REQUEST(3004, CG_USE_ITEM_TIMES, i16 bagId, i16 index, Long heroUUID, i32 times);
REQUEST(2976, CG_SELL_ITEM, i16 bagId, i16 index);
// Provisional: the place in the list of what was sold, as a sale names its item.
REQUEST(2985, CG_BUY_BACK_ITEM, i16 bagId, i16 index);
REQUEST(2989, CG_WASH_UPDATE);
// Provisional: single refinings name the piece as CG_AUTO_WASH does, and gold's two kinds by its costIndex.
REQUEST(2987, CG_WASH_FREE, i16 bagId, Long heroUUID, i16 index);
REQUEST(2988, CG_WASH_GOLD, i16 bagId, Long heroUUID, i16 index, i32 costIndex);
REQUEST(18050, CG_AUTO_WASH, i16 bagId, Long heroUUID, i16 index, i16 num, i32 costIndex, i8 withGold);
REQUEST(3000, CG_SUIT_INFO, i32 templateId);
REQUEST(3001, CG_COMPILE_SUIT, i16 bagId, i16 index);
REQUEST(3022, CG_SUIT_SHOW_PANEL, i32 drawingId);  // 0: the server chooses
REQUEST(3021, CG_SHOP_SUIT_SHOW_PANEL, i32 kind, i32 productId);
REQUEST(3008, CG_EQUIP_LOCK_OPERATE, i16 bagId, i16 index, i8 operation);
REQUEST(3011, CG_ADORN_LOCK_OPERATE, i16 bagId, i16 index, i8 operation);
REQUEST(3020, CG_CIMELIA_LOCK_OPERATE, i16 bagId, i16 index, i8 operation);
REQUEST(3012, CG_USE_CAPACITY_PROP, i16 bagId, i16 index);
REQUEST(3010, CG_OPEN_TERASURE_BOX, i16 bagId, i16 index);
REQUEST(3018, CG_OPEN_OPTIONAL_BOX, i16 bagId, i16 index);
REQUEST(3016, CG_GET_OPTIONAL_BOX, i16 bagId, i16 index, i16 boxId);
REQUEST(3026, CG_OPEN_OPTIONAL_BOX_BATCH, i16 bagId, i16 index);
REQUEST(3025, CG_GET_OPTIONAL_BOX_BATCH, i16 bagId, i16 index, i16 boxId, i32 count);
// The bits of the mask: 1 equipment, 2 adornments, 4 deputy cards, 8 weapon soul, 16 star map, 32 civil
// official, 64 mount, 128 adviser, 256 destiny, 512 treasure, 1024 fight soul.
REQUEST(3014, CG_QUICK_BATCH_SWAP_ITEMS_NEW, Long fromHeroUUID, Long toHeroUUID, i32 mask);
}  // namespace ItemCGMessage

namespace ItemGCMessage {
REPLY(2959, GC_BAG_UPDATE, Long wearerId, i16 bagId, i16 capacity, List<Ref<CommonItem>> items,
      Extra extraInfo);
REPLY(2999, GC_BAG_UPDATE_EXT, Long wearerId, i16 bagId, i16 capacity, List<Ref<CommonItem>> items,
      Extra extraInfo);
REPLY(3019, GC_BAG_UPDATE_V2, Long wearerId, i16 bagId, i16 capacity, i32 firstNumber, i32 secondNumber,
      List<Ref<CommonItem>> items, Extra extraInfo);
// Views hear the item model's event of this name.
REPLY(2951, GC_ITEM_UPDATE, Ref<CommonItem> item, Extra extraInfo);
REPLY(2957, GC_RESET_CAPACITY, i16 bagId, i16 capacity, Extra extraInfo);
REPLY(2958, GC_SWAP_ITEM, Long wearerId, i16 fromBag, i16 fromIndex, i16 toBag, i16 toIndex, Extra extraInfo);
REPLY(3005, GC_SWAP_ITEM_EXT, Long fromWearId, i16 fromBag, i16 fromIndex, Long toWearId, i16 toBag,
      i16 toIndex, Extra extraInfo);
REPLY(2961, GC_REMOVE_ITEM, Long wearerId, i16 bagId, i16 index, Extra extraInfo);
REPLY(3002, GC_MOVE_ITEMS, List<MoveItemData> moves, Extra extraInfo);
REPLY(3006, GC_MOVE_ITEMS_EXT, List<MoveItemExtData> moves, Extra extraInfo);
REPLY(2990, GC_WASH_UPDATE, i16 curFreeNum, i16 totalFreeNum, i32 timeFreeNum, i32 goldNum, Extra extraInfo);
REPLY(18051, GC_AUTO_WASH_RESULT, i16 num, i16 hiddenSkills, Extra extraInfo);
// Provisional: the icon comes before the name, as in the other records of suits.
REPLY(3003, GC_SUIT_INFO, Text icon, Text name, List<AttrDescBaseData> baseAttrs,
      List<SuitNeedEquipmentData> needEquipments, i32 itemIndex, Extra extraInfo);
REPLY(3009, GC_EQUIP_LOCK_STATUS, i16 bagId, i16 index, i8 status, Extra extraInfo);
REPLY(3013, GC_EXTAND_CAPATITY_RETURN_INFO, i16 bagId, i16 index, Markup info, Extra extraInfo);
REPLY(3015, GC_OPEN_OPTIONAL_BOX_DETAIL, List<OptionalBoxInfoData> boxes, Extra extraInfo);
REPLY(3028, GC_OPEN_OPTIONAL_BOX_DETAIL_BATCH, i32 maxCount, List<OptionalBoxInfoData> boxes,
      Extra extraInfo);
REPLY(3017, GC_GET_OPTIONAL_BOX, i8 result, Extra extraInfo);
REPLY(3027, GC_GET_OPTIONAL_BOX_BATCH, i8 result, Extra extraInfo);
REPLY(3030, GC_BROWSE_OPTIONAL_BOX, List<OptionalBoxInfoData> boxes, Extra extraInfo);
REPLY(3024, GC_SUIT_SHOW_PANEL, i32 suitDrawingId, List<SuitShowTabInfoMsgData> suitDrawingIdList,
      SuitShowInfoMsgData suitShowInfo, Extra extraInfo);
REPLY(3023, GC_SHOP_SUIT_SHOW_PANEL, SuitShowInfoMsgData info, Extra extraInfo);
}  // namespace ItemGCMessage

namespace ApplicationCMD {
using ItemGCMessage::GC_AUTO_WASH_RESULT, ItemGCMessage::GC_EXTAND_CAPATITY_RETURN_INFO,
    ItemGCMessage::GC_OPEN_OPTIONAL_BOX_DETAIL, ItemGCMessage::GC_OPEN_OPTIONAL_BOX_DETAIL_BATCH,
    ItemGCMessage::GC_SHOP_SUIT_SHOW_PANEL, ItemGCMessage::GC_SUIT_SHOW_PANEL, ItemGCMessage::GC_WASH_UPDATE;
}
}  // namespace game
