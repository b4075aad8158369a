/*
 * Shows the window for biography 2 directly, without a tap on a list.
 */
#include "game/component/managers/window_manager.h"
#include "game/module/campaigns/biographies/openings.h"
#include "tests/tour/visit.h"

namespace realm {

using namespace game;

VISIT("BiographiesWindow") { WindowManager::showWindow(BIOGRAPHY_BY_ID, 2); }

}  // namespace realm
