/*
 * Declares the messages for a hero's destinies: viewing, activating, changing the effect, adding
 * experience, resetting and exchanging. One panel answer serves both the overview and a single
 * destiny, and destinyId tells which. Experience can be added once or ten times, each with its own
 * answer. Except for the list of god effects, the requests name both a hero and a destiny.
 */
#pragma once
#include "game/net/family.h"

namespace game {

namespace DestinyState {
// A destiny left at its defaults reads as NOT_ACTIVE. HIGHEST is a separate value, so a test for
// ACTIVE alone leaves out destinies at the top.
inline constexpr i32 NOT_ACTIVE = 0, ACTIVE = 1, HIGHEST = 2;
}

// One of a hero's four destinies, in brief.
struct DestinySimpleMsgModelData {
  i32 id = 0;
  Text name;
  i32 level = 0;
  i32 state = 0;  // DestinyState
  Text effectDesc;
  Text activeDesc;
  Text color;  // hexadecimal
  Extra extraInfo;
  FIELDS(id, name, level, state, effectDesc, activeDesc, color, extraInfo)
};

struct DestinyAttributeData {
  i32 propKey = 0;
  // The only fractional amount here; putting it into an i32 would turn 12.5 into 12.
  float propValue = 0;
  Extra extraInfo;
  FIELDS(propKey, propValue, extraInfo)
};

// The full form of a destiny. Activating, changing the effect and levelling up each have their own
// cost list, and hasFreeChangeTime concerns only the change of effect.
struct DestinyDetailMsgModelData {
  i32 id = 0;
  Text name;
  Text effectDesc;
  Text activeDesc;
  List<BonusInfoData> activeCostBonuses;
  i8 hasFreeChangeTime = 0;
  List<BonusInfoData> effectChangeCostBonuses;
  i32 level = 0;
  i32 exp = 0;
  i32 maxExp = 0;
  i32 state = 0;  // DestinyState
  List<BonusInfoData> levelUpCostBonuses;
  Extra extraInfo;
  FIELDS(id, name, effectDesc, activeDesc, activeCostBonuses, hasFreeChangeTime, effectChangeCostBonuses,
         level, exp, maxExp, state, levelUpCostBonuses, extraInfo)
};

// What a sum of destiny levels gives.
struct DestinyGodEffectMsgModelData {
  i32 id = 0;
  Text name;
  Text desc;
  i32 levelSum = 0;
  i32 state = 0;
  Extra extraInfo;
  FIELDS(id, name, desc, levelSum, state, extraInfo)
};

namespace DestinyCGMessage {
// Provisional: the arguments stand in the order of their callers, with the widths that the answers give them.
REQUEST(17308, CG_DESTINY_PANEL, i32 heroId, i32 destinyId);
REQUEST(17310, CG_DESTINY_ACTIVE, i32 heroId, i32 destinyId);
REQUEST(17311, CG_DESTINY_EFFECT_CHANGE, i32 heroId, i32 destinyId);
REQUEST(17312, CG_DESTINY_ADD_EXP, i32 heroId, i32 destinyId);
REQUEST(17314, CG_DESTINY_GOD_EFFECT_LIST, i32 heroId);
REQUEST(17316, CG_DESTINY_ADD_EXP10_TIMES, i32 heroId, i32 destinyId);
REQUEST(17318, CG_DESTINY_RESET_REQ, i32 heroId, i32 destinyId);
REQUEST(17319, CG_DESTINY_RESET_CONFIRM, i32 heroId, i32 destinyId);
// destinyId stands third here, not second as in the requests before it. All three arguments are
// i32, so the types would not reveal a swapped pair.
REQUEST(17321, CG_DESTINY_EXCHANGE_REQ, i32 heroId, i32 otherHeroId, i32 destinyId);
}  // namespace DestinyCGMessage

namespace DestinyGCMessage {
// A destinyId of 0 is the overview.
REPLY(17309, GC_DESTINY_PANEL, i32 heroId, i32 destinyId, Text heroName, List<DestinySimpleMsgModelData> menu,
      List<DestinyAttributeData> attributes, List<DestinyDetailMsgModelData> detailInfo, Extra extraInfo);
REPLY(17313, GC_DESTINY_ADD_EXP, i32 heroId, i32 destinyId, i32 addExp, Extra extraInfo);
REPLY(17315, GC_DESTINY_GOD_EFFECT_LIST, i32 heroId, List<DestinyGodEffectMsgModelData> effects,
      Extra extraInfo);
// Three amounts take the place of the single addExp of the one-time answer, so the two need
// separate handling.
REPLY(17317, GC_DESTINY_ADD_EXP10_TIMES, i32 heroId, i32 destinyId, i32 exp_1, i32 exp_2, i32 exp_4,
      Extra extraInfo);
// Its heroId and destinyId are just what CG_DESTINY_RESET_CONFIRM takes.
REPLY(17320, GC_DESTINY_RESET_CONFIRM, i32 heroId, i32 destinyId, Text destinyName,
      List<BonusInfoData> bonuses, Extra extraInfo);
}  // namespace DestinyGCMessage

namespace ApplicationCMD {
using namespace DestinyGCMessage;
}
}  // namespace game
