/*
 * Builds the line-up window and lets the player arrange his heroes before the fight. The board is
 * built once in initialize, while the positions are released after closing and added again by
 * onOpen, which then fills everything from the current battle. The functions in LineUp decide
 * which buttons exist and who stands on the player's side. Touches on a position go through
 * touchHandler, which drags it, reports a tap, or both in turn. All changes of order pass through
 * exchange, so that array, index and row stay in step. The normal line-up adds a paid refill of
 * troops that locks the fight for a while.
 */
#include "game/module/battle/lineup/battle_begin_base.h"

#include "engine/tween/tween.h"
#include "game/component/edge_areas.h"
#include "game/component/leaving.h"
#include "game/component/managers/effect_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/screen_type.h"
#include "game/model/game_func_model_locator.h"
#include "game/net/message/cocos.h"
#include "game/service/battle_manager.h"
#include "game/service/battle_type_manager.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using Card = BattleBeginItemNew;

constexpr float BOARD_WIDTH = 1280, BOARD_HEIGHT = 720, FIRST_ROW = 96;
constexpr Point FIGHT{565, 250};
constexpr float FIGHT_SIZE = 150, MOST_OF_A_TAP = 10;
constexpr i64 RECRUITING = 1000;
constexpr PaidAction ONEKEY_RECRUIT{"ONEKEY_RECRUIT"};

// Position 2 starts at 96 + 2 * 111 = 318. The last one ends at 644, just above the info line at
// 668.
float rowOf(i32 index) { return FIRST_ROW + Card::PITCH * index; }

}  // namespace

void LineUp::startBattle(const List<Long>& heroes) {
  BattleCGMessage::CG_START_BATTLE(battle().battleID, static_cast<i8>(battle().battleType), heroes);
}

void LineUp::markAndStartBattle(const List<Long>& heroes) {
  BattleManager::isStartBattle = true;
  startBattle(heroes);
}

BattleBeginBaseNew::BattleBeginBaseNew(const LineUp& lineUp) : TextureWindow(battleView()), lineUp_(lineUp) {}

void BattleBeginBaseNew::initialize() {
  background_ = addIcon({}, ResourcePath::getBackgrounds("battle_BG"));
  board_ = addGroup({});
  board_->addImage({MIDDLE - 10, 22, MIDDLE_WIDTH + 20, 48}, "battle_band");
  terrain_ = board_->put({MIDDLE + 6, 22}, make<TerrainBadge>());
  title_ = board_->addLabel({MIDDLE + 60, 30, MIDDLE_WIDTH - 120}, {},
                            {.style = Looks::TITLE, .align = Align::Center, .size = 26, .shrinks = true});
  costs_ = board_->addColumn({MIDDLE, 150, MIDDLE_WIDTH}, {.gap = 4, .align = Align::Center});
  costs_->addLabel(NEXT, "Battle.cost", {.style = Looks::OVER_SCENE});
  costList_ = costs_->addRow(NEXT, {.gap = 16});
  info_ =
      board_->addLabel({LEFT, 668, BOARD_WIDTH - 2 * LEFT}, {},
                       {.style = Looks::OVER_SCENE, .align = Align::Center, .html = true, .shrinks = true});
  addButtons();
  // Remembered so that positions added at a later opening return to this layer, below whatever was
  // added after them.
  slotLayer_ = board_->numChildren();
  addSlots();
  initComponents();
  versus_ = board_->addImage({BOARD_WIDTH / 2, 150}, "zdb_vs", {.hidden = true, .touchable = false});
  versus_->alignPivot();
  hears(ApplicationCMD::GC_ENTER_BATTLEFIELD, [this] { hide(); });
  hears(ApplicationCMD::SCREEN_ENTER, [this](i32 screen) {
    // Entering the battle screen does not close the window here; any other screen does.
    if (screen != ScreenType::BATTLE_SCREEN) hide();
  });
}

