#pragma once
#include "game/module/cross/resourceWorld/war_piece.h"

namespace game {

class CrossCountryResBattle;
class CrossCountryResMap;
class ResourceBattleMap;

// Slides in from the right edge: the field in small, or the war team at its mines.
class CrossCountryRight final : public WarPiece {
 public:
  static constexpr float HEIGHT = 640, TABS = 53, OPEN = 480;
  explicit CrossCountryRight(ResourceBattleMap& bigMap);

  i32 _openPos = 0, _closePos = 0;  // its x
  void initMap();                   // there is a new grid
  void clear();                     // shut at once

 private:
  void showMap();
  void showArmy();
  void exploit();
  void showExploit();
  void moveTo(i32 target);

  GButton *_mapBtn, *battleBtn, *yjBtn;
  CrossCountryResMap* map;
  CrossCountryResBattle* battle;
};

}  // namespace game
