/*
 * Asks the player for his hero's next order and sends the answer to the server. note keeps, for
 * each side, who stands there and whether he has a skill left; ask looks up the player's hero
 * among them and points asked_ at him. asked_ is set only while an answer is due, and choose
 * resets it as it sends, so one question gets at most one order. Automatic play runs through the
 * same useSkill and choose as the buttons.
 */
#include "game/module/battle/battle/battle_control.h"

#include "engine/core/random.h"
#include "engine/tween/tween.h"
#include "game/component/caption.h"
#include "game/component/kit.h"
#include "game/service/battle_manager.h"
#include "game/service/battle_type_manager.h"
#include "game/service/world/world_message_manager.h"

namespace game {
namespace {

using namespace BattleType;

constexpr float STEP = 102, TOP = 322;
const LabelLook CAPTION{.style = Looks::OVER_SCENE, .align = Align::Center, .size = 19, .shrinks = true};

}  // namespace

BattleControlNew::BattleControlNew() : choices_(addGroup({})) {
  setVisible(false);
  // When the time runs out the choice is merely withdrawn; no order is sent.
  timeLeft_ = choices_->addCountdown(
      {0, TOP - 34, 4 * STEP}, ClockType::CLOCK_BATTLE_CONTROL,
      {.says = "Battle.chooseWithin", .redBelow = 4, .style = Looks::OVER_SCENE, .align = Align::Center},
      [this] { stop(); });
  float x = 0;
  for (i32 stance : {ACTION_SKILL_RUSH, ACTION_SKILL_ATTRACK, ACTION_SKILL_DEFANCE}) {
    GButton* button = choices_->addPictureButton({x + 5, TOP}, PictureFamily{"stance", "stance1"}[stance],
                                                 [=, this] { choose(ACTION_TYPE_FUNCTION, stance); });
    orders_.push_back({stance, button,
                       addCaption(*choices_, button, {x, TOP + 86, STEP},
                                  chosenText("Battle.stance", stance, {}), CAPTION)});
    x += STEP;
  }
  skill_ = choices_->addPictureButton({x + 5, TOP}, "stance_skill", [this] { useSkill(); });
  skillName_ = addCaption(*choices_, skill_, {x, TOP + 86, STEP}, {}, CAPTION);
  orders_.push_back({0, skill_, skillName_});
  // Switching either mode on while a question is open answers it at once; with no question open
  // the call does nothing.
  for (const bool* mode : {&battle().isAutoBattle, &battle().isquickBattle})
    battle().bind(*mode, this, &BattleControlNew::chooseAutomatically);
}

void BattleControlNew::note(const BattleStep::Entrance& entrance) {
  const HeroSoldierData& first = entrance.soldiers.front();
  // The location is used as an index into two entries, so it must be 0 or 1. The entry is replaced
  // whole, so a newcomer never inherits the skill of the hero before him.
  Fighter& fighter = fighters_[entrance.hero.location];
  fighter = {entrance.hero.heroUUID, {}, entrance.hero.skillName};
  if (first.actionType == ACTION_TYPE_SKILL) fighter.skillId = first.attackId;
}

void BattleControlNew::ask(const BattleStep::Choice& choice) {
  // Ends any earlier question first, so a choice that concerns none of the player's heroes leaves
  // the controls hidden.
  stop();
  const auto* own = std::ranges::find_if(choice.heroUUIDs, BattleManager::getHeroDataByID);
  if (own == std::end(choice.heroUUIDs)) return;
  const auto known = std::ranges::find(fighters_, *own, &Fighter::heroUUID);
  asked_ = known != fighters_.end() ? &*known : &fighters_[battle().ownLocation()];
  if (known == fighters_.end()) *asked_ = {*own, {}, {}};  // he stood there before the player came
  chooseAutomatically();
  // Automatic play has already answered if asked_ is null again, and the buttons need not appear.
  if (!asked_) return;
  skill_->setEnabled(asked_->skillId.has_value());
  skillName_->setText(asked_->skillName.empty() ? tr("Battle.skill") : asked_->skillName);
  // Undoes what choose did last time, when it hid all orders but one and turned touches off.
  for (const Order& order : orders_) {
    order.button->setVisible(true);
    order.caption->setVisible(true);
  }
  choices_->setTouchable(true);
  timeLeft_->setVisible(choice.deadline > 0);
  // The deadline is a point on the clock in milliseconds, the countdown wants seconds left: 5000
  // ms ahead starts it at 5. A deadline of 0 means no countdown.
  if (choice.deadline > 0) timeLeft_->start(static_cast<double>(choice.deadline - Clock::millis()) / 1000);
  setVisible(true);
  tween(choices_, 0.15).alphaFrom(0).alpha(1);
}

void BattleControlNew::stop() {
  if (std::exchange(asked_, nullptr)) timeLeft_->stop();
  setVisible(false);
}

// The chosen order stays until the round begins.
void BattleControlNew::choose(i32 actionType, i32 attackId) {
  if (!asked_) return;
  WorldMessageManager::CG_CHOOSE_BATTLE(std::exchange(asked_, nullptr)->heroUUID, actionType, attackId);
  timeLeft_->stop();
  timeLeft_->setVisible(false);
  choices_->setTouchable(false);
  for (const Order& order : orders_) {
    // The skill's entry carries stance 0, so a skill order is matched by 0 and not by its
    // attackId.
    const bool isChosen = order.stance == (actionType == ACTION_TYPE_SKILL ? 0 : attackId);
    order.button->setVisible(isChosen);
    order.caption->setVisible(isChosen);
  }
}

void BattleControlNew::useSkill() {
  // The skill is taken out of the fighter before the order goes, so it cannot be ordered twice
  // even if spendSkill comes late.
  if (asked_ && asked_->skillId) choose(ACTION_TYPE_SKILL, *std::exchange(asked_->skillId, std::nullopt));
}

void BattleControlNew::chooseAutomatically() {
  // The ban on automatic play in some battle types holds for isAutoBattle only; isquickBattle
  // chooses regardless.
  const bool isAutomatic =
      battle().isAutoBattle && !BattleTypeManager::check(BattleTypeManager::CanNotAutoBattle);
  if (!asked_ || !(isAutomatic || battle().isquickBattle)) return;
  if (asked_->skillId) return useSkill();
  // Relies on the three stances being numbered in a row from ACTION_SKILL_RUSH. A draw of 0.5
  // gives 1.5, cut to 1, and so the second of them.
  choose(ACTION_TYPE_FUNCTION, ACTION_SKILL_RUSH + static_cast<i32>(3 * randomUnit()));
}

}  // namespace game
