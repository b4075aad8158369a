/*
 * Lists goods priced in FIVE_ZHU_COIN and exchanges the one that the player selects. The shop
 * message opens the window and replaces the whole list, and each cell turns its good into a
 * picture, a price, a limit and a tip. The buy button works on the current selection, asks the
 * player first if ConsumeManager says so, and sends just the id of the good. What was bought and
 * what is left is therefore shown from the server's next list, not counted here.
 */
#include "game/component/kit.h"
#include "game/component/shop_cell.h"
#include "game/constant/consume_type.h"
#include "game/model/capital_type.h"
#include "game/model/consume_manager.h"
#include "game/model/player_model_locator.h"
#include "game/net/message/crossjiudingshop.h"

namespace game {
namespace {

using namespace CrossjiudingshopGCMessage;
using namespace JiuDingShopItemType;
using Good = JiuDingShopItemModelData;

struct CrossJiudingWarShopRenderer final : ShopCell<Good> {
  CrossJiudingWarShopRenderer() : ShopCell({.buy = {}}) {}

  Ware describe(const Good& good) override {
    Ware ware{.name = good.name,
              .amount = good.amount,
              .currency = currencyIcon(CapitalType::FIVE_ZHU_COIN),
              .price = good.prize,
              .bought = good.currCount};
    // The type decides where itemIcon is looked up, as a capital icon or as an item image. For
    // other types the picture stays unset.
    if (good.itemType == PRODUCT_TYPE_MATERIAL)
      ware.picture = ResourcePath::getCapitalLargeIcon(good.itemIcon);
    if (good.itemType == PRODUCT_TYPE_ITEM) ware.picture = ResourcePath::getItemImage(good.itemIcon);
    // A limitType of 0 means that the good has no limit, so both the limit and its caption keep
    // their defaults.
    if (good.limitType > 0) {
      ware.limit = good.limitCount;
      ware.limitCaption = chosenText("CrossJiudingWar.shopLimit", good.limitType, "kit.limit");
    }
    return ware;
  }

  void fill(const Good& good) override {
    ShopCell::fill(good);
    // The same cell can be filled again with a different good, so a good that is not an item must
    // also remove the tip left by the one before it.
    if (good.itemType == PRODUCT_TYPE_ITEM)
      TipManager::registTip(
          card->icon,
          Value::box(Description{ResourcePath::getItemImage(good.itemIcon), good.name, good.desc}),
          {.align = "TR",
           .offset = {60, 130},
           .beside = this,
           .atFingerOnWeb = true,
           .renderer = TipRender<GoodsTipRenderer>()});
    else
      TipManager::unRegistTip(card->icon);
  }
};

// The shop in which the player spends the coins earned in the war.
class CrossJiudingWarShopWindow final : public DialogFlat {
 public:
  CrossJiudingWarShopWindow()
      : DialogFlat({.title = "CrossJiudingWar.shopHelpTitle",
                    .width = 1120,
                    .height = 620,
                    .textures = "crossJiudingWar",
                    .textureID = WindowType::WINDOW_CROSS_JIUDING_REWARD,
                    .releasesTextures = true}) {}

  // Keeps the selected item selected when the list is replaced, even if its position has changed.
  void fill(const Of<GC_CROSS_JIUDING_SHOP>& shop) {
    // The selection has to be read before setItems replaces the list.
    const Good* chosen = goods_->chosen<Good>();
    const auto again = std::ranges::find(shop.items, chosen ? chosen->id : 0, &Good::id);
    // For example, if the selected id was at index 2 and is now at index 4, 4 is selected. If the
    // id is gone or nothing was selected, the first good is taken, and an empty list gives -1.
    const auto index = again == shop.items.end() ? 0 : static_cast<int>(again - shop.items.begin());
    goods_->setItems(shop.items);
    goods_->setSelectedIndex(shop.items.empty() ? -1 : index);
  }

 private:
  void initialize() override {
    addImage({20, 60}, "shopBg");
    Group* window = addGroup({20, 60});
    // Cuts the portrait, which is 503 wide and starts at -72, down to the 360 wide frame: its
    // columns 72 to 432 remain visible.
    window->setClip(Rect{0, 0, 360, 540});
    keeper_ = window->addIcon({-72, 70, 503, 473});
    addPanel({30, 70, 340, 50}, Panel::Plate);
    addAmount({40, 76, 320, 38},
              {.caption = "CapitalType.capital51", .style = Looks::AMOUNT, .align = Align::Center})
        ->follow(CapitalType::FIVE_ZHU_COIN);
    addPanel({30, 500, 340, 90}, Panel::Plate);
    addLabel({44, 510, 312, 70}, "CrossJiudingWar.shopTip", {.style = Looks::SMALL, .align = Align::Center});

    goods_ = addList<CrossJiudingWarShopRenderer>(
        {400, 66, 640, 464}, {.kind = ListLayout::Kind::TiledRows, .gap = 10, .bar = ScrollBarMode::Fixed});
    buy_ = addButton({630, 546, 180, 56}, "CrossJiudingWar.bayBtn", &CrossJiudingWarShopWindow::buyChosen);
    goods_->addEventListener(CHANGE, this, [this] {
      if (const Good* good = goods_->chosen<Good>()) subject_.turnTo(good->id, {buy_});
    });
    addHelp({24, 8}, 157, "CrossJiudingWar.shopHelpTitle", Align::Left);
  }

  void onOpen() override {
    goods_->reset();
    keeper_->setSource(ResourcePath::getHeroHalfImage(ResourcePath::getCrossJiudingIconByCountry()));
  }

  void buyChosen() {
    const Good* good = goods_->chosen<Good>();
    if (!good) return;
    // Captures the id by value, since the player may answer the question after a new list has
    // replaced the good that the pointer refers to.
    auto exchange = [id = good->id] { CrossjiudingshopCGMessage::CG_CROSS_JIUDING_SHOP_EXCHANGE(id); };
    if (!ConsumeManager::checkNeedAlert(ConsumeType::JIUDING_SHOP)) return exchange();
    askPlayer(tr("CrossJiudingWar.buyTip", good->prize, good->name, good->amount), {this, exchange});
  }

  Subject subject_;
  GIcon* keeper_ = nullptr;
  GList* goods_ = nullptr;
  GButton* buy_ = nullptr;
};

const ViewClass<CrossJiudingWarShopWindow> shopWindow{
    WindowType::WINDOW_CROSS_JIUDING_SHOP, opensOn(GC_CROSS_JIUDING_SHOP, &CrossJiudingWarShopWindow::fill)};

}  // namespace
}  // namespace game
