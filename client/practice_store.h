#pragma once
#include "engine/core/types.h"

// Simulates a store's SDK, so that the channel "wq" and the store's billing can be tested on a desktop. Only
// the practice realm provides an address for it.
void providePracticeStore(const engine::Text& address);
