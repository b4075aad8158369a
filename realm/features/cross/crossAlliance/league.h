#pragma once
#include "realm/server/phases.h"

namespace realm {

enum LeagueStage { SIGN_UP, VOTE, RESIGNATION, MUSTER, BATTLE, RESULT };

// The war of the leagues, as one lord goes through it. He is always elected.
struct League {
  static constexpr i32 LORDS = 10, POSTS = 5;
  Phases phases{{60, 60, 20, 40, 1800, 120}};
  i32 season = 0, stage = SIGN_UP;  // of which the lord knows
  bool hasSignedUp = false, hasFought = false, isNamed = false;
  Text vote;  // the id of the lord for whom the player has voted
  Text name;
  std::map<i32, i64> taken;                                    // when, by city
  std::array<i32, LORDS> order{0, 1, 2, 3, 4, 5, 6, 7, 8, 9};  // the first five hold the posts
};
inline const Phased<League> leagueOf{"league"};
Text leagueName(Session& player, i32 n);  // the lord's own is the first
void enterLeagueMap(Session& player);

}  // namespace realm
