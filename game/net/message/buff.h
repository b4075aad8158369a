#pragma once
#include "game/net/family.h"
#include "game/net/message/world.h"

namespace game {

// A civil official and the stratagem that he can lay on a city.
struct CivilOfficialData {
  i32 civilTmplId = 0;
  i16 headIcon = 0;
  i32 leftCdTime = 0;
  i32 lifeTime = 0;
  i32 cdTime = 0;
  Text buffName;
  Text buffDesc;
  i16 buffType = 0;
  i32 buffTmplId = 0;
  i32 effectIconId = 0;
  List<i32> suitTerrains;
  i32 cityBelong = 0;   // 1 own cities, 2 those of others, else any
  i32 battleState = 0;  // 0 cities at peace, 1 in battle, else any
  Extra extraInfo;
  FIELDS(civilTmplId, headIcon, leftCdTime, lifeTime, cdTime, buffName, buffDesc, buffType, buffTmplId,
         effectIconId, suitTerrains, cityBelong, battleState, extraInfo)
};

namespace BuffCGMessage {
REQUEST(7228, CG_REQUEST_CIVIL_LIST);
REQUEST(7224, CG_USE_BUFF, i32 civilTmplId, i32 targetId, i32 buffTmplId);
REQUEST(7231, CG_CITY_BUFF_LIST, i32 targetId);
}  // namespace BuffCGMessage

namespace BuffGCMessage {
REPLY(7225, GC_BUFF_ADD, i32 targetId, BuffInfoData buff, Extra extraInfo);
REPLY(7226, GC_BUFF_REMOVE, i32 targetId, i32 buffid, Extra extraInfo);
REPLY(7227, GC_CIVIL_BUFF_LIST, List<CivilOfficialData> civils, Extra extraInfo);
REPLY(7229, GC_CROSS_BUFF_ADD, i32 targetId, BuffInfoData buff, Extra extraInfo);
REPLY(7230, GC_CROSS_BUFF_REMOVE, i32 targetId, i32 buffid, Extra extraInfo);
REPLY(7232, GC_CITY_BUFF_LIST, i32 targetId, List<BuffInfoData> buffs, List<BuffInfoData> listData,
      Extra extraInfo);
}  // namespace BuffGCMessage

namespace ApplicationCMD {
using namespace BuffGCMessage;
}
}  // namespace game
