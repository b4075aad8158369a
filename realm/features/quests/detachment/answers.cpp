/*
 * Sends heroes on timed errands and pays for their return. Four consecutively numbered tasks are
 * on offer at a time; dispatch moves one into the board's sent map with its heroes and a timer,
 * and collect pays it once the time is over and notes it as finished. A recall before then puts
 * the task aside without pay. The offer moves on by itself or for gold, while tasks already sent
 * keep their numbers and continue. Coins earned this way are spent in a small shop with a limit
 * per item. All of this state lives in the Board stored with the player's role.
 */
#include "engine/core/clock.h"
#include "game/component/goods.h"
#include "game/constant/game_func_type.h"
#include "game/net/message/taskdispatch.h"
#include "realm/server/battles.h"
#include "realm/server/heroes.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/tasks.h"
#include "realm/server/waiting.h"

namespace realm {
namespace {

using namespace TaskdispatchCGMessage;
using namespace TaskdispatchGCMessage;
using Heroes = List<DispatchTaskHeroMsgData>;

constexpr i32 DISPATCHES_A_DAY = 6, REFRESH_GOLD = 20, OFFERED = 4, FINE_QUALITY = 4;

// Quality sets the size of the rewards, minutes the length of the journey, and heroes the exact
// number that must be sent.
struct Errand {
  const char *name = nullptr, *text = nullptr, *icon = nullptr;
  i32 quality, minutes, heroes;
};
// The first errands are short, because a new player has only three heroes and needs them.
constexpr Errand ERRANDS[] = {
    {"Carry a letter | 传递书信", "It must be there by nightfall. | 务必在日落前送达。", "scroll_2", 2, 1, 1},
    {"Escort the grain | 押运粮草", "Bandits watch the pass. | 山口常有贼寇出没。", "chest_3", 3, 3, 2},
    {"Gather herbs | 入山采药", "The camp's physician needs them. | 军医急需草药。", "elixir_1", 1, 1, 1},
    {"Buy horses | 北上购马", "The steppe's traders are in town. | 塞外马商已到边城。", "horse_3", 3, 10, 2},
    {"Seek the hermit | 寻访隐士", "He lives above the clouds. | 只在此山中，云深不知处。", "book_4", 4, 30,
     3},
    {"Find the lost seal | 寻回玉玺", "It was last seen in a well. | 传闻沉于宫井之中。", "seal_5", 5, 60,
     3}};

// Tasks are numbered continuously across refreshes. The number determines the errand.
const Errand& errandOf(Long number) { return ERRANDS[(number.value - 1) % std::size(ERRANDS)]; }

// The heroes are stored as they were when they left, and the bonus is later judged by this copy.
struct Dispatch {
  Heroes heroes;
  Wait journey;
};
// The task numbers link the parts of the board: offers are a window that starts at first, while
// sent and finished record what became of single numbers.
struct Board {
  // The offer lasts five hours, given in seconds.
  Period day, offer{5 * 3600};
  u64 first = 1;  // number of the first task on offer
  i32 used = 0;
  std::map<u64, Dispatch> sent;
  List<u64> finished;
  // Purchases by item id, compared with Good::limit.
  std::map<i32, i32> bought;
};
Board& boardOf(Session& player) {
  Value& kept = player.role().features["dispatch"];
  // The board is created at first use, so a role without one needs no preparation.
  if (kept.isNone()) kept = Value::box(Board());
  return *kept.as<Board>();
}

// On offer means inside the window of four and neither under way nor paid. With first at 5 these
// are tasks 5 to 8. A recalled task leaves sent, so it is on offer again while the window still
// covers it.
bool isOffered(const Board& board, u64 number) {
  return number >= board.first && number < board.first + OFFERED && !board.sent.contains(number) &&
         std::ranges::count(board.finished, number) == 0;
}

// Lists the heroes who can leave now: not in battle, not on the move and not away.
Heroes freeHeroes(Session& player) {
  using namespace BattleType;
  constexpr i32 BUSY = SOLDIER_STATE_BATTLE | SOLDIER_STATE_MOVE;
  Heroes heroes;
  for (const Hero& hero : player.role().heroes) {
    if (hero.state & BUSY || isAway(player, hero.heroID)) continue;
    const Figure& figure = *findFigure(hero.heroID);
    heroes.push_back({.heroId = figure.heroID,
                      .heroName = say(player, figure.name),
                      .heroIcon = figure.heroID,
                      .heroQuality = figure.quality});
  }
  // Best quality first, which the automatic choice relies on when it takes the front of the list.
  // The stable sort keeps the role's order among equals.
  std::ranges::stable_sort(heroes, std::greater(), &DispatchTaskHeroMsgData::heroQuality);
  return heroes;
}

// Takes only the ids from the client's data, and only heroes that are available.
Heroes ownOf(Session& player, const Heroes& named) {
  // Filtering the player's own list, rather than walking the named one, also means that an id
  // named twice yields one hero, and that the quality comes from the server's data.
  Heroes heroes = freeHeroes(player);
  std::erase_if(heroes, [&](const auto& hero) {
    return std::ranges::count(named, hero.heroId, &DispatchTaskHeroMsgData::heroId) == 0;
  });
  return heroes;
}

bool hasFineHero(const Heroes& heroes) {
  return std::ranges::any_of(heroes, [](const auto& hero) { return hero.heroQuality >= FINE_QUALITY; });
}

// Describes a task both on offer and under way. Without a dispatch the hero list is empty, so
// neither condition counts as met. collect pays out the rewards listed here, so display and
// payment agree: quality 3 gives 60 coins and 12000 silver, with 15 gold as the bonus.
DispatchTaskInfoData taskOf(Session& player, u64 number, const Dispatch& dispatch = {}) {
  const Errand& errand = errandOf(Long::of(number));
  return {
      .taskNumber = Long::of(number),
      .taskName = say(player, errand.name),
      .taskDes = say(player, errand.text),
      .taskQuality = errand.quality,
      .dispatchTime = errand.minutes * 60,
      .finishCountDown = dispatch.journey.left(player),
      .taskIcon = errand.icon,
      .taskHeroCount = errand.heroes,
      .ordinaryReward = {{CapitalType::DISPATCH_COIN, 20 * errand.quality},
                         {CapitalType::SILVER, 4000 * errand.quality}},
      .specialReward = {{CapitalType::GOLD, 5 * errand.quality}},
      .taskConditions = {{.conditionId = 1,
                          .conditionCategory = DispatchCondition::REQUIREMENT,
                          .conditionType = 1,
                          .conditionDes = say(player, "Heroes needed: {0} | 派遣{0}名武将", errand.heroes),
                          .finish = std::ssize(dispatch.heroes) == errand.heroes},
                         {.conditionId = 2,
                          .conditionCategory = DispatchCondition::SPECIAL_REQUIREMENT,
                          .conditionType = 2,
                          .conditionDes =
                              say(player, "A hero of gold quality or better | 至少一名金色及以上武将"),
                          .specialEffectDes = say(player, "(earns the bonus) | （获得额外奖励）"),
                          .finish = hasFineHero(dispatch.heroes)}},
      .taskHeros = dispatch.heroes};
}

void sendPanel(Session& player) {
  Board& board = boardOf(player);
  List<DispatchTaskInfoData> offered, away;
  for (u64 number = board.first; number < board.first + OFFERED; ++number)
    if (isOffered(board, number)) offered.push_back(taskOf(player, number));
  // Includes tasks from earlier offers and those whose heroes are back but whose reward has not
  // been collected.
  for (const auto& [number, dispatch] : board.sent) away.push_back(taskOf(player, number, dispatch));
  player.send(GC_TASK_DISPATCH_PANEL, {.finishCount = board.used,
                                       .finishCountMax = DISPATCHES_A_DAY,
                                       .refreshCountDown = board.offer.left(player),
                                       .refreshCostGold = REFRESH_GOLD,
                                       .notDispatchTaskInfos = offered,
                                       .progressTaskInfos = away});
}

void renew(Session& player) {
  Board& board = boardOf(player);
  // Both periods are asked before anything is decided. Joined in one condition, a new day would
  // keep the offer from being asked at all.
  const bool isNewDay = board.day.isNew(player), isNewOffer = board.offer.isNew(player);
  if (isNewDay) board.used = 0;
  // Moves the window past the old numbers, for example from 1-4 to 5-8. Tasks that are under way
  // are not touched.
  if (isNewOffer) board.first += OFFERED;
  if (isNewDay || isNewOffer) sendPanel(player);
}

void dispatch(Session& player, Long number, const Heroes& named) {
  Board& board = boardOf(player);
  // The heroes are picked before the task enters sent, because from then on they are reported as
  // away.
  const Heroes heroes = ownOf(player, named);
  if (board.used == DISPATCHES_A_DAY)
    return tell(player, "No dispatches are left today. | 今日派遣次数已用完。");
  // The number of heroes must match exactly. If a check fails, nothing changes and the client just
  // gets the current panel.
  if (isOffered(board, number.value) && std::ssize(heroes) == errandOf(number).heroes) {
    board.sent[number.value] = {heroes};
    board.sent[number.value].journey.set(player, errandOf(number).minutes * 60);
    ++board.used;
  }
  sendPanel(player);
}

void collect(Session& player, Long number) {
  Board& board = boardOf(player);
  auto sent = board.sent.find(number.value);
  if (sent != board.sent.end() && sent->second.journey.isOver(player)) {
    // Built while the entry still exists, since the erase below ends the life of sent->second.
    const DispatchTaskInfoData task = taskOf(player, number.value, sent->second);
    List<BonusInfoData> earned = task.ordinaryReward;
    if (hasFineHero(task.taskHeros)) std::ranges::copy(task.specialReward, std::back_inserter(earned));
    reward(player, earned);
    board.sent.erase(sent);
    // Keeps the number from being offered again while the window still covers it.
    board.finished.push_back(number.value);
    reportDeed(player, Deed::FinishDispatch);
  }
  sendPanel(player);
}

struct Good {
  i32 item, price, limit;
};
// Each row gives the item, its price in dispatch coins and how many a player may buy. Ten refining
// stones thus cost 300 coins.
constexpr Good GOODS[] = {{ItemId::REFINING_STONE, 30, 10}, {ItemId::EXP_BOOK, 40, 5},
                          {ItemId::SILVER_POUCH, 60, 5},    {ItemId::gem(2), 120, 3},
                          {ItemId::CHEST, 200, 2},          {ItemId::HERO_TOKEN, 500, 1}};

void sendShop(Session& player) {
  List<DispatchTaskShopInfoData> goods;
  for (const Good& good : GOODS) {
    const ItemTemplate& item = itemTemplate(good.item);
    goods.push_back({.id = good.item,
                     .prizeType = Goods::ITEM,
                     .itemIcon = item.icon,
                     .itemName = say(player, item.name),
                     .itemAmount = 1,
                     .price = good.price,
                     .count = good.limit,
                     .buyCount = boardOf(player).bought[good.item],
                     .itemDes = say(player, item.desc)});
  }
  player.send(GC_SHOP_PANEL,
              {.exchangeCurrency = static_cast<i32>(currencyOf(player, CapitalType::DISPATCH_COIN)),
               .shopInfo = goods});
}

const Waiting returned{
    GameFuncType::OPEN_DISPATCHHERO, [](Session& player) {
      // Counts the journeys that are over but not yet paid; collect lowers the number by removing
      // the entry.
      return static_cast<i32>(std::ranges::count_if(
          boardOf(player).sent, [&](const auto& sent) { return sent.second.journey.isOver(player); }));
    }};

}  // namespace

ANSWERS {
  watch(server, renew);
  server.on(CG_REQUEST_TASK_DISPATCH_PANEL, sendPanel);
  server.on(CG_REQUEST_CAN_DISPATCH_HERO, [](Session& player) {
    player.send(GC_CAN_DISPATCH_HERO, {.canDispatchHeros = freeHeroes(player)});
  });
  server.on(CG_HOTKEY_DISPATCH_TASK, [](Session& player, Long number) {
    Heroes best = freeHeroes(player);
    // Takes the best heroes, but no more than there are. Growing the list instead would fill it
    // with blank heroes. This is a proposal, and nobody leaves until CG_DISPATCH_TASK arrives.
    best.resize(std::min(best.size(), static_cast<std::size_t>(errandOf(number).heroes)));
    player.send(GC_HOTKEY_DISPATCH_TASK, {.task = taskOf(player, number.value, {best})});
  });
  server.on(CG_CHECK_HERO_CONDITION, [](Session& player, Long number, const Heroes& named) {
    player.send(GC_HOTKEY_DISPATCH_TASK, {.task = taskOf(player, number.value, {ownOf(player, named)})});
  });
  server.on(CG_DISPATCH_TASK, dispatch);
  server.on(CG_RECALL_TASK, [](Session& player, Long number) {
    Board& board = boardOf(player);
    const auto sent = board.sent.find(number.value);
    if (sent != board.sent.end() && !sent->second.journey.isOver(player)) {  // else the reward would be lost
      board.sent.erase(sent);
      // Gives the dispatch back to today's count. A task sent yesterday may be recalled when the
      // count is already 0 again, hence the lower bound.
      board.used = std::max(board.used - 1, 0);
    }
    sendPanel(player);
  });
  server.on(CG_RECEIVE_REWARDS, collect);
  // Who is back is free, even while his reward waits for the player.
  heroesAway().add(&server, [](Session& player, std::set<i32>& away) {
    for (const auto& [number, dispatch] : boardOf(player).sent)
      if (!dispatch.journey.isOver(player))
        for (const DispatchTaskHeroMsgData& hero : dispatch.heroes) away.insert(hero.heroId);
  });
  server.sells(ConsumeType::GOLD_DISPACH_TASK, REFRESH_GOLD, [](Session& player) {
    // A paid refresh moves the window but leaves the offer period alone, so the countdown to the
    // next free one runs on.
    boardOf(player).first += OFFERED;
    sendPanel(player);
  });
  server.on(CG_REQUEST_SHOP_PANEL, sendShop);
  server.on(CG_EXCHANGE_PRIZES, [](Session& player, i32 id) {
    const Good* good = std::ranges::find(GOODS, id, &Good::item);
    // The end test must come first, because the later ones read the found row. Payment is last, so
    // an unknown or sold-out item costs nothing.
    if (good == std::end(GOODS) || boardOf(player).bought[id] >= good->limit ||
        !take(player, {{CapitalType::DISPATCH_COIN, good->price}}))
      return;
    ++boardOf(player).bought[id];
    giveItem(player, id);
    sendShop(player);
  });
  server.helps[122] = {
      "Send heroes who meet a task's requirements. | 选择满足要求的武将进行派遣。",
      "A special requirement earns the bonus as well. | 满足特殊要求可获得额外奖励。",
      "A recalled dispatch gives nothing and does not count. | 召回没有奖励，也不消耗次数。"};
}

}  // namespace realm
