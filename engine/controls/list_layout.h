#pragma once
#include "engine/display/geometry.h"
#include "engine/text/text_format.h"

namespace engine {

// Where the items of a list stand. Places follow from a few numbers, so that a list of thousands asks only
// for those in view.
class ListLayout {
 public:
  enum class Kind : u8 {
    Vertical,     // one below the other
    Horizontal,   // one beside the other
    TiledRows,    // rows of equal tiles, filled from the left
    TiledColumns  // columns of equal tiles, filled from the top
  };
  enum class Paging : u8 { None, Horizontal, Vertical };  // of tiles: a new page begins where one is full

  Kind kind = Kind::Vertical;
  float horizontalGap = 0, verticalGap = 0;  // negative ones overlap
  float paddingLeft = 0, paddingRight = 0, paddingTop = 0, paddingBottom = 0;
  Align horizontalAlign = Align::Left;  // of the items in a larger view; Justify stretches them in a column
  VerticalAlign verticalAlign = VerticalAlign::Top;
  bool useSquareTiles = false;
  Paging paging = Paging::None;
  void setGap(float gap) { horizontalGap = verticalGap = gap; }

  // Works the places out. Items are as large as the typical one; in a column or row each may have a length of
  // its own (0 where it is not known yet). An infinite view is as large as the content.
  void arrange(int count, Point view, Point typical, const std::vector<float>& lengths);
  Point size() const { return size_; }
  Rect place(int index) const;
  struct Range {
    int begin = 0, end = 0;
    bool operator==(const Range&) const = default;
    bool has(int index) const { return index >= begin && index < end; }
  };
  Range inView(const Rect& area) const;

  bool isTiled() const { return kind >= Kind::TiledRows; }
  bool isJustified() const { return kind == Kind::Vertical && horizontalAlign == Align::Justify; }
  bool growsDown() const { return kind == Kind::Vertical || kind == Kind::TiledRows; }

 private:
  // Everything is worked out along the direction in which the list grows, and across it.
  Point turn(Point p) const { return growsDown() ? Point{p.y, p.x} : p; }  // x: along, y: across

  int count_ = 0;
  Point size_;
  Point tile_;    // along, across
  Point gap_;     // along, across
  Point origin_;  // of the first item, in x and y
  int lanes_ = 1;
  int linesOnPage_ = 0;        // 0: one endless page
  Point pageStep_;             // from one page to the next, in x and y
  float stretch_ = 0;          // the width of justified items
  std::vector<float> starts_;  // along, only when items differ; one more than items
};

}  // namespace engine
