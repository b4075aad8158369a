// Tests the most deeply nested message of each family of activities, rewards and quests. The bytes are
// written by hand, independent of the client's encoder.
#include "game/net/message/aim.h"
#include "game/net/message/assistant.h"
#include "game/net/message/baojian.h"
#include "game/net/message/battletoken.h"
#include "game/net/message/bless.h"
#include "game/net/message/bonus.h"
#include "game/net/message/celebrationtreasurehunt.h"
#include "game/net/message/continuevery.h"
#include "game/net/message/continuousbonus.h"
#include "game/net/message/countrytotems.h"
#include "game/net/message/countrytreasure.h"
#include "game/net/message/daily.h"
#include "game/net/message/dragontreasure.h"
#include "game/net/message/drinking.h"
#include "game/net/message/engage.h"
#include "game/net/message/fragmentexchange.h"
#include "game/net/message/gradefund.h"
#include "game/net/message/hanstorehouse.h"
#include "game/net/message/honorhall.h"
#include "game/net/message/horserace.h"
#include "game/net/message/huanqingbaodian.h"
#include "game/net/message/imperialway.h"
#include "game/net/message/intention.h"
#include "game/net/message/intention_challenges.h"
#include "game/net/message/intention_gold.h"
#include "game/net/message/intention_lottery.h"
#include "game/net/message/intention_shops.h"
#include "game/net/message/jianianhua.h"
#include "game/net/message/lvllimitsale.h"
#include "game/net/message/mining.h"
#include "game/net/message/newsign.h"
#include "game/net/message/olgift.h"
#include "game/net/message/papertalk.h"
#include "game/net/message/peoplesentiment.h"
#include "game/net/message/personaltask.h"
#include "game/net/message/playercomeback.h"
#include "game/net/message/prizepool.h"
#include "game/net/message/putiantongqing.h"
#include "game/net/message/randomevent.h"
#include "game/net/message/secrettreasure.h"
#include "game/net/message/sevenstarswish.h"
#include "game/net/message/shengdianhaoli.h"
#include "game/net/message/sign.h"
#include "game/net/message/strategy.h"
#include "game/net/message/taskdispatch.h"
#include "game/net/message/tokencollection.h"
#include "game/net/message/treasureraider.h"
#include "game/net/message/vip.h"
#include "game/net/message/vipbirthdaygift.h"
#include "game/net/message/viprebate.h"
#include "game/net/message/weektask.h"
#include "game/net/message/worldmission.h"
#include "game/net/message/worldreward.h"
#include "tests/game/net/game_server.h"

