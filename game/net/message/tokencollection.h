/*
 * Declares the messages of the token collection draw: its panel, the choice of a prize, the buying
 * of tokens and the draws. Every request names its event by intentionId, but among the replies
 * only the main panel repeats it. The others have to be matched to the event by whoever asked. The
 * prize is chosen in two steps: the choice panel lists the prizes, then the chosen prizeTemplateId
 * is sent back.
 */
#pragma once
#include "game/net/family.h"
#include "game/net/states.h"

namespace game {

struct TokenCollectionBonusData {
  i32 prizeId = 0;
  List<BonusInfoData> bonusInfos;
  i32 rewardState = 0;
  Extra extraInfo;
  FIELDS(prizeId, bonusInfos, rewardState, extraInfo)
};

struct TokenCollectionTaskInfoData {
  i32 icon = 0;
  Text taskName;
  Text taskDesc;
  i32 taskMaxNum = 0;
  i32 finishedNum = 0;
  Extra extraInfo;
  FIELDS(icon, taskName, taskDesc, taskMaxNum, finishedNum, extraInfo)
};

struct TokenCollectionOwnBonusInfoData {
  // The key that CG_TOKEN_COLLECTION_CHOOSE_BONUS returns; it is a separate field from the prizeId
  // of the panel's rows.
  i32 prizeTemplateId = 0;
  List<BonusInfoData> bonuses;
  i8 isHad = 0;
  Extra extraInfo;
  FIELDS(prizeTemplateId, bonuses, isHad, extraInfo)
};

namespace TokencollectionCGMessage {
// Provisional: all widths, as the answers and the wheels' requests carry the same values. option:
// DrawOption.
REQUEST(16885, CG_TOKEN_COLLECTION_SNATCH_TREASURE, i32 intentionId, i8 option, i8 ten);
REQUEST(16886, CG_TOKEN_COLLECTION_CHOOSE_BONUS_PANEL, i32 intentionId);
REQUEST(16888, CG_TOKEN_COLLECTION_CHOOSE_BONUS, i32 intentionId, i32 prizeTemplateId);
REQUEST(16889, CG_TOKEN_COLLECTION_BUY_TOKEN, i32 intentionId);
// Takes neither the option nor the ten flag of the ordinary draw, and its name pairs it with a
// reply that holds a plain list of rewards.
REQUEST(16891, CG_TOKEN_COLLECTION_TEN_SNATCH_TREASURE, i32 intentionId);
}  // namespace TokencollectionCGMessage

namespace TokencollectionGCMessage {
// state: DrawPhase. prizeIndex 9 is the centre.
// Provisional: the order of the seven integers behind state.
REPLY(16884, GC_TOKEN_COLLECTION_PANEL, i32 intentionId, i8 state, i32 prizeIndex,
      List<TokenCollectionBonusData> rewardDetails, i32 countDown, List<TokenCollectionTaskInfoData> taskList,
      i32 tokenPrice, i32 costToken, i32 myTokenCount, i32 boughtTokenNum, i32 buyTokenMax, Extra extraInfo);
REPLY(16887, GC_TOKEN_COLLECTION_CHOOSE_BONUS_PANEL, List<TokenCollectionOwnBonusInfoData> ownBonus,
      Extra extraInfo);
// Brings only a text; the price, the tokens bought and the maximum are fields of the main panel.
REPLY(16890, GC_TOKEN_COLLECTION_BUY_TOKEN_PANEL, Text desc, Extra extraInfo);
REPLY(16892, GC_TOKEN_COLLECTION_TEN_SNATCH_TREASURE, List<BonusInfoData> rewards, Extra extraInfo);
}  // namespace TokencollectionGCMessage

namespace ApplicationCMD {
using namespace TokencollectionGCMessage;
}
}  // namespace game
