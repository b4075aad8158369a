/*
 * Lets the player exchange secondary currencies for products, with one window per currency. Each
 * window builds its head and card list through CurrencyShop, asks the server for a panel and hands
 * the products to the cards, whose fill() sets name, price, picture and tip. Pressing a button
 * leads through exchange() to a question and then to a request. For both kinds of coupons the
 * answer is heard twice: by a listener that shows a bubble, and by the window, which drops a
 * product that is no longer to be shown.
 */
#include "engine/codec/encoding.h"
#include "game/component/kit.h"
#include "game/component/shop_cell.h"
#include "game/constant/application_cmd.h"
#include "game/model/capital_type.h"
#include "game/model/material_type.h"
#include "game/model/player_model_locator.h"
#include "game/module/shops/coupon/coupon_tips.h"
#include "game/module/shops/shop_parts.h"
#include "game/net/message/armyshop.h"
#include "game/net/message/goldcouponshop.h"
#include "game/net/message/item.h"
#include "game/net/message/material.h"
#include "game/service/paid_action.h"

namespace game {
namespace {
using namespace MaterialCGMessage;
using namespace MaterialGCMessage;
using namespace GoldcouponshopCGMessage;
using namespace GoldcouponshopGCMessage;

// Base class of the product cards in all three shops.
template <class T>
class ProductCard : public RowOf<T> {
 protected:
  ProductCard() { this->setSize(276, 224); }

  // The exchange is disabled when the player's level is too low.
  void show(const Text& name, i32 currency, i32 price, i32 level, bool hasTen) {
    // A player of level 25 facing a product for level 30 sees the level label in place of the
    // buttons. From level 30 on the label goes and the buttons appear.
    const bool isOpen = player().level >= level;
    title_->setText(name);
    price_->show(currency, price);
    level_->setVisible(!isOpen && level > 1);
    level_->setText(tr("MaterialWindow.needLevel", level));
    once_->setVisible(isOpen);
    // Both layouts are centred on y 124: two buttons of height 52 span 66 to 118 and 130 to 182, a
    // single one spans 98 to 150.
    once_->setY(hasTen ? 66 : 98);
    ten_->setVisible(isOpen && hasTen);
  }

  // The request is kept by reference until the player answers, so callers must pass one that
  // outlives the question. Type and id are copied, so the product asked about is the one sent even
  // if the card has been filled with another meanwhile.
  void ask(bool isTen, const Text& name, i32 currency, i32 price, const auto& request, i8 type, i32 id) {
    const Words question =
        isTen ? Words("MaterialWindow.dianquanTenTips") : Words("MaterialWindow.dianquanTips");
    askBeforeExchange(this, tr(question, price, name, lowerCase(CapitalType::getName(currency))),
                      [&request, type, id] { request(type, id); });
  }
  // The buttons call this only while item() is not null, so overrides may dereference it.
  virtual void exchange(bool isTen) = 0;

