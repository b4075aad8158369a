// The tomb raid event: each floor has four boxes, and one of them contains a zombie.
#include "game/component/bonus.h"
#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/component/managers/effect_manager.h"
#include "game/component/managers/screen_manager.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"
#include "game/net/message/intention_shops.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace IntentionCGMessage;
using namespace IntentionGCMessage;
using namespace TombState;

// Hands the rewards collected so far from MojinWindow to MojinRewardListPanel.
constexpr Opening<List<BonusInfoData>> STORED_REWARDS{WindowType::WINDOW_MOJIN_REWARD};
constexpr Action<bool> ZHANSHA_EFFECT{"zhanshaEffect"};  // sent when the zombie has been killed

using MojinRewardItem = BonusItemforCross;

// The event's id, which every request here needs. MojinWindow::fill stores it in the player, so
// that GostPanel and MojinRewardListPanel can use it without receiving the panel message.
i32 tomb() { return player().mjIntentionId; }

// A box with its contents, or with a zombie.
class MojinBoxItem final : public Group {
 public:
  static constexpr float WIDTH = 210;

  MojinBoxItem(Parts* view, std::function<void()> onOpen) : Group(view) {
    ground_ = addImage({}, "mojin_pedestal");
    box_ = addPictureButton({40, 24}, "mojin_box", std::move(onOpen));
    opened_ = addImage({40, 24}, "mojin_boxOpen", {.touchable = false});
    zombie_ = addImage({50, -8}, "mojin_zombie", {.touchable = false});
    fallen_ = addStamp({40, 70}, "Mojin.slain");
    reward_ = addItem({66, 0, 78, 78});
    // All pictures were added above; this call reduces them to the closed box on its pedestal.
    resetBox();
  }
  // Hides the zombie without removing its grey colour. That is enough because setZombie sets the
  // colour anew each time.
  void resetBox() {
    show(false);
    zombie_->setVisible(false);
    fallen_->setVisible(false);
  }
  void setOpened() { show(true); }
  // The zombie is shown alive or, after the kill, grey with a stamp. The same box can go from the
  // first state to the second, so each part is set for both.
  void setZombie(bool isKilled) {
    show(true);
    zombie_->setVisible(true);
    fallen_->setVisible(isKilled);
    ColorUtil::showGray(zombie_, isKilled);
  }
  void revealReward(const List<BonusInfoData>& rewards) {
    // Must come first, because show() hides the reward icon.
    show(true);
    reward_->setVisible(!rewards.empty());
    // A box without rewards just stays open, with no icon and no effect. Otherwise only the first
    // reward is shown.
    if (rewards.empty()) return;
    reward_->show(Goods(rewards.front()));
    EffectManager::instance().playEffect(this, static_cast<int>(WIDTH / 2), 40, "mojinFound", "mojinFound");
  }

 private:
  // Switches between closed and open, and hides the reward in both cases. Callers that want the
  // reward visible must show it afterwards.
  void show(bool isOpened) {
    box_->setVisible(!isOpened);
    opened_->setVisible(isOpened);
    reward_->setVisible(false);
  }

  GImage *ground_ = nullptr, *opened_ = nullptr, *zombie_ = nullptr;
  GButton* box_ = nullptr;
  Group* fallen_ = nullptr;
  ItemIcon* reward_ = nullptr;
};

// The window has two sides: the entrance with the tickets, and the current floor with its four
// boxes. fill() sets everything from the panel message, while onBox handles the reply to opening
// one box. Both lead to beginFloor, leaveFloor or meetZombie according to the box state. The event
// id and the kill price are kept in the player, where the zombie window finds them.
class MojinWindow final : public TabWindow {
 public:
  MojinWindow() : TabWindow({.textures = "mojin", .textureID = WindowType::GROUP_MOJIN}) {}

