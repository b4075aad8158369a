/*
 * Translates between message numbers and names by searching one constant table from its start,
 * which the MESSAGE macro fills from the build's list.
 */
#include "game/net/message_name.h"

#include <algorithm>

namespace game {
namespace {

struct Entry {
  engine::i16 id;
  std::string_view name;
};
constexpr Entry NAMES[] = {
#define MESSAGE(ID, NAME) {ID, #NAME},
#include "messages.inc"  // made by the build, in the order of the numbers
#undef MESSAGE
};
// Compares only neighbours, which finds every duplicate as long as the list is sorted by number.
static_assert(std::ranges::adjacent_find(NAMES, {}, &Entry::id) == std::end(NAMES),
              "a number is taken twice");

}  // namespace

std::string_view messageName(engine::i32 id) {
  auto at =
      std::find_if(std::begin(NAMES), std::end(NAMES), [=](const Entry& entry) { return entry.id == id; });
  return at == std::end(NAMES) ? "" : at->name;
}
engine::i32 messageId(std::string_view name) {
  auto at = std::find_if(std::begin(NAMES), std::end(NAMES),
                         [=](const Entry& entry) { return entry.name == name; });
  return at == std::end(NAMES) ? 0 : at->id;
}

}  // namespace game
