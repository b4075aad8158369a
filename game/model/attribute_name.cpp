#include "game/model/attribute_name.h"

#include "game/base/locale_manager.h"

namespace game {

Text attributeName(i32 key) {
  const Text& name = LocaleManager::getString("EquipmentAttrs.a" + std::to_string(key) + ".@text");
  return name.empty() ? LocaleManager::getString("EquipmentAttrs.other.@text") : name;
}

}  // namespace game
