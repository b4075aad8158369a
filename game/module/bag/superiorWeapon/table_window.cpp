/*
 * Lets the player draw weapon fragments for charms, for free or for gold, and lays out the results
 * as cards. Prices and counts are read from the table data in the shared model, and refresh()
 * follows each change of it. A draw sets isPending_ and sends its request; the result message
 * clears the flag and hands the cards to the list, whose landing may start a celebration. No new
 * draw begins while an answer is awaited or the cards are still running. The choice of selling
 * results at once is saved with the login data and goes out with every draw.
 */
#include "framework/managers/system_manager.h"
#include "game/component/kit.h"
#include "game/component/managers/effect_manager.h"
#include "game/component/s_table_list.h"
#include "game/model/capital_type.h"
#include "game/model/login_model_locator.h"
#include "game/module/bag/superiorWeapon/superior_weapon_model_locator.h"
#include "game/module/bag/weapon/armoury_views.h"
#include "game/service/paid_action.h"

namespace game {
namespace {
using namespace Armoury;
using namespace SuweaponspecCGMessage;
using namespace SuweaponspecGCMessage;
using namespace FragmentDraw;

// The first loops from opening until results arrive; the second is played over the landed cards.
constexpr char IDLE[] = "superiorweaponTable_1", CELEBRATION[] = "superiorweaponTable_2";

// One result of a draw.
class SWeaponRender final : public Group {
 public:
  // Public because the window gives the card list the same measures for its layout.
  static constexpr float WIDTH = 121, HEIGHT = 158;

  explicit SWeaponRender(const SuWeaponFragmentItemsData& result) {
    addImage({0, 0, WIDTH, HEIGHT}, "s_card");
    addIcon({17, 12, 87, 87}, ResourcePath::NewSuperiorWeaponIcon(result.fragmentIcon))->setIsFragment(true);
    addLabel({7, 103, 107}, result.fragmentName,
             {.color = ColorUtil::getColorByQuality(result.rarityId),
              .align = Align::Center,
              .size = 17,
              .shrinks = true});
    addLabel({7, 127, 107}, result.relationshipHero,
             {.style = Looks::CAPTION, .align = Align::Center, .size = 16, .shrinks = true});
  }
};

// Which results are sold at once; its entries count from 1. Provisional: what the server sells for each.
class DropDownMenu final : public Group {
 public:
  static constexpr i32 ENTRIES = 2;

  DropDownMenu() {
    head_ = addButton({0, 0, 190, 42}, {}, [this] { entries_->setVisible(!entries_->visible()); },
                      {.style = Looks::SECOND_BUTTON, .name = "btn_autoSellKind"});
    entries_ = addGroup({0, 44}, {.hidden = true});
    // Two entries make the panel 96 high. The buttons below start at 5 and 49 and are 42 high, so
    // the last ends at 91.
    entries_->addPanel({-4, 0, 198, 8 + 44 * ENTRIES});
    for (i32 id = 1; id <= ENTRIES; ++id)
      entries_->addButton({0, static_cast<float>(44 * id - 39), 190, 42}, textOf(id), [this, id] {
        // The choice is stored before the signal goes out, so a listener that asks currentStats()
        // gets the new entry.
        select(id);
        chosen(id);
      });
    select(1);
  }

  Signal<i32> chosen;

  i32 currentStats() const { return current_; }
  // An ID outside 1 to 2 keeps the present entry, so an unset value in the login data does no
  // harm. The signal is not raised here, which lets onOpen() restore the saved choice without
  // saving it again.
  void select(i32 id) {
    if (id >= 1 && id <= ENTRIES) current_ = id;
    head_->setLabel(textOf(current_) + " ▼");
    entries_->setVisible(false);
  }

 private:
  static Text textOf(i32 id) { return chosenText("SuperiorWeapon.sellKind", id, tr("kit.otherKind", id)); }

