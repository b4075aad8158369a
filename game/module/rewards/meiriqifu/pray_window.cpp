/*
 * Lets the player choose rewards, send the choice as a prayer and collect the result later. Each
 * panel message runs through updateData, which settles the state, lays out the offered rewards and
 * selects the button that fits. The selection lives in the list control, and each change to it is
 * checked against the allowed number before the prayer can be sent. An opening reward, when the
 * message reports one, takes precedence and is presented as ready to claim. A separate pop-up
 * shows the extra rewards and closes on a touch elsewhere.
 */
#include <numeric>

#include "game/component/kit.h"
#include "game/module/rewards/common/reward_parts.h"
#include "game/net/message/bless.h"

namespace game {
namespace {

using namespace BlessCGMessage;
using namespace BlessGCMessage;
using namespace PrayState;

struct PrayForBlessinRewardItem final : RowOf<BonusInfoData> {
  static constexpr float WIDTH = 280, HEIGHT = 112;
  PrayForBlessinRewardItem() {
    setSize(WIDTH, HEIGHT);
    // The icon takes no touches, so that a press on it selects the card around it.
    icon->setTouchable(false);
    addChoiceGlow();
  }
  GImage* ground = addPanel({0, 0, WIDTH, HEIGHT}, Panel::Card);
  ItemIcon* icon = addItem({14, 14, 84, 84});
  GLabel* title = addLabel({108, 22, 160, 32}, {}, {.style = Looks::NAME, .shrinks = true});
  GLabel* amount = addLabel({108, 58, 110, 32}, {}, {.style = Looks::AMOUNT, .shrinks = true});
  GImage* tick = addImage({228, 60, 40, 40}, "tick", {.hidden = true});

  void fill(const BonusInfoData& reward) override {
    // extraInfo may contain only the id for the selection. It is then ignored.
    const Goods goods(
        reward.extraInfo["icon"].isNone() ? BonusInfoData{reward.bonusType, reward.bonusValue, {}} : reward);
    icon->setSource(goods.picture());
    title->setText(goods.name());
    amount->setText("×" + goods.amountText());
  }

  // The call to the base class keeps the general selection behaviour, and the tick is added to it.
  void setSelected(bool selected) override {
    RowOf::setSelected(selected);
    tick->setVisible(selected);
  }
};

// The daily prayer. The player selects rewards once a day and claims them later.
class PrayWindow final : public TextureWindow {
 public:
  PrayWindow() : TextureWindow({.textures = "meiriqifu", .textureID = 9909, .releasesTextures = true}) {}

 private:
  // Holds two columns and two rows of cards: 2 × 280 + 10 = 570 of the 572 in width, and 2 × 112 +
  // 10 = 234 of the 236 in height.
  static constexpr Rect GRID{444, 140, 572, 236};

