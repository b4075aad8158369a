#include "game/component/group_tabs.h"

#include "game/common/managers/window_manager.h"

namespace game {

GroupTabs::GroupTabs(Container* members, TabBar* bar, std::function<void(i32)> showing)
    : bar_(bar), navigator_(make<ViewNavigator>(members)), showing_(std::move(showing)) {
  bar->addEventListener(CHANGE, this, &GroupTabs::onSelected);
}

void GroupTabs::setDataProvider(const Ref<ObservableList>& items) {
  items->addEventListener(CHANGE, this, &GroupTabs::registerMembers);
  bar_->setDataProvider(items);
  items->addEventListener(CHANGE, this, &GroupTabs::keepSelection);  // after the bar has changed its tabs
  registerMembers();
}

void GroupTabs::registerMembers() {
  for (const Value& item : bar_->dataProvider()->data())
    navigator_->registView(item.toInt(),
                           [id = item.toInt()] { return Ref<Window>(WindowManager::getWindow(id)); });
}

void GroupTabs::keepSelection() {
  if (shownID_ == -1 || selectedID() == shownID_) return;
  int index = bar_->dataProvider()->getItemIndex(shownID_);
  bar_->setSelectedIndex(index >= 0 ? index : std::max(0, bar_->selectedIndex()));
  if (selectedID() != shownID_) onSelected();
}

i32 GroupTabs::selectedID() const {
  int index = bar_->selectedIndex();
  return index < 0 ? -1 : bar_->dataProvider()->getItemAt(index).toInt();
}

void GroupTabs::open(const Value& record) {
  tabData_ = record["tabData"].as<ViewData>();
  const ObservableList& items = *bar_->dataProvider();
  if (items.length() == 0) return;
  i32 asked = record["selectedID"].toInt();
  int index = asked ? items.getItemIndex(asked) : 0;
  if (index == 0 && bar_->selectedIndex() == 0)
    showMember();
  else
    bar_->setSelectedIndex(index);
}

void GroupTabs::clearSelection() {
  bar_->setSelectedIndex(-1);
  bar_->validate();
}

void GroupTabs::onSelected() {
  if (selectedID() != shownID_) showMember();
}

void GroupTabs::showMember() {
  shownID_ = selectedID();
  if (showing_) showing_(shownID_);
  if (shownID_ == -1) return;
  bool isMeant = tabData_ && tabData_->viewID == shownID_;
  navigator_->showView(shownID_, isMeant ? tabData_->data() : Value());
}

}  // namespace game
