#pragma once
#include "game/net/family.h"

namespace game {

// A stage of the expedition.
struct ExpeditionBarInfoData {
  i32 id = 0;
  i8 barType = 0;
  i32 barIcon = 0;
  i32 positionX = 0;
  i32 positionY = 0;
  i8 passState = 0;
  Extra extraInfo;
  FIELDS(id, barType, barIcon, positionX, positionY, passState, extraInfo)
};

namespace ExpeditionCGMessage {
REQUEST(CG_EXPEDITION_PANEL);
REQUEST(CG_CHALLENGE, i32 barId);
REQUEST(CG_OPEN_CHESTS, i32 barId);
REQUEST(CG_RESET_EXPEDITION);
REQUEST(CG_DRAW_CHESTS_BONUS, i32 barId);
REQUEST(CG_EXPEDITION_PERMIT);
}  // namespace ExpeditionCGMessage

namespace ExpeditionGCMessage {
REPLY(GC_EXPEDITION_MAP_PANEL, i8 remainFreeResetCount, i8 remainGoldResetCount, i16 resetCost,
      List<ExpeditionBarInfoData> stages, Markup desc, Extra extraInfo);
REPLY(GC_EXPEDITION_CHALLGE_INFO_PANEL, i16 remainChallengeCount, i16 canBuyChallengeCount, Extra extraInfo);
REPLY(GC_CHESTS_PANEL, i32 barId, List<BonusInfoData> bonuses, Extra extraInfo);
REPLY(GC_EXPEDITION_PERMIT, Extra extraInfo);
}  // namespace ExpeditionGCMessage

namespace ApplicationCMD {
using namespace ExpeditionGCMessage;
}  // namespace ApplicationCMD
}  // namespace game
