/*
 * Queues each frame with a due time from arrivalOf(). Normally a timer per frame calls deliver(),
 * which writes whatever is due from the front. While a Pause exists, send() delivers at once
 * instead.
 */
#include "realm/server/latency.h"

namespace realm {

i64 Latency::arrivalOf(i64 now) {
  constexpr i64 SHORTEST = 50, LONGEST = 300, STALLED = 2000, APART = 100;
  constexpr i64 STALLS = 30, SPLITS = 4;  // one message in 30 is stalled, one in 4 is split off
  i64 due = lastDue_;
  if (now != std::exchange(lastSent_, now))
    due = now + (below(STALLS) == 0 ? STALLED : SHORTEST + below(LONGEST - SHORTEST + 1));
  else if (below(SPLITS) == 0)
    due += below(APART);
  // Never earlier than the previous frame, so the queue stays sorted. After a frame due at 3000,
  // one that drew 1150 is also due at 3000.
  return lastDue_ = std::max(due, lastDue_);
}

void Latency::send(TcpSocket& socket, ByteView frame) {
  const i64 now = Clock::millis(), due = pauses_ > 0 ? now : arrivalOf(now);
  frames_.push_back({due, &socket, Bytes(frame.begin(), frame.end())});
  if (pauses_ > 0)
    deliver();
  else
    setTimeout(this, due - now, &Latency::deliver);
}

void Latency::deliver() {
  while (!frames_.empty() && (pauses_ > 0 || frames_.front().due <= Clock::millis())) {
    // Taken off the queue before it is written, so a nested deliver() cannot write it twice.
    const Frame frame = std::move(frames_.front());
    frames_.pop_front();
    frame.socket->write(frame.bytes);  // has no effect when the connection is closed
    frame.socket->flush();
    arrived();
  }
}

Latency::Pause::Pause(Latency* latency) : latency_(latency) {
  if (!latency_) return;
  ++latency_->pauses_;
  latency_->deliver();
}
Latency::Pause::~Pause() {
  if (latency_) --latency_->pauses_;
}

}  // namespace realm
