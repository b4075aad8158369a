/*
 * Lets players send up lanterns, free at first and then for gold, and turns each into progress and
 * coins of equal number. Progress opens five stages with rewards, and coins are spent in the shop.
 * Lighting goes through a sale in two steps: one function quotes the price, the other books the
 * lantern. All of it works on one record per player, which must be fetched through lanternsOf,
 * since that is where a new festival wipes the old one.
 */
#include "game/component/goods.h"
#include "game/constant/game_func_type.h"
#include "game/net/message/putiantongqing.h"
#include "realm/features/events/draws.h"
#include "realm/features/rewards/common/ladders.h"
#include "realm/server/waiting.h"

namespace realm {
namespace {

using namespace PutiantongqingCGMessage;
using namespace PutiantongqingGCMessage;

// The free lanterns are counted over the whole festival, not per day, because lit is cleared only
// when a new festival begins.
struct Kind {
  i32 free, gold, gain;  // gain: progress points, and the same number of coins
};
constexpr Kind KINDS[] = {{3, 10, 3}, {1, 30, 8}, {0, 120, 25}};
constexpr i32 STAGE = 20, STAGES = 5;
// The longer span is the length of the whole period. Lighting ends two days before it, which
// leaves time to spend the coins.
constexpr i32 LIGHTING = 3 * DAY, EXCHANGE = 5 * DAY;  // both from the first day on

// A newly created record starts with 24 progress points and 60 coins, while the reset in
// lanternsOf sets both to 0. selected is an index into choices(), and bought is keyed by the
// ware's id from 1.
struct Lanterns {
  Period festival{EXCHANGE};
  i32 reunion = 24, coins = 60;
  std::array<i32, 3> lit{};
  std::size_t selected = 0;
  std::map<i32, i32> bought;
};
Lanterns& lanternsOf(Session& player) {
  Lanterns& lanterns = kept<Lanterns>(player, "lanternFestival");
  if (lanterns.festival.isNew(player)) {
    // Members left out here return to their defaults, which empties lit, selected and bought. The
    // two totals must be named because their defaults are not 0, and the period is carried over.
    lanterns = {.festival = lanterns.festival, .reunion = 0, .coins = 0};
    // Claims are kept outside the record, so without this line stages claimed in the last festival
    // would still count as claimed.
    forgetClaims(player, "lanternStage", 1, STAGES);
  }
  return lanterns;
}
i32 lightingLeft(Session& player) {
  // With four days of the period left, two remain for lighting; with one day left the difference
  // is negative and becomes 0, which the sale reads as closed.
  return std::max(lanternsOf(player).festival.left(player) - (EXCHANGE - LIGHTING), 0);
}

// Players' records hold a position in this list, so reordering it changes what they have selected.
const List<BonusInfoData>& choices() {
  static const List<BonusInfoData> all{itemBonus(ItemId::MASTER_CHEST),
                                       itemBonus(ItemId::gem(5)),
                                       itemBonus(ItemId::HERO_TOKEN, 3),
                                       {CapitalType::GOLD, 200}};
  return all;
}

const Ladder stages{{"lanternStage", STAGES,
                     [](Session& player, i32 stage) { return lanternsOf(player).reunion >= STAGE * stage; },
                     [](i32 stage) { return List<BonusInfoData>{richPrize(stage)}; }}};

Text contentOf(Session& player, i32 stage) {
  Text text;
  for (const BonusInfoData& reward : stages.rules.rewards(stage)) text += nameOf(player, reward);
  if (stage == STAGES) text += say(player, "\nand the reward of your choice | \n以及自选奖励");
  return text;
}

void sendPanel(Session& player) {
  Lanterns& state = lanternsOf(player);
  List<PTTQScheduleInfoMsgData> kinds;
  for (const Kind& kind : KINDS) {
    const std::size_t i = kinds.size();
    kinds.push_back({.scheduleType = static_cast<i32>(i) + 1,
                     .freeCount = std::max(kind.free - state.lit[i], 0),
                     .costGold = kind.gold,
                     .scheduleCount = kind.gain});
  }
  // This is the next stage's threshold. 24 points give stage 24 / 20 + 1 = 2, so 40, and a
  // difference of 16. From 100 points on the stage stays at 5, and the difference below is held at
  // 0.
  const i32 next = std::min(state.reunion / STAGE + 1, STAGES) * STAGE;
  player.send(GC_PTTQ_PANEL, {.leftTime = lightingLeft(player),
                              .rewardleftTime = state.festival.left(player),
                              .shopOpen = 1,
                              .currSchedule = state.reunion,
                              .nextDifference = std::max(next - state.reunion, 0),
                              .selectedBonus = {choices()[state.selected]},
                              .scheduleInfos = kinds,
                              .scheduleRewardInfos = stages.rows<PTTQScheduleRewardInfoMsgData>(
                                  player,
                                  [&](i32 stage, i32 reached, auto rewards) {
                                    return PTTQScheduleRewardInfoMsgData{
                                        stage, STAGE * stage, reached, rewards, contentOf(player, stage), {}};
                                  }),
                              .percent = std::min(state.reunion * 100 / (STAGE * STAGES), 100),
                              .score = state.coins});
}

struct Ware {
  BonusInfoData reward;
  i32 price, limitType, limit;  // limitType: ExchangeLimit; 0: none
};
// A ware's id is its position plus one, and purchases are recorded under that id. Inserting a ware
// in the middle would attach old counts to the wrong goods.
const List<Ware>& wares() {
  static const List<Ware> all{{itemBonus(ItemId::MASTER_CHEST), 60, ExchangeLimit::EVENT, 2},
                              {itemBonus(ItemId::gem(4)), 45, ExchangeLimit::EVENT, 3},
                              {itemBonus(ItemId::GREAT_EXP_BOOK), 20, ExchangeLimit::DAILY, 5},
                              {itemBonus(ItemId::HERO_TOKEN), 30, ExchangeLimit::DAILY, 1},
                              {itemBonus(ItemId::REFINING_STONE, 5), 12, ExchangeLimit::DAILY, 10},
                              {{CapitalType::SILVER, 20'000}, 6, 0, 0},
                              {{CapitalType::FOOD, 10'000}, 6, 0, 0},
                              {{CapitalType::STEEL, 5000}, 6, 0, 0}};
  return all;
}

void sendShop(Session& player) {
  List<PTTQShopRewardsMsgData> rows;
  for (const Ware& ware : wares()) {
    const i32 id = static_cast<i32>(rows.size()) + 1;
    const Goods goods(ware.reward);
    rows.push_back({.id = id,
                    .name = plainNameOf(player, ware.reward),
                    .price = ware.price,
                    .exchangeLimitType = ware.limitType,
                    .exchangeCount = lanternsOf(player).bought[id],
                    .dayExchangeQuantityLimit = ware.limit,
                    .exchangeQuantityLimit = ware.limit,
                    .bonusInfos = {ware.reward},
                    .itemDes = goods.text()});
  }
  player.send(GC_PTTQ_SHOP_PANEL, {.score = lanternsOf(player).coins, .rewards = rows});
}

// Each request buys a single unit. All checks come before the first change, so a refused exchange
// leaves coins and counts as they were.
void exchange(Session& player, i32 id) {
  if (id < 1 || id > std::ssize(wares())) return;
  Lanterns& state = lanternsOf(player);
  const Ware& ware = wares()[id - 1];
  // Limit type 0 skips the count altogether. Reading an id not bought before creates an entry of
  // 0, which is harmless.
  if (ware.limitType != 0 && state.bought[id] >= ware.limit) return;
  if (state.coins < ware.price) return tell(player, "Not enough celebration coins. | 庆典币不足。");
  state.coins -= ware.price;
  ++state.bought[id];
  give(player, {ware.reward});
}

bool isKind(const List<i32>& parameters) {
  return !parameters.empty() && parameters[0] >= 1 && parameters[0] <= std::ssize(KINDS);
}

const Waiting lit{GameFuncType::OPEN_PU_TIAN_TONG_QING, readyIn({&stages})};

}  // namespace

ANSWERS {
  watch(server, GameFuncType::OPEN_PU_TIAN_TONG_QING, lanternsOf);
  server.on(CG_PTTQ_PANEL, sendPanel);
  server.on(CG_PTTQ_CHANGE_REWARD, [](Session& player) {
    std::size_t& selected = lanternsOf(player).selected;
    // Each request moves on by one and wraps from the last choice to the first, so index 3 is
    // followed by 0.
    selected = (selected + 1) % choices().size();
    sendPanel(player);
  });
  server.on(CG_PTTQ_SCHEDULE_REWARD, [](Session& player, i32 stage) {
    // claim runs first, so the chosen reward comes only with a successful claim of stage 5. The
    // choice is read at that moment, and can be changed until then.
    if (stages.claim(player, stage) && stage == STAGES)
      reward(player, {choices()[lanternsOf(player).selected]});
    sendPanel(player);
  });
  server.on(CG_PTTQ_SHOP_PANEL, sendShop);
  server.on(CG_PTTQ_SHOP_EXCHANGE, [](Session& player, i32 id) {
    exchange(player, id);
    sendShop(player);
  });
  server.sells(
      ConsumeType::PU_TIAN_TONG_QING,
      [](Session& player, const List<i32>& kind) {
        // A malformed kind costs nothing and also yields nothing, because the booking function
        // below makes the same test before it changes any state.
        if (!isKind(kind)) return 0;
        if (lightingLeft(player) == 0)
          return refuse(player, "All lanterns of this festival have risen. | 本次放灯活动已结束。");
        const auto i = static_cast<std::size_t>(kind[0] - 1);
        // lit still holds the number before this lantern: the first kind is free at 0, 1 and 2,
        // and the fourth costs 10. The third kind has no free ones and costs 120 from the start.
        return lanternsOf(player).lit[i] < KINDS[i].free ? 0 : KINDS[i].gold;
      },
      [](Session& player, const List<i32>& kind) {
        if (!isKind(kind)) return;
        const auto i = static_cast<std::size_t>(kind[0] - 1);
        Lanterns& state = lanternsOf(player);
        // The count is raised here and not while quoting, so asking for a price does not use up a
        // free lantern.
        ++state.lit[i];
        state.reunion += KINDS[i].gain;
        state.coins += KINDS[i].gain;
        player.send(GC_PTTQ_FANG_HUA_DENG, {.scheduleType = kind[0]});
        sendPanel(player);
      });
  server.helps[150] = {
      "Every lantern brings the kingdom closer together and earns you celebration coins. | "
      "每放飞一盏花灯，团圆值随之上升，并获得庆典币。",
      "Each stage of the reunion brings a gift, and the last one the reward of your choice as well. | "
      "团圆值每达一阶可领取奖励，最终阶另得自选奖励。",
      "The shop stays open for a while after the lanterns have risen. | 放灯结束后，商城仍会开放一段时间。"};
}

}  // namespace realm
