/*
 * Turns either of two server messages into a delayed call.
 */
#include "game/component/refusal.h"

#include "engine/core/clock.h"
#include "game/net/message/common.h"
#include "game/net/message/player.h"

namespace game {

void afterRefusal(Owner& owner, const std::function<void()>& done) {
  // Copies done, because the reference may be dead when a message arrives.
  const auto wait = [&owner, done] { setTimeout(&owner, REFUSAL_DELAY, done); };
  NResponder::add(CommonGCMessage::GC_SYSTEM_MESSAGE, &owner, wait);
  NResponder::add(PlayerGCMessage::GC_FAILED_MSG, &owner, wait);
}

}  // namespace game
