/*
 * Routes calls by service and operation name to native extensions. SERVICES says which extension a
 * service uses and how the values of an operation are packed; callService finds the row, picks the
 * native function, adjusts the values and hands them to the Bridge of that extension. The Keychain
 * functions build on it: they turn the loosely typed result into optional text or a status number.
 */
#include "game/service/sdk/services.h"

namespace game {
namespace {
using enum Packing;

constexpr std::string_view SAME = "";    // the native function has the same name as the operation
constexpr std::string_view NAMED = "*";  // the caller passes the function's name as the first value

struct Operation {
  std::string_view name;
  std::string_view function = SAME;
  Packing packing = Positional;
  // Checked for the packing Vector only; the other packings pass on whatever number of values they
  // get.
  std::size_t count = 0;           // number of list elements; calls with another number are ignored
  std::string_view fallback = {};  // result if the extension is missing
  // With 2, as for QiDianPay, the values a, b, c, d reach the native function as c, d, a, b.
  std::size_t rotation = 0;        // number of leading values that are moved to the end
};

struct Service {
  std::string_view name, extensionID;
  List<Operation> operations;
};

// Builds the rows that both Reyun services share, differing only in packing. "exit" stays
// Positional in both, because it does not take the parameter.
List<Operation> reyunOperations(Packing packing) {
  List<Operation> operations{{"exit"}, {"requestSDK", NAMED, packing}};
  // The rows keep views of these names, not copies. That works because string literals live as
  // long as the program.
  for (const char* name : {"init", "register", "login", "order", "payment", "event"})
    operations.push_back({name, SAME, packing});
  return operations;
}

// clang-format off
const Service SERVICES[] = {
  {"EventSDK", "com.lumsee.eventsdk", {
    {"init"}, {"sendTracking"}, {"getAppsFlyerUID"}, {"login"}, {"createRole"}, {"logout"}, {"pay"}, {"pause"}, {"resume"}}},
  {"RangersApplogExtension", "cn.dorvan.rangersapplog.ane", {
    {"init"}, {"login", SAME, OneList}, {"logout"}, {"pay", SAME, OneList}, {"ads"}, {"requestSDK", NAMED, OneList}}},
  {"AndReyunExtension", "cn.dorvan.AndReyun.ane", reyunOperations(OneListOrNothing)},
  {"IosReyunExtension", "cn.dorvan.IosReyun.ane", reyunOperations(Barred)},
  {"AndTalkingDataExtension", "cn.dorvan.AndTalkingData.ane", {
    {"init", SAME, OneList}, {"register", SAME, OneList}, {"login", SAME, OneList}, {"createRole", SAME, OneList},
    {"payment", SAME, OneList}, {"event", SAME, OneList}, {"receiveDeepLink", SAME, OneList},
    {"requestSDK", NAMED, OneListOrNothing}}},
  {"ChartBoostExtension", "com.chartboost.ane", {
    {"ChartBoostInit", "chartboost_function_init", Positional, 0, "call Init failed"},
    {"ChartBoostFree", "chartboost_function_free", Positional, 0, "call free failed"}}},
  {"Sdk113Extension", "com.lumsee.ios.sdk113", {{"init", SAME, Barred}, {"requestSDK", NAMED, Barred}}},
  {"Tapjoy", "tapjoy", {{"connect"}}},
  {"Billing", "billing", {
    {"setLogging"}, {"init"}, {"purchase"}, {"queryPurchases"}, {"queryProducts"}, {"consume"}}},
  {"TaptapExtension", "cn.dorvan.taptap.ane", {{"init"}, {"login"}, {"logout"}}},
  {"DeviceExtension", "cn.dorvan.device.ane", {
    {"init"}, {"login"}, {"pay", SAME, Vector, 6}, {"ads"}, {"requestSDK", NAMED, Barred}}},
  {"ApkImeiExtension", "cn.dorvan.ApkIMEI.ane", {{"getApkIMEI", SAME, Positional, 0, "null"}}},
  {"Keychain", "com.dorvan.nativeExtensions.DeviceInfo", {
    {"get", "fetchStringFromKeychain"}, {"insert", "insertStringInKeychain"}, {"update", "updateStringInKeychain"},
    {"insertOrUpdate", "insertOrUpdateStringInKeychain"}, {"remove", "deleteStringFromKeychain"},
    {"getDeviceMac", "getDeviceMAC"}, {"getDeviceIDFA"}}},
  {"XinGeExtension", "com.xinge.ane", {
    {"register", "xinge_RegisterPush"}, {"unRegister", "xinge_UnRegisterPush"},
    {"setTag", "xinge_SetTag"}, {"deleteTag", "xinge_DelateTag"},
    {"addLocalNotification", "xinge_addLocalNotification", OneList},
    {"clearLocalNotification", "xinge_clearLocalNotification"},
    {"onActivityStarted", "xinge_OnActivityStarted"}, {"onActivityStop", "xinge_onActivityStoped"},
    {"onsetPushNotification", "xinge_setPushNotificationBuilder", OneList}}},
  {"IosXgExtension", "cn.dorvan.ios.xg.ane", {
    {"requestSDK", NAMED, Barred}, {"startApp"}, {"setTag", SAME, Barred}, {"delTag", SAME, Barred},
    {"setAccount", SAME, Barred}, {"localNotification", SAME, Barred}, {"delLocationNotification", SAME, Barred},
    {"clearLocalNotifications"}, {"unRegisterDevice"}, {"initTkData", SAME, Barred}, {"register", SAME, Barred},
    {"login", SAME, Barred}, {"create", SAME, Barred}, {"pay", SAME, Barred}, {"paySucc", SAME, Barred},
    {"custEvent", SAME, Barred}}},
  {"VorizuExtension", "com.vorizu.ane", {{"VorizuInit", "vorizu_function_init", Positional, 0, "call Init failed"}}},
  {"Line", "cn.dorvan.line", {{"requestAne", NAMED}}},
  {"InMobi", "cn.dorvan.inmobi", {{"requestAne", NAMED}}},
  {"PPS", "cn.dorvan.pps", {{"requestAne", NAMED}}},
  {"IosPPSExtension", "cn.dorvan.ios.pps.ane", {{"requestSDK", NAMED, Barred}}},
  {"JinshanExtension", "cn.dorvan.jinshan.ane", {{"init", SAME, Vector, 2}, {"login"}, {"pay", SAME, Vector, 5}}},
  {"CpiExtension", "cn.dorvan.cpi.ane", {{"ads", SAME, Vector, 3}}},
  {"QiDianExtension", "com.qidian.ane", {
    {"QiDianInit", "qidian_function_init", Positional, 0, "call Init failed"},
    {"QiDianLogIn", "qidian_function_login", Positional, 0, "call login failed"},
    {"QiDianPay", "qidian_function_pay", Positional, 0, "call pay failed", 2},
    {"ExitSDKHandle", "qidian_function_exit", Positional, 0, "call exit failed"}}},
};
// clang-format on

template <class Rows>
const auto& rowNamed(const Rows& rows, std::string_view name) {
  // Returns a reference into the given rows, so they must outlive it; SERVICES does, being static.
  for (const auto& row : rows)
    if (row.name == name) return row;
  throw std::invalid_argument("no such service or operation: " + Text(name));
}

// The access group goes last and is left out when empty, so the native function then receives one
// value fewer. For example, insert passes key and value, or key, value and group.
Value askKeychain(std::string_view operation, Value::ListItems values, const Text& accessGroup) {
  if (!accessGroup.empty()) values.emplace_back(accessGroup);
  return callService("Keychain", operation, std::move(values));
}
// A result of another type becomes none instead of being converted, so callers can tell a missing
// entry from stored text.
std::optional<Text> asText(const Value& result) {
  return result.isText() ? std::optional(result.toText()) : std::nullopt;
}
// A missing result counts as failure.
i32 asStatus(const Value& result) { return result.isNumber() ? result.toInt() : Keychain::notAvailable; }

}  // namespace

Bridge& bridgeOfService(std::string_view service) {
  return Bridge::of(rowNamed(SERVICES, service).extensionID);
}

// The steps depend on their order: the function's name has to leave the list before the values are
// counted and rotated, or it would be treated as one of them.
Value callService(std::string_view service, std::string_view name, Value::ListItems values) {
  // Looked up before the extension is checked, so a misspelt name throws even on devices that lack
  // the extension.
  const Operation& operation = rowNamed(rowNamed(SERVICES, service).operations, name);
  Bridge& bridge = bridgeOfService(service);
  // The default stands in only for a missing context. Once the bridge has one, its result is
  // returned unchanged, and the checks below apply.
  if (!bridge.hasContext()) return operation.fallback.empty() ? Value() : Value(operation.fallback);
  Text function(operation.function == SAME ? name : operation.function);
  // For example, callService("Line", "requestAne", {"open", "x"}) calls the native function "open"
  // with the single value "x".
  if (function == NAMED) {
    if (values.empty()) throw std::invalid_argument("no function is named for " + Text(service));
    function = values.front().toText();
    values.erase(values.begin());
  }
  // "pay" of DeviceExtension needs exactly 6 values; with 5 nothing is called and the caller gets
  // an empty result, not an exception.
  if (operation.packing == Vector && values.size() != operation.count) return {};
  // The limit keeps the middle iterator inside the list when there are fewer values than the
  // rotation. A single value with a rotation of 2 stays where it is.
  std::ranges::rotate(values, values.begin() + std::min(operation.rotation, values.size()));
  return bridge.call(function, operation.packing, std::move(values));
}

// None covers both a missing extension and a native result that is not text; the two cannot be
// told apart here.
std::optional<Text> Keychain::get(const Text& key, const Text& accessGroup) {
  return asText(askKeychain("get", {key}, accessGroup));
}
// Returns the native status number, or notAvailable (-25291) if no number came back, for example
// because the extension is missing. The other writing functions and remove work the same way.
i32 Keychain::insert(const Text& key, const Text& value, const Text& accessGroup) {
  return asStatus(askKeychain("insert", {key, value}, accessGroup));
}
i32 Keychain::update(const Text& key, const Text& value, const Text& accessGroup) {
  return asStatus(askKeychain("update", {key, value}, accessGroup));
}
// One native call does both; this does not try insert first and then update, so there is no
// intermediate status to handle.
i32 Keychain::insertOrUpdate(const Text& key, const Text& value, const Text& accessGroup) {
  return asStatus(askKeychain("insertOrUpdate", {key, value}, accessGroup));
}
i32 Keychain::remove(const Text& key, const Text& accessGroup) {
  return asStatus(askKeychain("remove", {key}, accessGroup));
}
// The device identifiers do not belong to an access group, so both calls go around askKeychain.
std::optional<Text> Keychain::getDeviceMac() { return asText(callService("Keychain", "getDeviceMac")); }
std::optional<Text> Keychain::getDeviceIDFA() { return asText(callService("Keychain", "getDeviceIDFA")); }

}  // namespace game
