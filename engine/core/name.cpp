/*
 * Stores each run-time name once, keyed by its hash.
 */
#include "engine/core/name.h"

#include <deque>
#include <string>
#include <unordered_map>

namespace engine {

Name Name::intern(std::string_view text) {
  static std::unordered_map<u64, Name> names;
  // A deque leaves its strings in place as it grows, so the views into them stay valid.
  static std::deque<std::string> texts;
  u64 hash = hashOf(text);
  auto [at, isNew] = names.try_emplace(hash);
  if (isNew) {
    at->second.hash_ = hash;
    at->second.text_ = texts.emplace_back(text);
  }
  return at->second;
}

}  // namespace engine
