/*
 * Turns epoll events into calls on the main thread. A single detached thread waits for events and
 * passes on their ids; tell() then looks up the callback on the main thread, so an event that was
 * under way when remove() ran finds nothing. Each event disarms its socket until wait() is called.
 */
#include "engine/net/watcher.h"

#include <sys/epoll.h>

#include <thread>
#include <unordered_map>

#include "engine/core/loop.h"

namespace engine {
namespace {

static_assert(SocketWatcher::Readable == EPOLLIN && SocketWatcher::Writable == EPOLLOUT);

struct Waiting {
  const int epoll = ::epoll_create1(EPOLL_CLOEXEC);
  u64 last = 0;
  std::unordered_map<u64, std::function<void()>> sockets;  // used on the main thread only

  static Waiting& get() {
    static auto* waiting = new Waiting;
    return *waiting;
  }
  Waiting() {
    std::thread([this] { run(); }).detach();
  }
  void run() {
    epoll_event events[16];
    for (;;) {
      int count = ::epoll_wait(epoll, events, 16, -1);
      for (int i = 0; i < count; ++i) runOnMain([this, id = events[i].data.u64] { tell(id); });
    }
  }
  void tell(u64 id) {
    auto at = sockets.find(id);
    if (at == sockets.end()) return;
    auto ready = at->second;  // the callback may remove itself
    ready();
  }
  void control(int operation, int fd, u64 id, u32 events) {
    // Without EPOLLONESHOT, epoll would report the socket over and over until the main thread has
    // read from it.
    epoll_event event{.events = events | EPOLLONESHOT, .data = {.u64 = id}};
    ::epoll_ctl(epoll, operation, fd, &event);
  }
};

}  // namespace

u64 SocketWatcher::add(int fd, u32 events, std::function<void()> ready) {
  Waiting& waiting = Waiting::get();
  // Ids are counted up from 1 and not reused, unlike descriptors, so a late event cannot reach a
  // newer socket.
  waiting.sockets[++waiting.last] = std::move(ready);
  waiting.control(EPOLL_CTL_ADD, fd, waiting.last, events);
  return waiting.last;
}

void SocketWatcher::wait(int fd, u64 id, u32 events) {
  Waiting::get().control(EPOLL_CTL_MOD, fd, id, events);
}

void SocketWatcher::remove(u64 id) { Waiting::get().sockets.erase(id); }

}  // namespace engine
