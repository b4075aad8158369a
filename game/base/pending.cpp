/*
 * Answers calls by name with a default Value, or with the result of the function set by
 * answerPending(), and collects the names in sorted order.
 */
#include "game/base/pending.h"

#include <set>

#include "engine/core/errors.h"

namespace game {
namespace {

std::set<Text, std::less<>> called;
PendingAnswer answering;

}  // namespace

Value pending(std::string_view call, const Value::ListItems& arguments) {
  if (!called.contains(call)) {
    called.emplace(call);
    note("not there yet: " + Text(call));
  }
  return answering ? answering(call, arguments) : Value{};
}

Value pendingAction(std::function<void()> action) {
  return Value::function([action = std::move(action)](const Value::ListItems&) {
    action();
    return Value{};
  });
}

List<Text> pendingCalls() { return {called.begin(), called.end()}; }

// An empty function brings back the default answer; the collected names stay.
void answerPending(PendingAnswer answer) { answering = std::move(answer); }

}  // namespace game
