/*
 * Declares the panel for one building slot of an area, which holds either a full BuildingInfoData
 * or nothing; setData takes the whole of it or null, while updateData and hurry take only a change
 * or a remaining time.
 */
#pragma once
#include "game/component/group.h"
#include "game/net/message/area.h"

namespace game {

// A building with its production and the possible actions.
class BuildOneKeyItem final : public Group {
 public:
  static constexpr float WIDTH = 222, HEIGHT = 198;
  BuildOneKeyItem(Parts* view, i32 areaType, i32 index);
  void setData(const BuildingInfoData* building);  // null: not built yet
  void updateData(const BuildingUpdateInfoData& change);
  void hurry(i32 leftTime);
  void reset() { setData(nullptr); }
  // The reference lives no longer than the item.
  const std::optional<BuildingInfoData>& buildingInfoData() const { return building_; }

 private:
  void show();
  void showCosts();
  void act();
  const i32 areaType_, slot_;
  std::optional<BuildingInfoData> building_;
  GIcon* picture_ = nullptr;
  GLabel *name_, *level_, *output_, *cost_[2];
  Group *yield_ = nullptr, *costs_ = nullptr, *work_ = nullptr;
  Countdown* left_ = nullptr;
  StateButton* button_ = nullptr;
};

}  // namespace game
