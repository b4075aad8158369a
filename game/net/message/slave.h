/*
 * Declares the messages of the slave camp: building it, setting slaves to work singly or together,
 * and their escape. A slave comes as a SlaveData row, in a whole list or alone; the i8 id of that
 * row is what a removal and CG_SLAVE_WORK name it by. The escape messages go by the hero's UUID
 * instead. The using-directive at the end makes the replies visible in ApplicationCMD, but not the
 * requests.
 */
#pragma once
#include "game/net/family.h"

namespace game {

// Another player's hero in the camp.
struct SlaveData {
  i8 id = 0;
  i8 type = 0;
  Text heroName;
  i32 heroID = 0;  // 0: an empty row
  i32 headIconID = 0;
  i8 quality = 0;
  Text playerName;
  i8 worked = 0;
  i8 country = 0;
  Text official;
  i32 escapeTime = 0;  // 0: it is not escaping
  Extra extraInfo;     // "extra": the extra work is done
  FIELDS(id, type, heroName, heroID, headIconID, quality, playerName, worked, country, official, escapeTime,
         extraInfo)
};

// A work that several slaves do together.
struct SlaveWorksModelData {
  // The key of the work: CG_COLLECTIVE_SLAVE_WORK sends it back, and the update reply carries it
  // to tell which work has changed.
  i32 slavesWorkTemplateId = 0;
  Text name;
  i32 icon = 0;
  i32 needSlaveCount = 0;
  i32 unlockNeedSlaveLv = 0;
  i32 costGold = 0;
  i8 hasFreeWorkCount = 0;
  i8 isUnlock = 0;
  i8 finish = 0;
  i32 bonusIcon = 0;
  Extra extraInfo;
  FIELDS(slavesWorkTemplateId, name, icon, needSlaveCount, unlockNeedSlaveLv, costGold, hasFreeWorkCount,
         isUnlock, finish, bonusIcon, extraInfo)
};

namespace SlaveCGMessage {
REQUEST(9908, CG_BUILD_SLAVE_CAMP);
REQUEST(9914, CG_SLAVE_WORK, i8 id);
// Takes the hero's UUID, a Long; the i8 id of a SlaveData row does not serve here.
REQUEST(9915, CG_SLAVE_ESCAPE, Long heroUUID);
REQUEST(9919, CG_REQUEST_COLLECTIVE_SLAVE_LIST);
REQUEST(9921, CG_COLLECTIVE_SLAVE_WORK, i32 slavesWorkTemplateId);
}  // namespace SlaveCGMessage

namespace SlaveGCMessage {
REPLY(9909, GC_PLAYER_SLAVE_CAMP_INFO, Text catchDesc, Extra extraInfo);
REPLY(9910, GC_SLAVE_CAMP_INFO, i8 campLevel, Text campName, i8 colorIndex, i8 dailyCatchMax, i32 campFormula,
      Text campFormulaName, Extra extraInfo);
REPLY(9911, GC_SLAVE_LIST, List<SlaveData> slaves, Extra extraInfo);
REPLY(9912, GC_SLAVE_INFO, SlaveData slave, Extra extraInfo);
REPLY(9913, GC_SLAVE_REMOVE, i8 id, Extra extraInfo);
REPLY(9916, GC_SLAVE_ESCAPE_TIME, Long heroUUID, i32 escapeTime, Extra extraInfo);
REPLY(9917, GC_SLAVE_HELP_DESC, List<Text> campLevelDesc, List<Text> workLevelDesc, Extra extraInfo);
REPLY(9918, GC_SLAVE_WORK_INFO, i8 workLevel, Text workName, i8 colorIndex, i32 cost, Extra extraInfo);
REPLY(9920, GC_REQUEST_COLLECTIVE_SLAVE_LIST, List<SlaveWorksModelData> works, List<BonusInfoData> bonuses,
      i32 slaveCount, Extra extraInfo);
// Spells out the fields of SlaveWorksModelData instead of holding the record, and puts bonus and
// slaveCount between finish and bonusIcon. A field added to the record therefore does not appear
// here by itself.
REPLY(9922, GC_UPDATE_COLLECTIVE_SLAVE_WORK, i32 slavesWorkTemplateId, Text name, i32 icon,
      i32 needSlaveCount, i32 unlockNeedSlaveLv, i32 costGold, i8 hasFreeWorkCount, i8 isUnlock, i8 finish,
      BonusInfoData bonus, i32 slaveCount, i32 bonusIcon, Extra extraInfo);
}  // namespace SlaveGCMessage

namespace ApplicationCMD {
using namespace SlaveGCMessage;
}  // namespace ApplicationCMD
}  // namespace game
