#include "game/module/login/createRole/role_view.h"

#include "game/component/managers/screen_manager.h"
#include "game/component/managers/stage_manager.h"
#include "game/module/login/login/login_screen.h"

namespace game {

RoleView::RoleView() : RoleView(LoginScreen::textures(), 2) {}
RoleView::RoleView(List<Text> textures, const ResourceId& textureID)
    : TextureWindow(std::move(textures), textureID, true) {}

void RoleView::initialize() {
  TextureWindow::initialize();
  middle_ = addGroup({});
}

Group* RoleView::addTitle(Parts& where, const Rect& at, const Text& picture, Words says) {
  Group* title = where.addGroup(at);
  title->setTouchable(false);
  title->addImage({0, 0, at.width, at.height}, picture);
  title->addLabel({0, 0, at.width, at.height}, says, ENTRANCE_LETTERS);
  return title;
}

void RoleView::goTo(i32 viewID, Value data) {
  if (Screen* screen = ScreenManager::getScene(ScreenType::CREATE_ROLE_SCREEN))
    screen->showView(viewID, std::move(data));
}

void RoleView::onResize() {
  TextureWindow::onResize();
  setPosition(0, 0);
  middle_->setPosition((StageManager::width() - WIDTH) / 2, (StageManager::height() - HEIGHT) / 2);
}

}  // namespace game
