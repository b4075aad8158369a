#pragma once
#include <deque>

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
    i64 at;  // one tap may buy several of a kind
    bool operator==(const Asked& other) const { return id == other.id && body == other.body; }
  };
  struct Answer {
    i32 reply;
    Asked request;
  };
  void onRequest(realm::Session& session, i32 id, ByteView body);
  void onReply(i32 id);

  std::deque<Answer> answers_;  // on their way
  i32 gold_ = 0;
  Text fault_;
};

}  // namespace game
