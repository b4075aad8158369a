/*
 * Gets a window's textures ready and then calls the stored callback with the window. loadTexture()
 * loads the files, reloads unloaded atlases or goes straight on, and each path leads to
 * onTextureLoaded(), which registers the window as a user of the atlases. closeFrame() ends that
 * use. An empty textureID is replaced by windowID on the first load or preload, so windowID must
 * be set by then.
 */
#include "game/component/texture_window.h"

#include "engine/core/user_input.h"
#include "framework/managers/system_manager.h"
#include "game/base/application_manager.h"
#include "game/base/game_config.h"
#include "game/resource/resource_manager.h"
#include "game/resource/resource_path.h"

namespace game {
namespace {

// Only browser editions report loading progress.
void reportLoading(const char* step, const List<Text>& sources) {
  if (GameConfig::isOnDevice() || sources.empty()) return;
  ApplicationManager::webLoadingReport("1006", step, StringUtil::join(sources, ","));
}

// The tap that opens a view has also left the one before it, though that stays until the pictures are loaded.
ViewCallback ofThisTap(ViewCallback call) {
  const UserInput* tap = UserInput::current();
  if (!call || !tap || tap->hasSent) return call;
  return [call = std::move(call)](Window* view) {
    // Has to be a named local: it lives until call(view) returns, while a temporary would be gone
    // before the call.
    const UserInput input;
    call(view);
  };
}

}  // namespace

TextureFiles::TextureFiles(const char* dictionary)
    : List<Text>(ResourcePath::getTextureDictionary(dictionary)) {}

TextureWindow::TextureWindow(ViewOptions options)
    : autoDisposeTexture(options.releasesTextures),
      textureSource(std::move(options.textures)),
      textureID(options.textureID) {
  closesOutside = options.closesOutside;
}

TextureWindow::~TextureWindow() = default;

// A window without texture files counts as loaded even if no resource exists, so resource can stay
// null.
bool TextureWindow::isLoaded() const {
  if (textureSource.empty()) return true;
  TextureResource* loaded = ResourceManager::getTextureResource(textureID);
  return loaded && loaded->IsLoaded();
}

void TextureWindow::loadTexture(ViewCallback onComplete, Progress onProgress) {
  // While this is set, closeFrame() returns at once, so a closing that is finished here does not
  // give up the atlases that this call is about to use.
  isReopening_ = true;
  finishClosing();
  isReopening_ = false;
  onComplete_ = ofThisTap(std::move(onComplete));
  onProgress_ = std::move(onProgress);
  if (textureID.empty()) textureID = windowID;
  if (!resource) resource = ResourceManager::getTextureResource(textureID);
  if (!isLoaded()) {
    reportLoading("1", textureSource);
    auto onLoading = [this](double ratio) {
      onTextureLoading(ratio);
      if (ratio >= 1) onTextureLoaded();
    };
    resource = ResourceManager::loadResource(textureID, this, onLoading, textureSource);
    onTextureLoadStart();
  } else if (resource && resource->atlasesUnloaded()) {
    resource->reLoadTextureAtlases(this, &TextureWindow::onTextureLoaded);
  } else {
    onTextureLoaded();
  }
}

// The empty callbacks mean that neither onComplete_ runs nor the window is registered as a user of
// the atlases. That is left to loadTexture().
void TextureWindow::preloadTexture() {
  if (textureID.empty()) textureID = windowID;
  if (!isLoaded())
    ResourceManager::loadResource(
        textureID, this, [] {}, textureSource);
  else if (resource && resource->atlasesUnloaded())
    resource->reLoadTextureAtlases(this, [] {});
}

void TextureWindow::onTextureLoading(double progress, const Text& message) {
  if (onProgress_) onProgress_(progress, message);
}

void TextureWindow::onTextureLoaded() {
  if (!resource) resource = ResourceManager::getTextureResource(textureID);
  if (resource) resource->useTextureAtlases(this);
  // Calls a copy, because the callback may start another loadTexture(), which replaces onComplete_
  // while the old one is still running.
  if (auto call = onComplete_) call(this);
  reportLoading("4", textureSource);
}

void TextureWindow::closeFrame() {
  if (!resource || isReopening_) return;
  if (!autoDisposeTexture)
    resource->leaveTextureAtlases(this);
  else if (resource->unLoadTextureAtlases(this))
    SystemManager::gc();
}

}  // namespace game
