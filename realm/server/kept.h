#pragma once
#include "realm/server/game_server.h"

namespace realm {

// Returns a feature's data for a player. It is created at the first call.
//   Tavern& tavern = kept<Tavern>(player, "tavern");
template <class State>
State& kept(Session& player, const char* name) {
  Value& state = player.role().features[name];
  if (!state.as<State>()) state = Value::box(State{});
  return *state.as<State>();
}

inline bool isNewcomer(const Session& player) { return player.role().features.contains("newcomer"); }

// The same with an initial state for experienced players. A new player starts with a default state instead of
// begun.
template <class State>
State& keptFrom(Session& player, const char* name, const State& begun) {
  Value& state = player.role().features[name];
  if (!state.as<State>()) state = Value::box(isNewcomer(player) ? State{} : begun);
  return *state.as<State>();
}

}  // namespace realm
