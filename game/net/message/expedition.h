/*
 * Shows an expedition as a map of stages, each placed by its coordinates and marked with its kind
 * and progress. The id of a stage goes back as barId to challenge it, open its chests or draw
 * their bonus, while the reset and the permit name no stage.
 */
#pragma once
#include "game/net/family.h"

namespace game {

// Provisional. Any other stage is a general.
namespace ExpeditionBar {
inline constexpr i8 CHEST = 2;
}

// Provisional.
namespace ExpeditionPass {
// Values start at 1, so the default passState 0 is neither open nor passed.
inline constexpr i8 OPEN = 1, PASSED = 2;
}

// A stage of the expedition.
struct ExpeditionBarInfoData {
  i32 id = 0;
  i8 barType = 0;  // ExpeditionBar
  i32 barIcon = 0;
  i32 positionX = 0;
  i32 positionY = 0;
  i8 passState = 0;  // ExpeditionPass
  Extra extraInfo;
  FIELDS(id, barType, barIcon, positionX, positionY, passState, extraInfo)
};

namespace ExpeditionCGMessage {
REQUEST(11170, CG_EXPEDITION_PANEL);
REQUEST(11173, CG_CHALLENGE, i32 barId);
REQUEST(11174, CG_OPEN_CHESTS, i32 barId);
REQUEST(11175, CG_RESET_EXPEDITION);
REQUEST(11177, CG_DRAW_CHESTS_BONUS, i32 barId);
REQUEST(11178, CG_EXPEDITION_PERMIT);
}  // namespace ExpeditionCGMessage

namespace ExpeditionGCMessage {
REPLY(11171, GC_EXPEDITION_MAP_PANEL, i8 remainFreeResetCount, i8 remainGoldResetCount, i16 resetCost,
      List<ExpeditionBarInfoData> stages, Markup desc, Extra extraInfo);
REPLY(11172, GC_EXPEDITION_CHALLGE_INFO_PANEL, i16 remainChallengeCount, i16 canBuyChallengeCount,
      Extra extraInfo);
// Repeats barId, so the bonuses can be matched to the stage that was asked about.
REPLY(11176, GC_CHESTS_PANEL, i32 barId, List<BonusInfoData> bonuses, Extra extraInfo);
REPLY(11179, GC_EXPEDITION_PERMIT, Extra extraInfo);
}  // namespace ExpeditionGCMessage

namespace ApplicationCMD {
using namespace ExpeditionGCMessage;
}  // namespace ApplicationCMD
}  // namespace game
