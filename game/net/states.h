#pragma once
#include "engine/core/types.h"

// Values that many messages number in the same way. The comment of a field names the group that it uses,
// after "Provisional" if that is a guess. Values of a single family are declared beside its records. A server
// may also send other numbers, which must not prevent the player from acting.
namespace game {

namespace RewardState {
inline constexpr engine::i32 AHEAD = 0, CLAIMABLE = 1, CLAIMED = 2;
}

// The same for the families that begin with 1.
namespace RewardStateFrom1 {
inline constexpr engine::i32 AHEAD = 1, CLAIMABLE = 2, CLAIMED = 3;
}

// A task with a reward.
namespace TaskState {
inline constexpr engine::i32 CLAIMABLE = 1, IN_PROGRESS = 2, CLAIMED = 3;
}

// What a prize is, and what its icon names: the number of a currency, an item or a hero.
namespace PrizeType {
inline constexpr engine::i32 TYPE_DOUBLE = -1, TYPE_MATERIAL = 1, TYPE_ITEM = 2, TYPE_HERO = 3;
}

// What the amount in an activity's window counts: gold that was recharged or spent.
namespace StatType {
inline constexpr engine::i32 RECHARGED = 1, SPENT = 2;
}

// A draw: of a wheel, a ring or a machine.
namespace DrawPhase {
inline constexpr engine::i32 STATE_BEGIN = 1,  // ready
    STATE_RECEIVE_ANIMATE = 2,                 // just drawn: the client shows the draw, then offers the prize
    STATE_RECEIVE = 3;                         // the prize waits to be claimed
}
namespace DrawOption {
inline constexpr engine::i8 DRAW = 1, CLAIM = 2;
}

// How often an exchange is made by one request.
namespace ExchangeOption {
inline constexpr engine::i32 ONCE = 1, TEN_TIMES = 2;
}

// How a purchase is paid.
namespace PaidWith {
inline constexpr engine::i32 GOLD = 1, MONEY = 2;
}

}  // namespace game
