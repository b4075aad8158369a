/*
 * Declares the messages of three rankings: by office, by kills, and a common one that rankType
 * switches between two subjects. The kill and common rankings also have requests for bonuses,
 * answered by success replies. Requests and replies pair by name and not by a fixed distance of
 * their numbers: 7175 goes with 7178, but 7174 with 7179.
 */
#pragma once
#include "game/net/family.h"

namespace game {

// Nothing in a row marks it as the player's own; that place comes separately, in
// GC_SELF_OFFICIAL_RANK_INFO.
struct OfficialRankInfoData {
  i16 rank = 0;
  i16 level = 0;
  Text playerName;
  i16 grade = 0;
  i32 officialType = 0;  // the post
  Extra extraInfo;
  FIELDS(rank, level, playerName, grade, officialType, extraInfo)
};

struct KillRankData {
  i16 rank = 0;
  i16 level = 0;
  Text playerName;
  Extra extraInfo;
  FIELDS(rank, level, playerName, extraInfo)
};

// So many kills earn so many chests.
struct KillChestInfoData {
  i32 kills = 0;
  i32 chests = 0;
  Extra extraInfo;
  FIELDS(kills, chests, extraInfo)
};

// What successCount counts depends on the rankType of the reply around it: cities attacked for 0,
// lords beaten for 1.
struct CommonRankData {
  i16 rank = 0;
  i16 level = 0;
  Text playerName;
  i32 successCount = 0;
  Extra extraInfo;
  FIELDS(rank, level, playerName, successCount, extraInfo)
};

// level is 32 bits wide here but 16 in CommonRankData, though the same reply carries both records.
struct HeroSuccessCountData {
  i32 headIconId = 0;
  Text name;
  i32 quality = 0;
  i32 level = 0;
  i32 successCount = 0;
  Extra extraInfo;
  FIELDS(headIconId, name, quality, level, successCount, extraInfo)
};

namespace CommonRankType {
// 0 is a real ranking here, so a rankType left at zero cannot serve as a mark for "none chosen".
inline constexpr i16 CITIES_ATTACKED = 0, LORDS_BEATEN = 1;
}

namespace RankCGMessage {
REQUEST(7175, CG_REQUEST_OFFICIAL_RANK);
REQUEST(7174, CG_REQUEST_KILL_RANK);
// Provisional: widths as in the answers. rankType: CommonRankType.
REQUEST(7181, CG_REQUEST_COMMON_RANK, i16 rankType);
REQUEST(7183, CG_RECEIVE_COMMON_RANK_BONUS, i16 rankType);
REQUEST(7172, CG_RECEIVE_KILL_CHEST_BONUS);
// Names no round. GC_KILL_RANK has a received flag for the last round only, not for the current
// one.
REQUEST(7173, CG_RECEIVE_KILL_RANK_BONUS);
}  // namespace RankCGMessage

namespace RankGCMessage {
REPLY(7178, GC_OFFICIAL_RANK, List<OfficialRankInfoData> officials, Extra extraInfo);
// selfRank is 0 for who is not among them; salaryReceived is 1 once the day's salary has been taken.
REPLY(7180, GC_SELF_OFFICIAL_RANK_INFO, i16 selfRank, i32 salary, i8 salaryReceived,
      i32 normalResourceAddition, i32 steelAddition, i32 officialType, i16 grade, Extra extraInfo);
// "newTodayKills" and "newhigherRankNeedKills" in extraInfo take the place of numbers that outgrow 32 bits.
REPLY(7179, GC_KILL_RANK, List<KillRankData> ranks, i32 todayKills, i32 leftReceiveBonusTime,
      List<BonusInfoData> currentRoundBonues, i16 currentRoundRank, i32 rankupNeedKills,
      List<BonusInfoData> lastRoundBonues, i16 lastRoundRank, i8 lastRoundBonusReceived,
      List<KillChestInfoData> killStep, i32 chestCount, i32 maxChestCount, Extra extraInfo);
// Describes a single bonus in separate fields, not as a list of BonusInfoData like the round
// bonuses of GC_KILL_RANK.
REPLY(7176, GC_RECEIVE_KILL_CHEST_BONUS_SUCCESS, i32 bonusType, i32 bonusNumber, i32 leftCount, Text ItemName,
      Extra extraInfo);
REPLY(7177, GC_RECEIVE_KILL_RANK_BONUS_SUCCESS, Extra extraInfo);
// The six fields from bonusType to receivedAllBonus come again, in the same order, in
// GC_RECEIVE_COMMON_RANK_BONUS_SUCCESS. That reply can therefore renew the bonus without a new
// list; its rankType tells which ranking it belongs to.
REPLY(7182, GC_COMMON_RANK, i16 rankType, List<CommonRankData> ranks, i32 successCount, Text title,
      i32 currentRoundRank, i32 rankupNeedSuccess, i16 bonusType, i32 bonusValue, i32 bonusNeedLevel,
      i32 bonusNeedCount, i8 rankBonusReceived, i8 receivedAllBonus, List<HeroSuccessCountData> heros,
      Extra extraInfo);
REPLY(7184, GC_RECEIVE_COMMON_RANK_BONUS_SUCCESS, i16 rankType, i16 bonusType, i32 bonusValue,
      i32 bonusNeedLevel, i32 bonusNeedCount, i8 rankBonusReceived, i8 receivedAllBonus, Extra extraInfo);
}  // namespace RankGCMessage

namespace ApplicationCMD {
using namespace RankGCMessage;
}  // namespace ApplicationCMD
}  // namespace game
