/*
 * Carries hero star ascension, the levels that follow it and the star platform between client and
 * server. The structs are the records that the replies hold in lists, with FIELDS naming the
 * members that travel. Each of the four panel or bag requests is followed by a reply with the next
 * id, so 20647 leads to 20648 and 20656 to 20657. The requests that change something, such as
 * 20649 or 20655, have no reply of their own name here.
 */
#pragma once
#include "game/net/family.h"
#include "game/net/states.h"

namespace game {

// The nodes of one quality in a hero's star ascension, and what they give together.
struct HeroZhuoShengQualityInfoMsgData {
  i32 qualityId = 0;
  // Stands for the whole group of one quality, while each node carries an active flag of its own.
  i8 active = 0;
  Text activeName;
  Markup activeEffectDesc;
  Markup activeConditionDesc;
  Extra extraInfo;
  FIELDS(qualityId, active, activeName, activeEffectDesc, activeConditionDesc, extraInfo)
};

// An attribute that the ascension has raised.
struct HeroZhuoShengPropertyInfoMsgData {
  i32 index = 0;
  i32 propertyId = 0;
  // Arrives as text, so it has to be parsed before any arithmetic.
  Text propertyValue;
  Extra extraInfo;
  FIELDS(index, propertyId, propertyValue, extraInfo)
};

namespace ZhuoShengNode {
// The only node type with a name; the default 0 of nodeType is therefore not a key node.
inline constexpr i32 KEY_NODE = 2;
}

// A node of a hero's star ascension.
struct HeroZhuoShengNodeInfoMsgData {
  i32 nodeId = 0;
  Text nodeName;
  Text nodeTitle;
  Text nodeDesc;
  i32 nodeQuality = 0;
  i32 nodeType = 0;  // ZhuoShengNode
  // Separate from unlock, so a node can be open and still wait for its activation.
  i8 active = 0;
  i32 activePoints = 0;  // that it costs
  i8 unlock = 0;
  Text unlockDesc;
  Extra extraInfo;
  FIELDS(nodeId, nodeName, nodeTitle, nodeDesc, nodeQuality, nodeType, active, activePoints, unlock,
         unlockDesc, extraInfo)
};

// An ascension card in the bag.
struct HeroZhuoShengItemMsgData {
  i32 cardTemplateId = 0;
  i32 cardCount = 0;
  Text cardIcon;
  Text cardName;
  i32 bagId = 0;
  i32 bagIndex = 0;
  Text desc;
  Text heroName;
  i32 heroId = 0;
  Extra extraInfo;
  FIELDS(cardTemplateId, cardCount, cardIcon, cardName, bagId, bagIndex, desc, heroName, heroId, extraInfo)
};

struct HeroZhenShengConditionInfoMsgData {
  Text condition;
  i8 completed = 0;
  Extra extraInfo;
  FIELDS(condition, completed, extraInfo)
};

// A node of the levels that follow the ascension.
struct HeroZhenShengNodeInfoMsgData {
  i32 positionId = 0;
  Text nodeName;
  i32 currLevel = 0;
  // As narrow as the flags, unlike the i32 levels on both sides of it: a yes or no, not the number
  // of the highest level.
  i8 levelCap = 0;
  i32 nextLevel = 0;
  Text beforeProp;
  Text afterProp;
  // What the player has of the item, against the need in the next field: 3 and 5 mean that two are
  // missing. Currencies and conditions are listed apart from it.
  i32 zsItemCurrCount = 0;
  i32 zsItemNeedCount = 0;
  Text zsItemIcon;
  List<BonusInfoData> costCurrencyList;
  List<HeroZhenShengConditionInfoMsgData> conditionInfos;
  Extra extraInfo;
  FIELDS(positionId, nodeName, currLevel, levelCap, nextLevel, beforeProp, afterProp, zsItemCurrCount,
         zsItemNeedCount, zsItemIcon, costCurrencyList, conditionInfos, extraInfo)
};

struct HeroZhenShengLevelInfoMsgData {
  i32 level = 0;
  Markup desc;
  Extra extraInfo;
  FIELDS(level, desc, extraInfo)
};

// A hero on the star platform.
struct HeroZhenShengZSInfoMsgData {
  i32 heroId = 0;
  Text heroName;
  Text headIcon;
  i32 zhuoShengStar = 0;
  i32 zhenShengLevel = 0;
  // The default 0 is none of the five.
  i32 tag = 0;  // 1 Wei, 2 Shu, 3 Wu, 4 Qun, 5 Han
  Extra extraInfo;
  FIELDS(heroId, heroName, headIcon, zhuoShengStar, zhenShengLevel, tag, extraInfo)
};

struct HeroZhenShengStarRewardInfoMsgData {
  i32 rewardId = 0;
  i32 star = 0;
  // Counted by RewardStateFrom1 and not by the RewardState of other messages, so the constants of
  // the two must not be mixed.
  i32 rewardState = 0;  // RewardStateFrom1
  List<BonusInfoData> rewards;
  Extra extraInfo;
  FIELDS(rewardId, star, rewardState, rewards, extraInfo)
};

namespace HerozhuoshengCGMessage {
// Provisional: the arguments stand in the order of their callers, with the widths that the answers give them.
REQUEST(20647, CG_HERO_ZHUOSHENG_PANEL, i32 heroId);
REQUEST(20649, CG_ZHUO_SHENG, i32 heroId);
REQUEST(20650, CG_ZHUO_SHENG_ACTIVE_NODE, i32 heroId, i32 nodeId);
REQUEST(20651, CG_ZHUO_SHENG_BAG);
REQUEST(20653, CG_HERO_ZHENSHENG_PANEL, i32 heroId);
// Names the node by the positionId of HeroZhenShengNodeInfoMsgData, whereas the ascension request
// above uses a nodeId.
REQUEST(20655, CG_HERO_ZHENSHENG_NODE_LEVEL_UP, i32 heroId, i32 positionId);
REQUEST(20656, CG_LAN_XING_TAI_PANEL);
REQUEST(20658, CG_RECEIVE_LAN_XING_REWARDS, i32 rewardId);
REQUEST(20659, CG_RECEIVE_LAN_XING_STAR);
}  // namespace HerozhuoshengCGMessage

namespace HerozhuoshengGCMessage {
// The cards come as two numbers to compare, but the currency count is text, which is why
// zsCurrencyEnough says separately whether it suffices.
REPLY(20648, GC_HERO_ZHUOSHENG_PANEL, i32 heroId, i32 currStar, i32 currPoints, i8 zsCan, i32 zsNextStar,
      i32 zsPoints, i32 zsCurrCards, i32 zsCards, Text zsCardIcon, i32 zsCurrencyId, Text zsCurrencyCount,
      i8 zsCurrencyEnough, i32 zsCondition, List<HeroZhuoShengNodeInfoMsgData> nodeInfos,
      List<HeroZhuoShengQualityInfoMsgData> qualityInfos,
      List<HeroZhuoShengPropertyInfoMsgData> propertyInfos, Extra extraInfo);
REPLY(20652, GC_ZHUO_SHENG_BAG, List<HeroZhuoShengItemMsgData> zhuoShengCardItems, Extra extraInfo);
// levelChange and expChange only flag a change. No earlier value comes with them, so whoever wants
// to show the difference must have kept the last reply.
REPLY(20654, GC_HERO_ZHENSHENG_PANEL, i32 heroId, i32 currLevel, i32 currExp, i32 levelUpExp, i8 levelChange,
      i8 expChange, List<HeroZhenShengNodeInfoMsgData> nodeInfos,
      List<HeroZhenShengLevelInfoMsgData> levelInfos, Extra extraInfo);
REPLY(20657, GC_LAN_XING_TAI_PANEL, i32 currStar, i32 unclaimedStar, List<HeroZhenShengZSInfoMsgData> zsInfos,
      List<HeroZhenShengStarRewardInfoMsgData> starRewardInfos, Extra extraInfo);
}  // namespace HerozhuoshengGCMessage

namespace ApplicationCMD {
using namespace HerozhuoshengGCMessage;
}
}  // namespace game
