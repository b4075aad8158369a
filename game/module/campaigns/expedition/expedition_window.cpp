/*
 * Shows a scrolling map of expedition stages with the resets and challenges left, and a dialog for
 * the contents of a chest. Server messages drive the display: the map message rebuilds the stages
 * and the reset controls, the challenge message refreshes the counts. A tap on a stage ends in
 * ExpeditionWindow::enter, which chooses a request and remembers it in refused_ and askedAt_.
 * Changed counts or a chest message clear refused_, so that a request that worked is not followed
 * by the other kind. The chest message also fills the dialog, whose button asks for the bonuses.
 */
#include "game/component/bonus.h"
#include "game/component/kit.h"
#include "game/constant/application_cmd.h"
#include "game/constant/screen_type.h"
#include "game/model/zhulu_model_locator.h"
#include "game/net/message/expedition.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace ExpeditionCGMessage;
using namespace ExpeditionGCMessage;

// A stage, positioned by the centre of its picture: a general to defeat or a chest to open.
class ExpeditionMapRender final : public Group {
 public:
  // The order of adding matters: the glow lies behind the button, and the portrait lies on top of
  // it but is untouchable, so that taps still reach the button.
  ExpeditionMapRender(Parts* view, const ExpeditionBarInfoData& stage, std::function<void()> enter)
      : Group(view) {
    const bool isChest = stage.barType == ExpeditionBar::CHEST;
    setPosition(static_cast<float>(stage.positionX), static_cast<float>(stage.positionY));
    if (stage.passState == ExpeditionPass::OPEN)
      addImage({-75, -75, 150, 150}, "expedition_glow", {.touchable = false});
    GButton* button =
        addPictureButton({-48, -48}, isChest ? "expedition_chest" : "expedition_stage", std::move(enter));
    button->DisplayObject::setName("expedition_" + std::to_string(stage.id));
    if (!isChest) {
      GIcon* head = addIcon({-38, -38, 76, 76}, ResourcePath::getHeroHeadImage(stage.barIcon));
      head->setCircleMask(Rect{0, 0, 76, 76});
      head->setTouchable(false);
      // The portrait is grey in every state but OPEN, while the button is grey only if the stage
      // is neither OPEN nor PASSED. A defeated general thus has a grey head in a coloured frame,
      // with a flag.
      ColorUtil::showGray(head, stage.passState != ExpeditionPass::OPEN);
    }
    ColorUtil::showGray(button,
                        stage.passState != ExpeditionPass::OPEN && stage.passState != ExpeditionPass::PASSED);
    if (stage.passState == ExpeditionPass::PASSED) addImage({20, -66}, "flag", {.touchable = false});
  }
};

class ExpeditionWindow final : public TabWindow {
 public:
  ExpeditionWindow() : TabWindow({.textures = "world", .textureID = ScreenType::WORLD_SCREEN}) {}

 private:
  static constexpr float VIEW = 920, MAP_WIDTH = 1500, MAP_HEIGHT = 444;

