#pragma once
#include "practice/features/country/country/duties.h"

namespace practice {

inline constexpr i32 FIVE_ZHU_COINS = 51;

// A province of the war, as its lords have built it up.
struct JiudingCity {
  static constexpr i32 PERIOD = 30, DAY_LEVEL = 5;  // minutes between two yields; today's highest level
  i32 level = 1, exp = 0;
  i32 needed() const { return 100 * level; }
  BonusInfoData yield() const { return {CapitalType::SILVER, 3000 * level}; }
};

struct JiudingWar {
  static constexpr i32 MUSTER = 20;                       // seconds before the field opens
  static constexpr i32 NEEDED_GIFTS = 12, OWN_GIFTS = 5;  // for a city in need
  Wait muster;                                            // until the field opens
  bool knowsRules = false;
  Wait fight, day, supplies;
  std::map<i32, i32> damage;    // that capitals have taken
  std::set<i32> duties, steps;  // that were claimed
  i32 material = 240;
  std::map<i32, JiudingCity> cities;
  i32 gifts = 9, ownGifts = 0;
  JiudingCity cityAt(i32 cityId) const {
    const auto at = cities.find(cityId);
    return at == cities.end() ? JiudingCity{} : at->second;
  }
};
JiudingWar& warOf(Session& player);
void enterJiudingMap(Session& player);

}  // namespace practice
