#pragma once
#include "engine/core/types.h"

namespace engine {

// The only random number generator for the game's own use; tests seed it.
double randomUnit();       // [0, 1)
int randomBelow(int end);  // from 0 to end - 1
void seedRandom(u64 seed);

Text secretDigits(int count);  // cryptographically random; not affected by the seed

}  // namespace engine
