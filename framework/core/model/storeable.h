#pragma once
#include "engine/core/value.h"

namespace framework {
using namespace engine;

// Something that lives in the device's local store, under a path of its own.
class IStoreable {
 public:
  virtual ~IStoreable() = default;
  virtual Text path() const = 0;
  virtual void load(const Value& data) = 0;  // an empty table when nothing is stored
  virtual void save(Value& data) = 0;        // keys that it does not write keep their values
};

}  // namespace framework
