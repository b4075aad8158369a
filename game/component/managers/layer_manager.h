#pragma once
#include "engine/display/container.h"

namespace game {
using namespace engine;

// The layers of the stage, from bottom to top.
class LayerManager {
 public:
  static constexpr std::string_view LAYER_NAME_BG = "background", LAYER_NAME_SCREEN = "screen",
                                    LAYER_NAME_UI = "ui", LAYER_NAME_WINDOW = "window",
                                    LAYER_NAME_TOP = "top", LAYER_NAME_CHAT = "chat", LAYER_NAME_TIP = "tip";

  static void initialize(Container* layerRoot);
  // Adds it above everything in the layer.
  static void addToLayer(const Ref<DisplayObject>& target, std::string_view layerName);
  static void removeFromLayer(DisplayObject* target, std::string_view layerName);
  static Container* getLayer(std::string_view layerName);  // null for an unknown name
  static void showLayer(std::string_view layerName);
  static void hideLayer(std::string_view layerName);
  static void scalerLayer(float scaler);
};

}  // namespace game
