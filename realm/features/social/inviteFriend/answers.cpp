/*
 * Runs an invitation scheme with simulated friends: the player binds himself to one host by a
 * code, and claims rewards for goals that his invited friends have reached. Binding goes from FREE
 * to BOUND to REWARDED and is accepted only while the time for it lasts. What can be claimed is
 * computed anew on each request from the friends, the goal tables and the set of taken rewards, so
 * only that set is stored.
 */
#include <set>
#include "game/model/capital_type.h"
#include "game/net/message/friend.h"
#include "realm/server/belongings.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

// Invitations. Each player has already invited two friends. A player who enters a wrong code sees the valid
// one.

namespace realm {
namespace {
using namespace FriendCGMessage;
using namespace FriendGCMessage;
using namespace InviteGoal;
using namespace InviteState;

constexpr char HOSTS_CODE[] = "HUANG888";

struct Invitations {
  i8 state = FREE;
  std::optional<Wait> toBind;                 // starts when the player first opens the view
  std::set<std::tuple<Text, i8, i32>> taken;  // claimed rewards: friend, type of goal and its level
};
Invitations& invitationsOf(Session& player) { return kept<Invitations>(player, "invitations"); }

// Starts the wait at the first call and afterwards returns what is left of its 72,000 seconds, or
// 20 hours. A player who sends a valid code without opening the view first starts it too, and so
// has the full time.
i32 secondsToBind(Session& player) {
  constexpr i32 TIME_TO_BIND = 20 * 3600;
  std::optional<Wait>& toBind = invitationsOf(player).toBind;
  if (!toBind) toBind.emplace().set(player, TIME_TO_BIND);
  return toBind->left(player);
}

List<BonusInfoData> bindingReward() {
  return {{CapitalType::GOLD, 100}, {CapitalType::SILVER, 50'000}, itemBonus(ItemId::CHEST)};
}

// Gives three steps: the levels 20, 40 and 60 for LEVEL_GOAL, and 2, 4 and 6 for the other kind.
// Gold grows with the step and with the number of the kind, food with the step alone.
List<GoalRewardInfoData> goals(i8 kind) {
  List<GoalRewardInfoData> all;
  for (i32 step = 1; step <= 3; ++step)
    all.push_back({.level = step * (kind == LEVEL_GOAL ? 20 : 2),
                   .bonuses = {{CapitalType::GOLD, 50 * step * kind}, {CapitalType::FOOD, 20'000 * step}},
                   .goal = kind});
  return all;
}

InviteFriendInfoData lord(Session& player, const char* id, const char* name, i32 icon, i32 level, i32 vip) {
  return {.charId = id,
          .name = say(player, name),
          .icon = icon,
          .server = say(player, "Peach Garden | 桃园结义"),
          .country = say(player, "Shu | 蜀"),
          .level = level,
          .vip = vip};
}
List<InviteFriendInfoData> friendsOf(Session& player) {
  return {lord(player, "21", "Little Qiao | 小乔", 100005, 44, 2),
          lord(player, "22", "Young Ma | 小马", 100002, 23, 0)};
}
List<InviteFriendInfoData> hostOf(Session& player) {
  if (invitationsOf(player).state == FREE) return {};
  return {lord(player, "12", "Old Huang | 老黄", 100001, 71, 5)};
}

// Returns the rewards that can be claimed.
List<GoalRewardInfoData> earned(Session& player) {
  // With nothing taken there are four rows: the levels 20 and 40 and the vip step 2 for the friend
  // with level 44 and vip 2, and the level 20 for the one with level 23 and vip 0. Each row is a
  // copy of the goal, which gets the friend's id here because goals() leaves it unset.
  List<GoalRewardInfoData> rows;
  for (const InviteFriendInfoData& invited : friendsOf(player))
    for (i8 kind : {LEVEL_GOAL, VIP_GOAL})
      for (const GoalRewardInfoData& goal : goals(kind))
        if (goal.level <= (kind == LEVEL_GOAL ? invited.level : invited.vip) &&
            !invitationsOf(player).taken.contains({invited.charId, kind, goal.level}))
          rows.emplace_back(goal).charId = invited.charId;
  return rows;
}

void showFriends(Session& player) {
  player.send(GC_FRIEND_INVITE_PANEL,
              {.onUpdate = 1, .inviteFriend = friendsOf(player), .goalBonuses = earned(player)});
}

void setState(Session& player, i8 state) {
  // The state must be stored first, because hostOf() reads it and returns nobody while it is FREE.
  invitationsOf(player).state = state;
  player.send(GC_FRIEND_INVITE_UPDATE,
              {.state = state, .bindingCode = HOSTS_CODE, .bindingFriend = hostOf(player)});
}

}  // namespace

ANSWERS {
  server.on(CG_FRIEND_INVITE_INIT, [](Session& player) {
    const i8 state = invitationsOf(player).state;
    player.send(GC_FRIEND_INVITE_INIT, {.code = "LORD" + player.role().info.roleUUID.toString(),
                                        .state = state,
                                        .bindingCode = state == FREE ? "" : HOSTS_CODE,
                                        .bindingBonuses = bindingReward(),
                                        .leftTime = secondsToBind(player),
                                        .bindingFriend = hostOf(player),
                                        .levelBonuses = goals(LEVEL_GOAL),
                                        .vipBonuses = goals(VIP_GOAL),
                                        .friendMax = 10});
  });
  server.on(CG_FRIEND_INVITE_BINDING, [](Session& player, const Text& code) {
    if (code != HOSTS_CODE)
      return tell(player, "There is no such code. Old Huang's is {0}. | 邀请码不存在。老黄的邀请码是{0}。",
                  HOSTS_CODE);
    if (secondsToBind(player) == 0) return tell(player, "It is too late for that. | 已超过绑定时限。");
    if (invitationsOf(player).state == FREE) setState(player, BOUND);
  });
  server.on(CG_FRIEND_INVITE_BINDING_REWARD, [](Session& player) {
    // Only BOUND pays. setState() then moves on to REWARDED, so a repeated request stops here.
    if (invitationsOf(player).state != BOUND) return;
    reward(player, bindingReward());
    setState(player, REWARDED);
  });
  server.on(CG_FRIEND_INVITE_PANEL, showFriends);
  server.on(CG_FRIEND_INVITE_STEP_REWARD, [](Session& player, const Text& charId, i8 kind) {
    // The steps of a kind come in rising order, so each request pays the lowest open one: for
    // friend 21 and LEVEL_GOAL first 20, then 40, then nothing. A claim that has not been earned
    // finds no row, and the player just gets the panel again.
    for (const GoalRewardInfoData& goal : earned(player)) {
      if (goal.charId != charId || goal.goal != kind) continue;
      invitationsOf(player).taken.insert({charId, kind, goal.level});
      reward(player, goal.bonuses);
      break;
    }
    showFriends(player);
  });
}

}  // namespace realm
