/*
 * Turns the bytes of a socket into requests and the replies into frames. Received bytes pass
 * through the frame reader to hear(), which runs the handler for the id and then emits answered
 * and heard. Handlers reply through send(), which builds each message in the session's own buffer
 * and writes it at once or hands it to the latency queue. The server's isAnswering_ and request_
 * tie both directions together: they decide whether a message may go out and which request it is
 * credited to. A session leaves through end(), whichever side closes it.
 */
#include "realm/server/game_server.h"

#include "engine/core/clock.h"
#include "engine/core/errors.h"
#include "framework/logger/log.h"
#include "framework/net/socket/message_watch.h"
#include "game/net/handshake.h"
#include "game/net/message/character.h"
#include "game/net/message/common.h"
#include "game/net/message_name.h"
#include "realm/server/kept.h"
#include "realm/server/plain_speech.h"
#include "realm/server/silence.h"
#include "realm/server/words.h"

namespace realm {

constexpr std::size_t SEQUENCE = 2;  // size of the sequence number after the body
// Measured by Clock::now(). A ping that has brought updates silences the following pings for this
// long, unless expectsNews() resets the limit.
constexpr i64 QUIET = 25'000;
constexpr i16 OWN_ROLE = 1;  // identifies the player's role in a property update

// Without a socket no callbacks are registered and send() returns early. An I/O error ends the
// session just like a normal close.
Session::Session(GameServer& server, Ref<TcpSocket> socket) : server_(server), socket_(std::move(socket)) {
  if (!socket_) return;
  socket_->received.add(this, &Session::onReceived);
  socket_->closed.add(this, &Session::onClosed);
  socket_->ioError.add(this, &Session::onClosed);
}

// The player for whom a message is being written. The function in wire::textChange() only gets the text.
static const Session* receiver = nullptr;
// Needs receiver to be set, so it is installed just while send() writes a message.
static Text forReceiver(const Text& text) { return PlainSpeech::applied(asSentTo(*receiver, text)); }

// The length is not known until the body is written, so a zero holds its place and is overwritten
// afterwards. It counts the whole frame: a message without a body has length 4.
void Session::send(i32 id, wire::Fields fields, const void* const* values) {
  // When speaksUnasked is false, messages from listeners of answered are dropped too, because
  // isAnswering_ is already false by then.
  if (!socket_ || (!server_.speaksUnasked && !server_.isAnswering_)) return;
  frame_.clear();
  frame_.writeI16(0);
  frame_.writeI16(id);
  receiver = this;
  wire::textChange() = forReceiver;
  wire::write(frame_, fields, values);
  wire::textChange() = nullptr;
  const std::size_t length = frame_.length();
  if (length > UINT16_MAX) return note(Text(messageName(id)) + " is too long and was not sent");
  frame_.setPosition(0);
  frame_.writeI16(static_cast<i32>(length));
  Log::debug(this, "sends", MessageInWords{id, frame_.view().subspan(FRAME_HEADER)});
  server_.said(id, server_.isAnswering_ ? server_.request_ : 0);
  // Pings and handshakes are never delayed, because tests wait for them while the clock stands still.
  const bool isAwaited = id == CommonGCMessage::GC_PING.id || id == Handshake::GC_HANDSHAKE.id;
  if (server_.latency && !isAwaited)
    server_.latency->send(*socket_, frame_.view());
  else
    sendBytes(frame_.view());
}

// Bypasses the latency queue, the log and the said signal.
void Session::sendBytes(ByteView bytes) {
  if (!socket_) return;
  socket_->write(bytes);
  socket_->flush();
}

// onClosed() is called directly so that a session without a socket ends as well. A second call of
// end() finds nothing to erase and does not emit left again.
void Session::hangUp() {
  if (!isHere_) return;
  const Latency::Pause lastWords(server_.latency.get());
  if (socket_ && socket_->isOpen()) socket_->close();
  onClosed();
}

Role& Session::role() const {
  if (!role_) throw std::logic_error("a request from somebody without a role in the game");
  return *role_;
}

// Uses find() so that asking for an unknown number does not create an entry.
i32 Session::number(i32 key) const {
  auto at = role().numbers.find(key);
  return at == role().numbers.end() ? 0 : at->second;
}
void Session::set(i32 key, i32 value) {
  role().numbers[key] = value;
  send(CharacterGCMessage::GC_PROPERTY_CHANGED_NUMBER,
       {.roleType = OWN_ROLE, .uuid = role().info.roleUUID, .properties = {{key, value}}});
}
void Session::set(i32 key, const Text& value) {
  role().texts[key] = value;
  send(CharacterGCMessage::GC_PROPERTY_CHANGED_STRING,
       {.roleType = OWN_ROLE, .uuid = role().info.roleUUID, .properties = {{key, value}}});
}

// Gift gold is used up first, then charged gold. With 30 gift and 100 charged, a price of 50
// leaves 0 and 80. The sum is taken in 64 bits because two large balances could overflow. A price
// of 0 succeeds without any update.
bool Session::pay(i32 gold) {
  using namespace RoleProperties;
  const i32 gift = number(ROLEBASE_GOLDOFGIFT), charge = number(ROLEBASE_GOLDOFCHARGE);
  if (gold < 0 || i64{gift} + charge < gold) return false;
  if (gold > 0 && gift > 0) set(ROLEBASE_GOLDOFGIFT, gift - std::min(gift, gold));
  if (gold > gift) set(ROLEBASE_GOLDOFCHARGE, charge - (gold - gift));
  kept<i32>(*this, "goldSpent") += gold;
  return true;
}

void Session::onReceived(ByteView bytes) {
  // A handler can end the session, which removes the server's reference while this function is
  // still running.
  Ref<Session> alive(this);
  bool makesSense = frames_.feed(bytes, [this](i32 id, ByteView body) {
    // A body too short for the sequence number is skipped without closing the connection.
    if (body.size() >= SEQUENCE) server_.hear(*this, id, body.first(body.size() - SEQUENCE));
    return isHere_;
  });
  if (!makesSense) hangUp();
}

void Session::onClosed() { server_.end(*this); }

GameServer::GameServer(int port) : listener_(make<TcpListener>(port)) {
  listener_->accepted.add(this, &GameServer::welcome);
  on(Handshake::CG_HANDSHAKE2, [](Session& session) { session.send(Handshake::GC_HANDSHAKE, {}); });
}

// Sessions can outlive the server because of other references. Closing their sockets stops all further
// callbacks.
GameServer::~GameServer() {
  for (const auto& session : sessions_)
    if (session->socket_) session->socket_->close();
}

Session& GameServer::welcome(Ref<TcpSocket> socket) {
  // The reference is to the session itself, not to the list element, so it stays valid when the
  // vector grows.
  Session& session = *sessions_.emplace_back(Ref<Session>::adopt(new Session(*this, std::move(socket))));
  came(session);
  return session;
}

void GameServer::hear(Session& session, i32 id, ByteView body) {
  Log::debug(this, "hears", MessageInWords{id, body});
  if (Silence::swallows(id)) return;
  auto handler = handlers_.find(id);
  if (handler == handlers_.end()) return note("The realm has no answer to " + Text(messageName(id)));
  ByteReader reader(body);
  isAnswering_ = true;
  request_ = id;
  guarded([&] { handler->second(session, reader); });
  isAnswering_ = false;
  const bool isPing = id == CommonCGMessage::CG_PING.id;
  // After a ping with updates at 0, a ping at 10,000 still runs its handler but emits neither
  // answered nor heard. At 25,000 updates flow again.
  const bool asksNothing = isPing && (!speaksUnasked || Clock::now() < session.quietUntil_);
  if (session.isHere() && !asksNothing) emitGuarded(answered, session);
  // Cleared after answered, so isHearing() is true for its listeners but false for those of heard.
  request_ = 0;
  if (asksNothing) return;
  if (isPing) session.quietUntil_ = Clock::now() + QUIET;
  heard(session, id, body);
  if (reader.failed()) note(Text(messageName(id)) + " was dropped: it ends too early");
}

const GameServer::Sale* GameServer::sale(i32 action) const {
  auto at = sales_.find(action);
  return at == sales_.end() ? nullptr : &at->second;
}

// Compares addresses, so an equal copy of a role is not found.
Session* GameServer::sessionOf(const Role& role) const {
  for (const auto& session : sessions_)
    if (session->role_ == &role) return session.get();
  return nullptr;
}

void GameServer::end(Session& session) {
  // Serves as the key for erase() and keeps the session alive for the listeners of left.
  Ref<Session> alive(&session);
  session.isHere_ = false;
  if (std::erase(sessions_, alive)) left(session);
}

}  // namespace realm
