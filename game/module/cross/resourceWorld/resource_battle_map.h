#pragma once
#include "engine/display/touch.h"
#include "game/module/cross/resourceWorld/resource_battle_area_item.h"

namespace game {

// The map of the resource war: a diamond grid of areas on painted ground. The player drags it with a finger.
class ResourceBattleMap final : public Container {
 public:
  ResourceBattleMap();

  void addEvents();
  void removeEvents();

  void makeItem(i32 num);     // builds the empty grid
  void upDateByDictionary();  // shows all areas of the model and centres the player's own
  void upDateByArray(const List<ResourceAreaInfoData>& areas);
  void upDateMineIcon(const List<TeamMemberInfoData>& members);
  void remove();

  bool moveById(i32 id);                  // centres and selects an area; returns false when it does not exist
  void move(float smallX, float smallY);  // centres a point of the small map
  void fitStage();
  bool coversStage() const;
  ResourceBattleAreaItem* getAreaPoint(const Text& name) const;  // "2_1": row 2, column 1
  DisplayObject* hitTest(Point local) override;  // the ground between the areas can be dragged, too

 private:
  ResourceBattleAreaItem* itemAt(i32 row, i32 column) const;
  ResourceBattleAreaItem* itemOf(const ResourceAreaInfoData& area) const;
  ResourceBattleAreaItem* itemOf(i32 areaId) const;
  void put(const ResourceAreaInfoData& area);
  void makeMapBg();
  void moveToMyArea();
  void markRing(const ResourceBattleAreaItem& mine);

  void onTouch(TouchEvent& event);
  void drag(Point finger);
  void select(DisplayObject* item);
  void moveTo(float x, float y);
  void showItem();

  Container *ground_ = nullptr, *areas_ = nullptr;
  Group* levels_ = nullptr;
  float maxWidth_ = 0, maxHeight_ = 0;
  i32 side_ = 0;  // cells per side of the grid
  List<ResourceBattleAreaItem*> items_;
  Weak<ResourceBattleAreaItem> mainArea_, selecetdItem_;
  List<ResourceBattleAreaItem*> canMineArray_, canBattleArray_;

  int finger_ = -1;
  Point start_, old_;  // finger position at touch-down, and when the map last followed it
  bool hasMoved_ = false;
  Point culledAt_;
  Point shown_;  // the stage's size when the map was placed
};

}  // namespace game
