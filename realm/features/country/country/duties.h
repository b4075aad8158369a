#pragma once
// What the country's duties share: where they lie, and that what is given to them has a cooldown.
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

// The cities of the lord's country that its duties speak of.
struct Homeland {
  List<i32> convoy;  // the road from the capital
  std::array<i32, 2> fields;
  i32 fief, friendsFief, raided, tribe, buildingSite, nextSite;
  std::array<std::pair<i32, i32>, 3> passages;  // the first begins where the heroes stand at first
};
const Homeland& homelandOf(Session& player);

// Something that the country collects.
struct Collection {
  static constexpr i32 COOLDOWN = 600, LIMIT = 1500;  // the third gift in a row is the last
  i32 currency = CapitalType::SILVER, perTime = 1000, given = 0, needed = 10'000;
  Wait cooldown = {};
  bool receive(Session& player, i32 exp);  // false when the lord cannot give
  bool isFull() const { return given >= needed; }
};
Collection* collectionOf(std::span<Collection> collections, i32 currency);

Text timeOfDay();  // "20:05"

struct King {
  Text name;
  i32 icon = 0;
};
King kingOf(Session& player, i32 country);
King kingOf(Session& player);  // the lord himself, if the throne is his

inline constexpr i32 RESET_GOLD = 10, DAILY_BLOCS = 2;
i32& blocsFounded(Session& player);  // today
CharacterRankInfoData standingOf(bool isRanked, bool isPaid);
List<BonusInfoData> rankRewards();  // all that it brings, the extra ones as well

// Where that country can be attacked from the lord's own, and nobody does yet; 0: nowhere.
i32 borderCityOf(Session& player, i32 country);
// Others of the lord's side fall upon that city, where he can join them. Gives its name, if there is one.
Text attackOn(Session& player, i32 country);

}  // namespace realm
