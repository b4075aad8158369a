#include "game/component/kit.h"
#include "game/module/rewards/common/reward_parts.h"
#include "game/module/rewards/doubleReward/openings.h"

namespace game {
namespace {

// Offers to double a reward for a price. The view that opens it supplies the labels and actions of the
// buttons.
class DoubleRewardWindow final : public CurtainWindow {
 public:
  DoubleRewardWindow() : CurtainWindow("first.doubleReward", 20023, 20038) {}

 private:
  void initialize() override {
    addImage({380, 100, 180, 180}, "reward_halo");
    addImage({420, 140, 100, 100}, "first_double");
    text_ = addLabel({LEFT + 40, 280, CONTENT - 80}, {}, {.align = Align::Center});
    cancel_ = addButton({LEFT + 40, 384, 210, 52}, {}, [this] { run(offer_.valBtnCancelHandler); },
                        {.style = Looks::SECOND_BUTTON});
    confirm_ = addButton({LEFT + 290, 384, 210, 52}, {}, [this] { run(offer_.valBtnConfirmHandler); });
    takes(DOUBLE_REWARD_OFFERED, [this](const DoubleRewardOffer& offer) {
      offer_ = offer;
      text_->setText(tr("Very.firstAlert", offer.maxPrice, offer.maxName));
      confirm_->setLabel(offer.lblConfirm.empty() ? tr("first.btnLabel") : offer.lblConfirm);
      cancel_->setLabel(offer.lblCancel.empty() ? tr("first.btnLabelGetReward") : offer.lblCancel);
    });
  }

  static void run(std::function<void()> action) {  // passed by value, because the action may replace offer_
    if (action) action();
  }

  DoubleRewardOffer offer_;
  GLabel* text_ = nullptr;
  GButton *confirm_ = nullptr, *cancel_ = nullptr;
};

const ViewClass<DoubleRewardWindow> doubleRewardWindow{WindowType::WINDOW_DOUBLE_REWARD};

}  // namespace
}  // namespace game
