/*
 * Keeps no copy of the queues: each refresh reads battle().queueOf() again and fills the five
 * reused rows of a panel. Queue events lead to showPage() and showCounts(), a tap on a tab to
 * onToggle() and slide(), a drag to onTouch() and showPage(). Each side remembers its page while
 * its panel is closed. The constructor leaves the panels and the right tab at x = 0, so fitStage()
 * has to run before they stand at the edges of the stage.
 */
#include "game/module/battle/battle/battle_solider_layer.h"

#include "engine/tween/tween.h"
#include "game/base/country_names.h"
#include "game/component/kit.h"
#include "game/constant/application_cmd.h"
#include "game/service/battle_manager.h"
#include "game/service/ui_face_manager.h"

namespace game {
namespace {

constexpr float TAB_TOP = 135, TAB = 92, WIDE_TAB = 160, PANEL = 484, PITCH = 78, TURNS_PAGE = 100;
// The height holds exactly five rows: four steps of PITCH (78) plus the last row of 72 give 384.
constexpr Rect WINDOW{23, 16, 438, 384};
constexpr double SLIDES = 0.2;
constexpr i64 NOTICE_STAYS = 700;
const PictureLook STRETCHED{.grid = Rect{16, 16, 64, 32}};

// Hides the player's heroes in the permanent interface, which would cover the left panel.
void coverHeroes(bool isCovered) {
  DisplayObject* heroes = UIFaceManager::getUIElement(UIFaceType::SOLDIER_LIST);
  if (!heroes) return;
  heroes->setAlpha(isCovered ? 0 : 1);
  // Set together with the alpha, so that the unseen heroes do not take touches meant for the panel
  // above them.
  heroes->setTouchable(!isCovered);
}

}  // namespace

// One row of a panel, reused for whichever hero stands at its place on the current page.
class BattleSoliderLayer::BattleSoldierItem final : public BattlePart {
 public:
  // A null hero hides the row and drops its portrait. The texts keep their old values, unseen
  // until the next hero overwrites them all.
  void show(const HeroBattleInfoData* hero, i32 position) {
    setVisible(hero);
    head_->setSource(hero ? PictureSource(ResourcePath::getHeroHeadImage(hero->heroHairIcon))
                          : PictureSource());
    if (!hero) return;
    const bool isFighting = hero->heroState == BattleType::BATTLE_STATE_FIGHT;
    position_->setText(std::to_string(position));
    position_->setColor(BattleManager::getHeroDataByID(hero->heroUUID) ? Ink::AMOUNT : Ink::HINT);
    name_->setText(hero->roleType == BattleType::HERO_TYPE_PHANTOM ? tr("Battle.phantomOf", hero->heroName)
                                                                   : hero->heroName);
    name_->setColor(ColorUtil::getColorByQuality(hero->quality));
    owner_->setText(tr("Battle.level", hero->level) + "  " + hero->name);
    owner_->setColor(BattleType::getCountryColorUint(hero->country));
    state_->setText(isFighting ? tr("Battle.stateFight") : tr("Battle.stateWait"));
    state_->setColor(isFighting ? BattleType::BATTLE_STATE_COLOR_FIGHT : BattleType::BATTLE_STATE_COLOR_WAIT);
    troops_->setText(std::to_string(hero->hp));
  }

