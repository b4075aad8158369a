#pragma once
#include <functional>

#include "engine/core/types.h"

namespace realm {

// During its lifetime, the realm ignores all requests except pings and handshakes, and optionally price
// requests.
class Silence {
 public:
  explicit Silence(bool namesPrices = false);
  // Ignores only the requests that the function names.
  using Choice = std::function<bool(engine::i32 requestID)>;
  explicit Silence(Choice ignores);
  ~Silence();
  Silence(const Silence&) = delete;
  static bool swallows(engine::i32 requestID);
  bool wasAskedForPrice = false;

 private:
  const bool namesPrices_ = false;
  const Choice ignores_;
  Silence* const outer_;
};

}  // namespace realm
