/*
 * Shows a shop of reduced offers and a dialog that buys one of them. The window keeps the full
 * list of offers from the server and filters a copy of it by type for the grid. A tapped cell
 * stores the id of its offer in player().curGoodId and opens the dialog, which reads that id both
 * to ask for the details and to send the purchase. So the id has to be set before the dialog opens
 * and must not change while it is open. A later message about a single offer replaces that offer
 * in the window's list.
 */
#include "framework/core/responder/n_responder.h"
#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/component/shop_cell.h"
#include "game/component/small_controls.h"
#include "game/constant/application_cmd.h"
#include "game/constant/consume_type.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"
#include "game/net/message/preferentialmall.h"
#include "game/service/paid_action.h"

namespace game {
namespace {
using namespace PreferentialmallCGMessage;
using namespace PreferentialmallGCMessage;
using MallGoods = PreferentialMallGoodsInfoMsgData;
using MallType = PreferentialMallTypeInfoMsgData;

// ALL_TYPES switches the filter off. MOST_AT_ONCE is the upper end of the counter for an offer
// without a purchase limit.
constexpr i32 ALL_TYPES = -1, OLDER_CARD = 1, MOST_AT_ONCE = 99;

// Stores the types of goods, because the server sends them at any time.
class TehuiModel final : public SessionModel<TehuiModel> {
 public:
  List<MallType> types;
};
// A reply replaces the whole list. A menu that is already open keeps its rows until toggleMenu()
// reads the model again.
const AlwaysHears mallTypes{GC_PREFERENTIAL_MALL_TYPE,
                            [](const auto& reply) { TehuiModel::instance().types = reply.types; }};

struct TehuiShopItem final : ShopCell<MallGoods> {
  TehuiShopItem() : ShopCell({.buy = "EquipmentWindow.btnLabelBuy"}) {}
  // Shown instead of the picture when the offer contains several items.
  GList* bundle = addRewards({10, 54, 180, 84}, Align::Center);
  GLabel* discount =
      addLabel({146, 46, 50, 26}, {},
               {.style = Looks::WARNING, .align = Align::Center, .bold = true, .shrinks = true});

  // Sets the discount and the bundle itself and returns the rest as a Ware for the base cell to
  // show.
  Ware describe(const MallGoods& goods) override {
    discount->setText(goods.preferential);
    // The server sends how many can still be bought, but the Ware needs how many were bought. With
    // a maximum of 5 and 2 left, bought is 3. Negative numbers count as 0.
    Ware ware{.currency = currencyIcon(CapitalType::GOLD),
              .price = goods.presentPrice,
              .formerPrice = goods.originalPrice,
              .limit = goods.maxBuyNum,
              .bought = std::max(goods.maxBuyNum, 0) - std::max(goods.canBuyNum, 0)};
    // An offer without items leaves the reward unset, because front() of an empty list is
    // undefined.
    if (!goods.goods.empty()) ware.reward = goods.goods.front();
    const bool isBundle = goods.goods.size() > 1;
    card->icon->setVisible(!isBundle);
    // A single item passes an empty list, which removes the rewards of a bundle that the same cell
    // may have shown before.
    bundle->setItems(isBundle ? goods.goods : List<BonusInfoData>{});
    // A bundle of A and B is named "A + B". For a single item the name stays unset here.
    if (isBundle)
      ware.name =
          StringUtil::join(goods.goods, " + ", [](const BonusInfoData& each) { return Goods(each).name(); });
    return ware;
  }
  void buy(const MallGoods& goods) override {
    // The dialog's request reads this id, so it is set before the window is shown.
    player().curGoodId = goods.goodsId;
    WindowManager::showWindow(WindowType::WINDOW_TEHUISHOP_BUY, Shown::OnTop);
  }
};

struct TehuiMenuRow final : RowOf<MallType> {
  TehuiMenuRow() { setSize(184, 46); }
  GImage* ground = addPanel({0, 0, 184, 46}, Panel::Card);
  GLabel* name = addLabel({8, 0, 168, 46}, {}, {.align = Align::Center, .shrinks = true});
  void fill(const MallType& type) override { name->setText(type.detail); }
};

// A shop with reduced prices for players with a month card.
class TehuiShopWindow final : public TabWindow {
 public:
  TehuiShopWindow()
      : TabWindow(
            {.textures = "tehui", .textureID = WindowType::WINDOW_TEHUISHOP_BUY, .releasesTextures = true}) {}

