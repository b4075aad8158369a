#pragma once
#include "engine/display/texture.h"

namespace packer {

// A picture that is packed into an atlas. All sizes are in pixels.
struct Sprite {
  engine::Text name;
  engine::Pixels pixels;
  int left = 0, top = 0;      // trimmed margins
  int width = 0, height = 0;  // size before trimming
  int page = 0, x = 0, y = 0;
};

Sprite whole(engine::Text name, engine::Pixels picture);
// Cuts off the transparent margin, except for this number of pixels.
Sprite trim(engine::Text name, const engine::Pixels& picture, int keep = 0);

struct Page {
  engine::Pixels pixels;
  engine::Text xml;  // a TextureAtlas element with a SubTexture for each picture
};

enum class Sides { Any, PowersOfTwo };  // a page needs power-of-two sides for mipmaps

// Distributes the sprites on as few and as small pages as possible. No side is longer than limit. Throws when
// a sprite is larger than a page.
engine::List<Page> pack(engine::List<Sprite> sprites, Sides sides = Sides::Any, int limit = 2048);

// Completes the description of a bitmap font with the positions of its characters on a page. The character's
// pictures are named by their codes.
engine::Text describeFont(const engine::Text& font, const Page& page);

}  // namespace packer
