#pragma once
#include "game/component/dialog_flat.h"
#include "game/component/heros_selector.h"
#include "game/component/kit.h"

namespace game {

// One of the player's heroes is picked and confirmed. Without a reserve the dialog is lower.
class HeroChoiceDialog : public DialogFlat {
 protected:
  explicit HeroChoiceDialog(Words title = "NewTrainWindow.lblTitle", i32 width = 620, i32 height = 490);
  void offer(const GHerosSelector::Predicate& canBePicked, Words about, Words button);
  virtual void confirm(const UserHeroData* hero) = 0;  // none while nobody is picked
  static bool isBelowHisLord(const UserHeroData& hero);

  void buildFrame() override;
  void closeFrame() override;

  GHerosSelectorGroup* heroes_ = nullptr;
  Group* foot_ = nullptr;
  GLabel* about_ = nullptr;
  GButton* button_ = nullptr;
};

// Who is to wear something: it is put on the hero who is picked, or taken off him who has it.
class WearerDialog : public HeroChoiceDialog {
 protected:
  struct Captions {
    Text unworn, atWearer, atOther, wear, takeOff;
  };
  // The wearer is none as well when he is not among the player's heroes.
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
