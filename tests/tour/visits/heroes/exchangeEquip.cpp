/*
 * Shows three hero dialogs directly through the window manager. A hero's id is all they are given,
 * so no other view is opened first.
 */
#include "game/component/managers/window_manager.h"
#include "game/module/heroes/exchangeEquip/openings.h"
#include "realm/server/heroes.h"
#include "tests/tour/visit.h"

namespace realm {

VISIT("ChuZhanWindow") { WindowManager::showWindow(CALL_UP_OF_HERO, Roster::HUANG_ZHONG); }
VISIT("HeroQuickExchangeEquip") { WindowManager::showWindow(OUTFIT_EXCHANGE_OF_HERO, Roster::GUAN_YU); }
VISIT("HeroEquipCheckDialog") { WindowManager::showWindow(OUTFIT_OF_HERO, Roster::GUAN_YU); }

}  // namespace realm
