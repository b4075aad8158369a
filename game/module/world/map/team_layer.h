#pragma once
#include "game/module/world/map/army.h"
#include "game/net/message/bagtrans.h"

namespace game {

class CityLayer;
class WorldModel;

// What the server moves over the home map: expeditions, death armies and the countries' carriages.
class TeamLayer final : public ArmyLayer {
 public:
  TeamLayer(const WorldModel& model, const CityLayer& cities);
  void init();  // the teams, from the model's lists

 private:
  using Teams = std::map<Text, Army*>;
  struct Carriage {
    Army* army = nullptr;
    bool isRemove = false;  // at the end of its way
  };
  template <class Team>
  Army* place(Teams& teams, const char* sort, const Team& team);
  template <class Team>
  void move(Teams& teams, const char* sort, const Team& team, const List<i32>& road);
  void remove(Teams& teams, const Text& teamId);
  void updateCarriage(const Of<BagtransGCMessage::GC_BAG_TRANS_CARRIAGE>& told);
  void removeCarriage(i32 country);
  void removeCarriages();
  void onLogout();

  const WorldModel& model_;
  const CityLayer& cities_;
  Teams expeditions_, deathArmies_;
  std::map<i32, Carriage> carriages_;  // by country
};

}  // namespace game