  i32 current_ = 1;
  GButton* head_ = nullptr;
  Group* entries_ = nullptr;
};

// Where fragments of superior weapons are drawn.
class SuperiorWeaponTable final : public TabWindow {
  void initialize() override {
    addImage({8, 56, 924, 368}, "s_tableBg");
    // Added before the cards and at the same point, so the effects play beneath them; it takes no
    // touches.
    lights_ = addGroup({470, 222});
    lights_->setTouchable(false);
    cards_ =
        put({470, 222}, make<STableList>(Point{SWeaponRender::WIDTH, SWeaponRender::HEIGHT}, Point{25, 5}));
    cards_->landed.add(this, &SuperiorWeaponTable::celebrate);
    addPanel({10, 390, 920, 32}, Panel::Plate);
    luck_ = addLabel({20, 390, 900, 32}, {},
                     {.style = Looks::VALUE, .align = Align::Center, .size = 20, .html = true});

    charmPrice_ = addAmount({80, 428, 220}, {.align = Align::Center});
    charmDraw_ = addButton({100, 462, 180, 50}, "SuperiorWeapon.tableitemget", [this] { draw(FOR_CHARMS); });
    // This price, the discounted one and the free count share one spot. refresh() shows exactly
    // one: the count if a free draw is left, otherwise the price that fits hasDiscount.
    onePrice_ = addAmount({340, 428, 260}, {.align = Align::Center});
    discounted_ = addAmount({340, 428, 260}, {.style = Looks::AMOUNT, .align = Align::Center});
    freeCount_ = addPair({340, 430, 260}, "SuperiorWeapon.tablefreecount", {}, {.align = Align::Center});
    // The kind is decided at the press and not when the button is built, since the free count
    // changes with each panel.
    oneDraw_ =
        addButton({380, 462, 180, 50}, {}, [this] { draw(table_.freeCount > 0 ? FREE : ONE_FOR_GOLD); });
    tag_ = addImage({534, 454, 36, 36}, "s_tag", {.touchable = false});
    tenPrice_ = addAmount({640, 428, 220}, {.align = Align::Center});
    addButton({660, 462, 180, 50}, "SuperiorWeapon.tabletenget", [this] { draw(TEN_FOR_GOLD); });
    countdown_ = addCountdown({270, 514, 400}, ClockKey{"sWeanponTabletime"},
                              {.says = "SuperiorWeapon.tabletimeFree",
                               .hidesAtEnd = true,
                               .color = Ink::WARNING,
                               .align = Align::Center,
                               .size = 19},
                              &SuperiorWeaponTable::askAgain);

    Group* purse = addRow({16, 14}, {.gap = 24});
    const Text souls = CapitalType::getName(CapitalType::WEAPON_SOUL);
    charms_ = purse->addAmount(NEXT, {.caption = "SuperiorWeapon.tableshenbing"});
    purse->addAmount(NEXT, {.caption = souls})->follow(CapitalType::WEAPON_SOUL);
    autoSell_ = addCheck({510, 6}, "SuperiorWeapon.autoSell", &SuperiorWeaponTable::switchAutoSell);
    sellKind_ = put({682, 8}, make<DropDownMenu>());
    sellKind_->chosen.add(this, [this](i32 id) {
      login().isAutoSellSelect = id;
      SystemManager::saveModel(login());
    });
    addHelp({884, 8}, 166, "TabWindow.title9522");

    // No handler is given, because the model's own listener stores the answer and the binding in
    // onOpen() leads to refresh().
    asks(CG_REQ_WEAPON_SPECTRUM_PANEL);
    hears(GC_FRAGMENT_EXTRACT_RESULT, &SuperiorWeaponTable::showResults);
  }

  void onOpen() override {
    table_.leftTimesToFree = {};  // a panel may have arrived while the table was closed
    model_.bind(model_.tableData, whileOpen(), [this] { refresh(); });
    autoSell_->setSelected(model_.autoSell = login().isAutoSell);
    sellKind_->select(login().isAutoSellSelect);
    EffectManager::instance().playEffect(lights_, 0, 0, IDLE, "L", {.loopCount = 0, .scale = 2});
  }
  void onClose() override {
    // Either effect may be playing at this point, depending on whether results have come.
    for (const char* effect : {IDLE, CELEBRATION}) EffectManager::instance().stopEffect(effect, "L");
    cards_->hide();
    // The wait for an answer is tied to the window being open, so a flag left set could bar every
    // draw after the next opening.
    isPending_ = celebrates_ = false;
    countdown_->stop();
  }

  void refresh() {
    const bool hasCharms = table_.weaponCharmLeft >= table_.priceOfItem, isFree = table_.freeCount > 0;
    charms_->show(CapitalType::WEAPON_CHARM, table_.weaponCharmLeft);
    charmPrice_->show(CapitalType::WEAPON_CHARM, table_.priceOfItem);
    charmDraw_->setEnabled(hasCharms);
    if (!hasCharms) isPending_ = false;
    freeCount_->setVisible(isFree);
    freeCount_->setText(std::to_string(table_.freeCount));
    onePrice_->setVisible(!isFree && !table_.hasDiscount);
    onePrice_->show(CapitalType::GOLD, table_.oneBuyPriceOfGold);
    discounted_->setVisible(!isFree && table_.hasDiscount);
    if (table_.hasDiscount)
      discounted_->show(texture(CapitalType::getIcon(CapitalType::GOLD)), discountedPrice());
    oneDraw_->setLabel(isFree ? tr("SuperiorWeapon.tablefree") : tr("SuperiorWeapon.tableoneget"));
    tag_->setVisible(!isFree && table_.hasDiscount);
    tenPrice_->show(CapitalType::GOLD, table_.tenBuyPriceOfGold);
    luck_->setText(table_.willArisePurpleCount == 0
                       ? tr("SuperiorWeapon.tablegoodLuck")
                       : tr("SuperiorWeapon.tablegoodLuckLast", table_.willArisePurpleCount));
    // A running countdown is left alone, so a panel that arrives in between does not set it back.
    // A new one starts from milliseconds: 90000 gives 90 seconds.
    if (isFree)
      countdown_->stop();
    else if (countdown_->secondsLeft() <= 0)
      countdown_->start(static_cast<double>(table_.leftTimesToFree.value) / 1000);
  }

