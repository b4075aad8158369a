/*
 * Carries the world boss event: his panel with the player's own standing, the ranking, the reward,
 * and notices about the boss on the map. The panel and the map count his phases with different
 * numbers.
 */
#pragma once
#include "game/net/family.h"

namespace game {

namespace BossCountdown {
// Not interchangeable with BossOnMap: 1 here means he is still to come, there it means he stays.
inline constexpr i32 NONE = 0, UNTIL_HE_COMES = 1, UNTIL_HE_LEAVES = 2;
}

struct WorldBossDetailInfoData {
  i32 state = 0;  // BossCountdown
  Text desc;
  // An i32 of milliseconds reaches just under 25 days (2,147,483,647 / 86,400,000).
  i32 leftTime = 0;      // milliseconds
  i32 leftProgress = 0;  // of the boss, 0 to 100
  i8 battleResult = 0;
  Extra extraInfo;
  FIELDS(state, desc, leftTime, leftProgress, battleResult, extraInfo)
};

struct WorldBossCharacterRankInfoData {
  i32 rank = 0;
  Text skillNum;  // the score
  i32 title = 0;
  List<BonusInfoData> rankBonuses;
  List<BonusInfoData> extraRankBonuses;
  i8 bonusReceived = 0;
  i8 hasExtraBonus = 0;
  Extra extraInfo;
  FIELDS(rank, skillNum, title, rankBonuses, extraRankBonuses, bonusReceived, hasExtraBonus, extraInfo)
};

// Serves both the rows of the ranking and the player's own entry, self, which is sent even when he
// has no rank.
struct WorldBossRankInfoData {
  i32 rank = 0;  // 0 or less: not ranked
  i32 country = 0;
  Text name;
  Text killNum;
  Extra extraInfo;
  FIELDS(rank, country, name, killNum, extraInfo)
};

namespace BossOnMap {
inline constexpr i32 COMES = 0, STAYS = 1, GONE = 2;
}

namespace WorldbossCGMessage {
REQUEST(18527, CG_WORLD_BOSS_PANLE);
REQUEST(18529, CG_WORLD_BOSS_RANK_PANLE);
// Provisional: that it carries nothing.
REQUEST(18534, CG_WORLD_BOSS_GET_REWARD);
}  // namespace WorldbossCGMessage

namespace WorldbossGCMessage {
// The using directive below puts this broad name into ApplicationCMD beside those of other
// families, where a second one alike would be ambiguous.
REPLY(18533, GC_IS_SUCCESS, i8 result, Extra extraInfo);
REPLY(18528, GC_WORLD_BOSS_PANLE, WorldBossDetailInfoData detail, WorldBossCharacterRankInfoData standing,
      Extra extraInfo);
REPLY(18530, GC_WORLD_BOSS_RANK_PANLE, List<WorldBossRankInfoData> ranks, WorldBossRankInfoData self,
      Extra extraInfo);
// Provisional: the names in these three.
REPLY(18531, GC_SCREEN_BROADCAST, i8 bossSkill, i32 cityId, Text text, Extra extraInfo);
// state: BossOnMap.
REPLY(18532, GC_CITY_STATE, i32 cityId, i32 state, i32 leftTime, Extra extraInfo);
REPLY(18535, GC_WORLD_BOSS_GET_REWARD, i8 result, Extra extraInfo);
}  // namespace WorldbossGCMessage

namespace ApplicationCMD {
using namespace WorldbossGCMessage;
}  // namespace ApplicationCMD
}  // namespace game
