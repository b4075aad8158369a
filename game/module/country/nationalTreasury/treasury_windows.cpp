/*
 * Shows the goods of the national treasury, the lots that restock it, a preview of supplies by
 * level and the record of exchanges. Each window asks for its data with a CG message and hands the
 * rows of the GC answer to a list or table. Shop cells turn a row into a Ware through describe and
 * send a purchase through a paid action. Closing the restock dialog requests the goods again, so
 * the treasury behind it shows the new stock.
 */
#include "game/component/kit.h"
#include "game/component/shop_cell.h"
#include "game/component/table.h"
#include "game/model/capital_type.h"
#include "game/module/country/country/country_parts.h"
#include "game/net/message/countrystore.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace CountrystoreCGMessage;
using namespace WindowType;

// There is no message for buying from the treasury, so its goods only have a button if the service list
// defines these paid actions. Their parameter is the id of the material or lot.
constexpr PaidAction EXCHANGE{"COUNTRY_STORE_EXCHANGE"}, REPLENISH{"COUNTRY_STORE_REPLENISH"};
// An action that tests false gives an empty button text, and the cell then has no button. Code
// that touches buyButton must therefore check it first.
WareLook lookOf(const PaidAction& action, Words buy, Words soldOut) {
  return {.buy = action ? buy : Words(), .soldOut = soldOut};
}
constexpr ListLook SHELVES{
    .kind = ListLayout::Kind::TiledRows, .gap = 6, .selectable = false, .bar = ScrollBarMode::Float};

// Common shape of both kinds of goods. Just the first bonus is shown, and an empty list gives no
// reward, because front() must not be called on it. With the limit fixed at 1, isGone alone
// decides whether the ware counts as sold out.
Ware stocked(const List<BonusInfoData>& bonuses, i32 currency, i32 price, bool isGone, const Text& stock) {
  return {.reward = bonuses.empty() ? std::nullopt : std::optional(bonuses.front()),
          .currency = currencyIcon(currency),
          .price = price,
          .limit = 1,
          .bought = isGone,
          .status = stock};
}

struct NationalTreasuryShopItem final : ShopCell<MaterialInfoMsgData> {
  NationalTreasuryShopItem() : ShopCell(lookOf(EXCHANGE, "kit.exchange", "kit.soldOut")) {}
  Ware describe(const MaterialInfoMsgData& material) override {
    // Zero or less left counts as gone, so leftNum 0 shows the sold-out text and leftNum 1 can
    // still be exchanged.
    return stocked(material.bonuses, CapitalType::OFFICIAL_SILVER, material.useSilver, material.leftNum <= 0,
                   tr("NationalTreasury.left", material.leftNum));
  }
  // The name must be qualified: inside the class, buy finds this member and hides the function of
  // the namespace.
  void buy(const MaterialInfoMsgData& material) override { game::buy(this, EXCHANGE, {material.materialId}); }
};

// A lot that restocks the treasury, paid with country coupons. It stays for sale after it has been
// bought.
struct NationalTreasuryRestockItem final : ShopCell<ReplenishmentInfoMsgData> {
  NationalTreasuryRestockItem()
      : ShopCell(lookOf(REPLENISH, "NationalTreasury.restockBtn", "NationalTreasury.bought")) {}
  Ware describe(const ReplenishmentInfoMsgData& lot) override {
    // The button is missing when the service list lacks REPLENISH. The label is set for both
    // states, so a card never keeps the text of the lot it showed before.
    if (card->buyButton)
      card->buyButton->setLabel(lot.state == ReplenishmentState::ON_OFFER ? tr("NationalTreasury.restockBtn")
                                                                          : tr("NationalTreasury.again"));
    // Passes false for isGone even when the lot was bought; the state appears in the status line
    // and on the button, and the lot can be bought again.
    return stocked(lot.bonuses, CapitalType::COUNTRY_COUPON, lot.useCoupon, false,
                   lot.state == ReplenishmentState::ON_OFFER ? tr("NationalTreasury.lot", lot.goodsNum)
                                                             : tr("NationalTreasury.bought"));
  }
  void buy(const ReplenishmentInfoMsgData& lot) override {
    game::buy(this, REPLENISH, {lot.replenishmentId});
  }
};

