#pragma once
#include "engine/display/texture.h"

namespace framework {
using namespace engine;

// Preloads pictures that the client will certainly need soon: reads and decodes them in parallel while it
// waits for other things.
class PicturesAhead {
 public:
  static void read(const List<Text>& packets);
  // Decodes a picture for a texture, or hands out the preloaded pixels if there are any, once.
  static void decode(Object* owner, ByteView picture, std::function<void(Pixels&)> done);
  static void forget();  // clears the unused pictures
};

}  // namespace framework
