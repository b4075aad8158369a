#pragma once
#include "engine/core/types.h"

// The SDK of any store, in the hands of the driver's script: it does nothing by itself, notes what the client
// calls and says what it is told to.
namespace ScriptedSdk {
void provide(const engine::Text& extensionID);
engine::Text takeCalls();  // since the last time, a line each
void say(const engine::Text& code, const engine::Text& level);
}  // namespace ScriptedSdk
