/*
 * Sells a fund and lists the levels at which it pays out gold. The panel message sets the whole
 * display in one pass: sale state, balance, price, countdown and rows. The sale state decides
 * whether the buy button, the notice of purchase and the countdown are visible. Claiming sends the
 * id of a row's gear. Buying starts a purchase or, when the diamonds do not suffice, asks the
 * player whether to go to the diamond window. Neither action changes the display itself, so the
 * figures stay as they are until another panel message arrives.
 */
#include "game/component/kit.h"
#include "game/model/capital_type.h"
#include "game/module/rewards/common/reward_parts.h"
#include "game/net/message/gradefund.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace GradefundCGMessage;
using namespace GradefundGCMessage;

// The claim button and the level label share the right side of the row, so fill makes exactly one
// of them visible.
struct LevelFundItemRender final : RowOf<GradeFundGearInfoMsgData> {
  LevelFundItemRender() { setSize(582, 93); }
  GImage* ground = addPanel({0, 0, 582, 93}, Panel::Card);
  GImage* lit = addPanel({0, 0, 582, 93}, Panel::Lit);
  GImage* ingots = addImage({18, 6, 80, 80}, "goldbg");
  GLabel* gold =
      addLabel({110, 24, 170, 44}, {}, {.style = Looks::TITLE, .color = Ink::AMOUNT, .shrinks = true});
  GLabel* level = addLabel({300, 24, 258, 44}, {}, {.align = Align::Right, .shrinks = true});
  GButton* claim = addButton({404, 20, 156, 52}, "GradeFund.getBonus",
                             [this] { CG_GET_GRADE_FUND_REWARD(item()->gearId); });

  // A reward that is ready gets the highlight and the button. One that was taken shows a notice in
  // the label, and in any other case the label names the level that is required. The colour is set
  // on each fill because a row can change from one case to another.
  void fill(const GradeFundGearInfoMsgData& gear) override {
    const Claim state = claimOf(gear.state);
    gold->setText("x" + std::to_string(gear.gold));
    lit->setVisible(state == Claim::Ready);
    claim->setVisible(state == Claim::Ready);
    level->setVisible(state != Claim::Ready);
    level->setText(state == Claim::Taken ? tr("GradeFund.getBonusover")
                                         : tr("GradeFund.getBonusLevel", gear.level));
    level->setColor(state == Claim::Taken ? Ink::GOOD : Ink::BODY);
  }
};

// The level fund. The player buys it once with diamonds and receives gold at certain levels.
class WindowLevelFunds final : public TextureWindow {
 public:
  WindowLevelFunds()
      : TextureWindow({.textures = "levelfund", .textureID = 21850, .releasesTextures = true}) {}

 private:
  static void openDiamonds() { WindowManager::showWindow(WindowType::WINDOW_PREMIUM_DIAMOND); }

