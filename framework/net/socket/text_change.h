#pragma once
#include "engine/core/types.h"

namespace framework::wire {
using namespace engine;

// A function that changes each text before it is written to a message; null: texts are sent unchanged. The
// practice realm uses it to modify the texts of its replies.
using TextChange = Text (*)(const Text& text);
TextChange& textChange();

}  // namespace framework::wire
