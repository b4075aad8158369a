/*
 * Shows the tournament's screen in its stages, the team dialog and some smaller windows. Stages
 * are reached by opening the screen, letting its regular data arrive and then sending the panel of
 * the wanted stage. The team dialog first needs a team created by request, after which a message
 * sets the flags that the visits vary.
 */
#include "game/component/managers/window_manager.h"
#include "game/model/player_model_locator.h"
#include "game/module/cross/crossTournament/openings.h"
#include "realm/server/game_server.h"
#include "tests/tour/visit.h"

namespace realm {

using namespace game;
using namespace CrosstournamentCGMessage;
using namespace CrosstournamentGCMessage;

namespace {

// Builds an entry for the final ranking. Rank and name vary, while the line-up is the same for
// each team: three lords at pos 0 to 2, of whom the one at pos 0 is the captain.
CrossTournamentSimpleRankTeamData team(i32 rank, const Text& name) {
  return {
      .rank = rank,
      .teamName = name,
      .crossTournamentOutboundLineup = {
          {.captain = 1, .characterName = "Han Yun", .characterIcon = 100001, .priorOrder = 7300, .pos = 0},
          {.captain = 0, .characterName = "Qin Ji", .characterIcon = 100002, .priorOrder = 6900, .pos = 1},
          {.captain = 0, .characterName = "Luo Wan", .characterIcon = 100004, .priorOrder = 6600, .pos = 2}}};
}

// Shows a team of two, so one of the three seats stays free. The flags describe the player, and
// captain also settles the companion's part through 1 - captain: with 1 Han Yun is a member, with
// 0 he leads. There is thus one captain in both cases, provided that callers pass 0 or 1.
void showTeam(Visitor& player, i8 captain, i8 signUp, i8 ready) {
  const RoleInfoData& lord = player.session().role().info;
  player.open("CrossTournamentScreen");
  player.wait(500);
  CG_CROSS_TOURNAMENT_UPDATE_TEAM_DISSOLUTION();  // removes the team of an earlier visit
  // Follows the dissolution, because the name and the player have to be free for the new team.
  CG_CROSS_TOURNAMENT_CREATE_TEAM("Iron Riders");
  // Lets the answers to both requests arrive. If they came after the message below, they could
  // replace the flags that the visit wants to show.
  player.wait(1500);
  player.session().send(GC_CROSS_TOURNAMENT_CREATE_SHOW_MY_TEAM,
                        {.teamName = "Iron Riders",
                         .captain = captain,
                         .signUp = signUp,
                         .ready = ready,
                         .crossTournamentTeamsInfo = {{.characterId = Long::of(1),
                                                       .captain = i8(1 - captain),
                                                       .ready = 1,
                                                       .characterName = "Han Yun",
                                                       .characterIcon = 100001,
                                                       .characterLevel = 64,
                                                       .priorOrder = 7300,
                                                       .pos = 0},
                                                      {.characterId = lord.roleUUID,
                                                       .captain = captain,
                                                       .ready = ready,
                                                       .characterName = lord.name,
                                                       .characterIcon = lord.hairImg,
                                                       .characterLevel = lord.level,
                                                       .priorOrder = 6900,
                                                       .pos = 1}}});
}

// Callers send their panel right after this. The wait keeps the screen's regular data from
// arriving later and covering it.
void showStage(Visitor& player) {
  player.open("CrossTournamentScreen");
  player.wait(1000);
}

}  // namespace

VISIT("CrossTournamentScreen.match") {
  // The text has two possible keys, and this one is tried first.
  player.tolerates("crossTournament.crossTournament.");
  showStage(player);
  // leftTime fills the {0} of its text and is a time only in the first entry. In the others it is
  // a plain number, so the second one reads "Match 2 awaits your team."
  player.session().send(GC_CROSS_TOURNAMENT_PLAYING_PANEL,
                        {.state = 1,
                         .group = 2,
                         .panelList = {{.detail = "Your match begins in {0}", .leftTime = 900},
                                       {.detail = "Match {0} awaits your team.", .leftTime = 2},
                                       {.detail = "Matches won so far: {0}.", .leftTime = 1}}});
}
VISIT("CrossTournamentScreen.result") {
  showStage(player);
  // State 2 is the one with a result. The second entry again uses leftTime as a count: "Your team
  // has won 3 matches."
  player.session().send(GC_CROSS_TOURNAMENT_PLAYING_PANEL,
                        {.leftDay = 2,
                         .state = 2,
                         .battleResult = 1,
                         .group = 3,
                         .panelList = {{.detail = "Continues in {0}", .leftTime = 900},
                                       {.detail = "Your team has won {0} matches.", .leftTime = 3}}});
}
VISIT("CrossTournamentScreen.places") {
  showStage(player);
  // The teams are listed in the order of their ranks, 1 to 3, and each rank is also written into
  // its entry.
  player.session().send(
      GC_CROSS_TOURNAMENT_END_PANEL,
      {.group = 1,
       .crossTournamentTeamList = {team(1, "Iron Riders"), team(2, "Red Banners"), team(3, "River Guard")}});
}
VISIT("CrossTournamentScreen.rules") {
  showStage(player);
  player.session().send(
      GC_CROSS_TOURNAMENT_RULE_PANEL,
      {.ruleDetail = "Three lords make a team. Its captain decides in which order they fight."});
}
VISIT("CrossTournamentScreen") {
  player.open();
  player.wait(500);
  // Shows what the server itself answers, in contrast to the stages above, whose panels are sent
  // ready-made.
  CG_CROSS_TOURNAMENT_PANEL();
}
VISIT("CrossTournamentScreen.lineUp") {
  // Everything except the line-up is darkened until the line-up is closed.
  for (const char* fault : {"covers the button", "cannot be left"}) player.tolerates(fault);
  player.open("CrossTournamentScreen");
  player.wait(1000);
  CG_CROSS_TOURNAMENT_LINEUP_PANEL();
}
// The numbers are captain, signUp and ready: here the player leads, is ready and has not signed
// the team up.
VISIT("TeamInfoDialog") { showTeam(player, 1, 0, 1); }
// The player is a member who is not ready, while the companion, now the captain, is.
VISIT("TeamInfoDialog.member") { showTeam(player, 0, 0, 0); }
VISIT("TeamInfoDialog.signedUp") { showTeam(player, 0, 1, 1); }
VISIT("ChangeTeamNameDialog") { WindowManager::showWindow(NEW_NAME_OF_TEAM, "Iron Riders"); }
VISIT("AdjustmentOrderDialogNew") {
  // Placed in the shared model before the request goes out, so that the player's own portrait is
  // there when the dialog appears.
  PlayerModelLocator::instance().teamItemIcon = PlayerModelLocator::instance().icon;
  CG_CROSS_TOURNAMENT_LINEUP_PLAYER(player.session().role().info.roleUUID);
}
VISIT("TournamentMessageDialog") {
  const TournamentMessage message{.name = "Han Yun", .heroIcon = 100001, .message = "Is everybody ready?"};
  // The same message twice is enough to show how entries follow each other in the list.
  WindowManager::showWindow(MESSAGES_OF_TEAM, {message, message});
}

}  // namespace realm
