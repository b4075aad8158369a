/*
 * Fetches the experience buffs with a request that has no arguments; one reply lists them, each
 * with its type, icon, description and remaining time.
 */
#pragma once
#include "game/net/family.h"

namespace game {

// More experience for some time.
struct ExpBuffListInfoMsgData {
  i32 typeId = 0;
  Text icon;
  Text desc;
  i32 countDown = 0;  // in seconds
  Extra extraInfo;
  FIELDS(typeId, icon, desc, countDown, extraInfo)
};

namespace ExpbuffCGMessage {
REQUEST(20382, CG_REQUEST_EXP_BUFF_LIST);
}
namespace ExpbuffGCMessage {
REPLY(20383, GC_EXP_BUFF_LIST, List<ExpBuffListInfoMsgData> expBuffInfos, Extra extraInfo);
}
namespace ApplicationCMD {
using namespace ExpbuffGCMessage;
}
}  // namespace game