  void initialize() override {
    view_ = put({10, 6}, make<ScrollContainer>());
    view_->setSize(VIEW, MAP_HEIGHT);
    view_->setScrollBarDisplayMode(ScrollBarMode::None);
    view_->setVerticalScrollPolicy(ScrollPolicy::Off);
    view_->setElasticEdges(false);
    auto* map = view_->add<Group>(this);
    map->setSize(MAP_WIDTH, MAP_HEIGHT);
    map->addImage({0, 0, MAP_WIDTH, MAP_HEIGHT}, "expedition_map");
    picture_ = map->addIcon({0, 0, MAP_WIDTH, MAP_HEIGHT});
    stages_ = map->addGroup({});
    help_ = addPictureButton({20, 16}, "btn_help");

    resets_ = addPair({24, 468}, "Expedition.resetCount");
    // Both reset buttons share one place, and at most one is shown, the free one first. With 1
    // free and 2 paid resets the label reads 3 and only the free button appears.
    freeReset_ = addButton({230, 456, 168, 48}, "Expedition.btnFreeReset", &ExpeditionWindow::confirmReset,
                           {.style = Looks::SECOND_BUTTON, .hidden = true});
    goldReset_ = addButton({230, 456, 168, 48}, "Expedition.btnGoldReset",
                           [this] { buy(this, ConsumeType::EXPEDITION_RESET); }, {.hidden = true});
    remaining_ = addPair({440, 468}, "Expedition.remainChallengeCount", {}, {.hidden = true});
    onSale_ = addPair({440, 468}, "Expedition.canBuyChallengeCount", {}, {.hidden = true});
    buy_ = addButton({756, 456, 168, 48}, "Expedition.btnAddChallengeCount", &ExpeditionWindow::buyChallenge,
                     {.hidden = true});

    asks(CG_EXPEDITION_PANEL, GC_EXPEDITION_MAP_PANEL, &ExpeditionWindow::updateResetStateAndMap);
    hears(GC_EXPEDITION_CHALLGE_INFO_PANEL, &ExpeditionWindow::updateChallengeCount);
    // A chest message shows that the request worked, so the next tap must not switch to the other
    // kind.
    hears(GC_CHESTS_PANEL, [this] { refused_ = 0; });
    hears(ApplicationCMD::EXPEDITION_UPDATE_POSITION, [this](i32 x) { centre(x, 0.3); });
  }

  void onOpen() override {
    // A stage remembered from an earlier opening would turn the first tap on it into the other
    // request.
    refused_ = 0;
    zhulu().curTabIndex = ZhuluModelLocator::TAB_EXPEDITION;
  }
  // Drops the large picture while the window is closed; the next map message sets it again.
  void onClose() override { picture_->setSource({}); }

  void updateResetStateAndMap(const Of<GC_EXPEDITION_MAP_PANEL>& panel) {
    TipManager::registTip(help_, panel.desc);
    const i32 resets = panel.remainFreeResetCount + panel.remainGoldResetCount;
    if (std::exchange(resetsLeft_, resets) != resets) refused_ = 0;
    resets_->setText(std::to_string(resets));
    freeReset_->setVisible(panel.remainFreeResetCount > 0);
    goldReset_->setVisible(panel.remainFreeResetCount <= 0 && panel.remainGoldResetCount > 0);
    stages_->removeChildren(true);
    for (const ExpeditionBarInfoData& stage : panel.stages) {
      // The closure holds its own copy of the stage, because a tap can come long after the message
      // has been handled.
      stages_->add<ExpeditionMapRender>(stages_, stage, [=, this] { enter(stage); });
      // Jumps without animation. If several stages are open, the last one in the list wins.
      if (stage.passState == ExpeditionPass::OPEN) centre(stage.positionX, 0);
    }
    picture_->setSource(ResourcePath::getBackgrounds("bgExpedition"));
  }

  // Stages are either battles or chests, which the client infers from their state. If a request had no
  // effect within five seconds, the next tap sends the other one, unless the number of challenges or resets
  // has changed, because a lack of these may have been the reason.
  void enter(const ExpeditionBarInfoData& stage) {
    NResponder::dispatch(ApplicationCMD::EXPEDITION_UPDATE_POSITION, stage.positionX, stage.positionY);
    // Example with battle stage 7: the first tap sends CG_CHALLENGE(7) and sets refused_ to 7. A
    // tap one second later only scrolls the map. A tap after six seconds finds hasRefused true,
    // sends CG_OPEN_CHESTS(7) and sets refused_ back to 0, so the tap after that starts again with
    // the challenge. A tap on another stage does not wait.
    const bool hasRefused = refused_ == stage.id;
    if (hasRefused && Clock::millis() - askedAt_ < ANSWER_PATIENCE) return;
    askedAt_ = Clock::millis();
    refused_ = hasRefused ? 0 : stage.id;
    (stage.barType == ExpeditionBar::CHEST) != hasRefused ? CG_OPEN_CHESTS(stage.id) : CG_CHALLENGE(stage.id);
  }

