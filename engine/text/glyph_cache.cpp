/*
 * Packs rendered glyphs into pages of 2048 by 2048 pixels and remembers where each one lies. add()
 * copies a glyph's coverage with a border, gets a place from makeRoom() and uploads just that
 * part. makeRoom() tries the newest page first, then reuses a page that has been idle long enough,
 * and otherwise adds one. Clearing a page erases its glyphs and raises the version, which tells
 * holders of quads to fetch them again.
 */
#include "engine/text/glyph_cache.h"

#include "engine/display/gpu.h"

namespace engine {

constexpr int PAGE_SIZE = 2048;
constexpr int SOLID_SIZE = 4;     // a white square on each page, for lines
constexpr std::size_t PAGES = 3;  // more are created only while all of them are in use
constexpr u32 IDLE_FRAMES = 10;

GlyphCache::GlyphCache() { Gpu::renewed().add(this, &GlyphCache::drawAnew); }

void GlyphCache::drawAnew() {
  for (const auto& page : pages_) {
    clear(*page);
    upload(*page);
  }
}

GlyphCache& GlyphCache::instance() {
  static auto* cache = new GlyphCache;
  return *cache;
}

const GlyphQuad* GlyphCache::find(u64 key) const {
  auto found = glyphs_.find(key);
  return found == glyphs_.end() ? nullptr : &found->second;
}

const GlyphQuad& GlyphCache::add(u64 key, int width, int height, int left, int top, const u8* coverage,
                                 int pitch) {
  ++rendered;
  // With its border the largest glyph is 2044 pixels high, which exactly fills a page below the
  // white square.
  width = std::min(width, PAGE_SIZE - 2);
  height = std::min(height, PAGE_SIZE - SOLID_SIZE - 2);
  // Blank glyphs are stored too, without a page, so that find() does not report them as missing.
  if (width <= 0 || height <= 0) return glyphs_[key] = {};
  // An empty border keeps neighbouring glyphs out when a text is scaled.
  scratch_.width = width + 2;
  scratch_.height = height + 2;
  scratch_.rgba.assign(static_cast<std::size_t>(scratch_.width * scratch_.height * 4), 0);
  for (int y = 0; y < height; ++y) {
    u8* to = &scratch_.rgba[static_cast<std::size_t>(((y + 1) * scratch_.width + 1) * 4)];
    for (int x = 0; x < width; ++x, to += 4) std::fill_n(to, 4, coverage[y * pitch + x]);
  }
  // This can clear a page and erase its glyphs, so the entry for the new one must be written
  // afterwards.
  Place place = makeRoom(scratch_.width, scratch_.height);
  place.page->root->updateRegion(place.x, place.y, scratch_);
  auto part = [](int pixels) { return static_cast<float>(pixels) / PAGE_SIZE; };
  return glyphs_[key] = {.page = place.page,
                         .x = static_cast<float>(left - 1),
                         .y = static_cast<float>(-top - 1),
                         .width = static_cast<float>(scratch_.width),
                         .height = static_cast<float>(scratch_.height),
                         .u0 = part(place.x),
                         .v0 = part(place.y),
                         .u1 = part(place.x + scratch_.width),
                         .v1 = part(place.y + scratch_.height)};
}

GlyphQuad GlyphCache::solid() {
  Page& page = pages_.empty() ? addPage() : *pages_.back();
  constexpr float MIDDLE = SOLID_SIZE / 2.f / PAGE_SIZE;
  return {.page = &page, .u0 = MIDDLE, .v0 = MIDDLE, .u1 = MIDDLE, .v1 = MIDDLE};
}

GlyphCache::Place GlyphCache::makeRoom(int width, int height) {
  Place place;
  for (auto page = pages_.rbegin(); page != pages_.rend(); ++page)
    if (fit(**page, width, height, place)) return place;
  if (pages_.size() >= PAGES) {
    auto oldest = std::min_element(pages_.begin(), pages_.end(),
                                   [](auto& a, auto& b) { return a->lastFrame < b->lastFrame; });
    // A page last used in frame 100 can be cleared from frame 111 on. Its lastFrame must be kept
    // up to date while it is drawn, or glyphs still in use would be erased.
    if ((*oldest)->lastFrame + IDLE_FRAMES < frame) {
      std::rotate(oldest, oldest + 1, pages_.end());
      // No new upload is needed: the white square keeps its place, and each glyph overwrites its
      // area including the border.
      clear(*pages_.back());
      fit(*pages_.back(), width, height, place);
      return place;
    }
  }
  fit(addPage(), width, height, place);
  return place;
}

// Glyphs are packed in rows of similar height.
bool GlyphCache::fit(Page& page, int width, int height, Place& place) {
  // A glyph 21 pixels high asks for a row of 24. Rows up to 30 are accepted while a new one would
  // still fit, and any higher row after that; the lowest wins.
  int wanted = (height + 3) / 4 * 4;
  bool isNewPossible = page.used + wanted <= PAGE_SIZE;
  Shelf* best = nullptr;
  for (Shelf& shelf : page.shelves)
    if (shelf.height >= height && shelf.used + width <= PAGE_SIZE &&
        (!isNewPossible || shelf.height <= wanted + wanted / 4) && (!best || shelf.height < best->height))
      best = &shelf;
  if (!best) {
    if (!isNewPossible) return false;
    best = &page.shelves.emplace_back(Shelf{page.used, wanted, 0});
    page.used += wanted;
  }
  place = {&page, best->used, best->top};
  best->used += width;
  return true;
}

GlyphCache::Page& GlyphCache::addPage() {
  Page& page = *pages_.emplace_back(std::make_unique<Page>());
  page.root = make<TextureRoot>();
  clear(page);
  upload(page);
  return page;
}

void GlyphCache::clear(Page& page) {
  if (std::erase_if(glyphs_, [&](const auto& glyph) { return glyph.second.page == &page; })) ++version_;
  // The first row begins behind the white square, so that no glyph overwrites it.
  page.shelves.assign(1, {0, SOLID_SIZE, SOLID_SIZE});
  page.used = SOLID_SIZE;
  page.lastFrame = frame;
}

void GlyphCache::upload(Page& page) {
  Pixels pixels{PAGE_SIZE, PAGE_SIZE, Bytes(std::size_t{4} * PAGE_SIZE * PAGE_SIZE)};
  for (int y = 0; y < SOLID_SIZE; ++y)
    std::fill_n(&pixels.rgba[static_cast<std::size_t>(y * PAGE_SIZE * 4)], SOLID_SIZE * 4, u8{255});
  page.root->uploadPixels(pixels);
}

}  // namespace engine
