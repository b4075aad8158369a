#pragma once
#include "engine/core/types.h"

namespace engine {

// What the engine keeps for its users at this moment. A figure that only ever grows is a leak.
namespace Census {
i64 registrations();  // all that waits for an owner: listeners, bindings, timers, tweens, loads
i64 timers();
i64 textures();  // images in the GPU's memory
}  // namespace Census

}  // namespace engine
