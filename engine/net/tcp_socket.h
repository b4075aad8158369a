#pragma once
#include "engine/core/bytes.h"
#include "engine/core/clock.h"
#include "engine/core/signal.h"

namespace engine {

// One TCP connection at a time; after any end it can connect again. Every signal comes from the main loop,
// never from inside a call.
class TcpSocket : public Object {
 public:
  ~TcpSocket() override { drop(); }
  static Ref<TcpSocket> adopt(int fd);  // a connection that is there; it must not block

  Signal<> connected;
  Signal<ByteView> received;   // all bytes that were waiting; valid during the call
  Signal<> closed;             // by the other side, after its last bytes; not by close()
  Signal<Text> ioError;        // not reached in time, or broken
  Signal<Text> securityError;  // no address that may be connected to

  i64 timeout = 15'000;                           // for connecting, in milliseconds
  void connect(std::string_view host, int port);  // gives up the connection that there was
  void close();                                   // throws std::logic_error when there is nothing to close
  bool isConnected() const { return state_ == State::Open; }
  bool isOpen() const { return state_ != State::Closed; }  // or connecting

  // What is written waits for flush(). What the network does not take at once leaves later, in order. Without
  // a connection it is lost.
  void write(ByteView bytes);
  void flush();

 private:
  enum class State { Closed, Connecting, Open };
  struct Lookup {
    std::vector<Bytes> addresses;
    Text problem;
  };
  static Lookup lookUp(const Text& host, int port);
  void onFound(Lookup& found);
  void tryNext();
  void onReady();
  void finishConnecting();
  void open();
  void receive();
  void watch();
  void leaveTry();
  void drop();
  void end(Signal<Text>& why, const Text& message);

  State state_ = State::Closed;
  int fd_ = -1;
  u64 watchId_ = 0;  // a new one for each try, so that nothing late can reach the next
  i64 deadline_ = 0;
  TimerId nextTry_ = 0;
  std::vector<Bytes> addresses_;  // still to be tried, the first one last
  Text problem_;
  Bytes incoming_;
  Bytes outgoing_;
  std::size_t sent_ = 0;  // of outgoing_
  Owner attempt_;         // waits for this connection alone
};

}  // namespace engine
