/*
 * Declares the messages of the tower and the elite tower. Each has its own requests, but the
 * replies are shared, so a receiver must look at the floor to tell the towers apart. Challenges
 * carry no position; the floor and barrier are named only in the requests that alter them.
 */
#pragma once
#include "game/net/family.h"

namespace game {

// A reward that is only described.
struct SimpleBonusInfoData {
  i16 bonusType = 0;
  Text bonusDesc;
  Extra extraInfo;
  FIELDS(bonusType, bonusDesc, extraInfo)
};

namespace BarrierState {
inline constexpr i8 LIT = 2;
}

namespace TowerCGMessage {
REQUEST(9802, CG_TOWER);
REQUEST(9804, CG_ALTER_TOWER_FLOOR, i8 floor);
REQUEST(9805, CG_ALTER_TOWER_BARRIER, i8 barrier);
REQUEST(9807, CG_CHALLENGE_TOWER_BARRIER);
REQUEST(9808, CG_SWEEP_TOWER_BARRIER, i8 batch);
REQUEST(9810, CG_TOWER_PERMIT);
REQUEST(9812, CG_ELITE_TOWER);
// Names no floor, unlike the ordinary tower, where floor and barrier are altered by two separate
// requests.
REQUEST(9813, CG_ALTER_ELITE_TOWER_BARRIER, i8 eliteBarrier);
REQUEST(9814, CG_CHALLENGE_ELITE_TOWER_BARRIER);
REQUEST(9815, CG_SWEEP_ELITE_TOWER_BARRIER, i8 batch);
}  // namespace TowerCGMessage

namespace TowerGCMessage {
// Floors from 11 up are the elite tower's. extraInfo: "TowerType", "resetNum".
// barrierState: BarrierState.
REPLY(9803, GC_TOWER, i8 topFloor, i8 curFloor, i8 curBarrier, List<i8> barrierState, Extra extraInfo);
REPLY(9806, GC_TOWER_BARRIER, i8 floor, i8 barrier, Text enemy, i16 powerMax, i16 power, i16 powerBuyLeft,
      i8 canSweep, List<SimpleBonusInfoData> challengePrize, List<SimpleBonusInfoData> sweepPrize,
      i8 sweepBatch, i16 powerCost, Extra extraInfo);
// Follows GC_TOWER_BARRIER field by field, except that canSweep is absent and one list of rewards
// replaces the two prize lists.
REPLY(9809, GC_SWEEP_TOWER_BARRIER, i8 floor, i8 barrier, Text enemy, i16 powerMax, i16 power,
      i16 powerBuyLeft, List<SimpleBonusInfoData> rewards, i8 sweepBatch, i16 powerCost, Extra extraInfo);
REPLY(9811, GC_TOWER_PERMIT, Extra extraInfo);
}  // namespace TowerGCMessage

namespace ApplicationCMD {
using namespace TowerGCMessage;
}  // namespace ApplicationCMD
}  // namespace game
