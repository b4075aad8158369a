#pragma once
#include "game/net/family.h"

namespace game {

namespace IdeamanState {
inline constexpr i32 OUT_OF_REACH = 2, FREE = 3, SERVES = 4;
}

// The bond of fate between an adviser and a hero. Above 0 there is one.
namespace IdeamanBond {
inline constexpr i32 AWAITS_GIFT = 1;
}

// An adviser whom a hero can take.
struct IdeamanMsgModelData {
  i32 id = 0;
  Text name;
  i32 icon = 0;
  i32 ideaValue = 0;
  Text effectDesc;
  i32 luckyHeroState = 0;  // IdeamanBond
  Text luckyEffectDesc;
  i32 state = 0;  // IdeamanState
  Extra extraInfo;
  FIELDS(id, name, icon, ideaValue, effectDesc, luckyHeroState, luckyEffectDesc, state, extraInfo)
};

struct IdeamanBookMsgModelData {
  i32 id = 0;
  Text name;
  i32 icon = 0;
  Text desc;
  i32 ideaValue = 0;
  i32 maxIdeaValue = 0;
  i32 prize = 0;
  i32 state = 0;
  Text activeDesc;
  Extra extraInfo;
  FIELDS(id, name, icon, desc, ideaValue, maxIdeaValue, prize, state, activeDesc, extraInfo)
};

// An adviser with whom the hero can form a bond of fate.
struct LuckyIdeaManDescModelData {
  Text ideaManName;
  Text activateMaterials;
  Extra extraInfo;
  FIELDS(ideaManName, activateMaterials, extraInfo)
};

namespace IdeamanCGMessage {
// Provisional: the arguments stand in the order of their callers, with the widths that the answers give them.
REQUEST(16937, CG_IDEAMAN_PANEL, i32 heroId);
REQUEST(16939, CG_IDEAMAN_EQUIP, i32 heroId, i32 ideamanId);
// The first number is always 1.
REQUEST(16940, CG_IDEAMAN_UNEQUIP, i32 oprType, i32 ideamanId);
REQUEST(16941, CG_IDEAMAN_ACTIVE, i32 heroId);
REQUEST(16942, CG_IDEAMAN_BOOK_LEARN_PANEL, i32 heroId);
REQUEST(16944, CG_IDEAMAN_BOOK_LEARN, i32 ideamanId, i32 bookId);
REQUEST(16946, CG_IDEAMAN_LUCKY_ACTIVE, i32 heroId, i32 ideamanId);
REQUEST(16947, CG_IDEAMAN_LUCKYDESC_LIST, i32 heroId);
}  // namespace IdeamanCGMessage

namespace IdeamanGCMessage {
REPLY(16938, GC_IDEAMAN_PANEL, Long heroId, Text name, i32 ideamanId, i32 ideaValue, Text effectDesc,
      Markup luckyEffectDesc, i32 luckyHeroState, List<IdeamanMsgModelData> ideamans, Extra extraInfo);
REPLY(16943, GC_IDEAMAN_BOOK_LEARN_PANEL, i32 ideamanId, List<IdeamanBookMsgModelData> books,
      Extra extraInfo);
REPLY(16945, GC_IDEAMAN_STATE_UPDATE, i32 ideamanId, i32 state, Extra extraInfo);
REPLY(16948, GC_IDEAMAN_LUCKYDESC_LIST, List<LuckyIdeaManDescModelData> luckyIdeaManList, Extra extraInfo);
}  // namespace IdeamanGCMessage

namespace ApplicationCMD {
using namespace IdeamanGCMessage;
}
}  // namespace game
