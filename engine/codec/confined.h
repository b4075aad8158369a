#pragma once
#include <cstddef>

namespace engine {

// Sandboxes a process that decodes untrusted data. From now on it may use its present memory and `moreMemory`
// bytes more and write to open files, for 20 seconds. It cannot open files or connections, nor start threads or
// processes. Where system call filters are not available, memory and time are still limited.
void confineProcess(std::size_t moreMemory);

}  // namespace engine
