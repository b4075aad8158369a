/*
 * Declares the arena's messages: the panel with its possible opponents, the top lists and the
 * battle formation. Opponents and top players share one record, whose charId goes back in the
 * requests that select a player.
 */
#pragma once
#include "game/net/message/battle.h"

namespace game {

struct ArenaMemberInfoData {
  Long charId;
  Text name;
  i16 level = 0;
  i32 hairImg = 0;
  i16 country = 0;
  i32 rank = 0;
  Extra extraInfo;  // "maxPrior", "rankType"
  FIELDS(charId, name, level, hairImg, country, rank, extraInfo)
};

namespace ArenaCGMessage {
REQUEST(9537, CG_ARENA);
REQUEST(9539, CG_DRAW_ARENA_RANK_PRIZE);
REQUEST(9540, CG_SELECT_ARENA_TARGET, Long charId);
REQUEST(9543, CG_ARENA_TOP_SELECT, Long charId);
REQUEST(9545, CG_ARENA_CLICK_REPORT);
REQUEST(9546, CG_ARENA_BATTLE_FORMATION);
// Provisional: widths as in the answers. grade: 1 the earth list, 2 the heaven list.
REQUEST(9541, CG_ARENA_TOP, i8 grade);
// Heroes are named here by four-byte ids, but the BattleRoleInfoData rows of
// GC_ARENA_BATTLE_FORMATION have no id member to match them with.
REQUEST(9548, CG_ARENA_UPDATE_BATTLE_FORMATION, List<i32> heroIDs, i32 flag);
REQUEST(9549, CG_ARENA_BATTLE_FORMATION_OFFON, i32 offon);
}  // namespace ArenaCGMessage

namespace ArenaGCMessage {
// Two countdowns travel side by side, settleTimeLeft and challengeTimeLeft; both are i32, so
// swapping them would still compile.
REPLY(9538, GC_ARENA_PANEL, i8 grade, i8 freeChallenge, i32 challengeLeft, List<Markup> battleRecords,
      i8 rewardPrefer, List<BonusInfoData> bonuses, i32 settleTimeLeft, i32 challengeTimeLeft, i32 rank,
      List<ArenaMemberInfoData> targets, Markup desc, Extra extraInfo);
REPLY(9542, GC_ARENA_TOP, List<ArenaMemberInfoData> members, Extra extraInfo);
REPLY(9544, GC_ARENA_FIRST, Text name, Extra extraInfo);
REPLY(9547, GC_ARENA_BATTLE_FORMATION, i8 isRecord, List<BattleRoleInfoData> heros, i32 countDown, i32 offon,
      Extra extraInfo);
}  // namespace ArenaGCMessage

namespace ApplicationCMD {
using namespace ArenaGCMessage;
}  // namespace ApplicationCMD
}  // namespace game
