/*
 * Declares the records, requests and replies of the Dong Zhuo activity. The requests carry at most
 * a round number, while the replies bring whole records: GC_KILLDZ_PANEL joins the list of rounds,
 * one record for Dong Zhuo and the list of comfort counts. The record of Dong Zhuo and that of a
 * city share the DongZhuoState codes. ApplicationCMD takes in the reply names but not the request
 * names.
 */
#pragma once
#include "game/net/message/activity.h"

namespace game {

struct RoundViewModelData {
  i32 round = 0;
  Text startTime;
  i8 show = 0;
  i8 isLastRound = 0;
  Extra extraInfo;
  FIELDS(round, startTime, show, isLastRound, extraInfo)
};

namespace DongZhuoState {
// The codes begin at 1, so a viewState left at its default of 0 matches none of them.
inline constexpr i32 STATE_ASSAULT = 1, STATE_FIGHTING = 2, STATE_HIT = 3, STATE_COMFORT = 4,
                     STATE_ESCAPE = 5;
}

// Dong Zhuo in the present round.
struct DzViewModelData {
  i32 round = 0;
  i32 viewState = 0;  // DongZhuoState
  i32 leftTime = 0;
  Long maxHp;
  Long hp;
  // Held apart from hp and maxHp: setting either of those does not recompute it.
  float hpRate = 0;
  i32 maxAnger = 0;
  i32 anger = 0;
  i32 priceOfScourge = 0;  // whips for one hit
  i32 scourgeCount = 0;
  i32 priceOfGoldScourge = 0;
  i32 furyScourgeCount = 0;
  Extra extraInfo;
  FIELDS(round, viewState, leftTime, maxHp, hp, hpRate, maxAnger, anger, priceOfScourge, scourgeCount,
         priceOfGoldScourge, furyScourgeCount, extraInfo)
};

// How often the emperor can still be comforted in a round.
struct HxdViewModelData {
  i32 round = 0;
  i32 pacifyCount = 0;  // for free
  i32 goldPacifyPrice = 0;
  i32 goldPacifyCount = 0;
  Extra extraInfo;
  FIELDS(round, pacifyCount, goldPacifyPrice, goldPacifyCount, extraInfo)
};

// The same row type fills both ranks and self in GC_KILLDZ_RANK. As self is a list, its reader
// must allow for an empty one.
struct KillDzRankViewModelData {
  i32 index = 0;
  Text name;
  Long killValue;
  i32 whips = 0;
  i8 isSelf = 0;
  Extra extraInfo;
  FIELDS(index, name, killValue, whips, isSelf, extraInfo)
};

struct KillDzCityModelData {
  i32 cityId = 0;
  i8 isKillDzCity = 0;
  i32 viewState = 0;  // DongZhuoState
  i32 leftTime = 0;
  Extra extraInfo;
  FIELDS(cityId, isKillDzCity, viewState, leftTime, extraInfo)
};

namespace ActivitykilldzCGMessage {
REQUEST(14859, CG_KILLDZ_PANEL);
REQUEST(14861, CG_KILLDZ_RANK);
// Provisional: the width, as in the answers.
REQUEST(14863, CG_KILLDZ_RANDOM_BONUS_LIST, i32 round);
REQUEST(14867, CG_KILLDZ_SCOURGE);
REQUEST(14868, CG_KILLDZ_PACIFY);
}  // namespace ActivitykilldzCGMessage

namespace ActivitykilldzGCMessage {
REPLY(14866, GC_SHOW_KILLDZ_COUNTRY_PANEL, i32 cityId, Text cityName,
      ActivityDetailInfoData activityDetailInfo, CharacterRankInfoData characterRankInfo,
      List<CountryRankInfoData> countryRankInfos, Extra extraInfo);
REPLY(14862, GC_KILLDZ_RANK, List<KillDzRankViewModelData> ranks, List<KillDzRankViewModelData> self,
      Extra extraInfo);
REPLY(14864, GC_KILLDZ_RANDOM_BONUS_LIST, List<BonusInfoData> bonuses, Extra extraInfo);
REPLY(14865, GC_KILLDZ_UPDATE_CITYS, List<KillDzCityModelData> cities, Extra extraInfo);
// Provisional: in these two, the names outside the records.
REPLY(14860, GC_KILLDZ_PANEL, List<RoundViewModelData> rounds, DzViewModelData dongZhuo,
      List<HxdViewModelData> comforts, i32 round, i32 whips, Markup popMessage, Extra extraInfo);
// One reply covers hit, fury, comfort and escape, so the receiver must test the flags before it
// can tell what value belongs to.
REPLY(14869, GC_KILLDZ_SPECIAL_SHOW, i8 isHit, i8 isFury, i8 isComfort, i8 isSuccess, i32 value, i8 isEscape,
      Extra extraInfo);
}  // namespace ActivitykilldzGCMessage

namespace ApplicationCMD {
using namespace ActivitykilldzGCMessage;
}  // namespace ApplicationCMD
}  // namespace game
