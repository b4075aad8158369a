#pragma once
#include "game/net/family.h"

namespace game {

// One of the two ways to settle a palace affair.
struct PoliticesEventInfo {
  i32 eventId = 0;
  Text name;
  i16 bonusType = 0;
  i32 amount = 0;
  i32 gold = 0;  // that it costs
  i32 icon = 0;
  Extra extraInfo;
  FIELDS(eventId, name, bonusType, amount, gold, icon, extraInfo)
};

namespace PoliticsCGMessage {
// Provisional: as wide as the server writes it in its answers.
REQUEST(8678, CG_ADOPT_EVENT, i32 eventId);
REQUEST(8679, CG_REQUEST_EVENT_INFO);
REQUEST(8681, CG_GIVE_LOYAL_REWARD);
}  // namespace PoliticsCGMessage

namespace PoliticsGCMessage {
REPLY(8680, GC_UPDATE_EVENT_INFO, i8 politicsMaxAmount, i8 politicsAmount, i32 backgroundIcon, i16 loyalty,
      Text name, i16 maxLoyalty, List<PoliticesEventInfo> events, Extra extraInfo);
REPLY(8683, GC_ADOPT_EVENT, List<BonusInfoData> bonuses, Extra extraInfo);
REPLY(8682, GC_UPDATE_LOYAL, i16 loyalty, i16 maxLoyalty, List<BonusInfoData> bonuses, Extra extraInfo);
}  // namespace PoliticsGCMessage

namespace ApplicationCMD {
using namespace PoliticsGCMessage;
}
}  // namespace game
