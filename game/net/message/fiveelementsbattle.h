#pragma once
#include "game/net/family.h"

namespace game {

// One of the five elements. Every rgb of the family is a number written as a text.
struct FebElementsMenuModelData {
  i32 elementId = 0;
  i32 icon = 0;
  Text desc;
  Text rgb;
  i8 pass = 0;
  Extra extraInfo;
  FIELDS(elementId, icon, desc, rgb, pass, extraInfo)
};

// Provisional: unless the difficulty that is played has this state, too.
namespace FebDifficulty {
inline constexpr i32 LOCKED = 0;
}

struct FebDifficultyModelData {
  i32 difficultyId = 0;
  Text name;
  i32 state = 0;  // FebDifficulty
  Text rgb;
  Extra extraInfo;
  FIELDS(difficultyId, name, state, rgb, extraInfo)
};

// Provisional. Any other stage is passed.
namespace FebStage {
inline constexpr i32 TO_COME = 0, NEXT_STAGE = 1;
}

struct FebStageMenuModelData {
  i32 stageId = 0;
  i32 terrainId = 0;
  i32 stageState = 0;  // FebStage
  i32 x = 0;
  i32 y = 0;
  Extra extraInfo;
  FIELDS(stageId, terrainId, stageState, x, y, extraInfo)
};

namespace FebEnergy {
inline constexpr i32 FOR_FREE = 1;
}

namespace FebReward {
inline constexpr i32 OF_STAGE = 2;
}

// Whether a request asks for the terms or accepts them.
namespace FebQuestion {
inline constexpr i8 ASK = 0, CONFIRMED = 1;
}

namespace FiveelementsbattleCGMessage {
REQUEST(16301, CG_FEB_MAIN_PANEL);
REQUEST(16303, CG_FEB_ADD_ENERGY, i8 hasConfirmed);
REQUEST(16305, CG_FEB_STAGE_PANEL, i32 elementId, i32 difficulty);
REQUEST(16307, CG_FEB_BATTLE_INFO, i32 stateId, i8 hasConfirmed);
REQUEST(16309, CG_FEB_BATTLE_SWEEP, i32 stateId, i8 multiSweep);
REQUEST(16310, CG_FEB_REWARD_PANEL);
REQUEST(16312, CG_FEB_REWARD);
}  // namespace FiveelementsbattleCGMessage

namespace FiveelementsbattleGCMessage {
REPLY(16302, GC_FEB_MAIN_PANEL, i32 energy, i32 maxEnergy, List<FebElementsMenuModelData> menus,
      Extra extraInfo);
// addType: FebEnergy.
REPLY(16304, GC_FEB_ADD_ENERGY, i32 addType, Markup desc, Extra extraInfo);
REPLY(16306, GC_FEB_STAGE_PANEL, i32 energy, i32 maxEnergy, i32 elementId, i32 difficulty, Text difficultyRgb,
      List<FebDifficultyModelData> difficultys, i32 currStageIndex, i32 maxStageCount, Text title,
      Text titleRgb, List<FebStageMenuModelData> stages, i8 hasReward, Extra extraInfo);
// Provisional: which number and which text of these two messages is which has not been confirmed.
REPLY(16308, GC_FEB_BATTLE_CONFIRMED, i32 stateId, Text title, Markup specialTalent,
      List<BonusInfoData> sweepBonuses, List<BonusInfoData> extraBonuses, i32 sweepCount, i32 multiSweepCount,
      i32 energy, Extra extraInfo);
REPLY(16314, GC_FEB_FIRST_BATTLE_CONFIRMED, i32 stateId, Text title, Markup specialTalent,
      List<BonusInfoData> sweepBonuses, List<BonusInfoData> extraBonuses, i32 sweepCount, i32 energy,
      Extra extraInfo);
// rewardType: FebReward.
REPLY(16311, GC_FEB_REWARD_PANEL, i32 rewardType, Text desc, i32 extraReward, List<BonusInfoData> bonuses,
      Extra extraInfo);
REPLY(16313, GC_FEB_ENERGY_UPDATE, i32 energy, i32 maxEnergy, Extra extraInfo);
}  // namespace FiveelementsbattleGCMessage

namespace ApplicationCMD {
using namespace FiveelementsbattleGCMessage;
}
}  // namespace game
