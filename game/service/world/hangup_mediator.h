#pragma once
#include "engine/core/clock.h"
#include "game/model/world/world_model.h"

namespace game {

// Controls automatic battle on a map: once a second it sends the requests that the player would otherwise
// send. The model's isInHangup tells whether the server has it enabled.
class HangupMediator final : public Model {
 public:
  static HangupMediator& of(const WorldModel& model);
  static HangupMediator& current();  // for the player's current map
  // The mediator for the map that a server message refers to. A message without a map answers the last
  // request; otherwise it belongs to the map with running automatic battle, or to the player's current map.
  static HangupMediator& toldBy(i32 cross, const Extra& extra, bool isAssistant);
  explicit HangupMediator(WorldModel& model);
  static bool checkSoldierInHangup(i32 heroId);

  void applyState(i32 state);  // a HangupState; unknown ones hide the map's icon

  void openHangupBeginPanel(bool isattrack);  // for the model's current city
  void openHangupPanel();
  void startHangup(const List<Ref<UserHeroData>>& selectedheros);
  void startAutoAssist(i32 cityId);
  void doStartHangup(i32 leftTime, bool isattrack);
  bool isCityAtCopyActivity() const;

  void stopHangup();
  void stopHangupByCityId(i32 cityId);
  void doStopHangup();  // does not inform the server
  void clearMoveData();

  WorldModel& model;
  const ClockKey clockName;  // runs while automatic battle is active
  i32 targetCityId = 0;
  CityData cityData;  // the target
  bool isAttrack = false;
  bool canUseGoldRecruit = true;

 private:
  // Limits how often an action is repeated: permits it once and then skips this many attempts.
  struct Pace {
    i32 skips;
    std::unordered_map<i32, i32> left = {};  // by hero
    bool acts(i32 heroId);
  };
  struct Watch {
    i32 cityId, patience;
  };
  void awaitAnswer();
  void clear();
  void tick();
  void drive(const UserHeroData& hero);
  void watchMarch(const UserHeroData& hero);
  void marchOn(const UserHeroData& hero) const;
  void recruit(const UserHeroData& hero) const;

  i32 newSoldierState_ = 0;  // the state bit of heroes in automatic battle
  Pace slaveFlags_{3}, recruitFlags_{3}, idleFlags_{3}, battleFlags_{10};
  std::unordered_map<i32, Watch> moveFlags_;  // by hero
  TimerId beat_ = 0;
  i64 answerDue_ = 0;
};

}  // namespace game
