/*
 * Builds the recharge screen, the recharge window and its sibling tabs. channelsPanel() picks a
 * payment panel from the build and the configuration, RechargePage sets it beside the VIP area,
 * and both IOSTakeScreen and VeryWindow show that page. The other tabs hold either a list of
 * amounts or an explanation of a payment method, in most cases with a button that starts an order.
 * Where a tab has to wait for an order ID or an address, it registers a handler with hears() and
 * opens the payment page from there. The constants at the end tie the classes to their window IDs
 * and set the order of the tabs.
 */
#include "engine/codec/encoding.h"
#include "engine/codec/json.h"
#include "engine/media/other_programs.h"
#include "engine/net/load.h"
#include "game/base/game_config.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/screen.h"
#include "game/constant/application_cmd.h"
#include "game/constant/others_type.h"
#include "game/constant/screen_type.h"
#include "game/model/service_model_locator.h"
#include "game/module/shops/very/recharge_parts.h"
#include "game/net/message/charge.h"
#include "game/service/manager_very.h"
#include "game/service/sdk/in_app_purchase_manager.h"
#include "game/service/sdk/sdk_manager.h"

namespace game {
namespace {
using namespace ChargeCGMessage;
using namespace ChargeGCMessage;
using Route = SDKManager::Route;

// Orders without an amount, because the player enters it on the channel's own page.
void orderWithoutItem(Route route) {
  // The route is set before the order is requested, so that it is known by the time an answer can
  // arrive.
  SDKManager::routeOrder(route);
  CG_REQUEST_ORDER_ID(SDKType::PlatformID(), SDKManager::platformUid, "0", "0", 0);
}

// A browser that does not open is reported to the player in a bubble, so the tap is not left
// without any effect.
void openPayPage(const Text& address) {
  if (!openInBrowser(address)) TipManager::bubble(tr("sdk.noPage"));
}

// Takes any Parts, so that RechargePage and the tab windows share one layout. A ChargePanel placed
// at x = 10 is 580 wide and ends at 590, which leaves a gap of 8 before this column.
void addVipArea(Parts& view) {
  view.put({598, 12}, make<VipPanel>());
  view.put({598, 156}, make<VipPanel2>());
}

// Returns the payment panel for the current channel. Empty when recharging is closed or the channel has no
// list of amounts.
std::optional<ChargePanel::Kind> channelsPanel() {
  using enum ChargePanel::Kind;
  // The first match wins. The two store checks stand before the test of veryType, so these builds
  // get their panel even when veryType is 0.
  if (isBuiltFor("ozmiios")) return Publisher;
  if (ManagerVery::getInstance().isIOSVery()) return Store;
  if (services().veryType == 0) return {};
  // Also empty, but with a veryType other than 0. RechargePage uses that difference to tell these
  // channels from a closed recharge.
  if (GameConfig::language == "ko_KR" || isBuiltFor("cnozmi")) return {};
  // With vi_VN or th_TH a platform build falls through to the last line: inside a web frame it
  // gets QQ, elsewhere Platform.
  if (SDKManager::isPlatformSDK() && GameConfig::language != "vi_VN" && GameConfig::language != "th_TH")
    return isBuiltFor("tencentky") ? Ysdk : Platform;
  return GameConfig::isInWebFrame() ? QQ : Platform;
}

// The channel's payment panel with the VIP area. It fills the recharge screen and the first tab of the
// recharge window.
class RechargePage final : public Group {
 public:
  RechargePage() {
    const auto kind = channelsPanel();
    // The page stays empty here and charges_ stays null, which is why onOpen() tests the pointer.
    if (!kind && services().veryType == 0) return;
    // The cast to void gives both branches of the conditional the same type, since
    // addOzmiVeryPanel() returns nothing. kind is dereferenced only when it holds a value.
    kind ? void(charges_ = put({10, 12}, make<ChargePanel>(*kind))) : addOzmiVeryPanel();
    // This branch ends the constructor, so its picture and label stand in place of the VIP area
    // and the bubble.
    if (services().v) {
      addIcon({570, 110, 383, 360}, ResourcePath::getHeroHalfImage(20225));
      addPanel({598, 462, 332, 70}, Panel::Raised);
      addLabel({610, 462, 308, 70}, "Very.imgVip", {.align = Align::Center});
      return;
    }
    addVipArea(*this);
    // kind may be empty at this point. An empty optional is unequal to Ysdk, so the page with the
    // single button takes the second branch.
    if (kind == ChargePanel::Kind::Ysdk)  // there the balance takes the place above the list
      put({10, 488}, make<FirstBubble>());
    else
      put({10, 14}, make<FirstBubble>(Words("Very.choose")));
  }
  // The owner must call this from its own onOpen(), because the constructor only lays out the
  // page. The inventory is reloaded even if there is no list.
  void onOpen() {
    if (charges_) charges_->onOpen();
    InAppPurchaseManager::getInstance().reloadInventory();
  }

