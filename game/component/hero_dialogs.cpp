/*
 * Builds dialogs in which the player selects a hero and confirms. The frame must be built before
 * heroes are offered, because offering fills the parts made there and adapts the height. The
 * second dialog adds a button to take something off. It remembers the wearer's ID and, when the
 * selection changes, shows either that button or the one to confirm, which share the same place.
 */
#include "game/component/hero_dialogs.h"

#include "game/model/player_model_locator.h"

namespace game {

constexpr float FOOT = 112, LISTS = 540;
constexpr Rect BUTTON{186, 42};

HeroChoiceDialog::HeroChoiceDialog(Words title, i32 width, i32 height)
    : DialogFlat({.title = title, .width = width, .height = height}) {}

void HeroChoiceDialog::buildFrame() {
  DialogFlat::buildFrame();
  // Centres the lists: with the default width of 620 this is (620 - 540) / 2 = 40.
  const float edge = (static_cast<float>(m_width) - LISTS) / 2;
  heroes_ = put({edge, 50}, make<GHerosSelectorGroup>(LISTS));
  foot_ = addGroup({edge, 0});
  foot_->addDivider({0, 0, LISTS});
  about_ =
      foot_->addLabel({0, 10, LISTS}, {}, {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});
  button_ =
      foot_->addButton(BUTTON, {}, [this] { confirm(heroes_->heroSelected()); }, {.name = "btn_chooseHero"});
}

void HeroChoiceDialog::offer(const GHerosSelector::Predicate& canBePicked, Words about, Words button) {
  heroes_->offer(canBePicked);
  about_->setText(about.text());
  button_->setLabel(button.text());
  // Without the reserve row the dialog is lower by exactly that row, and the foot moves up with
  // the lower edge.
  const float height =
      static_cast<float>(m_height) - (heroes_->isOpenWaitings() ? 0 : GHerosSelectorGroup::ROW);
  background->setHeight(height);
  foot_->setY(height - FOOT);
}

void HeroChoiceDialog::closeFrame() {
  heroes_->clear();
  DialogFlat::closeFrame();
}

bool HeroChoiceDialog::isBelowHisLord(const UserHeroData& hero) { return hero.level < player().level; }

void WearerDialog::buildFrame() {
  HeroChoiceDialog::buildFrame();
  takeOff_ = foot_->addButton(BUTTON, {}, [this] { takeOff(); }, {.style = Looks::SECOND_BUTTON});
  heroes_->addEventListener(CHANGE, this, &WearerDialog::showChoice);
}

void WearerDialog::offer(bool isWorn, const UserHeroData* wearer, Captions captions) {
  captions_ = std::move(captions);
  wearer_ = wearer ? wearer->heroID : 0;
  HeroChoiceDialog::offer({}, captions_.unworn, captions_.wear);
  takeOff_->setLabel(captions_.takeOff);
  showButtons(isWorn, isWorn ? captions_.atWearer : captions_.unworn);
  // Comes last, because a change of selection runs showChoice, which reads wearer_ and captions_.
  // If the wearer is not in the lists, the buttons set above remain, so the item can still be
  // taken off.
  heroes_->pick(wearer_);
}

void WearerDialog::showChoice() {
  // The group's handlers send CHANGE only while a row has a selection, so there is a hero to read.
  const bool isWearer = heroes_->heroSelected()->heroID == wearer_;
  showButtons(isWearer, isWearer ? captions_.atWearer : captions_.atOther);
}

void WearerDialog::showButtons(bool takesOff, const Text& about) {
  about_->setText(about);
  takeOff_->setVisible(takesOff);
  button_->setVisible(!takesOff);
  button_->setEnabled(heroes_->heroSelected() != nullptr);
}

void WearerDialog::confirm(const UserHeroData* hero) {
  if (hero) wear(*hero);
}

}  // namespace game
