/*
 * Answers HTTP requests that arrive on a listening TCP socket. A connection gathers bytes until a
 * whole request is there, splits it into path, query and body, and asks the server, which looks
 * the path up among its pages. The answer goes back on the same socket, which then waits for the
 * next request. The server's list of references keeps the connections alive, and a connection
 * takes itself out of it when its socket closes or fails.
 */
#include "realm/web/web_server.h"

#include "engine/codec/encoding.h"
#include "engine/core/errors.h"
#include "engine/core/value.h"

namespace realm {
namespace {

constexpr std::size_t LONGEST_REQUEST = 1 << 20;

std::map<Text, Text> readQuery(std::string_view text) {
  std::map<Text, Text> query;
  while (!text.empty()) {
    std::string_view pair = text.substr(0, text.find('&'));
    text.remove_prefix(std::min(text.size(), pair.size() + 1));
    // A pair without "=" becomes a key with an empty text: for "flag", equals is 4, the size, and
    // both substr calls stay in range. A key that comes twice keeps its last value.
    std::size_t equals = std::min(pair.find('='), pair.size());
    query[urlDecode(pair.substr(0, equals))] = urlDecode(pair.substr(std::min(equals + 1, pair.size())));
  }
  return query;
}

}  // namespace

WebAnswer WebAnswer::file(const File& folder, const Text& path) {
  File file = folder.resolve(path);
  // Asked after resolving, so that a path which climbs out of the folder gives 404 like a missing
  // file.
  auto bytes = file.isInside(folder) ? file.readAll() : std::nullopt;
  return bytes ? WebAnswer(Text(textOf(*bytes))) : notFound();
}

class WebServer::Connection : public Object {
 public:
  Connection(WebServer& server, Ref<TcpSocket> socket) : socket(std::move(socket)), server_(server) {
    this->socket->received.add(this, &Connection::onReceived);
    this->socket->closed.add(this, &Connection::end);
    this->socket->ioError.add(this, &Connection::end);
  }
  const Ref<TcpSocket> socket;

 private:
  void onReceived(ByteView bytes) {
    // end() drops the list's reference, perhaps the last one, while this method still uses its
    // members.
    Ref<Connection> alive(this);
    arrived_ += textOf(bytes);
    while (socket->isConnected() && answerNext()) {
    }
    if (arrived_.size() > LONGEST_REQUEST && socket->isConnected()) {
      socket->close();
      end();
    }
  }

  // False when the rest of the request is still on its way.
  bool answerNext() {
    std::size_t head = arrived_.find("\r\n\r\n");
    if (head == Text::npos) return false;
    const Text lines = lowerCase(std::string_view(arrived_).substr(0, head));
    std::size_t length = 0;
    // 17 is the length of the searched text with its line break and colon.
    if (std::size_t at = lines.find("\r\ncontent-length:"); at != Text::npos)
      length = std::strtoul(lines.c_str() + at + 17, nullptr, 10);
    // Makes the text longer than the limit, so that onReceived closes the connection.
    if (length > LONGEST_REQUEST) return arrived_.resize(LONGEST_REQUEST + 1), false;
    if (arrived_.size() < head + 4 + length) return false;

    std::string_view line = std::string_view(arrived_).substr(0, arrived_.find("\r\n"));
    std::string_view method = line.substr(0, line.find(' '));
    line.remove_prefix(std::min(line.size(), method.size() + 1));
    std::string_view address = line.substr(0, line.find(' '));
    std::size_t question = std::min(address.find('?'), address.size());
    WebRequest request{urlDecode(address.substr(0, question)),
                       readQuery(address.substr(std::min(question + 1, address.size()))),
                       arrived_.substr(head + 4, length)};
    // Must come before the erase, because method points into arrived_.
    bool isHead = method == "HEAD";
    arrived_.erase(0, head + 4 + length);

    WebAnswer answer = server_.answer(request);
    if (answer.status == 404) note("The realm has no page " + request.path);
    socket->write(bytesOf("HTTP/1.1 " + std::to_string(answer.status) +
                          (answer.status == 200 ? " OK" : " Not Found") +
                          "\r\nContent-Length: " + std::to_string(answer.body.size()) + "\r\n\r\n"));
    if (!isHead) socket->write(bytesOf(answer.body));
    socket->flush();
    return true;
  }

  void end() {
    Ref<Connection> alive(this);
    std::erase(server_.connections_, alive);
  }

  WebServer& server_;
  Text arrived_;
};

WebServer::WebServer(int port) : listener_(make<TcpListener>(port)) {
  listener_->accepted.add(this, &WebServer::onAccepted);
}
WebServer::~WebServer() {
  for (const auto& connection : connections_) connection->socket->close();
}

Text WebServer::url() const { return "http://127.0.0.1:" + std::to_string(listener_->port()) + "/"; }

void WebServer::onAccepted(Ref<TcpSocket> socket) {
  connections_.push_back(make<Connection>(*this, std::move(socket)));
}

WebAnswer WebServer::answer(const WebRequest& request) {
  WebAnswer answer = WebAnswer::notFound();
  auto page = pages_.find(request.path);
  // A longer path sorts behind its own beginning, "/a/b/" after "/a/", so the first match from the
  // back is the longest. A page found by its exact path skips the loop.
  for (auto at = pages_.rbegin(); at != pages_.rend() && page == pages_.end();
       ++at)  // the longest beginning first
    if (at->first.ends_with('/') && request.path.starts_with(at->first)) page = std::prev(at.base());
  if (page != pages_.end()) guarded([&] { answer = page->second(request); });
  answered(request);
  return answer;
}

}  // namespace realm
