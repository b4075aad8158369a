/*
 * Shows two hero selectors that behave as one choice: picking a hero in one list clears the other.
 * A derived class calls addSelectors first, since the selector pointers have no value before, then
 * offerHeroes to fill the lists, and reacts in onChoice by reading chosenHero.
 */
#pragma once
#include "game/component/dialog_flat.h"
#include "game/component/heros_selector.h"
#include "game/component/kit.h"
#include "game/net/message/hero_data.h"

namespace game {

// A dialog in which one hero is picked among those who fight and those who wait.
class OneHeroDialog : public DialogFlat {
 public:
  OneHeroDialog() : DialogFlat({.title = "NewTrainWindow.lblTitle", .width = 620, .height = 490}) {}

 protected:
  void addSelectors(const GHerosSelector::Predicate& fits = {}) {
    setTouchOutsideToClose(false);
    addLabel({40, 60, 540}, "common.fightingHeros", {.style = Looks::CAPTION});
    fighting_ = put({40, 86}, make<GHerosSelector>("hero_fighting", fits));
    addLabel({40, 212, 540}, "common.waitingHeros", {.style = Looks::CAPTION});
    waiting_ = put({40, 238}, make<GHerosSelector>("hero_waiting", fits));
    fighting_->listHeros->addEventListener(CHANGE, this, [this] { onChange(*fighting_, *waiting_); });
    waiting_->listHeros->addEventListener(CHANGE, this, [this] { onChange(*waiting_, *fighting_); });
  }

  // The heroes as they are now, with the one of that id picked.
  void offerHeroes(i32 heroID = 0) {
    // Both lists are refreshed before the search, so that indices refer to current heroes.
    // onChoice follows even if no id matched.
    for (GHerosSelector* selector : {fighting_, waiting_}) {
      selector->selectNone();
      selector->updateList();
      for (int index = 0; index < selector->getHeroCount(); ++index)
        if (selector->listHeros->dataProvider()->getItemAt(index).as<UserHeroData>()->heroID == heroID)
          selector->setSelectedIndex(index);
    }
    onChoice();
  }

  UserHeroData* chosenHero() const {
    return fighting_->selectedItem() ? fighting_->selectedItem() : waiting_->selectedItem();
  }
  virtual void onChoice() = 0;

 private:
  void onChange(GHerosSelector& changed, GHerosSelector& other) {
    // Clearing a list can itself report a change; without this check that report would clear the
    // hero just picked in the other list.
    if (changed.selectedIndex() < 0) return;
    other.selectNone();
    onChoice();
  }

  GHerosSelector *fighting_, *waiting_;
};

}  // namespace game
