#pragma once
#include <chrono>

namespace game {

// Whether the date exists in any year, including the 29th of February.
inline bool isBirthday(int month, int day) {
  return month >= 1 && month <= 12 && day >= 1 && day <= 31 &&
         (std::chrono::month(static_cast<unsigned>(month)) / day).ok();
}

}  // namespace game
