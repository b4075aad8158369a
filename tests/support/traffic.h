#pragma once
#include <chrono>

#include "engine/app/application.h"
#include "engine/core/errors.h"
#include "game/net/message/common.h"
#include "game/service/message_manager.h"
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
    GameSocket::agentOutput = [this](std::string_view what, i32 id) {
      if (id == CommonCGMessage::CG_PING.id)
        ++pings_;
      else if (id == CommonGCMessage::GC_PING.id)
        --pings_;
      else if (what == "Send")
        onRequest();
    };
  }
  ~Traffic() override {
    GameSocket::agentOutput = {};
    Application::switches().fillsPixels = true;
    Clock::useSystem();
  }

  int requests() const { return requests_; }  // number of requests sent, without pings
  // Call this when the realm may have sent something or closed the connection by itself.
  void expectNews() { hasAsked_ = true; }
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

  void onRequest() {
    hasAsked_ = true;
    ++requests_;
  }

  // Waits until there is no activity. Because the realm answers in order, the reply to a ping comes after all
  // earlier replies.
  void settle() {
    const auto end = std::chrono::steady_clock::now() + HANGS;
    const MessageManager& line = MessageManager::instance();
    for (Application::turn();; Application::turn(1)) {
      if (!error_.empty()) throw std::runtime_error(std::exchange(error_, {}));
      if (!line.isReady())
        pings_ = 0;  // pings are lost with the connection
      else if (std::exchange(hasAsked_, false))
        CommonCGMessage::CG_PING(static_cast<i32>(Clock::millis()));
      const bool isConnecting = TCPService::isConnecting() || (line.connected() && !line.isReady());
      if (!isConnecting && pings_ == 0 && hasAllArrived()) return;
      if (std::chrono::steady_clock::now() > end) throw std::runtime_error("the client never comes to rest");
    }
  }

  int requests_ = 0;
  int pings_ = 0;          // number of pings without a reply
  bool hasAsked_ = false;  // something was sent since the last ping
  Text error_;
};

}  // namespace game
