/*
 * Builds the stage's layers as named containers under one root and finds them again by name. The
 * root is held weakly, so once it is destroyed getLayer gives null and the other methods do
 * nothing.
 */
#include "game/component/managers/layer_manager.h"

namespace game {
namespace {

using L = LayerManager;
// initialize adds the containers in this order, which decides what covers what.
constexpr std::string_view LAYERS[] = {L::LAYER_NAME_BG,     L::LAYER_NAME_SCREEN, L::LAYER_NAME_UI,
                                       L::LAYER_NAME_WINDOW, L::LAYER_NAME_TOP,    L::LAYER_NAME_CHAT,
                                       L::LAYER_NAME_TIP};
Weak<Container>& root() {
  static auto* layerRoot = new Weak<Container>;
  return *layerRoot;
}

void setVisible(std::string_view layerName, bool isVisible) {
  if (Container* layer = LayerManager::getLayer(layerName)) layer->setVisible(isVisible);
}

}  // namespace

void LayerManager::initialize(Container* layerRoot) {
  root() = layerRoot;
  for (std::string_view name : LAYERS) layerRoot->add<Container>()->setName(Text(name));
}

Container* LayerManager::getLayer(std::string_view layerName) {
  bool isLayer = std::find(std::begin(LAYERS), std::end(LAYERS), layerName) != std::end(LAYERS);
  // Names outside LAYERS are rejected before the lookup, because the cast relies on the child
  // being a container made by initialize.
  return isLayer && root() ? static_cast<Container*>(root()->getChildByName(layerName)) : nullptr;
}

void LayerManager::addToLayer(const Ref<DisplayObject>& target, std::string_view layerName) {
  if (Container* layer = getLayer(layerName)) layer->addChild(target);
}
void LayerManager::removeFromLayer(DisplayObject* target, std::string_view layerName) {
  Container* layer = getLayer(layerName);
  // An object that has meanwhile moved to another parent is left where it is.
  if (layer && target && target->parent() == layer) layer->removeChild(target);
}

void LayerManager::showLayer(std::string_view layerName) { setVisible(layerName, true); }
void LayerManager::hideLayer(std::string_view layerName) { setVisible(layerName, false); }

void LayerManager::scalerLayer(float scaler) {
  for (std::string_view name : LAYERS) {
    Container* layer = getLayer(name);
    if (!layer || name == LAYER_NAME_CHAT) continue;
    // With a scaler of 1.5 the window layer gets 1.5 but ui and tip stay at 1; with 0.8 all three
    // get 0.8.
    bool neverGrows = name == LAYER_NAME_UI || name == LAYER_NAME_TIP;
    layer->setScale(neverGrows ? std::min(scaler, 1.f) : scaler);
  }
}

}  // namespace game
