#include "game/module/events/level_bar.h"

#include "framework/util/number_formatter.h"
#include "game/module/shops/discountShop/step_share.h"

namespace game {

LevelBar::LevelBar(float width) : width_(width), bar_(addBar({0, 2, width, 22})) {
  setSize(width, 56);
  bar_->setMaximum(1);
}

void LevelBar::show(const List<double>& levels, double value) {
  constexpr float kNumber = 90;
  bar_->setValue(static_cast<float>(stepShare(levels, value)));
  while (marks_.size() < levels.size())
    marks_.push_back(addLabel({0, 28, kNumber, 28}, {}, {.style = Looks::CAPTION, .align = Align::Center}));
  for (std::size_t i = 0; i < marks_.size(); ++i) {
    marks_[i]->setVisible(i < levels.size());
    if (i >= levels.size()) continue;
    const float end = width_ * static_cast<float>(i + 1) / static_cast<float>(levels.size());
    marks_[i]->setX(std::min(end, width_ - 10) - kNumber / 2);
    marks_[i]->setText(NumberFormatter::formatRound(levels[i]));
    marks_[i]->setColor(value >= levels[i] ? Ink::GOOD : Ink::CAPTION);
  }
}

}  // namespace game
