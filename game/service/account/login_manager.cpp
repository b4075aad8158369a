/*
 * Takes the player from a stored account into the game and handles what depends on that login.
 * doLogin() ends the previous attempt, askForAddress() loads the server's configuration,
 * onServerConfig() opens the connection with it, and startLogin() sends the credentials. Timers,
 * loads and listeners of a login belong to attempt(), while the certification timer has a
 * longer-lived owner. The guest state decides whether startLogin() uses the stored account or
 * first logs in the guest to bind him to it.
 */
#include "game/service/account/login_manager.h"

#include "engine/app/application.h"
#include "engine/codec/encoding.h"
#include "engine/codec/json.h"
#include "engine/core/random.h"
#include "engine/media/other_programs.h"
#include "engine/store/local_store.h"
#include "engine/text/markup.h"
#include "framework/logger/log.h"
#include "framework/managers/system_manager.h"
#include "game/base/application_manager.h"
#include "game/base/game_config.h"
#include "game/component/managers/alerts.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/color_util.h"
#include "game/constant/shell_events.h"
#include "game/constant/window_type.h"
#include "game/model/jue_wei_model_locator.h"
#include "game/model/login_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/service_manager.h"
#include "game/model/service_model_locator.h"
#include "game/net/message/common.h"
#include "game/net/message/player.h"
#include "game/service/account/account_service.h"
#include "game/service/account/facebook_manager.h"
#include "game/service/message_manager.h"
#include "game/service/sdk/sdk_manager.h"
#include "game/service/ui_face_manager.h"

