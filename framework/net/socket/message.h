#pragma once
#include "framework/core/responder/n_responder.h"
#include "framework/net/socket/message_receiver.h"
#include "framework/net/socket/wire.h"

namespace framework {

// An empty buffer, the same each time, and what sends it.
ByteBuffer& emptyBody();
void sendBody(i32 id, ByteBuffer& body);

// One message of the game protocol: its number and, as Args, its fields in wire order.
template <class... Args>
struct Message {
  const i32 id;

  void encode(ByteBuffer& body, const Args&... values) const { (wire::write(body, values), ...); }
  // Calls use(values...), which may take fewer; not at all when the body is too short.
  template <class Use>
  void decode(ByteReader& body, Use&& use) const {
    [&, ... value = Args{}]() mutable {
      (wire::read(body, value), ...);
      if (!body.failed()) callWithLeading(use, std::as_const(value)...);
    }();
  }
};

// A message to the server. Calling it sends it.
template <class Fields>
struct Request;
template <class... Args>
struct Request<void(Args...)> : Message<Args...> {
  constexpr explicit Request(i32 id) : Message<Args...>{id} {}
  void operator()(const Args&... values) const {
    ByteBuffer& body = emptyBody();
    this->encode(body, values...);
    sendBody(this->id, body);
  }
};

template <int>
struct ReplyIndex {};

// A message from the server, and the event that it raises unless the family's receiver does more.
template <class Fields>
struct Reply;
template <class... Args>
struct Reply<void(Args...)> : Message<Args...>, Action<Args...> {
  constexpr Reply(i32 id, Name event) : Message<Args...>{id}, Action<Args...>(event) {}
};

// Receives the messages of one family.
//   Receiver& CommonGCMessage::receiver() {
//     static Receiver receiver = RECEIVE_ALL().on(GC_SYSTEM_MESSAGE, showSystemMessage);
//     return receiver;
//   }
class Receiver final : public AbstractMessageReceiver {
 public:
  // What a message does in place of raising its event. The handler may take fewer values.
  template <class... Args, class F>
  Receiver& on(const Reply<void(Args...)>& reply, F handler) {
    observers_[reply.id] = [&reply, handler = std::move(handler)](ByteReader& body) mutable {
      reply.decode(body, handler);
    };
    return *this;
  }
  // Each reply has an index in its source file; find(index) gives those of the family.
  template <class Find, int... Index>
  static Receiver all(Find find, std::integer_sequence<int, Index...>) {
    Receiver receiver;
    (receiver.raiseAt<Index>(find), ...);
    return receiver;
  }

 private:
  using Raise = void (*)(const void* reply, ByteReader& body);
  void registObservers() override {}
  void raise(i32 id, const void* reply, Raise raise) {
    observers_[id] = [=](ByteReader& body) { raise(reply, body); };
  }
  template <class... Args>
  static void raiseDecoded(const void* reply, ByteReader& body) {
    auto& its = *static_cast<const Reply<void(Args...)>*>(reply);
    its.decode(body, [&](const Args&... values) { NResponder::dispatch(its, values...); });
  }
  template <class... Args>
  void raise(const Reply<void(Args...)>& reply) {
    raise(reply.id, &reply, &raiseDecoded<Args...>);
  }
  template <int Index, class Find>
  void raiseAt(Find& find) {
    if constexpr (std::invocable<Find&, ReplyIndex<Index>>) raise(find(ReplyIndex<Index>{}));
  }
};

// Declares a message by its name in MessageType and its fields, named or not. It is an event, too.
//   namespace CommonCGMessage {
//   REQUEST(CG_REQUEST_CONSUME, i32 consumeType, List<i32> consumeParameters);
//   }
//   namespace CommonGCMessage {
//   REPLY(GC_GET_HELP_INFO, i32 id, List<Text> descs, Text extraInfo);
//   Receiver& receiver();
//   }
//   CommonCGMessage::CG_REQUEST_CONSUME(22, {});                                          // sends
//   NResponder::add(CommonGCMessage::GC_GET_HELP_INFO, this, &HelpView::onTexts);         // listens
//   CommonGCMessage::GC_GET_HELP_INFO.encode(body, 7, {"..."}, "");                       // is the server
#define REQUEST(NAME, ...) \
  inline constexpr ::framework::Request<void(__VA_ARGS__)> NAME { MessageType::NAME }
// In a function of the family's namespace: every REPLY declared there, each raising its event.
#define RECEIVE_ALL()                                                                               \
  ::framework::Receiver::all([](auto index) -> decltype(replyAt(index)) { return replyAt(index); }, \
                             std::make_integer_sequence<int, __COUNTER__>{})
#define REPLY(NAME, ...)                                                                                   \
  inline constexpr ::framework::Reply<void(__VA_ARGS__)> NAME{MessageType::NAME, "ApplicationCMD_" #NAME}; \
  static constexpr const auto& replyAt(::framework::ReplyIndex<__COUNTER__>) { return NAME; }

}  // namespace framework
