/*
 * Carries the invitation of friends: a player's own code, the binding to another player's code,
 * and the rewards for it and for the goals that friends reach. GC_FRIEND_INVITE_INIT brings the
 * full picture, and GC_FRIEND_INVITE_UPDATE repeats just the part that a binding changes.
 */
#pragma once
#include "game/net/family.h"

namespace game {

struct InviteFriendInfoData {
  Text charId;
  Text name;
  i32 icon = 0;
  Text server;
  Text country;
  i32 level = 0;
  i32 vip = 0;
  Extra extraInfo;
  FIELDS(charId, name, icon, server, country, level, vip, extraInfo)
};

// The unit of level depends on goal: 30 with goal 1 is level 30, with goal 2 VIP level 30. The
// opening reply sorts the two kinds into separate lists, but the panel has one goalBonuses list,
// where goal alone tells them apart.
struct GoalRewardInfoData {
  i32 level = 0;
  List<BonusInfoData> bonuses;
  Text charId;
  i8 goal = 0;  // 1 a level, else a VIP level
  Extra extraInfo;
  FIELDS(level, bonuses, charId, goal, extraInfo)
};

// FREE: a code may still be entered.
namespace InviteState {
inline constexpr i8 FREE = 1, BOUND = 2, REWARDED = 3;
}

namespace InviteGoal {
inline constexpr i8 LEVEL_GOAL = 1, VIP_GOAL = 2;
}

namespace FriendCGMessage {
REQUEST(16679, CG_FRIEND_INVITE_INIT);
REQUEST(16673, CG_FRIEND_INVITE_PANEL);
REQUEST(16675, CG_FRIEND_INVITE_BINDING, Text code);
REQUEST(16677, CG_FRIEND_INVITE_BINDING_REWARD);
// Names the friend and the kind of goal but no level, so one request cannot single out a step.
REQUEST(16678, CG_FRIEND_INVITE_STEP_REWARD, Text charId, i8 goal);  // InviteGoal
}  // namespace FriendCGMessage

namespace FriendGCMessage {
// state, here and below: InviteState.
REPLY(16672, GC_FRIEND_INVITE_INIT, Text code, i8 state, Text bindingCode, List<BonusInfoData> bindingBonuses,
      i32 leftTime, List<InviteFriendInfoData> bindingFriend, List<GoalRewardInfoData> levelBonuses,
      List<GoalRewardInfoData> vipBonuses, i32 friendMax, Extra extraInfo);
REPLY(16674, GC_FRIEND_INVITE_PANEL, i8 onUpdate, List<InviteFriendInfoData> inviteFriend,
      List<GoalRewardInfoData> goalBonuses, Extra extraInfo);
REPLY(16676, GC_FRIEND_INVITE_UPDATE, i8 state, Text bindingCode, List<InviteFriendInfoData> bindingFriend,
      Extra extraInfo);
}  // namespace FriendGCMessage

namespace ApplicationCMD {
using namespace FriendGCMessage;
}
}  // namespace game
