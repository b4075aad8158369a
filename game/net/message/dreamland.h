/*
 * Declares the messages of the dreamland map: entering it, moving between cities, viewing a city,
 * and collecting treasures and progress rewards. Each request starts with the grade, and each
 * answer carries it too, so an answer can be matched to the map it belongs to. The map answer
 * sends cities and the heads of their guards as two lists. City ids are i16 in the move messages
 * and i32 in most others, so copying one into a move narrows it.
 */
#pragma once
#include "game/net/family.h"
#include "game/net/message/world.h"
#include "game/net/states.h"

namespace game {

// The head of the hero who guards a city.
struct DreamlandCityInfoData {
  // The key that joins a head to its city; go by this id, not by the place in the list.
  i16 cityID = 0;
  i32 heroHeadId = 0;
  Extra extraInfo;
  FIELDS(cityID, heroHeadId, extraInfo)
};

// A city that goes before another one; alreadyHave tells whether the player holds it.
struct PreCityInfoData {
  i32 cityId = 0;
  Text cityName;
  i8 alreadyHave = 0;
  Extra extraInfo;
  FIELDS(cityId, cityName, alreadyHave, extraInfo)
};

// cityNum is both the threshold and the key: CG_DREAM_LAND_RECEIVE_PROGRESS_REWARD sends it back
// to name the step.
struct ProgressRewardData {
  i32 cityNum = 0;      // cities to hold
  i32 rewardState = 0;  // RewardState
  List<BonusInfoData> bonusInfos;
  Extra extraInfo;
  FIELDS(cityNum, rewardState, bonusInfos, extraInfo)
};

namespace DreamCityState {
inline constexpr i32 NOT_HELD = 0, HELD = 1;
}

// Holding the city and collecting its treasure are two separate states, so one does not imply the
// other.
struct CityPreviewData {
  i32 cityId = 0;
  Text cityName;
  Text heroName;
  i32 cityState = 0;            // DreamCityState
  i32 treasureRewardState = 0;  // RewardState
  Extra extraInfo;
  FIELDS(cityId, cityName, heroName, cityState, treasureRewardState, extraInfo)
};

namespace DreamlandCGMessage {
// Carries the cities passed on the way besides the target, which the start request below does
// without.
REQUEST(18898, CG_DREAM_LAND_MOVE, i32 grade, i16 targetCityID, List<i16> passByCities);
REQUEST(18899, CG_DREAM_LAND_START_MOVE, i32 grade, i16 targetCityID);
REQUEST(18901, CG_ENTER_DREAM_LAND_MAP, i32 grade);
REQUEST(18906, CG_DREAM_LAND_CITY_INFO, i32 grade, i32 cityId);
REQUEST(18908, CG_DREAM_LAND_REQUEST_BATTLE_INFO, i32 grade, i32 cityId);
REQUEST(18909, CG_DREAM_LAND_CLICK_TREASURE, i32 grade, i32 cityId);
REQUEST(18911, CG_DREAM_LAND_RECEIVE_TREASURE, i32 grade, i32 cityId);
REQUEST(18912, CG_DREAM_LAND_PROGRESS_REWARD, i32 grade);
REQUEST(18917, CG_DREAM_LAND_RECEIVE_PROGRESS_REWARD, i32 grade, i32 cityNum);
REQUEST(18914, CG_DREAM_LAND_CITY_PREVIEW, i32 grade);
REQUEST(18916, CG_DREAM_LAND_CITY_RETREAT, i32 grade);
}  // namespace DreamlandCGMessage

namespace DreamlandGCMessage {
// Provisional: which value is which, in these five.
REPLY(18905, GC_ENTER_DREAM_SYNC_CHARACTER, i32 grade, Long charId, i32 cityId, i32 country, Extra extraInfo);
REPLY(18900, GC_DREAM_LAND_START_MOVE, i32 grade, i16 fromCityID, i16 targetCityID, Extra extraInfo);
REPLY(18902, GC_ENTER_DREAM_LAND_MAP, List<WorldCityInfoData> cities, List<DreamlandCityInfoData> heads,
      i32 grade, i32 currentCityID, i32 initCityId, Text gradeName, i32 leftNum, i32 maxNum, i32 haveCityNum,
      i8 progressReward, Extra extraInfo);
REPLY(18904, GC_ENTER_DREAM_PASS, i32 grade, i8 isPassed, i8 hasNextGrade, Extra extraInfo);
REPLY(18918, GC_DREAM_LAND_STOP_MOVE, i32 grade, Long charId, i32 cityId, Extra extraInfo);
REPLY(18903, GC_ENTER_DREAM_TREASURE, i32 grade, List<i32> treasureIds, Extra extraInfo);
// Has the city's name but no cityId, so the receiver must remember which city it asked about.
REPLY(18907, GC_DREAM_LAND_CITY_INFO, i32 grade, Text country, i32 heroHeadId, Text heroName,
      List<Text> limit, List<PreCityInfoData> preCityInfo, List<BonusInfoData> bonuses, i8 haveCity,
      i32 terrain, Text cityName, Extra extraInfo);
// Unlike the city answer it does carry cityId, which together with grade is all that
// CG_DREAM_LAND_RECEIVE_TREASURE needs.
REPLY(18910, GC_DREAM_LAND_CLICK_TREASURE, i32 grade, i32 canReceive, i32 cityId, Text cityName,
      List<BonusInfoData> bonuses, Extra extraInfo);
REPLY(18913, GC_DREAM_LAND_PROGRESS_REWARD, i32 grade, List<ProgressRewardData> progressReward,
      Extra extraInfo);
REPLY(18915, GC_DREAM_LAND_CITY_PREVIEW, i32 grade, List<CityPreviewData> previews, Extra extraInfo);
}  // namespace DreamlandGCMessage

namespace ApplicationCMD {
using namespace DreamlandGCMessage;
}
}  // namespace game
