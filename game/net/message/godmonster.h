/*
 * Carries the platforms of the beasts and the suits laid on them. The panel reply describes each
 * platform with its suit and effects, while the reply to an operation lists suits from the bag as
 * a different struct. Equipping and unequipping join the two sides by a bag index and a position.
 */
#pragma once
#include "game/net/family.h"

namespace game {

// Only these suits have stars.
namespace GodMonsterSuit {
inline constexpr i32 STARRED = 1;
}

struct GodMonsterSuitModelData {
  i32 templateId = 0;
  Text name;
  i32 icon = 0;
  i32 stars = 0;
  i32 maxStars = 0;
  i32 priorVal = 0;
  i32 suitType = 0;  // GodMonsterSuit
  Extra extraInfo;
  FIELDS(templateId, name, icon, stars, maxStars, priorVal, suitType, extraInfo)
};

struct GodMonsterBaseEffectModelData {
  i32 key = 0;
  float value = 0;
  Extra extraInfo;
  FIELDS(key, value, extraInfo)
};

// In any other state a suit lies on the platform.
namespace PlatformState {
// LOCKED is 0, the value that status starts with, so a platform record that nobody has filled in
// reads as locked. A status of 2 or more means that a suit lies there.
inline constexpr i32 LOCKED = 0, EMPTY = 1;
}

// A platform.
struct GodMonsterModelData {
  i32 index = 0;
  i32 bagIndex = 0;
  Text name;
  i32 status = 0;  // PlatformState
  // A list can be empty, so check its size before taking the first suit.
  List<GodMonsterSuitModelData> suitModel;
  List<GodMonsterBaseEffectModelData> effects;
  Extra extraInfo;
  FIELDS(index, bagIndex, name, status, suitModel, effects, extraInfo)
};

// LAID: on the platform that its position names. Any other suit is unfit.
namespace GodMonsterItemState {
// The state starts at 0, which is neither of these, so an unfilled record counts as unfit. So does
// a state of 1.
inline constexpr i32 LAID = 2, FREE = 3;
}

// A suit in the bag of the beasts.
struct GodMonsterItemData {
  i32 bagID = 0;
  i32 position = 0;
  i32 state = 0;  // GodMonsterItemState
  i32 curStarLevel = 0;
  i32 maxStarLevel = 0;
  i32 prior = 0;
  i32 suitType = 0;  // GodMonsterSuit
  i32 icon = 0;
  Text name;
  List<GodMonsterBaseEffectModelData> baseEffectList;
  Extra extraInfo;
  FIELDS(bagID, position, state, curStarLevel, maxStarLevel, prior, suitType, icon, name, baseEffectList,
         extraInfo)
};

// The icon is Text here but a number in the other suit structs, so the two cannot be exchanged
// without converting.
struct GodMonsterSuitInfoMsgData {
  i32 suitId = 0;
  Text suitName;
  Text suitIcon;
  List<Text> suitProps;
  Text priororder;
  i8 defaultZero = 0;
  i32 previewStar = 0;
  Extra extraInfo;
  FIELDS(suitId, suitName, suitIcon, suitProps, priororder, defaultZero, previewStar, extraInfo)
};

struct GodMonsterPreviewInfoMsgData {
  i32 previewId = 0;
  Text previewName;
  Text previewIcon;
  List<GodMonsterSuitInfoMsgData> suitInfos;
  Extra extraInfo;
  FIELDS(previewId, previewName, previewIcon, suitInfos, extraInfo)
};

namespace PlatformOperation {
inline constexpr i32 UNLOCK = 1, LIST_SUITS = 2;
}

namespace GodmonsterCGMessage {
REQUEST(18368, CG_GOD_MONSTER_PANEL);
// One request serves both operations, and operNum picks which. The reply with the suits repeats
// neither operNum nor position, so whoever asks has to remember the platform for which the list
// was wanted.
REQUEST(18370, CG_GOD_MONSTER_OPER, i32 operNum, i32 position);  // PlatformOperation
// Both arguments are i32, so swapping them compiles without complaint: the bag comes first, then
// the platform, here and when unequipping.
REQUEST(18372, CG_GOD_MONSTER_EQUIP, i32 bagIndex, i32 position);
REQUEST(18373, CG_GOD_MONSTER_UNEQUIP, i32 bagIndex, i32 position);
REQUEST(18374, CG_GOD_MONSTER_PREVIEW);
}  // namespace GodmonsterCGMessage

namespace GodmonsterGCMessage {
REPLY(18369, GC_GOD_MONSTER_PANEL, i32 openNum, i32 allNum, List<GodMonsterModelData> godMonsters,
      Extra extraInfo);
REPLY(18371, GC_GOD_MONSTER_OPER, List<GodMonsterItemData> godMonsterItems, Extra extraInfo);
REPLY(18375, GC_GOD_MONSTER_PREVIEW, List<GodMonsterPreviewInfoMsgData> previewInfos, Extra extraInfo);
}  // namespace GodmonsterGCMessage

namespace ApplicationCMD {
using namespace GodmonsterGCMessage;
}
}  // namespace game
