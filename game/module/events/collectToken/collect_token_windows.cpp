/*
 * Runs an event in which tokens buy draws: the main window with its ring of prizes, a dialog to
 * choose the centre prize and a dialog with the rewards of ten draws. Each is opened and filled by
 * a server message of its own. The main window keeps the last panel and derives from it the
 * prizes, prices and phase of the draw: ready, light running, or prize waiting to be claimed. A
 * draw only sends a request, and the next panel moves the phase on. The window also stores the
 * activity's id on the player, where both dialogs read it.
 */
#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/component/markers.h"
#include "game/component/prize_lights.h"
#include "game/constant/consume_type.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"
#include "game/module/events/prizes.h"
#include "game/module/events/timed_activity.h"
#include "game/net/message/tokencollection.h"
#include "game/service/paid_action.h"

namespace game {
namespace {
using namespace TokencollectionCGMessage;
using namespace TokencollectionGCMessage;
using namespace DrawPhase;

constexpr i32 CENTRE = 9;  // prize index of the centre cell
// The list of prizes holds the eight of the ring and, once the player has chosen a centre prize, a
// ninth at index 8.
constexpr std::size_t RING = 8, WITH_CENTRE = 9;
constexpr float CELL = 90;
// The cells around the centre, clockwise from the upper left corner.
constexpr Point CELLS[] = {
    {0, 0},           {CELL, 0},     {2 * CELL, 0}, {2 * CELL, CELL}, {2 * CELL, 2 * CELL},
    {CELL, 2 * CELL}, {0, 2 * CELL}, {0, CELL}};

struct CollectTokenRender final : SlotCell<TokenCollectionBonusData> {
  // The cells stand 90 apart and are 84 wide, which leaves a gap of 6.
  CollectTokenRender() : SlotCell(CELL - 6, CELL - 6) {}
};

struct CollectMissionItem final : RowOf<TokenCollectionTaskInfoData> {
  CollectMissionItem() { setSize(440, 88); }
  GImage* ground = addPanel({0, 0, 440, 88}, Panel::Card);
  GIcon* icon = addIcon({8, 6, 76, 76});
  GLabel* name = addLabel({94, 6, 190, 30}, {}, {.style = Looks::NAME, .shrinks = true});
  GLabel* progress =
      addLabel({286, 6, 142, 30}, {}, {.style = Looks::SMALL, .align = Align::Right, .shrinks = true});
  GLabel* text = addLabel({94, 34, 334, 50}, {}, {.style = Looks::HINT, .shrinks = true});
  void fill(const TokenCollectionTaskInfoData& task) override {
    icon->setSource(ResourcePath::getGuoYunImage(task.icon));
    name->setText(task.taskName);
    progress->setText(tr("CollectToken.progress") + ": " + outOf(task.finishedNum, task.taskMaxNum));
    text->setText(task.taskDesc);
  }
};

// The player gets tokens from tasks or for gold and spends them on draws. The prizes form a ring around a
// centre prize that the player selects.
class CollectTokenWindow final : public TabWindow {
 public:
  CollectTokenWindow()
      : TabWindow({.textures = "collectToken",
                   .textureID = WindowType::WINDOW_COLLECT_TOKEN,
                   .releasesTextures = true}) {}

