#pragma once
#include "game/net/family.h"

namespace game {

// One of the lord's own technologies; the costs are those of one step.
struct TechnologyInfoData {
  i32 techID = 0;
  Text name;
  i32 icon = 0;
  i8 unlocked = 0;
  Text unlockDescription;
  Text effectDescription;
  i16 investStep = 0;
  i16 totalInvestStep = 0;
  i8 researched = 0;
  i32 totalResearchTime = 0;
  i32 leftResearchTime = 0;
  i32 investSilverCost = 0;
  i32 investWoodCost = 0;
  i32 investFoodCost = 0;
  i32 investSteelCost = 0;
  Extra extraInfo;
  FIELDS(techID, name, icon, unlocked, unlockDescription, effectDescription, investStep, totalInvestStep,
         researched, totalResearchTime, leftResearchTime, investSilverCost, investWoodCost, investFoodCost,
         investSteelCost, extraInfo)
};

namespace TechnologyCGMessage {
// Provisional: the arguments stand in the order of their callers, with the widths that the answers give them.
REQUEST(7120, CG_REQUEST_TECHNOLOGY_LIST);
REQUEST(7121, CG_TECHNOLOGY_INVEST, i32 techID);
REQUEST(7122, CG_TECHNOLOGY_RESEARCH, i32 techID);
REQUEST(7119, CG_CLEAR_TECHNOLOGY_RESEARCH_CD, i32 techID);
}  // namespace TechnologyCGMessage

namespace TechnologyGCMessage {
REPLY(7124, GC_TECHNOLOGY_LIST, List<TechnologyInfoData> technologies, Extra extraInfo);
REPLY(7123, GC_TECHNOLOGY_INFO_UPDATE, TechnologyInfoData technology, Extra extraInfo);
}  // namespace TechnologyGCMessage

namespace ApplicationCMD {
using namespace TechnologyGCMessage;
}
}  // namespace game
