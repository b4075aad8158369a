#pragma once
#include "game/base/resource_id.h"
#include "game/component/window.h"

namespace game {

// The files of a view's own textures: a dictionary of the configuration by its name, or a list.
struct TextureFiles : List<Text> {
  TextureFiles() = default;
  TextureFiles(const char* dictionary);
  TextureFiles(List<Text> files) : List<Text>(std::move(files)) {}
};

struct ViewOptions {
  TextureFiles textures = {};
  ResourceId textureID = "";      // without one the textures go by the window's number
  bool releasesTextures = false;  // their memory is freed when the last view that draws from them closes
};

// A window whose textures are in memory before it opens.
class TextureWindow : public Window {
 public:
  explicit TextureWindow(ViewOptions options = {});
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
  void closeFrame() override;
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
