#pragma once
#include <span>

namespace game {

// How full a bar is on which each of the rising goals owns an equal stretch. Without goals it is empty.
inline double stepShare(std::span<const double> goals, double reached) {
  double from = 0, passed = 0;
  for (double goal : goals) {
    if (goal > reached)
      return (passed + (goal > from ? (reached - from) / (goal - from) : 0)) /
             static_cast<double>(goals.size());
    from = goal;
    ++passed;
  }
  return goals.empty() ? 0 : 1;
}

}  // namespace game
