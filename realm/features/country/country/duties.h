#pragma once
// Shared parts of the country's duties: their locations, and donations with a cooldown.
#include <set>

#include "engine/codec/json.h"
#include "game/model/capital_type.h"
#include "game/net/message/activity.h"
#include "realm/features/world/map/maps.h"
#include "realm/server/belongings.h"
#include "realm/server/item_catalogue.h"
#include "realm/server/kept.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {

// The cities of the player's country in which the duties take place.
struct Homeland {
  List<i32> convoy;  // the route, starting at the capital
  std::array<i32, 2> fields;
  i32 fief, friendsFief, raided, tribe, buildingSite, nextSite;
  std::array<std::pair<i32, i32>, 3> passages;  // the first passage starts at the heroes' initial city
};
const Homeland& homelandOf(Session& player);

// A collection to which the players of a country donate.
struct Collection {
  // The cooldown in seconds, and the limit at which no donation is possible; it is reached with the third
  // donation in a row.
  static constexpr i32 COOLDOWN = 600, LIMIT = 1500;
  i32 currency = CapitalType::SILVER, perTime = 1000, given = 0, needed = 10'000;
  Wait cooldown = {};
  bool receive(Session& player, i32 exp);  // returns false when the player cannot donate
  bool isFull() const { return given >= needed; }
};
Collection* collectionOf(std::span<Collection> collections, i32 currency);

Text timeOfDay();  // for example "20:05"

struct King {
  Text name;
  i32 icon = 0;
};
King kingOf(Session& player, i32 country);
King kingOf(Session& player);  // of the player's own country; may be the player

inline constexpr i32 RESET_GOLD = 10, DAILY_BLOCS = 2;
i32& blocsFounded(Session& player);  // number founded today
CharacterRankInfoData standingOf(bool isRanked, bool isPaid);
List<BonusInfoData> rankRewards();  // all rewards, including the extra ones

// Returns a city of that country that can be attacked from the player's country and is not under attack, or
// 0.
i32 borderCityOf(Session& player, i32 country);
// Starts an attack by other players of the player's country, which the player can join. Returns the name of
// the city, or an empty text.
Text attackOn(Session& player, i32 country);

}  // namespace realm
