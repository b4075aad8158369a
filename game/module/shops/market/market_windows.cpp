/*
 * Two trading windows: one sells materials for silver, the other swaps one material for another,
 * and bubbles announce what a trade brought. Each window requests its list and hands the reply to
 * its fill, which puts the offers into rows. A purchase goes to the server straight from its row.
 * An exchange row only dispatches the wanted material, because the window is what knows the
 * material being given. The rows of the silver market share one static counter, which has to be up
 * to date before they are filled.
 */
#include "game/component/kit.h"
#include "game/component/shop_cell.h"
#include "game/component/special_city.h"
#include "game/constant/application_cmd.h"
#include "game/constant/ui_name_type.h"
#include "game/model/capital_type.h"
#include "game/model/material_type.h"
#include "game/net/message/material.h"
#include "game/service/paid_action.h"

namespace game {
namespace {
using namespace MaterialCGMessage;
using namespace MaterialGCMessage;

// Takes either reply, as both have materialType and materialAmount. An amount of 50 is shown as
// the material's name followed by "+50".
template <class Reply>
void showGain(const Reply& gain) {
  TipManager::bubble(
      MaterialType::getMaterialName(gain.materialType) + "+" + std::to_string(gain.materialAmount), nullptr,
      {.size = 24, .color = Ink::GOOD});
}

// The gain is shown even when the market has been closed.
const AlwaysHears bought{GC_BUY_BAZAAR_ITEM_RESULT, [](const auto& gain) { showGain(gain); }};
const AlwaysHears exchanged{GC_BLACK_MARKET_EXCHANGE, [](const auto& gain) { showGain(gain); }};

// Shows the city that gives a bonus in both markets.
template <class Reply>
void showCity(SpecialCity& panel, const Reply& list, Words gain) {
  panel.setCityData(tr("MaterialWindow.specialCity", list.specialCityName), list.specialCityID,
                    list.specialCityName, tr(gain));
  panel.setOccupy(list.isSpecialCityUnlock);
}

struct MarketRender final : ShopCell<BazaarItemInfoData> {
  static inline i32 LeftBuyTimes = 0;

  MarketRender() : ShopCell({.buy = "EquipmentWindow.btnLabelBuy"}) {}
  Ware describe(const BazaarItemInfoData& offer) override {
    // The counter belongs to the market as a whole, so at zero every row that is described gets a
    // disabled button, whatever its offer. A changed counter shows only after the rows are
    // described again.
    card->buyButton->setEnabled(LeftBuyTimes > 0);
    return {.name = MaterialType::getMaterialName(offer.materialType),
            .picture = MaterialType::getLargeIcon(offer.materialType),
            .amount = offer.materialAmount,
            .currency = currencyIcon(CapitalType::SILVER),
            .price = offer.silverCost};
  }
  void buy(const BazaarItemInfoData& offer) override {
    CG_BUY_BAZAAR_ITEM(offer.itemID);
    // The button stays locked until the result arrives, so that a second click cannot send the
    // purchase again while the first is unanswered.
    lockUntil(GC_BUY_BAZAAR_ITEM_RESULT, {card->buyButton});
  }
};

// Sells materials for silver. The number of purchases per hour is limited.
class MarketWindow final : public MaterialWindow {
  void initialize() override {
    setTabBackground("marketBg");
    addPanel({10, 0, 920, 52}, Panel::Plate);
    purchases_ = addPair({28, 12, 560}, "MaterialWindow.marketBuyTimes");
    // The text built in fill contains colour tags, which are meant to be read as HTML.
    purchases_->setIsHtml(true);
    // The goods are due to change when this countdown ends, so its callback requests the list
    // again.
    refresh_ = addCountdown({600, 12, 312}, ClockType::CLOCK_MARKET_REFRESH,
                            {.says = "MaterialWindow.marketRefresh", .align = Align::Right},
                            &MarketWindow::askAgain);
    offers_ = addList<MarketRender>({46, 66, 848, 262}, {.kind = ListLayout::Kind::Horizontal,
                                                         .gap = 16,
                                                         .selectable = false,
                                                         .name = UINameType::RENDER_MARKET_ITEM});
    city_ = put({610, 342}, make<SpecialCity>(WindowManager::hideAllWindow));
    asks(CG_REQUEST_BAZAAR_LIST, GC_BAZAAR_LIST, &MarketWindow::fill);
    // The reply does not contain the number of purchases left.
    hears(GC_BUY_BAZAAR_ITEM_RESULT, &MarketWindow::askAgain);
  }
  // Stopping the countdown keeps a closed window from requesting lists. The next reply fills the
  // rows and starts the countdown again.
  void onClose() override {
    offers_->reset();
    refresh_->stop();
  }

