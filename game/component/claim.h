#pragma once
#include "engine/core/types.h"

namespace game {

// How far the player is with a reward. Every feature numbers these states in its own way.
enum class Claim : engine::u8 { NotYet, Ready, Taken };

// claimOf(task.state, 1, 3): the server's numbers for "ready" and "taken"; any other is "not yet".
constexpr Claim claimOf(engine::i32 state, engine::i32 ready, engine::i32 taken) {
  return state == ready ? Claim::Ready : state == taken ? Claim::Taken : Claim::NotYet;
}

}  // namespace game
