/*
 * Sets up two map screens on top of WorldBase, the player's own world and the dynasty map, and
 * registers both as global views. The first keeps the player's inCrossWorldFarArmy flag and its
 * cover in step with the far army's state, on opening and whenever that state changes. The second
 * keeps a title whose name and time are read from its model again on opening and at every city
 * update.
 */
#include "game/component/kit.h"
#include "game/component/managers/screen_manager.h"
#include "game/model/country_copy_model_locator.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/national_treasure_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/world/cross_models.h"
#include "game/model/world/world_model_locator.h"
#include "game/module/world/map/world_base.h"
#include "game/module/world/screen/far_army_cover.h"
#include "game/module/world/screen/map_bar.h"
#include "game/module/world/screen/map_title.h"
#include "game/net/message/countryraid.h"
#include "game/net/message/dynasty.h"

namespace game {
namespace {

using FarArmy = CrossWorldFarArmyModelLocator;

// The map of the player's own world.
class World final : public WorldBase {
 public:
  World() : WorldBase(MapKind::Home) {}

 private:
  void initialize() override {
    cover_ = add<FarArmyCover>(model, bar());
    bar().addEntry("btn_provisions", "World.provisions",
                   [] { WindowManager::showWindow(WindowType::WINDOW_JUN_ZI); });
    // The state can arrive while another screen is shown, so onWarState checks for itself whether
    // this map is open.
    NResponder::add(ApplicationCMD::GC_CROSS_EXPEDITION_STATE, this, &World::onWarState);
  }

  void onOpen() override {
    player().isWorldInit = true;
    checkFarArmy();
    if (CountryCopyModelLocator::instance().isFirst) CountryraidCGMessage::CG_COUNTRY_RAID_CITY();
    NationalTreasureModelLocator::instance().clearCity();
    // Comes after the treasure cities are cleared, so that the marks are redrawn without them
    // until the reply to the request below.
    model.marksChanged();
    if (functions().nationalTreasure) CountrytreasureCGMessage::CG_COUNTRY_TREASURE_CITIES();
  }

  // Without this the player would still count as being in the far army's world after leaving the
  // map.
  void onClose() override { setInFarArmy(false); }

  void checkFarArmy() {
    // The flag goes first, so whatever the cover reads of the player is already up to date.
    setInFarArmy(FarArmy::instance().checkIsCrossFarArmyState(model));
    cover_->update();
  }

  static void setInFarArmy(bool isIn) { player().set(player().inCrossWorldFarArmy, isIn); }

  // FINISHED brings the player to the home world from any screen, COUNTDOWN only from this map's
  // own. In the other cases an open map just checks its flag and cover again. The finish window is
  // called for after each of them.
  void onWarState() {
    const i32 state = FarArmy::instance().state;
    if (state == FarArmyState::FINISHED ||
        (state == FarArmyState::COUNTDOWN && ScreenManager::currentScreen() == screenID()))
      ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN);
    else if (isOpen())
      checkFarArmy();
    FarArmyCover::showFinishWindow();
  }

  FarArmyCover* cover_ = nullptr;
};

class WangchaoScreen final : public WorldBase {
 public:
  WangchaoScreen() : WorldBase(MapKind::Dynasty) {}

 private:
  void initialize() override {
    title_ = add<MapTitle>(ClockType::CLOCK_WANGCHAO_COUNTDOWN);
    hears(ApplicationCMD::GC_DYNASTY_CITY_UPDATE, &WangchaoScreen::showTitle);
  }
  void onOpen() override { showTitle(); }
  void showTitle() {
    const auto& dynasty = WangchaoWorldModelLocator::getInstance();
    title_->setData(dynasty.mapName, dynasty.mapTime);
  }

  MapTitle* title_ = nullptr;
};

const ViewClass<World> world;
const ViewClass<WangchaoScreen> wangchaoScreen;

}  // namespace
}  // namespace game
