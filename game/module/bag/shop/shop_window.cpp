/*
 * Sells equipment offers that the player can refresh, with a waiting time between refreshes. The
 * rules are requested while the shared ShopUtils has none, and offers stay hidden until they
 * arrive, because highlighting, the refresh limit and the question before a refresh depend on
 * them. The offers themselves live in the item model; the grid shows them and the panel beside it
 * describes and buys the chosen one. A refresh locks its button until the server reports the new
 * waiting time, which restarts the countdown and decides whether the button may be used again.
 */
#include "engine/codec/encoding.h"
#include "game/component/chosen_record.h"
#include "game/component/kit.h"
#include "game/component/small_controls.h"
#include "game/component/special_city.h"
#include "game/component/time_left.h"
#include "game/constant/application_cmd.h"
#include "game/constant/sound_type.h"
#include "game/constant/ui_name_type.h"
#include "game/model/capital_type.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/item_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/sound_model_locator.h"
#include "game/module/bag/bag/item_views.h"
#include "game/module/bag/shop/shop_utils.h"
#include "game/service/paid_action.h"

namespace game {

i32 ShopUtils::bestRarity() const {
  // The steps may come in any order, since the maximum over those reached is taken. With steps of
  // level 10 for rarity 2, level 30 for rarity 4 and level 50 for rarity 5, a player of level 35
  // gets 4. The result is 0 before the rules arrive or when no step is reached.
  i32 best = 0;
  if (info)
    for (const ShopOpenLevelData& step : info->shopOpenLevel)
      if (step.roleLevel <= player().level) best = std::max(best, step.rarity);
  return best;
}

bool ShopUtils::needRefresh() const {
  if (!info) return true;
  // True when no offer is worth keeping, which includes an empty shop; the caller then refreshes
  // without asking.
  return std::ranges::none_of(items().shops, [&](const Ref<ShopItem>& offer) {
    // A sold offer is not worth keeping, nor is one whose count has reached the number of heroes,
    // for example 5 pieces with 5 heroes.
    if (offer->state == ShopItemState::SOLD ||
        items().getHeroEquipNumber(offer->templateId) >= std::ssize(player().heros))
      return false;
    // One matching rule is enough. A rule with rarity 4, quantity 3 and level 60 protects an offer
    // of rarity 4 with 3 attributes for a player of level 50, but no longer at level 61. The
    // rarity must be equal, not merely higher.
    return std::ranges::any_of(info->refreshLimit, [&](const ShopRefreshLimit& rule) {
      return offer->rarity == rule.rarityId && std::ssize(offer->specAttrs) >= rule.skillQuantity &&
             player().level <= rule.roleLevel;
    });
  });
}

namespace {
using namespace ShopCGMessage;
using namespace ShopGCMessage;

// An offer; those with the highest available quality are highlighted.
class ShopRender final : public RowOf<ShopItem> {
 public:
  ShopRender() {
    setSize(188, 206);
    icon_->setTouchable(false);
    addChoiceGlow();
  }

 private:
  void fill(ShopItem& offer) override {
    const bool isSold = offer.state == ShopItemState::SOLD;
    const i32 best = ShopUtils::instance().bestRarity();
    // Without the test for best > 0, a player who has reached no step would see every unsold offer
    // highlighted, as any rarity is at least 0.
    lit_->setVisible(!isSold && best > 0 && offer.rarity >= best);
    showName(name_, offer);
    icon_->show(Goods(offer));
    ColorUtil::showGray(icon_, isSold);
    const auto skills = static_cast<i32>(offer.specAttrs.size());
    // Maximum and current value are the same, so there is one star for each special attribute and
    // no empty ones.
    skills_->setMaxStar(skills);
    skills_->setStar(skills);
    // Laid out now because the next line needs the width for the new number of stars. In the row
    // of 188, stars 100 wide start at 44.
    skills_->validate();
    skills_->setX((188 - skills_->width()) / 2);
    price_->show(offer.currency, offer.price);
    price_->setVisible(!isSold);
    sold_->setVisible(isSold);
  }

