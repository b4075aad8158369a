#pragma once
#include "game/net/message/battle.h"
#include "game/net/states.h"

namespace game {

// Provisional.
namespace ZhuLuChapter {
inline constexpr i32 LOCKED = 0, OPEN = 1, PASSED = 2;
}

struct ZhuLuChapterModelInfoData {
  i32 id = 0;
  i32 icon = 0;
  Text name;
  i32 state = 0;  // ZhuLuChapter
  Extra extraInfo;
  FIELDS(id, icon, name, state, extraInfo)
};

struct ZhuLuStageModelInfoData {
  i32 id = 0;
  Text name;
  i32 icon = 0;
  List<BonusInfoData> bonus;
  i32 stageState = 0;
  i32 bonusState = 0;  // RewardState
  Extra extraInfo;     // "npcName"
  FIELDS(id, name, icon, bonus, stageState, bonusState, extraInfo)
};

// A hero of the team, who has fought count of maxCount battles.
struct ZhuluHeroMsgInfoData {
  Long heroUUID;
  i32 count = 0;
  i32 maxCount = 0;
  Extra extraInfo;
  FIELDS(heroUUID, count, maxCount, extraInfo)
};

// OF_CHAPTER: for passing it the first time.
namespace ZhuLuBonus {
inline constexpr i32 OF_CHAPTER = 1, OF_STAGE = 2;
}

namespace ZhuLuPanel {
inline constexpr i32 CLOSED = 1, OPEN = 2;
}

namespace ZhuluCGMessage {
REQUEST(13714, CG_REQ_ZHU_LU_CHAPTER_PANEL);
REQUEST(13721, CG_ZHULU_CHANGE_HERO_INFO);
// Provisional: widths as in the answers. kind: ZhuLuBonus.
REQUEST(13716, CG_REQ_SAVE_ZHU_LU_HERO_INFO, List<i32> heroIDs);
REQUEST(13717, CG_REQ_ZHU_LU_STAGE_PANEL, i32 chapterId);
REQUEST(13719, CG_ZHULU_BATTLE_INFO, i32 stageId);
REQUEST(13724, CG_ZHULU_START_CHPATER_RAID, i32 chapterId);
REQUEST(13726, CG_ZHULU_GET_BONUS, i32 kind);
REQUEST(13725, CG_ZHULU_RESET);
}  // namespace ZhuluCGMessage

namespace ZhuluGCMessage {
REPLY(13715, GC_ZHU_LU_CHAPTER_PANEL_INFO, List<ZhuLuChapterModelInfoData> chapters, List<i32> heroIDs,
      i32 currHeroCount, i32 maxHeroCount, Extra extraInfo);
REPLY(13723, GC_ZHULU_SAVE_HERO_SUCC, List<i32> heroIDs, Extra extraInfo);
// panelState: ZhuLuPanel. firstBonusesState: RewardState.
REPLY(13718, GC_ZHU_LU_STAGE_PANEL_INFO, i32 chapterId, i32 panelState, List<BonusInfoData> firstBonuses,
      i32 firstBonusesState, i32 canResetTimes, i8 canFreeReset, List<ZhuLuStageModelInfoData> stages,
      i32 maxLevelIndex, Text nameStr, Extra extraInfo);
// Provisional: the names behind the two lists, as in the announcement of every other battle.
REPLY(13720, GC_ZHULU_BATTLE_INFO, List<ZhuluHeroMsgInfoData> heros, List<BattleRoleInfoData> npcs,
      i32 battleID, i32 mapID, i8 battleType, i32 stageId, Text raidName, i16 terrain, i32 priorSelf,
      i32 priorOpp, Markup description, Extra extraInfo);
REPLY(13722, GC_ZHULU_CHANGE_HERO_INFO, List<ZhuluHeroMsgInfoData> heros, Extra extraInfo);
REPLY(13727, GC_ZHULU_FIRST_BONUS_SUCC, i32 firstBonusesState, Extra extraInfo);
}  // namespace ZhuluGCMessage

namespace ApplicationCMD {
using namespace ZhuluGCMessage;
inline constexpr Action<List<ZhuluHeroMsgInfoData>> ZHULU_BATTLE_HEROS_OK{
    "ApplicationCMD_ZHULU_BATTLE_HEROS_OK"};
}  // namespace ApplicationCMD
}  // namespace game
