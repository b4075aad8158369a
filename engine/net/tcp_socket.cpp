#include "engine/net/tcp_socket.h"

#include <netdb.h>
#include <netinet/in.h>
#include <netinet/tcp.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cerrno>

#include "engine/core/background.h"
#include "engine/core/errors.h"
#include "engine/net/watcher.h"

namespace engine {
namespace {

// Milliseconds without acknowledged data after which the connection counts as lost.
constexpr int SILENCE = 30'000;
constexpr std::size_t FIRST_ROOM = 64 << 10;
constexpr std::size_t MOST_AT_ONCE = 1 << 20;  // bytes read in one turn, so that frames are not delayed

}  // namespace

Ref<TcpSocket> TcpSocket::adopt(int fd) {
  auto socket = make<TcpSocket>();
  socket->fd_ = fd;
  socket->open();
  socket->watchId_ =
      SocketWatcher::add(fd, SocketWatcher::Readable, [raw = socket.get()] { raw->onReady(); });
  return socket;
}

void TcpSocket::connect(std::string_view host, int port) {
  drop();
  state_ = State::Connecting;
  deadline_ = Clock::millis() + timeout;
  setTimeout(&attempt_, timeout, [this] { end(ioError, "no connection in time"); });
  inBackground(
      &attempt_, [host = Text(host), port] { return lookUp(host, port); },
      [this](Lookup& found) { onFound(found); }, Lane::Waiting);
}

void TcpSocket::close() {
  if (!isOpen()) throw std::logic_error("Closing a socket that is not open.");
  drop();
}

void TcpSocket::write(ByteView bytes) {
  if (isConnected()) outgoing_.insert(outgoing_.end(), bytes.begin(), bytes.end());
}

void TcpSocket::flush() {
  while (isConnected() && sent_ < outgoing_.size()) {
    ssize_t count = ::send(fd_, outgoing_.data() + sent_, outgoing_.size() - sent_, MSG_NOSIGNAL);
    if (count < 0 && errno == EINTR) continue;
    // Continues when the socket is writable; errors are reported from the main loop.
    if (count < 0) return watch();
    sent_ += static_cast<std::size_t>(count);
  }
  outgoing_.clear();
  sent_ = 0;
}

TcpSocket::Lookup TcpSocket::lookUp(const Text& host, int port) {
  if (host.empty() || port < 1 || port > 65535) return {};
  addrinfo wanted{.ai_flags = AI_NUMERICSERV, .ai_socktype = SOCK_STREAM}, *first = nullptr;
  int error = ::getaddrinfo(host.c_str(), std::to_string(port).c_str(), &wanted, &first);
  if (error) return {{}, host + ": " + ::gai_strerror(error)};
  Lookup found;
  for (addrinfo* at = first; at; at = at->ai_next) {
    auto* address = reinterpret_cast<const u8*>(at->ai_addr);
    found.addresses.emplace_back(address, address + at->ai_addrlen);
  }
  ::freeaddrinfo(first);
  std::reverse(found.addresses.begin(), found.addresses.end());
  return found;
}

void TcpSocket::onFound(Lookup& found) {
  if (found.addresses.empty() && found.problem.empty())
    return end(securityError, "no host and port to connect to");
  addresses_ = std::move(found.addresses);
  problem_ = std::move(found.problem);
  tryNext();
}

// Each address gets a part of the remaining time, so that an unreachable one does not use it up. While others
// are left, a lost packet is all that it may wait for.
void TcpSocket::tryNext() {
  leaveTry();
  while (!addresses_.empty()) {
    Bytes address = std::move(addresses_.back());
    addresses_.pop_back();
    auto* where = reinterpret_cast<const sockaddr*>(address.data());
    fd_ = ::socket(where->sa_family, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0);
    if (fd_ >= 0 &&
        (::connect(fd_, where, static_cast<socklen_t>(address.size())) == 0 || errno == EINPROGRESS)) {
      watchId_ = SocketWatcher::add(fd_, SocketWatcher::Writable, [this] { onReady(); });
      constexpr i64 LOST_PACKET = 3000;
      const i64 share =
          std::min((deadline_ - Clock::millis()) / static_cast<i64>(addresses_.size() + 1), LOST_PACKET);
      if (!addresses_.empty()) nextTry_ = setTimeout(&attempt_, share, [this] { tryNext(); });
      return;
    }
    problem_ = std::strerror(errno);
    leaveTry();
  }
  end(ioError, problem_);
}

void TcpSocket::onReady() {
  Ref<TcpSocket> alive(this);
  if (state_ == State::Connecting) return finishConnecting();
  flush();
  receive();
}

void TcpSocket::finishConnecting() {
  int error = 0;
  socklen_t size = sizeof error;
  ::getsockopt(fd_, SOL_SOCKET, SO_ERROR, &error, &size);
  if (error) {
    problem_ = std::strerror(error);
    return tryNext();
  }
  attempt_.endAll();
  open();
  watch();
  emitGuarded(connected);
}

void TcpSocket::open() {
  int on = 1;
  ::setsockopt(fd_, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
  ::setsockopt(fd_, IPPROTO_TCP, TCP_USER_TIMEOUT, &SILENCE, sizeof SILENCE);
  state_ = State::Open;
}

void TcpSocket::receive() {
  Bytes bytes = std::move(incoming_);  // a listener may close the socket and connect again
  bytes.resize(std::max(bytes.size(), FIRST_ROOM));
  std::size_t have = 0;
  ssize_t count = 0;
  while (have < MOST_AT_ONCE) {
    if (have == bytes.size()) bytes.resize(2 * have);
    count = ::recv(fd_, bytes.data() + have, bytes.size() - have, 0);
    if (count < 0 && errno == EINTR) continue;
    if (count <= 0) break;
    have += static_cast<std::size_t>(count);
  }
  int error = count < 0 ? errno : 0;
  u64 connection = watchId_;
  if (have > 0) emitGuarded(received, ByteView(bytes.data(), have));
  if (connection != watchId_) return;  // a listener has ended the connection
  incoming_ = std::move(bytes);
  if (count > 0 || error == EAGAIN) return watch();
  if (error && error != ECONNRESET && error != EPIPE) return end(ioError, std::strerror(error));
  drop();  // a reset by the server also counts as closed
  emitGuarded(closed);
}

void TcpSocket::watch() {
  u32 writable = sent_ < outgoing_.size() ? SocketWatcher::Writable : 0;
  SocketWatcher::wait(fd_, watchId_, SocketWatcher::Readable | writable);
}

void TcpSocket::leaveTry() {
  clearTimer(std::exchange(nextTry_, 0));
  if (watchId_) SocketWatcher::remove(std::exchange(watchId_, 0));
  if (fd_ >= 0) ::close(std::exchange(fd_, -1));
}

void TcpSocket::drop() {
  leaveTry();
  attempt_.endAll();
  addresses_.clear();
  incoming_ = Bytes();  // frees the buffer, which is as large as the largest burst
  outgoing_.clear();
  sent_ = 0;
  state_ = State::Closed;
}

void TcpSocket::end(Signal<Text>& why, const Text& message) {
  Text text = message;  // copied: it may be a part of what drop() frees
  drop();
  emitGuarded(why, text);
}

}  // namespace engine
