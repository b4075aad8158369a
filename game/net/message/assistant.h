// The list of all rewards that wait to be claimed.
#pragma once
#include "game/net/family.h"

namespace game {

struct RewardAssistantMsgInfoData {
  Text activityName;
  Text interfaceId;
  i32 rewardCount = 0;
  Extra extraInfo;
  FIELDS(activityName, interfaceId, rewardCount, extraInfo)
};

struct AssistantTagMsgInfoData {
  Text tagName;
  i32 tagId = 0;
  i8 isShow = 0;
  Extra extraInfo;
  FIELDS(tagName, tagId, isShow, extraInfo)
};

namespace AssistantCGMessage {
REQUEST(19640, CG_REQUEST_REWARD_ASSISTANT_FACTORY);
REQUEST(19642, CG_HOTKEY_REWARD);
}  // namespace AssistantCGMessage

namespace AssistantGCMessage {
REPLY(19641, GC_REWARD_ASSISTANT_FACTORY, List<RewardAssistantMsgInfoData> rewardInfoList,
      List<AssistantTagMsgInfoData> tagInfoList, Extra extraInfo);
}  // namespace AssistantGCMessage

namespace ApplicationCMD {
using namespace AssistantGCMessage;
}
}  // namespace game
