/*
 * Wraps doubles into 64-bit ids and writes ids as text.
 */
#include "framework/core/model/long.h"

#include <charconv>
#include <cmath>
#include <stdexcept>

namespace framework {

Long Long::fromNumber(double number) {
  constexpr double RANGE = 18446744073709551616.0;  // 2^64
  if (!std::isfinite(number)) return {};
  double rest = std::fmod(std::trunc(number), RANGE);
  u64 size = static_cast<u64>(std::fabs(rest));
  // Unsigned negation wraps: -1 has size 1 and becomes 2^64 - 1.
  return of(rest < 0 ? -size : size);
}

Text Long::toString(unsigned radix) const {
  if (radix < 2 || radix > 36) throw std::invalid_argument("A radix lies between 2 and 36.");
  // Radix 2 needs the most room, one digit per bit.
  char digits[64];
  return {digits, std::to_chars(digits, std::end(digits), value, static_cast<int>(radix)).ptr};
}

}  // namespace framework
