/*
 * Serves the hub of timed activities. Features register theirs through RunningActivity objects,
 * which fill one map by type; the list, the details, entering and claiming then look them up
 * there. What an activity can do depends on which of its functions are set.
 */
#include "practice/features/events/excitingActivity/activities.h"

#include "practice/server/words.h"

namespace practice {
namespace {

using namespace IntentionCGMessage;
using namespace IntentionGCMessage;

constexpr i8 SHOWS_ENTRANCE = 0, SHOWS_REWARDS = 1;

// The map is made on first use, because RunningActivity objects in other source files may be
// constructed before a global defined here.
std::map<i32, Activity>& activities() {
  static std::map<i32, Activity> byType;
  return byType;
}

const Activity* activityOf(i32 type) {
  auto at = activities().find(type);
  return at == activities().end() ? nullptr : &at->second;
}

void sendList(Session& player) {
  List<IntentionCaptionInfoData> captions;
  for (const auto& [type, activity] : activities())
    captions.push_back({.intentionType = type,
                        .intentionId = Activity::INSTANCE,
                        .name = say(player, activity.name),
                        .weight = activity.weight});
  player.send(GC_INTENTIONB_LIST, {.captions = captions});
}

// An activity with a rewards function is shown with its rewards, the others with an entrance and
// an empty list. An unknown type gets no answer.
void sendDetail(Session& player, i32 type) {
  const Activity* activity = activityOf(type);
  if (!activity) return;
  player.send(GC_INTENTIONB_DETAIL,
              {.intentionType = type,
               .intentionId = Activity::INSTANCE,
               .desc = say(player, activity->desc),
               .showType = activity->rewards ? SHOWS_REWARDS : SHOWS_ENTRANCE,
               .rewards = activity->rewards ? activity->rewards(player) : List<IntentionRewardInfoData>(),
               .timerTitle = say(player, "Ends in | 剩余时间"),
               .leftTime = Activity::SECONDS_LEFT,
               .buttonName = say(player, "Take part | 参加")});
}

}  // namespace

RunningActivity::RunningActivity(Activity activity) {
  // The type is a plain number that the move leaves intact, so it can still serve as key. emplace
  // keeps the entry already there, so a second activity of the same type is dropped.
  activities().emplace(activity.type, std::move(activity));
}

ANSWERS {
  server.on(CG_INTENTION_PANEL, sendList);
  server.on(CG_INTENTIONB_DETAIL, sendDetail);
  server.on(CG_INTENTIONB_IN, [](Session& player, i32 type) {
    // enter may be unset, and calling an empty std::function throws.
    if (const Activity* activity = activityOf(type); activity && activity->enter) activity->enter(player);
  });
  server.on(CG_INTENTIONB_REWARD, [](Session& player, i32 type, i32, i8 rewardId) {
    if (const Activity* activity = activityOf(type); activity && activity->claim)
      activity->claim(player, rewardId);
    // Sent after the claim, so that the rewards are computed again with its effect.
    sendDetail(player, type);
  });
}

}  // namespace practice
