/*
 * Shows a ranking as three podium cards, a table of members, the player's own place and a button
 * that claims a reward. One panel answer feeds all of it through fill, which passes the same
 * answer on to startClocks for the two countdowns. The clocks live in TimerManager under fixed
 * names; the window keeps references to them and redraws its time texts from their callbacks.
 */
#include "game/base/timer_manager.h"
#include "game/component/kit.h"
#include "game/component/table.h"
#include "game/model/player_model_locator.h"
#include "game/net/message/priorarena.h"

namespace game {
namespace {
using namespace ClockType;
using namespace PriorArenaPeriod;
using namespace PriorArenaReward;
using Member = PriorAreanMemberModelData;
using Ranking = Of<PriorarenaGCMessage::GC_PRIOR_ARENA_PANEL>;

constexpr i32 LAST_RANK = 12;

// One of the first three, with what his place earns.
class XiangongItem final : public Group {
 public:
  static constexpr float WIDTH = 256;
  XiangongItem(Parts* view, i32 place) : Group(view) {
    addImage({0, 0, WIDTH, 470}, PictureFamily{"podium", "podium1"}[place]);
    addLabel({102, 8, 52, 46}, std::to_string(place),
             {.style = Looks::PAPER_TITLE, .align = Align::Center, .bold = true});
    lord_ = addIcon({8, 56, 240, 226});
    addImage({0, 268, WIDTH, 44}, "podium_band");
    name_ = addLabel({14, 268, WIDTH - 28, 44}, {},
                     {.style = Looks::HEADING, .align = Align::Center, .shrinks = true});
    prior_ = addLabel({14, 322, WIDTH - 28}, {},
                      {.style = Looks::AMOUNT, .align = Align::Center, .shrinks = true});
    bonuses_ = addRewards({10, 372, WIDTH - 20, 70}, Align::Center);
  }
  // An empty name marks a vacant place. Picture and prior value are then emptied too, so nothing
  // of an earlier holder remains, while the bonuses are still taken from the record.
  void show(const PriorArenaRewardInfoModelData& holder) {
    const bool isHeld = !holder.name.empty();
    lord_->setSource(isHeld ? ResourcePath::getCharacterHalfImage(holder.icon) : PictureSource());
    name_->setText(isHeld ? holder.name : tr("XianGong.vacant"));
    prior_->setText(isHeld ? tr("majesty.prior") + " " + std::to_string(holder.prior) : Text());
    bonuses_->setItems(holder.bonuses);
  }

 private:
  GIcon* lord_ = nullptr;
  GLabel *name_ = nullptr, *prior_ = nullptr;
  GList* bonuses_ = nullptr;
};

// The lords of the realm by their prior value, period by period.
class XiangongRankWindow final : public TextureWindow {
 public:
  XiangongRankWindow()
      : TextureWindow({.textures = "xiangongRank",
                       .textureID = WindowType::WINDOW_XIANGONG_RANK,
                       .releasesTextures = true}) {}

