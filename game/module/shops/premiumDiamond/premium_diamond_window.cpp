/*
 * Shows a timed offer with a list of gold totals, each of which brings a number of diamonds. The
 * window requests the panel and spreads the reply over the balance, the countdown, the gold
 * counted so far and the rows. A row sends its claim directly to the server and does not change by
 * itself; its button and stamp follow the state in the next data it is filled with.
 */
#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/component/shop_cell.h"
#include "game/model/capital_type.h"
#include "game/module/shops/shop_parts.h"
#include "game/net/message/enjoydiamonds.h"

namespace game {
namespace {
using namespace EnjoydiamondsCGMessage;
using namespace EnjoydiamondsGCMessage;

// The members are built in the order of declaration, so the card has to come first to lie behind
// the rest.
struct PremiumDiamondItem final : RowOf<GearInfoMsgData> {
  PremiumDiamondItem() { setSize(466, 150); }
  GImage* ground = addPanel({0, 0, 466, 150}, Panel::Card);
  GLabel* needed = addLabel({140, 16, 314, 34}, {}, {.html = true, .shrinks = true});
  ItemIcon* icon = addItem({18, 20, 110, 110});
  GLabel* diamonds = addLabel({140, 68, 140, 54}, {}, {.style = Looks::HEADLINE, .shrinks = true});
  GButton* claim = addButton({292, 70, 158, 52}, "premiumDiamond.receiveBtn", [this] {
    if (item()) CG_GET_ENJOY_DIAMONDS_REWARD(item()->gearId);
  });
  Group* received = addStamp({306, 70}, "kit.claimed");

  void fill(const GearInfoMsgData& gear) override {
    needed->setText(tr("premiumDiamond.goldNumTotal", gear.rechargeGold));
    icon->setSource(CapitalType::getLargeIcon(CapitalType::DIAMOND));
    diamonds->setText("x" + std::to_string(gear.obtainDiamonds));
    // The button and the stamp share one spot, and the state decides between them. Before CLAIMED
    // the button is visible, but it can be pressed only at CLAIMABLE. At CLAIMED the stamp
    // replaces it.
    claim->setVisible(gear.state < RewardState::CLAIMED);
    claim->setEnabled(gear.state == RewardState::CLAIMABLE);
    received->setVisible(gear.state == RewardState::CLAIMED);
  }
};

// Gives diamonds for gold that the player buys during the offer.
class PremiumDiamondWindow final : public TextureWindow {
 public:
  PremiumDiamondWindow()
      : TextureWindow({.textures = "premiumDiamond",
                       .textureID = WindowType::WINDOW_PREMIUM_DIAMOND,
                       .releasesTextures = true}) {}

 private:
  void initialize() override {
    // Set first, because the frame is measured from it: the close button lands at 994 - 62 = 932,
    // to the right of the help button at 874.
    viewPort = Rect{0, 0, 994, 636};
    addSaleFrame(*this, *viewPort, "diamond_bg", "premiumDiamond.helpTitle");
    addPanel({26, 90, 942, 48}, Panel::Plate);
    diamonds_ = addAmount({44, 96, 0, 36}, {.caption = "premiumDiamond.diamondNumTitle"});
    // With CLOSES the window goes away when the offer runs out.
    left_ = addCountdown(
        {340, 100, 314}, ClockType::CLOCK_NATIONAL_TREASURY_RESTOCK,
        {.says = "premiumDiamond.coundownTitle", .style = Looks::WARNING, .align = Align::Center}, CLOSES);
    charged_ = addLabel({660, 90, 292, 48}, {}, {.align = Align::Right, .html = true, .shrinks = true});
    // Two rows fit side by side exactly: 466 + 10 + 466 = 942.
    gears_ = addList<PremiumDiamondItem>(
        {26, 148, 942, 470}, {.kind = ListLayout::Kind::TiledRows, .gap = 10, .selectable = false});
    addHelp({874, 18}, 108, "premiumDiamond.helpTitle");
    asks(CG_GET_ENJOY_DIAMONDS_PANEL, GC_GET_ENJOY_DIAMONDS_PANEL, &PremiumDiamondWindow::showInfo);
  }
  void showInfo(const Of<GC_GET_ENJOY_DIAMONDS_PANEL>& panel) {
    diamonds_->show(currencyIcon(CapitalType::DIAMOND), std::to_string(panel.leftDiamonds));
    left_->start(panel.leftTime);
    charged_->setText(tr("premiumDiamond.goldNumTitle", panel.rechargeNum));
    gears_->setItems(panel.GearInfos);
  }

  Amount* diamonds_ = nullptr;
  Countdown* left_ = nullptr;
  GLabel* charged_ = nullptr;
  GList* gears_ = nullptr;
};

const ViewClass<PremiumDiamondWindow> premiumDiamondWindow{WindowType::WINDOW_PREMIUM_DIAMOND};

}  // namespace

}  // namespace game
