#pragma once
#include "engine/core/types.h"

namespace game {
using namespace engine;

// How many questions were put to the server until now, those included that a view has put off. Whoever calls
// something learns by it whether that has asked.
i64 questions();
void putOffQuestion();

}  // namespace game
