#pragma once
#include <set>

#include "game/base/timer_clock.h"
#include "game/constant/activity_type.h"
#include "game/model/session_model.h"
#include "game/net/message/activity.h"
#include "game/net/message/colony.h"

namespace game {

// The activities of the player's country, its farming colonies, and the tabs that depend on them.
class ActivityManager final : public SessionModel<ActivityManager> {
 public:
  List<ActivityInfoData> activities;  // sorted by status
  bool isRunning() const;             // true if an activity is not over
  bool inActTime() const;             // true if an activity is in progress
  bool needTip() const;               // true if an activity is in progress or a bonus is available
  bool hasRunningActivity(i32 activityType) const;
  // The running activity among these that is a fight for the city, if any.
  static const ActivityInfoData* fightFor(const List<ActivityInfoData>& activities, i32 cityId);
  bool hasAtkAndDefTaskByCityId(i32 cityId) const { return fightFor(activities, cityId) != nullptr; }

  List<ColonyCityMsgInfoData> colonyCitieData;
  Ref<TimerClock> _tunTianEventTime;  // remaining time of the colonies' current stage
  i32 curTunTianLeftTime = 0;
  bool hasRandomTaskByCityId(i32 cityId) const;

  void initialize();
  void requestActivities();
  void requestColonies();
  void requestActivityPanel(i32 activityID);
  bool isNewPanelData = false;  // the server has sent the panel without a request
  void changeWangchaoTabByFunc();

  // The timed activity that belongs to a function's button.
  struct IntentionParameters {
    i32 intentionID = 0, intentionType = 0;
  };
  void saveIntentionParameters(i32 funcIndex, i32 intentionID, i32 intentionType);
  const IntentionParameters* getIntentionParameters(i32 funcIndex) const;
  void enter(const IntentionParameters& activity);  // called when its panel arrives
  // Whether the player has entered this activity and its panel had not come yet. Now it has.
  bool takeEntry(i32 intentionID) { return withoutPanel_.erase(intentionID) > 0; }
  // The kind of an activity, because many panels do not repeat it. 0 if the player has not entered it.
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
  std::set<i32> withoutPanel_;  // the activities that the player has entered
};

}  // namespace game