  Text discountedPrice() const {
    // Widened before multiplying, so a large price cannot overflow. The discount is the percentage
    // still to pay, and the division rounds down: 300 at 80 costs 240, 99 at 85 costs 84. The
    // rebate text is picked by tens, so 80 and 85 both take number 8; if there is none, the price
    // stands alone.
    const Text price = std::to_string(i64{table_.oneBuyPriceOfGold} * table_.discountValue / 100),
               rebate = chosenText("SuperiorWeapon.tablediscount", table_.discountValue / 10, {});
    return rebate.empty() ? price : price + "(" + rebate + ")";
  }

  void switchAutoSell() {
    // draw() reads the model's copy, while the login's copy is the one that is saved.
    login().isAutoSell = model_.autoSell = autoSell_->isSelected();
    SystemManager::saveModel(login());
  }

  void draw(i32 kind) {
    if (isPending_ || cards_->isRunging()) return;
    // Zero tells the server to sell nothing; otherwise it is the entry of the menu, from 1.
    const i32 autoSellType = model_.autoSell ? sellKind_->currentStats() : 0;
    auto release = [this] { isPending_ = false; };
    auto await = [this, release] { untilAnswer(whileOpen(), GC_FRAGMENT_EXTRACT_RESULT, release); };
    // Set before either way of sending, so that a release coming from within buy() is not
    // overwritten afterwards.
    isPending_ = true;
    // Relies on the order of the kinds: those from ONE_FOR_GOLD upwards cost gold and go through
    // buy(), which is given both the wait and the release. Charm and free draws are requested
    // directly and wait at once.
    if (kind >= ONE_FOR_GOLD)
      return buy(whileOpen(), ConsumeType::SUPERIORWEAPON_TABLE, {kind, autoSellType}, await, release);
    CG_REQ_FRAGMENT_EXTRACT_AUTO_SELL(kind, autoSellType);
    await();
  }

  void showResults(const Of<GC_FRAGMENT_EXTRACT_RESULT>& reply) {
    constexpr i32 LAST_COMMON_RARITY = 5;
    const auto& results = reply.results;
    EffectManager::instance().stopEffect(IDLE, "L");
    // Several results are always celebrated, a single one only above rarity 5, so 6 is and 5 is
    // not; an empty reply is not. The flag must be set before the cards start, because celebrate()
    // reads it when they land.
    celebrates_ =
        results.size() > 1 || (results.size() == 1 && results.front().rarityId > LAST_COMMON_RARITY);
    // The answer has come, but draw() still refuses while the cards are running.
    isPending_ = false;
    cards_->setItems<SWeaponRender>(results);
  }

  void celebrate() {
    if (celebrates_) EffectManager::instance().playEffect(lights_, 0, 0, CELEBRATION, "L", {.scale = 2});
  }

  SuperiorWeaponModelLocator& model_ = SuperiorWeaponModelLocator::instance();
  // A reference into the model, so it always shows the latest panel. It must be declared after
  // model_, as members are initialised in that order.
  Of<GC_WEAPON_SPECTRUM_PANEL>& table_ = model_.tableData;
  bool isPending_ = false, celebrates_ = false;
  Group* lights_ = nullptr;
  STableList* cards_ = nullptr;
  GLabel* luck_ = nullptr;
  Amount *charms_ = nullptr, *charmPrice_ = nullptr, *onePrice_ = nullptr, *discounted_ = nullptr,
         *tenPrice_ = nullptr;
  SimpleLabel* freeCount_ = nullptr;
  GButton *charmDraw_ = nullptr, *oneDraw_ = nullptr;
  GImage* tag_ = nullptr;
  Countdown* countdown_ = nullptr;
  GCheck* autoSell_ = nullptr;
  DropDownMenu* sellKind_ = nullptr;
};

const ViewClass<SuperiorWeaponTable> superiorWeaponTable{WindowType::WINDOW_SUPERIORWEAPON_TABLE};

}  // namespace
}  // namespace game