void BattleBeginBaseNew::addButtons() {
  if (lineUp_.start) {
    // Added before the button, so that the glow lies beneath it.
    light_ = board_->addGroup({FIGHT.x + FIGHT_SIZE / 2, FIGHT.y + FIGHT_SIZE / 2});
    fight_ =
        board_->addPictureButton({FIGHT.x, FIGHT.y}, "battile_button", &BattleBeginBaseNew::onbattleHandler);
    fightWord_ = board_->addLabel(
        {MIDDLE, FIGHT.y + FIGHT_SIZE - 30, MIDDLE_WIDTH}, "Battle.btnFight",
        {.style = Looks::OVER_SCENE, .color = Ink::TITLE, .align = Align::Center, .size = 34});
    fightWord_->setTouchable(false);
  }
  if (!lineUp_.retreat) return;
  leadsOut(board_->addButton({BUTTON, 590}, "Battle.btnRetreat",
                             [this] {
                               lineUp_.retreat();
                               hide();
                             },
                             {.style = Looks::SECOND_BUTTON}));
}

void BattleBeginBaseNew::addSlots() {
  for (i32 index = 0; index < PLACES; ++index) {
    Card* own = own_[index] = board_->put({LEFT, rowOf(index)}, make<Card>());
    own->takesQuickTaps = true;  // each tap removes a hero, and the next one takes his place
    Card* enemy = enemies_[index] = board_->put({RIGHT, rowOf(index)}, make<BattleBeginItemDefence>());
    own->selectItem.add(this, [this, own] { onHeldBack(*own); });
    // Own and enemy positions alternate: with slotLayer_ = 10, index 1 takes the layers 12 and 13.
    for (i32 layer = slotLayer_ + 2 * index; Card * slot : {own, enemy}) {
      board_->setChildIndex(slot, layer++);
      slot->setIndex(index);
      slot->addEventListener(TOUCH, this, [this, slot](TouchEvent& event) { touchHandler(*slot, event); });
    }
  }
}

void BattleBeginBaseNew::rest() {
  TextureWindow::rest();
  // The positions are kept as long as the window is open.
  if (isOpen()) return;
  // The pointer would otherwise outlive the position that is removed below.
  dragged_ = nullptr;
  for (auto* slots : {&own_, &enemies_})
    for (Card*& slot : *slots)
      if (slot) std::exchange(slot, nullptr)->removeFromParent(true);
}

void BattleBeginBaseNew::onOpen() {
  // At the first opening initialize has already added them; after rest the array holds null.
  if (!own_.front()) addSlots();
  setIsCanMove(true);
  setCanFight(true);
  fillAll();
  onResize();
  onMoveComplete();
}

void BattleBeginBaseNew::onResize() {
  // Nothing can be placed until initialize has built the board.
  if (!board_) return;
  const float width = StageManager::width(), height = StageManager::height();
  coverStage(*this);
  background_->setSize(width, height);
  board_->setPosition((width - BOARD_WIDTH) / 2, (height - BOARD_HEIGHT) / 2);
}

void BattleBeginBaseNew::fillAll() {
  title_->setText(battle().raidName);
  info_->setText(battle().description);
  terrain_->show(battle().terrain);
  showCosts();
  const auto& npcs = battle().npcs;
  // Positions without an enemy are emptied, and enemies beyond the fifth are not shown.
  for (std::size_t i = 0; i < enemies_.size(); ++i)
    enemies_[i]->setData(i < npcs.size() ? Card::Record(npcs[i]) : std::monostate());
  showOwn(lineUp_.fill ? lineUp_.fill() : Heroes());
  // Must follow showOwn, because the check needs the hero in the position. Empty positions stay
  // enabled.
  if (lineUp_.greysOutsiders)
    for (Card* slot : own_) slot->setIsEnabled(!slot->hero() || isAllowedInBattle(*slot->hero()));
  showDetails();
}

void BattleBeginBaseNew::showCosts() {
  using Costs = LineUp::Costs;
  // With IfAny a battle without costs hides the whole column; with Always it shows the label for
  // no cost, added below.
  costs_->setVisible(lineUp_.costs == Costs::Always ||
                     (lineUp_.costs == Costs::IfAny && !battle().costArr.empty()));
  costList_->removeChildren(true);
  for (const BonusInfoData& cost : battle().costArr)
    costList_->addAmount(NEXT)->showCost(cost.bonusType, cost.bonusValue);
  if (battle().costArr.empty()) costList_->addLabel(NEXT, "Battle.noCost", {.style = Looks::OVER_SCENE});
}

