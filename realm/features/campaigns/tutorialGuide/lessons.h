#pragma once
#include "game/net/message/quest.h"
#include "realm/server/game_server.h"

// The tutorial: a new player starts at level 1 and completes some lessons, each of which is a quest. It runs
// for all players with `realm --newcomers`, otherwise only for roles created on one server of the list.
namespace realm {

// All servers share one port. The selected server is known only from the address that the client requested
// last.
void noteServerAskedFor(std::string_view path);
const Text& serverAskedFor();
bool comesToNewcomersServer();
void beginAsNewcomer(Role& role);

std::optional<QuestInfoData> lessonOf(Session& player);  // empty when the tutorial is complete
bool rewardLesson(Session& player, i32 questID);         // false for a quest that is not a lesson

}  // namespace realm
