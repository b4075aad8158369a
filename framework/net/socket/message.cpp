/*
 * Encodes and counts outgoing messages, and decodes replies into records that it passes to
 * handlers and event listeners. Receivers enter their replies in a shared list at program start;
 * registObservers() later gives each reply a decoding function.
 */
#include "framework/net/socket/message.h"

#include "engine/core/user_input.h"
#include "framework/net/socket/message_watch.h"
#include "framework/net/socket/tcp_service.h"

namespace framework {
static i64 sent = 0, asked = 0;
i64 sentMessages() { return sent; }
i64 askedByUser() { return asked; }

void sendMessage(i32 id, wire::Fields fields, const void* const* values) {
  static ByteBuffer body;  // reused for every message: writing a message never starts another one
  body.clear();
  wire::write(body, fields, values);
  ++sent;
  if (UserInput* input = UserInput::current()) {
    input->hasSent = true;
    ++asked;
  }
  TCPService::sendPackage(id, body);
}

namespace {
std::vector<Receiver*>& receivers() {
  // Created on first use, because the receivers of other source files register during static
  // initialization, whose order across files is not fixed.
  static auto& receivers = *new std::vector<Receiver*>;
  return receivers;
}
}  // namespace

const std::vector<Receiver*>& Receiver::all() { return receivers(); }

Receiver* Receiver::find(std::string_view family) {
  for (Receiver* receiver : all())
    if (receiver->family() == family) return receiver;
  return nullptr;
}

Receiver& Receiver::add(std::string_view family) { return *receivers().emplace_back(new Receiver(family)); }

Signal<i32>& Receiver::arriving() {
  static auto& signal = *new Signal<i32>;
  return signal;
}

void Receiver::enter(i32 id, Name event, wire::Fields fields, const char* signature) {
  messages_[id] = {event, fields, signature};
}

void Receiver::registObservers() {
  // The reference stays valid because map nodes do not move, and handlers that on() or after()
  // sets later still take effect.
  for (const auto& [id, entry] : messages_)
    regist(id, [id = id, &entry = entry](ByteReader& body) { entry.receive(id, body); });
}

void Receiver::Handler::operator()(const void* record) const {
  if (withRecord)
    withRecord(function, record);
  else if (function)
    function();
}

void Receiver::Entry::receive(i32 id, ByteReader& body) const {
  // Decoding advances body, so this copy of the reader keeps the start for the misfit report.
  ByteReader whole = body;
  wire::Values values(fields, body);
  if ((body.failed() || body.bytesAvailable() > 0) && messageWatch().misfit) [[unlikely]]
    messageWatch().misfit(id, whole.readBytes(whole.bytesAvailable()));
  // A reply that is too short is dropped; one with surplus bytes is still processed.
  if (body.failed()) return;
  const void* record = values.addresses()[0];
  arriving()(id);
  before(record);
  NResponder::dispatch(event, values.addresses(), signature);
  after(record);
}

}  // namespace framework
