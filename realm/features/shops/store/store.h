#pragma once
#include "realm/server/realm.h"

namespace realm {

// Delivers a purchase after the practice store has received the payment. Called once per order. The recharge
// feature sets this function.
inline void (*deliverCharge)(Session& player, i32 chargeID) = nullptr;

}  // namespace realm
