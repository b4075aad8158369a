/*
 * Runs the window in which cards are drawn, in a normal edition and a WQ edition with other texts
 * and confirmations. Opening it shows the stored choices but locks the buttons until the panel
 * message brings prices, token item and free time. A draw locks them again, sends its request and
 * waits for the result. The result of a single draw passes through pray, which plays two effects,
 * presents the card and unlocks the window when that view has closed. callOff restores the buttons
 * and the news when a draw is refused.
 */
#include "game/component/kit.h"
#include "game/component/managers/effect_manager.h"
#include "game/constant/others_type.h"
#include "game/constant/ui_name_type.h"
#include "game/model/capital_type.h"
#include "game/model/item_model_locator.h"
#include "game/model/login_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/module/heroes/card/card_views.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace CardheroCGMessage;
using namespace CardheroGCMessage;

constexpr i32 HELP = 165, TEN = 10;

// The latest news lines, newest last.
class CardPrayScrollText final : public Group {
 public:
  CardPrayScrollText(float width, float height)
      : list_(addList<PrayerLine>({0, 0, width, height}, {.selectable = false})) {}

  void show(const List<PrayCardHeroInfoData>& news) {
    lines_ = news;
    redraw();
  }

  void appendMsg(const Text& text) {
    lines_.push_back({.news = text});
    redraw();
  }

 private:
  static constexpr std::ptrdiff_t MOST = 30;
  struct PrayerLine final : RowOf<PrayCardHeroInfoData> {
    PrayerLine() { setSize(320, 46); }
    void fill(const PrayCardHeroInfoData& line) override { label->setText(line.news); }
    GLabel* label = addLabel({0, 2, 320, 42}, {}, {.style = Looks::SMALL, .html = true, .shrinks = true});
  };

  void redraw() {
    // Removes the oldest lines from the front: with 33 lines the first 3 go and 30 remain. This
    // must precede the next two steps, which use the shortened list.
    if (std::ssize(lines_) > MOST) lines_.erase(lines_.begin(), lines_.end() - MOST);
    list_->setItems(lines_);
    // The last index is the size minus one, at most 29. An empty list would give -1 and is
    // therefore left out.
    if (!lines_.empty()) list_->scrollToDisplayIndex(static_cast<int>(lines_.size()) - 1);
  }

  List<PrayCardHeroInfoData> lines_;
  GList* list_ = nullptr;
};

// Draws cards: one for free at intervals, one or ten for gold or tokens.
class CardPrayWindow : public TabWindow {
 public:
  explicit CardPrayWindow(bool isWQ = false) : TabWindow(cardTextures()), isWQ_(isWQ) {}

 private:
  // The settings of the single and the tenfold draw.
  struct PaidDraw {
    GButton* button = nullptr;
    Amount* gold = nullptr;
    GLabel* tokens = nullptr;
    // Stays 0 until a panel message arrives. drawPaid treats 0 as a lack of gold when a draw is to
    // be paid with gold.
    i32 price = 0;
  };

