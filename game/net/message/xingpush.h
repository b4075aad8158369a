#pragma once
#include "game/net/family.h"

namespace game {

struct XinGePushConfigInfoData {
  i32 pushTypeId = 0;
  i8 isNotice = 0;
  Text noticeName;
  Extra extraInfo;
  FIELDS(pushTypeId, isNotice, noticeName, extraInfo)
};

struct TimeIntervalModelData {
  Text noticeTitle;
  Text noticeInfo;
  i32 xinGeTagIndex = 0;
  i32 timeInterval = 0;
  Extra extraInfo;
  FIELDS(noticeTitle, noticeInfo, xinGeTagIndex, timeInterval, extraInfo)
};

namespace XingpushCGMessage {
// Provisional: who asks for his tags and his timed notices says no more.
REQUEST(11227, CG_GET_ALL_TAGS);
REQUEST(11230, CG_GET_XING_TIME_INTERVAL);
REQUEST(11228, CG_REQUEST_PUSH_CONFIG);
// Provisional: the records go back as they came.
REQUEST(11225, CG_PLAYER_PUSH_CONFIG_UPDATE, List<XinGePushConfigInfoData> configs);
}  // namespace XingpushCGMessage

namespace XingpushGCMessage {
REPLY(11224, GC_ADD_TAGS, List<Text> tags, Extra extraInfo);
REPLY(11229, GC_DEL_TAGS, List<Text> tags, Extra extraInfo);
REPLY(11226, GC_PLAYER_PUSH_CONFIG, List<XinGePushConfigInfoData> configs, Extra extraInfo);
REPLY(11231, GC_XING_TIME_INTERVAL, List<TimeIntervalModelData> intervals, Extra extraInfo);
}  // namespace XingpushGCMessage

namespace ApplicationCMD {
using namespace XingpushGCMessage;
}
}  // namespace game
