#pragma once
#include "game/net/family.h"

namespace game {

struct VisitHeroData {
  i32 heroID = 0;
  Text heroName;
  i32 heroIcon = 0;
  i32 goldCost = 0;
  i32 wineCost = 0;
  i32 hasVisitCount = 0;
  i32 maxVisitCount = 0;
  i32 leftFreeCount = 0;
  i8 canVisit = 0;
  Extra extraInfo;
  FIELDS(heroID, heroName, heroIcon, goldCost, wineCost, hasVisitCount, maxVisitCount, leftFreeCount,
         canVisit, extraInfo)
};

namespace HerovisitCGMessage {
// Provisional: the arguments stand in the order of their callers, with the widths that the answers give them.
REQUEST(12919, CG_HEROVISIT, i32 heroID, i8 paysWithWine);
REQUEST(12920, CG_REQ_HEROVISIT_BONUS, i32 heroID);
REQUEST(12921, CG_REQ_HEROVISIT_PANEL);
REQUEST(12924, CG_REQ_ALL_HEROVISIT_FREE);
}  // namespace HerovisitCGMessage

namespace HerovisitGCMessage {
REPLY(12923, GC_HEROVISIT_PANEL, i32 leftwineCount, List<VisitHeroData> visitHeros, Extra extraInfo);
REPLY(12922, GC_HEROVISIT_BONUS_PANEL_INFO, List<BonusInfoData> bonuses, Extra extraInfo);
}  // namespace HerovisitGCMessage

namespace ApplicationCMD {
using namespace HerovisitGCMessage;
}
}  // namespace game
