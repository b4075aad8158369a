#include "game/net/message/tower.h"

#include "game/component/managers/window_manager.h"
#include "game/constant/window_type.h"

namespace game {

// The server lets the player in, also when he comes from a battle there.
RECEIVE(TowerGCMessage).after(GC_TOWER_PERMIT, [](const auto&) {
  WindowManager::showWindow(WindowType::WINDOW_SHI_LIAN_TA);
});

}  // namespace game
