/*
 * Shows the panel for choosing a hero directly, with 2 as its id.
 */
#include "tests/tour/visit.h"

#include "game/component/managers/window_manager.h"
#include "game/module/heroes/newTrain/openings.h"

namespace realm {
using namespace game;

VISIT("PanelSelectHero") { WindowManager::showWindow(HERO_FOR_TARGET, {.id = 2}); }

}  // namespace realm
