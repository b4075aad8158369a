#pragma once
#include "engine/core/types.h"

// Stands in for a store's SDK, so that the channel "wq" and the store's billing can be played on a desktop.
// Only the practice realm names an address for it.
void providePracticeStore(const engine::Text& address);
