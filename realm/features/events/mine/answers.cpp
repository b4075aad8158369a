// The mine event: each dig needs workers. The player gets a chest when all mines are empty.
#include "game/constant/window_type.h"
#include "game/model/capital_type.h"
#include "game/net/message/mining.h"
#include "realm/features/events/excitingActivity/activities.h"
#include "realm/features/rewards/common/ladders.h"
#include "realm/server/belongings.h"
#include "realm/server/kept.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace MiningCGMessage;
using namespace MiningGCMessage;

constexpr i32 WORKER_PRICE = 5;
// Workers and amount are meant for a single dig, and times is how often the vein can be dug.
struct Vein {
  const char* name = nullptr;
  i32 times, workers, type, amount;
};
// The position in this table ties everything together: it indexes Mines::dug, and the client knows
// the mine by that position plus one. Reordering the veins would assign a player's kept digs to
// other mines.
constexpr Vein VEINS[] = {{"Silver vein | 银矿脉", 2, 2, CapitalType::SILVER, 5000},
                          {"Iron pit | 铁矿坑", 1, 1, CapitalType::STEEL, 300},
                          {"Old gallery | 旧矿道", 1, 2, CapitalType::SILVER, 8000},
                          {"Timbered shaft | 木架竖井", 1, 1, CapitalType::WOOD, 3000},
                          {"Deep seam | 深层矿脉", 1, 2, CapitalType::STEEL, 800},
                          {"Hall of gold | 金矿洞", 1, 3, CapitalType::COUPON, 20}};

struct Mines {
  // All seven digs together need 13 workers. Starting with 8, a player hires 5 over the whole
  // event for 25 gold, in whatever order he digs.
  i32 workers = 8;
  std::array<i32, std::size(VEINS)> dug{};
  bool isClaimed = false;
};
Mines& minesOf(Session& player) { return kept<Mines>(player, "mines"); }
i32 timesLeft(const Mines& mines, i32 mine) { return VEINS[mine].times - mines.dug[mine]; }
bool areEmpty(const Mines& mines) {
  for (i32 mine = 0; mine < std::ssize(VEINS); ++mine)
    if (timesLeft(mines, mine) > 0) return false;
  return true;
}
// Both the panel and the claim take the chest from here, so a change reaches what is shown and
// what is given.
List<BonusInfoData> chest() { return {richPrize(2), plainPrize(4), richPrize(4)}; }

// Takes the index from zero, while the client's ids start at one. After one dig, the silver vein
// shows 5,000 gained out of 10,000.
MineDetailInfoData detailOf(Session& player, i32 mine) {
  const Vein& vein = VEINS[mine];
  return {.mineId = mine + 1,
          .name = say(player, vein.name),
          .maxBonus = vein.times * vein.amount,
          .haveGain = minesOf(player).dug[mine] * vein.amount,
          .needWorkerNum = vein.workers,
          .perBonusType = vein.type,
          .perBonusNum = vein.amount};
}

void sendPanel(Session& player) {
  const Mines& mines = minesOf(player);
  // Once the last mine is empty, the chest panel replaces the field for good, and its status tells
  // whether the chest was claimed.
  if (areEmpty(mines))
    return player.send(
        GC_MINING_BOX_PANEL,
        {.countdown = Activity::secondsLeft(player), .bonuses = chest(), .status = mines.isClaimed});
  List<MineInfoData> field;
  List<MineDetailInfoData> details;
  for (i32 mine = 0; mine < std::ssize(VEINS); ++mine) {
    field.push_back({.id = mine + 1, .canMineTimes = timesLeft(mines, mine)});
    details.push_back(detailOf(player, mine));
  }
  player.send(GC_MINING_PANEL, {.countdown = Activity::secondsLeft(player),
                                .workerNum = mines.workers,
                                .workerPrize = WORKER_PRICE,
                                .defaultMine = 1,
                                .mineInfos = field,
                                .mineDetailInfo = details});
}

const RunningActivity oldMines{{.type = WindowType::WINDOW_MINE_ACTIVITY,
                                .name = "The Old Mines | 矿山寻宝",
                                .desc =
                                    "Send workers into the mines. Whoever empties them all finds a chest. | "
                                    "派遣矿工开采矿山，采空后可获得宝箱。",
                                .enter = sendPanel}};

}  // namespace

ANSWERS {
  server.on(CG_MINING_DETAIL, [](Session& player, i32 mine) {
    // Other ids get no answer, which keeps the index within VEINS.
    if (mine >= 1 && mine <= std::ssize(VEINS))
      player.send(GC_MINING_DETAIL, {.mineDetailInfo = {detailOf(player, mine - 1)}});
  });
  server.on(CG_MINING_GET, [](Session& player, i32 mine) {
    Mines& mines = minesOf(player);
    // The range must be tested first, because timesLeft uses the index on both arrays.
    if (mine < 1 || mine > std::ssize(VEINS) || timesLeft(mines, mine - 1) <= 0) return;
    const Vein& vein = VEINS[mine - 1];
    // With 1 worker left, the hall of gold lacks 2 of its 3, which costs 10 gold.
    const i32 missing = std::max(vein.workers - mines.workers, 0);
    // Payment comes before any change, so a player who cannot pay keeps his workers and the dig.
    if (missing > 0 && !player.pay(missing * WORKER_PRICE)) return;
    // Hired workers are used up by this dig and never enter the count, so it stops at zero.
    mines.workers = std::max(mines.workers - vein.workers, 0);
    ++mines.dug[mine - 1];
    reward(player, {{static_cast<i16>(vein.type), vein.amount}});
    // After the last dig this already shows the chest.
    sendPanel(player);
  });
  server.on(CG_MINING_BOX_GET, [](Session& player) {
    // The emptiness test must stay first in the condition below: otherwise an early request would
    // set isClaimed and forfeit the chest. The exchange then lets just one claim through.
    Mines& mines = minesOf(player);
    // The client tells the player what the chest holds.
    if (areEmpty(mines) && !std::exchange(mines.isClaimed, true)) give(player, chest());
    sendPanel(player);
  });
  server.helps[30] = {
      "Each dig needs some workers. Those that you lack are hired for gold. | "
      "每次开采需要矿工，不足时可花费金币雇佣。",
      "The chest waits behind the last mine. | 采空全部矿山即可发现宝箱。"};
}

}  // namespace realm
