#include "game/component/g_label.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "engine/core/utf8.h"
#include "engine/text/bitmap_font.h"
#include "engine/text/markup.h"
#include "game/component/g_list_item_renderer.h"

namespace game {
namespace {

// A long text is wrapped instead of scaled down if its letters become larger by this factor.
constexpr float WORTH_LINES = 1.4f;
// A wrapped text may exceed the height of its box by this factor; beyond it, the text is scaled down.
constexpr float TOLERATED = 1.2f;
float scaleOnLines(Point line, Point box) {
  constexpr float FULL = 0.9f;  // average fill of each line, because words are not split
  float best = 0;
  if (box.x > 0 && box.y < Control::NO_LIMIT)
    for (float lines = 2; lines <= 6; ++lines)
      best = std::max(best, std::min({1.f, box.x * lines * FULL / line.x, box.y / (line.y * lines)}));
  return best;
}

// True if it contains a space or Chinese characters.
bool canBreak(std::string_view text) {
  return std::ranges::any_of(text, [](char c) { return c == ' ' || static_cast<u8>(c) >= 0x80; });
}
// True for numbers with sign and unit, such as +1200/3000, 45%, 1.2m, which are never wrapped.
bool isNumber(std::string_view text) {
  return text.find_first_not_of("0123456789.,:/+-%×kmbdsx") == text.npos &&
         text.find_first_of("0123456789") != text.npos;
}

// The smallest readable letter size. Text that still does not fit is cut and ends with an ellipsis.
constexpr float SMALLEST_LETTERS = 11;
void cutToFit(TextRenderer& text, Point box, bool isHTML) {
  Text whole = text.text();
  if (isHTML) {  // measures plain text in one colour
    RichText words;
    words.setMarkup(whole, text.format());
    whole = std::move(words.text);
  }
  const auto show = [&](int length) {
    const Text begin(cutToLength(whole, length, false));
    text.setText((isHTML ? quotedMarkup(begin) : begin) + "…");
  };
  const auto fits = [&] {
    const Point size = text.measure();
    return size.x <= box.x + 1 && size.y <= box.y + 1;
  };
  text.setMaxWidth(box.x);
  if (fits()) return;
  int longest = 0, tooLong = countedLength(whole, false);
  while (tooLong - longest > 1) {
    const int tried = (longest + tooLong) / 2;
    show(tried);
    (fits() ? longest : tooLong) = tried;
  }
  show(longest);
}

}  // namespace

const TextFormat& GLabel::format() const {
  static const TextFormat plain;
  const auto& own = textRendererProperties().format;
  return own ? *own : plain;
}

void GLabel::setText(Text text) {
  if (text == this->text()) return;
  setWordWrap(false);  // every text is first measured in one line
  Label::setText(std::move(text));
}

void GLabel::setWordWrap(bool wrap) {
  if (wordWrap() != wrap) editTextRendererProperties().wordWrap = wrap;
  if (wrap) return;
  if (maxWidth() < NO_LIMIT && maxWidth() > boxWidth_) setScale(1);  // undoes the scaling of the former text
  Label::setMaxWidth(NO_LIMIT);
}

void GLabel::setHAlign(Align align) {
  if (align == Align::Justify) throw std::invalid_argument("Invalid horizontal align: justify");
  if (assign(hAlign_, align, INVALID_SIZE)) setFormat(&TextFormat::align, align);
}

void GLabel::setX(float x) {
  wanted_.x = std::trunc(x);
  Label::setX(x + offset_.x);
}
void GLabel::setY(float y) {
  wanted_.y = std::trunc(y);
  Label::setY(y + offset_.y);
}

void GLabel::layout() {
  Label::layout();
  constexpr float MARGIN = 2;
  // The offset of a length within a longer one, for each alignment.
  auto align = [](auto where, auto begin, auto middle, float box, float length) {
    return std::trunc(where == begin ? MARGIN : where == middle ? (box - length) / 2 : box - length - MARGIN);
  };
  TextRenderer& renderer = *textRenderer();
  if (renderer.text() != text()) renderer.setText(text());  // restores text that was cut
  float scale = 1, high = height();
  const float room = boxWidth_ - MARGIN, rows = maxHeight();
  const Point written = renderer.measure();  // measure(), because the control's size is limited
  const bool isBroken = renderer.lineCount() > 1, hasShrunk = maxWidth() < NO_LIMIT && maxWidth() > boxWidth_;
  if (room > 0 && (shrinks_ || hasShrunk || (isNumber(text()) && written.x > room) ||
                   (isBroken && written.y > rows * TOLERATED))) {
    const float smallest = std::min(0.75f, SMALLEST_LETTERS / fontSize()), widest = room / smallest;
    if (written.x > room) scale = room / written.x;
    if (isBroken) {
      high = written.y;
      const float excess = high * scale / rows;
      if (wordWrap() && excess > 1.01f)  // wrapped text needs less scaling
        Label::setMaxWidth(std::min(widest, maxWidth() * std::sqrt(excess)));
      scale /= std::max(excess, 1.f);
    } else if (float larger = canBreak(text()) ? scaleOnLines(written, {room, rows}) : 0;
               !wordWrap() && larger > scale * WORTH_LINES) {
      setWordWrap(true);
      Label::setMaxWidth(room / std::max(larger, smallest));
    }
    if (scale < smallest && !isNumber(text())) {
      scale = smallest;
      cutToFit(renderer, {widest, rows / smallest}, isHTML());
      high = renderer.measure().y;
    }
    // The next text is measured again.
    if (scale < 1 && !wordWrap()) Label::setMaxWidth(room / scale + MARGIN);
    setScale(scale);
    offset_.y = std::round(high * (1 - scale) / 2);
    Label::setY(wanted_.y + offset_.y);
  } else if (boxWidth_ > 0 && maxWidth() != boxWidth_ && (width() > boxWidth_ || maxWidth() < NO_LIMIT)) {
    setWordWrap(true);  // once for each text and box, because a word may be wider than the box
    Label::setMaxWidth(boxWidth_);
  }
  if (boxWidth_ > 0) {
    offset_.x = align(hAlign_, Align::Left, Align::Center, boxWidth_, width() * scale);
    Label::setX(wanted_.x + offset_.x);
  }
  if (float box = std::trunc(maxHeight()); box >= 1 && box < NO_LIMIT) {
    offset_.y = align(vAlign_, VerticalAlign::Top, VerticalAlign::Middle, box, high * scale);
    Label::setY(wanted_.y + offset_.y);
  }
}

bool GLabel::isBitmapLabel() const { return BitmapFont::has(format().font); }

bool GLabel::isListRenderChild() const {
  for (const DisplayObject* at = parent(); at && !isListRenderChild_; at = at->parent())
    if (dynamic_cast<const GListItemRenderer*>(at)) return true;
  return isListRenderChild_;
}

float wholeLines(Label& label, float limit) {
  label.validate();
  if (label.height() <= limit) return label.height();
  TextRenderer& text = *label.textRenderer();
  float leading = text.format().leading;
  float line = (label.height() + leading) / static_cast<float>(text.lineCount());
  return std::max(std::floor((limit + leading) / line), 1.f) * line - leading;
}

}  // namespace game
