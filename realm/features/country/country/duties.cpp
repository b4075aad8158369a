/*
 * Supplies what the features of a country's duties share: tables chosen by the player's country,
 * the king's name, donations, and attacks on border cities. A donation runs through
 * Collection::receive, which checks the goal, the cooldown and the payment before it changes
 * anything. An attack starts with borderCityOf, whose result attackOn marks as fighting and
 * reports. The rewards for a standing are built in standingOf, and rankRewards flattens them into
 * one list.
 */
#include "realm/features/country/country/duties.h"

#include "engine/core/clock.h"
#include "realm/server/heroes.h"

namespace realm {

const Homeland& homelandOf(Session& player) {
  static const Homeland OF_COUNTRY[] = {
      {{3, 23, 26, 2}, {18, 17}, 27, 25, 31, 56, 24, 26, {{{22, 29}, {4, 6}, {31, 46}}}},     // Wei
      {{5, 35, 6, 34}, {35, 38}, 37, 33, 39, 58, 36, 6, {{{34, 29}, {6, 25}, {37, 14}}}},     // Shu
      {{9, 49, 10, 51}, {12, 11}, 48, 50, 52, 60, 46, 10, {{{47, 13}, {12, 32}, {50, 14}}}},  // Wu
  };
  // Countries count from 1 and rows from 0. A value outside 1 to 3 gets the nearest row, so 0
  // reads the first and 7 the last.
  return OF_COUNTRY[std::clamp<i32>(player.role().info.country, 1, 3) - 1];
}

King kingOf(Session& player, i32 country) {
  constexpr i32 KINGS[] = {Roster::CAO_CAO, Roster::LIU_BEI, Roster::SUN_QUAN}, THRONE = 1, HOLDER = 3;
  if (country == player.role().info.country && player.number(RoleProperties::ROLEBASE_PALACE_ID) == THRONE &&
      player.number(RoleProperties::ROLEBASE_OFFICIAL_LEVEL) == HOLDER)
    return {player.role().info.name, player.role().info.icon};
  const i32 king = KINGS[std::clamp(country, 1, 3) - 1];
  return {say(player, findFigure(king)->name), king};
}
King kingOf(Session& player) { return kingOf(player, player.role().info.country); }

bool Collection::receive(Session& player, i32 exp) {
  if (isFull()) return tell(player, "The goal has been reached. | 已经筹满"), false;
  // The payment comes last, so a donor who is still cooling down loses nothing. Donations in quick
  // succession bring the wait to 600, 1200 and 1800 seconds; the next one is possible once 1500 or
  // less are left.
  if (cooldown.left(player) > LIMIT || !take(player, {{static_cast<i16>(currency), perTime}})) return false;
  // The last donation costs its full price but counts only up to the goal: 9500 + 1000 becomes
  // 10,000.
  given = std::min(given + perTime, needed);
  cooldown.add(player, COOLDOWN);
  reward(player, {{CapitalType::EXP, exp}});
  return true;
}

Collection* collectionOf(std::span<Collection> collections, i32 currency) {
  const auto found = std::ranges::find(collections, currency, &Collection::currency);
  return found == collections.end() ? nullptr : &*found;
}

i32& blocsFounded(Session& player) { return keptToday<i32>(player, "blocsFounded"); }

Text timeOfDay() {
  const Clock::Date now = Clock::localDate();
  const Text minutes = std::to_string(now.minutes);
  return std::to_string(now.hours) + (minutes.size() < 2 ? ":0" : ":") + minutes;
}

i32 borderCityOf(Session& player, i32 country) {
  const Map& map = mapOf(player);
  const auto isOurs = [&](i32 cityId) { return map.cities.contains(cityId) && isOwn(player, map, cityId); };
  for (i32 cityId : citiesOf(map, country))
    if (!map.cities.at(cityId).fighting && std::ranges::count(map.capitals, cityId) == 0 &&
        std::ranges::any_of(map.files->neighbours(cityId), isOurs))
      return cityId;
  return 0;
}

Text attackOn(Session& player, i32 country) {
  const i32 cityId = borderCityOf(player, country);
  if (cityId == 0) return {};
  Map& map = mapOf(player);
  // The mark also makes borderCityOf pass over this city in later calls.
  map.cities.at(cityId).fighting = 1;
  tellCity(player, map, cityId);
  return map.nameOf(cityId);
}

CharacterRankInfoData standingOf(bool isRanked, bool isPaid) {
  constexpr i32 VANGUARD = 9001;
  if (!isRanked) return {};
  return {.rankIndex = "4",
          .title = VANGUARD,
          .rankBonuses = {{CapitalType::SILVER, 8000}, {CapitalType::FOOD, 5000}},
          .extraRankBonuses = {itemBonus(ItemId::CHEST)},
          .bonusReceived = isPaid,
          .hasExtraBonus = isPaid};
}

List<BonusInfoData> rankRewards() {
  CharacterRankInfoData standing = standingOf(true, true);
  std::ranges::move(standing.extraRankBonuses, std::back_inserter(standing.rankBonuses));
  return standing.rankBonuses;
}

}  // namespace realm
