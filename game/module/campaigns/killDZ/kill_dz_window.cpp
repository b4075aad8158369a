// The contest against Dong Zhuo. All views display the model; actions only send requests.
#include "engine/tween/tween.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/component/managers/effect_manager.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/milestone_bar.h"
#include "game/component/table.h"
#include "game/constant/application_cmd.h"
#include "game/constant/screen_type.h"
#include "game/model/capital_type.h"
#include "game/model/kill_dz_model_locator.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace ActivitykilldzCGMessage;
using namespace ActivitykilldzGCMessage;
using Contest = KillDZModelLocator;

// Ties the sender to the receiver: refresh opens the message window with a text, and
// KillDZPopMessage takes the text under the same constant.
constexpr Opening<Text> NEWS_OF_CONTEST{WindowType::WINDOW_KILL_DZ_POP_MESSAGE};
constexpr float WIDTH = 940, HEIGHT = 548;
constexpr LabelLook CENTRED{.style = Looks::OVER_SCENE, .align = Align::Center, .shrinks = true};

Contest& contest() { return Contest::instance(); }

// The rounds of the day by their starting times, with the current one highlighted.
class KillDZStep final : public Group {
 public:
  // Rebuilds the whole row on each call. Every round gets 150 units, of which its panel takes 140,
  // so the third one starts at x = 300. Only the current round names its phase from viewState;
  // lower round numbers are over and higher ones are still to come.
  void show(const List<RoundViewModelData>& rounds, i32 round, i32 viewState) {
    constexpr float STEP = 150;
    removeChildren(true);
    for (float x = 0; const RoundViewModelData& each : rounds) {
      const bool isNow = each.round == round;
      addPanel({x, 0, STEP - 10, 56}, isNow ? Panel::Lit : Panel::Card);
      addLabel({x + 6, 5, STEP - 22}, tr("KillDZ.round", each.round, each.startTime),
               {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});
      addLabel(
          {x + 6, 29, STEP - 22},
          isNow                ? Contest::getStepName(viewState)
          : each.round < round ? tr("KillDZ.over")
                               : tr("KillDZ.toCome"),
          {.style = isNow ? Looks::GOOD : Looks::HINT, .align = Align::Center, .size = 18, .shrinks = true});
      x += STEP;
    }
  }
};

// The scene before and after the battle, with a countdown.
class KillDZScene final : public Group {
 public:
  // Serves both the assault and the escape, which differ in their text and in the name of their
  // clock. The window passes a callback that asks for the panel again, so the end of the countdown
  // leads to the next phase.
  KillDZScene(Parts* view, Words says, const char* clock, const std::function<void()>& onEnd) : Group(view) {
    addImage({320, 150}, "image_dongzhuo");
    addImage({220, 434, 500, 44}, "killDZ_event_bg");
    addLabel({220, 444, 500}, says, CENTRED);
    left_ = addCountdown(
        {220, 490, 500}, clock,
        {.says = "KillDZ.next", .hidesAtEnd = true, .style = Looks::OVER_SCENE, .align = Align::Center},
        onEnd);
  }
  // Takes the remaining time from the model, so it must run after the model has received the new
  // panel.
  void update() { left_->start(contest().dataDongZhuo.leftTime); }

 private:
  Countdown* left_ = nullptr;
};

class KillDZFightingPanel final : public Group {
 public:
  explicit KillDZFightingPanel(Parts* view) : Group(view) {
    addImage({320, 150}, "image_dongzhuo");
    addImage({220, 124, 500, 44}, "killDZ_event_bg");
    addLabel({220, 134, 500}, "KillDZ.eventFighting", CENTRED);
    // Holds what the ranking would cover. Hiding this group leaves the picture and the event text
    // in place.
    controls_ = addGroup({});
    troops_ = controls_->addBar({270, 446, 400, 30});
    controls_->addLabel({170, 488, 600}, "KillDZ.fightingForGetRewards", CENTRED);
  }
  void showControls(bool shown) { controls_->setVisible(shown); }
  void update() {
    const DzViewModelData& dongZhuo = contest().dataDongZhuo;
    troops_->setValue(dongZhuo.hpRate);
    troops_->setStateText(std::to_string(dongZhuo.hp.value));
  }

 private:
  Group* controls_ = nullptr;
  GProgressBar* troops_ = nullptr;
};