  void fill(const Of<GC_TOKEN_COLLECTION_PANEL>& panel) {
    // Kept because the buttons, the tick box and land() read it later. It has to be set before
    // showPrice() below, which takes the token price from it.
    panel_ = panel;
    player().collectIntentionId = panel.intentionId;
    tasks_->setItems(panel.taskList);
    const auto& prizes = panel.rewardDetails;
    prizes_->setItems(prizes);
    lights_->cover(*prizes_);
    // With exactly eight prizes the centre is still open: the invitation shows and both draw
    // buttons are disabled. With nine they are enabled. Any other length leaves the buttons as
    // they were.
    const bool hasCentre = prizes.size() >= WITH_CENTRE;
    centre_->setVisible(hasCentre);
    if (hasCentre) centre_->show(Goods(rewardOf(prizes[RING])));
    invitation_->setVisible(prizes.size() == RING);
    showPrice();
    countActivity(*left_, panel.countDown);
    owned_->setText(std::to_string(panel.myTokenCount));
    bought_->setText(outOf(panel.boughtTokenNum, panel.buyTokenMax));
    const Text cost = tr("CollectToken.singleWin", panel.costToken);
    cost_->setText(prizes.size() == RING ? cost + "\n" + tr("CollectToken.pickFirst") : cost);
    if (prizes.size() == RING || prizes.size() == WITH_CENTRE)
      for (GButton* draw : {one_, ten_}) draw->setEnabled(hasCentre);

    // The running light covers only the ring. The centre prize is highlighted when the light has stopped.
    const bool isCentre = panel.prizeIndex == CENTRE;
    // Removes the mark of an earlier draw. land() sets it again when the light has stopped.
    showLanding(false);
    centreLight_->setVisible(isCentre && panel.state == STATE_RECEIVE);
    if (panel.state == STATE_RECEIVE_ANIMATE) {
      // The ring has no cell for the centre prize, so the light gets 0 as its goal, and land()
      // replaces that with -1. The method returns here because the claim button must not appear
      // before the light stops.
      lights_->spin(isCentre ? 0 : panel.prizeIndex, [this] { land(); });
      return;
    }
    lights_->setLightIndex(isCentre ? -1 : panel.prizeIndex);
    // Every state other than STATE_BEGIN that gets here offers the claim button instead of the
    // draws.
    showButtons(panel.state == STATE_BEGIN);
  }

