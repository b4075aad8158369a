#include "game/component/g_label.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "engine/text/bitmap_font.h"
#include "game/component/g_list_item_renderer.h"

namespace game {
namespace {

// A server's sentence would be unreadable on one line: it takes several where its letters stay much larger
// so.
constexpr float WORTH_LINES = 1.4f;
// A wrapped text may be a little higher than its box; one that is still higher is written smaller.
constexpr float TOLERATED = 1.2f;
float scaleOnLines(Point line, Point box) {
  constexpr float FULL = 0.9f;  // of each line, on average: words do not break
  float best = 0;
  if (box.x > 0 && box.y < Control::NO_LIMIT)
    for (float lines = 2; lines <= 6; ++lines)
      best = std::max(best, std::min({1.f, box.x * lines * FULL / line.x, box.y / (line.y * lines)}));
  return best;
}

}  // namespace

const TextFormat& GLabel::format() const {
  static const TextFormat plain;
  const auto& own = textRendererProperties().format;
  return own ? *own : plain;
}

void GLabel::setText(Text text) {
  if (text == this->text()) return;
  setWordWrap(false);  // every text is measured on one line first
  Label::setText(std::move(text));
}

void GLabel::setWordWrap(bool wrap) {
  if (wordWrap() != wrap) editTextRendererProperties().wordWrap = wrap;
  if (wrap) return;
  if (maxWidth() < NO_LIMIT && maxWidth() > boxWidth_) setScale(1);  // written smaller until now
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
  // Where a length stands in a longer one: at its beginning, in the middle or at the end.
  auto align = [](auto where, auto begin, auto middle, float box, float length) {
    return std::trunc(where == begin ? MARGIN : where == middle ? (box - length) / 2 : box - length - MARGIN);
  };
  float scale = 1, high = height();
  const float rows = maxHeight();
  const bool isWrapped = boxWidth_ > 0 && maxWidth() < NO_LIMIT;
  // The control is no larger than its limits.
  const Point written = shrinks_ || isWrapped ? textRenderer()->measure() : Point();
  if (shrinks_ || (isWrapped && (maxWidth() > boxWidth_ || written.y > rows * TOLERATED))) {
    const float room = boxWidth_ - MARGIN;
    if (room > 0 && written.x > room) scale = room / written.x;
    if (maxWidth() < NO_LIMIT) {
      high = written.y;
      const float excess = high * scale / rows;
      if (excess > 1.01f)
        Label::setMaxWidth(maxWidth() * std::sqrt(excess));  // smaller letters on fewer lines
      scale /= std::max(excess, 1.f);
    } else if (float larger = scaleOnLines(written, {room, rows}); larger > scale * WORTH_LINES) {
      setWordWrap(true);
      Label::setMaxWidth(room / larger);
    }
    setScale(scale);
    offset_.y = std::round(high * (1 - scale) / 2);
    Label::setY(wanted_.y + offset_.y);
  } else if (boxWidth_ > 0 && maxWidth() != boxWidth_ && (width() > boxWidth_ || maxWidth() < NO_LIMIT)) {
    setWordWrap(true);  // once for each text and box: a word may be wider than the box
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
