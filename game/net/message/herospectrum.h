#pragma once
#include "game/net/family.h"

namespace game {

// A group of the table of famous heroes.
struct HeroSpectrumData {
  i32 id = 0;
  Text name;
  i32 totalCount = 0;
  i32 gotCount = 0;
  Extra extraInfo;
  FIELDS(id, name, totalCount, gotCount, extraInfo)
};

struct HeroSpectrumDetailData {
  i32 heroId = 0;
  Text name;
  i32 icon = 0;
  i32 wakeIcon = 0;
  i32 quality = 0;
  i32 benefitType = 0;  // a key of RoleProperties
  float benefitValue = 0;
  i32 wakeBenefitType = 0;
  float wakeBenefitValue = 0;
  i8 effect = 0;  // counts for the group
  i8 wake = 0;
  Extra extraInfo;
  FIELDS(heroId, name, icon, wakeIcon, quality, benefitType, benefitValue, wakeBenefitType, wakeBenefitValue,
         effect, wake, extraInfo)
};

namespace HerospectrumCGMessage {
// Provisional: the arguments stand in the order of their callers, with the widths that the answers give them.
REQUEST(13556, CG_HERO_SPECTRUM_LIST);
REQUEST(13555, CG_HERO_SPECTRUM_DETAIL_LIST, i32 groupId);
}  // namespace HerospectrumCGMessage

namespace HerospectrumGCMessage {
REPLY(13558, GC_HERO_SPECTRUM_LIST, List<HeroSpectrumData> groups, Extra extraInfo);
REPLY(13557, GC_HERO_SPECTRUM_DETAIL_LIST, i32 id, List<HeroSpectrumDetailData> heroes, Extra extraInfo);
}  // namespace HerospectrumGCMessage

namespace ApplicationCMD {
using namespace HerospectrumGCMessage;
inline constexpr Action<List<HeroSpectrumData>> GC_GOD_HERO_TABLE_ALLGROUP{
    "ApplicationCMD_GC_GOD_HERO_TABLE_ALLGROUP"};
inline constexpr Action<i32> GC_GOD_HERO_TABLE_GROUP{"ApplicationCMD_GC_GOD_HERO_TABLE_GROUP"};
}  // namespace ApplicationCMD
}  // namespace game
