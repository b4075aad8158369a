/*
 * Shows the ranked duel: the search for an opponent, the screen at rest and at the season's end,
 * and the reports. An opponent is remembered in the session's features beyond a visit, so the
 * visits to the screen itself erase it before they open it. The season's end and the reports are
 * sent as messages with invented values.
 */
#include "game/net/message/crossrank.h"
#include "realm/server/game_server.h"
#include "realm/server/heroes.h"
#include "realm/server/initiative.h"
#include "realm/server/sides.h"
#include "tests/tour/visit.h"

namespace realm {

using namespace game;

// Removes the opponent of an earlier visit. Otherwise the screen would lead directly to the battle.
void beginAnew(Visitor& player) { player.session().role().features.erase("rankRace"); }

VISIT("MatchPlayerWindow") {
  // Because the match begins.
  for (const char* fault : {"cannot be left", "closes by itself"}) player.tolerates(fault);
  player.open("RankRaceScreen");
  player.tap("matchBtn");
  player.wait(5000);
}

VISIT("RankRaceScreen") {
  // Has to come before open(), because the screen looks for an opponent when it is entered.
  beginAnew(player);
  player.open();
}
VISIT("RankRaceScreen.end") {
  beginAnew(player);
  player.open();
  player.wait(1000);
  // Stage 4 is the end of the season. The rate is a whole percentage and fits the number of
  // battles: 24 wins out of 42 are 57.1, shown as 57.
  player.session().send(CrossrankGCMessage::GC_CROSS_RANK_PANEL, {.stage = 4,
                                                                  .persistTime = "1.1 - 1.3",
                                                                  .levelId = 5,
                                                                  .score = 1710,
                                                                  .totalBattle = 42,
                                                                  .winRate = 57,
                                                                  .currRank = 3,
                                                                  .topRankOffon = 1});
}
VISIT("RankRaceReportWindow") {
  player.open("RankRaceScreen");
  player.tap("battleRecord");
  // Both sides get the same three heroes, so one list serves for heroInfos_0 and heroInfos_1.
  const List<CrossRankRecordHeroInfoData> heroes{{.icon = Roster::GUAN_YU, .level = 58},
                                                 {.icon = Roster::ZHAO_YUN, .level = 56},
                                                 {.icon = Roster::ZHUGE_LIANG, .level = 54}};
  // Fields ending in _0 belong to the player and those in _1 to the opponent. charId_0 reads
  // record.winner while record is still being initialised; this works because members are
  // initialised in their order and winner comes first, so it must stay ahead. The equal ids make
  // the player the winner, which agrees with the changes of score, 30 and -30.
  CrossRankRecordModelData record{.winner = player.session().role().info.roleUUID,
                                  .serverName_0 = serverName(player.session(), 0),
                                  .charId_0 = record.winner,
                                  .roleName_0 = player.session().role().info.name,
                                  .level_0 = 60,
                                  .priorValue_0 = initiativeAt(player.session(), 60),
                                  .score_0 = 1270,
                                  .rankLevel_0 = "Jade",
                                  .scoreAlter_0 = 30,
                                  .heroInfos_0 = heroes,
                                  .serverName_1 = serverName(player.session(), 3),
                                  .roleName_1 = "Luo Yun",
                                  .level_1 = 61,
                                  .priorValue_1 = initiativeAt(player.session(), 61),
                                  .score_1 = 1220,
                                  .rankLevel_1 = "Silver",
                                  .scoreAlter_1 = -30,
                                  .heroInfos_1 = heroes};
  // The record is sent twice to show more than one row.
  player.session().send(CrossrankGCMessage::GC_CROSS_RANK_RECORDS, {.records = {record, record}});
}

}  // namespace realm