 private:
  void initialize() override {
    addImage({0, 0, 460, 540}, "token_bg");
    Group* board = addGroup({14, 28});
    board->setScale(1.12f);
    prizes_ = board->addMarkers<CollectTokenRender>({61, 62}, CELLS);
    board->addPictureButton({61 + CELL, 62 + CELL, CELL - 6, CELL - 6}, "optionalaward", [this] {
      // The length is checked at the press, so the choice can be requested only while no centre
      // prize is set.
      if (panel_.rewardDetails.size() == RING) CG_TOKEN_COLLECTION_CHOOSE_BONUS_PANEL(panel_.intentionId);
    });
    centre_ = board->addItem({61 + CELL + 3, 62 + CELL + 3, CELL - 12, CELL - 12});
    invitation_ = board->addMovie({61 + CELL - 8, 62 + CELL - 8, CELL + 10, CELL + 10}, "zhuanpan", 12);
    centreLight_ = board->addImage({61 + CELL - 8, 62 + CELL - 8, CELL + 10, CELL + 10}, "selected_light",
                                   {.hidden = true, .touchable = false});
    lights_ = board->put({}, make<PrizeLights>());
    landing_ = board->addMovie({0, 0, CELL + 10, CELL + 10}, "zhuanpan", 12);

    addLabel({20, 8, 420, 44}, "CollectToken.title", {.style = Looks::HEADLINE, .align = Align::Center});
    cost_ =
        addLabel({20, 424, 420, 48}, {}, {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
    // For snatch() the first argument is 1 to draw and 2 to claim, and the second is 1 for ten
    // draws.
    one_ = addButton({56, 474}, "CollectToken.win", [this] { snatch(1, 0); });
    ten_ = addButton({238, 474}, "CollectToken.tenTimesWin", [this] { snatch(1, 1); });
    claim_ = addButton({147, 474}, "CollectToken.receive", [this] { snatch(2, 0); }, {.hidden = true});

    left_ = addCountdown({476, 12, 260, 30}, ClockType::CLOCK_COLLECT_TOKEN, {.says = "CollectToken.over"},
                         [] { leaveEndedActivity(WindowType::GROUP_COLLECT_TOKEN); });
    addLabel({740, 12, 140, 30}, "CollectToken.help",
             {.style = Looks::CAPTION, .align = Align::Right, .shrinks = true});
    addHelp({890, 6}, 80, "CollectToken.help");
    tasks_ = addList<CollectMissionItem>({476, 54, 450, 344}, {.gap = 6, .selectable = false});

    addPanel({470, 406, 462, 128}, Panel::Raised);
    owned_ = addPair({486, 418, 210}, "CollectToken.myToken");
    bought_ = addPair({486, 450, 210}, "CollectToken.ownedToken");
    tenTokens_ = addCheck({486, 484}, "CollectToken.tenTimesBuy", &CollectTokenWindow::showPrice);
    price_ = addAmount({742, 424, 168}, {.align = Align::Center});
    addButton({742, 464}, "CollectToken.buyToken", [this] {
      // Only the id and the state of the tick box go along with the purchase; the price shown
      // beside the button is for display.
      buy(whileOpen(), ConsumeType::COLLECT_TOKEN, {panel_.intentionId, tenTokens_->isSelected()});
    });
    // Requests the results of ten draws that have not been claimed yet.
    asks([this] { CG_TOKEN_COLLECTION_TEN_SNATCH_TREASURE(panel_.intentionId); });
  }

  void showPrice() {
    // Runs for a new panel and for each change of the tick box. A token price of 50 shows 500 for
    // ten.
    price_->showCost(CapitalType::GOLD, panel_.tokenPrice * (tenTokens_->isSelected() ? 10 : 1));
  }
  // The claim button overlaps the two draw buttons, so either they or it may be visible, but not
  // both.
  void showButtons(bool isReady) {
    one_->setVisible(isReady);
    ten_->setVisible(isReady);
    claim_->setVisible(!isReady);
  }
  void showLanding(bool isShown) { landing_->setVisible(isShown); }

  // Called when the running light has stopped. It reads the winner from panel_, marks the cell and
  // offers the claim button, which fill() left to this method.
  void land() {
    const bool isCentre = panel_.prizeIndex == CENTRE;
    if (isCentre) lights_->setLightIndex(-1);
    centreLight_->setVisible(isCentre);
    // The remainder keeps the place inside the table of eight: index 3 takes CELLS[3], which is
    // (180, 90), and index 8 wraps round to CELLS[0].
    const Point cell =
        isCentre ? Point{CELL, CELL} : CELLS[static_cast<std::size_t>(panel_.prizeIndex) % RING];
    // The ring starts at (61, 62) on the board. The movie is 100 wide and the cell 84, so moving
    // it back by 8 leaves an equal margin on both sides. The cell at (180, 90) puts it at (233,
    // 144).
    landing_->setPosition(61 + cell.x - 8, 62 + cell.y - 8);
    showLanding(true);
    showButtons(false);
  }

  void snatch(i8 option, i8 isTen) {
    CG_TOKEN_COLLECTION_SNATCH_TREASURE(panel_.intentionId, option, isTen);
    // A claim puts out the light on the centre at once, without waiting for the next panel.
    if (option == DrawOption::CLAIM) centreLight_->setVisible(false);
  }

  Of<GC_TOKEN_COLLECTION_PANEL> panel_;
  Markers* prizes_ = nullptr;
  PrizeLights* lights_ = nullptr;
  ItemIcon* centre_ = nullptr;
  MovieClip *invitation_ = nullptr, *landing_ = nullptr;
  GImage* centreLight_ = nullptr;
  GLabel* cost_ = nullptr;
  GButton *one_ = nullptr, *ten_ = nullptr, *claim_ = nullptr;
  Countdown* left_ = nullptr;
  GList* tasks_ = nullptr;
  SimpleLabel *owned_ = nullptr, *bought_ = nullptr;
  GCheck* tenTokens_ = nullptr;
  Amount* price_ = nullptr;
};

struct CollectTokenAwardItem final : SlotCell<TokenCollectionOwnBonusInfoData> {
  CollectTokenAwardItem() : SlotCell(109, 150) { addChoiceGlow(); }
  bool isGone(const TokenCollectionOwnBonusInfoData& prize) const override { return prize.isHad == 1; }
};

// Selects the prize for the centre cell.
class CollectTokenSelfAward final : public DialogFlat {
 public:
  CollectTokenSelfAward()
      : DialogFlat(
            {.title = "CollectToken.choseTarget", .width = 678, .height = 393, .closesOutside = false}) {}
  void fill(const Of<GC_TOKEN_COLLECTION_CHOOSE_BONUS_PANEL>& panel) { prizes_->setItems(panel.ownBonus); }

 private:
  void initialize() override {
    addLabel({30, 64, 618, 30}, "CollectToken.afterChosen",
             {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
    prizes_ = addList<CollectTokenAwardItem>({24, 112, 630, 160},
                                             {.kind = ListLayout::Kind::Horizontal, .gap = 30});
    prizes_->editItemLayout().horizontalAlign = Align::Center;
    // The confirm button dereferences chosen() without a test, so it must stay disabled while
    // nothing is selected.
    prizes_->addEventListener(CHANGE, this, [this] { confirm_->setEnabled(chosen() != nullptr); });
    confirm_ = addButton({255, 310}, "CollectToken.certen", [this] {
      CG_TOKEN_COLLECTION_CHOOSE_BONUS(player().collectIntentionId, chosen()->prizeTemplateId);
      close();
    });
  }
  // A choice from an earlier opening must not carry over. The button is disabled here directly and
  // does not depend on a CHANGE event for the cleared selection.
  void onOpen() override {
    prizes_->setSelectedIndex(-1);
    confirm_->setEnabled(false);
  }
  // Returns null when no prize is selected. The handler of CHANGE uses that to set the button.
  const TokenCollectionOwnBonusInfoData* chosen() const {
    return prizes_->chosen<TokenCollectionOwnBonusInfoData>();
  }

  GList* prizes_ = nullptr;
  GButton* confirm_ = nullptr;
};

// The rewards of ten draws. If the player closes the dialog without claiming, it opens again with the event's
// window.
class CollectTokenTenTimesAward final : public RewardsDialog {
 public:
  CollectTokenTenTimesAward() : RewardsDialog("CollectToken.tenTimesAward", 823, 493, "CollectToken.get") {}
  void fill(const Of<GC_TOKEN_COLLECTION_TEN_SNATCH_TREASURE>& won) { showRewards(won.rewards); }

 private:
  void confirm() override {
    // Claims all ten rewards at once, with the same option and flag that snatch() would send.
    CG_TOKEN_COLLECTION_SNATCH_TREASURE(player().collectIntentionId, 2, 1);
    close();
  }
};

const ViewClass<CollectTokenWindow> collectTokenWindow{
    WindowType::WINDOW_COLLECT_TOKEN, opensOn(GC_TOKEN_COLLECTION_PANEL, &CollectTokenWindow::fill)};
const TabGroup collectTokenGroup{
    WindowType::GROUP_COLLECT_TOKEN, {WindowType::WINDOW_COLLECT_TOKEN}, {.texture = "collectToken"}};
const ViewClass<CollectTokenSelfAward> collectTokenSelfAward{
    WindowType::WINDOW_COLLECT_TOKEN_SELF_AWARD,
    opensOn(GC_TOKEN_COLLECTION_CHOOSE_BONUS_PANEL, &CollectTokenSelfAward::fill, {.shown = Shown::OnTop})};
// The main window asks for unclaimed rewards without knowing whether there are any. An empty reply
// therefore must not open the dialog.
const ViewClass<CollectTokenTenTimesAward> collectTokenTenTimesAward{
    WindowType::WINDOW_COLLECT_TENTIMES_TOKEN_AWARD,
    opensOn(
        GC_TOKEN_COLLECTION_TEN_SNATCH_TREASURE, &CollectTokenTenTimesAward::fill,
        {.when = [](const Of<GC_TOKEN_COLLECTION_TEN_SNATCH_TREASURE>& won) { return !won.rewards.empty(); },
         .shown = Shown::OnTop})};

}  // namespace
}  // namespace game
