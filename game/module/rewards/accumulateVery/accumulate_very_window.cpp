/*
 * Shows rewards for recharging on several days, one page per tier, with a countdown of the time
 * left. The server's panel opens the window and goes to fill(), which stores the tiers, hands them
 * to the page list and calls showPage(); scrolling calls showPage() again for the heading and the
 * red points. A page shows a button, stamp or note according to its tier's state. A claim combines
 * the id that fill() put into the player model with the tier's rewardId.
 */
#include "game/component/kit.h"
#include "game/constant/others_type.h"
#include "game/model/player_model_locator.h"
#include "game/module/rewards/common/reward_parts.h"
#include "game/net/message/intention_gold.h"

namespace game {
namespace {

using IntentionGCMessage::GC_ACCUMULATE_RECHARGE_PANEL;
using Tier = AccumulateRechargeRewardInfoMsgData;

// Width of an item and of the list that scrolls it. They have to agree, so that the list's page
// index can serve as an index into tiers_.
constexpr float PAGE = 400;

struct AccumulateVeryItem final : RowOf<Tier> {
  AccumulateVeryItem() { setSize(PAGE, 300); }
  std::array<GList*, 2> rows{addRewards({20, 10, PAGE - 40, 96}, Align::Center),
                             addRewards({20, 118, PAGE - 40, 96}, Align::Center)};
  GButton* go =
      addButton({116, 236}, "Accumulate.btnGoto", [] { WindowManager::showWindow(OthersType::GROUP_VERY); });
  // Both ids are read at the tap, since no tier has been filled in when the button is made.
  GButton* claim = addButton({116, 236}, "Accumulate.btnGet", [this] {
    IntentionCGMessage::CG_ACCUMULATE_RECHARGE_REWARD(player().accumulateVeryId, item()->rewardId);
  });
  Group* claimed = addStamp({136, 238}, "kit.claimed");
  GLabel* note = addLabel({20, 236, PAGE - 40, 54}, "Accumulate.lblBenRiLeiJi", {.align = Align::Center});

  void fill(const Tier& tier) override {
    const auto& all = tier.rewards;
    const bool isOneRow = all.size() <= 3;
    // Up to three rewards stay in one row. More are split, with the larger half on top: 5 give (5
    // + 1) / 2 = 3 above and 2 below, 4 give 2 and 2.
    const auto middle = isOneRow ? all.end() : all.begin() + (std::ssize(all) + 1) / 2;
    rows[0]->setItems(List<BonusInfoData>(all.begin(), middle));
    rows[1]->setItems(List<BonusInfoData>(middle, all.end()));
    // A single row stands midway between the two usual places: (10 + 118) / 2 = 64.
    rows[0]->setY(isOneRow ? 64 : 10);
    rows[1]->setVisible(!isOneRow);
    // These four widgets share the bottom of the page. Each belongs to one state, so no two are
    // visible together.
    go->setVisible(tier.rewardState == RechargeRewardState::NOT_MET);
    claim->setVisible(tier.rewardState == RechargeRewardState::CLAIMABLE);
    claimed->setVisible(tier.rewardState == RechargeRewardState::CLAIMED);
    note->setVisible(tier.rewardState == RechargeRewardState::DONE_FOR_TODAY);
  }
};

// Rewards for recharging a certain amount on several days, one page per day.
class AccumulateVeryWindow final : public TextureWindow {
 public:
  AccumulateVeryWindow()
      : TextureWindow({.textures = "accumulateVery",
                       .textureID = 21901,
                       .releasesTextures = true,
                       .closesOutside = true}) {}

  void fill(const Of<GC_ACCUMULATE_RECHARGE_PANEL>& panel) {
    player().accumulateVeryId = panel.intentionId;
    days_->setText(tr("Accumulate.txtLeiJiCz", panel.rechargedDays));
    target_->setText(tr("Accumulate.lblJinDu", panel.dailyRechargeTarget));
    if (panel.leftTime > 0)
      left_->start(panel.leftTime);
    else
      TimerManager::stop(ClockType::CLOCK_ACCUMULATE_RECHARGE);  // stops without clearing the label
    // showPage() uses the list's page as an index into tiers_, so both must receive the same tiers
    // before it runs.
    tiers_ = panel.rewardInfos;
    pages_->setItems(tiers_);
    showPage();
  }

