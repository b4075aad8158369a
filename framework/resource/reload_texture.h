#pragma once
#include "engine/display/texture.h"

namespace framework {
using namespace engine;

// Reads a texture's file or packet again and uploads its picture, after its GPU memory was lost or given
// back. done comes in any case; a change is made to the bytes before they are recognised.
//   root->onRestore = [=](const TextureRoot::Restore::Done& done) { reloadTexture(root, url, done); };
void reloadTexture(TextureRoot* root, const Text& url, std::function<void()> done,
                   std::function<Bytes(Bytes)> change = {});

// For a root's reread: the same bytes at once. None for a picture from the web, which takes its time.
//   root->reread = pictureIn(url);
std::function<Bytes()> pictureIn(const Text& url, std::function<Bytes(Bytes)> change = {});

}  // namespace framework
