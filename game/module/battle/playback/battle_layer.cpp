/*
 * Plays a battle by taking steps from the queue in battle().script and turning them into marches,
 * blows, numbers and banners. onFrame drives it: it advances the animations, counts wait_ down and
 * then calls playNext, which runs the pending phase in next_ or else takes the next step. A
 * handler that needs time calls then() with a pause and perhaps a follow-up phase, so a round is a
 * chain of short methods. If too many steps wait, catchUp runs the same handlers with isHurrying_
 * set, which keeps the state right without the display. Steps are taken only between
 * layoutBattleField and clearBattleField.
 */
#include "game/module/battle/playback/battle_layer.h"

#include "engine/core/watching.h"
#include "engine/tween/tween.h"
#include "game/base/words.h"
#include "game/component/kit.h"
#include "game/constant/application_cmd.h"
#include "game/constant/battle_codes.h"
#include "game/model/alert_model_locator.h"
#include "game/model/sound_model_locator.h"
#include "game/module/battle/battle/hero_plate.h"
#include "game/module/battle/battle/skill_banner.h"
#include "game/service/battle_manager.h"
#include "game/service/battle_type_manager.h"
#include "game/service/world/world_message_manager.h"

namespace game {
namespace {

using namespace BattleType;

// The locations double as indices into sides_, and 1 - location means the other side, so the two
// values have to be 0 and 1.
constexpr i32 SIDES[] = {LOCATION_ATTRACK, LOCATION_DEFANCE};
constexpr float GROUND = 90;  // y of the middle lane relative to the stage's centre
// Heights are measured from the feet of the middle lane, negative upwards. LANE repeats the lane
// spacing of field_army.cpp; if one changes alone, the flashes no longer land on the soldiers.
constexpr float HEADS = -170, CHEST = -46, LANE = 44;
constexpr float SKILL_HITS = 0.4f, SKILL_FADES = 0.5f, BEFORE_RESULT = 0.9f;
// Milliseconds in which taps are ignored, so that the tap which has conquered the city does not close the mask.
constexpr i64 MASK_PATIENCE = 1000;

// Numbers of waiting steps: up to LEISURELY at normal speed, from TOO_MANY on without display.
constexpr std::size_t LEISURELY = 10, FASTEST = 60, TOO_MANY = 400, WORTH_SEEING = 3;
constexpr float TOP_SPEED = 4;

// The player can switch off skill animations; hits are still shown.
bool showsSkills() { return AlertModelLocator::instance().getState(AlertModelLocator::BATTLE_SKILLS); }

// Inherits the call operators of several lambdas, so that std::visit picks one by the type of the
// step. A step type that no lambda accepts does not compile.
template <class... F>
struct Overloaded : F... {
  using F::operator()...;
};
template <class... F>
Overloaded(F...) -> Overloaded<F...>;

Text nameOfAction(i32 code) { return chosenText("Battle.action", code, {}); }
Text nameOfBuff(i32 id) { return chosenText("Battle.buff", id, {}); }

}  // namespace

// Plates and banner hang on the layer itself, not on field_, so fitStage can scale the battlefield
// without changing their size.
BattleLayer::BattleLayer() : field_(addGroup({})) {
  field_->setTouchable(false);
  for (i32 location : SIDES) sides_[location].army = field_->put({}, make<FieldArmy>(location));
  flashes_ = field_->put({}, make<Flashes>());
  for (i32 location : SIDES) addSide(location);
  numbers_ = field_->put({}, make<RisingTexts>(StyleManager::STYLE_ARTNUMBER_BATTLE, 44.f));
  words_ = field_->put({}, make<RisingTexts>(Looks::OVER_SCENE, 26.f));
  banner_ = put({}, make<SkillBanner>());
  listen();
  // A hero may have entered before the kinds are loaded, so sides that already have one are
  // dressed again.
  BattlePacketManager::loadKinds(this, [this] {
    for (Side& side : sides_)
      if (side.hero) dress(side);
  });
}

void BattleLayer::addSide(i32 location) {
  constexpr float STANCE = 64, COUNTERS = 220;
  constexpr Point SKY{300, -310};  // position above each army
  Side& side = sides_[location];
  side.plate = put({}, make<HeroPlate>(location));
  side.stance = field_->addImage({location == LOCATION_ATTRACK ? -56.f : 56.f, HEADS - 90, STANCE, STANCE},
                                 {}, {.hidden = true});
  // With the pivot in its middle, the picture grows from its centre when showStances scales it.
  side.stance->setPivot(STANCE / 2, STANCE / 2);
  side.counters =
      field_->addColumn({(location == LOCATION_ATTRACK ? -SKY.x : SKY.x) - COUNTERS / 2, SKY.y, COUNTERS});
  for (GLabel*& line : side.lines)
    line = side.counters->addLabel(
        {.width = COUNTERS}, {},
        {.style = Looks::OVER_SCENE, .align = Align::Center, .size = 20, .hidden = true});
}

void BattleLayer::listen() {
  using namespace ApplicationCMD;
  NResponder::add(BATTLE_CALL_TEXT, this, [this](bool isLeft, const Text& text, u32 color) {
    showCounter(isLeft, 0, text, color ? color : Ink::TITLE);
  });
  NResponder::add(BATTLE_CALL_TEXT2, this,
                  [this](bool isLeft, const Text& text) { showCounter(isLeft, 1, text, Ink::TITLE); });
  NResponder::add(BATTLE_CALL_TEXT3, this,
                  [this](bool isLeft, const Text& text) { showCounter(isLeft, 2, text, Ink::TITLE); });
  NResponder::add(BATTLE_SOUL_BUFF_TEXT, this, [this](i32 soul, bool isLeft, i32 count) {
    const Text text = soul == 1 ? tr("Battle.soulCharge", count) : tr("Battle.soulMark", count);
    showCounter(isLeft, soul == 1 ? 3 : 4, count > 0 ? text : Text(), Ink::GOOD);
  });
  // On activation, a queue of more than 10 steps is cut down to its last 3, so the player sees the
  // present state of the battle. With 10 or fewer, playback simply goes on.
  NResponder::add(ON_GAME_ACTIVATE, this, [this] {
    if (isOnField_ && battle().script.size() > LEISURELY) catchUp(WORTH_SEEING);
  });
  // The clock is cut to 32 bits because the event carries openedAt as an i32.
  NResponder::add(PRESS_CONQUER_MASK_HANDLER, this, [this](i32 openedAt) {
    if (stage() && static_cast<i32>(Clock::millis()) - openedAt >= MASK_PATIENCE)
      WindowManager::hideWindow(WindowType::WINDOW_CONQUER_BATTLE_MASK);
  });
}

void BattleLayer::showCounter(bool isLeft, std::size_t line, const Text& text, u32 color) {
  Side& side = sides_[isLeft ? LOCATION_ATTRACK : LOCATION_DEFANCE];
  // Texts for a side without a hero are dropped. As setHero also hides the lines, a new hero does
  // not start with the counters of the last one.
  if (!side.hero) return;
  side.lines[line]->setText(text);
  side.lines[line]->setColor(color);
  side.lines[line]->setVisible(!text.empty());
}

void BattleLayer::fitStage() {
  const float width = StageManager::width(), height = StageManager::height();
  // On a very high or flat stage the background is scaled more than the armies.
  const float scale =
      std::min({static_cast<float>(BattleManager::characterScale), width / 1240, height / 660});
  // The smallest limit wins: a stage of 1000 x 660 allows 1000 / 1240 = 0.81 by width and 1 by
  // height, so the scale is 0.81 unless characterScale is smaller. GROUND is scaled too, which
  // puts the origin 73 below the centre.
  field_->setScale(scale);
  field_->setPosition(width / 2, height / 2 + GROUND * scale);
  sides_[LOCATION_ATTRACK].plate->setPosition(8, 8);
  sides_[LOCATION_DEFANCE].plate->setPosition(width - 8 - HeroPlate::WIDTH, 8);
  banner_->setPosition(width / 2, height / 2 - 110);
}

void BattleLayer::layoutBattleField() {
  // Clearing first removes onFrame, so that it is not registered twice. It also empties packets_,
  // so the effects have to be fetched afterwards.
  clearBattleField();
  clash_ = packets_.effect("clash");
  aura_ = packets_.effect("aura");
  isOnField_ = true;
  fitStage();
  frameSignal().add(this, &BattleLayer::onFrame);
}

void BattleLayer::clearBattleField() {
  // The handler can hang on either signal, because showResult passes it to moveToLoops.
  frameSignal().remove(this, &BattleLayer::onFrame);
  loopSignal().remove(this, &BattleLayer::onFrame);
  for (i32 location : SIDES) {
    setHero(location, std::nullopt);
    sides_[location].army->clear();
    sides_[location].stance->setVisible(false);
  }
  flashes_->clear();
  numbers_->clear();
  words_->clear();
  banner_->clear();
  clash_ = aura_ = nullptr;
  packets_.clear();
  round_ = {};
  // Cancels the pending phase. playNext looks at next_ before isOnField_, so it would otherwise
  // still run on the empty field.
  then(0);
  isOnField_ = battle().battlePlaying = false;
}

void BattleLayer::dispatchLeaveMessage() { WorldMessageManager::CG_LEAVE_BATTLE(); }

// Returns null if the hero is on neither side; the callers then skip the display of their step.
BattleLayer::Side* BattleLayer::sideOf(Long heroUUID) {
  auto side = std::ranges::find_if(
      sides_, [&](const Side& one) { return one.hero && one.hero->heroUUID == heroUUID; });
  return side == sides_.end() ? nullptr : &*side;
}

// Keeps the side, its plate and the current heroes in battle() in agreement, so a hero should be
// changed through this method. std::nullopt empties the side. The skill animation belongs to the
// former hero and is dropped; dress fetches the new one.
void BattleLayer::setHero(i32 location, std::optional<HeroBattleInfoData> hero) {
  Side& side = sides_[location];
  side.hero = hero;
  side.skill = nullptr;
  side.plate->show(hero ? &*hero : nullptr);
  for (GLabel* line : side.lines) line->setVisible(false);
  (location == LOCATION_ATTRACK ? battle().currentAttrackHero : battle().currentDefanceHero) =
      std::move(hero);
}

// Loads the animations of a side's hero and soldiers.
void BattleLayer::dress(Side& side) {
  // The side must have a hero here. A skill that is not fetched now is fetched by castSkill when
  // it is used.
  if (side.hero->skill) {
    side.skill = packets_.skill(side.hero->skillEffectId);
    banner_->prepare(*side.hero);
  }
  side.army->wear(packets_.soldiers(side.hero->soldierIcon),
                  packets_.general(side.hero->heroHairIcon, side.hero->location));
}

// ---- timing

void BattleLayer::onFrame(double passed) {
  if (battle().isBattling) engine::watch();  // many are watched to their end without a touch
  const std::size_t backlog = battle().script.size();
  // In a quick battle nothing is left waiting: every frame jumps to the latest state.
  if (battle().isquickBattle) catchUp(0);
  if (backlog > TOO_MANY) catchUp(WORTH_SEEING);
  const auto excess = static_cast<float>(std::clamp(backlog, LEISURELY, FASTEST) - LEISURELY);
  // With 35 steps waiting, the excess is 25 and the speed 1 + 3 * 25 / 50 = 2.5; from 60 steps on
  // it stays at 4. needPerRun adds 0.15 to these values.
  speed_ = (BattleTypeManager::needPerRun() ? 1.15f : 1) + (TOP_SPEED - 1) * excess / (FASTEST - LEISURELY);

  // A frame after a long pause counts as a quarter of a second at most, so that movements do not
  // jump.
  const float seconds = static_cast<float>(std::min(passed, 0.25)) * speed_;
  for (Side& side : sides_) side.army->advance(seconds);
  flashes_->advance(seconds);
  numbers_->advance(seconds);
  words_->advance(seconds);
  // Handlers that do not call then() leave wait_ at 0 or below, so several steps can pass in one
  // frame. The armies are advanced above and stand still during this loop; a phase that waits for
  // them must therefore ask for a pause above 0, or the loop would not end.
  for (wait_ -= seconds; wait_ <= 0 && playNext();) {
  }
  battle().battlePlaying = wait_ > 0;
}

bool BattleLayer::playNext() {
  // next_ is emptied before the call, because the phase may itself set the next one with then().
  if (next_) return (this->*std::exchange(next_, nullptr))(), true;
  auto& script = battle().script;
  if (script.empty() || !isOnField_) return false;
  // The step leaves the queue before it is handled, because awaitChoice looks through the queue
  // for what follows.
  BattleStep::Any step = std::move(script.front());
  script.pop_front();
  std::visit(Overloaded{[this](BattleStep::Entrance& entrance) { soldierOnbattleHandler(entrance); },
                        [this](BattleStep::Tips& tips) { showTips(tips); },
                        [this](BattleStep::Choice& choice) { awaitChoice(choice); },
                        [this](BattleStep::Round& round) { battleResult(std::move(round)); },
                        [this](BattleStep::Spoils& spoils) { battleRoundRewardHandler(spoils); },
                        [this](BattleStep::Exit& exit) { showExit(exit); },
                        [this](BattleStep::Finish&) { battleFinishMessage(); }},
             step);
  return true;
}

void BattleLayer::then(float seconds, Phase next) {
  wait_ = seconds;
  next_ = next;
}

// Applies steps without displaying them, and loads nothing for heroes that only appear in skipped steps.
void BattleLayer::catchUp(std::size_t stepsLeft) {
  // A pending phase counts even if few steps wait, since a half-played round has not yet applied
  // its losses or removed defeated ranks.
  if (!next_ && battle().script.size() <= stepsLeft) return;
  isHurrying_ = true;
  // Pauses set by then() are ignored here. stepsLeft limits the queue, not the phases: a round
  // once begun is carried through to closeRanks.
  while ((next_ || battle().script.size() > stepsLeft) && playNext()) {
  }
  isHurrying_ = false;
  for (Side& side : sides_) {
    side.army->settle();
    // Heroes who entered during the loop were not dressed, and their army needs its animations
    // before it is drawn.
    if (side.hero) dress(side);
  }
  banner_->hide();
  // Drops the pause left by the last skipped step, so that the next one starts at once.
  then(0);
}

// ---- steps

void BattleLayer::soldierOnbattleHandler(const BattleStep::Entrance& entrance) {
  const i32 location = entrance.hero.location;
  Side& side = sides_[location];
  // A hero who is already there keeps his plate, counters and skill and only gets new soldiers,
  // who are put in place without marching in.
  const bool isStaying = side.hero && side.hero->heroUUID == entrance.hero.heroUUID;
  if (!isStaying) setHero(location, entrance.hero);
  side.army->enter(entrance.soldiers);
  // For a hero who stays, side.hero still holds the old icon, and dress reads it from there.
  side.hero->soldierIcon = entrance.hero.soldierIcon;
  if (!isHurrying_) dress(side);
  if (isStaying) side.army->settle();
  side.plate->showTroops(side.army->troops());
  // The other army may still have its front rank in the middle from the last fight.
  sides_[1 - location].army->charge(false);
  entered(entrance);
}

void BattleLayer::showTips(const BattleStep::Tips& tips) {
  if (Side* side = sideOf(tips.heroUUID)) side->plate->showTips(tips.tips);
}

void BattleLayer::awaitChoice(const BattleStep::Choice& choice) {
  auto isRound = [](const BattleStep::Any& step) { return std::holds_alternative<BattleStep::Round>(step); };
  // A deadline of 0 or less means no limit. If a round is already queued, the choice has been
  // overtaken and the player is not asked.
  const bool isOver = choice.deadline > 0 && Clock::millis() >= choice.deadline;
  if (isOver || std::ranges::any_of(battle().script, isRound)) return;
  for (Side& side : sides_) side.army->charge(false);
  asked(choice);
}

void BattleLayer::battleRoundRewardHandler(const BattleStep::Spoils& spoils) {
  if (isHurrying_) return;
  const Point general = sides_[battle().ownLocation()].army->placeOfGeneral();
  float delay = 0;
  for (const BonusInfoData& bonus : spoils.bonuses) {
    // Bonuses without a value take no time: 5, 0 and 8 give two texts, after 0 and 0.5 seconds.
    if (bonus.bonusValue <= 0) continue;
    words_->add(Goods(bonus).name() + " +" + std::to_string(bonus.bonusValue), {general.x * 0.9f, HEADS - 20},
                Ink::GOOD, 0.9f, delay);
    delay += 0.5f;
  }
}

void BattleLayer::showExit(const BattleStep::Exit& exit) {
  Side* side = sideOf(exit.heroUUID);
  if (!side) return;
  fought();
  side->army->leave();
  // The army goes on drawing the fall or the retreat by itself, so the side can give up its hero
  // now.
  setHero(side->hero->location, std::nullopt);
  then(FieldArmy::FALL);
}

void BattleLayer::battleFinishMessage() {
  fought();
  for (Side& side : sides_) side.army->charge(false);
  // A winner other than the attacker gives index 1.
  sides_[battle().resultWin != LOCATION_ATTRACK].army->command();
  then(BEFORE_RESULT, &BattleLayer::showResult);
}

void BattleLayer::showResult() {
  battle().isBattling = false;
  moveToLoops(this, &BattleLayer::onFrame);
  // Steps queued behind the finish are dropped, since onFrame would go on playing them.
  battle().script.clear();
  battle().set(battle().isquickBattle, false);
  NResponder::dispatch(ApplicationCMD::BATTLE_HIDE_SOLDIER_LIST);
  NResponder::dispatch(ApplicationCMD::BATTLE_END_SHOW);
  WindowManager::showWindow(WindowType::WINDOW_BATTLE_END);
}

// ---- a round

const List<BattleActionResultData>& BattleLayer::actionsOn(i32 location) const {
  // The list of a side tells both what it did and what it lost: usesSkill reads the action of the
  // first entry, showLoss the remaining troops of a rank.
  return location == LOCATION_ATTRACK ? round_.attackHero : round_.defenseHeros;
}

bool BattleLayer::usesSkill(i32 location) const {
  const auto& actions = actionsOn(location);
  return sides_[location].hero && !actions.empty() && actions[0].actionType == ACTION_TYPE_SKILL;
}

// Starts the phases. A plain round runs charge, strike, showLosses and closeRanks, about 0.32 +
// 0.25 + 0.35 = 0.92 seconds at normal speed. With a skill, announceSkill and castSkill replace
// the first two; if both sides use one, answerSkill comes in between and the pair runs again.
// While hurrying, the round goes straight to showLosses.
void BattleLayer::battleResult(BattleStep::Round round) {
  fought();
  round_ = std::move(round);
  caster_ = LOCATION_ATTRACK;
  for (i32 location : SIDES)
    if (usesSkill(location)) skillUsed(location);
  hasStruck_ = false;
  if (!isHurrying_) showStances();
  const bool isSkill = usesSkill(LOCATION_ATTRACK) || usesSkill(LOCATION_DEFANCE);
  then(0, isHurrying_ ? &BattleLayer::showLosses
          : isSkill   ? &BattleLayer::announceSkill
                      : &BattleLayer::charge);
}

void BattleLayer::announceSkill() {
  constexpr float GLANCE = 0.05f;
  // catchUp can begin while this phase is pending, even between two skills. hasStruck_ then tells
  // showLosses that the defenders are done.
  if (isHurrying_) return then(0, &BattleLayer::showLosses);
  if (sides_[0].army->isMarching() || sides_[1].army->isMarching())
    return then(GLANCE, &BattleLayer::announceSkill);
  // The attacker comes first. If he has no skill, the defender has one, because battleResult leads
  // here only if at least one side does.
  if (!usesSkill(caster_)) ++caster_;
  if (!showsSkills()) return then(0, &BattleLayer::castSkill);
  Side& side = sides_[caster_];
  banner_->play(*side.hero, speed_);
  const Point general = side.army->placeOfGeneral();
  flashes_->add(aura_, {general.x, general.y + 1.5f * CHEST});
  SoundModelLocator::instance().playSound(SoundType::SOUND_SKILLSTART);
  then(SkillBanner::SECONDS, &BattleLayer::castSkill);
}

void BattleLayer::castSkill() {
  Side& side = sides_[caster_];
  const i32 foe = 1 - caster_;
  side.army->command();
  if (!side.skill) side.skill = packets_.skill(side.hero->skillEffectId);
  // The foe's entries name the ranks that are hit. A rank gets two flashes, and those farther back
  // follow later: rank 2 after 0.10 and 0.18 seconds.
  for (const BattleActionResultData& action : actionsOn(foe)) {
    if (isHurrying_ || !showsSkills()) break;
    const Point place = sides_[foe].army->placeOf(action.rankIndex);
    for (float lane : {-1.4f, 1.4f})
      flashes_->add(side.skill, {place.x, lane * LANE + CHEST},
                    0.05f * action.rankIndex + (lane > 0 ? 0.08f : 0));
  }
  if (!isHurrying_) SoundModelLocator::instance().playBlow();
  // caster_ becomes 1 after the attacker's skill and 2 after the defender's, so only a defender
  // who has not cast yet can answer. battleResult sets it back.
  const bool isAnswered = ++caster_ == LOCATION_DEFANCE && usesSkill(LOCATION_DEFANCE);
  then(SKILL_HITS, isAnswered ? &BattleLayer::answerSkill : &BattleLayer::showLosses);
}

// The defenders fall to the first skill before they use their own.
void BattleLayer::answerSkill() {
  showLossesOf(LOCATION_DEFANCE);
  hasStruck_ = true;
  then(SKILL_FADES, &BattleLayer::announceSkill);
}

void BattleLayer::showStances() {
  for (i32 location : SIDES) {
    Side& side = sides_[location];
    const auto& actions = actionsOn(location);
    if (actions.empty()) continue;
    const i32 stance = actions[0].attackId;  // or the skill's id
    const bool isSkill = usesSkill(location);
    if (!isSkill && (stance < ACTION_SKILL_RUSH || stance > ACTION_SKILL_DEFANCE)) continue;
    side.stance->setTexture(texture(isSkill ? PictureName("stance_skill_up")
                                            : PictureFamily{"stance", "stance1_up", "_up"}[stance]));
    // A stance left visible by the previous round changes its picture without popping up again, so
    // this check must come before setVisible.
    if (!side.stance->visible()) tween(side.stance, 0.25).scaleFrom(0.2f).scale(1).ease(ease::backOut);
    side.stance->setVisible(true);
  }
}

void BattleLayer::charge() {
  // This sets the goals; strike then waits until the ranks have arrived.
  for (Side& side : sides_) side.army->charge(true);
  then(0, &BattleLayer::strike);
}

void BattleLayer::strike() {
  constexpr float GLANCE = 0.01f;
  // While hurrying, no time passes that could move the ranks, so waiting would be endless; catchUp
  // settles them at the end.
  if (!isHurrying_ && (sides_[0].army->isMarching() || sides_[1].army->isMarching()))
    return then(GLANCE, &BattleLayer::strike);
  for (Side& side : sides_) side.army->strike();
  if (!isHurrying_) SoundModelLocator::instance().playBlow();  // its steel rings when the weapons meet
  then(FieldArmy::BLOW, &BattleLayer::showLosses);
}

void BattleLayer::showLossesOf(i32 location) {
  for (const BattleActionResultData& action : actionsOn(location)) showLoss(location, action);
  // The plate shows the sum of the ranks, so it is updated after the last of them has changed.
  sides_[location].plate->showTroops(sides_[location].army->troops());
}

void BattleLayer::showLosses() {
  showLossesOf(LOCATION_ATTRACK);
  // After answerSkill, a second call would pop up the defenders' numbers again.
  if (!hasStruck_) showLossesOf(LOCATION_DEFANCE);
  const bool isSkill = usesSkill(LOCATION_ATTRACK) || usesSkill(LOCATION_DEFANCE);
  // The flashes follow the slant of the lanes: -2, 0 and 2 give x = 18, 0 and -18, after 0, 0.04
  // and 0.08 seconds.
  if (!isSkill && !isHurrying_)
    for (float lane : {-2.f, 0.f, 2.f})
      flashes_->add(clash_, {-9 * lane, lane * LANE + CHEST}, 0.02f * (lane + 2));
  then(isSkill ? SKILL_FADES : FieldArmy::RECOVERY, &BattleLayer::closeRanks);
}

void BattleLayer::showLoss(i32 location, const BattleActionResultData& action) {
  Side& side = sides_[location];
  // Has to be read before suffer overwrites it; a higher number afterwards means healing.
  const i32 before = side.army->troopsOf(action.rankIndex);
  const i32 left = action.die ? 0 : action.curHp;
  side.army->suffer(action.rankIndex, left);
  // The plate keeps its buffs after the skipping, so they are recorded even while hurrying, unlike
  // the texts below.
  for (const BattleEffectActionData& effect : action.effectActions)
    if (effect.key == ACTION_BUFF) side.plate->showBuff(effect.value);
  if (isHurrying_) return;

  // Texts of neighbouring ranks have different heights, and move away from the middle.
  const Point rank = side.army->placeOf(action.rankIndex);
  // For a rank at x = -52, the text starts at (-82, -120) if its index is even and at (-82, -74)
  // if it is odd.
  Point place{rank.x + (rank.x < 0 ? -30.f : 30.f), HEADS + 50 + 46.f * (action.rankIndex & 1)};
  if (action.hp > 0 && action.result != ACTION_NO_POP_LOSE)
    numbers_->add("-" + std::to_string(action.hp), place, 0xFFFFFF,
                  action.result == ACTION_CRITIC ? 1.35f : 1);
  else if (left > before)
    words_->add("+" + std::to_string(left - before), place, Ink::GOOD);
  // Moves place down by 44 for each word, so that several words form a column below the number.
  auto say = [&](const Text& word, u32 color) {
    if (!word.empty()) words_->add(word, {place.x, place.y += 44}, color);
  };
  if (action.result != ACTION_HIT && action.result != ACTION_SKILL)
    say(nameOfAction(action.result), Ink::TITLE);
  for (const BattleEffectActionData& effect : action.effectActions) {
    // For a buff, the value is its id; other effects are named by their key.
    const bool isBuff = effect.key == ACTION_BUFF;
    say(isBuff ? nameOfBuff(effect.value) : nameOfAction(effect.key),
        isBuff ? ColorUtil::PURPLE : Ink::TITLE);
    flashes_->add(aura_, {rank.x, CHEST});
  }
}

void BattleLayer::closeRanks() {
  bool hasFallen = false;
  // |= calls closeRanks on both armies, whereas || would skip the second one after a loss in the
  // first.
  for (Side& side : sides_) hasFallen |= side.army->closeRanks();
  const auto& script = battle().script;
  const bool goesOn =
      !hasFallen && !script.empty() && std::holds_alternative<BattleStep::Round>(script.front());
  // Stances stay only if another round follows directly and no rank has fallen.
  for (Side& side : sides_) side.stance->setVisible(side.stance->visible() && goesOn);
  then(hasFallen ? FieldArmy::CHARGE : 0);
}

}  // namespace game
