/*
 * Lays out a table as headings, a scrolling list and, if wanted, the player's own row below it.
 * Lines arrive as ready-made cells: setLines() first fixes one letter size for each column and
 * then passes them to the list, whose Row objects give each cell to a CellView. Rows are filled
 * again with other lines, so a CellView must also undo what its previous cell showed. The
 * headings, the rows and the measuring share widths_, which keeps the columns aligned.
 */
#include "game/component/table.h"

#include "game/component/bonus.h"

namespace game {
namespace {

constexpr float HEAD = 42, MARGIN = 6, OWN_CAPTION = 30, EDGE = 10;

float pictureSize(float rowHeight) { return std::min(rowHeight - 8, 64.f); }
// Where the text of a cell begins.
float textLeft(const Cell& cell, float rowHeight) {
  // The picture starts at 10, which leaves a gap of 6 before the text: a row height of 50 gives a
  // picture of 42 and text from 58.
  return cell.picture.isNone() ? EDGE : pictureSize(rowHeight) + 16;
}

// About how wide a text is: a Chinese character counts 2.
std::size_t lengthOf(const Text& text) {
  std::size_t length = 0;
  for (char each : text) {
    const auto byte = static_cast<u8>(each);
    // In UTF-8, bytes from 0x80 to 0xBF continue a character and add nothing; the first byte has
    // already counted for all of it. "Lv" and one Chinese character make 1 + 1 + 2 = 4.
    length += byte < 0x80 ? 1 : byte >= 0xC0 ? 2 : 0;
  }
  return length;
}

List<float> widthsOf(const List<TableBase::Heading>& headings, float width) {
  float shares = 0;
  for (const auto& heading : headings) shares += heading.share;
  List<float> widths;
  // Shares are relative and need not add up to 1: 688 points with shares 1, 2 and 2 give 137, 275
  // and 275. Rounding down keeps the sum within the width.
  for (const auto& heading : headings) widths.push_back(std::floor(width * heading.share / shares));
  return widths;
}

// A cell. It creates parts when its contents need them, and reuses them.
class CellView final : public Group {
 public:
  CellView(float width, float height) { setSize(width, height); }

  void show(const Cell& cell) {
    showPicture(cell);
    showRewards(cell.rewards);
    const float left = textLeft(cell, height());
    label_->setFontSize(cell.size > 0 ? cell.size : size_);
    label_->setPosition(left, 0);
    label_->setMaxWidth(width() - left - EDGE);
    label_->setMaxHeight(height());
    label_->setHAlign(cell.picture.isNone() ? Align::Center : Align::Left);
    label_->setIsHTML(cell.isMarkup);
    label_->setColor(cell.color.value.value_or(Ink::BODY));
    label_->setText(cell.text);
  }

 private:
  void showPicture(const Cell& cell) {
    PictureSource picture = cell.picture;
    // A medal replaces the cell's own picture.
    if (cell.medal > 0) picture = texture(PictureFamily{"paihangsz_", "paihangsz_1"}[cell.medal]);
    // Only a cell that never had an icon may stop here; an existing one has to be hidden, or it
    // would stay from the previous line.
    if (!icon_ && picture.isNone()) return;
    float size = pictureSize(height());
    if (cell.medal > 0) size = std::min(size, 44.f);
    if (!icon_) icon_ = addIcon({});
    icon_->setSize(size, size);
    icon_->setPosition(cell.medal > 0 ? std::floor((width() - size) / 2) : 10,
                       std::floor((height() - size) / 2));
    icon_->setVisible(!picture.isNone());
    icon_->setSource(std::move(picture));
  }

  void showRewards(const List<BonusInfoData>& rewards) {
    // An existing list is also given empty rewards, which clears those of the previous line.
    if (!rewards_ && rewards.empty()) return;
    if (!rewards_) rewards_ = addRewards({4, 5, width() - 8, height() - 10}, Align::Center);
    rewards_->setItems(rewards);
  }

  GLabel* label_ = addLabel({}, {}, {.shrinks = true});
  const float size_ = label_->fontSize();
  GIcon* icon_ = nullptr;
  GList* rewards_ = nullptr;
};

}  // namespace

class TableBase::Row final : public RowOf<Line> {
 public:
  Row(const List<float>& widths, Point size) {
    setSize(size.x, size.y);
    stripe_ = put({}, make<Quad>(size.x, size.y, Ink::BODY, 0.06f));
    lit_ = addPanel({0, 0, size.x, size.y}, Panel::Lit);
    float x = 0;
    for (float width : widths) {
      cells_.push_back(put({x, 0}, make<CellView>(width, size.y)));
      x += width;
    }
    addChoiceGlow();
  }
  void fill(const Line& line) override {
    stripe_->setVisible(index() % 2 == 1);
    lit_->setVisible(line.isOwn);
    // The line needs at least one cell for each width; Table::lineOf() makes one for each column.
    for (std::size_t i = 0; i < cells_.size(); ++i) cells_[i]->show(line.cells[i]);
  }

