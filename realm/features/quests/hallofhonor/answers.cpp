/*
 * Runs a weekly set of five tasks whose points open four chests, and a shop that takes the
 * fragments found in them. Points are not stored: pointsOf derives them from the number of claimed
 * tasks, and chestsReached derives the open chests from the points, so clearing the claims is
 * enough to start a new week. The handlers that change claims or currency do so first and then
 * send a panel built from the new state.
 */
#include "game/constant/game_func_type.h"
#include "game/model/capital_type.h"
#include "game/module/quests/hallofhonor/honor.h"
#include "realm/server/heroes.h"
#include "realm/server/phases.h"
#include "realm/server/plain_speech.h"
#include "realm/server/realm.h"
#include "realm/server/tasks.h"
#include "realm/server/waiting.h"

namespace realm {
namespace {

using namespace HonorhallCGMessage;
using namespace HonorhallGCMessage;
using enum Deed;

constexpr i32 POINTS_OF_TASK = 25;
// A chest's id is its place in this list, counted from 1. sendTasks and the handler that shows a
// chest spell out four chests, so they must change together with its length.
const List<i32> THRESHOLDS = {25, 50, 75, 100};
// Must stay above TASKS, which reads it: objects at namespace scope in one source file are
// initialized in the order of their definitions.
const List<BonusInfoData> POINTS = {{CapitalType::HONOR_POINT, POINTS_OF_TASK}};
const TaskList TASKS{"honor",
                     {{"Attend the hall | 入殿参拜", LogIn, 1, POINTS},
                      {"A fair judge | 秉公执法", SettleAffair, 1, POINTS},
                      {"Never beaten | 战无不胜", WinBattle, 3, POINTS},
                      {"A trusted envoy | 不辱使命", FinishDispatch, 1, POINTS},
                      {"Guardian | 保境安民", SettleEvent, 2, POINTS}}};

// Five claimed tasks would give 125 points, so the sum is cut to the last threshold, 100.
// sendTasks relies on this when it compares the points with that threshold.
i32 pointsOf(Session& player) {
  return std::min(TASKS.claimedCount(player) * POINTS_OF_TASK, THRESHOLDS.back());
}
i32 fragmentsOf(Session& player) { return static_cast<i32>(currencyOf(player, CapitalType::HONOR_FRAGMENT)); }
// upper_bound finds the first threshold above the points, so its position is the number of
// thresholds already met: 50 points give 2, and 0 points give 0.
i32 chestsReached(Session& player) {
  return static_cast<i32>(std::ranges::upper_bound(THRESHOLDS, pointsOf(player)) - THRESHOLDS.begin());
}
// The id may come straight from the client. One below 1 or above the last chest reached is passed
// on as not reached.
HonorHallIntegralBoxData chestOf(Session& player, i32 id) {
  return {id, guessed(rewardState(player, "honorChest", id, id >= 1 && id <= chestsReached(player)))};
}
// Chest 3 holds 60 fragments, 30,000 silver and 3 stones. All four together hold 200 fragments,
// the price of the cheaper unique article in the shop.
List<BonusInfoData> contentOf(i32 chest) {
  return {{CapitalType::HONOR_FRAGMENT, 20 * chest},
          {CapitalType::SILVER, 10'000 * chest},
          itemBonus(ItemId::REFINING_STONE, chest)};
}

void sendTasks(Session& player) {
  auto tasks = TASKS.rows(player, [&](i32 id, const Task& task, i32 state) {
    return HonorHallTaskInfoData{.taskId = id,
                                 .taskName = say(player, task.name),
                                 .taskDesc = task.text(player),
                                 .goldCost = 0,
                                 .taskGoalNum = task.needed,
                                 .finishedNum = task.done(player),
                                 .rewards = task.rewards,
                                 .rewardState = guessed(state)};
  });
  player.send(GC_HONOR_HALL_TASK_PANEL,
              {.honorHallSkinId = Roster::GUAN_YU,
               .integral = pointsOf(player),
               .honorCount = fragmentsOf(player),
               .integralMax = pointsOf(player) == THRESHOLDS.back(),
               .taskType = say(player, "Deeds of this week | 本周功绩"),
               .goldMultiple = 1,
               .taskList = tasks,
               .boxList = {chestOf(player, 1), chestOf(player, 2), chestOf(player, 3), chestOf(player, 4)},
               .integralPro = chestsReached(player),
               .integralList = THRESHOLDS});
}

struct Week {
  Period period{Period::WEEK};
};
// The chests have to be forgotten along with the tasks, or those opened last week would still be
// claimed when the points are earned again. The honorArticle claims are left alone, so a unique
// article can be bought once and not once a week.
void beginWeek(Session& player) {
  if (!kept<Week>(player, "honorWeek").period.isNew(player)) return;
  TASKS.beginAnew(player);
  forgetClaims(player, "honorChest", 1, static_cast<i32>(THRESHOLDS.size()));
  sendTasks(player);
}

// The item serves as the article's id in the shop, as the key by which exchange finds it and as
// the id of its claim, so no two rows may share one.
struct Article {
  i32 item, price;
  bool unique;
};
constexpr Article ARTICLES[] = {{ItemId::REFINING_STONE, 10, false}, {ItemId::EXP_BOOK, 20, false},
                                {ItemId::CHEST, 40, false},          {ItemId::gem(3), 60, false},
                                {ItemId::treasure(1), 200, true},    {ItemId::MASTER_CHEST, 400, true}};

void sendShop(Session& player) {
  List<HonorHallCommodityData> articles;
  for (const Article& article : ARTICLES)
    articles.push_back({.commodityId = article.item,
                        .commodityName = say(player, itemTemplate(article.item).name),
                        .needHonor = article.price,
                        .unique = article.unique,
                        .have = article.unique && isClaimed(player, "honorArticle", article.item),
                        .description = say(player, itemTemplate(article.item).desc),
                        .rewards = {itemBonus(article.item)}});
  player.send(GC_HONOR_HALL_SHOP_PANEL, {.honorCount = fragmentsOf(player), .commodityList = articles});
}

// The first parameter is the article's item. Unknown articles and unique ones already bought are
// turned away before any fragments are taken. The function is registered with a price of 0 because
// it takes the fragments itself.
void exchange(Session& player, const List<i32>& parameters) {
  const Article* article = std::ranges::find(ARTICLES, parameters.at(0), &Article::item);
  if (article == std::end(ARTICLES) || isClaimed(player, "honorArticle", article->item)) return;
  if (!take(player, {{CapitalType::HONOR_FRAGMENT, article->price}})) return;
  // The empty list records the purchase without a bonus, and giveItem hands over the article.
  // Other articles leave no claim, so they can be bought again and again.
  if (article->unique) claimOnce(player, "honorArticle", article->item, {});
  giveItem(player, article->item);
  sendShop(player);
}

// Each id equals its position, because offerOf uses the client's number as an index. The discount
// is the percentage still to be paid: 50 fragments at 5 each would be 250, and 90 percent of that
// is 225.
const List<HonorChipData> OFFERS = {
    {.id = 0, .rewards = {{CapitalType::HONOR_FRAGMENT, 10}}, .price = 50, .discount = 100},
    {.id = 1, .rewards = {{CapitalType::HONOR_FRAGMENT, 50}}, .price = 225, .discount = 90},
    {.id = 2, .rewards = {{CapitalType::HONOR_FRAGMENT, 200}}, .price = 800, .discount = 80}};
const HonorChipData& offerOf(const List<i32>& parameters) { return OFFERS.at(parameters.at(0)); }

const Waiting honours{GameFuncType::QUICK_HONOR_OF_HONOR, [](Session& player) {
                        // Chests are counted on top of tasks: with two tasks claimed and no chest
                        // opened, chests 1 and 2 are added.
                        i32 ready = TASKS.readyCount(player);
                        for (i32 id = 1; id <= std::ssize(THRESHOLDS); ++id)
                          ready += chestOf(player, id).state == RewardState::CLAIMABLE;
                        return ready;
                      }};

}  // namespace

ANSWERS {
  watch(server, beginWeek);
  server.on(CG_HONOR_HALL_TASK_PANEL, sendTasks);
  server.on(CG_HONOR_TASK_REWARD, [](Session& player, i32 id) {
    // Nothing else has to be paid out here. The claim raises claimedCount, from which pointsOf
    // gets the 25 points.
    TASKS.claim(player, id);
    sendTasks(player);
  });
  server.on(CG_HONOR_HALL_INTEGRAL_BOX_SHOW, [](Session& player, i32 id) {
    // The content grows with the id, so the id is clamped to a chest that exists; chestOf does its
    // own range test.
    player.send(GC_HONOR_HALL_INTEGRAL_BOX_SHOW,
                {.honorIntegralList = chestOf(player, id), .bonuses = contentOf(std::clamp(id, 1, 4))});
  });
  server.on(CG_HONOR_INTEGRAL_BOX_REWARD, [](Session& player, i32 id) {
    // This test also keeps ids outside 1 to 4 away from contentOf, which would multiply by
    // whatever it is given.
    if (chestOf(player, id).state == RewardState::CLAIMABLE)
      claimOnce(player, "honorChest", id, contentOf(id));
    sendTasks(player);
  });
  server.on(CG_HONOR_HALL_SHOP_PANEL, sendShop);
  server.on(CG_HONOR_HALL_BUY_HONOR_PANEL,
            [](Session& player) { player.send(GC_HONOR_HALL_BUY_HONOR_PANEL, {.offers = OFFERS}); });
  server.sells(ConsumeType::HONOR_HALL_EXCHANGE, 0, exchange);
  server.sells(
      ConsumeType::HONOR_HALL_BUY_FRAGMENT,
      [](Session&, const List<i32>& parameters) { return offerOf(parameters).price; },
      [](Session& player, const List<i32>& parameters) {
        // The price comes from the function before this one; this step only hands over the
        // fragments.
        give(player, offerOf(parameters).rewards);
        sendShop(player);
      });
  server.helps[84] = {
      "Tasks earn honour, and honour opens the four chests. | 完成任务获得荣誉积分，积分可开启四个宝箱。",
      "Tasks, honour and chests begin anew every week. | 任务、积分与宝箱每周重置。",
      "The chests hold fragments for the hall's shop. | 宝箱中的荣誉碎片可在殿堂兑换珍宝。"};
}

}  // namespace realm
