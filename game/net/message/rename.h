#pragma once
#include "game/net/family.h"

namespace game {

struct FormerNameModelData {
  Text date;
  Text name;
  Extra extraInfo;
  FIELDS(date, name, extraInfo)
};

struct RenameRecordToClientModelData {
  i32 countryId = 0;
  Text changeTime;  // a number
  Text previousName;
  Text afterName;
  Extra extraInfo;
  FIELDS(countryId, changeTime, previousName, afterName, extraInfo)
};

namespace RenamePayment {
inline constexpr i32 WITH_CARD = 1, WITH_GOLD = 2;
}

namespace RenameCGMessage {
// Provisional: the arguments stand in the order of their callers, with the widths that the answers give them.
REQUEST(17627, CG_RENAME_EDIT_NAME);
REQUEST(17634, CG_RENAME_VERIFY_NEWNAME, Text name);
// costType: RenamePayment.
REQUEST(17626, CG_RENAME_DECIDE, i32 costType, Text name);
REQUEST(17628, CG_RENAME_FORMERNAME, Text roleId);
REQUEST(17629, CG_RENAME_RECORD);
}  // namespace RenameCGMessage

namespace RenameGCMessage {
REPLY(17630, GC_RENAME_EDIT_NAME, i32 needGold, i32 needVipLevel, i8 isHaveProp, i32 countDown,
      Extra extraInfo);
REPLY(17633, GC_RENAME_VERIFY_RESULT, i8 success, Extra extraInfo);
REPLY(17631, GC_RENAME_FORMERNAME, List<FormerNameModelData> records, Extra extraInfo);
REPLY(17632, GC_RENAME_RECORD, List<RenameRecordToClientModelData> records, Extra extraInfo);
}  // namespace RenameGCMessage

namespace ApplicationCMD {
using namespace RenameGCMessage;
}
}  // namespace game