  void fill(const Of<GC_UNDERGROUND_ADVENTURE_INTENTION>& panel) {
    player().set(player().mjIntentionId, panel.intentionId);
    // Must be set before meetZombie below, since GostPanel reads the price from the player when it
    // opens.
    player().set(player().jsCost, panel.killCost);
    currentFloor_ = panel.currentFloor;
    totalFloor_ = panel.totalFloor;
    // On floor 3 with nextSafeFloor 5 this is 2. It has to be set before beginFloor, whose
    // showHints call uses it to decide on the second hint.
    floorsToSafety_ = panel.nextSafeFloor - panel.currentFloor;
    showStore(panel.box);

    left_->start(panel.countDown);
    if (panel.countDown <= 0) endTime();
    const bool brewsTicket = panel.freeCountDown > 0;
    nextTicket_->start(panel.freeCountDown);
    // The countdown to the next ticket and the label without a countdown share one place, so
    // exactly one of them is visible.
    nextTicket_->setVisible(brewsTicket);
    noTicket_->setVisible(!brewsTicket);
    tickets_->show(texture("mojinfu"), "X" + std::to_string(panel.paperCount));
    buy_->setEnabled(panel.canBuyCount > 0);
    buyHint_->setText(panel.canBuyCount > 0 ? tr("Mojin.buyMojin", panel.canBuyCount) : tr("Mojin.maxNums"));

    // Zero shows the entrance, any other value the floor.
    entrance_->setVisible(panel.undergroundOpen == 0);
    floor_->setVisible(panel.undergroundOpen != 0);
    floorNumber_->setText(tr("Mojin.floor", panel.currentFloor));
    progress_->setText(outOf(panel.currentFloor, panel.totalFloor));
    hint_->setText(panel.safeFloor ? tr("Mojin.bottomDesc") : tr("Mojin.bottomDesc2"));
    // The number is named only from 2 upwards. At 1 the fixed text is shown, and below 1 showHints
    // hides the label.
    safetyHint_->setText(floorsToSafety_ > 1 ? tr("Mojin.cafeNum", floorsToSafety_)
                                             : tr("Mojin.bottomDesc3"));

    if (panel.boxState == FRESH) beginFloor();
    if (panel.boxState == FOUND) {
      // The panel only marks the box as open. Its contents appear in onBox, which receives the
      // rewards of that box.
      if (auto* box = boxAt(panel.boxIndex)) box->setOpened();
      leaveFloor();
    }
    if (panel.boxState == ZOMBIE) {
      meetZombie();
    } else if (auto* box = boxAt(panel.zombieIndex); box && panel.boxState <= ZOMBIE_CHANGED) {
      box->setZombie(panel.isKill != 0);
    }
    // GostPanel answers this by playing the kill effect and closing itself. That is why the state
    // ZOMBIE_CHANGED is absent from the condition below, which would hide the window before the
    // effect is seen.
    if (panel.boxState == ZOMBIE_CHANGED && panel.isKill) NResponder::dispatch(ZHANSHA_EFFECT, true);
    if (panel.boxState == FRESH || panel.boxState == FOUND)
      WindowManager::hideWindow(WindowType::WINDOW_JIANGSHI);
  }

 private:
  // The first box's corner and the distances between columns and rows.
  static constexpr float BOX_X = 336, BOX_Y = 66, ACROSS = 300, DOWN = 186;

