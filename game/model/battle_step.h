#pragma once
#include <variant>

#include "game/net/message/battle.h"

// The steps of a battle that the server has sent and the screen has not displayed yet. The server does not
// wait for the screen, so each step contains all data it needs.
namespace game::BattleStep {

struct Entrance {
  HeroBattleInfoData hero;
  List<HeroSoldierData> soldiers;
};
struct Tips {
  Long heroUUID;
  List<BattleTipInfoData> tips;
};
// The heroes can choose their next action.
struct Choice {
  Long heroUUIDs[2];
  i64 deadline = 0;  // by Clock::millis(); 0 if the server has sent none
};
using Round = BattleResultData;
struct Spoils {
  List<BonusInfoData> bonuses;
};
// A hero has left the field, defeated or not.
struct Exit {
  i8 location = 0;
  Long heroUUID;
};
struct Finish {};

using Any = std::variant<Entrance, Tips, Choice, Round, Spoils, Exit, Finish>;

}  // namespace game::BattleStep
