#pragma once
#include <algorithm>

#include "game/base/words.h"

namespace game {

// The grades of officials, 1 the highest, and their posts, counted as the palace does from the king down.
class OfficialEnum {
 public:
  // 0 is none. A number that has no name yet stands for itself.
  static Text getOfficialGrade(i32 grade) {
    const Text number = std::to_string(std::max(grade, 0));
    return chosenText("official.grade", number, number);
  }
  static Text getOfficialType(i32 type) {
    const Text number = std::to_string(std::max(type, 0));
    return chosenText("official.post", number, number);
  }
};

}  // namespace game
