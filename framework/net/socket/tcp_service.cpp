#include "framework/net/socket/tcp_service.h"

namespace framework {

bool TCPService::canSend() {
  if (!service_ || service_->isReady()) return bool(service_);  // before the first connection nobody is told
  service_->lossContnect();
  return false;
}
void TCPService::sendPackage(i32 id, ByteView body) {
  if (canSend()) socket->sendPackage(id, body);
}
void TCPService::sendQQHead(std::string_view host) {
  if (canSend()) socket->sendQQHead(host);
}

void TCPService::connect(std::string_view host, int port) {
  if (!service_) openSocket();
  if (hasNetwork_)
    socket->connect(host, port);
  else
    setTimeout(socket.get(), 0, [] { socket->ioError("no network"); });
}

void TCPService::setNetwork(bool on) {
  hasNetwork_ = on;
  if (on || !socket || !socket->isOpen()) return;
  socket->close();
  socket->ioError("no network");
}

void TCPService::openSocket() {
  socket = make<GameSocket>();
  service_ = this;
  for (; !waiting_.empty(); waiting_.pop_back())
    for (const auto& [id, decode] : *waiting_.back()) socket->regist(id, decode);
  socket->agentOutput = [](std::string_view what, i32 id) {
    if (agentOutput) agentOutput(what, id);
  };
  socket->connected.add(this, &TCPService::onConnect);
  socket->closed.add(this, &TCPService::onDisConnect);
  socket->ioError.add(this, &TCPService::onConnectFailed);
  socket->securityError.add(this, &TCPService::onConnectFailed);
}

void TCPService::close() {
  if (socket && socket->isOpen()) socket->close();
}

void TCPService::registerMessageReciever(AbstractMessageReceiver& receiver) {
  const auto& observers = receiver.collectObservers();
  if (!service_) return waiting_.push_back(&observers);
  for (const auto& [id, decode] : observers) socket->regist(id, decode);
}

void TCPService::removeMessageReciver(AbstractMessageReceiver& receiver) {
  if (!socket) return;
  for (const auto& [id, decode] : receiver.collectObservers()) socket->unRegister(id);
}

}  // namespace framework
