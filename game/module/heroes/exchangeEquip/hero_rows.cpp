/*
 * Joins two separate selectors, one for fighting heroes and one for the reserve, into a single
 * choice. A choice in one row clears the other and then calls onChoice, so at most one hero is
 * chosen.
 */
#include "game/module/heroes/exchangeEquip/hero_rows.h"

namespace game {

HeroRows::HeroRows(std::function<void()> onChoice) {
  constexpr float WIDTH = 600;
  addHeading({0, 0, WIDTH}, "common.fightingHeros");
  fighting_ = put({0, 36}, make<GHerosSelector>("hero_fighting", GHerosSelector::Predicate(), false, WIDTH));
  addHeading({0, 168, WIDTH}, "common.waitingHeros");
  waiting_ = put({0, 204}, make<GHerosSelector>("hero_waiting", GHerosSelector::Predicate(), false, WIDTH));
  for (auto [one, other] : {std::pair(fighting_, waiting_), std::pair(waiting_, fighting_)})
    one->listHeros->addEventListener(CHANGE, this, [one = one, other = other, onChoice] {
      // Clearing a row can raise CHANGE as well. Its negative index ends the handling here, so the
      // rows do not clear each other in turn.
      if (one->selectedIndex() < 0) return;
      other->selectNone();
      if (onChoice) onChoice();
    });
}

void HeroRows::offer(const GHerosSelector::Predicate& fits) {
  for (GHerosSelector* row : {fighting_, waiting_}) {
    row->updateList();
    row->setValidPredicate(fits);
    row->selectNone();
  }
}

void HeroRows::chooseFirst() {
  // The reserve is used only when nobody fights; with both empty nothing is chosen.
  GHerosSelector* row = fighting_->getHeroCount() > 0 ? fighting_ : waiting_;
  if (row->getHeroCount() > 0) row->setSelectedIndex(0);
}

UserHeroData* HeroRows::chosen() const {
  UserHeroData* hero = fighting_->selectedItem();
  return hero ? hero : waiting_->selectedItem();
}

}  // namespace game
