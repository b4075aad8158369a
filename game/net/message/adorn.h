#pragma once
#include "game/net/message/common_item.h"

namespace game {

namespace AdornCGMessage {
// Provisional: bags and indexes are as wide as in an item, other numbers take four bytes.
REQUEST(11382, CG_REQUEST_ADORN_FACTORY);
REQUEST(11383, CG_GET_COMPILE_ADORN_FORMULA, i16 index);
REQUEST(11386, CG_COMPILE_ADORN, i16 index);
REQUEST(11387, CG_GET_CAVE_COSTS, i16 index);
REQUEST(11391, CG_GET_CAVE_COSTS_ON_HERO, i16 bagId, i16 index, i32 heroID);
REQUEST(11392, CG_GOD_CARVE, i16 bagId, i16 index, i32 heroID, i32 unlockIndex);
REQUEST(11390, CG_RECOVER_CAVE, i16 bagId, i16 index, i32 heroID);
}  // namespace AdornCGMessage

namespace AdornGCMessage {
// The items are the two ingredients and the product.
REPLY(11384, GC_COMPILE_ADORN_FORMULA, List<Ref<ShortItem>> items, i32 needJadeNum, Extra extraInfo);
REPLY(11385, GC_REQUEST_ADORN_FACTORY, i32 curLevel, i32 maxFactoryLvl, i8 canDisassemble, i8 hasUpdateItem,
      i32 freeCaveTimes, List<Text> helps, Extra extraInfo);
REPLY(11388, GC_CAVE_COSTS, i32 baseGoldCost, i32 baseJadeCost, Extra extraInfo);
REPLY(11389, GC_CAVE_FREE_TIMES, i32 freeTimes, Extra extraInfo);
}  // namespace AdornGCMessage

namespace ApplicationCMD {
using namespace AdornGCMessage;
}
}  // namespace game