 private:
  void initialize() override {
    constexpr i32 HELP = 149;
    addImage({0, 0, 1280, 720}, "xiangong_bg");
    addImage({150, 14, 560, 84}, "titles");
    addLabel({150, 14, 560, 80}, "XianGong.title", {.style = Looks::HEADLINE, .align = Align::Center});
    addPanel({270, 102, 320, 38}, Panel::Plate);
    addImage({282, 107, 28, 28}, "icon_time");
    time_ = addPair({318, 108}, "rewardWindow.lblTimeLp");

    // In order of place: the first stands in the middle and higher, at y 152 against 180, the
    // second to its left, the third to its right.
    constexpr Point PODIUM[] = {{296, 152}, {28, 180}, {576, 180}};
    for (i32 place = 1; const Point& at : PODIUM)
      podium_.push_back(put({at.x, at.y}, make<XiangongItem>(this, place++)));
    podium_.front()->setScale(1.05f);
    // Hidden until an answer with the rewarding status shows it.
    claim_ = addButton({346, 654}, "MailWindow.receiveRewards", PriorarenaCGMessage::CG_PRIOR_ARENA_REWARD,
                       {.hidden = true});

    addPanel({856, 70, 404, 630}, Panel::Window);
    addTitle({876, 84, 364}, "XianGong.xiangongLb");
    ranks_ = addTable<Member>({872, 132, 372, 478}, {{"Priororder.lblNo", 2, placeOf(&Member::order)},
                                                     {"Priororder.lblName", 4, &Member::name},
                                                     {"majesty.prior", 3, &Member::prior}});
    own_ = addPair({880, 618, 356}, "LuckyRotary.myRank", {}, {.align = Align::Center});
    refresh_ = addLabel({872, 654, 372}, {}, {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
    addHelp({1150, 16}, HELP, "XianGong.xiangongHelp");
    addClose({1216, 14});
    asks(PriorarenaCGMessage::CG_PRIOR_ARENA_PANEL, PriorarenaGCMessage::GC_PRIOR_ARENA_PANEL,
         &XiangongRankWindow::fill);
  }

  void fill(const Ranking& panel) {
    // The player's own row is told by name, since that is what is compared here, not an id.
    ranks_->setItems(panel.orderList, [](const Member& lord) { return lord.name == player().name; });
    i32 ownState = 0;
    for (i32 place = 1; XiangongItem * card : podium_) {
      const auto at = static_cast<std::size_t>(place - 1);
      // The reward list may be shorter than the podium. With two rewards, place 3 looks for index
      // 2, finds the size is 2 and gets a default record instead of a read past the end.
      const auto holder =
          at < panel.rewardList.size() ? panel.rewardList[at] : PriorArenaRewardInfoModelData();
      card->show(holder);
      // A player outside the podium matches no card and keeps state 0. For selfOrder 2 the match
      // comes on the second card, while place is still 2; it rises just after the comparison.
      if (panel.selfOrder == place++) ownState = holder.rewardState;
    }
    claim_->setEnabled(ownState == CLAIMABLE);
    claim_->setLabel(ownState == CLAIMED ? tr("MailWindow.Claimed") : tr("MailWindow.receiveRewards"));
    // Up to REWARDING, the refresh hint and the claim button take turns. A higher status leaves
    // the title and both visibilities as they were last set.
    if (panel.status <= REWARDING) {
      const bool isRewarding = panel.status == REWARDING;
      time_->setTitle(isRewarding ? tr("XianGong.rewardTime") : tr("rewardWindow.lblTimeLp"));
      refresh_->setVisible(!isRewarding);
      claim_->setVisible(isRewarding);
    }
    startClocks(panel);
    // Own places 1 to 12 are shown as numbers; 0 or 13 reads as unranked.
    const bool isRanked = panel.selfOrder >= 1 && panel.selfOrder <= LAST_RANK;
    own_->setText(isRanked ? std::to_string(panel.selfOrder) : tr("LuckyRotary.unRank"));
  }

  // A time of 0 leaves a running clock as it was.
  void startClocks(const Ranking& panel) {
    if (panel.rewardCountDown > 0) TimerManager::addClock(CLOCK_XIANGONG, panel.rewardCountDown);
    // Looked up even if this answer brought no time, because an earlier one may have left a clock
    // running. If there is none, no callback is registered.
    period_ = TimerManager::getClock(CLOCK_XIANGONG);
    if (period_)
      period_->registCallBack(whileOpen(), &XiangongRankWindow::showPeriod, &XiangongRankWindow::showPeriod);
    // The second clock goes before the fixed text is set, as a running one would write its
    // countdown over that text through showRefresh. The return also keeps a new one from being
    // started.
    if (panel.status == FROZEN) {
      TimerManager::removeClock(CLOCK_XIANGONG2);
      return refresh_->setText(tr("XianGong.xgReFresh"));
    }
    if (panel.refreshCountDown > 0) TimerManager::addClock(CLOCK_XIANGONG2, panel.refreshCountDown);
    nextRefresh_ = TimerManager::getClock(CLOCK_XIANGONG2);
    if (nextRefresh_)
      nextRefresh_->registCallBack(whileOpen(), &XiangongRankWindow::showRefresh,
                                   &XiangongRankWindow::showRefresh);
  }
  void showPeriod() {
    // leftTime is in milliseconds. From one day up, only whole days are shown: 180,000,000 left is
    // 2.08 days and reads as 2. Below a day the clock's own format is used, and a time that has
    // run out gives the fixed zeros.
    constexpr double DAY = 86'400'000;
    const auto days = static_cast<i32>(period_->leftTime() / DAY);
    if (period_->leftTime() <= 0) return time_->setText("00:00:00");
    time_->setText(" " + (days >= 1 ? std::to_string(days) + tr("common.day") : period_->leftTimeFormat()));
  }
  void showRefresh() { refresh_->setText(nextRefresh_->leftTimeFormat() + tr("XianGong.refreshRank")); }

  List<XiangongItem*> podium_;
  Table<Member>* ranks_ = nullptr;
  SimpleLabel *time_ = nullptr, *own_ = nullptr;
  GLabel* refresh_ = nullptr;
  GButton* claim_ = nullptr;
  // Taken from TimerManager by startClocks; empty when no clock of that name was found.
  Ref<TimerClock> period_, nextRefresh_;
};
const ViewClass<XiangongRankWindow> xiangongRankWindow{WindowType::WINDOW_XIANGONG_RANK, STAYS};

}  // namespace
}  // namespace game
