/*
 * Brings up two formation dialogs: one by requesting the skill levels of formation 1, the other by
 * showing its window directly with one hero ID.
 */
#include "game/component/managers/window_manager.h"
#include "game/module/lord/battlefront/openings.h"
#include "game/net/message/battlefront.h"
#include "practice/server/heroes.h"
#include "practice/server/visit.h"

namespace practice {

VISIT("BattleFrontSkillInfoDialog") { BattlefrontCGMessage::CG_MAGNIFIER_PANEL(1); }
VISIT("BattleFrontSetHeroDialog") {
  WindowManager::showWindow(HEROES_OF_FORMATION_SKILL, {2, {std::to_string(Roster::GUAN_YU)}});
}

}  // namespace practice
