#pragma once
#include "game/component/window.h"

namespace game {

// A set of textures is known by its name or by the number of the window that brings it.
struct TextureID : Text {
  TextureID() = default;
  TextureID(i32 number) : Text(std::to_string(number)) {}
  TextureID(const char* name) : Text(name) {}
  TextureID(Text name) : Text(std::move(name)) {}
};

// A window whose textures are in memory before it opens.
class TextureWindow : public Window {
 public:
  // Without an id the textures go by the window's number. Windows with autoDisposeTexture free the memory of
  // their textures when the last of them closes.
  explicit TextureWindow(List<Text> textureSource = {}, TextureID textureID = {},
                         bool autoDisposeTexture = false);
  ~TextureWindow() override;

  // Calls onComplete with the window once its textures are there.
  virtual void loadTexture(ViewCallback onComplete, std::function<void(double, const Text&)> onProgress = {});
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
  TextureID textureID;
  Ref<TextureResource> resource;  // what the window draws from

 private:
  Text sources() const;
  ViewCallback onComplete_;
  std::function<void(double, const Text&)> onProgress_;
};

}  // namespace game
