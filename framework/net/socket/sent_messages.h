#pragma once
#include "engine/core/types.h"

namespace framework {

engine::i64 sentMessages();  // since the start of the program

// Whether this one was sent within the last so many milliseconds. Of each it is told once.
bool takeSent(engine::i32 id, engine::i64 within);

}  // namespace framework
