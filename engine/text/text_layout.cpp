/*
 * Turns a rich text into positioned glyphs and lines. Each paragraph is first shaped into glyphs,
 * run by run, and then cut into lines by their widths; alignment comes last, when the widest line
 * is known. Span, picture and vertical position only move forward on the way, so the text has to
 * be walked once and in order. The queries at the end search the finished lines and rely on there
 * being at least one, which build() ensures.
 */
#include "engine/text/text_layout.h"

#include <hb.h>
#include <linebreak.h>

#include "engine/core/utf8.h"

namespace engine {
namespace {

// True for characters that are drawn in the same font as the character before them, such as marks.
bool joinsPrevious(char32_t c) {
  if (c < 0x300 || (c >= 0x2E80 && c < 0xD800)) return c == 0xAD;
  if ((c >= 0x200B && c < 0x2010) || (c >= 0x2028 && c < 0x202F) || (c >= 0x2060 && c < 0x2070) ||
      c == 0xFEFF)
    return true;
  hb_unicode_general_category_t kind = hb_unicode_general_category(hb_unicode_funcs_get_default(), c);
  return kind == HB_UNICODE_GENERAL_CATEGORY_NON_SPACING_MARK ||
         kind == HB_UNICODE_GENERAL_CATEGORY_SPACING_MARK ||
         kind == HB_UNICODE_GENERAL_CATEGORY_ENCLOSING_MARK;
}
bool isThai(char32_t c) { return c >= 0xE00 && c < 0xE80; }
bool isLeadingVowel(char32_t c) { return c >= 0xE40 && c < 0xE45; }

// Working memory, reused so that texts that change in every frame need no allocation.
struct Scratch {
  List<TextChar> run;
  List<ShapedGlyph> shaped;
  List<utf32_t> letters;
  std::vector<char> afterLetters, breaks;  // break opportunities by character, and by byte
};
// One for all builders, so layouts must not be built on two threads at once.
Scratch scratch;

class Builder {
 public:
  Builder(TextLayout& out, const RichText& rich, const TextFormat& format, const TextLayout::Box& box)
      : out_(out), rich_(rich), format_(format), box_(box) {}

  void build() {
    out_.glyphs.clear();
    out_.lines.clear();
    std::string_view text = rich_.text;
    for (std::size_t begin = 0;;) {
      // "a\n" yields two paragraphs, the second one empty, and an empty text yields one, so there
      // is always a line.
      std::size_t end = std::min(text.find('\n', begin), text.size());
      u32 first = glyphCount();
      // An empty paragraph shapes no character, so its span is chosen here; addLine() takes the
      // line height from it. No run is open at this point, so no face is needed.
      moveSpan(static_cast<u32>(begin), nullptr);
      shape(static_cast<u32>(begin), static_cast<u32>(end));
      breakLines(first, static_cast<u32>(begin), static_cast<u32>(end));
      if (end == text.size()) break;
      begin = end + 1;
    }
    place();
  }

 private:
  using Glyph = TextLayout::Glyph;
  using Line = TextLayout::Line;
  u32 glyphCount() const { return static_cast<u32>(out_.glyphs.size()); }
  const TextStyle& style(u32 span) const { return rich_.spans[span].style; }

  // Shapes a paragraph: one run for each font and style.
  void shape(u32 begin, u32 end) {
    constexpr int MOST_MARKS = 32;  // on one letter; shaping time grows with each
    FontFace* face = nullptr;
    bool wasThai = false;
    int marks = 0;
    for (std::size_t at = begin; at < end;) {
      u32 offset = static_cast<u32>(at);
      char32_t c = nextChar(rich_.text, at);
      if (moveSpan(offset, face)) face = nullptr;
      if (c == PICTURE_SIGN && picture_ < rich_.pictures.size() &&
          rich_.pictures[picture_].offset == offset) {
        finishRun(face);
        float width = rich_.pictures[picture_].size.x + format_.letterSpacing;
        out_.glyphs.push_back({nullptr, picture_++, offset, span_, 0, width, {}});
        continue;
      }
      // A tab is shaped as a space; finishRun() finds it in the original text and makes it four
      // times as wide. Control characters get no glyph, so the offsets of neighbouring glyphs may
      // have gaps.
      if (c == '\t') c = ' ';
      if (c < ' ' || (c >= 0x7F && c < 0xA0)) continue;
      const bool joins = joinsPrevious(c);
      marks = joins ? marks + 1 : 0;
      if (marks > MOST_MARKS) continue;
      // A mark stays in the font of the letter before it, because shaping can attach it only
      // within one run.
      if (!face || !joins) {
        const TextStyle& look = style(span_);
        FontFace* wanted = &look.family->faceFor(c, look.bold, look.italic);
        // Thai has its own shaping rules; all other supported scripts can share a run.
        if (wanted != face || isThai(c) != wasThai) finishRun(face);
        face = wanted;
        wasThai = isThai(c);
      }
      scratch.run.push_back({c, offset});
    }
    finishRun(face);
  }

