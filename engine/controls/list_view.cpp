/*
 * Shows a list through a limited set of renderers that are reused while scrolling. arrange()
 * measures a typical item and computes the layout; showContent() then finds the visible range,
 * lets fill() assign renderers and learnLengths() correct assumed lengths, and repeats until
 * nothing changes or its passes are used up. renderers_ matches shown_ index by index, and spare_
 * holds the unused ones. List changes pass through onItems(), which keeps selection and known
 * lengths in step and mostly just marks work: stale_ asks for a new fill, renew_ for new data in
 * the visible renderers, moved_ for new positions.
 */
#include "engine/controls/list_view.h"

#include "engine/core/errors.h"
#include "engine/display/stage.h"

namespace engine {

void ListItemRenderer::setOwner(ListView* owner) { owner_ = owner; }

void ListItemRenderer::setData(Value data) {
  // A press that began on the former item must not trigger the new one.
  if (stage() && stage()->isTouched(*this) && !shows(data)) stage()->endPresses(*this);
  data_ = std::move(data);
  if (data_.isText()) setLabel(data_.toText());
  invalidate(INVALID_DATA);
}

void ListView::setItemRendererFactory(std::function<Ref<ListItemRenderer>()> factory) {
  factory_ = std::move(factory);
  dropRenderers();
  // Both were measured with the former renderers.
  lengths_.clear();
  typical_.reset();
}

void ListView::dropRenderers() {
  Filling filling(*this);
  viewPort().removeChildren(true);
  for (auto* all : {&renderers_, &spare_, &next_}) *all = std::vector<Ref<ListItemRenderer>>();
  // Has to be reset together with renderers_, because rendererAt() uses it to compute the index.
  shown_ = {};
  invalidate(INVALID_SIZE);
}

void ListView::rest() {
  dropRenderers();
  Scroller::rest();
}

void ListView::setDataProvider(Ref<ObservableList> items) {
  if (items_ == items) return;
  if (items_) items_->removeEventListener(LIST_CHANGE, this, &ListView::onItems);
  items_ = std::move(items);
  if (items_) items_->addEventListener(LIST_CHANGE, this, &ListView::onItems);
  rewind();
  ListChange all(ListEdit::Reset);
  onItems(all);
}

void ListView::onItems(ListChange& change) {
  auto at = static_cast<std::size_t>(std::max(change.index, 0));
  // Points to the item's known length, or to the end if none is stored.
  auto known = lengths_.begin() + static_cast<std::ptrdiff_t>(std::min(at, lengths_.size()));
  bool isOther = false;  // the selected item
  switch (change.edit) {
    case ListEdit::Reset:
      isOther = !selected_.empty() || selectedNext_ >= 0;
      selected_.clear();
      // Takes over the selection that replaceItems() has prepared, so that clearing and selecting
      // raise a single CHANGE.
      if (selectedNext_ >= 0) selected_.push_back(std::exchange(selectedNext_, -1));
      lengths_.clear();
      renew_ = true;
      break;
    case ListEdit::Added:
      // The comparison adds 0 or 1: with 1 and 3 selected, an item added at 2 makes it 1 and 4.
      for (int& index : selected_) index += index >= change.index;
      // 0 stands for unknown and keeps the later lengths with their items. An empty list of
      // lengths already means that none is known.
      if (!lengths_.empty()) lengths_.insert(known, 0);
      break;
    case ListEdit::Removed:
      isOther = std::erase(selected_, change.index) > 0;
      // With 1 and 3 selected, removing item 1 leaves 2 selected and raises CHANGE, since a
      // selected item is gone.
      for (int& index : selected_) index -= index > change.index;
      if (known != lengths_.end()) lengths_.erase(known);
      break;
    case ListEdit::Replaced:
    case ListEdit::Updated:
      // While a refill is pending, the renderers may no longer match the indices of the list, so
      // none is fed here.
      if (auto* renderer = stale_ || renew_ ? nullptr : rendererAt(change.index))
        feed(*renderer, change.index, true);
      return;
  }
  stale_ = true;
  invalidate(INVALID_SIZE);
  if (isOther) dispatchEventWith(CHANGE);
}

void ListView::refresh() {
  renew_ = true;
  invalidate(INVALID_SIZE);
}

// ---- visible items

Point ListView::arrange(Point view) {
  learnTypical(view.x - layout_.paddingLeft - layout_.paddingRight);
  layout_.arrange(count(), view, typical_.value_or(Point{}), lengths_);
  // showContent() places the visible items afterwards, even if the range stays the same.
  moved_ = true;
  Point size = layout_.size();
  bool down = layout_.growsDown(), paged = layout_.isTiled() && layout_.paging != ListLayout::Paging::None;
  // Items of size 0 that draw beyond it are completely visible at the end, too.
  if (typical_ && count() > 0)
    (down ? size.y : size.x) +=
        (down ? typical_->y : typical_->x) > 0 ? 0 : (down ? overhang_.y : overhang_.x);
  // Small excesses in width do not make a column scroll horizontally, nor those in height a row vertically.
  if (!paged && down && horizontalScrollPolicy() == ScrollPolicy::Auto) size.x = std::min(size.x, view.x);
  if (!paged && !down && verticalScrollPolicy() == ScrollPolicy::Auto) size.y = std::min(size.y, view.y);
  return size;
}

void ListView::learnTypical(float room) {
  if (typical_ || count() == 0 || !factory_) return;
  Filling filling(*this);
  // If no item is shown, renderers_ is empty, so this leaves at least one renderer in spare_ for
  // take().
  provide(1);
  Ref<ListItemRenderer> renderer = rendererAt(shown_.begin);
  bool isShown = renderer != nullptr;
  if (!isShown) feed(*(renderer = take()), 0, true);
  if (layout_.isJustified() && std::isfinite(room)) renderer->setWidth(room);
  renderer->validate();
  typical_ = Point{renderer->width(), renderer->height()};
  // The qualified call bypasses the override in Control, which reports just width() x height() and
  // would hide what is drawn beyond it.
  Rect drawn = renderer->Container::contentBounds({});
  overhang_ = {std::max(0.f, drawn.right() - typical_->x), std::max(0.f, drawn.bottom() - typical_->y)};
  // Goes to the back, where take() gets it first. If it then receives item 0 again, feed() need
  // not set the same data twice.
  if (!isShown) spare_.push_back(std::move(renderer));
}

void ListView::showContent() {
  if (filling_ || !factory_) return;
  Filling filling(*this);
  constexpr int PASSES = 8;  // items with other lengths than expected change what is visible
  for (int pass = 0; pass < PASSES; ++pass) {
    Rect area = viewArea();
    // Items may draw beyond their right and bottom edges, so one that ends shortly before the view
    // can still reach into it. The area grows to the left and top; its far edges stay.
    area = {area.x - overhang_.x, area.y - overhang_.y, area.width + overhang_.x, area.height + overhang_.y};
    ListLayout::Range range = virtual_ ? layout_.inView(area) : ListLayout::Range{0, count()};
    if (range == shown_ && !stale_ && !renew_ && !resized_) break;
    resized_ = false;
    // Prefers an item that was already visible, so that what the user sees does not jump when
    // lengths are learnt.
    int anchor = range.has(shown_.begin) ? shown_.begin : range.begin;
    fill(range);
    if (!learnLengths(anchor)) break;
  }
  if (std::exchange(moved_, false))
    for (int i = shown_.begin; i < shown_.end; ++i) place(i);
}

// Renderers of visible items are kept. The others are reused for items that have become visible.
void ListView::fill(ListLayout::Range range) {
  auto at = [](ListLayout::Range range, int index) { return static_cast<std::size_t>(index - range.begin); };
  provide(at(range, range.end));
  next_.clear();
  next_.resize(at(range, range.end));
  // From items 2 to 4 to items 4 to 6: renderer 4 moves to slot 0, those of 2 and 3 become spare,
  // and items 5 and 6 take them. provide() has ensured that there are enough.
  for (int i = shown_.begin; i < shown_.end; ++i) {
    auto& renderer = renderers_[at(shown_, i)];
    if (range.has(i))
      next_[at(range, i)] = std::move(renderer);
    else
      spare_.push_back(std::move(renderer));
  }
  std::swap(renderers_, next_);
  // Avoids allocations in later frames.
  for (auto* others : {&next_, &spare_}) others->reserve(renderers_.capacity());
  shown_ = range;
  // Cleared before feeding, so that a refresh() called meanwhile is kept for the next pass.
  bool again = std::exchange(renew_, false);
  stale_ = false;
  for (int i = range.begin; i < range.end; ++i) {
    auto& renderer = renderers_[at(range, i)];
    bool fresh = !renderer;
    if (fresh) renderer = take();
    feed(*renderer, i, again);
    if (fresh && !moved_) place(i);
  }
  // Renderers left over are hidden and let go of their data. Index -1 marks them as unused, so
  // this happens once.
  for (auto& renderer : spare_) {
    if (renderer->index() < 0) continue;
    renderer->setVisible(false);
    renderer->setIndex(-1);
    guarded([&] { renderer->setData({}); });
  }
}

// Creates missing renderers before anything is changed, because constructors may throw. The first renderer
// gets the first item, so that its images are loaded first.
void ListView::provide(std::size_t count) {
  for (std::size_t present = renderers_.size() + spare_.size(); present < count; ++present) {
    Ref<ListItemRenderer> renderer = factory_();
    renderer->setOwner(this);
    renderer->setVisible(false);
    renderer->addEventListener(TRIGGERED, this, &ListView::onItemTriggered);
    viewPort().addChildAt(renderer, 0);
    // take() removes from the back, so new renderers are handed out in the order of their
    // creation.
    spare_.insert(spare_.begin(), std::move(renderer));
  }
}

// Needs a spare renderer; callers run provide() first.
Ref<ListItemRenderer> ListView::take() {
  Ref<ListItemRenderer> renderer = std::move(spare_.back());
  spare_.pop_back();
  renderer->setVisible(true);
  return renderer;
}

void ListView::feed(ListItemRenderer& renderer, int index, bool again) {
  guarded([&] {
    const Value& item = items_->getItemAt(index);
    // Must be read before setIndex(). An unused renderer holds an empty value, which could equal
    // the item and would otherwise not be set.
    again |= renderer.index() < 0;
    if (renderer.index() != index) renderer.setIndex(index);
    if (again || !(renderer.data() == item)) renderer.setData(item);
    renderer.setSelected(std::find(selected_.begin(), selected_.end(), index) != selected_.end());
  });
}

void ListView::place(int index) {
  ListItemRenderer* renderer = rendererAt(index);
  Rect place = layout_.place(index);
  renderer->setPosition(place.x, place.y);
}

// Reads the lengths of items, which may differ in columns and rows. The item at `anchor` keeps its position.
bool ListView::learnLengths(int anchor) {
  if (layout_.isTiled()) return false;
  bool learnt = false;
  for (int i = shown_.begin; i < shown_.end; ++i) {
    ListItemRenderer* renderer = rendererAt(i);
    Rect place = layout_.place(i);
    // Comes before validate(), because the height may depend on the width, as with wrapped text.
    if (layout_.isJustified()) renderer->setWidth(place.width);
    renderer->validate();
    float length = layout_.growsDown() ? renderer->height() : renderer->width();
    // Differences below 0.01 are ignored, so that rounding does not cause further passes: 40.005
    // instead of 40 changes nothing, 52 is stored.
    if (length <= 0 || std::abs(length - (layout_.growsDown() ? place.height : place.width)) < 0.01f)
      continue;
    lengths_.resize(static_cast<std::size_t>(count()));
    lengths_[static_cast<std::size_t>(i)] = length;
    learnt = true;
  }
  if (!learnt) return false;
  // If an item above the anchor turns out 60 high instead of 40, the anchor moves down by 20, and
  // this difference is passed on to correct the scroll position.
  Rect before = layout_.place(anchor), view = viewArea();
  Point size = arrange({view.width, view.height});
  Rect after = layout_.place(anchor);
  correctContent(size, {after.x - before.x, after.y - before.y});
  return true;
}

void ListView::contentResized(DisplayObject* part) {
  // Size changes that filling itself causes are read by learnLengths() and must not start another
  // layout.
  if (filling_) return;
  resized_ = true;
  // Tiles share one size, so it is measured again. In columns and rows, resized_ makes
  // showContent() read the lengths once more.
  if (layout_.isTiled()) typical_.reset();
  Scroller::contentResized(part);
}

ListItemRenderer* ListView::rendererAt(int index) const {
  return shown_.has(index) ? renderers_[static_cast<std::size_t>(index - shown_.begin)].get() : nullptr;
}

void ListView::scrollToDisplayIndex(int index, double seconds) {
  validate();
  if (index < 0 || index >= count()) return;
  auto target = [&](float start, float length, float view) {
    // With a view of 300, an item at 650 snaps to floor(650 / 300) * 300 = 600. Without snapping,
    // an item 50 long is centred: 650 - 125 = 525.
    return snapToPages && view > 0 ? std::floor(start / view) * view : start - (view - length) / 2;
  };
  // the target moves when the lengths of items become known
  constexpr int TRIES = 5;
  Rect place, view = viewArea();
  for (int i = 0; i < TRIES && place != layout_.place(index); ++i) {
    place = layout_.place(index);
    scrollToPosition(target(place.x, place.width, view.width), target(place.y, place.height, view.height),
                     seconds);
  }
}

// ---- selection

const Value& ListView::selectedItem() const {
  // Gives the returned reference something lasting to refer to when nothing is selected.
  static const Value none;
  return selected_.empty() || !items_ ? none : items_->getItemAt(selected_.front());
}

std::vector<Value> ListView::selectedItems() const {
  std::vector<Value> items;
  for (int index : selected_) items.push_back(items_->getItemAt(index));
  return items;
}

void ListView::setSelectable(bool selectable) {
  selectable_ = selectable;
  if (!selectable) setSelectedIndex(-1);
}

void ListView::setSelectedIndex(int index) {
  setSelectedIndices(index < 0 ? std::vector<int>{} : std::vector{index});
}
void ListView::setSelectedItem(const Value& item) {
  setSelectedIndex(items_ ? items_->getItemIndex(item) : -1);
}

void ListView::setSelectedIndices(std::vector<int> indices) {
  std::erase_if(indices, [&](int index) { return index < 0 || index >= count(); });
  // The order counts, too: selectedItem() returns the first, so 1, 2 and 2, 1 are different
  // selections.
  if (selected_ == indices) return;
  selected_ = std::move(indices);
  for (int i = shown_.begin; i < shown_.end; ++i)
    rendererAt(i)->setSelected(std::find(selected_.begin(), selected_.end(), i) != selected_.end());
  dispatchEventWith(CHANGE);
}

void ListView::replaceItems(std::vector<Value> items, int selected) {
  // Stored before setData(), because onItems() picks it up at the reset. Index 5 with 3 items
  // becomes 2, and an empty list gives -1, no selection.
  selectedNext_ = std::min(selected, static_cast<int>(items.size()) - 1);
  items_->setData(std::move(items));
}

void ListView::onItemTriggered(Event& event) {
  auto* renderer = static_cast<ListItemRenderer*>(event.target);
  int index = renderer->index();
  if (!selectable_ || index < 0 || !items_) return;
  if (!renderer->shows(items_->getItemAt(index))) return;  // the next frame will show another item there
  if (!allowMultipleSelection) return setSelectedIndex(index);
  std::vector<int> picked = selected_;
  // Toggles the item: with 1 and 3 selected, triggering 3 leaves 1, and triggering 5 appends it.
  if (std::erase(picked, index) == 0) picked.push_back(index);
  setSelectedIndices(std::move(picked));
}

void ListView::dispose() {
  Scroller::dispose();
  renderers_.clear();
  spare_.clear();
  next_.clear();
  shown_ = {};
  items_ = nullptr;
  // Without a factory, showContent() and learnTypical() return at once.
  factory_ = nullptr;
}

}  // namespace engine
