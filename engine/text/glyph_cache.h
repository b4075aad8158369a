#pragma once
#include "engine/text/font.h"

namespace engine {

// Glyphs are rendered once and lie together in large pages, so that many texts draw in one call. When the
// pages are full, the one that was not drawn from for the longest time makes room; pages in use never go.
class GlyphCache : public Owner {
 public:
  static GlyphCache& instance();

  // The glyph, placed relative to its pen, or none when it is not here.
  const GlyphQuad* find(u64 key) const;
  // coverage: one byte for each pixel; left and top from the pen to the upper left corner.
  const GlyphQuad& add(u64 key, int width, int height, int left, int top, const u8* coverage, int pitch);
  GlyphQuad solid();  // for underlines, from the page that was last added to

  // Quads taken under an earlier version may show something else now.
  u32 version() const { return version_; }
  int pages() const { return static_cast<int>(pages_.size()); }

  u32 frame = 0;     // the present one
  u64 rendered = 0;  // glyphs since the start

 private:
  GlyphCache();
  void drawAnew();
  struct Shelf {
    int top, height, used;
  };
  struct Page : GlyphPage {
    List<Shelf> shelves;
    int used = 0;  // height
  };
  struct Place {
    Page* page;
    int x, y;
  };
  Place makeRoom(int width, int height);
  static bool fit(Page& page, int width, int height, Place& place);
  Page& addPage();
  void clear(Page& page);
  static void upload(Page& page);

  std::unordered_map<u64, GlyphQuad> glyphs_;
  List<std::unique_ptr<Page>> pages_;
  Pixels scratch_;
  u32 version_ = 1;
};

}  // namespace engine
