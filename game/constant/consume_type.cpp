/*
 * Keeps the numbers learned at run time in one map by name, where they take precedence over the
 * compiled-in ones.
 */
#include "game/constant/consume_type.h"

#include <map>

namespace game {
namespace {

std::map<Text, i32, std::less<>>& learned() {
  static std::map<Text, i32, std::less<>> numbers;
  return numbers;
}

}  // namespace

PaidAction::operator i32() const {
  auto found = learned().find(name_);
  return found == learned().end() ? number_ : found->second;
}

Text PaidAction::taughtName(i32 number) {
  // If several names share a number, the first in name order is returned.
  for (const auto& [name, taught] : learned())
    if (taught == number) return name;
  return {};
}

void PaidAction::learn(std::string_view name, i32 number) { learned().insert_or_assign(Text(name), number); }

}  // namespace game
