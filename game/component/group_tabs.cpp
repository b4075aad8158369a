#include "game/component/group_tabs.h"

#include "game/component/managers/window_manager.h"

namespace game {

GroupTabs::GroupTabs(Container* members, Direction direction, std::function<void(i32)> showing)
    : navigator_(make<ViewNavigator>(members)), showing_(std::move(showing)) {
  scroller->setScrollBarDisplayMode(ScrollBarMode::None);
  bar->setDirection(direction);
  bar->addEventListener(CHANGE, this, &GroupTabs::onSelected);
}

void GroupTabs::setDataProvider(const Ref<ObservableList>& items) {
  if (const auto& former = bar->dataProvider())
    for (auto listener : {&GroupTabs::registerMembers, &GroupTabs::keepSelection})
      former->removeEventListener(CHANGE, this, listener);
  items->addEventListener(CHANGE, this, &GroupTabs::registerMembers);
  bar->setDataProvider(items);
  // Added last, so that it is called after the tab bar has updated its tabs.
  items->addEventListener(CHANGE, this, &GroupTabs::keepSelection);
  registerMembers();
}

// Runs before the tab bar updates its tabs, because the bar would otherwise select the new last one.
void GroupTabs::registerMembers() {
  const ObservableList& items = *bar->dataProvider();
  const bool isLastGone =
      shownID_ != -1 && bar->selectedIndex() >= items.length() && items.getItemIndex(shownID_) < 0;
  if (isLastGone && items.length() > 0) bar->setSelectedIndex(0);
  for (const Value& item : items.data())
    navigator_->registView(item.toInt(),
                           [id = item.toInt()] { return Ref<Window>(WindowManager::getWindow(id)); });
}

void GroupTabs::keepSelection() {
  if (shownID_ == -1 || selectedID() == shownID_) return;
  int index = bar->dataProvider()->getItemIndex(shownID_);
  bar->setSelectedIndex(index >= 0 ? index : std::max(0, bar->selectedIndex()));
  if (selectedID() != shownID_) onSelected();
}

i32 GroupTabs::selectedID() const {
  int index = bar->selectedIndex();
  return index < 0 ? -1 : bar->dataProvider()->getItemAt(index).toInt();
}

void GroupTabs::open(const Value& memberID) {
  const ObservableList& items = *bar->dataProvider();
  if (items.length() == 0) return;
  i32 asked = memberID.toInt();
  int index = asked ? items.getItemIndex(asked) : 0;
  if (index >= 0 && index == bar->selectedIndex())
    showMember();
  else
    bar->setSelectedIndex(index);
}

void GroupTabs::clearSelection() {
  bar->setSelectedIndex(-1);
  bar->validate();
}

void GroupTabs::onSelected() {
  if (selectedID() != shownID_) showMember();
}

void GroupTabs::showMember() {
  if (i32 left = std::exchange(shownID_, selectedID()); left != shownID_) {
    // A member that is still loading or waiting for a reply would otherwise appear under another tab or in a
    // closed group.
    navigator_->resetActiving(left);
    if (showing_) showing_(shownID_);
  }
  if (shownID_ == -1) return;
  revealTab();
  if (!navigator_->isOpen(shownID_)) navigator_->setCurrentView(shownID_);
}

// Half of the neighbouring tab stays visible, as a hint that there are more.
void GroupTabs::revealTab() {
  scroller->validate();
  Button* tab = bar->tabAt(bar->selectedIndex());
  if (!tab) return;
  auto reveal = [](float position, float view, float begin, float length) {
    return std::min(std::max(position, begin + length * 1.5f - view), begin - length / 2);
  };
  Rect place = tab->bounds(bar);
  scroller->scrollToPosition(
      reveal(scroller->horizontalScrollPosition(), scroller->width(), place.x, place.width),
      reveal(scroller->verticalScrollPosition(), scroller->height(), place.y, place.height));
}

}  // namespace game
