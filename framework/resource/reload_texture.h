#pragma once
#include "engine/display/texture.h"

namespace framework {
using namespace engine;

// For textures that lost their GPU memory: uploads the picture of a file or packet again.
void uploadAgain(TextureRoot* root, ByteView bytes, std::function<void(bool isRestored)> done);
void reloadTexture(TextureRoot* root, const Text& url);

}  // namespace framework