  GImage* card_ = addPanel({0, 0, 188, 206}, Panel::Card);
  GImage* lit_ = addPanel({0, 0, 188, 206}, Panel::Lit);
  GLabel* name_ = addLabel({10, 10, 168}, {},
                           {.style = Looks::NAME, .align = Align::Center, .size = 20, .shrinks = true});
  ItemIcon* icon_ = addItem({51, 42, 86, 86});
  Star* skills_ = put({0, 132}, make<Star>());
  Amount* price_ = addAmount({10, 164, 168}, {.align = Align::Center});
  Group* sold_ = addStamp({30, 150}, "kit.soldOut");
};

// After a refresh a server may use the same ids for other offers; others send no uuid.
Value keyOf(const Value& item) {
  const auto* offer = item.as<ShopItem>();
  if (!offer) return {};
  // Offer 12 of template 305 without a uuid becomes "12//305". The template tells it from another
  // offer that takes over id 12 after a refresh.
  return std::to_string(offer->shopId) + "/" + offer->uuid + "/" + std::to_string(offer->templateId);
}

class ShopDescPanel final : public ItemSheet {
 public:
  ShopDescPanel() : ItemSheet(348, 68, 320) {}

  void setData(ShopItem* offer) {
    describe(offer);
    foot_->setVisible(offer);
    // Compared before offer_ is replaced. An open question ends when another offer takes its
    // place, but survives an update of the same offer.
    if (!(keyOf(Value(offer)) == keyOf(Value(offer_.get())))) question_.endAll();
    offer_ = offer;
    if (!offer) return;
    price_->showCost(offer->currency, offer->price);
    buy_->setEnabled(offer->state != ShopItemState::SOLD);
  }
  // Tells what the panel last showed, not what the model says now; ShopWindow::onBought relies on
  // that difference.
  bool isOnSale() const { return buy_->isEnabled(); }
  void awaitOffers() { lockUntil(GC_SHOP_UPDATE, {buy_}); }  // the server may have others already

 private:
  void buyOffer() {
    // With a bag size of 0 the check for space is skipped and the player is asked straight away.
    if (items().bagSize > 0 && !items().baghasEmpty()) return TipManager::bubble(tr("common.spacenotenoph"));
    askPlayer(tr("EquipmentWindow.reallyBuy", offer_->name, offer_->price,
                 lowerCase(CapitalType::getName(offer_->currency))),
              {&question_, [shopId = offer_->shopId] { CG_BUY_SHOP_ITEM(shopId); }});
  }

