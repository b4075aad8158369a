#pragma once
#include "game/model/capital_type.h"

namespace game {

// The six materials that the altar, the markets and some shops number in their own way.
class MaterialType {
 public:
  static constexpr i32 NONE = -1, SILVER = 1, WOOD = 2, FOOD = 3, STEEL = 4, JADE = 5, LAST = 6;

  static constexpr bool has(i32 type) { return type >= SILVER && type <= LAST; }
  // A number beyond the six is a capital type already.
  // Provisional: the fifth has no currency of its own on the wire; it is taken for jade.
  static constexpr i32 capitalOf(i32 type) {
    constexpr i32 CAPITALS[] = {
        CapitalType::SILVER, CapitalType::WOOD, CapitalType::FOOD, CapitalType::STEEL, 13, 21};
    return has(type) ? CAPITALS[type - 1] : type;
  }
  static Text getMaterialName(i32 type) { return CapitalType::getName(capitalOf(type)); }
  static PictureSource getLargeIcon(i32 type) { return CapitalType::getLargeIcon(capitalOf(type)); }
  static PictureName getSacriceImage(i32 type) {
    return PictureFamily{"sacrifice", "sacrifice0"}[has(type) ? type : 0];
  }
};

}  // namespace game
