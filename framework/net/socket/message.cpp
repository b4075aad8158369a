#include "framework/net/socket/message.h"

#include "framework/net/socket/tcp_service.h"

namespace framework {

void sendMessage(i32 id, wire::Fields fields, const void* const* values) {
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

void Receiver::registObservers() {
  for (const auto& [id, entry] : messages_)
    regist(id, [&entry = entry](ByteReader& body) { entry.receive(body); });
}

void Receiver::Entry::receive(ByteReader& body) const {
  wire::Values values(fields, body);
  if (body.failed()) return;
  if (call)
    call(function, values.addresses());
  else
    NResponder::dispatch(event, values.addresses(), signature);
}

}  // namespace framework
