/*
 * Carries a contest in which countries from different servers meet under new indexes and fight
 * over cities. Its replies cover the time before the start, the match itself, the details of a
 * quest in two shapes, and the score ranking. Start and end arrive as short notices of their own.
 */
#pragma once
#include "game/net/family.h"
#include "game/net/message/activity.h"

namespace game {

// One of the three sides of a match.
struct CrossQuestMatchCountryModelData {
  Text oldName;  // of the country on its own server
  i8 newCountryIndex = 0;
  i32 score = 0;
  Extra extraInfo;
  FIELDS(oldName, newCountryIndex, score, extraInfo)
};

struct CrossQuestScoreRankMessageModelData {
  i32 rank = 0;
  Text countryName;
  i8 level = 0;
  Text serverName;
  i32 score = 0;
  Extra extraInfo;
  FIELDS(rank, countryName, level, serverName, score, extraInfo)
};

namespace CrossquestCGMessage {
REQUEST(11647, CG_OPEN_CROSS_QUEST_PANEL);
REQUEST(11660, CG_CROSS_SCROCE_RANK_PANEL);
// Provisional: as wide as the server writes these values in its answers.
REQUEST(11651, CG_CROSS_QUEST_PANEL, i32 cityId);
REQUEST(11655, CG_CROSS_QUEST_BONUS_RECEIVE, i32 cityId);
// GC_GET_HELP_DESC repeats this id at the same width, so an answer can be matched to the text that
// was asked for.
REQUEST(11656, CG_GET_HELP_DESC, i16 id);
}  // namespace CrossquestCGMessage

namespace CrossquestGCMessage {
REPLY(11648, GC_TRAILER_PANEL_INFO, List<BonusInfoData> showBonus, i32 totalScore, i32 leftStartTime,
      Text serverName, Extra extraInfo);
// selfNewCountryIndex has the type of newCountryIndex in the rows; the player's own side is the
// row whose index equals it.
REPLY(11649, GC_MATCH_PANEL_INFO, List<CrossQuestMatchCountryModelData> matchCountryInfos, Text situations,
      Text goalCitys, i8 selfNewCountryIndex, List<i32> cityIds, i32 leftTime, Extra extraInfo);
REPLY(11652, GC_CROSS_QUEST_ONE_DETAILINFOS, Text questDesc, Text questExtDesc, i32 cityId,
      CharacterRankInfoData characterRankInfo, i32 killCount, i8 win, i8 receiveBonus, List<i32> cityIds,
      Extra extraInfo);
// The extra values stand before cityIds, so this is not the first shape with a tail added, and one
// can't be read as the other.
REPLY(11653, GC_CROSS_QUEST_TWO_DETAILINFOS, Text questDesc, Text questExtDesc, i32 cityId,
      CharacterRankInfoData characterRankInfo, i32 killCount, i8 win, i8 receiveBonus, i32 leftTime,
      i32 selfCountryTypeId, i32 winCountryTypeId, Text winCountryFullName, List<i32> cityIds,
      Extra extraInfo);
// Ids and status are parallel lists joined only by position: questCityStatus[2] belongs to
// questCityIds[2]. Check both lengths before indexing.
REPLY(11654, GC_CROSS_QUEST_INFO, Text questName, List<i32> questCityIds, List<i8> questCityStatus,
      i32 leftTime, i8 questType, Extra extraInfo);
REPLY(11657, GC_GET_HELP_DESC, i16 id, List<Markup> descs, Extra extraInfo);
REPLY(11658, GC_CROSS_QUEST_START, i8 start, Extra extraInfo);
REPLY(11659, GC_CROSS_QUEST_OVER, Extra extraInfo);
REPLY(11661, GC_CROSS_SCROCE_RANK_PANEL, List<CrossQuestScoreRankMessageModelData> models, Extra extraInfo);
}  // namespace CrossquestGCMessage

namespace ApplicationCMD {
using namespace CrossquestGCMessage;
}
}  // namespace game