  // Moves to the span that contains the offset. Returns true if it has changed.
  bool moveSpan(u32 offset, FontFace* face) {
    u32 before = span_;
    while (span_ + 1 < rich_.spans.size() && rich_.spans[span_ + 1].begin <= offset) {
      // The open run is finished before the first step, because finishRun() takes size and span
      // number from span_.
      if (span_ == before) finishRun(face);
      ++span_;
    }
    return span_ != before;
  }

  void finishRun(FontFace* face) {
    if (scratch.run.empty()) return;
    scratch.shaped.clear();
    face->shape(scratch.run, scratch.shaped);
    float size = style(span_).size;
    for (std::size_t i = 0; i < scratch.shaped.size(); ++i) {
      const ShapedGlyph& glyph = scratch.shaped[i];
      float advance = glyph.advance * size;
      if (rich_.text[glyph.offset] == '\t') advance *= 4;
      // Glyphs with the same offset form one character. Letter spacing follows only the last of
      // them, so a letter and its accent stay together.
      bool endsCharacter = i + 1 == scratch.shaped.size() || scratch.shaped[i + 1].offset != glyph.offset;
      if (endsCharacter) advance += format_.letterSpacing;
      out_.glyphs.push_back(
          {face, glyph.glyph, glyph.offset, span_, 0, advance, {glyph.x * size, -glyph.y * size}});
    }
    scratch.run.clear();
  }

  float room() const {
    // The indent applies to the first line of a paragraph, so the result can change after
    // addLine(): a limit of 200, margins of 10 each and an indent of 20 leave 160, then 180. The
    // extra 0.01 absorbs rounding, so that text that just fits is not wrapped.
    bool isFirst = out_.lines.empty() || out_.lines.back().endsParagraph;
    float limit = box_.width > 0 ? std::min(box_.limit, box_.width) : box_.limit;
    return limit - format_.leftMargin - format_.rightMargin - (isFirst ? format_.indent : 0) + 0.01f;
  }

  void breakLines(u32 first, u32 begin, u32 end) {
    float width = 0;
    for (u32 i = first; i < glyphCount(); ++i) width += out_.glyphs[i].advance;
    if (box_.wraps && first < glyphCount() && width - format_.letterSpacing > room()) {
      findBreaks(begin, end);
      first = wrap(first, begin);
    }
    addLine(first, glyphCount(), end, true);
  }

  // Passes decoded characters to the library, because it misreads invalid UTF-8.
  void findBreaks(u32 begin, u32 end) {
    [[maybe_unused]] static const bool isReady = (init_linebreak(), true);
    scratch.letters.clear();
    for (std::size_t at = begin; at < end;) scratch.letters.push_back(nextChar(rich_.text, at));
    scratch.afterLetters.resize(scratch.letters.size());
    set_linebreaks_utf32(scratch.letters.data(), scratch.letters.size(), nullptr,
                         scratch.afterLetters.data());
    scratch.breaks.assign(end - begin, LINEBREAK_NOBREAK);
    std::size_t at = begin;
    for (char after : scratch.afterLetters) {
      nextChar(rich_.text, at);
      // The result is stored at the last byte of each character, so the byte before a glyph tells
      // whether a line may break there: for a first character of three bytes it is in breaks[2],
      // which mayBreak() reads for offset 3.
      scratch.breaks[at - begin - 1] = after;
    }
  }

  char32_t charAt(std::size_t offset) const { return nextChar(rich_.text, offset); }

