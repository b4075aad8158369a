// The grand ceremony.
#pragma once
#include "game/net/message/charge.h"
#include "game/net/states.h"

namespace game {

struct ShengDianRewardInfoMsgData {
  i32 rewardId = 0;
  i32 canBuyCount = 0;  // 0: exhausted
  List<BonusInfoData> bonusInfos;
  i32 position = 0;
  Extra extraInfo;
  FIELDS(rewardId, canBuyCount, bonusInfos, position, extraInfo)
};

// cost is counted in what buyTicketType names, so costs of rows with different types cannot be
// compared.
struct ShengDianBuyTicketInfoMsgData {
  i32 buyType = 0;
  i32 buyTicketType = 0;  // PaidWith
  i32 cost = 0;
  i32 ticketCount = 0;
  List<BonusInfoData> bonusInfos;
  Extra extraInfo;
  FIELDS(buyType, buyTicketType, cost, ticketCount, bonusInfos, extraInfo)
};

namespace ShengdianhaoliCGMessage {
REQUEST(20912, CG_SHENG_DIAN_HAO_LI_DRAW);
// Takes no id; the panel and both draw replies name the waiting reward in unclaimedRewardId.
REQUEST(20913, CG_SHENG_DIAN_HAO_LI_DRAW_REWARD);
REQUEST(20914, CG_SHENG_DIAN_HAO_LI_PANEL);
REQUEST(20919, CG_SHENG_DIAN_HAO_LI_DRAW_FIVE);
// Provisional: the widths, as in the other families that ask whether something may be bought.
REQUEST(20915, CG_SHENG_DIAN_HAO_LI_SUPPORT_RMB_ACTIVE, i32 buyType, i32 platformType);
}  // namespace ShengdianhaoliCGMessage

namespace ShengdianhaoliGCMessage {
// endTime holds the seconds left; extraInfo has "fiveCostTicket".
REPLY(20917, GC_SHENG_DIAN_HAO_LI_PANEL, Text endTime, i32 ticket, i32 costTicket, i32 unclaimedRewardId,
      List<ShengDianRewardInfoMsgData> rewardInfos, List<ShengDianBuyTicketInfoMsgData> buyTicketInfos,
      Extra extraInfo);
// Renews the tickets and rewardInfos but has no endTime or buyTicketInfos, so those remain as the
// last panel gave them.
REPLY(20916, GC_SHENG_DIAN_HAO_LI_DRAW_RESULT, i32 ticket, i32 costTicket, i32 unclaimedRewardId,
      List<ShengDianRewardInfoMsgData> rewardInfos, Extra extraInfo);
// charge has its place in the reply whatever the answer is, so canBuy has to be looked at first.
REPLY(20918, GC_SHENG_DIAN_HAO_LI_SUPPORT_RMB_ACTIVE, i8 canBuy, ChargeInfoData charge, Extra extraInfo);
// fiveCostTicket is a field of its own here, while the panel has it in extraInfo, so the two must
// be read differently. It stands among other i32 numbers, where a handler with its parameters in
// the wrong order would still compile.
REPLY(20920, GC_SHENG_DIAN_HAO_LI_DRAW_FIVE_RESULT, i32 ticket, i32 costTicket, i32 fiveCostTicket,
      i32 unclaimedRewardId, List<ShengDianRewardInfoMsgData> rewardInfos, List<BonusInfoData> fiveRewards,
      Extra extraInfo);
}  // namespace ShengdianhaoliGCMessage

namespace ApplicationCMD {
using namespace ShengdianhaoliGCMessage;
}
}  // namespace game
