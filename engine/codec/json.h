#pragma once
#include <optional>
#include <string_view>

#include "engine/core/value.h"

namespace engine {

// Returns nothing for invalid JSON and for text nested more than 200 levels deep. Keys keep their order.
// Integers beyond the signed 64-bit range become a Value::Long.
std::optional<Value> parseJson(std::string_view text);

// Objects, functions and NaN are written as null. longForm converts a Value::Long to a value that keeps its
// type. Throws std::invalid_argument for a list or table that contains itself.
Text writeJson(const Value& value, Value (*longForm)(Value::Long) = nullptr);

}  // namespace engine
