#pragma once
#include "realm/server/realm.h"

namespace realm {

// What a lord gets once the practice store has taken his money, once for each order. The recharge sets it.
inline void (*deliverCharge)(Session& player, i32 chargeID) = nullptr;

}  // namespace realm
