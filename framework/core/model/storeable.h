#pragma once
#include "engine/core/value.h"

namespace framework {
using namespace engine;

// An object that is saved in the device's local store, under its own path.
class IStoreable {
 public:
  virtual ~IStoreable() = default;
  virtual Text path() const = 0;
  virtual void load(const Value& data) = 0;  // receives an empty table when nothing is stored
  virtual void save(Value& data) = 0;        // keys that save() does not write keep their stored values
};

}  // namespace framework
