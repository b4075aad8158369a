#pragma once
#include "game/net/family.h"

namespace game {

struct MajestyBattleHeroModelData {
  i32 heroTemplateId = 0;
  i32 heroLevel = 0;
  i32 headIconId = 0;
  Extra extraInfo;
  FIELDS(heroTemplateId, heroLevel, headIconId, extraInfo)
};

// One source of the lord's strength.
// Provisional: in a comparison the first value is taken for the player's own, as with the totals.
struct MajestyPriorModelData {
  Text name;
  i32 value1 = 0;
  i32 value2 = 0;
  Extra extraInfo;
  FIELDS(name, value1, value2, extraInfo)
};

// A hero with looks of his own, or a look that the lord has to get first.
namespace LookKind {
inline constexpr i32 OF_HERO = 2, TO_BE_GOT = 3;
}

// A look that the lord can take.
struct MajestySimpleModelData {
  i32 modelType = 0;  // LookKind
  i32 id = 0;
  i32 headIconId = 0;
  i32 iconId = 0;
  i8 hasGot = 0;
  Extra extraInfo;
  FIELDS(modelType, id, headIconId, iconId, hasGot, extraInfo)
};

namespace MajestyCGMessage {
// Provisional: the arguments stand in the order of their callers, with the widths that the answers give them.
REQUEST(16195, CG_MAJESTY_PANEL, Text roleId);
REQUEST(16197, CG_MAJESTY_PRIOR_PANEL);
REQUEST(16199, CG_MAJESTY_PRIOR_VS_PANEL, Long roleId);
REQUEST(16201, CG_MAJESTY_MODEL_LIST);
REQUEST(16203, CG_MAJESTY_HERO_MODEL_LIST, i32 modelId);
REQUEST(16205, CG_MAJESTY_MODEL_CHANGE, i32 modelId);
REQUEST(16206, CG_MAJESTY_CHAT, i32 scope);  // one of ChatConsts::CHAT_SCOPE_...
}  // namespace MajestyCGMessage

namespace MajestyGCMessage {
// Provisional: the head is taken to come before the half-body picture, as in the list of looks.
REPLY(16196, GC_MAJESTY_PANEL, i32 headIconId, i32 iconId, Text roleName, Long roldId, Text countryName,
      Text officialName, i32 level, i32 vipLevel, Text title, Text arena, i32 prior, i8 isSelf,
      List<MajestyBattleHeroModelData> heros, Extra extraInfo);
REPLY(16198, GC_MAJESTY_PRIOR_PANEL, List<MajestyPriorModelData> rows, i32 total, Extra extraInfo);
REPLY(16200, GC_MAJESTY_PRIOR_VS_PANEL, List<MajestyPriorModelData> rows, i32 ownTotal, i32 otherTotal,
      Extra extraInfo);
REPLY(16202, GC_MAJESTY_MODEL_LIST, List<MajestySimpleModelData> models, Extra extraInfo);
REPLY(16204, GC_MAJESTY_HERO_MODEL_LIST, List<MajestySimpleModelData> models, Extra extraInfo);
}  // namespace MajestyGCMessage

namespace ApplicationCMD {
using namespace MajestyGCMessage;
}
}  // namespace game
