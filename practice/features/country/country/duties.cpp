/*
 * Holds what several duties of a country build on: its table of cities, gifts to a collection, and
 * a lord's standing.
 */
#include "practice/features/country/country/duties.h"

namespace practice {

const Homeland& homelandOf(Session& player) {
  static const Homeland OF_COUNTRY[] = {
      {{3, 23, 26, 2}, {18, 17}, 27, 25, 31, 56, 24, 26, {{{22, 29}, {4, 6}, {31, 46}}}},     // Wei
      {{5, 35, 6, 34}, {35, 38}, 37, 33, 39, 58, 36, 6, {{{34, 29}, {6, 25}, {37, 14}}}},     // Shu
      {{9, 49, 10, 51}, {12, 11}, 48, 50, 52, 60, 46, 10, {{{47, 13}, {12, 32}, {50, 14}}}},  // Wu
  };
  // Countries count from 1 and rows from 0. The clamp keeps the index inside the table: 0 gets the
  // row of Wei, 4 that of Wu.
  return OF_COUNTRY[std::clamp<i32>(player.role().info.country, 1, 3) - 1];
}

bool Collection::receive(Session& player, i32 exp) {
  if (isFull()) return tell(player, say(player, "Nothing more is needed. | 已经筹满")), false;
  // The payment is tried last, so a gift refused for its cooldown costs nothing. Gifts in a row
  // meet 0, 600 and 1200 seconds and pass; the next meets 1800, above LIMIT, and must wait.
  if (cooldown.left(player) > LIMIT || !take(player, {{static_cast<i16>(currency), perTime}})) return false;
  given = std::min(given + perTime, needed);
  cooldown.add(player, COOLDOWN);
  reward(player, {{CapitalType::EXP, exp}});
  return true;
}

// The result points into the caller's own collections, so a gift through it changes them; it is
// null for a currency not collected.
Collection* collectionOf(std::span<Collection> collections, i32 currency) {
  const auto found = std::ranges::find(collections, currency, &Collection::currency);
  return found == collections.end() ? nullptr : &*found;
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

}  // namespace practice
