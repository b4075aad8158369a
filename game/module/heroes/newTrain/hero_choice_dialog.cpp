/*
 * Builds a dialog with a hero list above a foot that holds a text and a button. A subclass calls
 * offer() to set the filter and the words, and its confirm() receives the selection on a click.
 * buildFrame() creates the parts, so it must run before offer() and closeFrame().
 */
#include "game/module/heroes/newTrain/hero_choice_dialog.h"

#include "game/model/player_model_locator.h"

namespace game {

constexpr i32 WITH_RESERVE = 466, WITHOUT = 312, FOOT = 112;

HeroChoiceDialog::HeroChoiceDialog(Words title)
    : DialogFlat({.title = title, .width = 592, .height = WITH_RESERVE}) {}

void HeroChoiceDialog::buildFrame() {
  DialogFlat::buildFrame();
  heroes_ = put({26, 56}, make<GHerosSelectorGroup>());
  foot_ = addGroup({});
  foot_->addDivider({26, 0, 540});
  about_ =
      foot_->addLabel({26, 10, 540}, {}, {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});
  button_ = foot_->addButton({212, 42}, {}, [this] { confirm(heroes_->heroSelected()); },
                             {.name = "btn_chooseHero"});
}

void HeroChoiceDialog::offer(const GHerosSelector::Predicate& canBePicked, Words about, Words button) {
  heroes_->setValidPredicate(canBePicked);
  about_->setText(about.text());
  button_->setLabel(button.text());
  // The foot keeps its distance of 112 from the bottom: it starts at 354 in the high dialog and at
  // 200 in the low one.
  const i32 height = heroes_->isOpenWaitings() ? WITH_RESERVE : WITHOUT;
  background->setHeight(static_cast<float>(height));
  foot_->setY(static_cast<float>(height - FOOT));
}

void HeroChoiceDialog::closeFrame() {
  heroes_->clear();
  DialogFlat::closeFrame();
}

// The comparison is strict: at player level 30, a hero of level 29 passes and one of level 30 does
// not.
bool HeroChoiceDialog::isBelowHisLord(const UserHeroData& hero) {
  return hero.level < PlayerModelLocator::instance().level;
}

}  // namespace game
