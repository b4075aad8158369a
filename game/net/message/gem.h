#pragma once
#include "game/net/message/common_item.h"

namespace game {

struct GemCompoundInfo {
  i32 needTemplate = 0;
  i32 needNum = 0;
  i32 compoundNum = 0;
  Extra extraInfo;
  FIELDS(needTemplate, needNum, compoundNum, extraInfo)
};

struct GemCompoundDesc {
  i32 level = 0;
  Markup desc;
  Extra extraInfo;
  FIELDS(level, desc, extraInfo)
};

namespace GemCGMessage {
REQUEST(2996, CG_GEM_INFO);
// Provisional: indexes of the gem bag are as wide as in an item.
REQUEST(11859, CG_GEM_INLAY_EXT, i32 weaponID, i16 gemIndex);
REQUEST(11864, CG_REFINE_GEM_PREVIEW, i16 jingshiIndex, List<i16> gemIndexes);
// Provisional: no server has shown these bodies; each carries what its action or its preview needs.
REQUEST(2995, CG_GEM_DESC);
REQUEST(2992, CG_GEM_COMPOUND, i16 gemIndex, i32 times);
REQUEST(2994, CG_GEM_TEARDOWN, i32 weaponID);
REQUEST(11860, CG_GEM_REFINE_PREVIEW, i16 gemIndex);
REQUEST(11861, CG_GEM_REFINE_CONFIRM, i16 gemIndex);
REQUEST(11862, CG_REFINE_GEM_CONFIRM, i16 jingshiIndex, List<i16> gemIndexes);
}  // namespace GemCGMessage

namespace GemGCMessage {
REPLY(2998, GC_GEM_INFO, i32 topLevel, List<GemCompoundInfo> compoundInfos, Extra extraInfo);
REPLY(2997, GC_GEM_DESC, List<GemCompoundDesc> descriptions, Extra extraInfo);
REPLY(11865, GC_GEM_REFINE_PREVIEW, Ref<ShortItem> item, Extra extraInfo);
REPLY(11863, GC_GEM_REFINE_CONFIRM, i8 result, Extra extraInfo);
REPLY(11867, GC_REFINE_GEM_PREVIEW, Ref<ShortItem> item, Extra extraInfo);
REPLY(11866, GC_REFINE_GEM_CONFIRM, i8 result, i32 value, Extra extraInfo);
}  // namespace GemGCMessage

namespace ApplicationCMD {
using namespace GemGCMessage;
}
}  // namespace game
