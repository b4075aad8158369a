#pragma once
#include "game/net/message/horserace.h"
#include "realm/server/game_server.h"

namespace realm {

struct Racer {
  const char* name = nullptr;  // in both languages
  i32 ranking;                 // place in the first race
  i32 looks;                   // number of its pictures, which differ in colour
};
inline constexpr Racer RACERS[] = {{"Red Hare | 赤兔", 2, 4},
                                   {"Shadowless | 绝影", 4, 2},
                                   {"White Dragon | 白龙", 1, 3},
                                   {"Thunder | 惊帆", 5, 5},
                                   {"Yellow Hoof | 爪黄飞电", 3, 1}};
inline constexpr i32 RACE_SECONDS = 24;

// Returns the place of a horse, given by index. Races are counted from 0. Two consecutive races never have
// the same winner.
i32 placeIn(i32 race, i32 horse);
// Opens the race screen with a race of five horses that started the given number of seconds ago.
void showRace(Session& player, i32 seconds = 0, i32 race = 0);

}  // namespace realm
