#pragma once
#include "game/component/words.h"

namespace game {

// The grades of officials, 1 the highest, and their posts, counted as the palace does from the king down.
class OfficialEnum {
 public:
  static constexpr i32 LAST_GRADE = 6, LAST_TYPE = 27;
  static Text getOfficialGrade(i32 grade) { return nameOf("official.grade", grade, LAST_GRADE); }
  static Text getOfficialType(i32 type) { return nameOf("official.post", type, LAST_TYPE); }

 private:
  // 0 is none. A number that has no name yet stands for itself.
  static Text nameOf(const char* kind, i32 number, i32 last) {
    return number <= last ? tr(Words::key(kind + std::to_string(std::max(number, 0)))) : std::to_string(number);
  }
};

}  // namespace game
