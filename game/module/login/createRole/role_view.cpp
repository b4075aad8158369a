/*
 * Groundwork for the views of the role screen. initialize() creates the group that holds a view's
 * content, so a derived view has to call it before it puts anything into middle_.
 */
#include "game/module/login/createRole/role_view.h"

#include "game/module/login/login/login_screen.h"

namespace game {

RoleView::RoleView() : RoleView(LoginScreen::textures(), 2) {}
RoleView::RoleView(List<Text> textures, const ResourceId& textureID)
    : TextureWindow({.textures = std::move(textures), .textureID = textureID, .releasesTextures = true}) {}

void RoleView::initialize() { middle_ = addGroup({}); }

Group* RoleView::addTitle(Parts& where, const Rect& at, const PictureName& picture, Words says) {
  Group* title = where.addGroup(at);
  title->setTouchable(false);
  title->addImage({0, 0, at.width, at.height}, picture);
  title->addLabel({0, 0, at.width, at.height}, says, ENTRANCE_LETTERS);
  return title;
}

void RoleView::onResize() {
  setPosition(0, 0);
  // A stage 1600 wide puts the group at x = 160. On a stage smaller than the group the offset
  // turns negative and both sides are cut equally.
  middle_->setPosition((StageManager::width() - WIDTH) / 2, (StageManager::height() - HEIGHT) / 2);
}

}  // namespace game
