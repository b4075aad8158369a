/*
 * Declares the messages of the cross tournament: forming a team, arranging heroes and members, and
 * viewing rewards and past results. The main panel has separate answers for the preparing, playing
 * and ended phases, each with its own content. A team is created or joined by teamId, its members
 * prepare, and the sign-up shows as a third readiness value. New orders of heroes and of members
 * both go out as lists of CrossTournamentPlace. The name crossTournamentOutboundLineup stands for
 * four different row types across these messages, so check the element type before sharing code.
 */
#pragma once
#include "game/net/message/battle.h"

namespace game {

// A team in the list of all.
struct CrossTournamentMsgOrganizeTeamsInfoData {
  i32 teamId = 0;
  Text teamName;
  i32 captainIcon = 0;
  i32 captainLevel = 0;
  Text captainName;
  // With allNum it gives the free places: num 2 and allNum 3 leave one.
  i8 num = 0;     // members
  i8 allNum = 0;  // places
  i32 priorOrder = 0;
  i8 state = 0;
  Extra extraInfo;
  FIELDS(teamId, teamName, captainIcon, captainLevel, captainName, num, allNum, priorOrder, state, extraInfo)
};

// SIGNED_UP: the whole team has signed up.
namespace MemberReadiness {
// The values rise with progress, so a test for IS_READY alone misses members whose team has signed
// up; a test for at least IS_READY covers both.
inline constexpr i8 NOT_READY = 0, IS_READY = 1, SIGNED_UP = 2;
}

// A member of the player's team.
struct CrossTournamentMsgTeamsInfoData {
  Long characterId;
  // Two facts are added into one value, so comparing it with 1 fails when the captain himself
  // asks: his own row then holds 1 + 2 = 3. Test the lowest bit to find the captain.
  i8 captain = 0;  // 1 for the captain; 2 is added when the captain asks
  i8 ready = 0;    // MemberReadiness
  Text characterName;
  i32 characterIcon = 0;
  i32 characterLevel = 0;
  i32 priorOrder = 0;
  i8 pos = 0;
  Extra extraInfo;
  FIELDS(characterId, captain, ready, characterName, characterIcon, characterLevel, priorOrder, pos,
         extraInfo)
};

// A hero of the player's line-up.
struct CrossTournamentOutboundLineupData {
  // A Long here, while CrossTournamentPlace wants the id as Text, so saving a line-up means
  // writing this number out in decimal.
  Long heroId;
  i32 heroIcon = 0;
  Text heroName;
  i32 heroLevel = 0;
  i8 pos = 0;
  i32 quality = 0;
  Extra extraInfo;
  FIELDS(heroId, heroIcon, heroName, heroLevel, pos, quality, extraInfo)
};

// A line of text, whose {0} is the time or number.
struct CrossTournamentPanelDetailData {
  Markup detail;
  // Fills the {0} of detail. The row does not say whether it is a time or a plain number, so the
  // reader has to know that from elsewhere.
  i32 leftTime = 0;
  Extra extraInfo;
  FIELDS(detail, leftTime, extraInfo)
};

// One member of a ranked team, for display: unlike CrossTournamentMsgTeamsInfoData it has no
// characterId, level or readiness.
struct CrossTournamentSimpleRankPlayerData {
  i8 captain = 0;
  Text characterName;
  i32 characterIcon = 0;
  i32 priorOrder = 0;
  i8 pos = 0;
  Extra extraInfo;
  FIELDS(captain, characterName, characterIcon, priorOrder, pos, extraInfo)
};

// A ranked team as listed by both the end panel and the history panel. Despite its name, the
// nested list holds players and not heroes.
struct CrossTournamentSimpleRankTeamData {
  i32 rank = 0;
  Text teamName;
  List<CrossTournamentSimpleRankPlayerData> crossTournamentOutboundLineup;
  Extra extraInfo;
  FIELDS(rank, teamName, crossTournamentOutboundLineup, extraInfo)
};

// A hero or a member in a new order.
struct CrossTournamentPlace {
  // One type serves heroes and members alike, so only the request that carries it tells which id
  // is meant. A hero with heroId 1234 put at place 3 becomes id "1234" and pos 3.
  Text id;  // in decimal digits
  i32 pos = 0;
  FIELDS(id, pos)
};

namespace TournamentMatch {
// Not interchangeable with TeamWarStage: 1 is before the match here but FIGHTING there, and 2 is
// the only value with the same sense. The default 0 has no meaning here.
inline constexpr i32 BEFORE_MATCH = 1, AFTER_MATCH = 2;
}

namespace TournamentResult {
inline constexpr i32 WON = 1, LOST = 2;
}

// Where the player arranges his line-up.
namespace LineUpEditorKind {
inline constexpr i8 BY_WINDOW = 0, BY_PANEL = 1;
}

namespace CrosstournamentCGMessage {
// No answer has exactly this name; the content is split over the rule, prepare, playing and end
// panels.
REQUEST(19057, CG_CROSS_TOURNAMENT_PANEL);
REQUEST(19085, CG_CROSS_TOURNAMENT_PANEL_PAGE, i32 page);
REQUEST(19062, CG_CROSS_TOURNAMENT_LINEUP_PANEL);
// updatePanel, here and below: LineUpEditorKind.
REQUEST(19064, CG_CROSS_TOURNAMENT_LINEUP_UPDATE, i8 updatePanel);
// Unlike the update request before it, this one carries the order itself, with updatePanel telling
// from which of the two editors it comes.
REQUEST(19065, CG_CROSS_TOURNAMENT_LINEUP_SAVE, i8 updatePanel,
        List<CrossTournamentPlace> crossTournamentOutboundLineup);
REQUEST(19066, CG_CROSS_TOURNAMENT_CREATE_TEAM, Text teamName);
REQUEST(19067, CG_CROSS_TOURNAMENT_CREATE_ADD_TEAM, i32 teamId);
REQUEST(19068, CG_CROSS_TOURNAMENT_CREATE_SHOW_MY_TEAM);
REQUEST(19070, CG_CROSS_TOURNAMENT_UPDATE_TEAM_NAME, Text teamName);
REQUEST(19071, CG_CROSS_TOURNAMENT_UPDATE_SUER_SIGN_UP);
REQUEST(19072, CG_CROSS_TOURNAMENT_UPDATE_TEAM_DISSOLUTION);
REQUEST(19073, CG_CROSS_TOURNAMENT_LINEUP_PLAYER, Long characterId);
REQUEST(19075, CG_CROSS_TOURNAMENT_OUT_PLAYER, Long characterId);
// Takes the same list type as the line-up save, but the ids here are those of members and not of
// heroes.
REQUEST(19076, CG_CROSS_TOURNAMENT_UPDATE_PLAYER_SORT,
        List<CrossTournamentPlace> crossTournamentOutboundLineup);
REQUEST(19077, CG_CROSS_TOURNAMENT_PLAYER_PREPARE);
REQUEST(19086, CG_CROSS_TOURNAMENT_PLAYER_PREPARE_CANCEL);
REQUEST(19078, CG_CROSS_TOURNAMENT_PLAYER_LEAVE);
REQUEST(19079, CG_CROSS_TOURNAMENT_BAQIANG_REWARD_PANEL, i8 group);
REQUEST(19081, CG_CROSS_TOURNAMENT_BATTLE_REWARD_PANEL, i8 group, i8 rewardType);
REQUEST(19083, CG_CROSS_TOURNAMENT_HISTORY_PANEL, i8 group, i32 num);
REQUEST(19087, CG_CROSS_TOURNAMENT_BATTLE_HERO_DETAILTIPS, Long heroUUID, i8 heroLocation);
REQUEST(19088, CG_CROSS_TOURNAMENT_BATTLE_CHOOSE_BATTLE, Long heroUUID, i8 actionType, i32 attackId);
REQUEST(19089, CG_CROSS_TOURNAMENT_BATTLE_LEAVE);
REQUEST(19090, CG_CROSS_TOURNAMENT_CHANGE_RATTAN_ARMOR, Long heroUUID);
}  // namespace CrosstournamentCGMessage

namespace CrosstournamentGCMessage {
REPLY(19058, GC_CROSS_TOURNAMENT_RULE_PANEL, Markup ruleDetail, Extra extraInfo);
// Provisional: which number of these four messages is which has not been confirmed. Nobody reads the unused
// ones.
REPLY(19059, GC_CROSS_TOURNAMENT_PREPARE_PANEL, i32 leftTime, i8 group, i32 page, i32 totalPage,
      Markup detail, i8 haveTeam, i8 unused,
      List<CrossTournamentMsgOrganizeTeamsInfoData> crossTournamentOrganizeTeamsInfo, Extra extraInfo);
// state: TournamentMatch. battleResult: TournamentResult.
REPLY(19060, GC_CROSS_TOURNAMENT_PLAYING_PANEL, i32 leftDay, i32 state, i32 battleResult, i8 group,
      List<CrossTournamentPanelDetailData> panelList, Extra extraInfo);
REPLY(19061, GC_CROSS_TOURNAMENT_END_PANEL, i8 group, i32 unused,
      List<CrossTournamentSimpleRankTeamData> crossTournamentTeamList, Extra extraInfo);
// captain and ready stand here once for the message and again in each member row. The unused
// values keep their places, because removing one would shift the list that follows.
REPLY(19069, GC_CROSS_TOURNAMENT_CREATE_SHOW_MY_TEAM, i32 teamId, Text teamName, i8 captain, i8 signUp,
      i8 ready, i8 unused1, i8 unused2, List<CrossTournamentMsgTeamsInfoData> crossTournamentTeamsInfo,
      Extra extraInfo);
REPLY(19063, GC_CROSS_TOURNAMENT_LINEUP_PANEL, i32 priorOrder,
      List<CrossTournamentOutboundLineupData> crossTournamentOutboundLineup, Extra extraInfo);
// Gives full BattleRoleInfoData rows for one player's line-up, where
// GC_CROSS_TOURNAMENT_LINEUP_PANEL gives the shorter CrossTournamentOutboundLineupData.
REPLY(19074, GC_CROSS_TOURNAMENT_LINEUP_PLAYER, i8 myPanel,
      List<BattleRoleInfoData> crossTournamentOutboundLineup, Extra extraInfo);
REPLY(19080, GC_CROSS_TOURNAMENT_BAQIANG_REWARD_PANEL, i8 group, List<BonusInfoData> championReward,
      List<BonusInfoData> runnerUpReward, List<BonusInfoData> threeReward, List<BonusInfoData> baQiangReward,
      Extra extraInfo);
REPLY(19082, GC_CROSS_TOURNAMENT_BATTLE_REWARD_PANEL, i8 group, i8 rewardType,
      List<BonusInfoData> victoryReward, List<BonusInfoData> failReward, List<BonusInfoData> addVictoryReward,
      List<BonusInfoData> addFailReward, Extra extraInfo);
// group and num match the arguments of the history request, so an answer can be tied to the page
// that asked; allNum is the total beside num.
REPLY(19084, GC_CROSS_TOURNAMENT_HISTORY_PANEL, i8 group, i32 num, i32 allNum,
      List<CrossTournamentSimpleRankTeamData> crossTournamentTeamList, Extra extraInfo);
}  // namespace CrosstournamentGCMessage

namespace ApplicationCMD {
using namespace CrosstournamentGCMessage;
}
}  // namespace game
