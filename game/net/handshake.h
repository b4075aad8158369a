#pragma once
#include "game/net/family.h"

namespace game {

// What both ends say before anything else.
namespace Handshake {
REQUEST(CG_HANDSHAKE2, Text extraInfo);
REPLY(GC_HANDSHAKE, Text extraInfo);
}  // namespace Handshake

}  // namespace game
