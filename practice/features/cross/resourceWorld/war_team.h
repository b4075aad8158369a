#pragma once
#include "game/net/message/crossresource.h"
#include "practice/server/game_server.h"

namespace practice {

// The lord's war team, which fights in the resource war and in the team war.
const List<TeamMemberInfoData>& warTeamOf(Session& player);

}  // namespace practice
