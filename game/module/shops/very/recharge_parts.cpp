/*
 * Builds the parts of the recharge page: the VIP progress, the pages of VIP privileges, the line
 * about the first recharge and the grid of amounts. VipPanel2 requests the VIP levels when it
 * enters the stage, and the one reply fills both VIP panels. ChargePanel takes its amounts either
 * from a store's SDK or from the server's charge list, depending on its kind. The rows of the grid
 * start the payment through ManagerVery or, for one kind, with an order request of their own. The
 * double mark on a row depends on player().chargedList, which therefore has to be stored before
 * the rows are filled.
 */
#include "game/module/shops/very/recharge_parts.h"

#include "engine/codec/json.h"
#include "game/component/kit.h"
#include "game/component/shop_cell.h"
#include "game/constant/application_cmd.h"
#include "game/model/capital_type.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/module/shops/shop_parts.h"
#include "game/net/message/charge.h"
#include "game/net/message/player.h"
#include "game/net/message/vip.h"
#include "game/service/manager_very.h"
#include "game/service/sdk/channel.h"
#include "game/service/sdk/sdk_manager.h"

namespace game {
using namespace ChargeCGMessage;
using namespace ChargeGCMessage;

namespace {

// Ties the window type to the data it is opened with. VipPanel passes the levels through it and
// the dialog takes them through it.
constexpr Opening<List<VipInfoData>> VIP_OVERVIEW_OF{WindowType::WINDOW_VIP_PRIVILEGE_OVERVIEW};
// The first two are list types for the charge request. LARGEST_PILE is the highest picture number
// that a row uses.
constexpr i32 QQ_LIST = 12, ISTAR_LIST = 30, LARGEST_PILE = 6;
// In seconds. getVipLevelPanel() also derives its timeout from it.
constexpr double PAGE_TURN = 0.25;

// Two lines a and b give "1. a<br>2. b<br>", and an empty list gives an empty text. The result is
// markup, so the label that shows it has to accept HTML.
Text numberedLines(const List<Markup>& lines) {
  Text text;
  for (i32 number = 0; const Text& line : lines) text += std::to_string(++number) + ". " + line + "<br>";
  return text;
}

// One page of VipPanel2. Its size equals that of the page list there, so that one level fills
// exactly one page.
struct VipLvItem2 final : RowOf<VipInfoData> {
  VipLvItem2() { setSize(280, 250); }
  GLabel* text = addText({6, 0, 268, 250}, {}, {.style = Looks::SMALL, .html = true});
  void fill(const VipInfoData& level) override { text->setText(numberedLines(level.descriptions)); }
};

class VipPrivilegeOverviewPanel final : public DialogFlat {
 public:
  VipPrivilegeOverviewPanel() : DialogFlat({.title = "Very.tequanzonglan", .width = 746, .height = 526}) {}

 private:
  void initialize() override {
    setIsShowOfClose(true);
    addPanel({24, 66, 698, 436});
    text_ = addText({44, 80, 658, 408}, {}, {.html = true});
    takes(VIP_OVERVIEW_OF, &VipPrivilegeOverviewPanel::fill);
  }
  void fill(const List<VipInfoData>& levels) {
    Text text;
    // The number comes from the position in the list and not from the level's own field, so the
    // levels have to be in order, beginning with 1.
    for (i32 number = 0; const VipInfoData& level : levels)
      text += ColorUtil::addHtmlColor("#FFC128", "VIP" + std::to_string(++number) + ": ") +
              serverMarkup(level.extraInfo["totalShow"]) + "<br>" + numberedLines(level.descriptions) +
              "<br>";
    text_->setText(text);
  }

