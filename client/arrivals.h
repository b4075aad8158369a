#pragma once
#include <chrono>
#include <deque>
#include <functional>
#include <utility>

#include "engine/core/background.h"
#include "engine/core/clock.h"
#include "engine/net/load.h"
#include "game/net/handshake.h"
#include "game/net/message/common.h"
#include "game/service/message_manager.h"

// Tells whether anything is still on its way to the client: answers of the server, files, pages or a
// connection. Whoever moves the clock by hand lets it stand meanwhile, so that the speed of the machine has
// no influence.
//
// After each request it sends a ping. The server answers in order, so the reply to the ping comes after all
// earlier replies.
class Arrivals {
 public:
  explicit Arrivals(std::chrono::seconds patience) : patience_(patience) {
    framework::GameSocket::agentOutput = [this](std::string_view what, engine::i32 id) {
      if (id != 0) note(id, what == "Send");
    };
  }
  ~Arrivals() {
    framework::GameSocket::agentOutput = {};
    framework::GameSocket::delayOf = {};
  }
  Arrivals(const Arrivals&) = delete;

  std::function<void(engine::i32 id, bool isSent)> heard;  // every message but the pings of this class
  void expectNews() { needsPing_ = true; }  // the server may have sent something without a request

  // From now on the server's messages reach the game later, in order and on the client's clock. The clock
  // stands only until they have come in, so pings and the handshake, which tell that, are not held back.
  void setDelay(engine::i64 ms) {
    framework::GameSocket::delayOf = [this, ms](engine::i32 id) -> engine::i64 {
      if (id == game::CommonGCMessage::GC_PING.id || id == game::Handshake::GC_HANDSHAKE.id) return 0;
      const engine::i64 now = engine::Clock::millis();
      lastDue_ = std::max(lastDue_, now + ms);
      return lastDue_ - now;
    };
  }

  // Returns whether the server has answered everything that was asked.
  bool hasAnswers() {
    const auto& line = game::MessageManager::instance();
    if (!line.isReady()) {
      pings_.clear();  // they are lost with the connection
    } else if (std::exchange(needsPing_, false)) {
      isPinging_ = true;
      game::CommonCGMessage::CG_PING(static_cast<engine::i32>(engine::Clock::millis()));
      isPinging_ = false;
    }
    return pings_.empty() || Time::clock::now() - pings_.front().sent > patience_;
  }
  bool areComplete() {
    return isConnected() && hasAnswers() && !engine::isLoading() && !engine::isBusyInBackground();
  }

 private:
  using Time = std::chrono::steady_clock::time_point;
  struct Ping {
    Time sent;
    bool isOwn = false;
  };

  void note(engine::i32 id, bool isSent) {
    bool isOwn = false;
    if (id == game::CommonCGMessage::CG_PING.id) {
      isOwn = isPinging_;
      pings_.push_back({Time::clock::now(), isOwn});
    } else if (id == game::CommonGCMessage::GC_PING.id && !pings_.empty()) {
      isOwn = pings_.front().isOwn;
      pings_.pop_front();
    } else {
      needsPing_ |= isSent;
    }
    if (!isOwn && heard) heard(id, isSent);
  }
  // Returns false while a connection is being made, which ends with the server's handshake.
  bool isConnected() {
    const auto& line = game::MessageManager::instance();
    const Time now = Time::clock::now();
    const bool isConnecting = framework::TCPService::isConnecting() || (line.connected() && !line.isReady());
    if (!isConnecting) notConnecting_ = now;
    return now - notConnecting_ > patience_ || !isConnecting;
  }

  const std::chrono::seconds patience_;  // in real time; after that, the server is taken to be silent
  std::deque<Ping> pings_;               // without a reply
  bool needsPing_ = false, isPinging_ = false;
  engine::i64 lastDue_ = 0;                  // when the last message that was held back reaches the game
  Time notConnecting_ = Time::clock::now();  // when there was last no attempt to connect
};
