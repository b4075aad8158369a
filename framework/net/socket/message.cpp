#include "framework/net/socket/message.h"

#include "framework/net/socket/tcp_service.h"

namespace framework {

ByteBuffer& emptyBody() {
  static ByteBuffer body;
  body.clear();
  return body;
}

void sendBody(i32 id, ByteBuffer& body) { TCPService::sendPackage(id, body); }

}  // namespace framework
