/*
 * Plays a drinking contest of hand gestures against a list of heroes. The panel request is
 * answered with heroes, bonuses and counts, each round sends one gesture and gets back the outcome
 * with both gestures, and a separate request claims the bonus. The round's result and the panel
 * both carry heroIndex and leftCount, so either can refresh the same view.
 */
#pragma once
#include "game/net/family.h"

namespace game {

struct DrinkingHeroData {
  i32 heroID = 0;
  i32 bonusType = 0;
  i32 bonusCount = 0;
  Text heroName;
  i32 headID = 0;
  i32 halfBodyID = 0;
  i8 isComplete = 0;
  Extra extraInfo;
  FIELDS(heroID, bonusType, bonusCount, heroName, headID, halfBodyID, isComplete, extraInfo)
};

namespace DrinkingResult {
// LOST is 0, so a value left at zero reads as a defeat, not as a round still open.
inline constexpr i32 LOST = 0, WON = 1, DRAWN = 2;
}

namespace DrinkingGesture {
// Gestures count from 1, so 0 stands for none of them.
inline constexpr i32 FIST = 1, SCISSORS = 2, PALM = 3;
}

namespace DrinkingCGMessage {
REQUEST(12393, CG_REQUEST_DRINKING_GAME_PANEL_INFO);
// Provisional: the server knows whose turn it is, so only the gesture is sent.
REQUEST(12390, CG_DRINKING_GAME, i32 playerGesture);
REQUEST(12389, CG_CLAIM_DRINKING_BONUS);
REQUEST(12392, CG_DRINKING_HERO_FRESH);
}  // namespace DrinkingCGMessage

namespace DrinkingGCMessage {
REPLY(12391, GC_DRINKING_GAME_RESULT, i32 gameResult, i32 heroIndex, i32 leftCount, i32 leftDinkingTokenCount,
      i32 playerGesture, i32 heroGesture, Extra extraInfo);
REPLY(12394, GC_CLAIM_DRINKING_BONUS_SUCCESS, Extra extraInfo);
REPLY(12395, GC_DRINKING_GAME_PANEL_INFO, i32 planCount, i32 heroIndex, i32 leftCount,
      i32 leftDinkingTokenCount, Text goldCost, List<DrinkingHeroData> drinkingHeros,
      List<BonusInfoData> bonuses, i32 playerGesture, i32 heroGesture, Extra extraInfo);
}  // namespace DrinkingGCMessage

namespace ApplicationCMD {
using namespace DrinkingGCMessage;
}
}  // namespace game
