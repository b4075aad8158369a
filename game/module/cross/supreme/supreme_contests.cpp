// One contest of the knockout tournament: cheering for a side, the result, and the coupons won.
#include "game/component/kit.h"
#include "game/component/managers/screen_manager.h"
#include "game/model/capital_type.h"
#include "game/service/paid_action.h"
#include "game/service/supreme_model_locator.h"

namespace game {
namespace {

using namespace CrosssupremeclientCGMessage;
using namespace CrosssupremeclientGCMessage;
using namespace CheersState;
using namespace ContestPanelType;
using namespace SupremeSide;
using ContestPanel = Of<GC_CROSS_SUPREME_CONTEST_PANEL>;

// A card for one side of a contest. The group given at construction fixes the colour of the name,
// and setData later fills in who stands on that side.
class SupremeInfoItem final : public Group {
 public:
  SupremeInfoItem(Parts* view, i8 group) : Group(view), group(group) {
    addPanel({0, 0, 220, 148}, Panel::Raised);
    server_ = addLabel({8, 10, 204}, {}, {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
    name_ = addLabel({8, 40, 204}, {},
                     {.style = Looks::NAME,
                      .color = group == RED ? Ink::WARNING : ColorUtil::getColorByQuality(2),
                      .align = Align::Center,
                      .shrinks = true});
    wins_ = addPair({8, 76, 204}, "CrossAreana.successOrFailure", {}, {.align = Align::Center, .size = 20});
    cheers_ = addPair({8, 108, 204}, "Supreme.cheers", {}, {.align = Align::Center, .size = 20});
  }
  const i8 group;

  // The names come from the model, looked up by nodeId, while the wins and cheers come from the
  // message itself. For a contestant the model does not know, the two name lines keep their text
  // and only the counts are written.
  void setData(const SupremeContestantInfoData& side) {
    if (const auto* position = supreme().getParticipantInfoDataById(side.nodeId)) {
      server_->setText(position->serverName);
      name_->setText(tr("Supreme.roleNameFormat", position->countryName, position->name));
    }
    wins_->setText(tr("Supreme.winCountFormat", side.winCount));
    cheers_->setText(std::to_string(side.cheersCount));
  }
  // Two loops are needed because the lines have two different types, and a braced list in a
  // range-for must hold a single one.
  void clearData() {
    for (GLabel* line : {server_, name_}) line->setText({});
    for (SimpleLabel* line : {wins_, cheers_}) line->setText({});
  }

 private:
  GLabel *server_ = nullptr, *name_ = nullptr;
  SimpleLabel *wins_ = nullptr, *cheers_ = nullptr;
};

// Common frame of the contest dialogs: two side cards with "cross_vs" between them and a divider
// below. A derived window adds its own parts in initialize and passes the contestants to
// showSides.
class SupremeDialogBase : public DialogFlat {
 protected:
  static constexpr float WIDTH = 685, HEIGHT = 420;

  SupremeDialogBase()
      : DialogFlat({.title = "Supreme.name",
                    .width = static_cast<i32>(WIDTH),
                    .height = static_cast<i32>(HEIGHT),
                    .textures = "supreme",
                    .textureID = ScreenType::SUPREME_SCREEN,
                    .releasesTextures = true,
                    .closesOutside = false}) {}

  // Creates the cards and the image group that showSides, closeFrame and the initialize of
  // SupremeResultWindow use without a null check, so it has to run before them.
  void buildFrame() override {
    DialogFlat::buildFrame();
    // The two pictures share a group so that a derived window can hide them with one call, as
    // SupremeResultWindow does.
    groupImagesContainer = addGroup({});
    groupImagesContainer->addImage({6, 60}, "supreme_red_won");
    groupImagesContainer->addImage({WIDTH - 66, 60}, "supreme_blue_won");
    selfInfo = put({72, 66}, make<SupremeInfoItem>(this, RED));
    // 292 is the card's width of 220 plus the left card's margin of 72. The card therefore starts
    // at 685 - 292 = 393 and ends 72 before the right edge, mirroring the other one.
    otherInfo = put({WIDTH - 292, 66}, make<SupremeInfoItem>(this, BLUE));
    addImage({WIDTH / 2 - 30, 110, 60, 60}, "cross_vs");
    addDivider({26, 226, 632});
  }
  // Empties the cards on closing, so that the next opening does not start with the previous
  // contestants.
  void closeFrame() override {
    DialogFlat::closeFrame();
    selfInfo->clearData();
    otherInfo->clearData();
  }
  // Final, so a derived window changes what closing does by overriding closeHandler instead.
  void closeDialog() final { closeHandler(); }
  virtual void closeHandler() { close(); }

  // Needs at least two entries, which the callers check first. The order in the list decides the
  // card: entry 0 goes to the red one and entry 1 to the blue one, and the contestants' group is
  // not consulted.
  void showSides(const List<SupremeContestantInfoData>& sides) {
    selfInfo->setData(sides[0]);
    otherInfo->setData(sides[1]);
  }

  Group* groupImagesContainer = nullptr;
  SupremeInfoItem *selfInfo = nullptr, *otherInfo = nullptr;
};

// True if the panel's type is one of the given ones. The fold joins one comparison per type with
// "or", so isAbout<RESULT, LAST_RESULT> accepts either of the two.
template <i8... types>
bool isAbout(const ContestPanel& panel) {
  return ((panel.contestPanelType == types) || ...);
}

// Lets the player pick a side to cheer for. A button does not place the cheer itself: it sends
// CG_CROSS_SUPREME_CHEERS_PANEL for that side, and the message GC_CROSS_SUPREME_CHEERS_PANEL opens
// ZhuweiDoubleWindow with the terms.
class SupremeZhuweiWindow final : public SupremeDialogBase {
 public:
  static constexpr auto SHOWS = isAbout<CHEER>;

  void fill(const ContestPanel& panel) {
    // A panel of another type, or one without two sides, leaves the contents as they are. The size
    // check also protects the indexing with 0 and 1 below.
    if (!SHOWS(panel) || panel.contestants.size() < 2) return;
    // The id and the contestants are copied because the button callbacks need them after this call
    // has ended.
    currentId = panel.id;
    contestants = panel.contestants;
    const bool isForWinning = panel.roundBet != 0;
    showSides(contestants);

    // Cheering counts as open only if every side allows it. One side with another value than 1 is
    // enough to show the "cannot" line.
    const bool isOpen =
        std::ranges::all_of(contestants, [](const auto& side) { return side.cheerAble == 1; });
    auto isAnyone = [&](i8 state) {
      return std::ranges::count(contestants, state, &SupremeContestantInfoData::cheersState) > 0;
    };
    // A side that may still be cheered for takes precedence. With the states MAY_CHEER and
    // HAS_CHEERED, mayCheer is true and hasCheered false, so the description shows and the reward
    // lines stay hidden. These lines share the same area of the dialog and must not be visible
    // together.
    const bool mayCheer = isAnyone(MAY_CHEER), hasCheered = !mayCheer && isAnyone(HAS_CHEERED);
    describes_->setVisible(isOpen && mayCheer);
    cannot_->setVisible(!isOpen);
    cannot_->setText(isForWinning ? tr("Supreme.cannotZhuwei1") : tr("Supreme.cannotZhuwei"));
    const Text titles[] = {isForWinning ? tr("Supreme.redWin") : tr("Supreme.redRised"),
                           isForWinning ? tr("Supreme.blueWin") : tr("Supreme.blueRised")};
    // Runs over exactly two sides, the size of buttons_ and rewards_. Further contestants in the
    // message would be ignored.
    for (std::size_t side = 0; side < 2; ++side) {
      rewards_[side]->setVisible(isOpen && hasCheered);
      rewards_[side]->setTitle(titles[side]);
      rewards_[side]->setText(tr("Supreme.cheersGetReward", contestants[side].coupon));
      updateCheersButton(*buttons_[side], contestants[side]);
    }
  }

 private:
  void initialize() override {
    for (std::size_t side = 0; side < 2; ++side)
      buttons_[side] = addButton({side == 0 ? 76 : WIDTH - 246, 236}, "Supreme.btnZhuwei", [this, side] {
        // Before the first fill the id is -1 and the list is empty, so a click then does nothing.
        if (currentId >= 0 && contestants.size() >= 2)
          CG_CROSS_SUPREME_CHEERS_PANEL(currentId, contestants[side].nodeId);
      });
    describes_ = addLabel({112, 304, 460}, "Supreme.zhuweiDesc", {.align = Align::Center, .hidden = true});
    // The loop variable is a reference to the pointer, so the assignment fills rewards_ itself.
    // The lines land at y 308 and 344.
    for (float y = 308; SimpleLabel * &reward : rewards_) {
      // Both lines start with the same title, and fill replaces it with the one for the side.
      reward = addPair({112, y, 460}, "Supreme.redRised", {}, {.align = Align::Center, .hidden = true});
      y += 36;
    }
    cannot_ = addLabel({26, 320, 632}, "Supreme.cannotZhuwei",
                       {.align = Align::Center, .hidden = true, .shrinks = true});
  }

  // The state decides visibility and label, cheerAble alone decides whether the button can be
  // pressed. A side in state HAS_CHEERED with cheerAble 1 therefore shows "Supreme.btnHasZhuwei"
  // and can be pressed again.
  static void updateCheersButton(GButton& button, const SupremeContestantInfoData& side) {
    const bool isShown = side.cheersState == MAY_CHEER || side.cheersState == HAS_CHEERED;
    button.setVisible(isShown);
    if (!isShown) return;
    button.setLabel(side.cheersState == MAY_CHEER ? tr("Supreme.btnZhuwei") : tr("Supreme.btnHasZhuwei"));
    button.setEnabled(side.cheerAble == 1);
  }

  i32 currentId = -1;
  List<SupremeContestantInfoData> contestants;
  GButton* buttons_[2]{};
  GLabel *describes_ = nullptr, *cannot_ = nullptr;
  SimpleLabel* rewards_[2]{};
};

// The reward and the price of a cheer.
class ZhuweiDoubleWindow final : public DialogFlat {
 public:
  ZhuweiDoubleWindow()
      : DialogFlat({.title = "Supreme.btnZhuwei",
                    .width = 595,
                    .height = 360,
                    .textures = "supreme",
                    .textureID = ScreenType::SUPREME_SCREEN,
                    .releasesTextures = true,
                    .closesOutside = false}) {}

  // The sign of gold carries the offer. At 0 the button is enabled with the plain label and no
  // price. At 50 it is enabled with the "double" label and the price 50. At -1 it is disabled and
  // the line about the highest multiple appears.
  void fill(const Of<GC_CROSS_SUPREME_CHEERS_PANEL>& offer) {
    currentId = offer.id;
    nodeId = offer.nodeId;
    coupon_->setText(std::to_string(offer.coupon));
    button_->setEnabled(offer.gold >= 0);
    button_->setLabel(offer.gold == 0 ? tr("Supreme.btnZhuwei") : tr("Supreme.btnZhuweiDouble"));
    price_->setVisible(offer.gold > 0);
    price_->show(CapitalType::GOLD, offer.gold);
    most_->setVisible(offer.gold < 0);
    const auto* position = supreme().getParticipantInfoDataById(nodeId);
    // Only the tip depends on the participant's group, so it comes last and everything else is
    // already up to date when the model does not know the participant.
    if (!position) return;
    const Text side = position->group == RED ? tr("common.countryRed") : tr("common.countryBlue");
    tip_->setText(offer.roundBet != 0 ? tr("Supreme.ifWinGetReward", side)
                                      : tr("Supreme.ifRisedGetReward", side));
  }

 private:
  void initialize() override {
    addImage({20, 56, 555, 150}, "supreme_bg_cheers");
    addPanel({60, 72, 475, 112}, Panel::Plate);
    tip_ = addLabel({40, 84, 515}, {}, {.style = Looks::LARGE, .align = Align::Center, .shrinks = true});
    coupon_ = addPair({40, 138, 515}, "Supreme.winnerGetCoupon", {},
                      {.align = Align::Center, .size = 24, .color = Ink::AMOUNT});
    addDivider({30, 214, 535});
    button_ = addButton({212, 226, 170, 54}, "Supreme.btnZhuwei", [this] {
      // Both ids start at -1, so nothing can be bought before an offer has arrived. They are
      // passed in the order contest, then side.
      if (currentId >= 0 && nodeId >= 0) buy(this, ConsumeType::CROSS_SUPREME_CHEERS, {currentId, nodeId});
    });
    price_ = addAmount({40, 288, 515}, {.align = Align::Center, .hidden = true});
    most_ = addLabel({40, 290, 515}, "Supreme.reachTheToppestMultiple",
                     {.align = Align::Center, .hidden = true, .shrinks = true});
    addLabel({40, 326, 515}, "Supreme.ifLoseReduceHalf",
             {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
  }
  // Requests the contest info again after closing, using the formation id held in the model.
  void closeDialog() override {
    close();
    CG_CROSS_SUPREME_CONTEST_INFO(supreme().formationId);
  }

  i32 currentId = -1, nodeId = -1;
  GLabel *tip_ = nullptr, *most_ = nullptr;
  SimpleLabel* coupon_ = nullptr;
  GButton* button_ = nullptr;
  Amount* price_ = nullptr;
};

// Shows who won and what the player's cheer brought in. After the last contest, closing it also
// leaves the tournament.
class SupremeResultWindow final : public SupremeDialogBase {
 public:
  static constexpr auto SHOWS = isAbout<RESULT, LAST_RESULT>;

  void fill(const ContestPanel& panel) {
    if (!SHOWS(panel) || panel.contestants.size() < 2) return;
    contestPanelType = panel.contestPanelType;
    showSides(panel.contestants);
    const auto* winner = supreme().getParticipantInfoDataById(panel.winner);
    // 0 stands for a winner the model does not know. It has to differ from RED and BLUE, since the
    // pictures and the verdict are hidden by comparing with those two.
    const i32 side = winner ? winner->group : 0;
    redWon_->setVisible(side == RED);
    blueWon_->setVisible(side == BLUE);
    verdict_->setVisible(side == RED || side == BLUE);
    verdict_->setTexture(texture(side == RED ? "redWin" : "blueWin"));
    // Finds the winner's own entry in the message, which tells whether the player cheered for that
    // side.
    const auto backed =
        std::ranges::find(panel.contestants, panel.winner, &SupremeContestantInfoData::nodeId);
    // The coupon line needs a positive amount and a cheer for the winner. With 30 coupons and
    // HAS_CHEERED on the loser only, it stays empty. The comparison with end() must come before
    // backed is dereferenced.
    const bool hasGained =
        panel.coupon > 0 && backed != panel.contestants.end() && backed->cheersState == HAS_CHEERED;
    coupon_->setText(hasGained ? tr("Supreme.addCoupon", panel.coupon) : Text());
  }

 private:
  void initialize() override {
    // The frame's pictures show both sides as winners, so they give way to two groups with one
    // winner and one loser each, of which fill shows at most one.
    groupImagesContainer->setVisible(false);
    auto addSides = [this](const char* left, const char* right) {
      Group* sides = addGroup({}, {.hidden = true});
      sides->addImage({6, 60}, left);
      sides->addImage({WIDTH - 66, 60}, right);
      return sides;
    };
    redWon_ = addSides("supreme_red_won", "supreme_blue_failed");
    blueWon_ = addSides("supreme_red_failed", "supreme_blue_won");
    verdict_ = addImage({WIDTH / 2 - 55, 236, 110, 110}, {});
    coupon_ = addLabel({26, 360, 632}, {},
                       {.style = Looks::LARGE, .align = Align::Center, .html = true, .shrinks = true});
  }

  // An ordinary result just closes. After LAST_RESULT the game world becomes the current screen
  // first, and then the portal is entered.
  void closeHandler() override {
    close();
    if (contestPanelType != LAST_RESULT) return;
    ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN);
    SupremeModelLocator::enterPortal();
  }

  // Starts as RESULT so that closing before any fill does not leave the tournament.
  i8 contestPanelType = RESULT;
  Group *redWon_ = nullptr, *blueWon_ = nullptr;
  GImage* verdict_ = nullptr;
  GLabel* coupon_ = nullptr;
};

// Offers to multiply the coupons of a contest for gold. Unlike the other contest windows it also
// works without two contestants.
class SupremeRewardDoubleWindow final : public SupremeDialogBase {
 public:
  static constexpr auto SHOWS = isAbout<MULTIPLY>;

  void fill(const ContestPanel& panel) {
    if (!SHOWS(panel)) return;
    currentId = panel.id;
    // With any other number of contestants the cards are not touched, and the coupons and the
    // price are still shown.
    if (panel.contestants.size() == 2) showSides(panel.contestants);
    coupon_->setText(tr("Supreme.multipleCouponCount", panel.coupon));
    // A doubleGold of -1 means that the highest multiple is reached, and 0 hides the price. With
    // canDouble 1 and doubleGold 20, the button is enabled and the price 20 visible. With -1 the
    // button is disabled whatever canDouble says.
    const bool isMost = panel.doubleGold == -1;
    button_->setEnabled(panel.canDouble == 1 && !isMost);
    most_->setVisible(isMost);
    price_->setVisible(!isMost && panel.doubleGold != 0);
    price_->show(CapitalType::GOLD, panel.doubleGold);
  }

 private:
  void initialize() override {
    coupon_ = addLabel({26, 240, 632}, {},
                       {.style = Looks::LARGE, .align = Align::Center, .html = true, .shrinks = true});
    button_ = addButton({WIDTH / 2 - 95, 288, 190, 56}, "Supreme.rewardDouble", [this] {
      if (currentId >= 0) buy(this, ConsumeType::CROSS_SUPREME_MULTIPLE, {currentId});
    });
    price_ = addAmount({26, 356, 632}, {.align = Align::Center, .hidden = true});
    most_ =
        addLabel({26, 360, 632}, "Supreme.reachTheToppestMultiple", {.align = Align::Center, .hidden = true});
  }

  i32 currentId = -1;
  GLabel *coupon_ = nullptr, *most_ = nullptr;
  GButton* button_ = nullptr;
  Amount* price_ = nullptr;
};

// All contest windows listen to the same message. SHOWS decides which of them opens.
template <class V>
ReplyOpening opensWithPanel() {
  return opensOn(GC_CROSS_SUPREME_CONTEST_PANEL, &V::fill, {.when = V::SHOWS, .shown = Shown::OnTop});
}
const ViewClass<SupremeZhuweiWindow> supremeZhuweiWindow{WindowType::WINDOW_SUPREME_ZHUWEI,
                                                         opensWithPanel<SupremeZhuweiWindow>()};
// Listens to its own message and has no condition, so each offer opens it.
const ViewClass<ZhuweiDoubleWindow> zhuweiDoubleWindow{
    WindowType::WINDOW_SUPREME_DOUBLEREWARD,
    opensOn(GC_CROSS_SUPREME_CHEERS_PANEL, &ZhuweiDoubleWindow::fill, {.shown = Shown::OnTop})};
const ViewClass<SupremeResultWindow> supremeResultWindow{WindowType::WINDOW_SUPREME_RESULT,
                                                         opensWithPanel<SupremeResultWindow>()};
const ViewClass<SupremeRewardDoubleWindow> supremeRewardDoubleWindow{
    WindowType::WINDOW_SUPREME_DOUBLE_SELF, opensWithPanel<SupremeRewardDoubleWindow>()};

}  // namespace
}  // namespace game
