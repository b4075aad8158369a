#pragma once
#include <algorithm>
#include <optional>

namespace game {

// How many seconds to wait before the server is asked again when it has answered that no time is left: one,
// then twice as many each time. Beyond a minute there is no next one.
class RetryPause {
 public:
  static constexpr double SHORTEST = 1, LONGEST = 60;
  std::optional<double> next() {
    if (last_ <= LONGEST) last_ = std::max(2 * last_, SHORTEST);
    return last_ <= LONGEST ? std::optional(last_) : std::nullopt;
  }
  void reset() { last_ = 0; }  // the server has given some time

 private:
  double last_ = 0;
};

}  // namespace game
