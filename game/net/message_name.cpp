#include "game/net/message_name.h"

#include <algorithm>

namespace game {
namespace {

struct Entry {
  engine::i16 id;
  std::string_view name;
};
constexpr Entry kNames[] = {
#include "message_names.inc"  // made by the build from message_type.h
};

}  // namespace

std::string_view messageName(engine::i32 id) {
  auto at =
      std::find_if(std::begin(kNames), std::end(kNames), [=](const Entry& entry) { return entry.id == id; });
  return at == std::end(kNames) ? "" : at->name;
}
engine::i32 messageId(std::string_view name) {
  auto at = std::find_if(std::begin(kNames), std::end(kNames),
                         [=](const Entry& entry) { return entry.name == name; });
  return at == std::end(kNames) ? 0 : at->id;
}

}  // namespace game
