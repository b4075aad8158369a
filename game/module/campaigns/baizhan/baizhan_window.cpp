/*
 * Lets the player strike opponents shown on up to three cards, collect the rewards of the fallen
 * ones and pay gold to raise the anger level. The message GC_ANGER_CHOP_INTENTION carries the
 * whole state: it opens the window, and fill spreads it over the header, the clocks and the cards.
 * Strikes, claims and the purchase of a level send a request and wait for that same message
 * instead of changing the display themselves. If the window is opened without it, the id of the
 * activity has to be found first, and then the panel is requested with it.
 */
#include "engine/controls/touch_tools.h"
#include "engine/tween/tween.h"
#include "game/component/kit.h"
#include "game/component/managers/screen_manager.h"
#include "game/constant/game_func_type.h"
#include "game/constant/screen_type.h"
#include "game/model/activity_manager.h"
#include "game/model/capital_type.h"
#include "game/model/material_type.h"
#include "game/net/message/intention.h"
#include "game/net/message/intention_challenges.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace IntentionCGMessage;
using IntentionGCMessage::GC_ANGER_CHOP_INTENTION;

// A card with an opponent on one side and his reward on the other.
class BaizhanItemInfo final : public Group {
 public:
  // The window also uses the width to centre the row of cards.
  static constexpr float WIDTH = 206, HEIGHT = 320;

