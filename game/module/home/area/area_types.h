#pragma once
#include "game/base/picture_name.h"
#include "game/model/player_model_locator.h"

namespace game {

// The products of the city's districts: 1 silver, 2 wood, 3 food, 4 soldiers, 5 steel; 20 is the lord's
// experience.
struct AreaYield {
  i32 areaType;
  const char* key = nullptr;   // of its name
  const char* icon = nullptr;  // a shared texture
  i32 PlayerModelLocator::*output;
  double PlayerModelLocator::*stored = nullptr;  // null: it is not stored
  i32 PlayerModelLocator::*limit = nullptr;
  i32 PlayerModelLocator::*officialAdd = nullptr;  // the bonus of the player's official post
};

class CityType {
 public:
  static constexpr i32 SILVER = 1, WOOD = 2, FOOD = 3, SOLDIER = 4, STEEL = 5, EXP = 20;
  static const AreaYield& yieldOf(i32 areaType);  // unknown districts yield silver
  static Text getAreaName(i32 areaType);          // what it produces
  static Text getAreaOpt(i32 areaType);           // its production as text
  static Text getStoreOpt(i32 areaType);          // the stored amount as text
  static PictureName getIcon(i32 areaType) { return yieldOf(areaType).icon; }
};

// The income mode of a district for some days: 1 to 4; 0: the normal one.
class IncomeType {
 public:
  static Text getIncomeName(i32 mode);
  static u32 getIncomeColor(i32 mode);
  static Text addHtmlIncomeColor(const Text& text, i32 mode);
};

}  // namespace game
