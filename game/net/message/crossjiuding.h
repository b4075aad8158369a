/*
 * Carries a war between countries on a map of their own: its countries and capitals, daily and
 * season rewards, quests, the development of cities and supplies. Reply 20176 brings the countries
 * and 20177 renews them with the same record, while 20188 renews the menu. The other panels mostly
 * come as a request and a reply with neighbouring ids, such as 20172 and 20173. Claims name their
 * object by a single id, except the supplies in 20194, which need none.
 */
#pragma once
#include "game/net/family.h"
#include "game/net/states.h"

namespace game {

namespace JiuDingCountryState {
// Counting starts at 1, so the default 0 in JiuDingCountryModelData means neither at war nor
// beaten.
inline constexpr i32 AT_WAR = 1, BEATEN = 2;
}

// endurance is read against maxEndurance: 250 of 1000 is a quarter. A maximum of 0, the default,
// must be ruled out before dividing.
struct JiuDingCountryModelData {
  i32 countryType = 0;
  i32 countryState = 0;  // JiuDingCountryState
  i32 captialCityId = 0;
  i32 endurance = 0;
  i32 maxEndurance = 0;
  i32 changeEndurance = 0;
  Extra extraInfo;
  FIELDS(countryType, countryState, captialCityId, endurance, maxEndurance, changeEndurance, extraInfo)
};

namespace JiuDingFunc {
// These are the values of index in JiuDingFuncModelData. They start at 1, so a default record
// points to no entry.
inline constexpr i32 RULES = 1, REWARDS = 2, SHOP = 3, TASKS = 4, SUPPLY = 5;
}

// An entry of the war's menu.
struct JiuDingFuncModelData {
  i32 index = 0;  // JiuDingFunc
  i32 funcState = 0;
  i32 funcShineState = 0;
  Extra extraInfo;
  FIELDS(index, funcState, funcShineState, extraInfo)
};

struct CrossJiuDingRewardInfoMsgData {
  i32 rewardId = 0;
  i32 rewardType = 0;
  Text rewardName;
  List<BonusInfoData> bonusInfos;
  Extra extraInfo;
  FIELDS(rewardId, rewardType, rewardName, bonusInfos, extraInfo)
};

// destValue and questValue are Text, so they can be shown as they come but need converting before
// they are compared. Whether the reward is due is told by rewardState.
struct JiuDingQuestMsgModelData {
  i32 groupId = 0;
  Text desc;
  Text destValue;
  Text questValue;
  List<BonusInfoData> bonusInfos;
  i32 rewardState = 0;  // RewardState
  Extra extraInfo;
  FIELDS(groupId, desc, destValue, questValue, bonusInfos, rewardState, extraInfo)
};

// A reward for the number of quests done, kept in a list apart from the quests themselves. It is
// claimed with 20187, and a single quest with 20186.
struct JiuDingQuestAccumulateMsgModelData {
  i32 id = 0;
  i32 questCount = 0;
  i32 rewardState = 0;  // RewardState
  List<BonusInfoData> bonusInfos;
  Extra extraInfo;
  FIELDS(id, questCount, rewardState, bonusInfos, extraInfo)
};

struct CrossJiuDingOccupyCityInfoMsgData {
  i32 countryId = 0;
  i32 situation = 0;
  i32 acculumate = 0;
  Extra extraInfo;
  FIELDS(countryId, situation, acculumate, extraInfo)
};

// Reply 20193 holds one such record, not a list, so a panel describes the supplies of one country.
struct JiuDingProvisionInfoData {
  i32 countryId = 0;
  Text section;
  Text situation;
  i32 cityCount = 0;
  i32 leftGetBonusTime = 0;  // seconds
  List<BonusInfoData> bonuses;
  Extra extraInfo;
  FIELDS(countryId, section, situation, cityCount, leftGetBonusTime, bonuses, extraInfo)
};

// Whether the player can still develop the city. Any state above OPEN says that it is full for now.
namespace JiuDingCityGrowth {
// Compare with state > OPEN, not with DAY_LIMIT alone: 2 has no name here, yet it also says that
// the city is full for now.
inline constexpr i32 OPEN = 1, DAY_LIMIT = 3;
}

// The last tab of the rewards. Those before it are the rewards of a day.
namespace JiuDingRewards {
// A panelType below 4 is a tab for a day, so code that treats the season differently can test for
// this one value.
inline constexpr i32 SEASON = 4;
}

namespace CrossjiudingCGMessage {
REQUEST(20170, CG_CROSS_JIUDING_ENTER);
// Reply 20173 returns a panelType, by which a view can tell which tab the rewards belong to.
REQUEST(20172, CG_CROSS_JIUDING_REWARD_PANEL, i32 panelType);
REQUEST(20174, CG_CROSS_JIUDING_ASSAULT_CAPTAIL, List<Long> heros, i32 cityId);
REQUEST(20179, CG_CROSS_JIUDING_OCCUPY_CITY_PANEL);
REQUEST(20182, CG_CROSS_JIUDING_CAPTAIL_BATTLE_NOTICE, i32 countryId);
REQUEST(20184, CG_CROSS_JIUDING_QUEST_PANEL);
REQUEST(20186, CG_CROSS_JIUDING_QUEST_REWARD, i32 questId);
REQUEST(20187, CG_CROSS_JIUDING_QUEST_ACCUMULATE_REWARD, i32 rewardId);
REQUEST(20189, CG_CROSS_JIUDING_CONSTRUCT_CITY_PANEL, i32 cityId);
// tenTimes is a number, not a flag: true would arrive as 1, which is neither of the two values.
REQUEST(20191, CG_CROSS_JIUDING_CONSTRUCT_CITY, i32 cityId, i32 tenTimes);  // 0 for one donation, 10 for ten
REQUEST(20192, CG_CROSS_JIUDING_PROVISION_PANEL);
REQUEST(20194, CG_CROSS_JIUDING_PROVISION_REWARD);
}  // namespace CrossjiudingCGMessage

namespace CrossjiudingGCMessage {
// Has no values besides the Extra, so its arrival is itself the signal. The countries come in
// 20176.
REPLY(20171, GC_CROSS_JIUDING_OPEN_MAP, Extra extraInfo);
// panelType: JiuDingRewards.
REPLY(20173, GC_CROSS_JIUDING_REWARD_PANEL, i32 panelType, List<CrossJiuDingRewardInfoMsgData> rewards,
      Extra extraInfo);
// The body is the same as that of 20177, so just the id tells this list from an update.
REPLY(20176, GC_CROSS_JIUDING_COUNTRY_INFOS, List<JiuDingCountryModelData> countrys, Extra extraInfo);
REPLY(20177, GC_CROSS_JIUDING_UPDATE_COUNTRY_INFO, List<JiuDingCountryModelData> countrys, Extra extraInfo);
REPLY(20178, GC_CROSS_JIUDING_NOTICE_PANEL, i32 countDown, List<Text> lines, Extra extraInfo);
REPLY(20180, GC_CROSS_JIUDING_OCCUPY_CITY_PANEL, List<CrossJiuDingOccupyCityInfoMsgData> countrys,
      Extra extraInfo);
REPLY(20181, GC_CROSS_JIUDING_CYCLE_STATE_CHANGE, i32 state, Extra extraInfo);
REPLY(20188, GC_CROSS_JIUDING_UPDATE_FUNC_LIST, List<JiuDingFuncModelData> funcs, Extra extraInfo);
REPLY(20193, GC_CROSS_JIUDING_PROVISION_PANEL, JiuDingProvisionInfoData provision, Extra extraInfo);

// Provisional: which value is which from here on, in the order in which the views read them.
REPLY(20175, GC_CROSS_JIUDING_MAP_TITLE, i32 leftTime, i32 officialTokenCount, Extra extraInfo);
// The answer does not repeat the countryId of request 20182, so a view that needs the country has
// to remember which one it asked about.
REPLY(20183, GC_CROSS_JIUDING_CAPTAIL_BATTLE_NOTICE, Text notice, Extra extraInfo);
// Single quests and accumulated rewards come together but in separate lists, each entry with its
// own rewardState. The two accumulate values after the countdown belong to the second list.
REPLY(20185, GC_CROSS_JIUDING_QUEST_PANEL, List<JiuDingQuestMsgModelData> questModels,
      List<JiuDingQuestAccumulateMsgModelData> questAccumulateModels, i32 countDown, i32 currAccumulateQuest,
      i32 maxAccumulateQuest, Extra extraInfo);
// state: JiuDingCityGrowth.
REPLY(20190, GC_CROSS_JIUDING_CONSTRUCT_CITY_PANEL, i32 cityId, i32 originalLevel, i32 goleLevel,
      List<BonusInfoData> outputs, i32 outputTime, i32 exp, i32 maxExp, i32 jianCaiTotal, i32 killsForJianCai,
      i32 maxLevel, i32 state, i32 jianCaiCost, i32 cityExpAdd, i32 charExpAdd, Extra extraInfo);
}  // namespace CrossjiudingGCMessage

namespace ApplicationCMD {
using namespace CrossjiudingGCMessage;
}
}  // namespace game
