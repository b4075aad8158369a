#pragma once
#include "engine/store/file.h"
#include "realm/server/realm.h"

namespace realm {

// What the realm remembers from one start to the next: not its lords, but all that their players have asked,
// and when. The next start lives through it again, so no feature has to store anything. For that the clock
// moves only between events, and chance begins with the same seed.
//
//   Memory memory(folder);  // before the realm is made
//   Realm realm;
//   if (!memory.recall(realm)) ...
//
// Only one at a time: whoever finds the folder in use begins with nothing and keeps nothing.
class Memory : public Object {
 public:
  explicit Memory(const File& folder);
  ~Memory() override;

  bool isKept() const { return file_ >= 0; }

  // Lives through the past up to now, and hangs up. False when another lord has come out of it, as with a
  // newer realm, which may give other rewards: then this realm is of no use.
  bool recall(Realm& realm);

  // Digits that nobody can guess. Whoever lives through their moment again gets the same ones.
  static Text secret(int digits);

 private:
  enum class Kind : i8 { Begun, Secret, Came, Asked, Left, Visited };
  struct Event {
    Kind kind;
    i64 time;
    Bytes what;
  };
  void read();
  void compact() const;
  void write(Kind kind, ByteView what);
  void onCame(Session& session);
  void onHeard(Session& session, i32 id, ByteView body);
  void onLeft(Session& session);
  void forgetWhoLeft();
  void onVisited(const WebRequest& request);

  File past_;
  int folder_ = -1, file_ = -1;
  List<Event> events_;
  List<Text> secrets_;  // in their order; those that were drawn again are gone
  std::map<i32, Ref<Session>> guests_;
  i32 lastGuest_ = 0;
  GameServer* server_ = nullptr;
  i64 now_;  // when this start began
};

}  // namespace realm