  GLabel* text_ = nullptr;
};
const ViewClass<VipPrivilegeOverviewPanel> vipPrivilegeOverviewPanel{
    WindowType::WINDOW_VIP_PRIVILEGE_OVERVIEW};

// Provisional: a charged list names an item by its id or by its product in the store.
bool wasBought(const ChargeInfoData& charge) {
  // A charge with the id 7 matches the entry "7" as well as an entry with its product id.
  auto names = [&](const Text& name) {
    return name == std::to_string(charge.chargeID) || name == charge.extraInfo["productid"].toText();
  };
  const auto charged = fromValue<List<Text>>(player().chargedList);
  // Either list is enough: the one from the server or the one that ManagerVery keeps.
  return std::ranges::any_of(charged, names) ||
         std::ranges::any_of(ManagerVery::getInstance().IosChargedList, names);
}

// What a store's SDK says of a product. Provisional: either as the game server would, or with the keys of the
// store's own descriptions; then it has texts in place of the gold and the price.
ChargeInfoData productOf(const Value& product) {
  auto charge = fromValue<ChargeInfoData>(product);
  // A table in extraInfo means that the product already has the server's form. A value that is no
  // table has no keys to take over.
  if (charge.extraInfo.json().isTable() || !product.isTable()) return charge;
  Value described = product;
  // The keys are tried in this order and the first one found wins, because "productid" then
  // exists. A product with only "id" set to "gold60" gets "gold60" as its "productid". An existing
  // "productid" is kept.
  for (const char* key : {"productId", "productID", "id"})
    if (!described.has("productid") && described.has(key)) described.set("productid", described[key]);
  // The whole description goes into extraInfo, since VeryItem reads the title and the price from
  // there.
  charge.extraInfo = writeJson(described);
  return charge;
}

// One amount in the grid. Derived rows can replace how the price is shown and how the payment
// starts; the layout and the double mark stay here.
class VeryItem : public RowOf<ChargeInfoData> {
 public:
  VeryItem() {
    setSize(186, 226);
    // The fields below are initialized before the constructor's body runs, so the button already
    // exists here.
    button_->setEnabled(SDKManager::isPaymentSetUp());
  }

 protected:
  // Shows the price. Some channels use their own currency.
  virtual void showPrice(const ChargeInfoData& charge) {
    // The store's own price text is used when there is no numeric amount. Otherwise the row shows
    // the channel's currency and the number.
    const Text written = charge.extraInfo["price"].toText();
    price_->setText(charge.platformMount == 0 && !written.empty()
                        ? written
                        : SDKType::PlatformMountType() + ": " + std::to_string(charge.platformMount));
    button_->setLabel(SDKType::btnVeryType());
  }
  GButton* button() const { return button_; }

 private:
  virtual void pay(const ChargeInfoData& charge) { ManagerVery::getInstance().pay(1, charge); }

  void fill(const ChargeInfoData& charge) override {
    const Text title = charge.extraInfo["title"].toText();
    // A store product may have no gold value. Then its title takes the place of the amount, while
    // a product with neither shows 0.
    gold_->show(currencyIcon(CapitalType::GOLD),
                charge.gold == 0 && !title.empty() ? title : std::to_string(charge.gold));
    // The picture number is kept within 1 to 6: 0 becomes 1 and 9 becomes 6.
    pile_->setSource(ResourcePath::getBackgrounds(
        PictureFamily{"very_pile", "very_pile1"}[std::clamp(charge.icon, 1, LARGEST_PILE)]));
    // The mark is shown while the doubling is active and this amount has not been bought, so
    // fill() has to run again when the list of purchases changes.
    const bool isDoubled = functions().firstDouble && !wasBought(charge);
    doubled_->setVisible(isDoubled);
    pile_->setPosition(isDoubled ? 46.f : 28.f, 40);  // the line below needs room
    // Both cases set the full geometry, so that a row that is filled again returns to the large
    // picture.
    pile_->setSize(isDoubled ? 94.f : 130.f, isDoubled ? 72.f : 100.f);
    button_->setName("btn_charge_" + std::to_string(charge.chargeID));
    showPrice(charge);
  }
  void purchase() {
    // Locked before the payment starts, so that a second tap does not begin another one.
    ManagerVery::lockWhilePaying(button_);
    // The pointer names a virtual method, so the call reaches IstarItem::pay() in a row of that
    // type.
    withItem(&VeryItem::pay);
  }

