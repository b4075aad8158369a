/*
 * Runs a slot machine in which a light circles sixteen prize cells, and supplies a shared dialog
 * for the rewards of several draws. GC_TIGER_PANEL messages go to TigerWindow::fill(), which
 * stores the panel, updates the texts and lets the light follow the sent state. pull() picks the
 * next request from that stored panel. The dialog is independent of the window and opens on either
 * of two reward messages.
 */
#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/component/markers.h"
#include "game/component/prize_lights.h"
#include "game/model/capital_type.h"
#include "game/module/events/prizes.h"
#include "game/net/message/intention.h"
#include "game/net/message/intention_gold.h"
#include "game/net/message/jianianhua.h"
#include "game/net/message/secrettreasure.h"

namespace game {
namespace {
using namespace IntentionCGMessage;
using namespace IntentionGCMessage;

// Sixteen cells around the board, clockwise from the upper left corner.
constexpr auto CELLS = [] {
  // Column and row of each cell. The order matters, because the prizes are placed by their
  // position in this list and the light moves along them; index 4 is the upper right corner and
  // index 5 the cell below it.
  constexpr int GRID[][2] = {{0, 0}, {1, 0}, {2, 0}, {3, 0}, {4, 0}, {4, 1}, {4, 2}, {4, 3},
                             {4, 4}, {3, 4}, {2, 4}, {1, 4}, {0, 4}, {0, 3}, {0, 2}, {0, 1}};
  std::array<Point, std::size(GRID)> places{};
  // The steps exceed the cell size of 171 by 108 by 8 each way, which leaves the gaps. Index 5,
  // column 4 and row 1, lies at (716, 116).
  for (std::size_t i = 0; i < places.size(); ++i) places[i] = {179.f * GRID[i][0], 116.f * GRID[i][1]};
  return places;
}();

struct TigerRender final : SlotCell<TigerIntentionBonusInfoData> {
  TigerRender() : SlotCell(171, 108) {}
};

class TigerWindow final : public TextureWindow {
 public:
  TigerWindow() : TextureWindow({.textures = "tiger", .textureID = WindowType::WINDOW_TIGER}) {}

  void fill(const Of<GC_TIGER_PANEL>& panel) {
    panel_ = panel;
    prizes_->setItems(panel.bonuses);
    // Follows setItems(), since the lights are laid over the cells just filled.
    lights_->cover(*prizes_);
    // The carnival button is hidden only when the server sends the field and it is false.
    carnival_->setVisible(!panel.extraInfo.json().has("integralRoll") ||
                          panel.extraInfo["integralRoll"].toBool());
    title_->setText(panel.title);
    left_->start(panel.leftTime);
    counted_->setText(panel.statType == StatType::RECHARGED ? tr("Tiger.lblGold1") : tr("Tiger.lblGold2"));
    statistic_->show(CapitalType::GOLD, panel.statis);
    // The same line shows the free turns while there are some, and otherwise the coins left.
    free_->setText(panel.freeCount != 0 ? tr("Tiger.lblFreeTimes", panel.freeCount)
                                        : tr("Tiger.lblFreeTimes2", panel.leftCoinCount));
    notice_->setText(panel.notice);
    five_->setVisible(panel.freeCount == 0);
    // The button starts a draw in STATE_BEGIN and claims the prize in other states; pull() makes
    // the same distinction.
    pull_->setLabel(panel.panelState == DrawPhase::STATE_BEGIN ? tr("Tiger.btn") : tr("Tiger.btn2"));
    // While the light runs, the help box would be in the way and a press would come too early. The
    // callback given to follow() enables the button again.
    if (panel.panelState == DrawPhase::STATE_RECEIVE_ANIMATE) {
      help_->helpBox()->setVisible(false);
      pull_->setEnabled(false);
    }
    // The result is an index into the same clockwise order as CELLS.
    lights_->follow(panel.panelState, panel.resultIndex, [this] { pull_->setEnabled(true); });
  }

