/*
 * Averages the heap allocations of a function over 200 calls. The counter belongs to the whole
 * process, so allocations of other threads during these calls are included.
 */
#include "benches/support/allocations.h"

#include <cstddef>

// Replaces the allocation functions of the C library: counts each call and forwards it.
extern "C" {
// The entry points of glibc itself; calling malloc in the replacement would recurse without end.
void* __libc_malloc(std::size_t size);
void* __libc_calloc(std::size_t count, std::size_t size);
void* __libc_realloc(void* memory, std::size_t size);

static long counted = 0;

void* malloc(std::size_t size) { return ++counted, __libc_malloc(size); }
void* calloc(std::size_t count, std::size_t size) { return ++counted, __libc_calloc(count, size); }
void* realloc(void* memory, std::size_t size) { return ++counted, __libc_realloc(memory, size); }
}

double allocationsOf(const std::function<void()>& frame) {
  constexpr int FRAMES = 200;
  long before = counted;
  for (int i = 0; i < FRAMES; ++i) frame();
  return static_cast<double>(counted - before) / FRAMES;
}
