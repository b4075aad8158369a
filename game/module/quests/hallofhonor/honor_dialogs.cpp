/*
 * Builds three dialogs on one shared frame: a chest preview with its claim, a list of fragment
 * offers priced in gold, and a plain notice. The first two are opened by a server message, which
 * fill() spreads over the widgets that initialize() made. A claim sends the box id to the server
 * and then tells the rest of the client through HONOR_CHEST_CLAIMED, without waiting for a reply.
 * A purchase goes through the paid action service with the offer's id.
 */
#include "game/component/kit.h"
#include "game/model/capital_type.h"
#include "game/module/quests/hallofhonor/honor.h"
#include "game/resource/resource_manager.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace HonorhallGCMessage;

class HonorDialog : public DialogFlat {
 protected:
  // The size comes from the subclass, but addBottom() and BOTTOM_BUTTON fit only a 578 by 393
  // frame: the strip starts at 295 and is 98 high, so it ends at 393.
  HonorDialog(Words title, i32 width, i32 height)
      : DialogFlat({.title = title,
                    .width = width,
                    .height = height,
                    .textures = "quest",
                    .textureID = WindowType::GROUP_QUEST,
                    .releasesTextures = true,
                    .closesOutside = false}) {}
  void addBottom() { addImage({0, 295, 578, 98}, "dialog_bottom"); }
  static constexpr Rect BOTTOM_BUTTON{205, 316};
};

struct TresureItemRender final : RowOf<BonusInfoData> {
  TresureItemRender() { setSize(135, 156); }
  ItemIcon* icon = addItem({13, 4, 109, 109});
  GLabel* name =
      addLabel({0, 120, 135, 28}, {}, {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});

  void fill(const BonusInfoData& reward) override {
    constexpr i32 SUPERIOR_WEAPONS = 10800, FIRST_WITH_EDGE = 4, LAST_WITH_EDGE = 6;
    const Goods goods(reward);
    // A row may be filled again with other goods, so the icon is emptied before the new ones go
    // in.
    icon->clear();
    icon->show(goods);
    name->setText(goods.name());
    const i32 rarity = reward.extraInfo["rarity"].toInt();
    // Both bounds are included: a fragment of rarity 4, 5 or 6 gets the frame, one of rarity 3 or
    // 7 does not, nor do goods that are no fragment.
    if (goods.isFragment() && rarity >= FIRST_WITH_EDGE && rarity <= LAST_WITH_EDGE)
      icon->setFrame(PictureFamily{"sw_icon_edge_", "hero_head_border_5"}[rarity],
                     ResourceManager::getTextureResource(SUPERIOR_WEAPONS));
  }
};

// What a chest of the hall holds, and its claim.
class TreasureOfHonor final : public HonorDialog {
 public:
  TreasureOfHonor() : HonorDialog("HallOfHonor.treasurePreview", 578, 393) {}

  void fill(const Of<GC_HONOR_HALL_INTEGRAL_BOX_SHOW>& preview) {
    // Kept because receive() runs later from the button and gets no argument.
    boxId_ = preview.honorIntegralList.boxId;
    rewards_->setItems(preview.bonuses);
    // Every state other than AHEAD and CLAIMABLE comes out as Taken, so an unknown value shows the
    // text for a received chest and offers no claim.
    const Claim state = claimOfChest(preview.honorIntegralList.state);
    // Button and label share the bottom strip, so exactly one of them is visible.
    receive_->setVisible(state == Claim::Ready);
    state_->setVisible(state != Claim::Ready);
    state_->setText(state == Claim::NotYet ? tr("HallOfHonor.integralDeficiency")
                                           : tr("HallOfHonor.alreadyReceive"));
  }

