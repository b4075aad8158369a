#pragma once
#include "engine/core/types.h"

namespace engine {

// The one source of chance; tests seed it.
double randomUnit();       // [0, 1)
int randomBelow(int end);  // 0 to end - 1
void seedRandom(u64 seed);

Text secretDigits(int count);  // nobody can guess them, and no seed makes them again

}  // namespace engine
