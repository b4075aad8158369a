#pragma once
#include "game/net/message/crossresource.h"
#include "realm/server/game_server.h"

namespace realm {

// The player's war team, used in the resource war and in the team war.
const List<TeamMemberInfoData>& warTeamOf(Session& player);

}  // namespace realm
