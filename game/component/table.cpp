#include "game/component/table.h"

#include "game/component/bonus.h"

namespace game {
namespace {

constexpr float HEAD = 42, MARGIN = 6, OWN_CAPTION = 30;

// One cell; it makes the parts that its contents have needed so far.
class CellView final : public Group {
 public:
  CellView(float width, float height) { setSize(width, height); }

  void show(const Cell& cell) {
    showPicture(cell);
    showRewards(cell.rewards);
    constexpr float EDGE = 10;
    float left = cell.picture.isNone() ? EDGE : pictureSize() + 16;
    label_->setPosition(left, 0);
    label_->setMaxWidth(width() - left - EDGE);
    label_->setMaxHeight(height());
    label_->setHAlign(cell.picture.isNone() ? Align::Center : Align::Left);
    label_->setIsHTML(cell.isMarkup);
    label_->setColor(cell.color.value.value_or(Ink::BODY));
    label_->setText(cell.text);
  }

 private:
  float pictureSize() const { return std::min(height() - 8, 64.f); }

  void showPicture(const Cell& cell) {
    PictureSource picture = cell.picture;
    if (cell.medal > 0) picture = texture(PictureFamily{"paihangsz_", "paihangsz_1"}[cell.medal]);
    if (!icon_ && picture.isNone()) return;
    float size = cell.medal > 0 ? std::min(pictureSize(), 44.f) : pictureSize();
    if (!icon_) icon_ = addIcon({});
    icon_->setSize(size, size);
    icon_->setPosition(cell.medal > 0 ? std::floor((width() - size) / 2) : 10,
                       std::floor((height() - size) / 2));
    icon_->setVisible(!picture.isNone());
    icon_->setSource(std::move(picture));
  }

  void showRewards(const List<BonusInfoData>& rewards) {
    if (!rewards_ && rewards.empty()) return;
    if (!rewards_) rewards_ = addRewards({4, 5, width() - 8, height() - 10}, Align::Center);
    rewards_->setItems(rewards);
  }

  GLabel* label_ = addLabel({}, {}, {.shrinks = true});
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
    for (std::size_t i = 0; i < cells_.size(); ++i) cells_[i]->show(line.cells[i]);
  }

 private:
  Quad* stripe_;
  GImage* lit_;
  List<CellView*> cells_;
};

Cell Cell::place(i32 rank) {
  if (rank < 1) return {tr("kit.unranked"), Ink::HINT};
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
    : Group(view) {
  setSize(size.x, size.y);
  addPanel({0, 0, size.x, size.y}, Panel::Inset);
  addPanel({2, 3, size.x - 4, HEAD - 4}, Panel::Band);
  Point row{size.x - 2 * MARGIN, look.rowHeight};
  float shares = 0;
  for (const Heading& heading : headings) shares += heading.share;
  List<float> widths;
  float x = MARGIN;
  for (const Heading& heading : headings) {
    widths.push_back(std::floor(row.x * heading.share / shares));
    addLabel({x, 2, widths.back(), HEAD - 2}, heading.caption,
             {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
    x += widths.back();
  }

  float bottom = size.y - MARGIN - (look.ownRow ? row.y + OWN_CAPTION : 0);
  ListLook rows{.selectable = look.selectable, .bar = ScrollBarMode::Float, .empty = look.empty};
  list_ = put({MARGIN, HEAD + 2}, make<GList>(row.x, bottom - HEAD - 2, rows));
  list_->setItemRendererFactory([=]() -> Ref<ListItemRenderer> { return make<Row>(widths, row); });
  if (!look.ownRow) return;

  addHeading({MARGIN, bottom, row.x, OWN_CAPTION}, look.ownCaption, Looks::CAPTION);
  Rect place{MARGIN, bottom + OWN_CAPTION, row.x, row.y};
  own_ = put(place, make<Row>(widths, row));
  own_->setVisible(false);
  unranked_ = addLabel(place, look.unranked, {.style = Looks::HINT, .align = Align::Center, .hidden = true});
}

void TableBase::setOwnLine(std::optional<Line> line) {
  if (!own_) return;
  own_->setVisible(line.has_value());
  unranked_->setVisible(!line);
  if (line) own_->fill(*line);
}

}  // namespace game
