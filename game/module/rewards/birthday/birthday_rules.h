#pragma once
#include <chrono>

namespace game {

// Whether somebody can have been born on it: the 29th of February counts.
inline bool isBirthday(int month, int day) {
  return month >= 1 && month <= 12 && day >= 1 && day <= 31 &&
         (std::chrono::month(static_cast<unsigned>(month)) / day).ok();
}

}  // namespace game
