#pragma once
#include "game/net/family.h"

namespace game {

namespace EventType {
inline constexpr i32 CHOICE = 1, DONATION = 2, AWARD = 3, BATTLE = 4;
}

// Something that happens at a city of the home map for a while.
struct EventInfoData {
  i32 eventId = 0;
  i32 cityId = 0;
  i32 eventLvl = 0;
  i32 eventIcon = 0;        // 1001 award, 1002 battle, 1003 choice, 1004 donation
  i32 eventFinishTime = 0;  // seconds left
  Text eventName;
  i32 eventType = 0;  // EventType
  Text bonusAName;
  List<i32> bonusAParms;
  Text bonusBName;
  List<i32> bonusBParms;
  Extra extraInfo;
  FIELDS(eventId, cityId, eventLvl, eventIcon, eventFinishTime, eventName, eventType, bonusAName, bonusAParms,
         bonusBName, bonusBParms, extraInfo)
};

namespace RandomeventCGMessage {
// Provisional: both name the event as GC_EVENT_FINISH does. Option 1 takes the first reward, 2 the second.
REQUEST(11435, CG_DO_EVENT, i32 eventId, i32 cityId, i32 option);
REQUEST(11438, CG_BATTLE_EVENT, i32 eventId, i32 cityId);
}  // namespace RandomeventCGMessage

namespace RandomeventGCMessage {
REPLY(11436, GC_EVENT_INFOS, List<EventInfoData> events, Extra extraInfo);
// Provisional: the names, in the order in which the record has them.
REPLY(11437, GC_EVENT_FINISH, i32 eventId, i32 cityId, Extra extraInfo);
REPLY(11439, GC_BATTLE_EVENT_INFO, List<EventInfoData> events, Extra extraInfo);
}  // namespace RandomeventGCMessage

namespace ApplicationCMD {
using namespace RandomeventGCMessage;
}
}  // namespace game
