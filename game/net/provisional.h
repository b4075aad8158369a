#pragma once
#include "engine/core/types.h"

// The widths of fields that no server has confirmed yet, each with the reason for the guess. When a server
// disagrees, its line here is all that changes, at both ends.
namespace game::Provisional {

// As the server writes the same values in its answers.
using AreaType = engine::i16;
using BuildingIndex = engine::i16;
using IncomeMode = engine::i16;
using TimeMode = engine::i16;
using PoliticsEventId = engine::i32;

}  // namespace game::Provisional
