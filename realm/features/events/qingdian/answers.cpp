/*
 * Runs a hunt in which tickets uncover random cells of a hidden picture. Tasks bring in tickets,
 * draw spends them and pays a random find per cell, and the open cells alone decide which rows and
 * columns are complete. Two ladders read those lines for rewards, and the last cell brings a hero.
 * The cells and tickets live in one record per player, fetched through huntOf, which also clears
 * claims and tasks when a new period starts.
 */
#include "engine/codec/json.h"
#include "engine/core/random.h"
#include "game/constant/game_func_type.h"
#include "game/net/message/celebrationtreasurehunt.h"
#include "realm/features/events/draws.h"
#include "realm/features/rewards/common/ladders.h"
#include "realm/server/heroes.h"
#include "realm/server/waiting.h"

namespace realm {
namespace {

using namespace CelebrationtreasurehuntCGMessage;
using namespace CelebrationtreasurehuntGCMessage;

// Cells are numbered from 0, row by row, so cell 9 is in the second row and third column. There
// are 28 cells and 7 + 4 = 11 lines.
constexpr i32 COLUMNS = 7, ROWS = 4, CELLS = COLUMNS * ROWS, LINES = COLUMNS + ROWS;
constexpr i32 LASTS = 4 * DAY, PICTURE = 1, FIRST_ICON = 23411;
// Ending with LINES ties the last extra reward to the full picture, whatever the size of the grid.
constexpr i32 SEVERAL[] = {2, 5, 8, LINES};  // numbers of lines that earn an extra reward

struct Hunt {
  Period period{LASTS};
  i32 tickets = 12;
  std::array<bool, CELLS> open{};
  bool hasPicture() const { return std::ranges::count(open, false) == 0; }
};
// Declared ahead because of a circle: huntOf needs it, its body needs the ladders, and their
// conditions lead back to huntOf.
void forgetRewards(Session& player);
Hunt& huntOf(Session& player) {
  Hunt& hunt = kept<Hunt>(player, "celebrationHunt");
  if (hunt.period.isNew(player)) {
    // Everything but the period returns to its default, so all cells are covered again and the
    // player has 12 tickets.
    hunt = {.period = hunt.period};
    forgetRewards(player);
  }
  return hunt;
}

// Lines are numbered from 1: first the rows from top to bottom, then the columns from right to left.
bool isComplete(Session& player, i32 line) {
  const Hunt& hunt = huntOf(player);
  for (i32 cell = 0; cell < CELLS; ++cell) {
    const bool isOnLine =
        line <= ROWS ? cell / COLUMNS == line - 1 : cell % COLUMNS == COLUMNS - 1 - (line - 1 - ROWS);
    if (isOnLine && !hunt.open[cell]) return false;
  }
  return true;
}
// One cell lies on a row and a column, so opening it can raise this count by two.
i32 completeLines(Session& player) {
  i32 count = 0;
  for (i32 line = 1; line <= LINES; ++line) count += isComplete(player, line);
  return count;
}

const Ladder lines{
    {"huntLine", LINES, isComplete, [](i32 line) { return List<BonusInfoData>{plainPrize(line)}; }}};
// Steps count from 1 while SEVERAL counts from 0: step 2 needs SEVERAL[1] = 5 complete lines, in
// any mix of rows and columns.
const Ladder several{{"huntSeveral", static_cast<i32>(std::size(SEVERAL)),
                      [](Session& player, i32 step) { return completeLines(player) >= SEVERAL[step - 1]; },
                      [](i32 step) { return List<BonusInfoData>{richPrize(step)}; }}};

const List<BonusInfoData>& finds() {
  static const List<BonusInfoData> all{{CapitalType::SILVER, 5000},       {CapitalType::FOOD, 3000},
                                       itemBonus(ItemId::EXP_BOOK),       {CapitalType::GOLD, 10},
                                       itemBonus(ItemId::REFINING_STONE), itemBonus(ItemId::gem(2))};
  return all;
}

// The position of a page, plus one, is its type number, which becomes part of the task ids sent to
// the client.
struct Page {
  TaskList list;
  i32 tickets;  // tickets per task
};
const List<Page>& pages() {
  static const List<Page> all{
      {{"huntDaily", {{"", Deed::LogIn, 1, {}}, {"", Deed::SignIn, 1, {}}, {"", Deed::SettleAffair, 3, {}}}},
       2},
      {{"huntGrowth",
        {{"", Deed::RecruitHero, 1, {}}, {"", Deed::UpgradeBuilding, 3, {}}, {"", Deed::TrainHero, 2, {}}}},
       3},
      {{"huntWar",
        {{"", Deed::WinBattle, 3, {}}, {"", Deed::FightInArena, 1, {}}, {"", Deed::TakeCity, 1, {}}}},
       3}};
  return all;
}
// Claims and task progress are kept apart from the Hunt record, so resetting that record alone
// would leave old rewards marked as taken.
void forgetRewards(Session& player) {
  for (const Ladder* ladder : {&lines, &several})
    forgetClaims(player, ladder->rules.kind, 1, ladder->rules.steps);
  for (const Page& page : pages()) page.list.beginAnew(player);
}
bool hasFinished(Session& player, const Page& page) { return page.list.readyCount(player) > 0; }

// found holds the cells opened by the draw just made. It stays empty when the panel is merely
// shown again.
void sendPanel(Session& player, const List<i32>& found = {}) {
  Hunt& hunt = huntOf(player);
  List<CelebrationTreasureHuntSourceMaterialMsgData> cells;
  for (bool isOpen : hunt.open) cells.push_back({isOpen});
  player.send(GC_CELEBRATION_TREASURE_HUNTS_PANEL,
              {.leftTime = hunt.period.left(player),
               .state = 1,
               .post = found,
               .lotteryCost = 1,
               .playerLottery = hunt.tickets,
               .finalRewardIconId = Roster::ZHOU_YU,
               .finalRewardName = say(player, "Zhou Yu | 周瑜"),
               .replaceRewardDetail =
                   say(player, "he joins you once the whole picture is uncovered | 揭开整幅画卷可得"),
               .maskIconId = PICTURE,
               .cumulativeConnectionNum = completeLines(player),
               .randomBonuses = finds(),
               .sourceMaterials = cells,
               .connectionBonuses = lines.rows<CelebrationTreasureHuntRewardMsgData>(
                   player,
                   [](i32 line, i32 state, auto rewards) {
                     return CelebrationTreasureHuntRewardMsgData{line, state, rewards, {}};
                   }),
               .cumulativeConnectionBonuses = several.rows<CelebrationTreasureHuntCumulativeRewardMsgData>(
                   player,
                   [](i32 step, i32 state, auto rewards) {
                     return CelebrationTreasureHuntCumulativeRewardMsgData{
                         step, SEVERAL[step - 1], state, rewards, {}};
                   }),
               .taskShine = std::ranges::any_of(
                   pages(), [&](const Page& page) { return hasFinished(player, page); })});
}

void sendTasks(Session& player, i32 selected) {
  List<CelebrationTreasureHuntTaskPanelMsgData> tabs;
  // The counter lives outside the loop and the lambda raises it by reference, so icons run on from
  // one page to the next.
  i32 icon = FIRST_ICON;
  for (const Page& page : pages()) {
    const i32 type = static_cast<i32>(tabs.size()) + 1;
    auto rows = page.list.rows(player, [&](i32 id, const Task& task, i32 state) {
      // The id packs page and task into one number: the second task of page 3 is 302. The reward
      // handler takes it apart again, which works as long as a page has fewer than 100 tasks.
      return CelebrationTreasureHuntTaskMsgData{
          .primaryId = 100 * type + id,
          .icon = icon++,
          .detail =
              task.text(player) + say(player, " ({0}/{1}) | （{0}/{1}）", task.done(player), task.needed),
          .rewardLotteryNum = page.tickets,
          .taskState = state};
    });
    // Rows that are not AHEAD count as finished, whether claimed or still claimable. With one of
    // three tasks AHEAD the result is 2.
    const auto finished = static_cast<i32>(
        rows.size() - static_cast<std::size_t>(std::ranges::count(
                          rows, RewardState::AHEAD, &CelebrationTreasureHuntTaskMsgData::taskState)));
    tabs.push_back({.taskType = type,
                    .shine = hasFinished(player, page),
                    .taskList = rows,
                    .extraInfo = writeJson(Value::table(
                        {{"process", finished}, {"processAll", static_cast<i32>(rows.size())}}))});
  }
  player.send(
      GC_CELEBRATION_TREASURE_HUNTS_TASK,
      {.leftTime = huntOf(player).period.left(player), .nowTaskType = selected, .taskPanelList = tabs});
}

void draw(Session& player, i32 option) {
  Hunt& hunt = huntOf(player);
  const auto covered = static_cast<i32>(std::ranges::count(hunt.open, false));
  // A draw of five shrinks to what is left, so with 3 covered cells it costs 3 tickets.
  const i32 count = std::min(option == HuntDraw::ONCE ? 1 : 5, covered);
  // This must be tested before the tickets: with no covered cell count is 0, and the ticket test
  // would let the draw through.
  if (covered == 0) {
    tell(player, "The whole picture has already been uncovered. | 画卷已全部揭开。");
    return sendPanel(player);
  }
  if (hunt.tickets < count) {
    tell(player, "Not enough tickets. Complete tasks to earn more. | 寻宝券不足，完成任务可获得。");
    return sendPanel(player);
  }
  hunt.tickets -= count;
  List<i32> found;
  std::map<std::size_t, i32> times;  // how often each find occurred
  for (i32 i = 0; i < count; ++i) {
    // A place among the covered cells is chosen, not a cell number, so open cells are not drawn
    // again. The cells are counted anew in each pass because the pass before has opened one.
    auto next = static_cast<i64>(randomUnit() * static_cast<double>(std::ranges::count(hunt.open, false)));
    for (i32 cell = 0; cell < CELLS; ++cell) {
      bool& isOpen = hunt.open[cell];
      // Open cells are skipped without lowering next, thanks to the order of the two tests. If
      // next is 2, two covered cells are passed over and the third is opened.
      if (isOpen || next-- > 0) continue;
      isOpen = true;
      found.push_back(cell);
      break;
    }
    // The find is drawn independently of the cell, with equal chances for all entries of finds().
    ++times[static_cast<std::size_t>(randomUnit() * static_cast<double>(finds().size()))];
  }
  List<BonusInfoData> rewards;
  // Equal finds are merged into one entry: food drawn three times becomes a single bonus of 9000.
  for (auto [find, count] : times) rewards.emplace_back(finds()[find]).bonusValue *= count;
  reward(player, rewards);
  // A finished picture makes draw return early above, so this is reached with a full picture just
  // once per period, by the draw that opens the last cell.
  if (hunt.hasPicture()) awardHero(player, Roster::ZHOU_YU);
  sendPanel(player, found);
}

const Waiting found{GameFuncType::OPEN_QINGDIAN_ACTIVITY, readyIn({&lines, &several})};
const Waiting doneTasks{GameFuncType::OPEN_QINGDIAN_ACTIVITY, [](Session& player) {
                          i32 count = 0;
                          for (const Page& page : pages()) count += page.list.readyCount(player);
                          return count;
                        }};

}  // namespace

ANSWERS {
  watch(server, GameFuncType::OPEN_QINGDIAN_ACTIVITY, huntOf);
  server.on(CG_CELEBRATION_TREASURE_HUNTS_PANEL, [](Session& player) { sendPanel(player); });
  server.on(CG_CELEBRATION_TREASURE_HUNTS_DRAW, draw);
  server.on(CG_CELEBRATION_TREASURE_CONNECTION, [](Session& player, i32 type, i32 id) {
    (type == HuntPrize::OF_LINE ? lines : several).claim(player, id);
    sendPanel(player);
  });
  server.on(CG_CELEBRATION_TREASURE_HUNTS_TASK, [](Session& player) { sendTasks(player, 1); });
  server.on(CG_CELEBRATION_TREASURE_HUNTS_TASK_REWARD, [](Session& player, i32 id) {
    // Splits the id built in sendTasks: 302 gives type 3 and task 2. An id below 100 gives type 0
    // and is dropped before it can be used as an index.
    const i32 type = id / 100;
    if (type < 1 || type > std::ssize(pages())) return;
    const Page& page = pages()[type - 1];
    // Tickets are added only if the claim succeeds, so repeating a request for a claimed task
    // earns nothing.
    if (page.list.claim(player, id % 100)) huntOf(player).tickets += page.tickets;
    sendTasks(player, type);
  });
  server.helps[121] = {"Each ticket uncovers a cell and wins a prize. | 每张寻宝券可揭开一格并获得随机奖励。",
                       "Every complete row and column earns a reward, and so do several lines together. | "
                       "完成任意行或列均可领奖，累计连线另有奖励。",
                       "Tasks earn tickets. | 完成任务可获得寻宝券。"};
}

}  // namespace realm
