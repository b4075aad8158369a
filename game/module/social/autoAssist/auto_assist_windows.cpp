/*
 * Runs the three windows of the assistant: its settings, the purchase of more days, and the choice
 * of heroes before it starts to attack. The state they share lies in assistant(): a panel from the
 * server or a tap writes it, and bound methods redraw the buttons from it. Starting goes from the
 * settings to the hero window, which stores the ids and dispatches CG_AUTO_ASSIST_ATTACK;
 * autoAssistHandler() hears that and sends the request. Stopping needs no second window and is
 * sent at once.
 */
#include "game/component/heros_selector.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/component/managers/screen_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/consume_type.h"
#include "game/model/auto_assist_model_locator.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"
#include "game/model/world/world_model_locator.h"
#include "game/module/social/autoAssist/assistant_dialog.h"
#include "game/net/message/common.h"
#include "game/service/world/hangup_mediator.h"

namespace game {
namespace {
using namespace AutoassistCGMessage;
using namespace AutoassistGCMessage;

// What the black market is paid with.
constexpr struct Payment {
  // The order of the entries is also the order of the radio buttons, so an index into PAYMENTS is
  // an index into choices_ and payment_. fill() and initialize() treat the last entry as the one
  // that is not always offered.
  i16 costType;
  i32 capitalType;
} PAYMENTS[] = {{1, CapitalType::SILVER}, {2, CapitalType::WOOD}, {42, 42}};

class AutoAssistSetWindow final : public AssistantDialog {
 public:
  AutoAssistSetWindow() : AssistantDialog("autoAssist.setTitle") {}

  // Takes over the server's state. The flags go through set() so that the methods bound in
  // onOpen() can follow them, and hasPanel_ keeps the window from asking for the panel again.
  void fill(const Of<GC_AUTO_ASSIST_FUNC_PANEL>& panel) {
    hasPanel_ = true;
    assistant().set(assistant().isAutoAssistOpened, panel.autoAttack != 0);
    assistant().set(assistant().isAutoChangeFoodOpened, panel.autoBlackMarket != 0);
    assistant().set(assistant().isInAutoAssist, panel.endTime.value != 0);
    cities_->show(panel.attackCities);
    showEndDate(panel.endTime);
    // Must come before isOffered is worked out, which reads whether this last button is visible.
    choices_.back()->setVisible(panel.extraInfo["bsFlag"].toBool());
    const i16 ticked = assistant().choice().costType;
    const bool isOffered = ticked != PAYMENTS[2].costType || choices_.back()->visible();
    // The player's own tick wins if there is one, if it is still offered and if no exchange is
    // running; otherwise the server's value counts. With a tick of 2 and autoBlackMarket 0 the
    // result is 2, whatever the panel says. With autoBlackMarket 1 the panel decides, since the
    // running exchange has its own payment.
    const i16 costType = ticked != 0 && isOffered && panel.autoBlackMarket == 0 ? ticked : panel.costType;
    // A cost type of 0 means that nothing is set yet and falls back to 1, silver. The distance
    // from the start of PAYMENTS is the index, so 2 gives index 1, wood. A type that is not in the
    // table leaves the selection as it was.
    const Payment* paid = std::ranges::find(PAYMENTS, costType == 0 ? 1 : costType, &Payment::costType);
    if (paid != std::end(PAYMENTS)) payment_->setSelectedIndex(static_cast<int>(paid - PAYMENTS));
  }

