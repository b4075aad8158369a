#pragma once
#include "realm/server/game_server.h"

namespace realm {

// Emitted when a client's clock has run faster than the server's, as it does while a script controls the
// client. The value is the number of milliseconds gained since the last ping. Timers that must match the
// client's clock use it.
Signal<Session&, i64>& clientLeapt();

}  // namespace realm