 private:
  // Used when there is no list although veryType is not 0. One button replaces the list, and
  // whether it is enabled is decided once, while the page is built.
  void addOzmiVeryPanel() {
    addIcon({90, 66, 419, 394}, ResourcePath::getCharacterHalfImage(30400));
    addButton({190, 468, 220, 60}, "Very.btn", [] {
      orderWithoutItem(Route::Channel);
    })->setEnabled(SDKManager::isPaymentSetUp());
  }

  // Null when recharging is closed or the page has only the button.
  ChargePanel* charges_ = nullptr;
};

// Shows the recharge page as a screen instead of a window, so its close button switches to the
// game world screen.
class IOSTakeScreen final : public Screen {
 public:
  IOSTakeScreen() : Screen({.textures = "windowVery", .textureID = OthersType::WINDOW_VERY}) {}

 private:
  void initialize() override {
    setBackground(ResourcePath::getBackgrounds("na_bg"));
    // Everything but the background goes into this group, because onResize() passes only the group
    // to resizeContainer().
    content_ = addGroup({});
    content_->addPanel({80, 40, 1120, 664}, Panel::Window);
    content_->addTitle({440, 18, 400, 52}, "Very.title");
    for (float x : {14.f, 1206.f}) content_->addImage({x, 30}, "zhongguojie");
    page_ = content_->put({100, 70}, make<RechargePage>());
    // Enlarges the page for the full screen: a list 580 wide takes 667 here.
    page_->setScale(1.15f);
    leadsOut(content_->addPictureButton({1160, 26}, "btn_close",
                                        [] { ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN); },
                                        {}, {.name = "btn_close"}));
  }
  void onOpen() override { page_->onOpen(); }
  void onResize() override { resizeContainer(content_); }

  Group* content_ = nullptr;
  RechargePage* page_ = nullptr;
};

// Names the texture set and its ID once for the tabs derived from it.
class RechargeTab : public TabWindow {
 protected:
  RechargeTab() : TabWindow({.textures = "windowVery", .textureID = OthersType::WINDOW_VERY}) {}
};

class VeryWindow final : public RechargeTab {
  void initialize() override { page_ = put({}, make<RechargePage>()); }
  void onOpen() override { page_->onOpen(); }
  RechargePage* page_ = nullptr;
};

// Base class of the tabs that have their own list of amounts.
class ChargeListTab : public RechargeTab {
 protected:
  // To be called once from initialize(). The title is looked up by windowID, so derived classes
  // pass only the kind of list.
  void build(ChargePanel::Kind kind) {
    addTitle({10, 14, 580, 44}, windowTitle(windowID));
    ChargePanel* charges = put({10, 12}, make<ChargePanel>(kind));
    addVipArea(*this);
    // The pointer is captured by copy, because a reference to the local variable would dangle once
    // build() has returned.
    asks([charges] { charges->onOpen(); });
  }
};

class LumseeWindow final : public ChargeListTab {
  void initialize() override { build(ChargePanel::Kind::Platform); }
};

// Its orders are registered with the platform and paid on a signed page.
// Provisional: the service list names both addresses, and the page is signed like the account service's
// requests.
class IstarWindow final : public ChargeListTab {
  // An order passes through both handlers: CALLERS_ORDER starts registerOrder(), which dispatches
  // the platform's answer as HEYSHELL_ORIDERID, and that event starts pay().
  void initialize() override {
    build(ChargePanel::Kind::Istar);
    hears(SDKManager::CALLERS_ORDER, &IstarWindow::registerOrder);
    hears(ApplicationCMD::HEYSHELL_ORIDERID, &IstarWindow::pay);
  }

