#pragma once
#include "game/net/extra.h"

namespace game {

// Raises the events that display a hero's counters on his side.
void raiseFloatTexts(const Extra& counters, bool isLeft);

}  // namespace game
