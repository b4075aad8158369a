#pragma once
#include "game/component/words.h"

namespace game {

// The grades of officials, 1 the highest, and their posts, counted as the palace does from the king down.
class OfficialEnum {
 public:
  static constexpr i32 LAST_GRADE = 6, LAST_TYPE = 27;
  static Text getOfficialGrade(i32 grade) { return text("official.grade", grade, LAST_GRADE); }
  static Text getOfficialType(i32 type) { return text("official.post", type, LAST_TYPE); }

 private:
  static Text text(const Text& key, i32 number, i32 last) {  // 0 and what is unknown: none
    return tr(Words::key(key + std::to_string(number > last ? 0 : std::max(number, 0))));
  }
};

}  // namespace game
