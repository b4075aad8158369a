/*
 * Shows the old and the new month card in two windows that share the layout made by
 * MonthCardWindow::build(). The old card comes with a recharge and has a claim button, while the
 * new one is bought in its own window. Each initialize() calls build() first, because the tiles
 * and buttons go into rows created there, and then asks for the panel data. fill() turns that data
 * into texts and decides which buttons are visible. Buying the new card starts with a question to
 * the server, and leaveToBuy passes the reply on for payment.
 */
#include "framework/core/responder/n_responder.h"
#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/constant/others_type.h"
#include "game/model/capital_type.h"
#include "game/module/shops/shop_parts.h"
#include "game/net/message/monthcard.h"
#include "game/service/manager_very.h"

namespace game {
namespace {
using namespace MonthcardCGMessage;
using namespace MonthcardGCMessage;

// Receives the answer to NewYuexianghaoliWindow::purchase(). It belongs to no window, and it
// leaves the evaluation of canBuy to pay().
const AlwaysHears leaveToBuy{GC_MONTH_CARD_CAN_BUY, [](const auto& reply) {
                               ManagerVery::getInstance().pay(reply.canBuy, reply.charges);
                             }};

// An amount of gold, with the time at which it is paid out.
class YuexiangItem final : public Group {
 public:
  // The tile hides itself until setData() is called, so that no tile without an amount appears
  // before the panel data has come.
  YuexiangItem(Parts* window, Words caption) : Group(window) {
    setSize(220, 190);
    addPanel({0, 0, 220, 190}, Panel::Card);
    addLabel({8, 8, 204, 30}, caption, {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
    addImage({45, 40}, "jinbitubiao");
    gold_ = addAmount({8, 146, 204, 36}, {.style = Looks::AMOUNT, .align = Align::Center});
    setVisible(false);
  }
  // The amount is set even if the tile is to be hidden; isShown decides only about visibility.
  void setData(i32 gold, bool isShown = true) {
    gold_->show(CapitalType::GOLD, gold);
    setVisible(isShown);
  }

 private:
  Amount* gold_ = nullptr;
};

// Base class of the old and the new month card windows: terms, gold amounts, days left and buttons.
class MonthCardWindow : public TextureWindow {
 protected:
  // Both windows use this texture set and ID, although the old one is registered under a window ID
  // of its own.
  MonthCardWindow()
      : TextureWindow({.textures = "newyuexianghaoli",
                       .textureID = WindowType::WINDOW_NEW_YUE_XIANG_HAO_LI,
                       .releasesTextures = true}) {}

  // Must run before a derived class uses piles_, buttons_ or the labels, which are null until
  // then. Only the hero picture and the help text differ between the two windows.
  void build(i32 heroImage, i32 helpId) {
    viewPort = Rect{0, 0, 1040, 560};
    addSaleFrame(*this, *viewPort, "yuexianghaolidiban", "YuexianghaoliWindow.helptitle");
    addIcon({8, 140, 438, 412}, ResourcePath::getHeroHalfImage(heroImage));
    addImage({30, 400}, "yuekadaitu");
    addPanel({440, 90, 570, 110}, Panel::Plate);
    title_ = addLabel({452, 98, 546, 40}, {},
                      {.style = Looks::HEADING, .align = Align::Center, .html = true, .shrinks = true});
    terms_ = addLabel({452, 138, 546, 56}, {}, {.style = Looks::SMALL, .align = Align::Center, .html = true});
    // A centred column with a single row in it, so that one tile or two stand in the middle. Two
    // tiles take 220 + 30 + 220 = 470 of the 570, which leaves 50 on each side.
    piles_ = addColumn({440, 212, 570}, {.align = Align::Center})->addRow(NEXT, {.gap = 30});
    days_ =
        addLabel({440, 406, 570, 30}, {}, {.style = Looks::OVER_SCENE, .align = Align::Center, .html = true});
    buttons_ = addColumn({440, 478, 570}, {.align = Align::Center})->addRow(NEXT, {.gap = 30});
    addHelp({920, 18}, helpId, "YuexianghaoliWindow.helptitle");
  }
  // Requires buttons_, and returns the button hidden. The caller keeps the pointer and shows the
  // button from its fill().
  GButton* addMallButton(Words says) {
    return buttons_->addButton(NEXT, says,
                               [] { WindowManager::showWindow(WindowType::WINDOW_TEHUISHOP, Shown::OnTop); },
                               {.style = Looks::SECOND_BUTTON, .hidden = true});
  }

  GLabel *title_ = nullptr, *terms_ = nullptr, *days_ = nullptr;
  Group *piles_ = nullptr, *buttons_ = nullptr;
};

// The old month card, which the player gets with a recharge. Its gold is claimed daily.
class YuexianghaoliWindow final : public MonthCardWindow {
  void initialize() override {
    build(20023, 46);
    daily_ = piles_->put(NEXT, make<YuexiangItem>(this, tr("NewYuexianghaoliWindow.meitianhuode")));
    // The three buttons share one row and start hidden, so none can be tapped before fill() has
    // seen the state of the card.
    claim_ = buttons_->addButton(NEXT, "YuexianghaoliWindow.btn", CG_MONTH_CARD_GET_BONUS, {.hidden = true});
    recharge_ =
        buttons_->addButton(NEXT, "YuexianghaoliWindow.btn2",
                            [] { WindowManager::showWindow(OthersType::GROUP_VERY); }, {.hidden = true});
    mall_ = addMallButton("YuexianghaoliWindow.preferentialMall");
    asks(CG_MONTH_CARD_PANEL, GC_MONTH_CARD_PANEL, &YuexianghaoliWindow::fill);
  }

  void fill(const Of<GC_MONTH_CARD_PANEL>& card) {
    // A card with no days left counts as ended. This flag switches between claiming and
    // recharging: with 3 days left the claim button is shown, with 0 the recharge button takes
    // over.
    const bool runs = card.daysOfLeft > 0;
    title_->setText(tr("YuexianghaoliWindow.textTitle", card.minCharge));
    terms_->setText(tr("YuexianghaoliWindow.textContent", card.daysPerCard, card.amountPerDay));
    daily_->setData(card.amountPerDay);
    days_->setVisible(runs);
    // tomorrowShow selects a text without a number; otherwise the text receives the days left.
    days_->setText(card.tomorrowShow ? tr("YuexianghaoliWindow.lblDayOfLeft")
                                     : tr("YuexianghaoliWindow.lblDayOfLeft2", card.daysOfLeft));
    claim_->setVisible(runs);
    // When there is nothing to claim, the button of a running card stays visible but disabled, so
    // the row keeps its look.
    claim_->setEnabled(card.canGet != 0);
    recharge_->setVisible(!runs);
    // Here the server decides about the mall button through an entry of extraInfo, whereas the new
    // window shows it after every fill().
    mall_->setVisible(card.extraInfo["shopOpen"].toBool());
  }

  YuexiangItem* daily_ = nullptr;
  GButton *claim_ = nullptr, *recharge_ = nullptr, *mall_ = nullptr;
};

// The new month card, which is bought separately.
class NewYuexianghaoliWindow final : public MonthCardWindow {
  // The card can be bought again once this many days or fewer are left.
  static constexpr i32 RENEWABLE_DAYS = 5;

  void initialize() override {
    build(20038, 139);
    first_ = piles_->put(NEXT, make<YuexiangItem>(this, tr("NewYuexianghaoliWindow.lijihuode")));
    daily_ = piles_->put(NEXT, make<YuexiangItem>(this, tr("NewYuexianghaoliWindow.meitianhuode")));
    // Lies between the line with the days, which ends at y = 436, and the buttons, which start at
    // 478.
    price_ = addLabel({440, 438, 570, 34}, {}, {.style = Looks::AMOUNT, .align = Align::Center});
    buy_ = buttons_->addButton(NEXT, "NewYuexianghaoliWindow.buy", &NewYuexianghaoliWindow::purchase,
                               {.hidden = true});
    mall_ = addMallButton("NewYuexianghaoliWindow.gotoTeHuiShangCheng");
    asks(CG_MONTH_CARD_NEW_PANEL, GC_MONTH_CARD_NEW_PANEL, &NewYuexianghaoliWindow::fill);
  }

  void fill(const Of<GC_MONTH_CARD_NEW_PANEL>& card) {
    // The two flags overlap during the last days. With 6 days left the card runs and is not for
    // sale; with 5 it runs and can be renewed; with 0 it is only for sale.
    const bool runs = card.daysOfLeft > 0, isForSale = card.daysOfLeft <= RENEWABLE_DAYS;
    title_->setText(tr("NewYuexianghaoliWindow.textTitle", card.firstGold));
    terms_->setText(tr("NewYuexianghaoliWindow.textContent", card.daysPerCard, card.amountPerDay));
    // This gold belongs to a purchase, so the tile appears and disappears together with the price
    // and the buy button.
    first_->setData(card.firstGold, isForSale);
    daily_->setData(card.amountPerDay);
    // An ended card gets an empty text here, where the old window hides the label.
    days_->setText(runs ? tr("NewYuexianghaoliWindow.lblDayOfLeft", card.daysOfLeft) : Text());
    price_->setText(tr("NewYuexianghaoliWindow.shoujia", card.orderPrice));
    price_->setVisible(isForSale);
    // Replaces the label given in initialize(): a running card offers to continue, an ended one to
    // buy.
    buy_->setLabel(runs ? tr("NewYuexianghaoliWindow.buyJixu") : tr("NewYuexianghaoliWindow.buy"));
    buy_->setVisible(isForSale);
    mall_->setVisible(true);
  }
  // Sends neither a card nor a price, only the type of list. The button is locked right after the
  // request, so that a second tap does not start another purchase.
  void purchase() {
    CG_MONTH_CARD_CAN_BUY(ManagerVery::listType());
    ManagerVery::lockWhilePaying(buy_);
  }

  YuexiangItem *first_ = nullptr, *daily_ = nullptr;
  GLabel* price_ = nullptr;
  GButton *buy_ = nullptr, *mall_ = nullptr;
};

const ViewClass<YuexianghaoliWindow> yuexianghaoliWindow{WindowType::WINDOW_YUE_XIANG_HAO_LI};
const ViewClass<NewYuexianghaoliWindow> newYuexianghaoliWindow{WindowType::WINDOW_NEW_YUE_XIANG_HAO_LI};

}  // namespace

}  // namespace game