  Ref<ShopItem> offer_;
  Owner question_;  // whether to buy this offer
  Group* foot_ = addGroup({16, 286}, {.hidden = true});
  Amount* price_ = foot_->addAmount({0, 9});
  GButton* buy_ = foot_->addButton({152, 0, 144, 48}, "EquipmentWindow.btnLabelBuy", &ShopDescPanel::buyOffer,
                                   {.name = UINameType::BUTTON_SHOPBUY});
};

class ShopWindow final : public TabWindow {
  void initialize() override {
    setHelp(135, "EquipmentWindow.shopOpenLevels");
    setTabBackground("shop_bg");
    level_ = addPair({20, 14, 160}, "common.level");
    exp_ = addBar({150, 18, 400, 22}, StyleManager::STYLE_PROGRESSBAR_NORMAL);
    topLevel_ = addImage({558, 11}, "shop_icon_toplevel", {.hidden = true});
    addPanel({8, 50, 588, 432});
    offers_ = addList<ShopRender>({16, 58, 574, 418}, {.kind = ListLayout::Kind::TiledRows,
                                                       .gap = 4,
                                                       .name = UINameType::RENDER_SHOP_ITEM,
                                                       .keepsChoice = keyOf,
                                                       .startsAnew = true});
    offers_->addEventListener(CHANGE, this, &ShopWindow::describe);
    auto* waiting = addRow({20, 494}, {.gap = 10, .align = Align::Center});
    waiting->addLabel({.height = 40}, "EquipmentWindow.shopRefreshTime", {.style = Looks::CAPTION});
    time_ = waiting->addLabel({.width = 84}, {}, {.style = Looks::VALUE});
    clear_ = waiting->addPictureButton(NEXT, "speedup", &ShopWindow::clearCooldown, {},
                                       {.hidden = true, .name = UINameType::BUTTON_SHOPREFRESHCD});
    refresh_ = addButton({436, 490, 160, 48}, "common.refresh", &ShopWindow::refresh,
                         {.name = UINameType::BUTTON_SHOPREFRESH});
    panel_ = put({608, 8}, make<ShopDescPanel>());
    city_ =
        put({608, 364}, make<SpecialCity>([] { WindowManager::hideWindow(WindowType::GROUP_EQUIPMENT); }));

    // The rules outlive the window in ShopUtils, so a later opening finds them there and sends no
    // second request.
    asks(
        [this] {
          if (!shop_.info) CG_SHOP_INFO();
        },
        GC_SHOP_INFO, &ShopWindow::takeRules);
    asks(CG_SHOP_UPDATE, GC_SHOP_UPDATE, &ShopWindow::fill, Opens::WithAnswer);
    hears(GC_UPDATE_CD, [this](const auto& reply) { startCountdown(reply.curCd); });
    // The selection stays the same when an offer changes, so the panel has to be updated along
    // with the rows.
    hears(GC_SHOPITEM_UPDATE, [this] {
      offers_->refresh();
      describe();
    });
    hears(ApplicationCMD::GC_SHOP_BUY_ITEM, &ShopWindow::onBought);
    functions().bind(functions().shopRefresh, refresh_, &GButton::setVisible);
  }

  void onOpen() override {
    offers_->reset();
    items().bind(items().shops, whileOpen(), [this] { showOffers(); });
    // The countdown's callbacks are tied to whileOpen(), so the label and both buttons are brought
    // up to date on opening.
    showTime();
  }

  void takeRules(const Of<GC_SHOP_INFO>& info) {
    if (shop_.info) return;
    // Stored before the calls below, since showOffers gives the grid an empty list without the
    // rules and showTime takes its limit from them.
    shop_.info = info;
    const Text city = ColorUtil::addHtmlColor(Ink::WARNING, info.shopSpecialCityName);
    city_->setCityData(tr("EquipmentWindow.shopCaptureCity", city), info.shopSpecialCityId,
                       info.shopSpecialCityName);
    showOffers();
    showTime();
  }

  void fill(const Of<GC_SHOP_UPDATE>& shop) {
    const bool isTop = shop.shopLevel >= shop.maxShopLevel;
    level_->setText(std::to_string(shop.shopLevel));
    // At the highest level the bar is shown full, as 1 of 1, and its text is emptied afterwards
    // because those numbers are no real experience.
    isTop ? exp_->show(1, 1) : exp_->show(shop.shopExp, shop.shopMaxExp);
    if (isTop) exp_->setStateText({});
    topLevel_->setVisible(isTop);
    city_->setOccupy(shop.occupy != 0);
    startCountdown(shop.curCd);
  }

  void showOffers() {
    // The starting index is set before the items, so it is in place when they arrive. If nothing
    // is on sale, the grid starts at 0.
    offers_->startAt(firstOnSale().value_or(0));
    offers_->setItems(shop_.info ? items().shops : List<Ref<ShopItem>>{});
  }

  // The event comes before the panel is updated. If the selected offer is sold while the panel still sells
  // it, it is the one that was bought; otherwise the player has selected another one, which stays selected.
  void onBought() {
    const ShopItem* offer = offers_->chosen<ShopItem>();
    if (!offer || offer->state != ShopItemState::SOLD || !panel_->isOnSale()) return;
    if (stage()) stage()->quieten(*panel_);  // the window may still wait for its offers
    // When everything is sold, the selection stays on the bought offer.
    if (const auto next = firstOnSale()) offers_->setSelectedIndex(*next);
  }