// The player whips Dong Zhuo or comforts the emperor, and can switch between both.
class KillDZHitAndComfortPanel final : public Group {
 public:
  explicit KillDZHitAndComfortPanel(Parts* view) : Group(view) {
    addImage({30, 130, 200, 44}, "killDZ_event_bg");
    event_ = addLabel({30, 140, 200}, {}, CENTRED);
    auto* time = addRow({44, 186}, {.gap = 8, .align = Align::Center});
    time->addImage({0, 0, 28, 28}, "zm_kuang_time");
    // Unlike the two scenes, which ask for the panel again at their end, this countdown closes the
    // whole window group.
    left_ = time->addCountdown(NEXT, ClockType::CLOCK_KILL_DZ_WINDOW_COUNTDOWN, {.style = Looks::OVER_SCENE},
                               [] { WindowManager::hideWindow(WindowType::GROUP_KILL_DZ); });
    GButton* rewards = addPictureButton({40, 228}, "btn_rewards");
    // Passed as a function instead of a finished text, because the list of bonuses is requested
    // only later, in refresh.
    TipManager::registTip(rewards, [] {
      const Text names = namesOf(contest().bonuses);
      return names.empty() ? tr("kit.empty") : names;
    });
    addHit();
    addComfort();
  }

  void showHit() { strike(hit_, "killDZWhip", 150); }
  void showComfort() { strike(comfort_, "killDZComfort", 120); }
  // The ranking covers these controls.
  void showControls(bool shown) {
    // Hides only the inner groups. Which of the two views is visible stays with show, so opening
    // and closing the ranking does not lose the player's choice.
    hitControls_->setVisible(shown);
    comfortControls_->setVisible(shown);
  }
  i32 getState() const { return currentState; }

  void update(i32 state) {
    show(state);
    left_->start(contest().dataDongZhuo.leftTime);
  }
  // Used on closing. NO_VIEW makes refresh forget that the player had chosen Dong Zhuo, so the
  // next opening can start with the emperor again. The countdown has to stop because its end would
  // hide the window group.
  void clear() {
    show(NO_VIEW);
    left_->stop();
  }

 private:
  static constexpr i32 NO_VIEW = -1;

  void addHit() {
    hit_ = addGroup({});
    dongZhuo_ = hit_->addImage({320, 150}, "image_dongzhuo");
    hitControls_ = hit_->addGroup({});
    anger_ = hitControls_->addBar({300, 436, 340, 28});
    hitTips_ = hitControls_->addLabel({170, 470, 600}, {}, CENTRED);
    hitButton_ = hitControls_->addButton(
        {386, 494, 168, 48}, "KillDZ.hit",
        [this] { canPayWithWhips() ? CG_KILLDZ_SCOURGE() : pay(ConsumeType::KILL_DZ_HIT_WITH_WHIP); },
        {.name = "killDZ_hit"});
    hitCost_ = hitControls_->addAmount({564, 502});
    toHanDi_ = hitControls_->addGroup({700, 250});
    // Switching views is local: it sends no request and leaves the countdown, which both views
    // share, running.
    toHanDi_->addPictureButton({0, 0}, "btn_handi", [this] { show(DongZhuoState::STATE_COMFORT); })
        ->setAlpha(0.7f);
    toHanDi_->addLabel({-40, 150, 220}, "KillDZ.touchForComfortHandi", CENTRED);
  }

  void addComfort() {
    comfort_ = addGroup({});
    comfort_->addImage({320, 150}, "image_handi");
    comfortControls_ = comfort_->addGroup({});
    count_ = comfortControls_->addLabel({170, 460, 600}, {}, CENTRED);
    comfortButton_ = comfortControls_->addButton({386, 494, 168, 48}, "KillDZ.comfort",
                                                 [this] {
                                                   // A comfort that is still free is requested
                                                   // directly; any other goes through the purchase.
                                                   // Without data of the emperor the button is hidden
                                                   // by fillComfort.
                                                   contest().dataHanDi&& contest().dataHanDi->pacifyCount > 0
                                                       ? CG_KILLDZ_PACIFY()
                                                       : pay(ConsumeType::KILL_DZ_COMFORT);
                                                 },
                                                 {.name = "killDZ_comfort"});
    // Lies in the same place as the price below; fillComfort shows at most one of them.
    free_ = comfortControls_->addLabel({564, 506}, "KillDZ.free", {.style = Looks::GOOD});
    comfortCost_ = comfortControls_->addAmount({564, 502});
    comfortControls_->addPictureButton({700, 250}, "btn_dongzhuo", [this] { show(DongZhuoState::STATE_HIT); })
        ->setAlpha(0.7f);
    comfortControls_->addLabel({660, 400, 220}, "KillDZ.touchForHitDongZhuo", CENTRED);
  }

