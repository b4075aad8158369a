#pragma once
#include "practice/server/game_server.h"

namespace practice {

// The clock of a client that follows a script runs ahead of the realm's. Its pings tell by how many
// milliseconds it has gained since the last one, for whatever has to keep pace with it.
Signal<Session&, i64>& clientLeapt();

}  // namespace practice
