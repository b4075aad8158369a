#pragma once
#include "game/net/family.h"

namespace game {

// A force of the server's own that marches over the home map.
struct WorldExpeditionTeamShowInfoData {
  Text teamId;
  Text name;
  i32 countryIndex = 0;
  i32 cityId = 0;
  i32 soldierType = 0;
  Extra extraInfo;
  FIELDS(teamId, name, countryIndex, cityId, soldierType, extraInfo)
};

namespace WorldexpeditionCGMessage {
// Provisional: as wide as the city in this family's record.
REQUEST(14088, CG_WORLD_EXPEDITION_NEXT_TIME, i32 cityId);
}  // namespace WorldexpeditionCGMessage

namespace WorldexpeditionGCMessage {
REPLY(14086, GC_WORLD_EXPEDITION_SHOW_LIST, List<WorldExpeditionTeamShowInfoData> teams, Extra extraInfo);
REPLY(14085, GC_WORLD_EXPEDITION_NPC_MOVE, List<i32> citys, WorldExpeditionTeamShowInfoData team,
      Extra extraInfo);
REPLY(14087, GC_WORLD_EXPEDITION_REMOVE, WorldExpeditionTeamShowInfoData team, Extra extraInfo);
REPLY(14089, GC_WORLD_EXPEDITION_NEXT_TIME, Long timeLeft, Extra extraInfo);  // milliseconds
}  // namespace WorldexpeditionGCMessage

namespace ApplicationCMD {
using namespace WorldexpeditionGCMessage;
}
}  // namespace game
