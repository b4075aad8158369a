#pragma once
#include <arpa/inet.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>
#include <algorithm>
#include <chrono>

#include <atomic>
#include <functional>
#include <future>
#include <string>
#include <thread>
#include <vector>

// Opens a socket on a local port; 0 selects a free port. Returns the socket and its port.
inline std::pair<int, int> takePort(int port) {
  const int fd = ::socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0), on = 1;
  ::setsockopt(fd, SOL_SOCKET, SO_REUSEADDR, &on, sizeof on);
  sockaddr_in address{};
  address.sin_family = AF_INET;
  address.sin_port = htons(static_cast<uint16_t>(port));
  address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  socklen_t size = sizeof address;
  ::bind(fd, reinterpret_cast<sockaddr*>(&address), size);
  ::getsockname(fd, reinterpret_cast<sockaddr*>(&address), &size);
  return {fd, ntohs(address.sin_port)};
}

// A local server that runs a script for each connection, in a separate thread.
class TestServer {
 public:
  struct Peer {
    int fd;
    void send(std::string_view text) const {
      while (!text.empty()) {
        ssize_t count = ::send(fd, text.data(), text.size(), MSG_NOSIGNAL);
        if (count <= 0) return;
        text.remove_prefix(static_cast<std::size_t>(count));
      }
    }
    // Returns the available bytes; empty at the end of the connection.
    std::string receive(std::size_t most = 65536) const {
      std::string text(most, 0);
      text.resize(static_cast<std::size_t>(std::max<ssize_t>(::recv(fd, text.data(), most, 0), 0)));
      return text;
    }
    std::string receiveUntil(std::string_view end) const {
      std::string text;
      while (!text.ends_with(end)) {
        std::string next = receive(1);
        if (next.empty()) break;
        text += next;
      }
      return text;
    }
    void reset() const {  // the other side receives an error instead of a normal close
      linger now{1, 0};
      ::setsockopt(fd, SOL_SOCKET, SO_LINGER, &now, sizeof now);
    }
  };

  explicit TestServer(std::function<void(Peer&)> script, int port = 0) : script_(std::move(script)) {
    std::tie(fd_, this->port) = takePort(port);
    ::listen(fd_, 64);
    url = "http://127.0.0.1:" + std::to_string(this->port) + "/";
    acceptor_ = std::thread([this] { run(); });
  }
  ~TestServer() {
    ::shutdown(fd_, SHUT_RDWR);
    acceptor_.join();
    peers_.clear();  // waits until they have ended
    ::close(fd_);
  }

  int port = 0;
  std::string url;
  std::atomic<int> connections = 0;

 private:
  void run() {
    for (;;) {
      Peer peer{::accept(fd_, nullptr, nullptr)};
      if (peer.fd < 0) return;
      ++connections;
      // Joins threads that have ended, which would otherwise keep their memory.
      std::erase_if(peers_, [](auto& one) {
        return one.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
      });
      peers_.push_back(std::async(std::launch::async, [this, peer]() mutable {
        script_(peer);
        ::close(peer.fd);
      }));
    }
  }
  std::function<void(Peer&)> script_;
  int fd_;
  std::thread acceptor_;
  std::vector<std::future<void>> peers_;
};

// Returns a port without a listener. The port stays reserved, since a parallel test might otherwise get it.
inline int closedPort() { return takePort(0).second; }
