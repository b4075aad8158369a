/*
 * Shows the slots of the drill field and gives experience to the hero in the chosen one. Replies
 * from the server fill slots_ and offers_, from which the rows and the cost text are drawn; clicks
 * send requests and leave these data unchanged until a reply comes. feed() is the common path for
 * a single click and for holding the button, and its result tells the repeating timer whether to
 * go on. The selected Mode decides which request is sent.
 */
#include "framework/util/number_formatter.h"
#include "game/component/hero_icon.h"
#include "game/component/kit.h"
#include "game/component/special_city.h"
#include "game/constant/application_cmd.h"
#include "game/model/item_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/module/heroes/hero/hero_looks.h"
#include "game/module/heroes/newTrain/drill_squad.h"
#include "game/module/heroes/newTrain/openings.h"
#include "game/net/message/common.h"
#include "game/net/message/drill.h"
#include "game/net/message/item.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace DrillCGMessage;

constexpr i32 HELP = 151, BOOK = 30000, SUPER_BOOK = 30009, MANY = 10;
constexpr BubbleArgs REFUSAL{.size = 25, .bold = true};

// The values serve as indexes into MODES, amounts_ and offers_, and as positions of the radio
// buttons in mode_. A new mode or another order has to be carried through all four.
enum Mode { BOOKS, SUPER_BOOKS, WOOD, GOLD };
struct ModeWords {
  Words caption, unit;
};
constexpr ModeWords MODES[] = {{"NewTrainWindow.lblExpBook", "NewTrainWindow.lblExpBook"},
                               {"TrainHeroWindow.superBook2", "TrainHeroWindow.superBook"},
                               {"NewTrainWindow.lblSpdWood", "MaterialWindow.typeName2"},
                               {"NewTrainWindow.lblSpdGold", "Bonus.DailyGold"}};

i32 booksOf(i32 templateId) { return items().getItemNumberByTemplateIdAndBagId(templateId); }

// A slot on the drill field, open or locked.
struct DrillSlot {
  i32 drillId = 0;
  std::optional<DrillUnLockInfoData> open = {};
  Text lockDesc = {};

  // Null for a locked slot, and also for an open one whose heroTemplateId matches none of the
  // player's heroes. Callers that must tell these cases apart check open as well.
  UserHeroData* hero() const {
    return open ? player().getUserHeroDataByHeroID(open->heroTemplateId) : nullptr;
  }
  FIELDS(drillId, open, lockDesc)
};

class NewTrainItem final : public RowOf<DrillSlot> {
 public:
  NewTrainItem() {
    addPanel({0, 0, 520, 146}, Panel::Card);
    icon_ = put({11, 23}, make<HeroIcon>(100, 100));
    icon_->setTouchable(false);
    name_ = addLabel({124, 8, 240}, {}, {.style = Looks::NAME, .shrinks = true});
    about_ = addLabel({124, 36, 240, 76}, {}, {.style = Looks::HINT, .size = 18});
    exp_ = addBar({124, 114, 240, 24});
    pick_ = addButton({376, 24, 132, 46}, {}, [this] { withItem(&NewTrainItem::pick); },
                      {.style = Looks::SECOND_BUTTON});
    improve_ = addButton({376, 76, 132, 46}, {}, [this] { withItem(&NewTrainItem::improve); },
                         {.style = Looks::SECOND_BUTTON});
    setSize(520, 146);
    addChoiceGlow();
    NResponder::add(GC_DRILL_ADDEXP_BUBBLE, this, &NewTrainItem::showGain);
  }

