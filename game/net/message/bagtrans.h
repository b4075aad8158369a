/*
 * Declares the messages of an event in which players donate, a carriage travels between cities,
 * and ranks and prizes follow. GC_BAG_TRANS_PANEL describes the event as a whole, with its
 * donations, key cities and path, while GC_BAG_TRANS_CARRIAGE reports the carriage alone. The four
 * rank replies share one row type.
 */
#pragma once
#include "game/net/family.h"

namespace game {

// A way to donate. Its id goes back in CG_BAG_TRANS_DONATE, which carries nothing else, so the
// cost is not part of the request.
struct BagTransDonateInfoData {
  i32 id = 0;
  List<BonusInfoData> costBonus;
  i32 progAdd = 0;
  i32 expAdd = 0;
  i8 onCd = 0;
  i32 leftTime = 0;
  Extra extraInfo;
  FIELDS(id, costBonus, progAdd, expAdd, onCd, leftTime, extraInfo)
};

namespace BagTransCity {
// CURRENT is 0, so a cityType that was not set reads as the current city.
inline constexpr i32 CURRENT = 0, NEXT = 1, DESTINATION = 2;
}

struct BagTransCityInfoData {
  i32 cityId = 0;
  Text cityName;
  i32 cityType = 0;  // BagTransCity
  Extra extraInfo;
  FIELDS(cityId, cityName, cityType, extraInfo)
};

// pt has no unit of its own: what it counts depends on whether the row came with the donate, kill,
// rob or synth rank.
struct BagTransRankInfoData {
  i32 rank = 0;
  Text roleName;
  Long pt;
  Extra extraInfo;
  FIELDS(rank, roleName, pt, extraInfo)
};

// A tier of prizes.
struct BonusListData {
  Text listDesc;
  List<BonusInfoData> bonusInfos;
  Extra extraInfo;
  FIELDS(listDesc, bonusInfos, extraInfo)
};

namespace BagTransState {
// The same number means the opposite for the carriage: 2 is UNDER_WAY here but FINISHED in
// CarriageState. Keep bagTransState and carriageState apart.
inline constexpr i32 UNDER_WAY = 2;
}

namespace CarriageState {
inline constexpr i32 STANDING = 0, TRAVELLING = 1, FINISHED = 2;
}

namespace BagtransCGMessage {
// Provisional: the width of the id, and that the others carry nothing.
REQUEST(21018, CG_BAG_TRANS_PANEL);
REQUEST(21020, CG_BAG_TRANS_DONATE, i32 id);
REQUEST(21021, CG_BAG_TRANS_DONATE_REC);
REQUEST(21023, CG_BAG_TRANS_DONATE_RANK);
REQUEST(21025, CG_BAG_TRANS_START);
REQUEST(21026, CG_BAG_TRANS_KILL_RANK);
REQUEST(21028, CG_BAG_TRANS_ROB_RANK);
REQUEST(21031, CG_BAG_TRANS_PRIZE);
REQUEST(21033, CG_BAG_TRANS_SYNTH_RANK);
}  // namespace BagtransCGMessage

namespace BagtransGCMessage {
// bagTransState: BagTransState.
REPLY(21019, GC_BAG_TRANS_PANEL, i32 bagTransState, i32 progLevel, i32 progMax, i32 progCur, i8 progLevelTop,
      List<BagTransDonateInfoData> donateList, List<BagTransCityInfoData> keyCities, i32 transLeftTime,
      List<i32> transPath, i32 curCityOrder, Text situation, i8 transStartAvailable, Extra extraInfo);
REPLY(21022, GC_BAG_TRANS_DONATE_REC, List<Text> records, Extra extraInfo);
// carriageState: CarriageState.
REPLY(21030, GC_BAG_TRANS_CARRIAGE, i32 curCityId, i32 carriageState, i32 targetCityId, i32 leftTimeOnWay,
      i32 leftTimeOnCity, i32 country, Extra extraInfo);
REPLY(21032, GC_BAG_TRANS_PRIZE, List<BonusListData> prizes, Extra extraInfo);
// Provisional: the second list is read as the player's own row, the numbers as the robbed countries.
REPLY(21024, GC_BAG_TRANS_DONATE_RANK, List<BagTransRankInfoData> ranks, List<BagTransRankInfoData> self,
      Extra extraInfo);
REPLY(21027, GC_BAG_TRANS_KILL_RANK, List<BagTransRankInfoData> ranks, List<BagTransRankInfoData> self,
      Extra extraInfo);
// Unlike the other three rank replies, this one puts the countries ahead of the rows.
REPLY(21029, GC_BAG_TRANS_ROB_RANK, List<i32> countries, i32 country, List<BagTransRankInfoData> ranks,
      List<BagTransRankInfoData> self, Extra extraInfo);
REPLY(21034, GC_BAG_TRANS_SYNTH_RANK, List<BagTransRankInfoData> ranks, List<BagTransRankInfoData> self,
      Extra extraInfo);
}  // namespace BagtransGCMessage

namespace ApplicationCMD {
using namespace BagtransGCMessage;
}  // namespace ApplicationCMD
}  // namespace game
