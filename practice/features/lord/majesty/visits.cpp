/*
 * Brings up the lord's screens in two ways: some visits send a request to the server, others show
 * a window directly with fixed arguments.
 */
#include "game/component/managers/window_manager.h"
#include "game/model/player_model_locator.h"
#include "game/module/lord/majesty/openings.h"
#include "game/net/message/skin.h"
#include "practice/server/heroes.h"
#include "practice/server/visit.h"
#include "practice/server/words.h"

namespace practice {

VISIT("MajestyWindow") { MajestyCGMessage::CG_MAJESTY_PANEL(PlayerModelLocator::instance().roleUUIDStr); }
// The same request with a fixed ID in place of the player's own.
VISIT("MajestyWindow.other") { MajestyCGMessage::CG_MAJESTY_PANEL("1"); }
VISIT("MajestyAvatarDialog") { WindowManager::showWindow(LOOKS_OF_HERO, {.id = Roster::GUAN_YU}); }
VISIT("ChangeNameConfirm") {
  WindowManager::showWindow(RENAME_ON_TERMS, {200, 0, say(player.session(), "Xuande | 玄德")});
}
VISIT("ImageryDialog") { SkinCGMessage::CG_LORD_SKIN_LIST(); }

}  // namespace practice
