#pragma once
#include "game/model/world/world_model.h"

namespace game {

// Drives the automatic battle of one map: once a second it sends what the player would send by hand. Whether
// the server runs one is the model's isInHangup.
class HangupMediator final : public Model {
 public:
  static HangupMediator& of(const WorldModel& model);
  static HangupMediator& current();  // of the map that the player is on
  // Of the map that a message of the server speaks of. One that names none answers what has just been asked;
  // else it speaks of the map on which heroes fight by themselves, or of the one that the player is on.
  static HangupMediator& toldBy(i32 cross, const Extra& extra, bool isAssistant);
  explicit HangupMediator(WorldModel& model);
  static bool checkSoldierInHangup(i32 heroId);

  enum State { RUNNING = 1, STOPPED, ASSISTANT_RUNNING, ASSISTANT_STOPPED };
  void applyState(i32 state);  // as the server tells it; any other hides the map's icon

  void openHangupBeginPanel(bool isattrack);  // for the model's current city
  void openHangupPanel();
  void startHangup(const List<Ref<UserHeroData>>& selectedheros);
  void startAutoAssist(i32 cityId);
  void doStartHangup(i32 leftTime, bool isattrack);
  bool isCityAtCopyActivity() const;

  void stopHangup();
  void stopHangupByCityId(i32 cityId);
  void doStopHangup();  // without telling the server
  void clearMoveData();

  WorldModel& model;
  const ClockKey clockName;  // runs while the driver does
  i32 targetCityId = 0;
  CityData cityData;  // of the target
  bool isAttrack = false;
  bool canUseGoldRecruit = true;

 private:
  // Lets an action happen at its first chance, and then skip so many.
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

  i32 newSoldierState_ = 0;  // the bit of the heroes who are driven
  Pace slaveFlags_{3}, recruitFlags_{3}, idleFlags_{3}, battleFlags_{10};
  std::unordered_map<i32, Watch> moveFlags_;  // by hero
  i64 lastTick_ = 0;
  i64 answerDue_ = 0;
};

}  // namespace game
