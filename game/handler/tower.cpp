#include "game/net/message/tower.h"

#include "game/component/managers/window_manager.h"
#include "game/constant/window_type.h"

namespace game {

// Opens the tower, also after a battle there.
RECEIVE(TowerGCMessage).after(GC_TOWER_PERMIT, [](const auto&) {
  WindowManager::showWindow(WindowType::WINDOW_SHI_LIAN_TA);
});

}  // namespace game
