#pragma once
#include "engine/core/types.h"

namespace engine {

// Counts of live resources. A number that keeps growing is a leak.
namespace Census {
i64 registrations();  // everything that ends with an owner: listeners, bindings, timers, tweens, loads
i64 timers();
i64 textures();  // images in GPU memory
}  // namespace Census

}  // namespace engine
