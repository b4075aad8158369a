#pragma once
#include <deque>
#include <random>

#include "engine/core/bytes.h"
#include "engine/core/clock.h"
#include "engine/net/tcp_socket.h"

namespace realm {
using namespace engine;

// Simulates the network delay of a distant server. Messages arrive in order, on the clock that tests control:
// usually after 50 to 300 milliseconds, occasionally after two seconds. Messages sent at the same time
// usually arrive together.
class Latency final : public Owner {
 public:
  explicit Latency(unsigned seed) : random_(seed) {}
  void send(TcpSocket& socket, ByteView frame);
  Signal<> arrived;  // data has been written to a player's socket

  // Disables the delay during its lifetime. Messages that were pending are delivered first.
  class Pause {
   public:
    explicit Pause(Latency* latency);  // null when there is no delay to disable
    ~Pause();
    Pause(const Pause&) = delete;

   private:
    Latency* const latency_;
  };

 private:
  struct Frame {
    i64 due;
    Ref<TcpSocket> socket;
    Bytes bytes;
  };
  i64 below(i64 limit) { return static_cast<i64>(random_() % static_cast<unsigned>(limit)); }
  i64 arrivalOf(i64 now);
  void deliver();

  std::mt19937 random_;
  std::deque<Frame> frames_;
  i64 lastSent_ = -1, lastDue_ = 0;
  int pauses_ = 0;
};

}  // namespace realm
