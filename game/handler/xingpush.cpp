#include "game/net/message/xingpush.h"

#include "framework/managers/system_manager.h"
#include "game/constant/application_cmd.h"
#include "game/model/player_model_locator.h"
#include "game/model/session_model.h"
#include "game/service/sdk/services.h"

namespace game {
namespace {
using namespace ApplicationCMD;

const char* pushService() { return SystemManager::isIOS() ? "IosXgExtension" : "XinGeExtension"; }
bool hasPushService() { return !SystemManager::isPC() && bridgeOfService(pushService()).hasContext(); }

// Registers the device with the push service, which the server then tells what to send.
void registerPhone() {
  if (!hasPushService()) return;
  if (!SystemManager::isIOS())
    callService(pushService(), "register");
  else if (!sdkSetting("XgAppId").empty())
    callService(pushService(), "startApp", {sdkSetting("XgAppId"), sdkSetting("XgAppKey")});
  XingpushCGMessage::CG_GET_ALL_TAGS();
  XingpushCGMessage::CG_GET_XING_TIME_INTERVAL();
}
const AlwaysHears entering{ON_GAME_ENTER, registerPhone};

// The push service selects devices by these tags.
void changeTags(const char* operation, const List<Text>& tags) {
  if (SystemManager::isPC()) return;
  for (const Text& tag : tags) callService(pushService(), operation, {tag});
}

struct TimedNotices final : SessionModel<TimedNotices> {
  List<TimeIntervalModelData> intervals;
  i64 since = 0;
};
const AlwaysHears intervals{GC_XING_TIME_INTERVAL, [](const auto& reply) {
                              TimedNotices::instance().intervals = reply.intervals;
                              TimedNotices::instance().since = Clock::millis();
                            }};

void schedule(const TimeIntervalModelData& notice, i32 number, i64 seconds) {
  if (SystemManager::isIOS())
    return void(callService(pushService(), "localNotification",
                            {std::to_string(seconds), player().roleUUIDStr, number, notice.noticeInfo}));
  constexpr i64 MINUTE = 60'000;  // the service schedules in whole minutes and ignores times in the past
  const auto due = Clock::localDate(Clock::now() + seconds * 1000 + MINUTE - 1);
  const auto twoDigits = [](i32 number) { return (number < 10 ? "0" : "") + std::to_string(number); };
  callService(pushService(), "addLocalNotification",
              {"1", notice.noticeTitle, notice.noticeInfo,
               std::to_string(due.year) + twoDigits(due.month + 1) + twoDigits(due.day), twoDigits(due.hours),
               twoDigits(due.minutes), "0"});
}

// Schedules local notifications when the player leaves the application; while he plays, he sees the events
// themselves.
void onLeave() {
  const TimedNotices& notices = TimedNotices::instance();
  if (!hasPushService()) return;
  const i64 passed = (Clock::millis() - notices.since) / 1000;
  for (i32 number = 0; const TimeIntervalModelData& notice : notices.intervals) {
    ++number;
    // Provisional: the interval is in seconds, as most times on the wire.
    if (notice.timeInterval > 0) schedule(notice, number, notice.timeInterval - passed % notice.timeInterval);
  }
}
void onReturn() {
  if (hasPushService())
    callService(pushService(), SystemManager::isIOS() ? "clearLocalNotifications" : "clearLocalNotification");
}
const AlwaysHears leaving{ON_GAME_DEACTIVATE, onLeave};
const AlwaysHears returning{ON_GAME_ACTIVATE, onReturn};

}  // namespace

RECEIVE(XingpushGCMessage)
    .on(GC_ADD_TAGS, [](const auto& reply) { changeTags("setTag", reply.tags); })
    .on(GC_DEL_TAGS,
        [](const auto& reply) { changeTags(SystemManager::isIOS() ? "delTag" : "deleteTag", reply.tags); });

}  // namespace game
