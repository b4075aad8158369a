#pragma once
#include "game/net/message/item.h"
#include "game/net/states.h"

namespace game {

// One tab of the collection.
struct SkinSpectrumTypeInfoMsgData {
  i32 skinType = 0;
  i32 activeCount = 0;
  i32 totalCount = 0;
  Text typeName;
  i8 isRed = 0;
  Extra extraInfo;
  FIELDS(skinType, activeCount, totalCount, typeName, isRed, extraInfo)
};

struct SkinSpectrumSkinInfoMsgData {
  i32 skinId = 0;
  Text heroName;
  Text skinDesc;
  Text skinName;
  Text skinIcon;
  i8 isActive = 0;
  List<AttrDescBaseData> skinAttrs;
  Extra extraInfo;
  FIELDS(skinId, heroName, skinDesc, skinName, skinIcon, isActive, skinAttrs, extraInfo)
};

struct SkinSpectrumRewardInfoMsgData {
  i32 rewardId = 0;
  i32 activeCount = 0;  // skins needed
  List<BonusInfoData> rewards;
  i32 rewardState = 0;  // RewardState
  Extra extraInfo;
  FIELDS(rewardId, activeCount, rewards, rewardState, extraInfo)
};

namespace SkinspectrumCGMessage {
// Provisional: the arguments stand in the order of their callers, with the widths that the answers give them.
REQUEST(20488, CG_SKIN_SPECTRUM_PANEL, i32 page);
REQUEST(20490, CG_SKIN_SPECTRUM_ACTIVE_REWARD, i32 rewardId);
}  // namespace SkinspectrumCGMessage

namespace SkinspectrumGCMessage {
REPLY(20489, GC_SKIN_SPECTRUM_PANEL, i32 pageSkinType, List<SkinSpectrumTypeInfoMsgData> skinTypeInfos,
      List<AttrDescBaseData> addAttrs, List<SkinSpectrumSkinInfoMsgData> skinInfos,
      List<SkinSpectrumRewardInfoMsgData> rewardInfos, Extra extraInfo);
}  // namespace SkinspectrumGCMessage

namespace ApplicationCMD {
using namespace SkinspectrumGCMessage;
}
}  // namespace game
