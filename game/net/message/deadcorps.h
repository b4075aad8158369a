/*
 * Declares the messages of the death army: donating phantoms, choosing a city to attack,
 * launching, and showing the army's teams on the map. The target panel offers cities, and the
 * chosen pair of ids goes back in a request. On the map, one team row type serves for listing,
 * moving and removing, with teamId as the key that ties the three together.
 */
#pragma once
#include "game/net/family.h"

namespace game {

// countryId and cityId are the two arguments of CG_SET_DEADCORPS_ATTACKTARGET, in that order; the
// names are only for display.
struct DeadCorpsAtkTargetInfoData {
  i32 countryId = 0;
  i32 cityId = 0;
  Text countryName;
  Text cityName;
  Extra extraInfo;
  FIELDS(countryId, cityId, countryName, cityName, extraInfo)
};

// Holds names alone, so a record can be shown but not traced back to a member or hero by id.
struct DeadCorpsDonateRecordsData {
  Text memberName;
  Text phantomName;
  Extra extraInfo;
  FIELDS(memberName, phantomName, extraInfo)
};

// A team of the death army on the map.
struct DeadCorpsTeamShowInfoData {
  Text teamId;
  Text name;
  i32 countryIndex = 0;
  i32 cityId = 0;
  i32 soldierType = 0;
  Extra extraInfo;
  FIELDS(teamId, name, countryIndex, cityId, soldierType, extraInfo)
};

namespace DeadcorpsCGMessage {
REQUEST(19163, CG_DEADCORPS_ATTACK);
REQUEST(19166, CG_REQUEST_DEADCORPS_ATTACKTARGET_PANEL);
// Provisional: the widths. mode: 0 once, 1 five times.
REQUEST(19164, CG_DONATE_PHANTOM, i32 heroID, i32 mode);
REQUEST(19165, CG_SET_DEADCORPS_ATTACKTARGET, i32 countryId, i32 cityId);
}  // namespace DeadcorpsCGMessage

namespace DeadcorpsGCMessage {
REPLY(19167, GC_DEADCORPS_ATTACKTARGET_PANEL, i32 launchesCount, i32 launchesCountMax, i32 countDown,
      i32 disCountDown, List<DeadCorpsAtkTargetInfoData> targetCityInfos, Extra extraInfo);
REPLY(19168, GC_DEADCORPS_PANEL, i32 launchesCount, i32 launchesCountMax, i32 countDown,
      List<DeadCorpsDonateRecordsData> records, i32 phantomCount, i32 phantomCountMax, i32 donateCount,
      i32 donateCountMax, i32 donateGoldCost, Text countryName, Text cityName, Extra extraInfo);
REPLY(19170, GC_DEADCORPS_SHOW_LIST, List<DeadCorpsTeamShowInfoData> teamShowInfo, Extra extraInfo);
// Carries a full team row where an id would do; find the team by its teamId.
REPLY(19169, GC_DEADCORPS_REMOVE, DeadCorpsTeamShowInfoData teamShowInfo, Extra extraInfo);
// citys is a list of city ids, apart from the single cityId inside teamShowInfo.
REPLY(19171, GC_DEADCORPS_MOVE, i32 speeds, List<i32> citys, DeadCorpsTeamShowInfoData teamShowInfo,
      Extra extraInfo);
}  // namespace DeadcorpsGCMessage

namespace ApplicationCMD {
using namespace DeadcorpsGCMessage;
}  // namespace ApplicationCMD
}  // namespace game
