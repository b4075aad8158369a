#pragma once
#include "practice/server/state.h"

namespace practice {

// What a feature keeps of a lord, as it is at first until somebody changes it.
template <class T>
T& keptOf(Role& role, const char* feature) {
  Value& kept = role.features[feature];
  if (!kept.as<T>()) kept = Value::box(T{});
  return *kept.as<T>();
}

}  // namespace practice
