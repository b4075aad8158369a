#pragma once
#include "game/module/world/map/army.h"
#include "game/service/world/world_mediator.h"

namespace engine {
class Lines;
}

namespace game {

class CityLayer;

// The player's heroes: those who march, with their roads ahead of them, and one army for each city in which
// others stand. In the dream land there is one army and no hero.
class SoldierLayer final : public ArmyLayer {
 public:
  SoldierLayer(WorldMediator& mediator, const CityLayer& cities, Container& pathContainer);
  void init();  // from the models

 private:
  struct RoadLine {
    Lines* dashes = nullptr;
    Point middle;
    float reach, end;  // from the middle; along the march
  };
  struct Marcher {
    Army* army = nullptr;
    i64 start = 0;
    List<RoadLine> road;
  };
  struct Soldier {
    i32 heroId, cityId;
    Text name;
  };
  List<Soldier> soldiers() const;
  void showMarches(const List<Soldier>& soldiers);
  void nameMarches(const List<Soldier>& soldiers);
  void showGarrisons(const List<Soldier>& soldiers);
  List<RoadLine> drawRoad(const WalkPath& walk);
  void onAdvanced() override;

  WorldMediator& mediator_;
  const CityLayer& cities_;
  Container& pathContainer_;
  std::map<i32, Marcher> marchers_;  // by hero
  std::map<i32, Army*> garrisons_;   // by city
  i32 side_ = -1;                    // whose banner they bear
};

}  // namespace game
