#pragma once
#include "engine/net/tcp_listener.h"
#include "framework/net/socket/frames.h"
#include "game/net/family.h"

namespace practice {
using namespace game;

class GameServer;

// One player's connection.
class Session : public Object {
 public:
  template <class... Fields>
  void send(const Reply<void(Fields...)>& reply, const std::type_identity_t<Fields>&... values) {
    const void* const addresses[] = {std::addressof(values)..., nullptr};
    send(reply.id, wire::kFields<Fields...>, addresses);
  }
  void hangUp();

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
};

// The other end of the client's messages, by the same declarations. It answers the handshake itself.
//   server.on(SceneCGMessage::CG_ENTER_GAME, [](Session& session) {
//     session.send(SceneGCMessage::GC_ENTER_GAME, "");
//   });
class GameServer : public Object {
 public:
  explicit GameServer(int port = 0);  // 0: any that is free
  ~GameServer() override;
  int port() const { return listener_->port(); }

  // A handler gets the session and the request's values, of which it may take fewer.
  template <class... Fields, class F>
  void on(const Request<void(Fields...)>& request, F handler) {
    auto call = adaptCallable<void, Session&, const Fields&...>(std::move(handler));
    handlers_[request.id] = [=](Session& session, ByteReader& body) {
      request.decode(body, [&](const Fields&... values) { call(session, values...); });
    };
  }

  const std::vector<Ref<Session>>& sessions() const { return sessions_; }
  Signal<Session&> left;  // hung up, or was

 private:
  friend Session;
  void onAccepted(Ref<TcpSocket> socket);
  void handle(Session& session, i32 id, ByteView body);
  void end(Session& session);

  Ref<TcpListener> listener_;
  std::unordered_map<i32, std::function<void(Session&, ByteReader&)>> handlers_;
  std::vector<Ref<Session>> sessions_;
};

}  // namespace practice
