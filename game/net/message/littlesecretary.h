#pragma once
#include "game/net/family.h"

namespace game {

struct AnswerInfoData {
  i32 answerId = 0;
  Text title;
  Text condition;
  Markup detail;
  i8 forward = 0;  // it can lead the player there
  Extra extraInfo;
  FIELDS(answerId, title, condition, detail, forward, extraInfo)
};

namespace LittlesecretaryCGMessage {
// Provisional: as wide as in the answers.
REQUEST(18474, CG_OPEN_SECRETARY_DETAIL, i32 type);
REQUEST(18476, CG_SECRETARY_FORWARD, i32 typeId);
}  // namespace LittlesecretaryCGMessage

namespace LittlesecretaryGCMessage {
REPLY(18475, GC_SECRETARY_DETAIL, i32 title, List<AnswerInfoData> answers, Extra extraInfo);
// Provisional: only the widths are known; they fit the answer and the place that it leads to.
REPLY(18477, GC_SECRETARY_FORWARD, i32 typeId, i32 jumpType, i32 jumpId, Text parameter, Extra extraInfo);
}  // namespace LittlesecretaryGCMessage

namespace ApplicationCMD {
using namespace LittlesecretaryGCMessage;
}
}  // namespace game
