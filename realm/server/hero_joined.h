#pragma once
#include "realm/server/game_server.h"

namespace realm {

// A hero has come into a lord's service, perhaps again: what features keep for him counts from now on.
inline Signal<Session&, Hero&>& heroJoined() {
  static Signal<Session&, Hero&> signal;
  return signal;
}

}  // namespace realm