 private:
  // Distinguishes three states: a slot with a hero, an open but empty slot, and a locked one,
  // which gets a special heroID for its icon. The visibility of the bar and of the pick button is
  // set in each state, because a row can be filled again with different data.
  void fill(const DrillSlot& slot) override {
    constexpr i32 LOCKED = -3;
    const UserHeroData* hero = slot.hero();
    HeroFace face = hero ? HeroFace(*hero) : HeroFace();
    if (!slot.open) face.heroID = LOCKED;
    icon_->setDataHero(face);
    icon_->setText(hero ? levelText(slot.open->herolevel) : Text());
    showName(name_,
             hero        ? hero->name
             : slot.open ? tr("NewTrainWindow.free")
                         : tr("NewTrainWindow.locked"),
             face.quality);
    about_->setText(slot.open ? slot.open->drillDesc : slot.lockDesc);
    exp_->setVisible(hero);
    if (hero) exp_->show(slot.open->curExp, slot.open->maxExp);
    pick_->setVisible(slot.open.has_value());
    pick_->setLabel(hero ? tr("NewTrainWindow.change") : tr("NewTrainWindow.pick"));
    improve_->setLabel(slot.open ? tr("NewTrainWindow.enhance") : tr("pub.unlock"));
  }
  void pick(const DrillSlot& slot) {
    // Only the id is given, so kind keeps its default NEWTRAINSELECT and the hero is moved to a
    // drill slot, not to a weapon soul.
    WindowManager::showWindow(HERO_FOR_TARGET, {slot.drillId}, Shown::OnTop);
  }
  void improve(const DrillSlot& slot) {
    // The id and the open state are copied, so the answer triggers the request that the question
    // was about, even if the row has been refilled in the meantime.
    auto act = [id = slot.drillId, isOpen = slot.open.has_value()] {
      isOpen ? CG_ENHANCE_DRILL(id) : CG_UNLOCK_DRILL(id);
    };
    askPlayer(slot.open ? slot.open->drillDesc + "\n" + tr("NewTrainWindow.enhanceAlert")
                        : slot.lockDesc + "\n" + tr("NewTrainWindow.unlockAlert"),
              {this, act});
  }
  // Every row is registered for this event, so each must find out whether it is meant. The check
  // of open comes before the access to heroTemplateId, since a locked slot has no such data. Rows
  // that are not on the stage show nothing.
  void showGain(i32 exp, i32 color, i32 heroID) {
    if (!item() || !item()->open || item()->open->heroTemplateId != heroID || !stage()) return;
    TipManager::bubble(tr("NewTrainWindow.gained", NumberFormatter::formatRound(exp)), this,
                       {.color = ColorUtil::getColorByQuality(color), .range = 50});
  }

  HeroIcon* icon_ = nullptr;
  GLabel *name_ = nullptr, *about_ = nullptr;
  GProgressBar* exp_ = nullptr;
  GButton *pick_ = nullptr, *improve_ = nullptr;
};

// Heroes on the drill field gain experience from books, wood or gold.
class NewTrainWindow final : public TabWindow {
 public:
  NewTrainWindow()
      : TabWindow(
            {.textures = "train", .textureID = WindowType::WINDOW_TRAIN_HERO, .releasesTextures = true}) {}

 private:
  void initialize() override {
    setHelp(HELP, windowTitle(WindowType::WINDOW_TRAIN_HERO));
    setTabBackground("shop_bg");
    _tabContainer->setScale(1);
    list_ = addList<NewTrainItem>({14, 14, 520, 636}, {.gap = 6, .keepsChoice = by<&DrillSlot::drillId>});

    addImage({550, 14}, "train_field");
    squad_ = put({556, -66}, make<DrillSquad>());
    addPanel({550, 268, 574, 382}, Panel::Window);
    addHeading({570, 280, 534}, "TrainHeroWindow.trainModel");
    // Places the radio buttons in two columns and two rows: indexes 0 and 1 (both kinds of books)
    // at y = 320, indexes 2 and 3 (wood and gold) at y = 362. Adding them in this order makes the
    // selected index equal to the Mode.
    for (std::size_t i = 0; i < amounts_.size(); ++i) {
      const float x = i % 2 == 0 ? 574 : 850, y = i < 2 ? 320 : 362;
      auto* radio = put({x, y}, make<RadioButton>());
      StyleManager::dressCheck(radio);
      radio->setName("radio_drillMode" + std::to_string(i + 1));
      mode_->add(radio);
      amounts_[i] = addPair({x + 42, y + 10}, MODES[i].caption, {}, {.size = 20});
    }
    // Selected before the listener is added: describe() uses about_ and tenfold_, which are
    // created further below and are still null here.
    mode_->setSelectedIndex(BOOKS);
    mode_->addEventListener(CHANGE, this, &NewTrainWindow::describe);
    about_ = addLabel({570, 412, 534}, {},
                      {.style = Looks::SMALL, .align = Align::Center, .html = true, .shrinks = true});
    city_ = put({568, 454}, make<SpecialCity2>([] { WindowManager::hideWindow(WindowType::GROUP_GENERAL); }));
    tenfold_ = addCheck({924, 494}, "AutoWash.times1", &NewTrainWindow::describe);
    feed_ = addButton({920, 556}, "TabWindow.title1104", &NewTrainWindow::feed, {.name = "btn_drillFeed"});
    feed_->addEventListener(TOUCH, this, &NewTrainWindow::onFeedTouch);

    asks(CG_DRILL_PANEL);
    hears(GC_ALL_DRILL, &NewTrainWindow::showSlots);
    hears(GC_UPDATE_DRILL, &NewTrainWindow::updateSlot);
    hears(GC_DRILL_UPDATE_PANEL, &NewTrainWindow::showPrices);
    // Passes the gain on to the rows, which listen for the bubble event and not for the message
    // itself. The time is noted first, for the check on system messages below.
    hears(GC_DRILL_ADDEXP, [this](const auto& gain) {
      usedAt_ = Clock::millis();
      NResponder::dispatch(GC_DRILL_ADDEXP_BUBBLE, gain.exp, gain.color, gain.heroTemplateId, gain.extraInfo);
    });
    hears(GC_ITEM_UPDATE, [this] {
      usedAt_ = Clock::millis();
      countBooks();
    });
    hears(SETTING_WINDOW_LOGOUT_GAME, &NewTrainWindow::letGo);
    hears(ON_GAME_DEACTIVATE, &NewTrainWindow::letGo);
    // A message ends the continuous use of books, because it probably refuses one. While books are still
    // taking effect, it has another reason.
    hears(CommonGCMessage::GC_SYSTEM_MESSAGE, [this] {
      // With the last effect at 5000 ms, a message at 5800 leaves the repetition running, while
      // one at 6001 ends it.
      if (Clock::millis() - usedAt_ > 1000) letGo();
    });
  }
  void onOpen() override {
    items().bind(items().bags, whileOpen(), [this] { countBooks(); });
    // The slots of an earlier reply may still be there. Without them there is no row to select
    // yet.
    if (!slots_.empty()) list_->setSelectedIndex(0);
    squad_->muster();
    describe();
  }
  // The repetition is stopped here too, so that no books are used after the window has closed with
  // the button still held.
  void onClose() override {
    letGo();
    squad_->dismiss();
    TimerManager::removeClock(ClockType::CLOCK_IN_NEW_TRAIN_HERO);
  }

