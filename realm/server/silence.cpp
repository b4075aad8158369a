/*
 * Keeps the living Silence objects as a chain through outer_, and lets the innermost alone decide
 * which requests are swallowed.
 */
#include "realm/server/silence.h"

#include <utility>

#include "game/net/handshake.h"
#include "game/net/message/common.h"

namespace realm {

static Silence* innermost = nullptr;

Silence::Silence(bool namesPrices) : namesPrices_(namesPrices), outer_(std::exchange(innermost, this)) {}
Silence::Silence(Choice ignores) : ignores_(std::move(ignores)), outer_(std::exchange(innermost, this)) {}
// Restores the enclosing Silence, so the objects must end in the reverse order of their creation.
Silence::~Silence() { innermost = outer_; }

bool Silence::swallows(engine::i32 requestID) {
  using namespace game;
  if (!innermost || requestID == CommonCGMessage::CG_PING.id || requestID == Handshake::CG_HANDSHAKE2.id)
    return false;
  if (innermost->ignores_) return innermost->ignores_(requestID);
  if (requestID != CommonCGMessage::Unchecked::CG_REQUEST_CONSUME.id) return true;
  // Recorded even when the price request is then swallowed.
  innermost->wasAskedForPrice = true;
  return !innermost->namesPrices_;
}

}  // namespace realm
