#pragma once
#include "engine/display/geometry.h"
#include "engine/text/text_format.h"

namespace engine {

// Computes the positions of list items. Only the positions of visible items are computed, so that long lists
// are cheap.
class ListLayout {
 public:
  enum class Kind : u8 {
    Vertical,    // from top to bottom
    Horizontal,  // from left to right
    TiledRows    // rows of equal tiles, from the left
  };
  enum class Paging : u8 { None, Horizontal, Vertical };  // for tiles: starts a new page when one is full

  Kind kind = Kind::Vertical;
  float horizontalGap = 0, verticalGap = 0;  // negative gaps overlap
  float paddingLeft = 0, paddingRight = 0, paddingTop = 0, paddingBottom = 0;
  // Alignment of the items in a larger view; Justify stretches the items of a column.
  Align horizontalAlign = Align::Left;
  VerticalAlign verticalAlign = VerticalAlign::Top;
  bool useSquareTiles = false;
  Paging paging = Paging::None;
  void setGap(float gap) { horizontalGap = verticalGap = gap; }

  // Computes the layout. Items have the typical size; in columns and rows each may have its own length (0:
  // not known yet). An infinite view has the size of the content.
  void arrange(int count, Point view, Point typical, const std::vector<float>& lengths);
  Point size() const { return size_; }
  Rect place(int index) const;
  struct Range {
    int begin = 0, end = 0;
    bool operator==(const Range&) const = default;
    bool has(int index) const { return index >= begin && index < end; }
  };
  Range inView(const Rect& area) const;

  bool isTiled() const { return kind == Kind::TiledRows; }
  bool isJustified() const { return kind == Kind::Vertical && horizontalAlign == Align::Justify; }
  bool growsDown() const { return kind != Kind::Horizontal; }

 private:
  // The layout is computed along the direction in which the list grows, and across it.
  Point turn(Point p) const { return growsDown() ? Point{p.y, p.x} : p; }  // x: along, y: across

  int count_ = 0;
  Point size_;
  Point tile_;    // x: along, y: across
  Point gap_;     // x: along, y: across
  Point origin_;  // of the first item, in stage directions
  int lanes_ = 1;
  int linesOnPage_ = 0;  // 0: a single endless page
  Point pageStep_;       // from one page to the next, in stage directions
  float stretch_ = 0;    // width of justified items
  // Positions along the list, only if the items differ; has one entry more than items.
  std::vector<float> starts_;
};

}  // namespace engine