 private:
  void initialize() override {
    constexpr i32 HELP = 67;
    addAdvice("autoAssist.setTip");

    addSection(64, 246, "autoAssist.autoBattle");
    addLabel({LEFT, 112, WIDTH}, "autoAssist.autoCities", {.style = Looks::CAPTION, .align = Align::Center});
    cities_ = put({LEFT + 15, 146}, make<AutoAssistCities>(this));
    gold_ = addCheck({LEFT + 30, 230}, "autoAssist.rescuitTip", &AutoAssistSetWindow::onUseGoldChange);
    // Both buttons stand in the same place; refreshOpenState() shows one and hides the other. The
    // pair for the exchange below works in the same way.
    open_ = addButton({LEFT + 430, 226}, "autoAssist.open", &AutoAssistSetWindow::onOpenAuto,
                      {.name = "btn_assist_open"});
    close_ = addButton({LEFT + 430, 226}, "autoAssist.close", &AutoAssistSetWindow::onCloseAuto,
                       {.style = Looks::SECOND_BUTTON, .name = "btn_assist_close"});

    addSection(320, 196, "autoAssist.changeTitle");
    addLabel({LEFT + 20, 366, WIDTH - 40}, "autoAssist.changeTip",
             {.style = Looks::CAPTION, .align = Align::Center});
    Group* row = addRow({LEFT + 30, 446}, {.gap = 26});
    // Each button joins the row, choices_ and the group in one step, which keeps all three in the
    // order of PAYMENTS.
    for (const Payment& payment : PAYMENTS)
      payment_->add(choices_.emplace_back(
          row->put(NEXT, make<RadioButton>(CapitalType::getName(payment.capitalType)))));
    payment_->setSelectedIndex(0);
    for (RadioButton* choice : choices_)
      choice->addEventListener(TRIGGERED, this, [this] { assistant().choice().costType = costType(); });
    // Hidden until a panel arrives whose bsFlag allows it.
    choices_.back()->setVisible(false);
    openChange_ = addButton({LEFT + 430, 440}, "autoAssist.open", &AutoAssistSetWindow::onOpenChange,
                            {.name = "btn_exchange_open"});
    closeChange_ = addButton({LEFT + 430, 440}, "autoAssist.close", &AutoAssistSetWindow::onOpenChange,
                             {.style = Looks::SECOND_BUTTON});

    addButton({MIDDLE - 84, 526}, "autoAssist.buy", CG_AUTO_ASSIST_BUY_PANEL);
    addEndDate(586);
    addHelp({352, 70}, HELP, "autoAssist.helpTitle", Align::Left);
    asksUnlessGiven(CG_AUTO_ASSIST);
  }

  void onOpen() override {
    gold_->setSelected(assistant().choice().isUseGoldRescuit);
    assistant().bind(assistant().isAutoAssistOpened, whileOpen(), &AutoAssistSetWindow::refreshOpenState);
    assistant().bind(assistant().isAutoChangeFoodOpened, whileOpen(),
                     &AutoAssistSetWindow::refreshChangeFoodLabel);
  }
  void refreshOpenState(bool attacks) {
    open_->setVisible(!attacks);
    close_->setVisible(attacks);
  }
  // While the exchange runs its payment cannot be changed, so the choices are disabled and drawn
  // at half strength until it is closed.
  void refreshChangeFoodLabel(bool exchanges) {
    openChange_->setVisible(!exchanges);
    closeChange_->setVisible(exchanges);
    for (RadioButton* choice : choices_) {
      choice->setEnabled(!exchanges);
      choice->setAlpha(exchanges ? 0.5f : 1);
    }
  }

  // Without the assistant the server is asked all the same, and says what is lacking.
  void onOpenAuto() {
    // The selection window is skipped here: a request without the assistant needs no heroes.
    if (!assistant().isInAutoAssist) return CG_AUTO_ASSIST_ATTACK(1);
    const bool isByHand = HangupMediator::current().model.hangupState == HangupState::RUNNING;
    // Needs a hero, a city to attack and no hangup running by hand. Nothing is sent yet; that
    // waits until the heroes are confirmed.
    if (passes(this, {{!player().heros.empty(), "Battle.notSelectHero"},
                      {cities_->haveCity(), "autoAssist.selectCity"},
                      {!isByHand, "autoAssist.closeManulHangUp"}}))
      WindowManager::showWindow(WindowType::WINDOW_AUTOASSIST_SELECT, Shown::OnTop);
  }
  void onCloseAuto() {
    if (!assistant().isInAutoAssist) return;
    // The flag falls before the request leaves, so the buttons need not wait for an answer. The
    // next panel sets it again from autoAttack.
    assistant().set(assistant().isAutoAssistOpened, false);
    CG_AUTO_ASSIST_ATTACK(0);
  }
  i16 costType() const { return PAYMENTS[payment_->selectedIndex()].costType; }
  void onOpenChange() {
    // A reference, not a copy: once set() has flipped the flag, the request below carries the new
    // state. With the assistant running and the exchange off, it sends true. A copy would send the
    // old state.
    const bool& exchanges = assistant().isAutoChangeFoodOpened;
    if (assistant().isInAutoAssist) assistant().set(assistant().isAutoChangeFoodOpened, !exchanges);
    CG_AUTO_ASSIST_BLACK_MARKET(exchanges, costType());
  }
  void onUseGoldChange() {
    // Assigns from right to left: the tick is stored in the choice, where onOpen() finds it again,
    // and then handed to the hangup mediator.
    HangupMediator::current().canUseGoldRecruit = assistant().choice().isUseGoldRescuit = gold_->isSelected();
  }

