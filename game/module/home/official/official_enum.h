#pragma once
#include "game/component/words.h"

namespace game {

// The grades of officials, 1 the highest, and their posts, counted as the palace does from the king down.
class OfficialEnum {
 public:
  static constexpr i32 LAST_GRADE = 6, LAST_TYPE = 27;
  // 0 is none. A number that has no name yet stands for itself.
  static Text getOfficialGrade(i32 grade) {
    const Text number = std::to_string(std::max(grade, 0));
    return grade > LAST_GRADE ? number : tr(Words::key("official.grade" + number));
  }
  static Text getOfficialType(i32 type) {
    const Text number = std::to_string(std::max(type, 0));
    return type > LAST_TYPE ? number : tr(Words::key("official.post" + number));
  }
};

}  // namespace game
