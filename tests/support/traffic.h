#pragma once
#include <chrono>

#include "client/arrivals.h"
#include "engine/app/application.h"
#include "engine/core/errors.h"
#include "tests/support/loads.h"

namespace game {

// Tracks all activity of a client: files, pages, the connection and requests to the realm. The clock is
// manual and advances only while there is no activity, so that the speed of the machine has no influence. All
// errors are thrown as exceptions, including those of callbacks in the main loop.
class Traffic : public Owner {
 public:
  Traffic() {
    Clock::useManual(Clock::now());
    Application::switches().fillsPixels = false;
    uncaughtError().add(this, [this](const UncaughtError& error) { error_ = error.message; });
    arrivals_.heard = [this](i32 id, bool isSent) {
      requests_ += isSent && id != CommonCGMessage::CG_PING.id;
    };
  }
  ~Traffic() override {
    Application::switches().fillsPixels = true;
    Clock::useSystem();
  }

  int requests() const { return requests_; }  // number of requests sent, without pings
  // Call this when the realm may have sent something or closed the connection by itself.
  void expectNews() { arrivals_.expectNews(); }
  void pass(i64 ms, i64 step) {
    for (settle(); ms > 0; ms -= step) {
      Clock::advance(step);
      settle();
    }
  }
  bool passUntil(const std::function<bool()>& holds, i64 step) {
    settle();
    for (i64 waited = 0; waited <= PATIENCE && !holds(); waited += step) {
      expectNews();  // the awaited state may be caused by a message without a request
      pass(step, step);
    }
    return holds();
  }

 private:
  static constexpr i64 PATIENCE = 30'000;  // milliseconds on the manual clock

  // Waits until there is no activity.
  void settle() {
    const auto end = std::chrono::steady_clock::now() + HANGS;
    for (Application::turn();; Application::turn(1)) {
      if (!error_.empty()) throw std::runtime_error(std::exchange(error_, {}));
      if (arrivals_.areComplete()) return;
      if (std::chrono::steady_clock::now() > end) throw std::runtime_error("the client never comes to rest");
    }
  }

  Arrivals arrivals_{HANGS};
  int requests_ = 0;
  Text error_;
};

}  // namespace game
