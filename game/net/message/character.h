#pragma once
#include "game/net/family.h"

namespace game {

struct CharacterData {
  Long roleUUID;
  Text name;
  i16 level = 0;
  i32 icon = 0;
  i32 hairImg = 0;
  i16 country = 0;
  Extra extraInfo;
  FIELDS(roleUUID, name, level, icon, hairImg, country, extraInfo)
};

// One number by its key: a key of RoleProperties here, a family's own elsewhere.
struct KeyValuePairIntData {
  i32 key = 0;
  i32 value = 0;
  Extra extraInfo;
  FIELDS(key, value, extraInfo)
};

struct KeyValuePairStringData {
  i32 key = 0;
  Text value;
  Extra extraInfo;
  FIELDS(key, value, extraInfo)
};

// Whether a function of the game is open; "count", "shine" and "alert" dress its menu entry.
struct ConditionCharFuncInfoData {
  i32 funcId = 0;
  i32 state = 0;
  Extra extraInfo;
  FIELDS(funcId, state, extraInfo)
};

struct BuildingStateInfoData {
  i32 buildingId = 0;
  i32 state = 0;
  Text title;
  Extra extraInfo;
  FIELDS(buildingId, state, title, extraInfo)
};

// A special attribute of a piece of equipment.
struct AttrDescSpecData {
  Text name;
  i16 level = 0;
  Text value;
  Extra extraInfo;
  FIELDS(name, level, value, extraInfo)
};

namespace CharacterGCMessage {

REPLY(1581, GC_CHARACTER_DETAIL_INFO, CharacterData character, Extra extraInfo);
REPLY(1552, GC_PROPERTY_CHANGED_NUMBER, i16 roleType, Long uuid, List<KeyValuePairIntData> properties,
      Extra extraInfo);
REPLY(1553, GC_PROPERTY_CHANGED_STRING, i16 roleType, Long uuid, List<KeyValuePairStringData> properties,
      Extra extraInfo);
REPLY(1603, GC_OPEN_FUNC_LIST, List<i16> ids, Extra extraInfo);
REPLY(1604, GC_OPEN_NEW_FUNC_LIST, List<i16> ids, Extra extraInfo);
REPLY(1605, GC_LEVEL_UP, i16 level, List<BonusInfoData> bonus, i16 unusedShort, Text unusedText,
      Extra extraInfo);
REPLY(1606, GC_CONDITION_CHAR_FUNC_STATES, List<ConditionCharFuncInfoData> states, Extra extraInfo);
REPLY(1607, GC_CLOSE_FUNC_LIST, List<i16> ids, Extra extraInfo);
REPLY(1608, GC_FUNC_INTENTION_EXTRA_INFO, i32 funcIndex, i32 intentionID, i32 intentionType, Extra extraInfo);
REPLY(1610, GC_LOGIN_BUILDINGS_STATES, List<BuildingStateInfoData> buildings, Extra extraInfo);

}  // namespace CharacterGCMessage

namespace ApplicationCMD {
using namespace CharacterGCMessage;
}
}  // namespace game
