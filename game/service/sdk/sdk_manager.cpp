/*
 * Connects login, payment and life cycle of the client with the SDK of its channel, mostly through
 * the hooks of Channel, with separate ways for Facebook, TapTap, airkr and store billing. startUp
 * must run before initSDK, since it clears the listeners to which initSDK adds its own. loginSdk
 * only requests a login; quickRegister takes over the resulting account. For a payment, routeOrder
 * notes who handles it; the server's reply reaches takeOrder, which restores that route and either
 * informs the caller or lets startPayment choose browser, billing or channel.
 */
#include "game/service/sdk/sdk_manager.h"

#include <map>

#include "engine/codec/json.h"
#include "framework/managers/system_manager.h"
#include "game/base/game_config.h"
#include "game/base/words.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/managers/tip_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"
#include "game/model/login_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/service_manager.h"
#include "game/net/message/common.h"
#include "game/net/message/kakao.h"
#include "game/service/account/facebook_manager.h"
#include "game/service/account/login_manager.h"
#include "game/service/sdk/analytics.h"
#include "game/service/sdk/bridge.h"
#include "game/service/sdk/channel.h"
#include "game/service/sdk/in_app_purchase_manager.h"
#include "game/service/sdk/services.h"
#include "game/service/sdk/web_channel.h"

