#pragma once
#include "engine/display/texture.h"

namespace realm {

// A drawn picture on its way into an atlas. Pixels count, not layout units.
struct Sprite {
  engine::Text name;
  engine::Pixels pixels;
  int left = 0, top = 0;      // what trimming took away
  int width = 0, height = 0;  // before trimming
  int page = 0, x = 0, y = 0;
};

Sprite whole(engine::Text name, engine::Pixels picture);
// Cuts the transparent margin off, but for so many pixels.
Sprite trim(engine::Text name, const engine::Pixels& picture, int keep = 0);

struct Page {
  engine::Pixels pixels;
  engine::Text xml;  // a TextureAtlas element with a SubTexture for each picture
};

enum class Sides { Any, PowersOfTwo };  // only a page with these can have a mip map

// Lays the sprites out on as few and as small pages as it can; no side is longer than limit. A sprite that is
// larger than a page throws.
engine::List<Page> pack(engine::List<Sprite> sprites, Sides sides = Sides::Any, int limit = 2048);

// Fills a bitmap font's description with the places of its characters on a page; they are the pictures named
// by the characters' codes.
engine::Text describeFont(const engine::Text& font, const Page& page);

}  // namespace realm
