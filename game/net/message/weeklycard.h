#pragma once
#include "game/net/message/charge.h"
#include "game/net/states.h"

namespace game {

struct WeeklyCardData {
  i8 active = 0;
  Text expLimit;  // of the day, a number
  Text useExpLimit;
  i32 expMultiplier = 0;
  List<BonusInfoData> bonusInfos;
  i8 bonusCanReceive = 0;
  i32 buyType = 0;  // PaidWith
  i32 cost = 0;
  i32 endTime = 0;  // days left
  FIELDS(active, expLimit, useExpLimit, expMultiplier, bonusInfos, bonusCanReceive, buyType, cost, endTime)
};

namespace WeeklycardCGMessage {
REQUEST(20965, CG_WEEKLY_CARD_PANEL);
REQUEST(20967, CG_WEEKLY_CARD_REWARD, i32 cardType);
REQUEST(20968, CG_WEEKLY_CARD_SUPPORT_RMB_ACTIVE, i32 cardType, i32 platformType);
}  // namespace WeeklycardCGMessage

namespace WeeklycardGCMessage {
// lx is the first card, dc the second.
REPLY(20966, GC_WEEKLY_CARD_PANEL, WeeklyCardData lx, WeeklyCardData dc, Extra extraInfo);
REPLY(20969, GC_WEEKLY_CARD_SUPPORT_RMB_ACTIVE, i8 canBuy, ChargeInfoData charges, Extra extraInfo);
}  // namespace WeeklycardGCMessage

namespace ApplicationCMD {
using namespace WeeklycardGCMessage;
}
}  // namespace game
