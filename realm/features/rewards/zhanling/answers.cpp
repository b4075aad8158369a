/*
 * Runs a reward pass of 30 levels. Weekly tasks and bought levels add to one experience counter,
 * and the level is derived from it whenever it is needed. Two ladders of prizes read that state:
 * one opens by level, while the other also needs the supreme pass. Panels are built afresh from
 * the kept Pass, so a handler changes the Pass first and sends afterwards. Watchers begin new
 * weeks and hand out the special look at the top level.
 */
#include "game/constant/game_func_type.h"
#include "game/constant/window_type.h"
#include "game/net/message/battletoken.h"
#include "realm/features/heroes/tujian/looks.h"
#include "realm/features/rewards/common/ladders.h"
#include "realm/features/rewards/common/refusal.h"
#include "realm/features/shops/very/charges.h"
#include "realm/server/heroes.h"
#include "realm/server/waiting.h"

namespace realm {
namespace {

using namespace BattletokenCGMessage;
using namespace BattletokenGCMessage;
using namespace BattleTokenTrack;

constexpr i32 TOP_LEVEL = 30, PER_LEVEL = 100, PER_TASK = 50, LEVEL_PRICE = 20, SUPREME_PRICE = 280;
constexpr i32 LAST_DAY = 18;
constexpr const char* WITH_DIALOGS = R"({"supportUR":1})";

// The defaults place a new player at level 2 with 40 experience towards level 3, and with the
// first two weeks of tasks open.
struct Pass {
  i32 experience = 240;
  // Counts the weeks begun, so it is also the index in weeks() of the next one to start.
  std::size_t week = 2;
  bool isSupreme = false, hasSpecial = false;
  // The experience itself is not capped: 3050 still gives level 30.
  i32 level() const { return std::min(experience / PER_LEVEL, TOP_LEVEL); }
};
Pass& passOf(Session& player) { return kept<Pass>(player, "battlePass"); }

// Levels open by experience alone. The lambda reads the live Pass, so gained experience opens
// prizes without any update here.
const Ladder elite{{"passElite", TOP_LEVEL,
                    [](Session& player, i32 level) { return level <= passOf(player).level(); },
                    [](i32 level) { return List<BonusInfoData>{plainPrize(level)}; }, "War Pass | 战令",
                    WindowType::WINDOW_ZHANLING}};
// Activating late loses nothing: a player at level 12 then finds the supreme prizes of levels 1 to
// 12 open.
const Ladder supreme{
    {"passSupreme", TOP_LEVEL,
     [](Session& player, i32 level) { return passOf(player).isSupreme && level <= passOf(player).level(); },
     [](i32 level) { return List<BonusInfoData>{richPrize(level)}; }, "Supreme War Pass | 至尊战令",
     WindowType::WINDOW_ZHANLING}};

// The list is built on the first call and lives on, so spans and references into it stay valid.
// The order of the entries is the week number that task ids carry.
const List<TaskList>& weeks() {
  const BonusInfoData silver{CapitalType::SILVER, 5000};
  static const List<TaskList> all{{"passWeek1",
                                   {{"", Deed::RecruitHero, 1, {silver}},
                                    {"", Deed::UpgradeBuilding, 3, {silver}},
                                    {"", Deed::WinBattle, 3, {silver}}}},
                                  {"passWeek2",
                                   {{"", Deed::LogIn, 1, {silver}},
                                    {"", Deed::SignIn, 1, {silver}},
                                    {"", Deed::WinBattle, 10, {silver}},
                                    {"", Deed::TakeCity, 1, {silver}}}},
                                  {"passWeek3",
                                   {{"", Deed::TrainHero, 5, {silver}},
                                    {"", Deed::FinishDispatch, 3, {silver}},
                                    {"", Deed::FightInArena, 5, {silver}}}},
                                  {"passWeek4",
                                   {{"", Deed::SettleAffair, 10, {silver}},
                                    {"", Deed::BuyInShop, 3, {silver}},
                                    {"", Deed::WinBattle, 20, {silver}},
                                    {"", Deed::TakeCity, 3, {silver}}}}};
  return all;
}
// first() needs a count no larger than the list; beginWeek stops raising it at four.
std::span<const TaskList> weeksBegun(Session& player) {
  return std::span(weeks()).first(passOf(player).week);
}

// Starts the tasks of a new week. A new role begins on the fourth day of the second week.
void beginWeek(Session& player) {
  // The offset of 3 sets the mid-week start: today 0 to 3 gives 2, 4 gives 3 and 11 gives 4.
  const auto present = static_cast<std::size_t>((today(player) + 3) / 7 + 2);
  // week is a reference to the kept count, so each step is saved. A player who was away for
  // several weeks gets the missed ones begun in turn, and the bound by size stops at the last
  // list.
  for (std::size_t& week = passOf(player).week; week < std::min(present, weeks().size()); ++week)
    weeks()[week].beginAnew(player);
}

SpecialRewardData special(Session& player) {
  return {.name = nameOfLook(player, GOLDEN_DRAGON),
          .effect = gainOfLook(player),
          .iconId = GOLDEN_DRAGON,
          .rewardLevel = TOP_LEVEL};
}

List<BattleTokenRewardData> track(Session& player, const Ladder& ladder, i32 type) {
  return ladder.rows<BattleTokenRewardData>(player, [=](i32 level, i32 state, auto rewards) {
    return BattleTokenRewardData{level, type, state, rewards};
  });
}

void sendPanel(Session& player) {
  const Pass& pass = passOf(player);
  Long end;
  // The end time is in milliseconds. The seconds are widened to i64 before the multiplication, as
  // 25 days in milliseconds no longer fit in 32 bits.
  end.value = static_cast<u64>(timeOf(player) + i64{secondsUntil(player, LAST_DAY)} * 1000);
  const bool isAtTop = pass.level() == TOP_LEVEL;
  player.send(GC_BATTLE_TOKEN_PANEL,
              {.endTime = end,
               .receiveNum = std::to_string(pass.level()),
               .level = pass.level(),
               .currentExperience = pass.experience % PER_LEVEL,
               .totalExperience = isAtTop ? -1 : PER_LEVEL,
               .canBuy = !isAtTop,
               .canActivation = !pass.isSupreme,
               .canReceiveReward = !elite.waiting(player).empty() || !supreme.waiting(player).empty(),
               .eliteReward = track(player, elite, ELITE),
               .superReward = track(player, supreme, SUPREME),
               .specialReward = special(player),
               .extraInfo = WITH_DIALOGS});
}

// The id of a task is 100 * week + position.
void sendTasks(Session& player) {
  List<BattleTokenTaskWeekData> pages;
  // The page count doubles as the week number, so it is read before the page is added: the first
  // week gets 1.
  for (const TaskList& week : weeksBegun(player)) {
    const auto number = static_cast<i32>(pages.size()) + 1;
    // In week 2, the task at position 3 gets id 203, which claimTask takes apart again.
    auto tasks = week.rows(player, [&](i32 id, const Task& task, i32 state) {
      return BattleTokenTaskData{.taskId = 100 * number + id,
                                 .iconId = 0,
                                 .taskDescribe = task.text(player),
                                 .currentNum = task.done(player),
                                 .taskConditionNum = task.needed,
                                 .taskState = state,
                                 .bonusInfo = task.rewards};
    });
    pages.push_back(
        {.week = number,
         .weekExperience = PER_TASK * week.claimedCount(player),
         .weekExperienceTotal = PER_TASK * static_cast<i32>(tasks.size()),
         .haveReward = std::ranges::count(tasks, RewardState::CLAIMABLE, &BattleTokenTaskData::taskState) > 0,
         .battleTokenTaskList = tasks});
  }
  player.send(GC_BATTLE_TOKEN_TASK_PANEL, {.weekTotal = static_cast<i32>(weeks().size()),
                                           .currentWeek = static_cast<i32>(pages.size()),
                                           .battleTokenTaskWeek = pages,
                                           .extraInfo = WITH_DIALOGS});
}

// Clamping to the present level makes a lower target worth 0 rather than a negative number. At
// level 2, target 5 gives 3, target 1 gives 0 and target 99 gives 28. The price and the delivery
// both use this, so they agree as long as the level is the same.
i32 levelsUpTo(Session& player, const List<i32>& target) {
  return target.empty() ? 0
                        : std::clamp(target[0], passOf(player).level(), TOP_LEVEL) - passOf(player).level();
}

// Serves both the in-game purchase and the money charge; running it twice changes nothing more.
void activate(Session& player) {
  passOf(player).isSupreme = true;
  sendPanel(player);
}

const ForMoney supremeForMoney{
    {.chargeID = 2110601, .price = 68, .title = "Supreme War Pass | 至尊战令", .deliver = activate}};

const Waiting levels{GameFuncType::OPEN_ZHANLING, readyIn({&elite, &supreme})};
const Waiting tasks{GameFuncType::OPEN_ZHANLING, [](Session& player) {
                      i32 ready = 0;
                      for (const TaskList& week : weeksBegun(player)) ready += week.readyCount(player);
                      return ready;
                    }};

void claimTask(Session& player, i32 taskId) {
  // An id below 100 gives -1, which turns into a huge unsigned number and so fails the comparison
  // below.
  const auto week = static_cast<std::size_t>(taskId / 100 - 1);
  // The bound is tested first so that weeks() is not indexed past the begun weeks.
  const bool isGiven = week < passOf(player).week && weeks()[week].claim(player, taskId % 100);
  if (isGiven)
    passOf(player).experience += PER_TASK;
  else
    refuseClaim(player);
  player.send(GC_BATTLE_TOKEN_TASK_REWARD, {.result = isGiven});
}

void showLevels(Session& player) {
  const Pass& pass = passOf(player);
  List<BattleTokenLvInfoData> levels;
  for (i32 level = pass.level() + 1; level <= TOP_LEVEL; ++level) {
    // The price counts from the present level: at level 2, level 5 costs 60. The bonuses are those
    // of that one level.
    levels.push_back(
        {.level = level, .gold = LEVEL_PRICE * (level - pass.level()), .bonuses = {plainPrize(level)}});
    if (pass.isSupreme) levels.back().bonuses.push_back(richPrize(level));
  }
  player.send(GC_BATTLE_TOKEN_BUY_EXP_PANEL,
              {.currLv = pass.level(), .maxLv = TOP_LEVEL, .battleTokenLvInfos = levels});
}

void showActivation(Session& player) {
  player.send(GC_BATTLE_TOKEN_ACTIVE_SUPER_PANEL,
              {.activeState = passOf(player).isSupreme,
               .activeType = 1,
               .price = SUPREME_PRICE,
               .specialReward = special(player),
               .bonuses = supreme.rows<LevelRewardShowModelData>(player, [](i32 level, i32, auto rewards) {
                 return LevelRewardShowModelData{level, rewards};
               })});
}

}  // namespace

ANSWERS {
  server.on(CG_BATTLE_TOKEN_PANEL, sendPanel);
  server.on(CG_BATTLE_TOKEN_TASK_PANEL, sendTasks);
  server.on(CG_BATTLE_TOKEN_LEVEL_REWARD, [](Session& player, i32 type, i32 level) {
    const bool isGiven = (type == SUPREME ? supreme : elite).claim(player, level);
    if (!isGiven) refuseClaim(player);
    player.send(GC_BATTLE_TOKEN_LEVEL_REWARD, {.result = isGiven});
  });
  server.on(CG_BATTLE_TOKEN_TASK_REWARD, claimTask);
  server.on(CG_BATTLE_TOKEN_ONE_CLICK_CLAIM, [](Session& player) {
    // This is a preview and claims nothing. front() suffices because both ladders give one prize
    // per level.
    List<BonusInfoData> all;
    for (const Ladder* ladder : {&elite, &supreme})
      for (i32 level : ladder->waiting(player)) all.push_back(ladder->rules.rewards(level).front());
    player.send(GC_BATTLE_TOKEN_ONE_CLICK_CLAIM, {.bonuses = all});
  });
  server.on(CG_BATTLE_TOKEN_ONE_CLICK_CLAIM_CONFIRM, [](Session& player) {
    elite.claimAll(player);
    supreme.claimAll(player);
    player.send(GC_BATTLE_TOKEN_ONE_CLICK_CLAIM_CONFIRM, {.result = 1});
  });

  server.on(CG_BATTLE_TOKEN_BUY_EXP_PANEL, showLevels);
  server.sells(
      ConsumeType::ZHANLING_BUY_LEVEL,
      [](Session& player, const List<i32>& target) {
        const i32 levels = levelsUpTo(player, target);
        return levels > 0 ? LEVEL_PRICE * levels
                          : refuse(player, "You have reached that level. | 您已达到该等级。");
      },
      [](Session& player, const List<i32>& target) {
        // Adding whole levels keeps the started one: from 240, a purchase up to level 5 gives 540,
        // which is level 5 with 40 over.
        passOf(player).experience += PER_LEVEL * levelsUpTo(player, target);
        sendPanel(player);
      });

  server.on(CG_BATTLE_TOKEN_ACTIVE_SUPER_PANEL, showActivation);
  server.sells(
      ConsumeType::ZHANLING_BUY_SUPER,
      [](Session& player) {
        return passOf(player).isSupreme ? refuse(player, "You already have the supreme pass. | 战令已激活。")
                                        : SUPREME_PRICE;
      },
      activate);
  server.on(CG_BATTLE_TOKEN_SUPPORT_RMB_ACTIVE, [](Session& player) {
    player.send(GC_BATTLE_TOKEN_SUPPORT_RMB_ACTIVE,
                {.canBuy = !passOf(player).isSupreme, .charges = supremeForMoney.info(player)});
  });

  watch(server, beginWeek);
  watch(server, [](Session& player) {
    Pass& pass = passOf(player);
    // The order matters: the flag is set just when the top is reached, and exchange returns its
    // old value, so the prize comes once.
    if (pass.level() < TOP_LEVEL || std::exchange(pass.hasSpecial, true)) return;
    if (giveLook(player, GOLDEN_DRAGON))
      tell(player, "{0} is yours. | 获得{0}。", nameOfLook(player, GOLDEN_DRAGON));
    else
      reward(player, {{CapitalType::GOLD, 200}});
  });
  server.helps[101] = {
      "Each weekly task gives 50 experience, and 100 make a level. | "
      "每项周任务提供50点经验，每100点提升一级。",
      "Every level has an elite reward, and a supreme one for those who activate the pass. | "
      "每级均有精英奖励，激活后可再领至尊奖励。"};
}

}  // namespace realm
