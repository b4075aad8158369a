#pragma once
#include "engine/controls/button.h"
#include "engine/controls/progress_bar.h"
#include "engine/display/movie_clip.h"
#include "framework/resource/asset_manager.h"
#include "game/base/resource_id.h"

namespace game {
using namespace framework;

// A named set of textures, known to ResourceManager under its name, and the views' source of pictures. What
// it lacks it answers with none, and a line in the log.
class TextureResource : public AssetManager {
 public:
  explicit TextureResource(const ResourceId& assetsID, bool useMipmaps = false);  // registers itself

  // -1 keeps the texture's own width or height.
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
