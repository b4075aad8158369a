/*
 * Sets up the vertical menu at the right and decides when its entry for palace affairs is shown,
 * from the number of affairs and the flag of the function.
 */
#include "game/module/home/faceui/right_top_menu.h"

#include "game/component/managers/window_manager.h"
#include "game/constant/window_type.h"
#include "game/model/player_model_locator.h"
#include "game/module/home/faceui/face_menu.h"
#include "game/net/message/cocos.h"
#include "game/service/sdk/sdk_type.h"

namespace game {
namespace {

using F = GameFuncModelLocator;
constexpr FaceEntry DOCK[] = {
    {UINameType::BUTTON_FACE_DOCK, &F::dockVisible, WindowType::WINDOW_GOVER, {}, "zw_rukou"},
    {"btn_aims_2", &F::openAims, WindowType::WINDOW_LOGINAIMS_AWARD},
    {.name = UINameType::BUTTON_FUNC_TIPS,
     .shownBy = &F::funcOpenTips,
     .asks = [] { CocosCGMessage::CG_LEVEL_UP_GUIDE(); }},
};
constexpr FaceEntry CERTIFICATE{"renzhengBtn", nullptr, 0, {}, "renzhengIcon"};

}  // namespace

RightTopMenu::RightTopMenu() : FaceMenu(DOCK, {}, Direction::Vertical) {
  // DOCK has three entries, so index 3 puts this one at the end. A longer table needs a new index.
  if (SDKType::isOzRType()) group_->addMenu(3, faceMenu(CERTIFICATE));
  auto& functions = F::instance();
  player().bind(player().politicsAmount, this, &RightTopMenu::showDock);
  functions.bind(functions.dock, this, &RightTopMenu::showDock);
}

// Runs when either source changes. With the function open, two affairs show the entry; none hides
// it and also closes the window of affairs.
void RightTopMenu::showDock() {
  auto& functions = F::instance();
  const i32 affairs = player().politicsAmount;
  functions.set(functions.dockVisible, functions.dock && affairs > 0);
  if (affairs == 0) WindowManager::hideWindow(WindowType::WINDOW_GOVER);
}

}  // namespace game
