#pragma once
#include "realm/server/game_server.h"

namespace realm {

// The clock of a client that follows a script runs ahead of the realm's. Its pings tell by how many
// milliseconds it has gained since the last one, for whatever has to keep pace with it.
Signal<Session&, i64>& clientLeapt();

}  // namespace realm
