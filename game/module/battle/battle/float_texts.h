#pragma once
#include "game/net/extra.h"

namespace game {

// Raises the events by which the counters of a hero who takes the field show on his side.
void raiseFloatTexts(const Extra& counters, bool isLeft);

}  // namespace game