namespace game {
namespace {

constexpr i64 PATIENCE = 10'000;  // milliseconds to wait for the game server's reply to a login

// The owner of everything that belongs to the current login attempt. A new attempt ends it, so that two taps
// log in once.
Owner& attempt() {
  static auto* owner = new Owner;
  return *owner;
}

AlertAction action(void (*call)(), Text label = {}) {
  AlertAction action(std::move(label));
  action.callBack = call;
  return action;
}

void openRegistration() { WindowManager::setCurrentWindow(WindowType::DIALOG_CREATE_ACCOUNT); }

// Created once and stored, because it identifies the guest account and must be unique. If the system provides
// no hardware id, it is random.
Text deviceId() {
  // The stored id wins over the hardware address, so it stays the same even if that address
  // changes later.
  auto store = LocalStore::open("device");
  Text id = store->data["udid"].toText();
  if (!id.empty()) return id;
  // Phones all return the same address.
  Text source = SystemManager::isPC() ? Application::hardwareAddress() : "";
  if (source.empty()) source = secretDigits(32);
  store->data.set("udid", id = md5(bytesOf(source)));
  SystemManager::keep(store);
  return id;
}

Text channelName() { return SDKType::isLumseeCN() ? "lumsee" : GameConfig::loginSdk; }

Text extraInformation() {
  const auto& session = SDKManager::session;
  return writeJson(Value::table({{"platform", SDKType::PlatformID()},
                                 {"sessionID", session ? Value(*session) : Value()},
                                 {"deviceMAC", LoginManager::deviceMac},
                                 {"deviceIDFA", LoginManager::deviceIdfa},
                                 {"loginChannel", channelName()}}));
}

// Both forms share the same leading arguments in the same order; the second only appends the JSON
// text from extraInformation().
void sendLogin(const Text& account, const Text& password, const Text& cookie, bool isCookie,
               bool isSecondForm) {
  using L = LoginManager;
  // On iOS the system description is sent in place of the model.
  const Text& deviceModel = SystemManager::isIOS() ? L::deviceVersion : L::deviceModel;
  auto send = [&](auto request, const auto&... more) {
    request(account, password, cookie, isCookie, Value(L::deviceType).toInt(), deviceModel,
            L::deviceOSVersion, L::deviceUdid, ApplicationManager::appVersionName, GameConfig::language,
            more...);
  };
  if (isSecondForm)
    send(PlayerCGMessage::CG_PLAYER_LOGIN_V2, extraInformation());
  else
    send(PlayerCGMessage::CG_PLAYER_LOGIN);
}

// Waits until the server refuses the account or sends its lords.
void awaitLogin() {
  // The timer belongs to the attempt, so a new doLogin() removes it and a late refusal cannot hit
  // the newer login.
  const TimerId limit =
      setTimeout(&attempt(), PATIENCE, [] { LoginManager::refuse(tr("system.tipNoAnswer")); });
  // Registers one listener per event; whichever event comes first stops the timer. The id is
  // captured by value because the listeners outlive this function.
  const auto endsWait = [limit](const auto&... events) {
    (NResponder::add(events, &attempt(), [limit] { clearTimer(limit); }, {.replies = 1}), ...);
  };
  using namespace PlayerGCMessage;
  endsWait(GC_ROLE_LIST, GC_INITROLE_TEMPLATE, GC_LOGIN_FAILED, GC_FAILED_MSG, ApplicationCMD::ON_GAME_ENTER,
           ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME);
}

// Keeps at most one check pending: a new delay replaces the one still running. The owner is not
// attempt(), so the check survives a new login.
void certifyLater(i64 milliseconds) {
  static TimerId waiting = 0;
  clearTimer(waiting);
  waiting = setTimeout(&AccountService::always(), milliseconds, &LoginManager::doCertificate);
}

bool isDeviceAccount() {
  // The test for an empty name keeps a client without any account from counting as a guest, since
  // two empty names would be equal.
  return !login().userName.empty() && login().userName == login().quickUserName &&
         login().userPassword == login().quickUserPassword;
}

}  // namespace

void LoginManager::initLoginData(std::function<void()> comfunc) {
  bool isSteam = isBuiltFor("steamTw");
  governmentcheckURLroot = GameConfig::realNameRelay;
  // Cut to 32 characters for the requests; the iOS branch below therefore splits the full
  // description again.
  deviceVersion = lowerCase(Application::osDescription()).substr(0, 32);
  deviceUdid = deviceId();
  if (SystemManager::isPC() || isSteam) {
    device = isSteam ? "winphone" : "pc";
    deviceType = isSteam ? "4" : "1";
    // deviceModel refers to the field of ApplicationManager, so this assignment changes it there
    // as well.
    deviceModel = deviceOSVersion = deviceVersion;
    ip = SystemManager::getClientIP();
  } else if (SystemManager::isIOS()) {
    // From "iphone os 9.3 ipad4,1" this takes the version "9.3" and the model "iPad". With fewer
    // than four words the model is "iPhone" and the version keeps its former value.
    List<Text> words = StringUtil::split(lowerCase(Application::osDescription()), ' ');
    device = "ios";
    deviceType = "3";
    deviceModel = words.size() > 3 && words[3].find("ipad") != Text::npos ? "iPad" : "iPhone";
    if (words.size() > 3) deviceOSVersion = words[2];
    ip = "127.0.0.1";
  } else {
    device = "android";
    deviceType = "2";
    deviceModel = deviceOSVersion = "0";
    ip = "127.0.0.1";
    // The value is only a marker that depends on the setting, not an id read from the device.
    deviceIdfa = ServiceManager::checkValueForApp("stateIDFA") ? "0" : "-1";
    if (deviceIdfa == "0") Log::fatal(classOf<LoginManager>, "android ApkIMEI >>> :", deviceIdfa);
  }
  if (comfunc) comfunc();
}

bool LoginManager::isQuickUser() { return isDeviceAccount() && SDKManager::isQuickUser(); }
bool LoginManager::isNoAccountQuickUser() {
  return isDeviceAccount() && !login().isFacebook && !login().isAppleLogin;
}

Text LoginManager::accountName() {
  if (login().isFacebook) return tr("login.facebook");
  if (login().isAppleLogin) return tr("login.apple");
  return login().isTaptapLogin ? tr("login.taptap") : login().userName;
}

// For guests, calback runs only if they choose to continue; choosing to bind opens the
// registration instead. An empty calback is allowed.
void LoginManager::checkQuickUser(const Text& titletip, std::function<void()> calback) {
  if (!isQuickUser()) {
    if (calback) calback();
    return;
  }
  AlertAction goOn(tr("login.continueGame"));
  goOn.callBack = std::move(calback);
  alertWithChoice(titletip, goOn, action(&openRegistration, tr("login.quickbinding")));
}

// Opens the recharge window at once for bound accounts and after the reminder for guests.
static const AlwaysHears charge{ShellEvents::CHARGE_ASKED, [] {
                                  constexpr i32 RECHARGE_GROUP = 2900;
                                  LoginManager::checkQuickUser(tr("login.quickUserTipTwo"), [] {
                                    WindowManager::showWindow(RECHARGE_GROUP);
                                  });
                                }};

// ---- entering the game

bool LoginManager::hasServer() {
  if (!login().userServer.empty()) return true;
  TipManager::bubble(tr("login.tipNoSelectService"));
  return false;
}

// A token takes precedence over name and password: it is copied to cookie_token, which
// startLogin() sends.
void LoginManager::logIn() {
  if (login().hasToken()) cookie_token = login().token();
  doLogin(login().hasToken());
}

void LoginManager::doLogin(bool iscookielogin) {
  // Must come first, because the load and the listener added below belong to the same owner and
  // would be ended too.
  attempt().endAll();
  isCookieLogin = iscookielogin;
  // fetchGuest() and onNoLords() rely on this reset and set their own state only after the call.
  guest = Guest::Offered;
  bindUserID.clear();
  MessageManager::instance().returnToLogin();
  if (!hasServer()) return hideLoading();
  if (ScreenManager::isOpen(ScreenType::QUICK_LOGIN_SCREEN)) return askForAddress();
  // When called during the game, continues after the login screen has opened, because opening it hides the
  // loading indicator.
  NResponder::add(ApplicationCMD::SCREEN_ENTER, &attempt(), &LoginManager::askForAddress, {.replies = 1});
}

void LoginManager::askForAddress() {
  ScreenManager::setLoadingState(true);
  const Text address = login().userServer + "/media/config.xml";
  Log::fatal(classOf<LoginManager>, "LoginManager:doLogin:str:" + address);
  load(&attempt(), {.url = address, .headers = {{"Referer", address}}, .mostBytes = MOST_TEXT},
       &LoginManager::onServerConfig);
  // Started alongside the request for the configuration, without waiting for its answer.
  JueWeiModelLocator::loadDatas();
}

// A failed load and a text that is not XML both end in refuse(); they differ only in the log,
// where unreadable text counts as "loadError".
void LoginManager::onServerConfig(Answer& answer) {
  Xml config = answer ? Xml::parse(answer.text()) : Xml();
  if (!config) {
    bool isSecurity = !answer && !answer.isIoError();
    Log::fatal(classOf<LoginManager>,
               isSecurity ? "LoginManager:doLogin:loadSecuError" : "LoginManager:doLogin:loadError");
    return refuse(tr("system.tipNoServer"));
  }
  ScreenManager::setLoadingState(true);
  // Comes before initialize(), which gets the address and the ports from GameConfig.
  GameConfig::parseServiceConfig(config);
  Log::log(classOf<LoginManager>, GameConfig::loginAddress, toValue(GameConfig::loginPorts));
  MessageManager::instance().initialize(GameConfig::loginAddress, GameConfig::loginPorts,
                                        &LoginManager::startLogin);
}

// Runs when the connection is ready. The order of the cases matters: a fetched guest comes first,
// so that a stored token or TapTap account does not replace his credentials.
void LoginManager::startLogin() {
  bool isSecondForm = !ServiceManager::getGlobalValueByName("useLoginV2").isNone();
  if (guest == Guest::Fetched) {
    sendLogin(login().quickUserName, login().quickUserPassword, "", false, isSecondForm);
    // Binding has to wait until the guest is in the game, as the stored account is bound to the
    // guest who is playing.
    NResponder::add(ApplicationCMD::ON_GAME_ENTER, &attempt(), &LoginManager::bindAccount, {.replies = 1});
  } else if (isCookieLogin) {
    NResponder::dispatch(ApplicationCMD::HIDE_LOGIN_DIALOG);
    sendLogin("", "", cookie_token.value_or(""), cookie_token.has_value(), isSecondForm);
  } else if (login().isTaptapLogin) {
    // TapTap accounts use the second form whether or not "useLoginV2" is set.
    sendLogin(login().userName, login().userPassword, "", false, true);
  } else {
    // Reached only by a login with name and password, so marks left by another kind of account are
    // removed before saving.
    login().isFacebook = login().isAppleLogin = login().isTaptapLogin = false;
    sendLogin(login().userName, login().userPassword, "", false, isSecondForm);
  }
  login().addServer();
  SystemManager::saveModel(login());

  NResponder::add(ApplicationCMD::GC_LOGIN_SUCCESS, &attempt(),
                  [](const auto& reply) { onLoggedIn(reply.uid); }, {.replies = 1});
  awaitLogin();
}

// The account service sends the user id only after registration; at later logins the game server sends it. An
// id that came with a channel's token is kept.
void LoginManager::onLoggedIn(const Text& uid) {
  // A cookie login without a channel token keeps a known id; it takes the server's id only if none
  // is stored.
  if (!uid.empty() && (!isCookieLogin || login().hasToken() || login().userID.empty())) login().userID = uid;
}

void LoginManager::hideLoading() { ScreenManager::setLoadingState(false); }

// On the login screen a guest also gets a button for registering; in other cases the player is
// only told the reason.
void LoginManager::refuse(const Text& why) {
  hideLoading();
  if (login().isGuest() && ScreenManager::currentScreen() == ScreenType::QUICK_LOGIN_SCREEN)
    alertWithChoice(why, {}, action(&openRegistration, tr("login.quickbinding")));
  else
    tellPlayer(why);
}

// ---- binding the guest account

bool LoginManager::isBinding() {
  // The flag alone is not enough: without a connection, or on the login screen, no guest is
  // playing who could be bound.
  return login().isQuickUser && MessageManager::instance().connected() &&
         ScreenManager::currentScreen() != ScreenType::QUICK_LOGIN_SCREEN;
}

// Saves first, so that the account is kept whichever way is taken.
void LoginManager::useAccount() {
  SystemManager::saveModel(login());
  if (isBinding()) return bindAccount();
  login().update(login().userName);  // the login screen shows it even if the login fails
  logIn();
}

// Sends the guest's credentials together with those of the stored account, where a channel's token
// replaces the user name.
void LoginManager::bindAccount() {
  PlayerCGMessage::CG_QUICKER_BIND(login().quickUserName, login().quickUserPassword,
                                   login().hasToken() ? login().token() : login().userName,
                                   login().userPassword, Value(deviceType).toInt(), device, deviceVersion,
                                   deviceUdid, ApplicationManager::appVersionName, GameConfig::language);
}

void LoginManager::fetchGuest() {
  // Comes before the two assignments because doLogin() resets both. The id is saved because the
  // guest's login overwrites userID with his own; bindAccountResult() puts it back.
  doLogin();
  guest = Guest::Fetched;
  bindUserID = login().userID;
}

void LoginManager::onNoLords() {
  // Marking the guest as left at once keeps a repeated call from offering him twice in one login.
  const Guest was = std::exchange(guest, Guest::Left);
  if (!login().keepsGuest() || was == Guest::Left) return;
  if (was == Guest::Fetched) {  // he has none on this server either, so the account creates its own
    logIn();
    // Set after logIn(), which resets the state to Offered; otherwise the next reply without lords
    // would repeat the offer.
    guest = Guest::Left;
    return;
  }
  alertWithChoice(tr("login.guestStays", quotedMarkup(accountName())),
                  action(&fetchGuest, tr("login.quickbinding")), tr("login.leaveGuest"));
}

static const AlwaysHears bindResult{PlayerGCMessage::GC_QUICKER_BIND_RESULT, [](const auto& result) {
                                      LoginManager::bindAccountResult(result.success, result.message);
                                    }};

void LoginManager::bindAccountResult(i8 success, const Text& message) {
  Log::log(classOf<LoginManager>, "bindAccountResult", success, message);
  // Taken and cleared in one step, so the id serves one result only. It is empty if the guest was
  // already playing when he chose the account.
  const Text newId = std::exchange(bindUserID, {});
  if (success == 1) {
    login().isQuickUser = false;
    if (!newId.empty()) login().userID = newId;
    SystemManager::saveModel(login());
    return TipManager::bubble(tr("system.accountBindSucceed"), nullptr, {.color = ColorUtil::GREEN});
  }
  // The binding failed, so the client returns to the guest account; the channel's login data goes
  // first, as logIn() would prefer a token to the guest's name.
  if (login().isFacebook) FacebookManager::getInstance().logoutFacebook();
  if (login().hasToken()) login().platformUid = login().fbToken = login().appleToken = "";
  login().setAccount(login().quickUserName, login().quickUserPassword);
  SystemManager::saveModel(login());
  WindowManager::setCurrentWindow(WindowType::DIALOG_LOGIN);
  TipManager::bubble(tr("system.accountBindFailed"));
}

// ---- client updates

void LoginManager::toDoUpdate(bool isforce) {
  // Remembered for doUpdate(), which runs later from the alert and takes no argument.
  isForceUpdate = isforce;
  Text news = ServiceManager::getGlobalValueByName("updateInfo").toText();
  if (news.empty()) news = tr("login.updateNeeded");
  // A forced update offers no choice; otherwise the player can decline.
  isforce ? tellPlayer(news, action(&doUpdate)) : askPlayer(news, action(&doUpdate));
}

void LoginManager::doUpdate() {
  // The address for this app goes before the general one.
  Text address = services().appData["updateUrl"].toText();
  if (address.empty()) address = ServiceManager::getGlobalValueByName("updateUrl").toText();
  const auto askAgain = [] {
    if (isForceUpdate) toDoUpdate(true);
  };
  ScreenManager::setLoadingState(true);
  // The result tells whether there is a page to open at all; whether it did open is reported to
  // the callback. Success closes the client, failure shows the address instead.
  const bool isPage = openInStore(address, [=](bool isOpen) {
    if (isOpen) return SystemManager::exit();
    hideLoading();
    UIFaceManager::showWebPage(address, true, askAgain);  // shows the address to copy
  });
  if (isPage) return;
  hideLoading();
  TipManager::bubble(tr("login.tipNoUpdatePage"));
  // A forced update returns to the alert, so the player cannot pass it for lack of a page.
  askAgain();
}

// ---- real-name certification

void LoginManager::doCertificate() {
  const i32 window = WindowManager::currentWindow();
  // Looks again after a second instead of putting an alert over an open page or dialog.
  if (window == WindowType::WINDOW_WEB_PAGE || window == WindowType::DIALOG_ANTI_ADDICTION)
    return certifyLater(1000);
  i32 from = ServiceManager::getGlobalValueByName("isCertification").toInt();
  // 1 means everyone and 2 to 499 a minimum level: with 30, level 29 is not asked and level 30 is.
  // Other values turn the check off.
  bool isDue = from == 1 || (from >= 2 && from < 500 && player().level >= from);
  needCertificate = isDue && login().certUserId != login().userID;
  static Text askedLast;
  // Stores the current user and compares him with the former one in one step, so a refusal holds
  // only until the user changes.
  if (std::exchange(askedLast, login().userID) != login().userID) haceCancelCert = false;  // another user
  if (!needCertificate || haceCancelCert) return;
  forceCertificate = ServiceManager::checkValueForApp("forceCert");
  // The answer arrives as GC_USER_INFO and leads to certCallback().
  PlayerCGMessage::CG_USER_INFO(login().userID, ip);
}

static const AlwaysHears userInfo{PlayerGCMessage::GC_USER_INFO,
                                  [](const auto& user) { LoginManager::certCallback(user.infoFull > 0); }};

// A certified user is remembered by id, which makes doCertificate() stop asking for him. Others
// get an alert, and only an optional certification can be declined in it.
void LoginManager::certCallback(bool isCertified) {
  if (isCertified)
    login().certUserId = login().userID;
  else if (forceCertificate)
    tellPlayer(tr("login.unName"), action(&gotoCertificate));
  else
    askPlayer(tr("login.conformName"), action(&gotoCertificate), action(&backCertificate));
}

void LoginManager::backCertificate() { haceCancelCert = true; }

void LoginManager::gotoCertificate() {
  // An optional certification is offered once; opening it counts as dealt with, even if the player
  // does not finish.
  if (!forceCertificate) haceCancelCert = true;
  login().loginModel = ServiceManager::getGlobalValueByName("realNameCheck").toText();
  if (login().loginModel.empty())
    CommonCGMessage::CG_REQUEST_WEBURL(WebPage::CERTIFICATION);
  else
    WindowManager::setCurrentWindow(WindowType::DIALOG_ANTI_ADDICTION);
  // Asks the server again after two seconds. While the dialog or page is open, doCertificate()
  // keeps postponing itself, so the alert returns after closing if the certification is still
  // missing.
  if (forceCertificate) certifyLater(2000);
}

}  // namespace game
