// Timed activities of chance: eggs, festival chests, the wheels, the lottery and the wish pond.
#pragma once
#include "game/net/message/hero.h"
#include "game/net/states.h"

namespace game {

struct SmashEggBonusInfoData {
  Markup detail;
  Markup notice;
  List<BonusInfoData> bonusInfos;  // the first is shown
  Extra extraInfo;
  FIELDS(detail, notice, bonusInfos, extraInfo)
};

struct FestivalChestInfoData {
  i32 itemAmount = 0;  // that the tier takes
  i32 chestAmount = 0;
  Extra extraInfo;
  FIELDS(itemAmount, chestAmount, extraInfo)
};

// A slot of the lucky wheel, or of the double wheel's outer ring.
struct RouletteRewardInfoData {
  i8 prizeType = 0;  // PrizeType
  Text iconId;
  Text itemName;
  i32 amount = 0;
  Extra extraInfo;
  FIELDS(prizeType, iconId, itemName, amount, extraInfo)
};

struct RouletteRankInfoData {
  Long charId;
  i32 consumeRank = 0;
  i32 country = 0;
  i32 level = 0;
  Text name;
  i32 consume = 0;
  Extra extraInfo;
  FIELDS(charId, consumeRank, country, level, name, consume, extraInfo)
};

struct MyRouletteConsumeData {
  Long charId;
  i32 consume = 0;
  i32 rank = 0;
  i32 eliteDiffer = 0;
  Extra extraInfo;
  FIELDS(charId, consume, rank, eliteDiffer, extraInfo)
};

struct RouletteRewardListData {
  Text rankInfo;
  List<BonusInfoData> rewards;
  Extra extraInfo;
  FIELDS(rankInfo, rewards, extraInfo)
};

struct LuckyLotteryRewardInfoData {
  i8 prizeType = 0;  // PrizeType
  Text iconId;
  Text itemName;
  i32 amount = 0;
  i8 alreadyHave = 0;  // 1: won before; the light skips it
  Extra extraInfo;
  FIELDS(prizeType, iconId, itemName, amount, alreadyHave, extraInfo)
};

// A strategist is described by "civilSkillDes" of extraInfo.
namespace PreciousReward {
inline constexpr i8 HERO = 1, STRATEGIST = 4;
}

struct LuckyLotteryPreciousRewardData {
  i32 rewardIconId = 0;
  Text rewardName;
  i8 rewardType = 0;  // PreciousReward
  Text rewardDetail;
  List<MilitaryHeroInfoData> heroDetail;
  Extra extraInfo;
  FIELDS(rewardIconId, rewardName, rewardType, rewardDetail, heroDetail, extraInfo)
};

struct PairRouletteRewardData {
  List<BonusInfoData> rewards;
  i8 multiNum = 0;
  Extra extraInfo;
  FIELDS(rewards, multiNum, extraInfo)
};

struct WishWellInfoData {
  i32 index = 0;  // the parameter of the paid wish
  i32 icon = 0;
  i32 cost = 0;
  i32 num = 0;
  Extra extraInfo;
  FIELDS(index, icon, cost, num, extraInfo)
};

struct WishNumLevelData {
  i32 wishNum = 0;
  i32 rewardStat = 0;  // RewardState
  Extra extraInfo;
  FIELDS(wishNum, rewardStat, extraInfo)
};

namespace EggType {
inline constexpr i8 SILVER = 1, GOLDEN = 2;
}

namespace RouletteRank {
inline constexpr i8 RANK_NORMAL = 1, RANK_ELITE = 2;
}

namespace IntentionCGMessage {
REQUEST(9704, CG_DRAW_HAMMER);            // answered with the panel
REQUEST(9705, CG_SMASH_EGG, i8 eggType);  // EggType
REQUEST(9742, CG_SMASH_EGG_FIVE, i8 eggType);
REQUEST(9713, CG_DRAW_CHEST, i32 intentionId);
// option, for both wheels and the lottery: DrawOption.
REQUEST(9715, CG_ROULETTE, i32 intentionId, i8 option);
REQUEST(19004, CG_ROULETTE_FIVE, i32 intentionId);
REQUEST(9732, CG_ROULETTE_INTEGRAL_LIST, i32 intentionId, i8 rankType);  // RouletteRank
REQUEST(19008, CG_LUCKY_LOTTERY, i32 intentionId, i8 option);
REQUEST(9735, CG_PAIR_ROULETTE, i32 intentionId, i8 option, i8 isTenTimes);
REQUEST(9723, CG_WISH_WELL_EXTRA_REWARD, i32 rewardTemplateId);
}  // namespace IntentionCGMessage

namespace IntentionGCMessage {
// Provisional: only the widths are known, and the window needs four values more than there are fields:
// "intentionId", "isFragment", "fragmentRoll" and "leftTime" are taken from extraInfo.
REPLY(9703, GC_EGG_INTENTION, Text title, i32 statis, i8 statType, i8 prizeType, Text prizeIcon,
      Markup detail, Markup notice, i8 juniorCost, i32 hammerDraw, i32 hammerLeft, i8 seniorCost,
      Extra extraInfo);
REPLY(9706, GC_SMASH_EGG, i8 eggType, Markup detail, i32 hammerLeft, Markup notice);
REPLY(9743, GC_SMASH_EGG_FIVE, i8 eggType, i32 hammerLeft, List<SmashEggBonusInfoData> results,
      Extra extraInfo);
// The order within title and brief, festivalItemCount and chestLeft, festivalItemIcon and timerTitle is not
// known: the window tells them apart by what stands in them.
REPLY(9712, GC_FESTIVAL_INTENTION, i32 intentionId, Markup title, Markup brief, i32 festivalItemCount,
      Text festivalItemName, i32 chestLeft, List<FestivalChestInfoData> chests, Text festivalItemIcon,
      Text timerTitle, i32 leftTime, Extra extraInfo);
// state: DrawPhase. extraInfo has "endCountDown".
// Provisional: the order within title and notice, goldCost and freeCount; "showRank" is taken from
// extraInfo.
REPLY(9714, GC_ROULETTE_INTENTION, i32 intentionId, Text title, i8 state, i16 goldCost, i16 freeCount,
      i8 post, List<RouletteRewardInfoData> rewardDetails, Markup notice, Extra extraInfo);
// Provisional: the order within the two integers and within the two bytes.
REPLY(9733, GC_ROULETTE_INTEGRAL_LIST, i32 intentionId, i32 intentionType, i8 isEnd, i8 rankType,
      List<RouletteRankInfoData> ranks, MyRouletteConsumeData mine, List<RouletteRewardListData> rewards,
      Extra extraInfo);
// intentionState 1: running. state: DrawPhase.
REPLY(19007, GC_LUCKY_LOTTERY_PANEL, i32 intentionId, i32 leftTime, i8 intentionState, i8 state,
      i16 lotteryCost, i32 playerLottery, i8 post, List<LuckyLotteryRewardInfoData> rewardList,
      LuckyLotteryPreciousRewardData preciousReward, Text notice, Extra extraInfo);
// Provisional: the order within goldCost and freeCount, rewardPost and multiPost; "seconds" is taken from
// extraInfo.
REPLY(9734, GC_PAIR_ROULETTE_PANEL, i32 intentionId, i8 state, i16 goldCost, i16 freeCount, i8 rewardPost,
      i8 multiPost, List<RouletteRewardInfoData> rewardDetails, List<i8> multiDetails,
      List<PairRouletteRewardData> tenRewards, Markup notice, Extra extraInfo);
// rewardStat: RewardState.
// Provisional: the order within the first three, within desc and notice, currNum and rewardStat.
REPLY(9724, GC_WISH_WELL_INTENTION, i32 intentionId, i32 leftTime, i32 freeNum, Markup desc,
      List<WishWellInfoData> wells, List<WishNumLevelData> levels, i32 currNum, i32 rewardStat,
      List<BonusInfoData> reward, i32 rewardTemplateId, Markup notice, Extra extraInfo);
}  // namespace IntentionGCMessage

// What the windows need and no field carries.
inline bool showRankOf(const Of<IntentionGCMessage::GC_ROULETTE_INTENTION>& wheel) {
  return wheel.extraInfo["showRank"].toBool();
}
// Below 0 the activity has no end; 0 closes its window.
inline i32 secondsOf(const Of<IntentionGCMessage::GC_PAIR_ROULETTE_PANEL>& wheel) {
  return wheel.extraInfo["seconds"].isNone() ? -1 : wheel.extraInfo["seconds"].toInt();
}
// The last that a result brings; empty when none does.
inline Text noticeOf(const Of<IntentionGCMessage::GC_SMASH_EGG_FIVE>& smashes) {
  Text notice;
  for (const SmashEggBonusInfoData& result : smashes.results)
    if (!result.notice.empty()) notice = result.notice;
  return notice;
}

namespace ApplicationCMD {
using namespace IntentionGCMessage;
}
}  // namespace game
