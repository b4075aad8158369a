#pragma once
#include <arpa/inet.h>
#include <fcntl.h>
#include <gtest/gtest.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include "engine/core/loop.h"

namespace game::test {
using namespace engine;

// "000A 01FC": the bytes as they stand on the wire.
inline Bytes hex(std::string_view digits) {
  Bytes bytes;
  Text pair;
  for (char digit : digits) {
    if (digit == ' ') continue;
    pair += digit;
    if (pair.size() < 2) continue;
    bytes.push_back(static_cast<u8>(std::stoi(pair, nullptr, 16)));
    pair.clear();
  }
  return bytes;
}

// One port of a game server on this machine, with at most one client; it speaks plain bytes, so that nothing of the
// client's own code stands on both ends.
class TestServer {
 public:
  TestServer() {
    listener_ = ::socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK, 0);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    EXPECT_EQ(::bind(listener_, reinterpret_cast<sockaddr*>(&address), size), 0);
    EXPECT_EQ(::listen(listener_, 4), 0);
    ::getsockname(listener_, reinterpret_cast<sockaddr*>(&address), &size);
    port = ntohs(address.sin_port);
  }
  ~TestServer() {
    hangUp();
    refuse();
  }
  int port = 0;

  bool hasClient() {
    if (client_ < 0) client_ = ::accept4(listener_, nullptr, nullptr, SOCK_NONBLOCK);
    return client_ >= 0;
  }
  void refuse() {  // from now on nobody answers at this port
    if (listener_ >= 0) ::close(std::exchange(listener_, -1));
  }
  void hangUp() {
    if (client_ >= 0) ::close(std::exchange(client_, -1));
    arrived_.clear();
  }
  void send(ByteView bytes) {
    while (!bytes.empty()) {
      ssize_t sent = ::send(client_, bytes.data(), bytes.size(), MSG_NOSIGNAL);
      if (sent > 0)
        bytes = bytes.subspan(static_cast<std::size_t>(sent));
      else if (errno != EAGAIN)
        return;
      else
        pumpUntil([] { return true; });
    }
  }
  void send(std::string_view digits) { send(hex(digits)); }

  // The next frame of the client, whole; empty when none comes.
  Bytes frame() {
    pumpUntil([&] { return receive() && arrived_.size() >= 2 && arrived_.size() >= length(); }, 2000);
    if (arrived_.size() < 2 || arrived_.size() < length()) return {};
    auto end = arrived_.begin() + static_cast<std::ptrdiff_t>(length());
    Bytes frame(arrived_.begin(), end);
    arrived_.erase(arrived_.begin(), end);
    return frame;
  }
  bool isSilent() {  // nothing arrives for a moment
    pumpUntil([&] { return receive() && !arrived_.empty(); }, 50);
    return arrived_.empty();
  }

 private:
  std::size_t length() const { return static_cast<std::size_t>(arrived_[0] << 8 | arrived_[1]); }
  bool receive() {
    if (!hasClient()) return false;
    u8 bytes[4096];
    for (ssize_t count; (count = ::recv(client_, bytes, sizeof bytes, 0)) > 0;)
      arrived_.insert(arrived_.end(), bytes, bytes + count);
    return true;
  }
  int listener_ = -1;
  int client_ = -1;
  Bytes arrived_;
};

}  // namespace game::test
