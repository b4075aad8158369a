#pragma once
#include "engine/core/types.h"

namespace game {
using namespace engine;

// The little that the lower folders need to ask of those above them. game/start/game_state.cpp answers.
struct GameState {
  static inline u32 (*session)() = nullptr;  // the number of the session whose line stands; 0 without one
  static inline i32 (*country)() = nullptr;
  static inline bool (*usesNewPictures)() = nullptr;
  static inline bool (*isOppoChannel)() = nullptr;
};

}  // namespace game
