/*
 * Declares the messages of the cross supreme contest: what the client asks, what comes back, and
 * the rows those answers carry. A schedule answer lists participants by position, and a contest
 * answer carries contestants whose nodeId is such a position. Rewards are nested, from a type down
 * to its levels and their bonuses. CG names are requests and GC names are answers, and only the
 * answers are also brought into ApplicationCMD. Both kinds share one run of numbers, 11329 to
 * 11342, so a new message must not reuse one of them.
 */
#pragma once
#include "game/net/message/battle.h"

namespace game {

namespace SupremeSide {
// Sides start at 1, so the default group of 0 belongs to neither.
inline constexpr i8 RED = 1, BLUE = 2;
}

// One of the 31 positions of the schedule.
struct ParticipantInfoData {
  i32 id = 0;
  i8 group = 0;  // SupremeSide
  Long characterId;
  Text name;
  i32 level = 0;
  i32 state = 0;
  i32 icon = 0;
  Text serverName;
  Text countryName;
  Extra extraInfo;
  FIELDS(id, group, characterId, name, level, state, icon, serverName, countryName, extraInfo)
};

namespace CheersState {
inline constexpr i8 MAY_CHEER = 1, HAS_CHEERED = 2;
}

// One side of a contest.
struct SupremeContestantInfoData {
  i32 nodeId = 0;  // its position
  i32 winCount = 0;
  i32 cheersCount = 0;
  i8 cheersState = 0;  // CheersState
  i32 coupon = 0;
  i8 cheerAble = 0;
  Extra extraInfo;
  FIELDS(nodeId, winCount, cheersCount, cheersState, coupon, cheerAble, extraInfo)
};

// One level inside a ParticipantRewardsInfoData; its bonuses are reached through two lists,
// rewardLevelInfo and then rewardList.
struct RewardLevelInfoData {
  i32 level = 0;
  List<BonusInfoData> rewardList;
  i32 num = 0;
  Extra extraInfo;
  FIELDS(level, rewardList, num, extraInfo)
};

namespace SupremeRewardType {
inline constexpr i8 SELF = 0, COUNTRY = 1;
}

namespace SupremeRewardState {
// An entry left at its defaults has state 0, which matches neither value, whereas its type of 0
// already reads as SELF.
inline constexpr i8 CLAIMABLE = 1, EARNED = 2;
}

struct ParticipantRewardsInfoData {
  i8 type = 0;  // SupremeRewardType
  List<RewardLevelInfoData> rewardLevelInfo;
  i8 state = 0;  // SupremeRewardState
  Extra extraInfo;
  FIELDS(type, rewardLevelInfo, state, extraInfo)
};

namespace ContestPanelType {
inline constexpr i8 MULTIPLY = 0, CHEER = 1, RESULT = 2, LAST_RESULT = 3;
}

namespace CrosssupremeclientCGMessage {
REQUEST(11329, CG_CROSS_SUPREME_BATTLE, i32 id);
REQUEST(11330, CG_CROSS_SUPREME_CHEERS_PANEL, i32 id, i32 nodeId);
REQUEST(11331, CG_CROSS_SUPREME_CONTEST_INFO, i32 id);
REQUEST(11332, CG_CROSS_SUPREME_PORTAL, i8 count, i32 post);
REQUEST(11333, CG_CROSS_SUPREME_REWARDS_GET, i8 rewardType);
REQUEST(11334, CG_CROSS_SUPREME_REWARDS_PANEL);
REQUEST(11335, CG_CROSS_SUPREME_SCHEDULE);
REQUEST(11336, CG_SAVE_CROSS_SUPREME_FORMATION, List<Long> orders);
}  // namespace CrosssupremeclientCGMessage

namespace CrosssupremeclientGCMessage {
REPLY(11342, GC_CROSS_SUPREME_SCHEDULE, List<ParticipantInfoData> participant, Text roundInfo, i32 enterTime,
      i8 rewardState, i8 pop, i8 onBattle, Extra extraInfo);
REPLY(11341, GC_CROSS_SUPREME_REWARDS_PANEL, List<ParticipantRewardsInfoData> rewards, Extra extraInfo);
// Carries a type and a state but no bonuses; those come only with GC_CROSS_SUPREME_REWARDS_PANEL.
REPLY(11340, GC_CROSS_SUPREME_REWARDS_GET, i8 rewardType, i8 state, Extra extraInfo);
REPLY(11339, GC_CROSS_SUPREME_FORMATION, i32 id, i8 myself, List<Long> formation,
      List<BattleRoleInfoData> battleRoles, Extra extraInfo);
// contestPanelType: ContestPanelType.
REPLY(11338, GC_CROSS_SUPREME_CONTEST_PANEL, i32 id, List<SupremeContestantInfoData> contestants, i32 coupon,
      i8 canDouble, i32 doubleGold, i32 winner, i8 roundBet, i8 contestPanelType, Extra extraInfo);
REPLY(11337, GC_CROSS_SUPREME_CHEERS_PANEL, i32 id, i32 nodeId, i32 coupon, i32 gold, i8 roundBet,
      Extra extraInfo);
}  // namespace CrosssupremeclientGCMessage

namespace ApplicationCMD {
using namespace CrosssupremeclientGCMessage;
}
}  // namespace game
