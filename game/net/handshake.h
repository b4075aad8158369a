#pragma once
#include "game/net/family.h"

namespace game {

// What both ends say before anything else.
namespace Handshake {
REQUEST(528, CG_HANDSHAKE2, Text extraInfo);
REPLY(511, GC_HANDSHAKE, Text extraInfo);
}  // namespace Handshake

}  // namespace game
