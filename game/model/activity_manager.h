#pragma once
#include "game/base/timer_clock.h"
#include "game/constant/activity_type.h"
#include "game/model/session_model.h"
#include "game/net/message/activity.h"
#include "game/net/message/colony.h"

namespace game {

// The activities of the player's country, its farming colonies, and the tabs that come and go with them.
class ActivityManager final : public SessionModel<ActivityManager> {
 public:
  List<ActivityInfoData> activities;  // by status
  bool isRunning() const;             // some are not over
  bool inActTime() const;             // one is in progress
  bool needTip() const;               // that, or a bonus waits
  bool hasRunningActivity(i32 activityType) const;
  bool hasAtkAndDefTaskByCityId(i32 cityId) const;
  List<i32> CITY_ATK_DEF;  // the cities that the map has marked for one

  List<ColonyCityMsgInfoData> colonyCitieData;
  Ref<TimerClock> _tunTianEventTime;  // of the colonies' stage
  i32 curTunTianLeftTime = 0;
  bool hasRandomTaskByCityId(i32 cityId) const;

  void initialize();
  void requestActivities();
  void requestColonies();
  void requestActivityPanel(i32 activityID);
  bool isNewPanelData = false;  // the panel has come unasked
  void changeWangchaoTabByFunc();

  // The timed activity behind a function's button.
  struct IntentionParameters {
    i32 intentionID = 0, intentionType = 0;
  };
  void saveIntentionParameters(i32 funcIndex, i32 intentionID, i32 intentionType);
  const IntentionParameters* getIntentionParameters(i32 funcIndex) const;
  void enter(const IntentionParameters& activity);  // its panel comes
  // Many panels do not name their kind again. 0 for an activity that the player has not entered.
  i32 kindOf(i32 intentionID) const {
    return entered_.intentionID == intentionID ? entered_.intentionType : 0;
  }

 private:
  void onActivities(const Of<ActivityGCMessage::GC_ACTIVITY_LIST>& reply);
  void onColonies(const Of<ColonyGCMessage::GC_COLONY_CITY>& reply);
  void showTabs();
  void showCountryTabs();
  void showCrossTeamTabs();
  void showOrderShop();

  std::unordered_map<i32, IntentionParameters> intentions_;
  IntentionParameters entered_;
};

}  // namespace game
