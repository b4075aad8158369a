#pragma once
#include <functional>

#include "engine/core/types.h"

namespace engine {

// Waits on its own thread until a socket is readable or writable, and notifies the main loop once. The main
// thread does the reading and writing, which never block.
class SocketWatcher {
 public:
  static constexpr u32 Readable = 1, Writable = 4;  // the values of epoll

  static u64 add(int fd, u32 events, std::function<void()> ready);
  static void wait(int fd, u64 id, u32 events);  // waits for the next event
  static void remove(u64 id);                    // closing the socket also ends the wait
};

}  // namespace engine
