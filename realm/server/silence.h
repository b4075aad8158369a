#pragma once
#include "engine/core/types.h"

namespace realm {

// During its lifetime, the realm ignores all requests except pings and handshakes, and optionally price
// requests.
class Silence {
 public:
  explicit Silence(bool namesPrices = false);
  ~Silence();
  Silence(const Silence&) = delete;
  static bool swallows(engine::i32 requestID);
  bool wasAskedForPrice = false;

 private:
  const bool namesPrices_;
  Silence* const outer_;
};

}  // namespace realm
