#pragma once
#include <functional>

#include "engine/core/types.h"

namespace engine {

// Waits on a thread of its own until a socket can be read or written, and tells the main loop once. Reading
// and writing stay with the main thread, where they never wait.
class SocketWatcher {
 public:
  static constexpr u32 Readable = 1, Writable = 4;  // as epoll counts them

  static u64 add(int fd, u32 events, std::function<void()> ready);
  static void wait(int fd, u64 id, u32 events);  // once more
  static void remove(u64 id);                    // closing the socket ends the wait
};

}  // namespace engine
