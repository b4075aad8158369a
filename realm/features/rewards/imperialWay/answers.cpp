/*
 * Runs a reward track of periods, steps and goals, where a goal is a task with a growing target
 * and two prizes. Goal turns its three coordinates into an id for the client and the claim record,
 * and derives task, prizes and state from them, so nothing but the claims is stored under
 * "imperialWay". A claim request splits the id back into a Goal, checks that it exists, pays it if
 * claimable and then sends the panel again.
 */
#include "game/net/message/imperialway.h"
#include "realm/features/events/excitingActivity/activities.h"
#include "realm/features/rewards/common/ladders.h"
#include "realm/features/rewards/common/refusal.h"
#include "realm/server/heroes.h"

namespace realm {
namespace {

constexpr i32 OPEN_PERIODS = 2, PERIODS = 3, GOALS = 3;

// One step of the way, the same in every period: its texts, the hero shown as its icon and the
// deed that its tasks count.
struct Step {
  const char *name = nullptr, *desc = nullptr;
  i32 heroID;
  Deed deed;
};
constexpr Step ROAD[] = {
    {"Diligence | 勤政", "Those who would rule the realm are first at court. | 欲治天下，必先勤于朝政。",
     Roster::LIU_BEI, Deed::LogIn},
    {"Building | 筑城", "High walls and full granaries come before a crown. | 城高粮足，方可图大业。",
     Roster::SUN_QUAN, Deed::UpgradeBuilding},
    {"Conquest | 征伐", "The throne is won in the field. | 王业成于疆场。", Roster::CAO_CAO,
     Deed::WinBattle}};
// Follows the length of ROAD, so a new row becomes a new step. Both STEPS and GOALS must stay
// below 10, because each takes one digit of a goal's id.
constexpr i32 STEPS = std::ssize(ROAD);

// The id of a goal contains the period, the step and the position as digits.
struct Goal {
  i32 period, step, place;
  // Period 2, step 1, place 3 becomes 213. The claim handler reverses exactly this layout, so both
  // must change together.
  i32 id() const { return 100 * period + 10 * step + place; }
  // Periods that are not open yet count as missing, so an id such as 311 is refused while
  // OPEN_PERIODS is 2.
  bool exists() const {
    return period >= 1 && period <= OPEN_PERIODS && step >= 1 && step <= STEPS && place >= 1 &&
           place <= GOALS;
  }
  // Targets go on rising across periods: places 1 to 3 need 1 to 3 deeds in period 1 and 4 to 6 in
  // period 2. The step must be within 1 to STEPS, since it indexes ROAD; callers check exists() or
  // clamp first.
  Task task() const {
    return {"", ROAD[step - 1].deed, (period - 1) * GOALS + place, {plainPrize(id() % 20), richPrize(place)}};
  }
  i32 state(Session& player) const { return rewardState(player, "imperialWay", id(), task().isDone(player)); }
};

// Drives the red dot of a period. It stops at the first claimable goal, and a locked period yields
// false because its goals do not exist.
bool hasWaiting(Session& player, i32 period) {
  for (i32 step = 1; step <= STEPS; ++step)
    for (i32 place = 1; place <= GOALS; ++place)
      if (const Goal goal{period, step, place}; goal.exists() && goal.state(player) == RewardState::CLAIMABLE)
        return true;
  return false;
}

void sendPanel(Session& player, i32 wantedPeriod, i32 wantedStep) {
  // The client's choice is clamped instead of refused, so a request for period 3 shows period 2,
  // and ROAD is not read out of bounds.
  const i32 period = std::clamp(wantedPeriod, 1, OPEN_PERIODS), step = std::clamp(wantedStep, 1, STEPS);
  const Step& shown = ROAD[step - 1];
  Of<ImperialwayGCMessage::GC_IMPERIAL_WAY_PANEL> panel{.unlockTime = period,
                                                        .stepType = step,
                                                        .icon = shown.heroID,
                                                        .desc = say(player, shown.desc),
                                                        .countDown = Activity::secondsLeft(player)};
  // Locked periods are listed too, so that the client can show them as closed.
  for (i32 each = 1; each <= PERIODS; ++each)
    panel.timeList.push_back({.unlockTime = each,
                              .unlockState = each <= OPEN_PERIODS,
                              .extraInfo = hasWaiting(player, each) ? R"({"redPoint":true})" : "{}"});
  for (i32 each = 1; each <= STEPS; ++each)
    panel.titleList.push_back({each, say(player, ROAD[each - 1].name)});
  for (i32 place = 1; place <= GOALS; ++place) {
    const Goal goal{period, step, place};
    const Task task = goal.task();
    panel.rewardList.push_back({.id = goal.id(),
                                .desc = task.text(player),
                                .bonuses = task.rewards,
                                .currRate = task.done(player),
                                .distRate = task.needed,
                                .state = goal.state(player)});
  }
  player.send(ImperialwayGCMessage::GC_IMPERIAL_WAY_PANEL, panel);
}

}  // namespace

ANSWERS {
  server.on(ImperialwayCGMessage::CG_IMPERIAL_WAY_PANEL, sendPanel);
  server.on(ImperialwayCGMessage::CG_IMPERIAL_WAY_REWARD, [](Session& player, i32 id) {
    // 213 splits into 2, 1 and 3. Zero, negative or oversized ids give a coordinate out of range,
    // and the next line drops them without a reply.
    const Goal goal{id / 100, id / 10 % 10, id % 10};
    if (!goal.exists()) return;
    if (goal.state(player) == RewardState::CLAIMABLE)
      claimOnce(player, "imperialWay", id, goal.task().rewards);
    else
      refuseClaim(player);
    // Sent after a refusal as well, which brings the client back in line with the real state.
    sendPanel(player, goal.period, goal.step);
  });
  server.helps[91] = {
      "The way has three periods, which open one after another. | 帝王之路共分三期，依次开启。",
      "Claim your rewards before its time is over. | 请在活动结束前领取奖励。"};
}

}  // namespace realm
