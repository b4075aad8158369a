#pragma once
#include "engine/core/clock.h"
#include "framework/net/socket/tcp_service.h"

namespace game {
using namespace framework;

// The one connection to the game server. It tries the server's ports one after another until one of them
// answers the handshake; from then on a loss ends the session and leads back to the login screen.
class MessageManager final : public TCPService {
 public:
  static MessageManager& instance();

  void initialize(Text host, List<i32> ports, std::function<void()> onSuccess);
  bool isInited() const { return !host_.empty(); }
  i32 currentPort() const { return port_; }
  bool handshakeSuccess() const { return state_ == State::Connected; }
  u32 session() const { return session_; }  // counts the handshakes that were answered
  // Until the handshake is answered, messages are dropped: the server would not know whose they are.
  bool isReady() const override { return handshakeSuccess() && connected(); }
  bool isInSession(u32 session) const { return isReady() && session == session_; }

  // The player leaves by choice: the login screen opens without an alert. Also gives up a connection that is
  // still being made.
  void logout();
  // The same at once, for whoever can go on only from there: a login from inside the game, or a player who
  // was away for too long. What is left of the last session ends, however it was lost.
  void returnToLogin();
  // False: the end of this session is no news to the player. Every attempt to connect sets it back.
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
  void showDisconnect(std::string_view textKey);
  void backToLogin();

  void onConnect() override;
  void onDisConnect() override;
  void onConnectFailed() override;
  void lossContnect() override;

  State state_ = State::Idle;
  Text host_;
  List<i32> ports_;  // not tried yet
  i32 port_ = 0;
  std::function<void()> onInitCallBack_;
  u32 session_ = 0;
  TimerId waiting_ = 0;     // for the handshake, the next port or the way back
  bool lossWaits_ = false;  // for the player to come back to the client
};

}  // namespace game
