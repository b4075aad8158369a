/*
 * Opens and closes the map of the regiment war as the server's stages change. The stage is kept in
 * crossCountryTeamState, which both the reply that opens the map and the stage notice write.
 */
#include "game/net/message/crossregimentwar.h"

#include "game/component/managers/screen_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/model/world/world_model_locator.h"

namespace game {
namespace {

using namespace RegimentWarState;

// The server may not send the stage in which the player joins.
void openMap() {
  constexpr i32 MAP = ScreenType::CROSSTEAM_SCREEN;
  // Set before the early return, so that the stage is right even if the map is already active.
  CrossWorldModelLocator::getInstance().crossCountryTeamState = MAP_IS_OPEN;
  if (ScreenManager::isActiving(MAP)) return;
  WindowManager::hideAllWindow();
  ScreenManager::setCurrentScreen(MAP);
}

// Leaves the map when its battle is over.
void enterStage(const Of<CrossregimentwarGCMessage::GC_CROSS_RW_STATE_CHANGE>& stage) {
  // The old stage decides: only a step from MAP_IS_OPEN to another stage leaves the map. A second
  // notice after that finds another old stage and switches nothing.
  const i32 before = std::exchange(CrossWorldModelLocator::getInstance().crossCountryTeamState, stage.state);
  if (before == MAP_IS_OPEN && stage.state != MAP_IS_OPEN &&
      ScreenManager::isActiving(ScreenType::CROSSTEAM_SCREEN))
    ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN);
}

}  // namespace

RECEIVE(CrossregimentwarGCMessage)
    .on(GC_CROSS_RW_OPEN_MAP, openMap)
    .on(GC_CROSS_RW_MAP_TITLE,
        [](const auto& title) {
          CrossWorldModelLocator::getInstance().setMapTitle(title.leftTime, title.officialTokenCount);
        })
    .on(GC_CROSS_RW_STATE_CHANGE, enterStage);

}  // namespace game
