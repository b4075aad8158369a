#pragma once
#include "engine/core/types.h"

namespace realm {

// During its lifetime, the realm behaves like a server that does not share our assumptions: it omits the
// extraInfo keys that we have invented, and uses other numbers for undocumented states.
class PlainSpeech {
 public:
  PlainSpeech();
  ~PlainSpeech();
  PlainSpeech(const PlainSpeech&) = delete;
  static bool isOn();
  static engine::Text applied(engine::Text text);  // the text as the realm sends it now
};

// Wraps the number of an undocumented state, for example {.taskState = guessed(CLAIMABLE)}.
engine::i32 guessed(engine::i32 state);

}  // namespace realm
