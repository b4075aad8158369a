#pragma once
#include "engine/core/types.h"

// Heap usage of the whole program. Linking these functions replaces the global operators new and delete.
namespace Heap {
engine::i64 objects();       // allocated with new and not deleted
engine::i64 objectBytes();   // total size of these objects
engine::i64 libraryBytes();  // the rest of the heap: memory of C libraries and free blocks of the allocator
}  // namespace Heap
