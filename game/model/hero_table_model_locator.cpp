/*
 * Looks up and drops cached hero groups by id; a pointer from getGroupData() is valid until
 * clear() erases the group.
 */
#include "game/model/hero_table_model_locator.h"

#include "framework/logger/log.h"

namespace game {

const HeroTableModelLocator::Group* HeroTableModelLocator::getGroupData(i32 id) const {
  auto group = groupDic.find(id);
  return group == groupDic.end() ? nullptr : &group->second;
}

void HeroTableModelLocator::clear() {
  groupDic.clear();
  Log::fatal(this, "开始清理名将谱缓存的数据.....");
}

}  // namespace game