  void initialize() override {
    // The same size as the background picture, so the positions below can be read as coordinates
    // within that picture.
    viewPort = Rect{0, 0, 1000, 644};
    addIcon({0, 0, 1000, 644}, ResourcePath::getBackgrounds("levelfund"));
    // This group, the time and the sale controls start hidden, since their visibility depends on a
    // state that is known only when fill runs.
    purse_ = addGroup({24, 24}, {.hidden = true});
    purse_->addPanel({0, 0, 250, 40}, Panel::Plate);
    diamonds_ = purse_->addAmount({10, 5, 230}, {.caption = "GradeFund.curdiamond"});
    purse_->addButton({256, 0, 48, 40}, Text("+"), openDiamonds, {.name = "kl_jiahao"});
    addLabel({370, 26, 330, 56}, "TabWindow.title21850", centredLine(Looks::HEADLINE));
    time_ = addGroup({700, 22}, {.hidden = true});
    timeTitle_ = time_->addLabel({0, 0, 176, 30}, {}, centredLine(Looks::OVER_SCENE));
    left_ = time_->addCountdown({0, 30, 176}, ClockType::CLOCK_GRADEFUND,
                                {.style = Looks::OVER_SCENE, .align = Align::Center}, CLOSES);
    addHelp({884, 18}, 110, "TabWindow.title21850");
    addClose({938, 18});

    addImage({20, 96, 330, 330}, "theme");
    level_ = addTitle({30, 432, 310, 44}, {});
    addPanel({28, 484, 314, 136}, Panel::Plate);
    detail_ = addText({40, 494, 290, 116}, {}, {.style = Looks::SMALL});

    addPanel({364, 100, 610, 440}, Panel::Window);
    gears_ = addList<LevelFundItemRender>({378, 114, 582, 412}, {.gap = 4, .selectable = false});
    // The sale controls and the notice of purchase occupy the same strip under the list. fill
    // shows one and hides the other.
    sale_ = addGroup({480, 560}, {.hidden = true});
    price_ = sale_->addAmount({0, 12, 140}, {.style = Looks::AMOUNT, .align = Align::Right});
    sale_->addButton({160, 0, 200, 56}, "GradeFund.buyfunds", &WindowLevelFunds::buyFund);
    bought_ = addLabel({364, 560, 610, 56}, "GradeFund.buyalready",
                       {.style = Looks::TITLE, .align = Align::Center, .hidden = true});
    asks(CG_GET_GRADE_FUND_PANEL, GC_GET_GRADE_FUND_PANEL, &WindowLevelFunds::fill);
  }

  void fill(const Of<GC_GET_GRADE_FUND_PANEL>& panel) {
    // Kept in a field because the buy button is pressed later, when the message is no longer at
    // hand. A balance equal to the price is enough.
    canAfford_ = panel.diamonds >= panel.fundPrice;
    // ON_SALE shows the balance, the buy button and the time left to buy. BOUGHT shows only the
    // notice, and ENDING shows the notice with the time under its other title. A state outside the
    // range leaves the visibility as it was, while the texts and rows below are still updated.
    if (panel.state >= FundState::ON_SALE && panel.state <= FundState::ENDING) {
      purse_->setVisible(panel.state == FundState::ON_SALE);
      sale_->setVisible(panel.state == FundState::ON_SALE);
      bought_->setVisible(panel.state != FundState::ON_SALE);
      time_->setVisible(panel.state != FundState::BOUGHT);
      timeTitle_->setText(panel.state == FundState::ON_SALE ? tr("GradeFund.buytimecountDown")
                                                            : tr("GradeFund.overtimecountDown"));
    }
    level_->setText(tr("GradeFund.myLevel", panel.level));
    diamonds_->show(CapitalType::DIAMOND, panel.diamonds);
    detail_->setText(panel.detail);
    price_->show(CapitalType::DIAMOND, panel.fundPrice);
    gears_->setItems(panel.gears);
    if (panel.leftTime > 0) left_->start(panel.leftTime);
  }

  // Decides by the balance in the last panel message. At a price of 500, a balance of 500 starts
  // the purchase, and 499 leads to the question.
  void buyFund() {
    if (canAfford_)
      buy(whileOpen(), ConsumeType::GRADE_FUNDS_BUY);
    else
      askPlayer(tr("GradeFund.diamondNotEnagh"), {this, [] { openDiamonds(); }, tr("GradeFund.goto")});
  }

  bool canAfford_ = false;
  Group *purse_ = nullptr, *time_ = nullptr, *sale_ = nullptr;
  Amount *diamonds_ = nullptr, *price_ = nullptr;
  GLabel *timeTitle_ = nullptr, *level_ = nullptr, *detail_ = nullptr, *bought_ = nullptr;
  Countdown* left_ = nullptr;
  GList* gears_ = nullptr;
};

const ViewClass<WindowLevelFunds> windowLevelFunds{WindowType::WINDOW_LEVEL_FUNDS, ALONE, STAYS};

}  // namespace
}  // namespace game
