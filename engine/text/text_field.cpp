/*
 * Most setters only store a value and mark the layout as outdated, so that several changes cost
 * one layout, built when a size is asked for or the text is rendered. Rendering chooses a glyph
 * scale, finds the visible lines, makes new quads if the present ones no longer serve, and sends
 * them through the matrix to the painter. Line range, layout and rich text refer to each other by
 * index, so layout() has to run before they are read.
 */
#include "engine/text/text_field.h"

#include "engine/display/stage.h"
#include "engine/text/glyph_cache.h"

namespace engine {

LinkEvent::LinkEvent(std::string_view address) : Event(LINK, true) {
  constexpr std::string_view EVENT = "event:";
  if (address.starts_with(EVENT))
    name = address.substr(EVENT.size());
  else
    url = address;
}

TextField::TextField(Text text, TextFormat format) {
  setFormat(format);
  text_ = std::move(text);
}

void TextField::invalidate() {
  fontsVersion_ = 0;
  changed();
}
template <class T>
void TextField::assign(T& field, T value) {
  if (field == value) return;
  field = std::move(value);
  invalidate();
}

void TextField::setText(Text text) { assign(text_, std::move(text)); }
void TextField::setFormat(const TextFormat& format) {
  assign(format_, format);
  if (!format.url.empty()) addEventListener(TOUCH, this, &TextField::onTouch);
}
void TextField::setHtml(bool html) {
  assign(isHtml_, html);
  if (html) addEventListener(TOUCH, this, &TextField::onTouch);
}
void TextField::setBorder(bool border) {
  hasBorder_ = border;
  changed();
}
void TextField::setWordWrap(bool wrap) { assign(box_.wraps, wrap); }
void TextField::setMaxWidth(float width) { assign(box_.limit, width); }
void TextField::setWidth(float width) { assign(box_.width, std::max(0.f, width)); }

const TextLayout& TextField::layout() const {
  // The version also differs after a change of the fonts, with no setter involved. rich_ has to be
  // filled before build() reads it. Emptying drawn_ makes render() replace the quads, because the
  // visible range ends at 1 or later and so never fits into 0 to 0.
  if (fontsVersion_ == fontsVersion()) return layout_;
  if (isHtml_)
    rich_.setMarkup(text_, format_);
  else
    rich_.setPlain(text_, format_);
  layout_.build(rich_, format_, box_);
  fontsVersion_ = fontsVersion();
  drawn_ = {};
  return layout_;
}

void TextField::rest() {
  // All of this is derived data, which layout() makes again from the text and format. drawn_ may
  // keep its old range, as layout() empties it before render() looks at it.
  fontsVersion_ = 0;
  rich_ = {};
  layout_ = {};
  quads_ = List<GlyphQuad>();
}

Rect TextField::contentBounds(const Matrix& matrix) const {
  const Point& size = layout().size;
  return matrix.bounds({0, 0, box_.width > 0 ? box_.width : size.x, size.y});
}

// While the text is scaled in an animation, its present glyphs are used. When the scale stays constant,
// glyphs are rendered for it.
float TextField::chooseScale(float wanted, float stageScale) {
  // Rounding to steps of 1/4096 keeps tiny errors in the matrix from counting as a new scale, and
  // the lower bound lets render() divide by the result.
  wanted = std::max(1.f, std::round(wanted * 4096)) / 4096;
  if (wanted != scale_) {
    // With a stage scale of 1 and wanted scales of 1, 1.1, 1.2 and 1.2 in successive frames, the
    // results are 1, 1, 1 and 1.2: a new value is taken when it comes twice in a row, or at once
    // if it is the stage scale.
    if (wanted == stageScale || wanted == wantedScale_) {
      drawn_ = {};
      return scale_ = wanted;
    }
    if (scale_ == 0) scale_ = stageScale;
    changed();
  }
  wantedScale_ = wanted;
  return scale_;
}

TextField::Lines TextField::visibleLines(const Matrix& matrix) const {
  constexpr u32 SHORT = 16;
  Lines all{0, static_cast<u32>(layout_.lines.size())};
  std::optional<Matrix> toLocal = matrix.inverted();
  if (all.end <= SHORT || !stage() || !toLocal) return all;
  Rect seen = toLocal->bounds({0, 0, stage()->stageWidth(), stage()->stageHeight()});
  auto lineAt = [&](float y) {
    // The binary search relies on lines running from top to bottom. It finds the first line whose
    // lower edge reaches y, or the line count if y is below the text, hence the limit on the end
    // of the range.
    auto line = std::partition_point(layout_.lines.begin(), layout_.lines.end(),
                                     [&](const auto& one) { return one.top + one.height < y; });
    return static_cast<u32>(line - layout_.lines.begin());
  };
  return {lineAt(seen.y), std::min(all.end, lineAt(seen.bottom()) + 1)};
}

void TextField::render(Painter& painter, const DrawState& state) {
  layout();
  const Matrix& matrix = state.matrix;
  float pixel = painter.pixelScale;
  float wanted = std::sqrt(std::abs(matrix.a * matrix.d - matrix.b * matrix.c)) * pixel;
  float scale = chooseScale(wanted, pixel);
  GlyphCache& cache = GlyphCache::instance();
  cache.frame = painter.frame;
  Lines lines = visibleLines(matrix);
  if (cacheVersion_ != cache.version() || lines.begin < drawn_.begin || lines.end > drawn_.end)
    rasterise(lines);

  // Aligns unrotated text to whole pixels.
  Matrix place = matrix * Matrix{1 / scale, 0, 0, 1 / scale, 0, 0};
  // Holds if one quad pixel covers one device pixel; mirrored text fails the test, because its
  // factor is negative. With a pixel of 2, a tx of 10.3 becomes round(20.6) / 2 = 10.5.
  bool isCrisp = matrix.b == 0 && matrix.c == 0 && std::abs(place.a * pixel - 1) < 0.001f &&
                 std::abs(place.d * pixel - 1) < 0.001f;
  if (isCrisp)
    place = {1 / pixel,
             0,
             0,
             1 / pixel,
             std::round(place.tx * pixel) / pixel,
             std::round(place.ty * pixel) / pixel};
  u32 rgb = 0, color = packColor(0, state.alpha);
  for (const GlyphQuad& quad : quads_) {
    if (quad.color != rgb) {
      rgb = quad.color;
      color = packColor(rgb, state.alpha);
    }
    quad.page->lastFrame = painter.frame;
    Vertex* v = painter.quad(*quad.page->root);
    Point at = place * Point{quad.x, quad.y};
    Point right{place.a * quad.width, place.b * quad.width},
        down{place.c * quad.height, place.d * quad.height};
    v[0] = {at.x, at.y, quad.u0, quad.v0, color};
    v[1] = {at.x + right.x, at.y + right.y, quad.u1, quad.v0, color};
    v[2] = {at.x + down.x, at.y + down.y, quad.u0, quad.v1, color};
    v[3] = {at.x + right.x + down.x, at.y + right.y + down.y, quad.u1, quad.v1, color};
  }
  if (!rich_.pictures.empty()) drawPictures(painter, state);
  if (hasBorder_) drawBorder(painter, state);
}

void TextField::rasterise(Lines lines) {
  // Includes some lines outside the visible part, so that scrolling does not rebuild the quads for every
  // line.
  u32 more = (lines.end - lines.begin) / 2;
  lines.begin -= std::min(more, lines.begin);
  lines.end = std::min(static_cast<u32>(layout_.lines.size()), lines.end + more);
  quads_.clear();
  // Quads are painted in list order: outlines lie at the bottom, underlines above them and the
  // letters on top.
  if (format_.strokeWidth > 0) addGlyphs(lines, format_.strokeWidth * scale_);
  addUnderlines(lines);
  addGlyphs(lines, 0);
  drawn_ = lines;
  cacheVersion_ = GlyphCache::instance().version();
}

void TextField::addGlyphs(Lines lines, float stroke) {
  for (u32 i = lines.begin; i < lines.end; ++i) {
    const TextLayout::Line& line = layout_.lines[i];
    for (u32 k = line.begin; k < line.end; ++k) {
      const TextLayout::Glyph& glyph = layout_.glyphs[k];
      if (!glyph.face) continue;
      const TextStyle& style = rich_.spans[glyph.span].style;
      Point pen{(line.x + glyph.x + glyph.shift.x) * scale_, (line.baseline + glyph.shift.y) * scale_};
      GlyphQuad quad;
      if (!glyph.face->draw(glyph.glyph, pen, style.size * scale_, stroke, quad)) continue;
      quad.color = stroke > 0 ? format_.strokeColor : style.color;
      quads_.push_back(quad);
    }
  }
}

void TextField::addUnderlines(Lines lines) {
  for (u32 i = lines.begin; i < lines.end; ++i) {
    const TextLayout::Line& line = layout_.lines[i];
    for (u32 k = line.begin, end; k < line.end; k = end) {
      u32 span = layout_.glyphs[k].span;
      for (end = k + 1; end < line.end && layout_.glyphs[end].span == span;) ++end;
      const TextStyle& style = rich_.spans[span].style;
      float left = layout_.glyphs[k].x;
      // line.width excludes blanks at the line end, so the bar stops at the last visible glyph,
      // and a run of such blanks alone is dropped.
      float right = std::min(layout_.glyphs[end - 1].x + layout_.glyphs[end - 1].advance, line.width);
      if (!style.underline || right <= left) continue;
      GlyphQuad quad = GlyphCache::instance().solid();
      // Both ends are rounded, not the width, so that bars of adjoining spans meet: 10.4 to 20.6
      // becomes 10 to 21, and the next bar starts at 21.
      quad.x = std::round((line.x + left) * scale_);
      quad.width = std::round((line.x + right) * scale_) - quad.x;
      quad.y = std::round((line.baseline + style.size * 0.1f) * scale_);
      quad.height = std::max(1.f, std::round(style.size * scale_ / 16));
      quad.color = style.color;
      quads_.push_back(quad);
    }
  }
}

void TextField::drawPictures(Painter& painter, const DrawState& state) const {
  for (u32 i = drawn_.begin; i < drawn_.end; ++i) {
    const TextLayout::Line& line = layout_.lines[i];
    for (u32 k = line.begin; k < line.end; ++k) {
      const TextLayout::Glyph& glyph = layout_.glyphs[k];
      const Texture* texture = glyph.face ? nullptr : rich_.pictures[glyph.glyph].texture.get();
      if (!texture || !texture->root()) continue;
      const Point& size = rich_.pictures[glyph.glyph].size;
      Matrix place{size.x / texture->width(),    0, 0, size.y / texture->height(), line.x + glyph.x,
                   line.baseline + glyph.shift.y};
      painter.texture(*texture, state.matrix * place, packColor(0xFFFFFF, state.alpha));
    }
  }
}

void TextField::drawBorder(Painter& painter, const DrawState& state) const {
  Rect all = contentBounds({});
  float thin = 1 / scale_;
  u32 color = packColor(format_.color, state.alpha);
  for (const Rect& side : {Rect{0, 0, all.width, thin}, Rect{0, all.height - thin, all.width, thin},
                           Rect{0, 0, thin, all.height}, Rect{all.width - thin, 0, thin, all.height}})
    painter.rect(side, state.matrix, color);
}

int TextField::linkAt(Point point) const {
  for (const TextLayout::Line& line : layout().lines) {
    // Points in the leading between two lines hit no link.
    if (point.y < line.top || point.y >= line.top + line.height) continue;
    for (u32 i = line.begin; i < line.end; ++i) {
      const TextLayout::Glyph& glyph = layout_.glyphs[i];
      float x = point.x - line.x - glyph.x;
      if (x >= 0 && x < glyph.advance) return rich_.spans[glyph.span].style.link;
    }
  }
  return -1;
}

void TextField::onTouch(TouchEvent& event) {
  constexpr float STILL = 20;  // a longer movement is a drag
  const Touch* touch = event.getTouch(this);
  if (!touch) return;
  int link = linkAt(touch->location(this));
  // Press and release have to hit the same link. The distance is taken in global coordinates, so
  // text that moves along with the finger still counts as dragged.
  if (touch->phase == TouchPhase::Began) {
    pressedLink_ = link;
    pressedAt_ = touch->global();
  } else if (touch->phase == TouchPhase::Ended && link >= 0 && link == pressedLink_) {
    pressedLink_ = -1;
    if (std::hypot(touch->globalX - pressedAt_.x, touch->globalY - pressedAt_.y) > STILL) return;
    // Listeners may remove this text; the reference keeps it alive until the dispatch is over.
    Ref<TextField> alive(this);
    dispatchEvent(LinkEvent(rich_.links[static_cast<std::size_t>(link)]));
  }
}

}  // namespace engine
