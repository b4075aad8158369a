/*
 * Brings up the windows of the supreme contest. The plain schedule is asked for with a client
 * request, while the final schedule and the contest panels are filled with made-up data and sent
 * through the player's session. showContest serves the cheer, result and double views, which
 * differ only in the panel type and the two cheer states. The remaining visits open one of these
 * views first and then tap a button in it.
 */
#include "game/net/message/crosssupremeclient.h"
#include "realm/server/game_server.h"
#include "realm/server/sides.h"
#include "tests/tour/visit.h"

namespace realm {
namespace {

using namespace game;
using namespace CrosssupremeclientCGMessage;
using namespace CrosssupremeclientGCMessage;
using namespace ContestPanelType;

// red and blue are the cheer states of nodes 16 and 17. Node 16 is sent as the winner whatever the
// type, which fits its 2 wins against 1.
void showContest(Visitor& player, i8 type, i8 red, i8 blue) {
  player.open("SupremeScheduleWindow");  // the client takes the names of both sides from the schedule
  player.session().send(GC_CROSS_SUPREME_CONTEST_PANEL, {.id = 8,
                                                         .contestants = {{.nodeId = 16,
                                                                          .winCount = 2,
                                                                          .cheersCount = 71,
                                                                          .cheersState = red,
                                                                          .coupon = 40,
                                                                          .cheerAble = 1},
                                                                         {.nodeId = 17,
                                                                          .winCount = 1,
                                                                          .cheersCount = 54,
                                                                          .cheersState = blue,
                                                                          .coupon = 40,
                                                                          .cheerAble = 1}},
                                                         .coupon = 120,
                                                         .canDouble = 1,
                                                         .doubleGold = 30,
                                                         .winner = 16,
                                                         .contestPanelType = type});
}

}  // namespace

VISIT("SupremeScheduleWindow") { CG_CROSS_SUPREME_SCHEDULE(); }
VISIT("SupremeScheduleWindow.final") {
  List<ParticipantInfoData> positions;
  // The ids are numbered like a binary tree: 16 to 31 are the leaves, and the pair 2n and 2n + 1
  // meets below n, up to the final place 1.
  for (i32 id = 1; id <= 31; ++id) {
    const bool isFirst = id % 2 == 0;  // the first of two opponents, who is also the winner
    // Id 1 gets 0 and an empty name. The powers of two 2, 4, 8 and 16 get 1, so Lord 1 is seen all
    // along that branch. Other ids keep their own number: 17 gives Lord 17 with icon 100001 + 17 %
    // 5 = 100003.
    const i32 leaf = id == 1 ? 0 : std::bit_floor(static_cast<u32>(id)) == static_cast<u32>(id) ? 1 : id;
    // Ids 2 and 3 stay at state 0, so the last pair is still undecided. From 4 on, even ids get 1
    // and odd ids 2.
    positions.push_back({.id = id,
                         .group = static_cast<i8>(1 + id % 2),
                         .name = id == 1 ? Text() : "Lord " + std::to_string(leaf),
                         .state = id < 4    ? 0
                                  : isFirst ? 1
                                            : 2,
                         .icon = 100001 + leaf % 5,
                         .serverName = serverName(player.session(), leaf)});
  }
  player.session().send(GC_CROSS_SUPREME_SCHEDULE,
                        {.participant = positions, .roundInfo = "Final", .pop = 1, .onBattle = 1});
}
VISIT("SupremeRewardWindow") {
  player.open("SupremeScheduleWindow");
  player.tap("Supreme.btnViewReward");
}
VISIT("SupremeZhuweiWindow") { showContest(player, CHEER, 1, 1); }
VISIT("SupremeZhuweiWindow.cheered") { showContest(player, CHEER, 2, 0); }
VISIT("ZhuweiDoubleWindow") {
  player.open("SupremeZhuweiWindow");
  player.tap("Supreme.btnZhuwei");
}
VISIT("SupremeResultWindow") { showContest(player, RESULT, 2, 0); }
VISIT("SupremeRewardDoubleWindow") { showContest(player, MULTIPLY, 0, 0); }

}  // namespace realm
