/*
 * Totals an item's skill levels and replaces an item's data in place.
 */
#include "game/net/message/common_item.h"

namespace game {

i32 CommonItem::specAllLv() const {
  i32 sum = 0;
  // Negative levels count as 0, so 3, -1 and 2 give 5.
  for (const AttrDescSpecData& skill : specAttrs) sum += std::max<i32>(skill.level, 0);
  return sum;
}

void CommonItem::inject(const CommonItem& other) {
  *this = other;
  // Runs after the copy, so every update sees the new values.
  withFields([this](const auto&... fields) { (update(fields), ...); });
}

}  // namespace game
