#pragma once
#include "framework/net/socket/game_socket.h"

namespace framework {

// Owns the one connection to the game server. The service that connects first hears of everything that
// happens to it; receivers of messages are registered once for the whole run.
class TCPService : public Object {
 public:
  static void sendPackage(i32 id, ByteView body);
  static void sendQQHead(std::string_view host);

  void connect(std::string_view host, int port);
  void close();  // raises no hook; harmless when there is nothing to close
  bool connected() const { return socket && socket->isConnected(); }
  static bool isConnecting() { return socket && socket->isOpen() && !socket->isConnected(); }
  // Off: the line is cut, and nothing new can be reached until it is there again.
  static void setNetwork(bool on);
  virtual bool isReady() const { return connected(); }  // for messages

  void registerMessageReciever(AbstractMessageReceiver& receiver);
  void removeMessageReciver(AbstractMessageReceiver& receiver);

 protected:
  virtual void onConnect() {}
  virtual void onDisConnect() {}     // the server closed the connection
  virtual void onConnectFailed() {}  // not reached, or broken
  virtual void lossContnect() {}     // something was to be sent while it was not ready

  static inline Ref<GameSocket> socket;

 private:
  void openSocket();
  static bool canSend();
  static inline bool hasNetwork_ = true;
  static inline Weak<TCPService> service_;                          // that made the socket
  std::vector<const AbstractMessageReceiver::Observers*> waiting_;  // for the socket
};

}  // namespace framework
