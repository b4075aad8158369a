/*
 * Connects the game's static managers to the stage of a simulated player, so that a test can add
 * views to the page and ask where they are and whether they show. The managers are shared by the
 * whole process, so only one such stage can be in use at a time. The destructor lets go of the
 * views first and then clears the stage pointers.
 */
#pragma once
#include "game/base/game_config.h"
#include "game/base/locale_manager.h"
#include "game/component/kit.h"
#include "game/component/managers/layer_manager.h"
#include "game/component/managers/stage_manager.h"
#include "game/resource/resource_manager.h"
#include "game/resource/resource_path.h"
#include "tests/support/player.h"
#include "tests/support/views.h"

namespace game {

// The game's stage with its layers and theme. Textures have a single colour and the sizes given by the test.
struct GameStage {
  explicit GameStage(int width = 800, int height = 600) {
    GameConfig::language = "zh_CN";
    StageManager::gpuStage = player.stage.get();
    StageManager::gpuRoot = player.stage->add<Container>();
    StageManager::scaleFactor = 1;
    ResizeManager::initialize(player.stage, false);
    LayerManager::initialize(StageManager::gpuRoot);
    // Needs the ResizeManager to be initialized, since it ends with a refresh.
    resize(width, height);
    ResourcePath::initialize(
        Xml::parse("<game><atfPath url='art/'><heroHeadImage url='head/{0}.atf'/><backgrounds "
                   "url='ground/{0}.atf'/><heroHalfImage url='half/{0}.atf'/><itemImage "
                   "url='item/{0}.atf'/><capitalLarge url='capital/{0}.atf'/><guestReturn "
                   "url='rebate.atf'/></atfPath></game>"));
    // The name may still be taken by the resource of an earlier test's stage.
    ResourceManager::removeTextureResource("global");
    shared = make<TextureResource>("global");
    StyleManager::initialize(StageManager::gpuRoot);
    page = LayerManager::getLayer(LayerManager::LAYER_NAME_SCREEN)->add<Group>();
  }
  ~GameStage() {
    forgetViews();
    StageManager::gpuStage = nullptr;
    StageManager::gpuRoot = nullptr;
  }
  // Gives each name a white texture of the same size; call it again for other sizes.
  void draw(std::initializer_list<const char*> names, int width, int height) {
    for (const char* name : names) shared->addTexture(name, Texture::fromColor(0xFFFFFF, width, height));
  }
  void resize(int width, int height) {
    StageManager::stageLayoutWidth = StageManager::fullScreenWidth = width;
    StageManager::stageLayoutHeight = StageManager::fullScreenHeight = height;
    StageManager::stageLayoutBounds = {0, 0, static_cast<float>(width), static_cast<float>(height)};
    player.stage->setStageSize(static_cast<float>(width), static_cast<float>(height));
    ResizeManager::refresh();
  }
  // An object counts as seen only if it and all its ancestors are visible. Its position, its
  // transparency and whatever covers it play no part.
  static bool sees(const DisplayObject* object) {
    if (!object || !object->stage()) return false;
    for (; object; object = object->parent())
      if (!object->visible()) return false;
    return true;
  }
  static Rect placeOf(const DisplayObject* object) { return object->bounds(StageManager::gpuRoot); }

  // Comes first so that it is destroyed last, after the textures.
  Player player;
  Ref<TextureResource> shared;
  Group* page = nullptr;
};

}  // namespace game
