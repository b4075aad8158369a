/*
 * Provides what the views for choosing a role share: a group in the middle of the stage and a
 * picture title. The group is made in initialize, so onResize may run only after that.
 */
#include "game/module/createRole/role_view.h"

#include "game/common/managers/stage_manager.h"
#include "game/module/login/login_screen.h"
#include "game/resource/resource_path.h"

namespace game {

RoleView::RoleView(std::string_view textures, const ResourceId& textureID)
    : TextureWindow(ResourcePath::getTextureDictionary(Text(textures)), textureID, true) {}

void RoleView::initialize() {
  TextureWindow::initialize();
  middle_ = addGroup({});
}

Group* RoleView::addTitle(Parts& where, const Rect& at, const Text& picture, Words says) {
  Group* title = where.addGroup(at);
  title->setTouchable(false);
  title->addImage({0, 0, at.width, at.height}, picture);
  title->addLabel({0, 8, at.width}, says, ENTRANCE_LETTERS);
  return title;
}

void RoleView::onResize() {
  TextureWindow::onResize();
  // The window itself stays in the corner, so the offset of middle_ counts from the stage's edge:
  // 200 spare pixels in width give x 100.
  setPosition(0, 0);
  middle_->setPosition((static_cast<float>(StageManager::stageLayoutWidth) - WIDTH) / 2,
                       (static_cast<float>(StageManager::stageLayoutHeight) - HEIGHT) / 2);
}

}  // namespace game
