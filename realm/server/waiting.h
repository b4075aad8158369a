#pragma once
#include "realm/server/game_server.h"

namespace realm {

bool isOpen(const Role& role, i32 function);  // new players unlock the functions one by one

// Highlights an entry on the player's screen while there is something to do or claim behind it. Changes are
// sent to the client automatically. Nothing is counted while the realm replays its log, so a count must not be
// the only one to notice that a new round has begun: such state needs a watch(), too.
//   const Waiting letters{GameFuncType::OPEN_EMAIL, unreadLetters, Waiting::Comes};
struct Waiting {
  enum How : u8 {
    Shines,
    Counts,  // also shows the number
    Comes    // the entry is visible only while there is something to claim
  };
  // Several objects for one function are added up. The entry is highlighted when any of them is above 0, and
  // shows the sum of those that are counted.
  Waiting(i32 function, std::function<i32(Session&)> count, How how = Shines);
};

}  // namespace realm
