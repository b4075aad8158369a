#pragma once
#include "engine/display/texture.h"

namespace framework {
using namespace engine;

// Returns how to restore a texture whose picture came from this address: from the file or packet again, or,
// for a picture from the web, from a copy in memory. change is applied to a file's bytes before their format
// is detected, on any thread.
//   root->setSource(pictureAt(url, bytes));
TextureRoot::Source pictureAt(const Text& url, ByteView picture, std::function<Bytes(Bytes)> change = {});

}  // namespace framework
