#pragma once
#include "framework/core/responder/n_responder.h"
#include "framework/net/socket/message_receiver.h"
#include "framework/net/socket/wire.h"

namespace framework {

void sendMessage(i32 id, wire::Fields fields, const void* const* values);
i64 sentMessages();  // number of messages since the start of the program
i64 askedByUser();   // those among them that follow from his taps and keys

// A message to the server: its id and, as Args, the types of its fields in wire order. Calling it sends the
// message. The client and the practice realm use the same declaration.
template <class Fields>
struct Request;
template <class... Args>
struct Request<void(Args...)> {
  static_assert(sizeof...(Args) <= wire::MOST_FIELDS);
  const i32 id;

  void operator()(const Args&... values) const {
    const void* const addresses[] = {std::addressof(values)..., nullptr};
    sendMessage(id, wire::FIELD_KINDS<Args...>, addresses);
  }
  void encode(ByteBuffer& body, const Args&... values) const {
    const void* const addresses[] = {std::addressof(values)..., nullptr};
    wire::write(body, wire::FIELD_KINDS<Args...>, addresses);
  }
  // Calls use(values...); use may take fewer parameters. It is not called when the body is too short.
  template <class Use>
  void decode(ByteReader& body, Use&& use) const {
    wire::Values values(wire::FIELD_KINDS<Args...>, body);
    if (!body.failed()) NResponder::callWith<Args...>(use, values.addresses());
  }
};

// A message from the server and the event that it raises. The event's argument is a record of the message's
// fields.
template <class R>
struct Reply : Action<R> {
  using Record = R;
  constexpr Reply(i32 id, Name event) : Action<R>(event), id(id) {}
  const i32 id;

  void encode(ByteBuffer& body, const R& record) const { wire::KindOf<R>::write(body, &record); }
  // Call failed() of the reader to find out whether the body was too short.
  R decode(ByteReader& body) const {
    R record{};
    wire::KindOf<R>::read(body, &record);
    return record;
  }
};
// The record type of a reply:  void fill(const Of<GC_GET_HELP_INFO>& help);
template <const auto& reply>
using Of = typename std::remove_cvref_t<decltype(reply)>::Record;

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

  // Adds a handler for a reply: on() runs before the event's listeners, after() runs after them. The handler
  // is a function or a lambda without captures that takes the record or nothing.
  template <class R>
  Receiver& on(const Reply<R>& reply, std::type_identity_t<void (*)(const R&)> handler) {
    return messages_.at(reply.id).before = Handler::of(handler), *this;
  }
  template <class R>
  Receiver& on(const Reply<R>& reply, void (*handler)()) {
    return messages_.at(reply.id).before = {handler}, *this;
  }
  template <class R>
  Receiver& after(const Reply<R>& reply, std::type_identity_t<void (*)(const R&)> handler) {
    return messages_.at(reply.id).after = Handler::of(handler), *this;
  }
  template <class R>
  Receiver& after(const Reply<R>& reply, void (*handler)()) {
    return messages_.at(reply.id).after = {handler}, *this;
  }

  // Raised with the id of each complete reply before it is processed.
  static Signal<i32>& arriving();

  // Each reply has an index in its source file; find(index) returns the reply if it belongs to the family.
  template <class Find, int... Index>
  static Receiver& make(std::string_view family, Find find, std::integer_sequence<int, Index...>) {
    Receiver& receiver = add(family);
    for (auto enter : {&enterNothing<Find>, enterAt<Index, Find>()...}) enter(receiver, find);
    return receiver;
  }

 private:
  struct Handler {
    void (*function)() = nullptr;
    // Null: the handler takes no record.
    void (*withRecord)(void (*function)(), const void* record) = nullptr;
    template <class R>
    static Handler of(void (*function)(const R&)) {
      return {reinterpret_cast<void (*)()>(function), [](void (*erased)(), const void* record) {
                reinterpret_cast<void (*)(const R&)>(erased)(*static_cast<const R*>(record));
              }};
    }
    void operator()(const void* record) const;
  };
  struct Entry {
    Name event;
    wire::Fields fields;
    const char* signature = nullptr;
    Handler before = {}, after = {};
    void receive(i32 id, ByteReader& body) const;
  };

