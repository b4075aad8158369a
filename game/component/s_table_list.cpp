/*
 * Lays cards out in centred rows of five; flying_ is the index of the next card while the loop
 * runs, then the count of cards that have yet to land.
 */
#include "game/component/s_table_list.h"

#include "engine/tween/tween.h"

namespace game {

void STableList::fly(const List<Ref<DisplayObject>>& cards) {
  constexpr int COLUMNS = 5;
  hide();
  const int count = static_cast<int>(cards.size()), rows = (count + COLUMNS - 1) / COLUMNS;
  for (const Ref<DisplayObject>& card : cards) {
    const int row = flying_ / COLUMNS, inRow = std::min(COLUMNS, count - row * COLUMNS);
    put({}, card);
    card->setPivot(itemSize_.x / 2, itemSize_.y / 2);
    card->setAlpha(0);
    card->setScale(0.2f);
    // Of 7 cards, the second row holds 2, so index 5 gets (2 * 0 - 2 + 1) / 2 = -0.5 cell pitches
    // in x and index 6 gets 0.5.
    tween(card, 0.3)
        .delay(0.12 * flying_)
        .x((itemSize_.x + gap_.x) * static_cast<float>(2 * (flying_ % COLUMNS) - inRow + 1) / 2)
        .y((itemSize_.y + gap_.y) * static_cast<float>(2 * row - rows + 1) / 2)
        .alpha(1)
        .scale(1)
        .onComplete(this, &STableList::onLanded);
    ++flying_;
  }
}

void STableList::hide() {
  flying_ = 0;
  while (numChildren() > 0) removeChild(childAt(0), true);
}

void STableList::onLanded() {
  if (--flying_ == 0) landed();
}

}  // namespace game