  // Ties the purchase to the running countdown of this phase instead of to the view.
  void pay(const PaidAction& action) { buy(left_->whileRunning(), action); }
  // Having exactly the price is enough: 5 whips pay a price of 5, while 4 lead to gold.
  static bool canPayWithWhips() { return contest().dataDongZhuo.priceOfScourge <= contest().whips; }
  static bool isFurious() { return contest().dataDongZhuo.anger >= contest().dataDongZhuo.maxAnger; }

  // The one place that changes currentState, called for new data, on closing and by the two switch
  // buttons. The fire is stopped first in every case, because fillHit starts it again only if it
  // is still due. With NO_VIEW both views are hidden and the event text is empty.
  void show(i32 state) {
    currentState = state;
    EffectManager::instance().stopEffect("killDZFire", "killDZFire");
    hit_->setVisible(state == DongZhuoState::STATE_HIT);
    comfort_->setVisible(state == DongZhuoState::STATE_COMFORT);
    event_->setText(state == DongZhuoState::STATE_HIT       ? tr("KillDZ.eventHit")
                    : state == DongZhuoState::STATE_COMFORT ? tr("KillDZ.eventComfort")
                                                            : Text());
    if (state == DongZhuoState::STATE_HIT) fillHit();
    if (state == DongZhuoState::STATE_COMFORT) fillComfort();
  }

  void fillHit() {
    const DzViewModelData& dongZhuo = contest().dataDongZhuo;
    // Uses the same test as the button, so that the price shown is of the kind that a tap will
    // use.
    canPayWithWhips() ? hitCost_->show(texture("icon_whip"), dongZhuo.priceOfScourge)
                      : hitCost_->show(CapitalType::GOLD, dongZhuo.priceOfGoldScourge);
    hitButton_->setLabel(isFurious() ? tr("KillDZ.violentHit") : tr("KillDZ.hit"));
    // In a fury the number shown cannot exceed the hits that are left: with 5 furious hits but
    // only 3 hits remaining it is 3.
    hitTips_->setText(isFurious()                  ? tr("KillDZ.timesForViolentHit",
                                                        std::min(dongZhuo.furyScourgeCount, dongZhuo.scourgeCount))
                      : dongZhuo.scourgeCount == 0 ? tr("KillDZ.noTimes")
                                                   : tr("KillDZ.timesForHit", dongZhuo.scourgeCount));
    const bool canComfort = contest().isLastRound && contest().mayComfort();
    toHanDi_->setVisible(canComfort);
    // Moves the picture 60 units to the left to make room for the way to the emperor.
    dongZhuo_->setX(canComfort ? 260 : 320);
    anger_->setStateText(outOf(dongZhuo.anger, dongZhuo.maxAnger));
    // Avoids a division by zero while no maximum is known. An anger of 30 out of 120 fills a
    // quarter of the bar.
    anger_->setValue(dongZhuo.maxAnger <= 0
                         ? 0
                         : static_cast<float>(dongZhuo.anger) / static_cast<float>(dongZhuo.maxAnger));
    if (isFurious() && visible())
      EffectManager::instance().playEffect(hit_, 470, 290, "killDZFire", "killDZFire", {.loopCount = 0});
  }

  void fillComfort() {
    // The data may be absent. Then the button, the free mark and the price are hidden and the
    // count is empty, and the price is not read. Otherwise either the free mark or the price
    // appears, depending on pacifyCount.
    const auto& hanDi = contest().dataHanDi;
    const bool isFree = hanDi && hanDi->pacifyCount > 0;
    comfortButton_->setVisible(hanDi.has_value());
    free_->setVisible(isFree);
    comfortCost_->setVisible(hanDi && !isFree);
    if (hanDi) comfortCost_->show(CapitalType::GOLD, hanDi->goldPacifyPrice);
    count_->setText(hanDi ? tr("KillDZ.comfortsLeft", contest().leftComfortCount()) : Text());
  }

  // Plays nothing while the panel is hidden, since the events that lead here are heard by the
  // window in every phase. The height is counted from the top of the pictures at 150, so the whip
  // lands at 300 and the comfort at 270.
  void strike(Group* view, const Text& effect, int y) {
    if (visible())
      EffectManager::instance().playEffect(view, 470, 150 + y, effect, effect, {.mastplay = true});
  }

