#pragma once
#include "game/net/family.h"
#include "game/net/states.h"

namespace game {

struct HonorHallTaskInfoData {
  i32 taskId = 0;
  Text taskName;
  Text taskDesc;
  i32 goldCost = 0;
  i32 taskGoalNum = 0;
  i32 finishedNum = 0;
  List<BonusInfoData> rewards;
  i32 rewardState = 0;  // Provisional: RewardState
  Extra extraInfo;
  FIELDS(taskId, taskName, taskDesc, goldCost, taskGoalNum, finishedNum, rewards, rewardState, extraInfo)
};

struct HonorHallIntegralBoxData {
  i32 boxId = 0;
  i32 state = 0;  // RewardState
  Extra extraInfo;
  FIELDS(boxId, state, extraInfo)
};

struct HonorHallCommodityData {
  i32 commodityId = 0;
  Text commodityName;
  i32 needHonor = 0;
  i32 pictureId = 0;
  i32 namePictureId = 0;
  i8 unique = 0;
  i8 have = 0;
  Text description;
  List<BonusInfoData> rewards;
  Extra extraInfo;
  FIELDS(commodityId, commodityName, needHonor, pictureId, namePictureId, unique, have, description, rewards,
         extraInfo)
};

// An offer of honour fragments.
struct HonorChipData {
  i32 id = 0;
  List<BonusInfoData> rewards;
  i32 price = 0;
  i32 discount = 0;  // Provisional: the percentage of the usual price
  Extra extraInfo;
  FIELDS(id, rewards, price, discount, extraInfo)
};

namespace HonorhallCGMessage {
REQUEST(16990, CG_HONOR_HALL_TASK_PANEL);
REQUEST(16992, CG_HONOR_TASK_REWARD, i32 taskId);
REQUEST(16993, CG_HONOR_HALL_SHOP_PANEL);
REQUEST(16995, CG_HONOR_HALL_BUY_HONOR_PANEL);
REQUEST(16997, CG_HONOR_HALL_INTEGRAL_BOX_SHOW, i32 boxId);
REQUEST(16999, CG_HONOR_INTEGRAL_BOX_REWARD, i32 boxId);
}  // namespace HonorhallCGMessage

namespace HonorhallGCMessage {
// integralMax 1: the points are full. integralPro: up to which chest the track is lit.
// Provisional: only the widths of the nine single values are known.
REPLY(16991, GC_HONOR_HALL_TASK_PANEL, i32 honorHallSkinId, i32 integral, i32 honorCount, i8 integralMax,
      i32 taskTypeId, Text taskType, i32 goldMultiple, List<HonorHallTaskInfoData> taskList,
      List<HonorHallIntegralBoxData> boxList, i32 integralPro, i32 unread, List<i32> integralList,
      Extra extraInfo);
REPLY(16994, GC_HONOR_HALL_SHOP_PANEL, i32 honorCount, List<HonorHallCommodityData> commodityList,
      Extra extraInfo);
REPLY(16996, GC_HONOR_HALL_BUY_HONOR_PANEL, List<HonorChipData> offers, Extra extraInfo);
REPLY(16998, GC_HONOR_HALL_INTEGRAL_BOX_SHOW, HonorHallIntegralBoxData honorIntegralList,
      List<BonusInfoData> bonuses, Extra extraInfo);
}  // namespace HonorhallGCMessage

namespace ApplicationCMD {
using namespace HonorhallGCMessage;
}
}  // namespace game