void BattleBeginBaseNew::onMoveComplete() {
  // A second call may come while the first animation still runs.
  killTweensOf(versus_);
  versus_->setVisible(true);
  // Lasts one second: 0.4 to land, 0.3 to rest, 0.3 to fade. No drag can begin until the image is
  // hidden at the end, because touchHandler checks its visibility.
  tween(versus_, 0.4)
      .scaleFrom(5)
      .scale(1)
      .alphaFrom(0)
      .alpha(1)
      .ease(ease::backOut)
      .then(0.3)
      .then(0.3)
      .alpha(0)
      .onComplete([this] { versus_->setVisible(false); });
}

void BattleBeginBaseNew::setCanFight(bool canFight) {
  // Without a start function neither the button nor its light exists.
  if (!fight_) return;
  fight_->setEnabled(canFight);
  light_->setVisible(canFight);
  // The effect is added once; later calls only show or hide the group around it.
  if (canFight && light_->numChildren() == 0)
    EffectManager::instance().playEffect(light_, 0, 0, "fiefProduct3", "L", {.loopCount = 0});
}

void BattleBeginBaseNew::flyIn() {
  tween<DisplayObject>(fight_, 0.4).scaleFrom(5).scale(1).alphaFrom(0).alpha(1).ease(ease::backOut);
  tween(fightWord_, 0.4).alphaFrom(0).alpha(1);
}

void BattleBeginBaseNew::showHelp(GButton* button) {
  button->setVisible(!battle().arenaDesc.empty());
  TipManager::registTip(button, battle().arenaDesc);
}

// Lists the heroes from the top position down, which is the order passed to start. Those who are
// held back, greyed, occupied or short of troops are left out, and so is every record that is not
// a hero of the player.
List<Long> BattleBeginBaseNew::fightingHeroes() {
  List<Long> heroes;
  for (const Card* slot : own_)
    if (slot->hero() && slot->fights()) heroes.push_back(slot->hero()->heroUUID);
  return heroes;
}

// The button that leads here is only built when start is set.
void BattleBeginBaseNew::onbattleHandler() { lineUp_.start(fightingHeroes()); }

// ---- reordering

void BattleBeginBaseNew::setIsCanMove(bool canMove) {
  isCanMove_ = canMove;
  // Also ends a drag in progress, so the position snaps into its row and a changed order is
  // reported.
  endDrag();
}

void BattleBeginBaseNew::touchHandler(Card& slot, TouchEvent& event) {
  const Touch* touch = event.getTouch(&slot);
  // The check box handles its own presses; without this test they would also count as taps or
  // begin a drag.
  if (!touch || slot.isEmpty() || slot.isToggle(touch->target.get())) return;
  const Point at = touch->location(board_);
  if (touch->phase == TouchPhase::Began) {
    touchedAt_ = at;
    lastY_ = at.y;
    strayed_ = 0;
    // A touch that may not drag is still followed, since it can end as a tap. This is how enemies
    // and heroes who cannot fight are tapped.
    if (dragged_ || !isCanMove_ || versus_->visible() || &slot != own_[slot.index()] || !slot.fights())
      return;
    dragged_ = &slot;
    // Brought to the front, so that it passes over its neighbours.
    board_->setChildIndex(&slot, board_->numChildren() - 1);
    return slot.setAlpha(0.4f);
  }
  // Keeps the largest distance on either axis, not the last one. A finger that moves 12 to the
  // side and comes back is therefore no tap.
  strayed_ = std::max({strayed_, std::abs(at.x - touchedAt_.x), std::abs(at.y - touchedAt_.y)});
  if (dragged_ == &slot) drag(slot, at.y);
  if (touch->phase != TouchPhase::Ended && touch->phase != TouchPhase::Cancelled) return;
  // The drag ends before the tap is reported, so listeners of tapped find the position back in its
  // row. A cancelled touch ends the drag too, but is never a tap.
  if (dragged_ == &slot) endDrag();
  if (touch->phase == TouchPhase::Ended && strayed_ <= MOST_OF_A_TAP) tapped(slot);
}

void BattleBeginBaseNew::drag(Card& slot, float y) {
  const float moved = y - std::exchange(lastY_, y);
  if (moved == 0) return;
  const float top = slot.y() + moved;
  const i32 step = moved < 0 ? -1 : 1;
  // A fast movement may pass several neighbours in one event.
  for (i32 next = slot.index() + step; next >= 0 && next < PLACES && slotAt(next).fights(); next += step) {
    // The places change once the top is within 78 of the neighbour's row. Dragged down from
    // position 1 at 207, the hero takes position 2 at 318 as soon as his top reaches 240, after 33
    // of the 111 between rows.
    if ((rowOf(next) - top) * step > 0.75f * Card::HEIGHT) break;
    exchange(slot.index(), next);
    isReordered_ = true;
  }
  // Must come after the loop, since exchange puts every position into its row, including the one
  // under the finger.
  slot.setY(top);
}

