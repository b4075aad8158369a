#include "tests/memory/heap.h"

#include <malloc.h>

#include <atomic>
#include <cstdlib>
#include <cstring>
#include <new>

using engine::i64;

namespace {

std::atomic<i64> objects, bytes;

// Returns where the requested size is stored: at the end of the block. The block's real size depends on the
// allocator's history and would make the counts irreproducible.
char* endOf(void* memory) { return static_cast<char*>(memory) + malloc_usable_size(memory) - sizeof(i64); }

}  // namespace

void* operator new(std::size_t size, const std::nothrow_t&) noexcept {
  const auto asked = static_cast<i64>(size);
  void* memory = asked < 0 ? nullptr : std::malloc(size + sizeof asked);
  if (!memory) return nullptr;
  std::memcpy(endOf(memory), &asked, sizeof asked);
  ++objects;
  bytes += asked;
  return memory;
}
void* operator new(std::size_t size) {
  if (void* memory = operator new(size, std::nothrow)) return memory;
  throw std::bad_alloc();
}
void operator delete(void* memory) noexcept {
  if (!memory) return;
  i64 asked = 0;
  std::memcpy(&asked, endOf(memory), sizeof asked);
  --objects;
  bytes -= asked;
  std::free(memory);
}
void operator delete(void* memory, std::size_t) noexcept { operator delete(memory); }

i64 Heap::objects() { return ::objects; }
i64 Heap::objectBytes() { return bytes; }
i64 Heap::libraryBytes() {
  const struct mallinfo2 all = mallinfo2();
  return static_cast<i64>(all.uordblks + all.hblkhd) - bytes;
}