  // True if a line may break before this glyph. Thai has no spaces between words; a break is possible before
  // a leading vowel, which always begins a syllable.
  bool mayBreak(const Glyph& glyph, u32 begin) const {
    u32 at = glyph.offset;
    // The constants for a required and an allowed break are the lowest ones, hence <=. The start
    // of a paragraph is no break, as it would leave an empty line.
    if (at <= begin || scratch.breaks[at - begin - 1] <= LINEBREAK_ALLOWBREAK) return at > begin;
    // Thai characters take three bytes in UTF-8, so the one before begins at - 3.
    return isLeadingVowel(charAt(at)) && maySplit(at) && at >= begin + 3 && isThai(charAt(at - 3));
  }
  // True if a word that is longer than a line may be split here. Thai vowels stay with their consonant.
  bool maySplit(u32 at) const {
    char32_t after = charAt(at);
    bool isTrailingVowel = after == 0xE30 || after == 0xE32 || after == 0xE33;
    return !isTrailingVowel && (at < 3 || !isLeadingVowel(charAt(at - 3)));
  }

  bool isBlank(const Glyph& glyph) const {
    std::string_view text = std::string_view(rich_.text).substr(glyph.offset, 3);
    return glyph.face && (text.starts_with(' ') || text.starts_with('\t') || text == "\u3000");
  }

  // Breaks the text into lines and returns where the last one begins.
  u32 wrap(u32 first, u32 begin) {
    const List<Glyph>& glyphs = out_.glyphs;
    // lastBreak is the latest regular place to break, lastSplit the latest at which a long word
    // may be cut. width covers the glyphs from lineBegin up to i.
    u32 lineBegin = first, lastBreak = first, lastSplit = first;
    float width = 0;
    for (u32 i = first; i < glyphCount(); ++i) {
      bool isCharacter = i == first || glyphs[i].offset != glyphs[i - 1].offset;
      if (isCharacter && mayBreak(glyphs[i], begin)) lastBreak = i;
      if (isCharacter && maySplit(glyphs[i].offset)) lastSplit = i;
      // Blanks may hang over the end, so that they do not begin the next line. With room for 100,
      // glyphs of 10 and a break before glyph 8, glyph 10 is too much: glyphs 0 to 7 form a line,
      // and width restarts at 20. The loop repeats, as the rest may still be too wide and then has
      // to be split.
      while (i > lineBegin && width + glyphs[i].advance - format_.letterSpacing > room() &&
             !isBlank(glyphs[i])) {
        const u32 end = lastBreak > lineBegin ? lastBreak : lastSplit;
        // With no place to cut, the glyph overflows; adding an empty line instead would repeat
        // without end.
        if (end <= lineBegin) break;
        addLine(lineBegin, end, glyphs[end].offset, false);
        lineBegin = end;
        width = 0;
        for (u32 k = end; k < i; ++k) width += glyphs[k].advance;
      }
      width += glyphs[i].advance;
    }
    return lineBegin;
  }

  void addLine(u32 begin, u32 end, u32 textEnd, bool endsParagraph) {
    Line line{.begin = begin, .end = end, .textEnd = textEnd, .endsParagraph = endsParagraph};
    line.textBegin = begin < end ? out_.glyphs[begin].offset : textEnd;
    float x = 0, ascent = 0, descent = 0;
    auto reach = [&](float above, float below) {
      ascent = std::max(ascent, above);
      descent = std::max(descent, below);
    };
    u32 span = begin < end ? out_.glyphs[begin].span : span_;
    float middle = 0;  // the vertical centre of text, above the baseline
    auto useStyle = [&] {
      const TextStyle& look = style(span);
      const FontFace& face = look.family->face(look.bold, look.italic);
      reach(face.ascent * look.size, face.descent * look.size);
      middle = (face.ascent - face.descent) * look.size / 2;
    };
    useStyle();
    for (u32 i = begin; i < end; ++i) {
      Glyph& glyph = out_.glyphs[i];
      if (glyph.span != span) {
        span = glyph.span;
        useStyle();
      }
      if (!glyph.face) {  // images are centred in the line
        // For a picture 40 high and a middle of 5, the line reaches 25 above and 15 below the
        // baseline, and the picture's top edge lies at -25.
        float half = rich_.pictures[glyph.glyph].size.y / 2;
        reach(half + middle, half - middle);
        glyph.shift.y = -half - middle;
      }
      glyph.x = x;
      x += glyph.advance;
      if (!isBlank(glyph)) line.width = x - format_.letterSpacing;
    }
    line.top = top_;
    line.height = ascent + descent;
    line.baseline = top_ + ascent;
    top_ += line.height + format_.leading;
    out_.lines.push_back(line);
  }