void BattleBeginBaseNew::endDrag() {
  // Clearing the pointer first makes a second call harmless when no drag is in progress.
  if (Card* slot = std::exchange(dragged_, nullptr)) {
    slot->setAlpha(1);
    slot->setY(rowOf(slot->index()));
  }
  // Reported once per drag, however many neighbours were passed, and not at all if the order never
  // changed.
  if (std::exchange(isReordered_, false)) teamChanged();
}

// Assigns all positions, because those sent by the server may not fit after the exchange.
void BattleBeginBaseNew::exchange(i32 index, i32 otherIndex) {
  std::swap(own_[index], own_[otherIndex]);
  for (i32 place = 0; place < PLACES; ++place) {
    slotAt(place).setIndex(place);
    slotAt(place).setY(rowOf(place));
  }
}

// A hero who is held back moves behind those who fight, and back when he is released.
void BattleBeginBaseNew::onHeldBack(Card& slot) {
  // If the first of A, B, C is held back, he passes all who fight and the order becomes B, C, A.
  // On release he moves up past those who do not fight and stops behind the last one who does.
  // Empty positions are not crossed. This does not emit teamChanged.
  const i32 step = slot.selected() ? 1 : -1;
  for (i32 next = slot.index() + step; next >= 0 && next < PLACES; next += step) {
    if (slotAt(next).isEmpty() || slotAt(next).fights() != slot.selected()) break;
    exchange(slot.index(), next);
  }
}

// ---- normal line-up

const LineUp BattleBeginNormalNew::NORMAL{Fill::allowedReadyFirst, LineUp::markAndStartBattle,
                                          BattleTypeManager::battleBegionCancleClick};

void BattleBeginNormalNew::initComponents() {
  recruit_ = board_->addButton({BUTTON, 524}, "cocos.fastRecruit", &BattleBeginNormalNew::recruit);
  hears(ApplicationCMD::GC_ONEKEY_RECRUIT, [this](const auto& reply) {
    clearTimer(std::exchange(unlock_, 0));  // else the fight could begin without the refilled heroes
    setCanFight(false);
    // The list is copied into the timer's function, because it runs after this handler has
    // returned.
    setTimeout(whileOpen(), RECRUITING, [this, heroIDs = reply.heroIDs] { showRecruited(heroIDs); });
  });
}

void BattleBeginNormalNew::showDetails() {
  recruit_->setVisible(functions().isOpen(GameFuncType::ONE_KEY_RECRUIT) &&
                       BattleTypeManager::check(BattleTypeManager::OnekeyRecruit));
}

void BattleBeginNormalNew::recruit() {
  auto lacksTroops = [](const Card* slot) { return slot->hero() && slot->hero()->hp < slot->hero()->hpMax; };
  // If nobody lacks troops, a bubble says so and nothing is bought. Empty positions do not count
  // as lacking.
  if (std::ranges::none_of(own_, lacksTroops))
    return TipManager::bubble(tr("cocos.fastRecuitFull"), recruit_, {.color = ColorUtil::GREEN});
  buy(whileOpen(), ONEKEY_RECRUIT, {}, [this] {
    // Locks the fight once the purchase goes through, so that it does not begin with the old
    // troops. The timer lifts the lock unless a reply replaces it with its own delay.
    setCanFight(false);
    unlock_ = setTimeout(whileOpen(), RECRUITING, [this] { setCanFight(true); });
  });
}

void BattleBeginNormalNew::showRecruited(const List<Text>& heroIDs) {
  for (Card* slot : own_) {
    if (!slot->hero()) continue;
    // Sets the same record again to redraw the troops and to work out anew whether the hero can
    // fight.
    slot->setData(slot->data());
    // The reply names heroes by template number as text, hence the conversion.
    if (std::ranges::count(heroIDs, std::to_string(slot->getTeplateID())) > 0)
      TipManager::bubble(tr("cocos.fastRecuitFull"), slot, {.color = ColorUtil::GREEN});
  }
  // Runs even if no position matched, or the button would stay locked.
  setCanFight(true);
}

}  // namespace game
