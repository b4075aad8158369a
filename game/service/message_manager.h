#pragma once
#include "engine/core/clock.h"
#include "framework/net/socket/tcp_service.h"
#include "game/base/words.h"

namespace game {
using namespace framework;

// The connection to the game server. Tries the server's ports until one answers the handshake. From then on,
// a lost connection ends the session and returns to the login screen.
class MessageManager final : public TCPService {
 public:
  static MessageManager& instance();

  void initialize(Text host, List<i32> ports, std::function<void()> onSuccess);
  bool isInited() const { return !host_.empty(); }
  i32 currentPort() const { return port_; }
  bool handshakeSuccess() const { return state_ == State::Connected; }
  u32 session() const { return session_; }  // number of successful handshakes
  // Messages are discarded until the handshake is complete, because the server could not assign them.
  bool isReady() const override { return handshakeSuccess() && connected(); }
  bool isInSession(u32 session) const { return isReady() && session == session_; }

  // Called when the player leaves: opens the login screen without an alert. Also cancels a connection
  // attempt.
  void logout();
  // Like logout(), but immediately, for callers that continue on the login screen: a login during the game,
  // or a return after a long absence.
  void returnToLogin();
  // False: no alert when the connection ends. Reset by every connection attempt.
  bool needShowTipMessage = true;

 private:
  enum class State { Idle, Connecting, Connected };

  MessageManager();
  void tryConnect();
  void tryNextPort();
  void onHandshake();
  void onHandshakeTimeout();
  void onLoss();
  void showLoginScreen();
  void endSession();
  void showDisconnect(const Words& reason);
  void backToLogin();

  void onConnect() override;
  void onDisConnect() override;
  void onConnectFailed() override;
  void lossContnect() override;

  State state_ = State::Idle;
  Text host_;
  List<i32> ports_;  // remaining ports to try
  i32 port_ = 0;
  std::function<void()> onInitCallBack_;
  u32 session_ = 0;
  TimerId waiting_ = 0;     // for the handshake, the next port, or the return to the login screen
  bool lossWaits_ = false;  // a lost connection is reported when the application is active again
};

}  // namespace game
