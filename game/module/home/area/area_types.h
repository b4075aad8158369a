#pragma once
#include "game/base/picture_name.h"
#include "game/model/player_model_locator.h"

namespace game {

// What the areas of the home city give: 1 silver, 2 wood, 3 food, 4 soldiers, 5 steel; 20 is the lord's
// experience.
struct AreaYield {
  i32 areaType;
  const char* icon;  // one of the shared textures
  i32 PlayerModelLocator::*output;
  double PlayerModelLocator::*stored = nullptr;  // none: it goes into no store
  i32 PlayerModelLocator::*limit = nullptr;
  i32 PlayerModelLocator::*officialAdd = nullptr;  // what the player's post adds
};

class CityType {
 public:
  static constexpr i32 SILVER = 1, WOOD = 2, FOOD = 3, SOLDIER = 4, STEEL = 5, EXP = 20;
  static const AreaYield& yieldOf(i32 areaType);  // of an unknown area: silver
  static Text getAreaOpt(i32 areaType);           // what it yields
  static Text getStoreOpt(i32 areaType);          // how full its store is
  static PictureName getIcon(i32 areaType) { return yieldOf(areaType).icon; }
};

// How hard an area works, for some days: 1 to 4, 0 as always.
class IncomeType {
 public:
  static Text getIncomeName(i32 mode);
  static u32 getIncomeColor(i32 mode);
  static Text addHtmlIncomeColor(const Text& text, i32 mode);
};

}  // namespace game
