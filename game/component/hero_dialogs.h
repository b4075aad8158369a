#pragma once
#include "game/component/heros_selector.h"
#include "game/component/kit.h"

namespace game {

// A dialog to select one of the player's heroes. It is lower if there are no reserve heroes.
class HeroChoiceDialog : public DialogFlat {
 protected:
  explicit HeroChoiceDialog(Words title = "NewTrainWindow.lblTitle", i32 width = 620, i32 height = 490);
  void offer(const GHerosSelector::Predicate& canBePicked, Words about, Words button);
  virtual void confirm(const UserHeroData* hero) = 0;  // called on confirmation; null if no hero is selected
  static bool isBelowHisLord(const UserHeroData& hero);

  void buildFrame() override;
  void closeFrame() override;

  GHerosSelectorGroup* heroes_ = nullptr;
  Group* foot_ = nullptr;
  GLabel* about_ = nullptr;
  GButton* button_ = nullptr;
};

// A dialog to equip a hero with something, or to take it off the hero who wears it.
class WearerDialog : public HeroChoiceDialog {
 protected:
  WearerDialog() { closesOutside = false; }
  struct Captions {
    Text unworn, atWearer, atOther, wear, takeOff;
  };
  // `wearer` is also null if he is not one of the player's heroes.
  void offer(bool isWorn, const UserHeroData* wearer, Captions captions);
  virtual void wear(const UserHeroData& hero) = 0;
  virtual void takeOff() = 0;

  void buildFrame() override;

 private:
  void confirm(const UserHeroData* hero) final;
  void showChoice();
  void showButtons(bool takesOff, const Text& about);

  Captions captions_;
  i32 wearer_ = 0;
  GButton* takeOff_ = nullptr;
};

}  // namespace game
