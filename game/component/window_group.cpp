/*
 * Builds a framed window of fixed size and, on top of it, one that shows other windows chosen by
 * picture tabs. WindowGroup hands the container made by SimpleWindow to GroupTabs and passes the
 * list and the data on to it. Data set while the window is closed waits until openFrame() reads
 * it. setDataProvider() and hide() test tabs_, because they can run before buildFrame() has made
 * it.
 */
#include "game/component/window_group.h"

#include "game/component/leaving.h"
#include "game/component/managers/layer_manager.h"
#include "game/model/ui_model_locator.h"
#include "game/resource/resource_path.h"

namespace game {

void SimpleWindow::buildFrame() {
  auto* picture = addIcon({0, -14, 1158, 748}, ResourcePath::getBackgrounds("bgTabWindow"));
  picture->autoDispose = false;
  picture->setTouchable(false);

  // Read while the frame is built, so a later change of offsetX does not move windowBox or
  // windowContainer.
  auto x = static_cast<float>(10 + offsetX);
  windowBox = addImage({x, 64, 940, 526}, "windowBox", {.grid = Rect{10, 10, 40, 40}});
  windowContainer = add<Container>();
  windowContainer->setPosition(x, 64);
  auto* close = leadsOut(addPictureButton({1100, 0}, "close", &SimpleWindow::closeWindow));
  close->setName("btn_windowClose_" + std::to_string(windowID));
  viewPort = Rect{0, 0, 1160, 748};
}

void WindowGroup::buildFrame() {
  SimpleWindow::buildFrame();
  // The group shows its members without the box. windowBox is a Ref, so the picture stays alive
  // after it has left the window.
  windowBox->removeFromParent();
  tabs_ = make<GroupTabs>(windowContainer, Direction::Horizontal);
  put({24, 6}, tabs_->scroller)->setWidth(1066);  // up to the close button
  tabs_->bar->setGap(5);
  tabs_->bar->setTabInitializer([](Button* tab, const Value& member) {
    Text id = member.toText();
    tab->setName(id);
    UIModelLocator::instance().addUI(id, tab);
    // The pictures are found by the member's text: 2900 leads to 2900_up and 2900_selected.
    // Without the first one the tab shows the window's title as a label.
    auto picture = StyleWather::createImage(StyleManager::searchTextureResource(id + "_up"), id + "_up");
    if (!picture) {
      StyleWather::styleTextRender(tab->editLabelProperties(Look::Default),
                                   StyleManager::getButtonTextformat());
      tab->setLabel(windowTitle(member.toInt()));
    }
    tab->setIcon(Look::Default, picture);
    tab->setIcon(Look::Selected, StyleWather::createImage(StyleManager::resource, id + "_selected"));
  });
  tabs_->setDataProvider(members_);
}

void WindowGroup::setDataProvider(Ref<ObservableList> members) {
  // Null and the list already in use change nothing, so members_ stays a list that can be passed
  // on.
  if (members_ == members || !members) return;
  members_ = std::move(members);
  if (tabs_) tabs_->setDataProvider(members_);
}

void WindowGroup::setData(Value data) {
  SimpleWindow::setData(std::move(data));
  if (isOpen()) tabs_->open(this->data());
}

void WindowGroup::openFrame() { tabs_->open(data()); }

void WindowGroup::closeFrame() {
  SimpleWindow::closeFrame();
  tabs_->hideMember();
}

void WindowGroup::hide(bool dispose) {
  if (tabs_) tabs_->clearSelection();
  SimpleWindow::hide(dispose);
}

void WindowGroup::show(Container* container, ShowVars vars, ViewCallback onOpen, ViewCallback onClose) {
  if (windowID == 2900) container = LayerManager::getLayer(LayerManager::LAYER_NAME_TIP);  // above everything
  SimpleWindow::show(container, std::move(vars), std::move(onOpen), std::move(onClose));
}

}  // namespace game
