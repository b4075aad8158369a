// The box of prizes won from eggs, and the exchange of their fragments.
#pragma once
#include "game/net/family.h"

namespace game {

struct TemporaryPrizeData {
  i32 prizeId = 0;
  List<BonusInfoData> bonusInfo;
  i32 bonusNum = 0;
  i32 fragment = 0;  // that one of them decomposes into
  Extra extraInfo;
  FIELDS(prizeId, bonusInfo, bonusNum, fragment, extraInfo)
};

struct EggFragmentItemData {
  i32 exchangeId = 0;
  List<BonusInfoData> bonusInfo;
  Text name;
  i8 isLimitExchange = 0;
  i32 limitCount = 0;
  i8 isLimitLevel = 0;
  i32 limitLevel = 0;
  i32 fragmentConsume = 0;
  i32 exchangeCount = 0;
  Extra extraInfo;
  FIELDS(exchangeId, bonusInfo, name, isLimitExchange, limitCount, isLimitLevel, limitLevel, fragmentConsume,
         exchangeCount, extraInfo)
};

namespace FragmentexchangeCGMessage {
// Provisional: all widths, as the answers carry the same values; the claim's fields as those of decomposing.
REQUEST(15071, CG_TEMPORARY_BOX_PANEL, i32 intentionId);
REQUEST(15073, CG_TEMPORARY_REWARD, i32 intentionId, List<i32> prizeIds, i32 count);
REQUEST(15074, CG_TEMPORARY_REWARD_DECOMPOSE, i32 intentionId, List<i32> prizeIds, i32 count);
REQUEST(15075, CG_EGG_FRAGMENT_EXCHANGE_PANEL, i32 intentionId);
REQUEST(15077, CG_EGG_FRAGMENT_EXCHAGE, i32 intentionId, i32 isTenTimes, i32 exchangeId);
}  // namespace FragmentexchangeCGMessage

namespace FragmentexchangeGCMessage {
REPLY(15072, GC_TEMPORARY_BOX_PANEL, i32 intentionId, i32 fragment, i32 leftTime,
      List<TemporaryPrizeData> prizes, Extra extraInfo);
REPLY(15076, GC_EGG_FRAGMENT_EXCHANGE_PANEL, i32 intentionId, i32 fragment, i32 leftTime,
      List<EggFragmentItemData> items, Extra extraInfo);
REPLY(15078, GC_EGG_FRAGMENT_EXCHANGE_RESULT, i32 fragment, EggFragmentItemData item, Extra extraInfo);
REPLY(15079, GC_FRAGMENT_OPEN_STATE, i32 value, i8 openState, Extra extraInfo);
}  // namespace FragmentexchangeGCMessage

namespace ApplicationCMD {
using namespace FragmentexchangeGCMessage;
}
}  // namespace game
