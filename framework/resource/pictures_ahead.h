#pragma once
#include "engine/display/texture.h"

namespace framework {
using namespace engine;

// Pictures that the client is certain to show soon are read and decoded, all at once, while it still waits
// for other things.
class PicturesAhead {
 public:
  static void read(const List<Text>& packets);
  // As decodeTexture() does; a picture that was read ahead is handed over, once.
  static void decode(Object* owner, ByteView picture, std::function<void(Pixels&)> done);
  static void forget();  // what nobody has asked for
};

}  // namespace framework
