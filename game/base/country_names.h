#pragma once
#include "game/base/picture_name.h"
#include "game/constant/battle_type.h"

namespace game::BattleType {

List<Text> COUNTRY_NAMES();  // the index is the country's id
// Returns "" for an unknown id.
Text getCountryName(i32 country);
Text getCountryColor(i32 country);
u32 getCountryColorUint(i32 country);     // white but for the three kingdoms
PictureName getCountryIcon(i32 country);  // among the shared textures

}  // namespace game::BattleType
