#pragma once
#include <atomic>
#include <map>
#include <mutex>
#include <set>

#include "tests/engine/test_server.h"

// A small web server that returns texts by path, or 404.
class WebServer {
 public:
  ~WebServer() {  // browsers keep their connections open for further requests
    std::lock_guard lock(mutex_);
    for (int fd : open_) ::shutdown(fd, SHUT_RDWR);
    open_.clear();
    ends_ = true;
  }
  const std::string& url() const { return server_.url; }  // ends with "/"
  void put(const std::string& path, std::string body) {
    std::lock_guard lock(mutex_);
    files_[path] = std::move(body);
  }
  void remove(const std::string& path) {
    std::lock_guard lock(mutex_);
    files_.erase(path);
  }
  // Returns the number of requests for the path, or for all paths with this prefix.
  int asked(const std::string& path, bool beginning = false) {
    std::lock_guard lock(mutex_);
    if (!beginning) return asked_[path];
    int count = 0;
    for (const auto& [name, times] : asked_) count += name.starts_with(path) ? times : 0;
    return count;
  }
  void forget() {
    std::lock_guard lock(mutex_);
    asked_.clear();
  }
  std::atomic<int> breaksAfter = -1;  // closes the connection after this number of replies; -1: never

 private:
  void answer(TestServer::Peer& peer) {
    {
      std::lock_guard lock(mutex_);
      if (ends_) return;
      open_.insert(peer.fd);
    }
    serve(peer);
    std::lock_guard lock(mutex_);
    open_.erase(peer.fd);
  }
  void serve(TestServer::Peer& peer) {
    for (std::string request; !(request = peer.receiveUntil("\r\n\r\n")).empty();) {
      if (breaksAfter == 0) return peer.reset();
      if (breaksAfter > 0) --breaksAfter;
      std::size_t begin = request.find('/') + 1;
      std::string path = request.substr(begin, request.find_first_of(" ?", begin) - begin), body;
      bool isFound;
      {
        std::lock_guard lock(mutex_);
        ++asked_[path];
        auto file = files_.find(path);
        if ((isFound = file != files_.end())) body = file->second;
      }
      peer.send(std::string("HTTP/1.1 ") + (isFound ? "200 OK" : "404 Not Found") + "\r\nContent-Length: " +
                std::to_string(body.size()) + "\r\n\r\n" + (request.starts_with("HEAD") ? "" : body));
    }
  }
  std::mutex mutex_;
  std::map<std::string, std::string> files_;
  std::map<std::string, int> asked_;
  std::set<int> open_;
  bool ends_ = false;
  TestServer server_{[this](TestServer::Peer& peer) { answer(peer); }};
};
