#pragma once
#include "game/base/resource_id.h"
#include "game/component/window.h"

namespace game {

// The texture files of a view: the name of a dictionary in the configuration, or a list.
struct TextureFiles : List<Text> {
  TextureFiles() = default;
  TextureFiles(const char* dictionary);
  TextureFiles(List<Text> files) : List<Text>(std::move(files)) {}
};

struct ViewOptions {
  TextureFiles textures = {};
  ResourceId textureID = "";               // by default the window's number
  bool releasesTextures = false;           // frees the textures when the last view that uses them has closed
  std::optional<bool> closesOutside = {};  // a touch beside the view closes it
};

// A window that loads its textures before it opens.
class TextureWindow : public Window {
 public:
  explicit TextureWindow(ViewOptions options = {});
  ~TextureWindow() override;

  using Progress = std::function<void(double ratio, const Text& message)>;
  // Loads the textures and then calls onComplete with the window.
  virtual void loadTexture(ViewCallback onComplete, Progress onProgress = {});
  void preloadTexture();  // loads in the background, for a window that is likely to open soon
  virtual bool isLoaded() const;
  bool autoDisposeTexture;
  bool hasLoadingState = true;  // shows the loading indicator

 protected:
  virtual void onTextureLoadStart() {}
  virtual void onTextureLoading(double progress, const Text& message = {});
  virtual void onTextureLoaded();  // overrides must call it, otherwise the window does not open
  void closeFrame() override;
  const TextureResource* partsTextures() override { return resource; }

  List<Text> textureSource;
  ResourceId textureID;
  Ref<TextureResource> resource;  // the textures of this window

 private:
  ViewCallback onComplete_;
  Progress onProgress_;
  bool isReopening_ = false;
};

}  // namespace game
