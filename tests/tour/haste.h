#pragma once
#include <deque>
#include <set>

#include "engine/core/clock.h"
#include "realm/server/game_server.h"

namespace game {

// Watches a player who does not wait for the answers of a distant realm: none of them calls him back to what
// he has left since, and he pays for nothing twice because the first answer is still on its way.
class HasteWatch : public Owner {
 public:
  explicit HasteWatch(realm::GameServer& server);
  Text takeFault() { return std::exchange(fault_, {}); }  // since the last time; mostly none

 private:
  struct Place {
    i32 screen = -1;
    List<i32> windows;  // the topmost last
    Text text() const;
  };
  struct Asked {
    i32 id;
    Text body;
    bool isForItself;  // a view has asked what it shows
    u32 deed;          // of the player
    Place place;       // when the deed was done
  };
  struct Answer {
    i32 reply;
    i64 request;  // its number, from 1; 0: nobody has asked
  };
  static Place place();
  Place placeOfDeed() const;
  const Asked* askedFor(const Answer& answer) const;
  void onRequest(realm::Session& session, i32 id, ByteView body);
  void onReply(i32 id);
  void finishReply();
  bool hasLeft(const Asked& asked) const;
  void report(const Text& what);

  std::deque<Asked> asked_;
  i64 requests_ = 0;            // in all; the newest of those that are kept
  std::deque<Answer> answers_;  // on their way
  Answer inHand_{};
  Place before_;  // the reply in hand
  std::map<i32, i64> openedAt_;
  std::map<i32, u32> closedIn_;
  u32 movedIn_ = 0;  // to another screen; by the numbers of the player's deeds
  i32 gold_ = 0;
  Text fault_;
};

}  // namespace game
