#pragma once
#include "game/module/world/map/map_piece.h"
#include "game/net/message/crossexpedition.h"

namespace game {

class WorldModel;

// What the war of the far army lays over its map: who fights whom, and clouds until it begins.
class FarArmyCover final : public MapPiece {
 public:
  FarArmyCover(const WorldModel& map, DisplayObject& bar);
  void update();  // to the war's state
  static void showFinishWindow();

 private:
  void createCloudMask();
  void showCamps(const Of<CrossexpeditionGCMessage::GC_CROSS_EXPEDITION_CAMP>& camps);
  void onCountdownComplete();
  static void showHeroes();
  void layOut();

  const WorldModel& map_;
  DisplayObject& bar_;
  MapPiece *clouds_ = nullptr, *sky_ = nullptr;  // the sky is scaled to cover the stage
  Countdown* countdown_ = nullptr;
  Group *title_ = nullptr, *wait_ = nullptr;
  GLabel* camps_ = nullptr;
};

}  // namespace game
