/*
 * Runs a festival book in which experience gives levels, levels open rewards on a free and a
 * premium track, and points buy prizes in a shop. Tasks and mini games add to both numbers through
 * givePoints, free track claims add points, and levels can also be bought. One Book per player
 * holds these values, while the ladders and the task list track what was claimed. The handlers
 * change this state first and then send a panel built from it, so the client sees the result at
 * once.
 */
#include "engine/codec/json.h"
#include "game/component/goods.h"
#include "game/constant/game_func_type.h"
#include "game/net/message/huanqingbaodian.h"
#include "realm/features/events/draws.h"
#include "realm/features/events/very/book.h"
#include "realm/features/rewards/common/ladders.h"
#include "realm/features/shops/very/charges.h"
#include "realm/server/heroes.h"
#include "realm/server/waiting.h"

namespace realm {
namespace {

using namespace HuanqingbaodianCGMessage;
using namespace HuanqingbaodianGCMessage;
using namespace BaoDianTrack;

constexpr i32 TOP_LEVEL = 20, PER_LEVEL = 100, LEVEL_PRICE = 30, SENIOR_PRICE = 280;
constexpr i32 POINTS_OF_LEVEL = 20, GREAT_STEP = 5;
constexpr i32 TASK_POINTS = 40, TASK_EXPERIENCE = 60, GAMES_A_DAY = 5;
constexpr i32 SHOP_STAYS = 2 * DAY;  // after the end of the book
constexpr const char* TO_MINI_GAMES = "25604";

// A new book already starts at level 3, with 40 of the 100 experience for level 4 and 260 points
// to spend.
struct Book {
  i32 experience = 340, points = 260;
  bool isSenior = false;
  std::map<i32, i32> played, bought;  // number of games played, by game; quantity bought, by prize
  // The level is derived, not stored. Experience may grow past 2000, but the level stops at 20.
  i32 level() const { return std::min(experience / PER_LEVEL, TOP_LEVEL); }
};
Book& bookOf(Session& player) { return kept<Book>(player, "festivalBook"); }

// Levels 5, 10, 15 and 20 give two chests, the others a plain prize. The points for a level are
// not listed here, since claimLevel adds them.
const Ladder ordinary{
    {"bookOrdinary", TOP_LEVEL, [](Session& player, i32 level) { return level <= bookOf(player).level(); },
     [](i32 level) {
       return List<BonusInfoData>{level % GREAT_STEP ? plainPrize(level) : itemBonus(ItemId::CHEST, 2)};
     }}};
// Levels reached before the premium track is unlocked count as well: unlocking at level 7 opens
// seven rewards together.
const Ladder senior{
    {"bookSenior", TOP_LEVEL,
     [](Session& player, i32 level) { return bookOf(player).isSenior && level <= bookOf(player).level(); },
     [](i32 level) { return List<BonusInfoData>{richPrize(level)}; }}};

// The tasks carry no rewards of their own. Points and experience come from claimTask, at the same
// rate for each task.
const TaskList tasks{"bookTask",
                     {{"", Deed::LogIn, 1, {}},
                      {"", Deed::WinBattle, 3, {}},
                      {"", Deed::RecruitHero, 1, {}},
                      {"", Deed::UpgradeBuilding, 2, {}},
                      {"", Deed::BuyInShop, 1, {}}}};
// Claims on this id are stored under the same kind as the list's tasks, so it must stay clear of
// their ids.
constexpr i32 GAME_TASK = 100;  // id of the task that counts mini games, for which there is no Deed
// Looking up a game with [] leaves a zero entry in the map, which does not change the sum.
i32 gamesPlayed(Session& player) {
  i32 count = 0;
  for (auto [game, times] : bookOf(player).played) count += times;
  return count;
}
// One game of any kind is enough. The result 1 means that the reward is ready, and claimTask
// relies on that.
i32 gameTaskState(Session& player) {
  return rewardState(player, tasks.kind, GAME_TASK, gamesPlayed(player) > 0);
}

BaoDianTaskInfoMsgData taskRow(i32 id, Text text, i32 done, i32 needed, i32 state, Text place) {
  return {.taskId = id,
          .taskDescribe = text,
          .currentNum = done,
          .taskConditionNum = needed,
          .taskState = taskState(state),
          .score = TASK_POINTS,
          .exp = TASK_EXPERIENCE,
          .jumpTo = place};
}
List<BaoDianTaskInfoMsgData> taskRows(Session& player) {
  auto rows = tasks.rows(player, [&](i32 id, const Task& task, i32 state) {
    return taskRow(id, task.text(player), task.done(player), task.needed, state,
                   std::to_string(task.place()));
  });
  // The mini game task is not in the list, so its row is appended by hand. The count is cut to 1,
  // so three games still show as 1 of 1.
  rows.push_back(taskRow(GAME_TASK, say(player, "Play a festival game | 完成一局游园同乐"),
                         std::min(gamesPlayed(player), 1), 1, gameTaskState(player), TO_MINI_GAMES));
  return rows;
}

struct Game {
  const char *name = nullptr, *rules = nullptr;
};
constexpr Game GAMES[] = {
    {"Duel of Wits | 猜拳斗将",
     "Pick the troops and tactics that win three duels. | "
     "三场对决：选择武将与战术克制敌将。"},
    {"Heroes of Legend | 神将传奇", "Find the heroes who fit the story. | 从群英中选出符合典故的武将。"},
    {"Master of Stratagems | 计策大师", "Name the stratagem of a great adviser. | 猜出谋士所用的妙计。"}};

bool hasReward(Session& player) {
  return !ordinary.waiting(player).empty() || !senior.waiting(player).empty();
}
bool hasFinishedTask(Session& player) {
  // Looks at the finished rows rather than at the list, so the mini game task is included.
  return std::ranges::count(taskRows(player), TaskState::CLAIMABLE, &BaoDianTaskInfoMsgData::taskState) > 0;
}

// Fills in the fields that all three panel messages share.
template <class Panel>
Panel panelOf(Session& player) {
  const Book& book = bookOf(player);
  Panel panel;
  panel.endTime = std::to_string(Activity::secondsLeft(player));
  panel.level = book.level();
  // At the top level the bar is shown full, 100 of 100. Below it, the remainder counts: 340
  // experience shows as 40.
  panel.currentExp = book.level() == TOP_LEVEL ? PER_LEVEL : book.experience % PER_LEVEL;
  panel.levelUpExp = PER_LEVEL;
  panel.canActivation = book.isSenior;
  // The final prize is the premium reward of level 20, so its claim on that ladder is what counts
  // here.
  panel.finalPrize = isClaimed(player, senior.rules.kind, TOP_LEVEL);
  panel.finalPrizeIcon = std::to_string(Roster::DIAOCHAN);
  panel.buyLevelGold = LEVEL_PRICE;
  // Values with no field of their own travel as JSON. The shop's time is the remaining event time
  // plus two days, because points can still be spent after the book ends.
  panel.extraInfo =
      writeJson(Value::table({{"finalPrizeTag", say(player, "Premium prize at level 20 | 20级尊享大奖")},
                              {"finalPrizeName", say(player, "Diaochan | 貂蝉")},
                              {"shoptime", Activity::secondsLeft(player) + SHOP_STAYS},
                              {"levelpr", hasReward(player)},
                              {"taskpr", hasFinishedTask(player)},
                              {"gamepr", false},
                              {"isMax", book.level() == TOP_LEVEL},
                              {"isPrizeTime", false}}));
  return panel;
}

// Turns a ladder into rows for the client. Points are shown on the free track only, in line with
// claimLevel, and each fifth level is flagged.
List<BaoDianRewardInfoMsgData> track(Session& player, const Ladder& ladder, i32 type) {
  return ladder.rows<BaoDianRewardInfoMsgData>(player, [=](i32 level, i32 state, auto rewards) {
    return BaoDianRewardInfoMsgData{
        level, type, state, rewards, type == ORDINARY ? POINTS_OF_LEVEL : 0, level % GREAT_STEP == 0, {}};
  });
}

void sendLevels(Session& player) {
  auto panel = panelOf<Of<GC_HUAN_QING_BAO_DIAN_PANEL>>(player);
  panel.activeType = PaidWith::GOLD;
  panel.activeCost = SENIOR_PRICE;
  panel.miniGameOpen = 1;
  panel.ordinaryReward = track(player, ordinary, ORDINARY);
  panel.seniorReward = track(player, senior, SENIOR);
  player.send(GC_HUAN_QING_BAO_DIAN_PANEL, panel);
}
void sendTasks(Session& player) {
  auto panel = panelOf<Of<GC_HUAN_QING_BAO_DIAN_TASK_PANEL>>(player);
  panel.miniGameOpen = 1;
  panel.taskInfos = taskRows(player);
  player.send(GC_HUAN_QING_BAO_DIAN_TASK_PANEL, panel);
}
void sendGames(Session& player) {
  auto panel = panelOf<Of<GC_HUAN_QING_BAO_DIAN_MINI_GAME_PANEL>>(player);
  for (const Game& game : GAMES) {
    // Ids follow the order of GAMES, starting at 1, and are the keys of the played counts.
    // Reordering the games would attach stored counts to the wrong ones.
    const i32 id = static_cast<i32>(panel.miniGameInfos.size()) + 1;
    panel.miniGameInfos.push_back({.gameId = id,
                                   .gameName = say(player, game.name),
                                   .gameDesc = say(player, game.rules),
                                   .completedTimes = bookOf(player).played[id],
                                   .completeMaxTimes = GAMES_A_DAY,
                                   .unlock = 1});
  }
  player.send(GC_HUAN_QING_BAO_DIAN_MINI_GAME_PANEL, panel);
}

// Claims one level and adds what the ladder does not give. The ladder is recognised by its
// address, so callers have to pass the two objects themselves, not copies.
void claimLevel(Session& player, const Ladder& ladder, i32 level) {
  // Leaving here on a refused claim keeps the points and the hero from being granted again.
  if (!ladder.claim(player, level)) return;
  if (&ladder == &ordinary) bookOf(player).points += POINTS_OF_LEVEL;
  if (&ladder == &senior && level == TOP_LEVEL) awardHero(player, Roster::DIAOCHAN);
}

// Points go to the shop balance and experience to the level. The two are independent, so spending
// points does not lower the level.
void givePoints(Session& player, i32 points, i32 experience) {
  bookOf(player).points += points;
  bookOf(player).experience += experience;
}

void claimTask(Session& player, i32 id) {
  // The mini game task is unknown to the list, so its state is tested directly. Other ids must
  // pass the list's own claim. Whatever fails here earns nothing.
  if (id == GAME_TASK ? gameTaskState(player) != 1 : !tasks.claim(player, id)) return;
  // Records the claim under the kind and id that gameTaskState reads, with no bonus attached.
  // Without it the mini game task would stay ready and pay again.
  claimOnce(player, tasks.kind, id, {});
  givePoints(player, TASK_POINTS, TASK_EXPERIENCE);
}

// The limit is per player, and 0 means that there is none.
struct Prize {
  BonusInfoData reward;
  i32 price, limit;
};
// A prize's id is its position plus one, and the purchase counts are stored by that id. Add new
// prizes at the end, or old counts will apply to other goods.
const List<Prize>& prizes() {
  static const List<Prize> all{
      {itemBonus(ItemId::MASTER_CHEST), 120, 2},      {itemBonus(ItemId::gem(4)), 90, 3},
      {itemBonus(ItemId::GREAT_EXP_BOOK, 2), 60, 5},  {itemBonus(ItemId::HERO_TOKEN), 80, 5},
      {itemBonus(ItemId::REFINING_STONE, 5), 20, 20}, {{CapitalType::SILVER, 20'000}, 10, 0},
      {{CapitalType::FOOD, 10'000}, 10, 0},           {{CapitalType::STEEL, 5000}, 10, 0}};
  return all;
}

void sendShop(Session& player) {
  List<BaoDianShopInfoMsgData> wares;
  for (const Prize& prize : prizes()) {
    const i32 id = static_cast<i32>(wares.size()) + 1;
    const Goods goods(prize.reward);
    wares.push_back({.id = id,
                     .prizeType = prize.reward.bonusType,
                     .itemIcon = prize.reward.extraInfo["icon"].toText(),
                     .itemName = plainNameOf(player, prize.reward),
                     .itemAmount = prize.reward.bonusValue,
                     .price = prize.price,
                     .count = prize.limit,
                     .buyCount = bookOf(player).bought[id],
                     .itemDes = goods.text()});
  }
  player.send(
      GC_HUAN_QING_BAO_DIAN_SHOP_PANEL,
      {.exchangeCurrency = bookOf(player).points,
       .shopInfo = wares,
       .extraInfo = writeJson(Value::table({{"shoptime", Activity::secondsLeft(player) + SHOP_STAYS}}))});
}

// Buys one or ten of a prize. The checks run before anything changes, so a refused purchase leaves
// points and counts alone.
void exchange(Session& player, i32 id, i8 ten) {
  if (id < 1 || id > std::ssize(prizes())) return;
  Book& book = bookOf(player);
  const Prize& prize = prizes()[id - 1];
  const i32 count = ten ? 10 : 1;
  // The whole quantity must fit, with no partial sale. With a limit of 20 and 11 already bought, a
  // request for ten is refused, though nine single ones would pass.
  if (prize.limit > 0 && book.bought[id] + count > prize.limit) return;
  if (book.points < count * prize.price) return tell(player, "Not enough points. | 积分不足。");
  book.points -= count * prize.price;
  book.bought[id] += count;
  // Builds a list with as many copies of the reward as were paid for, so ten purchases arrive in
  // one call.
  give(player, List<BonusInfoData>(static_cast<std::size_t>(count), prize.reward));
}

// Levels between the current one and the wanted one. From level 3, a target of 7 gives 4, while a
// target of 2 or an empty request gives 0. Targets above 20 count as 20.
i32 levelsUpTo(Session& player, const List<i32>& target) {
  const i32 level = bookOf(player).level();
  return target.empty() ? 0 : std::clamp(target[0], level, TOP_LEVEL) - level;
}

// Shared by the purchase with gold and the one with money, so both unlock the track in the same
// way.
void activate(Session& player) {
  bookOf(player).isSenior = true;
  sendLevels(player);
}
const ForMoney seniorForMoney{{.chargeID = 2560101,
                               .price = 30,
                               .title = "Premium Festival Almanac | 佳节宝典尊享",
                               .deliver = activate}};

const Waiting levels{GameFuncType::OPEN_BAODIAN, readyIn({&ordinary, &senior})};
const Waiting doneTasks{GameFuncType::OPEN_BAODIAN, [](Session& player) { return tasks.readyCount(player); }};

}  // namespace

bool canPlayMiniGame(Session& player, i32 gameId) { return bookOf(player).played[gameId] < GAMES_A_DAY; }

// Adds the game without looking at the daily limit. A caller has to ask canPlayMiniGame first.
void countMiniGame(Session& player, i32 gameId, i32 points, i32 experience) {
  ++bookOf(player).played[gameId];
  givePoints(player, points, experience);
  sendGames(player);
}

ANSWERS {
  server.on(CG_HUAN_QING_BAO_DIAN_PANEL, sendLevels);
  server.on(CG_HUAN_QING_BAO_DIAN_TASK_PANEL, sendTasks);
  server.on(CG_HUAN_QING_BAO_DIAN_MINI_GAME_PANEL, sendGames);
  server.on(CG_HUAN_QING_BAO_DIAN_LEVEL_REWARD, [](Session& player, i32 type, i32 level) {
    // Any type other than SENIOR is taken as the free track.
    claimLevel(player, type == SENIOR ? senior : ordinary, level);
    sendLevels(player);
  });
  server.on(CG_ONE_CLICK_CLAIM, [](Session& player) {
    // The free track is claimed first. Each list of waiting levels is fetched before its claims
    // begin, and claimLevel adds the same extras as a single claim.
    for (const Ladder* ladder : {&ordinary, &senior})
      for (i32 level : ladder->waiting(player)) claimLevel(player, *ladder, level);
    sendLevels(player);
  });
  server.on(CG_HUAN_QING_BAO_DIAN_TASK_REWARD, [](Session& player, i32 id) {
    claimTask(player, id);
    sendTasks(player);
  });
  server.on(CG_ONE_CLICK_CLAIM_TASK, [](Session& player) {
    // Tries each row, ready or not. claimTask turns away the unfinished and the already claimed
    // ones.
    for (const auto& task : taskRows(player)) claimTask(player, task.taskId);
    sendTasks(player);
  });
  server.on(CG_HUAN_QING_BAO_DIAN_SHOP_PANEL, sendShop);
  server.on(CG_HUAN_QING_BAO_DIAN_EXCHANGE_PRIZES, [](Session& player, i32 id, i8 ten) {
    exchange(player, id, ten);
    sendShop(player);
  });

  server.sells(
      ConsumeType::BAODIAN_BUY_LEVEL,
      [](Session& player, const List<i32>& target) { return LEVEL_PRICE * levelsUpTo(player, target); },
      [](Session& player, const List<i32>& target) {
        // Uses the same count as the price. Adding whole levels keeps the progress within the
        // level: 340 experience and a target of 7 give 740, which is level 7 with 40.
        bookOf(player).experience += PER_LEVEL * levelsUpTo(player, target);
        sendLevels(player);
      });
  server.sells(ConsumeType::BAODIAN_ACTIVE_ZHIZUN, SENIOR_PRICE, activate);
  server.on(CG_HUAN_QING_BAO_DIAN_SUPPORT_RMB_ACTIVE, [](Session& player) {
    player.send(GC_HUAN_QING_BAO_DIAN_SUPPORT_RMB_ACTIVE,
                {.canBuy = !bookOf(player).isSenior, .charge = seniorForMoney.info(player)});
  });

  server.helps[172] = {
      "Tasks and festival games earn levels and points for the shop. | "
      "完成任务与游园同乐可获得宝典经验与积分。",
      "Every level has a free reward, and a premium one once you unlock it. | "
      "每级均有奖励，进阶后可再领尊享奖励。",
      "Spend your points before the shop closes. | 积分可在商店关闭前兑换奖励。"};
}

}  // namespace realm
