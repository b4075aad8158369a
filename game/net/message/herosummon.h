#pragma once
#include "game/net/family.h"
#include "game/net/states.h"

namespace game {

// One round of the summons.
struct HeroSummonDetailData {
  i32 round = 0;
  i32 summonMax = 0;
  i32 summonValue = 0;
  i32 icon = 0;
  Text heroName;
  i8 hasHero = 0;
  i32 rewardState = 0;  // Provisional: RewardState
  List<BonusInfoData> bonusInfos;
  Extra extraInfo;
  FIELDS(round, summonMax, summonValue, icon, heroName, hasHero, rewardState, bonusInfos, extraInfo)
};

namespace SummonReward {
inline constexpr i32 HERO = 1;
}

namespace HerosummonCGMessage {
REQUEST(15475, CG_HERO_SUMMON_RANDOM_REWARD, i32 intentionId, i32 round);
REQUEST(15478, CG_HERO_SUMMON_REWARD, i32 intentionId);
}  // namespace HerosummonCGMessage

namespace HerosummonGCMessage {
REPLY(15474, GC_HERO_SUMMON_PANEL, i32 intentionId, i32 countDown, i32 currRound, i32 totalRound,
      i32 freeSummon, i32 goldConsume, List<HeroSummonDetailData> summonDetails, Extra extraInfo);
REPLY(15476, GC_HERO_SUMMON_RANDOM_REWARD, List<BonusInfoData> bonuses, Extra extraInfo);
// Provisional: the five numbers are named for what the window of the result needs. rewardType: SummonReward.
REPLY(15477, GC_HERO_SUMMON_RESULT, i32 intentionId, i32 round, i32 summonValue, i32 rewardType, i32 icon,
      Extra extraInfo);
}  // namespace HerosummonGCMessage

namespace ApplicationCMD {
using namespace HerosummonGCMessage;
}
}  // namespace game
