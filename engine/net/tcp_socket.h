#pragma once
#include "engine/core/bytes.h"
#include "engine/core/clock.h"
#include "engine/core/signal.h"

namespace engine {

// A TCP client socket that can be reused after its connection has ended. Signals are emitted from the main
// loop, never during a call.
class TcpSocket : public Object {
 public:
  ~TcpSocket() override { drop(); }
  static Ref<TcpSocket> adopt(int fd);  // wraps a connected, non-blocking socket

  Signal<> connected;
  Signal<ByteView> received;   // all available bytes; valid during the call only
  Signal<> closed;             // by the other side, after all its data was received; not emitted by close()
  Signal<Text> ioError;        // connection failed, timed out or broken
  Signal<Text> securityError;  // address not allowed

  i64 timeout = 15'000;                           // for connecting, in milliseconds
  void connect(std::string_view host, int port);  // closes the present connection first
  void close();                                   // throws std::logic_error if the socket is closed
  bool isConnected() const { return state_ == State::Open; }
  bool isOpen() const { return state_ != State::Closed; }  // also true while connecting

  // Writes to a buffer that flush() sends. What the network does not accept at once is sent later, in order.
  // Data is discarded while there is no connection.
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
  u64 watchId_ = 0;  // changes with each attempt, so that late events of an earlier one are ignored
  i64 deadline_ = 0;
  TimerId nextTry_ = 0;
  std::vector<Bytes> addresses_;  // addresses still to be tried, in reverse order
  Text problem_;
  Bytes incoming_;
  Bytes outgoing_;
  std::size_t sent_ = 0;  // bytes of outgoing_ that were sent
  Owner attempt_;         // owns the timers of the present connection
};

}  // namespace engine
