#pragma once
#include "engine/core/types.h"

// What the whole program holds of its heap. A program that has these counts every `new` and `delete`.
namespace Heap {
engine::i64 objects();       // made with new and not deleted
engine::i64 objectBytes();   // of those
engine::i64 libraryBytes();  // all else: what the libraries in C hold, and freed blocks that wait for reuse
}  // namespace Heap
