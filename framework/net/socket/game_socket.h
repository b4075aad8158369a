#pragma once
#include <unordered_map>

#include "engine/core/value.h"
#include "engine/net/tcp_socket.h"
#include "framework/net/socket/frames.h"
#include "framework/net/socket/message_receiver.h"

namespace framework {

// The connection to the game server: frames what leaves, cuts what arrives, and calls the handler of each
// message.
class GameSocket final : public TcpSocket {
 public:
  using Handler = AbstractMessageReceiver::Decode;

  GameSocket();
  void regist(i32 id, Handler handler);  // in place of an earlier one
  void unRegister(i32 id);
  void sendPackage(i32 id, ByteView body);
  void sendQQHead(std::string_view host);  // the line that a gateway wants before the first frame

  // Watches the traffic: "Send" or "Recived" and the id, 0 for what happens to the connection.
  static inline std::function<void(std::string_view what, i32 id)> agentOutput;

 private:
  void beginSession();
  void restartSequence() { sequence_ = 0; }
  void onReceived(ByteView bytes);
  void dispatch(i32 id, ByteView body);
  void tell(const char* what, i32 id) const;

  std::unordered_map<i32, Ref<Boxed<Handler>>> handlers_;
  FrameReader frames_;
  ByteBuffer frame_;  // that leaves next
  i32 sequence_ = 0;
};

}  // namespace framework