 private:
  static constexpr float WIDTH = 920, HEIGHT = 580;

  void initialize() override {
    constexpr LabelLook LINE{
        .style = Looks::OVER_SCENE, .align = Align::Center, .html = true, .shrinks = true};
    viewPort = Rect{0, 0, WIDTH, HEIGHT};
    addIcon({0, 0, WIDTH, HEIGHT}, ResourcePath::getBackgrounds("accumulate_bg"));
    addLabel({120, 24, 680, 56}, "Accumulate.title", centredLine(Looks::HEADLINE));
    addClose({858, 18});
    addImage({24, 110, 330, 330}, "accumulate_hoard");
    addPanel({30, 462, 320, 90}, Panel::Plate);
    days_ = addLabel({38, 470, 304, 34}, {}, LINE);
    // When the time runs out, all windows are hidden, not just this one.
    left_ = addCountdown({38, 512, 304}, ClockType::CLOCK_ACCUMULATE_RECHARGE,
                         {.says = "Accumulate.countDownLabel",
                          .inWords = true,
                          .style = Looks::CAPTION,
                          .align = Align::Center},
                         [] { WindowManager::hideAllWindow(); });
    addPanel({372, 104, 524, 448}, Panel::Window);
    heading_ = addTitle({434, 122, PAGE, 46}, {});
    target_ = addLabel({392, 178, 484, 32}, {}, LINE);
    pages_ = addList<AccumulateVeryItem>(
        {434, 226, PAGE, 300}, {.kind = ListLayout::Kind::Horizontal, .selectable = false, .arrows = true});
    pages_->addEventListener(SCROLL, this, &AccumulateVeryWindow::showPage);
    before_ = addRedPoint({398, 326});
    behind_ = addRedPoint({848, 326});
  }

  void onOpen() override { onResize(); }
  void onResize() override {
    // The size is scaled before centring. On a stage 1280 wide and at scale 1, x is (1280 - 920) /
    // 2 = 180.
    setPosition((StageManager::width() - WIDTH * scaleX()) / 2,
                (StageManager::height() - HEIGHT * scaleY()) / 2);
  }
  // A countdown left running could end after closing and hide whatever windows are open by then.
  void onClose() override { left_->stop(); }

  void showPage() {
    const auto isReady = [](const Tier& tier) { return tier.rewardState == RechargeRewardState::CLAIMABLE; };
    // std::clamp needs an upper bound that is not below the lower one, hence the inner max. Five
    // tiers allow pages 0 to 4; without tiers the page is 0 and shown equals end().
    const auto page = std::clamp<std::ptrdiff_t>(pages_->horizontalPageIndex(), 0,
                                                 std::max<std::ptrdiff_t>(std::ssize(tiers_) - 1, 0));
    const auto shown = tiers_.begin() + page;
    const bool hasTier = shown != tiers_.end();
    heading_->setText(hasTier ? tr("Accumulate.lblJiangLi", shown->rewardId) : "");
    // The red points tell of claimable tiers on other pages. On page 2 of 0 to 4, before_ covers 0
    // and 1, and behind_ covers 3 and 4. hasTier is tested first because shown + 1 is invalid at
    // end().
    before_->setVisible(std::any_of(tiers_.begin(), shown, isReady));
    behind_->setVisible(hasTier && std::any_of(shown + 1, tiers_.end(), isReady));
  }

  List<Tier> tiers_;
  GLabel *days_ = nullptr, *heading_ = nullptr, *target_ = nullptr;
  Countdown* left_ = nullptr;
  GList* pages_ = nullptr;
  GImage *before_ = nullptr, *behind_ = nullptr;
};

const ViewClass<AccumulateVeryWindow> accumulateVeryWindow{
    WindowType::WINDOW_ACCUMULATE_VERY, TOP_LEFT, ALONE,
    opensOn(GC_ACCUMULATE_RECHARGE_PANEL, &AccumulateVeryWindow::fill)};

}  // namespace
}  // namespace game
