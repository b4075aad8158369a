#pragma once
#include <deque>
#include <random>

#include "engine/core/bytes.h"
#include "engine/core/clock.h"
#include "engine/net/tcp_socket.h"

namespace realm {
using namespace engine;

// The way from a distant server to its players. What the realm says arrives later, in order, by the clock
// that tests move: mostly after 50 to 300 milliseconds, now and then after two seconds. What is said at one
// time mostly arrives at one time.
class Latency final : public Owner {
 public:
  explicit Latency(unsigned seed) : random_(seed) {}
  void send(TcpSocket& socket, ByteView frame);
  Signal<> arrived;  // something, at the socket of a player

  // While it lives, nothing is delayed, and what was on its way has arrived.
  class Pause {
   public:
    explicit Pause(Latency* latency);  // none: nothing is delayed anyway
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
