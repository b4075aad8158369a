/*
 * Looks up attribute names by number, with EquipmentAttrs.other as the general name.
 */
#include "game/model/attribute_name.h"

#include "game/base/words.h"

namespace game {

Text attributeName(i32 key) { return chosenText("EquipmentAttrs.a", key, "EquipmentAttrs.other"); }

}  // namespace game
