#pragma once
#include "game/net/family.h"

namespace game {

struct EquipSoulUnLockInfoData {
  i32 equipSoulId = 0;
  i32 equipSoulIcon = 0;
  Text equipSoulname;
  i32 equipSoulLvl = 0;
  Text heroName;
  i32 heroTemplateId = 0;  // the heroID of who carries it, or 0
  i32 heroIcon = 0;
  Text equipSoulEffectName;
  Text equipSoulDesc;
  Text nextEquipSoulDesc;
  i32 needPurifySteel = 0;
  i32 curExp = 0;
  i32 updateNeedExp = 0;
  Extra extraInfo;
  FIELDS(equipSoulId, equipSoulIcon, equipSoulname, equipSoulLvl, heroName, heroTemplateId, heroIcon,
         equipSoulEffectName, equipSoulDesc, nextEquipSoulDesc, needPurifySteel, curExp, updateNeedExp,
         extraInfo)
};

struct EquipSoulLockInfoData {
  i32 equipSoulId = 0;
  Text equipSoulDesc;
  i32 equipSoulIcon = 0;
  i32 needStarNum = 0;
  Extra extraInfo;  // "equipSoulEffectName"
  FIELDS(equipSoulId, equipSoulDesc, equipSoulIcon, needStarNum, extraInfo)
};

namespace EquipsoulCGMessage {
REQUEST(10958, CG_EQUIP_SOUL_PANEL);
// Provisional: both ids are as wide as in the soul's record, and a soul that gains is named by its id alone.
REQUEST(10959, CG_MOVE_EQUIP_SOUL, i32 equipSoulId, i32 heroID);
REQUEST(10963, CG_EQUIP_SOUL_ADD_EXP, i32 equipSoulId);
}  // namespace EquipsoulCGMessage

namespace EquipsoulGCMessage {
REPLY(10960, GC_UPDATE_EQUIP_SOUL, EquipSoulUnLockInfoData soul, Extra extraInfo);
REPLY(10961, GC_ALL_EQUIP_SOUL, List<EquipSoulUnLockInfoData> equipSoulUnLocks,
      List<EquipSoulLockInfoData> drillLocks, Extra extraInfo);
REPLY(10962, GC_EQUIP_SOUL_ADDEXP, i32 exp, i32 multiple, i32 color, Extra extraInfo);
}  // namespace EquipsoulGCMessage

namespace ApplicationCMD {
using namespace EquipsoulGCMessage;
}
}  // namespace game