  AutoAssistCities* cities_ = nullptr;
  GCheck* gold_ = nullptr;
  GButton *open_ = nullptr, *close_ = nullptr, *openChange_ = nullptr, *closeChange_ = nullptr;
  Ref<ToggleGroup> payment_ = make<ToggleGroup>();
  List<RadioButton*> choices_;
};
const ViewClass<AutoAssistSetWindow> autoAssistSetWindow{
    WindowType::WINDOW_AUTOASSIST_SET, opensOn(GC_AUTO_ASSIST_FUNC_PANEL, &AutoAssistSetWindow::fill)};

// The heroes are chosen. Their ways are found on the map, which must have been seen for that.
void autoAssistHandler() {
  // The map is opened before the attack is requested, since an empty cityInfos() means that there
  // is nothing to find a way on.
  if (WorldModelLocator::getInstance().cityInfos().empty())
    ScreenManager::setCurrentScreen(ScreenType::WORLD_SCREEN);
  assistant().set(assistant().isAutoAssistOpened, true);
  CG_AUTO_ASSIST_ATTACK(1);
}
const AlwaysHears heroesChosen{ApplicationCMD::CG_AUTO_ASSIST_ATTACK, autoAssistHandler};

struct AutoAssistBuyItem final : RowOf<AutoAssistData> {
  AutoAssistBuyItem() {
    setSize(610, 104);
    addChoiceGlow();
  }
  void fill(const AutoAssistData& offer) override {
    // Provisional: its unit is taken for days, or for seconds where that makes whole days.
    constexpr i32 DAY = 86'400;
    // 259'200 is a multiple of 86'400 and shows as 3 days, while 7 lies below one day in seconds
    // and shows as 7.
    const bool isInSeconds = offer.effectTime >= DAY && offer.effectTime % DAY == 0;
    days->setText(tr("autoAssist.days", isInSeconds ? offer.effectTime / DAY : offer.effectTime));
    gifts->setItems(offer.gifts);
    price->show(CapitalType::GOLD, offer.price);
  }
  GImage* card = addPanel({0, 0, 610, 104}, Panel::Card);
  GImage* hourglass = addImage({14, 22, 60, 60}, "assist_time");
  GLabel* days = addLabel({80, 0, 130, 104}, {}, {.style = Looks::HEADING, .shrinks = true});
  GList* gifts = addRewards({216, 13, 250, 78});
  Amount* price = addAmount({470, 36, 120}, {.style = Looks::AMOUNT, .align = Align::Right});
};

class AutoAssistBuyWindow final : public AssistantDialog {
 public:
  AutoAssistBuyWindow() : AssistantDialog("autoAssist.buyTitle") {}

  // Also refreshes isInAutoAssist, on which the buttons of the settings window depend. An end time
  // of 0 means that no assistant is running.
  void fill(const Of<GC_AUTO_ASSIST_BUY_PANEL>& panel) {
    hasPanel_ = true;
    assistant().set(assistant().isInAutoAssist, panel.endTime.value != 0);
    showEndDate(panel.endTime);
    offers_->setItems(panel.assists);
  }

