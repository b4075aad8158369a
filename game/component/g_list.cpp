/*
 * Fills a list view with values while keeping the player's choice across replacements. A CHANGE
 * listener records the place and identity of the selected item; setValues passes the new items to
 * placeOfChoice, which finds that item again or picks a substitute. When values change outside of
 * user input, rows and actions whose meaning has shifted are quietened, so that a tap meant for
 * the former content does not count. Optional arrows turn pages and follow the scroll position.
 */
#include "game/component/g_list.h"

#include "engine/core/user_input.h"
#include "framework/core/model/model.h"
#include "game/component/window.h"

namespace game {
namespace {

// A tap on a row that will show another item would choose what the player has not seen there. Where the
// selected item is gone, the next one is selected without a tap.
void quietenChangedRows(const ListView& list, const std::vector<Value>& next, int selected,
                        Identity identityOf) {
  // Compares by place, so next must already contain its padding cells, and identityOf must accept
  // an empty Value.
  for (int i = 0; i < std::ssize(next); ++i) {
    const ListItemRenderer* row = list.rendererAt(i);
    // The row that is selected both before and after is left out, even if its item differs.
    if (!row || row->data().isNone() || (i == selected && i == list.selectedIndex())) continue;
    if (!(identityOf(row->data()) == identityOf(next[i]))) list.stage()->quieten(*row);
  }
}

}  // namespace

GList::GList(float width, float height, const ListLook& look)
    : identityOf_(look.keepsChoice), startsAnew_(look.startsAnew) {
  setSize(width, height);
  ListLayout& layout = editItemLayout();
  layout.kind = look.kind;
  layout.setGap(look.gap);
  if (look.pages || look.arrows) {
    snapToPages = true;
    if (layout.isTiled()) layout.paging = ListLayout::Paging::Horizontal;
  }
  if (look.fixed) {
    setHorizontalScrollPolicy(ScrollPolicy::Off);
    setVerticalScrollPolicy(ScrollPolicy::Off);
  }
  setScrollBarDisplayMode(look.bar);
  setSelectable(look.selectable);
  if (look.name) setName(look.name);
  // Gives the list an empty provider from the start, before the first setValues.
  setDataProvider(make<ObservableList>());
  // Rows that are paged with arrows also get it; other horizontal lists are only strips of rewards.
  if (!look.fixed && (layout.kind != ListLayout::Kind::Horizontal || look.arrows))
    saysWhenEmpty_ = look.empty.text();
  if (look.arrows) addArrows();
  if (look.arrows && layout.kind == ListLayout::Kind::Horizontal)
    layout.horizontalAlign = Align::Center;  // centres a few items between the arrows
  // Without an identity function there is no choice to keep, and neither listener below is needed.
  if (!identityOf_) return;
  isHarmless = true;
  addEventListener(CHANGE, this, [this] {
    // Losing the selection does not erase the recorded choice, so it can be found again after the
    // list was empty for a while.
    if (selectedItem().isNone()) return;
    isUnsure_ = false;
    choice_ = selectedIndex();
    chosenId_ = identityOf_(selectedItem());
  });
  // A tap on a row that an answer has just moved may mean either item, so none is selected.
  addEventListener(TOUCH, this, [this](TouchEvent& event) {
    // Looks only at cancelled touches that nothing else has taken and whose origin was quiet at
    // the time of the touch.
    const Touch* touch = event.getTouch(this, TouchPhase::Cancelled);
    const DisplayObject* touched = touch && !touch->isTaken ? touch->origin.get() : nullptr;
    if (!touched || !stage() || !stage()->isQuiet(*touched, *this, touch->time)) return;
    setSelectedIndex(-1);
    // Makes placeOfChoice select nothing on further answers until an item is selected again.
    isUnsure_ = true;
  });
}

void GList::quietenView() {
  // Climbs to the enclosing window, or to the topmost parent if there is none.
  const DisplayObject* view = this;
  while (view->parent() && !dynamic_cast<const Window*>(view)) view = view->parent();
  if (stage()) stage()->quietenActions(*view);
}

void GList::addArrows() {
  const char* pictures[2][2] = {{"arrow_left", "arrow_right"}, {"arrow_up", "arrow_down"}};
  for (std::size_t end : {0u, 1u}) {
    const char* picture = pictures[turnsDown()][end];
    arrows_[end] = add<GButton>();
    // The qualified call bypasses GButton::setName, which would register every list's arrows in
    // UIModelLocator under the same names.
    arrows_[end]->DisplayObject::setName(picture);
    StyleWather::styleButton(arrows_[end], StyleManager::resource, picture);
    arrows_[end]->addEventListener(TRIGGERED, this, [this, end] { turnPage(end == 0 ? -1 : 1); });
  }
  addEventListener(SCROLL, this, &GList::showArrows);
}

void GList::showArrows() {
  float position = turnsDown() ? verticalScrollPosition() : horizontalScrollPosition();
  float end = turnsDown() ? maxVerticalScrollPosition() : maxHorizontalScrollPosition();
  // The tolerance of 1 hides an arrow when only a fraction is left to scroll: with an end of 300,
  // the second arrow disappears above 299. If nothing can be scrolled, both are hidden.
  arrows_[0]->setVisible(end > 0 && position >= 1);
  arrows_[1]->setVisible(end > 0 && position <= end - 1);
}

void GList::turnPage(int step) {
  constexpr double SECONDS = 0.5;
  // Only the lower bound is enforced here; at the far end, showArrows hides the arrow that leads
  // further.
  if (turnsDown())
    scrollToPageIndex(0, std::max(verticalPageIndex() + step, 0), SECONDS);
  else
    scrollToPageIndex(std::max(horizontalPageIndex() + step, 0), 0, SECONDS);
}

void GList::layout() {
  ListView::layout();
  if (emptyLabel_) {
    emptyLabel_->setVisible(!dataProvider() || dataProvider()->length() == 0);
    emptyLabel_->setMaxWidth(width());
    emptyLabel_->setMaxHeight(height());
  }
  if (!arrows_[0]) return;
  constexpr float GAP = 4;
  // The width serves for both directions, so the pictures are taken as square. The arrows lie
  // outside the list: with a size of 40 and a list 300 wide, they start at -44 and 304.
  float size = arrows_[0]->width();
  Point middle{std::floor((width() - size) / 2), std::floor((height() - size) / 2)};
  if (turnsDown()) {
    arrows_[0]->setPosition(middle.x, -size - GAP);
    arrows_[1]->setPosition(middle.x, height() + GAP);
  } else {
    arrows_[0]->setPosition(-size - GAP, middle.y);
    arrows_[1]->setPosition(width() + GAP, middle.y);
  }
  // A new size or new items can change the scroll range, so the arrows are checked here as well as
  // on SCROLL.
  showArrows();
}

void GList::setValues(std::vector<Value> values, int cells) {
  // Must come before the padding, so that an empty cell is never picked as the last item.
  const int selected = identityOf_ ? placeOfChoice(values) : -1;
  if (cells > std::ssize(values)) values.resize(static_cast<std::size_t>(cells));
  // Padding cells count as content, so a padded list gets no label. The label is made once, and
  // layout shows or hides it from then on.
  if (values.empty() && !emptyLabel_ && !saysWhenEmpty_.empty()) {
    auto label =
        StyleManager::createLabelByStyle(Looks::BODY, saysWhenEmpty_, 0, 0, Ink::HINT, Align::Center);
    label->setTouchable(false);
    addChild(label);
    emptyLabel_ = label.get();
    invalidate(INVALID_SIZE);  // replacing an empty list by another empty list raises no change
  }
  if (!dataProvider()) setDataProvider(make<ObservableList>());
  const bool isAnswer = identityOf_ && stage() && !UserInput::current();
  // Has to run before replaceItems, while the rows still hold the data that the player saw.
  if (isAnswer) quietenChangedRows(*this, values, selected, identityOf_);
  // A copy, because the CHANGE listener can overwrite chosenId_ during the replacement. If the
  // choice has passed to another item, the actions of the whole view are quietened too.
  const Value before = chosenId_;
  replaceItems(std::move(values), selected);
  if (isAnswer && !before.isNone() && !(chosenId_ == before)) quietenView();
}

int GList::placeOfChoice(const std::vector<Value>& items) const {
  const int last = static_cast<int>(items.size()) - 1;
  // Nothing chosen yet: uses the starting place, limited to the last item. For an empty list, last
  // is -1, which selects nothing.
  if (choice_ < 0) return std::min(start_, last);
  if (isUnsure_ && !UserInput::current()) return -1;
  // If place 4 was chosen and four items remain, this tries place 3.
  const int place = std::min(choice_, last);
  // Its place comes first, because several items may have the same identity.
  if (chosenId_.isNone() || place < 0 || identityOf_(items[static_cast<std::size_t>(place)]) == chosenId_)
    return place;
  const auto kept = std::ranges::find(items, chosenId_, identityOf_);
  if (kept != items.end()) return static_cast<int>(kept - items.begin());
  // The chosen item is gone. Either the list returns to its starting place, which may mean no
  // selection, or the item now at the old place takes over.
  return startsAnew_ || start_ < 0 ? std::min(start_, last) : place;
}

void GList::reset() {
  stopScrolling();
  setSelectedIndex(-1);
  // With a negative choice_, placeOfChoice returns before it reads isUnsure_, so that flag needs
  // no reset here.
  choice_ = -1;
  chosenId_ = {};
  scrollToPosition(0, 0);
}

void GList::scrollToIndex(GList* list, std::string_view fieldName, const Value& value) {
  list->scrollToFirst([&](const Value& item) {
    // Models are read through their properties, other values by field; the list scrolls to the
    // first match and stays where it is without one.
    auto* model = item.as<framework::Model>();
    return (model ? model->getProperty(fieldName) : item[fieldName]) == value;
  });
}

void GList::scrollToFirst(const std::function<bool(const Value&)>& fits) {
  if (!dataProvider()) return;
  // The data includes padding cells, so fits may be called with an empty Value.
  const auto& items = dataProvider()->data();
  auto found = std::ranges::find_if(items, fits);
  if (found != items.end()) scrollToDisplayIndex(static_cast<int>(found - items.begin()));
}

}  // namespace game
