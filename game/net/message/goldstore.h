#pragma once
#include "game/constant/consume_type.h"
#include "game/net/family.h"

namespace game {

// The family has no request that buys: a gift bag is a paid action, with the bag's id and how many.
// Provisional: the number is that of the gold shop in the sheet of paid actions.
namespace ConsumeType {
inline constexpr PaidAction GOLD_SHOP_BUY{"GOLD_SHOP_BUY", 135};
}

struct GiftBagInfoMsgData {
  i32 id = 0;
  Text name;
  i32 iconId = 0;
  i32 price = 0;
  i32 leftNum = 0;
  i32 maxBuyNum = 0;
  List<BonusInfoData> bonuses;
  Extra extraInfo;
  FIELDS(id, name, iconId, price, leftNum, maxBuyNum, bonuses, extraInfo)
};

namespace GoldstoreCGMessage {
REQUEST(18845, CG_GET_GOLD_STORE_PANEL);
}  // namespace GoldstoreCGMessage

namespace GoldstoreGCMessage {
REPLY(18846, GC_GET_GOLD_STORE_PANEL, i32 leftResetNum, Text resetTip, i32 resetPrice, i32 resetDiscountPrice,
      Text vipTip, i32 storeLevel, List<GiftBagInfoMsgData> giftBagInfoMsg, Extra extraInfo);
}  // namespace GoldstoreGCMessage

namespace ApplicationCMD {
using namespace GoldstoreGCMessage;
}
}  // namespace game
