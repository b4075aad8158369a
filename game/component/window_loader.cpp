#include "game/component/window_loader.h"

#include "game/common/managers/layer_manager.h"
#include "game/common/managers/stage_manager.h"

namespace game {

WindowLoader::WindowLoader(bool hasBlock, Container* container)
    : hasBlock_(hasBlock), container_(container) {}

void WindowLoader::show(Container*, Value vars, ViewCallback onOpen, ViewCallback onClose) {
  Container* container = container_ ? container_.get() : LayerManager::getLayer(LayerManager::LAYER_NAME_TOP);
  if (container) IGLoading::show(container, std::move(vars), std::move(onOpen), std::move(onClose));
}

void WindowLoader::initialize() {
  Ref<Container> blocker;
  if (hasBlock_) addChild(blocker = StageManager::createStageModalBlocker({}, 0, 0));
  TextureResource* resource = StyleManager::resource;
  if (!resource) return;
  for (const Ref<DisplayObject>& part : {Ref<DisplayObject>(resource->createImage("loadingMovieBg")),
                                         Ref<DisplayObject>(resource->createFrameAnimation("Loading", 12))}) {
    addChild(part);
    if (!part || !blocker) continue;
    part->setPosition(static_cast<float>(static_cast<i32>(blocker->width() - part->width()) >> 1),
                      static_cast<float>(static_cast<i32>(blocker->height() - part->height()) >> 1));
  }
}

}  // namespace game
