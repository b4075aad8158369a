#pragma once
#include "game/net/message/activity.h"

namespace game {

struct CountryRaidCityInfoData {
  i32 cityId = 0;
  i8 onAttack = 0;
  i32 leftTime = 0;
  i32 scale = 0;     // per cent
  i8 clearFlag = 0;  // the raid is over
  i8 onPrepare = 0;  // no automatic battle may run there
  Extra extraInfo;
  FIELDS(cityId, onAttack, leftTime, scale, clearFlag, onPrepare, extraInfo)
};

// Provisional.
namespace BootyState {
inline constexpr i8 TAKEN = 3;
}

struct BootyInfoMsgData {
  i32 bootyId = 0;
  i32 scale = 0;
  List<BonusInfoData> bonuses;
  i8 applyState = 0;  // BootyState
  i32 applyCount = 0;
  Text recieveName;  // empty until it is given away
  Extra extraInfo;
  FIELDS(bootyId, scale, bonuses, applyState, applyCount, recieveName, extraInfo)
};

// Somebody who asks for a piece of the booty.
struct ApplyInfoMsgData {
  Long charId;
  Text name;
  Long kill;
  Extra extraInfo;
  FIELDS(charId, name, kill, extraInfo)
};

namespace RaidStep {
inline constexpr i8 AWAITED = 1, UNDER_WAY = 2, OVER = 3;
}

namespace CountryraidCGMessage {
REQUEST(12761, CG_COUNTRY_RAID_PANEL);
REQUEST(12765, CG_COUNTRY_RAID_BOOTY);
REQUEST(12766, CG_COUNTRY_RAID_REWARD);
REQUEST(12770, CG_BOOTY_DISTRIBUTE, Long charId, i32 bootyId);
REQUEST(12774, CG_COUNTRY_RAID_CITY);
// Provisional: what these five carry.
REQUEST(12764, CG_COUNTRY_RAID_OPEN);
REQUEST(12768, CG_BOOTY_APPLY_LIST, i32 bootyId);
REQUEST(12771, CG_BOOTY_REWARD, i32 bootyId);
REQUEST(12772, CG_BOOTY_APPLY, i32 bootyId);
REQUEST(12773, CG_BOOTY_GIVE_IP, i32 bootyId);
}  // namespace CountryraidCGMessage

namespace CountryraidGCMessage {
REPLY(12760, GC_COUNTRY_RAID_CITY, List<CountryRaidCityInfoData> raidCities, Extra extraInfo);
// raidStep: RaidStep.
REPLY(12763, GC_COUNTRY_RAID_PANEL, i8 countryLevel, i8 country, Text situation, i32 cityId, Text cityName,
      i8 raidStep, i32 scale, i32 openLeftTime, i32 attackLeftTime, Text desc, Long targetKill,
      Long killTotal, i8 result, CharacterRankInfoData rankInfo, Extra extraInfo);
REPLY(12767, GC_BOOTY_PANEL, i32 availableCount, i32 total, Long killCount,
      List<BootyInfoMsgData> bootyInfoes, i32 leftTime, i8 period, Extra extraInfo);
// Provisional: the names in these two.
REPLY(12762, GC_COUNTRY_RAID_BRIEF, i8 raidStep, Text cityName, i32 leftTime, Text desc, Extra extraInfo);
REPLY(12769, GC_BOOTY_APPLY_LIST, i32 bootyId, i32 rank, i8 isKing, i32 leftDistribute,
      List<ApplyInfoMsgData> rankInfoes, Extra extraInfo);
}  // namespace CountryraidGCMessage

namespace ApplicationCMD {
using namespace CountryraidGCMessage;
}  // namespace ApplicationCMD
}  // namespace game
