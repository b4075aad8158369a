/*
 * Declares the messages of a ranking with a podium, a full list, achievements and likes. Players
 * are keyed by charId: it stands in the podium and rank records, and the hero and like requests
 * send it back. Achievements are keyed by achievementId in the same way.
 */
#pragma once
#include "game/net/family.h"
#include "game/net/message/battle.h"
#include "game/net/states.h"

namespace game {

// Serves both for the rows of the full list and for the player's own row, curPlayer. Its rank is
// 16 bits wide, while that of the podium record is 32.
struct RankInfoData {
  i16 rank = 0;  // 0: not ranked
  i32 headIcon = 0;
  i32 country = 0;
  Text charId;
  Text playerName;
  i16 level = 0;
  i32 priorValue = 0;
  Extra extraInfo;
  FIELDS(rank, headIcon, country, charId, playerName, level, priorValue, extraInfo)
};

// A place on the podium.
struct FivePlayerPriorInfoData {
  Text charId;
  i32 rank = 0;
  Text name;
  i32 achievement = 0;
  i32 historyPrior = 0;
  i32 image = 0;  // a hero
  i32 likeNum = 0;
  Extra extraInfo;
  FIELDS(charId, rank, name, achievement, historyPrior, image, likeNum, extraInfo)
};

struct AchievementData {
  i32 achievementId = 0;
  Text bonusTarget;
  List<BonusInfoData> bonuses;
  i16 state = 0;  // Provisional: RewardState
  Extra extraInfo;
  FIELDS(achievementId, bonusTarget, bonuses, state, extraInfo)
};

namespace PriororderCGMessage {
REQUEST(18262, CG_PRIOR_ORDER);
REQUEST(18264, CG_PRIOR_ALL_RANK);
REQUEST(18266, CG_PRIOR_HERO_INFO, Text charId);
REQUEST(18268, CG_PRIOR_ACHIEVEMENT);
REQUEST(18270, CG_PRIOR_GET_ACHIEVEMENT, i32 achievementId);
// No reply here is named after it; the numbers that concern likes, leftLikeNum and likeNum, come
// with GC_PRIOR_ORDER.
REQUEST(18271, CG_PRIOR_LIKE, Text charId);
}  // namespace PriororderCGMessage

namespace PriororderGCMessage {
REPLY(18263, GC_PRIOR_ORDER, i32 leftLikeNum, List<FivePlayerPriorInfoData> fivePlayerPriorInfo,
      Extra extraInfo);
REPLY(18265, GC_PRIOR_ALL_RANK, RankInfoData curPlayer, List<RankInfoData> ranks, Extra extraInfo);
REPLY(18267, GC_PRIOR_HERO_INFO, List<BattleRoleInfoData> heros, Extra extraInfo);
REPLY(18269, GC_PRIOR_ACHIEVEMENT, List<AchievementData> achievements, Extra extraInfo);
}  // namespace PriororderGCMessage

namespace ApplicationCMD {
using namespace PriororderGCMessage;
}
}  // namespace game
