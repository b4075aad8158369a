/*
 * Declares the messages of an arena ranking: two requests without arguments and one reply that
 * brings the ranking, the player's own place, the rewards and the countdowns together. The reply
 * is also made visible in ApplicationCMD, where it can be named as a command.
 */
#pragma once
#include "game/net/family.h"

namespace game {

struct PriorAreanMemberModelData {
  i32 order = 0;
  Text name;
  i32 prior = 0;
  Extra extraInfo;
  FIELDS(order, name, prior, extraInfo)
};

namespace PriorArenaReward {
// The default 0 of rewardState matches neither value, so an unfilled record is neither claimed nor
// claimable.
inline constexpr i32 CLAIMED = 1, CLAIMABLE = 2;
}

struct PriorArenaRewardInfoModelData {
  i32 order = 0;
  i32 icon = 0;
  Text name;
  i32 prior = 0;
  i32 rewardState = 0;  // PriorArenaReward
  List<BonusInfoData> bonuses;
  Extra extraInfo;
  FIELDS(order, icon, name, prior, rewardState, bonuses, extraInfo)
};

namespace PriorArenaPeriod {
inline constexpr i32 RUNNING = 1, FROZEN = 2, REWARDING = 3;
}

namespace PriorarenaCGMessage {
REQUEST(19958, CG_PRIOR_ARENA_PANEL);
// Names no reward, so the request itself does not tell which entry of rewardList is meant.
REQUEST(19960, CG_PRIOR_ARENA_REWARD);
}  // namespace PriorarenaCGMessage

namespace PriorarenaGCMessage {
// status: PriorArenaPeriod.
REPLY(19959, GC_PRIOR_ARENA_PANEL, i32 country, List<PriorAreanMemberModelData> orderList, i32 selfOrder,
      i32 selfPrior, List<PriorArenaRewardInfoModelData> rewardList, i32 rewardCountDown,
      i32 refreshCountDown, i32 status, Extra extraInfo);
}  // namespace PriorarenaGCMessage

namespace ApplicationCMD {
using namespace PriorarenaGCMessage;
}
}  // namespace game
