/*
 * Shows the famous heroes of the player, lets him choose one as assistant and leads him to the
 * friendship rewards. A tapped row dispatches an event, which the window takes as a pick while the
 * player is choosing and as a request for the reward bar otherwise. A tap on the icon in that bar
 * asks for the details, and their arrival opens the award dialog. The session model carries the
 * mode, the pick and the hero of the reward between rows, window and dialog. Replies of the server
 * must not overwrite a pick before it is confirmed.
 */
#include "game/component/bonus.h"
#include "game/component/kit.h"
#include "game/component/managers/effect_manager.h"
#include "game/constant/application_cmd.h"
#include "game/model/capital_type.h"
#include "game/module/heroes/famouseHero/famouse_hero.h"

namespace game {

struct FamouseHeroRewardPanelData : Of<KechienGCMessage::GC_KECHIEN_FRIENDSHIP_REWARD> {};

namespace {

using namespace ApplicationCMD;
using namespace KechienCGMessage;
using namespace RewardState;

FamouseHeroModelLocator& model() { return FamouseHeroModelLocator::instance(); }

struct FamouseHeroInfoItem final : RowOf<KechienHeroInfoData> {
  FamouseHeroInfoItem() {
    setSize(212, 262);
    addChoiceGlow();
    addEventListener(TRIGGERED, this, [this] { withItem(&FamouseHeroInfoItem::tell); });
  }
  void fill(const KechienHeroInfoData& hero) override {
    picture->setSource(ResourcePath::getHeroHalfImage(hero.heroIcon));
    name->setText(hero.heroName);
    friendship->show(CapitalType::FRIENDSHIP, hero.friendship);
    guest->setVisible(hero.entruseting != 0);
    redPoint->setVisible(hero.rewardState == CLAIMABLE);
  }
  // The pick is written to the model before the event goes out, so the window's listener finds it
  // there and only has to mark it. The event is sent in both modes, and the listener decides what
  // it means.
  void tell(const KechienHeroInfoData& hero) {
    if (model().inChooseAssist) {
      model().assistHeroId = hero.heroId;
      model().set(model().assistHeroName, hero.heroName);
    }
    NResponder::dispatch(FAMOUSE_HERO_HEROITEM_CLICK, hero);
  }
  GImage* ground = addPanel({0, 0, 212, 262}, Panel::Card);
  GIcon* picture = addIcon({6, 6, 200, 178});
  GImage* band = addPanel({6, 184, 200, 36}, Panel::Band);
  GLabel* name =
      addLabel({16, 189, 180}, {}, {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
  Amount* friendship = addAmount({6, 224, 200}, {.align = Align::Center});
  GLabel* guest = addLabel({12, 10}, "famouseHero.staying", {.style = Looks::GOOD});
  GImage* redPoint = addRedPoint({182, 8});
};

// The famous heroes whom the player has met. One of them can assist him, and friendship gives rewards.
class FamouseHeroInfoWindow final : public FamouseHeroTab {
  void initialize() override {
    addPanel({14, 8, 1054, 70}, Panel::Plate);
    // The assistant bar and the reward bar take the same place at the top, so the methods below
    // show one of them at a time.
    assistBar_ = addRow({34, 16}, {.gap = 30, .align = Align::Center, .hidden = true});
    assist_ = assistBar_->addLabel(NEXT, {}, {.style = Looks::LARGE, .html = true});
    choose_ = assistBar_->addButton(NEXT, "famouseHero.choose", [this] { setChoosing(true); });
    confirm_ = assistBar_->addButton(NEXT, "common.confirm", &FamouseHeroInfoWindow::confirmAssist);

    rewardBar_ = addGroup({34, 8});
    // The background belongs to the bar, so that touches beside its parts do not close it.
    rewardBar_->addPanel({-20, 0, 1054, 70}, Panel::Plate);
    rewardBar_->addLabel({0, 22, 380}, "famouseHero.awardTip", {.shrinks = true});
    progress_ = rewardBar_->addBar({400, 23, 500, 24});
    icon_ = rewardBar_->addIcon({924, 3, 64, 64});
    icon_->setName("btn_friendshipReward");
    claimed_ = rewardBar_->addImage({936, 15}, "tick", {.touchable = false});
    shine_ = rewardBar_->addGroup({924, 3});

    heroes_ =
        addList<FamouseHeroInfoItem>({18, 92, 1100, 560}, {.kind = ListLayout::Kind::TiledRows,
                                                           .gap = 10,
                                                           .keepsChoice = by<&KechienHeroInfoData::heroId>,
                                                           .empty = {}});
    // The bar speaks of one tapped row, so it goes away when the list is scrolled.
    heroes_->addEventListener(SCROLL, this, &FamouseHeroInfoWindow::hideReward);
    empty_ = addEmptyHouse("famouseHero.noHeroTip");
    addRules();
    addEventListener(TOUCH, this, &FamouseHeroInfoWindow::onTouch);

    asks(CG_KECHIEN_HERO_INFO_PANEL, GC_KECHIEN_HERO_INFO_PANEL, &FamouseHeroInfoWindow::updateData);
    hears(GC_KECHIEN_HERO_ASSIST_UPDATE,
          [this](const auto& reply) { showAssist(reply.assistHeroId, reply.assistHeroName); });
    hears(GC_KECHIEN_FRIENDSHIP_REWARD, [this](const auto& reply) { showReward({reply}); });
    hears(FAMOUSE_HERO_HIDE_REWARD, &FamouseHeroInfoWindow::hideReward);
    hears(FAMOUSE_HERO_HEROITEM_CLICK, [this](const KechienHeroInfoData& hero) {
      // In choosing mode a tap counts as the pick and asks for no reward. In the other mode it
      // leaves no pick behind.
      hasPicked_ = model().inChooseAssist;
      if (!hasPicked_) CG_KECHIEN_FRIENDSHIP_REWARD(hero.heroId);
    });
  }
  void onOpen() override {
    // The label follows the name in the model, whether a tap, a reply or a confirmation changes
    // it. An empty name shows the text for "nobody".
    model().bind(model().assistHeroName, whileOpen(), [this](const Text& name) {
      assist_->setText(tr("famouseHero.currentAssist", name.empty() ? tr("common.countryNo") : name));
    });
    // The mode lives in the session model and can outlast this window, so each opening resets it.
    // This comes before hideReward(), which clears the selection only outside choosing mode.
    setChoosing(false);
    hideReward();
  }
  void onClose() override { stopShine(); }

  void updateData(const Of<GC_KECHIEN_HERO_INFO_PANEL>& panel) {
    showAssist(panel.assistHeroId, panel.assistHero);
    heroes_->setItems(panel.heroList);
    // A refresh during the choice leaves the selection alone, as the player may still want to
    // confirm it.
    if (!hasPicked_) heroes_->setSelectedIndex(-1);
    empty_->setVisible(panel.heroList.empty());
    // A refresh while a reward is shown must not bring the assistant bar up behind it;
    // hideReward() does that later.
    assistBar_->setVisible(!panel.heroList.empty() && !rewardBar_->visible());
  }
  // What the server says about the assistant is dropped while a pick waits for confirmation.
  // Otherwise "Confirm" would send the old hero.
  void showAssist(i32 heroId, const Text& name) {
    if (!hasPicked_) setAssist(heroId, name);
  }
  // The name goes through set() so that the label bound in onOpen() is updated. The ID has no such
  // label and is simply assigned.
  static void setAssist(i32 heroId, const Text& name) {
    model().assistHeroId = heroId;
    model().set(model().assistHeroName, name);
  }
  // Entering or leaving the mode forgets the pick mark, so replies of the server count again. The
  // hero in the model stays, and confirmAssist() relies on that.
  void setChoosing(bool isChoosing) {
    model().inChooseAssist = isChoosing;
    hasPicked_ = false;
    choose_->setVisible(!isChoosing);
    confirm_->setVisible(isChoosing);
  }
  // The order matters: the ID is sent before setAssist() clears it. If the server named hero 7 and
  // the player taps 12, then 12 is sent, the model drops to 0, and the label shows nobody until
  // the update arrives. Without a tap, 7 is sent again.
  void confirmAssist() {
    setChoosing(false);
    CG_KECHIEN_HERO_ASSIST(model().assistHeroId);
    lockUntil(GC_KECHIEN_HERO_ASSIST_UPDATE, {choose_});  // another "Confirm" before it would send nobody
    setAssist(0, {});
  }

  void showReward(const FamouseHeroRewardPanelData& reward) {
    reward_ = reward;
    assistBar_->setVisible(false);
    rewardBar_->setVisible(true);
    progress_->show(reward.curQingyi, reward.totalQingyi);
    icon_->setSource(ResourcePath::getItemImage(reward.rewardIcon));
    // The icon of a claimed reward takes no touches, so onTouch() does not ask for its details.
    icon_->setTouchable(reward.rewardState != CLAIMED);
    ColorUtil::showGray(icon_, reward.rewardState == CLAIMED);
    claimed_->setVisible(reward.rewardState == CLAIMED);
    // The old effect goes first. Otherwise a second reply would stack another one on it, or a
    // claimed reward would go on shining.
    stopShine();
    if (reward.rewardState == CLAIMABLE)
      EffectManager::instance().playEffect(shine_, 32, 32, "fiefProduct", "L",
                                           {.loopCount = 0, .instance = "friendship"});
  }
  // The assistant bar returns only if there are heroes to choose from. In choosing mode the
  // selection stays, because it marks the pick.
  void hideReward() {
    assistBar_->setVisible(!empty_->visible());
    rewardBar_->setVisible(false);
    stopShine();
    if (!model().inChooseAssist) heroes_->setSelectedIndex(-1);
  }
  void stopShine() { shine_->removeChildren(true); }

  void onTouch(TouchEvent& event) {
    const Touch* touch = event.getTouch(this, TouchPhase::Ended);
    if (!touch) return;
    if (event.getTouch(icon_)) {
      // The dialog opens later from the reply and reads the hero from the model when the player
      // claims the reward.
      model().rewardHeroId = reward_.heroId;
      CG_KECHIEN_FRIENDSHIP_REWARD_DETAIL(reward_.heroId, reward_.rewardIndex);
    }
    // Climbs from the touched part through its parents. The reward bar stays open for touches on
    // itself, and hero rows handle their own taps. A touch elsewhere reaches the end of the chain
    // and closes the bar.
    for (DisplayObject* part = touch->target.get(); part; part = part->parent())
      if (part == rewardBar_ || dynamic_cast<FamouseHeroInfoItem*>(part)) return;
    hideReward();
  }

  // The reward now on the bar. A tap on the icon takes the hero and the index from here.
  FamouseHeroRewardPanelData reward_;
  bool hasPicked_ = false;  // the assistant in the model is the player's choice, which he has not confirmed
  Group *assistBar_ = nullptr, *rewardBar_ = nullptr, *shine_ = nullptr, *empty_ = nullptr;
  GLabel* assist_ = nullptr;
  GButton *choose_ = nullptr, *confirm_ = nullptr;
  GProgressBar* progress_ = nullptr;
  GIcon* icon_ = nullptr;
  GImage* claimed_ = nullptr;
  GList* heroes_ = nullptr;
};
const ViewClass<FamouseHeroInfoWindow> famouseHeroInfoWindow{WindowType::WINDOW_FAMOUSE_INFO};

using FamouseHeroRewardDialogItem = BonusitemLarge;

// The rewards for a degree of friendship.
class FamouseHeroAwardDialog final : public DialogFlat {
 public:
  FamouseHeroAwardDialog()
      : DialogFlat({.width = 578,
                    .height = 393,
                    .textures = "famouseHero",
                    .textureID = WindowType::GROUP_FAMOUSE_HERO,
                    .releasesTextures = true,
                    .closesOutside = false}) {}
  void fill(const Of<GC_KECHIEN_FRIENDSHIP_REWARD_DETAIL>& award) {
    // Kept for receive(), which has to name the reward by hero and index.
    rewardIndex_ = award.rewardIndex;
    setTitle(award.awardType);
    tip_->setText(tr("famouseHero.awardPanelTip", award.targetQingyi));
    receive_->setEnabled(award.rewardState == CLAIMABLE);
    rewards_->setItems(award.bonuses);
  }

 private:
  void initialize() override {
    tip_ = addLabel({24, 72, 530}, {}, {.align = Align::Center, .shrinks = true});
    rewards_ = addList<FamouseHeroRewardDialogItem>(
        {24, 122, 530, 170}, {.kind = ListLayout::Kind::Horizontal, .gap = 24, .selectable = false});
    rewards_->editItemLayout().horizontalAlign = Align::Center;
    addDivider({24, 300, 530});
    receive_ = addButton({205, 318}, "famouseHero.receive", &FamouseHeroAwardDialog::receive);
  }
  // Sends the claim without waiting for the answer. The bar is hidden as well, since it would go
  // on showing the state from before the claim.
  void receive() {
    CG_KECHIEN_FRIENDSHIP_REWARD_GOT(model().rewardHeroId, rewardIndex_);
    NResponder::dispatch(FAMOUSE_HERO_HIDE_REWARD);
    hide();
  }

  i32 rewardIndex_ = 0;
  GLabel* tip_ = nullptr;
  GList* rewards_ = nullptr;
  GButton* receive_ = nullptr;
};
// The reply with the details opens the dialog and fills it, so the window above only has to send
// the request.
const ViewClass<FamouseHeroAwardDialog> famouseHeroAwardDialog{
    WindowType::WINDOW_FAMOUSE_AWARD, STAYS,
    opensOn(GC_KECHIEN_FRIENDSHIP_REWARD_DETAIL, &FamouseHeroAwardDialog::fill, {.shown = Shown::OnTop})};

}  // namespace
}  // namespace game
