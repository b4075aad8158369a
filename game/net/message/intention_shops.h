// Timed activities: the temporary shop, the skill wash and its gift, the card hero, the discount shop and
// the underground adventure.
#pragma once
#include "game/net/family.h"
#include "game/net/states.h"

namespace game {

// The limited flag travels apart from max and count, so whether a limit exists is not to be read
// off max being 0.
struct TemporaryShopProductData {
  i32 rewardId = 0;
  Text title;
  i32 price = 0;
  Text icon;
  i8 limited = 0;
  i32 max = 0;
  i32 count = 0;
  List<Text> tips;
  Extra extraInfo;
  FIELDS(rewardId, title, price, icon, limited, max, count, tips, extraInfo)
};

// The index is what CG_CARD_HERO_INTENTION_RANDOM and CG_CARD_HERO_INTENTION_DETAIL send back to
// choose a pack.
struct CardHeroPackageData {
  i32 index = 0;
  Text name;
  i32 halfIcon = 0;
  i32 rarity = 0;
  i32 needToken = 0;
  i32 cd = 0;
  Extra extraInfo;
  FIELDS(index, name, halfIcon, rarity, needToken, cd, extraInfo)
};

// Shared by the score panel and its update, so a change to the fields affects both.
struct CardHeroScoreRewardData {
  i32 index = 0;
  i32 needScore = 0;
  i32 status = 0;
  i8 boss = 0;
  List<BonusInfoData> bonusInfos;
  Extra extraInfo;
  FIELDS(index, needScore, status, boss, bonusInfos, extraInfo)
};

// As a factor, 0.8 turns a price of 100 into 80. The default 0 would make everything free, so a
// record that was not filled must not be applied.
struct DiscountInfoData {
  float discount = 0;  // a factor of the price
  i32 integral = 0;    // the points needed
  Extra extraInfo;
  FIELDS(discount, integral, extraInfo)
};

// Both prices arrive ready made. Working out nowPrice again from a float factor could round to a
// different number.
struct DiscountShopInfoData {
  i32 id = 0;
  i8 prizeType = 0;  // Provisional: PrizeType
  Text iconId;
  Text itemName;
  i32 amount = 0;
  i32 originalPrice = 0;
  i32 nowPrice = 0;
  i32 count = 0;
  i32 buyCount = 0;
  Extra extraInfo;
  FIELDS(id, prizeType, iconId, itemName, amount, originalPrice, nowPrice, count, buyCount, extraInfo)
};

struct DiscountShopTaskGoalInfoData {
  i32 integral = 0;
  Long taskGoal;
  Extra extraInfo;
  FIELDS(integral, taskGoal, extraInfo)
};

// One progress is measured against several goals: with goals of 100 and 200, a progress of 150
// meets the first only. Progress and goal are both Long, so compare them as such and do not narrow
// either to i32.
struct DiscountShopTaskInfoData {
  i32 taskType = 0;
  Long currentProgress;
  Text taskName;
  Text taskDescribe;
  List<DiscountShopTaskGoalInfoData> taskGoalInfo;
  Extra extraInfo;
  FIELDS(taskType, currentProgress, taskName, taskDescribe, taskGoalInfo, extraInfo)
};

namespace IntentionCGMessage {
REQUEST(13609, CG_REQ_APPOINT_SKILL_WASH_PANEL, i32 intentionID);
// wearerID is 0 for equipment that nobody wears.
REQUEST(13611, CG_LEVELUP_SKILL_WASH, i32 intentionID, i16 bagId, Long wearerID, i16 index);
// Takes the same arguments as CG_LEVELUP_SKILL_WASH. Since bagId and index are both i16, the
// compiler would not notice them exchanged.
REQUEST(13612, CG_RANDOM_SKILL_WASH, i32 intentionID, i16 bagId, Long wearerID, i16 index);
// The skillID stands before bagId, not at the end, so an argument list from the other two washes
// cannot simply be extended.
REQUEST(13613, CG_APPOINT_SKILL_WASH, i32 intentionID, i32 skillID, i16 bagId, Long wearerID, i16 index);
REQUEST(13615, CG_REQ_RESET_WASH_GIVE, i32 intentionID);
REQUEST(14807, CG_CARD_HERO_INTENTION_RANDOM, i32 index);
REQUEST(14806, CG_CARD_HERO_INTENTION_DETAIL, i32 index);
REQUEST(14808, CG_CARD_HERO_INTENTION_SCORE_PANEL);
REQUEST(14809, CG_CARD_HERO_INTENTION_SCORE_REWARD, i32 index, i32 bossIndex);
REQUEST(9740, CG_DISCOUNTSHOP_TASK_INTENTION, i32 intentionId);
REQUEST(19009, CG_UNDERGROUND_ADVENTURE_START, i32 intentionId);
// The only request of the adventure with more than the activity's id. The others name no floor or
// box, so they rest on where the adventure stands at the server.
REQUEST(19010, CG_UNDERGROUND_ADVENTURE_OPEN_BOX, i32 intentionId, i32 index);
REQUEST(19011, CG_UNDERGROUND_ADVENTURE_NEXT_FLOOR, i32 intentionId);
REQUEST(19012, CG_UNDERGROUND_ADVENTURE_EXIT, i32 intentionId);
REQUEST(19014, CG_UNDERGROUND_ADVENTURE_REFRESH, i32 intentionId);
REQUEST(19016, CG_UNDERGROUND_ADVENTURE_FLEE, i32 intentionId);
}  // namespace IntentionCGMessage

// What the boxes of a floor have shown so far.
namespace TombState {
// A zombie has two values here. Equality with ZOMBIE misses ZOMBIE_CHANGED, while a comparison
// from ZOMBIE upwards takes in both, 2 and 3.
inline constexpr i32 FRESH = 0, FOUND = 1, ZOMBIE = 2, ZOMBIE_CHANGED = 3;
}

namespace IntentionGCMessage {
// Provisional: which of the two lone integers is leftTime.
REPLY(9719, GC_TEMPORARY_SHOP, i32 intentionId, Text title, i32 leftTime,
      List<TemporaryShopProductData> products, i32 unread, Extra extraInfo);
// Provisional: the three states are those of RewardState.
REPLY(13608, GC_WASH_GiVE_PANEL, i32 intentionId, Text title, i32 leftTime, i32 washCount, i32 planCount,
      i32 firstThreshold, i32 secondThreshold, i32 thirdThreshold, i32 progress, i32 progressGoal,
      i16 firstState, i16 secondState, i16 thirdState, Extra extraInfo);
REPLY(13610, GC_APPOINT_SKILL_WASH_PANEL, List<i32> skillIds, Extra extraInfo);
// Has no field for the equipment, the slot or the skill, so whoever needs them must remember what
// was asked.
REPLY(13614, GC_WASH_SUCCESS, Extra extraInfo);
// Provisional: the integers of the panel and its update have no names; these are what the window needs.
REPLY(14811, GC_CARD_HERO_INTENTION_PANEL, i32 intentionType, i32 intentionId, i32 leftTime, i32 token,
      List<CardHeroPackageData> packs, i32 score, Extra extraInfo);
// Here score comes before packs, whereas the panel has it after them, so the two argument lists
// are not interchangeable.
REPLY(14814, GC_CARD_HERO_INTENTION_UPDATE, i32 token, i32 score, List<CardHeroPackageData> packs,
      Extra extraInfo);
// The index repeats the one asked for, which lets the rewards be matched to their pack.
REPLY(14810, GC_CARD_HERO_INTENTION_DETAIL, i32 index, List<BonusInfoData> rewardDetails, Extra extraInfo);
REPLY(14812, GC_CARD_HERO_INTENTION_SCORE_PANEL, i32 score, List<CardHeroScoreRewardData> rows,
      Extra extraInfo);
// Brings rows but no score, so the total shown must come from another answer, such as
// GC_CARD_HERO_INTENTION_UPDATE.
REPLY(14813, GC_CARD_HERO_INTENTION_SCORE_UPDATE, List<CardHeroScoreRewardData> rows, Extra extraInfo);
REPLY(9739, GC_DISCOUNTSHOP_INTENTION, i32 intentionId, i32 nowIntegral, float nowDiscount, i32 countDown,
      List<DiscountInfoData> discountInfo, List<DiscountShopInfoData> shopInfo, Extra extraInfo);
REPLY(9741, GC_DISCOUNTSHOP_TASK_INTENTION, i32 intentionId, i32 nowIntegral, i32 countDown,
      List<DiscountShopTaskInfoData> taskInfo, Extra extraInfo);
// zombieIndex is -1 without a zombie; box holds the rewards stored so far.
REPLY(19013, GC_UNDERGROUND_ADVENTURE_INTENTION, i32 intentionId, i32 countDown, i32 paperCount,
      i32 canBuyCount, i32 freeCountDown, i8 undergroundOpen, i32 currentFloor, i32 totalFloor, i8 safeFloor,
      i32 nextSafeFloor, i32 boxState, i32 boxIndex, i32 killCost, i32 zombieIndex, i8 isKill,
      List<BonusInfoData> rewards, List<BonusInfoData> box, Extra extraInfo);
// Repeats only the part of the panel that concerns the boxes. The floors, paperCount, canBuyCount,
// freeCountDown and isKill are absent, so their last values from the panel have to be kept. As
// there, compare zombieIndex with -1 and not with 0.
REPLY(19015, GC_UNDERGROUND_ADVENTURE_OPEN_BOX, i32 intentionId, i32 countDown, i32 boxState, i32 boxIndex,
      i32 killCost, i32 zombieIndex, List<BonusInfoData> rewards, List<BonusInfoData> box, Extra extraInfo);
}  // namespace IntentionGCMessage

namespace ApplicationCMD {
using namespace IntentionGCMessage;
}
}  // namespace game
