/*
 * Draws a tab with one reward card per recharge day and a large prize beside them. One answer from
 * the server fills the whole tab: the day cards, the line of text above them and the large prize.
 * Later single updates replace either one card or, under a reserved day number, the large prize.
 * The claim buttons only send a day number, so a card changes its look when a message comes in and
 * not when it is pressed. The days are kept in a list between messages so that a single update can
 * replace its entry there.
 */
#include "game/component/kit.h"
#include "game/component/managers/help_manager.h"
#include "game/module/rewards/common/reward_parts.h"
#include "game/net/message/continuevery.h"
#include "game/net/told_bonus.h"

namespace game {
namespace {

using namespace ContinueveryCGMessage;
using namespace ContinueveryGCMessage;

// The claim request and the dayIndex of an update both use this number for the large prize, so no
// ordinary day may have it.
constexpr i8 WHOLE_RUN = 100;  // day number of the prize for completing all days

// realDay counts from 1. It is the number on the card, the argument of the claim request and the
// key by which an update finds its entry.
struct KeepRechangeItemData {
  i8 realDay;
  BonusInfoData bonus;
  i8 state;
  FIELDS(realDay, bonus, state)
};

struct KeepVeryItem final : RowOf<KeepRechangeItemData> {
  KeepVeryItem() { setSize(RewardCard::WIDTH, RewardCard::HEIGHT); }
  // The day is read from the row's current item at the moment of the press, so a row that was
  // filled again claims the day it now shows.
  RewardCard* card = put({}, make<RewardCard>([this] { CG_RECEIVE_CR_BONUS(item()->realDay); }));

  void fill(const KeepRechangeItemData& day) override {
    const Goods goods(day.bonus);
    card->icon->show(goods);
    card->show(tr("DailySign.day", i32{day.realDay}), goods.name(),
               claimOf(day.state, RewardStateFrom1::CLAIMABLE, RewardStateFrom1::CLAIMED), true);
  }
};

// The prize for completing all days.
class KeepVeryHero final : public Group {
 public:
  explicit KeepVeryHero(Parts* view) : Group(view) {}

  // Picture and name are cleared first because showPrize leaves them alone when the bonus type is
  // 0. Without this the prize of an earlier answer would remain.
  void show(const Extra& hero) {
    setVisible(hero.json().isTable());
    portrait_->setSource({});
    name_->setText({});
    showPrize(toldBonus(hero["cumulateBonus"]), hero["cumulateState"].toInt());
  }

  // An update may contain only the state; the prize shown is then kept.
  void showPrize(const BonusInfoData& cumulateBonus, i32 cumulateState) {
    if (cumulateBonus.bonusType != 0) {
      const Goods prize(cumulateBonus);
      portrait_->setSource(prize.kind == Goods::Kind::Hero
                               ? ResourcePath::getHeroHalfImage(cumulateBonus.extraInfo["icon"].toText())
                               : prize.picture(true));
      name_->setText(prize.amount > 1 ? prize.name() + " ×" + prize.amountText() : prize.name());
    }
    claim_->show(claimOf(cumulateState, RewardStateFrom1::CLAIMABLE, RewardStateFrom1::CLAIMED), IS_GUESS);
  }

 private:
  GImage* ground_ = addImage({0, 0, 216, 440}, "keep_hero_bg");
  GLabel* caption_ =
      addLabel({12, 18, 192}, "Keep.wholeRun", {.style = Looks::OVER_SCENE, .align = Align::Center});
  GIcon* portrait_ = addIcon({4, 110, 208, 196});
  GLabel* name_ = addTitle({6, 308, 204, 44}, {});
  ClaimButton* claim_ = addClaim({28, 370, 160, 52}, [] { CG_RECEIVE_CR_BONUS(WHOLE_RUN); });
};

// A reward for each consecutive day with a recharge.
class KeepVeryWindow final : public TabWindow {
 public:
  KeepVeryWindow() : TabWindow({.textures = "keep", .textureID = 7803, .releasesTextures = true}) {}

 private:
  static constexpr int PER_PAGE = 3, HELP = 39;

