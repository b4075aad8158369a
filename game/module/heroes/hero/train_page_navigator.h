#pragma once
#include "game/component/kit.h"

namespace game {

// Switches between a few texts with two arrows, 280 points wide. Raises CHANGE.
class TrainPageNavigator final : public Group {
 public:
  explicit TrainPageNavigator(List<Text> entries);
  std::size_t curPage() const { return page_; }
  void setCurPage(std::size_t page);

 private:
  const List<Text> entries_;
  std::size_t page_ = 0;
  GLabel* entry_ = nullptr;
  Pager* pager_ = nullptr;
};

}  // namespace game
