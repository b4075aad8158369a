#pragma once
#include "engine/core/random.h"
#include "engine/core/types.h"

// Returns a damaged copy of the bytes, as from a bad connection, a full disk or a malicious server:
// truncated, extended or with random changes.
inline engine::Bytes damaged(engine::Bytes bytes) {
  using engine::randomBelow;
  auto somewhere = [&] { return bytes.begin() + randomBelow(static_cast<int>(bytes.size()) + 1); };
  auto noise = [] {
    return static_cast<engine::u8>(randomBelow(2) ? randomBelow(256) : randomBelow(2) * 255);
  };
  int kind = randomBelow(6);
  if (kind == 0) bytes.erase(somewhere(), bytes.end());
  if (kind == 1) bytes.insert(somewhere(), static_cast<std::size_t>(randomBelow(40)), noise());
  if (kind == 2)
    if (auto from = somewhere(); from != bytes.end()) bytes.erase(from);
  if (kind > 1 && !bytes.empty())
    for (int changes = 1 + randomBelow(4); changes > 0; --changes)
      bytes[static_cast<std::size_t>(randomBelow(static_cast<int>(bytes.size())))] = noise();
  return bytes;
}
