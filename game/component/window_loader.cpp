/*
 * Shows a waiting wheel, with an optional blocker over the stage behind it. The blocker, if there
 * is one, is the first child, and show() and centre() rely on this order to leave it out. The
 * wheel fades in late, and only if the loader was not on the stage yet. isInTheWay() looks for a
 * visible loader with a blocker among the children of the top layer.
 */
#include "game/component/window_loader.h"

#include "engine/tween/tween.h"
#include "game/component/managers/layer_manager.h"
#include "game/component/managers/stage_manager.h"

namespace game {

WindowLoader::WindowLoader(bool hasBlock, Container* container)
    : hasBlock_(hasBlock), container_(container) {}

// The container passed here is ignored: the one from the constructor counts, or the top layer if
// there was none or it has been destroyed since.
void WindowLoader::show(Container*, ShowVars vars, ViewCallback onOpen, ViewCallback onClose) {
  Container* container = container_ ? container_.get() : LayerManager::getLayer(LayerManager::LAYER_NAME_TOP);
  if (!container) return;
  // Has to be read before the base puts the loader on the stage; a repeated show() must not start
  // the fade again.
  const bool isNew = !stage();
  IGLoading::show(container, std::move(vars), std::move(onOpen), std::move(onClose));
  // Most waits are over before anybody has seen the wheel, so that it would only flash.
  if (isNew)
    for (const auto& part : std::span(children()).subspan(hasBlock_ ? 1 : 0))
      tween(part.get(), 0.15).delay(0.2).alphaFrom(0).alpha(1);
}

bool WindowLoader::isInTheWay() {
  const Container* top = LayerManager::getLayer(LayerManager::LAYER_NAME_TOP);
  return top && std::ranges::any_of(top->children(), [](const auto& child) {
           const auto* loader = dynamic_cast<const WindowLoader*>(child.get());
           return loader && loader->hasBlock_ && loader->visible();
         });
}

void WindowLoader::initialize() {
  if (hasBlock_) addChild(StageManager::createStageModalBlocker({}, 0, 0));
  TextureResource* resource = StyleManager::resource;
  if (!resource) return;
  addChild(resource->createImage("loadingMovieBg"));
  addChild(resource->createFrameAnimation("Loading", 12));
  // centre() leaves out child 0 as the blocker, so it is run and registered only when there is
  // one.
  if (!hasBlock_) return;
  centre();
  ResizeManager::addResizeListener(this, &WindowLoader::centre);
}

void WindowLoader::centre() {
  // The cast and the shift keep the parts on whole pixels: a stage 1280 wide and a part 101 wide
  // give 1179 >> 1 = 589.
  for (const auto& part : std::span(children()).subspan(1))
    part->setPosition(static_cast<float>(static_cast<i32>(StageManager::width() - part->width()) >> 1),
                      static_cast<float>(static_cast<i32>(StageManager::height() - part->height()) >> 1));
}

}  // namespace game
