/*
 * Declares the mining records and messages: the panel reply carries a list of brief mine records
 * beside a list of detailed ones, while the detail reply carries the detailed kind alone.
 */
#pragma once
#include "game/net/family.h"

namespace game {

struct MineInfoData {
  i32 id = 0;
  i32 canMineTimes = 0;
  i16 status = 0;
  Extra extraInfo;
  FIELDS(id, canMineTimes, status, extraInfo)
};

struct MineDetailInfoData {
  i32 mineId = 0;
  Text name;
  i32 maxBonus = 0;
  i32 haveGain = 0;
  i32 needWorkerNum = 0;
  i32 perBonusType = 0;
  i32 perBonusNum = 0;
  Extra extraInfo;
  FIELDS(mineId, name, maxBonus, haveGain, needWorkerNum, perBonusType, perBonusNum, extraInfo)
};

namespace MineChestState {
// An i16 like the status of GC_MINING_BOX_PANEL; nothing here ties the status of MineInfoData to
// it.
inline constexpr i16 TAKEN = 1;
}

namespace MiningCGMessage {
REQUEST(13025, CG_MINING_BOX_GET);
// Provisional: both name a mine as the answers do.
REQUEST(13028, CG_MINING_DETAIL, i32 mineId);
REQUEST(13029, CG_MINING_GET, i32 mineId);
}  // namespace MiningCGMessage

namespace MiningGCMessage {
// status: MineChestState.
REPLY(13026, GC_MINING_BOX_PANEL, i32 countdown, List<BonusInfoData> bonuses, i16 status, Extra extraInfo);
REPLY(13027, GC_MINING_PANEL, i32 countdown, i32 workerNum, i32 workerPrize, i32 defaultMine,
      List<MineInfoData> mineInfos, List<MineDetailInfoData> mineDetailInfo, Extra extraInfo);
// The details come as a list although CG_MINING_DETAIL names one mine, so the type itself allows
// none or several.
REPLY(13030, GC_MINING_DETAIL, List<MineDetailInfoData> mineDetailInfo, Extra extraInfo);
REPLY(13031, GC_MINING_WORKER_UPDATE, i32 workerNum, Extra extraInfo);
}  // namespace MiningGCMessage

namespace ApplicationCMD {
using namespace MiningGCMessage;
}
}  // namespace game
