// The hub of the timed activities. Each running activity has a kind (intentionType) and an instance
// (intentionId). The activities' own messages are of the same family and stand in the intention_*.h beside
// this.
#pragma once
#include "game/net/family.h"
#include "game/net/states.h"

namespace game {

struct IntentionGroupInfoData {
  i32 groupId = 0;
  Text iconId;
  Markup desc;
  i32 weight = 0;
  Extra extraInfo;
  FIELDS(groupId, iconId, desc, weight, extraInfo)
};

struct IntentionBriefInfoData {
  i32 intentionType = 0;
  i16 markId = 0;
  Text name;
  i32 weight = 0;
  Extra extraInfo;
  FIELDS(intentionType, markId, name, weight, extraInfo)
};

// A row of the hub's list; "redPoint" in extraInfo says that something waits to be claimed.
struct IntentionCaptionInfoData {
  i32 intentionType = 0;
  i32 intentionId = 0;
  i16 markId = 0;
  Text name;
  i32 weight = 0;  // higher ones stand first
  Extra extraInfo;
  FIELDS(intentionType, intentionId, markId, name, weight, extraInfo)
};

struct IntentionRewardDetailData {
  i8 prizeType = 0;  // Provisional: PrizeType
  Text iconId;
  i32 amount = 0;
  Extra extraInfo;
  FIELDS(prizeType, iconId, amount, extraInfo)
};

struct IntentionRewardInfoData {
  Text title;
  i8 state = 0;  // Provisional: RewardStateFrom1
  i8 rewardId = 0;
  List<IntentionRewardDetailData> rewardDetails;
  Text buttonName;
  Extra extraInfo;
  FIELDS(title, state, rewardId, rewardDetails, buttonName, extraInfo)
};

// The kinds of pages with rewards to claim, and of those with a button that leads to the activity.
namespace ActivityPage {
inline constexpr i8 WITH_REWARDS[] = {1, 2}, WITH_ENTRANCE[] = {0, 3, 4};
}

namespace IntentionCGMessage {
REQUEST(9696, CG_INTENTION_PANEL);
REQUEST(9698, CG_INTENTION_GROUP, i32 groupId);
REQUEST(9700, CG_INTENTION_OPEN_SERVER_DETAIL, i32 intentionType);
REQUEST(9702, CG_INTENTION_REWARD, i32 intentionType);
REQUEST(9708, CG_INTENTIONB_DETAIL, i32 intentionType, i32 intentionId);
// Answered with the activity's own panel.
REQUEST(9710, CG_INTENTIONB_IN, i32 intentionType, i32 intentionId);
REQUEST(9711, CG_INTENTIONB_REWARD, i32 intentionType, i32 intentionId, i8 rewardId);
}  // namespace IntentionCGMessage

namespace IntentionGCMessage {
REPLY(9697, GC_INTENTION_PANEL, List<IntentionGroupInfoData> groups, Extra extraInfo);
REPLY(9699, GC_INTENTION_GROUP_OPEN_SERVER, List<IntentionBriefInfoData> briefs, Extra extraInfo);
REPLY(9701, GC_INTENTION_DETAIL, i32 intentionType, Text name, Markup desc, i16 rewardState, Extra extraInfo);
REPLY(9707, GC_INTENTIONB_LIST, List<IntentionCaptionInfoData> captions, Extra extraInfo);
// showType: one of ActivityPage.
REPLY(9709, GC_INTENTIONB_DETAIL, i32 intentionType, i32 intentionId, Markup desc, i8 showType,
      List<IntentionRewardInfoData> rewards, Markup achievement, Text timerTitle, i32 leftTime,
      Text buttonName, Extra extraInfo);
REPLY(19005, GC_COMMON_BONUSINFO, i32 kind, List<BonusInfoData> rewards, Extra extraInfo);
}  // namespace IntentionGCMessage

namespace ApplicationCMD {
using namespace IntentionGCMessage;
}
}  // namespace game
