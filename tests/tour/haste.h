#pragma once
#include "realm/server/game_server.h"

namespace game {

// Watches a player who does not wait for the answers of a distant realm: he pays for nothing twice because
// the first answer is still on its way.
class HasteWatch : public Owner {
 public:
  explicit HasteWatch(realm::GameServer& server);
  Text takeFault() { return std::exchange(fault_, {}); }  // since the last time; mostly none

 private:
  struct Asked {
    i32 id;
    Text body;
    i64 at;
  };
  struct Answer {
    i32 reply;
    std::size_t request;  // its index in asked_; that of no request for what the realm says by itself
  };
  void onRequest(realm::Session& session, i32 id, ByteView body);
  void onReply(i32 id);

  List<Asked> asked_;
  List<Answer> answers_;  // on their way
  i32 gold_ = 0;
  Text fault_;
};

}  // namespace game
