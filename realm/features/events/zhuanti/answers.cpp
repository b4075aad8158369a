/*
 * Runs a themed event with four parts: tiered tasks called gears, a board played with dice, a
 * points shop and a wishing pool. One Event per player holds the state of the last three, while
 * claims on gears and laps go through the task lists and the ladder. Throws give prizes and earn
 * points for the shop, and finished laps open rewards, some of which return fate dice. Wishes put
 * prizes into a box that is emptied by a separate request. The handlers change the state and then
 * send the panel again, also after a refusal.
 */
#include "engine/codec/json.h"
#include "engine/core/clock.h"
#include "engine/core/random.h"
#include "game/component/goods.h"
#include "game/constant/game_func_type.h"
#include "game/net/message/treasureraider.h"
#include "realm/features/events/draws.h"
#include "realm/features/rewards/common/ladders.h"
#include "realm/server/heroes.h"
#include "realm/server/waiting.h"

namespace realm {
namespace {

using namespace TreasureraiderCGMessage;
using namespace TreasureraiderGCMessage;

constexpr i32 HERO = Roster::SUN_SHANGXIANG;
// Cells in a lap, the gold price of a die, how many dice a player may buy, and the points for a
// lap and for a throw.
constexpr i32 CELLS = 24, DIE_PRICE = 20, DICE_ON_SALE = 50, POINTS_OF_LAP = 50, POINTS_OF_THROW = 5;
// Laps needed for steps 1 to 6. The ladder takes its size from this array, so a new entry adds a
// step.
constexpr i32 LAPS[] = {1, 2, 3, 5, 8, 12};

// The initial values are what a new player starts with: 15 dice, 2 fate dice, 80 points and 3
// wishes.
struct Event {
  i32 dice = 15, fateDice = 2, bought = 0, points = 80;
  i32 way = 0;  // number of cells moved since the start
  // Quantity bought in the shop, by ware id.
  std::map<i32, i32> exchanged;
  // The wishing pool.
  i32 wishes = 3;
  // Marks which of the ten wishes have been granted, so that none is drawn twice.
  std::array<bool, 10> isTrue{};
  // Prizes won by wishing that wait in the box. They reach the player only when the box is
  // claimed.
  List<BonusInfoData> held;
  Wait nextWish;

