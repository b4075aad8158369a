#pragma once
#include "engine/core/types.h"

namespace game {

// The state of a reward. Each feature has its own numbers for these states in the protocol.
enum class Claim : engine::u8 { NotYet, Ready, Taken };

// Converts a state: `ready` and `taken` are the protocol's numbers; all others mean "not yet".
constexpr Claim claimOf(engine::i32 state, engine::i32 ready, engine::i32 taken) {
  return state == ready ? Claim::Ready : state == taken ? Claim::Taken : Claim::NotYet;
}

}  // namespace game
