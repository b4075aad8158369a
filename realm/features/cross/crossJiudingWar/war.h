#pragma once
#include <set>

#include "game/model/capital_type.h"
#include "realm/server/phases.h"

namespace realm {

// A province and its development by the players.
struct JiudingCity {
  // Minutes between two yields; levels that a city can gain per day.
  static constexpr i32 PERIOD = 30, DAY_LEVELS = 5;
  i32 level = 1, exp = 0;
  i32 needed() const { return 100 * level; }
  BonusInfoData yield() const { return {CapitalType::SILVER, 3000 * level}; }
};

// Player actions that the daily tasks count.
enum class JiudingDeed { March, TakeCity, GiveMaterial, GiveToCity, Assault, BuyInShop, All };

struct JiudingWar {
  static constexpr i32 MUSTER = 20;                       // seconds before the map opens
  static constexpr i32 NEEDED_GIFTS = 12, OWN_GIFTS = 5;  // donations for a random event in a city
  Wait muster;                                            // until the map opens
  bool knowsRules = false;
  Wait fight, day, supplies, harvest;
  i32 days = 0;
  std::map<i32, i32> damage;  // damage to the capitals
  std::array<i32, static_cast<std::size_t>(JiudingDeed::All)> deeds{};
  std::set<i32> duties, steps;  // claimed rewards
  i32 material = 240;
  std::map<i32, JiudingCity> cities;
  i32 gifts = 9, ownGifts = 0;
  bool hasBeatenHost = false;  // whether the hidden army has been defeated
  i32& done(JiudingDeed deed) { return deeds.at(static_cast<std::size_t>(deed)); }
  i32 highestLevel() const { return JiudingCity::DAY_LEVELS * days; }  // maximum level of a city today
  JiudingCity cityAt(i32 cityId) const {
    const auto at = cities.find(cityId);
    return at == cities.end() ? JiudingCity{} : at->second;
  }
};
JiudingWar& warOf(Session& player);
List<i32> provincesOf(Session& player);    // provinces held by the player's country
inline constexpr i32 FALLEN_CAPITAL = 10;  // reward value of a conquered capital
List<BonusInfoData> prizeWorth(i32 worth);
void enterJiudingMap(Session& player);

}  // namespace realm
