#pragma once
#include "game/component/window.h"
#include "game/resource/resource_id.h"

namespace game {

// The textures go by the number of the window that brings them.
inline const ResourceId NO_TEXTURE_ID{""};

// A window whose textures are in memory before it opens.
class TextureWindow : public Window {
 public:
  // Without an id the textures go by the window's number. Windows with autoDisposeTexture free the memory of
  // their textures when the last of them closes.
  explicit TextureWindow(List<Text> textureSource = {}, const ResourceId& textureID = NO_TEXTURE_ID,
                         bool autoDisposeTexture = false);
  ~TextureWindow() override;

  using Progress = std::function<void(double ratio, const Text& message)>;
  // Calls onComplete with the window once its textures are there.
  virtual void loadTexture(ViewCallback onComplete, Progress onProgress = {});
  void preloadTexture();  // for a window that is about to be asked for; nothing shows meanwhile
  virtual bool isLoaded() const;
  bool autoDisposeTexture;
  bool hasLoadingState = true;  // an indicator shows while the textures load

 protected:
  virtual void onTextureLoadStart() {}
  virtual void onTextureLoading(double progress, const Text& message = {});
  virtual void onTextureLoaded();  // overrides call it, or the window never opens
  void onClose() override;
  const TextureResource* partsTextures() override { return resource; }

  List<Text> textureSource;
  ResourceId textureID;
  Ref<TextureResource> resource;  // what the window draws from

 private:
  ViewCallback onComplete_;
  Progress onProgress_;
  bool isReopening_ = false;
};

}  // namespace game
