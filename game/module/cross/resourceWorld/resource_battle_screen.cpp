/*
 * Puts the war's map, controls and side panel on one screen and connects them to the server's
 * messages. On the first visit it asks for the whole map, and the arrival of the map triggers the
 * request for the player's own data; once the model has a map, only the second request is sent.
 * The reply to that one builds the grid, so the areas are already in the model by then. Opening
 * and closing switch the event handling of the map and the controls on and off.
 */
#include "game/base/game_config.h"
#include "game/component/kit.h"
#include "game/component/screen.h"
#include "game/constant/application_cmd.h"
#include "game/constant/screen_type.h"
#include "game/module/cross/resourceWorld/cross_country_right.h"
#include "game/module/cross/resourceWorld/resource_battle_map.h"
#include "game/module/cross/resourceWorld/resource_battle_model_locator.h"
#include "game/module/cross/resourceWorld/resource_battle_ui.h"
#include "game/service/ui_face_manager.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace CrossresourceCGMessage;

constexpr i32 FROM_SMALL_MAP = 0;

// The screen of the resource war: the map, the controls over it, and the panel at the right edge.
class ResourceBattleScreen final : public Screen {
 public:
  ResourceBattleScreen() : Screen({.textures = "crossCountryRes", .textureID = WarPiece::TEXTURES}) {}

 private:
  void initialize() override {
    // Visible when the stage is larger than the map.
    setBackground(ResourcePath::getResourceBattleImage("bg0"));
    map_ = put({}, make<ResourceBattleMap>());
    ui_ = put({}, make<ResourceBattleUI>());
    // The panel takes a reference to the map, so the map has to be made first.
    right_ = put({}, make<CrossCountryRight>(*map_));
    // ResourceBattleOfficeDialog sends this when it opens, which closes the panel.
    NResponder::add(GC_CROSS_RESOURCE_CLOSERIGHT, this, [this] { right_->clear(); });

    asks([] { war().areaDataDictionary ? CG_CROSS_RESOURCE_EXTRACT_INFO() : CG_CROSS_REQ_RESOURCE_PANEL(); });
    hears(GC_CROSS_RESOURCE_MAP_INFO, [] { CG_CROSS_RESOURCE_EXTRACT_INFO(); });
    hears(GC_CROSS_RESOURCE_EXTRACT_INFO, [this] {
      // The cells must exist before upDateByDictionary can show areas in them.
      map_->makeItem(war().areaNum);
      map_->upDateByDictionary();
      right_->initMap();
      backGroundContent()->setVisible(!map_->coversStage());
    });
    hears(GC_SYNC_CROSS_RESOURCE_AREAS_INFO,
          [this](const Of<GC_SYNC_CROSS_RESOURCE_AREAS_INFO>& change) { map_->upDateByArray(change.areas); });
    hears(GC_SYNC_TEAM_MEMBER_INFO, [this] { map_->upDateMineIcon(war().battleNums); });
    hears(CROSS_RESOURCE_MAP_MOVE, [this](i32 source, float x, float y) {
      if (source == FROM_SMALL_MAP) map_->move(x, y);
    });
  }

  void onOpen() override {
    // This hides the controls, so it comes before the wait that may show them again.
    ui_->addEvents();
    // When the reply does not come, the controls are shown anyway, because they contain the exit button.
    untilAnswer(whileOpen(), GC_CROSS_RESOURCE_EXTRACT_INFO, [this] { ui_->setVisible(true); });
    map_->addEvents();
    // On a device the chat is reached through the button that ResourceBattleUI puts in its bottom
    // left corner.
    UIFaceManager::setChatAvailable(!GameConfig::isOnDevice());
  }

  void onClose() override {
    ui_->removeEvents();
    right_->clear();
    map_->removeEvents();
    map_->remove();
  }

  void onResize() override {
    const i32 width = StageManager::stageLayoutWidth;
    right_->_openPos = width - static_cast<i32>(CrossCountryRight::OPEN);
    right_->_closePos = width - static_cast<i32>(CrossCountryRight::TABS);
    right_->setY((StageManager::height() - CrossCountryRight::HEIGHT) / 2);
    right_->clear();
    // Refitting comes first so that coversStage answers for the new stage size.
    map_->fitStage();
    backGroundContent()->setVisible(!map_->coversStage());
  }

  ResourceBattleMap* map_ = nullptr;
  ResourceBattleUI* ui_ = nullptr;
  CrossCountryRight* right_ = nullptr;
};

const ViewClass<ResourceBattleScreen> resourceBattleScreen;

}  // namespace
}  // namespace game
