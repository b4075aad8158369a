#pragma once
#include <functional>
#include <string_view>

#include "engine/core/types.h"

namespace engine {

// A string that is compared by its hash: event types, style names, property names. Literals are hashed at
// compile time. Strings made at run time are stored until the program ends, so use it only for a limited
// number of names.
class Name {
 public:
  constexpr Name() = default;
  template <std::size_t N>
  constexpr Name(const char (&literal)[N]) : hash_(hashOf({literal, N - 1})), text_(literal, N - 1) {}
  static Name intern(std::string_view text);
  // Compares equal to the name but does not store the text; for lookups with text from outside.
  static Name lookUp(std::string_view text) {
    Name name;
    name.hash_ = hashOf(text);
    return name;
  }

  constexpr u64 hash() const { return hash_; }
  constexpr std::string_view text() const { return text_; }
  constexpr bool empty() const { return text_.empty(); }
  friend constexpr bool operator==(Name a, Name b) { return a.hash_ == b.hash_; }
  friend constexpr bool operator<(Name a, Name b) { return a.hash_ < b.hash_; }

  static constexpr u64 hashOf(std::string_view text) {
    u64 hash = 14695981039346656037ull;
    for (char c : text) hash = (hash ^ static_cast<u8>(c)) * 1099511628211ull;
    return hash;
  }

 private:
  u64 hash_ = hashOf({});
  std::string_view text_;
};

}  // namespace engine

template <>
struct std::hash<engine::Name> {
  std::size_t operator()(engine::Name name) const { return name.hash(); }
};
