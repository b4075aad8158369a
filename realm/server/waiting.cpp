#include "realm/server/waiting.h"

#include "engine/codec/json.h"
#include "engine/core/clock.h"
#include "game/net/message/character.h"
#include "realm/server/kept.h"
#include "realm/server/realm.h"

namespace realm {
namespace {

struct Entry {
  struct Part {
    std::function<i32(Session&)> count;
    bool isShown;
  };
  List<Part> parts;
  Waiting::How how = Waiting::Shines;

  // For Waiting::Comes the update itself unlocks the entry, so it need not be open.
  bool isThere(const Role& role, i32 function) const {
    return how == Waiting::Comes || isOpen(role, function);
  }
};

std::map<i32, Entry>& entries() {
  static std::map<i32, Entry> byFunction;
  return byFunction;
}

struct Told {
  std::map<i32, std::pair<i32, i32>> numbers;  // by function: the total number, and the number shown
  i64 lastTime = 0;
  bool isDue = false;
};

void tellChanges(Session& player) {
  if (!player.isInGame()) return;
  auto& told = kept<Told>(player, "waiting").numbers;
  List<ConditionCharFuncInfoData> changes;
  for (const auto& [function, entry] : entries()) {
    if (!entry.isThere(player.role(), function)) continue;
    i32 number = 0, shown = 0;
    for (const Entry::Part& part : entry.parts) {
      const i32 count = part.count(player);
      number += count;
      if (part.isShown) shown += count;
    }
    // After a login, the client shows each open entry until it hears that nothing waits there.
    const auto [known, isNew] = told.try_emplace(function);
    const bool mayBeShown = isNew && entry.how == Waiting::Comes;
    if (std::exchange(known->second, {number, shown}) == std::pair{number, shown} && !mayBeShown) continue;
    const Value marks = Value::table({{"count", shown}, {"shine", number > 0 ? 1 : 0}});
    changes.push_back({.funcId = function,
                       .state = number > 0 || entry.how != Waiting::Comes,
                       .extraInfo = writeJson(marks)});
  }
  if (!changes.empty()) player.send(CharacterGCMessage::GC_CONDITION_CHAR_FUNC_STATES, {.states = changes});
}

}  // namespace

bool isOpen(const Role& role, i32 function) { return std::ranges::count(role.functions, function) > 0; }

Waiting::Waiting(i32 function, std::function<i32(Session&)> count, How how) {
  Entry& entry = entries()[function];
  entry.parts.push_back({std::move(count), how != Shines});
  entry.how = std::max(entry.how, how);
}

ANSWERS {
  server.entered.add(&server, [](Session& player) { kept<Told>(player, "waiting") = {}; });
  server.answered.add(&server, [](Session& player) {
    // Counting takes most of the time that a request needs.
    if (!player.isListening() || !player.isInGame() || kept<Told>(player, "waiting").isDue) return;
    if (std::exchange(kept<Told>(player, "waiting").lastTime, Clock::now()) != Clock::now())
      return tellChanges(player);
    // One update for all requests that a view sends when it opens.
    kept<Told>(player, "waiting").isDue = true;
    setTimeout(&player, 1, [&player] {
      kept<Told>(player, "waiting").isDue = false;
      tellChanges(player);
    });
  });
}

}  // namespace realm
