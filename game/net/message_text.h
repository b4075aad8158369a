#pragma once
#include "engine/core/types.h"

namespace game {
using namespace engine;

// A message as its declaration names it, for the log:
//   GC_GET_HELP_INFO {id: 148, descs: ["Harvest", "Twice a day"], extraInfo: {"page":1}}
// Passwords, tokens, keys and identity data are replaced by asterisks; which they are is decided in the
// source file.
Text messageText(i32 id, ByteView body);

// Why a body does not fit its declaration: "28 bytes, ends at bonus[1].extraInfo" or "40 bytes, 12 left
// over". Empty when it fits.
Text messageMisfit(i32 id, ByteView body);

}  // namespace game
