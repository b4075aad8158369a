/*
 * Offers three sets of tasks and adds a second reward for the number of tasks done. NOVICE has
 * boxes, WEEKLY has a score with marks, and PERSONAL has levels that each end with a chest. The
 * states of boxes, marks and levels are worked out from claimedCount, readyCount and the claims
 * under "noviceBox", "weeklyScore" and "personalLevel". The request handlers at the end claim
 * first and then send the whole panel, so the client sees the state after the claim, or the
 * unchanged state if nothing could be claimed.
 */
#include "game/constant/game_func_type.h"
#include "game/model/capital_type.h"
#include "game/net/message/baojian.h"
#include "game/net/message/personaltask.h"
#include "game/net/message/weektask.h"
#include "realm/features/rewards/common/ladders.h"
#include "realm/server/phases.h"
#include "realm/server/plain_speech.h"
#include "realm/server/realm.h"
#include "realm/server/tasks.h"
#include "realm/server/waiting.h"

// The tabs with the novice, weekly and personal tasks.

namespace realm {
namespace {

using enum Deed;
constexpr i32 GOLD = CapitalType::GOLD, SILVER = CapitalType::SILVER, WOOD = CapitalType::WOOD,
              STEEL = CapitalType::STEEL, FOOD = CapitalType::FOOD;

// Each row gives the name in two languages, the deed, how often it is needed and the rewards: "Win
// the field" asks for three WinBattle deeds and pays 30,000 silver and 10,000 wood. Tasks are
// claimed by their place in the list, counted from 1. The length of the list also sets the number
// of boxes.
const TaskList NOVICE{"novice",
                      {{"Take your seat | 初登大位", LogIn, 1, {{SILVER, 10'000}}},
                       {"Hear the people | 体察民情", SettleAffair, 2, {{FOOD, 10'000}, {GOLD, 5}}},
                       {"Gather talent | 广纳贤才", RecruitHero, 1, {{GOLD, 10}}},
                       {"Arm your heroes | 披坚执锐", WearEquipment, 1, {{STEEL, 5000}}},
                       {"Win the field | 连战连捷", WinBattle, 3, {{SILVER, 30'000}, {WOOD, 10'000}}},
                       {"Send an envoy | 遣使四方", FinishDispatch, 1, {{GOLD, 20}}}}};

// Box n opens when n tasks are complete.
List<BonusInfoData> noviceBox(i32 box) {
  // Odd boxes hold silver and even ones gold, growing with the number: box 3 gives 30,000 silver,
  // box 4 gives 40 gold.
  return {box % 2 ? BonusInfoData{SILVER, 10'000 * box} : BonusInfoData{GOLD, 10 * box}};
}
// A state of 1 means that the box can be opened, 2 that it has been opened. The test for box >= 1
// is needed because the number may come from a request: 0 or a negative number would pass the
// comparison with the claimed count.
i32 noviceBoxState(Session& player, i32 box) {
  return rewardState(player, "noviceBox", box, box >= 1 && NOVICE.claimedCount(player) >= box);
}
void openNoviceBox(Session& player, i32 box) {
  if (noviceBoxState(player, box) == 1) claimOnce(player, "noviceBox", box, noviceBox(box));
}

void sendNovicePanel(Session& player) {
  // Indexed by the state from rows, because this panel numbers its task states differently: 0
  // becomes 2, 1 stays 1 and 2 becomes 3.
  constexpr i32 STATES[] = {2, 1, 3};
  auto tasks = NOVICE.rows(player, [&](i32 id, const Task& task, i32 state) {
    return BaoJianTaskInfoMsgData{.taskId = id,
                                  .taskName = say(player, task.name) + " · " + task.text(player),
                                  .taskTarget = std::to_string(task.needed),
                                  .taskSchedule = std::to_string(task.done(player)),
                                  .taskReward = task.rewards,
                                  .taskState = STATES[state],
                                  .interfaceId = std::to_string(task.place())};
  });
  // There is one box for each task, so rows serves here only to number the boxes. The task and its
  // own state are ignored.
  auto boxes = NOVICE.rows(player, [&](i32 box, const Task&, i32) {
    const i32 state = noviceBoxState(player, box);
    return BaoJianBoxInfoMsgData{.boxId = box,
                                 .target = std::to_string(box),
                                 .percent = state != 0 ? 100 : 0,
                                 .boxReward = noviceBox(box),
                                 .state = guessed(state)};
  });
  player.send(BaojianGCMessage::GC_BAOJIAN_TASK_PANEL, {.taskInfos = tasks, .boxInfos = boxes});
}

// Keeps the number of ready tasks from the last check, so that followNovice can tell a rise from a
// fall.
struct Told {
  i32 ready = 0;
};

// Updates the mark on the home screen when a novice task can be claimed, or when all have been claimed.
void followNovice(Session& player) {
  if (!isOpen(player.role(), GameFuncType::OPEN_BAOJIAN)) return;
  const i32 ready = NOVICE.readyCount(player);
  // The exchange stores the new count and returns the old one. A rise from 0 to 1 sends the panel,
  // while a fall from 1 to 0 after a claim is only stored.
  if (std::exchange(kept<Told>(player, "noviceReady").ready, ready) < ready) sendNovicePanel(player);
  const auto boxes = static_cast<i32>(NOVICE.tasks.size());
  i32 opened = 0;
  for (i32 box = 1; box <= boxes; ++box) opened += noviceBoxState(player, box) == 2;
  // The tab closes when the last box has been opened, not when the last task has been claimed.
  // Closing it earlier would leave boxes behind.
  if (opened == boxes) closeFunction(player, GameFuncType::OPEN_BAOJIAN);
}

// Same layout as NOVICE. "Vigilance" counts the SettleEvent deeds that the random events report
// when one is finished.
const TaskList WEEKLY{"weekly",
                      {{"Diligence | 勤政", LogIn, 1, {{SILVER, 20'000}}},
                       {"Justice | 爱民", SettleAffair, 10, {{FOOD, 50'000}}},
                       {"Valour | 征战", WinBattle, 20, {{STEEL, 10'000}, {GOLD, 20}}},
                       {"Diplomacy | 出使", FinishDispatch, 5, {{GOLD, 30}}},
                       {"Vigilance | 巡边", SettleEvent, 5, {{WOOD, 40'000}}},
                       {"Renown | 扬名", FightInArena, 10, {{GOLD, 50}}}}};
// Each claimed task scores 100 and the marks are 100 apart, so the six tasks just reach the last
// mark at 600. With fewer tasks that mark would be out of reach.
constexpr i32 SCORE_OF_TASK = 100, WEEKLY_MARKS = 6;

// The player's current week: beginWeek asks it whether a new one has begun, and the panel shows
// the time left in it.
struct Week {
  Period period{Period::WEEK};
};
Period& weekOf(Session& player) { return kept<Week>(player, "week").period; }

List<BonusInfoData> weeklyReward(i32 mark) { return {{GOLD, 10 * mark}, {SILVER, 20'000 * mark}}; }
// Compares numbers of tasks instead of points, which comes to the same at 100 points a task: mark
// 3 needs three claims, shown to the client as 300, and gives 30 gold and 60,000 silver.
i32 weeklyRewardState(Session& player, i32 mark) {
  return rewardState(player, "weeklyScore", mark, mark >= 1 && WEEKLY.claimedCount(player) >= mark);
}

void sendWeeklyPanel(Session& player) {
  List<WeekTaskScoreRewardInfoMsgData> marks;
  for (i32 mark = 1; mark <= WEEKLY_MARKS; ++mark)
    marks.push_back({.rewardId = mark,
                     .rewards = weeklyReward(mark),
                     .rewardState = guessed(weeklyRewardState(player, mark)),
                     .needScore = mark * SCORE_OF_TASK});
  auto tasks = WEEKLY.rows(player, [&](i32 id, const Task& task, i32 state) {
    return WeekTaskInfoMsgData{.taskId = id,
                               .taskName = say(player, task.name),
                               .taskDes = task.text(player),
                               .taskType = 1,
                               .completionConditions = std::to_string(task.needed),
                               .completionSchedule = std::to_string(task.done(player)),
                               .taskState = guessed(state),
                               .rewards = task.rewards,
                               .score = SCORE_OF_TASK,
                               .nowStage = 1,
                               .allStage = 1};
  });
  // The score is not stored but follows from the claims: four claimed tasks make 400. A task that
  // is complete but not claimed adds nothing, and allFinished also waits for the last claim.
  player.send(WeektaskGCMessage::GC_WEEK_TASK_PANEL,
              {.weekScore = WEEKLY.claimedCount(player) * SCORE_OF_TASK,
               .leftTime = weekOf(player).left(player),
               .allFinished = WEEKLY.claimedCount(player) == std::ssize(tasks),
               .scoreRewards = marks,
               .tasks = tasks});
}

void beginWeek(Session& player) {
  if (!weekOf(player).isNew(player)) return;
  WEEKLY.beginAnew(player);
  // The marks have claims of their own, apart from the tasks. If only the tasks were reset, marks
  // opened last week would still count as claimed in the new one.
  forgetClaims(player, "weeklyScore", 1, WEEKLY_MARKS);
  sendWeeklyPanel(player);
}

// The index in this array is the level, so a further list is a further level. Each list needs at
// least TASKS_FOR_CHEST tasks, or its chest could not open. The gold list has exactly two, so both
// are required there.
const TaskList PERSONAL[] = {
    {"bronze",
     {{"A new morning | 闻鸡起舞", LogIn, 1, {{SILVER, 5000}}},
      {"First day at court | 初理朝政", SettleAffair, 1, {{FOOD, 8000}}},
      {"A word among lords | 广结英雄", Chat, 1, {{GOLD, 5}}},
      {"Stone upon stone | 添砖加瓦", UpgradeBuilding, 2, {{WOOD, 8000}, {SILVER, 8000}}}}},
    {"silver",
     {{"Drill | 厉兵秣马", TrainHero, 3, {{GOLD, 15}}},
      {"Learning | 格物致知", ResearchTechnology, 2, {{SILVER, 30'000}}},
      {"Trade | 互通有无", BuyInShop, 3, {{STEEL, 6000}}}}},
    {"gold",
     {{"The long road | 千里行军", MarchOnMap, 10, {{FOOD, 80'000}}},
      {"Conqueror | 攻城略地", TakeCity, 3, {{GOLD, 100}}}}}};
constexpr i32 TASKS_FOR_CHEST = 2, PERSONAL_LEVELS = std::size(PERSONAL);

i32 personalLevel(Session& player) {  // from 0; PERSONAL_LEVELS when all levels are complete
  // Counts the claimed levels up to the first gap: with 0 and 1 claimed the result is 2, the gold
  // list. The loop ends because a level is claimed only after chestIsOpen has found it below
  // PERSONAL_LEVELS.
  i32 level = 0;
  while (isClaimed(player, "personalLevel", level)) ++level;
  return level;
}
const TaskList& personalTasks(Session& player) {
  // After the last chest the level is 3, one past the end of the array. It is held at 2, so the
  // gold list stays in view.
  return PERSONAL[std::min(personalLevel(player), PERSONAL_LEVELS - 1)];
}
i32 personalTasksDone(Session& player) {
  const TaskList& list = personalTasks(player);
  // Ready tasks count like claimed ones, so the chest does not depend on whether their rewards
  // have been collected: one claimed and one ready make 2.
  return list.claimedCount(player) + list.readyCount(player);
}
bool chestIsOpen(Session& player) {
  // The first test matters after the gold chest. personalTasks still returns the gold list then,
  // and its finished tasks would open another chest at level 3.
  return personalLevel(player) < PERSONAL_LEVELS && personalTasksDone(player) >= TASKS_FOR_CHEST;
}
// Bronze gives 50 gold, silver 100 and gold 150.
BonusInfoData chestOf(i32 level) { return {GOLD, 50 * (level + 1)}; }

void sendPersonalPanel(Session& player) {
  const i32 level = personalLevel(player);
  const TaskList& list = personalTasks(player);
  auto tasks = list.rows(player, [&](i32 id, const Task& task, i32 state) {
    return PersonalTaskInfoMsgData{.taskId = id,
                                   .taskName = say(player, task.name),
                                   .taskDes = task.text(player),
                                   .taskType = 1,
                                   .completionConditions = std::to_string(task.needed),
                                   .completionSchedule = std::to_string(task.done(player)),
                                   .taskState = guessed(state),
                                   .rewards = task.rewards};
  });
  // The progress is capped at the maximum: with three bronze tasks done the panel still shows 2 of
  // 2.
  player.send(PersonaltaskGCMessage::GC_PERSONAL_TASK_PANEL,
              {.allFinish = level == PERSONAL_LEVELS,
               .upgradeName = list.kind,
               .upgradeTask = std::min(personalTasksDone(player), TASKS_FOR_CHEST),
               .upgradeTaskMax = TASKS_FOR_CHEST,
               .upgradeCanReceive = chestIsOpen(player),
               .upgradeRewards = {chestOf(level)},
               .upgradeDes = say(player, "Holds {0} gold. | 内含{0}金币。", chestOf(level).bonusValue),
               .taskInfos = tasks});
}

const Waiting ofTheWeek{GameFuncType::OPEN_WEEKTASK, [](Session& player) {
                          i32 ready = WEEKLY.readyCount(player);
                          // A comparison that holds adds 1, so two ready tasks and one ready mark
                          // make 3.
                          for (i32 mark = 1; mark <= WEEKLY_MARKS; ++mark)
                            ready += weeklyRewardState(player, mark) == 1;
                          return ready;
                        }};
const Waiting ofTheLord{GameFuncType::OPEN_GEREN_TASK, [](Session& player) {
                          // An open chest adds 1 to the number of ready tasks.
                          return personalTasks(player).readyCount(player) + chestIsOpen(player);
                        }};

}  // namespace

ANSWERS {
  using namespace BaojianCGMessage;
  watch(server, followNovice);
  server.on(CG_BAOJIAN_TASK_PANEL, sendNovicePanel);
  server.on(CG_BAOJIAN_TASK_REWARD, [](Session& player, i32 chosen) {
    // A request with 0 tries all tasks in turn, any other number at most one.
    for (i32 id = 1; id <= std::ssize(NOVICE.tasks); ++id)
      if (chosen == 0 || chosen == id) NOVICE.claim(player, id);
    // Boxes come after the tasks, because each claim raises the count that opens them. In the
    // other order, boxes reached by these claims would stay closed until another request.
    for (i32 box = 1; chosen == 0 && box <= std::ssize(NOVICE.tasks); ++box) openNoviceBox(player, box);
    sendNovicePanel(player);
  });
  server.on(CG_BAOJIAN_BOX_REWARD, [](Session& player, i32 box) {
    openNoviceBox(player, box);
    sendNovicePanel(player);
  });

  using namespace WeektaskCGMessage;
  watch(server, beginWeek);
  server.on(CG_REQUEST_WEEK_TASK_PANEL, sendWeeklyPanel);
  server.on(CG_RECEIVE_TASK_REWARDS, [](Session& player, i32 id) {
    WEEKLY.claim(player, id);
    sendWeeklyPanel(player);
  });
  server.on(CG_RECEIVE_SCORE_REWARDS, [](Session& player, i32 mark) {
    if (weeklyRewardState(player, mark) == 1) claimOnce(player, "weeklyScore", mark, weeklyReward(mark));
    sendWeeklyPanel(player);
  });
  server.helps[124] = {"Each task that you claim adds to the week's score. | 领取任务奖励可获得本周积分。",
                       "The chests open as the score reaches them. | 积分达到要求即可开启宝箱。",
                       "Tasks and score begin anew every week. | 任务与积分每周重置。"};

  using namespace PersonaltaskCGMessage;
  server.on(CG_REQUEST_PERSONAL_TASK_PANEL, sendPersonalPanel);
  server.on(CG_RECEIVE_PERSONAL_TASK_REWARDS, [](Session& player, i32 id) {
    // The id counts within the list of the current level, so tasks of earlier levels cannot be
    // reached from here.
    personalTasks(player).claim(player, id);
    sendPersonalPanel(player);
  });
  server.on(CG_RECEIVE_UPGRADE_REWARDS, [](Session& player) {
    const i32 level = personalLevel(player);
    if (chestIsOpen(player)) {
      const TaskList& list = personalTasks(player);
      // Claims the remaining rewards before the level ends.
      for (i32 id = 1; id <= std::ssize(list.tasks); ++id) list.claim(player, id);
      // Has to come last: once the level is claimed, personalTasks returns the next list, and the
      // tasks of this one can no longer be claimed. After the bronze chest, the panel sent below
      // already shows the silver tasks.
      claimOnce(player, "personalLevel", level, {chestOf(level)});
    }
    sendPersonalPanel(player);
  });
  server.helps[153] = {"Finish two tasks of a level to open its chest. | 完成本级两项任务即可开启宝箱。",
                       "The chest leads on to the next level and its tasks. | 开启宝箱后晋升至下一级。"};
}

}  // namespace realm
