#include "game/module/createRole/role_view.h"

#include "game/common/managers/stage_manager.h"
#include "game/resource/resource_path.h"

namespace game {

RoleView::RoleView(std::string_view textures, const ResourceId& textureID)
    : TextureWindow(ResourcePath::getTextureDictionary(Text(textures)), textureID, true) {}

void RoleView::initialize() {
  TextureWindow::initialize();
  middle_ = addGroup({});
}

void RoleView::onResize() {
  TextureWindow::onResize();
  setPosition(0, 0);
  middle_->setPosition((static_cast<float>(StageManager::stageLayoutWidth) - WIDTH) / 2,
                       (static_cast<float>(StageManager::stageLayoutHeight) - HEIGHT) / 2);
}

}  // namespace game
