// The gift for staying online. The server measures the time and sends how much is left.
#include "game/component/kit.h"
#include "game/module/rewards/common/reward_parts.h"
#include "game/net/message/olgift.h"

namespace game {
namespace {

using namespace OlgiftCGMessage;
using namespace OlgiftGCMessage;

// The window is reached in two ways: the panel message opens it and runs fill, or it is opened by
// its number and then requests that message. Two later messages change only a part, one the
// countdown and the other the button state. The control pointers are null until initialize has
// run, so fill depends on it.
class ZaixianhaoliWindow final : public CurtainWindow {
 public:
  ZaixianhaoliWindow() : CurtainWindow("ZaixianhaoliWindow.helptitle", 20023, 20234) {}

  void fill(const Of<GC_OLGIFT_PANEL>& panel) {
    showWait(panel.countDown);
    rewards_->setItems(panel.bonuses);
    extras_->setItems(panel.extraReward);
    extraMark_->setVisible(panel.extraRewardState == 1);
    desc_->setText(panel.desc);
    showState(panel.state);
    // This must stay after showState. On the first fill the flag is still false there, so a
    // FINISHED panel is shown instead of being closed at once. Another FINISHED panel that arrives
    // while the window is open closes it.
    hasPanel_ = true;
  }

 private:
  void initialize() override {
    addHelp({16, 14}, 78, "ZaixianhaoliWindow.helptitle", Align::Left);
    addLabel({LEFT + 10, 108, CONTENT - 20, 30}, "ZaixianhaoliWindow.lblDayOfLeft", CENTRED_LINE);
    desc_ = addLabel({LEFT + 10, 140, CONTENT - 20, 28}, {}, centredLine(Looks::CAPTION));
    addPanel({LEFT + 12, 180, 296, 144});
    addLabel({LEFT + 20, 186, 280, 30}, "ZaixianhaoliWindow.base", centredLine(Looks::NAME));
    rewards_ = addRewards({LEFT + 20, 226, 280, 84}, Align::Center);
    addPanel({LEFT + 318, 180, 210, 144}, Panel::Raised);
    addLabel({LEFT + 326, 186, 194, 30}, "ZaixianhaoliWindow.txtExt", centredLine(Looks::NAME));
    extras_ = addRewards({LEFT + 326, 226, 194, 84}, Align::Center);
    extraMark_ = addImage({LEFT + 496, 166, 40, 40}, "zxh_s", {.hidden = true});
    wait_ = addLabel({LEFT + 10, 338, CONTENT - 20, 32}, {}, centredLine(Looks::AMOUNT));
    claim_ = addButton({386, 386}, "ZaixianhaoliWindow.btn2", CG_OLGIFT_BASE_REWARD);
    asks([this] {
      if (!hasPanel_) CG_OLGIFT_PANEL();  // the window was opened by its number, without a panel message
    });
    // Only the waiting line changes here. The gifts and the description keep what the last fill
    // gave them.
    hears(GC_OLGIFT_COUNTDOWN, [this](const Of<GC_OLGIFT_COUNTDOWN>& reply) { showWait(reply.countDown); });
    hears(GC_OLGIFT_LAST_CLOSE_PANEL,
          [this](const Of<GC_OLGIFT_LAST_CLOSE_PANEL>& reply) { showState(reply.state); });
  }

  // Without this reset, the next opening by number would skip the request, and a FINISHED panel
  // would close the window straight away.
  void onClose() override { hasPanel_ = false; }

  // A countDown of 90 is inserted into txtState1. Zero or a negative value selects txtState2,
  // which takes no number.
  void showWait(i32 countDown) {
    wait_->setText(countDown > 0 ? tr("ZaixianhaoliWindow.txtState1", countDown)
                                 : tr("ZaixianhaoliWindow.txtState2"));
  }

  void showState(i32 state) {
    // The countdown plays no part here: the button is enabled in every state but FINISHED, also
    // while time is left.
    claim_->setEnabled(state != OnlineGiftState::FINISHED);
    claim_->setLabel(state == OnlineGiftState::FINISHED ? tr("ZaixianhaoliWindow.btn1")
                                                        : tr("ZaixianhaoliWindow.btn2"));
    // When the window is opened after the last gift, it stays open and shows that all gifts are claimed.
    if (state == OnlineGiftState::FINISHED && hasPanel_) close();
  }

  bool hasPanel_ = false;
  GLabel *desc_ = nullptr, *wait_ = nullptr;
  GList *rewards_ = nullptr, *extras_ = nullptr;
  GImage* extraMark_ = nullptr;
  GButton* claim_ = nullptr;
};

// The offer message opens this dialog and supplies its text and gifts through fill, so the dialog
// requests nothing itself.
class EwaijiangliWindow final : public DialogFlat {
 public:
  EwaijiangliWindow() : DialogFlat({.title = "EwaijiangliWindow.title", .width = 500, .height = 330}) {}

  void fill(const Of<GC_OLGIFT_EXTRA_REWARD_PANEL>& offer) {
    desc_->setText(offer.desc);
    rewards_->setItems(offer.bonuses);
  }

 private:
  void initialize() override {
    desc_ = addLabel({30, 66, 440, 56}, {}, {.align = Align::Center});
    addPanel({40, 128, 420, 115});
    rewards_ = addRewards({52, 140, 396, 91}, Align::Center);
    // The request names no gift, and the dialog closes without waiting for a reply.
    addButton({166, 256}, "EwaijiangliWindow.buyGet", [this] {
      CG_OLGIFT_EXTRA_REWARD();
      close();
    });
  }

  GLabel* desc_ = nullptr;
  GList* rewards_ = nullptr;
};

const ViewClass<ZaixianhaoliWindow> zaixianhaoliWindow{WindowType::WINDOW_ZAI_XIAN_HAO_LI,
                                                       opensOn(GC_OLGIFT_PANEL, &ZaixianhaoliWindow::fill)};
const ViewClass<EwaijiangliWindow> ewaijiangliWindow{
    WindowType::WINDOW_E_WAI_JIANG_LI, opensOn(GC_OLGIFT_EXTRA_REWARD_PANEL, &EwaijiangliWindow::fill)};

}  // namespace
}  // namespace game
