#pragma once
#include "engine/core/types.h"

// Items that the hero features use and the shops sell.
namespace realm::ItemId {
inline constexpr engine::i32 ELIXIR = 110301, PARADE_PLAN = 142501;
}
