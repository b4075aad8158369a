#pragma once
#include "engine/core/types.h"

// Simulates the SDK of any store for the driver's script. It records the client's calls and raises the events
// that the script names.
namespace ScriptedSdk {
void provide(const engine::Text& extensionID);
engine::Text takeCalls();  // the calls since the last request, one on each line
void say(const engine::Text& code, const engine::Text& level);
}  // namespace ScriptedSdk
