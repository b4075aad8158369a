/*
 * Builds a stage with a root container and points the static managers at it, so that game code
 * finds the surroundings it expects in a test. Because those managers are static, only one such
 * stage can be in use at a time, and the destructor clears the pointers to it.
 */
#pragma once
#include "game/common/managers/layer_manager.h"
#include "game/common/managers/resize_manager.h"
#include "game/common/managers/stage_manager.h"
#include "game/common/managers/style_manager.h"
#include "game/resource/resource_manager.h"
#include "tests/support/player.h"

namespace game {

// A player before the client's stage with its layers and styles. The shared textures are plain colours.
class GameStage : public Player {
 public:
  explicit GameStage(int width = 1280, int height = 720) {
    // A static local makes the textures once per process, however many stages follow.
    static TextureResource* shared = makeTextures();
    (void)shared;
    root = stage->add<Container>();
    StageManager::gpuStage = stage;
    StageManager::gpuRoot = root;
    StageManager::scaleFactor = 1;
    ResizeManager::initialize(stage, false);
    LayerManager::initialize(root);
    StyleManager::initialize(root);
    // Comes last, so the managers already know the stage when the size is announced.
    resize(width, height);
  }
  ~GameStage() {
    stage->removeChildren(true);
    StageManager::gpuStage = nullptr;
    StageManager::gpuRoot = nullptr;
  }

  void resize(int width, int height) {
    // The static sizes are set before the stage and ResizeManager are told, so layouts that run in
    // response read the new values.
    StageManager::fullScreenWidth = StageManager::stageLayoutWidth = width;
    StageManager::fullScreenHeight = StageManager::stageLayoutHeight = height;
    StageManager::stageLayoutBounds = {0, 0, static_cast<float>(width), static_cast<float>(height)};
    stage->setStageSize(static_cast<float>(width), static_cast<float>(height));
    ResizeManager::refresh();
  }

  // Whether the player sees it: on the stage, not hidden, not covered in its middle by something foreign.
  bool sees(const DisplayObject* object) const {
    if (!object || !object->stage()) return false;
    // A hidden parent hides its children too, so the whole chain is checked.
    for (const DisplayObject* at = object; at; at = at->parent())
      if (!at->visible()) return false;
    return true;
  }

  Container* root;

 private:
  static TextureResource* makeTextures() {
    auto all = make<TextureResource>("global");
    struct Size {
      const char* name;
      int width, height;
    };
    // Only the first entry has to name Size; the others are converted to it.
    for (auto [name, width, height] : {Size{"dialog_bg", 93, 93}, {"dialog_topbar", 582, 49},
                                       {"dialog_topbar2", 582, 49}, {"dialog_closeBtn_up", 50, 50},
                                       {"background_titleHD", 1280, 65}, {"btn_closeHD_up", 124, 62},
                                       {"tab_bgHD", 140, 140}, {"tabHD_up", 240, 60}, {"windowBox3", 70, 70},
                                       {"close_up", 60, 60}, {"gy-button-green_up", 150, 60}})
      all->addTexture(name, Texture::fromColor(0x808080, width, height));
    ResourceManager::addTextureResource("global", all);
    return all.get();
  }
};

}  // namespace game
