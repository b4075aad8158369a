#pragma once
#include "game/net/family.h"

namespace game {

// A skill that reincarnated monarchs have together.
struct ReKingsSkillMsgModelData {
  i32 reKingsNum = 0;
  Text skillName;
  Text skillColor;
  i8 active = 0;
  Extra extraInfo;
  FIELDS(reKingsNum, skillName, skillColor, active, extraInfo)
};

namespace ReincarnatedkingCGMessage {
// Provisional: the skills are those of the whole line-up, so no hero is named.
REQUEST(17838, CG_KING_UNION_SKILL);
}  // namespace ReincarnatedkingCGMessage

namespace ReincarnatedkingGCMessage {
REPLY(17839, GC_KING_UNION_SKILL, List<ReKingsSkillMsgModelData> skills, Extra extraInfo);
}  // namespace ReincarnatedkingGCMessage

namespace ApplicationCMD {
using namespace ReincarnatedkingGCMessage;
}
}  // namespace game
