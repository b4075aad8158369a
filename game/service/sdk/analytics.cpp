#include "game/service/sdk/analytics.h"

#include "framework/managers/system_manager.h"
#include "game/base/game_config.h"
#include "game/model/login_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/service_manager.h"
#include "game/model/session_model.h"
#include "game/net/message/charge.h"
#include "game/service/account/facebook_manager.h"
#include "game/service/sdk/channel.h"
#include "game/service/sdk/sdk_manager.h"
#include "game/service/sdk/services.h"

namespace game::Analytics {
namespace {

using Values = Value::ListItems;

Value listed(std::string_view key) { return ServiceManager::getValueFromAppOrGlobal(key); }
bool isLanguage(std::string_view language) { return GameConfig::language == language; }
bool isEnglish() { return isLanguage("en_US") && !isBuiltFor("huaweiEn huaweiEn2"); }
bool usesFlurry() { return isBuiltFor("facebook publicen"); }

// ---- a function for each service, which checks its own condition

Value track(std::string_view operation, Values values = {}) {
  return isLanguage("zh_TW") && SystemManager::isAndroid()
             ? callService("EventSDK", operation, std::move(values))
             : Value();
}

void rangers(std::string_view operation, Values values = {}) {
  if (isLanguage("zh_CN") && SystemManager::isAndroid() && !listed("rangersapplog").isNone())
    callService("RangersApplogExtension", operation, std::move(values));
}

void reyun(std::string_view operation, Values values = {}) {
  if (!listed("rykey").isNone())
    callService(SystemManager::isIOS() ? "IosReyunExtension" : "AndReyunExtension", operation,
                std::move(values));
}

void talkingData(std::string_view operation, Values values) {
  if (!listed("tkdata_andappkey").isNone())
    callService("AndTalkingDataExtension", operation, std::move(values));
}

void flurry(std::string_view operation, std::string_view event = {}) {
  if (usesFlurry()) Log::fatal(classOf<SDKManager>, "Flurry", operation, event);
}

void withSettings(std::string_view service, std::string_view operation, const char* id, const char* key) {
  if (!sdkSetting(id).empty() && !sdkSetting(key).empty())
    callService(service, operation, {sdkSetting(id), sdkSetting(key)});
}

void startTracking() {
  if (sdkSetting("EventSdkKey").empty()) return;
  track("init", {sdkSetting("EventSdkKey"), "", ""});
  track("sendTracking");
  if (const Value id = track("getAppsFlyerUID"); !id.isNone()) player().appsflayerid = id.toText();
}

// ---- payments, detected by a balance that decreases

struct Talk final : SessionModel<Talk> {
  i32 balance = 0;
  Text orderID = "-1";
  bool isNewRole = false;
};
Talk& talk() { return Talk::instance(); }

const Text& userID() { return game::login().userID; }

void onBalance(i32 balance) {
  const i64 spent = i64{std::exchange(talk().balance, balance)} - balance;
  const Value threshold = listed("tkdata_userid");
  if (spent <= 0 || threshold.isNone()) return;
  const auto user = textToNumber(userID());
  const auto least = textToNumber(threshold.toText());
  if (user && least && *user <= *least) return;
  talkingData("payment", {userID(), talk().orderID, std::to_string(spent * 100), "CNY", "brix"});
}
const AlwaysHears balance{ChargeGCMessage::GC_ACCOUNT_BALANCE,
                          [](const auto& reply) { onBalance(reply.balance); }};

}  // namespace

void startUp() {
  flurry("startSession");
  flurry("logFlurryEvent", "startUpEvent");
  rangers("init");
  if (isEnglish() || isLanguage("zh_TW") || isLanguage("vi_VN") || isLanguage("th_TH"))
    FacebookManager::getInstance().ads();
  resume();
  startTracking();
  reyun("init", {listed("rykey"), listed("rycid").isNone() ? Value("_default_") : listed("rycid")});
  talkingData("init", {listed("tkdata_andappkey"), GameConfig::loginSdk});
}

void initGame() {
  flurry("logFlurryEvent", "initGameEvent");
  if (usesFlurry() && ServiceManager::checkAppFuncOpen("isOpenTapJoy"))
    withSettings("Tapjoy", "connect", "TapjoyAppId", "TapjoySecret");
}

void resume() {
  if (isEnglish() && SystemManager::isAndroid())
    withSettings("ChartBoostExtension", "ChartBoostInit", "ChartBoostAppId", "ChartBoostSignature");
  const Values keys{listed("sdk113key"), listed("sdk113appid")};
  if (isLanguage("zh_TW") && SystemManager::isIOS() && std::ranges::none_of(keys, &Value::isNone))
    callService("Sdk113Extension", "init", keys);
}

void beforeLogin() { flurry("logFlurryEvent", "loginEvent"); }

void login() {
  flurry("logFlurryEvent", "loginFbEvent");
  track("login", {SDKManager::getServerCode()});
}

void beforeRole() { track("createRole", {"0", "", "", ""}); }
void roleAsked() { talk().isNewRole = true; }

void roleCreated() {
  flurry("logFlurryEvent", "createRoleEvent");
  track("createRole", {"1", "", "", ""});
}

void enterGame() {
  flurry("logFlurryEvent", "enterGameEvent");
  rangers("login", {player().roleUUID.toString()});
  if (std::exchange(talk().isNewRole, false)) {
    talkingData("createRole", {player().name});
    talkingData("register", {userID()});
  }
  talkingData("login", {userID()});
}

void order(const Text& orderID) { talk().orderID = orderID; }

void logout() {
  if (usesFlurry() && isLanguage("en_US") && SystemManager::isAndroid())
    callService("ChartBoostExtension", "ChartBoostFree");
  flurry("endSession");
  track("logout", {"", ""});
  rangers("logout");
}

void exit() { rangers("logout"); }

void yregister(const Text& accountID) { reyun("register", {accountID}); }
void ylogin(const Text& accountID) { reyun("login", {accountID}); }
void yorder(const Text& transactionId, const Text& currencyType, const Text& currencyAmount) {
  reyun("order", {transactionId, currencyType, currencyAmount});
}
void yvery(const Text& transactionId, const Text& paymentType, const Text& currencyType,
           const Text& currencyAmount) {
  rangers("pay", {Value(currencyAmount).toInt()});
  reyun("payment", {transactionId, paymentType, currencyType, currencyAmount});
}
void yevent(const Text& event) { reyun("event", {event}); }
void yexit() { reyun("exit"); }

// This tracker is only used in Taiwan's Android edition, whose currency is the Taiwan dollar.
void takeEvent(i32, i32 veryGold, i32 coin, const Text&) {
  track("pay", {"1", std::to_string(veryGold), "TWD", coin});
}

}  // namespace game::Analytics
