#pragma once
#include "engine/core/types.h"

namespace framework::wire {
using namespace engine;

// Changes each text that is written to the other end; none: they go out as they are. For a server that is to
// speak otherwise than its answers were written.
using TextChange = Text (*)(const Text& text);
TextChange& textChange();

}  // namespace framework::wire
