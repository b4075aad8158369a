#pragma once
#include "engine/core/types.h"

namespace realm {

// While it lives, the realm speaks as a server does that knows nothing of our guesses: without the keys that
// only we have given the extras, and with other numbers for states that nobody has explained.
class PlainSpeech {
 public:
  PlainSpeech();
  ~PlainSpeech();
  PlainSpeech(const PlainSpeech&) = delete;
  static bool isOn();
};

// The number of a state that nobody has explained:  {.taskState = guessed(CLAIMABLE)}
engine::i32 guessed(engine::i32 state);

}  // namespace realm
