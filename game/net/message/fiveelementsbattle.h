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

struct FebDifficultyModelData {
  i32 difficultyId = 0;
  Text name;
  i32 state = 0;
  Text rgb;
  Extra extraInfo;
  FIELDS(difficultyId, name, state, rgb, extraInfo)
};

struct FebStageMenuModelData {
  i32 stageId = 0;
  i32 terrainId = 0;
  i32 stageState = 0;
  i32 x = 0;
  i32 y = 0;
  Extra extraInfo;
  FIELDS(stageId, terrainId, stageState, x, y, extraInfo)
};

namespace FiveelementsbattleCGMessage {
REQUEST(CG_FEB_MAIN_PANEL);
REQUEST(CG_FEB_ADD_ENERGY, i8 hasConfirmed);
REQUEST(CG_FEB_STAGE_PANEL, i32 elementId, i32 difficulty);
REQUEST(CG_FEB_BATTLE_INFO, i32 stateId, i8 hasConfirmed);
REQUEST(CG_FEB_BATTLE_SWEEP, i32 stateId, i8 multiSweep);
REQUEST(CG_FEB_REWARD_PANEL);
REQUEST(CG_FEB_REWARD);
}  // namespace FiveelementsbattleCGMessage

namespace FiveelementsbattleGCMessage {
REPLY(GC_FEB_MAIN_PANEL, i32 energy, i32 maxEnergy, List<FebElementsMenuModelData> menus, Extra extraInfo);
REPLY(GC_FEB_ADD_ENERGY, i32 addType, Markup desc, Extra extraInfo);
REPLY(GC_FEB_STAGE_PANEL, i32 energy, i32 maxEnergy, i32 elementId, i32 difficulty, Text difficultyRgb,
      List<FebDifficultyModelData> difficultys, i32 currStageIndex, i32 maxStageCount, Text title,
      Text titleRgb, List<FebStageMenuModelData> stages, i8 hasReward, Extra extraInfo);
// Provisional: which number and which text of these two messages is which has not been confirmed.
REPLY(GC_FEB_BATTLE_CONFIRMED, i32 stateId, Text title, Markup specialTalent,
      List<BonusInfoData> sweepBonuses, List<BonusInfoData> extraBonuses, i32 sweepCount, i32 multiSweepCount,
      i32 energy, Extra extraInfo);
REPLY(GC_FEB_FIRST_BATTLE_CONFIRMED, i32 stateId, Text title, Markup specialTalent,
      List<BonusInfoData> sweepBonuses, List<BonusInfoData> extraBonuses, i32 sweepCount, i32 energy,
      Extra extraInfo);
REPLY(GC_FEB_REWARD_PANEL, i32 rewardType, Text desc, i32 extraReward, List<BonusInfoData> bonuses,
      Extra extraInfo);
REPLY(GC_FEB_ENERGY_UPDATE, i32 energy, i32 maxEnergy, Extra extraInfo);
}  // namespace FiveelementsbattleGCMessage

namespace ApplicationCMD {
using namespace FiveelementsbattleGCMessage;
}
}  // namespace game
