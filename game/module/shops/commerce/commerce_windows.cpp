/*
 * Shows two tabs of merchants who exchange one set of goods for another. Stall draws a merchant
 * and handles the trade button, and MerchantsPage keeps the list and replaces single merchants;
 * each tab adds its own messages to both. A panel message fills all stalls, a trade sends a
 * request, and an update message then refreshes the one stall concerned. The first tab identifies
 * merchants by merchantId and the second by index, so requests and updates must use the key of
 * their tab.
 */
#include "game/component/caption.h"
#include "game/component/chosen_record.h"
#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/component/menu.h"
#include "game/component/shop_cell.h"
#include "game/constant/application_cmd.h"
#include "game/constant/consume_type.h"
#include "game/model/capital_type.h"
#include "game/model/item_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/net/message/commerce.h"
#include "game/net/message/newcommerce.h"
#include "game/service/paid_action.h"

namespace game {
namespace {
using namespace CommerceCGMessage;
using namespace CommerceGCMessage;
using namespace NewcommerceCGMessage;
using namespace NewcommerceGCMessage;

// Five stalls fill the list exactly: 5 * 178 + 4 * 7 = 918, the width given in build.
constexpr std::size_t STALLS = 5;
// Marks a place without a merchant in the second tab.
constexpr i32 NOBODY = -1;

// A merchant with the trade offered.
template <class Merchant>
class Stall : public RowOf<Merchant> {
 protected:
  Stall() { this->setSize(178, 456); }
  virtual void trade(const Merchant& merchant) = 0;
  virtual void promote(const Merchant& merchant) = 0;

  // Runs for a whole panel and for a single update. It therefore undoes what may be left from
  // before: the lock set by onTrade, and the notice and hidden group set by shut.
  void fill(const Merchant& merchant) override {
    unlock(*trade_);
    notice_->setText({});
    open_->setVisible(true);
    face_->setSource(ResourcePath::getHeroHeadImage(merchant.icon));
    name_->setText(merchant.name);
    given_->setItems(merchant.fromResource);
    received_->setItems(merchant.toResource);
    left_->setText(tr("Commerce.tradesLeft", merchant.canExchangeNum));
    promote_->setVisible(merchant.canUp);
    trade_->setLabel(merchant.canExchangeNum > 0 ? tr("Commerce.trade") : tr("Commerce.replenish"));
    // With no trades left but 2 replenishments, the button offers to replenish and stays enabled.
    // With neither left it keeps that label but is disabled.
    trade_->setEnabled(merchant.canExchangeNum > 0 || merchant.canReplenishNum > 0);
  }
  // Leaves only the stall's background and the notice. Everything else belongs to open_ and
  // disappears with it.
  void shut(const Text& why) {
    open_->setVisible(false);
    notice_->setText(why);
  }
  void sayInsteadOfTrades(const Text& why) { left_->setText(why); }

 private:
  // Provisional: no request replenishes; a trade with a merchant who has none left is taken to do it.
  void onTrade() {
    if (!this->item()) return;
    // A copy, because the answer to the question below comes later, when the row may already hold
    // another merchant or none.
    const Merchant merchant = *this->item();
    if (merchant.canExchangeNum > 0) {
      lockAWhile({trade_});  // until he is told how many are left, because one more costs gold
      return trade(merchant);
    }
    askPlayer(tr("Commerce.reallyReplenish", merchant.replenishGold, merchant.canReplenishNum),
              {this, [this, merchant] { trade(merchant); }});
  }

