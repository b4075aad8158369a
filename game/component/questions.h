#pragma once
#include "engine/core/types.h"

namespace game {
using namespace engine;

// The number of requests that views have sent, including postponed ones. By comparing it before and after a
// call, the caller finds out whether the call has sent one.
i64 questions();
void putOffQuestion();

}  // namespace game
