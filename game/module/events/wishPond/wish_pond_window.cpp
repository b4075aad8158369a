/*
 * Shows the wishing pond as a tab: three wells, the number of wishes made, and the reward for
 * making enough of them. The pond message opens the tab and fill() spreads it over the controls
 * after inOrder has put its two doubtful fields right. A press on a well travels through its
 * callback to the window, which buys the wish with the index the server gave that well. Claims use
 * the rewardTemplateId_ kept from the latest message.
 */
#include "engine/controls/touch_tools.h"
#include "engine/tween/tween.h"
#include "game/component/kit.h"
#include "game/component/milestone_bar.h"
#include "game/constant/consume_type.h"
#include "game/constant/others_type.h"
#include "game/model/consume_manager.h"
#include "game/model/material_type.h"
#include "game/model/player_model_locator.h"
#include "game/module/events/timed_activity.h"
#include "game/net/message/intention_lottery.h"
#include "game/service/paid_action.h"

namespace game {
namespace {
using namespace IntentionGCMessage;

// A well with its reward and the price of a wish.
class WishWell final : public Group {
 public:
  static constexpr float WIDTH = 204, HEIGHT = 300;
  WishWell(Parts* view, std::function<void(i32 index)> onWish) : Group(view), onWish_(std::move(onWish)) {
    setSize(WIDTH, HEIGHT);
    addImage({0, 0, WIDTH, HEIGHT}, "ResourcesBg");
    icon_ = addIcon({57, 24, 90, 90});
    count_ = addLabel({20, 116, WIDTH - 40, 32}, {}, {.style = Looks::AMOUNT, .align = Align::Center});
    // Hidden until the first wish; wish() places and animates it.
    coin_ = addImage({}, "capital_1", {.hidden = true, .touchable = false});
    price_ = addAmount({20, 206, WIDTH - 40}, {.align = Align::Center});
    button_ = addButton({18, 238}, "WishPondWindow.btnGetWish", &WishWell::wish);
    // Holding the button repeats the wish only when no confirmation is needed. Otherwise each repeat would
    // open the question again.
    repeatWhileHeld(button_, this, [this] {
      if (!ConsumeManager::checkNeedAlert(ConsumeType::OPEN_WISH_BOX)) wish();
    });
  }
  void show(const WishWellInfoData& well) {
    // The server's index of the well, which wish() passes on, and not its position on the screen.
    index_ = well.index;
    icon_->setSource(MaterialType::getLargeIcon(well.icon));
    count_->setText("×" + std::to_string(well.num));
    price_->showCost(CapitalType::GOLD, well.cost);
  }

 private:
  Parts& describedView() override { return *this; }
  // Reports the wish first, then plays the coin without waiting for an answer. The coin starts at
  // x = 204 / 2 - 16 = 86, rises from y 196 to 130, then sinks to 178 while it fades. It stays
  // visible at alpha 0, so alphaFrom(1) is needed to bring it back for the next wish.
  void wish() {
    onWish_(index_);
    coin_->setVisible(true);
    coin_->setPosition(WIDTH / 2 - 16, 196);
    tween(coin_, 0.16).alphaFrom(1).y(130).then(0.26).y(178).alpha(0);
  }
  const std::function<void(i32)> onWish_;
  i32 index_ = 0;
  GIcon* icon_ = nullptr;
  GLabel* count_ = nullptr;
  GImage* coin_ = nullptr;
  Amount* price_ = nullptr;
  GButton* button_ = nullptr;
};

// The server may send the number of wishes and the reward's state in swapped order. The state is at most
// CLAIMED.
Of<GC_WISH_WELL_INTENTION> inOrder(Of<GC_WISH_WELL_INTENTION> pond) {
  // Swaps only when the pair makes sense the other way round. A state of 40 beside a small count
  // must be the count of wishes. If both values are at most CLAIMED, the order cannot be told and
  // stays as sent.
  if (pond.rewardStat > RewardState::CLAIMED && pond.currNum <= RewardState::CLAIMED)
    std::swap(pond.rewardStat, pond.currNum);
  return pond;
}

// The wishing pond: the player makes wishes at three wells. A certain number of wishes earns a reward.
class WishPondWindow final : public TabWindow {
 public:
  WishPondWindow() : TabWindow({.textures = "material", .textureID = WindowType::GROUP_WISH_ACTIVITY}) {}

