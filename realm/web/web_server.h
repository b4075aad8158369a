#pragma once
#include <map>

#include "engine/net/tcp_listener.h"
#include "engine/store/file.h"

namespace realm {
using namespace engine;

struct WebRequest {
  Text path;                   // begins with "/"
  std::map<Text, Text> query;  // decoded
  Text body;
};

struct WebAnswer {
  WebAnswer(Text text) : body(std::move(text)) {}
  WebAnswer(const char* text) : body(text) {}
  static WebAnswer notFound() { return {"", 404}; }
  static WebAnswer file(const File& folder, const Text& path);
  Text body;
  int status = 200;

 private:
  WebAnswer(const char* text, int status) : body(text), status(status) {}
};

// Plain HTTP for this machine.
//   web.on("/notices.json", [](const WebRequest&) { return "[]"; });
//   web.serve("/guide/", File::application().resolve("guide"));
class WebServer : public Object {
 public:
  using Page = std::function<WebAnswer(const WebRequest&)>;
  explicit WebServer(int port = 0);  // 0: any that is free
  ~WebServer() override;
  Text url() const;  // ends with "/"

  // A path that ends with "/" stands for everything below it that has no page of its own.
  void on(const Text& path, Page page) { pages_[path] = std::move(page); }
  void serve(const Text& path, const File& folder) {
    on(path, [path, folder](const WebRequest& request) {
      return WebAnswer::file(folder, request.path.substr(path.size()));
    });
  }
  WebAnswer answer(const WebRequest& request);
  Signal<const WebRequest&> answered;

 private:
  class Connection;
  void onAccepted(Ref<TcpSocket> socket);

  Ref<TcpListener> listener_;
  std::map<Text, Page> pages_;
  std::vector<Ref<Connection>> connections_;
};

}  // namespace realm
