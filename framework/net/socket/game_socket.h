#pragma once
#include <unordered_map>

#include "engine/core/value.h"
#include "engine/net/tcp_socket.h"
#include "framework/net/socket/frames.h"
#include "framework/net/socket/message_receiver.h"

namespace framework {

// The connection to the game server: puts outgoing messages into frames, splits incoming bytes into frames,
// and calls the handler of each message.
class GameSocket final : public TcpSocket {
 public:
  using Handler = AbstractMessageReceiver::Decode;

  GameSocket();
  void regist(i32 id, Handler handler);  // replaces an earlier handler
  void unRegister(i32 id);
  void sendPackage(i32 id, ByteView body);
  void sendQQHead(std::string_view host);  // sends the line that a gateway requires before the first frame

  // Observes the traffic: receives "Send" or "Recived" and the message's id, or 0 for connection events.
  static inline std::function<void(std::string_view what, i32 id)> agentOutput;
  // Simulates a slow line in tests: returns for how many milliseconds an incoming message is held back.
  static inline std::function<i64(i32 id)> delayOf;

 private:
  void beginSession();
  void restartSequence() { sequence_ = 0; }
  void onReceived(ByteView bytes);
  void dispatch(i32 id, ByteView body);
  void tell(const char* what, i32 id) const;

  std::unordered_map<i32, Ref<Boxed<Handler>>> handlers_;
  FrameReader frames_;
  Owner late_;        // owns the timers of the messages that are held back
  ByteBuffer frame_;  // buffer for the outgoing frame
  i32 sequence_ = 0;
};

}  // namespace framework
