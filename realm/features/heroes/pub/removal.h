#pragma once
#include "realm/server/game_server.h"

namespace realm {

// One request takes anything off a hero. Who keeps such things hears its kind and its id here.
inline Signal<Session&, i32, i32>& takenOffHero() {
  static Signal<Session&, i32, i32> signal;
  return signal;
}

// A hero has left his lord: what features had given him is free again.
inline Signal<Session&, i32>& heroLeft() {
  static Signal<Session&, i32> signal;
  return signal;
}

}  // namespace realm
