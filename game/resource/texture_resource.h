#pragma once
#include "engine/controls/button.h"
#include "engine/controls/progress_bar.h"
#include "engine/display/movie_clip.h"
#include "framework/resource/asset_manager.h"
#include "game/base/resource_id.h"

namespace game {
using namespace framework;

// A named set of textures that creates images, buttons and animations for views. It is registered in
// ResourceManager under its name. For a missing texture it returns null and writes a line to the log.
class TextureResource : public AssetManager {
 public:
  // Registers itself in ResourceManager.
  explicit TextureResource(const ResourceId& assetsID, bool useMipmaps = false);

  // With -1, the texture's own width or height is used.
  Ref<Image> createImage(const Text& textureName, float x = 0, float y = 0, float width = -1,
                         float height = -1) const;
  Ref<Button> createButton(const Text& textureName, float x = 0, float y = 0);
  template <class O, class F>
  Ref<Button> createButton(const Text& textureName, O* owner, F onClick, float x = 0, float y = 0) {
    auto button = createButton(textureName, x, y);
    button->addEventListener(TRIGGERED, owner, std::move(onClick));
    return button;
  }
  Ref<Button> createDefaultButton(const Text& textureName, float x = 0, float y = 0);
  Ref<MovieClip> createFrameAnimation(std::string_view prefix, float frameRate = 24, float x = 0,
                                      float y = 0) const;
  Ref<ProgressBar> createProgressBar(const Text& textureName, float width, float height, const Rect& grid,
                                     float x = 0, float y = 0);

 protected:
  void log(const Text& message) const override;
};

}  // namespace game
