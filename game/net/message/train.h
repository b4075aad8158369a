#pragma once
#include "game/net/family.h"

namespace game {

struct TrainInfoData {
  i8 index = 0;
  i16 power = 0;
  i16 decWood = 0;
  Extra extraInfo;
  FIELDS(index, power, decWood, extraInfo)
};

namespace TrainGCMessage {
// Provisional: the names are guesses from the widths; nobody reads the values.
REPLY(5912, GC_UPDATE_TRAIN, i8 state, i32 exp, i32 leftTime, Extra extraInfo);
REPLY(5913, GC_END_ACCOUNT, i32 exp, Extra extraInfo);
REPLY(5914, GC_TRAIN, List<TrainInfoData> entries, i32 exp, i32 leftTime, Text desc, i8 state,
      Extra extraInfo);
REPLY(5916, GC_TRAIN_ADDEXP, i32 exp, i32 color, Long heroUUID, Extra extraInfo);
}  // namespace TrainGCMessage

namespace ApplicationCMD {
using namespace TrainGCMessage;
}
}  // namespace game
