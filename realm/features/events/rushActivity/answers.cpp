/*
 * Shows a player's progress towards level 90 and pays 50'000 experience for getting there. The
 * ladder decides whether the prize can be claimed, and sendPanel uses its state to choose between
 * the prize message and the table of grades. Opening the activity and claiming both end in
 * sendPanel, so the client sees the state after the request.
 */
#include "game/constant/window_type.h"
#include "game/net/message/intention_challenges.h"
#include "realm/features/events/excitingActivity/activities.h"
#include "realm/features/rewards/common/ladders.h"
#include "realm/features/rewards/common/refusal.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace IntentionGCMessage;

// The grades lie at 50, 60, 70, 80 and 90. The last one is the target: 40 + 5 * 10.
constexpr i32 GRADES = 5, FROM = 40, APART = 10, TARGET = FROM + GRADES * APART;

// There is one step, so both functions ignore its number. The 50'000 is written again in the two
// messages and has to match them.
const Ladder race{{"rushLevel", 1, [](Session& player, i32) { return levelOf(player) >= TARGET; },
                   [](i32) {
                     return List<BonusInfoData>{{CapitalType::EXP, 50'000}};
                   }}};

void sendPanel(Session& player) {
  // A state above 0 replaces the grade table with the prize message. That message counts states
  // one higher, so 1 is sent as 2.
  const i32 level = levelOf(player), state = race.state(player, 1);
  if (state > 0)
    return player.send(GC_RUSH_UP_LEVEL_INTENTION_REWARD,
                       {.intentionId = Activity::INSTANCE,
                        .title = say(player, "You have won the race! | 冲级成功！"),
                        .beginLevel = std::to_string(FROM),
                        .endLevel = std::to_string(TARGET),
                        .rewardExp = 50'000,
                        .drawState = static_cast<i8>(state + 1)});
  List<RushUpLevelGradeData> grades;
  for (i32 grade = 1; grade <= GRADES; ++grade) {
    // Grade 2 needs 40 + 2 * 10 = 60 and is listed with 20'000.
    const i32 needed = FROM + grade * APART;
    grades.push_back({.gradeRequireLevelStr = std::to_string(needed),
                      .rewardExp = 10'000 * grade,
                      .achiveState = say(player, level >= needed ? "Reached | 已达成" : "Not yet | 未达成")});
  }
  player.send(GC_RUSH_UP_LEVEL_INTENTION, {.intentionId = Activity::INSTANCE,
                                           .leftTime = Activity::secondsLeft(player),
                                           .rewardExp = 50'000,
                                           .beginLevel = std::to_string(FROM),
                                           .targetLevel = std::to_string(TARGET),
                                           .currentLevel = std::to_string(level),
                                           .gradeTableList = grades});
}

const RunningActivity rush{
    {.type = WindowType::WINDOW_RUSH_ACTIVITY,
     .name = "The Level Race | 冲级竞赛",
     .desc = "Reach the target level in time, and all the experience of the race is yours. | "
             "限时内达到目标等级，即可领取全部竞赛经验。",
     .enter = sendPanel}};

}  // namespace

ANSWERS {
  server.on(IntentionCGMessage::CG_DRAW_RUSH_UP_REWARD, [](Session& player) {
    if (!race.claim(player, 1)) refuseClaim(player);
    sendPanel(player);
  });
}

}  // namespace realm