 private:
  void initialize() override {
    setTabBackground("shop_bg");
    addImage({10, 6, 920, 62}, "title_bg");
    addLabel({20, 6, 70, 62}, "TeHuiShop.lxs", {.style = Looks::CAPTION, .align = Align::Right});
    selector_ = addButton({100, 13, 200, 48}, "TeHuiShop.alllxs", &TehuiShopWindow::toggleMenu,
                          {.style = Looks::SECOND_BUTTON});
    // The arrow lies on top of the selector button. It ignores touches, so that a tap on it still
    // reaches the button.
    addImage({258, 31}, "xia_jiantou", {.touchable = false});
    invitation_ = addGroup({320, 6}, {.hidden = true});
    invitation_->addLabel({0, 0, 380, 62}, "TeHuiShop.needsCard",
                          {.style = Looks::HEADING, .align = Align::Right, .shrinks = true});
    invitation_->addButton({396, 6, 150, 50}, "HeroStarImage.jihuo", &TehuiShopWindow::activate);
    grid_ = addList<TehuiShopItem>({46, 78, 848, 458},
                                   {.kind = ListLayout::Kind::TiledRows, .gap = 16, .selectable = false});
    // The menu is added after the grid, so that it covers the cells when it is open.
    menu_ = addGroup({100, 64}, {.hidden = true});
    menu_->addPanel({0, 0, 200, 212}, Panel::Window);
    types_ = menu_->addList<TehuiMenuRow>({8, 10, 184, 192}, {.gap = 2});
    types_->addEventListener(CHANGE, this, &TehuiShopWindow::chooseType);
    addHelp({878, 14}, 140, "TeHuiShop.help");
    asks(CG_PREFERENTIAL_MALL_PANEL, GC_PREFERENTIAL_MALL_PANEL, &TehuiShopWindow::fill);
    hears(GC_PREFERENTIAL_MALL_ONE_INFO, &TehuiShopWindow::update);
  }
  // The window starts with all types. Until the new answer arrives, the grid shows what goods_
  // holds from the last one.
  void onOpen() override { showType(all()); }

  // An entry made on the client that stands for no filter. Its id is the value that showGoods()
  // compares with.
  static MallType all() { return {.goodsType = ALL_TYPES, .detail = tr("TeHuiShop.alllxs")}; }

  void fill(const Of<GC_PREFERENTIAL_MALL_PANEL>& panel) {
    goods_ = panel.goods;
    // The card type is optional in the answer. Without it the former value stays, which is 0 at
    // first.
    if (panel.extraInfo.json().has("cardType")) cardType_ = panel.extraInfo["cardType"].toInt();
    invitation_->setVisible(panel.showButtons != 0);
    showType(all());
  }
  // Replaces the offer with the same id and redraws the grid. The chosen type stays, and an id
  // that is not in the list changes nothing.
  void update(const Of<GC_PREFERENTIAL_MALL_ONE_INFO>& reply) {
    for (MallGoods& goods : goods_)
      if (goods.goodsId == reply.goodsInfo.goodsId) goods = reply.goodsInfo;
    showGoods();
  }

  void toggleMenu() {
    // This is a copy, so the entry for all types can be added without changing the list in the
    // model.
    List<MallType> types = TehuiModel::instance().types;
    // The entry is put in front unless the server's list already has one with the id -1.
    if (!std::ranges::count(types, ALL_TYPES, &MallType::goodsType)) types.insert(types.begin(), all());
    types_->reset();
    types_->setItems(types);
    menu_->setVisible(!menu_->visible());
  }
  void chooseType() {
    // Without a chosen row the filter stays as it is and the menu stays open.
    if (const MallType* type = types_->chosen<MallType>()) showType(*type);
  }
  // Every change of the filter goes through here, so that the id, the button's text, the closed
  // menu and the grid stay in step.
  void showType(const MallType& type) {
    type_ = type.goodsType;
    selector_->setLabel(type.detail);
    menu_->setVisible(false);
    grid_->reset();
    showGoods();
  }
  void showGoods() {
    // Filters a copy, so that goods_ stays complete and another type can be shown without a new
    // request. If type_ is 2, an offer of type 3 is removed; if it is -1, none is.
    List<MallGoods> shown = goods_;
    std::erase_if(shown,
                  [&](const MallGoods& goods) { return type_ != ALL_TYPES && goods.goodsType != type_; });
    grid_->setItems(shown);
  }

  // A card type of 1 opens the first window. Any other value, also the initial 0, opens the
  // second.
  void activate() {
    WindowManager::showWindow(cardType_ == OLDER_CARD ? WindowType::WINDOW_YUE_XIANG_HAO_LI
                                                      : WindowType::WINDOW_NEW_YUE_XIANG_HAO_LI);
  }

  // All offers of the last answer, not filtered.
  List<MallGoods> goods_;
  i32 type_ = ALL_TYPES, cardType_ = 0;
  GButton* selector_ = nullptr;
  Group *invitation_ = nullptr, *menu_ = nullptr;
  GList *grid_ = nullptr, *types_ = nullptr;
};

// Buys a chosen number of one offer. The details and the limits come from the server's answer for
// player().curGoodId, not from the cell that was tapped.
class TehuiDialog final : public DialogFlat {
 public:
  TehuiDialog()
      : DialogFlat({.title = "TeHuiShop.thBuy",
                    .width = 620,
                    .height = 540,
                    .textures = "tehui",
                    .textureID = WindowType::WINDOW_TEHUISHOP_BUY}) {}