namespace game {
namespace {

using namespace ApplicationCMD;

// A macro rather than a constant, so that the compiler can join it to the string literals on
// either side. 0001 is the count of elements; the element itself is 0003, the amount 00000064,
// which is 6 * 16 + 4 = 100, and a closing 0000.
#define REWARDS " 0001 0003 00000064 0000 "  // a list with one element: 100 silver

// Decodes the body, which must be read completely. One value in each message is 42; the test names its field.
template <class Reply>
auto read(const Reply& reply, i32 id, std::string_view body) {
  // An expectation, not an assertion: after a wrong id the decoding still runs, so one run can
  // report several mismatches.
  EXPECT_EQ(reply.id, id);
  // Kept in a local variable, so that the bytes live until the decoding has ended.
  const Text bytes = hex(body);
  ByteReader reader(bytesOf(bytes));
  auto record = reply.decode(reader);
  // Both checks are needed: a body that is too short makes the reader fail, and one that is too
  // long leaves bytes over. The 42 may have been read correctly in either case.
  EXPECT_FALSE(reader.failed()) << id;
  EXPECT_EQ(reader.bytesAvailable(), 0u) << id;
  return record;
}
// FIELD is pasted after the call, so it can be a whole path with list indexes. When a message
// gains a field, its bytes must be added at the right place in the body, even if the 42 does not
// move, because the body has to come out exactly.
#define EXPECT_FIELD(FIELD, ...) EXPECT_EQ(read(__VA_ARGS__).FIELD, 42)

// How to read the bodies: the spaces group the digits by field, and the high byte comes first, so
// 0000002A is 42. Two digits are one byte, eight are a four-byte number. Four digits are a
// two-byte number, the count of a list or the length of a string. A one-character string therefore
// has six digits: 000164 is the length 1 and the letter d.
TEST(ActivityFrames, OfTheIntentionFamily) {
  // Two lists are nested here. The first 0001 opens rewards and the second opens rewardDetails;
  // the bytes after the 42 finish the detail, then the reward around it, then the message.
  EXPECT_FIELD(rewards.at(0).rewardDetails.at(0).amount, GC_INTENTIONB_DETAIL, 9709,
               "00004E36 00000002 000164 01 0001 000174 01 02 0001 03 000169 0000002A 0000 000162 0000 "
               "000161 000174 0000003C 000162 0000");
  // preciousReward is a single record, not a list, so heroDetail is the only step of the path that
  // takes an index.
  EXPECT_FIELD(preciousReward.heroDetail.at(0).hireCost, GC_LUCKY_LOTTERY_PANEL, 19007,
               "00000001 0000003C 01 01 000A 00000005 FF 0001 02 000169 00016E 00000003 01 0000 00000007 "
               "00016E 01 000164 0001 00000009 00016E 0001 00000002 00000003 0004 01 00000005 000173 000173 "
               "0001 00000006 00000007 00016E 000173 0000 00000050 00000051 00000001 00016E 00 0003 0000002A "
               "000161 000162 000163 000164 0000 0000 00016E 0000");
  // The two groups of sixteen digits are eight-byte numbers. 0000000100000004 is 4294967296 + 4 =
  // 4294967300, which does not fit in 32 bits; a four-byte read would leave half of it for the
  // next field.
  EXPECT_FIELD(needGold, GC_MUNIU_PANEL, 13926,
               "00000001 000174 00000002 00000003 0000000100000004 0000000100000005 00000001 00000002 "
               "00000003 00000004 0000003C 0001 00000000 00000002" REWARDS "00000002 0000" REWARDS
               "00000001 00 0000002A 0000");
  // The 42 is in the second list. The element of the first, with its own rewards, has to be
  // consumed down to its last byte, or the count of accumulateRewardInfos is read from the wrong
  // place.
  EXPECT_FIELD(accumulateRewardInfos.at(0).percent, GC_CURRENCY_UP_PANEL, 20542,
               "000174 00000001 0000003C 00000002 00000003 00000004 000164 0001 00000005" REWARDS
               "01 0000 0001 00000006" REWARDS "0000000A 0000002A 00000001 0000 0000");
  EXPECT_FIELD(taskInfo.at(0).taskGoalInfo.at(0).integral, GC_DISCOUNTSHOP_TASK_INTENTION, 9741,
               "00000001 00000002 0000003C 0001 00000003 0000000100000004 00016E 000164 0001 0000002A "
               "0000000100000005 0000 0000 0000");
}

TEST(DoubleWheel, HasNoEndUnlessItsExtraInformationNamesOne) {
  // The value -1 stands for no end. Text that is not JSON gives it, and so does JSON without the
  // seconds key, whereas an explicit 0 must stay 0 and not be taken for a missing value.
  const std::pair<const char*, i32> cases[] = {
      {"", -1}, {"{}", -1}, {"no JSON", -1}, {R"({"seconds":0})", 0}, {R"({"seconds":90})", 90}};
  // The loop goes on after a mismatch, so the text is printed to show which case it was.
  for (auto [extraInfo, seconds] : cases)
    EXPECT_EQ(secondsOf({.extraInfo = extraInfo}), seconds) << extraInfo;
}

TEST(ActivityFrames, OfTheLotteries) {
  EXPECT_FIELD(
      jiaNianHuaBonusArr.at(0).needSelfCost, GC_JIANIANHUA_PANEL, 13875,
      "00000001 00000002 0000003C 00000004 0002 00000005 00000006 00000007 0001 00000008 00016E" REWARDS
      "0000002A 00000001 0000 0000");
  EXPECT_FIELD(items.at(0).fragmentConsume, GC_EGG_FRAGMENT_EXCHANGE_PANEL, 15076,
               "00000001 00000002 0000003C 0001 00000003" REWARDS
               "00016E 01 00000004 01 00000005 0000002A 00000006 0000 0000");
  // Five more numbers, 7 to 11, follow the task list. Their values are not compared, but they must
  // be read for the body to come out even.
  EXPECT_FIELD(taskList.at(0).taskMaxNum, GC_TOKEN_COLLECTION_PANEL, 16884,
               "00000001 02 00000003 0001 00000004" REWARDS
               "00000001 0000 0000003C 0001 00000005 00016E 000164 0000002A 00000006 0000 00000007 00000008 "
               "00000009 0000000A 0000000B 0000");
  EXPECT_FIELD(coinCost, GC_PRIZE_POOL_PANEL, 16036,
               "00000001 0000003C 0001 00000002" REWARDS "00000001 0000 00000003 0000002A 00000004 02 0000");
  // An item has the same layout as in the fragment exchange above: the cost comes after the
  // rewards, a string and two pairs of a byte and a number.
  EXPECT_FIELD(items.at(0).fateConsume, GC_SEVEN_STARS_WISH_EXCHANGE_PANEL, 14758,
               "00000001 00000002 00000003 0001 00000004" REWARDS
               "00016E 01 00000005 01 00000006 0000002A 00000007 0000 0000");
  // The first 0001 covers just one item. The item starting with 02 has the same shape but no count
  // in front of it, so it is a field of its own and not a second element.
  EXPECT_FIELD(extraReward.at(0).levelReward, GC_DRAGON_TREASURE, 11278,
               "0001 01 000169 00016E 00000002 0000 02 000169 00016E 00000003 0000 00000004 00000005 0001 "
               "000164 00000006 0001 00000007 0000002A 0000 00000008 0000");
  EXPECT_FIELD(
      resultIndex, GC_SECRET_TREASURE_PANEL, 18633,
      "00000001 0001 00000002 00000003 00016E 00000004 00000005 0000 000174 0000003C 01 00000006 00000007 "
      "00000008 00000009 0000002A 00016E 0000000A 0001 0000000B 0000000C 00000001 0000 0000");
  EXPECT_FIELD(buyTicketInfos.at(0).ticketCount, GC_SHENG_DIAN_HAO_LI_PANEL, 20917,
               "00023630 00000001 00000002 00000003 0001 00000004 00000005" REWARDS
               "00000006 0000 0001 00000007 00000001 00000008 0000002A" REWARDS "0000 0000");
}

TEST(ActivityFrames, OfTheFestivals) {
  // A lap is the element of the second list. Its rewards come before the 42, so a wrong size for a
  // reward would shift fateDiceReward.
  EXPECT_FIELD(lapInfos.at(0).fateDiceReward, GC_TREASURE_RAIDER_DICE_PANEL, 19800,
               "0000003C 00000001 00000002 00000003 00000004 00000005 00000006 01 00000007 00000008 0001 "
               "00000001 01 00" REWARDS "000164 0000 0001 00000009 00016C 00000001 01" REWARDS
               "0000002A 000164 0000 0000");
  EXPECT_FIELD(scheduleRewardInfos.at(0).targetSchedule, GC_PTTQ_PANEL, 20016,
               "0000003C 0000003D 01 00000002 00000003" REWARDS
               "0001 00000001 00000004 00000005 00000006 0000 0001 00000007 0000002A 00000001" REWARDS
               "000164 0000 00000008 00000009 0000");
  EXPECT_FIELD(seniorReward.at(0).score, GC_HUAN_QING_BAO_DIAN_PANEL, 20807,
               "00023630 00000001 00000002 00000003 01 00000001 00000004 00 000169 00000005 01 0000 0001 "
               "00000006 00000002 00000001" REWARDS "0000002A 00000001 0000 0000");
  // The last two lists have similar elements. The one starting with 7 goes on to 1 and its
  // rewards, while the one starting with 8 has the 42 in between, so their records cannot be
  // exchanged.
  EXPECT_FIELD(cumulativeConnectionBonuses.at(0).cumulativeNum, GC_CELEBRATION_TREASURE_HUNTS_PANEL, 19217,
               "0000003C 01 0001 0000001B 0002 00000003 00000004 00016E 000164 00000005 00000006" REWARDS
               "0001 00000001 0000 0001 00000007 00000001" REWARDS
               "0000 0001 00000008 0000002A 00000001" REWARDS "0000 01 0000");
}

TEST(ActivityFrames, OfTheTimedActivities) {
  // Four digits are not always a count. The 0002 at the start and the 0003 inside the reward are
  // plain two-byte numbers; the lists begin at the two 0001.
  EXPECT_FIELD(
      rewards.at(0).briefs.at(0).value, GC_CHALLENGE_REWARD_PANEL, 9141,
      "0002 0000003C 000174 0001 02 0003 00000004 00016E 0001 01 03 000169 0000002A 0000 01 0000 00 0000");
  // A result goes on after its inner list: 9, 10 and 1 belong to the race result, not to the
  // action.
  EXPECT_FIELD(raceResults.at(0).actions.at(0).totalDistance, GC_HORSE_RACE_REPORT, 14974,
               "000003E8 00000001 0001 00000002 00016E 00000003 0001 00000004 00000005 00000006 00000007 "
               "0000002A 00000008 0000 00000009 0000000A 00000001 0000 0000");
  EXPECT_FIELD(mineDetailInfo.at(0).needWorkerNum, GC_MINING_PANEL, 13027,
               "0000003C 00000001 00000002 00000003 0001 00000004 00000005 0001 0000 0001 00000004 00016E "
               "00000006 00000007 0000002A 00000003 00000008 0000 0000");
  // 000135 is a string holding the digit 5, although it stands between the numbers 4 and 6.
  EXPECT_FIELD(drinkingHeros.at(0).halfBodyID, GC_DRINKING_GAME_PANEL_INFO, 12395,
               "00000001 00000002 00000003 00000004 000135 0001 00000006 00000003 00000007 00016E 00000008 "
               "0000002A 01 0000" REWARDS "00000001 00000002 0000");
  EXPECT_FIELD(openTimesRewards.at(0).needOpenTimes, GC_HAN_STOREHOUSE_PANEL, 17260,
               "0000003C 00000001 00000002 000163 00000003 00000004 0001 00000005 0000002A" REWARDS
               "00000001 0000 000131 0000");
  // The 42 is the first field of the inner element, directly after the count.
  EXPECT_FIELD(bestResultList.at(0).results.at(0).topicNum, GC_PAPER_TALK_RECORD_PANEL, 17107,
               "00000000 0001 00000001 00000002 00000003 00000004 00000005 0001 0000002A 000171 000161 "
               "00000001 0000 0000 0000");
  // Four strings in a row come before the 7 and the 42 of a task; leaving one out would shift both
  // by three bytes.
  EXPECT_FIELD(
      taskInfos.at(0).comeBackCoin, GC_PLAYER_COMEBACK_TASK_PANEL, 14195,
      "00000001 00000002 00000003 0000003C 0001 00000004 00000001 00000005" REWARDS
      "00000064 0000 0001 00000006 00016E 000164 000174 000173 00000007 0000002A 00000001 0000 0000");
  // Three lists deep: a state holds cities, and a city holds rewards. The 42 is read before the
  // innermost list, which the complete read then covers.
  EXPECT_FIELD(stateRewards.at(0).cityRewards.at(0).cityId, GC_COUNTRY_TREASURE_PANEL, 14139,
               "00000001 00000002 0001 00000001 0000003C 0001 0000002A 000163" REWARDS
               "00000001 0000 000131 0000 0000");
}

TEST(ActivityFrames, OfTheRewards) {
  EXPECT_FIELD(battleTokenTaskWeek.at(0).battleTokenTaskList.at(0).taskConditionNum,
               GC_BATTLE_TOKEN_TASK_PANEL, 18322,
               "00000008 00000001 00 0001 00000001 00000002 00000003 01 0001 00000004 00000005 000164 "
               "00000006 0000002A 00000001" REWARDS "0000 0000 0000");
  // Here 3 and 100 both take four bytes, so REWARDS, which writes 0003 in two, would not fit.
  EXPECT_FIELD(dailyBonusList.at(0).iconId, GC_ASK_DAILY_BONUS_NEW, 4444,
               "0001 00000003 00000064 0000002A 0000 00000002 00000004 0000");
  EXPECT_FIELD(superReward.at(0).cbType, GC_CONTINUOUS_BONUS_PANEL, 18740,
               "0000003C 00000001 00000002 00000003 00000001 0000 0001 00000001 0000002A 00000001" REWARDS
               "0000 01 0000003D 0000");
  // Two lists of one element each, not one list of two: each REWARDS brings its own count.
  EXPECT_FIELD(countDown, GC_OLGIFT_PANEL, 16517, "000164" REWARDS REWARDS "0000002A 00000003 00000001 0000");
  // Two counts meet at the start, because buffs is the first field of a reward: the first 0001 is
  // for rewards, the second for buffs.
  EXPECT_FIELD(rewards.at(0).buffs.at(0).effectTime, GC_WORLD_REWARD_PANEL, 14648,
               "0001 0001 00000001 0000002A 0000" REWARDS "00000002 0000 00000001 0000");
  EXPECT_FIELD(blessRewardTypes, GC_BLESS_PANEL, 16461,
               "00000001 00000002 00000007 01" REWARDS REWARDS "000164 00000003 0000002A 0000");
  EXPECT_FIELD(activateLevel, GC_CHONGZHI_EXTRA_PANEL, 17683,
               "00000001 00016E 000173 00000002 00000003 00000004 00000001 000172 00000002 0000002A 0000");
  EXPECT_FIELD(rewards.at(0).rechargeAmount, GC_VIP_REBATE_INFO, 18210,
               "00000001 0001 0000002A 01" REWARDS "0000 0000003C 0000");
  // These rewards are a different record from the one in REWARDS: a four-byte number and a string
  // come before the amount.
  EXPECT_FIELD(aims.at(0).rewards.at(0).amount, GC_AIM_SIGN, 10612,
               "00000001 000164 0001 00000002 01 00000003 0001 00000004 000169 0000002A 0000 0000 0000");
  // The states are single bytes, so the 42 is just 2A. It is the second of two, which shows that
  // the list advances by one byte per element.
  EXPECT_FIELD(states.at(1), GC_CR_BONUS_INFOS, 9143, "01 0000003C" REWARDS "0002 01 2A 0000");
  EXPECT_FIELD(gears.at(0).gold, GC_GET_GRADE_FUND_PANEL, 18793,
               "00000001 00000002 0000003C 00000003 000164 00000004 0001 00000005 00000006 0000002A 00000001 "
               "0000 0000");
  // bag is one record inside the message, so no count comes before its cost.
  EXPECT_FIELD(bag.cost, GC_LIMIT_SALE_BAG_DELTAIL, 11754,
               "00000001 00000002 0000002A 0000003C" REWARDS "0000 0000");
  // leftDay takes two bytes, hence 002A; the three fields before it take one byte each.
  EXPECT_FIELD(leftDay, GC_VIP_BIRTHDAY_INFO, 18157, "0C 1F 00 002A" REWARDS "0000003C 0000");
  // Three lists follow one another, each with an element of another shape, and the 42 is in the
  // third.
  EXPECT_FIELD(rewardList.at(0).distRate, GC_IMPERIAL_WAY_PANEL, 17468,
               "00000001 00000002 00000003 000164 0000003C 0001 00000001 00000001 0000 0001 00000002 00016E "
               "0000 0001 00000004 000164" REWARDS "00000005 0000002A 00000001 0000 0000");
  EXPECT_FIELD(tagInfoList.at(0).tagId, GC_REWARD_ASSISTANT_FACTORY, 19641,
               "0001 00016E 000169 00000002 0000 0001 000174 0000002A 01 0000 0000");
}

TEST(ActivityFrames, OfTheQuests) {
  // 000136 and 000131 are strings with the digits 6 and 1, not numbers.
  EXPECT_FIELD(quests.at(0).newbieSteps.at(0).autoJumpTime, GC_QUEST_LIST, 3305,
               "0001 0001 00000002 000174 000164" REWARDS
               "0002 000136 000131 01 00000003 0001 00000004 0000002A 00000003 0001 000170 0000 0000 0000");
  EXPECT_FIELD(boxInfos.at(0).percent, GC_BAOJIAN_TASK_PANEL, 20438,
               "0001 00000001 00016E 000174 000173" REWARDS
               "00000002 000169 0000 0001 00000003 000174 0000002A" REWARDS "00000001 0000 0000");
  // day is a two-byte number. Written as 0000002A it would be read as 0, and the rest of the body
  // would be shifted by two bytes.
  EXPECT_FIELD(
      signBonuses.at(0).day, GC_MONTH_SIGN_PANEL_INFO, 12177,
      "07EA 000C 001A 001F 0002 00000003 00000064 0001 00000005 01 00 0001 00000006 002A 01 00" REWARDS
      "0000 0000");
  // 0003 00000064 0000 near the start is the element of REWARDS without the count: one reward as a
  // plain field, not a list of rewards.
  EXPECT_FIELD(continuousInfos.at(0).percent, GC_NEW_SIGN_PANEL, 20229,
               "00000005 0003 00000064 0000 00000002 01 00000003 0001 00000002 00000001" REWARDS
               "0000 0001 00000004 00000007 00000001" REWARDS "0000002A 0000 0000");
  // Much follows the 42: the rest of the task, a second list, the numbers 2 and 9, and 0001 with a
  // single 100.
  EXPECT_FIELD(taskList.at(0).taskGoalNum, GC_HONOR_HALL_TASK_PANEL, 16991,
               "00000001 00000002 00000003 01 00000004 000174 00000005 0001 00000006 00016E 000164 00000007 "
               "0000002A 00000008" REWARDS
               "00000001 0000 0001 00000001 00000001 0000 00000002 00000009 0001 00000064 0000");
  EXPECT_FIELD(tasks.at(0).nowStage, GC_WEEK_TASK_PANEL, 19376,
               "00000001 0000003C 00 0001 00000002 000164" REWARDS
               "00000001 00000064 0000 0001 00000003 00016E 000164 00000004 000163 000173 00000001" REWARDS
               "00000005 0000002A 00000006 0000 0000");
  EXPECT_FIELD(taskInfos.at(0).taskType, GC_PERSONAL_TASK_PANEL, 20065,
               "00 000131 000169 00000002 00000003 01" REWARDS
               "000164 0001 00000004 00016E 000164 0000002A 000163 000173 00000001" REWARDS "0000 0000");
  // Four separate bytes stand between the rewards and the 42. Together they are as wide as one
  // number, so the length of the body alone would not tell the two apart.
  EXPECT_FIELD(quests.at(0).curCount, GC_DAILY_QUEST_LIST, 11065,
               "0001 00000001 00016E 000164" REWARDS "01 00 01 00 0000002A 00000002 0000 00000003 0000");
  // The body starts with an eight-byte number, 4294967296 + 2 = 4294967298. task is a single
  // record with two reward lists and two further lists, and taskHeros is the last of them.
  EXPECT_FIELD(
      task.taskHeros.at(0).heroIcon, GC_HOTKEY_DISPATCH_TASK, 19275,
      "0000000100000002 00016E 000164 00000003 00000004 00000005 00000006 00000007 000169 00000002" REWARDS
          REWARDS
      "0001 00000008 00000001 00000009 000163 000173 01 0000 0001 0000000A 00016E 0000002A 00000004 0000 "
      "0000 0000");
  EXPECT_FIELD(strategies.at(0).type, GC_STRATEGY_LIST, 9485, "0001 000169 0000002A 000174 000175 0000 0000");
  // rewards occurs at two levels, so two counts meet again. In the inner element the string
  // follows the amount, unlike in the aims above, where it comes first.
  EXPECT_FIELD(rewards.at(0).rewards.at(0).amount, GC_COUNTRY_TOTEMS_TASK_RANK, 14038,
               "00000001 00016E 000164 0001 000163 00000002 00000003 0000 0001 0001 00000004 00000005 "
               "0000002A 000169 0000 0000 00000006 00000007 0000");
  // The 0002 counts the numbers 5 and 42, so index 1 is the 42.
  EXPECT_FIELD(events.at(0).bonusBParms.at(1), GC_EVENT_INFOS, 11436,
               "0001 00000001 00000002 00000003 000003E9 0000003C 00016E 00000003 000161 0001 00000004 "
               "000162 0002 00000005 0000002A 0000 0000");
  // The first list has a similar start, but citys is the second one, after two strings of the
  // message itself.
  EXPECT_FIELD(citys.at(0).cityId, GC_WORLD_MISSION_PANEL, 17998,
               "00000001 00000002 0001 00000001 00016E 00000003 00000002 0000 00016E 000164 0001 0000002A "
               "000163 00000004 00000001 0000" REWARDS "000172 0000");
  EXPECT_FIELD(unread, GC_PEOPLE_SENTIMENT_TASK_PANEL, 17950,
               "00000001 00016E 000164 00000002 00000003 00000004" REWARDS "0000002A 0000");
}

}  // namespace
}  // namespace game
