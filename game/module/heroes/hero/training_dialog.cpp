/*
 * Holds what single and batch training share: choosing a hero, showing his values against their
 * maximum, starting, and resetting. The rule for the maximum comes from the server in panel_ and
 * is combined with the hero's level whenever the bars are drawn. A start locks the controls until
 * a subclass calls unlock or a timer does. A reset takes two requests, one for the cost and one
 * after the player has agreed.
 */
#include "game/module/heroes/hero/training_dialog.h"

#include "game/component/answer_wait.h"
#include "game/component/hero_icon.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"

namespace game {
namespace {

using namespace HeroCGMessage;
using namespace HeroGCMessage;

constexpr i32 LEAST_QUALITY = 5;
constexpr i64 PATIENCE = 2000;

}  // namespace

// With level 50, a hisLv of 60, a factor of 4 and an addition of 100, the maximum is 4 * 60 + 100
// = 340. Lists with fewer than three entries give no maximum at all.
std::optional<TrainedValues> trainingCaps(const UserHeroData& hero, const List<i32>& coeff,
                                          const List<i32>& addon) {
  TrainedValues caps{};
  if (coeff.size() < caps.size() || addon.size() < caps.size()) return {};
  const i64 level = std::max<i64>(hero.hisLv, hero.level);
  for (std::size_t i = 0; i < caps.size(); ++i) caps[i] = coeff[i] * level + addon[i];
  return caps;
}

void TrainingDialog::addHeroAndValues(Words heading) {
  addPanel({20, 64, 216, 196}, Panel::Raised);
  icon_ = put({74, 76}, make<HeroIcon>(108, 108));
  pager_ = addPager({24, 108, 208}, [this](i32 heroID) { turnTo(heroID); });
  name_ = addLabel({30, 188, 196}, {}, {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
  addAmount({24, 220, 208}, {.caption = "AutoTrain.wuhun", .align = Align::Center})
      ->follow(CapitalType::SPIRIT);

  addPanel({244, 64, 290, 196}, Panel::Raised);
  addHeading({254, 74, 270}, heading);
  for (std::size_t i = 0; i < bars_.size(); ++i) {
    const float y = FIRST_ROW + ROW * i;
    addLabel({258, y + 8, 84}, NAMES[i], {.style = Looks::CAPTION, .shrinks = true});
    bars_[i] = addBar({346, y + 8, 176, 26});
  }

  // The rule is requested only until it has arrived. Later openings reuse the stored one.
  asks([this] {
    if (!panel_) CG_HERO_ENHANCE_PANEL();
  });
  hears(GC_HERO_ENHANCE_PANEL, [this](const PanelValues& panel) {
    // Stored first, since showValues reads it through maxArr.
    panel_ = panel;
    showValues(values());
    onPanel(panel);
  });
  hears(GC_CLEAN_EXTRA_PROP, [this](const auto& reply) { onClearCost(reply); });
  hears(CharacterGCMessage::GC_PROPERTY_CHANGED_NUMBER, [this](const auto& reply) {
    if (!isShown(reply.uuid)) return;
    showValues(values());
    showClear();
  });
}

void TrainingDialog::addStartAndClear(const Rect& startAt, Words start, const Rect& clearAt, Words clear) {
  start_ = addButton(startAt, start, [this] { onStart(); });
  clear_ = addButton(clearAt, clear, [this] { askToClear(); }, {.style = Looks::SECOND_BUTTON});
}

void TrainingDialog::open(const Ref<UserHeroData>& hero) {
  const Ref<UserHeroData> first = heroOrFirst(hero);
  // Forgets a pending reset, so that its late answer does not raise a question in the newly opened
  // dialog.
  clearing_.reset();
  showHero(first ? first->heroID : 0);
}

// An unknown ID leaves hero_ null: icon and name are emptied and the values become zero.
void TrainingDialog::showHero(i32 heroID) {
  hero_ = player().getUserHeroDataByHeroID(heroID);
  List<Ref<UserHeroData>> herosTrain = player().herosAll;
  // Works on a local list, so the player's own one keeps all heroes. Quality 5 stays, 4 is
  // dropped.
  std::erase_if(herosTrain, [](const auto& hero) { return hero->quality < LEAST_QUALITY; });
  pager_->setHeroes(herosTrain, heroID);
  icon_->setDataHero(hero_ ? std::optional<HeroFace>(*hero_) : std::nullopt);
  icon_->setText(hero_ ? levelText(hero_->level) : Text());
  showName(name_, hero_ ? hero_->name : Text(), hero_ ? hero_->quality : 0);
  showValues(values());
  // Must precede unlock: the subclass drops its old result here, and unlock then decides about the
  // clear button.
  onHeroShown();
  unlock();
}

TrainedValues TrainingDialog::values() const {
  return hero_ ? TrainedValues{hero_->extraAtk, hero_->extraDef, hero_->extraHp} : TrainedValues{};
}

TrainedValues TrainingDialog::valuesOf(const List<i32>& props) {
  TrainedValues values{};
  // A short reply is filled up with zeros and a long one is cut: {12, 7} becomes {12, 7, 0}.
  std::copy_n(props.begin(), std::min(props.size(), values.size()), values.begin());
  return values;
}

u32 TrainingDialog::colorOf(i64 change) {
  constexpr u32 BETTER = 0xA1EF3C, WORSE = 0xFF2F2F;
  return change > 0 ? BETTER : change < 0 ? WORSE : ColorUtil::WHITE;
}

std::optional<TrainedValues> TrainingDialog::maxArr() const {
  return hero_ && panel_ ? trainingCaps(*hero_, panel_->coeff, panel_->addon) : std::nullopt;
}

void TrainingDialog::showValues(const TrainedValues& values) {
  const TrainedValues caps = maxArr().value_or(TrainedValues{});
  for (std::size_t i = 0; i < bars_.size(); ++i)
    bars_[i]->show(static_cast<double>(values[i]), static_cast<double>(caps[i]));
}

void TrainingDialog::showClear() {
  clear_->setVisible(values() != TrainedValues{} && !hasResultToSave());
  clear_->setEnabled(true);
}

void TrainingDialog::onStart() {
  const std::optional<TrainedValues> caps = maxArr();
  // Without the rule this tap only requests it, and the player has to tap again.
  if (!caps) return CG_HERO_ENHANCE_PANEL();
  // Refuses only when all three are full. With caps {300, 200, 900} and values {300, 200, 850}
  // training goes on.
  if (std::ranges::equal(*caps, values(), std::less_equal()))
    return TipManager::bubble(tr("HeroWindow.attFullAlert"), this);
  start_->setEnabled(false);
  pager_->setTouchable(false);
  clear_->setVisible(false);
  start();
  clearTimer(patience_);
  // If no answer comes within 2000 milliseconds, the controls are freed again.
  patience_ = setTimeout(whileOpen(), PATIENCE, [this] { unlock(); });
}

void TrainingDialog::unlock() {
  // The ID is set to 0 as it is read, so a finished timer is not cleared a second time.
  clearTimer(std::exchange(patience_, 0));
  start_->setEnabled(true);
  pager_->setTouchable(true);
  showClear();
}

void TrainingDialog::askToClear() {
  // The button is visible only with values other than zero, and these require a hero, so hero_ is
  // not null here.
  clearing_ = hero_->heroUUID;
  CG_CLEAN_EXTRA_PROP(*clearing_);
  lockUntil(GC_CLEAN_EXTRA_PROP, {clear_});
}

void TrainingDialog::onClearCost(const Of<GC_CLEAN_EXTRA_PROP>& reply) {
  // Accepts only the hero for whom a cost was requested. An empty clearing_ equals no ID.
  if (clearing_ != reply.heroUUID) return;
  clearing_.reset();
  // Keeps the ID of the asked hero, because another may be shown by the time the player agrees.
  // The request is still sent for the first one, but the display is left alone.
  auto confirm = [this, heroUUID = reply.heroUUID] {
    CG_CLEAN_EXTRA_PROP_CONFIRM(heroUUID);
    if (!isShown(heroUUID)) return;
    showValues({});
    clear_->setVisible(false);
    onCleared();
  };
  askPlayer(tr("HeroWindow.clearPropAlert", reply.heroSpirit), {this, confirm});
}

}  // namespace game