  // Everything below must read pond and not told, because the count and the state may still be
  // swapped in told.
  void fill(const Of<GC_WISH_WELL_INTENTION>& told) {
    const auto pond = inOrder(told);
    rewardTemplateId_ = pond.rewardTemplateId;
    rules_->setText(pond.desc);
    notice_->setText(pond.notice);
    made_->setText(tr("WishPondWindow.addUpNum", pond.currNum));
    free_->setText(tr("WishPondWindow.freeWish", pond.freeNum));
    // There are always three well controls. Those without data are hidden, and wells beyond the
    // third in the message are ignored.
    for (std::size_t i = 0; i < wells_.size(); ++i) {
      wells_[i]->setVisible(i < pond.wells.size());
      if (i < pond.wells.size()) wells_[i]->show(pond.wells[i]);
    }
    countActivity(*left_, pond.leftTime);
    // Here the thresholds are real numbers of wishes, so currNum can be passed as the progress: 15
    // wishes lie between thresholds of 10 and 20. The states are clamped to the range that claimOf
    // is given elsewhere in this window.
    List<Milestone> levels;
    for (const WishNumLevelData& level : pond.levels)
      levels.push_back(
          {.threshold = static_cast<double>(level.wishNum),
           .state = claimOf(std::clamp(level.rewardStat, RewardState::AHEAD, RewardState::CLAIMED))});
    levels_->show(pond.currNum, levels);
    // The clamp keeps an unexpected state within the entries of CLAIM.
    claim_->setState(std::clamp(pond.rewardStat, RewardState::AHEAD, RewardState::CLAIMED));
    reward_->setItems(pond.reward);
  }

 private:
  static constexpr StateLook CLAIM[] = {{RewardState::AHEAD, "WishPondWindow.btnGetAward", false},
                                        {RewardState::CLAIMABLE, "WishPondWindow.btnGetAward"},
                                        {RewardState::CLAIMED, "gift.btnHaveGot", false}};

  void initialize() override {
    notice_ = addLabel({16, 8, 640, 32}, {}, {.align = Align::Center, .html = true, .shrinks = true});
    // Each well is 204 wide and they stand 218 apart, which leaves gaps of 14 and puts them at x
    // 16, 234 and 452.
    for (std::size_t i = 0; i < wells_.size(); ++i)
      wells_[i] = put({16 + 218.f * i, 48}, make<WishWell>(this, [this](i32 index) {
                        buy(whileOpen(), ConsumeType::OPEN_WISH_BOX, {index});
                      }));

    left_ = addCountdown({676, 8, 250, 32}, ClockType::CLOCK_WISH_POND,
                         {.says = "WishPondWindow.leftTime", .align = Align::Center},
                         [] { WindowManager::hideWindow(WindowType::GROUP_WISH_ACTIVITY); });
    // The right column explains the rules and shows the player's gold.
    addPanel({676, 48, 254, 236}, Panel::Raised);
    addHeading({686, 54, 234}, "WishPondWindow.explain");
    rules_ = addText({690, 92, 236, 182}, {}, {.style = Looks::SMALL, .html = true});
    addAmount({676, 298, 150})->follow(CapitalType::GOLD);
    addPictureButton({850, 298, 74, 40}, "charge",
                     [] { WindowManager::setCurrentWindow(OthersType::WINDOW_VERY); });

    addPanel({10, 362, 920, 176}, Panel::Raised);
    made_ = addLabel({30, 374, 420, 32}, {}, {.style = Looks::HEADING, .shrinks = true});
    free_ = addLabel({460, 374, 170, 32}, {}, {.style = Looks::GOOD, .align = Align::Right, .shrinks = true});
    // The milestone's id is ignored, since the claim is made for the whole pond. Milestones and
    // the claim button therefore send the same request.
    levels_ = addMilestones({30, 410, 600}, [this](i32) { claim(); });
    reward_ = addRewards({650, 374, 270, 84}, Align::Center);
    claim_ = addStateButton({701, 472}, CLAIM, &WishPondWindow::claim);
  }
  void claim() { IntentionCGMessage::CG_WISH_WELL_EXTRA_REWARD(rewardTemplateId_); }

  i32 rewardTemplateId_ = 0;
  // Null until initialize() creates the wells, which must happen before fill() uses them.
  std::array<WishWell*, 3> wells_{};
  GLabel *notice_ = nullptr, *rules_ = nullptr, *made_ = nullptr, *free_ = nullptr;
  Countdown* left_ = nullptr;
  MilestoneBar* levels_ = nullptr;
  GList* reward_ = nullptr;
  StateButton* claim_ = nullptr;
};

const ViewClass<WishPondWindow> wishPondWindow{WindowType::WINDOW_WISH_ACTIVITY,
                                               opensOn(GC_WISH_WELL_INTENTION, &WishPondWindow::fill)};
// The window is the only tab of this group, and the countdown hides the group rather than the tab.
const TabGroup wishActivityGroup{
    WindowType::GROUP_WISH_ACTIVITY, {WindowType::WINDOW_WISH_ACTIVITY}, {.texture = "material"}};

}  // namespace
}  // namespace game
