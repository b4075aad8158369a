/*
 * Shares one static socket among the service instances. The first connect() opens it and makes
 * that instance the receiver of its events; while it lives, other instances use the same socket.
 * Receivers registered earlier wait in the instance's list until openSocket() passes their
 * decoders on.
 */
#include "framework/net/socket/tcp_service.h"

namespace framework {

bool TCPService::canSend() {
  // Before the first connection there is no service to notify.
  if (!service_ || service_->isReady()) return bool(service_);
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
  if (hasNetwork_) return socket->connect(host, port);
  // The failure is raised from a timer, so connect() returns before the listeners hear of it.
  setTimeout(socket.get(), 0, [] { socket->ioError("There is no network"); });
}

void TCPService::setNetwork(bool on) {
  if (std::exchange(hasNetwork_, on) == on || on || !socket || !socket->isOpen()) return;
  // Must be read before close(), since it decides which of the two events is raised.
  bool wasConnected = socket->isConnected();
  socket->close();
  wasConnected ? socket->closed() : socket->ioError("The network was lost");
}

void TCPService::openSocket() {
  socket = make<GameSocket>();
  service_ = this;
  for (; !waiting_.empty(); waiting_.pop_back())
    for (const auto& [id, decode] : *waiting_.back()) socket->regist(id, decode);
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
  // Keeps the address, not a copy, so the receiver's collection must stay in place until the
  // socket opens.
  if (!service_) return waiting_.push_back(&observers);
  for (const auto& [id, decode] : observers) socket->regist(id, decode);
}

void TCPService::removeMessageReciver(AbstractMessageReceiver& receiver) {
  if (!socket) return;
  for (const auto& [id, decode] : receiver.collectObservers()) socket->unRegister(id);
}

}  // namespace framework
