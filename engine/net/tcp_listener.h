#pragma once
#include "engine/net/tcp_socket.h"

namespace engine {

// Accepts local TCP connections. Each arrives as an open socket that the listener of the signal must hold.
class TcpListener : public Object {
 public:
  // 0 selects a free port. Throws std::system_error if the port is in use.
  explicit TcpListener(int port = 0);
  ~TcpListener() override;

  int port() const { return port_; }
  Signal<Ref<TcpSocket>> accepted;

 private:
  void onReady();

  int fd_ = -1;
  int port_ = 0;
  u64 watchId_ = 0;
};

}  // namespace engine
