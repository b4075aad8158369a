#pragma once
#include "game/component/words.h"

namespace game {

// The grades of officials, 1 the highest, and their posts, counted as the palace does from the king down.
class OfficialEnum {
 public:
  static constexpr i32 LAST_GRADE = 6, LAST_TYPE = 27;
  static Text getOfficialGrade(i32 grade) {
    return tr(Words::key("official.grade" + std::to_string(known(grade, LAST_GRADE))));
  }
  static Text getOfficialType(i32 type) {
    return tr(Words::key("official.post" + std::to_string(known(type, LAST_TYPE))));
  }

 private:
  static i32 known(i32 number, i32 last) { return number > 0 && number <= last ? number : 0; }  // 0: none
};

}  // namespace game
