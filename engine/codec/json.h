#pragma once
#include <optional>
#include <string_view>

#include "engine/core/value.h"

namespace engine {

// None for text that is no JSON or is nested more than 200 deep. Keys keep their order; a whole number beyond
// the signed range becomes a Value::Long.
std::optional<Value> parseJson(std::string_view text);

// What has no form in JSON (objects, functions, not-a-number) becomes null. longForm writes a Value::Long
// where a plain number would lose its kind. Throws std::invalid_argument for a list or table that holds
// itself.
Text writeJson(const Value& value, Value (*longForm)(Value::Long) = nullptr);

}  // namespace engine
