#pragma once
#include "engine/core/types.h"

namespace framework {
using namespace engine;

// Tells what a message says, for the log. Only the game's declarations name the messages and their fields, so
// the game sets these functions; where there is no game there are none.
struct MessageWatch {
  Text (*describe)(i32 id, ByteView body) = nullptr;  // without passwords and other secrets
  void (*misfit)(i32 id, ByteView body) = nullptr;    // called for each reply that is too short or too long
};
inline MessageWatch& messageWatch() {
  static MessageWatch watch;
  return watch;
}

// An argument for Log, which puts it in words only when somebody reads the line.
struct MessageInWords {
  using Plain = Text;
  i32 id;
  ByteView body;
  operator Text() const { return messageWatch().describe ? messageWatch().describe(id, body) : Text(); }
};

}  // namespace framework
