#include "game/model/attribute_name.h"

#include "game/base/locale_manager.h"

namespace game {

Text attributeName(i32 key) { return LocaleManager::chosen("EquipmentAttrs.a", key, "EquipmentAttrs.other"); }

}  // namespace game
