#pragma once
#include "game/net/family.h"
#include "game/net/states.h"

namespace game {

// Whether its affairs are still awaited or under way.
namespace FiefType {
inline constexpr i32 GONE = 0, WAITING = 1, UNDER_WAY = 2;
}

// A fief on the map.
struct FiefDataData {
  i32 cityId = 0;
  Long charId;
  Text charName;
  i32 fiefType = 0;  // FiefType
  i16 country = 0;
  i32 countDown = 0;
  Extra extraInfo;
  FIELDS(cityId, charId, charName, fiefType, country, countDown, extraInfo)
};

// A fief as its owner sees it.
struct FiefInfoData {
  i32 cityId = 0;
  Text cityName;
  i32 fiefType = 0;  // FiefType
  i16 country = 0;
  i32 countDown = 0;
  List<BonusInfoData> randomBonus;
  List<BonusInfoData> basicBonus;  // the products to choose from
  i32 output = 0;                  // the bonusType of the chosen one
  i32 rewardState = 0;             // RewardState
  i32 unitTime = 0;
  i32 totalTime = 0;
  Extra extraInfo;  // "fiefTimes" of "maxFiefTimes"
  FIELDS(cityId, cityName, fiefType, country, countDown, randomBonus, basicBonus, output, rewardState,
         unitTime, totalTime, extraInfo)
};

struct FiefAssistorData {
  Long charId;
  i32 icon = 0;
  Text name;
  Extra extraInfo;
  FIELDS(charId, icon, name, extraInfo)
};

namespace FiefCGMessage {
// Provisional: widths as in the answers.
REQUEST(15529, CG_FIEF_INFO, i32 cityId);
REQUEST(15531, CG_FIEF_EXECUTE_AFFAIRS, i32 cityId, i32 output);
REQUEST(15533, CG_FIEF_ASSIST, i32 cityId);
REQUEST(15535, CG_FIEF_REWARD, i32 cityId);
}  // namespace FiefCGMessage

namespace FiefGCMessage {
REPLY(15527, GC_FIEF_LIST, List<FiefDataData> fiefs, Extra extraInfo);
REPLY(15528, GC_FIEF_UPDATE, List<FiefDataData> fiefs, Extra extraInfo);
REPLY(15530, GC_FIEF_INFO, FiefInfoData fief, Extra extraInfo);
REPLY(15532, GC_FIEF_ASSIST_INFO, i32 cityId, Markup ownerInfo, List<BonusInfoData> bonusInfo,
      List<FiefAssistorData> assistor, Markup rewardInfo, Extra extraInfo);
REPLY(15534, GC_FIEF_REWARD_STATE, i32 cityId, i32 rewardState, Extra extraInfo);
}  // namespace FiefGCMessage

namespace ApplicationCMD {
using namespace FiefGCMessage;
}  // namespace ApplicationCMD
}  // namespace game
