/*
 * Shows the arena's windows either by sending the client's request and letting the server answer,
 * or by sending the server's message with invented values. The second way reaches states for which
 * rounds would have to be fought first, such as a result or a finished series.
 */
#include "game/net/message/crossarenaclient.h"
#include "realm/server/game_server.h"
#include "realm/server/sides.h"
#include "tests/tour/visit.h"

namespace realm {

using namespace game;
using namespace CrossarenaclientCGMessage;
using namespace CrossarenaclientGCMessage;

VISIT("CrossArenaRegister") {
  CG_CROSS_ARENA(0);
  player.wait(7000);  // until some news has arrived
}
VISIT("CrossArenaInformation") { CG_CONTEST_INFO(); }
VISIT("CrossArenaResult") {
  player.session().send(GC_ROUND_CONTEST_PANEL, {.result = 1,
                                                 .roundEnd = 1,
                                                 .rank = 4,
                                                 .score = 30,
                                                 .totalScore = 60,
                                                 .coupon = 15,
                                                 .kill = 5200,
                                                 .die = 3100,
                                                 .leftTime = 900});
}
// Ends the day instead of the round: dayEnd replaces roundEnd, and the fields left out, among them
// result, rank and leftTime, keep their defaults.
VISIT("CrossArenaResult.last") {
  player.session().send(GC_ROUND_CONTEST_PANEL, {.score = 10, .totalScore = 40, .coupon = 5, .dayEnd = 1});
}
VISIT("CrossArenaRank") { CG_CROSS_ARENA_ROUND_RANK(); }
VISIT("CrossArenaRoad.complete") {
  player.open("CrossArenaRoad");
  player.wait(1000);
  // Sent after the wait, so that the road's regular data cannot replace it. The total has to agree
  // with the records by hand: round 1 is won with 30 and round 2 lost with 10, which gives the
  // scoreTotal of 40.
  player.session().send(GC_CROSS_ARENA_BRIEF_PANEL,
                        {.roundRecords = {{.round = 1,
                                           .finish = 1,
                                           .oppName = "Han Yun",
                                           .serverName = serverName(player.session(), 1),
                                           .win = 1,
                                           .score = 30},
                                          {.round = 2,
                                           .finish = 1,
                                           .oppName = "Qin Ji",
                                           .serverName = serverName(player.session(), 4),
                                           .win = 0,
                                           .score = 10}},
                         .scoreTotal = 40,
                         .coupon = 40,
                         .complete = 1,
                         .gold = 20,
                         .rewardState = 1,
                         .couponCoeff = 1.5f,
                         .drawLeft = 2});
}

}  // namespace realm
