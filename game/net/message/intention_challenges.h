// Timed activities of growth and challenge: the mount tree, the wooden ox, feeding the army, the seven
// catches of Menghuo, the rush for levels and the anger chop.
#pragma once
#include "game/net/message/reward_brief.h"
#include "game/net/states.h"

namespace game {

// One row of waterBrief in GC_MOUNT_TREE_PANEL. The counts are 16 bits wide and gold is 32, so a
// count taken from a wider integer has to be narrowed on purpose.
struct WaterBriefData {
  i16 waterCount = 0;
  i16 freeCount = 0;
  i32 gold = 0;
  Extra extraInfo;
  FIELDS(waterCount, freeCount, gold, extraInfo)
};

namespace MuNiuOpenState {
// The states start at 1, so the 0 that openState begins with is neither CLOSED nor OPENED. A test
// for "not OPENED" therefore also takes in a record that was never filled.
inline constexpr i32 CLOSED = 1, OPENED = 2;
}

// GC_MUNIU_PANEL sends a list of these and GC_MUNIU_PRIZE_SUCCESS a single one, so a change to the
// fields affects both answers. Position 0 is a real ox as well as the default, so only openState
// tells a filled record from an empty one.
struct MuNiuPrizeInfoData {
  i32 muNiuPosition = 0;  // 0 to 2
  i32 openState = 0;      // MuNiuOpenState
  List<BonusInfoData> bonus;
  i32 multiple = 0;
  Extra extraInfo;
  FIELDS(muNiuPosition, openState, bonus, multiple, extraInfo)
};

// Both lists of GC_FEED_ARMY_HERO_LIST use this record. Its heroID is the number that
// CG_FEED_ARMY_HERO_SET takes as heroId; the spelling differs, the width does not.
struct FeedArmyHeroInfoData {
  i32 heroID = 0;
  Text name;
  i32 level = 0;
  i32 headIconID = 0;
  i32 quality = 0;
  i8 hired = 0;
  i8 isMax = 0;  // can grow no further
  Extra extraInfo;
  FIELDS(heroID, name, level, headIconID, quality, hired, isMax, extraInfo)
};

// The finished flag comes beside finishedNum and goalNum and is not worked out from them here. It
// concerns this army alone; GC_SEVEN_CATCH_MH_PANEL has a finished of its own.
struct SevenCatchMHArmyData {
  Text armyName;
  i32 goalType = 0;
  i32 goalNum = 0;
  i32 finishedNum = 0;
  i8 finished = 0;
  Extra extraInfo;
  FIELDS(armyName, goalType, goalNum, finishedNum, finished, extraInfo)
};

// The required level and the state arrive as texts, so they can be shown but not compared as
// numbers. Only rewardExp is a number.
struct RushUpLevelGradeData {
  Text gradeRequireLevelStr;
  i32 rewardExp = 0;
  Text achiveState;
  Extra extraInfo;
  FIELDS(gradeRequireLevelStr, rewardExp, achiveState, extraInfo)
};

namespace ChopType {
inline constexpr i8 LOCKED = 1, OPEN = 2, FALLEN = 3;
}

namespace ChopReward {
// The value 2 has no name here, so "not MATERIAL" is a wider test than EXPERIENCE_BUFF.
inline constexpr i8 MATERIAL = 1, EXPERIENCE_BUFF = 3;
}

namespace ChopRewardState {
// The named states begin at 2. Both 1 and the default 0 match none of them, and code that branches
// on the state needs a path for such values.
inline constexpr i8 CLAIMABLE = 2, CLAIMED = 3, IN_FORCE = 4, LAPSED = 5;
}

// The npcId identifies the row in both CG_CHOP_NPC and CG_ANGER_CHOP_DRAW_REWARD. The row has two
// separate states: chopType for the opponent and rewardState for its reward.
struct ChopBriefInfoData {
  i8 chopType = 0;  // ChopType
  i32 npcId = 0;
  Text iconId;
  Text npcName;
  i8 rewardType = 0;   // ChopReward
  i8 rewardState = 0;  // ChopRewardState
  i32 rewardValue = 0;
  i8 chopLevel = 0;  // the anger that unlocks it
  i8 totalChopCount = 0;
  i8 curChopCount = 0;
  Extra extraInfo;
  FIELDS(chopType, npcId, iconId, npcName, rewardType, rewardState, rewardValue, chopLevel, totalChopCount,
         curChopCount, extraInfo)
};

namespace ReleaseType {
inline constexpr i8 FOR_NOTHING = 1, FOR_GOLD = 2;
}

namespace IntentionCGMessage {
// Names only the activity and no single fruit, although the panel lists several in fruits.
REQUEST(9728, CG_PICK, i32 intentionId);
REQUEST(13927, CG_DRAW_MUNIU_PRIZE, i32 intentionID, i32 muNiuPosition);
// Unlike CG_DRAW_MUNIU_PRIZE this takes no position, as the free prize belongs to no single ox.
REQUEST(13928, CG_DRAW_MUNIU_FREE_PRIZE, i32 intentionID);
REQUEST(13980, CG_FEED_ARMY_FEED, i32 intentionID);
REQUEST(13981, CG_FEED_ARMY_HERO_LIST, i32 intentionID);
REQUEST(13982, CG_FEED_ARMY_OPEN_CHEST, i32 intentionID);
REQUEST(13979, CG_FEED_ARMY_DRAW_ROUND_REWARD, i32 intentionID);
REQUEST(13986, CG_FEED_ARMY_HERO_SET, i32 intentionID, i32 heroId);
REQUEST(9737, CG_CATCH_MH, i32 intentionId);
REQUEST(9738, CG_RELEASE_MH, i32 intentionId, i8 releaseType);  // ReleaseType
REQUEST(9718, CG_DRAW_RUSH_UP_REWARD, i32 intentionId);
// Carries no intentionId, unlike most requests around it; npcId alone says what is meant.
REQUEST(9726, CG_CHOP_NPC, i32 npcId);
REQUEST(9727, CG_ANGER_CHOP_DRAW_REWARD, i32 npcId);
}  // namespace IntentionCGMessage

namespace MuNiuState {
// There are three different ends, for the rounds, the day and the whole activity. A comparison
// above PAID_REWARD (4) takes in all three, 5 to 7; a test for one of them must name it.
inline constexpr i32 GATHERING = 1, OPENING = 2, FREE_REWARD = 3, PAID_REWARD = 4, ROUNDS_OVER = 5,
                     DAY_OVER = 6, OVER = 7;
}

namespace FeastState {
// Counts from 0, unlike the states of the wooden ox. A state of 0 is a feast in progress, so it
// must not be read as "no state".
inline constexpr i32 STATE_IN_PROGRESS = 0, STATE_REWARD = 1, STATE_FINISHED = 2;
}

namespace IntentionGCMessage {
// Provisional: which of the two texts is desc.
// rewardState: RewardStateFrom1.
REPLY(9729, GC_MOUNT_TREE_PANEL, i32 intentionId, i32 leftTime, i32 treeLevel, i32 treeCurExp,
      i32 treeTotalExp, List<WaterBriefData> waterBrief, i8 rewardState, List<RewardBriefData> rewardBriefs,
      List<Markup> rewardDetails, Text title, Markup desc, List<i32> fruits, Extra extraInfo);
// intentionState: MuNiuState.
REPLY(13926, GC_MUNIU_PANEL, i32 intentionId, Text title, i32 curDay, i32 allDays, Long curExploit,
      Long exploitGoal, i32 curRound, i32 allRounds, i32 intentionState, i32 fullExploitNeedMount,
      i32 prizeStateLeftTime, List<MuNiuPrizeInfoData> muNiuInfos, List<BonusInfoData> freeOrGoldBonus,
      i32 freeTimes, i8 isMaxTimes, i32 needGold, Extra extraInfo);
// Brings the whole record of one ox, so its muNiuPosition tells which entry of the panel's
// muNiuInfos it concerns.
REPLY(13929, GC_MUNIU_PRIZE_SUCCESS, i32 intentionID, MuNiuPrizeInfoData prize, Extra extraInfo);
// Names neither the activity nor the bonuses, only the multiple; the rest has to be known from the
// panel.
REPLY(13930, GC_MUNIU_ROUND_PRIZE_SUCCESS, i32 multiple, Extra extraInfo);
// state: FeastState. heroId 0 or less: no hero is chosen.
// Provisional: only the widths are known; the names follow what the window, its hero and its chest need.
REPLY(13985, GC_FEED_ARMY_PANEL, i32 intentionID, Text title, i32 leftTime, i32 state, i32 round,
      i32 feedTimes, i32 maxFeedTimes, Text itemName, i32 itemCount, i32 itemIcon, i32 price, i32 gold,
      i32 heroId, i32 headIconID, i32 level, i32 exp, Text name, Markup chestDesc, i32 maxExp, i32 chestIcon,
      i32 chestCount, i32 chestMultiple, Extra extraInfo);
REPLY(13984, GC_FEED_ARMY_HERO_LIST, i32 intentionID, List<FeedArmyHeroInfoData> firstHeros,
      List<FeedArmyHeroInfoData> secondHeros, Extra extraInfo);
REPLY(13983, GC_FEED_ARMY_DRAW_ROUND_REWARD, i32 intentionID, List<BonusInfoData> rewards, Extra extraInfo);
REPLY(13987, GC_FEED_ARMY_FEED_NOTICE, i32 multiple, i32 exp, Extra extraInfo);
REPLY(9736, GC_SEVEN_CATCH_MH_PANEL, i32 intentionId, i32 currRound, List<SevenCatchMHArmyData> armyInfo,
      List<BonusInfoData> reward, i8 state, i8 canCatch, i8 canRelease, i32 goldCost, i32 countDown,
      i8 finished, Text diologue, Extra extraInfo);
REPLY(9716, GC_RUSH_UP_LEVEL_INTENTION, i32 intentionId, i32 leftTime, i32 rewardExp, Text beginLevel,
      Text targetLevel, Text currentLevel, List<RushUpLevelGradeData> gradeTableList, Extra extraInfo);
REPLY(9717, GC_RUSH_UP_LEVEL_INTENTION_REWARD, i32 intentionId, Text title, Text beginLevel, Text endLevel,
      i32 rewardExp, i8 drawState, Extra extraInfo);
// Holds two clocks, leftTime and challengeLeftTime, and two prices, upLevelGold and challengeGold.
// All four are i32, so swapping two of a pair would not be caught by their types.
REPLY(9725, GC_ANGER_CHOP_INTENTION, i32 intentionId, i32 leftTime, i32 totalAnger, i32 curAnger,
      i32 upLevelGold, i8 angerLevel, i32 challengeLeftTime, i32 challengeGold,
      List<ChopBriefInfoData> chopBriefs, Extra extraInfo);
}  // namespace IntentionGCMessage

namespace ApplicationCMD {
using namespace IntentionGCMessage;
}
}  // namespace game