 private:
  void initialize() override {
    addAdvice("autoAssist.buyTip");
    addEndDate(70);
    addPanel({LEFT, 106, WIDTH, 396});
    // The choice is tied to assistId, not to the place in the list, so new offers from fill() can
    // leave the same one chosen.
    offers_ = addList<AutoAssistBuyItem>({LEFT + 10, 116, 610, 376},
                                         {.gap = 8, .keepsChoice = by<&AutoAssistData::assistId>});
    addLabel({LEFT, 514, WIDTH}, "autoAssist.vipTip", {.style = Looks::HINT, .align = Align::Center});
    addButton({MIDDLE - 84, 556}, "autoAssist.buy", &AutoAssistBuyWindow::onBuy);
    asksUnlessGiven(CG_AUTO_ASSIST_BUY_PANEL);
  }
  void onOpen() override { offers_->reset(); }
  void onBuy() {
    // Without a chosen offer the button does nothing. The purchase goes out as a general consume
    // request that carries the assistId.
    if (const auto* offer = offers_->chosen<AutoAssistData>())
      CommonCGMessage::CG_REQUEST_CONSUME(ConsumeType::AUTO_ASSIST, {offer->assistId});
  }
  GList* offers_ = nullptr;
};
const ViewClass<AutoAssistBuyWindow> autoAssistBuyWindow{
    WindowType::WINDOW_AUTOASSIST_BUY, opensOn(GC_AUTO_ASSIST_BUY_PANEL, &AutoAssistBuyWindow::fill)};

// One hero at least stays chosen.
class AutoAssistSelectHero final : public Dialog {
 public:
  AutoAssistSelectHero()
      : Dialog({.title = "autoAssist.selectHeroTitle", .width = 620, .height = 320, .closesOutside = false}) {
  }

 private:
  void initialize() override {
    // Neither a close button nor a tap outside ends this window; the two buttons below do.
    setIsShowOfClose(false);
    heroes_ = put({40, 70}, make<GHerosSelector>("hero_fighting", nullptr, true));
    heroes_->listHeros->editItemLayout().horizontalAlign = Align::Center;
    heroes_->listHeros->addEventListener(CHANGE, this, &AutoAssistSelectHero::onSelectedHandler);
    addLabel({20, 204, 580}, "autoAssist.selectHeroTip", {.style = Looks::HINT, .align = Align::Center});
    addButton({110, 244}, "common.confirm", &AutoAssistSelectHero::onConfirmHandler);
    leadsOut(addButton({342, 244}, "common.cancel", CLOSES, {.style = Looks::SECOND_BUTTON}));
  }
  void onOpen() override {
    // The index belongs to the list of the last opening, which may have been longer, so it starts
    // again at 0 before the list is renewed.
    lastIndex = 0;
    heroes_->updateList();
    heroes_->selectAll();
  }
  // Remembers the hero who is left alone and puts him back when he is unticked too. With 0, 1 and
  // 2 chosen, unticking 0 and 2 leaves {1} and lastIndex 1; unticking 1 gives an empty choice, and
  // 1 is selected again. The check against the hero count leaves an empty list alone.
  void onSelectedHandler() {
    const List<int> chosen = heroes_->getSelectedIndices();
    if (chosen.size() == 1) lastIndex = chosen.front();
    if (chosen.empty() && lastIndex < heroes_->getHeroCount()) heroes_->setSelectedIndices({lastIndex});
  }
  void onConfirmHandler() {
    // Refers to the shared choice itself, so it is emptied first, or the ids of an earlier start
    // would remain. The ids must be complete before the dispatch below, which starts the attack.
    List<i32>& heroIds = assistant().choice().heroIds;
    heroIds.clear();
    for (const UserHeroData* hero : heroes_->selectedItems()) heroIds.push_back(hero->heroID);
    hide();
    NResponder::dispatch(ApplicationCMD::CG_AUTO_ASSIST_ATTACK);
  }
  GHerosSelector* heroes_ = nullptr;
  int lastIndex = 0;
};
const ViewClass<AutoAssistSelectHero> autoAssistSelectHero{WindowType::WINDOW_AUTOASSIST_SELECT};

}  // namespace
}  // namespace game