  i32 currentState = NO_VIEW;
  Group *hit_ = nullptr, *comfort_ = nullptr, *hitControls_ = nullptr, *comfortControls_ = nullptr,
        *toHanDi_ = nullptr;
  GLabel *event_ = nullptr, *hitTips_ = nullptr, *count_ = nullptr, *free_ = nullptr;
  Countdown* left_ = nullptr;
  GImage* dongZhuo_ = nullptr;
  GProgressBar* anger_ = nullptr;
  GButton *hitButton_ = nullptr, *comfortButton_ = nullptr;
  Amount *hitCost_ = nullptr, *comfortCost_ = nullptr;
};

// The ranking by damage, in a panel that opens from the right edge.
class KillDZRank final : public Group {
 public:
  using Rank = KillDzRankViewModelData;

  KillDZRank(Parts* view, std::function<void(bool)> onSwitch) : Group(view), onSwitch_(std::move(onSwitch)) {
    // The clip is 530 wide. Closed, the drawer stands at 483, which leaves a strip of 47 for the
    // button; the content begins at 47 within the drawer and so falls outside the clip.
    setClip(Rect{0, 0, OPEN, 524});
    drawer_ = addGroup({CLOSED, 0});
    drawer_->addPictureButton({0, 16}, "btn_rank", [this] { slide(); });
    content_ = drawer_->addGroup({47, 0});
    canBeLeft(content_, [this] { switchPanel(false); });
    content_->addPanel({0, 0, OPEN - 47, 524}, Panel::Window)->setTouchable(true);
    ranks_ = content_->addTable<Rank>(
        {12, 14, 459, 496},
        {{"KillDZ.rankOrder", 3, placeOf(&Rank::index)},
         {"KillDZ.rankName", 4, &Rank::name},
         {"KillDZ.rankHP", 4, [](const Rank& row) { return Text(std::to_string(row.killValue.value)); }},
         {"KillDZ.whips", 3,
          [this](const Rank& row) {
            return Cell::pictured(texture("icon_whip"), std::to_string(row.whips));
          }}},
        {.ownRow = true, .ownCaption = "KillDZ.myRank", .unranked = "KillDZ.noRank"});
    // Puts the parts in their closed state. This already calls onSwitch_ and empties the table, so
    // the table must exist by now, and so must whatever the callback uses.
    switchPanel(false);
  }

  // Sets the final state at once, without a slide. A running tween is ended first, as it would
  // otherwise go on moving the drawer. Opening requests a fresh ranking; closing empties the
  // table, so that old rows do not show at the next opening.
  void switchPanel(bool isOpen) {
    isOpen_ = isOpen;
    killTweensOf(drawer_);
    drawer_->setX(isOpen ? 0 : CLOSED);
    content_->setVisible(isOpen);
    onSwitch_(isOpen);
    if (isOpen) return CG_KILLDZ_RANK();
    ranks_->setItems({});
    ranks_->clearOwn();
  }

  void fill(const Of<GC_KILLDZ_RANK>& reply) {
    // An answer that arrives after closing is dropped, or it would fill the table that was just
    // emptied.
    if (!isOpen_) return;
    ranks_->setItems(reply.ranks, [](const Rank& row) { return row.isSelf != 0; });
    ranks_->setOwn(reply.self);
  }

 private:
  static constexpr float OPEN = 530, CLOSED = 483;

  void slide() {
    const bool opens = !isOpen_;
    // Made visible before the movement, so that the content can be seen sliding in. isOpen_
    // changes only when the slide is complete, so the ranking is requested then, and on closing
    // the covered controls return only then.
    content_->setVisible(true);
    tween<DisplayObject>(drawer_, 0.3).x(opens ? 0 : CLOSED).onComplete(this, [this, opens] {
      switchPanel(opens);
    });
  }

  const std::function<void(bool)> onSwitch_;
  Group *drawer_ = nullptr, *content_ = nullptr;
  Table<Rank>* ranks_ = nullptr;
  bool isOpen_ = false;
};

class KillDZWindow final : public TabWindow {
 public:
  KillDZWindow()
      : TabWindow({.textures = "killDZ", .textureID = WindowType::GROUP_KILL_DZ, .releasesTextures = true}) {}

  // Handled by the reply to the request that is sent whenever the view opens.
  void announce(const Of<GC_KILLDZ_PANEL>&) {}

 private:
  static constexpr i32 HELP = 62;

