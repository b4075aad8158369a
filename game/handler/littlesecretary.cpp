/*
 * Jumps to the destination that the server gives by type and id.
 */
#include "game/net/message/littlesecretary.h"

#include "game/service/jump_manager.h"

namespace game {

RECEIVE(LittlesecretaryGCMessage).on(GC_SECRETARY_FORWARD, [](const auto& way) {
  JumpManager::jump(way.jumpType, way.jumpId);
});

}  // namespace game
