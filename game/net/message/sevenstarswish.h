/*
 * Declares the messages of a wish event with seven stars and an exchange. The panel replies give
 * the full state, while the replies to a wish or an exchange carry just a few values, such as
 * fate, to be merged into it.
 */
#pragma once
#include "game/net/family.h"
#include "game/net/states.h"

namespace game {

struct SevenStarData {
  i32 id = 0;  // 1 to 7
  i8 isLight = 0;
  Extra extraInfo;
  FIELDS(id, isLight, extraInfo)
};

// Holds wishSigil before wishSpot, while the panel reply has its own two fields of these names the
// other way round.
struct WishSpotLevelData {
  i32 wishSigil = 0;
  i32 wishSpot = 0;
  Extra extraInfo;
  FIELDS(wishSigil, wishSpot, extraInfo)
};

// The flags stand apart from limitCount and limitLevel, so a limit of 0 can be told from no limit
// at all.
struct SevenStarsItemData {
  i32 exchangeId = 0;
  List<BonusInfoData> bonusInfo;
  Text name;
  i8 isLimitExchange = 0;
  i32 limitCount = 0;
  i8 isLimitLevel = 0;
  i32 limitLevel = 0;
  i32 fateConsume = 0;
  i32 exchangeCount = 0;
  Extra extraInfo;
  FIELDS(exchangeId, bonusInfo, name, isLimitExchange, limitCount, isLimitLevel, limitLevel, fateConsume,
         exchangeCount, extraInfo)
};

namespace SevenstarswishCGMessage {
// Provisional: all widths, as the answers carry the same values.
REQUEST(14753, CG_SEVEN_STARS_WISH_PANEL, i32 sevenStarsId);
REQUEST(14755, CG_SEVEN_STARS_WISH, i32 sevenStarsId);
REQUEST(14757, CG_SEVEN_STARS_WISH_EXCHANGE_PANEL, i32 sevenStarsId);
// isTenTimes is an i32 here, not an i8 like the flags in the replies. As both arguments have the
// same type, swapping them would still compile.
REQUEST(14759, CG_SEVEN_STARS_EXCHAGE, i32 isTenTimes, i32 exchangeId);
REQUEST(14761, CG_SEVEN_STARS_WISH_REWARD, i32 sevenStarsId);
}  // namespace SevenstarswishCGMessage

namespace SevenstarswishGCMessage {
REPLY(14754, GC_SEVEN_STARS_WISH_PANEL, i32 intentionId, i32 consumeGold, i32 wishSpot, i32 wishSigil,
      i32 fate, i32 countDown, List<SevenStarData> sevenStars, i32 lastStarId,
      List<WishSpotLevelData> wishSpotLevels, Markup prompt, i32 rewardState, Extra extraInfo);
// rewardState: RewardState.
REPLY(14756, GC_SEVEN_STARS_WISH_RESULT, i32 starId, i32 rewardState, i32 wishSigil, i32 fate,
      Extra extraInfo);
REPLY(14758, GC_SEVEN_STARS_WISH_EXCHANGE_PANEL, i32 intentionId, i32 wishSigil, i32 fate,
      List<SevenStarsItemData> items, Extra extraInfo);
// Brings the whole row, which can replace the one with the same exchangeId; wishSigil is not among
// the fields.
REPLY(14760, GC_SEVEN_STARS_EXCHANGE_RESULT, i32 fate, SevenStarsItemData item, Extra extraInfo);
}  // namespace SevenstarswishGCMessage

namespace ApplicationCMD {
using namespace SevenstarswishGCMessage;
}
}  // namespace game
