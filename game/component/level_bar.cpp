/*
 * Draws progress through unevenly spaced levels as a bar of equal steps. stepShare() turns the
 * value into a fill between 0 and 1, and show() lines up knobs, numbers, icons and captions with
 * the step ends. These parts sit in parallel lists that only grow; surplus ones are hidden, so
 * show() can be repeated with other levels. An icon has to be set before the first show(), because
 * icons are created together with the numbers.
 */
#include "game/component/level_bar.h"

#include "framework/util/number_formatter.h"
#include "game/component/kit.h"

namespace game {

double stepShare(std::span<const double> levels, double reached) {
  double from = 0, passed = 0;
  for (double level : levels) {
    // Levels 10, 30, 100 with 20 reached: one step is passed and half of the next, so (1 + 0.5) /
    // 3 = 0.5. A level reached exactly counts as passed.
    if (level > reached)
      return (passed + (level > from ? (reached - from) / (level - from) : 0)) /
             static_cast<double>(levels.size());
    from = level;
    ++passed;
  }
  return levels.empty() ? 0 : 1;
}

LevelBar::LevelBar(float width, float height) : width_(width), bar_(addBar({0, 2, width, height})) {
  setSize(width, height + 34);
  bar_->setMaximum(1);
}

void LevelBar::show(const List<double>& levels, double value, const List<Text>& captions) {
  constexpr float TEXT = 100, KNOB = 20, ICON = 30;
  const float below = height() - 28;
  bar_->setValue(static_cast<float>(stepShare(levels, value)));
  while (numbers_.size() < levels.size()) {
    knobs_.push_back(addImage({0, (below - 2 - KNOB) / 2, KNOB, KNOB}, "milestone_knob"));
    if (!icon_.isNone()) icons_.push_back(addImage({0, below - 2, ICON, ICON}, icon_));
    for (auto* labels : {&numbers_, &captions_})
      labels->push_back(
          addLabel({0, below, TEXT, 28}, {}, {.align = Align::Center, .size = 20, .shrinks = true}));
  }
  for (std::size_t i = 0; i < numbers_.size(); ++i) {
    const bool isShown = i < levels.size(), hasCaption = i < captions.size();
    // The last level ends with the bar itself and needs no knob.
    knobs_[i]->setVisible(i + 1 < levels.size());
    numbers_[i]->setVisible(isShown);
    captions_[i]->setVisible(isShown && hasCaption);
    if (!icon_.isNone()) icons_[i]->setVisible(isShown);
    if (!isShown) continue;
    // With a width of 600 and three levels the steps end at 200, 400 and 600.
    const float end = width_ * (i + 1) / static_cast<float>(levels.size());
    knobs_[i]->setX(end - KNOB / 2);
    for (GLabel* label : {numbers_[i], captions_[i]}) {
      // Centres the text on the step end, but at most 10 points before the end of the bar: the
      // last one is centred at 590, not 600.
      label->setX(std::min(end, width_ - 10) - TEXT / 2);
      label->setColor(value >= levels[i] ? Ink::GOOD : Ink::CAPTION);
    }
    numbers_[i]->setY(hasCaption ? -HEADROOM : below);
    numbers_[i]->setText(NumberFormatter::formatRound(levels[i]));
    if (hasCaption) captions_[i]->setText(captions[i]);
    if (icon_.isNone()) continue;
    // Moves the number 15 points to the right of its centred place, making room for the icon in
    // front of it: for a step end at 200, x is 165 instead of 150.
    numbers_[i]->setX(std::min(end, width_ - 10) - (TEXT - ICON) / 2);
    numbers_[i]->validate();
    icons_[i]->setX(numbers_[i]->x() - ICON - 2);
  }
}

}  // namespace game