  static Text addressOf(const char* key) { return services().appData[key].toText(); }

  // The token consists of fields separated by '|', and at least four are required. Field 0 is the
  // amount, field 2 the gold and field 3 a JSON text about the product; "5000|x|300|{...}"
  // registers 5000 Kyat for 300 gold.
  void registerOrder(const Text& orderID, const Text& token) {
    const auto pieces = StringUtil::split(token, '|');
    if (pieces.size() < 4) return TipManager::bubble(tr("Very.productUnknown"));
    if (addressOf("istarOrderUrl").empty()) return TipManager::bubble(tr("sdk.noPayment"));
    // If the JSON cannot be parsed, a default Value takes its place and the order is still sent.
    const Value product = parseJson(pieces[3]).value_or(Value());
    // The answer comes after this method has returned, so the handler keeps its own copy of the
    // amount instead of referring to pieces.
    load(this,
         {.url = addressOf("istarOrderUrl"),
          .variables = {{"order", orderID},
                        {"product", product["productid"].toText()},
                        {"des", product["des"].toText()},
                        {"amount", Text(pieces[0])},
                        {"currency", "Kyat"},
                        {"gold", Text(pieces[2])}},
          .mostBytes = MOST_TEXT},
         [this, mount = Text(pieces[0])](Answer& answer) {
           if (!answer) return TipManager::bubble(tr("sdk.noPayment"));
           // Must be stored before the dispatch, because pay() receives only the order ID and
           // reads the amount from here.
           _mount = mount;
           NResponder::dispatch(ApplicationCMD::HEYSHELL_ORIDERID, Text(answer.text()));
         });
  }
  // The signature is the MD5 of order ID, amount and requestKey, joined in this order without
  // separators. It is taken from the raw values, while the address carries them URL-encoded.
  void pay(const Text& orderID) {
    openPayPage(addressOf("istarPayUrl") + "?order=" + urlEncode(orderID) + "&amount=" + urlEncode(_mount) +
                "&sign=" + md5(bytesOf(orderID + _mount + GameConfig::requestKey)));
  }

  // The amount of the order registered last, kept for pay().
  Text _mount;
};

// Base class of the tabs that explain a payment method and open it in a browser.
class PayPageTab : public RechargeTab {
 protected:
  void build(Words title, Words text, std::function<void()> start) {
    addImage({10, 12}, "very_bj");
    addTitle({40, 64, 520, 48}, title);
    addLabel({50, 330, 500, 110}, text, {.align = Align::Center, .html = true});
    // Without a start function the tab gets no button, as in CpiTwWindow.
    if (start)
      addButton({200, 452, 200, 56}, "Very.btn", [this, start] {
        // Counted before start() runs, so that an answer is already expected when it comes.
        ++asked_;
        start();
      });
    addVipArea(*this);
  }
  // The server opens one page for each tap, however late its address comes.
  void openAsked(const Text& address) {
    // An address without an open tap is dropped, which also keeps the counter from going below 0.
    // Two taps followed by three addresses open two pages.
    if (asked_ == 0) return;
    --asked_;
    openPayPage(address);
  }