  void place() {
    float widest = 0;
    bool isFirst = true;
    for (Line& line : out_.lines) {
      // Alignment has to wait for this first pass, because without a box width the lines are
      // aligned to the widest one.
      line.x = format_.leftMargin + (isFirst ? format_.indent : 0);
      isFirst = line.endsParagraph;
      widest = std::max(widest, line.x + line.width + format_.rightMargin);
    }
    out_.size = {widest, top_ - format_.leading};
    float width = box_.width > 0 ? box_.width : widest;
    for (Line& line : out_.lines) {
      float free = std::max(0.f, width - line.x - line.width - format_.rightMargin);
      Align align = style(line.begin < line.end ? out_.glyphs[line.begin].span : 0).align;
      if (align == Align::Center) line.x += free / 2;
      if (align == Align::Right) line.x += free;
      if (align == Align::Justify && !line.endsParagraph) justify(line, free);
    }
  }

  // Widens the spaces, or all distances if there are none, until the line has the full width.
  void justify(Line& line, float free) {
    List<Glyph>& glyphs = out_.glyphs;
    u32 end = line.end;
    while (end > line.begin && isBlank(glyphs[end - 1])) --end;
    u32 blanks = 0;
    for (u32 i = line.begin; i + 1 < end; ++i) blanks += isBlank(glyphs[i]);
    bool isDense = blanks == 0;
    if (isDense) blanks = end > line.begin ? end - line.begin - 1 : 0;
    if (blanks == 0) return;
    float moved = 0;
    for (u32 i = line.begin; i < line.end; ++i) {
      glyphs[i].x += moved;
      if (i + 1 < end && (isDense || isBlank(glyphs[i]))) {
        // With 30 free and three spaces, each grows by 10, and the words behind them move by 10,
        // 20 and 30. Without spaces, five glyphs share it in four gaps. The advance grows too, so
        // that underlines and links have no holes.
        glyphs[i].advance += free / static_cast<float>(blanks);
        moved += free / static_cast<float>(blanks);
      }
    }
    line.width += free;
  }

  TextLayout& out_;
  const RichText& rich_;
  const TextFormat& format_;
  const TextLayout::Box& box_;
  u32 span_ = 0, picture_ = 0;
  float top_ = 0;
};

}  // namespace

void TextLayout::build(const RichText& text, const TextFormat& format, const Box& box) {
  Builder(*this, text, format, box).build();
}

const TextLayout::Line& TextLayout::lineAt(u32 offset) const {
  // The first line is left out of the search and so is the answer if no later one fits. With lines
  // at 0, 12 and 25, offset 12 belongs to the second.
  auto next = std::partition_point(lines.begin() + 1, lines.end(),
                                   [&](const Line& line) { return line.textBegin <= offset; });
  return *std::prev(next);
}

float TextLayout::xAt(const Line& line, u32 offset) const {
  for (u32 i = line.begin; i < line.end; ++i)
    if (glyphs[i].offset >= offset) return line.x + glyphs[i].x;
  return line.x + (line.begin < line.end ? glyphs[line.end - 1].x + glyphs[line.end - 1].advance : 0);
}

u32 TextLayout::offsetAt(Point point) const {
  // Points above the text fall into the first line and points below it into the last. Within a
  // glyph the middle decides: left of it the result is this glyph's offset, otherwise the search
  // goes on.
  auto line = std::partition_point(lines.begin(), lines.end() - 1,
                                   [&](const Line& one) { return one.top + one.height <= point.y; });
  for (u32 i = line->begin; i < line->end; ++i)
    if (point.x < line->x + glyphs[i].x + glyphs[i].advance / 2) return glyphs[i].offset;
  // The position behind the last character. At a wrapped line end it belongs to the next line.
  return line->endsParagraph || line->begin == line->end ? line->textEnd : glyphs[line->end - 1].offset;
}

}  // namespace engine
