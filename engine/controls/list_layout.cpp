/*
 * Turns a number of items, a view and item sizes into positions. arrange() must run first: it
 * stores lanes, origin and page step, from which place() finds an item's rectangle and inView()
 * the items that touch an area. Calculations run along and across the direction of growth, and
 * turn() converts both ways. Equal items are placed by multiplication; otherwise starts_ holds
 * running sums.
 */
#include "engine/controls/list_layout.h"

namespace engine {
namespace {

// The number of tiles that fit side by side.
int fitting(float room, float tile, float gap, int count) {
  constexpr float ROUNDING = 0.01f;
  float pitch = tile + gap;
  // The last tile needs no gap after it, hence room + gap: room 320, tile 100 and gap 10 give 330
  // / 110 = 3. An infinite room returns here, before the conversion to int.
  if (pitch <= 0 || room + gap >= pitch * static_cast<float>(count)) return std::max(1, count);
  return std::max(1, static_cast<int>((room + gap + ROUNDING) / pitch));
}

float share(Align align) { return align == Align::Center ? 0.5f : align == Align::Right ? 1 : 0; }
float share(VerticalAlign align) {
  return align == VerticalAlign::Middle ? 0.5f : align == VerticalAlign::Bottom ? 1 : 0;
}

// The offset of an aligned block, in whole points; 0 if it fills the space or the space is infinite.
float spare(float room, float block, float share) {
  return std::isfinite(room) ? std::floor(std::max(0.f, room - block) * share) : 0;
}

}  // namespace

void ListLayout::arrange(int count, Point view, Point typical, const std::vector<float>& lengths) {
  count_ = count;
  if (useSquareTiles && isTiled()) typical.x = typical.y = std::max(typical.x, typical.y);
  tile_ = turn(typical);
  gap_ = turn({horizontalGap, verticalGap});
  Point padding{paddingLeft + paddingRight, paddingTop + paddingBottom};
  Point room{view.x - padding.x, view.y - padding.y}, turned = turn(room);
  lanes_ = isTiled() ? fitting(turned.y, tile_.y, gap_.y, count) : 1;
  linesOnPage_ = isTiled() && paging != Paging::None ? fitting(turned.x, tile_.x, gap_.x, count) : 0;
  // Rounds up: 7 items in 3 lanes need 3 lines.
  int lines = (count + lanes_ - 1) / lanes_;

  starts_.clear();
  bool uniform = isTiled() || std::all_of(lengths.begin(), lengths.end(),
                                          [&](float length) { return length == 0 || length == tile_.x; });
  if (!uniform) {
    starts_.push_back(0);
    // Unknown lengths count as typical. Lengths 50 and 0 with typical 40 and gap 10 give the
    // starts 0, 60, 110; the last entry lets place() derive the last length.
    for (int i = 0; i < count; ++i) {
      float length = static_cast<std::size_t>(i) < lengths.size() ? lengths[static_cast<std::size_t>(i)] : 0;
      starts_.push_back(starts_.back() + (length > 0 ? length : tile_.x) + gap_.x);
    }
  }

  auto span = [](int tiles, float tile, float gap) {
    return tiles > 0 ? static_cast<float>(tiles) * (tile + gap) - gap : 0;
  };
  float along =
      starts_.empty() ? span(linesOnPage_ ? linesOnPage_ : lines, tile_.x, gap_.x) : starts_.back() - gap_.x;
  Point block = turn({along, span(std::min(lanes_, count), tile_.y, gap_.y)});
  bool justified = isJustified() && std::isfinite(room.x);
  stretch_ = justified ? room.x : 0;
  if (justified) block.x = room.x;
  origin_ = {paddingLeft + spare(room.x, block.x, share(horizontalAlign)),
             paddingTop + spare(room.y, block.y, share(verticalAlign))};
  size_ = {block.x + padding.x, block.y + padding.y};
  pageStep_ = {};
  // pageStep_ stays zero for a single page, and inView() relies on that. Three pages in a view 300
  // wide make 300 + 2 * 300 = 900.
  if (linesOnPage_ && lines > linesOnPage_) {
    int pages = (lines + linesOnPage_ - 1) / linesOnPage_;
    pageStep_ = paging == Paging::Horizontal ? Point{view.x, 0} : Point{0, view.y};
    size_ = {view.x + pageStep_.x * static_cast<float>(pages - 1),
             view.y + pageStep_.y * static_cast<float>(pages - 1)};
  }
}

Rect ListLayout::place(int index) const {
  int line = index / lanes_, lane = index % lanes_, page = 0;
  if (linesOnPage_) page = line / linesOnPage_, line %= linesOnPage_;
  float along = static_cast<float>(line) * (tile_.x + gap_.x), length = tile_.x;
  if (!starts_.empty()) {
    auto at = static_cast<std::size_t>(index);
    along = starts_[at];
    length = starts_[at + 1] - starts_[at] - gap_.x;
  }
  Point corner = turn({along, static_cast<float>(lane) * (tile_.y + gap_.y)}), size = turn({length, tile_.y});
  return {origin_.x + corner.x + pageStep_.x * static_cast<float>(page),
          origin_.y + corner.y + pageStep_.y * static_cast<float>(page), stretch_ > 0 ? stretch_ : size.x,
          size.y};
}

ListLayout::Range ListLayout::inView(const Rect& area) const {
  Point origin = turn(origin_), near = turn({area.x, area.y}), far = turn({area.right(), area.bottom()});
  float from = near.x - origin.x, to = far.x - origin.x, pitch = tile_.x + gap_.x;
  Range range{0, count_};
  if (pageStep_ != Point{}) {
    // One of the two components is zero, so the sum is the step. Whole pages are returned: with
    // step 300, an area from 150 to 450 covers pages 0 and 1.
    float step = pageStep_.x + pageStep_.y;
    bool across = pageStep_.x > 0;
    float first = std::floor((across ? area.x : area.y) / step),
          last = std::ceil((across ? area.right() : area.bottom()) / step);
    int perPage = linesOnPage_ * lanes_;
    range = {static_cast<int>(first) * perPage, static_cast<int>(last) * perPage};
  } else if (!starts_.empty()) {
    auto begin = starts_.begin(), end = starts_.end() - 1;
    // Finds the first item that ends after `from`. With the starts 0, 60, 110 and gap 10, `from` =
    // 50 searches for an entry above 60 and yields item 1, as item 0 ends exactly at 50.
    range.begin = static_cast<int>(std::upper_bound(begin + 1, end + 1, from + gap_.x) - begin) - 1;
    range.end = static_cast<int>(std::lower_bound(begin, end, to) - begin);
  } else if (pitch > 0) {
    range.begin = (static_cast<int>(std::floor((from - tile_.x) / pitch)) + 1) * lanes_;
    range.end = static_cast<int>(std::ceil(to / pitch)) * lanes_;
  }
  range.begin = std::clamp(range.begin, 0, count_);
  range.end = std::clamp(range.end, range.begin, count_);
  return range;
}

}  // namespace engine
