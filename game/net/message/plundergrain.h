#pragma once
#include "game/net/family.h"

namespace game {

// A kind of army that can raid the grain road.
struct PlunderArmyInfoMsgData {
  i32 armyType = 0;
  i32 goldCost = 0;
  i32 minScore = 0;
  i32 maxScore = 0;
  Text des;
  i32 freeCount = 0;
  Extra extraInfo;
  FIELDS(armyType, goldCost, minScore, maxScore, des, freeCount, extraInfo)
};

struct PlunderShopInfoMsgData {
  i32 id = 0;
  i32 prizeType = 0;
  Text itemIcon;
  Text itemName;
  i32 itemAmount = 0;
  i32 price = 0;
  Markup itemDes;
  Extra extraInfo;
  FIELDS(id, prizeType, itemIcon, itemName, itemAmount, price, itemDes, extraInfo)
};

namespace PlundergrainCGMessage {
REQUEST(19429, CG_RECEIVE_BOX_REWARDS);
REQUEST(19430, CG_REQUEST_PLUNDER_GRAIN_PANEL);
// Provisional: the entry, as wide as in its record.
REQUEST(19428, CG_EXCHANGE_REWARDS, i32 id);
}  // namespace PlundergrainCGMessage

namespace PlundergrainGCMessage {
REPLY(19431, GC_PLUNDER_GRAIN_PANEL, i32 totalNum, i32 boxProgress, i32 boxTarget, i32 leftSeconds,
      i8 boxShow, Markup boxDes, i8 boxReceived, List<PlunderArmyInfoMsgData> armyInfos,
      List<PlunderShopInfoMsgData> shopInfos, Extra extraInfo);
REPLY(19432, GC_PLUNDER_RESULT, i32 armyType, i32 grainType, i32 score, i32 getScore, Text icon, i32 nextCost,
      i32 freeCount, Extra extraInfo);
}  // namespace PlundergrainGCMessage

namespace ApplicationCMD {
using namespace PlundergrainGCMessage;
}
}  // namespace game
