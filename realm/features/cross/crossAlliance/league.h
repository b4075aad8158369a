#pragma once
#include "realm/server/phases.h"

namespace realm {

enum LeagueStage { SIGN_UP, VOTE, RESIGNATION, MUSTER, BATTLE, RESULT };

// The league war from the view of one player. The player is always elected leader.
struct League {
  static constexpr i32 LORDS = 10, POSTS = 5;
  Phases phases{{60, 60, 20, 40, 1800, 120}};
  i32 season = 0, stage = SIGN_UP;  // the last values sent to the player
  bool hasSignedUp = false, hasFought = false, isNamed = false;
  Text vote;  // id of the member for whom the player has voted
  Text name;
  std::map<i32, i64> taken;                                    // time of conquest by timeOf(), by city
  std::array<i32, LORDS> order{0, 1, 2, 3, 4, 5, 6, 7, 8, 9};  // the first five hold the posts
};
inline const Phased<League> leagueOf{"league"};
Text leagueName(Session& player, i32 n);  // n = 0 is the player's own league
void enterLeagueMap(Session& player);

}  // namespace realm
