/*
 * Runs a wheel with single and fivefold spins, and beside it a carnival with chests and a ranking.
 * A single spin is recorded in the player's Wheel and paid by a later claim, while five spins are
 * paid at once. The chests and the ranking depend on goldSpent rather than on the wheel's results;
 * of these, only the opened chests are stored in Wheel. The ranking is rebuilt for each request.
 */
#include <set>

#include "engine/codec/json.h"
#include "game/constant/game_func_type.h"
#include "game/constant/window_type.h"
#include "game/model/capital_type.h"
#include "game/net/message/intention_lottery.h"
#include "game/net/message/jianianhua.h"
#include "realm/features/events/draws.h"

namespace realm {
// The lucky wheel, and the carnival and rankings for the gold spent on wheels.
namespace {
using namespace IntentionCGMessage;
using namespace IntentionGCMessage;
using namespace JianianhuaCGMessage;
using namespace JianianhuaGCMessage;

constexpr i32 TYPE = WindowType::WINDOW_LUCKY_ROTARY, SLOTS = 12, COST = 20, SPINS = 5, ELITES = 2000;
// The chest id sent to the client is the index in BOXES plus one.
constexpr i32 SERVER_LEVELS[] = {50'000, 100'000, 200'000}, BOXES[] = {20, 100, 300, 1000};

struct Wheel {
  Draw draw;
  i32 freeSpins = 1;
  std::set<i32> boxes;  // opened boxes
};
Wheel& wheelOf(Session& player) { return kept<Wheel>(player, "luckyWheel"); }

void sendWheel(Session& player, bool isNew = false) {
  const Wheel& wheel = wheelOf(player);
  player.send(GC_ROULETTE_INTENTION,
              {.intentionId = Activity::INSTANCE,
               .state = wheel.draw.phase(isNew),
               .goldCost = COST,
               .freeCount = static_cast<i16>(wheel.freeSpins),
               .post = static_cast<i8>(wheel.draw.post),
               .rewardDetails = plainPrizes<RouletteRewardInfoData>(SLOTS),
               .notice = wheel.draw.waits ? say(player, "You have won {0}! | 恭喜获得{0}！",
                                                nameOf(player, prizeAt(wheel.draw.post)))
                                          : say(player, "Every spin wins. | 转动幸运轮盘，次次有奖！"),
               .extraInfo = writeJson(
                   Value::table({{"endCountDown", Activity::secondsLeft(player)}, {"showRank", true}}))});
}

// The server's total is a fixed base plus the player's own spending: 500 gold shows as 72,500. The
// base alone already passes the first two levels.
void sendCarnival(Session& player) {
  const i32 spent = goldSpent(player);
  Of<GC_JIANIANHUA_PANEL> carnival{
      .intentionID = Activity::INSTANCE,
      .intentionType = TYPE,
      .leftTime = Activity::secondsLeft(player),
      .serverCost = 72'000 + spent,
      .serverCostLevelsArr = {std::begin(SERVER_LEVELS), std::end(SERVER_LEVELS)},
      .selfCost = spent};
  // Chest 2 holds prizes 2 and 6. The offset of 4 equals the number of chests, so no prize index
  // is shared between them. The handler that opens a chest uses the same formula and must change
  // with this one.
  for (i32 id = 1; i32 needed : BOXES) {
    // For an unopened chest the state is the comparison itself: 1 once enough gold is spent,
    // otherwise 0.
    const bool isOpened = wheelOf(player).boxes.contains(id);
    carnival.jiaNianHuaBonusArr.push_back({.bonusID = id,
                                           .boxName = say(player, "Carnival chest | 嘉年华宝箱"),
                                           .bonusArr = {prizeAt(id), prizeAt(id + 4)},
                                           .needSelfCost = needed,
                                           .state = isOpened ? RewardState::CLAIMED : spent >= needed});
    ++id;
  }
  player.send(GC_JIANIANHUA_PANEL, carnival);
}

// Builds a list of rivals with fixed, falling amounts and slips the player in above the first one
// he outspends.
void sendRanking(Session& player, i32, i8 rankType) {
  constexpr const char* RIVALS[] = {"Master Lu | 鲁大师", "Lady Zhen | 甄夫人", "Iron Meng | 铁蒙",
                                    "Lin Hao | 林浩",     "Shen Rui | 沈睿",    "Little Qiao | 小乔",
                                    "Xu Bo | 徐博"};
  const RoleInfoData& own = player.role().info;
  const i32 spent = goldSpent(player), factor = rankType == RouletteRank::RANK_ELITE ? 12 : 1;
  // Rank 0 stands for unranked until the loop finds a place. The elite difference is the gold
  // missing to 2,000, so 500 after spending 1,500, and it stops at zero.
  Of<GC_ROULETTE_INTEGRAL_LIST> ranking{
      .intentionId = Activity::INSTANCE,
      .intentionType = TYPE,
      .rankType = rankType,
      .mine = {
          .charId = own.roleUUID, .consume = spent, .rank = 0, .eliteDiffer = std::max(ELITES - spent, 0)}};
  i32 place = 1;
  // Each rival has seven tenths of the one before, rounded down: 1500, 1050, 735, 514 and so on,
  // or twelve times the starting amount in the elite ranking.
  for (i32 consume = 1500 * factor; const char* rival : RIVALS) {
    // A tie leaves the rival ahead, and the rank test keeps the player from being listed twice.
    // With 800 gold he takes place 3 and the rival with 735 moves to 4. Whoever beats nobody keeps
    // rank 0 and is not listed.
    if (spent > consume && ranking.mine.rank == 0) {
      ranking.mine.rank = place;
      ranking.ranks.push_back({.charId = own.roleUUID,
                               .consumeRank = place++,
                               .country = own.country,
                               .level = own.level,
                               .name = own.name,
                               .consume = spent});
    }
    ranking.ranks.push_back({.charId = Long::of(900 + place),
                             .consumeRank = place,
                             .country = 1 + place % 3,
                             .level = 80 - place,
                             .name = say(player, rival),
                             .consume = consume});
    consume = consume * 7 / 10;
    ++place;
  }
  // The gold falls with each band: 600, 300 and 200, or 7,200, 3,600 and 2,400 for the elite. The
  // prizes start at 12, just past the wheel's own slots.
  for (i32 band = 0; const char* places : {"1", "2 - 3", "4 - 10"}) {
    ranking.rewards.push_back({places, {prizeAt(12 + band), {CapitalType::GOLD, 600 * factor / (band + 1)}}});
    ++band;
  }
  player.send(GC_ROULETTE_INTEGRAL_LIST, ranking);
}

const RunningActivity luckyWheel{
    {.type = TYPE,
     .name = "Lucky Wheel | 幸运轮盘",
     .desc = "Spin the wheel: every slot holds a prize. | 转动轮盘，赢取丰厚奖励。",
     .enter = [](Session& player) { sendWheel(player); }}};

}  // namespace

ANSWERS {
  leadTo(server, GameFuncType::QUICK_LUCKY_ROTARY, TYPE);
  server.on(CG_ROULETTE, [](Session& player, i32, i8 option) {
    Wheel& wheel = wheelOf(player);
    bool isNew = false;
    if (option == DrawOption::DRAW && !wheel.draw.waits) {
      const bool isFree = wheel.freeSpins > 0;
      // The free spin is used first, and no payment is tried for it. If a payment fails, isNew
      // stays false and the panel is sent without a new spin.
      isNew = isFree || payForDraw(player, COST);
      if (isFree) --wheel.freeSpins;
      if (isNew) wheel.draw.land(randomBelow(SLOTS));
    } else if (option == DrawOption::CLAIM && wheel.draw.claim()) {
      // The slot is read after claim(), so claim() must leave post in place.
      reward(player, {prizeAt(wheel.draw.post)});
    }
    sendWheel(player, isNew);
  });
  server.on(CG_ROULETTE_FIVE, [](Session& player) {
    // Five spins leave the recorded draw and the free spin alone, so they work even while a single
    // prize waits to be claimed.
    if (payForDraw(player, COST * SPINS)) {
      List<BonusInfoData> won;
      for (i32 spin = 0; spin < SPINS; ++spin) won.push_back(prizeAt(randomBelow(SLOTS)));
      give(player, won);
      player.send(GC_COMMON_BONUSINFO, {.kind = 1, .rewards = won});
    }
    sendWheel(player);
  });

  server.on(CG_REQ_JIANIANHUA_RANK_STATE, [](Session& player, i32 intentionID) {
    player.send(GC_JIANIANHUA_RANK_STATE,
                {.rankJiaNianHuaOpenState = {{.type = 1, .state = 1}, {.type = 2, .state = 1}},
                 .intentionID = intentionID});
  });
  server.on(CG_REQ_JIANIANHUA_PANEL, sendCarnival);
  // Only tells the server that the client has closed the panel.
  server.on(CG_REQ_CLOSE_INTENTION_EXTRA_PANEL, [](Session&) {});
  server.on(CG_REQ_JIANIANHUA_BONUS, [](Session& player, i32, i32, i32 id) {
    // The order matters: the id is checked before it indexes BOXES, and the insert comes last, so
    // a chest is marked as opened only when it can be paid. A second request fails at the insert.
    if (id >= 1 && id <= std::ssize(BOXES) && goldSpent(player) >= BOXES[id - 1] &&
        wheelOf(player).boxes.insert(id).second)
      reward(player, {prizeAt(id), prizeAt(id + 4)});
    sendCarnival(player);
  });
  server.on(CG_ROULETTE_INTEGRAL_LIST, sendRanking);
}

}  // namespace realm
