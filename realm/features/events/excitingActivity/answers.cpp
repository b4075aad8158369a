/*
 * Runs the activity hub from a registry that RunningActivity objects fill while the program
 * starts. The client asks for the list, then for the details of one activity, and from there
 * enters it or claims a reward. All activities share one clock per player: secondsLeft restarts it
 * when it has run out and counts the new period in Rounds. The hub's badges come from that count
 * and from the rewards that wait on the ladders.
 */
#include "engine/codec/json.h"
#include "game/constant/game_func_type.h"
#include "realm/features/events/excitingActivity/activities.h"
#include "realm/features/events/excitingEvent/groups.h"
#include "realm/features/rewards/common/ladders.h"
#include "realm/features/rewards/common/refusal.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/waiting.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace IntentionCGMessage;
using namespace IntentionGCMessage;

// The map is created on first use. RunningActivity objects in other source files may be
// constructed before the globals of this one, so a plain global map might not exist yet.
std::map<i32, Activity>& activities() {
  static std::map<i32, Activity> byType;
  return byType;
}

// Types come from client messages, so an unknown one gives null and callers must test for it. The
// pointer stays valid because a std::map does not move its entries.
const Activity* activityOf(i32 type) {
  auto at = activities().find(type);
  return at == activities().end() ? nullptr : &at->second;
}

// An activity without a ladder has no red point, even if it sets its own claim function.
bool waits(Session& player, const Activity& activity) {
  return activity.ladder && !activity.ladder->waiting(player).empty();
}

// Captions go out in the order of their types. The weight is sent along with each one and does not
// sort the list here.
void sendList(Session& player) {
  List<IntentionCaptionInfoData> captions;
  for (const auto& [type, activity] : activities()) {
    captions.push_back({.intentionType = type,
                        .intentionId = Activity::INSTANCE,
                        .markId = activity.mark,
                        .name = say(player, activity.name),
                        .weight = activity.weight,
                        .extraInfo = writeJson(Value::table({{"redPoint", waits(player, activity)}}))});
  }
  player.send(GC_INTENTIONB_LIST, {.captions = captions});
  sendGroups(player);
}

IntentionRewardDetailData prizeOf(const BonusInfoData& bonus) {
  // The icon tells the two kinds of prize apart: a currency has none and is identified by its
  // bonusType number.
  const Text icon = bonus.extraInfo["icon"].toText();
  return icon.empty() ? IntentionRewardDetailData{.prizeType = PrizeType::TYPE_MATERIAL,
                                                  .iconId = std::to_string(bonus.bonusType),
                                                  .amount = bonus.bonusValue}
                      : IntentionRewardDetailData{.prizeType = PrizeType::TYPE_ITEM,
                                                  .iconId = icon,
                                                  .amount = bonus.bonusValue,
                                                  .extraInfo = bonus.extraInfo};
}

void sendDetail(Session& player, i32 type) {
  const Activity* activity = activityOf(type);
  if (!activity) return;
  const Ladder* ladder = activity->ladder;
  List<IntentionRewardInfoData> rewards;
  if (ladder)
    rewards = ladder->rows<IntentionRewardInfoData>(player, [&](i32 step, i32 state, const auto& bonuses) {
      // The client's states are one higher than the ladder's, so state 0 is sent as 1. Steps must
      // fit into an i8, because the client sends rewardId back to claim the reward.
      IntentionRewardInfoData reward{.title = say(player, activity->goal, step),
                                     .state = static_cast<i8>(state + 1),
                                     .rewardId = static_cast<i8>(step)};
      for (const BonusInfoData& bonus : bonuses) reward.rewardDetails.push_back(prizeOf(bonus));
      return reward;
    });
  // A ladder selects the page with rewards. An activity without enter gets an empty button name,
  // since there is nothing to open.
  player.send(GC_INTENTIONB_DETAIL,
              {.intentionType = type,
               .intentionId = Activity::INSTANCE,
               .desc = say(player, activity->desc),
               .showType = ladder ? ActivityPage::WITH_REWARDS[0] : ActivityPage::WITH_ENTRANCE[0],
               .rewards = rewards,
               .timerTitle = say(player, "Ends in | 剩余时间"),
               .leftTime = Activity::secondsLeft(player),
               .buttonName = activity->enter ? say(player, activity->button) : Text()});
}

// The badge counts activities with something to claim, not single rewards.
const Waiting rewards{GameFuncType::GAME_ACTIVITY, [](Session& player) {
                        return static_cast<i32>(std::ranges::count_if(
                            activities(), [&](const auto& entry) { return waits(player, entry.second); }));
                      }};

// Activities restart every three days and are marked as new until the player opens the hub.
struct Rounds {
  // last is the number of the current period, and seen is the period in which the player last
  // opened the hub.
  i32 last = 0, seen = 0;
};
const Waiting news{GameFuncType::GAME_ACTIVITY,
                   [](Session& player) {
                     // Called for its side effect: if the period is over, this starts the next one
                     // and raises last before the two numbers are compared.
                     Activity::secondsLeft(player);
                     const Rounds& rounds = kept<Rounds>(player, "activityRounds");
                     // All activities restart together, so either all of them are new or none is.
                     return rounds.last > rounds.seen ? static_cast<i32>(activities().size()) : 0;
                   },
                   Waiting::Counts};

}  // namespace

i32 Activity::secondsLeft(Session& player) {
  Wait& end = kept<Wait>(player, "activitiesEnd");
  // However long the player was away, one call starts one new period. The second period raises
  // last to 2 while seen is still 1, which makes the activities new until the hub is opened.
  if (end.isOver(player)) {
    end.set(player, 3 * 24 * 3600);
    Rounds& rounds = kept<Rounds>(player, "activityRounds");
    // The activities that already run at the first login are not new.
    if (++rounds.last == 1) rounds.seen = 1;
  }
  return end.left(player);
}

RunningActivity::RunningActivity(Activity activity) {
  // emplace keeps the first entry and ignores a second one with the same type, so each activity
  // needs its own type. The move leaves the i32 key unchanged.
  activities().emplace(activity.type, std::move(activity));
}
void showActivity(Session& player, i32 type) { sendDetail(player, type); }

ANSWERS {
  watch(server, GameFuncType::GAME_ACTIVITY, Activity::secondsLeft);
  server.on(CG_INTENTION_PANEL, [](Session& player) {
    Rounds& rounds = kept<Rounds>(player, "activityRounds");
    // Marking the period as seen ends the news badge.
    rounds.seen = rounds.last;
    sendList(player);
  });
  server.on(CG_INTENTIONB_DETAIL, sendDetail);
  server.on(CG_INTENTIONB_IN, [](Session& player, i32 type) {
    if (const Activity* activity = activityOf(type); activity && activity->enter) activity->enter(player);
  });
  server.on(CG_INTENTIONB_REWARD, [](Session& player, i32 type, i32, i8 rewardId) {
    const Activity* activity = activityOf(type);
    if (!activity) return;
    // An activity with its own claim function handles the whole request, including the reply.
    if (activity->claim) return activity->claim(player, rewardId);
    if (activity->ladder && !activity->ladder->claim(player, rewardId)) refuseClaim(player);
    // The details are sent after a refusal too, so the client shows the current state of each
    // reward.
    sendDetail(player, type);
  });
}

}  // namespace realm