  void initialize() override {
    _tabContainer->setScale(1);
    useTokens_ = addCheck({16, 12}, isWQ_ ? tr("card.useLineWQ") : tr("Birthday.useLine"), [this] {
      // Kept in the login model, where onOpen reads it back the next time.
      login().set(login().isPrayCheck, useTokens_->isSelected());
      showCosts();
    });
    tokens_ = addLabel({400, 20, 350}, {}, {.align = Align::Right});
    addImage({8, 60}, "pray_effect_bg");
    altar_ = addGroup({8, 60});
    notice_ = addGroup({130, 78});
    notice_->addTitle({0, 0, 510}, "card.firstTen");
    if (isWQ_)
      addLabel({28, 134, 710}, "card.prayLimitWQ",
               {.style = Looks::OVER_SCENE, .align = Align::Center, .shrinks = true});
    addPanel({8, 456, 752, 198}, Panel::Raised);
    addLabel({24, 468, 720}, isWQ_ ? tr("card.prayProgressTipWQ") : tr("card.prayProgressTip"),
             {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
    luck_ = addBar({101, 502, 566, 24});
    // Passes showButtons along, so that the free button can become available when the time has run
    // out, without a new message.
    countdown_ = addCountdown({70, 548, 168}, ClockType::CLOCK_CARDHERO_PRAY,
                              {.hidesAtEnd = true, .style = Looks::WARNING, .align = Align::Center},
                              &CardPrayWindow::showButtons);
    freeNow_ =
        addLabel({60, 548, 188}, "card.freeTipWQ", {.align = Align::Center, .hidden = true, .shrinks = true});
    free_ = addButton({70, 584}, isWQ_ ? tr("card.btnPrayNormalWQ") : tr("card.btnPrayNormal"),
                      &CardPrayWindow::drawFree, {.name = UINameType::BUTTON_CARDHERO_PRAY});
    single_ = addDraw(300, "card.btnPrayAdvanced", 1);
    tenfold_ = addDraw(530, "card.btnPrayTenTimes", TEN);

    addPanel({768, 8, 360, 646});
    addHeading({780, 26, 280}, "card.prayWorldList");
    world_ = put({788, 72}, make<CardPrayScrollText>(320, 240));
    addHeading({780, 330, 336}, "card.prayOwnList");
    own_ = put({788, 370}, make<CardPrayScrollText>(320, 270));
    if (!isWQ_) addHelp({1072, 16}, HELP, windowTitle(WindowType::WINDOW_CARD_GET));

    asks(CG_CARD_HERO_PANEL, GC_CARD_HERO_PANEL, &CardPrayWindow::fill);
    // The lambda is needed because update is a template, which serves this message as well as the
    // full panel.
    hears(GC_CARD_HERO_PANEL_UPDATE, [this](const auto& panel) { update(panel); });
    hears(GC_CARD_HERO_WORLD_SINGLE, [this](const auto& line) { world_->appendMsg(line.news); });
    hears(GC_CARD_HERO_PERSON_LIST, [this](const auto& list) { own_->show(list.news); });
    hears(GC_CARD_HERO_PERSON_SINGLE, [this](const auto& line) { own_->appendMsg(line.news); });
    hears(GC_CARD_HERO_GET, &CardPrayWindow::pray);
  }

  PaidDraw addDraw(float x, Words says, i32 times) {
    // The gold amount and the token text occupy nearly the same place. showCosts gives them
    // opposite visibility, so exactly one is seen.
    return {addButton({x, 584}, says, [this, times] { drawPaid(times); }),
            addAmount({x, 545, 168}, {.align = Align::Center}),
            addLabel({x - 20, 548, 208}, tr("card.prayUseItem", times),
                     {.align = Align::Center, .shrinks = true})};
  }

  void onOpen() override {
    CardHeroManager::loadConfigs();
    auto& cards = CardHeroModelLocator::instance();
    cards.prayScrollTextWorld = world_;
    cards.prayScrollTextSelf = own_;
    cards.prayPopCountReset();
    // The WQ edition starts with tokens chosen at every opening, whatever was stored before. This
    // has to happen before the box is set, and the box before showCosts, which reads it.
    if (isWQ_) login().set(login().isPrayCheck, true);
    useTokens_->setSelected(login().isPrayCheck);
    showCosts();
    showNews(true);
    // Prices and the token item are not known yet; fill unlocks the buttons.
    setReady(false);
  }

  void fill(const Of<GC_CARD_HERO_PANEL>& panel) {
    // Must be stored before update, because update calls showCosts, which counts the tokens in the
    // bag by this id.
    freeItemIdNum = panel.freeItemId;
    world_->show(panel.worldNews);
    update(panel);
    setReady(true);
  }

  // Leaves btnEnabledState alone, so a message that arrives during a draw refreshes the figures
  // without unlocking the buttons.
  template <class Figures>
  void update(const Figures& panel) {
    countdown_->start(panel.freeCD);
    single_.price = panel.advancedGold;
    tenfold_.price = panel.tenTimesGold;
    luck_->show(panel.lucky, 100);
    luck_->setStateText(std::to_string(panel.lucky) + "%");
    notice_->setVisible(panel.hasTenTimePray == 0);
    showCosts();
    showButtons();
  }

  i32 count() const { return items().getItemNumberByTemplateIdAndBagId(freeItemIdNum); }

  void showCosts() {
    const bool withTokens = useTokens_->isSelected();
    tokens_->setText(tr("Birthday.myNums", count()));
    // The normal edition always shows the number of tokens, the WQ edition only while the box is
    // checked.
    tokens_->setVisible(withTokens || !isWQ_);
    for (PaidDraw* draw : {&single_, &tenfold_}) {
      draw->gold->show(CapitalType::GOLD, draw->price);
      draw->gold->setVisible(!withTokens && !isWQ_);
      draw->tokens->setVisible(withTokens || isWQ_);
    }
  }

  void setReady(bool isReady) {
    btnEnabledState = isReady;
    showButtons();
  }

  // Combines two conditions: the lock applies to all three buttons, and the free one also needs a
  // countdown at zero. Call it after a change to either.
  void showButtons() {
    const bool isFree = countdown_->secondsLeft() <= 0;
    freeNow_->setVisible(isWQ_ && isFree);
    free_->setEnabled(btnEnabledState && isFree);
    single_.button->setEnabled(btnEnabledState);
    tenfold_.button->setEnabled(btnEnabledState);
  }

  void showNews(bool shown) {
    world_->setVisible(shown);
    own_->setVisible(shown);
  }

  void drawFree() {
    // The lock comes first so that a second click cannot send another request, and the wait is set
    // up before sending so that the answer finds it in place.
    setReady(false);
    awaitCard(GC_CARD_HERO_GET);
    CG_CARD_HERO_FREE();
  }

  void drawPaid(i32 times) {
    const bool isSingle = times == 1, withTokens = useTokens_->isSelected();
    const i32 price = (isSingle ? single_ : tenfold_).price;
    // Leaves before anything is locked or hidden, so there is nothing to undo. With 9 tokens a
    // tenfold draw stops here and a single one goes on.
    if (withTokens && count() < times)
      return TipManager::bubble(isSingle ? tr("Birthday.lineTip2") : tr("Birthday.lineTip"), luck_);
    setReady(false);
    showNews(false);
    // May run long after this method has returned, once a question is answered. It therefore
    // copies the local values, and the type of draw stays the one that was clicked.
    auto request = [=, this] {
      buy(
          whileOpen(), isSingle ? ConsumeType::CARD_PRAY_NEW : ConsumeType::CARD_PRAY_TEN_NEW, {withTokens},
          [=, this] { isSingle ? awaitCard(GC_CARD_HERO_GET) : awaitCard(GC_CARD_HERO_TEN_GET_RESULT); },
          [this] { callOff(); });
    };
    // Buttons and news have already been changed above, so a refusal in either question has to
    // restore them.
    const AlertAction refuse{this, &CardPrayWindow::callOff};
    if (isWQ_) {
      // Tokens need no question, as their number was checked above. Gold is confirmed together
      // with its price.
      if (withTokens) return request();
      askPlayer(isSingle ? tr("card.prayWQAdvanced", price) : tr("card.prayWQTenTimes", price),
                {this, request}, refuse);
      return;
    }
    // With a token in the bag, the single draw is possible without gold, whether the box is checked or not.
    const bool isShort = player().gold() < price;
    // Take a single draw for 100 with 50 gold: one token in the bag lets it pass, none makes it
    // fail. A tenfold draw for 900 with 800 gold fails while the box is unchecked, however many
    // tokens there are; with the box checked it passes, since ten tokens were found above. A
    // single draw with price 0 fails in any case.
    const bool lacksGold =
        isSingle ? price == 0 || (isShort && count() <= 0) : !withTokens && (price == 0 || isShort);
    if (!lacksGold) return request();
    askPlayer(tr("dialog.dialogGoldNotEnough"),
              {this, [] { WindowManager::setCurrentWindow(OthersType::WINDOW_VERY); }, tr("Very.btn")},
              refuse);
  }

  // A template, so that the same wait serves the results of the single and the tenfold draw.
  template <class Result>
  void awaitCard(const Result& result) {
    untilAnswer(whileOpen(), result, [this] { callOff(); });
  }
  // Reverses both changes made by drawPaid. After drawFree, which leaves the news visible, the
  // second call changes nothing.
  void callOff() {
    setReady(true);
    showNews(true);
  }

  // Plays the animation at the altar and then shows the card.
  void pray(const Of<GC_CARD_HERO_GET>& draw) {
    setReady(false);
    own_->setVisible(false);  // it already shows the name of the card
    // The message is captured by value, because the reference is no longer valid when the effects
    // end. The nesting makes the second effect start after the first.
    play("prayerEffect", [this, draw] {
      play("prayLightEffect", [this, draw] {
        // The pop-up keeps this callback and may outlive the window, so it holds a weak reference
        // and checks it before touching any control.
        presentDraw(draw, [window = Weak<CardPrayWindow>(this), hadExtra = draw.extraGet == 1] {
          if (!window || !window->isOpen()) return;
          window->own_->setVisible(true);
          window->setReady(true);
          // Asks for the whole panel again after an extra gain; the answer goes through fill and
          // renews figures and news.
          if (hadExtra) CG_CARD_HERO_PANEL();
        });
      });
    });
  }

  void play(const Text& effect, std::function<void()> then) {
    EffectManager::instance().playEffect(altar_, 376, 170, effect, effect, {.mastplay = true, .scale = 1.8f},
                                         whileOpen(), std::move(then));
  }

  const bool isWQ_;  // this store edition has other texts and asks before gold is spent
  // The template id of the token item, not a number of items; count looks it up in the bag.
  i32 freeItemIdNum = 0;
  bool btnEnabledState = false;
  GCheck* useTokens_ = nullptr;
  GLabel *tokens_ = nullptr, *freeNow_ = nullptr;
  Group *altar_ = nullptr, *notice_ = nullptr;
  GProgressBar* luck_ = nullptr;
  Countdown* countdown_ = nullptr;
  GButton* free_ = nullptr;
  PaidDraw single_, tenfold_;
  CardPrayScrollText *world_ = nullptr, *own_ = nullptr;
};
const ViewClass<CardPrayWindow> cardPrayWindow{WindowType::WINDOW_CARD_GET};

// isWQ_ is constant and set during construction, so this edition has its own type that can be
// created without arguments.
struct CardPrayWQWindow final : CardPrayWindow {
  CardPrayWQWindow() : CardPrayWindow(true) {}
};
const ViewClass<CardPrayWQWindow> cardPrayWQWindow;

}  // namespace
}  // namespace game