  // Replaces all slots. The reply has separate lists for open and locked slots, and sorting by id
  // merges them: open 1 and 4 with locked 2 and 3 become 1, 2, 3, 4.
  void showSlots(const Of<GC_ALL_DRILL>& reply) {
    slots_.clear();
    for (const DrillUnLockInfoData& open : reply.drillUnLocks) slots_.push_back({open.drillId, open});
    for (const DrillLockInfoData& locked : reply.drillLocks)
      slots_.push_back({.drillId = locked.drillId, .lockDesc = locked.drillDesc});
    std::ranges::stable_sort(slots_, {}, &DrillSlot::drillId);
    list_->setItems(slots_);
  }
  // Also turns a locked slot into an open one, because open is assigned in either case. The id
  // stays the same, so the order needs no new sorting. An id that is not in the list is ignored.
  void updateSlot(const Of<GC_UPDATE_DRILL>& reply) {
    auto slot = std::ranges::find(slots_, reply.drill.drillId, &DrillSlot::drillId);
    if (slot == slots_.end()) return;
    slot->open = reply.drill;
    list_->setItems(slots_);
  }
  void showPrices(const Of<GC_DRILL_UPDATE_PANEL>& panel) {
    offers_[WOOD] = {panel.wood, panel.woodExp};
    offers_[GOLD] = {panel.gold, panel.goldExp};
    // The experience per book is optional in the reply. If a value is missing, the one already in
    // offers_ stays, at first the default given there.
    if (const Value& exp = panel.extraInfo["exp0"]; !exp.isNone()) offers_[BOOKS].exp = exp.toInt64();
    if (const Value& exp = panel.extraInfo["exp1"]; !exp.isNone()) offers_[SUPER_BOOKS].exp = exp.toInt64();
    amounts_[WOOD]->setText(tr("NewTrainWindow.each", panel.wood));
    amounts_[GOLD]->setText(tr("NewTrainWindow.each", panel.gold));
    TimerManager::addClock(ClockType::CLOCK_IN_NEW_TRAIN_HERO, panel.woodCd);
    city_->setCityData(tr("TrainHeroWindow.captureCity1"), panel.specialCityID, panel.specialCityName,
                       panel.specialCityDesc);
    city_->setOccupy(panel.isSpecialCityOccupying != 0);
    // Comes last because the text is computed from the offers just changed.
    describe();
  }
  void countBooks() {
    amounts_[BOOKS]->setText(tr("NewTrainWindow.owned", booksOf(BOOK)));
    amounts_[SUPER_BOOKS]->setText(tr("NewTrainWindow.owned", booksOf(SUPER_BOOK)));
  }
  Mode mode() const { return static_cast<Mode>(mode_->selectedIndex()); }
  bool usesBooks() const { return mode() == BOOKS || mode() == SUPER_BOOKS; }
  // Must run after each change of the mode, the tenfold check or the offers. With ten ordinary
  // books and the default offer it shows a price of 1 * 10 = 10 and 32,000 * 10 = 320,000
  // experience.
  void describe() {
    const i64 times = tenfold_->isSelected() ? MANY : 1;
    const Offer& offer = offers_[mode()];
    about_->setText(tr("TrainHeroWindow.costDescs",
                       tr("TrainHeroWindow.amount", offer.price * times, tr(MODES[mode()].unit)),
                       offer.exp * times));
  }

