#pragma once
#include "game/component/dialog_flat.h"
#include "game/component/heros_selector.h"
#include "game/component/kit.h"

namespace game {

// One of the player's heroes is picked and confirmed. Without a reserve the dialog is lower.
class HeroChoiceDialog : public DialogFlat {
 protected:
  explicit HeroChoiceDialog(Words title);
  void offer(const GHerosSelector::Predicate& canBePicked, Words about, Words button);
  virtual void confirm(const UserHeroData* hero) = 0;  // none while nobody is picked
  static bool isBelowHisLord(const UserHeroData& hero);

  void buildFrame() override;
  void closeFrame() override;

 private:
  GHerosSelectorGroup* heroes_ = nullptr;
  Group* foot_ = nullptr;
  GLabel* about_ = nullptr;
  GButton* button_ = nullptr;
};

}  // namespace game