  GImage* ground_ = this->addImage({0, 0, 178, 456}, "stall");
  GLabel* notice_ = this->addLabel({14, 180, 150, 90}, {}, {.style = Looks::HINT, .align = Align::Center});
  // The members are initialized in the order of their declaration, so this group must stay above
  // the controls created in it, and promote_ above its button and caption.
  Group* open_ = this->addGroup({});
  GIcon* face_ = open_->addIcon({43, 44, 92, 92});
  GLabel* name_ =
      open_->addLabel({8, 138, 162, 30}, {}, {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
  GList* given_ = open_->addRewards({12, 174, 154, 70}, Align::Center);
  GImage* arrow_ = open_->addImage({74, 250}, "trade_arrow");
  GList* received_ = open_->addRewards({12, 282, 154, 70}, Align::Center);
  GLabel* left_ = open_->addLabel({8, 360, 162, 28}, {},
                                  {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
  GButton* trade_ = open_->addButton({14, 392, 150, 52}, "Commerce.trade", [this] { onTrade(); });
  Group* promote_ = open_->addGroup({126, 74});
  GButton* toPromote_ = promote_->addPictureButton(
      {0, 0}, "promote", [this] { this->withItem(&Stall::promote); }, {}, {.name = "btn_promote"});
  GLabel* promotes_ = addCaption(*promote_, toPromote_, {-14, 40, 60}, "Commerce.promote", MENU_CAPTION);
};

class CommerceItem final : public Stall<MerchantInfo> {
  void trade(const MerchantInfo& merchant) override { CG_MERCHANT_EXCHANGE(merchant.merchantId); }
  void promote(const MerchantInfo& merchant) override {
    buy(this, ConsumeType::MERCHANT_LEVELUP, {merchant.merchantId});
  }
};

class CommerceExchangeItem final : public Stall<NewMerchantInfo> {
  void fill(const NewMerchantInfo& merchant) override {
    // Tested before the base class fills the stall, because an empty place has no merchant data to
    // show.
    if (merchant.merchantId == NOBODY) return shut(tr("NewCommerce.nobody"));
    Stall::fill(merchant);
    // The client does not check the required level, because the server decides. It shows the level only when
    // no trade is possible.
    const bool isTrading = merchant.canExchangeNum > 0 || merchant.canReplenishNum > 0;
    if (!isTrading && player().level < merchant.openLevel)
      this->sayInsteadOfTrades(tr("MaterialWindow.needLevel", merchant.openLevel));
  }
  void trade(const NewMerchantInfo& merchant) override { CG_NEW_MERCHANT_EXCHANGE(merchant.index); }
  void promote(const NewMerchantInfo& merchant) override {
    // One object for all stalls, created once and never deleted. While a preview is awaited,
    // further clicks on any stall are ignored, so promoted always matches the preview under way.
    static auto& preview = *new Owner;
    if (preview.isWaiting()) return;
    untilAnswer(&preview, GC_NEW_MERCHANT_LEVEL_UP_PRE, [] {});
    // Holds the index, which is what offerPromotion sends back when the player agrees.
    promoted = merchant.index;
    CG_NEW_MERCHANT_LEVEL_UP_PRE(merchant.index);
  }

 public:
  static inline i32 promoted = 0;  // id of the merchant; the preview message does not contain it
};

template <class Merchant>
class MerchantsPage : public TabWindow {
 protected:
  template <class Item>
  void build() {
    this->setTabBackground("marketBg");
    addPanel({10, 10, 920, 58}, Panel::Plate);
    addAmount({560, 21, 300, 36},
              {.caption = "Commerce.commerceNum", .style = Looks::AMOUNT, .align = Align::Right, .icon = 32})
        ->follow(CapitalType::COMMERCE);
    stalls_ =
        addList<Item>({11, 78, 918, 456},
                      {.kind = ListLayout::Kind::Horizontal, .gap = 7, .fixed = true, .selectable = false});
  }
  // The caller names the member that identifies a merchant, so one function serves both tabs. The
  // stored copy and the list entry are replaced at the same position: the third merchant has
  // offset 2 in both.
  void update(const Merchant& changed, i32 Merchant::*key) {
    const auto shown = std::ranges::find(merchants_, changed.*key, key);
    // An update for a merchant that is not shown is ignored, for example one cut off by the limit
    // of STALLS.
    if (shown == merchants_.end()) return;
    *shown = changed;
    stalls_->dataProvider()->setItemAt(Value::box(changed), static_cast<int>(shown - merchants_.begin()));
  }

  List<Merchant> merchants_;
  GList* stalls_ = nullptr;
};

class CommerceWindow final : public MerchantsPage<MerchantInfo> {
  void initialize() override {
    build<CommerceItem>();
    Group* head = addRow({28, 14, 0, 50}, {.gap = 12, .align = Align::Center});
    level_ = head->addLabel(NEXT, {}, {.style = Looks::TITLE});
    upgrade_ = head->addButton({.width = 150, .height = 48}, "Commerce.upgrade", CG_COMMERCE_UPDATE,
                               {.hidden = true});
    shop_ = head->addButton({.width = 150, .height = 48}, "Commerce.findPlan",
                            [] { WindowManager::showWindow(WindowType::WINDOW_COUPON); },
                            {.style = Looks::SECOND_BUTTON, .hidden = true});
    addHelp({878, 16}, 130, "Commerce.commercehelpTitle");
    asks(CG_COMMERCE_PANEL, GC_COMMERCE_PANEL, &CommerceWindow::fill);
    hears(GC_MERCHANT_UPDATE, [this](const Of<GC_MERCHANT_UPDATE>& reply) {
      update(reply.merchantInfo, &MerchantInfo::merchantId);
    });
  }

  void fill(const Of<GC_COMMERCE_PANEL>& panel) {
    level_->setText(panel.name);
    level_->setColor(ColorUtil::getColorByQuality(panel.rarity));
    // Owning the coupon decides between the two buttons: with it the upgrade is offered, without
    // it the way to get one. A couponId of 0 hides both.
    const bool hasPlan = items().getItemNumberByTemplateIdAndBagId(panel.couponId) > 0;
    upgrade_->setVisible(panel.couponId != 0 && hasPlan);
    shop_->setVisible(panel.couponId != 0 && !hasPlan);
    merchants_ = panel.merchantInfos;
    // Only shortens the list. With three merchants, three stalls are shown.
    if (merchants_.size() > STALLS) merchants_.resize(STALLS);
    stalls_->setItems(merchants_);
  }

  GLabel* level_ = nullptr;
  GButton *upgrade_ = nullptr, *shop_ = nullptr;
};

class CommerceExchangeWindow final : public MerchantsPage<NewMerchantInfo> {
  void initialize() override {
    build<CommerceExchangeItem>();
    addLabel({28, 10, 400, 58}, "NewCommerce.title", {.style = Looks::TITLE});
    addHelp({878, 16}, 50, "NewCommerce.title");
    asks(CG_NEW_COMMERCE_PANEL, GC_NEW_COMMERCE_PANEL, &CommerceExchangeWindow::fill);
    hears(GC_NEW_MERCHANT_UPDATE, [this](const Of<GC_NEW_MERCHANT_UPDATE>& reply) {
      update(reply.merchantInfo, &NewMerchantInfo::index);
    });
    hears(GC_NEW_MERCHANT_LEVEL_UP_PRE, &CommerceExchangeWindow::offerPromotion);
  }

  void fill(const Of<GC_NEW_COMMERCE_PANEL>& panel) {
    merchants_ = panel.merchantInfos;
    // Always yields five places. Three merchants are followed by two marked NOBODY, which
    // CommerceExchangeItem shows as empty, and a sixth merchant is cut off.
    merchants_.resize(STALLS, {.merchantId = NOBODY, .index = NOBODY});
    stalls_->setItems(merchants_);
  }
  // The index is copied when the question is asked, so a promotion started on another stall before
  // the answer does not change which merchant is promoted.
  void offerPromotion(const Of<GC_NEW_MERCHANT_LEVEL_UP_PRE>& reply) {
    askPlayer(reply.preview,
              {this, [index = CommerceExchangeItem::promoted] { CG_NEW_MERCHANT_LEVEL_UP(index); }});
  }
};

const ViewClass<CommerceWindow> commerceWindow{WindowType::WINDOW_COMMERCE};
const TabGroup commerceGroup{WindowType::GROUP_COMMERCE,
                             {WindowType::WINDOW_COMMERCE, WindowType::WINDOW_COMMERCE_EXCHANGE},
                             {.texture = "commerce"}};
const ViewClass<CommerceExchangeWindow> commerceExchangeWindow{WindowType::WINDOW_COMMERCE_EXCHANGE};

}  // namespace

}  // namespace game
