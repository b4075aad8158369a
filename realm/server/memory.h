#pragma once
#include "engine/store/file.h"
#include "realm/server/realm.h"

namespace realm {

// Stores the realm's state between starts. It does not save the roles, but a log of all requests with their
// times. The next start replays the log, so features need no code to save anything. Therefore the clock moves
// only between events, and the random generator starts with the same seed.
//
//   Memory memory(folder, seed);  // before the realm is made; a stored log keeps its own seed
//   Realm realm;
//   if (!memory.recall(realm)) ...
//
// Only one process can use the folder. A second process starts without a log and stores nothing.
class Memory : public Object {
 public:
  Memory(const File& folder, u32 seed);
  ~Memory() override;

  bool isKept() const { return file_ >= 0; }

  // Replays the log up to the present and disconnects all sessions. Returns false when a role differs from
  // its logged state, for example because a newer realm gives other rewards. This Realm object must then be
  // discarded.
  bool recall(Realm& realm);

  // Returns random digits for secrets such as tokens. A replay returns the same digits.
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
  List<Text> secrets_;  // in order; secrets that the replay has used are removed
  std::map<i32, Ref<Session>> guests_;
  i32 lastGuest_ = 0;
  GameServer* server_ = nullptr;
  i64 now_;  // the time of this start
};

}  // namespace realm
