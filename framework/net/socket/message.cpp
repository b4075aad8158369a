#include "framework/net/socket/message.h"

#include <unordered_map>

#include "engine/core/clock.h"
#include "framework/net/socket/sent_messages.h"
#include "framework/net/socket/tcp_service.h"

namespace framework {
namespace {
i64 sent = 0;
std::unordered_map<i32, i64>& sendTimes() {
  static auto& times = *new std::unordered_map<i32, i64>;
  return times;
}
}  // namespace

i64 sentMessages() { return sent; }
bool takeSent(i32 id, i64 within) {
  const auto sending = sendTimes().extract(id);
  return sending && Clock::millis() - sending.mapped() <= within;
}

void sendMessage(i32 id, wire::Fields fields, const void* const* values) {
  ++sent;
  sendTimes()[id] = Clock::millis();
  static ByteBuffer body;  // no message is written while another one is
  body.clear();
  wire::write(body, fields, values);
  TCPService::sendPackage(id, body);
}

namespace {
std::vector<Receiver*>& receivers() {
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
  wire::Values values(fields, body);
  if (body.failed()) return;
  const void* record = values.addresses()[0];
  arriving()(id);
  before(record);
  NResponder::dispatch(event, values.addresses(), signature);
  after(record);
}

}  // namespace framework
