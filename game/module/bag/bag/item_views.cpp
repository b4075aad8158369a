/*
 * Turns the player's items into grid cells, filtered lists and a detail sheet, with helpers for
 * delayed refreshing and scrolling. Constructors build the controls once; later calls only change
 * their contents and visibility. In the bag window, a request marks the refresh as due, the
 * refresh asks the tabs for the matching items, and the grid receives them. The item selected
 * there goes to the sheet, which fills a header and the scrolling column beneath it.
 */
#include "game/module/bag/bag/item_views.h"

#include "game/component/item_descor.h"
#include "game/model/item_model_locator.h"

namespace game {

void Redraw::request() {
  isDue_ = true;
  invalidate(INVALID_DATA);
}

void Redraw::commitData() {
  // The flag is cleared before the work runs, so a request made during the work stays due.
  // Validation with nothing due skips the work.
  if (std::exchange(isDue_, false)) work_();
}

SmallItemRender::SmallItemRender()
    : GoodsCell(94), lock_(addImage({8, 8, 20, 24}, "lock_icon", {.hidden = true})) {}

void SmallItemRender::fill(CommonItem& item) {
  GoodsCell::fill(item);
  lock_->setVisible(isLocked(item));
}

void SmallItemRender::clear() {
  GoodsCell::clear();
  lock_->setVisible(false);
}

// The position of each label is the number that tabOf() returns for it, with 0 for all items.
// Reordering the labels means renumbering the constants there.
BagTabList::BagTabList(Chests chests, std::function<void()> onChoice)
    : chests_(chests),
      tabs_(addTabs({0, 0, 94, 42},
                    {"TeHuiShop.alllxs", "EquipCheck.equip", "CapitalType.TYPE_HERO",
                     "EquipmentWindow.cailiaos", "EquipmentWindow.baoxiangs", "EquipmentWindow.qita"},
                    std::move(onChoice))) {}

int BagTabList::tabOf(i32 itemType) const {
  constexpr int EQUIPMENT = 1, HERO = 2, MATERIALS = 3, CHESTS = 4, OTHER = 5;
  // clang-format off
  switch (itemType) {
    case 1: case 11: case 12: case 13: case 14: case 15: case 16: case 17: case 18: case 59: return EQUIPMENT;
    case 51: case 72: case 81: case 82: case 89: case 92: case 103: return HERO;
    case 52: case 55: case 57: case 58: case 60: case 91: case 104: return MATERIALS;
    case 73: case 83: case 84: case 86: case 88: case 90: case 102: return CHESTS;
    // Without a tab for all chests these items move to the last tab, so they can still be found
    // under a filter.
    case ItemType::BATCH_CHEST: return chests_ == Chests::All ? CHESTS : OTHER;
    default: return OTHER;
  }
  // clang-format on
}

// Tab 0 returns the argument itself; other tabs overwrite chosen_. With tab 2 selected, an item of
// type 72 is kept and one of type 73, which belongs to tab 4, is left out.
const Items& BagTabList::shanxuan(const Items& items) {
  const int curType = tabs_->selectedIndex();
  if (curType == 0) return items;
  return chosen_ = itemsWith(items, [&](const CommonItem& item) { return tabOf(item.itemType) == curType; });
}

ItemSheet::ItemSheet(float height, float foot, float width) {
  addPanel({0, 0, width, height}, Panel::Raised);
  head_ = addGroup({16, 14}, {.hidden = true});
  icon_ = head_->addItem({0, 0, 84, 84});
  icon_->setTouchable(false);
  auto* lines = head_->addColumn({96, 6}, {.gap = 4});
  name_ = lines->addLabel({.width = width - 128}, {}, {.style = Looks::NAME, .shrinks = true});
  attributes_ = lines->addLabel({.width = width - 128}, {}, {.style = Looks::SMALL, .size = 18});
  head_->addDivider({0, 92, width - 32});
  details_ = addScrollingColumn(*this, {16, 116, width - 24, height - foot - 122}, 6);
  // addScrollingColumn() returns the inner column, so its scroller is fetched as the last child.
  // Nothing may be added to the sheet between these two calls.
  scroller_ = static_cast<ScrollContainer*>(childAt(numChildren() - 1));
  descor_ = details_->put(NEXT, make<ItemDescor>(0.f, 0.f, width - 36, 18.f));
  nothing_ = addLabel({16, 0, width - 32, height - foot}, "EquipmentWindow.noneSelected",
                      {.color = Ink::HINT, .align = Align::Center});
}

void ItemSheet::describe(CommonItem* item) {
  // Compared before item_ is replaced: another item starts at the top, while a new description of
  // the same object keeps the reading position.
  if (item != item_.get()) scroller_->scrollToPosition(0, 0);
  item_ = item;
  if (item) subject_.turnTo(item->uuid, {this});
  head_->setVisible(item);
  details_->setVisible(item);
  nothing_->setVisible(!item);
  if (!item) return descor_->setSource(nullptr);
  const ItemKind kind = ItemModelLocator::getItemType(*item);
  const bool isPiece = kind == ItemKind::TYPE_EQUIP || kind == ItemKind::TYPE_ADORN;
  const bool hasQuality = isPiece || kind == ItemKind::TYPE_SUIT || kind == ItemKind::TYPE_TREASURE;
  const u32 color = hasQuality ? ColorUtil::getColorByQuality(item->rarity) : Ink::TITLE;
  icon_->show(Goods(*item));
  showHead(item->name, isPiece ? ItemModelLocator::getAttributeString(*item) : Text(), color);
  // Has to follow showHead(), which sets the alignment back to left on each call.
  if (!isPiece) name_->setHAlign(Align::Center);
  // Attributes that do not fit into the header are shown below.
  constexpr float ROOM = 56;
  // A text 60 high exceeds the 56 available, so it is cleared here and the descriptor omits only
  // the name. If it fits, the descriptor omits the attributes too.
  const bool fits = attributes_->Aheight() <= ROOM;
  if (!fits) attributes_->setText({});
  descor_->omit(isPiece && fits ? ItemDescor::Omitted::NameAndAttributes : ItemDescor::Omitted::Name);
  descor_->setSource(item);
}

void ItemSheet::showHead(const Text& name, const Text& line, u32 color) {
  name_->setText(name);
  name_->setColor(color);
  name_->setHAlign(Align::Left);
  attributes_->setText(line);
  attributes_->setColor(color);
}

ScrollArrows::ScrollArrows(GList* list, float slack, bool scrolls) : list_(list), slack_(slack) {
  constexpr float SIZE = 36;
  constexpr double SECONDS = 0.2;
  const float x = (list->width() - SIZE) / 2;
  up_ = addPictureButton({x, -SIZE / 2, SIZE, SIZE}, "arrow_up",
                         [=] { list->scrollToPosition(0, 0, SECONDS); });
  down_ = addPictureButton({x, list->height() - SIZE / 2, SIZE, SIZE}, "arrow_down",
                           [=] { list->scrollToPosition(0, list->maxVerticalScrollPosition(), SECONDS); });
  setTouchable(scrolls);
  list->addEventListener(SCROLL, this, &ScrollArrows::update);
}

void ScrollArrows::layout() {
  Group::layout();
  update();
}

void ScrollArrows::update() {
  // The list has to be up to date before its end is read, or the arrows would follow the old rows.
  list_->validate();
  const float position = list_->verticalScrollPosition(), end = list_->maxVerticalScrollPosition();
  down_->setVisible(end > slack_ && position <= slack_);
  // With slack 10 and end 200, the down arrow shows at positions 0 to 10 and the up arrow from
  // 190. The test against slack_ keeps both from showing in a short list: at position 8 of 15 only
  // the down arrow appears.
  up_->setVisible(end > slack_ && position > slack_ && position >= end - slack_);
}

Group* addScrollingColumn(Parts& view, const Rect& at, float gap) {
  auto scroller = make<ScrollContainer>();
  scroller->setSize(at.width, at.height);
  scroller->setHorizontalScrollPolicy(ScrollPolicy::Off);
  view.put(at, scroller);
  auto column = make<Group>(&view, Group::Flow::Down, GroupLook{.gap = gap});
  scroller->addChild(column);
  return column.get();
}

bool isLocked(const CommonItem& item) {
  // The lock state is stored under a different key for LOCKABLE items than for the others.
  return item.extraInfo[item.itemType == ItemType::LOCKABLE ? "isLock" : "equipLock"].toBool();
}

void showName(GLabel* label, const CommonItem& item) {
  label->setText(item.name);
  label->setColor(ColorUtil::getColorByQuality(item.rarity));
}

}  // namespace game
