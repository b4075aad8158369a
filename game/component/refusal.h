#pragma once
#include "engine/core/object.h"

namespace game {
using namespace engine;

// Calls `done` half a second after each message to the player, which may be the refusal of a request. Not at
// once: servers also announce rewards by such messages, together with the reply.
inline constexpr i64 REFUSAL_DELAY = 500;
void afterRefusal(Owner& owner, const std::function<void()>& done);

}  // namespace game
