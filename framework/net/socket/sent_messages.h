#pragma once
#include "engine/core/types.h"

namespace framework {

engine::i64 sentMessages();  // since the start of the program

}  // namespace framework
