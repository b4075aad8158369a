#pragma once
#include "engine/display/touch.h"
#include "game/module/cross/resourceWorld/resource_battle_area_item.h"

namespace game {

// The field of the resource war: areas in a diamond grid on painted ground, which a finger drags about.
class ResourceBattleMap final : public Container {
 public:
  ResourceBattleMap();

  void addEvents();
  void removeEvents();

  void makeItem(i32 num);     // the grid, empty
  void upDateByDictionary();  // all areas of the model; looks at the player's own
  void upDateByArray(const List<ResourceAreaInfoData>& areas);
  void upDateMineIcon(const List<TeamMemberInfoData>& members);
  void remove();

  bool moveById(i32 id);                  // looks at an area and selects it; false when there is none
  void move(float smallX, float smallY);  // to a point of the small map
  void fitStage();
  bool coversStage() const;
  ResourceBattleAreaItem* getAreaPoint(const Text& name) const;  // "2_1": row 2, column 1
  DisplayObject* hitTest(Point local) override;  // the ground between the areas can be dragged as well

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

  Container *ground_, *areas_;
  Group* levels_;
  float maxWidth_ = 0, maxHeight_ = 0;
  i32 side_ = 0;  // cells
  List<ResourceBattleAreaItem*> items_;
  Weak<ResourceBattleAreaItem> mainArea_, selecetdItem_;
  List<ResourceBattleAreaItem*> canMineArray_, canBattleArray_;

  int finger_ = -1;
  Point start_, old_;  // where it came down, and where it was when the map last followed it
  bool hasMoved_ = false;
  Point culledAt_;
};

}  // namespace game