 private:
  void initialize() override {
    addPanel({24, 66, 572, 170});
    icon_ = addItem({40, 82, 108, 108});
    name_ = addLabel({164, 76, 250, 32}, {}, {.style = Looks::HEADING, .shrinks = true});
    type_ =
        addLabel({414, 76, 168, 32}, {}, {.style = Looks::CAPTION, .align = Align::Right, .shrinks = true});
    text_ = addText({166, 114, 420, 112}, {}, {.style = Looks::SMALL, .html = true});
    limit_ = addLabel({40, 244, 260, 32}, {}, {.html = true, .shrinks = true});
    renewal_ =
        addLabel({300, 244, 282, 32}, {}, {.style = Looks::HINT, .align = Align::Right, .shrinks = true});

    const LabelLook caption{.style = Looks::CAPTION, .align = Align::Right, .shrinks = true};
    addLabel({80, 290, 140, 46}, "TeHuiShop.nums", caption);
    counter_ = put({240, 290}, make<GCounter>(0.f, 0.f, 1, nullptr, 1));
    addLabel({80, 348, 140, 36}, "TeHuiShop.danjias", caption);
    price_ = addAmount({240, 348, 0, 36});
    addLabel({80, 394, 140, 36}, "TeHuiShop.zongjias", caption);
    total_ = addAmount({240, 394, 0, 36}, {.style = Looks::AMOUNT});
    addDivider({24, 444, 572});
    // The button starts disabled, because nothing can be confirmed before fill() has set the
    // limits of the counter.
    confirm_ = addButton({110, 464}, "common.confirm", &TehuiDialog::confirm, {.enabled = false});
    addButton({346, 464}, "common.cancel", CLOSES, {.style = Looks::SECOND_BUTTON});
    // The lambda reads the id when the request is sent. A value taken here, during the layout,
    // would belong to an earlier offer.
    asks([] { CG_PREFERENTIAL_MALL_BUY_PANEL(player().curGoodId); }, GC_PREFERENTIAL_MALL_BUY_PANEL,
         &TehuiDialog::fill, Opens::WithAnswer);
  }
  void onClose() override { confirm_->setEnabled(false); }  // disabled until the next offer has been received

  void fill(const Of<GC_PREFERENTIAL_MALL_BUY_PANEL>& panel) {
    const Goods goods(panel.goods);
    icon_->show(goods);
    name_->setText(goods.name());
    type_->setText(tr("TeHuiShop.lxs") + ": " + panel.typeDetail);
    text_->setText(panel.infoDetail);
    limit_->setText(ColorUtil::addHtmlColor(Ink::AMOUNT, tr("TeHuiShop.xgcss")) + " (" +
                    outOf(panel.canBuyNum, panel.maxBuyNum) + ")");
    renewal_->setText(panel.permanent ? tr("TeHuiShop.buyOnlyo") : tr("TeHuiShop.sxTime"));
    price_->show(CapitalType::GOLD, panel.presentPriceL);
    // The counter calls this after fill() has returned, so the price is copied instead of read
    // from the panel. The factor 1. makes the product a double: 30,000,000 times 99 is
    // 2,970,000,000, which is more than an i32 can hold.
    auto showTotal = [this, price = panel.presentPriceL](i32 count) {
      total_->showCost(CapitalType::GOLD, 1. * price * count);
    };
    // A maximum of 0 or less means that the offer has no limit. Then both lines about the limit
    // are hidden.
    const bool isLimited = panel.maxBuyNum > 0;
    limit_->setVisible(isLimited);
    renewal_->setVisible(isLimited);
    // With 3 left the counter runs from 1 to 3. With 0 left the upper end is still 1, so that the
    // range stays valid, and the confirm button is disabled below.
    counter_->setValues(1, isLimited ? std::max(panel.canBuyNum, 1) : MOST_AT_ONCE, 1, showTotal);
    // Shows the total for one piece at once, without waiting for a change of the counter.
    showTotal(1);
    confirm_->setEnabled(!isLimited || panel.canBuyNum > 0);
  }
  void confirm() {
    // Sends the id and the count together. The dialog then closes without waiting for the server's
    // answer.
    buy(this, ConsumeType::TE_HUI_BUY, {player().curGoodId, counter_->currentValue()});
    close();
  }

  ItemIcon* icon_ = nullptr;
  GLabel *name_ = nullptr, *type_ = nullptr, *text_ = nullptr, *limit_ = nullptr, *renewal_ = nullptr;
  GCounter* counter_ = nullptr;
  Amount *price_ = nullptr, *total_ = nullptr;
  GButton* confirm_ = nullptr;
};

const ViewClass<TehuiShopWindow> tehuiShopWindow{WindowType::WINDOW_TEHUISHOP};
const ViewClass<TehuiDialog> tehuiDialog{WindowType::WINDOW_TEHUISHOP_BUY, STAYS};

}  // namespace

}  // namespace game
