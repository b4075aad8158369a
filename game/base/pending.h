#pragma once
#include <functional>
#include <string_view>

#include "engine/core/value.h"

namespace game {
using namespace engine;

// Stands where a part of the client is called that is not there yet: does nothing, notes each name once and
// can list them. The list must be empty in the end.
//   pending("WindowManager.hideAllWindow");
Value pending(std::string_view call, const Value::ListItems& arguments = {});
Value pendingAction(std::function<void()> action);  // as an argument
List<Text> pendingCalls();

// Lets a test see the calls and answer them.
using PendingAnswer = std::function<Value(std::string_view call, const Value::ListItems& arguments)>;
void answerPending(PendingAnswer answer);

}  // namespace game