  // The parts are made in the order written here, the grounds before what lies on them. They exist
  // before the constructor of a derived card runs, which is why CouponCard can use icon_ in its
  // own.
  GImage* ground_ = this->addPanel({0, 0, 276, 224}, Panel::Card);
  GImage* band_ = this->addPanel({4, 8, 268, 36}, Panel::Band);
  GLabel* title_ =
      this->addLabel({12, 8, 252, 36}, {}, {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
  ItemIcon* icon_ = this->addItem({14, 56, 112, 112});
  Amount* price_ = this->addAmount({8, 176, 124, 34}, {.align = Align::Center});
  GLabel* level_ = this->addLabel({134, 90, 134, 60}, {}, {.style = Looks::WARNING, .align = Align::Center});
  GButton* once_ = this->addButton({136, 66, 130, 52}, "MaterialWindow.btnLabelExchange", [this] {
    if (this->item()) exchange(false);
  });
  GButton* ten_ = this->addButton({136, 130, 130, 52}, "MaterialWindow.btnLabelExchangeTen", [this] {
    if (this->item()) exchange(true);
  });
};

template <i32 CURRENCY, const auto& ONCE, const auto& TEN_TIMES>
class CouponCard final : public ProductCard<CouponProductInfoData> {
 public:
  CouponCard() {
    // Registered once per card, so it looks up item() at the time of the tap and serves whatever
    // product the card then shows.
    whenTapped(icon_, this, [this] {
      if (item() && item()->extraInfo["nss"].toBool())
        ItemCGMessage::CG_SHOP_SUIT_SHOW_PANEL(1, item()->productId);
    });
  }

 private:
  void fill(const CouponProductInfoData& product) override {
    show(product.title, CURRENCY, product.exchange, product.availableLevel,
         product.extraInfo["bat"].toBool());
    const bool isItem = product.productType == CouponProductType::PRODUCT_TYPE_ITEM;
    icon_->setSource(isItem ? ResourcePath::getItemImage(product.iconId)
                            : MaterialType::getLargeIcon(Value(product.iconId).toInt()));
    // The card may have been filled before. Without this a material or a product with "nss" would
    // keep the tip of the item shown earlier, because both leave before a new one is registered.
    TipManager::unRegistTip(icon_);
    if (!isItem || product.extraInfo["nss"].toBool()) return;
    TipManager::registTip(
        icon_, Value::box(product),
        {.align = "TR", .offset = {60, 60}, .atFingerOnWeb = true, .renderer = TipRender<CouponTipRender>()});
  }

  void exchange(bool isTen) override {
    ask(isTen, item()->title, CURRENCY, item()->exchange, isTen ? TEN_TIMES : ONCE, item()->productType,
        item()->productId);
  }
};
using CouponRender = CouponCard<CapitalType::COUPON, CG_COUPON_EXCHANGE, CG_COUPON_EXCHANGE_BAT>;
using GoldCouponRender =
    CouponCard<CapitalType::GOLD_COUPON, CG_GOLD_COUPON_EXCHANGE, CG_GOLD_COUPON_EXCHANGE_BAT>;

// Provisional: their own family has no request for an exchange, but the settings of the questions name a paid
// action for it. Its parameters are the product and how often.
constexpr PaidAction ORDER_EXCHANGE{"MILITARY_ORDER_EXCHANGE"};

class MilitaryOrderRender final : public ProductCard<ArmyShopProductInfoData> {
  void fill(const ArmyShopProductInfoData& product) override {
    // The first bonus stands for the whole product in picture and name. front() must not be called
    // on an empty list, so a product without bonuses gets a cleared icon and an empty name.
    const bool hasGoods = !product.bonuse.empty();
    hasGoods ? icon_->show(Goods(product.bonuse.front())) : icon_->clear();
    show(nameOf(product), CapitalType::MILITARY_ORDER, product.exchange, product.availableLevel,
         product.tenTimes != 0);
    TipManager::unRegistTip(icon_);
    TipManager::registTip(icon_, Value::box(product), {.renderer = TipRender<ArmyshopTipRender>()});
  }
  // One paid action covers both buttons: ten exchanges of product 7 send {7, 10}, a single one
  // sends {7, 1}.
  void exchange(bool isTen) override { buy(this, ORDER_EXCHANGE, {item()->productId, isTen ? 10 : 1}); }
  static Text nameOf(const ArmyShopProductInfoData& product) {
    return product.bonuse.empty() ? Text() : Goods(product.bonuse.front()).name();
  }
};

// The result of an exchange is shown even when the shop has been closed.
constexpr auto tellExchange = [](const auto& result) {
  TipManager::bubble(result.info, nullptr, {.size = 24, .color = Ink::BRIGHT});
};
const AlwaysHears couponExchanges{GC_COUPON_EXCHANGE, tellExchange};
const AlwaysHears goldCouponExchanges{GC_GOLD_COUPON_EXCHANGE, tellExchange};

// Base class of the shops that use a secondary currency.
class CurrencyShop : public TabWindow {
 protected:
  CurrencyShop() : TabWindow({.textures = "material", .textureID = WindowType::GROUP_MATERIAL}) {
    setTabBackground("shop_bg");
  }

  template <class Card>
  void build(i32 currency, Words caption, Words hint) {
    addPanel({10, 8, 920, 50}, Panel::Plate);
    addAmount({28, 15, 0, 36}, {.caption = caption, .style = Looks::AMOUNT})->follow(currency);
    addLabel({340, 8, 574, 50}, hint, {.style = Looks::HINT, .align = Align::Right, .shrinks = true});
    products_ =
        addList<Card>({44, 70, 852, 460},
                      {.kind = ListLayout::Kind::TiledRows, .gap = 12, .selectable = false, .arrows = true});
  }

  template <class Panel>
  void fill(const Panel& panel) {
    // Compiled in only where the panel carries a list of CouponProductInfoData. The military order
    // panel has another product type, so kept_ stays empty there, and that window never uses
    // onExchanged().
    if constexpr (requires { kept_ = panel.products; }) kept_ = panel.products;
    products_->reset();
    products_->setItems(panel.products);
  }

  template <class Result>
  void onExchanged(const Result& result) {
    const Value& extra = result.extra.json();
    // A product leaves the shop only if the server names it and says it is not to be shown. An
    // answer lacking either field changes nothing.
    if (!extra.has("isShow") || !extra.has("templateId") || extra["isShow"].toBool()) return;
    // Matches templateId against productId. With products 3, 5 and 8 kept and templateId 5, the
    // list is shown again as 3 and 8; an unknown id leaves it as it was.
    const auto gone =
        std::ranges::find(kept_, extra["templateId"].toInt(), &CouponProductInfoData::productId);
    if (gone != kept_.end()) kept_.erase(gone);
    products_->setItems(kept_);
  }

 private:
  // The products of the last panel less those removed since, so that one can be dropped without
  // asking for the panel again.
  List<CouponProductInfoData> kept_;
  GList* products_ = nullptr;
};

class CouponWindow final : public CurrencyShop {
  void initialize() override {
    build<CouponRender>(CapitalType::COUPON, "MaterialWindow.myCoupon", "MaterialWindow.getCouponFromArena");
    asks(CG_COUPON, GC_COUPON_PANEL, &CouponWindow::fill<Of<GC_COUPON_PANEL>>, Opens::WithAnswer);
    hears(GC_COUPON_EXCHANGE, &CouponWindow::onExchanged<Of<GC_COUPON_EXCHANGE>>);
  }
};

class MilitaryOrderWindow final : public CurrencyShop {
  void initialize() override {
    using ArmyshopGCMessage::GC_ARMY_TOKEN_PANEL;
    build<MilitaryOrderRender>(CapitalType::MILITARY_ORDER, "militaryOrder.myMilitaryOrder",
                               "militaryOrder.getMilitaryOrder");
    asks(ArmyshopCGMessage::CG_ARMY_TOKEN_PANEL, GC_ARMY_TOKEN_PANEL,
         &MilitaryOrderWindow::fill<Of<GC_ARMY_TOKEN_PANEL>>);
  }
};

class GoldCouponShopWindow final : public CurrencyShop {
  void initialize() override {
    build<GoldCouponRender>(CapitalType::GOLD_COUPON, "goldCouponShop.myGoldCoupon",
                            "goldCouponShop.getGoldCoupon");
    asks(CG_GOLD_COUPON_PANEL, GC_GOLD_COUPON_PANEL, &GoldCouponShopWindow::fill<Of<GC_GOLD_COUPON_PANEL>>);
    hears(GC_GOLD_COUPON_EXCHANGE, &GoldCouponShopWindow::onExchanged<Of<GC_GOLD_COUPON_EXCHANGE>>);
  }
};

const ViewClass<CouponWindow> couponWindow{WindowType::WINDOW_COUPON};
const TabGroup shopGroup{
    WindowType::GROUP_SHOP,
    {WindowType::WINDOW_COUPON, WindowType::WINDOW_MILITARY_ORDER, WindowType::WINDOW_GOLD_COUPON,
     WindowType::WINDOW_GOLDSHOP, WindowType::WINDOW_TEHUISHOP}};
const ViewClass<MilitaryOrderWindow> militaryOrderWindow{WindowType::WINDOW_MILITARY_ORDER};
const ViewClass<GoldCouponShopWindow> goldCouponShopWindow{WindowType::WINDOW_GOLD_COUPON};

}  // namespace

}  // namespace game