  void updateChallengeCount(const Of<GC_EXPEDITION_CHALLGE_INFO_PANEL>& counts) {
    const bool hasChallenges = counts.remainChallengeCount > 0;
    canBuy_ = counts.canBuyChallengeCount > 0;
    if (std::exchange(challengesLeft_, counts.remainChallengeCount) != counts.remainChallengeCount)
      refused_ = 0;
    remaining_->setText(std::to_string(counts.remainChallengeCount));
    onSale_->setText(std::to_string(counts.canBuyChallengeCount));
    remaining_->setVisible(hasChallenges);
    onSale_->setVisible(!hasChallenges);
    buy_->setVisible(!hasChallenges);
    buy_->setEnabled(canBuy_);
  }

  void confirmReset() {
    askPlayer(tr("Expedition.TipResetCount"), {this, [] { CG_RESET_EXPEDITION(); }});
  }

  void buyChallenge() {
    // Disabled at once, so that a second tap cannot start a second purchase. The unlock step reads
    // canBuy_ only when it runs; if the new counts leave nothing on sale, the button stays
    // disabled.
    buy_->setEnabled(false);
    const auto unlock = [this] { buy_->setEnabled(canBuy_); };
    buy(
        this, ConsumeType::EXPEDITION_CHALLEGE, {},
        [this, unlock] { untilAnswer(this, GC_EXPEDITION_CHALLGE_INFO_PANEL, unlock); }, unlock);
  }

  void centre(i32 x, double seconds) {
    // Puts x in the middle of the 920 wide view without leaving the map, so the offset stays
    // within 0 and 580. For x = 700 it is 240; x = 300 gives 0 and x = 1400 gives 580.
    view_->scrollToPosition(std::clamp(static_cast<float>(x) - VIEW / 2, 0.f, MAP_WIDTH - VIEW), 0, seconds);
  }

  bool canBuy_ = false;
  i32 challengesLeft_ = -1, resetsLeft_ = -1;
  i32 refused_ = 0;  // the stage of the last request that has had no effect
  i64 askedAt_ = 0;
  ScrollContainer* view_ = nullptr;
  GIcon* picture_ = nullptr;
  Group* stages_ = nullptr;
  SimpleLabel *resets_ = nullptr, *remaining_ = nullptr, *onSale_ = nullptr;
  GButton *help_ = nullptr, *freeReset_ = nullptr, *goldReset_ = nullptr, *buy_ = nullptr;
};

class ExpeditionGiftBoxWindow final : public Dialog {
 public:
  ExpeditionGiftBoxWindow() : Dialog({.title = "Expedition.GiftBoxRandom", .width = 534, .height = 300}) {}

  void fill(const Of<GC_CHESTS_PANEL>& chest) {
    barId = chest.barId;
    rewards_->setItems(chest.bonuses);
    take_->setEnabled(!chest.bonuses.empty());
  }

 private:
  void initialize() override {
    addPanel({24, 68, 486, 140});
    rewards_ = addRewards({34, 92, 466, 92}, Align::Center);
    take_ = addButton({183, 224}, "Expedition.btnGetAward", &ExpeditionGiftBoxWindow::take);
  }

  void take() {
    if (barId <= 0) return;
    // Prevents a second request for the same chest; fill enables the button again for the next
    // chest that has bonuses.
    take_->setEnabled(false);
    CG_DRAW_CHESTS_BONUS(barId);
    hide();
  }

  i32 barId = 0;
  GList* rewards_ = nullptr;
  GButton* take_ = nullptr;
};

const ViewClass<ExpeditionWindow> expeditionWindow{WindowType::WINDOW_EXPEDITION};
const TabGroup expeditionGroup{
    WindowType::GROUP_EXPEDITION,
    {WindowType::WINDOW_EXPEDITION, WindowType::WINDOW_ZHULU, WindowType::WINDOW_FIGHTSOUL_MYSTERY},
    {.texture = "world", .textureID = ScreenType::WORLD_SCREEN}};
const ViewClass<ExpeditionGiftBoxWindow> expeditionGiftBoxWindow{
    WindowType::WINDOW_EXPEDITION_GIFTBOX,
    opensOn(GC_CHESTS_PANEL, &ExpeditionGiftBoxWindow::fill, {.shown = Shown::OnTop})};

}  // namespace
}  // namespace game
