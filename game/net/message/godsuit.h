/*
 * Carries the suits of equipment through their stages: composing, strengthening and completion.
 * The panel lists suits as GodSuitItemsData, whose panelState tells which stage comes next, and
 * the reply to composing brings one suit in that same form. Pieces and comparisons have smaller
 * structs of their own, asked for by the suit's id.
 */
#pragma once
#include "game/net/family.h"

namespace game {

struct NeedItemsData {
  i32 id = 0;
  i32 icon = 0;
  Text name;
  Extra extraInfo;
  FIELDS(id, icon, name, extraInfo)
};

// needCount is Text although the resource type is a number, so it must be parsed before it can be
// compared with what the player owns.
struct SuitStrengthenInfoData {
  i32 id = 0;
  i32 starLevel = 0;
  i32 strengthenLevel = 0;
  i32 needResourceType = 0;
  Text needCount;
  Text nextLevelPlus;
  Extra extraInfo;
  FIELDS(id, starLevel, strengthenLevel, needResourceType, needCount, nextLevelPlus, extraInfo)
};

struct GodsuitPropertiesData {
  i32 skillName = 0;  // the number of the property
  float currentValue = 0;
  float nextValue = 0;
  Extra extraInfo;
  FIELDS(skillName, currentValue, nextValue, extraInfo)
};

// What comes next for a suit.
namespace GodSuitState {
// The values begin at 1 while panelState starts at 0, so an unfilled suit matches no stage. Code
// that branches on the stage should not treat "none of these" as COMPLETE.
inline constexpr i32 COMPOSE = 1, STRENGTHEN = 2, COMPLETE = 3;
}

struct GodSuitItemsData {
  i32 listIndex = 0;
  i32 id = 0;
  i32 icon = 0;
  Text suitName;
  Markup suitPropertiesStr;
  Markup suitSkillDsc;
  List<NeedItemsData> needItems;
  i32 panelState = 0;  // GodSuitState
  List<SuitStrengthenInfoData> suitStrengthenInfo;
  i8 isCompare = 0;
  List<GodsuitPropertiesData> suitPropertiesArr;
  Extra extraInfo;
  FIELDS(listIndex, id, icon, suitName, suitPropertiesStr, suitSkillDsc, needItems, panelState,
         suitStrengthenInfo, isCompare, suitPropertiesArr, extraInfo)
};

// A piece of a suit.
struct SuitGroupItemsData {
  Text name;
  Text skillName;
  Text skillLevel;
  Extra extraInfo;
  FIELDS(name, skillName, skillLevel, extraInfo)
};

struct GodSuitCompareItemsData {
  i32 id = 0;
  i32 icon = 0;
  Text name;
  Markup properties;
  Markup suitSkillDsc;
  Extra extraInfo;  // "showStar"
  FIELDS(id, icon, name, properties, suitSkillDsc, extraInfo)
};

namespace GodsuitCGMessage {
REQUEST(12654, CG_REQ_GODSUIT_PANEL);
REQUEST(12656, CG_REQ_SUITEQUIP_GROUP, i32 id);
REQUEST(12657, CG_REQ_SUIT, i32 id);
REQUEST(12658, CG_REQ_COMPOSE_SUIT, i32 id);
// The lower suit goes first, the same order in which the comparison reply lists them. Both ids are
// i32, so the compiler does not notice a swap.
REQUEST(12659, CG_REQ_SUIT_COMPARE, i32 lowId, i32 higherId);
// The UUIDs tell which pieces are meant by their place alone. All six are Text, so a riding UUID
// put before the weapon's compiles and names the wrong piece.
REQUEST(12661, CG_REQ_SUIT_STRENGTHEN, i32 id, Text weaponUUID, Text ridingUUID, Text clothesUUID,
        Text fashionClothesUUID, Text soldierRuneUUID, Text ensignUUID);
REQUEST(12663, CG_REQ_COMPOSE_GODSUIT, i32 id);
REQUEST(12665, CG_REQ_SUITEQUIP_GROUP_FROM_BAG, i32 id);
}  // namespace GodsuitCGMessage

namespace GodsuitGCMessage {
REPLY(12655, GC_GODSUIT_PANEL, List<GodSuitItemsData> suits, Extra extraInfo);
// This reply does not say whose pieces it lists; the one for the bag carries the suit's id as
// well. Here the asker must keep the id that it sent.
REPLY(12664, GC_SUITEQUIP_GROUP_PANEL, List<SuitGroupItemsData> pieces, Extra extraInfo);
REPLY(12660, GC_GODSUIT_COMPARE_PANEL, List<GodSuitCompareItemsData> suits,
      Extra extraInfo);                                       // the lower, then the higher
REPLY(12662, GC_COMPOSE_SUIT_RESULT, GodSuitItemsData suit);  // ends with the suit's own extraInfo
REPLY(12666, GC_SUITEQUIP_GROUP_PANEL_TO_BAG, List<SuitGroupItemsData> pieces, i32 id, Extra extraInfo);
}  // namespace GodsuitGCMessage

namespace ApplicationCMD {
using namespace GodsuitGCMessage;
}
}  // namespace game
