/*
 * Draws progress through rising levels as one bar with a label at the end of each stretch. show()
 * can be called again with other data: it adds missing labels, reuses the old ones and hides the
 * surplus. Both label lists grow together, so one index fits both.
 */
#include "game/module/events/level_bar.h"

#include "framework/util/number_formatter.h"
#include "game/module/shops/discountShop/step_share.h"

namespace game {

LevelBar::LevelBar(float width, float height) : width_(width), bar_(addBar({0, 2, width, height})) {
  setSize(width, height + 34);
  bar_->setMaximum(1);
}

void LevelBar::show(const List<double>& levels, double value, const List<Text>& captions) {
  constexpr float kText = 100;
  const float below = height() - 28;
  bar_->setValue(static_cast<float>(stepShare(levels, value)));
  while (numbers_.size() < levels.size())
    for (auto* labels : {&numbers_, &captions_})
      labels->push_back(
          addLabel({0, below, kText, 28}, {}, {.align = Align::Center, .size = 20, .shrinks = true}));
  for (std::size_t i = 0; i < numbers_.size(); ++i) {
    const bool isShown = i < levels.size(), hasCaption = i < captions.size();
    numbers_[i]->setVisible(isShown);
    captions_[i]->setVisible(isShown && hasCaption);
    if (!isShown) continue;
    // With a width of 766 and five levels, the second stretch ends at 766 * 2 / 5 = 306.4.
    const float end = width_ * static_cast<float>(i + 1) / static_cast<float>(levels.size());
    for (GLabel* label : {numbers_[i], captions_[i]}) {
      // Centres the label on that end. The last one is held 10 further left, at 756 - 50 = 706.
      label->setX(std::min(end, width_ - 10) - kText / 2);
      label->setColor(value >= levels[i] ? Ink::GOOD : Ink::CAPTION);
    }
    numbers_[i]->setY(hasCaption ? -HEADROOM : below);
    numbers_[i]->setText(NumberFormatter::formatRound(levels[i]));
    if (hasCaption) captions_[i]->setText(captions[i]);
  }
}

}  // namespace game
