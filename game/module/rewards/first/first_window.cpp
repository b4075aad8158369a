/*
 * Lists the prizes for the first recharge and offers either the recharge or the claim, depending
 * on the state in the server's reply. The request is registered in initialize, and the reply goes
 * to fill, which closes the window if the state is complete.
 */
#include "game/component/kit.h"
#include "game/constant/others_type.h"
#include "game/module/rewards/common/reward_parts.h"
#include "game/net/message/engage.h"

namespace game {
namespace {

using EngageGCMessage::GC_FIRST_CHARGE_PANEL;

struct FirstRender final : RowOf<ChargePrizeInfoData> {
  FirstRender() { setSize(106, 139); }
  ItemIcon* icon = addItem({3, 3, 100, 100});
  GImage* strip = addPanel({0, 108, 106, 30}, Panel::Plate);
  GLabel* caption = addLabel({3, 108, 100, 30}, {}, centredLine(Looks::SMALL));

  void fill(const ChargePrizeInfoData& prize) override {
    icon->setSource(prizePicture(prize.prizeType, prize.iconId));
    // A material shows its amount only above 1, so 5 gives "5" and a single one has no caption.
    // Other prizes show their name, apart from the doubling, which has a fixed text.
    caption->setText(prize.prizeType == PrizeType::TYPE_DOUBLE     ? tr("first.firstDouble")
                     : prize.prizeType != PrizeType::TYPE_MATERIAL ? prize.name
                     : prize.amount > 1                            ? std::to_string(prize.amount)
                                                                   : "");
  }
};

// The reward for the first recharge.
class FirstWindow final : public CurtainWindow {
 public:
  FirstWindow() : CurtainWindow("first.title", 20023, 20167) {}

 private:
  void initialize() override {
    title_ = addLabel({LEFT + 10, 108, CONTENT - 20, 36}, {}, centredLine(Looks::HEADING));
    content_ =
        addLabel({LEFT + 20, 148, CONTENT - 40, 58}, {}, {.style = Looks::SMALL, .align = Align::Center});
    // Four prizes just fit, as 4 * 106 + 3 * 16 = 472. Fewer are centred by the alignment set
    // below.
    prizes_ = addList<FirstRender>({LEFT + 33, 220, 472, 139},
                                   {.kind = ListLayout::Kind::Horizontal, .gap = 16, .selectable = false});
    prizes_->editItemLayout().horizontalAlign = Align::Center;
    recharge_ =
        addButton({386, 384}, "first.btnLabel", [] { WindowManager::showWindow(OthersType::WINDOW_VERY); });
    claim_ = addButton({386, 384}, "first.btnLabelGetReward", EngageCGMessage::CG_FIRST_CHARGE_PRIZE);
    asks(EngageCGMessage::CG_FIRST_CHARGE, GC_FIRST_CHARGE_PANEL, &FirstWindow::fill);
  }

  // Sets the buttons back before the reply arrives, so the choice from an earlier opening is not
  // carried over.
  void onOpen() override { showButton(0); }
  void onClose() override { prizes_->reset(); }

  void fill(const Of<GC_FIRST_CHARGE_PANEL>& panel) {
    if (panel.state == FirstChargeState::STATE_COMPLETE) return hide(true);
    // In other states the buttons stay as they were, while the texts and prizes are still updated.
    if (panel.state == FirstChargeState::STATE_VERY || panel.state == FirstChargeState::STATE_REWARD)
      showButton(panel.state);
    title_->setText(panel.title);
    content_->setText(panel.content);
    prizes_->setItems(panel.prizes);
  }

  // Both buttons have the same place, so each call sets both and shows at most one.
  void showButton(i32 state) {
    recharge_->setVisible(state == FirstChargeState::STATE_VERY);
    claim_->setVisible(state == FirstChargeState::STATE_REWARD);
  }

  GLabel *title_ = nullptr, *content_ = nullptr;
  GList* prizes_ = nullptr;
  GButton *recharge_ = nullptr, *claim_ = nullptr;
};

const ViewClass<FirstWindow> firstWindow{WindowType::WINDOW_FIRST_VERY};

}  // namespace
}  // namespace game
