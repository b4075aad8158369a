#pragma once
#include "game/net/family.h"

namespace game {

// A skill that heroes of one force have together.
struct SituationSkillEffectInstructioinData {
  i32 skillId = 0;
  i32 needSameSituationHeroNum = 0;
  Text effectDesc;
  i32 skillState = 0;
  Extra extraInfo;
  FIELDS(skillId, needSameSituationHeroNum, effectDesc, skillState, extraInfo)
};

// The same among the skills at work.
struct SituationCurrentSkillData {
  i32 skillId = 0;
  i32 needSameSituationHeroNum = 0;
  i32 heroType = 0;
  Text effectDesc;
  i32 skillState = 0;
  Extra extraInfo;
  FIELDS(skillId, needSameSituationHeroNum, heroType, effectDesc, skillState, extraInfo)
};

namespace SituationCGMessage {
REQUEST(17785, CG_SITUATION_ALL_DESC);
// Provisional: the skills are those of the whole line-up, so no hero is named.
REQUEST(17787, CG_SITUATION_CURRENT_SKILL);
}  // namespace SituationCGMessage

namespace SituationGCMessage {
REPLY(17786, GC_SITUATION_ALL_DESC, List<SituationSkillEffectInstructioinData> skills, Extra extraInfo);
// Provisional: the first number is taken for the force; nobody reads it.
REPLY(17788, GC_SITUATION_CURRENT_SKILL, i32 situationType, List<SituationCurrentSkillData> skills,
      Extra extraInfo);
}  // namespace SituationGCMessage

namespace ApplicationCMD {
using namespace SituationGCMessage;
}
}  // namespace game
