/*
 * Visits two dialogs for formation skills, one by request and one shown directly.
 */
#include "game/net/message/battlefront.h"
#include "game/component/managers/window_manager.h"
#include "game/module/lord/battlefront/openings.h"
#include "realm/server/heroes.h"
#include "tests/tour/visit.h"

namespace realm {

VISIT("BattleFrontSkillInfoDialog") { BattlefrontCGMessage::CG_MAGNIFIER_PANEL(1); }
VISIT("BattleFrontSetHeroDialog") {
  // The ids are passed as text. One hero of at most two is set, which leaves a place free.
  WindowManager::showWindow(HEROES_OF_FORMATION_SKILL,
                            {.heroNumMax = 2, .heroArr = {std::to_string(Roster::GUAN_YU)}});
}

}  // namespace realm
