/*
 * Lets a player pay tokens for draws from eight ring prizes and one centre prize of his choice. A
 * single draw is kept in Collection::draw and a tenfold draw in Collection::ten, and both wait
 * there until a claim request hands them out. A centre must be chosen before the first draw, and
 * an unclaimed result blocks the next one. Tokens come from the starting stock, from purchases and
 * from two tasks, which are settled whenever collectionOf fetches the record.
 */
#include "game/constant/consume_type.h"
#include "game/constant/window_type.h"
#include "game/net/message/tokencollection.h"
#include "realm/features/events/draws.h"
#include "realm/server/deeds.h"

namespace realm {
// Eight prizes around a centre prize that the player selects.
namespace {
using namespace TokencollectionCGMessage;
using namespace TokencollectionGCMessage;

// Ring prizes use the indexes 0 to 7 and the centre uses 9, so index 8 is not used. COST is in
// tokens, PRICE is the gold for one token, and TIMES is the size of a large draw or purchase.
constexpr i32 RING = 8, CENTRE = 9, COST = 10, PRICE = 2, MOST_BOUGHT = 200, TIMES = 10;
constexpr i32 GOLD_TO_SPEND = 100, BATTLES_TO_WIN = 5, TASK_TOKENS = 20;
constexpr i32 CHOICES[] = {12, 15, 2, 14};  // the prizes available for the centre

// An empty ten means that no tenfold draw is waiting. bought counts purchased tokens alone,
// because the limit does not apply to those from tasks.
struct Collection {
  Draw draw;
  i32 tokens = 60, bought = 0;
  bool hasSpent = false, hasWon = false;  // whether the tokens for each task have been given
  i32 centre = -1;                        // index in CHOICES; -1: none
  List<BonusInfoData> ten;
};
// Fetching the record also pays out finished tasks, so reading through this function keeps the
// token count up to date.
Collection& collectionOf(Session& player) {
  auto& own = kept<Collection>(player, "tokenCollection");
  // The threshold stands first in the condition: the exchange then runs only once the goal is
  // reached, and its old value lets the 20 tokens through a single time.
  if (goldSpent(player) >= GOLD_TO_SPEND && !std::exchange(own.hasSpent, true)) own.tokens += TASK_TOKENS;
  if (deedsOf(player, Deed::WinBattle) >= BATTLES_TO_WIN && !std::exchange(own.hasWon, true))
    own.tokens += TASK_TOKENS;
  return own;
}

// For CENTRE a choice must have been made, since centre is -1 before that and would be used as an
// index.
BonusInfoData prizeOf(const Collection& collection, i32 index) {
  return prizeAt(index == CENTRE ? CHOICES[collection.centre] : index);
}
// Draws one of nine outcomes, 0 to 8, and turns the 8 into CENTRE to step over the unused index.
i32 anyIndex() {
  const i32 index = randomBelow(RING + 1);
  return index == RING ? CENTRE : index;
}

// isNew is true just for the panel that follows a fresh single draw; it goes to Draw::phase, which
// sets the state the client receives.
void sendPanel(Session& player, bool isNew = false) {
  const Collection& own = collectionOf(player);
  Of<GC_TOKEN_COLLECTION_PANEL> panel{
      .intentionId = Activity::INSTANCE,
      .state = own.draw.phase(isNew),
      .prizeIndex = own.draw.post,
      .countDown = Activity::secondsLeft(player),
      .taskList = {{.icon = 1,
                    .taskName = say(player, "Loyal visitor | 每日登录"),
                    .taskDesc = say(player, "Log in: 10 tokens. | 登录游戏可得10枚令牌。"),
                    .taskMaxNum = 1,
                    .finishedNum = 1},
                   {.icon = 2,
                    .taskName = say(player, "Big spender | 消费有礼"),
                    .taskDesc = say(player, "Spend 100 gold: 20 tokens. | 消费100金币可得20枚令牌。"),
                    .taskMaxNum = GOLD_TO_SPEND,
                    .finishedNum = std::min(goldSpent(player), GOLD_TO_SPEND)},
                   {.icon = 3,
                    .taskName = say(player, "Victor | 百战百胜"),
                    .taskDesc = say(player, "Win five battles: 20 tokens. | 赢得五场战斗可得20枚令牌。"),
                    .taskMaxNum = BATTLES_TO_WIN,
                    .finishedNum = std::min(deedsOf(player, Deed::WinBattle), BATTLES_TO_WIN)}},
      .tokenPrice = PRICE,
      .costToken = COST,
      .myTokenCount = own.tokens,
      .boughtTokenNum = own.bought,
      .buyTokenMax = MOST_BOUGHT};
  for (i32 slot = 0; slot < RING; ++slot) panel.rewardDetails.push_back({slot, {prizeAt(slot)}});
  // Without a choice the centre is left out, because prizeOf cannot look it up yet.
  if (own.centre >= 0) panel.rewardDetails.push_back({CENTRE, {prizeOf(own, CENTRE)}});
  player.send(GC_TOKEN_COLLECTION_PANEL, panel);
}

void sendTen(Session& player) {
  player.send(GC_TOKEN_COLLECTION_TEN_SNATCH_TREASURE, {collectionOf(player).ten});
}

const RunningActivity tokens{
    {.type = WindowType::WINDOW_COLLECT_TOKEN,
     .name = "Token Hunt | 集令夺宝",
     .desc = "Collect tokens and draw the prize of your choice. | 收集令牌，夺取心仪大奖。",
     .enter = [](Session& player) { sendPanel(player); }}};

}  // namespace

ANSWERS {
  server.on(CG_TOKEN_COLLECTION_SNATCH_TREASURE, [](Session& player, i32, i8 option, i8 isTen) {
    Collection& own = collectionOf(player);
    const i32 cost = isTen ? COST * TIMES : COST;
    bool isNew = false;
    // The order of these branches matters: claims come first, then a waiting tenfold draw is shown
    // again, and only then can a new draw start.
    if (option == DrawOption::CLAIM && isTen) {
      // The list is emptied as it is handed over, so a repeated claim finds no prizes.
      reward(player, std::exchange(own.ten, {}));
    } else if (option == DrawOption::CLAIM) {
      if (own.draw.claim()) reward(player, {prizeOf(own, own.draw.post)});
    } else if (!own.ten.empty()) {
      sendTen(player);  // these must be claimed before the next draw
    } else if (own.centre >= 0 && !own.draw.waits) {
      if (own.tokens < cost) return tell(player, "Not enough tokens. | 令牌不足。");
      own.tokens -= cost;
      isNew = !isTen;
      if (isNew) own.draw.land(anyIndex());
      // A tenfold draw costs 100 tokens and fills ten without touching own.draw. The prizes are
      // stored as such, so a later change of the centre does not affect them.
      for (i32 time = 0; isTen && time < TIMES; ++time) own.ten.push_back(prizeOf(own, anyIndex()));
      if (isTen) sendTen(player);
    }
    sendPanel(player, isNew);
  });
  server.on(CG_TOKEN_COLLECTION_TEN_SNATCH_TREASURE, sendTen);
  server.on(CG_TOKEN_COLLECTION_CHOOSE_BONUS_PANEL, [](Session& player) {
    Of<GC_TOKEN_COLLECTION_CHOOSE_BONUS_PANEL> panel;
    // The id sent is the position in CHOICES, not the prize number, and is what the choose request
    // below expects back.
    for (i32 id = 0; i32 slot : CHOICES) panel.ownBonus.push_back({id++, {prizeAt(slot)}});
    player.send(GC_TOKEN_COLLECTION_CHOOSE_BONUS_PANEL, panel);
  });
  server.on(CG_TOKEN_COLLECTION_CHOOSE_BONUS, [](Session& player, i32, i32 choice) {
    // An index outside CHOICES leaves the earlier choice in place.
    if (choice >= 0 && choice < std::ssize(CHOICES)) collectionOf(player).centre = choice;
    sendPanel(player);
  });
  const auto count = [](const List<i32>& asked) { return asked.at(1) ? TIMES : 1; };
  server.sells(
      ConsumeType::COLLECT_TOKEN,
      [=](Session& player, const List<i32>& asked) {
        // The limit covers the whole purchase: with 195 bought, ten more are refused while one
        // more still costs 2 gold.
        if (collectionOf(player).bought + count(asked) <= MOST_BOUGHT) return PRICE * count(asked);
        return refuse(player, "You cannot buy that many. | 已达到购买上限。");
      },
      [=](Session& player, const List<i32>& asked) {
        Collection& own = collectionOf(player);
        own.tokens += count(asked);
        own.bought += count(asked);
        sendPanel(player);
      });
  server.helps[80] = {"Pick the prize in the centre first, then draw. | 先选择中心大奖，再进行夺宝。",
                      "Earn tokens from tasks, or buy them for gold. | 令牌可通过任务或金币获得。"};
}

}  // namespace realm
