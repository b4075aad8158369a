#pragma once
#include "game/net/family.h"

namespace game {

// The nodes of one quality in a hero's star ascension, and what they give together.
struct HeroZhuoShengQualityInfoMsgData {
  i32 qualityId = 0;
  i8 active = 0;
  Text activeName;
  Text activeEffectDesc;
  Text activeConditionDesc;
  Extra extraInfo;
  FIELDS(qualityId, active, activeName, activeEffectDesc, activeConditionDesc, extraInfo)
};

// An attribute that the ascension has raised.
struct HeroZhuoShengPropertyInfoMsgData {
  i32 index = 0;
  i32 propertyId = 0;
  Text propertyValue;
  Extra extraInfo;
  FIELDS(index, propertyId, propertyValue, extraInfo)
};

}  // namespace game
