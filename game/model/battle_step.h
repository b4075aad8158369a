#pragma once
#include <variant>

#include "game/net/message/battle.h"

// What the server has told of a battle and the screen has yet to show. The server does not wait for the
// screen, so each step carries all that it needs.
namespace game::BattleStep {

struct Entrance {
  HeroBattleInfoData hero;
  List<HeroSoldierData> soldiers;
};
struct Tips {
  Long heroUUID;
  List<BattleTipInfoData> tips;
};
// The heroes may choose what they do next.
struct Choice {
  Long heroUUIDs[2];
  i64 deadline = 0;  // by Clock::millis(); 0 when the server has told none
};
using Round = BattleResultData;
struct Spoils {
  List<BonusInfoData> bonuses;
};
// A hero has left the field, beaten or not.
struct Exit {
  i8 location = 0;
  Long heroUUID;
};
struct Finish {};

using Any = std::variant<Entrance, Tips, Choice, Round, Spoils, Exit, Finish>;

}  // namespace game::BattleStep