 private:
  // Taps whose address has not come yet. It matters only in tabs that call openAsked().
  i32 asked_ = 0;
};

class XinyongkaWindow final : public PayPageTab {
  void initialize() override {
    static constexpr i32 BANK_CARD_PAGE = 1;  // Provisional: no server has told the kinds of its pages.
    build("Very.bankCardTitle", "Very.inBrowser",
          [] { CG_REQUEST_TAKE_URL(BANK_CARD_PAGE, SDKType::PlatformID()); });
    hears(GC_TAKE_URL_RESPONSE, [this](const Of<GC_TAKE_URL_RESPONSE>& page) { openAsked(page.url); });
  }
};

class MyCardWindow final : public PayPageTab {
  void initialize() override {
    build("Very.pointCardTitle", "Very.inBrowser", [] { CG_REQUEST_TW_MYCARD_CHARGE_INFO(); });
    // Provisional: one of the two texts is the address of the page.
    hears(GC_TW_MYCARD_CHARGE_INFO, [this](const Of<GC_TW_MYCARD_CHARGE_INFO>& page) {
      // A text containing "://" counts as an address. info is tested first, and url is used
      // whenever info has none.
      openAsked(page.info.find("://") == Text::npos ? page.url : page.info);
    });
  }
};

class VeryCardWindow final : public PayPageTab {
  void initialize() override {
    build("Very.prepaidCardTitle", "Very.storytip", [] { orderWithoutItem(Route::HeyShell); });
  }
};

class VeryHaloWindow final : public PayPageTab {
  void initialize() override {
    // Added before build(), so that the panel lies behind the content.
    addPanel({-10, -46, 960, 594}, Panel::Window);  // drawn here, because this window belongs to no tab group
    addTitle({240, -38, 460, 46}, "Very.title");
    build("Very.myCardTitle", "Very.storytip", [] { orderWithoutItem(Route::Halo); });
    addClose({890, -42});
  }
};

class VeryMolWindow final : public PayPageTab {
  void initialize() override {
    build("Very.myCardTitle", "Very.storytip", [] {
      if (isBuiltFor("publicth")) SDKManager::requestOrderID();
    });
  }
};

class CpiTwWindow final : public PayPageTab {
  void initialize() override {
    build("CpiTwWindow.lbl1", "CpiTwWindow.lbl2", nullptr);
    // Fills the space of the missing button, which in the other tabs starts at y = 452.
    addLabel({50, 446, 500, 70}, "CpiTwWindow.lbl3",
             {.style = Looks::SMALL, .align = Align::Center, .html = true});
    put({10, 14}, make<FirstBubble>());
  }
};

const ViewClass<IOSTakeScreen> iosTakeScreen;
const ViewClass<VeryWindow> veryWindow{OthersType::WINDOW_VERY};
const ViewClass<LumseeWindow> lumseeWindow{OthersType::WINDOW_LUM_SEE};
const ViewClass<IstarWindow> istarWindow{OthersType::WINDOW_ISTAR};
const ViewClass<XinyongkaWindow> xinyongkaWindow{OthersType::WINDOW_XIN_YONG_KA};
// WINDOW_HALO is not in this list, so VeryHaloWindow brings its own frame, title and close button.
const TabGroup veryGroup{OthersType::GROUP_VERY,
                         {OthersType::WINDOW_XIN_YONG_KA, OthersType::WINDOW_MY_CARD, OthersType::WINDOW_VERY,
                          OthersType::WINDOW_ISTAR, OthersType::WINDOW_HEYSHELL, OthersType::WINDOW_CPI_TW,
                          OthersType::WINDOW_LUM_SEE, OthersType::WINDOW_MOL, OthersType::WINDOW_GIFT,
                          OthersType::WINDOW_GIFTCODE}};
const ViewClass<MyCardWindow> myCardWindow{OthersType::WINDOW_MY_CARD};
const ViewClass<VeryCardWindow> veryCardWindow{OthersType::WINDOW_HEYSHELL};
const ViewClass<VeryHaloWindow> veryHaloWindow{OthersType::WINDOW_HALO};
const ViewClass<VeryMolWindow> veryMolWindow{OthersType::WINDOW_MOL};
const ViewClass<CpiTwWindow> cpiTwWindow{OthersType::WINDOW_CPI_TW};

}  // namespace

}  // namespace game
