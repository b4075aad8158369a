/*
 * Turns messages into frames with a running sequence number, and incoming bytes into calls of the
 * registered handlers. Bytes pass from onReceived() through the FrameReader to dispatch(),
 * directly or after a simulated delay. A new connection first drops the partial frame and the
 * delayed messages of the previous one.
 */
#include "framework/net/socket/game_socket.h"

#include "engine/core/errors.h"
#include "framework/logger/log.h"
#include "framework/net/socket/message_watch.h"

namespace framework {
namespace {
// Priorities of the socket's own listeners: before and after those of the connection's owner.
constexpr int FIRST = 1, LAST = -1;
}  // namespace

// The sequence number is reset after the owner's listeners, so that messages they send continue the previous
// count.
GameSocket::GameSocket() {
  // Runs before the owner's listeners, so that they start without remains of the last session.
  connected.add(this, &GameSocket::beginSession, FIRST);
  connected.add(this, &GameSocket::restartSequence, LAST);
  closed.add(this, &GameSocket::restartSequence, LAST);
  ioError.add(this, &GameSocket::restartSequence, LAST);
  received.add(this, &GameSocket::onReceived);
  auto watch = [this] {
    if (agentOutput) agentOutput("Recived", 0);
  };
  // Two loops, because the error signals carry a text and therefore have another type.
  for (auto* event : {&connected, &closed}) event->add(this, watch, FIRST);
  for (auto* event : {&ioError, &securityError}) event->add(this, watch, FIRST);
}

void GameSocket::regist(i32 id, Handler handler) {
  if (!handler) return;
  auto& present = handlers_[id];
  if (present)
    Log::debug(this, "Warning  " + std::to_string(id) + " has already been registed to GameSocket");
  present = make<Boxed<Handler>>(std::move(handler));
}

void GameSocket::unRegister(i32 id) {
  if (!handlers_.erase(id)) Log::debug(this, "Cannot find the type: ", id);
}

void GameSocket::sendPackage(i32 id, ByteView body) {
  constexpr std::size_t SEQUENCE = 2;
  // A body of 10 bytes gives 4 + 10 + 2 = 16. The longest body that fits the 16-bit length has
  // 65529 bytes.
  const std::size_t length = FRAME_HEADER + body.size() + SEQUENCE;
  if (length > UINT16_MAX)
    return Log::error(this, "Message " + std::to_string(id) + " is too long and was not sent");
  tell("Send", id);
  if (messageWatch().describe) Log::debug(this, MessageInWords{id, body});
  ByteBuffer& frame = frame_;
  frame.clear();
  frame.writeI16(static_cast<i32>(length));
  frame.writeI16(id);
  frame.writeBytes(body);
  frame.writeI16(sequence_);
  // Starts again at 0, because adding to INT32_MAX would overflow. A message that was too long has
  // returned above and uses up no number.
  sequence_ = sequence_ == INT32_MAX ? 0 : sequence_ + 1;
  write(frame);
  flush();
}

void GameSocket::sendQQHead(std::string_view host) {
  write(bytesOf("tgw_l7_forward\r\nHost:" + Text(host) + "\r\n\r\n"));
  flush();
}

void GameSocket::tell(const char* what, i32 id) const {
  Log::debug(this, Text(what) + ": " + std::to_string(id));
  if (agentOutput) agentOutput(what, id);
}

void GameSocket::beginSession() {
  frames_.clear();
  late_.endAll();
}

void GameSocket::onReceived(ByteView bytes) {
  bool makesSense = frames_.feed(bytes, [this](i32 id, ByteView body) {
    // The body is copied, because the view does not outlive this call. The timer belongs to late_,
    // so beginSession() can end it. A message without delay may overtake one that is held back.
    if (const i64 delay = delayOf ? delayOf(id) : 0)
      setTimeout(&late_, delay, [this, id, late = Bytes(body.begin(), body.end())] {
        if (isConnected()) dispatch(id, late);
      });
    else
      dispatch(id, body);
    return isConnected();  // false when the handler has closed the socket or started a new connection
  });
  // Fails for a length below the 4 bytes of the header, such as 3. Where the next frame begins is
  // then unknown, so the connection is given up.
  if (makesSense) return;
  close();
  ioError("The server sent a frame of an impossible length");
}

void GameSocket::dispatch(i32 id, ByteView body) {
  tell("Recived", id);
  if (messageWatch().describe) Log::debug(this, MessageInWords{id, body});
  auto at = handlers_.find(id);
  if (at == handlers_.end())
    return Log::debug(this, "Warning  No handle was found for type: " + std::to_string(id));
  ByteReader reader(body);
  Ref<Boxed<Handler>> handler = at->second;  // a reference, because the handler may unregister itself
  // An exception in one handler does not keep the following frames from being dispatched.
  guarded([&] { handler->value(reader); });
  if (reader.failed())
    Log::error(this, "Message " + std::to_string(id) + " was dropped: its content is no such message");
}

}  // namespace framework
