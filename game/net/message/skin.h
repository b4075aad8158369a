#pragma once
#include "game/net/family.h"

namespace game {

struct HeroSkinData {
  i32 skinId = 0;  // 0: the hero's own look
  Text skinName;
  i32 skinNameIcon = 0;
  i32 skinIcon = 0;
  Markup desc;
  i8 unlock = 0;
  i8 show = 0;  // is worn
  Extra extraInfo;
  FIELDS(skinId, skinName, skinNameIcon, skinIcon, desc, unlock, show, extraInfo)
};

struct LordSkinData {
  i32 skinId = 0;
  Text skinName;
  i32 skinIconId = 0;
  Markup desc;
  i8 hasGot = 0;
  Extra extraInfo;
  FIELDS(skinId, skinName, skinIconId, desc, hasGot, extraInfo)
};

namespace SkinCGMessage {
// Provisional: the arguments stand in the order of their callers, with the widths that the answers give them.
REQUEST(16354, CG_SKIN_LIST, i32 heroID);
REQUEST(16355, CG_SKIN_SHOW, i32 heroID, i32 skinId);
REQUEST(16356, CG_SKIN_UNLOCK, i32 skinId);
REQUEST(16360, CG_LORD_SKIN_LIST);
REQUEST(16362, CG_LORD_SKIN_UNLOCK, i32 skinId);
}  // namespace SkinCGMessage

namespace SkinGCMessage {
REPLY(16357, GC_SKIN_LIST, i32 heroId, List<HeroSkinData> skins, Extra extraInfo);
REPLY(16358, GC_SKIN_SHOW, List<HeroSkinData> skins, Extra extraInfo);
REPLY(16359, GC_SKIN_UNLOCK, HeroSkinData skin, Extra extraInfo);
REPLY(16361, GC_LORD_SKIN_LIST, List<LordSkinData> skins, Extra extraInfo);
REPLY(16363, GC_LORD_SKIN_UNLOCK, i32 skinId, i8 result, Extra extraInfo);
}  // namespace SkinGCMessage

namespace ApplicationCMD {
using namespace SkinGCMessage;
}
}  // namespace game