namespace game {
namespace {
using Channel::Hook;

constexpr i64 LOGIN_PATIENCE = 30'000;
constexpr i32 GENERIC_PLATFORM = 20;

// Their orders go to the store's billing unless takeRouteFlag finds that another route was chosen.
constexpr std::string_view WITH_BILLING = "googleTw facebook fox fox2 vorizu publicvn publicth";
// Must agree with the Pay rows that use "$4": these channels get the payment JSON, whose product
// fields come from the description, so a token without a JSON table there is refused.
constexpr std::string_view WITH_PAY_JSON =
    "Oppo wq huaweiEn huaweiEn2 dangle 360 pps VivoCcs honor huaweiZh xiaomi";
// Channels that show the loading indicator during login and include the SDK's user in payments.
constexpr std::string_view KOREAN =
    "kakao kakaoNaver kakaoTstore kakaoShop ozmi ozmiEx ozmiGShop olleh cnozmi tstore nstore uplus";

// Entries are not removed, so a late reply still finds its route. Orders with the same token share
// an entry, and the latest route replaces the earlier one.
std::map<Text, SDKManager::Route> routes;  // by the token that the server sends back with the order
bool isCallersOrder = false;
Text takenOrder;  // the last paid order, to ignore repeated replies

Owner* listeners() {
  static auto* owner = new Owner;
  return owner;
}

void answerNoLogin() {
  ScreenManager::setLoadingState(false);
  TipManager::bubble(tr("login.tipNoChannel"));
}

// Replies that arrive after the indicator has disappeared are still handled.
void showWheelForAWhile() {
  ScreenManager::setLoadingState(true);
  // Ends the timer of an earlier attempt; otherwise it would hide the indicator and show the
  // message while the new login is still waiting.
  Channel::waitForLogin().endAll();
  setTimeout(&Channel::waitForLogin(), LOGIN_PATIENCE, [] {
    ScreenManager::setLoadingState(false);
    TipManager::bubble(tr("sdk.silent"));
  });
}

// Returns whether a request went out; on false loginSdk shows a message. airkr does not use the
// extension here and so comes before isThere. For tencentky extdata selects the kind of login, and
// with any other text nothing is called.
bool startLogin(const Text& extdata) {
  if (isBuiltFor("airkr")) return AirKrSdkManager::login();
  if (!Channel::isThere()) return false;
  if (isBuiltFor(KOREAN)) showWheelForAWhile();
  if (!isBuiltFor("tencentky")) return Channel::call(Hook::Login);
  return (extdata == "loginByWeiXinAnd" && Channel::call(Hook::LoginByWeixin)) ||
         (extdata == "loginByQQAnd" && Channel::call(Hook::LoginByQQ));
}

void openPage(Hook page) {
  // Nothing happens on a channel without such a page; the message is for one that has a row but
  // could not make the call.
  if (Channel::has(page) && !Channel::call(page)) TipManager::bubble(tr("sdk.noPage"));
}

// Price, name, gold or product id, and the description, which may contain bars itself.
std::array<Text, 4> piecesOf(std::string_view token) {
  // The token "6|Gold|100|a|b" gives "6", "Gold", "100" and "a|b". Where bars are missing the
  // remaining pieces are empty: "0" gives "0" and three empty texts.
  std::array<Text, 4> pieces;
  for (std::size_t i = 0; i < 3; ++i) {
    const std::size_t bar = token.find('|');
    pieces[i] = token.substr(0, bar);
    token = bar == token.npos ? "" : token.substr(bar + 1);
  }
  pieces[3] = token;
  return pieces;
}

bool takeRouteFlag() {
  // Reading a flag clears it, so it counts for one order; without a new route the next one goes to
  // billing.
  if (isBuiltFor("publicvn")) return std::exchange(login().isHeyShellTake, false);
  return isBuiltFor("publicth") &&
         (std::exchange(login().isHaloTake, false) || std::exchange(login().isMolTake, false));
}

bool startPayment(const Text& orderID, const Text& token) {
  const auto [price, name, gold, description] = piecesOf(token);
  if (isBuiltFor("airkr")) return openInBrowser(AirKrSdkManager::payAddress(orderID));
  if (isBuiltFor(WITH_BILLING) && !takeRouteFlag()) {
    if (gold.empty()) return false;
    InAppPurchaseManager::getInstance().purchaseItem(gold, orderID);
    return true;
  }
  if ((isBuiltFor(KOREAN) || isBuiltFor("ozmiios")) && Channel::user().id.empty()) {
    Log::error(classOf<SDKManager>, "韩国 sdk初始化化失败");
    return false;
  }
  const double amount = textToNumber(price).value_or(0);
  // A price that can't be read counts as 0. The upper limit keeps the multiplication by 100 below
  // far inside i64: "6" is passed as "600", anything outside the range as "0".
  const bool isPrice = amount >= 1 && amount < 1e9;
  // wdj is given the price in hundredths, which is computed only from 1 up, whereas anzhi gets the
  // price as text: "0.5" is refused for wdj and accepted for anzhi.
  if ((isBuiltFor("wdj") && !isPrice) || (isBuiltFor("anzhi") && !(amount > 0))) return false;
  const Value product = parseJson(description).value_or(Value());
  if (isBuiltFor(WITH_PAY_JSON) && !product.isTable()) return false;
  // amount is the third piece of the token and price the first: "6|Gold|100|..." gives the number
  // 100 and the text "6".
  const Text payment = writeJson(Value::table({{"amount", Value(gold).toInt()},
                                               {"price", price},
                                               {"productid", product["productid"]},
                                               {"username", player().name},
                                               {"appname", "zolt"},
                                               {"description", product["des"]},
                                               {"tile", product["title"]}}));
  if (isBuiltFor("VivoCcs") && Channel::isThere()) WindowManager::hideAllWindow();
  // This store expects its own product id, which some tokens begin with and others contain in the
  // description.
  const Text sold = isBuiltFor("ozmiios") ? product["productid"].toText() : Text();
  // The list must keep the order that the Pay rows count on, "$1" to "$5". For ozmiios "$2" is the
  // product id from the description, or the first piece of the token if the description names
  // none.
  return Channel::call(Hook::Pay, {orderID, sold.empty() ? price : sold, name, payment,
                                   std::to_string(isPrice ? static_cast<i64>(amount) * 100 : 0)});
}

Text serverValue(std::string_view key) {
  const Text value = ServiceManager::getServerParmByName(key);
  return value.empty() ? "1" : value;
}

}  // namespace

// ---- start

void SDKManager::onCreate() { Channel::call(Hook::Create); }

Text SDKManager::getAnimationName() {
  if (SDKType::isKaoType()) return "LoadingAni.kakao2";
  return "LoadingAni." + (isBuiltFor("dangle") ? "dangle" : GameConfig::language);
}

bool SDKManager::isNeedDelayShowAdvice() { return isBuiltFor("airkr"); }
bool SDKManager::needHideArgeeDesc() { return isBuiltFor("ozmiEx ozmiGShop xiaomi"); }

void SDKManager::startUp() {
  if (std::exchange(haveStarUp, true)) return;
  listeners()->endAll();
  Channel::call(Hook::StartUp);
  Analytics::startUp();
  // Channels with a Consent row, such as Oppo and wq, get their init call at this event instead of
  // at Init.
  NResponder::add(ApplicationCMD::USER_HAS_ARGEE_PRIVACY, listeners(), [] { Channel::call(Hook::Consent); });
}

bool SDKManager::initSDK() {
  // A repeated call adds no second set of listeners and returns the value that LoginManager holds.
  if (std::exchange(haveInit, true)) return LoginManager::haveUserPlatform;
  NResponder::add(ApplicationCMD::CREATE_ROLE_BUTTON_CLICKED, listeners(), [] { Analytics::roleAsked(); });
  NResponder::add(ApplicationCMD::ON_CREATE_ROLE, listeners(), [] {
    Channel::call(Hook::CreateRole);
    Analytics::roleCreated();
  });
  NResponder::add(ApplicationCMD::ON_GAME_ENTER, listeners(), [] {
    Channel::call(Hook::EnterGame);
    Analytics::enterGame();
  });
  NResponder::add(ChargeGCMessage::GC_ORDER_ID, listeners(),
                  [](const auto& order) { takeOrder(order.orderID, order.token); });
  Channel::call(Hook::Init);
  if (isBuiltFor(WITH_BILLING)) InAppPurchaseManager::getInstance().startBillingService();
  Analytics::initGame();
  return SDKType::hasUserPlatform();
}

// ---- background and exit

void SDKManager::onPauseSDK() { Channel::call(Hook::Pause); }

void SDKManager::onResumeSDK() {
  Channel::call(Hook::Resume);
  Analytics::resume();
  Channel::call(Hook::Activated);
}

void SDKManager::exitSdk() {
  // Exits directly; otherwise the SDK asks the player and reports his decision.
  if (!Channel::call(Hook::Quit)) SystemManager::exit();
  Analytics::exit();
  Channel::call(Hook::Destroy);
}

void SDKManager::onExit() {
  Channel::call(Hook::Exit);
  // Must follow the Exit hook, which still needs the bridge.
  Bridge::closeAll();
}

// ---- game

void SDKManager::createRoleBefore() { Analytics::beforeRole(); }
void SDKManager::openGameWorldNew() { Channel::call(Hook::OpenHome); }

void SDKManager::reportKaoInfo() {
  if (!SDKType::isKaoType()) return;
  const Channel::User& user = Channel::user();
  KakaoCGMessage::CG_KAKAO_LOGIN(user.kakaoId, user.id, user.timestamp, user.sign);
  // The count kept by kakaoSdkTuotuiTimes decides "$mayWithdraw" when the settings page is opened.
  KakaoCGMessage::CG_GET_KAKAO_TUOTUI_TIMES();
}

// ---- settings

bool SDKManager::isLoginSetUp() {
  if (isBuiltFor("airkr")) return !sdkSetting("WebLoginPage").empty();
  return !SDKType::hasUserPlatform() || Channel::isSetUp(Hook::Init);
}
bool SDKManager::isTaptapSetUp() { return !sdkSetting("TaptapClientId").empty(); }
// Init is checked too, because a channel may have its keys there alone: wdj names two settings in
// its Init row and none in its Pay row.
bool SDKManager::isPaymentSetUp() {
  if (isBuiltFor("airkr")) return !sdkSetting("WebPayPage").empty();
  return Channel::isSetUp(Hook::Init) && Channel::isSetUp(Hook::Pay);
}
bool SDKManager::isTopUpSetUp() { return Channel::isSetUp(Hook::TopUp); }

// ---- account

void SDKManager::openKaoProtocol() { Channel::call(Hook::Terms); }
void SDKManager::loginBefore() { Analytics::beforeLogin(); }

void SDKManager::loginSdk(const Text& extdata) {
  if (SDKType::isFacebook()) {
    ScreenManager::setLoadingState(true);
    FacebookManager::getInstance().loginFacebook();
  } else if (!startLogin(extdata)) {
    answerNoLogin();
  }
  Analytics::login();
}

void SDKManager::loginTaptap() {
  constexpr std::string_view TAPTAP = "TaptapExtension";
  Bridge& bridge = bridgeOfService(TAPTAP);
  const Text clientId = sdkSetting("TaptapClientId");
  if (!bridge.hasContext() || clientId.empty()) return answerNoLogin();
  // The listener and init are needed once, login at each press. A report with an empty level is
  // not taken as an account.
  if (bridge.status.empty()) {
    bridge.status.add(&bridge, [](const Text& code, const Text& level) {
      if (code == "OnTapTapLogin" && !level.empty()) LoginManager::loginByTaptapAccount(Unionid = level);
    });
    callService(TAPTAP, "init");
  }
  callService(TAPTAP, "login", {clientId});
}

void SDKManager::logoutSdk() {
  if (SDKType::isFacebook()) FacebookManager::getInstance().logoutFacebook();
  Channel::call(Hook::Logout);
  Analytics::logout();
}

void SDKManager::quickRegister(const Text& platformuid, const Text& platformtoken, const Text& timestamp) {
  platformUid = platformuid;
  platformToken = platformtoken;
  // Both commas stay even if timestamp is empty: user 42 then gives "42,,token".
  session = platformuid + "," + timestamp + "," + platformtoken;
  login().isThirdLogin = true;
  // The prefix keeps equal ids of different channels apart: 42 becomes "wdj_42" if loginSdk is
  // "wdj", but "ozmiios_42" whenever the language is "ko_KR".
  login().platformUid =
      (GameConfig::language == "ko_KR" ? "ozmiios" : GameConfig::loginSdk) + "_" + platformuid;
  LoginManager::quickUserRegister(login().platformUid);
}

// ---- payment

void SDKManager::routeOrder(Route route, const Text& token) {
  // All flags are written each time, so at most one is set and none is left over from an order
  // that got no reply.
  login().isHeyShellTake = route == Route::HeyShell;
  login().isHaloTake = route == Route::Halo;
  login().isMolTake = route == Route::Mol;
  isCallersOrder = route == Route::Caller;
  routes[token] = route;
  takenOrder.clear();
}

void SDKManager::requestOrderID() {
  routeOrder(Route::Mol);
  ChargeCGMessage::CG_REQUEST_ORDER_ID(GENERIC_PLATFORM, login().userID, "0", "0", 0);
}

void SDKManager::takeOrder(const Text& orderID, const Text& token) {
  if (!orderID.empty() && takenOrder == orderID) return;
  // The player may have asked for another order since.
  if (const auto asked = routes.find(token); asked != routes.end()) routeOrder(asked->second, token);
  // Must follow routeOrder, which clears takenOrder; the other way round a repeated reply would
  // start the payment again.
  takenOrder = orderID;
  Analytics::order(orderID);
  // The flag is reset before the dispatch, so a listener that asks for its next order right there
  // can set it again.
  if (std::exchange(isCallersOrder, false)) return NResponder::dispatch(CALLERS_ORDER, orderID, token);
  if (!startPayment(orderID, token)) TipManager::bubble(tr("sdk.noPayment"));
}

bool SDKManager::isPlatformSDK() { return isBuiltFor("tencentky publicvn publicth keke"); }
void SDKManager::getProductDetail(const Text& productNos) {
  Channel::call(Hook::ProductDetail, {productNos});
}
void SDKManager::deliverProduct(const Text& purchase, const Text& signature, const Text& extra) {
  Channel::call(Hook::Deliver, {purchase, signature, extra});
}
void SDKManager::ysdkVery(const Text& value) {
  // Also fails if the setting TencentZone is empty, since the row is then skipped.
  if (!Channel::call(Hook::TopUp, {value})) TipManager::bubble(tr("sdk.noPayment"));
}
Text SDKManager::ysdkUserInfo() { return Channel::ask(Hook::BalanceUser).toText(); }

// ---- pages of the channel

void SDKManager::userCenter() { openPage(Hook::UserCenter); }
void SDKManager::serviceHandler() {
  // Channels without a page of their own ask the game server for a web address instead.
  if (Channel::has(Hook::CustomerService)) return openPage(Hook::CustomerService);
  CommonCGMessage::CG_REQUEST_WEBURL(WebPage::SERVICE);
}
void SDKManager::openKaoSetting() { openPage(Hook::Settings); }
void SDKManager::onKaoInvateHandler() { openPage(Hook::Invite); }
void SDKManager::onKaoRewardHandler() { openPage(Hook::Ranking); }
void SDKManager::kakaoSdkTuotuiTimes(i32 times) { Channel::user().tuotuiTimes = times; }

Text SDKManager::getServerID() { return serverValue("id"); }
Text SDKManager::getServerCode() { return serverValue("sid"); }

}  // namespace game