  explicit BaizhanItemInfo(Parts* view) : Group(view) {
    addImage({0, 0, WIDTH, HEIGHT}, "baizhan_card");
    npc_ = addGroup({});
    Group* window = npc_->addGroup({4, 4});
    // The portrait is larger than the card, so this group cuts it off at the card's edges.
    window->setClip(Rect{0, 0, WIDTH - 8, 226});
    portrait_ =
        window->addIcon({-40, -20, ResourcePath::HALF_IMAGE_WIDTH_5, ResourcePath::HALF_IMAGE_HEIGHT_5});
    npc_->addPanel({4, 196, WIDTH - 8, 34}, Panel::Band);
    name_ = npc_->addLabel({10, 200, WIDTH - 20}, {},
                           {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
    blows_ = npc_->addBar({10, 236, WIDTH - 20, 22});
    // Both buttons use the same rectangle, because a card shows either the opponent or his reward.
    kill_ = npc_->addButton(BUTTON, "BaiZhan.killBtn", &BaizhanItemInfo::strike);

    spoils_ = addGroup({});
    spoils_->addImage({3, 16}, "baizhan_glow");
    icon_ = spoils_->addIcon({48, 61, 110, 110});
    claim_ = spoils_->addButton(BUTTON, "BaiZhan.getRewardBtn", [this] {
      CG_ANGER_CHOP_DRAW_REWARD(npcId_);
      lockUntil(GC_ANGER_CHOP_INTENTION, {claim_});
    });
    state_ = spoils_->addLabel({8, 276, WIDTH - 16}, {},
                               {.style = Looks::GOOD, .align = Align::Center, .shrinks = true});
    line_ = addLabel({8, 233, WIDTH - 16}, {}, {.align = Align::Center, .shrinks = true});

    // The start of the touch decides whether holding may strike again: a press that begins on a
    // disabled button does not. The repeat asks this flag and not the button, because strike
    // itself locks the button until the answer.
    kill_->addEventListener(TOUCH, this, [this](TouchEvent& event) {
      if (event.getTouch(kill_, TouchPhase::Began)) mayRepeat_ = kill_->isEnabled();
    });
    repeatWhileHeld(
        kill_, this,
        [this] {
          if (mayRepeat_) strike();
        },
        500, 300);
  }

  // Runs for every card in every panel, so it has to set each part for all states and not rely on
  // what the card showed before.
  void show(const ChopBriefInfoData& npc) {
    const bool isFallen = npc.chopType == ChopType::FALLEN, isOpen = npc.chopType == ChopType::OPEN;
    // Ends a hold as soon as the opponent cannot be struck. Otherwise a finger still on the button
    // would go on sending strikes for him.
    if (!isOpen) letGo();
    // Set before the early return for fallen opponents, because the claim button sends this id
    // too.
    npcId_ = npc.npcId;
    subject_.turnTo(npcId_, {this});
    ColorUtil::showGray(this, isFallen && npc.rewardState == ChopRewardState::LAPSED);
    npc_->setVisible(!isFallen);
    spoils_->setVisible(isFallen);
    line_->setVisible(!isOpen);
    line_->setColor(isFallen && npc.rewardType != ChopReward::MATERIAL ? Ink::AMOUNT : Ink::BODY);
    if (isFallen) return showSpoils(npc);
    name_->setText(npc.npcName);
    portrait_->setSource(ResourcePath::getHeroHalfImage(npc.iconId));
    kill_->setEnabled(isOpen);
    blows_->setVisible(isOpen);
    // The bar shows the blows that remain: with 3 of 10 struck, it stands at 7 of 10.
    blows_->show(npc.totalChopCount - npc.curChopCount, npc.totalChopCount);
    line_->setText(tr("BaiZhan.canKillDesc", i32{npc.chopLevel}));
  }

  void letGo() { mayRepeat_ = false; }

 private:
  static constexpr Rect BUTTON{28, 264, 150, 48};

  Parts& describedView() override { return *this; }

  void showSpoils(const ChopBriefInfoData& npc) {
    const bool isMaterial = npc.rewardType == ChopReward::MATERIAL;
    // For a material, iconId is text that holds the number of the material. Other rewards share
    // one fixed picture.
    icon_->setSource(isMaterial ? PictureSource(MaterialType::getLargeIcon(Value(npc.iconId).toInt()))
                                : PictureSource(texture("xp_up_cion")));
    line_->setText(isMaterial ? std::to_string(npc.rewardValue) : tr("BaiZhan.xpBuffDesc", npc.rewardValue));
    claim_->setVisible(npc.rewardState == ChopRewardState::CLAIMABLE);
    claim_->setEnabled(true);
    // A claimable reward has the button in place of this line. A lapsed one has neither, and show
    // turns its card grey.
    state_->setVisible(npc.rewardState == ChopRewardState::CLAIMED ||
                       npc.rewardState == ChopRewardState::IN_FORCE);
    state_->setText(npc.rewardState == ChopRewardState::CLAIMED ? tr("BaiZhan.hasGetRewardDesc")
                                                                : tr("BaiZhan.hasBuffDesc"));
  }

  void strike() {
    lockUntil(GC_ANGER_CHOP_INTENTION, {kill_});
    CG_CHOP_NPC(npcId_);
    // A jolt of 8 to the right and back. The end value must equal the x of -40 given in the
    // constructor, or the portrait would stay shifted after the first strike.
    tween(portrait_, 0.05).x(-32).then(0.12).x(-40);
  }

  i32 npcId_ = 0;
  Subject subject_;
  // True from a press on the enabled button until letGo.
  bool mayRepeat_ = false;
  Group *npc_ = nullptr, *spoils_ = nullptr;
  GIcon *portrait_ = nullptr, *icon_ = nullptr;
  GLabel *name_ = nullptr, *line_ = nullptr, *state_ = nullptr;
  GProgressBar* blows_ = nullptr;
  GButton *kill_ = nullptr, *claim_ = nullptr;
};

class BaizhanWindow final : public TabWindow {
 public:
  BaizhanWindow() : TabWindow({.textures = "baizhan", .textureID = WindowType::WINDOW_BAIZHAN}) {}

  // Called for the first panel and again after each action, so it also ends the lock that speedUp
  // puts on its button.
  void fill(const Of<GC_ANGER_CHOP_INTENTION>& panel) {
    // The panel is already here, so the request that onOpen has scheduled is dropped.
    clearTimer(asking_);
    intentionId = panel.intentionId;
    left_->start(panel.leftTime);
    // Without the key, the help button keeps the tip it has.
    if (panel.extraInfo.json().has("desc1"))
      TipManager::registTip(help_, serverMarkup(panel.extraInfo["desc1"]));

    // At full anger the note takes the place of the button and its price, so exactly one of the
    // two is visible.
    const bool isFull = panel.curAnger >= panel.totalAnger;
    level_->setText(tr("BaiZhan.level", i32{panel.angerLevel}));
    anger_->show(panel.curAnger, panel.totalAnger);
    full_->setVisible(isFull);
    hurry_->setVisible(!isFull);
    speedUp_->setEnabled(true);
    speedUpCost_->showCost(CapitalType::GOLD, panel.upLevelGold);

    showCards(panel.chopBriefs);
    nextNpc_->setVisible(panel.challengeLeftTime > 0);
    wait_->start(panel.challengeLeftTime);
    waitCost_->showCost(CapitalType::GOLD, panel.challengeGold);
  }

 private:
  // The same number finds the activity in the server's list and names it in the request for the
  // panel.
  static constexpr i32 ACTIVITY_KIND = 20022;

  void initialize() override {
    addImage({10, 6, 920, 498}, "baizhan_ground");
    help_ = addPictureButton({22, 16}, "btn_help");
    addButton({72, 14, 190, 44}, "BaiZhan.jumpCountryBtn", &BaizhanWindow::goToMap,
              {.style = Looks::SECOND_BUTTON});
    addPanel({716, 18, 202, 36}, Panel::Plate);
    // When the activity's time runs out, the whole window group closes.
    left_ =
        addCountdown({716, 23, 202}, ClockType::CLOCK_BAIZHAN,
                     {.says = "BaiZhan.timeLeft", .align = Align::Center, .size = 20}, &BaizhanWindow::leave);

    addLabel({22, 78, 100}, "BaiZhan.anger", {.style = Looks::CAPTION, .align = Align::Right});
    level_ = addLabel({126, 72, 84}, {}, {.style = Looks::TITLE, .align = Align::Right});
    anger_ = addBar({222, 77, 390, 26});
    full_ = addLabel({626, 77, 290}, "BaiZhan.maxangerLevelDesc",
                     {.style = Looks::GOOD, .hidden = true, .shrinks = true});
    hurry_ = addRow({626, 66}, {.gap = 10, .align = Align::Center, .hidden = true});
    speedUp_ = hurry_->addButton({.width = 140, .height = 46}, "BaiZhan.speedupBtn", &BaizhanWindow::speedUp);
    speedUpCost_ = hurry_->addAmount(NEXT);

    nextNpc_ = addRow({250, 456}, {.gap = 10, .align = Align::Center, .hidden = true});
    nextNpc_->addLabel(NEXT, "BaiZhan.nextNPCTimeDesc", {.style = Looks::OVER_SCENE});
    // The end of the wait asks for a new panel, which brings the next opponents or a new waiting
    // time.
    wait_ = nextNpc_->addCountdown(NEXT, ClockType::CLOCK_BAIZHAN_CD, {.style = Looks::VALUE},
                                   &BaizhanWindow::askForPanel);
    nextNpc_->addPictureButton(NEXT, "speedup",
                               [this] { buy(wait_->whileRunning(), ConsumeType::BAIZHAN_NEXTNPC_CD); });
    waitCost_ = nextNpc_->addAmount(NEXT);
    hears(IntentionGCMessage::GC_INTENTIONB_LIST, &BaizhanWindow::findAmong);
  }

  // Requests the panel if it was opened from the home screen, which has none.
  void onOpen() override { asking_ = setTimeout(whileOpen(), 0, &BaizhanWindow::enter); }

  // The clocks are stopped because their ends act on the window: one closes the group, the other
  // sends a request. A finger still held must not strike after closing either.
  void onClose() override {
    left_->stop();
    wait_->stop();
    for (BaizhanItemInfo* card : cards_)
      if (card) card->letGo();
  }

  // The id of the activity was sent by the server before, or is in its list of all activities.
  void enter() {
    const auto* running = ActivityManager::instance().getIntentionParameters(GameFuncType::QUICK_BAIJIANG);
    // Set before the list is requested, so that findAmong can tell this answer from lists that
    // arrive for other reasons.
    isLookedFor_ = !running;
    if (!running) return CG_INTENTION_PANEL();
    intentionId = running->intentionID;
    askForPanel();
  }

  void findAmong(const Of<IntentionGCMessage::GC_INTENTIONB_LIST>& all) {
    // Reads the flag and clears it in one step, so one request is followed by at most one search.
    if (!std::exchange(isLookedFor_, false)) return;
    const auto found =
        std::ranges::find(all.captions, ACTIVITY_KIND, &IntentionCaptionInfoData::intentionType);
    // If the list has no such activity, the id stays as it was, and the panel is requested all the
    // same.
    if (found != all.captions.end()) intentionId = found->intentionId;
    askForPanel();
  }

  void askForPanel() { CG_INTENTIONB_IN(ACTIVITY_KIND, intentionId); }

  // The opponent's id determines his position; cards without an opponent do not change.
  void showCards(const List<ChopBriefInfoData>& npcs) {
    // The distance between the left edges of two cards: 206 for the card and 50 for the gap.
    constexpr float STEP = 256;
    for (const ChopBriefInfoData& npc : npcs) {
      // Ids 1, 2 and 3 give the positions 0, 1 and 2, and id 4 gives 0 again. The reference lets
      // the next line store a new card in its position.
      BaizhanItemInfo*& card = cards_[(npc.npcId % 3 + 2) % 3];
      if (!card) card = put({0, 126}, make<BaizhanItemInfo>(this));
      card->show(npc);
    }
    const auto count = static_cast<float>(std::ssize(cards_) - std::ranges::count(cards_, nullptr));
    // Centres the row in a width of 940. With three cards x is (940 - 768 + 256 - 206) / 2 = 111,
    // so the cards stand at 111, 367 and 623, and the last ends at 829, again 111 from the edge. A
    // single card stands at 367.
    float x = (940 - STEP * count + STEP - BaizhanItemInfo::WIDTH) / 2;
    // Takes the current x for the card and moves on by one step. Empty positions use up no space.
    for (BaizhanItemInfo* card : cards_)
      if (card) card->setX(std::exchange(x, x + STEP));
  }

  // Locks the button before the purchase begins, so that a second tap cannot start another. The
  // unlocking goes to buy itself and to the wait for the panel that follows the purchase.
  void speedUp() {
    const auto unlock = [this] { speedUp_->setEnabled(true); };
    speedUp_->setEnabled(false);
    buy(
        this, ConsumeType::BAIZHAN_SPEEDUP_LEVEL, {},
        [=, this] { untilAnswer(this, GC_ANGER_CHOP_INTENTION, unlock); }, unlock);
  }

  void leave() { WindowManager::hideWindow(WindowType::GROUP_BAIZHAN); }

  void goToMap() {
    ScreenManager::setCurrentScreen(ScreenType::WORLD_SCREEN);
    leave();
  }

  i32 intentionId = 0;
  bool isLookedFor_ = false;
  TimerId asking_ = 0;
  // An entry is null until the first opponent for that position arrives. After that its card is
  // kept and reused.
  BaizhanItemInfo* cards_[3] = {};
  GButton *help_ = nullptr, *speedUp_ = nullptr;
  Countdown *left_ = nullptr, *wait_ = nullptr;
  GLabel *level_ = nullptr, *full_ = nullptr;
  GProgressBar* anger_ = nullptr;
  Group *hurry_ = nullptr, *nextNpc_ = nullptr;
  Amount *speedUpCost_ = nullptr, *waitCost_ = nullptr;
};

// The window can thus be opened by the message itself, in which case fill makes the request from
// onOpen needless.
const ViewClass<BaizhanWindow> baizhanWindow{WindowType::WINDOW_BAIZHAN,
                                             opensOn(GC_ANGER_CHOP_INTENTION, &BaizhanWindow::fill)};
const TabGroup baizhanGroup{WindowType::GROUP_BAIZHAN,
                            {WindowType::WINDOW_BAIZHAN},
                            {.texture = "baizhan", .textureID = WindowType::WINDOW_BAIZHAN}};

}  // namespace
}  // namespace game
