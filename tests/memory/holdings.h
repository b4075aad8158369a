#pragma once
#include "engine/core/types.h"

namespace game {
using engine::i64;

// What the client holds, or how much more of it than before.
struct Holdings {
  i64 objects = 0, bytes = 0;  // made with new
  i64 libraryBytes = 0;        // the rest of the heap
  i64 listeners = 0;           // with bindings, tweens and loads
  i64 timers = 0;
  i64 textures = 0;  // in the GPU's memory
};

struct Figure {
  const char* name;
  i64 Holdings::*field;
  i64 noise = 0;  // by so much it may grow although nothing leaks, however many openings there are
};
// The texts of the HUD come and go with the time, and the allocator keeps some freed blocks for each thread.
inline constexpr Figure FIGURES[] = {{"objects", &Holdings::objects},
                                     {"bytes of objects", &Holdings::bytes, 100},
                                     {"bytes of libraries", &Holdings::libraryBytes, 100'000},
                                     {"listeners", &Holdings::listeners},
                                     {"timers", &Holdings::timers},
                                     {"textures", &Holdings::textures}};

}  // namespace game
