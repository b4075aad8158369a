#pragma once
#include <set>

#include "game/model/capital_type.h"
#include "realm/server/phases.h"

namespace realm {

inline constexpr i32 FIVE_ZHU_COINS = 51;

// A province of the war, as its lords have built it up.
struct JiudingCity {
  static constexpr i32 PERIOD = 30, DAY_LEVELS = 5;  // minutes between two yields; how far a day leads
  i32 level = 1, exp = 0;
  i32 needed() const { return 100 * level; }
  BonusInfoData yield() const { return {CapitalType::SILVER, 3000 * level}; }
};

// What the tasks of a day count.
enum class JiudingDeed { March, TakeCity, GiveMaterial, GiveToCity, Assault, BuyInShop, All };

struct JiudingWar {
  static constexpr i32 MUSTER = 20;                       // seconds before the field opens
  static constexpr i32 NEEDED_GIFTS = 12, OWN_GIFTS = 5;  // for a city in need
  Wait muster;                                            // until the field opens
  bool knowsRules = false;
  Wait fight, day, supplies, harvest;
  i32 days = 0;
  std::map<i32, i32> damage;  // that capitals have taken
  std::array<i32, static_cast<std::size_t>(JiudingDeed::All)> deeds{};
  std::set<i32> duties, steps;  // that were claimed
  i32 material = 240;
  std::map<i32, JiudingCity> cities;
  i32 gifts = 9, ownGifts = 0;
  bool hasBeatenHost = false;  // that hid in a city
  i32& done(JiudingDeed deed) { return deeds.at(static_cast<std::size_t>(deed)); }
  i32 highestLevel() const { return JiudingCity::DAY_LEVELS * days; }  // of a city, today
  JiudingCity cityAt(i32 cityId) const {
    const auto at = cities.find(cityId);
    return at == cities.end() ? JiudingCity{} : at->second;
  }
};
JiudingWar& warOf(Session& player);
List<i32> provincesOf(Session& player);    // that his country holds
inline constexpr i32 FALLEN_CAPITAL = 10;  // what it is worth
List<BonusInfoData> prizeWorth(i32 worth);
void enterJiudingMap(Session& player);

}  // namespace realm
