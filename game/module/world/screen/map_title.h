#pragma once
#include "game/base/timer_clock.h"
#include "game/module/world/map/map_piece.h"

namespace game {

class Menu;

// The name of a map that is fought over for a time, at the top of its screen. When the time is over, all
// windows close.
class MapTitle : public MapPiece {
 public:
  explicit MapTitle(const ClockKey& clock, double redBelow = 0);
  void setData(const Text& name, i32 seconds);

 private:
  GLabel* name_ = nullptr;
  Countdown* time_ = nullptr;
};

// The calls to arms on a cross-server map, from a place of its title on to the right. They take the marks of
// their functions.
void addTokens(MapPiece& title, Point at);

// That of the team map and of the alliance map, with the calls to arms beside it. It fills itself.
class CrossCountryTeamWorldTitle final : public MapTitle {
 public:
  explicit CrossCountryTeamWorldTitle(bool isAlliance);
};

}  // namespace game
