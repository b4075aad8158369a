#pragma once
#include "engine/net/tcp_listener.h"
#include "framework/net/socket/frames.h"
#include "game/constant/consume_type.h"
#include "realm/server/latency.h"
#include "realm/server/state.h"

namespace realm {

class GameServer;

// The connection of one player.
class Session : public Object {
 public:
  template <class R>
  void send(const Reply<R>& reply, const std::type_identity_t<R>& record) {
    const void* const address = &record;
    send(reply.id, wire::FIELD_KINDS<R>, &address);
  }
  void sendBytes(ByteView bytes);  // sends raw bytes
  void hangUp();
  bool isHere() const { return isHere_; }
  bool isListening() const { return socket_ != nullptr; }  // false during a replay, which nobody hears
  // Allows updates at the next ping, after a change without a request.
  void expectsNews() { quietUntil_ = 0; }

  Account* account = nullptr;  // set at login
  List<BonusInfoData> untold;  // rewards, see reward()
  bool isInGame() const { return role_ != nullptr; }
  Role& role() const;  // throws before the player has selected a role
  void setRole(Role& role) { role_ = &role; }

  // The role's numbers and texts, by RoleProperties. Each change is sent to the client.
  i32 number(i32 key) const;
  void set(i32 key, i32 value);
  void set(i32 key, const Text& value);
  void add(i32 key, i32 more) { set(key, number(key) + more); }
  bool pay(i32 gold);  // returns false and takes nothing when the player has too little gold

 private:
  friend GameServer;
  Session(GameServer& server, Ref<TcpSocket> socket);
  void send(i32 id, wire::Fields fields, const void* const* values);
  void onReceived(ByteView bytes);
  void onClosed();

  GameServer& server_;
  Ref<TcpSocket> socket_;
  FrameReader frames_;
  ByteBuffer frame_;
  Role* role_ = nullptr;
  bool isHere_ = true;
  i64 quietUntil_ = 0;  // by Clock::now(); until then pings cause no updates
};

// The server side of the game protocol. It uses the client's message declarations and answers the handshake
// itself.
//   server.on(SceneCGMessage::CG_ENTER_GAME, [](Session& session) {
//     session.send(SceneGCMessage::GC_ENTER_GAME, {});
//   });
class GameServer : public Object {
 public:
  explicit GameServer(int port = 0);  // 0 selects a free port
  ~GameServer() override;
  int port() const { return listener_->port(); }

  // Registers a handler for a request. The handler receives the session and the request's values; trailing
  // values can be omitted.
  template <class... Fields, class F>
  void on(const Request<void(Fields...)>& request, F handler) {
    auto call = adaptCallable<void, Session&, const Fields&...>(std::move(handler));
    handlers_[request.id] = [=](Session& session, ByteReader& body) {
      request.decode(body, [&](const Fields&... values) { call(session, values...); });
    };
  }

  // Something that is sold for gold. The deliver handler is called with the session and the request's
  // parameters after the payment. A price that depends on the parameters is a function; it returns the value
  // of refuse() for something that is not available now.
  struct Sale {
    std::function<i32(Session&, const List<i32>&)> price;
    std::function<void(Session&, const List<i32>&)> deliver;
  };
  template <class P, class F>
  void sells(const PaidAction& action, P price, F deliver) {
    Sale& sale = sales_[action];
    if constexpr (std::is_arithmetic_v<P>)
      sale.price = [price](Session&, const List<i32>&) { return price; };
    else
      sale.price = adaptCallable<i32, Session&, const List<i32>&>(std::move(price));
    sale.deliver = adaptCallable<void, Session&, const List<i32>&>(std::move(deliver));
  }
  const Sale* sale(i32 action) const;

  template <class T>
  T* keep(Ref<T> helper) {  // owned by the server until it is destroyed
    T* kept = helper.get();
    helpers_.push_back(std::move(helper));
    return kept;
  }
  std::map<i32, List<Text>> helps;   // the help texts of each feature, by help id
  bool speaksUnasked = true;         // false: the server sends only replies; used for measurements
  std::unique_ptr<Latency> latency;  // null: messages are sent without delay

  // Called by the network code. A session without a socket discards all messages.
  Session& welcome(Ref<TcpSocket> socket = {});
  void hear(Session& session, i32 id, ByteView body);
  bool isHearing() const { return request_ != 0; }

  const std::vector<Ref<Session>>& sessions() const { return sessions_; }
  Session* sessionOf(const Role& role) const;  // null when nobody plays the role
  Signal<Session&> came;                       // a client has connected
  Signal<Session&, i32, ByteView> heard;       // a request and its body, after it has been handled completely
  Signal<Session&> entered;   // a role has entered the game; features send their initial data
  Signal<Session&> answered;  // a request has been handled, or a ping after a quiet period
  Signal<Session&> left;      // a client has disconnected
  Signal<i32, i32> said;      // a sent message and the request that caused it, or 0

 private:
  friend Session;
  void end(Session& session);

  Ref<TcpListener> listener_;
  std::unordered_map<i32, std::function<void(Session&, ByteReader&)>> handlers_;
  std::map<i32, Sale> sales_;
  std::vector<Ref<Session>> sessions_;
  std::vector<Ref<Object>> helpers_;
  bool isAnswering_ = false;
  i32 request_ = 0;  // the request being handled, or 0
};

}  // namespace realm
