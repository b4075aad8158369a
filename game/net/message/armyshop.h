#pragma once
#include "game/net/family.h"

namespace game {

// A product of the shop for military orders.
struct ArmyShopProductInfoData {
  i32 productId = 0;
  List<BonusInfoData> bonuse;
  Markup tip;
  i32 exchange = 0;
  i16 availableLevel = 0;
  i8 levelAvailable = 0;
  i8 tenTimes = 0;
  Extra extraInfo;
  FIELDS(productId, bonuse, tip, exchange, availableLevel, levelAvailable, tenTimes, extraInfo)
};

namespace ArmyshopCGMessage {
REQUEST(16142, CG_ARMY_TOKEN_PANEL);
}  // namespace ArmyshopCGMessage

namespace ArmyshopGCMessage {
REPLY(16143, GC_ARMY_TOKEN_PANEL, List<ArmyShopProductInfoData> products, Extra extraInfo);
}  // namespace ArmyshopGCMessage

namespace ApplicationCMD {
using namespace ArmyshopGCMessage;
}
}  // namespace game
