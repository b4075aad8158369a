#pragma once
#include "realm/server/game_server.h"

namespace realm {

// What a feature keeps of a lord, made when it is first asked for.
//   Tavern& tavern = kept<Tavern>(player, "tavern");
template <class State>
State& kept(Session& player, const char* name) {
  Value& state = player.role().features[name];
  if (!state.as<State>()) state = Value::box(State{});
  return *state.as<State>();
}

inline bool isNewcomer(const Session& player) { return player.role().features.contains("newcomer"); }

// Begun is how far an experienced lord has come already; who made his lord as a newcomer begins himself.
template <class State>
State& keptFrom(Session& player, const char* name, const State& begun) {
  Value& state = player.role().features[name];
  if (!state.as<State>()) state = Value::box(isNewcomer(player) ? State{} : begun);
  return *state.as<State>();
}

}  // namespace realm