  void fill(const Of<GC_BAZAAR_LIST>& list) {
    // Must come before setItems, because describe reads the counter for each row. In the other
    // order the buttons would follow the previous count.
    MarketRender::LeftBuyTimes = list.leftBuyTimes;
    Text left = std::to_string(list.leftBuyTimes);
    // The count is coloured only while it is full: 10 of 10 is highlighted, 9 of 10 is plain.
    if (list.leftBuyTimes == list.maxBuyTimes) left = ColorUtil::addHtmlColor(Ink::WARNING, left);
    left += "/" + std::to_string(list.maxBuyTimes);
    // An interval of zero or less leaves out the recovery hint. With 3 of 10 purchases left and an
    // interval of 6, the text is "3/10" and then a hint containing the 6.
    if (list.buyTimeRecoverInterval > 0)
      left += " " + ColorUtil::addHtmlColor(
                        Ink::BODY, tr("MaterialWindow.addOneEveryMinutes", list.buyTimeRecoverInterval));
    purchases_->setText(left);
    refresh_->start(list.itemRefreshLeftTime);
    offers_->setItems(list.items);
    showCity(*city_, list, "MaterialWindow.marketCity");
  }

  SimpleLabel* purchases_ = nullptr;
  Countdown* refresh_ = nullptr;
  GList* offers_ = nullptr;
  SpecialCity* city_ = nullptr;
};

// A quantity of one material: either the material that the player gives, or one that it can be exchanged for.
class Heap final : public Group {
 public:
  explicit Heap(float width) {
    addPanel({0, 0, width, 262}, Panel::Card);
    addPanel({4, 6, width - 8, 34}, Panel::Band);
    name_ =
        addLabel({8, 6, width - 16, 34}, {}, {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
    // Centres the icon, which is 110 wide: a width of 200 puts it at 45, a width of 170 at 30.
    icon_ = addItem({width / 2 - 55, 50, 110, 110});
    amount_ = addLabel({8, 166, width - 16, 32}, {}, {.style = Looks::AMOUNT, .align = Align::Center});
  }
  void show(i32 materialType, i32 amount) {
    name_->setText(MaterialType::getMaterialName(materialType));
    icon_->setSource(MaterialType::getLargeIcon(materialType));
    amount_->setText(std::to_string(amount));
  }

 private:
  GLabel *name_ = nullptr, *amount_ = nullptr;
  ItemIcon* icon_ = nullptr;
};

// Travels inside the client only, from a row to the window. The server hears of the choice when
// BlackMarketWindow::exchange handles it.
constexpr Action<i16> BLACK_MARKET_CHOICE{"BlackMarket_choice"};  // the material that the player selected

struct BlackMarketRender final : RowOf<MaterialExchangeInfoData> {
  BlackMarketRender() { setSize(170, 262); }
  Heap* heap = put({}, make<Heap>(170.f));
  // Declared after the heap, so it is added later and lies on top of it. The amount in the heap
  // ends at 166 + 32 = 198, which leaves room for the button at 204 on the same card. A row
  // without an item dispatches nothing.
  GButton* exchange = addButton({12, 204, 146, 50}, "MaterialWindow.btnLabelExchange", [this] {
    if (item()) NResponder::dispatch(BLACK_MARKET_CHOICE, item()->materialType);
  });
  void fill(const MaterialExchangeInfoData& offer) override {
    heap->show(offer.materialType, offer.materialAmount);
  }
};

// Exchanges one material for another. Each exchange adds to a cooldown. The market is closed while the
// cooldown is at its maximum.
class BlackMarketWindow final : public MaterialWindow {
  // In seconds. It is used only for the rule text, where it becomes 3600 / 60 = 60.
  static constexpr i32 MAX_CD_TIME = 3600;
  static constexpr PaidAction COOLDOWN{"BLACK_MARKET_CD"};

  void initialize() override {
    setTabBackground("marketBg");
    addTitle({30, 4, 260, 44}, "MaterialWindow.given");
    addTitle({380, 4, 546, 44}, "MaterialWindow.received");
    given_ = put({60, 58}, make<Heap>(200.f));
    switch_ = addButton({82, 262, 156, 50}, "MaterialWindow.giveOther",
                        [this] {
                          offers_->reset();
                          showExchange(current_ + 1);
                        },
                        {.style = Looks::SECOND_BUTTON});
    addImage({280, 150}, "arrow_large");
    offers_ = addList<BlackMarketRender>(
        {380, 58, 546, 262}, {.kind = ListLayout::Kind::Horizontal, .gap = 18, .selectable = false});

    addPanel({10, 342, 590, 176}, Panel::Inset);
    // When the time is up, the callback hides the button for clearing the cooldown.
    cooldown_ = addCountdown({30, 362, 340}, ClockType::CLOCK_BLACKMARKET_REFRESH,
                             {.says = "MaterialWindow.cooldown"}, &BlackMarketWindow::offerClearing);
    clear_ = addButton({416, 352}, "MaterialWindow.clearCooldown", &BlackMarketWindow::clearCooldown,
                       {.style = Looks::SECOND_BUTTON, .hidden = true});
    addLabel({30, 412, 550}, tr("MaterialWindow.cooldownRule", MAX_CD_TIME / 60), {.style = Looks::HINT});
    tenfold_ = addCheck({30, 462}, "MaterialWindow.tenExchange");
    // Stays hidden until a list says that tenfold exchanges are allowed.
    tenfold_->setVisible(false);
    city_ = put({610, 342}, make<SpecialCity>(WindowManager::hideAllWindow));

    asks(CG_REQUEST_BLACK_MARKET_LIST, GC_BLACK_MARKET_LIST, &BlackMarketWindow::fill);
    hears(GC_BLACK_MARKET_CD_TIME_UPDATE, &BlackMarketWindow::showCooldown);
    hears(BLACK_MARKET_CHOICE, &BlackMarketWindow::exchange);
  }
  // Each opening starts with the first material. Before the first reply there are no exchanges,
  // and the call then just empties the rows.
  void onOpen() override { showExchange(0); }

  void fill(const Of<GC_BLACK_MARKET_LIST>& list) {
    // Read before the list is replaced, because current_ is an index into the old one. Zero is
    // used when there was no list yet.
    const i16 given = exchanges_.empty() ? i16{} : exchanges_[current_].typeOfMaterialForExchange;
    exchanges_ = list.exchangeConfigs;
    // The given material is looked up by its type, since its place may have changed. If type 5 was
    // second in 3, 5, 7 and the new list is 5, 7, it is found at index 0 and stays on show.
    const auto kept =
        std::ranges::find(exchanges_, given, &BlackMarketExchangeConfigInfoData::typeOfMaterialForExchange);
    // The rows are about to become those of a different material, so this has to happen before
    // showExchange replaces them.
    if (kept == exchanges_.end() && stage()) stage()->quieten(*offers_);
    showExchange(static_cast<std::size_t>(kept - exchanges_.begin()));  // the first one if it is gone
    tenfold_->setVisible(list.tenboo != 0);
    switch_->setVisible(exchanges_.size() > 1);
    given_->setVisible(!exchanges_.empty());
    showCity(*city_, list, "MaterialWindow.blackMarketCity");
    offerClearing();  // the server may omit a cooldown that is over
  }
  void showExchange(std::size_t index) {
    // Keeps the remainder below from dividing by zero. current_ is left as it was, which does no
    // harm because fill checks for an empty list before using it.
    if (exchanges_.empty()) return offers_->setItems(List<MaterialExchangeInfoData>{});
    // The remainder wraps around: with three materials, index 3 leads back to 0. The button for
    // the next material and the lookup in fill, which passes the size when nothing was found, both
    // rely on this.
    current_ = index % exchanges_.size();
    const auto& shown = exchanges_[current_];
    given_->show(shown.typeOfMaterialForExchange, shown.amountOfMaterialForExchange);
    offers_->setItems(shown.materialWillExchange);
  }
  void showCooldown(const Of<GC_BLACK_MARKET_CD_TIME_UPDATE>& update) {
    cooldown_->start(update.leftExchangeCDTime);
    offerClearing();
  }
  void offerClearing() { clear_->setVisible(cooldown_->secondsLeft() > 0); }

  void exchange(i16 wanted) {
    // The choice comes from a row filled from the entry at current_, so that entry also names the
    // material to give.
    const i16 given = exchanges_.at(current_).typeOfMaterialForExchange;
    // The box can keep its tick while it is hidden. Without the test for visibility, an old tick
    // would go on asking for ten exchanges after the server stopped offering them.
    const bool isTenfold = tenfold_->visible() && tenfold_->isSelected();
    isTenfold ? CG_BLACK_MARKET_TEN_EXCHANGE(given, wanted) : CG_BLACK_MARKET_EXCHANGE(given, wanted);
  }
  void clearCooldown() {
    // The purchase is tied to the running countdown instead of the window, as there is nothing to
    // clear once the cooldown has ended.
    buyOrAsk(cooldown_->whileRunning(), COOLDOWN, {}, "MaterialWindow.reallyClear",
             [] { CG_CLEAR_BLACK_MARKET_CD_TIME(); });
  }

  List<BlackMarketExchangeConfigInfoData> exchanges_;
  // An index into exchanges_, below its size after each showExchange with a list that is not
  // empty.
  std::size_t current_ = 0;
  Heap* given_ = nullptr;
  GButton *switch_ = nullptr, *clear_ = nullptr;
  GList* offers_ = nullptr;
  Countdown* cooldown_ = nullptr;
  GCheck* tenfold_ = nullptr;
  SpecialCity* city_ = nullptr;
};

const ViewClass<MarketWindow> marketWindow{WindowType::WINDOW_MARKET};
const ViewClass<BlackMarketWindow> blackMarketWindow{WindowType::WINDOW_BLACKMARKET};

}  // namespace

}  // namespace game
