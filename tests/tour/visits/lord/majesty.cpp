/*
 * Visits the lord's own views, by client requests or shown directly with the data they need.
 */
#include "game/component/managers/window_manager.h"
#include "game/model/player_model_locator.h"
#include "game/module/lord/majesty/openings.h"
#include "game/net/message/skin.h"
#include "realm/server/heroes.h"
#include "realm/server/words.h"
#include "tests/tour/visit.h"

namespace realm {

VISIT("MajestyWindow") { MajestyCGMessage::CG_MAJESTY_PANEL(PlayerModelLocator::instance().roleUUIDStr); }
// The same panel for another id than the player's own, which the visit above passes.
VISIT("MajestyWindow.other") { MajestyCGMessage::CG_MAJESTY_PANEL("1"); }
VISIT("MajestyAvatarDialog") { WindowManager::showWindow(LOOKS_OF_HERO, {.id = Roster::GUAN_YU}); }
VISIT("ChangeNameConfirm") {
  // A price of 200 makes this the rename that costs gold.
  WindowManager::showWindow(RENAME_ON_TERMS,
                            {.needGolds = 200, .curName = say(player.session(), "Xuande | 玄德")});
}
VISIT("ImageryDialog") { SkinCGMessage::CG_LORD_SKIN_LIST(); }

}  // namespace realm