  void initialize() override {
    addImage({0, 0, WIDTH, HEIGHT}, "killDZ_background");
    title_ = addLabel({20, 14, 260}, {}, {.style = Looks::HEADLINE, .shrinks = true});
    whips_ = addPair({24, 76}, "KillDZ.whips");
    whips_->setIcon(texture("icon_whip"), SimpleLabel::IconSide::Right, 30);
    steps_ = put({290, 10}, make<KillDZStep>());
    // Given to both scenes as the end of their countdown.
    auto again = [this] { askAgain(); };
    assault_ = put({}, make<KillDZScene>(this, Words("KillDZ.eventAssault"), "KillDZAssaultPanel", again));
    fighting_ = put({}, make<KillDZFightingPanel>(this));
    hitAndComfort_ = put({}, make<KillDZHitAndComfortPanel>(this));
    escape_ = put({}, make<KillDZScene>(this, Words("KillDZ.eventEscape"), "KillDZEscapePanel", again));
    addHelp({226, 68}, HELP, "KillDZ.stepFighting");
    // Must come after fighting_ and hitAndComfort_ have been made, because the constructor of the
    // ranking already calls this callback, which uses both.
    rank_ = put({410, 16}, make<KillDZRank>(this, [this](bool isOpen) {
                  fighting_->showControls(!isOpen);
                  hitAndComfort_->showControls(!isOpen);
                }));
    for (Group* panel : panels()) panel->setVisible(false);

    // The whip count follows the model by itself, which is why refresh does not set it.
    contest().bind(contest().whips, whips_, [this](i32 whips) { whips_->setText(std::to_string(whips)); });
    // The handler ignores the message and reads the model, so the model has to take in the message
    // before refresh runs.
    asks(CG_KILLDZ_PANEL, GC_KILLDZ_PANEL, [this] { refresh(); });
    hears(ApplicationCMD::KILL_DZ_SHOW_HIT_EFFECT, [this] { hitAndComfort_->showHit(); });
    hears(ApplicationCMD::KILL_DZ_SHOW_COMFORT_EFFECT, [this] { hitAndComfort_->showComfort(); });
    hears(GC_KILLDZ_RANK, [this](const auto& reply) { rank_->fill(reply); });
  }

  std::array<Group*, 4> panels() { return {assault_, fighting_, hitAndComfort_, escape_}; }

  // Makes the first refresh after opening ask for the list of bonuses again, even in the same
  // round.
  void onOpen() override { round_ = 0; }

  void onClose() override {
    hitAndComfort_->clear();
    rank_->switchPanel(false);
  }

  void refresh() {
    // Each new panel closes the ranking, which also brings back the controls it had covered.
    rank_->switchPanel(false);
    // Asks for the bonuses once per round. Going from round_ 0 to round 2 sends a request for 2;
    // the next refresh in round 2 finds no difference and sends none.
    if (std::exchange(round_, contest().round) != contest().round)
      CG_KILLDZ_RANDOM_BONUS_LIST(contest().round);
    const i32 viewState = contest().dataDongZhuo.viewState;
    steps_->show(contest().rounds, contest().round, viewState);

    const bool isAtMercy = viewState == DongZhuoState::STATE_HIT || viewState == DongZhuoState::STATE_COMFORT;
    // Keeps the player at Dong Zhuo if he has returned there.
    const bool comforts = isAtMercy && contest().leftComfortCount() > 0 &&
                          hitAndComfort_->getState() != DongZhuoState::STATE_HIT;
    // Which of the two states the server names makes no difference here. With 3 comforts left and
    // no view chosen yet, the player starts at the emperor; after he has switched to Dong Zhuo, or
    // when no comforts are left, he gets Dong Zhuo.
    const i32 state = !isAtMercy ? viewState
                      : comforts ? DongZhuoState::STATE_COMFORT
                                 : DongZhuoState::STATE_HIT;
    assault_->setVisible(state == DongZhuoState::STATE_ASSAULT);
    fighting_->setVisible(state == DongZhuoState::STATE_FIGHTING);
    // Has to precede the update below, because fillHit starts the fire only if the panel is
    // visible.
    hitAndComfort_->setVisible(isAtMercy);
    escape_->setVisible(state == DongZhuoState::STATE_ESCAPE);
    // Both views at this stage share one title. For a state outside the range the title keeps its
    // last text.
    if (state >= DongZhuoState::STATE_ASSAULT && state <= DongZhuoState::STATE_ESCAPE)
      title_->setText(Contest::getStepName(isAtMercy ? DongZhuoState::STATE_HIT : state));
    // Hidden scenes are not updated, so that they do not start a countdown whose end would ask for
    // the panel.
    if (assault_->visible()) assault_->update();
    if (fighting_->visible()) fighting_->update();
    if (escape_->visible()) escape_->update();
    if (isAtMercy) hitAndComfort_->update(state);

    if (const Text news = contest().getPopMessage(); !news.empty())
      WindowManager::showWindow(NEWS_OF_CONTEST, news, Shown::OnTop);
  }

