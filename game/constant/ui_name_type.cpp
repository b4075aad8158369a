/*
 * Turns the type number of an area into its interface name, with an index at the end on request.
 */
#include "game/constant/ui_name_type.h"

namespace game::UINameType {

Text getAreaNameByType(i32 type, i32 index) {
  constexpr const char* areas[] = {AREA_RESIDENT, AREA_MILL,  AREA_FARM,
                                   AREA_BARRACKS, AREA_STEEL, AREA_PALACE};
  // Types count from 1: 1 gives AREA_RESIDENT, 6 gives AREA_PALACE, and 0 or 7 an empty text.
  if (type < 1 || type > static_cast<i32>(std::size(areas))) return {};
  Text name = areas[type - 1];
  return index == -1 ? name : name + "_" + std::to_string(index);
}

}  // namespace game::UINameType
