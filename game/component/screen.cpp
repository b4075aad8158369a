/*
 * Scales the background to cover the stage and containers to fit inside it, and on closing also
 * closes the chat tip and sets the navigator to view -1.
 */
#include "game/component/screen.h"

#include "game/component/g_icon.h"
#include "game/component/managers/stage_manager.h"
#include "game/component/window_loader.h"
#include "game/model/chat_model_locator.h"

namespace game {

Screen::Screen(ViewOptions options)
    : TextureWindow(std::move(options)), viewNavigator(make<ViewNavigator>(this, make<WindowLoader>())) {}

Screen::~Screen() = default;

void Screen::buildFrame() { ResizeManager::addResizeListener(this, &Screen::refit); }

void Screen::closeFrame() {
  TextureWindow::closeFrame();
  ChatModelLocator::instance().closeChatTip();
  viewNavigator->setCurrentView(-1);
}

void Screen::fitFrame() {
  GIcon* picture = backGroundContent();
  if (!picture) return;
  float width = picture->naturalWidth(), height = picture->naturalHeight();
  // A picture without a size would lead to a division by zero below, so it keeps its scale and
  // position.
  if (width <= 0 || height <= 0) return;
  auto stageWidth = StageManager::width();
  auto stageHeight = StageManager::height();
  // A 1000 x 500 picture on a 1280 x 720 stage gets max(1.28, 1.44) = 1.44, so it is 1440 wide and
  // starts at x = -80.
  float scale = std::max(stageWidth / width, stageHeight / height);
  picture->setScale(scale);
  picture->setPosition(static_cast<float>(static_cast<i32>(stageWidth - width * scale) >> 1),
                       static_cast<float>(static_cast<i32>(stageHeight - height * scale) >> 1));
}

void Screen::resizeContainer(DisplayObject* container, float width, float height) {
  auto stageWidth = StageManager::width();
  auto stageHeight = StageManager::height();
  float scale = std::min(stageWidth / width, stageHeight / height);
  container->setScale(scale);
  container->setPosition((stageWidth - width * scale) / 2, (stageHeight - height * scale) / 2);
}

}  // namespace game
