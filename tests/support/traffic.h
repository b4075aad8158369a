#pragma once
#include <chrono>

#include "engine/app/application.h"
#include "engine/core/errors.h"
#include "game/net/message/common.h"
#include "game/service/message_manager.h"
#include "tests/support/loads.h"

namespace game {

// What a client has on its way: files, pages, a connection, requests to the realm. Time passes only by hand
// and only while there is none of it, so that a busy machine plays the same game as an idle one.
// Whatever goes wrong is thrown, also what a callback of the main loop throws.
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

  int requests() const { return requests_; }  // that were sent, pings apart
  void expectNews() { hasAsked_ = true; }     // the realm may have spoken, or hung up, unasked
  void pass(i64 ms, i64 step) {
    for (settle(); ms > 0; ms -= step) {
      Clock::advance(step);
      settle();
    }
  }
  bool passUntil(const std::function<bool()>& holds, i64 step) {
    settle();
    for (i64 waited = 0; waited <= PATIENCE && !holds(); waited += step) {
      expectNews();  // it may be the realm that makes it hold, without being asked
      pass(step, step);
    }
    return holds();
  }

 private:
  static constexpr i64 PATIENCE = 30'000;  // milliseconds of the clock that is moved

  void onRequest() {
    hasAsked_ = true;
    ++requests_;
  }

  // The realm answers in order, so a ping that has come back has all earlier answers before it.
  void settle() {
    const auto end = std::chrono::steady_clock::now() + HANGS;
    const MessageManager& line = MessageManager::instance();
    for (Application::turn();; Application::turn(1)) {
      if (!error_.empty()) throw std::runtime_error(std::exchange(error_, {}));
      if (!line.isReady())
        pings_ = 0;  // lost with the line
      else if (std::exchange(hasAsked_, false))
        CommonCGMessage::CG_PING(static_cast<i32>(Clock::millis()));
      const bool isConnecting = TCPService::isConnecting() || (line.connected() && !line.isReady());
      if (!isConnecting && pings_ == 0 && hasAllArrived()) return;
      if (std::chrono::steady_clock::now() > end) throw std::runtime_error("the client never comes to rest");
    }
  }

  int requests_ = 0;
  int pings_ = 0;          // that are on their way
  bool hasAsked_ = false;  // anything, since the last of them
  Text error_;
};

}  // namespace game