  i32 round_ = 0;  // the round whose rewards were received
  GLabel* title_ = nullptr;
  SimpleLabel* whips_ = nullptr;
  KillDZStep* steps_ = nullptr;
  KillDZScene *assault_ = nullptr, *escape_ = nullptr;
  KillDZFightingPanel* fighting_ = nullptr;
  KillDZHitAndComfortPanel* hitAndComfort_ = nullptr;
  KillDZRank* rank_ = nullptr;
};

class KillDZPopMessage final : public DialogFlat {
 public:
  KillDZPopMessage()
      : DialogFlat({.title = "KillDZ.fightingSucceed",
                    .width = 523,
                    .height = 296,
                    .textures = "killDZ",
                    .textureID = WindowType::GROUP_KILL_DZ}) {}

 private:
  void initialize() override {
    message_ = addLabel({30, 84, 463, 120}, {}, {.align = Align::Center, .html = true});
    addButton({177, 220}, "common.confirm", CLOSES);
    // The text is replaced on each opening, so one window serves all news.
    takes(NEWS_OF_CONTEST, [this](const Text& news) { message_->setText(news); });
  }
  GLabel* message_ = nullptr;
};

// A victory message that rises, stays for two seconds and disappears.
class KillDZSucceed final : public Window {
 public:
  void cheer(const Of<GC_KILLDZ_SPECIAL_SHOW>&) {
    constexpr float BELOW = 354, ABOVE = 177;
    // A further victory during the animation starts it again from below, instead of having two
    // tweens move the same bubble.
    killTweensOf(bubble_);
    bubble_->setVisible(true);
    // Rises from 354 to 177 in 0.4 seconds, rests for 2 and then closes the window, about 2.4
    // seconds in all.
    tween<DisplayObject>(bubble_, 0.4).yFrom(BELOW).y(ABOVE).then(2).onComplete(this, &KillDZSucceed::close);
  }

 private:
  void initialize() override {
    viewPort = Rect{0, 0, 536, 400};
    bubble_ = addGroup({0, 354}, {.hidden = true});
    bubble_->setTouchable(false);
    bubble_->addImage({}, "killDZ_fighting_bubble");
    bubble_->addLabel({20, 36, 496}, "KillDZ.cheer", {.style = Looks::PAPER_TITLE, .align = Align::Center});
  }
  void onClose() override {
    // The window may be closed before the animation ends; without this the tween would go on and
    // call close again later.
    killTweensOf(bubble_);
    bubble_->setVisible(false);
  }
  Group* bubble_ = nullptr;
};

// The server also sends the panel by itself. It does not take the place of what the player looks at.
bool isIdle(const Of<GC_KILLDZ_PANEL>&) {
  // Decides only whether the message may open the window: no other window is open (-1) and one of
  // the two world screens is showing.
  const i32 screen = ScreenManager::currentScreen();
  return WindowManager::currentWindow() == -1 &&
         (screen == ScreenType::GAMEWORLD_SCREEN || screen == ScreenType::WORLD_SCREEN);
}

const ViewClass<KillDZWindow> killDZWindow{
    WindowType::WINDOW_KILL_DZ, opensOn(GC_KILLDZ_PANEL, &KillDZWindow::announce, {.when = isIdle})};
const TabGroup killDzGroup{WindowType::GROUP_KILL_DZ, {WindowType::WINDOW_KILL_DZ}, {.texture = "killDZ"}};
const ViewClass<KillDZPopMessage> killDZPopMessage{WindowType::WINDOW_KILL_DZ_POP_MESSAGE, STAYS};
// Opens only for a success and does not block the views below, since the bubble goes away without
// a tap.
const ViewClass<KillDZSucceed> killDZSucceed{
    WindowType::WINDOW_KILL_DZ_SUCCEED, NOT_MODAL, STAYS,
    opensOn(GC_KILLDZ_SPECIAL_SHOW, &KillDZSucceed::cheer,
            {.when = [](const auto& show) { return show.isSuccess != 0; }, .shown = Shown::OnTop})};

}  // namespace
}  // namespace game