  static std::optional<int> firstOnSale() {
    const auto& all = items().shops;
    // Any state from SOLD upwards counts as not on sale. If the first two of three offers are
    // sold, the result is 2, which is also the grid's index because showOffers passes the list on
    // unfiltered.
    const auto onSale =
        std::ranges::find_if(all, [](const auto& offer) { return offer->state < ShopItemState::SOLD; });
    if (onSale == all.end()) return std::nullopt;
    return static_cast<int>(onSale - all.begin());
  }

  void describe() { panel_->setData(offers_->chosen<ShopItem>()); }

  void startCountdown(i32 seconds) {
    // Lifts the lock set by sendRefresh; showTime at the end then decides whether the button is
    // enabled under the new waiting time.
    unlock(*refresh_);
    if (seconds > 0)
      TimerManager::addClock(ClockType::CLOCK_SHOP_UPDATE, seconds)
          ->registCallBack(whileOpen(), &ShopWindow::showTime, &ShopWindow::showTime);
    else
      TimerManager::stop(ClockType::CLOCK_SHOP_UPDATE);
    showTime();
  }

  // Each refresh increases the waiting time; at the maximum the shop cannot be refreshed.
  void showTime() {
    const TimerClock* clock = TimerManager::getClock(ClockType::CLOCK_SHOP_UPDATE);
    const double left = secondsLeft(clock);
    // With a maximum of 1800, the button is disabled at 1800 seconds left and enabled again at
    // 1799. Before the rules arrive the maximum is 0, so any running countdown disables it.
    const bool isAtCeiling = left > 0 && left >= shop_.maxCd();
    // The clock is used only when time is left, so there is no need for one to exist while the
    // shop is idle.
    time_->setText(left > 0 ? clock->leftTimeFormat() : "00:00");
    time_->setColor(isAtCeiling ? Ink::WARNING : Ink::VALUE);
    clear_->setVisible(left > 0);
    refresh_->setEnabled(!isAtCeiling);
  }

  void clearCooldown() {
    buy(TimerManager::getClock(ClockType::CLOCK_SHOP_UPDATE, true)->whileRunning(),
        ConsumeType::SHOP_REFRESH_CD);
  }
  void refresh() {
    // The question appears only if an offer worth keeping would be lost.
    if (shop_.needRefresh()) return sendRefresh();
    askPlayer(tr("EquipmentWindow.dialogRefreshAgain"), {this, &ShopWindow::sendRefresh});
  }
  void sendRefresh() {
    SoundModelLocator::instance().playSound(SoundType::SOUND_SHOPREFRESH);
    // Both locks are set before the request is sent, so neither a second refresh nor a purchase
    // from the outgoing offers can slip in behind it.
    lockAWhile({refresh_});  // until it is told how long the next one takes
    panel_->awaitOffers();
    CG_REFRESH_SHOP();
  }

  ShopUtils& shop_ = ShopUtils::instance();
  SimpleLabel* level_ = nullptr;
  GProgressBar* exp_ = nullptr;
  GImage* topLevel_ = nullptr;
  GList* offers_ = nullptr;
  GLabel* time_ = nullptr;
  GButton *clear_ = nullptr, *refresh_ = nullptr;
  ShopDescPanel* panel_ = nullptr;
  SpecialCity* city_ = nullptr;
};

const ViewClass<ShopWindow> shopWindow{WindowType::WINDOW_SHOP};
// The shop comes first among the tabs of this group. The city control in ShopWindow hides the
// whole group, not just the shop.
const TabGroup equipmentGroup{
    WindowType::GROUP_EQUIPMENT,
    {WindowType::WINDOW_SHOP, WindowType::WINDOW_BAG, WindowType::WINDOW_REPERCHASE, WindowType::WINDOW_WASH,
     WindowType::WINDOW_ELEMENTS, WindowType::WINDOW_TAOZHUANG_PANEL}};

}  // namespace
}  // namespace game
