#pragma once
#include "engine/core/types.h"

namespace game {
using namespace engine;

// Every message of the game server: CG_ goes to the server, GC_ comes from it. Names and numbers are the
// server's. Each stands where its family declares it; the build gathers them, for those who need all.
namespace MessageType {
#define MESSAGE(ID, NAME) inline constexpr i16 NAME = ID;
#include "messages.inc"
#undef MESSAGE
}  // namespace MessageType

}  // namespace game
