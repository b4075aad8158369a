/*
 * Keeps a page index, the pager and the shown text in step, and raises CHANGE when the page really
 * changes.
 */
#include "game/module/heroes/hero/train_page_navigator.h"

#include <numeric>

namespace game {

// Needs at least one entry, as the first is shown at once.
TrainPageNavigator::TrainPageNavigator(List<Text> entries) : entries_(std::move(entries)) {
  addPanel({48, 2, 184, 42}, Panel::Inset);
  entry_ = addLabel({54, 10, 172}, entries_.front(),
                    {.style = Looks::VALUE, .align = Align::Center, .shrinks = true});
  pager_ = addPager({0, 0, 280}, [this](i32 page) { setCurPage(static_cast<std::size_t>(page)); });
  List<i32> pages(entries_.size());
  std::iota(pages.begin(), pages.end(), 0);
  pager_->setIds(std::move(pages), 0);
}

void TrainPageNavigator::setCurPage(std::size_t page) {
  // Setting the current page again ends here, without a second event.
  if (page == page_ || page >= entries_.size()) return;
  page_ = page;
  pager_->setCurrent(static_cast<i32>(page));
  entry_->setText(entries_[page]);
  dispatchEventWith(CHANGE);
}

}  // namespace game
