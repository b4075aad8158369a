#pragma once
#include "engine/text/font.h"

namespace engine {

// Stores rendered glyphs in large textures, so that many texts share a draw call. When all pages are full,
// the least recently used one is cleared; pages of the current frame are kept.
class GlyphCache : public Owner {
 public:
  static GlyphCache& instance();

  // The glyph relative to its pen position, or null if it is not cached.
  const GlyphQuad* find(u64 key) const;
  // coverage: one byte for each pixel. left and top: from the pen to the upper left corner.
  const GlyphQuad& add(u64 key, int width, int height, int left, int top, const u8* coverage, int pitch);
  GlyphQuad solid();  // a white area for underlines, on the page that was last added to

  // Changes when pages are cleared: quads that were taken earlier are invalid then.
  u32 version() const { return version_; }
  int pages() const { return static_cast<int>(pages_.size()); }

  u32 frame = 0;     // number of the current frame
  u64 rendered = 0;  // number of glyphs rendered since the start

 private:
  GlyphCache();
  void drawAnew();
  struct Shelf {
    int top, height, used;
  };
  struct Page : GlyphPage {
    List<Shelf> shelves;
    int used = 0;  // the used part of its height
  };
  struct Place {
    Page* page = nullptr;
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