  // Position and laps both come from the total way: 50 cells moved means cell 2 in the third lap,
  // with 2 laps finished.
  i32 cell() const { return way % CELLS; }
  i32 laps() const { return way / CELLS; }
};
Event& eventOf(Session& player) { return kept<Event>(player, "themedEvent"); }

Text running() { return writeJson(Value::table({{"activityState", ThemedEventState::RUNNING}})); }

// ---- gears

struct Gear {
  // The {0} in a name is filled with the tier's number when the row is built.
  const char* name = nullptr;
  TaskList list;
};
// The order is fixed: the index in this array is the page that gearRows, sendGears and the claim
// handler use.
const std::array<Gear, 3>& gears() {
  static const auto listOf = [](const char* kind, Deed deed, std::initializer_list<i32> counts) {
    TaskList list{kind, {}};
    // The reward follows from the tier's position, because the size is read before the tier is
    // added: the first gets plain prize 1, the fourth plain prize 4.
    for (i32 count : counts)
      list.tasks.push_back({"", deed, count, {plainPrize(static_cast<i32>(list.tasks.size()) + 1)}});
    return list;
  };
  static const std::array<Gear, 3> all{
      {{"Faithful guest {0} | 常来之客{0}", listOf("gearLogin", Deed::LogIn, {1, 2, 3, 5})},
       {"Big spender {0} | 一掷千金{0}", listOf("gearGold", Deed::BuyInShop, {1, 5, 10, 20})},
       {"Hero of battles {0} | 百战之将{0}", listOf("gearKill", Deed::WinBattle, {1, 5, 20, 50})}}};
  return all;
}
// Page 2, position 3 becomes 203, and the claim handler splits it again by division and remainder.
// This works as long as a gear has fewer than 100 tiers.
constexpr i32 BY_PAGE = 100;  // id of a gear: page * BY_PAGE + position

// Builds the tiers of one gear. The page goes into the id because the claim request sends nothing
// but that id.
List<TreasureRaiderGearRewardInfoMsgData> gearRows(Session& player, std::size_t page) {
  const Gear& gear = gears()[page];
  return gear.list.rows(player, [&](i32 id, const Task& task, i32 state) {
    return TreasureRaiderGearRewardInfoMsgData{
        .id = BY_PAGE * static_cast<i32>(page) + id,
        .name = say(player, gear.name, id),
        .target = task.text(player),
        .progress = std::to_string(task.done(player)) + "/" + std::to_string(task.needed),
        .rewardState = state,
        .bonusInfos = task.rewards};
  });
}
void sendGears(Session& player) {
  player.send(GC_TREASURE_RAIDER_GEAR_PANEL, {.leftTime = Activity::secondsLeft(player),
                                              .heroImg = HERO,
                                              .gearLogin = gearRows(player, 0),
                                              .gearGold = gearRows(player, 1),
                                              .gearKill = gearRows(player, 2),
                                              .extraInfo = running()});
}

// ---- the board

BonusInfoData prizeOf(i32 cell) { return cell % 6 == 0 ? richPrize(cell / 6 + 1) : plainPrize(cell); }

// A step is ready once the finished laps reach its number. The fate die that some steps add is not
// part of the reward and is given by the claim handler.
const Ladder laps{{"boardLap", static_cast<i32>(std::size(LAPS)),
                   [](Session& player, i32 step) { return eventOf(player).laps() >= LAPS[step - 1]; },
                   [](i32 step) { return List<BonusInfoData>{richPrize(step + 1)}; }}};
// Odd steps bring one fate die: 1, 3 and 5, which stand for 1, 3 and 8 laps.
constexpr i32 fateDiceOf(i32 step) { return step % 2; }

void sendBoard(Session& player) {
  const Event& event = eventOf(player);
  List<TreasureRaiderPointInfoMsgData> cells;
  for (i32 cell = 0; cell < CELLS; ++cell) {
    const BonusInfoData prize = prizeOf(cell);
    // The client counts cells from 1, the code from 0. Cells 0, 6, 12 and 18 are marked special,
    // the same ones for which prizeOf gives a rich prize.
    cells.push_back({.id = cell + 1,
                     .start = cell == 0,
                     .special = cell % 6 == 0,
                     .bonusInfos = {prize},
                     .itemDes = Goods(prize).text()});
  }
  player.send(GC_TREASURE_RAIDER_DICE_PANEL,
              {.leftTime = Activity::secondsLeft(player),
               .fateDiceCount = event.fateDice,
               .diceCount = event.dice,
               .diceCostGold = DIE_PRICE,
               .diceBuyCount = event.bought,
               .diceBuyCLimit = DICE_ON_SALE,
               .alapScore = POINTS_OF_LAP,
               .shopOpen = 1,
               .nowPointId = event.cell() + 1,
               .nowLap = event.laps(),
               .pointInfos = cells,
               .lapInfos = laps.rows<TreasureRaiderLapInfoMsgData>(
                   player,
                   [&](i32 step, i32 state, auto rewards) {
                     return TreasureRaiderLapInfoMsgData{
                         step,    say(player, "Lap {0} | 第{0}圈", LAPS[step - 1]),
                         state,   static_cast<i8>(fateDiceOf(step) > 0),
                         rewards, fateDiceOf(step),
                         {},      {}};
                   }),
               .extraInfo = running()});
}

// Moves the piece for one die, adds the points and gives the prize of the cell where it stops.
// From way 22, a 4 leads to 26: cell 2, one lap more, and 5 + 50 = 55 points. Cells passed on the
// way give nothing.
TreasureRaiderDiceResultMsgData go(Session& player, i32 number, i32 point) {
  Event& event = eventOf(player);
  // Has to be read before the way changes, because the difference shows whether a lap was
  // finished. A die moves at most 6 of 24 cells, so that is one lap at most.
  const i32 lapsBefore = event.laps();
  event.way += point;
  event.points += POINTS_OF_THROW + POINTS_OF_LAP * (event.laps() - lapsBefore);
  const BonusInfoData prize = prizeOf(event.cell());
  give(player, {prize});
  return {.number = number, .point = point, .bonusInfos = {prize}, .desc = nameOf(player, prize)};
}

// The board's data is sent before the result, because the client animates the piece from its previous cell.
void answerThrow(Session& player, i32 diceType, const List<TreasureRaiderDiceResultMsgData>& results) {
  sendBoard(player);
  // An empty list means that the throw was refused, and then the client gets just the board. The
  // score reported covers the throws alone, and lap points show up in the shop's balance.
  if (!results.empty())
    player.send(GC_TREASURE_RAIDER_ROLL_DICE_RESULT,
                {.diceType = diceType,
                 .addScore = POINTS_OF_THROW * static_cast<i32>(results.size()),
                 .diceResults = results});
}

// Throws several dice one after another, each starting from the cell the previous one reached.
// Each stop gives its own prize.
void throwDice(Session& player, i32 count) {
  Event& event = eventOf(player);
  List<TreasureRaiderDiceResultMsgData> results;
  // Tests for counts below 1 too. A negative count would otherwise pass the comparison and add
  // dice when subtracted.
  if (count < 1 || event.dice < count) {
    tell(player, "Not enough dice. | 骰子不足。");
  } else {
    event.dice -= count;
    // Scales a random fraction to a face: 0.5 * 6 is 3, plus 1 gives 4.
    for (i32 i = 1; i <= count; ++i) results.push_back(go(player, i, static_cast<i32>(randomUnit() * 6) + 1));
  }
  answerThrow(player, DiceType::ORDINARY, results);
}

// The player picks the number, so it must be checked to lie between 1 and 6. The move then works
// like that of an ordinary die, points and lap included.
void throwFateDie(Session& player, i32 point) {
  Event& event = eventOf(player);
  List<TreasureRaiderDiceResultMsgData> results;
  if (point < 1 || point > 6 || event.fateDice < 1) {
    tell(player, "You have no fate dice. | 没有命运骰子。");
  } else {
    --event.fateDice;
    results.push_back(go(player, 1, point));
  }
  answerThrow(player, DiceType::FATE, results);
}

// Limits the quantity to the dice that are still on sale.
i32 diceFor(Session& player, const List<i32>& wanted) {
  // After 45 purchases, a request for 10 gives 5. The upper bound cannot fall below 0, because the
  // bought count grows only by results of this function.
  return wanted.empty() ? 0 : std::clamp(wanted[0], 0, DICE_ON_SALE - eventOf(player).bought);
}

// ---- the shop

struct Ware {
  BonusInfoData reward;
  // Price in points and quantity per player, where a limit of 0 means that there is none.
  i32 price, limit;
};
// A ware's id is its position plus one, and the exchanged counts are stored by it, so the order
// must not change while players have counts.
const List<Ware>& wares() {
  static const List<Ware> all{{itemBonus(ItemId::MASTER_CHEST), 200, 2},
                              {itemBonus(ItemId::gem(5)), 180, 2},
                              {itemBonus(ItemId::HERO_TOKEN), 90, 5},
                              {itemBonus(ItemId::GREAT_EXP_BOOK), 60, 10},
                              {itemBonus(ItemId::REFINING_STONE, 5), 30, 20},
                              {itemBonus(ItemId::CARVING_KNIFE), 30, 20},
                              {{CapitalType::SILVER, 20'000}, 15, 0},
                              {{CapitalType::FOOD, 10'000}, 15, 0},
                              {{CapitalType::STEEL, 5000}, 15, 0},
                              {{CapitalType::WOOD, 10'000}, 15, 0},
                              {itemBonus(ItemId::SUPPLY_CHEST), 40, 5},
                              {itemBonus(ItemId::gem(3)), 25, 0}};
  return all;
}
void sendShop(Session& player) {
  // Not const, because looking up a ware with [] adds a zero entry for one that was never bought.
  Event& event = eventOf(player);
  List<TreasureRaiderShopRewardsMsgData> rows;
  for (const Ware& ware : wares()) {
    const i32 id = static_cast<i32>(rows.size()) + 1;
    const Goods goods(ware.reward);
    rows.push_back({.id = id,
                    .name = plainNameOf(player, ware.reward),
                    .redeemPoints = ware.price,
                    .exchangeCount = event.exchanged[id],
                    .exchangeQuantityLimit = ware.limit,
                    .bonusInfos = {ware.reward},
                    .itemDes = goods.text()});
  }
  player.send(GC_TREASURE_RAIDER_SHOP_PANEL, {.score = event.points, .rewards = rows});
}
void exchange(Session& player, i32 id) {
  // Ids start at 1, so this test has to come before the list is indexed with id - 1.
  if (id < 1 || id > std::ssize(wares())) return;
  Event& event = eventOf(player);
  const Ware& ware = wares()[id - 1];
  // One piece is sold per request, so reaching the limit is enough to refuse. Wares with limit 0
  // skip the test.
  if (ware.limit > 0 && event.exchanged[id] >= ware.limit) return;
  if (event.points < ware.price) return tell(player, "Not enough points. | 积分不足。");
  event.points -= ware.price;
  ++event.exchanged[id];
  give(player, {ware.reward});
}

// ---- wishes

constexpr i32 BETWEEN_WISHES = 60, HELD = 4;

void sendWishes(Session& player) {
  using namespace WishPoolState;
  // Building the pool reads the flags in order, and the number of rows so far gives the wish's id.
  const Event& event = eventOf(player);
  const auto left = event.nextWish.left(player);
  List<TreasureRaiderWishRewardInfoMsgData> pool;
  for (bool isTrue : event.isTrue) {
    const i32 id = static_cast<i32>(pool.size()) + 1;
    // Wishes 3, 6 and 9 show a rich prize, the others a plain one. The same formula appears in
    // wish() and must stay equal, or the pool would show a prize other than the one won.
    pool.push_back(
        {.id = id, .received = isTrue, .bonusInfos = {id % 3 ? plainPrize(id + 10) : richPrize(id)}});
  }
  // The box must have room and a wish must be left. If not, the panel reports WAITS and a
  // countdown of 0, even while time is still running.
  const bool canWish = event.wishes > 0 && std::ssize(event.held) < HELD;
  player.send(GC_TREASURE_RAIDER_WISH_PANEL, {.leftTime = Activity::secondsLeft(player),
                                              .heroImg = HERO,
                                              .poolState = !canWish   ? WAITS
                                                           : left > 0 ? COUNTS_DOWN
                                                                      : OPEN,
                                              .isReceived = !event.held.empty(),
                                              .nextRaffleLeftTime = canWish ? left : 0,
                                              .diceCount = event.wishes,
                                              .wishRewardPool = pool,
                                              .boxBonusInfos = event.held,
                                              .extraInfo = running()});
}

// Draws one wish not yet granted and puts its prize into the box. Nothing reaches the player here.
void wish(Session& player) {
  Event& event = eventOf(player);
  // Repeats the panel's conditions, since a request may come at any time. A refused one changes
  // nothing and gets the current panel back.
  if (event.wishes <= 0 || std::ssize(event.held) >= HELD || !event.nextWish.isOver(player))
    return sendWishes(player);
  std::size_t drawn = 0;
  // Draws again until it finds a wish not yet granted. The loop can end because a player has 3
  // wishes in total and there are ten flags, so at least seven are still free.
  do drawn = static_cast<std::size_t>(randomUnit() * static_cast<double>(event.isTrue.size()));
  while (event.isTrue[drawn]);
  event.isTrue[drawn] = true;
  --event.wishes;
  // Starts the wait for the next wish, from which sendWishes takes the countdown.
  event.nextWish.set(player, BETWEEN_WISHES);
  const i32 id = static_cast<i32>(drawn) + 1;
  event.held.push_back(id % 3 ? plainPrize(id + 10) : richPrize(id));
  // The result goes out with the whole content of the box, followed by the panel with the new
  // state.
  player.send(GC_TREASURE_RAIDER_WISH_RAFFLE, {.id = id, .raffleBonus = event.held});
  sendWishes(player);
}

const Waiting rounds{GameFuncType::OPEN_ZHUANTI, readyIn({&laps})};
// Adds up the claimable tiers of the three gears and reports them under the same function as the
// lap rewards.
const Waiting reached{GameFuncType::OPEN_ZHUANTI, [](Session& player) {
                        i32 count = 0;
                        for (const Gear& gear : gears()) count += gear.list.readyCount(player);
                        return count;
                      }};

}  // namespace

ANSWERS {
  server.on(CG_TREASURE_RAIDER_PANEL, [](Session& player) {
    player.send(GC_TREASURE_RAIDER_PANEL,
                {.leftTime = Activity::secondsLeft(player), .heroImg = HERO, .extraInfo = running()});
  });
  server.on(CG_TREASURE_RAIDER_GEAR_PANEL, sendGears);
  server.on(CG_TREASURE_RAIDER_GEAR_REWARD, [](Session& player, i32 id) {
    // An id of 203 gives page 2 and tier 3. The cast turns a negative page into a huge number, so
    // a single comparison covers both ends of the range.
    if (const auto page = static_cast<std::size_t>(id / BY_PAGE); page < gears().size())
      gears()[page].list.claim(player, id % BY_PAGE);
    sendGears(player);
  });
  server.on(CG_TREASURE_RAIDER_DICE_PANEL, sendBoard);
  server.on(CG_TREASURE_RAIDER_ROLL_DICE, throwDice);
  server.on(CG_TREASURE_RAIDER_ROLL_FATE_DICE, throwFateDie);
  server.on(CG_TREASURE_RAIDER_LAP_REWARD, [](Session& player, i32 step) {
    // The fate die depends on a successful claim, so repeating the request does not add another.
    if (laps.claim(player, step)) eventOf(player).fateDice += fateDiceOf(step);
    sendBoard(player);
  });
  server.sells(
      ConsumeType::SHAIZI_BUY,
      [](Session& player, const List<i32>& count) {
        // When no die can be sold, because the request is empty, not positive or the limit is used
        // up, the sale is refused with a message instead of being priced at 0.
        if (const i32 sold = diceFor(player, count); sold > 0) return DIE_PRICE * sold;
        return refuse(player, "No more dice are on sale. | 骰子已售罄。");
      },
      [](Session& player, const List<i32>& count) {
        Event& event = eventOf(player);
        // The quantity is limited by the same function as the price, and is worked out before the
        // bought count changes. The player gets as many dice as were charged.
        const i32 sold = diceFor(player, count);
        event.dice += sold;
        event.bought += sold;
        sendBoard(player);
      });
  server.on(CG_TREASURE_RAIDER_SHOP_PANEL, sendShop);
  server.on(CG_TREASURE_RAIDER_SHOP_EXCHANGE, [](Session& player, i32 id) {
    exchange(player, id);
    sendShop(player);
  });
  server.on(CG_TREASURE_RAIDER_WISH_PANEL, sendWishes);
  server.on(CG_TREASURE_RAIDER_WISH_RAFFLE, wish);
  server.on(CG_TREASURE_RAIDER_WISH_BOX_REWARD, [](Session& player) {
    // Takes the prizes out of the box and leaves it empty in one step, so a second request finds
    // nothing to hand over. The empty box also makes room for further wishes.
    reward(player, std::exchange(eventOf(player).held, {}));
    sendWishes(player);
  });

  server.helps[145] = {
      "Win the treasures of the event through tasks, wishes and the treasure board. | "
      "完成任务、许愿抽奖与百宝物语均可获得活动珍宝。"};
  server.helps[144] = {"Reach a tier and claim its reward here. | 达成各档目标后可在此领取奖励。"};
  server.helps[141] = {
      "Your piece moves as many cells as the die shows, and you keep what lies there. | "
      "棋子随骰子点数前进，并获得所到格子的奖励。",
      "With a fate die you choose the number yourself. | 命运骰子可自选点数。",
      "Every lap earns points for the shop, and some laps have a reward. | "
      "每走完一圈可获得积分，部分圈数另有奖励。"};
  server.helps[142] = {"Rolls and laps earn points. | 投掷骰子与完成圈数可获得积分。"};
  server.helps[143] = {
      "Every so often, one of ten wishes comes true. | 每隔一段时间可实现十个愿望之一。",
      "At most four prizes can wait. Claim them to wish again. | 最多暂存四份奖励，领取后可继续许愿。"};
}

}  // namespace realm