  void initialize() override {
    addPanel({12, 12, 916, 66}, Panel::Raised);
    info_ = addLabel({30, 16, 830, 58}, {}, {.align = Align::Center});
    addHelp({872, 23}, HELP, "Keep.helpTitle");
    HelpManager::setHideObject(HELP, info_);
    hero_ = put({12, 92}, make<KeepVeryHero>(this));
    cards_ =
        addList<KeepVeryItem>({276, 122, PER_PAGE * RewardCard::WIDTH, RewardCard::HEIGHT},
                              {.kind = ListLayout::Kind::Horizontal, .selectable = false, .arrows = true});
    asks(CG_OPEN_CR_BONUS_PANEL, GC_CR_BONUS_INFOS, &KeepVeryWindow::fill);
    hears(GC_CR_BONUS_INFO, &KeepVeryWindow::update);
  }

  // Hidden until fill shows it again, so the content of an earlier opening is not seen while the
  // answer is awaited.
  void onOpen() override { _tabContainer->setVisible(false); }
  void onClose() override { TimerManager::removeClock(ClockType::CLOCK_KEEPVERY); }

  void fill(const Of<GC_CR_BONUS_INFOS>& panel) {
    _tabContainer->setVisible(true);
    days_.clear();
    // Rewards and states arrive as two parallel lists, and the surplus of the longer one is
    // ignored. With 7 rewards and 5 states the tab shows days 1 to 5.
    for (std::size_t i = 0; i < std::min(panel.bonuses.size(), panel.states.size()); ++i)
      days_.push_back({static_cast<i8>(i + 1), panel.bonuses[i], panel.states[i]});
    // Must come before the choice below. The first branch starts no clock, and one left from an
    // earlier answer would go on writing its time over the description.
    TimerManager::removeClock(ClockType::CLOCK_KEEPVERY);
    // With 7 days, a dayIndex of 3 shows the description for day 3, while 7 goes on to the
    // countdown if any time is left.
    if (panel.dayIndex < std::ssize(days_))
      info_->setText(tr("Keep.activityShowDesc", descriptionOf(panel.dayIndex)));
    else if (panel.leftTime > 0)
      TimerManager::addClock(ClockType::CLOCK_KEEPVERY, panel.leftTime)
          ->registCallBack(whileOpen(), &KeepVeryWindow::onEnd, &KeepVeryWindow::showTime);
    cards_->setItems(days_);
    // Opens the page that contains the current day. Day 3 gives 2 / 3 = page 0 and day 4 gives 3 /
    // 3 = page 1; day 0 is raised to page 0.
    cards_->scrollToPageIndex(std::max(panel.dayIndex - 1, 0) / PER_PAGE, 0, 0.5);
    hero_->show(panel.extraInfo);
  }

  static Text descriptionOf(i32 day) {
    return chosenText("Keep.activity", std::to_string(day) + "DayDesc", "Keep.laterDays");
  }

  // The reserved number is tested first because days_ has no entry for the large prize. An update
  // for a day that is not in the list is dropped, which also covers updates that arrive before the
  // first full answer.
  void update(const Of<GC_CR_BONUS_INFO>& changed) {
    if (changed.dayIndex == WHOLE_RUN) return hero_->showPrize(changed.bonus, changed.state);
    const auto day = std::ranges::find(days_, changed.dayIndex, &KeepRechangeItemData::realDay);
    if (day == days_.end()) return;
    *day = {changed.dayIndex, changed.bonus, changed.state};
    cards_->setItems(days_);
  }

  void showTime() { info_->setText(tr("Keep.activityEndDesc", shortTimeLeft(ClockType::CLOCK_KEEPVERY))); }
  void onEnd() { WindowManager::hideWindow(WindowType::GROUP_WEAPON_LEVEL); }

  List<KeepRechangeItemData> days_;
  GLabel* info_ = nullptr;
  KeepVeryHero* hero_ = nullptr;
  GList* cards_ = nullptr;
};

const ViewClass<KeepVeryWindow> keepVeryWindow{WindowType::WINDOW_KEEPVERY};

}  // namespace
}  // namespace game
