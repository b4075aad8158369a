#pragma once
#include "engine/display/texture.h"

namespace framework {
using namespace engine;

// For a texture whose picture came from this address: it is read from the file or packet again, and one from
// the web stays at hand as it came. A change is made to a file's bytes before they are recognised, on any
// thread.
//   root->setSource(pictureAt(url, bytes));
TextureRoot::Source pictureAt(const Text& url, ByteView picture, std::function<Bytes(Bytes)> change = {});

}  // namespace framework
