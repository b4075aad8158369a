#pragma once
#include "engine/core/value.h"

namespace framework {
using namespace engine;

// A 64-bit id or time of the game protocol. 0 means that there is no id.
class Long {
 public:
  constexpr Long() = default;
  constexpr explicit Long(u32 high, u32 low) : value(u64{high} << 32 | low) {}
  static constexpr Long of(u64 value) {
    Long made;
    made.value = value;
    return made;
  }
  static Long fromNumber(double number);  // modulo 2^64; NaN becomes 0

  constexpr u32 high() const { return static_cast<u32>(value >> 32); }
  constexpr u32 low() const { return static_cast<u32>(value); }
  double toNumber() const { return static_cast<double>(value); }
  Text toString(unsigned radix = 10) const;  // throws std::invalid_argument for a radix outside 2 to 36
  Text toHex() const { return toString(16); }
  constexpr bool isEqual(Long other) const { return value == other.value; }
  constexpr explicit operator bool() const { return value != 0; }
  friend constexpr auto operator<=>(Long, Long) = default;

  u64 value = 0;
};

}  // namespace framework

template <>
struct std::hash<framework::Long> {
  std::size_t operator()(framework::Long id) const { return std::hash<engine::u64>()(id.value); }
};
