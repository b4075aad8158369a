#include "game/base/words.h"
#include "game/component/kit.h"
#include "game/component/managers/resize_manager.h"
#include "game/component/managers/screen_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/screen_type.h"
#include "game/model/world/cross_models.h"
#include "game/module/world/map/world_base.h"
#include "game/module/world/screen/far_army_cover.h"
#include "game/module/world/screen/map_bar.h"
#include "game/module/world/screen/map_title.h"

namespace game {
namespace {

// The map screen of the far army: the enemy country's home map, on which the army fights for the capitals.
class CrossWorldFarArmyScreen final : public WorldBase {
 public:
  CrossWorldFarArmyScreen() : WorldBase(MapKind::FarArmy) {}

 private:
  void initialize() override {
    cover_ = add<FarArmyCover>(model, bar());
    bar().addEntry("btn_expedition", "World.expedition",
                   [] { WindowManager::showWindow(WindowType::GROUP_CROSS_EXPEDITION_STATE_3_DEF); });
    auto* calls = add<MapPiece>();
    calls->viewPort = Rect{0, 0, 158, 78};
    addTokens(*calls, {});
    ResizeManager::add(calls, ResizeManager::TOP_CENTER, Point{400, 4});
    NResponder::add(ApplicationCMD::GC_CROSS_EXPEDITION_STATE, this, &CrossWorldFarArmyScreen::onWarState);
  }
  void onOpen() override { cover_->update(); }

  // When the war has finished, the player returns to the home map, whichever screen is open.
  void onWarState() {
    if (CrossWorldFarArmyModelLocator::instance().state != FarArmyState::FINISHED) {
      if (isOpen()) cover_->update();
      return;
    }
    ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN);
    FarArmyCover::showFinishWindow();
  }

  FarArmyCover* cover_ = nullptr;
};

const ViewClass<CrossWorldFarArmyScreen> crossWorldFarArmyScreen;

}  // namespace
}  // namespace game
