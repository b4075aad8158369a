/*
 * Declares the messages of the underground passages, which join an inlet city to an outlet city.
 * There are two panels: the main one lists all passages with the preparation time, and the open
 * one describes a single passage with its donations and queue of heroes. Opening is asked for by a
 * passage's number. A separate world message carries the same passage rows without the rest of the
 * panel.
 */
#pragma once
#include "game/net/family.h"

namespace game {

struct UndergroundPassageInfoMsgData {
  i32 number = 0;
  i32 inletCityId = 0;
  i32 outletCityId = 0;
  Extra extraInfo;
  FIELDS(number, inletCityId, outletCityId, extraInfo)
};

// One donation slot. With leftTime and maxCd together the elapsed share of the cooldown can be
// worked out: 30 left of 120 means three quarters have passed.
struct DonateInfoMsgData {
  List<BonusInfoData> bonusInfo;
  i32 leftTime = 0;  // of the cooldown
  i32 maxCd = 0;
  Extra extraInfo;
  FIELDS(bonusInfo, leftTime, maxCd, extraInfo)
};

// A hero waiting in the open panel's queue. Its number is a position and has nothing to do with
// the number that identifies a passage.
struct HeroQueueInfoMsgData {
  i32 number = 0;  // the place in the queue
  Text heroName;
  Text characterName;
  Extra extraInfo;
  FIELDS(number, heroName, characterName, extraInfo)
};

namespace UndergroundpassageCGMessage {
REQUEST(19905, CG_OPEN_UNDERGROUND_PASSAGE, i32 number);
REQUEST(19908, CG_REQUEST_UNDERGROUND_PASSAGE_PANEL);
// Provisional: a donation names its slot's currency, the attack nothing.
REQUEST(19906, CG_UNDERGROUND_PASSAGE_QUICKEN, i32 bonusType);
REQUEST(19907, CG_UNDERGROUND_PASSAGE_SNEAK_ATTACK);
}  // namespace UndergroundpassageCGMessage

namespace UndergroundpassageGCMessage {
REPLY(19909, GC_UNDERGROUND_PASSAGE_MAIN_PANEL, i32 openCount, i32 openMaxCount, i32 countDown,
      i32 preparationTime, i32 heroCount, Text situation,
      List<UndergroundPassageInfoMsgData> undergroundPassageInfos, Extra extraInfo);
REPLY(19910, GC_UNDERGROUND_PASSAGE_OPEN_PANEL, i8 canSneakAttack, i32 openCount, i32 openMaxCount,
      i32 countDown, i32 queueCount, i32 queueMaxCount, i32 number, i32 inletCityId, i32 outletCityId,
      i32 donateReduceTime, Text situation, BonusInfoData donateBonusInfos,
      List<DonateInfoMsgData> donateInfos, List<HeroQueueInfoMsgData> heroQueueInfos, Extra extraInfo);
// Has no fields of its own besides extraInfo, so it does not say by a plain field which passage
// was closed.
REPLY(19911, GC_UNDERGROUND_PASSAGE_CLOSE_PANEL, Extra extraInfo);
REPLY(19912, GC_UNDERGROUND_PASSAGE_WORLD_SITUATION,
      List<UndergroundPassageInfoMsgData> undergroundPassageInfos, Extra extraInfo);
}  // namespace UndergroundpassageGCMessage

namespace ApplicationCMD {
using namespace UndergroundpassageGCMessage;
}  // namespace ApplicationCMD
}  // namespace game
