// The country's five tasks and its pool of red packets.
#pragma once
#include "game/net/family.h"

namespace game {

struct CountryTotemsTaskInfoData {
  i32 taskId = 0;
  i32 icon = 0;
  i32 star = 0;
  i8 finished = 0;  // 1: finished
  i8 existReward = 0;
  Extra extraInfo;
  FIELDS(taskId, icon, star, finished, existReward, extraInfo)
};

struct CountryTotemsTaskRankCharData {
  Text charName;
  i32 level = 0;
  i32 finishNum = 0;
  Extra extraInfo;
  FIELDS(charName, level, finishNum, extraInfo)
};

struct TotemsRankRewardData {
  i32 prizeType = 0;
  i32 prizeId = 0;
  i32 amount = 0;
  Text icon;
  Extra extraInfo;
  FIELDS(prizeType, prizeId, amount, icon, extraInfo)
};

struct CountryTotemsTaskRankRewardsData {
  List<TotemsRankRewardData> rewards;
  Extra extraInfo;
  FIELDS(rewards, extraInfo)
};

struct RedPacketDetailData {
  Text charName;
  i32 getGoldNum = 0;
  Text time;
  i8 bestLuck = 0;
  Extra extraInfo;
  FIELDS(charName, getGoldNum, time, bestLuck, extraInfo)
};

namespace CountrytotemsCGMessage {
REQUEST(14032, CG_REQ_COUNTRY_TOTEMS_PANEL);
REQUEST(14039, CG_COUNTRY_TOTEMS_RED_PACKET_DETAILS);
REQUEST(14042, CG_COUNTRY_TOTEMS_REWARD_REDPACKET);
// Provisional: these four name their task as the panel does.
REQUEST(14034, CG_COUNTRY_TOTEMS_TASK_DETAILS, i32 taskId);
REQUEST(14036, CG_COUNTRY_TOTEMS_TASH_BRUSH_STAR, i32 taskId);
REQUEST(14037, CG_COUNTRY_TOTEMS_TASK_RANK, i32 taskId);
REQUEST(14041, CG_COUNTRY_TOTEMS_TASK_REWARD, i32 taskId);
}  // namespace CountrytotemsCGMessage

namespace CountrytotemsGCMessage {
// goldCount is the whole pool, goldNum the player's share (0: not grabbed yet).
REPLY(14033, GC_COUNTRY_TOTEMS_PANEL, List<CountryTotemsTaskInfoData> taskList, i8 tasking, i32 countDown,
      i32 goldCount, i32 redPacketNum, i32 redPacketLeftNum, i32 goldNum, i8 isActivate, Extra extraInfo);
// Provisional: only the widths of these two are known; the names are what the detail view needs.
REPLY(14035, GC_COUNTRY_TOTEMS_TASK_DETAILS, i32 taskId, i32 icon, Text name, i32 star, Text desc,
      i32 finishNum, i32 goalNum, i32 brushCost, List<BonusInfoData> rewards, i32 myFinishNum, i32 myGoalNum,
      i8 existReward, Extra extraInfo);
REPLY(14038, GC_COUNTRY_TOTEMS_TASK_RANK, i32 taskId, Text name, Text desc,
      List<CountryTotemsTaskRankCharData> ranks, List<CountryTotemsTaskRankRewardsData> rewards, i32 myRank,
      i32 myFinishNum, Extra extraInfo);
REPLY(14040, GC_COUNTRY_TOTEMS_RED_PACKET_DETAILS, i32 redPacketNum, i32 redPacketLeftNum, i32 goldNum,
      List<RedPacketDetailData> grabs, Extra extraInfo);
}  // namespace CountrytotemsGCMessage

namespace ApplicationCMD {
using namespace CountrytotemsGCMessage;
}
}  // namespace game
