#include "game/module/gameWorld/faceui/face_tips.h"

#include "game/common/managers/screen_faces.h"
#include "game/common/managers/screen_manager.h"
#include "game/common/model/game_func_model_locator.h"
#include "game/common/model/ui_model_locator.h"
#include "game/common/pending.h"
#include "game/component/g_button.h"
#include "game/constant/color_util.h"
#include "game/constant/ui_name_type.h"
#include "game/constant/window_type.h"
#include "game/module/gameWorld/faceui/face_menu.h"

namespace game {
namespace {

const GameFuncModelLocator& functions() { return GameFuncModelLocator::instance(); }
bool needsPlayer() { return pending("ActivityManager.needTip").toBool(); }

}  // namespace

void FaceTip::checkAvailAble() {
  const ScreenFaces faces = facesOf(ScreenManager::currentScreen());
  setVisible(faces.header && faces.shared && isAvailable());
}

QuestTip::QuestTip() {
  auto* plate = addPictureButton({}, "quest_tip", [] { openFace(WindowType::GROUP_QUEST); });
  plate->scaleMode = false;
  title_ = addLabel({62, 6, 180, 22}, "face.quest",
                    {.style = StyleManager::STYLE_BLACK_16, .color = ColorUtil::LABEL_YELLOW});
  goal_ = addLabel({62, 26, 180, 24}, {}, {.style = StyleManager::STYLE_BLACK_16});
  UIModelLocator::instance().addUI(UINameType::TIP_QUEST, this);
}

bool QuestTip::isAvailable() const { return functions().quest && !needsPlayer(); }

ActivityTip::ActivityTip() {
  addPictureButton({}, "activity_tip", [] { openFace(WindowType::WINDOW_TASK_BUILD_COUNTRY); });
  UIModelLocator::instance().addUI(UINameType::TIP_ACTIVITY, this);
}
bool ActivityTip::isAvailable() const { return functions().activity && needsPlayer(); }

BaojianTip::BaojianTip() {
  addPictureButton({}, "baojian_tip", [] { openFace(WindowType::GROUP_QUEST); });
  UIModelLocator::instance().addUI(UINameType::TIP_BAOJIAN, this);
}
bool BaojianTip::isAvailable() const { return functions().baojianOpen; }

ExpTip::ExpTip() {}
bool ExpTip::isAvailable() const { return false; }

}  // namespace game