// Shown on top so that the treasury stays open beneath.
void openAbove(i32 window) { WindowManager::showWindow(window, Shown::OnTop); }

class NationalTreasuryWindow final : public TabWindow {
 public:
  NationalTreasuryWindow()
      : TabWindow({.textures = "country", .textureID = WINDOW_NATIONAL_TREASURY, .releasesTextures = true}) {}

 private:
  void initialize() override {
    silver_ =
        addAmount({20, 16, 330}, {.caption = "NationalTreasury.myOfficialSilver", .style = Looks::AMOUNT});
    Group* buttons = addRow({356, 4}, {.gap = 6});
    // Hidden until an answer says that this player may restock.
    restock_ = buttons->addButton(NEXT, "NationalTreasury.restockBtn",
                                  [] { openAbove(WINDOW_NATIONAL_TREASURY_RESTOCK); }, {.hidden = true});
    buttons->addButton(NEXT, "NationalTreasury.suppliesTitle",
                       [] { openAbove(WINDOW_NATIONAL_TREASURY_SUPPLIES); }, {.style = Looks::SECOND_BUTTON});
    buttons->addButton(NEXT, "DiscountShop.jiluss", [] { openAbove(WINDOW_NATIONAL_RECORDS); },
                       {.style = Looks::SECOND_BUTTON});
    addPanel({40, 62, 860, 408});
    shelves_ = addList<NationalTreasuryShopItem>({58, 70, 830, 392}, SHELVES);
    addLabel({20, 478, 900}, "NationalTreasury.mainTip",
             {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
    addHelp({886, 10}, 105, windowTitle(WINDOW_NATIONAL_TREASURY));
    asks(CG_COUNTRY_STORE_MATERIAL, GC_COUNTRY_STORE_MATERIAL, &NationalTreasuryWindow::fill);
  }

  // Runs for the window's own request and again after the restock dialog closes, so it must cope
  // with a list that is already on show.
  void fill(const Of<GC_COUNTRY_STORE_MATERIAL>& store) {
    silver_->show(currencyIcon(CapitalType::OFFICIAL_SILVER), std::to_string(store.mySilver));
    restock_->setVisible(store.canReplenishment);
    List<i32> ids;
    for (const MaterialInfoMsgData& material : store.materialInfos) ids.push_back(material.materialId);
    // exchange stores the new ids and returns the old ones, so this compares the two answers.
    // Going from ids 3, 5 to 3, 5 with less stock keeps the list as it is, while 3, 5 to 5 resets
    // it. A changed order counts as a change too.
    if (std::exchange(ids_, ids) != ids) shelves_->reset();
    shelves_->setItems(store.materialInfos);
  }

  Amount* silver_ = nullptr;
  GButton* restock_ = nullptr;
  GList* shelves_ = nullptr;
  // Ids of the last answer in their order, kept just for that comparison.
  List<i32> ids_;
};

class NationalTreasuryRestockDialog final : public DialogFlat {
 public:
  NationalTreasuryRestockDialog()
      : DialogFlat({.title = "NationalTreasury.restockTitle", .width = 1000, .height = 640}) {}

 private:
  void initialize() override {
    addIcon({16, 110, 320, 301}, ResourcePath::getHeroHalfImage(20054));
    addPanel({30, 410, 296, 200}, Panel::Paper);
    addLabel({50, 432, 256}, "NationalTreasury.restockTip", {.style = Looks::PAPER_CAPTION});
    Amount* coupons = addAmount({350, 80, 240}, {.style = Looks::AMOUNT});
    // At the end of the countdown the request is sent again, and its answer brings the next lots
    // and a new time.
    Countdown* next = addCountdown({600, 84, 366}, ClockType::CLOCK_NATIONAL_TREASURY_RESTOCK,
                                   {.says = "NationalTreasury.nextTime", .align = Align::Right},
                                   &NationalTreasuryRestockDialog::askAgain);
    GList* lots = addList<NationalTreasuryRestockItem>({346, 130, 624, 480}, SHELVES);
    // The pointers are captured by value, since these locals are gone when the answer arrives. The
    // controls belong to the dialog and live on.
    asks(CG_COUNTRY_STORE_REPLENISHMENT, GC_COUNTRY_STORE_REPLENISHMENT, [=](const auto& offer) {
      coupons->show(currencyIcon(CapitalType::COUNTRY_COUPON), std::to_string(offer.countryCoupons));
      next->start(offer.leftTime);
      lots->setItems(offer.replenishmentInfos);
    });
  }

  // The answer is the one that NationalTreasuryWindow listens to, so goods added by a restock
  // appear there without reopening it.
  void onClose() override { CG_COUNTRY_STORE_MATERIAL(); }
};

class NationalTreasurySuppliesDialog final : public DialogFlat {
 public:
  NationalTreasurySuppliesDialog()
      : DialogFlat({.title = "NationalTreasury.suppliesTitle", .width = 620, .height = 550}) {}

 private:
  void initialize() override {
    using Level = MateriaPreviewlInfoMsgData;
    addLabel({30, 72, 560}, "NationalTreasury.suppliesTip",
             {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
    // The columns are given as pointers to members, so the table reads the level and its bonuses
    // straight from each row.
    auto* levels = addTable<Level>(
        {30, 108, 560, 414},
        {{"CountryWar.level", 1, &Level::countryStoreLevel}, {"NationalTreasury.goods", 4, &Level::bonuses}},
        {.rowHeight = 86});
    asks(CG_COUNTRY_STORE_MATERIAL_PREVIEW, GC_COUNTRY_STORE_MATERIAL_PREVIEW,
         [levels](const auto& told) { levels->setItems(told.materiaPreviewlInfos); });
  }
};

// One line of the record. The members add their controls as they are initialized, before the
// constructor body sets the size, which matches the panel and the width of the list.
struct SupplyReecordsItem final : RowOf<CountryStoreExchangeRecordMsgData> {
  GImage* ground = addPanel({0, 0, 490, 56}, Panel::Card);
  GLabel* time = addLabel({12, 16, 110}, {}, {.style = Looks::HINT, .shrinks = true});
  // Needs html because fill wraps the character's name in colour markup.
  GLabel* deed = addLabel({128, 15, 352}, {}, {.style = Looks::SMALL, .html = true, .shrinks = true});
  SupplyReecordsItem() { setSize(490, 56); }
  void fill(const CountryStoreExchangeRecordMsgData& record) override {
    time->setText(record.timeStr);
    deed->setText(ColorUtil::addHtmlColor(Ink::TITLE, record.characterName) + " " +
                  tr("DiscountShop.duihuanle") + " " + record.itemName);
  }
};

class NationnalSupplyRecords final : public DialogFlat {
 public:
  NationnalSupplyRecords() : DialogFlat({.title = "DiscountShop.jiluss", .width = 544, .height = 450}) {}

 private:
  void initialize() override {
    GList* records = addList<SupplyReecordsItem>({27, 72, 490, 350}, {.gap = 4, .selectable = false});
    // The label and list pointers of these dialogs are needed just by their answers, so they are
    // captured here and not kept as members.
    asks(CG_COUNTRY_STORE_RECORD, GC_COUNTRY_STORE_RECORD,
         [records](const auto& told) { records->setItems(told.records); });
  }
};

const ViewClass<NationalTreasuryWindow> treasuryWindow{WINDOW_NATIONAL_TREASURY};
const ViewClass<NationalTreasuryRestockDialog> restockDialog{WINDOW_NATIONAL_TREASURY_RESTOCK};
const ViewClass<NationalTreasurySuppliesDialog> suppliesDialog{WINDOW_NATIONAL_TREASURY_SUPPLIES};
const ViewClass<NationnalSupplyRecords> recordsDialog{WINDOW_NATIONAL_RECORDS};

}  // namespace
}  // namespace game
