/*
 * Takes a player through an arena between servers: registration, contest, rounds, final ranking
 * and a brief record of the rounds. Request 11011 asks for whatever stage is present, so its
 * caller names no stage and several replies, among them 11012, 11017, 11019 and 11020, each
 * describe a different panel. ContestantInfoData serves both the contest and the ranking.
 */
#pragma once
#include "game/net/family.h"
#include "game/net/states.h"

namespace game {

struct ContestantInfoData {
  Text playerName;
  Text serverName;
  i32 rank = 0;
  i32 score = 0;
  Text countryName;
  i32 level = 0;
  Extra extraInfo;
  FIELDS(playerName, serverName, rank, score, countryName, level, extraInfo)
};

// One round of the player's road.
struct RoundRecordData {
  i8 round = 0;
  i8 finish = 0;
  Text oppName;
  Text serverName;
  i8 win = 0;
  i32 score = 0;
  Extra extraInfo;
  FIELDS(round, finish, oppName, serverName, win, score, extraInfo)
};

namespace ArenaRegistration {
// Typed i8 to match stat in reply 11012. MAY_REGISTER is 0, so a zeroed stat reads as still open
// to registration.
inline constexpr i8 MAY_REGISTER = 0, HAS_REGISTERED = 1;
}

namespace CrossarenaclientCGMessage {
// Asks for the panel of the present stage; the count is always 0.
REQUEST(11011, CG_CROSS_ARENA, i8 count);
// As empty as CG_REGIST, so the id alone tells a query from a registration.
REQUEST(11013, CG_REGIST_QUERY);
REQUEST(11015, CG_REGIST);
REQUEST(11016, CG_CONTEST_INFO);
// A List<Long> like heroUUIDs in reply 11022, so a formation can be returned in the shape in which
// it came.
REQUEST(11018, CG_SAVE_FORMATION, List<Long> orders);
REQUEST(11021, CG_DRAW_CROSS_ARENA_RANK_REWARD);
REQUEST(11024, CG_CROSS_ARENA_BRIEF_PANEL);
REQUEST(11025, CG_CROSS_ARENA_ROUND_RANK);
}  // namespace CrossarenaclientCGMessage

namespace CrossarenaclientGCMessage {
// stat: ArenaRegistration.
REPLY(11012, GC_REGIST_PANEL, i8 stat, i32 leftTime, i32 level, Extra extraInfo);
REPLY(11014, GC_REGIST_INFO, Text content, Extra extraInfo);
REPLY(11017, GC_CONTEST_PANEL, List<ContestantInfoData> contestants, i32 coupon, i8 canDouble, i32 doubleGold,
      Extra extraInfo);
// Provisional: which number is which has not been confirmed.
REPLY(11019, GC_ROUND_CONTEST_PANEL, i8 result, i8 roundEnd, i32 rank, i32 score, i32 totalScore, i32 coupon,
      i32 kill, i32 die, i8 dayEnd, i32 leftTime, Extra extraInfo);
// rewardStat: RewardState.
REPLY(11020, GC_CROSS_ARENA_RANK_PANEL, List<ContestantInfoData> contestants, i32 coupon, i32 rank, i8 inRank,
      i32 rewardStat, Extra extraInfo);
REPLY(11022, GC_CROSS_ARENA_FORMATION, List<Long> heroUUIDs, Extra extraInfo);
// Its rewardState is an i8, while rewardStat in 11020 is an i32. couponCoeff is a float, so a
// product with the i32 coupon has to be rounded deliberately.
REPLY(11023, GC_CROSS_ARENA_BRIEF_PANEL, List<RoundRecordData> roundRecords, i32 scoreTotal, i32 coupon,
      i8 complete, i32 gold, i8 rewardState, float couponCoeff, i8 drawLeft, i8 free, Extra extraInfo);
}  // namespace CrossarenaclientGCMessage

namespace ApplicationCMD {
using namespace CrossarenaclientGCMessage;
}
}  // namespace game
