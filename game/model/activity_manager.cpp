/*
 * Keeps the activity and colony lists that the server sends, answers questions about them, and
 * shows or hides the tabs that depend on them. initialize() requests the colonies and connects the
 * function flags and server replies to the methods below. A new activity list is sorted, given
 * clocks and stored, and only then are the tabs set, because one of them is derived from the list.
 * Entering a timed activity is tracked separately, by intention ID.
 */
#include "game/model/activity_manager.h"

#include "game/base/timer_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/shell_events.h"
#include "game/constant/window_type.h"
#include "game/model/game_func_model_locator.h"
#include "game/net/message/intention.h"

namespace game {
namespace {

using namespace WindowType;

bool isInProgress(const ActivityInfoData& activity) { return activity.status == ActivityStatus::IN_PROGRESS; }
// Wider than isInProgress: every status except OVER passes.
bool isNotOver(const ActivityInfoData& activity) { return activity.status != ActivityStatus::OVER; }

// Receivers get index -1 unless the caller names one, as the cross-team tabs do.
void showTab(i32 window, bool isOpen, i32 index = -1) {
  NResponder::dispatch(ShellEvents::TAB_SET, window, isOpen, index);
}

}  // namespace

bool ActivityManager::isRunning() const { return std::ranges::any_of(activities, isNotOver); }
bool ActivityManager::inActTime() const { return std::ranges::any_of(activities, isInProgress); }

// An activity in progress gives a tip even without a bonus. One in another status that is not over
// gives a tip only while its bonus is unclaimed.
bool ActivityManager::needTip() const {
  return std::ranges::any_of(activities, [](const ActivityInfoData& activity) {
    return isInProgress(activity) || (isNotOver(activity) && activity.hasBonus && !activity.bonusReceived);
  });
}

bool ActivityManager::hasRunningActivity(i32 activityType) const {
  return std::ranges::any_of(activities, [&](const ActivityInfoData& activity) {
    return isInProgress(activity) && activity.activityType == activityType;
  });
}

const ActivityInfoData* ActivityManager::fightFor(const List<ActivityInfoData>& activities, i32 cityId) {
  auto fight = std::ranges::find_if(activities, [=](const ActivityInfoData& activity) {
    const bool isForCity = activity.activityType == ActivityType::CITY_ATK_DEF ||
                           activity.activityType == ActivityType::XIANGYANG_ZHAN;
    // The first parameter holds the city as text, so "12" matches city 12. The check for an empty
    // list must come before the access.
    return isForCity && isInProgress(activity) && !activity.parameters.empty() &&
           Value(activity.parameters[0]).toInt() == cityId;
  });
  // The pointer leads into the caller's list and must not be used after that list has been
  // replaced.
  return fight == activities.end() ? nullptr : &*fight;
}

bool ActivityManager::hasRandomTaskByCityId(i32 cityId) const {
  // The first colony's stage stands for all of them: once it is past LAST, no city has a task,
  // even if it is in the list.
  if (colonyCitieData.empty() || colonyCitieData[0].colonyStage > ColonyStage::LAST) return false;
  return functions().openTuntian &&
         std::ranges::count(colonyCitieData, cityId, &ColonyCityMsgInfoData::cityId) > 0;
}

void ActivityManager::initialize() {
  requestColonies();
  functions().bind(functions().activity, this, &ActivityManager::requestActivities);
  functions().bind(functions().tribeWarTab, this, &ActivityManager::showCountryTabs);
  // The loop goes over addresses so that *flag is the member of functions() itself and not a copy
  // of its present value.
  for (const bool* flag :
       {&functions().junziTab, &functions().openWangchao, &functions().buildTaskTab, &functions().tehuiShop})
    functions().bind(*flag, this, &ActivityManager::changeWangchaoTabByFunc);
  for (const bool* flag : {&functions().crossTeamTodayTab, &functions().crossTeamResultTab})
    functions().bind(*flag, this, &ActivityManager::showCrossTeamTabs);
  functions().bind(functions().junlingshop, this, &ActivityManager::showOrderShop);
  // The list of open functions also names tabs that depend on a flag or a running activity.
  NResponder::add(ShellEvents::TABS_LISTED, this, &ActivityManager::showTabs);
  NResponder::add(ApplicationCMD::GC_ACTIVITY_LIST, this, &ActivityManager::onActivities);
  // A stopped activity is not removed singly; the whole list is requested again.
  NResponder::add(ApplicationCMD::GC_ACTIVITY_STOP, this, &ActivityManager::requestActivities);
  NResponder::add(ApplicationCMD::GC_COLONY_CITY, this, &ActivityManager::onColonies);
}

// When the function is closed, nothing is sent and the list is emptied, so the queries above find
// no activity.
void ActivityManager::requestActivities() {
  if (functions().activity)
    ActivityCGMessage::CG_REQUEST_ACTIVITY_LIST();
  else
    set(activities, {}, true);
}

void ActivityManager::requestColonies() {
  // Until the reply arrives, hasRandomTaskByCityId returns false for every city.
  colonyCitieData.clear();
  ColonyCGMessage::CG_COLONY_CITY();
}

void ActivityManager::requestActivityPanel(i32 activityID) {
  if (!isNewPanelData) ActivityCGMessage::CG_SHOW_PANEL(activityID);
}

void ActivityManager::onActivities(const Of<ActivityGCMessage::GC_ACTIVITY_LIST>& reply) {
  // A reply may still arrive after the function was closed; storing it would refill the list that
  // requestActivities emptied.
  if (!functions().activity) return;
  List<ActivityInfoData> sorted = reply.activities;
  // Stable, so activities of equal status keep the server's order.
  std::ranges::stable_sort(sorted, {}, &ActivityInfoData::status);
  for (const ActivityInfoData& activity : sorted) {
    TimerManager::addClock({ClockType::CLOCK_ACTIVITY_TIP, activity.activityID}, activity.leftTime);
    // The size is checked first because not every activity needs to have a third parameter.
    const bool isHeld = activity.parameters.size() > 2 && !activity.parameters[2].empty();
    if (activity.activityType == ActivityType::XIANGYANG_ZHAN && isHeld)
      TimerManager::addClock(ClockType::CLOCK_XIANGYANGZHAN_HOLDTIME, activity.leftTime);
  }
  set(activities, std::move(sorted), true);
  // Must follow the assignment, since the investment tab depends on the stored activities.
  showTabs();
}

void ActivityManager::onColonies(const Of<ColonyGCMessage::GC_COLONY_CITY>& reply) {
  colonyCitieData = reply.colonyCities;
  // The first colony supplies the time for all. No colonies or a negative time give 0.
  const i32 seconds = colonyCitieData.empty() ? 0 : std::max(colonyCitieData[0].stageLeftTime, 0);
  _tunTianEventTime = TimerManager::addClock(ClockType::CLOCK_TUNTIAN, seconds);
  // Removing the callback first keeps it from being registered twice if addClock returns the clock
  // of an earlier reply.
  _tunTianEventTime->removeCallBack(this);
  _tunTianEventTime->registCallBack(this, nullptr, [this] {
    // The clock counts in milliseconds; 2,500 left becomes 2 seconds.
    if (_tunTianEventTime) curTunTianLeftTime = static_cast<i32>(_tunTianEventTime->leftTime() / 1000);
  });
  NResponder::dispatch(ApplicationCMD::COLONY_PANEL_REFRESH);
}

void ActivityManager::showTabs() {
  showCountryTabs();
  changeWangchaoTabByFunc();
  showCrossTeamTabs();
  showOrderShop();
}

void ActivityManager::showCountryTabs() {
  showTab(WINDOW_WAR, functions().tribeWarTab);
  showTab(WINDOW_INVEST, hasRunningActivity(ActivityType::INVESTMENT));
}

void ActivityManager::changeWangchaoTabByFunc() {
  showTab(WINDOW_JUNZI_PREPARE, functions().junziTab);
  showTab(WINDOW_TASK_BUILD_COUNTRY, functions().openWangchao);
  // The opposite of the line above, so one of these two tabs is open at any time.
  showTab(WINDOW_COUNTRY, !functions().openWangchao);
  showTab(WINDOW_WANGCHAO_COPY, functions().buildTaskTab);
  showTab(WINDOW_TEHUISHOP, functions().tehuiShop);
}

void ActivityManager::showCrossTeamTabs() {
  showTab(WINDOW_CROSS_CTB_TODAY_BATTLE, functions().crossTeamTodayTab, 1);
  showTab(WINDOW_CROSS_CTB_RESULT_SHOW, functions().crossTeamResultTab, 1);
}

void ActivityManager::showOrderShop() { showTab(WINDOW_MILITARY_ORDER, functions().junlingshop); }

void ActivityManager::saveIntentionParameters(i32 funcIndex, i32 intentionID, i32 intentionType) {
  // Saving again for the same function replaces its former activity.
  intentions_[funcIndex] = {intentionID, intentionType};
}

const ActivityManager::IntentionParameters* ActivityManager::getIntentionParameters(i32 funcIndex) const {
  auto found = intentions_.find(funcIndex);
  // Null if nothing was saved for the function. Otherwise the pointer leads into the map, and a
  // later save for this function changes what it shows.
  return found == intentions_.end() ? nullptr : &found->second;
}

void ActivityManager::enter(const IntentionParameters& activity) {
  // Only the latest entry is kept here, so kindOf returns 0 for an activity entered earlier.
  // withoutPanel_ keeps them all until takeEntry removes them.
  entered_ = activity;
  withoutPanel_.insert(activity.intentionID);
  IntentionCGMessage::CG_INTENTIONB_IN(activity.intentionType, activity.intentionID);
}

}  // namespace game
