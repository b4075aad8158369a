#pragma once
#include "practice/server/game_server.h"

namespace practice {

// A hero has come into a lord's service, perhaps again: what features keep for him counts from now on.
inline Signal<Session&, Hero&>& heroJoined() {
  static Signal<Session&, Hero&> signal;
  return signal;
}

}  // namespace practice
