#pragma once
#include "engine/core/types.h"

namespace realm {

// While it lives, the realm hears nothing but pings and handshakes, and perhaps what something costs.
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