  void initialize() override {
    addImage({2, 0}, "dgbg");
    addPanel({14, 8, 284, 40}, Panel::Plate);
    addImage({20, 14, 28, 28}, "icon_time");
    left_ = addCountdown({56, 15, 236}, ClockType::CLOCK_MOJIN,
                         {.says = "WishPondWindow.leftTime", .style = Looks::WARNING}, &MojinWindow::endTime);
    addEntrance();
    addFloor();
    put({890, 8}, make<HelpButton>(116, tr("Mojin.mojinHelp"), Align::Right,
                                   [this](bool isOpen) { buy_->setVisible(!isOpen); }));
    hears(GC_UNDERGROUND_ADVENTURE_OPEN_BOX, &MojinWindow::onBox);
  }
  void addEntrance() {
    entrance_ = addGroup({});
    entrance_->addImage({210, 60}, "digong");
    tickets_ = entrance_->addAmount({640, 12, 100, 36}, {.align = Align::Right, .icon = 36});
    buy_ = entrance_->addButton({752, 6, 130, 46}, "EquipmentWindow.btnLabelBuy",
                                [this] { buy(left_->whileRunning(), ConsumeType::MOJINFU_BUY, {tomb()}); });
    entrance_->addButton({360, 386, 220, 64}, "Mojin.search", [] { CG_UNDERGROUND_ADVENTURE_START(tomb()); });
    entrance_->addPanel({210, 462, 520, 74}, Panel::Plate);
    // When the countdown ends, the server is asked to refresh. The ticket count is not raised
    // locally; it changes with the next panel.
    nextTicket_ =
        entrance_->addCountdown({220, 470, 500}, ClockType::CLOCK_MOJINFU,
                                {.says = "Mojin.makeTime", .style = Looks::VALUE, .align = Align::Center},
                                [] { CG_UNDERGROUND_ADVENTURE_REFRESH(tomb()); });
    noTicket_ =
        entrance_->addLabel({220, 470, 500}, "Mojin.jrdgcan", {.align = Align::Center, .shrinks = true});
    buyHint_ = entrance_->addLabel({220, 502, 500}, {},
                                   {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
  }
  void addFloor() {
    floor_ = addGroup({});
    floorNumber_ = floor_->addTitle({386, 6, 300, 44}, {});
    progress_ = floor_->addPair({706, 16}, "Mojin.tsjd");
    floor_->addPanel({14, 60, 284, 380}, Panel::Inset);
    floor_->addHeading({24, 68, 264}, "Mojin.store");
    store_ = floor_->addList<MojinRewardItem>(
        {28, 108, 256, 324},
        {.kind = ListLayout::Kind::TiledRows, .gap = 10, .selectable = false, .empty = {}});
    nothingStored_ = floor_->addLabel({34, 220, 244, 60}, "Mojin.zancunDesc",
                                      {.style = Looks::HINT, .align = Align::Center});
    // Boxes are laid out in two columns, row by row. Index 3 gives column 1 and row 1, so x = 336
    // + 300 = 636 and y = 66 + 186 = 252. The same zero-based index goes to the server and comes
    // back in its messages, so the order must not change.
    for (std::size_t i = 0; i < boxes_.size(); ++i)
      boxes_[i] = floor_->put(
          {BOX_X + ACROSS * (i % 2), BOX_Y + DOWN * (i / 2)},
          make<MojinBoxItem>(this, [i] { CG_UNDERGROUND_ADVENTURE_OPEN_BOX(tomb(), static_cast<i32>(i)); }));
    floor_->addLabel({14, 446, 284, 26}, "Mojin.tcdglj",
                     {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
    floor_->addButton({66, 476, 180, 54}, "Mojin.tcdg", &MojinWindow::leave, {.style = Looks::SECOND_BUTTON});
    hint_ = floor_->addLabel({330, 456, 580, 30}, {}, {.align = Align::Center, .shrinks = true});
    safetyHint_ = floor_->addLabel({330, 490, 580, 30}, {},
                                   {.style = Looks::GOOD, .align = Align::Center, .shrinks = true});
    // Shares its place with take_ and overlaps the two hints. leaveFloor shows one of the buttons
    // and hides the hints; beginFloor does the reverse.
    next_ = floor_->addButton({524, 462, 192, 60}, "Mojin.nextFloor",
                              [] { CG_UNDERGROUND_ADVENTURE_NEXT_FLOOR(tomb()); }, {.hidden = true});
    take_ = floor_->addButton({524, 462, 192, 60}, "Quest.getRewards",
                              [this] { WindowManager::showWindow(STORED_REWARDS, stored_, Shown::OnTop); },
                              {.hidden = true});
  }

  void onClose() override {
    left_->stop();
    nextTicket_->stop();
    // Closes the boxes, so that the next opening does not start with the old floor's contents.
    for (MojinBoxItem* box : boxes_) box->resetBox();
  }

  // The steps depend on their order: the price is stored before the zombie window can open, a new
  // floor is reset before boxes are marked, and a found reward is shown last on its box.
  void onBox(const Of<GC_UNDERGROUND_ADVENTURE_OPEN_BOX>& result) {
    player().set(player().jsCost, result.killCost);
    if (result.boxState == FRESH) beginFloor();
    // In the ZOMBIE state this box holds the living zombie. In other states it is merely shown as
    // open.
    if (auto* box = boxAt(result.zombieIndex))
      result.boxState == ZOMBIE ? box->setZombie(false) : box->setOpened();
    if (result.boxState == FOUND) {
      leaveFloor();
      // Has to follow setOpened above. If both indexes name the same box, the reverse order would
      // hide the reward again.
      if (auto* box = boxAt(result.boxIndex)) box->revealReward(result.rewards);
      WindowManager::hideWindow(WindowType::WINDOW_JIANGSHI);
    }
    if (result.boxState == ZOMBIE) meetZombie();
    showStore(result.box);
  }

  // Returns null for a negative or too large index, so messages without a valid box can be passed
  // in directly. Callers must test the result.
  MojinBoxItem* boxAt(i32 index) const {
    return index >= 0 && index < std::ssize(boxes_) ? boxes_[index] : nullptr;
  }
  void beginFloor() {
    EffectManager::instance().stopEffect("mojinFound", "mojinFound");  // the effect of the previous floor
    for (MojinBoxItem* box : boxes_) box->resetBox();
    next_->setVisible(false);
    take_->setVisible(false);
    showHints(true);
  }
  void leaveFloor() {
    // Uses the floors from the latest panel, since the reply to a box does not update them here.
    // On floor 5 of 5 the player gets the button for the rewards instead of the one for the next
    // floor.
    const bool isLast = currentFloor_ == totalFloor_;
    next_->setVisible(!isLast);
    take_->setVisible(isLast);
    showHints(false);
  }
  // Called for the panel message and for the reply to opening a box, since the server may send only one of
  // them.
  void meetZombie() {
    showHints(false);
    WindowManager::showWindow(WindowType::WINDOW_JIANGSHI, Shown::OnTop);
  }
  void showHints(bool shown) {
    hint_->setVisible(shown);
    // Needs at least one floor of distance. At 0 or below the label stays hidden even when hints
    // are wanted.
    safetyHint_->setVisible(shown && floorsToSafety_ >= 1);
  }
  void showStore(const List<BonusInfoData>& rewards) {
    // Kept besides the visible list because take_ passes it to the reward window when pressed.
    stored_ = rewards;
    store_->setItems(rewards);
    nothingStored_->setVisible(rewards.empty());
  }

  void leave() {
    // The exit request is sent only after the player agrees. Leaving then follows from the
    // server's messages, as nothing is closed here.
    askPlayer(tr("Mojin.exsitDesc"), {this, [] { CG_UNDERGROUND_ADVENTURE_EXIT(tomb()); }});
  }
  // Runs when the countdown ends, and also from fill() if a panel arrives without time left. The
  // player is told first; goHome, which closes all windows and returns to the game world, is
  // passed along with that message.
  void endTime() {
    const auto goHome = [] {
      WindowManager::hideAllWindow();
      ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN);
    };
    tellPlayer(tr("Mojin.timeEnds"), {this, goHome});
  }

  i32 currentFloor_ = 0, totalFloor_ = 0, floorsToSafety_ = 0;
  List<BonusInfoData> stored_;
  // Indexed as in the server's messages. The pointers are set in addFloor.
  std::array<MojinBoxItem*, 4> boxes_{};
  Countdown *left_ = nullptr, *nextTicket_ = nullptr;
  Group *entrance_ = nullptr, *floor_ = nullptr;
  Amount* tickets_ = nullptr;
  GButton *buy_ = nullptr, *next_ = nullptr, *take_ = nullptr;
  GLabel *noTicket_ = nullptr, *buyHint_ = nullptr, *floorNumber_ = nullptr, *nothingStored_ = nullptr,
         *hint_ = nullptr, *safetyHint_ = nullptr;
  SimpleLabel* progress_ = nullptr;
  GList* store_ = nullptr;
};

// The zombie attacks. The player pays gold to kill it, or flees.
class GostPanel final : public TextureWindow {
 public:
  GostPanel() : TextureWindow({.textures = "mojin", .textureID = WindowType::GROUP_MOJIN}) {}

 private:
  void initialize() override {
    viewPort = Rect{0, 0, 600, 500};
    // An empty group that serves only as the place where the zombie's effects are played.
    zombie_ = addGroup({300, 150});
    addPanel({60, 300, 480, 190}, Panel::Window);
    addLabel({84, 318, 432, 60}, "Mojin.loseDesc", {.align = Align::Center});
    price_ = addAmount({84, 384, 210}, {.align = Align::Center});
    // A purchase does not close this window. The kill is reported through a new panel message,
    // after which MojinWindow sends ZHANSHA_EFFECT.
    addButton({100, 420, 180, 54}, "Mojin.zhansha",
              [this] { buy(whileOpen(), ConsumeType::GOST_KILL, {tomb()}); });
    addButton({320, 420, 180, 54}, "Mojin.escapeDigong", &GostPanel::flee, {.style = Looks::SECOND_BUTTON});
    hears(ZHANSHA_EFFECT, [this](bool) {
      whileOpen()->endAll();  // closes the questions before the effect ends
      // The standing zombie must go before the kill effect plays in the same place. close is
      // handed to that effect instead of being called here, so the player can see it.
      EffectManager::instance().stopEffect("gostStay", "gostStay");
      EffectManager::instance().playEffect(zombie_, 0, 0, "Gost_zhansha", "Gost_zhansha", {}, this,
                                           &GostPanel::close);
    });
  }
  void onOpen() override {
    EffectManager::instance().playEffect(zombie_, 0, 0, "gostStay", "gostStay", {.loopCount = 0});
    // Read at each opening because the price can differ from one zombie to the next.
    price_->show(CapitalType::GOLD, player().jsCost);
  }
  // Needed for closings without a kill, such as fleeing, where the standing effect is still
  // playing.
  void onClose() override { EffectManager::instance().stopEffect("gostStay", "gostStay"); }

  void flee() {
    const auto run = [this] {
      CG_UNDERGROUND_ADVENTURE_FLEE(tomb());
      // The window waits for the server's panel before it closes, so it stays in front of the
      // floor until the flight has been answered.
      untilAnswer(whileOpen(), GC_UNDERGROUND_ADVENTURE_INTENTION, [this] { close(); });
    };
    askPlayer(tr("Mojin.escapeConfirm"), {whileOpen(), run});
  }

  Group* zombie_ = nullptr;
  Amount* price_ = nullptr;
};

// Lists the rewards collected in the tomb. Its button sends the same exit request as
// MojinWindow::leave, without a further question, and closes the window without waiting for a
// reply.
class MojinRewardListPanel final : public DialogFlat {
 public:
  MojinRewardListPanel() : DialogFlat({.title = "Mojin.tbjl", .width = 758, .height = 519}) {}

 private:
  void initialize() override {
    addLabel({40, 70, 678}, "Mojin.tbdesc", {.align = Align::Center, .shrinks = true});
    addPanel({66, 106, 626, 316});
    auto* rewards = addList<MojinRewardItem>(
        {84, 122, 590, 288}, {.kind = ListLayout::Kind::TiledRows, .gap = 24, .selectable = false});
    // The list pointer is captured by value, because the local variable is gone by the time
    // rewards arrive.
    takes(STORED_REWARDS, [rewards](const List<BonusInfoData>& stored) { rewards->setItems(stored); });
    addButton({295, 440}, "NewHand.pitchReward", [this] {
      CG_UNDERGROUND_ADVENTURE_EXIT(tomb());
      close();
    });
  }
};

const ViewClass<MojinWindow> mojinWindow{WindowType::WINDOW_MOJIN,
                                         opensOn(GC_UNDERGROUND_ADVENTURE_INTENTION, &MojinWindow::fill)};
const TabGroup mojinGroup{WindowType::GROUP_MOJIN,
                          {WindowType::WINDOW_MOJIN},
                          {.texture = "mojin", .textureID = WindowType::WINDOW_JIANGSHI}};
// No message opens this window. meetZombie shows it, so the kill price is already stored by then.
const ViewClass<GostPanel> gostPanel{WindowType::WINDOW_JIANGSHI};
const ViewClass<MojinRewardListPanel> mojinRewardListPanel{WindowType::WINDOW_MOJIN_REWARD};

}  // namespace
}  // namespace game
