#pragma once
#include "realm/server/game_server.h"

namespace realm {

bool isOpen(const Role& role, i32 function);  // a newcomer comes to them step by step

// What a lord can do or claim behind an entry of his screen, which shines while there is something. His
// client hears of every change.
//   const Waiting letters{GameFuncType::OPEN_EMAIL, unreadLetters, Waiting::Comes};
struct Waiting {
  enum How : u8 {
    Shines,
    Counts,  // shows the number as well
    Comes    // and is there only while something waits
  };
  // Several of one function add up: it shines with any of them, and shows the number of those that count.
  Waiting(i32 function, std::function<i32(Session&)> count, How how = Shines);
};

}  // namespace realm