  // Returns false, after informing the player, if there is nothing to use.
  bool feed() {
    // The order of the checks picks the message: a locked slot gets its own reason, while no
    // selection and an open slot without a hero share the second one.
    const DrillSlot* slot = list_->chosen<DrillSlot>();
    if (slot && !slot->open) return refuse("TrainHeroWindow.lockDesc");
    if (!slot || !slot->hero()) return refuse("NewTrainWindow.newTBubble2");
    const bool isTenfold = tenfold_->isSelected();
    if (usesBooks()) return useBook(*slot->hero(), isTenfold);
    // Wood has a separate request for the tenfold use, whereas gold marks it by a second argument
    // of 1. The result true means that the step was started, not that the server has accepted it.
    if (mode() == WOOD)
      (isTenfold ? CG_TEN_ADD_EXP : CG_ADD_EXP)(slot->drillId);
    else
      buy(this, ConsumeType::DRILL_ADD_EXP,
          isTenfold ? List<i32>{slot->drillId, 1} : List<i32>{slot->drillId});
    return true;
  }
  bool useBook(const UserHeroData& hero, bool isTenfold) {
    // Null if there is no stack of this kind. The refusal then returns false, which also ends a
    // repetition when the last book is gone.
    const CommonItem* stack = items().getTheFewestItem(mode() == BOOKS ? BOOK : SUPER_BOOK);
    if (!stack) return refuse("NewTrainWindow.newTBubble1");
    if (isTenfold)
      ItemCGMessage::CG_USE_ITEM_TIMES(stack->bagId, stack->index, hero.heroUUID, MANY);
    else
      ItemCGMessage::CG_USE_ITEM(stack->bagId, stack->index, hero.heroUUID);
    return true;
  }
  bool refuse(Words reason) {
    TipManager::bubble(tr(reason), this, REFUSAL);
    return false;
  }

  // Books are used repeatedly while the button is held.
  void onFeedTouch(TouchEvent& event) {
    if (feed_->state() != ButtonState::Down) return letGo();  // lifted, or no longer on the button
    if (!event.getTouch(feed_, TouchPhase::Began) || !usesBooks()) return;
    // Clears a timer that may still run from an earlier touch; otherwise its id would be
    // overwritten and it could no longer be stopped.
    letGo();
    // After 500 ms the timeout starts an interval of 100 ms, so the first repeated use comes about
    // 600 ms after the touch. holding_ changes from the id of the timeout to that of the interval,
    // so letGo() stops whichever is pending.
    holding_ = setTimeout(whileOpen(), 500, [this] {
      holding_ = setInterval(whileOpen(), 100, [this] {
        // The mode is checked at each tick, because it can change during the hold and feed() would
        // then spend wood or gold repeatedly.
        if (!usesBooks() || !feed()) letGo();
      });
    });
  }
  // May be called at any time and repeatedly: the id is replaced by 0 before it is cleared, so a
  // later call does not clear the same timer again.
  void letGo() { clearTimer(std::exchange(holding_, 0)); }

  struct Offer {
    i64 price = 0, exp = 0;
  };
  // Only the two kinds of books have initial values, with a price of one book. Wood and gold stay
  // at zero until GC_DRILL_UPDATE_PANEL arrives.
  std::array<Offer, 4> offers_{{{1, 32'000}, {1, 3'200'000}}};
  List<DrillSlot> slots_;
  TimerId holding_ = 0;
  i64 usedAt_ = 0;  // when the last book took effect
  GList* list_ = nullptr;
  DrillSquad* squad_ = nullptr;
  Ref<ToggleGroup> mode_ = make<ToggleGroup>();
  // Filled by the loop in initialize(), which has to run before countBooks() or showPrices()
  // writes to the labels.
  std::array<SimpleLabel*, 4> amounts_;
  GLabel* about_ = nullptr;
  SpecialCity2* city_ = nullptr;
  GCheck* tenfold_ = nullptr;
  GButton* feed_ = nullptr;
};
const ViewClass<NewTrainWindow> newTrainWindow{WindowType::WINDOW_TRAIN_HERO};

}  // namespace
}  // namespace game
