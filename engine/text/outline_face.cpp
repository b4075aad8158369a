/*
 * Turns characters into glyph numbers and positions with HarfBuzz, and glyphs into textured quads
 * with FreeType, both reading the same mapped font file. shape() gives positions in ems. draw()
 * rounds size, position and stroke to coarse steps, looks the glyph up in the shared GlyphCache
 * and calls render() on a miss. The FreeType library, the stroker and the HarfBuzz buffer are
 * shared by all faces without a lock, so calls must not overlap.
 */
#include "engine/text/outline_face.h"

#include <ft2build.h>
#include <hb-ot.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_STROKER_H

#include "engine/core/errors.h"
#include "engine/text/glyph_cache.h"

namespace engine {

constexpr float LARGEST = 256;  // pixels for each em; larger text is scaled up
constexpr float SLANT = 0.2f;
constexpr float BOLDER = 1 / 24.f;  // stroke of synthesised bold, in ems

static FT_Library freeType() {
  static FT_Library library = [] {
    FT_Library made = nullptr;
    FT_Init_FreeType(&made);
    return made;
  }();
  return library;
}

// Converts to FreeType's fixed-point numbers: 1.5 pixels become 96 in 1/64 units, and with one =
// 0x10000 a factor of 0.2 becomes 13107.
static FT_Pos fixed(float value, float one = 64) { return std::lround(value * one); }

std::unique_ptr<OutlineFace> OutlineFace::open(const Text& file, bool makeBold, bool makeItalic) {
  static u16 count = 0;
  std::unique_ptr<OutlineFace> face(new OutlineFace);
  hb_blob_t* bytes = hb_blob_create_from_file(file.c_str());  // memory-mapped
  unsigned length = 0;
  const char* data = hb_blob_get_data(bytes, &length);
  // FreeType does not copy the bytes, so the mapping must outlive face_; font_ keeps it alive
  // through its reference to the blob.
  bool isGood = length > 0 && FT_New_Memory_Face(freeType(), reinterpret_cast<const FT_Byte*>(data), length,
                                                 0, &face->face_) == 0;
  if (isGood) {
    hb_face_t* tables = hb_face_create(bytes, 0);
    face->font_ = hb_font_create(tables);
    hb_face_destroy(tables);
    hb_font_extents_t extents{};
    hb_font_get_h_extents(face->font_, &extents);
    // At least 1, because it is a divisor. With 1000 units, an ascender of 880 and a descender of
    // -120 give 0.88 and 0.12.
    float em = face->unitsPerEm_ = static_cast<float>(std::max(1u, hb_face_get_upem(tables)));
    face->ascent = static_cast<float>(extents.ascender) / em;
    face->descent = static_cast<float>(-extents.descender) / em;
    face->makeBold_ = makeBold;
    face->makeItalic_ = makeItalic;
    face->id_ = ++count;
  }
  hb_blob_destroy(bytes);
  if (isGood) return face;
  note("No font in the file " + file);
  return nullptr;
}

OutlineFace::~OutlineFace() {
  // face_ still reads the mapped bytes, so it goes before font_.
  if (face_) FT_Done_Face(face_);
  if (font_) hb_font_destroy(font_);  // also unmaps the file
}

bool OutlineFace::has(char32_t character) const {
  hb_codepoint_t glyph;
  return hb_font_get_nominal_glyph(font_, character, &glyph);
}

void OutlineFace::shape(std::span<const TextChar> run, List<ShapedGlyph>& glyphs) {
  static hb_buffer_t* buffer = hb_buffer_create();
  // Without ligatures "fi" stays two glyphs, each with the offset of its own letter.
  static const hb_feature_t NO_LIGATURES{HB_TAG('l', 'i', 'g', 'a'), 0, HB_FEATURE_GLOBAL_START,
                                         HB_FEATURE_GLOBAL_END};
  hb_buffer_clear_contents(buffer);
  hb_buffer_set_content_type(buffer, HB_BUFFER_CONTENT_TYPE_UNICODE);
  // The offset travels as HarfBuzz's cluster value and comes back with each glyph, which ties
  // glyphs to places in the text.
  for (const TextChar& part : run) hb_buffer_add(buffer, part.character, part.offset);
  hb_buffer_guess_segment_properties(buffer);
  hb_shape(font_, buffer, &NO_LIGATURES, 1);
  unsigned count = 0;
  const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
  const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, nullptr);
  float em = 1 / unitsPerEm_;
  for (unsigned i = 0; i < count; ++i)
    glyphs.push_back({infos[i].codepoint, infos[i].cluster, static_cast<float>(places[i].x_advance) * em,
                      static_cast<float>(places[i].x_offset) * em,
                      static_cast<float>(places[i].y_offset) * em});
}

