/*
 * Builds the fixed parts of a full-screen window and places them for a view whose size can differ
 * from 1280 by 720. buildFrame() creates the parts and then runs placeColumn() and placeHead(),
 * and a resize repeats these two. placeColumn() must come first, because it computes the offsetY
 * that placeHead() reads.
 */
#include "game/component/window_flat.h"

#include "game/component/capital.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/shell_events.h"
#include "game/model/service_manager.h"

namespace game {

void WindowFlat::buildFrame() {
  SimpleFlatWindow::buildFrame();
  labelTitle->setShrinks(true);
  bgTab = addImage({.width = 240}, "tab_bgHD", {.grid = Rect{20, 20, 100, 100}});
  captial = add<Capital>();
  chargeBtn = addPictureButton({.width = 56, .height = 30}, "charge", &WindowFlat::chargehandler);
  chargeBtn->setVisible(!ServiceManager::checkValueForApp("hCzAnNiu"));
  windowContainer = add<Container>();
  windowContainer->setPosition(142, 58);
  placeColumn();
  placeHead(300);
}

void WindowFlat::onStageResized() {
  SimpleFlatWindow::onStageResized();
  placeColumn();
  placeHead(300);
}

// At the left edge of the stage, but never further right than where the content begins.
void WindowFlat::placeColumn() {
  // A view 1600 wide gives (1280 - 1600) / 2 = -160, the left edge of the stage; one 1280 wide
  // gives 0, which is held at -98.
  offsetX = std::min(-98, (1280 - viewWidth) / 2);
  offsetY = (720 - viewHeight) / 2;
  bgTab->setHeight(static_cast<float>(viewHeight - 58));
  bgTab->setPosition(static_cast<float>(offsetX), static_cast<float>(offsetY + 58));
}

void WindowFlat::placeHead(i32 fromRight) {
  // Half of the extra width lies to the right of 1280: a view 1600 wide gives 1600 - 160 = 1440.
  auto right = static_cast<float>(viewWidth) + static_cast<float>(1280 - viewWidth) / 2;
  auto y = static_cast<float>(offsetY + 14);
  captial->setPosition(right - Capital::WIDTH - static_cast<float>(fromRight), y);
  chargeBtn->setPosition(captial->x() - 68, y);
  labelTitle->setMaxWidth(captial->x() - 68 - 12 - (124 - marginX));
}

void WindowFlat::setDataProvider(Ref<ObservableList> members) {
  // Null is ignored, so members_ keeps pointing to a list and can be dereferenced without a test.
  if (members) members_ = std::move(members);
}

void WindowFlat::chargehandler() { NResponder::dispatch(ShellEvents::CHARGE_ASKED); }

}  // namespace game