 private:
  Quad* stripe_ = nullptr;
  GImage* lit_ = nullptr;
  List<CellView*> cells_;
};

Cell Cell::place(i32 rank) {
  if (rank < 1) return {tr("kit.unranked"), Ink::HINT};
  // The number turns into a text cell through Cell's constructor for numbers.
  if (rank > 3) return rank;
  Cell cell;
  cell.medal = rank;
  return cell;
}

Cell Cell::pictured(PictureSource picture, Text text, TextColor color) {
  Cell cell(std::move(text), color);
  cell.picture = std::move(picture);
  return cell;
}

Cell Cell::markup(Text text) {
  Cell cell(std::move(text));
  cell.isMarkup = true;
  return cell;
}

TableBase::TableBase(Parts* view, Point size, const List<Heading>& headings, const TableLook& look)
    : Group(view), widths_(widthsOf(headings, size.x - 2 * MARGIN)) {
  setSize(size.x, size.y);
  addPanel({0, 0, size.x, size.y}, Panel::Inset);
  addPanel({2, 3, size.x - 4, HEAD - 4}, Panel::Band);
  Point row{size.x - 2 * MARGIN, look.rowHeight};
  float x = MARGIN;
  for (std::size_t i = 0; i < headings.size(); ++i) {
    addLabel({x, 2, widths_[i], HEAD - 2}, headings[i].caption,
             {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
    x += widths_[i];
  }

  // With a height of 440 and an own row of 50, bottom is 440 - 6 - 80 = 354, and the list gets the
  // 310 points from 44 down to there.
  float bottom = size.y - MARGIN - (look.ownRow ? row.y + OWN_CAPTION : 0);
  ListLook rows{.selectable = look.selectable, .bar = ScrollBarMode::Float, .empty = look.empty};
  list_ = put({MARGIN, HEAD + 2}, make<GList>(row.x, bottom - HEAD - 2, rows));
  // The factory holds copies of the widths and the row size, so it does not refer back to the
  // table.
  list_->setItemRendererFactory(
      [widths = widths_, row]() -> Ref<ListItemRenderer> { return make<Row>(widths, row); });
  rowHeight_ = row.y;
  if (!look.ownRow) return;

  addHeading({MARGIN, bottom, row.x, OWN_CAPTION}, look.ownCaption, Looks::CAPTION);
  Rect place{MARGIN, bottom + OWN_CAPTION, row.x, row.y};
  own_ = put(place, make<Row>(widths_, row));
  own_->setVisible(false);
  unranked_ = addLabel(place, look.unranked, {.style = Looks::HINT, .align = Align::Center, .hidden = true});
}

// The longest text decides for its column, or the letters would change their size from row to row. One that
// would make them too small has its lines to itself.
void TableBase::setLines(List<Line> lines) {
  constexpr float SMALLEST = 0.75f;
  for (std::size_t column = 0; column < widths_.size() && !lines.empty(); ++column) {
    const auto lengthIn = [column](const Line& line) {
      const Cell& cell = line.cells[column];
      // Tags would count as letters, so markup counts 0 and is the longest only where no other
      // cell has text.
      return cell.isMarkup ? 0 : lengthOf(cell.text);
    };
    // The estimate picks one text, and only that one is measured, which saves a layout for every
    // line.
    const Cell& longest = std::ranges::max_element(lines, {}, lengthIn)->cells[column];
    if (longest.isMarkup || longest.text.empty()) continue;
    ruler_->setText(longest.text);
    ruler_->validate();
    const float room = widths_[column] - textLeft(longest, rowHeight_) - EDGE - 4;
    const float share = room / std::max(ruler_->width(), 1.f);
    if (share >= 1 || share < SMALLEST) continue;
    // If 113 points are free and the text takes 130 at size 20, the share is 0.87 and the column
    // gets size 17. Columns skipped above keep 0, for which CellView uses its normal size.
    for (Line& line : lines) line.cells[column].size = std::floor(ruler_->fontSize() * share);
  }
  list_->setItems(lines);
}

void TableBase::setOwnLine(std::optional<Line> line) {
  // The own row and its "unranked" label exist only if the look asked for them, and they are
  // created together.
  if (!own_) return;
  own_->setVisible(line.has_value());
  unranked_->setVisible(!line);
  if (line) own_->fill(*line);
}

}  // namespace game
