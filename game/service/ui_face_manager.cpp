/*
 * Keeps the permanent interface elements in a registry by id and shows or hides them together.
 * addUIElement places an element on its layer, registers it and hands it to ResizeManager for
 * alignment; the typed accessors then look it up there. The chat line has an availability of its
 * own, which setChatAvailable passes on to the line and to other parts through notifications. The
 * state is static and shared by all callers.
 */
#include "game/service/ui_face_manager.h"

#include "framework/core/responder/n_responder.h"
#include "game/component/embed_web_page.h"
#include "game/component/managers/layer_manager.h"
#include "game/component/managers/resize_manager.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"
#include "game/model/world/cross_models.h"
#include "game/service/quest_manager.h"
#include "game/service/screen_faces.h"

namespace game {
namespace {

struct Element {
  Ref<DisplayObject> content;
  bool separate;  // its owner controls the visibility
};
// Allocated once and never deleted, so the elements are not released by static destruction when
// the program ends.
std::map<i32, Element>& elements() {
  static auto* all = new std::map<i32, Element>;
  return *all;
}
bool isShown = false;
bool canChat = false;

// Elements that are added later are not affected until the next call.
void showAll(bool show) {
  isShown = show;
  for (auto& [id, element] : elements())
    if (!element.separate) element.content->setVisible(show);
}

}  // namespace

void UIFaceManager::addUIElement(i32 ID, const Ref<DisplayObject>& element, const Text& align, Point offset,
                                 bool separateElement) {
  if (!element || elements().contains(ID)) return;
  if (auto* window = dynamic_cast<Window*>(element.get())) {
    window->show(LayerManager::getLayer(LayerManager::LAYER_NAME_UI));
  } else {
    LayerManager::addToLayer(element, LayerManager::LAYER_NAME_UI);
    // Validates the direct children now, so that their sizes are settled before ResizeManager
    // aligns the element below.
    if (auto* container = dynamic_cast<Container*>(element.get()))
      for (const Ref<DisplayObject>& child : container->children())
        if (auto* control = dynamic_cast<Control*>(child.get())) control->validate();
  }
  elements()[ID] = {element, separateElement};
  ResizeManager::add(element, align, offset);
}

DisplayObject* UIFaceManager::getUIElement(i32 ID) {
  auto at = elements().find(ID);
  return at == elements().end() ? nullptr : at->second.content.get();
}

// Null if nothing is registered under the id or if the element does not implement the interface,
// so callers must check.
IChatTip* UIFaceManager::chatTip() { return dynamic_cast<IChatTip*>(getUIElement(UIFaceType::CHATTIP)); }
IMainMenu* UIFaceManager::mainMenu() { return dynamic_cast<IMainMenu*>(getUIElement(UIFaceType::MAINMENU)); }

bool UIFaceManager::isOpen() { return isShown; }
void UIFaceManager::show() { showAll(true); }
void UIFaceManager::hide() { showAll(false); }

bool UIFaceManager::chatAvailable() { return canChat; }

void UIFaceManager::setChatAvailable(bool available) {
  // Stored even if there is no chat line yet; in that case nothing is shown, hidden or dispatched.
  canChat = available;
  IChatTip* line = chatTip();
  if (!line) return;
  if (available) return line->show();
  NResponder::dispatch(ApplicationCMD::CHAT_SWITCH, false, false);
  line->hide();
  NResponder::dispatch(ApplicationCMD::UI_MAINMENU_RESET, false);
}

void UIFaceManager::reset() {
  // Restores the default, so after a lost connection the availability alone decides again whether
  // the chat line is visible.
  chatOpening = true;
  setChatAvailable(false);
  QuestManager::instance().hideTutorial();
  if (IMainMenu* menu = mainMenu()) menu->reset();
}

bool UIFaceManager::showFaceByScreen(i32 screenID) {
  i32 screen = screenID == -1 ? ScreenManager::currentScreen() : screenID;
  return facesOf(screen).shared || CrossWorldFarArmyModelLocator::instance().checkIsInWorldAndCrossFarArmy(
                                       ScreenManager::currentScreen());
}

void UIFaceManager::showWebPage(const Text& url, bool showclosebtn, std::function<void()> onClose,
                                std::function<void(const Text&)> onLocationChange) {
  WindowManager::showWindow(WEB_PAGE, {url, showclosebtn, std::move(onClose), std::move(onLocationChange)});
}

}  // namespace game
