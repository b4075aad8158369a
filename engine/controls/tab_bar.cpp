/*
 * Keeps a row or column of buttons in step with a list. onItems() corrects the selected index as
 * soon as the list changes, but the buttons follow later in commitData(), so until then tabs_ can
 * still reflect the former items. Equal items keep their buttons across changes. measure() and
 * layout() apply the same rule for gaps and hidden tabs and have to be changed together.
 */
#include "engine/controls/tab_bar.h"

#include "engine/core/user_input.h"

namespace engine {

void TabBar::setDataProvider(Ref<ObservableList> items) {
  if (items_ == items) return;
  if (items_) items_->removeEventListener(LIST_CHANGE, this, &TabBar::onItems);
  items_ = std::move(items);
  if (items_) items_->addEventListener(LIST_CHANGE, this, &TabBar::onItems);
  // Treated like a reset of the list, which drops a selection beyond the new end; without a list
  // it becomes -1.
  ListChange all(ListEdit::Reset);
  onItems(all);
}

// Keeps the selected item selected. If it was removed, its neighbour is selected.
void TabBar::onItems(ListChange& change) {
  invalidate(INVALID_DATA);
  int last = items_ ? items_->length() - 1 : -1;
  // With item 2 selected, an insertion at 2 moves the selection to 3, and a removal at 0 moves it
  // to 1.
  if (change.edit == ListEdit::Added && change.index <= selected_) ++selected_;
  if (change.edit == ListEdit::Removed && change.index < selected_) --selected_;
  bool gone = change.edit == ListEdit::Removed && change.index == selected_;
  if (!gone && selected_ <= last) return;
  // If the selected item was removed, the index stays and now means the following item, or steps
  // back if it was the last. CHANGE is raised even if the number is the same, because the item
  // differs.
  selected_ = std::min(selected_, last);
  dispatchEventWith(CHANGE);
}

void TabBar::setSelectedIndex(int index) {
  // An index past the end, or a missing list, clears the selection.
  index = items_ && index < items_->length() ? std::max(index, -1) : -1;
  if (assign(selected_, index, INVALID_STYLE)) dispatchEventWith(CHANGE);
}

Button* TabBar::tabAt(int index) const {
  return index >= 0 && static_cast<std::size_t>(index) < tabs_.size()
             ? tabs_[static_cast<std::size_t>(index)].button.get()
             : nullptr;
}

void TabBar::onTriggered(Event& event) {
  for (int i = 0; i < static_cast<int>(tabs_.size()); ++i) {
    if (tabAt(i) != static_cast<Button*>(event.target)) continue;
    if (i != selected_) ++UserInput::choices;
    return setSelectedIndex(i);
  }
}

void TabBar::commitData() {
  if (isInvalid(INVALID_DATA)) {
    std::vector<Tab> former = std::move(tabs_);
    tabs_.clear();
    for (int i = 0; items_ && i < items_->length(); ++i) {
      const Value& item = items_->getItemAt(i);
      auto same =
          std::find_if(former.begin(), former.end(), [&](const Tab& tab) { return tab.item == item; });
      if (same != former.end()) {
        tabs_.push_back(std::move(*same));
        // Each former tab can be claimed once, so duplicate items get a button each. What remains
        // in former is removed below.
        former.erase(same);
        continue;
      }
      Ref<Button> button = factory_ ? factory_() : make<Button>();
      button->styleNames.add(TAB_BAR_TAB);
      if (fill_)
        fill_(button, item);
      else
        button->setLabel(item.toText());
      button->addEventListener(TRIGGERED, this, &TabBar::onTriggered);
      tabs_.push_back({item, button});
      addChild(button);
    }
    for (const Tab& tab : former) tab.button->removeFromParent(true);
  }
  // Runs even if the items are unchanged, since the selection can change alone.
  for (std::size_t i = 0; i < tabs_.size(); ++i)
    tabs_[i].button->setSelected(static_cast<int>(i) == selected_);
}

Point TabBar::measure() {
  Point size;
  for (const Tab& tab : tabs_) {
    if (!tab.button->visible()) continue;
    tab.button->validate();
    // The first visible tab gets no gap: widths of 50 and 60 with a gap of 5 give 115.
    float gap = size == Point{} ? 0 : gap_, width = tab.button->width(), height = tab.button->height();
    size = direction_ == Direction::Horizontal ? Point{size.x + gap + width, std::max(size.y, height)}
                                               : Point{std::max(size.x, width), size.y + gap + height};
  }
  return size;
}

void TabBar::layout() {
  float at = 0;
  for (const Tab& tab : tabs_) {
    if (!tab.button->visible()) continue;
    bool across = direction_ == Direction::Horizontal;
    tab.button->setPosition(across ? at : 0, across ? 0 : at);
    at += (across ? tab.button->width() : tab.button->height()) + gap_;
  }
}

}  // namespace engine