  void initialize() override {
    viewPort = Rect{0, 0, 1060, 600};
    addIcon({0, 0, 1060, 600}, ResourcePath::getBackgrounds("prayBg"));
    addIcon({10, 199, 420, 395}, ResourcePath::getHeroHalfImage(20014))->setTouchable(false);
    addImage({120, 440, 200, 150}, "pray_censer");
    addLabel({40, 36, 360, 56}, "Qifu.qifuExplain", centredLine(Looks::HEADLINE));
    addHelp({944, 18}, 77, "Qifu.qifuExplain");
    addClose({998, 18});

    addPanel({428, 76, 604, 504}, Panel::Window);
    title_ = addTitle({450, 88, 560, 42}, {});
    choices_ = addList<PrayForBlessinRewardItem>(GRID, {.kind = ListLayout::Kind::TiledRows, .gap = 10});
    choices_->allowMultipleSelection = true;
    choices_->addEventListener(CHANGE, this, &PrayWindow::refreshChooseNum);

    kept_ = addPair({452, 392}, "Qifu.havekeep");
    bar_ = addBar({452, 426, 440, 16}, StyleManager::STYLE_PROGRESSBAR_FLAT_YELLOW);
    addLabel({452, 446, 220, 26}, "Qifu.keep1", {.style = Looks::HINT, .shrinks = true});
    addLabel({672, 446, 220, 26}, "Qifu.keep2",
             {.style = Looks::HINT, .align = Align::Right, .shrinks = true});
    light_ = addImage({884, 358, 144, 144}, "reward_halo", {.hidden = true, .touchable = false});
    box_ = addPictureButton({914, 388}, "boxIcon", &PrayWindow::toggleExtras, {}, {.name = "boxIcon"});
    hint_ = addLabel({444, 478, 572, 28}, {}, centredLine(Looks::CAPTION));

    // The claim button and the pray button have the same position, and the waiting text covers it
    // too. showState makes only the one for the current state visible.
    claim_ = addButton({646, 512}, "Qifu.getReward", &PrayWindow::claim, {.hidden = true});
    pray_ = addButton({646, 512}, "Qifu.qifu", &PrayWindow::pray, {.hidden = true});
    waiting_ = addLabel({444, 512, 572, 54}, "Qifu.todayPrayLabel",
                        {.style = Looks::GOOD, .align = Align::Center, .hidden = true, .shrinks = true});

    popUp_ = addGroup({680, 240}, {.hidden = true});
    popUp_->addPanel({0, 0, 340, 144}, Panel::Window);
    popUp_->addLabel({16, 14, 308, 28}, "Qifu.atthesametime", centredLine(Looks::CAPTION));
    extras_ = popUp_->addRewards({16, 50, 308, 74}, Align::Center);
    asks(CG_BLESS_PANEL, GC_BLESS_PANEL, &PrayWindow::updateData);
  }

  // Closing through showExtras also ends the touch listener on the stage, which hiding the group
  // alone would not do.
  void onClose() override { showExtras(false); }

  void updateData(const Of<GC_BLESS_PANEL>& panel) {
    isOpenReward_ = panel.hasFuncOpenReward == 1;
    // A negative number is raised to 0 because it is later converted to an unsigned size.
    blessRewardTypes_ = std::max(panel.blessRewardTypes, 0);
    // A state outside the known range is ignored, and the last known one stays in force.
    if (panel.state >= MAY_PRAY && panel.state <= ANSWERED) state_ = panel.state;
    // An opening reward is treated as ANSWERED, so that the claim button appears whatever the
    // prayer's own state is. state_ keeps that own state.
    const i32 state = isOpenReward_ ? ANSWERED : state_;
    const auto offered = static_cast<int>(panel.bonuses.size());
    choices_->setItems(panel.bonuses);
    // Centres a small offer within the grid. A single card moves to x = 444 + (572 - 280) / 2 =
    // 590, and one or two cards move to y = 140 + (236 - 112) / 2 = 202. Larger offers use the
    // full grid.
    choices_->setX(GRID.x + (offered == 1 ? (GRID.width - PrayForBlessinRewardItem::WIDTH) / 2 : 0));
    choices_->setY(GRID.y + (offered <= 2 ? (GRID.height - PrayForBlessinRewardItem::HEIGHT) / 2 : 0));
    choices_->setSize(offered == 1 ? PrayForBlessinRewardItem::WIDTH : GRID.width,
                      offered <= 2 ? PrayForBlessinRewardItem::HEIGHT : GRID.height);
    // While the player may still choose, and for an opening reward, nothing is selected in
    // advance. Otherwise the first cards are marked: with 2 allowed and 3 offered these are 0 and
    // 1. The smaller number is used so that no index lies beyond the list.
    std::vector<int> picks(state == MAY_PRAY || isOpenReward_
                               ? 0
                               : static_cast<std::size_t>(std::min(blessRewardTypes_, offered)));
    std::iota(picks.begin(), picks.end(), 0);
    choices_->setSelectedIndices(std::move(picks));
    choices_->setTouchable(state == MAY_PRAY);
    // Called directly so that the pray button is right even if the changes above raise no event.
    refreshChooseNum();
    extras_->setItems(panel.extraBonus);

    showState(state);
    hint_->setText(panel.charge > 0 && !isOpenReward_ ? tr("Qifu.doubleReward") : tr("Qifu.extrareward"));
    kept_->setText(StringUtil::substitute("{0}/{1}", panel.days, panel.cycle));
    // 3 days of a cycle of 6 give 0.5. A cycle of 0 gives an empty bar instead of a division by
    // zero.
    bar_->setValue(panel.cycle > 0 ? static_cast<float>(panel.days) / static_cast<float>(panel.cycle) : 0);
    // Tests the state from the message and not the local one, so an opening reward alone does not
    // light the box.
    light_->setVisible(panel.days == panel.cycle && panel.state == ANSWERED);
  }

