#pragma once
#include "practice/server/realm.h"
#include "tests/engine/temp_folder.h"
#include "tests/memory/holdings.h"
#include "tests/support/client_run.h"

namespace game {

// Something that a player opens and closes again.
struct Visit {
  Text name;
  std::function<void()> open, close;
  std::function<bool()> isOpen;
};

// A player who has entered the practice realm and opens the same thing again and again. Client and realm
// share this process and a clock that is moved by hand. One for each process.
class Reopening : public Owner {
 public:
  Reopening();  // throws when the player does not get into the game
  ~Reopening() override;
  // Every window and screen whose class has entered itself, and the alert and the bubble; or one of so many
  // shares of them.
  List<Visit> everyView(int share = 0, int shares = 1);
  static Visit window(i32 windowID);
  static Visit screen(i32 screenID);
  // What so many openings leave behind, after a few that build the view and fill the caches. What grows gets
  // further rounds, and its least growth counts: a cache such as that of the glyphs is full some time, a leak
  // never. Throws when the view does not open or close, or when anything else is thrown meanwhile.
  Holdings leftBy(const Visit& visit, int openings);

 private:
  static constexpr i64 kFrame = 200;  // milliseconds: few frames, for there are many openings
  void enter();
  void openAndClose(const Visit& visit, bool isLongLook);
  void pass(i64 ms, i64 step = kFrame);
  void passUntil(const std::function<bool()>& holds, const Text& failure);
  void settle();

  TempFolder home_;
  practice::Realm realm_;
  std::optional<ClientRun> client_;
  int pings_ = 0;          // that are on their way
  bool hasAsked_ = false;  // anything, since the last of them
  Text error_;
};

}  // namespace game
