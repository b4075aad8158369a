#pragma once
#include "game/module/world/map/world_city_item.h"

namespace game {

// The cities of a map and the chests on its roads.
class CityLayer final : public PieceLayer {
 public:
  explicit CityLayer(WorldMediator& mediator);
  WorldCityItem* getCityItem(i32 cityId) const;
  Point centreOf(i32 cityId) const;  // the map's corner for a city that it lacks

  void resetCitys();
  void updateCity(i32 cityId);

 private:
  void initBoxes();
  const WorldModel& model_;
  std::unordered_map<i32, WorldCityItem*> cities_;
  std::unordered_map<i32, MapPiece*> boxes_;
};

// The clouds over the cities that the player has yet to open.
class FogLayer final : public PieceLayer {
 public:
  FogLayer(const WorldModel& model, const CityLayer& cities);
  void initFogs();

 private:
  struct Area {
    List<MapPiece*> clouds;
    GProgressBar* progress = nullptr;
    GLabel* percentage = nullptr;
  };
  Area cover(const FogData& fog);
  const WorldModel& model_;
  const CityLayer& cities_;
  std::map<i32, Area> areas_;
};

}  // namespace game
