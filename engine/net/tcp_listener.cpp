/*
 * Accepts TCP connections on the loopback address and emits each as an open TcpSocket. The
 * constructor binds, listens and registers with SocketWatcher, whose events call onReady().
 */
#include "engine/net/tcp_listener.h"

#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <system_error>

#include "engine/core/errors.h"
#include "engine/net/watcher.h"

namespace engine {

TcpListener::TcpListener(int port) {
  fd_ = ::socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0);
  int on = 1;
  ::setsockopt(fd_, SOL_SOCKET, SO_REUSEADDR, &on, sizeof on);
  sockaddr_in address{.sin_family = AF_INET, .sin_port = htons(static_cast<u16>(port))};
  address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  auto* where = reinterpret_cast<sockaddr*>(&address);
  socklen_t size = sizeof address;
  if (::bind(fd_, where, size) || ::listen(fd_, SOMAXCONN) || ::getsockname(fd_, where, &size)) {
    // Built before close(), which may change errno.
    std::system_error problem(errno, std::generic_category(), "Listening on port " + std::to_string(port));
    ::close(fd_);
    throw problem;
  }
  // For port 0 the system has chosen one, which getsockname() has filled in.
  port_ = ntohs(address.sin_port);
  watchId_ = SocketWatcher::add(fd_, SocketWatcher::Readable, [this] { onReady(); });
}

TcpListener::~TcpListener() {
  SocketWatcher::remove(watchId_);
  ::close(fd_);
}

void TcpListener::onReady() {
  Ref<TcpListener> alive(this);
  // One event can stand for several connections, so this accepts until the queue is empty, and
  // only then waits again.
  for (int fd; (fd = ::accept4(fd_, nullptr, nullptr, SOCK_NONBLOCK | SOCK_CLOEXEC)) >= 0;)
    emitGuarded(accepted, TcpSocket::adopt(fd));
  SocketWatcher::wait(fd_, watchId_, SocketWatcher::Readable);
}

}  // namespace engine
