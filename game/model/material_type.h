#pragma once
#include "game/model/capital_type.h"

namespace game {

// Six materials that the altar, the markets and some shops identify by their own numbers.
class MaterialType {
 public:
  static constexpr i32 NONE = -1, SILVER = 1, WOOD = 2, FOOD = 3, STEEL = 4, JADE = 5, LAST = 6;

  static constexpr bool has(i32 type) { return type >= SILVER && type <= LAST; }
  // Higher numbers are currency types.
  // Provisional: the fifth has no currency of its own on the wire; it is taken for jade.
  static constexpr i32 capitalOf(i32 type) {
    constexpr i32 CAPITALS[] = {CapitalType::SILVER, CapitalType::WOOD, CapitalType::FOOD,
                                CapitalType::STEEL,  CapitalType::JADE, 21};
    return has(type) ? CAPITALS[type - 1] : type;
  }
  static Text getMaterialName(i32 type) { return CapitalType::getName(capitalOf(type)); }
  static PictureSource getLargeIcon(i32 type) { return CapitalType::getLargeIcon(capitalOf(type)); }
  static PictureName getSacriceImage(i32 type) {
    return PictureFamily{"sacrifice", "sacrifice0"}[has(type) ? type : 0];
  }
};

}  // namespace game
