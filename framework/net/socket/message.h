#pragma once
#include "framework/core/responder/n_responder.h"
#include "framework/net/socket/message_receiver.h"
#include "framework/net/socket/wire.h"

namespace framework {

// One message of the game protocol: its number and, as Args, its fields in wire order. Both ends use the same
// declaration.
template <class... Args>
struct Message {
  static_assert(sizeof...(Args) <= wire::kMostFields);
  const i32 id;

  void encode(ByteBuffer& body, const Args&... values) const {
    const void* const addresses[] = {std::addressof(values)..., nullptr};
    wire::write(body, wire::kFields<Args...>, addresses);
  }
  // Calls use(values...), which may take fewer; not at all when the body is too short.
  template <class Use>
  void decode(ByteReader& body, Use&& use) const {
    wire::Values values(wire::kFields<Args...>, body);
    if (!body.failed()) NResponder::callWith<Args...>(use, values.addresses());
  }
};

void sendMessage(i32 id, wire::Fields fields, const void* const* values);

// A message to the server. Calling it sends it.
template <class Fields>
struct Request;
template <class... Args>
struct Request<void(Args...)> : Message<Args...> {
  constexpr explicit Request(i32 id) : Message<Args...>{id} {}
  void operator()(const Args&... values) const {
    const void* const addresses[] = {std::addressof(values)..., nullptr};
    sendMessage(this->id, wire::kFields<Args...>, addresses);
  }
};

// A message from the server, and the event that it raises unless its family's receiver does more.
template <class Fields>
struct Reply;
template <class... Args>
struct Reply<void(Args...)> : Message<Args...>, Action<Args...> {
  constexpr Reply(i32 id, Name event) : Message<Args...>{id}, Action<Args...>(event) {}
};
template <int>
struct ReplyIndex {};

// Receives the messages of one family. See RECEIVE.
class Receiver final : public AbstractMessageReceiver {
 public:
  static const std::vector<Receiver*>& all();
  static Receiver* find(std::string_view family);
  std::string_view family() const { return family_; }

  // Calls visit(id, fields) for each message.
  template <class Visit>
  void eachMessage(Visit&& visit) const {
    for (const auto& [id, entry] : messages_) visit(id, entry.fields);
  }

  // What a message does in place of raising its event: a function, or a lambda without captures, that may
  // take fewer values.
  template <class... Args, class F>
  Receiver& on(const Reply<void(Args...)>& reply, F handler) {
    auto* function = +handler;
    Entry& entry = messages_.at(reply.id);
    entry.function = reinterpret_cast<void (*)()>(function);
    entry.call = &call<decltype(function), Args...>;
    return *this;
  }

  // Each reply has an index in its source file; find(index) gives those of the family.
  template <class Find, int... Index>
  static Receiver& make(std::string_view family, Find find, std::integer_sequence<int, Index...>) {
    Receiver& receiver = add(family);
    (receiver.addAt<Index>(find), ...);
    return receiver;
  }

 private:
  using Arguments = NResponder::Arguments;
  struct Entry {
    Name event;
    wire::Fields fields;
    const char* signature;
    void (*function)() = nullptr;
    void (*call)(void (*function)(), Arguments) = nullptr;
    void receive(ByteReader& body) const;
  };

  explicit Receiver(std::string_view family) : family_(family) {}
  static Receiver& add(std::string_view family);
  void registObservers() override;
  template <class Function, class... Args>
  static void call(void (*function)(), Arguments values) {
    auto handler = reinterpret_cast<Function>(function);
    NResponder::callWith<Args...>(handler, values);
  }
  template <class... Args>
  void add(const Reply<void(Args...)>& reply) {
    messages_[reply.id] = {reply.name(), wire::kFields<Args...>, NResponder::signature<Args...>()};
  }
  template <int Index, class Find>
  void addAt(Find& find) {
    if constexpr (std::invocable<Find&, ReplyIndex<Index>>) add(find(ReplyIndex<Index>{}));
  }

  std::string_view family_;
  std::map<i32, Entry> messages_;
};

// Declares a message by its name in MessageType and its fields, named or not. A reply is an event, too.
//   namespace CommonCGMessage {
//   REQUEST(CG_REQUEST_CONSUME, i32 consumeType, List<i32> consumeParameters);
//   }
//   namespace CommonGCMessage {
//   REPLY(GC_GET_HELP_INFO, i32 id, List<Text> descs, Text extraInfo);
//   }
//   CommonCGMessage::CG_REQUEST_CONSUME(22, {});                                          // sends
//   NResponder::add(CommonGCMessage::GC_GET_HELP_INFO, this, &HelpView::onTexts);         // listens
#define REQUEST(NAME, ...) \
  inline constexpr ::framework::Request<void(__VA_ARGS__)> NAME { MessageType::NAME }
#define REPLY(NAME, ...)                                                                                   \
  inline constexpr ::framework::Reply<void(__VA_ARGS__)> NAME{MessageType::NAME, "ApplicationCMD_" #NAME}; \
  static constexpr const auto& replyAt(::framework::ReplyIndex<__COUNTER__>) { return NAME; }

// Stands once in the family's source file: every REPLY of the family is received from the start of the
// program and raises its event, but for those that do more.
//   RECEIVE(CommonGCMessage)
//       .on(GC_SYSTEM_MESSAGE, showSystemMessage)
//       .on(GC_WEBURL_RESPONSE, [](const Text& url) { openInBrowser(url); });
#define RECEIVE(FAMILY)                                                                               \
  using namespace FAMILY;                                                                             \
  [[maybe_unused]] static ::framework::Receiver& FAMILY##Receiver = ::framework::Receiver::make(      \
      #FAMILY, [](auto index) -> decltype(FAMILY::replyAt(index)) { return FAMILY::replyAt(index); }, \
      std::make_integer_sequence<int, __COUNTER__>{})

}  // namespace framework
