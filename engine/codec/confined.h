#pragma once
#include <cstddef>

namespace engine {

// For a process that unpacks what nobody can trust: from now on it may work on the memory that it has and so
// many bytes more, start helpers of its own kind and write to what is open, for 20 seconds. It opens no file
// and reaches nobody. Where a system knows no such filters, the memory and the time are still limited.
void confineProcess(std::size_t moreMemory);

}  // namespace engine