  explicit Receiver(std::string_view family) : family_(family) {}
  static Receiver& add(std::string_view family);
  void registObservers() override;
  void enter(i32 id, Name event, wire::Fields fields, const char* signature);
  template <class R>
  void enter(const Reply<R>& reply) {
    enter(reply.id, reply.name(), wire::FIELD_KINDS<R>, NResponder::signature<R>());
  }
  template <class Find>
  static void enterNothing(Receiver&, Find&) {}
  template <int Index, class Find>
  static consteval auto enterAt() -> void (*)(Receiver&, Find&) {
    if constexpr (std::invocable<Find&, ReplyIndex<Index>>)
      return [](Receiver& receiver, Find& find) { receiver.enter(find(ReplyIndex<Index>{})); };
    else
      return &enterNothing<Find>;
  }

  std::string_view family_;
  std::map<i32, Entry> messages_;
};

// Declare a message by its id, its name and its fields. A reply has 64 fields at most and can also be used as
// an event.
//   namespace CommonCGMessage {
//   REQUEST(516, CG_REQUEST_CONSUME, i32 consumeType, List<i32> consumeParameters);
//   }
//   namespace CommonGCMessage {
//   REPLY(527, GC_GET_HELP_INFO, i32 id, List<Text> descs, Text extraInfo);
//   }
//   CommonCGMessage::CG_REQUEST_CONSUME(22, {});                                          // sends
//   NResponder::add(CommonGCMessage::GC_GET_HELP_INFO, this, &HelpView::onTexts);         // listens
#define REQUEST(ID, NAME, ...) \
  inline constexpr ::framework::Request<void(__VA_ARGS__)> NAME { ID }
#define REPLY(ID, NAME, ...)                                                   \
  struct NAME##_Record {                                                       \
    using WireTypes = void(__VA_ARGS__);                                       \
    REPLY_FIELDS(__VA_ARGS__, REPLY_NO_FIELDS)                                 \
  };                                                                           \
  inline constexpr ::framework::Reply<NAME##_Record> NAME{ID, "Reply_" #NAME}; \
  static constexpr const auto& replyAt(::framework::ReplyIndex<__COUNTER__>) { return NAME; }

// Turns a list of field declarations into struct members in one step, without counting them: missing fields
// expand to nothing.
// clang-format off
#define REPLY_NO_FIELDS ,,,,,,,,,,,,,,,,,,,,,,,,,,,,,,,,,,,,,,,,,,,,,,,,,,,,,,,,,,,,,,,
#define REPLY_FIELDS(...) REPLY_64(__VA_ARGS__)
#define REPLY_64(a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p, ...) \
  REPLY_16(a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p) REPLY_48(__VA_ARGS__)
#define REPLY_48(a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p, ...) \
  REPLY_16(a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p) REPLY_32(__VA_ARGS__)
#define REPLY_32(a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p, ...) \
  REPLY_16(a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p) REPLY_16(__VA_ARGS__)
#define REPLY_16(a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p, ...) \
  REPLY_4(a, b, c, d) REPLY_4(e, f, g, h) REPLY_4(i, j, k, l) REPLY_4(m, n, o, p)
#define REPLY_4(a, b, c, d) REPLY_1(a) REPLY_1(b) REPLY_1(c) REPLY_1(d)
#define REPLY_1(...) __VA_OPT__(__VA_ARGS__{};)
// clang-format on

// Registers all replies of a family at the start of the program, so that each raises its event. The build
// generates this line for families without handlers. A family with handlers has it once, in its own source
// file.
//   RECEIVE(CommonGCMessage)
//       .on(GC_SYSTEM_MESSAGE, showSystemMessage)
//       .on(GC_WEBURL_RESPONSE, [](const auto& reply) { openInBrowser(reply.url); });
#define RECEIVE(FAMILY)                                                                               \
  using namespace FAMILY;                                                                             \
  [[maybe_unused]] static ::framework::Receiver& FAMILY##Receiver = ::framework::Receiver::make(      \
      #FAMILY, [](auto index) -> decltype(FAMILY::replyAt(index)) { return FAMILY::replyAt(index); }, \
      std::make_integer_sequence<int, __COUNTER__>{})

}  // namespace framework
