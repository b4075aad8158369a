#pragma once
#include "engine/net/tcp_listener.h"
#include "framework/net/socket/frames.h"
#include "game/constant/consume_type.h"
#include "realm/server/latency.h"
#include "realm/server/state.h"

namespace realm {

class GameServer;

// One player's connection.
class Session : public Object {
 public:
  template <class R>
  void send(const Reply<R>& reply, const std::type_identity_t<R>& record) {
    const void* const address = &record;
    send(reply.id, wire::FIELD_KINDS<R>, &address);
  }
  void sendBytes(ByteView bytes);  // whatever they mean to the client
  void hangUp();
  bool isHere() const { return isHere_; }
  void expectsNews() { quietUntil_ = 0; }  // something has changed without a request

  Account* account = nullptr;  // since the login
  bool isInGame() const { return role_ != nullptr; }
  Role& role() const;  // throws before the player has chosen one
  void setRole(Role& role) { role_ = &role; }

  // The role's numbers and texts by RoleProperties; the client hears of every change.
  i32 number(i32 key) const;
  void set(i32 key, i32 value);
  void set(i32 key, const Text& value);
  void add(i32 key, i32 more) { set(key, number(key) + more); }
  bool pay(i32 gold);  // false, and nothing is taken, when there is too little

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
  i64 quietUntil_ = 0;  // by Clock::now(): until then his pings bring nothing about
};

// The other end of the client's messages, by the same declarations. It answers the handshake itself.
//   server.on(SceneCGMessage::CG_ENTER_GAME, [](Session& session) {
//     session.send(SceneGCMessage::GC_ENTER_GAME, {});
//   });
class GameServer : public Object {
 public:
  explicit GameServer(int port = 0);  // 0: any that is free
  ~GameServer() override;
  int port() const { return listener_->port(); }

  // A handler gets the session and the request's values, of which it may take fewer.
  template <class... Fields, class F>
  void on(const framework::Request<void(Fields...)>& request, F handler) {
    auto call = adaptCallable<void, Session&, const Fields&...>(std::move(handler));
    handlers_[request.id] = [=](Session& session, ByteReader& body) {
      request.decode(body, [&](const Fields&... values) { call(session, values...); });
    };
  }

  // What is sold for gold. The handler gets the session and the request's parameters once it is paid. So does
  // the price when it depends on them; it is what refuse() gives for what is not to be had now.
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
  T* keep(Ref<T> helper) {  // for as long as the server lives
    T* kept = helper.get();
    helpers_.push_back(std::move(helper));
    return kept;
  }
  std::map<i32, List<Text>> helps;   // the rules of each feature, by the id of its help
  bool speaksUnasked = true;         // false, for measurements: it sends nothing but answers
  std::unique_ptr<Latency> latency;  // none: what it says arrives at once

  // What the network does; a session without a socket is one that nobody listens to.
  Session& welcome(Ref<TcpSocket> socket = {});
  void hear(Session& session, i32 id, ByteView body);
  bool isHearing() const { return request_ != 0; }

  const std::vector<Ref<Session>>& sessions() const { return sessions_; }
  Session* sessionOf(const Role& role) const;  // none while nobody plays it
  Signal<Session&> came;                       // has connected
  Signal<Session&, i32, ByteView> heard;  // the same with its body, once all is done that follows from it
  Signal<Session&> entered;               // a role has come into the game: time to tell it what it has
  Signal<Session&> answered;              // a request, whatever it was, or a ping after some quiet
  Signal<Session&> left;                  // hung up, or was
  Signal<i32, i32> said;                  // a message, and the request from which it follows; 0 for none

 private:
  friend Session;
  void end(Session& session);

  Ref<TcpListener> listener_;
  std::unordered_map<i32, std::function<void(Session&, ByteReader&)>> handlers_;
  std::map<i32, Sale> sales_;
  std::vector<Ref<Session>> sessions_;
  std::vector<Ref<Object>> helpers_;
  bool isAnswering_ = false;
  i32 request_ = 0;  // the request in hand
};

}  // namespace realm
