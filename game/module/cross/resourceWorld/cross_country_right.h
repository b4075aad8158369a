#pragma once
#include "game/module/cross/resourceWorld/war_piece.h"

namespace game {

class CrossCountryResBattle;
class CrossCountryResMap;
class ResourceBattleMap;

// A panel that slides in from the right edge. It shows the small map or the war team's mines.
class CrossCountryRight final : public WarPiece {
 public:
  static constexpr float HEIGHT = 640, TABS = 53, OPEN = 480;
  explicit CrossCountryRight(ResourceBattleMap& bigMap);

  i32 _openPos = 0, _closePos = 0;  // x positions of the open and the closed panel
  void initMap();                   // rebuilds the small map for a new grid
  void clear();                     // closes the panel without animation

 private:
  void showMap();
  void showArmy();
  void exploit();
  void showExploit();
  void moveTo(i32 target);

  GButton *_mapBtn = nullptr, *battleBtn = nullptr, *yjBtn = nullptr;
  CrossCountryResMap* map = nullptr;
  CrossCountryResBattle* battle = nullptr;
};

}  // namespace game