bool OutlineFace::draw(u32 glyph, Point pen, float pixelsPerEm, float stroke, GlyphQuad& quad) {
  // Small letters are positioned in quarters of a pixel to keep their spacing even. Chinese characters and
  // large letters do not need it.
  constexpr float STEPS = 4, LARGE_LETTERS = 40;
  // Size in quarters of a pixel, 1 to 1024: 12.3 pixels become 49, which is drawn as 12.25.
  float size = std::clamp(std::round(pixelsPerEm * 4), 1.f, LARGEST * 4);
  bool isFine = size < LARGE_LETTERS * 4 && face_->num_glyphs < 5000;
  // With fine steps, 10.3 becomes 10.25, so whole is 10 and step is 1; 10.9 becomes 11 with step
  // 0.
  float place = isFine ? std::floor(pen.x * STEPS + 0.5f) / STEPS : std::round(pen.x);
  float whole = std::floor(place), step = (place - whole) * STEPS;
  stroke = std::min(std::round(stroke * 4), 255.f);
  // From the top: 16 bits face, 24 glyph, 12 size, 4 step, 8 stroke. Bold and italic need no bits,
  // since each opened face has its own id.
  u64 key = u64{id_} << 48 | u64{glyph} << 24 | static_cast<u64>(size) << 12 | static_cast<u64>(step) << 8 |
            static_cast<u64>(stroke);
  GlyphCache& cache = GlyphCache::instance();
  const GlyphQuad* found = cache.find(key);
  // Renders from the rounded values, so that the stored picture fits every request with this key.
  if (!found) found = &render(key, glyph, size / 4, step / STEPS, stroke / 4);
  if (!found->page) return false;
  quad = *found;
  quad.page->lastFrame = cache.frame;  // protects the page from being cleared during this frame
  float scale = pixelsPerEm > LARGEST ? pixelsPerEm / LARGEST : 1;
  quad.x = whole + quad.x * scale;
  quad.y = std::round(pen.y) + quad.y * scale;
  quad.width *= scale;
  quad.height *= scale;
  return true;
}

// Failures are stored as empty entries too, so a glyph that cannot be drawn is not tried again
// while its entry lasts.
const GlyphQuad& OutlineFace::render(u64 key, u32 glyph, float pixels, float shift, float stroke) {
  GlyphCache& cache = GlyphCache::instance();
  FT_Glyph drawn = nullptr;
  FT_Set_Char_Size(face_, 0, fixed(pixels), 72, 72);
  // Light hinting sharpens horizontal strokes and does not change widths.
  if (FT_Load_Glyph(face_, glyph, FT_LOAD_NO_BITMAP | FT_LOAD_TARGET_LIGHT) ||
      face_->glyph->format != FT_GLYPH_FORMAT_OUTLINE)
    return cache.add(key, 0, 0, 0, 0, nullptr, 0);
  FT_Outline* outline = &face_->glyph->outline;
  if (makeBold_) {
    FT_Pos strength = fixed(pixels * BOLDER);
    FT_Outline_Embolden(outline, strength);
    // Emboldening grows the outline to the right and upwards; moving it back by half centres it.
    // At 24 pixels the strength is 64, one pixel, and the move is 32.
    FT_Outline_Translate(outline, -strength / 2, -strength / 2);
  }
  if (makeItalic_) {
    FT_Matrix slant{0x10000, fixed(SLANT, 0x10000), 0, 0x10000};
    FT_Outline_Transform(outline, &slant);
  }
  FT_Outline_Translate(outline, fixed(shift), 0);
  // Copies the outline out of the face, so bold, slant and shift must be applied before this.
  FT_Get_Glyph(face_->glyph, &drawn);
  if (stroke > 0) {
    static FT_Stroker stroker = [] {
      FT_Stroker made = nullptr;
      FT_Stroker_New(freeType(), &made);
      return made;
    }();
    FT_Stroker_Set(stroker, fixed(stroke), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
    // Takes the outer border, which is the letter grown by the stroke and filled, not a ring; the
    // unstroked glyph is freed.
    FT_Glyph_StrokeBorder(&drawn, stroker, false, true);
  }
  // Success replaces drawn and frees the outline; after a failure the outline is still ours to
  // free.
  if (FT_Glyph_To_Bitmap(&drawn, FT_RENDER_MODE_NORMAL, nullptr, true)) {
    FT_Done_Glyph(drawn);
    return cache.add(key, 0, 0, 0, 0, nullptr, 0);
  }
  auto* picture = reinterpret_cast<FT_BitmapGlyph>(drawn);
  const FT_Bitmap& bitmap = picture->bitmap;
  // The pixels belong to drawn, so the cache must receive them before FT_Done_Glyph().
  const GlyphQuad& quad = cache.add(key, static_cast<int>(bitmap.width), static_cast<int>(bitmap.rows),
                                    picture->left, picture->top, bitmap.buffer, bitmap.pitch);
  FT_Done_Glyph(drawn);
  return quad;
}

}  // namespace engine
