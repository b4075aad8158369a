/*
 * Turns a country number into its localised name, using the number as an index into a table of
 * string keys.
 */
#include "game/constant/battle_type.h"

#include "game/base/locale_manager.h"

namespace game {

Text BattleType::getCountryName(i32 country) {
  // The order must follow the COUNTRY_ constants. Numbers 10 and 13 share the Huangjin key.
  static constexpr const char* kKeys[] = {
      "common.countryNo",    "common.countryWei",       "common.countryShu",      "common.countryWu",
      "common.countryMan",   "common.countryBlue",      "common.countryRed",      "common.countryHebei",
      "common.countryShudi", "common.countryJiangdong", "common.countryHuangjin", "common.countryYuanzheng",
      "common.countryCopy",  "common.countryHuangjin",  "common.countryDong",     "common.countryYi",
      "Yinbing.yinbingName", "common.countryLiu",       "common.countryYuan",     "common.countryMa"};
  // COUNTRY_YI_LITTLE_BOSS (1000) and CROSS_LM_JIFEN_CITY (1100) lie past the last index, 19, and
  // give an empty text.
  if (country < 0 || country >= static_cast<i32>(std::size(kKeys))) return {};
  return LocaleManager::getString(Text(kKeys[country]) + ".@text");
}

}  // namespace game
