#pragma once
#include "game/net/family.h"

namespace game {

struct OfficialRankInfoData {
  i16 rank = 0;
  i16 level = 0;
  Text playerName;
  i16 grade = 0;
  i32 officialType = 0;  // the post
  Extra extraInfo;
  FIELDS(rank, level, playerName, grade, officialType, extraInfo)
};

namespace RankCGMessage {
REQUEST(CG_REQUEST_OFFICIAL_RANK);
}

// selfRank is 0 for who is not among them; salaryReceived is 1 once the day's salary has been taken.
namespace RankGCMessage {
REPLY(GC_OFFICIAL_RANK, List<OfficialRankInfoData> officials, Extra extraInfo);
REPLY(GC_SELF_OFFICIAL_RANK_INFO, i16 selfRank, i32 salary, i8 salaryReceived, i32 normalResourceAddition,
      i32 steelAddition, i32 officialType, i16 grade, Extra extraInfo);
}  // namespace RankGCMessage

namespace ApplicationCMD {
using namespace RankGCMessage;
}
}  // namespace game
