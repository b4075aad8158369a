/*
 * Collects the texture and font paths, gives them to the base screen to load, and calls onAllInit
 * when the screen opens. Whoever wants that call has to set the function before then.
 */
#include "game/module/login/loading/loading_screen.h"

#include "game/component/kit.h"

namespace game {
namespace {

const ViewClass<LoadingScreen> loadingScreen;

}  // namespace

List<Text> LoadingScreen::textures() {
  List<Text> all;
  auto append = [&](const List<Text>& paths) { all.insert(all.end(), paths.begin(), paths.end()); };
  for (auto name : {"global", "faceUI-mobile", "emote"}) append(ResourcePath::getTextureDictionary(name));
  append(ResourcePath::getFontDictionary());
  for (auto name : {"globalEffect", "globalHD"}) append(ResourcePath::getTextureDictionary(name));
  return all;
}

std::function<void()> LoadingScreen::onAllInit;

LoadingScreen::LoadingScreen() : Screen({.textures = textures(), .textureID = "global"}) {
  hasLoadingState = false;  // the indicator's pictures are among these textures
}

void LoadingScreen::onOpen() {
  // Calling an empty std::function would throw, so a screen without a handler just opens.
  if (onAllInit) onAllInit();
}

}  // namespace game
