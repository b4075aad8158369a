/*
 * Translates a country number into its name, colour and icon. Names come from a table of
 * translation keys indexed by that number, and colours from constants. An unknown number gives an
 * empty text or white instead of an error.
 */
#include "game/base/country_names.h"

#include "game/base/words.h"

namespace game::BattleType {
namespace {

// The position is the country number, so entries must not be reordered or removed. Numbers 10 and
// 13 share one key.
constexpr const char* NAME_KEYS[] = {
    "common.countryNo",    "common.countryWei",       "common.countryShu",      "common.countryWu",
    "common.countryMan",   "common.countryBlue",      "common.countryRed",      "common.countryHebei",
    "common.countryShudi", "common.countryJiangdong", "common.countryHuangjin", "common.countryYuanzheng",
    "common.countryCopy",  "common.countryHuangjin",  "common.countryDong",     "common.countryYi",
    "Yinbing.yinbingName", "common.countryLiu",       "common.countryYuan",     "common.countryMa"};

}  // namespace

// Builds a new list on each call, with the country number as index.
List<Text> COUNTRY_NAMES() {
  List<Text> names;
  for (i32 country = 0; country < std::ssize(NAME_KEYS); ++country) names.push_back(getCountryName(country));
  return names;
}

Text getCountryName(i32 country) {
  if (country < 0 || country >= std::ssize(NAME_KEYS)) return {};
  return tr(Words::key(NAME_KEYS[country]));
}

// Checks against the length of CountryColor, which is separate from the name table.
Text getCountryColor(i32 country) {
  return country >= 0 && country < std::ssize(CountryColor) ? Text(CountryColor[country]) : Text();
}

// Only Wei, Shu and Wu have a colour here, and all others get white.
u32 getCountryColorUint(i32 country) {
  switch (country) {
    case COUNTRY_WEI: return COUNTRY_COLOR_WEI;
    case COUNTRY_SHU: return COUNTRY_COLOR_SHU;
    case COUNTRY_WU: return COUNTRY_COLOR_WU;
    default: return 0xFFFFFF;
  }
}

PictureName getCountryIcon(i32 country) { return PictureFamily{"countryType_", "countryType_0"}[country]; }

}  // namespace game::BattleType