 private:
  void initialize() override {
    rewards_ = addList<TresureItemRender>(
        {11, 100, 556, 156}, {.kind = ListLayout::Kind::Horizontal, .gap = 4, .selectable = false});
    rewards_->editItemLayout().horizontalAlign = Align::Center;
    addBottom();
    receive_ = addButton(BOTTOM_BUTTON, "HallOfHonor.receive", &TreasureOfHonor::receive);
    state_ = addLabel({20, 328, 538, 30}, {}, {.align = Align::Center});
  }
  void receive() {
    HonorhallCGMessage::CG_HONOR_INTEGRAL_BOX_REWARD(boxId_);
    NResponder::dispatch(HONOR_CHEST_CLAIMED, boxId_);
    hide();
  }

  i32 boxId_ = 0;
  GList* rewards_ = nullptr;
  GButton* receive_ = nullptr;
  GLabel* state_ = nullptr;
};

struct BuyFragmentItemRender final : RowOf<HonorChipData> {
  BuyFragmentItemRender() { setSize(364, 100); }
  GImage* card = addPanel({0, 0, 364, 100}, Panel::Card);
  GList* rewards = addRewards({12, 12, 80, 76});
  Amount* price = addAmount({100, 20, 120});
  GLabel* discount = addLabel({102, 56, 120, 26}, {}, {.style = Looks::GOOD, .shrinks = true});
  // The button is made once per row while the offer comes with fill(), so the handler asks for the
  // row's item at the click.
  GButton* buyButton = addButton({226, 24, 130, 52}, "HallOfHonor.buyOffer",
                                 [this] { withItem(&BuyFragmentItemRender::buyOffer); });

  void fill(const HonorChipData& offer) override {
    rewards->setItems(offer.rewards);
    price->showCost(CapitalType::GOLD, offer.price);
    // The text gets the part taken off: a discount of 80 is passed on as 20. Values of 0 or less
    // and of 100 or more clear the label.
    discount->setText(offer.discount > 0 && offer.discount < 100
                          ? tr("HallOfHonor.discount", 100 - offer.discount)
                          : Text());
  }
  void buyOffer(const HonorChipData& offer) { buy(this, ConsumeType::HONOR_HALL_BUY_FRAGMENT, {offer.id}); }
};

class BuyFragmentWindow final : public HonorDialog {
 public:
  BuyFragmentWindow() : HonorDialog("HallOfHonor.buyHonorFragment", 400, 540) {}
  void fill(const Of<GC_HONOR_HALL_BUY_HONOR_PANEL>& panel) { offers_->setItems(panel.offers); }

 private:
  void initialize() override {
    offers_ = addList<BuyFragmentItemRender>({18, 64, 364, 458}, {.gap = 10, .selectable = false});
  }
  GList* offers_ = nullptr;
};

// Says that further tasks earn no more points.
class HonorOfHonorTip final : public HonorDialog {
 public:
  HonorOfHonorTip() : HonorDialog("HallOfHonor.tips1", 578, 393) {}

 private:
  void initialize() override {
    addLabel({50, 60, 478, 230}, "HallOfHonor.integralFull", {.style = Looks::LARGE, .align = Align::Center});
    addBottom();
    addButton(BOTTOM_BUTTON, "HallOfHonor.confirm", CLOSES);
  }
};

const ViewClass<TreasureOfHonor> treasureOfHonor{
    WindowType::WINDOW_HALL_OF_TREASURE,
    opensOn(GC_HONOR_HALL_INTEGRAL_BOX_SHOW, &TreasureOfHonor::fill, {.shown = Shown::OnTop})};
const ViewClass<BuyFragmentWindow> buyFragmentWindow{
    WindowType::WINDOW_HALL_OF_BUY_FRAGMENT,
    opensOn(GC_HONOR_HALL_BUY_HONOR_PANEL, &BuyFragmentWindow::fill, {.shown = Shown::OnTop})};
// No message opens this one, so it has to be shown by its window type.
const ViewClass<HonorOfHonorTip> honorOfHonorTip{WindowType::WINDOW_HALL_OF_TIP};

}  // namespace
}  // namespace game
