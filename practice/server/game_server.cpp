/*
 * Accepts connections, cuts their bytes into frames and passes each request body to the handler
 * registered for its id. The server's list keeps the sessions alive; a closed connection leaves it
 * through end(), which then announces the departure.
 */
#include "practice/server/game_server.h"

#include "engine/core/errors.h"
#include "game/net/handshake.h"

namespace practice {

constexpr std::size_t kSequence = 2;  // the number of the request, behind its body

Session::Session(GameServer& server, Ref<TcpSocket> socket) : server_(server), socket_(std::move(socket)) {
  socket_->received.add(this, &Session::onReceived);
  socket_->closed.add(this, &Session::onClosed);
  socket_->ioError.add(this, &Session::onClosed);
}

// The first two bytes hold a 0 until the length is known, and it counts the header too: 10 bytes
// of values give 14.
void Session::send(i32 id, wire::Fields fields, const void* const* values) {
  frame_.clear();
  frame_.writeI16(0);
  frame_.writeI16(id);
  wire::write(frame_, fields, values);
  const std::size_t length = frame_.length();
  if (length > UINT16_MAX) return note("Message " + std::to_string(id) + " is too long and was not sent");
  frame_.setPosition(0);
  frame_.writeI16(static_cast<i32>(length));
  socket_->write(frame_);
  socket_->flush();
}

void Session::hangUp() {
  if (!socket_->isOpen()) return;
  socket_->close();
  onClosed();
}

void Session::onReceived(ByteView bytes) {
  // A handler may hang up, which takes the session off the server's list; this reference keeps it
  // alive until the feeding is over.
  Ref<Session> alive(this);
  bool makesSense = frames_.feed(bytes, [this](i32 id, ByteView body) {
    // The callback reports after each frame whether the connection still stands, as the handler
    // may have closed it.
    if (body.size() >= kSequence) server_.handle(*this, id, body.first(body.size() - kSequence));
    return socket_->isConnected();
  });
  if (!makesSense) hangUp();
}

void Session::onClosed() { server_.end(*this); }

GameServer::GameServer(int port) : listener_(make<TcpListener>(port)) {
  listener_->accepted.add(this, &GameServer::onAccepted);
  on(Handshake::CG_HANDSHAKE2, [](Session& session) { session.send(Handshake::GC_HANDSHAKE, ""); });
}

// Somebody may still hold a session: it must not hear of its socket any more.
GameServer::~GameServer() {
  for (const auto& session : sessions_) session->socket_->close();
}

void GameServer::onAccepted(Ref<TcpSocket> socket) {
  sessions_.push_back(Ref<Session>::adopt(new Session(*this, std::move(socket))));
}

void GameServer::handle(Session& session, i32 id, ByteView body) {
  auto handler = handlers_.find(id);
  if (handler == handlers_.end()) return note("The server does not know message " + std::to_string(id));
  ByteReader reader(body);
  guarded([&] { handler->second(session, reader); });
  if (reader.failed()) note("Request " + std::to_string(id) + " was dropped: it ends too early");
}

void GameServer::end(Session& session) {
  Ref<Session> alive(&session);
  // Closing can be reported more than once; only the call that really removes the session emits
  // the signal.
  if (std::erase(sessions_, alive)) left(session);
}

}  // namespace practice
