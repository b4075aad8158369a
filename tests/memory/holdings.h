#pragma once
#include "engine/core/types.h"

namespace game {
using engine::i64;

// Resources that the client uses, or the difference between two measurements.
struct Holdings {
  i64 objects = 0, bytes = 0;  // allocated with new
  i64 libraryBytes = 0;        // the rest of the heap
  i64 listeners = 0;           // including bindings, tweens and loads
  i64 timers = 0;
  i64 textures = 0;  // GPU memory
};

struct Figure {
  const char* name = nullptr;
  i64 Holdings::*field;
  i64 noise = 0;  // tolerated growth, independent of the number of openings
};
// Some growth is normal: texts of the HUD change with the time, and the allocator keeps free blocks for each
// thread.
inline constexpr Figure FIGURES[] = {{"objects", &Holdings::objects},
                                     {"bytes of objects", &Holdings::bytes, 100},
                                     {"bytes of libraries", &Holdings::libraryBytes, 100'000},
                                     {"listeners", &Holdings::listeners},
                                     {"timers", &Holdings::timers},
                                     {"textures", &Holdings::textures}};

}  // namespace game
