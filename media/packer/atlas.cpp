/*
 * Packs pictures into atlas pages and writes the XML that tells where each one lies. Sprites come
 * from whole or trim and go to pack, which for each page looks for a size, lays out the waiting
 * sprites in it, draws those that fit and repeats this with the rest. These passes share one list
 * of sprite pointers: layOut reorders it and overwrites x and y, so only the positions of its last
 * call count. describeFont needs a finished page, because it reads the positions from the page's
 * XML.
 */
#include "media/packer/atlas.h"

#include <algorithm>
#include <cstring>
#include <pugixml.hpp>
#include <sstream>
#include <stdexcept>

namespace packer {
using namespace engine;

namespace {

// Distance between sprites: each repeats its edge pixel once, so that scaling does not blend in other
// colours.
constexpr int GAP = 2;

// The upper edge of the filled area, as steps from left to right. Each sprite is placed where it lies
// highest.
class Skyline {
 public:
  Skyline(int width, int height) : width_(width), height_(height), steps_{{0, 0}} {}

  // Tries the left end of each step and takes the one with the smallest top; on a tie the leftmost
  // wins. Returns false and leaves x, y and the skyline unchanged when nothing fits.
  bool place(int width, int height, int& x, int& y) {
    // One more than any top that can fit, so it also serves as the mark for "no place found".
    int best = height_ + 1;
    for (const Step& step : steps_) {
      // The steps are sorted by x, so the remaining ones would stick out too.
      if (step.x + width > width_) break;
      const int top = topOver(step.x, width);
      if (top + height <= height_ && top < best) {
        best = top;
        x = step.x;
      }
    }
    if (best > height_) return false;
    y = best;
    fill(x, width, y + height);
    return true;
  }

 private:
  struct Step {
    int x, top;
  };
  int width_, height_;
  List<Step> steps_;

  // The lowest filled edge under the span from x to x + width. A step counts if it starts before
  // the span's end and the next step starts after x. With steps {0, 10} and {50, 0}, a span from
  // 50 touches only the second, so the result is 0.
  int topOver(int x, int width) const {
    int top = 0;
    for (std::size_t i = 0; i < steps_.size() && steps_[i].x < x + width; ++i)
      if (i + 1 == steps_.size() || steps_[i + 1].x > x) top = std::max(top, steps_[i].top);
    return top;
  }