  void showState(i32 state) {
    title_->setText(isOpenReward_       ? tr("Qifu.openreward")
                    : state == MAY_PRAY ? tr("Qifu.chooseReward", blessRewardTypes_)
                    : state == WAITING  ? tr("Qifu.prayreward")
                                        : tr("Qifu.done"));
    pray_->setVisible(state == MAY_PRAY);
    waiting_->setVisible(state == WAITING);
    claim_->setVisible(state == ANSWERED);
  }

  // Removes the last selection when the player selects more rewards than allowed.
  void refreshChooseNum() {
    std::vector<int> picks = choices_->selectedIndices();
    // If setting the shortened selection raises another change event, the nested call finds the
    // number within the limit and goes no further.
    if (std::ssize(picks) > blessRewardTypes_) {
      picks.resize(static_cast<std::size_t>(blessRewardTypes_));
      choices_->setSelectedIndices(picks);
    }
    // The number must match exactly: with 2 allowed, a single pick leaves the button disabled.
    pray_->setEnabled(std::ssize(picks) == blessRewardTypes_);
  }

  // Takes the ids from the original rewards in the list. The version without extra information
  // that a card may use for its display has no id.
  void pray() {
    List<i32> ids;
    for (const Value& pick : choices_->selectedItems())
      ids.push_back(pick.as<BonusInfoData>()->extraInfo["id"].toInt());
    CG_BLESS(ids);
  }

  // The two kinds of reward have separate requests. The panel is requested again afterwards
  // because nothing is changed locally.
  void claim() {
    if (isOpenReward_)
      CG_BLESS_FUNC_OPEN_REWARD();
    else
      CG_BLESS_REWARD();
    CG_BLESS_PANEL();
  }

  void toggleExtras() { showExtras(!popUp_->visible()); }

  void showExtras(bool shown) {
    popUp_->setVisible(shown);
    // Ends the previous listener before a new one is added, so opening the pop-up repeatedly does
    // not pile up listeners.
    watch_.endAll();
    if (!shown) return;
    // Listens on the stage because the touches that matter fall outside the pop-up and its own
    // controls.
    stage()->addEventListener(TOUCH, &watch_, [this](TouchEvent& event) {
      for (const Touch& touch : event.touches) {
        // The box counts as part of the pop-up because its button toggles it. Otherwise a touch on
        // the box would close the pop-up here, and the button would open it again. A touch without
        // a target counts as outside.
        const bool isBeside =
            !touch.target || !(touch.target->isInside(popUp_) || touch.target->isInside(box_));
        // Returns at once, because closing ends the listener that is running at this moment.
        if (touch.phase == TouchPhase::Ended && isBeside) return showExtras(false);
      }
    });
  }

  bool isOpenReward_ = false;
  i32 state_ = MAY_PRAY;  // the last known state
  i32 blessRewardTypes_ = 0;
  GLabel *title_ = nullptr, *hint_ = nullptr, *waiting_ = nullptr;
  GList *choices_ = nullptr, *extras_ = nullptr;
  SimpleLabel* kept_ = nullptr;
  GProgressBar* bar_ = nullptr;
  GImage* light_ = nullptr;
  GButton *box_ = nullptr, *claim_ = nullptr, *pray_ = nullptr;
  Group* popUp_ = nullptr;
  Lifetime watch_{*this};  // listens for touches outside the pop-up
};

const ViewClass<PrayWindow> prayWindow{WindowType::WINDOW_PRAY_FOR_BLESSIN};

}  // namespace
}  // namespace game