  // The order of these fields matters: each initializer adds its part to the row, so the card
  // comes first and lies behind the others.
  GImage* ground_ = addPanel({0, 0, 186, 226}, Panel::Card);
  Amount* gold_ = addAmount({8, 8, 170, 34}, {.style = Looks::AMOUNT, .align = Align::Center});
  GIcon* pile_ = addIcon({28, 40, 130, 100});
  GLabel* doubled_ = addLabel(
      {6, 114, 174, 26}, "Very.firstDouble",
      {.style = Looks::OVER_SCENE, .color = Ink::GOOD, .align = Align::Center, .size = 18, .shrinks = true});
  GLabel* price_ =
      addLabel({6, 140, 174, 26}, {}, {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});
  GButton* button_ = addButton({18, 168, 150, 50}, {}, &VeryItem::purchase);
};

class IstarItem final : public VeryItem {
  void showPrice(const ChargeInfoData& charge) override {
    button()->setLabel(std::to_string(charge.platformMount) + " Kyat");
  }
  // Requests the order itself instead of going through ManagerVery::pay().
  void pay(const ChargeInfoData& charge) override {
    const Text token = ManagerVery::productToken(charge);
    // The route is set before the request is sent, so that it is in place when the order id
    // arrives. Both calls use the same token.
    SDKManager::routeOrder(SDKManager::Route::Caller, token);
    CG_REQUEST_ORDER_ID(ISTAR_LIST, SDKManager::platformUid, token, "", charge.chargeID);
    busyUntil(GC_ORDER_ID);
  }
};

void askBalance() { CG_REFRESH_MIDAS_BALLANCE(SDKManager::ysdkUserInfo(), ""); }

}  // namespace

VipPanel::VipPanel() {
  addPanel({0, 0, 332, 136}, Panel::Raised);
  level_ = addLabel({16, 8, 140, 50}, {}, {.style = Looks::HEADLINE});
  addButton({172, 12, 148, 44}, "Very.tequanzonglan",
            [this] { WindowManager::showWindow(VIP_OVERVIEW_OF, levels_, Shown::OnTop); },
            {.style = Looks::SECOND_BUTTON});
  bar_ = addBar({16, 68, 300, 22});
  next_ = addLabel({12, 96, 308, 30}, {}, {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});
  // The level and the points can change separately, and show() uses both, so both are bound.
  for (i32* value : {&player().vipLevel, &player().totalChargePoint})
    player().bind(*value, this, &VipPanel::show);
  NResponder::add(PlayerGCMessage::GC_VIP_PRIORITIES, this,
                  [this](const Of<PlayerGCMessage::GC_VIP_PRIORITIES>& reply) {
                    levels_ = reply.vipInfos;
                    show();
                  });
}

void VipPanel::show() {
  // Searches by the level's own number, so the order of the list does not matter here.
  const auto next = std::ranges::find(levels_, player().vipLevel + 1, &VipInfoData::level);
  // Without a next level the goal equals the points, which fills the bar.
  const i32 goal = next == levels_.end() ? player().totalChargePoint : next->extraInfo["totalCharge"].toInt();
  level_->setText("VIP " + std::to_string(player().vipLevel));
  bar_->show(player().totalChargePoint, goal);
  // Before the first reply the list is empty and would look like the top level, so the line stays
  // hidden.
  next_->setVisible(!levels_.empty());
  // With 300 points and a goal of 500 the text names 200. The lower bound of 0 covers points that
  // are already past the goal while the level has not changed yet.
  next_->setText(next == levels_.end()
                     ? tr("Very.topVip")
                     : tr("Very.nextVip", std::max(goal - player().totalChargePoint, 0), next->level));
}

VipPanel2::VipPanel2() {
  addPanel({0, 0, 332, 376});
  heading_ = addTitle({6, 8, 320, 40}, {});
  total_ =
      addLabel({12, 50, 308, 28}, {}, {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
  pages_ = addList<VipLvItem2>(
      {26, 86, 280, 250},
      {.kind = ListLayout::Kind::Horizontal, .pages = true, .selectable = false, .name = "vipPages"});
  dots_ = addColumn({0, 342, 332}, {.align = Align::Center})->addRow(NEXT);
  pages_->addEventListener(SCROLL, this, &VipPanel2::onPageMoved);
  ItemIcon* exclusive = addItem({274, 2, 52, 52});  // the hero or skin that is exclusive to this level
  GImage* waits = addRedPoint({312, -4});
  exclusive->setName("vipExclusive");
  // Hidden until the server names a picture for the selected level.
  exclusive->setVisible(false);
  whenTapped(exclusive, this,
             [] { WindowManager::showWindow(WindowType::WINDOW_ZHUANSHU_WJ, Shown::OnTop); });
  // The pointers are captured by copy, because the local variables end with the constructor while
  // the listener stays.
  NResponder::add(VipGCMessage::GC_CHONGZHI_EXTRA_ICON, this,
                  [=](const Of<VipGCMessage::GC_CHONGZHI_EXTRA_ICON>& reward) {
                    exclusive->setVisible(reward.imageId != 0);
                    if (reward.imageId != 0)
                      exclusive->setSource(ResourcePath::getHeroHeadImage(reward.imageId));
                    waits->setVisible(reward.rewardState == RewardState::CLAIMABLE);
                  });
  NResponder::add(
      PlayerGCMessage::GC_VIP_PRIORITIES, this,
      [this](const Of<PlayerGCMessage::GC_VIP_PRIORITIES>& reply) { updateView(reply.vipInfos); });
}

void VipPanel2::onAddedToStage() {
  Group::onAddedToStage();
  // Sent each time the panel enters the stage. The reply arrives in updateView().
  PlayerCGMessage::CG_REQUEST_VIP_PRIORITIES();
}

void VipPanel2::updateView(const List<VipInfoData>& source) {
  // An empty reply keeps the levels and pages that are already shown.
  if (source.empty()) return;
  // The dots are built again only when the number of levels changes. The comparison needs the
  // former list, so levels_ is assigned after it.
  if (source.size() != levels_.size()) {
    dots_->removeChildren(true);
    // The level is captured by value, so each dot keeps its own number, counted from 1.
    for (i32 vip = 1; vip <= std::ssize(source); ++vip)
      whenTapped(dots_->addImage(NEXT, "sc-fanye1"), this, [this, vip] { getVipLevelPanel(vip); });
    // The row has to be laid out first, otherwise its width would not include the new dots.
    dots_->validate();
    // A row 400 wide is scaled to 0.83. A row that fits keeps its size.
    dots_->setScale(std::min(1.f, 332 / dots_->width()));  // the panel's width
  }
  levels_ = source;
  pages_->setItems(levels_);
  // Choosing a page sends a request for the level's icon, so it waits until the panel is on the
  // stage.
  if (stage()) chooseFirstPage();
}

void VipPanel2::chooseFirstPage() {
  // A claimable reward leads to the page of its level, unless vipPanelState is set. Otherwise the
  // panel returns to the last selected page.
  const bool rewardWaits = player().vipRewardState == RewardState::CLAIMABLE &&
                           player().vipLevelCanReward > 0 && !player().vipPanelState;
  getVipLevelPanel(rewardWaits ? player().vipLevelCanReward : selectedVip);
}

// Selects a level and turns to its page. The heading and the dots change at once, while the page
// follows with an animation.
void VipPanel2::getVipLevelPanel(i32 vip) {
  if (levels_.empty()) return;
  // With 10 levels, 12 becomes 10 and 0 becomes 1. The check for an empty list comes first,
  // because a range from 1 to 0 is not valid for clamp.
  select(std::clamp(vip, 1, static_cast<i32>(levels_.size())));
  pages_->validate();
  // Pages count from 0 and levels from 1. The flag makes onPageMoved() ignore the pages passed
  // during the animation, which would otherwise be selected one after another.
  isTurning_ = pages_->horizontalPageIndex() + 1 != selectedVip;
  if (!isTurning_) return;
  pages_->scrollToPageIndex(selectedVip - 1, 0, PAGE_TURN);
  // 0.25 seconds give 250 ms, and the extra 50 ms let the last scroll events pass before the flag
  // is cleared.
  setTimeout(this, static_cast<i64>(PAGE_TURN * 1000) + 50, [this] { isTurning_ = false; });
}

void VipPanel2::onPageMoved() {
  const i32 vip = pages_->horizontalPageIndex() + 1;
  // Follows a swipe by the player. A position beyond the first or last page gives a number out of
  // range and is ignored.
  if (!isTurning_ && vip != selectedVip && vip >= 1 && vip <= std::ssize(levels_)) select(vip);
}

// Expects a number from 1 to the size of levels_, which both callers ensure, because it is used as
// an index without another check.
void VipPanel2::select(i32 vip) {
  selectedVip = vip;
  player().set(player().vipSelectedIndex, vip);
  heading_->setText(tr("Very.viptequan", vip));
  const Value& extra = levels_[vip - 1].extraInfo.json();
  total_->setText(extra.has("totalCharge") ? tr("Very.vipzongchongzhi", extra["totalCharge"].toInt())
                                           : Text());
  // The dots match the levels one to one, since updateView() adds an image for each. That is also
  // why the cast to GImage holds.
  for (int page = 0; page < dots_->numChildren(); ++page)
    static_cast<GImage*>(dots_->childAt(page))
        ->setTexture(texture(page + 1 == vip ? "sc-fanye2" : "sc-fanye1"));
  VipCGMessage::CG_CHONGZHI_EXTRA_ICON(vip);
}

FirstBubble::FirstBubble(Words afterwards) {
  addPanel({0, 0, 580, 44}, Panel::Band);
  auto* text =
      addLabel({30, 0, 520, 44}, {}, {.style = Looks::HEADING, .align = Align::Center, .shrinks = true});
  // The reward is offered until the player claims it after the first recharge.
  auto show = [&, text, later = afterwards.text(), this] {
    // The reward is announced while firstVery is set and the player has no points. With the first
    // point the text changes to the later one.
    const bool isOffered = functions().firstVery && player().totalChargePoint == 0;
    text->setText(isOffered ? tr("Very.firstReward") : later);
    // The band disappears when there is neither a reward nor a later text.
    setVisible(isOffered || !later.empty());
  };
  // Either value can end the offer, so both lead to show().
  functions().bind(functions().firstVery, this, show);
  player().bind(player().totalChargePoint, this, show);
}

// The kind is fixed for the panel's lifetime. It decides the row type, the listeners and the
// request that onOpen() sends.
ChargePanel::ChargePanel(Kind kind) : kind_(kind) {
  const Rect place{0, 56, 580, kind == Kind::Ysdk ? 412.f : 464.f};
  const ListLook tiles{.kind = ListLayout::Kind::TiledRows, .gap = 10, .selectable = false};
  grid_ = kind == Kind::Istar ? addList<IstarItem>(place, tiles) : addList<VeryItem>(place, tiles);
  if (kind == Kind::Ysdk) addBalance();
  if (kind == Kind::Store || kind == Kind::Publisher) {
    NResponder::add(ApplicationCMD::PRODUCTS_REC_SUCC, this, &ChargePanel::showProducts);
    // The stored products are dropped when the game is deactivated. A visible panel requests them
    // again at once; a hidden one stays empty until it is opened.
    NResponder::add(ApplicationCMD::ON_GAME_DEACTIVATE, this, [this] {
      ManagerVery::getInstance().veryArr.reset();
      grid_->setItems(List<ChargeInfoData>{});
      if (stage()) onOpen();
    });
    // These kinds take their amounts from the SDK, so they leave before the listeners for the
    // server's lists are added.
    return;
  }
  NResponder::add(GC_CHARGE_LIST, this, &ChargePanel::onList);
  NResponder::add(GC_CHARGED_LIST, this, &ChargePanel::onCharged);
  // A change of the total points to a new purchase, so the list of bought amounts is requested
  // again and the double marks can be updated.
  player().bind(player().totalChargePoint, this, &ChargePanel::askCharged);
}

void ChargePanel::addBalance() {
  addPanel({0, 0, 580, 48}, Panel::Plate);
  SimpleLabel* balance = addPair({12, 10, 142}, "Very.qMount2", Text("0"), {.size = 18});
  SimpleLabel* charged = addPair({158, 10, 230}, "Very.yichongzhi", {}, {.size = 18});
  addButton({390, 2, 92, 44}, "common.refresh", askBalance, {.style = Looks::SECOND_BUTTON});
  addButton({486, 2, 92, 44}, "Very.topUp", [] {
    SDKManager::ysdkVery("60");
  })->setEnabled(SDKManager::isTopUpSetUp());
  // The binding is owned by the label itself, which is also the object that the lambda changes.
  player().bind(player().totalChargePoint, charged,
                [charged](i32 total) { charged->setText(tr("Very.txtNeedMony", total)); });
  NResponder::add(GC_REFRESH_MIDAS_BALLANCE, this, [balance](const Of<GC_REFRESH_MIDAS_BALLANCE>& reply) {
    balance->setText(std::to_string(reply.balance));
  });
  NResponder::add(ApplicationCMD::YSDK_ON_PLAY2, this, [] { askBalance(); });
}

void ChargePanel::onOpen() {
  switch (kind_) {
    case Kind::Store: return ManagerVery::getInstance().requestPurchaseMsg();
    // The cast discards the result of the call, so that it can stand in a return of a void method.
    case Kind::Publisher: return void(Channel::call(Channel::Hook::Products));
    case Kind::QQ: return CG_REQUEST_CHARGE_LIST(QQ_LIST);
    case Kind::Istar:
      // The former amounts are cleared, so that askCharged() sends nothing until the new list has
      // arrived.
      charges_.reset();
      grid_->setItems(List<ChargeInfoData>{});
      return CG_REQUEST_CHARGE_LIST(ISTAR_LIST);
    // This kind needs the balance as well as the charge list, so it continues with the next case.
    case Kind::Ysdk: askBalance(); [[fallthrough]];
    case Kind::Platform: return CG_REQUEST_CHARGE_LIST(ManagerVery::listType());
  }
}

// The message does not contain the list's type, so only the visible panel uses it.
void ChargePanel::onList(const Of<GC_CHARGE_LIST>& list) {
  if (!stage()) return;
  charges_ = list.charges;
  // Sorted by gold in ascending order. Amounts with equal gold keep the server's order.
  if (kind_ == Kind::Istar) std::ranges::stable_sort(*charges_, {}, &ChargeInfoData::gold);
  if (kind_ != Kind::Istar)
    (kind_ == Kind::QQ ? player().androidVeryArr : player().lumseeVeryArr) = toValue(*charges_);
  // Only Tencent's panel waits for the list of purchases before it shows the amounts. On other channels that
  // reply may never arrive.
  if (kind_ != Kind::Ysdk || !functions().firstDouble) grid_->setItems(*charges_);
  // Comes last, because askCharged() returns at once while charges_ is empty.
  askCharged();
}

void ChargePanel::askCharged() {
  // The list of purchases serves the double mark. Without amounts, off the stage or without the
  // doubling there is nothing to mark, so no request is sent.
  if (!charges_ || !stage() || !functions().firstDouble) return;
  kind_ == Kind::Ysdk ? CG_TENCENT_CHARGED_LIST() : CG_THIRD_CHARGED_LIST(ManagerVery::listType());
}

void ChargePanel::onCharged(const Of<GC_CHARGED_LIST>& list) {
  if (!functions().firstDouble) return;
  // Stored before the rows are filled, because wasBought() reads it from there during fill().
  player().chargedList = toValue(list.chargedList);
  if (charges_) grid_->setItems(*charges_);
}

// Shows the products of a store. Those of a publisher come from the channel and are converted
// first; those of the other kind are already in veryArr.
void ChargePanel::showProducts() {
  auto& products = ManagerVery::getInstance().veryArr;
  if (kind_ == Kind::Publisher && Channel::user().products.isList()) {
    // Starts with an empty list, so that a repeated event does not add the same products twice.
    products.emplace();
    for (const Value& product : Channel::user().products.items()) products->push_back(productOf(product));
  }
  // Without a list the grid stays as it is. An empty list clears it.
  if (products) grid_->setItems(*products);
}

}  // namespace game