  // Replaces the steps under the sprite with one at its lower edge. In an empty area 102 wide,
  // fill(0, 52, 30) turns {0, 0} into {0, 30} and {52, 0}.
  void fill(int x, int width, int top) {
    List<Step> next;
    int behind = 0;  // height of the step at which the sprite ends
    for (const Step& step : steps_) {
      if (step.x <= x + width) behind = step.top;
      if (step.x < x) next.push_back(step);
    }
    next.push_back({x, top});
    // Restores the former height to the right of the sprite. A step that starts exactly there is
    // replaced by this one, which is why the loop below takes only later steps.
    if (x + width < width_) next.push_back({x + width, behind});
    for (const Step& step : steps_)
      if (step.x > x + width) next.push_back(step);
    steps_ = std::move(next);
  }
};

struct Layout {
  std::size_t placed = 0;  // number of sprites placed, from the start of the list
  int height = 0;          // height of the area they cover
};

// Places the sprites, the tallest first. Sprites that do not fit are moved to the end of the list.
Layout layOut(List<Sprite*>& sprites, int width, int height) {
  // Each call sorts again, because the previous one has moved sprites. Equal heights go by name,
  // so the result does not depend on the order left behind.
  std::sort(sprites.begin(), sprites.end(), [](const Sprite* a, const Sprite* b) {
    return a->pixels.height != b->pixels.height ? a->pixels.height > b->pixels.height : a->name < b->name;
  });
  // Each sprite is placed with its gap, so the area is larger by one gap. A sprite as wide as the
  // page still fits: 100 + 2 in 100 + 2.
  Skyline skyline(width + GAP, height + GAP);
  Layout layout;
  for (Sprite*& sprite : sprites) {
    int x = 0, y = 0;
    // Goes on after a failure, since a smaller sprite may still fit.
    if (!skyline.place(sprite->pixels.width + GAP, sprite->pixels.height + GAP, x, y)) continue;
    sprite->x = x;
    sprite->y = y;
    layout.height = std::max(layout.height, y + sprite->pixels.height);
    // Swaps with the first sprite that was left out, or with itself if there is none. If A and C
    // fit but B does not, the order becomes A, C, B with placed 2.
    std::swap(sprites[layout.placed++], sprite);
  }
  return layout;
}

struct Size {
  int width, height;
};

// Returns the smallest page that holds all sprites, or the largest page if there is none.
Size sizeFor(List<Sprite*>& sprites, Sides sides, int limit) {
  Size best{limit, limit};
  if (sides == Sides::PowersOfTwo) {
    best = {4, 4};
    // Doubles the shorter side, width first: 4x4, 8x4, 8x8, 16x8. The limit must be a power of two
    // itself, or a side would grow past it.
    while (layOut(sprites, best.width, best.height).placed < sprites.size() &&
           (best.width < limit || best.height < limit))
      (best.width <= best.height && best.width < limit ? best.width : best.height) *= 2;
    return best;
  }
  constexpr int STEP = 16;
  int widest = 0;
  for (const Sprite* sprite : sprites) widest = std::max(widest, sprite->pixels.width);
  // Tries widths in steps of 16 from the widest sprite on, with the full height allowed, and keeps
  // the smallest area.
  for (int width = widest; width <= limit; width += STEP)
    if (const Layout layout = layOut(sprites, width, limit);
        layout.placed == sprites.size() && width * layout.height < best.width * best.height)
      best = {width, layout.height};
  return best;
}

void copy(const Sprite& sprite, Pixels& page) {
  const Pixels& from = sprite.pixels;
  // Repeats the edge pixels once on untrimmed sides. Trimmed sides end with transparent pixels.
  const int left = sprite.left == 0, top = sprite.top == 0;
  // A side is untrimmed when the picture reaches the original size there. These flags count as 0
  // or 1 in the loop's bounds.
  const int right = sprite.left + from.width == sprite.width,
            bottom = sprite.top + from.height == sprite.height;
  // An untrimmed sprite 10 high takes rows -1 to 10; the clamp below reads rows 0 and 9 for the
  // two extra ones.
  for (int row = -top; row < from.height + bottom; ++row) {
    const int y = sprite.y + row;
    // At the page's edge there is no room for the repeated row.
    if (y < 0 || y >= page.height) continue;
    const u8* source = from.rgba.data() + std::size_t(std::clamp(row, 0, from.height - 1)) * from.width * 4;
    u8* target = page.rgba.data() + (std::size_t(y) * page.width + sprite.x) * 4;
    std::memcpy(target, source, std::size_t(from.width) * 4);
    if (left && sprite.x > 0) std::memcpy(target - 4, source, 4);
    if (right && sprite.x + from.width < page.width)
      std::memcpy(target + from.width * 4, source + (from.width - 1) * 4, 4);
  }
}

Text describe(const Sprite& sprite) {
  const auto attribute = [](const char* name, int value) {
    return Text(" ") + name + "=\"" + std::to_string(value) + '"';
  };
  Text xml = "<SubTexture name=\"" + sprite.name + '"' + attribute("x", sprite.x) + attribute("y", sprite.y) +
             attribute("width", sprite.pixels.width) + attribute("height", sprite.pixels.height);
  // The frame starts before the picture, hence the minus: 3 columns cut off on the left give
  // frameX="-3".
  if (sprite.pixels.width != sprite.width || sprite.pixels.height != sprite.height)
    xml += attribute("frameX", -sprite.left) + attribute("frameY", -sprite.top) +
           attribute("frameWidth", sprite.width) + attribute("frameHeight", sprite.height);
  return xml + "/>";
}

Page compose(std::span<Sprite*> sprites, int width, int height) {
  Page page{{width, height, Bytes(std::size_t(width) * height * 4)}, "<TextureAtlas>"};
  std::sort(sprites.begin(), sprites.end(), [](Sprite* a, Sprite* b) { return a->name < b->name; });
  for (Sprite* sprite : sprites) {
    copy(*sprite, page.pixels);
    page.xml += describe(*sprite);
  }
  page.xml += "</TextureAtlas>";
  return page;
}

}  // namespace

Sprite whole(Text name, Pixels picture) {
  const int width = picture.width, height = picture.height;
  return {std::move(name), std::move(picture), 0, 0, width, height};
}

Sprite trim(Text name, const Pixels& picture, int keep) {
  // The bounds start inverted, so right stays -1 if no pixel has any alpha.
  int left = picture.width, right = -1, top = picture.height, bottom = -1;
  for (int y = 0; y < picture.height; ++y)
    for (int x = 0; x < picture.width; ++x)
      if (picture.rgba[(std::size_t(y) * picture.width + x) * 4 + 3]) {
        left = std::min(left, x);
        right = std::max(right, x);
        top = std::min(top, y);
        bottom = std::max(bottom, y);
      }
  // One pixel of a fully transparent picture is kept, so that its name exists.
  if (right < 0) left = right = top = bottom = keep = 0;
  // The kept margin ends at the picture's edge. With keep 5 and the first visible column 3, left
  // becomes 0.
  left = std::max(left - keep, 0);
  right = std::min(right + keep, picture.width - 1);
  top = std::max(top - keep, 0);
  bottom = std::min(bottom + keep, picture.height - 1);
  const int width = right - left + 1, height = bottom - top + 1;
  Sprite sprite{
      std::move(name), {width, height, Bytes(std::size_t(width) * height * 4)}, left, top, picture.width,
      picture.height};
  for (int y = 0; y < height; ++y)
    std::memcpy(sprite.pixels.rgba.data() + std::size_t(y) * width * 4,
                picture.rgba.data() + (std::size_t(top + y) * picture.width + left) * 4,
                std::size_t(width) * 4);
  return sprite;
}

List<Page> pack(List<Sprite> sprites, Sides sides, int limit) {
  List<Sprite*> waiting;
  for (Sprite& sprite : sprites) {
    // Checked first, because every sprite then fits on an empty page of the largest size. Each
    // round below thus places at least one, and the loop ends.
    if (sprite.pixels.width > limit || sprite.pixels.height > limit)
      throw std::runtime_error(sprite.name + " is larger than a texture may be");
    waiting.push_back(&sprite);
  }
  List<Page> pages;
  while (!waiting.empty()) {
    const auto [width, height] = sizeFor(waiting, sides, limit);
    // The trials in sizeFor have overwritten the positions, so the chosen size is laid out once
    // more.
    const std::size_t placed = layOut(waiting, width, height).placed;
    pages.push_back(compose({waiting.data(), placed}, width, height));
    waiting.erase(waiting.begin(), waiting.begin() + std::ptrdiff_t(placed));
  }
  return pages;
}

Text describeFont(const Text& font, const Page& page) {
  pugi::xml_document description, atlas;
  if (!description.load_string(font.c_str()) || !atlas.load_string(page.xml.c_str()))
    throw std::runtime_error("a font without a readable description");
  pugi::xml_node info = description.first_child().child("info");
  const int margin = info.attribute("margin").as_int();
  // The margin is needed only for the offsets below and does not go into the result.
  info.remove_attribute("margin");
  for (pugi::xml_node character : description.first_child().child("chars")) {
    const pugi::xml_node place =
        atlas.first_child().find_child_by_attribute("name", character.attribute("id").value());
    for (const char* name : {"x", "y", "width", "height"})
      character.append_attribute(name) = place.attribute(name).as_int();
    // frameX is minus the trimmed columns. With 3 columns cut off and margin 5, the offset is 3 -
    // 5 = -2. Without a frameX, pugixml reads 0 and the offset is -5.
    character.append_attribute("xoffset") = -place.attribute("frameX").as_int() - margin;
    character.append_attribute("yoffset") = -place.attribute("frameY").as_int() - margin;
  }
  std::ostringstream text;
  description.first_child().print(text, "", pugi::format_raw);
  return text.str();
}

}  // namespace packer
