#pragma once
#include "game/net/family.h"

namespace game {

struct PreferentialMallGoodsInfoMsgData {
  i32 goodsId = 0;
  i32 goodsType = 0;
  List<BonusInfoData> goods;
  i32 state = 0;
  i32 originalPrice = 0;
  Text preferential;
  i32 presentPrice = 0;
  i8 permanent = 0;  // its limit is never renewed
  i32 canBuyNum = 0;
  i32 maxBuyNum = 0;
  Extra extraInfo;
  FIELDS(goodsId, goodsType, goods, state, originalPrice, preferential, presentPrice, permanent, canBuyNum,
         maxBuyNum, extraInfo)
};

struct PreferentialMallTypeInfoMsgData {
  i32 goodsType = 0;
  Text detail;
  Extra extraInfo;
  FIELDS(goodsType, detail, extraInfo)
};

namespace PreferentialmallCGMessage {
REQUEST(19746, CG_PREFERENTIAL_MALL_PANEL);
// Provisional: as wide as in the record of the goods.
REQUEST(19749, CG_PREFERENTIAL_MALL_BUY_PANEL, i32 goodsId);
}  // namespace PreferentialmallCGMessage

namespace PreferentialmallGCMessage {
// Provisional: of the three leading numbers, the one of a flag's width is taken for the flag.
REPLY(19747, GC_PREFERENTIAL_MALL_PANEL, i16 firstNumber, i16 secondNumber, i8 showButtons,
      List<PreferentialMallGoodsInfoMsgData> goods, Extra extraInfo);
REPLY(19748, GC_PREFERENTIAL_MALL_TYPE, List<PreferentialMallTypeInfoMsgData> types, Extra extraInfo);
REPLY(19750, GC_PREFERENTIAL_MALL_BUY_PANEL, BonusInfoData goods, Text typeDetail, Markup infoDetail,
      i8 permanent, i32 canBuyNum, i32 maxBuyNum, Text refreshDetail, i32 presentPriceL, Extra extraInfo);
REPLY(19751, GC_PREFERENTIAL_MALL_ONE_INFO, PreferentialMallGoodsInfoMsgData goodsInfo, Extra extraInfo);
}  // namespace PreferentialmallGCMessage

namespace ApplicationCMD {
using namespace PreferentialmallGCMessage;
}
}  // namespace game
