/*
 * Runs a board of cells with limited stock, from which tickets draw prizes. Each player's Ceremony
 * holds the tickets, the number won from each cell and one unclaimed draw. A single draw takes two
 * requests: the first takes the tickets and the stock and sets pending, the second clears pending
 * and hands over the prize, and no other draw is accepted in between. A draw of five does it all
 * in one request and leaves pending at 0. Both check the tickets and leftIn before they call
 * drawCell.
 */
#include <numeric>

#include "engine/codec/json.h"
#include "game/constant/consume_type.h"
#include "game/constant/window_type.h"
#include "game/model/capital_type.h"
#include "game/net/message/shengdianhaoli.h"
#include "realm/features/events/draws.h"
#include "realm/features/shops/very/charges.h"

namespace realm {
// A lottery with eleven cells. The number of prizes in each cell is limited. Draws cost tickets.
namespace {
using namespace ShengdianhaoliCGMessage;
using namespace ShengdianhaoliGCMessage;

constexpr i32 CELLS = 11, COST = 2, FIVE = 5;
// The arrays run in parallel: cell i gives prizeAt(PRIZES[i]) at most STOCK[i] times. The stocks
// add up to 128 prizes for each player.
constexpr i32 PRIZES[CELLS] = {1, 3, 2, 5, 12, 15, 14, 9, 13, 6, 8},
              STOCK[CELLS] = {20, 20, 9, 20, 1, 1, 3, 9, 20, 5, 20};

struct Ceremony {
  // Twelve tickets pay for six single draws, or for one draw of five and one single draw. A
  // pending of 0 means that nothing waits to be claimed.
  i32 tickets = 12, pending = 0;  // pending: id of the drawn cell, from 1
  // An entry stays within the STOCK of its cell, because drawCell passes over a cell that has
  // reached it.
  std::array<i32, CELLS> won{};
};
Ceremony& ceremonyOf(Session& player) { return kept<Ceremony>(player, "grandCeremony"); }

// rewardId counts from 1, as pending does, while position counts from 0.
List<ShengDianRewardInfoMsgData> cellsOf(const Ceremony& own) {
  List<ShengDianRewardInfoMsgData> cells;
  for (i32 i = 0; i < CELLS; ++i)
    cells.push_back({.rewardId = i + 1,
                     .canBuyCount = STOCK[i] - own.won[i],
                     .bonusInfos = {prizeAt(PRIZES[i])},
                     .position = i});
  return cells;
}

i32 leftIn(const Ceremony& own) {
  return std::accumulate(std::begin(STOCK), std::end(STOCK), 0) -
         std::accumulate(own.won.begin(), own.won.end(), 0);
}
// Starts at a random cell and walks on, past the last cell to the first, until one has stock. If
// the cells at index 4 and 5 are used up, a start at 4, 5 or 6 ends at 6. The loop would not end
// on an empty board, so callers must check leftIn first.
i32 drawCell(Ceremony& own) {
  i32 cell = randomBelow(CELLS);
  while (own.won[cell] >= STOCK[cell]) cell = (cell + 1) % CELLS;
  ++own.won[cell];
  return cell;
}

void tellEmpty(Session& player) { tell(player, "Not enough prizes are left. | 剩余奖励不足。"); }

void sendCeremony(Session& player) {
  const Ceremony& own = ceremonyOf(player);
  // The two offers repeat what is delivered elsewhere and must change with it: 10 tickets and
  // 5,000 silver in the sells handler, 40 tickets and 60 gold in ticketPack.
  player.send(GC_SHENG_DIAN_HAO_LI_PANEL,
              {.endTime = std::to_string(Activity::secondsLeft(player)),
               .ticket = own.tickets,
               .costTicket = COST,
               .unclaimedRewardId = own.pending,
               .rewardInfos = cellsOf(own),
               .buyTicketInfos = {{.buyType = 1,
                                   .buyTicketType = PaidWith::GOLD,
                                   .cost = 50,
                                   .ticketCount = 10,
                                   .bonusInfos = {{CapitalType::SILVER, 5'000}}},
                                  {.buyType = 2,
                                   .buyTicketType = PaidWith::MONEY,
                                   .cost = 6,
                                   .ticketCount = 40,
                                   .bonusInfos = {{CapitalType::GOLD, 60}}}},
               .extraInfo = writeJson(Value::table({{"fiveCostTicket", COST * FIVE}}))});
}

const ForMoney ticketPack{{.chargeID = 100 * WindowType::WINDOW_GRAND_CEREMONY,
                           .price = 6,
                           .title = "Tickets | 盛典券",
                           .deliver = [](Session& player) {
                             ceremonyOf(player).tickets += 40;
                             giveCurrency(player, CapitalType::GOLD, 60);
                             sendCeremony(player);
                           }}};

}  // namespace

ANSWERS {
  server.on(CG_SHENG_DIAN_HAO_LI_SUPPORT_RMB_ACTIVE, [](Session& player) {
    player.send(GC_SHENG_DIAN_HAO_LI_SUPPORT_RMB_ACTIVE, {.canBuy = 1, .charge = ticketPack.info(player)});
  });
  server.on(CG_SHENG_DIAN_HAO_LI_PANEL, sendCeremony);
  server.on(CG_SHENG_DIAN_HAO_LI_DRAW, [](Session& player) {
    Ceremony& own = ceremonyOf(player);
    // An unclaimed prize blocks the draw, since pending has room for one cell only.
    if (own.pending != 0 || own.tickets < COST) return sendCeremony(player);
    if (leftIn(own) == 0) return tellEmpty(player);
    own.tickets -= COST;
    // The stock falls now, although the prize is handed over only on the claim. The + 1 keeps the
    // first cell apart from 0.
    own.pending = drawCell(own) + 1;
    player.send(GC_SHENG_DIAN_HAO_LI_DRAW_RESULT, {.ticket = own.tickets,
                                                   .costTicket = COST,
                                                   .unclaimedRewardId = own.pending,
                                                   .rewardInfos = cellsOf(own)});
  });
  server.on(CG_SHENG_DIAN_HAO_LI_DRAW_REWARD, [](Session& player) {
    // The exchange clears pending before the reward is given, so a repeated request finds 0 and
    // only gets the panel.
    if (const i32 cell = std::exchange(ceremonyOf(player).pending, 0))
      reward(player, {prizeAt(PRIZES[cell - 1])});
    sendCeremony(player);
  });
  server.on(CG_SHENG_DIAN_HAO_LI_DRAW_FIVE, [](Session& player) {
    Ceremony& own = ceremonyOf(player);
    if (own.pending != 0) return sendCeremony(player);
    if (own.tickets < COST * FIVE) return tell(player, "Not enough tickets. | 盛典券不足。");
    // Five draws need five prizes in stock, or drawCell would run out in the middle of the loop.
    if (leftIn(own) < FIVE) return tellEmpty(player);
    own.tickets -= COST * FIVE;
    List<BonusInfoData> won;
    // One cell can come up several times, as long as its stock lasts.
    for (i32 time = 0; time < FIVE; ++time) won.push_back(prizeAt(PRIZES[drawCell(own)]));
    give(player, won);
    sendCeremony(player);
    player.send(GC_SHENG_DIAN_HAO_LI_DRAW_FIVE_RESULT, {.ticket = own.tickets,
                                                        .costTicket = COST,
                                                        .fiveCostTicket = COST * FIVE,
                                                        .unclaimedRewardId = 0,
                                                        .rewardInfos = cellsOf(own),
                                                        .fiveRewards = won});
  });
  server.sells(ConsumeType::GRAND_CEREMONY_BUY_TICKET, 50, [](Session& player) {
    ceremonyOf(player).tickets += 10;
    giveCurrency(player, CapitalType::SILVER, 5'000);
    sendCeremony(player);
  });
  server.helps[173] = {
      "Draw with tickets until every cell of the board is empty. | 使用盛典券抽取奖励，奖励抽完为止。"};
}

}  // namespace realm
