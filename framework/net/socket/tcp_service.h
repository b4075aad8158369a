#pragma once
#include "framework/net/socket/game_socket.h"

namespace framework {

// Manages the only connection to the game server. The first service that connects receives all connection
// events. Message receivers are registered once for the whole run.
class TCPService : public Object {
 public:
  static void sendPackage(i32 id, ByteView body);
  static void sendQQHead(std::string_view host);

  void connect(std::string_view host, int port);
  void close();  // does not call onDisConnect(); does nothing without a connection
  bool connected() const { return socket && socket->isConnected(); }
  static bool isConnecting() { return socket && socket->isOpen() && !socket->isConnected(); }
  // Simulates the loss of the network in tests: turning it off closes the connection and makes all attempts
  // to connect fail until it is turned on again.
  static void setNetwork(bool on);
  virtual bool isReady() const { return connected(); }  // whether messages can be sent

  void registerMessageReciever(AbstractMessageReceiver& receiver);
  void removeMessageReciver(AbstractMessageReceiver& receiver);

 protected:
  virtual void onConnect() {}
  virtual void onDisConnect() {}     // the server closed the connection
  virtual void onConnectFailed() {}  // the server could not be reached, or the connection broke
  virtual void lossContnect() {}     // a message could not be sent, because the service was not ready

  static inline Ref<GameSocket> socket;

 private:
  void openSocket();
  static bool canSend();
  static inline bool hasNetwork_ = true;
  static inline Weak<TCPService> service_;                          // the service that created the socket
  std::vector<const AbstractMessageReceiver::Observers*> waiting_;  // registered as soon as the socket exists
};

}  // namespace framework
