#pragma once
#include "engine/core/types.h"

namespace game {
using namespace engine;

// Gives lower layers access to game state without depending on the higher layers that own it.
// game/start/game_state.cpp sets the functions.
struct GameState {
  static inline u32 (*session)() = nullptr;  // number of the current session; 0 when not connected
  static inline i32 (*country)() = nullptr;
  static inline bool (*usesNewPictures)() = nullptr;
  static inline bool (*isOppoChannel)() = nullptr;
};

}  // namespace game
