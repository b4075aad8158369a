/*
 * Draws repeatable numbers from one shared generator, and secret digits directly from the system's
 * random device.
 */
#include "engine/core/random.h"

#include <random>

namespace engine {
namespace {
std::mt19937_64& source() {
  static std::mt19937_64 generator{std::random_device{}()};
  return generator;
}
}  // namespace

// The shift leaves 53 bits, which a double holds exactly, so the result never rounds up to 1.
double randomUnit() { return static_cast<double>(source()() >> 11) * 0x1p-53; }
int randomBelow(int end) { return end <= 1 ? 0 : static_cast<int>(randomUnit() * end); }
void seedRandom(u64 seed) { source().seed(seed); }

Text secretDigits(int count) {
  std::random_device system;
  std::uniform_int_distribution<int> digit('0', '9');
  Text digits;
  while (count-- > 0) digits += static_cast<char>(digit(system));
  return digits;
}

}  // namespace engine
