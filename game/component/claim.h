#pragma once
#include "game/net/states.h"

namespace game {

// The state of a reward, whatever its number in the protocol.
enum class Claim : engine::u8 { NotYet, Ready, Taken };

// Converts a state: `ready` and `taken` are the protocol's numbers; all others mean "not yet".
constexpr Claim claimOf(engine::i32 state, engine::i32 ready = RewardState::CLAIMABLE,
                        engine::i32 taken = RewardState::CLAIMED) {
  return state == ready ? Claim::Ready : state == taken ? Claim::Taken : Claim::NotYet;
}

}  // namespace game
