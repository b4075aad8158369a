#pragma once
#include "game/net/family.h"
#include "game/net/message/world.h"

namespace game {

// The head of the hero who guards a city.
struct DreamlandCityInfoData {
  i16 cityID = 0;
  i32 heroHeadId = 0;
  Extra extraInfo;
  FIELDS(cityID, heroHeadId, extraInfo)
};

struct PreCityInfoData {
  i32 cityId = 0;
  Text cityName;
  i8 alreadyHave = 0;
  Extra extraInfo;
  FIELDS(cityId, cityName, alreadyHave, extraInfo)
};

struct ProgressRewardData {
  i32 cityNum = 0;  // cities to hold
  i32 rewardState = 0;
  List<BonusInfoData> bonusInfos;
  Extra extraInfo;
  FIELDS(cityNum, rewardState, bonusInfos, extraInfo)
};

struct CityPreviewData {
  i32 cityId = 0;
  Text cityName;
  Text heroName;
  i32 cityState = 0;            // 0: not held
  i32 treasureRewardState = 0;  // 1: its box can be opened
  Extra extraInfo;
  FIELDS(cityId, cityName, heroName, cityState, treasureRewardState, extraInfo)
};

namespace DreamlandCGMessage {
REQUEST(CG_DREAM_LAND_MOVE, i32 grade, i16 targetCityID, List<i16> passByCities);
REQUEST(CG_DREAM_LAND_START_MOVE, i32 grade, i16 targetCityID);
REQUEST(CG_ENTER_DREAM_LAND_MAP, i32 grade);
REQUEST(CG_DREAM_LAND_CITY_INFO, i32 grade, i32 cityId);
REQUEST(CG_DREAM_LAND_REQUEST_BATTLE_INFO, i32 grade, i32 cityId);
REQUEST(CG_DREAM_LAND_CLICK_TREASURE, i32 grade, i32 cityId);
REQUEST(CG_DREAM_LAND_RECEIVE_TREASURE, i32 grade, i32 cityId);
REQUEST(CG_DREAM_LAND_PROGRESS_REWARD, i32 grade);
REQUEST(CG_DREAM_LAND_RECEIVE_PROGRESS_REWARD, i32 grade, i32 cityNum);
REQUEST(CG_DREAM_LAND_CITY_PREVIEW, i32 grade);
REQUEST(CG_DREAM_LAND_CITY_RETREAT, i32 grade);
}  // namespace DreamlandCGMessage

namespace DreamlandGCMessage {
// Provisional: which value is which, in these five.
REPLY(GC_ENTER_DREAM_SYNC_CHARACTER, i32 grade, Long charId, i32 cityId, i32 country, Extra extraInfo);
REPLY(GC_DREAM_LAND_START_MOVE, i32 grade, i16 fromCityID, i16 targetCityID, Extra extraInfo);
REPLY(GC_ENTER_DREAM_LAND_MAP, List<WorldCityInfoData> cities, List<DreamlandCityInfoData> heads, i32 grade,
      i32 currentCityID, i32 initCityId, Text gradeName, i32 leftNum, i32 maxNum, i32 haveCityNum,
      i8 progressReward, Extra extraInfo);
REPLY(GC_ENTER_DREAM_PASS, i32 grade, i8 isPassed, i8 hasNextGrade, Extra extraInfo);
REPLY(GC_DREAM_LAND_STOP_MOVE, i32 grade, Long charId, i32 cityId, Extra extraInfo);
REPLY(GC_ENTER_DREAM_TREASURE, i32 grade, List<i32> treasureIds, Extra extraInfo);
REPLY(GC_DREAM_LAND_CITY_INFO, i32 grade, Text country, i32 heroHeadId, Text heroName, List<Text> limit,
      List<PreCityInfoData> preCityInfo, List<BonusInfoData> bonuses, i8 haveCity, i32 terrain, Text cityName,
      Extra extraInfo);
REPLY(GC_DREAM_LAND_CLICK_TREASURE, i32 grade, i32 canReceive, i32 cityId, Text cityName,
      List<BonusInfoData> bonuses, Extra extraInfo);
REPLY(GC_DREAM_LAND_PROGRESS_REWARD, i32 grade, List<ProgressRewardData> progressReward, Extra extraInfo);
REPLY(GC_DREAM_LAND_CITY_PREVIEW, i32 grade, List<CityPreviewData> previews, Extra extraInfo);
}  // namespace DreamlandGCMessage

namespace ApplicationCMD {
using namespace DreamlandGCMessage;
}
}  // namespace game
