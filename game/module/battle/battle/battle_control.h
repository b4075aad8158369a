#pragma once
#include "game/model/battle_step.h"
#include "game/module/battle/battle/battle_part.h"

namespace game {

// What the player's hero does next: one of three stances, or his skill. Automatic play chooses in its place.
class BattleControlNew final : public BattlePart {
 public:
  BattleControlNew();

  void note(const BattleStep::Entrance& entrance);
  void ask(const BattleStep::Choice& choice);  // shows when one of the player's heroes is meant
  void stop();
  void spendSkill(i32 location) { fighters_[location].skillId.reset(); }
  void setLeftMargin(float margin) { choices_->setX(margin); }

 private:
  struct Fighter {
    Long heroUUID;
    std::optional<i32> skillId;  // until it is used
    Text skillName;
  };
  // A button with its caption. The stance is 0 for the skill.
  struct Order {
    i32 stance;
    GButton* button;
    GLabel* caption;
  };
  void choose(i32 actionType, i32 attackId);
  void useSkill();
  void chooseAutomatically();

  std::array<Fighter, 2> fighters_;
  Fighter* asked_ = nullptr;
  Group* choices_ = nullptr;
  List<Order> orders_;
  GButton* skill_ = nullptr;
  GLabel* skillName_ = nullptr;
  Countdown* timeLeft_ = nullptr;
};

}  // namespace game
