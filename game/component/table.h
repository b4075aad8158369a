#pragma once
#include "game/component/g_list.h"
#include "game/component/group.h"
#include "game/net/family.h"

namespace game {

// The content of a cell: a text, a number, rewards, or one of the kinds below.
struct Cell {
  Cell(Text text = {}, TextColor color = {}) : text(std::move(text)), color(color) {}
  template <class N>
  requires std::is_arithmetic_v<N> Cell(N number) : text(numberToText(static_cast<double>(number))) {}
  Cell(List<BonusInfoData> rewards) : rewards(std::move(rewards)) {}
  static Cell place(i32 rank);  // with medals for the first three; 0 and below: "not ranked"
  // An icon and a text, for example a portrait or a flag.
  static Cell pictured(PictureSource picture, Text text, TextColor color = {});
  static Cell markup(Text text);

  Text text;
  TextColor color;
  float size = 0;  // of the letters; the table gives a column one that all its texts fit in
  PictureSource picture;
  List<BonusInfoData> rewards;
  i32 medal = 0;
  bool isMarkup = false;
};

// A column with rankings: {"rank.place", 1, placeOf(&RankData::rank)}.
template <class T, class N>
auto placeOf(N T::*rank) {
  return [rank](const T& item) { return Cell::place(item.*rank); };
}

// A column: its caption, its fraction of the width, and the field or function that returns the cells.
template <class T>
struct Column {
  template <class F>
  Column(Words caption, float share, F source)
      : caption(caption.text()),
        share(share),
        cell([source](const T& item) { return Cell(std::invoke(source, item)); }) {}
  Text caption;
  float share;
  std::function<Cell(const T&)> cell;
};

// The part of tables that does not depend on the record type.
class TableBase : public Group {
 public:
  struct Heading {
    Text caption;
    float share;
  };
  struct Line {
    List<Cell> cells;
    bool isOwn = false;
  };
  GList* list() const { return list_; }  // raises CHANGE when a row is selected

 protected:
  TableBase(Parts* view, Point size, const List<Heading>& headings, const TableLook& look);
  void setLines(List<Line> lines);
  void setOwnLine(std::optional<Line> line);

 private:
  class Row;
  const List<float> widths_;
  float rowHeight_ = 0;
  GLabel* ruler_ = addLabel({}, {}, {.hidden = true});  // measures texts
  GList* list_ = nullptr;
  Row* own_ = nullptr;
  GLabel* unranked_ = nullptr;
};

// A table of records: rankings, logs, reward tiers.
//   ranks_ = addTable<RankData>({20, 64, 700, 440},
//                               {{"rank.place", 1, placeOf(&RankData::rank)},
//                                {"rank.name", 2, &RankData::name},
//                                {"rank.kills", 2, [](const RankData& rank) { return rank.kills * 10; }}},
//                               {.ownRow = true});
//   ranks_->setItems(reply.ranks, [&](const RankData& rank) { return rank.name == player.name; });
//   ranks_->setOwn(reply.self);
template <class T>
class Table final : public TableBase {
 public:
  Table(Parts* view, Point size, List<Column<T>> columns, const TableLook& look)
      : TableBase(view, size, headingsOf(columns), look), columns_(std::move(columns)) {}

  // Rows for which isOwn returns true are highlighted.
  void setItems(const List<T>& items, const std::function<bool(const T&)>& isOwn = {}) {
    items_ = items;
    List<Line> lines;
    for (const T& item : items) lines.push_back(lineOf(item, isOwn && isOwn(item)));
    setLines(std::move(lines));
  }
  // Shows the player's own row below the list.
  void setOwn(const T& item) { setOwnLine(lineOf(item, true)); }
  void setOwn(const List<T>& oneOrNone) { oneOrNone.empty() ? clearOwn() : setOwn(oneOrNone.front()); }
  void clearOwn() { setOwnLine({}); }  // shows that the player is not ranked
  const T* chosen() const {
    int index = list()->selectedIndex();
    return index < 0 ? nullptr : &items_[index];
  }

 private:
  static List<Heading> headingsOf(const List<Column<T>>& columns) {
    List<Heading> headings;
    for (const auto& column : columns) headings.push_back({column.caption, column.share});
    return headings;
  }
  Line lineOf(const T& item, bool isOwn) const {
    Line line{.cells = {}, .isOwn = isOwn};
    for (const auto& column : columns_) line.cells.push_back(column.cell(item));
    return line;
  }
  const List<Column<T>> columns_;
  List<T> items_;
};

template <class T>
Table<T>* Parts::addTable(const Rect& at, std::initializer_list<Column<T>> columns, const TableLook& look) {
  return put(at, make<Table<T>>(this, Point{at.width, at.height}, List<Column<T>>(columns), look));
}

}  // namespace game
