/*
 * Builds the pages of a tab group and hands the group what it should show around them. A page
 * keeps its background and help request to itself; openFrame() dispatches both, so they are sent
 * again at every opening.
 */
#include "game/component/tab_window.h"

#include <stdexcept>

#include "framework/core/responder/n_responder.h"
#include "game/component/capital.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"
#include "game/resource/resource_manager.h"

namespace game {

TabWindow::TabWindow(ViewOptions options) : TextureWindow(std::move(options)) {}

void TabWindow::buildFrame() {
  setX(x() + static_cast<float>(offsetX));
  _tabContainer = add<Container>();
  adaptation(_tabContainer);
}

void TabWindow::adaptation(DisplayObject* root) {
  if (dynamic_cast<TabWindow*>(root)) throw std::invalid_argument("rootSprite cannot use 'this'.");
  root->setScale(1135.f / 940);
}

void TabWindow::closeView() {
  // The nearest Window above is the group; without one, the page only hides itself.
  for (DisplayObject* above = parent(); above; above = above->parent())
    if (auto* group = dynamic_cast<Window*>(above)) return WindowManager::hideWindow(group->windowID);
  hide();
}

void TabWindow::openFrame() {
  NResponder::dispatch(ApplicationCMD::GC_SET_BACKGROUND, background_);
  if (addHelp_) addHelp_();
}

void TabWindow::setHelp(i32 topic, const Words& title, std::function<void(bool)> onShown) {
  // This only stores the request, with the title already translated. On an open page it takes
  // effect at the next opening.
  addHelp_ = [topic, title = tr(title), onShown = std::move(onShown)] {
    NResponder::dispatch(ApplicationCMD::GC_SET_HELP_BUTTON, true, topic, title, onShown);
  };
}

void TabWindow::setTabBackground(const Text& name) {
  // exchange() returns the old name, so an unchanged one is not sent again, and a closed page
  // leaves the sending to openFrame().
  if (std::exchange(background_, name) != name && isOpen())
    NResponder::dispatch(ApplicationCMD::GC_SET_BACKGROUND, name);
}

void MaterialWindow::buildFrame() {
  TabWindow::buildFrame();
  resource = ResourceManager::getTextureResource(1000);
  _tabContainer->setY(15);
}

void MaterialWindow::initHead() { _tabContainer->add<Capital>()->setPosition(130, 6); }

}  // namespace game
