#pragma once
#include "game/net/family.h"
#include "game/net/states.h"

namespace game {

struct LayerMsgInfoData {
  i32 layer = 0;
  Text layerName;
  i8 pass = 0;
  Extra extraInfo;
  FIELDS(layer, layerName, pass, extraInfo)
};

// A stage that was passed can be swept.
namespace MysteryPass {
inline constexpr i32 NOT_PASSED = 0, PASSED = 1;
}

// A stage of a layer.
struct CustomsPassMsgInfoData {
  i32 customsPassId = 0;
  Text customsPassName;
  Text x;
  Text y;
  i32 customsPassICon = 0;
  i32 customsPassState = 0;        // MysteryPass
  i32 customsPassRewardState = 0;  // RewardState
  List<BonusInfoData> firstBonusInfos;
  List<BonusInfoData> mopUpBonusInfos;
  List<BonusInfoData> mopUpRandomBonusInfos;
  Extra extraInfo;
  FIELDS(customsPassId, customsPassName, x, y, customsPassICon, customsPassState, customsPassRewardState,
         firstBonusInfos, mopUpBonusInfos, mopUpRandomBonusInfos, extraInfo)
};

namespace FightsoulmysteryCGMessage {
// Provisional: widths as in the answers.
REQUEST(19587, CG_FIGHT_SOUL_MYSTERY_PANEL, i32 layer);
REQUEST(19589, CG_FIGHT_SOUL_MYSTERY_GET_REWARD, i32 layer, i32 customsPassId);
REQUEST(19590, CG_FIGHT_SOUL_MYSTERY_BATTLE_INFO, i32 layer, i32 customsPassId);
REQUEST(19591, CG_FIGHT_SOUL_MYSTERY_MOP_UP, i32 layer, i32 customsPassId, i32 times);
}  // namespace FightsoulmysteryCGMessage

namespace FightsoulmysteryGCMessage {
REPLY(19588, GC_FIGHT_SOUL_MYSTERY_PANEL, i32 layer, i8 open, Text notOpenDesc, i32 resetTime, i32 nowStamina,
      i32 maxStamina, List<LayerMsgInfoData> layerMsgInfoList, List<CustomsPassMsgInfoData> customsPassList,
      Extra extraInfo);
// Provisional: the names of times and num, which nobody reads.
REPLY(19592, GC_FIGHT_SOUL_MYSTERY_MOP_UP, i32 layer, i32 customsPassId, i32 times, i32 num, i8 result,
      Text resultFailDetail, i8 canEnd, List<BonusInfoData> bonusInfos, Extra extraInfo);
}  // namespace FightsoulmysteryGCMessage

namespace ApplicationCMD {
using namespace FightsoulmysteryGCMessage;
}  // namespace ApplicationCMD
}  // namespace game
