#pragma once
#include "engine/net/tcp_socket.h"

namespace engine {

// Accepts connections from this machine. Each arrives as a socket that is open; who wants it holds it.
class TcpListener : public Object {
 public:
  explicit TcpListener(int port = 0);  // 0: any free one. Throws std::system_error when the port is taken.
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
