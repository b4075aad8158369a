#pragma once
#include "engine/display/texture.h"

namespace framework {
using namespace engine;

// Preloads pictures that the client will certainly need soon: reads and decodes them in parallel while it
// waits for other things.
class PicturesAhead {
 public:
  static void read(const List<Text>& packets);
  // Like decodeTexture(), but uses the preloaded pixels if there are any. They are removed from the cache by
  // this call.
  static void decode(Object* owner, ByteView picture, std::function<void(Pixels&)> done);
  static void forget();  // clears the unused pictures
};

}  // namespace framework