 private:
  GImage* ground_ = addImage({0, 0, WINDOW.width, 72}, "battle_row", STRETCHED);
  GLabel* position_ =
      addLabel({2, 22, 46}, {}, {.style = Looks::AMOUNT, .align = Align::Center, .shrinks = true});
  GIcon* head_ = addIcon({50, 5, 62, 62});
  GLabel* name_ = addLabel({122, 8, 200}, {}, {.style = Looks::NAME, .shrinks = true});
  GLabel* owner_ = addLabel({122, 42, 200}, {}, {.style = Looks::TINY, .shrinks = true});
  GLabel* state_ =
      addLabel({326, 10, 102}, {}, {.style = Looks::SMALL, .align = Align::Right, .shrinks = true});
  GLabel* troops_ =
      addLabel({326, 40, 102}, {}, {.style = Looks::CAPTION, .align = Align::Right, .shrinks = true});
};

BattleSoliderLayer::BattleSoliderLayer() {
  for (Side& side : sides_) addSide(side);
  notice_ = addGroup({}, {.hidden = true});
  notice_->setTouchable(false);
  notice_->addImage({0, 0, 340, 50}, "battle_plate", STRETCHED);
  noticeText_ = notice_->addLabel({12, 12, 316}, {}, {.align = Align::Center, .shrinks = true});

  using namespace ApplicationCMD;
  NResponder::add(GC_JOIN_WAITQUEUE, this, &BattleSoliderLayer::onQueuesChanged);
  NResponder::add(GC_REMOVE_WAITQUEUE, this, &BattleSoliderLayer::onQueuesChanged);
  NResponder::add(GC_ON_BATTLE, this, [this] {
    for (Side& side : sides_) showPage(side, side.page);
  });
  NResponder::add(GC_BATTLEFIELD_QUANTITY, this, &BattleSoliderLayer::showCounts);
  NResponder::add(BATTLE_HIDE_SOLDIER_LIST, this, &BattleSoliderLayer::closeList);
  setVisible(false);
}

void BattleSoliderLayer::addSide(Side& side) {
  const bool isLeft = side.location == BattleType::LOCATION_ATTRACK;
  side.panel = addGroup({0, TAB_TOP - 50}, {.hidden = true});
  side.panel->addImage({0, 0, PANEL, 440}, "zd-shunxudikuang", STRETCHED);
  Group* window = side.panel->addGroup({WINDOW.x, WINDOW.y});
  window->setClip(Rect{0, 0, WINDOW.width, WINDOW.height});
  // The rows sit in a box of their own, so a drag moves the box while the window around it stays
  // and clips it.
  side.box = window->addGroup({});
  for (std::size_t row = 0; row < side.rows.size(); ++row)
    side.rows[row] = side.box->put({0, PITCH * row}, make<BattleSoldierItem>());
  side.pages = side.panel->addLabel({0, 406, PANEL}, {}, {.style = Looks::HINT, .align = Align::Center});
  // The handlers hold a reference to the side, which stays valid because sides_ is a fixed array
  // inside the layer.
  side.panel->addEventListener(TOUCH, this, [this, &side](TouchEvent& event) { onTouch(side, event); });

  side.tab = addGroup({0, TAB_TOP});
  side.button =
      side.tab->addPictureButton({}, isLeft ? "zd-sx" : "zd-sx1", [this, &side] { onToggle(side); });
  side.button->isToggle = true;
  side.count = side.tab->addLabel({0, 46, TAB}, {}, {.style = Looks::OVER_SCENE, .align = Align::Center});
  side.count->setTouchable(false);
}

void BattleSoliderLayer::fitStage() {
  const float left = StageManager::isIphoneX() ? WIDE_TAB : TAB;
  StyleWather::styleButton(sides_[0].button, partsTextures(), left == TAB ? "zd-sx" : "zd-sx2",
                           {.size = {left, 0}});
  // On the wide tab the count moves by 160 - 92 = 68 and ends flush with the tab's right edge; on
  // the normal tab it moves by 0.
  sides_[0].count->setX(left - TAB);
  sides_[1].tab->setX(StageManager::width() - TAB);
  // A slide of 0 seconds moves each panel to its place for the current stage width and leaves it
  // open or closed as it was.
  for (Side& side : sides_) slide(side, side.button->isSelected(), 0);
}

void BattleSoliderLayer::showMySide(i32 shown) {
  sides_[0].tab->setVisible(shown == BOTH_SIDES || shown == ATTACKERS_ONLY);
  sides_[1].tab->setVisible(shown == BOTH_SIDES);
}

void BattleSoliderLayer::setWaitList() {
  closeList();
  showCounts();
}

void BattleSoliderLayer::closeList() {
  for (Side& side : sides_) {
    slide(side, false, 0);
    side.page = 0;
    // Position 0 is not displayed, since a null hero ends show() before the texts are set.
    for (BattleSoldierItem* row : side.rows) row->show(nullptr, 0);
  }
  notice_->setVisible(false);
}

// Moves a panel to its open or closed place and keeps the tab's button in step, also when the
// change did not come from a tap. With 0 seconds the place and visibility change at once.
void BattleSoliderLayer::slide(Side& side, bool opens, double seconds) {
  const float stage = StageManager::width();
  const bool isLeft = side.location == BattleType::LOCATION_ATTRACK;
  const float open = isLeft ? (StageManager::isIphoneX() ? 170 : 100) : stage - 100 - PANEL;
  // On a stage 1280 wide the right panel opens at 1280 - 100 - 484 = 696 and closes at 1280, just
  // outside; the left one closes at -484.
  const float x = opens ? open : isLeft ? -PANEL : stage;
  side.button->setSelected(opens);
  if (isLeft) coverHeroes(opens);
  // A closing tween that is still running would otherwise hide the panel at its end, even if it
  // was opened again meanwhile.
  killTweensOf(side.panel);
  // An opening panel must be visible before it moves; a closing one stays visible until its tween
  // ends.
  if (opens || seconds == 0) side.panel->setVisible(opens);
  if (seconds == 0) return side.panel->setX(x);
  tween(side.panel, seconds).x(x).onComplete([panel = side.panel, opens] { panel->setVisible(opens); });
}

void BattleSoliderLayer::onToggle(Side& side) {
  const bool opens = side.button->isSelected();
  slide(side, opens, SLIDES);
  if (!opens) return;
  // Must follow slide(): showPage() fills the rows only if the panel is already visible.
  showPage(side, side.page);
  // Only one panel stays open. The locations 0 and 1 are also the indexes in sides_, so 1 -
  // location is the other side.
  slide(sides_[1 - side.location], false, SLIDES);
}

void BattleSoliderLayer::onTouch(Side& side, TouchEvent& event) {
  const Touch* touch = event.getTouch(side.panel);
  if (!touch) return;
  // Measured in the layer and not in the box, because the box itself moves with the finger.
  const float y = touch->location(this).y;
  if (touch->phase == TouchPhase::Began) dragStart_ = y;
  const float moved = y - dragStart_;
  const bool isOver = touch->phase == TouchPhase::Ended || touch->phase == TouchPhase::Cancelled;
  side.box->setY(isOver ? 0 : moved);
  // Dragging down by more than 100 goes back a page, dragging up goes forward. A cancelled touch
  // only returns the box to its place. showPage() clamps the page, so both ends are handled there.
  if (touch->phase == TouchPhase::Ended && std::abs(moved) > TURNS_PAGE)
    showPage(side, side.page + (moved > 0 ? -1 : 1));
}

// A closed panel is updated when it opens.
void BattleSoliderLayer::showPage(Side& side, i32 page) {
  const auto& queue = battle().queueOf(side.location);
  const auto length = static_cast<i32>(queue.size());
  // Rounds up: 11 heroes give (11 + 4) / 5 = 3 pages. An empty queue still has one page, which
  // keeps the clamp below valid.
  const i32 pages = std::max(1, (length + PAGE - 1) / PAGE);
  side.page = std::clamp(page, 0, pages - 1);
  if (!side.panel->visible()) return;
  i32 index = side.page * PAGE;
  for (BattleSoldierItem* row : side.rows) {
    // Rows past the end of the queue are hidden. The position counts from 1 across all pages, so
    // page index 1 starts with 6.
    row->show(index < length ? &queue[index] : nullptr, index + 1);
    ++index;
  }
  side.pages->setText(tr("Battle.queuePage", side.page + 1, pages));
}

void BattleSoliderLayer::showCounts() {
  for (Side& side : sides_) {
    const i32 announced =
        side.location == BattleType::LOCATION_ATTRACK ? battle().leftCount : battle().rightCount;
    // The announced count and the received queue can differ; the larger one is shown.
    side.count->setText(
        std::to_string(std::max(announced, static_cast<i32>(battle().queueOf(side.location).size()))));
  }
}

void BattleSoliderLayer::onQueuesChanged() {
  if (!visible()) return;
  for (Side& side : sides_) showPage(side, side.page);
  showCounts();
  showOwnPlace();
}

// Announces the place of the player's foremost hero, as the third in the queue for example. The
// attacking side is searched first, and the first side with a hero of his ends the search. If
// there is none, the notice is left as it is.
void BattleSoliderLayer::showOwnPlace() {
  for (const Side& side : sides_) {
    const auto& queue = battle().queueOf(side.location);
    auto own = std::ranges::find_if(
        queue, [](const HeroBattleInfoData& hero) { return BattleManager::getHeroDataByID(hero.heroUUID); });
    if (own == queue.end()) continue;
    noticeText_->setText(tr("Battle.tipFightTurn", own - queue.begin() + 1));
    notice_->setPosition(side.location == BattleType::LOCATION_ATTRACK ? 100 : StageManager::width() - 460,
                         TAB_TOP + 13);
    notice_->setVisible(true);
    // Without this, the timer of an earlier notice would hide the new one too soon.
    clearTimer(noticeTimer_);
    noticeTimer_ = setTimeout(this, NOTICE_STAYS, [this] { notice_->setVisible(false); });
    return;
  }
}

}  // namespace game
