/*
 * Declares the messages for listing biographies and for entering one of them and its barriers.
 * Request 12866 is paired with the list in 12867; the id of an entry then goes out in 12868, and
 * 12869 brings that biography's barriers. Entering a barrier with 12870 takes both ids.
 */
#pragma once
#include "game/net/family.h"

namespace game {

namespace BiographyState {
// No state is 0, so a BiographyInfoData left at its defaults matches none of these.
inline constexpr i8 TOLD = 1, UNDER_WAY = 2, LOCKED = 3;
}

struct BiographyInfoData {
  i32 id = 0;
  Markup name;
  Text heroName;
  Markup desc;
  i32 icon = 0;
  i32 npcIcon = 0;
  i32 currBarrier = 0;
  i32 countBarrier = 0;
  i32 needLevel = 0;
  i8 state = 0;  // BiographyState
  Extra extraInfo;
  FIELDS(id, name, heroName, desc, icon, npcIcon, currBarrier, countBarrier, needLevel, state, extraInfo)
};

// The place in the sequence, position, is separate from pointX and pointY, and finished is
// separate from isopen.
struct BiographyBarrierInfoData {
  i32 barrierId = 0;
  Text barrierName;
  i32 previousBarrier = 0;
  i32 position = 0;  // in the biography, from 1
  i32 pointX = 0;
  i32 pointY = 0;
  i8 finished = 0;
  i8 isopen = 0;
  i32 inIcon = 0;
  i32 specialIcon = 0;
  List<BonusInfoData> firstBonus;
  List<BonusInfoData> passedBonus;
  Extra extraInfo;
  FIELDS(barrierId, barrierName, previousBarrier, position, pointX, pointY, finished, isopen, inIcon,
         specialIcon, firstBonus, passedBonus, extraInfo)
};

namespace BiographyCGMessage {
REQUEST(12866, CG_REQUEST_BIOGRAPHY_PANEL);
// Provisional: widths as in the answers.
REQUEST(12868, CG_INTO_BIOGRAPHY_RAID, i32 id);
REQUEST(12870, CG_INTO_BIOGRAPHY_BARRIER, i32 id, i32 barrierId);
}  // namespace BiographyCGMessage

namespace BiographyGCMessage {
REPLY(12867, GC_BIOGRAPHY_LIST, List<BiographyInfoData> biographies, Extra extraInfo);
// Provisional: the names of id and currBarrier, which no view reads.
REPLY(12869, GC_INTO_BIOGRAPHY_RAID, i32 id, Text raidName, i32 currBarrier, i32 countBarrier,
      i32 backgroundId, List<BiographyBarrierInfoData> barriers, Extra extraInfo);
}  // namespace BiographyGCMessage

namespace ApplicationCMD {
using namespace BiographyGCMessage;
}  // namespace ApplicationCMD
}  // namespace game
