#include "engine/codec/encoding.h"
#include "engine/codec/json.h"
#include "framework/logger/log.h"
#include "framework/managers/system_manager.h"
#include "framework/operation/http_oper.h"
#include "game/base/application_manager.h"
#include "game/base/game_config.h"
#include "game/component/managers/alerts.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/window_type.h"
#include "game/model/login_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/service_manager.h"
#include "game/model/service_model_locator.h"
#include "game/net/message/player.h"
#include "game/service/account/account_service.h"
#include "game/service/account/bind_mail_manager.h"
#include "game/service/account/identity.h"
#include "game/service/account/login_manager.h"
#include "game/service/sdk/sdk_manager.h"

// ---- requests to the account service and the handling of its responses

namespace game {
namespace {

using Code = AccountTexts::Code;
constexpr std::string_view FORMAT_ERROR = "system.formatError", SYSTEM_ERROR = "system.systemError";

constexpr Code QUICK_CODES[] = {{"1", FORMAT_ERROR}, {"2", "system.registerQuickAccountFailed"}};
constexpr AccountTexts QUICK{QUICK_CODES, "system.registerQuickAccountIOError",
                             "system.registerQuickAccountSecurityError"};
constexpr Code REGISTER_CODES[] = {{"1", FORMAT_ERROR}, {"2", "system.registerAccountFailed"}};
constexpr AccountTexts REGISTER{REGISTER_CODES, "system.registerAccountIOError",
                                "system.registerAccountSecurityError"};
constexpr Code VERIFY_CODES[] = {{"1", FORMAT_ERROR}, {"2", "system.userNameExist"}};
constexpr AccountTexts VERIFY{VERIFY_CODES, "system.checkUserNameIOError",
                              "system.checkUserNameSecurityError"};
constexpr Code PASSWORD_CODES[] = {{"1", FORMAT_ERROR},       {"2", "system.updateError"},
                                   {"-1", "system.error1"},   {"-2", "system.error2"},
                                   {"-3", "system.error3"},   {"-4", "system.error4"},
                                   {"-5", "system.error5"},   {"-97", "system.error97"},
                                   {"-98", "system.error98"}, {"-99", "system.error99"}};
constexpr AccountTexts PASSWORD{PASSWORD_CODES, "system.changePasswordIOError",
                                "system.changePasswordSecurityError"};
constexpr Code STATUS_CODES[] = {
    {"1", "system.changeuserstatuserror1"},    {"2", "system.changeuserstatuserror2"},
    {"3", "system.changeuserstatuserror3"},    {"4", "system.changeuserstatuserror4"},
    {"5", "system.changeuserstatuserror5"},    {"6", "system.changeuserstatuserror6"},
    {"999", "system.changeuserstatuserror999"}};
constexpr AccountTexts STATUS{STATUS_CODES, SYSTEM_ERROR, SYSTEM_ERROR};
constexpr Code IDENTITY_CODES[] = {{"1", "AntiAddiction.fail_1"},    {"2", "AntiAddiction.fail_2"},
                                   {"3", "AntiAddiction.fail_3"},    {"4", "AntiAddiction.fail_4"},
                                   {"5", "AntiAddiction.fail_5"},    {"6", "AntiAddiction.fail_6"},
                                   {"999", "AntiAddiction.fail_999"}};
constexpr AccountTexts IDENTITY{.codes = IDENTITY_CODES, .otherCode = {}};
constexpr Code EXTERNAL_CODES[] = {{"1", FORMAT_ERROR}, {"2", "system.registerFacebookAccountFailed"}};
constexpr AccountTexts EXTERNAL{EXTERNAL_CODES};

void save() { SystemManager::saveModel(login()); }
void bubble(Words says) { TipManager::bubble(says.text()); }

Fields join(std::initializer_list<Fields> parts) {
  Fields all;
  for (const Fields& part : parts) all.insert(all.end(), part.begin(), part.end());
  return all;
}
// Device and client data that most scripts need.
Fields deviceFields(const Text& udid = LoginManager::deviceUdid) {
  using L = LoginManager;
  return {{"device", L::device},
          {"devicetype", L::deviceModel},
          {"deviceversion", L::deviceOSVersion},
          {"deviceudid", udid},
          {"devicemac", L::deviceMac},
          {"deviceidfa", L::deviceIdfa},
          {"appversion", ApplicationManager::appVersionName}};
}
const auto channelField = [] { return std::pair<Text, Text>{"f", AccountService::fValue()}; };
const auto ipField = [] { return std::pair<Text, Text>{"ip", LoginManager::ip}; };
const auto gameField = [] { return std::pair<Text, Text>{"gameid", AccountService::gameId()}; };
const auto packField = [] { return std::pair<Text, Text>{"packid", ApplicationManager::appID}; };

template <class F>
void askSigned(std::string_view script, const Text& time, const Fields& fields, F onReply) {
  AccountService::send(AccountService::always(),
                       AccountService::address(script, AccountService::getKeyValue(fields, time)),
                       std::move(onReply));
}
template <class F>
void ask(std::string_view script, const Fields& fields, F onReply) {
  AccountService::ask(&AccountService::always(), script, fields, std::move(onReply));
}
// Shows the loading indicator until the response arrives.
template <class F>
void askAndWait(std::string_view script, const Fields& fields, F onReply) {
  ScreenManager::setLoadingState(true);
  ask(script, fields, [onReply = std::move(onReply)](const AccountReply& reply) {
    ScreenManager::setLoadingState(false);
    onReply(reply);
  });
}

// ---- quick accounts

void useQuickAccount(const Text& userId, const Text& name, const Text& password) {
  if (GameConfig::language == "zh_TW")
    return NResponder::dispatch(ApplicationCMD::TW_GET_QUICK_USER_SUCCESS, userId, name, password);
  login().userID = userId;
  login().setAccount(login().quickUserName = name, login().quickUserPassword = password);
  login().isQuickUser = !login().isThirdLogin;
  save();
  if (login().isQuickUser || !BindMailManager::checkBindMail()) LoginManager::useAccount();
}

// The account that the game server has refused. Its password may be wrong, so it is not used again without
// the player.
Text refused;
const AlwaysHears refusals{PlayerGCMessage::GC_LOGIN_FAILED, [] { refused = login().userName; }};
const AlwaysHears logins{PlayerGCMessage::GC_LOGIN_SUCCESS, [] { refused.clear(); }};

void useToken(const Text& token, bool LoginModelLocator::*service, Text LoginModelLocator::*field) {
  login().setAccount({}, {});
  login().*service = true;
  login().*field = token;
}

// The service sends the name of the device's account, but not its password.
void onKnownDevice(const AccountReply& reply) {
  login().userID = reply.field(3);
  if (reply.count() >= 7 && reply.field(6) != "0") {
    login().platformUid = reply.field(6);
    useToken(reply.field(7), &LoginModelLocator::isFacebook, &LoginModelLocator::fbToken);
    LoginManager::useAccount();
  } else {
    const Text &name = reply.field(4), kept = login().keptPassword(name);
    const Text typed = name == login().userName ? login().userPassword : "";
    const bool isTaiwan = GameConfig::language == "zh_TW";  // shows the password before the login
    const Text& password = typed.empty() || (isTaiwan && !kept.empty()) ? kept : typed;
    if (!password.empty() && (isTaiwan || name != refused))
      return useQuickAccount(reply.field(3), name, password);
    login().setAccount(name, kept);
    WindowManager::setCurrentWindow(WindowType::DIALOG_LOGIN);
  }
  bubble("system.accountExist");
}

void onQuickAccount(const AccountReply& reply) {
  if (!reply.isOk()) return QUICK.bubble(reply);
  if (reply.count() < 4) return bubble("system.returnError");
  const Text& kind = reply.field(2);
  if (kind == "1") {
    const Text &name = reply.field(4), &password = reply.field(5);
    if (password.empty()) return bubble("system.returnError");
    if (GameConfig::language != "zh_TW") login().keepPassword(name, password);  // there its dialog does
    return useQuickAccount(reply.field(3), name, password);
  }
  if (kind == "2") return onKnownDevice(reply);
  bubble("system.accountTypeError");
}

// ---- accounts of other services

// Handles the response for such an account; use() stores it.
void onExternalAccount(const AccountReply& reply, void (*use)(const AccountReply&)) {
  ScreenManager::setLoadingState(false);
  if (!reply.isOk()) return EXTERNAL.bubble(reply);
  if (reply.count() < 4) return bubble("system.returnError");
  use(reply);
  if (LoginManager::isBinding()) WindowManager::hideAllWindow();
  LoginManager::useAccount();
}

// ---- real-name check

void onRelayAnswer(const Answer& answer) {
  if (!answer || answer.body.size() <= 2) return;
  auto reply = parseJson(answer.text());
  if (!reply || !reply->isTable()) return;
  const Text code = (*reply)["errorCode"].toText();
  if (code == "0" || code == "1") WindowManager::hideWindow(WindowType::DIALOG_ANTI_ADDICTION);
  tellPlayer((*reply)["msg"].toText());
}

}  // namespace

void LoginManager::startReport() {
  Log::log(classOf<LoginManager>, "[device:" + device + ",deviceType:" + deviceType +
                                      ",deviceOSVersion:" + deviceOSVersion + ",deviceModel:" + deviceModel +
                                      ",deviceVersion:" + deviceVersion + "]");
  ask("client.starts.php", join({{ipField(), channelField(), gameField()}, deviceFields()}),
      [](const AccountReply& reply) {
        using enum AccountReply::Kind;
        switch (reply.kind) {
          case Ok: return Log::log(classOf<LoginManager>, "[Start Report Success]");
          case Fail: return Log::log(classOf<LoginManager>, "[Start Report Return Error]" + reply.text);
          case Unreadable: return bubble("system.returnError");
          case IoError: return Log::log(classOf<LoginManager>, "[Start Report IOError]");
          case SecurityError: return Log::log(classOf<LoginManager>, "[Start Report SecurityError]");
        }
      });
}

void LoginManager::quickUserRegister(const Text& platformuid) {
  askAndWait("client.quickreg.php",
             join({{channelField()},
                   deviceFields(platformuid.empty() ? deviceUdid : platformuid),
                   {ipField(), {"appsflyerid", player().appsflayerid}, gameField(), packField()}}),
             onQuickAccount);
}

void LoginManager::createAccount(const Text& thename, const Text& thepass) {
  registerAccount(thename, thepass, AccountService::always(), {});
}

// Stores the account even if the view that requested it has closed, because the service has created it.
void LoginManager::registerAccount(const Text& thename, const Text& thepass, Owner& owner,
                                   std::function<void()> created) {
  const TicketId ticket = openTicket(owner);
  askAndWait("client.reg.php",
             join({{{"username", thename}, {"password", thepass}, channelField()},
                   deviceFields(),
                   {ipField(), gameField(), packField()}}),
             [=](const AccountReply& reply) {
               const bool isAwaited = redeemTicket(ticket), isTaiwan = GameConfig::language == "zh_TW";
               if (!reply.isOk()) {  // returns to the form, which still contains the input
                 REGISTER.bubble(reply);
                 return WindowManager::setCurrentWindow(isTaiwan ? WindowType::DIALOG_CREATE_ACCOUNT_TW
                                                                 : WindowType::DIALOG_CREATE_ACCOUNT);
               }
               (isBinding() ? bindUserID : login().userID) = reply.field(2);
               login().setAccount(thename, thepass);
               save();
               if (isTaiwan) return NResponder::dispatch(ApplicationCMD::TW_CREATE_ACCOUNT_SUCCESS);
               if (created) return isAwaited ? created() : void();
               useAccount();
             });
}

void LoginManager::checkName(const Text& thename, Owner& owner,
                             std::function<void(const Text&, bool)> checked) {
  static LoadId latest = 0;
  cancelTicket(latest);
  latest =
      AccountService::ask(&owner, "client.userverify.php", {{"username", thename}, ipField(), gameField()},
                          [checked = std::move(checked)](const AccountReply& reply) {
                            if (reply.kind == AccountReply::Kind::Unreadable) return VERIFY.bubble(reply);
                            checked(VERIFY.of(reply), !reply.isOk() && reply.code() == "2");
                          });
}

void LoginManager::changePassword(const Text& username, const Text& oldpw, const Text& newpw) {
  bool isOwn = SDKManager::isQuickUser() || !haveUserPlatform || GameConfig::language == "zh_TW";
  askAndWait("client.modpwd.php",
             join({{{"username", username}, {"password", oldpw}, {"newpassword", newpw}, channelField()},
                   deviceFields(isOwn ? deviceUdid : login().platformUid),
                   {ipField(), gameField()}}),
             [=](const AccountReply& reply) {
               if (!reply.isOk()) return PASSWORD.bubble(reply);
               changedUserName = username;
               changedPassword = newpw;
               if (!login().keptPassword(username).empty()) login().keepPassword(username, newpw);
               bubble("system.changePWSuccess");
               NResponder::dispatch(ApplicationCMD::TW_CHANGE_PW_SUCCESS);
               save();  // the old password is no longer valid
             });
}

void LoginManager::changeUserStatus() {
  constexpr std::string_view SCRIPT = "local.changeuserstatus.php";
  const Value& server = services().serverData;
  const Text time = AccountService::now(), userId = login().userID, gameId = AccountService::gameId(),
             serverId = server.isNone() ? "1" : server["sid"].toText(), action = "disable";
  auto sign = AccountService::sign(SCRIPT, {time, userId, LoginManager::ip, gameId, serverId, action});
  if (!sign) return bubble(Words::key(SYSTEM_ERROR));
  askSigned(SCRIPT, time,
            {{"timestamp", time},  // the script expects it twice
             {"userid", userId},
             {"ip", LoginManager::ip},
             {"gameid", gameId},
             {"serverid", serverId},
             {"action", action},
             {"sign", *sign}},
            [](const AccountReply& reply) {
              if (!reply.isOk()) return STATUS.bubble(reply);
              bubble(Words::key(reply.field(2) == "1" ? "system.changeuserstatusok1" : SYSTEM_ERROR));
            });
}

void LoginManager::checkIDAndName(const Text& realname, const Text& idcard) {
  constexpr std::string_view SCRIPT = "local.faceid.php";
  const Text time = AccountService::now(), userId = login().userID, gameId = AccountService::gameId();
  auto sign = AccountService::sign(SCRIPT, {time, idcard, gameId, userId});
  if (!sign) return bubble(Words::key(SYSTEM_ERROR));
  askSigned(SCRIPT, time,
            {{"userid", userId}, {"gameid", gameId}, {"name", realname}, {"idcard", idcard}, {"sign", *sign}},
            [](const AccountReply& reply) {
              if (reply.isOk() && Value(reply.field(2)).toInt() == 1) {
                WindowManager::hideWindow(WindowType::DIALOG_ANTI_ADDICTION);
                tellPlayer(tr("AntiAddiction.alert_ok"));
              } else if (reply.kind == AccountReply::Kind::Fail) {
                Log::warn(classOf<LoginManager>, IDENTITY.of(reply));
                bubble("AntiAddiction.fail");
              }
            });
}

// The relay expects text without quotes, so only values with a safe format are sent.
void LoginManager::checkIDAndNameForGovernment(const Text& realname, const Text& idcard) {
  constexpr std::string_view RELAY = "/idVerification/verification";
  if (!isRealName(realname) || !checkIDLastbit(idcard))
    return Log::warn(classOf<LoginManager>, "not sent: no real name or no identity number");
  if (governmentcheckURLroot.empty()) {
    Log::warn(classOf<LoginManager>, "not asked without an address:", RELAY);
    return bubble(Words::key(SYSTEM_ERROR));
  }
  const Text time = AccountService::now(), &userId = login().userID;
  auto sign = AccountService::sign(RELAY, {idcard, realname, time, userId});
  if (!sign) return bubble(Words::key(SYSTEM_ERROR));
  load(&AccountService::always(),
       {.url = governmentcheckURLroot + Text(RELAY),
        .method = LoadRequest::Method::Post,
        .headers = {{"Content-Type", "application/json; charset=utf-8"}},
        .body = "{'uid':" + userId + ",'name':" + realname + ",'idCard':" + idcard + ",'timestamp':" + time +
                ",'sign':" + *sign + "}",
        .mostBytes = MOST_TEXT},
       onRelayAnswer);
}

void LoginManager::loginByFacebookAccount(const Text& fbid, const Text& fbtoken) {
  ask("client.fbreg.php", {channelField(), {"fbid", fbid}, ipField(), gameField(), {"fbtoken", fbtoken}},
      [](const AccountReply& reply) {
        onExternalAccount(reply, [](const AccountReply& account) {
          useToken(account.field(4), &LoginModelLocator::isFacebook, &LoginModelLocator::fbToken);
        });
      });
}

void LoginManager::loginByAppleAccount(const Text& apid, const Text& aptoken) {
  ask("client.apreg.php", {channelField(), {"apid", apid}, ipField(), gameField(), {"aptoken", aptoken}},
      [](const AccountReply& reply) {
        onExternalAccount(reply, [](const AccountReply& account) {
          useToken(account.field(4), &LoginModelLocator::isAppleLogin, &LoginModelLocator::appleToken);
        });
      });
}

void LoginManager::loginByTaptapAccount(const Text& uid) {
  ask("client.thirdreg.php", {channelField(), {"thirdaccount", uid}, ipField(), gameField()},
      [](const AccountReply& reply) {
        onExternalAccount(reply, [](const AccountReply& account) {
          login().setAccount(account.field(3), account.field(4));
          login().isTaptapLogin = true;
        });
      });
}

void LoginManager::toShowOperate(const Text& title, const Text& info) {
  auto onReport = [](OperationEvent& event) {
    List<Text> fields = StringUtil::split(event.result.toText(), ':');
    if (!fields.empty() && fields[0] == "ok")
      return Log::log(classOf<LoginManager>, "[report Error Succeed!]");
    if (fields.size() > 1 && fields[0] == "fail")
      Log::log(classOf<LoginManager>, "[report Error Failed! code:" + fields[1] + "]");
    Log::log(classOf<LoginManager>, "[report Error Failed!]");
  };
  Text query = AccountService::getKeyValue(
      join({{ipField(), channelField(), gameField(), {"title", title}, {"info", info}}, deviceFields()}));
  make<HTTPOper>(AccountService::address("client.reportdata.php", query), "get", Value(),
                 &AccountService::always(), onReport, onReport)
      ->execute();
}

void LoginManager::reportErrorLog() {
  constexpr std::size_t LINES = 20;
  Log::log(classOf<LoginManager>, "reportErrorLog start");
  const auto& all = Log::getAllLogs();
  Value lines =
      toValue(List<Text>(all.end() - static_cast<std::ptrdiff_t>(std::min(all.size(), LINES)), all.end()));
  toShowOperate("reportErrorLog", writeJson(lines));
}

void LoginManager::sendZoltQd() {
  const Value address = ServiceManager::getValueFromAppOrGlobal("zoltQd");
  if (GameConfig::language != "zh_CN" || address.isNone()) return;
  if (GameConfig::reportSalt.empty()) return Log::warn(classOf<LoginManager>, "not reported without a salt");
  load(&AccountService::always(),
       {.url = address.toText(),
        .method = LoadRequest::Method::Post,
        .variables = {{"idfa", deviceIdfa}, {"secret", md5(bytesOf(deviceIdfa + GameConfig::reportSalt))}}},
       [](Answer&) {});
}

}  // namespace game