 private:
  void initialize() override {
    viewPort = Rect{0, 0, 1280, 720};
    addImage({150, 8, 980, 704}, "tiger_bg");
    title_ =
        addLabel({400, 20, 480, 56}, {}, {.style = Looks::HEADLINE, .align = Align::Center, .shrinks = true});
    help_ = addHelp({1000, 28}, 17, "Tiger.helpTitle");
    addClose({1062, 26});
    // Requests the tab states; their arrival opens the window with the carnival and the rankings.
    carnival_ = addPictureButton({186, 18, 64, 64}, "btn_carnival", [this] {
      JianianhuaCGMessage::CG_REQ_JIANIANHUA_RANK_STATE(panel_.intentionId);
    });

    // BOARD encloses the cells exactly: 4 * 179 + 171 = 887 wide and 4 * 116 + 108 = 572 high.
    // INSIDE fits into the space they leave free, so a change to the grid steps affects both.
    constexpr Rect BOARD{196, 106, 887, 572}, INSIDE{385, 230, 510, 332};
    prizes_ = addMarkers<TigerRender>(BOARD, CELLS);
    addPanel(INSIDE, Panel::Inset);
    // The controls added to this group use coordinates relative to the inner panel, not to the
    // window.
    Group* inside = addGroup({INSIDE.x, INSIDE.y});
    counted_ = inside->addLabel({20, 14, 230, 30}, {}, {.style = Looks::CAPTION, .shrinks = true});
    statistic_ = inside->addAmount({20, 46, 230});
    left_ = inside->addCountdown({260, 14, 230, 30}, ClockType::CLOCK_TIGER_TIME,
                                 {.says = "ExpAddTip.shengyushijian", .align = Align::Right});
    notice_ =
        inside->addLabel({20, 88, 470, 84}, {}, {.align = Align::Center, .html = true, .shrinks = true});
    free_ = inside->addLabel({20, 176, 470, 30}, {},
                             {.style = Looks::GOOD, .align = Align::Center, .shrinks = true});
    pull_ = inside->addPictureButton(
        {145, 212, 220, 70}, "renwardBtn", [this] { pull(); }, "Tiger.lblGold");
    five_ = inside->addCheck({180, 290}, "Lucky.fivetimes");
    lights_ = put({}, make<PrizeLights>());
  }

  void pull() {
    // The order of the checks matters: a waiting prize is claimed first, whatever the box says.
    // The fivefold draw then requires that no free turns are left, and a single coin is the
    // remaining case.
    if (panel_.panelState != DrawPhase::STATE_BEGIN) return CG_TIGER_CLAIM_BONUS(panel_.intentionId);
    if (five_->isSelected() && panel_.freeCount == 0) return CG_TIGER_PUT_COIN_FIVE();
    if (panel_.freeCount > 0) lockUntil(GC_TIGER_PANEL, {pull_});  // the next one may take a coin
    CG_TIGER_PUT_COIN();
  }

  // The latest message; pull() and the carnival button read it when clicked, so they act on the
  // current state.
  Of<GC_TIGER_PANEL> panel_;
  Markers* prizes_ = nullptr;
  PrizeLights* lights_ = nullptr;
  GLabel *title_ = nullptr, *counted_ = nullptr, *notice_ = nullptr, *free_ = nullptr;
  Amount* statistic_ = nullptr;
  Countdown* left_ = nullptr;
  GButton *pull_ = nullptr, *carnival_ = nullptr;
  GCheck* five_ = nullptr;
  HelpButton* help_ = nullptr;
};

// The rewards of several draws at once. All slot machines and wheels use this dialog.
class LuckyCommonBonusInfoDialog final : public RewardsDialog {
 public:
  LuckyCommonBonusInfoDialog() : RewardsDialog("Lucky.bonus", 700, 320) {}
  void fill(const Of<GC_COMMON_BONUSINFO>& won) { showRewards(won.rewards); }
  // A second message type with its own rewards list, shown in the same way as the first.
  void showGifts(const Of<SecrettreasureGCMessage::GC_SECRET_TREASURE_DRAW_COIN_FIVE_RESULT>& won) {
    showRewards(won.rewards);
  }
};

const ViewClass<TigerWindow> tigerWindow{WindowType::WINDOW_TIGER, STAYS,
                                         opensOn(GC_TIGER_PANEL, &TigerWindow::fill)};
// Both messages open the dialog on top, so the machine or wheel that caused the draw stays open
// beneath it.
const ViewClass<LuckyCommonBonusInfoDialog> luckyCommonBonusInfoDialog{
    WindowType::DIALOG_LUCKY_COMMON_BONUSINFO,
    opensOn(GC_COMMON_BONUSINFO, &LuckyCommonBonusInfoDialog::fill, {.shown = Shown::OnTop}),
    opensOn(SecrettreasureGCMessage::GC_SECRET_TREASURE_DRAW_COIN_FIVE_RESULT,
            &LuckyCommonBonusInfoDialog::showGifts, {.shown = Shown::OnTop})};

}  // namespace
}  // namespace game
