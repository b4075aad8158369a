/*
 * Turns hooks such as Login or Pay into calls of the extension of the channel for which the client
 * was built. call and ask both go through run, which takes the rows of ROWS that fit the hook and
 * the channel, lets valueOf make arguments of their words and passes them to the bridge in table
 * order. Arguments come from the models at the moment of the call, from settings or from the
 * caller's list. bridge finds the extension and attaches onStatus at its first use, so that later
 * reports have a receiver. has and isSetUp read the same table without calling a function of the
 * extension.
 */
#include "framework/util/string_util.h"
#include "game/base/application_manager.h"
#include "game/base/game_config.h"
#include "game/base/words.h"
#include "game/model/login_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/service_manager.h"
#include "game/service/sdk/channel.h"
#include "game/service/sdk/sdk_manager.h"

namespace game::Channel {
namespace {
using enum Hook;
using enum Packing;

// The Settings row passes "1" while tuotuiTimes is below this and "0" from there on: 4 gives "1",
// 5 gives "0".
constexpr i32 MOST_WITHDRAWALS = 5;

// clang-format off
constexpr struct { std::string_view keys, id; } EXTENSIONS[] = {
  {"dangle", "com.lumsee.dangle"},         {"xiaomi", "com.lumsee.xiaomi"},
  {"360", "com.lumsee.sdk360"},            {"Oppo", "com.lumsee.oppo"},
  {"VivoCcs", "com.lumsee.Vivo"},          {"wq", "com.lumsee.sdkwq"},
  {"tencentky", "com.lumsee.Tencent"},     {"publicvn", "com.lumsee.sdkheyshell"},
  {"publicth", "com.lumsee.mol"},          {"honor", "com.lumsee.honor"},
  {"huaweiZh", "com.lumsee.huawei2022"},   {"huaweiEn huaweiEn2", "com.lumsee.huawei"},
  {"pps", "com.lumsee.pps"},               {"keke", "com.lumsee.keke"},
  {"kakao", "cn.dorvan.kakaoGoogle.ane"},  {"kakaoNaver", "cn.dorvan.kakaoNaver.ane"},
  {"kakaoShop", "cn.dorvan.kakaoShop.ane"}, {"kakaoTstore", "cn.dorvan.kakaoTstore.ane"},
  {"tstore", "cn.dorvan.tstore.ane"},      {"olleh", "cn.dorvan.olleh.ane"},
  {"uplus", "com.uplus.ane"},              {"nstore", "com.dorvan.nstore"},
  {"ozmi", "cn.dorvan.ozmi.ane"},          {"ozmiEx", "cn.dorvan.ozmiEx.ane"},
  {"ozmiGShop", "cn.dorvan.ozmiGShop.ane"}, {"cnozmi", "com.cnozmi.ane"},
  {"ozmiios", "cn.dorvan.korea.ane"},      {"tarnbox", "com.tarnbox.ane"},
  {"wdj", "cn.dorvan.wandoujia.ane"},      {"anzhi", "anzhi"},
};

// Arguments are separated by spaces. "$name" is one of VALUES, "@Name" is a setting without which the call is
// skipped; other words are literal. A word with commas or stars is a text composed of such parts.
struct Row {
  Hook hook;
  std::string_view keys, function, values = {};
  // Handed unchanged to Bridge::call. It belongs to the function, not to the channel: kakao takes
  // OneList for its permission dialog but Vector for pay.
  Packing packing = Positional;
};

// These four share the role report but not the start: huaweiEn and huaweiEn2 stand in an Init row,
// honor and huaweiZh in the Consent row.
constexpr std::string_view HUAWEI = "honor huaweiZh huaweiEn huaweiEn2";
constexpr std::string_view WITH_BUTTON = "wq VivoCcs honor huaweiZh huaweiEn huaweiEn2 dangle";
constexpr std::string_view WITH_PAGES =
    "dangle xiaomi 360 Oppo VivoCcs wq tencentky publicvn honor huaweiZh huaweiEn huaweiEn2 pps keke";
// nstore is left out although it shares the ads row, since its init belongs to StartUp and its
// payment takes name and level in the other order.
constexpr std::string_view STORES = "tstore olleh ozmi ozmiEx ozmiGShop";
// The arguments of init. xiaomi gets them only at Login; its login function follows at Started.
constexpr std::string_view GAME = "$gameID $version $fvalue";
// "$1" is the order id, the first item that Pay is given. Here level comes before name; nstore and
// ozmiios take name before level and therefore spell out their arguments in their own rows.
constexpr std::string_view KOREAN_ORDER = "$sdkUser $role $serverId $level $name $1";

// Arguments of Pay: order id, price, product name, payment JSON, price in hundredths.
constexpr Row ROWS[] = {
  {Create, "ozmi tstore kakao kakaoShop kakaoTstore", "PopupPermissionDialog", "", OneList},
  {Create, "ozmiios", "showPrivacyProtocol"},

  {StartUp, "kakao", "ads", "", OneList},
  {StartUp, "kakaoNaver", "adsByNaver", "", OneList},
  {StartUp, "kakaoTstore", "adsByTstore", "", OneList},
  {StartUp, "kakaoShop", "adsByKakaoshop", "", OneList},
  {StartUp, "nstore", "init"},
  {StartUp, "nstore tstore olleh ozmi ozmiEx ozmiGShop", "ads"},
  {StartUp, "uplus", "uplus_function_ad"},
  {StartUp, "cnozmi", "cnozmi_function_ad", "$adsID"},

  {Init, "publicvn publicth huaweiEn huaweiEn2 pps keke", "init", GAME},
  {Init, KAKAO, "init"},
  {Init, STORES, "init"},
  {Init, "ozmiios", "init"},
  {Init, "uplus", "uplus_function_init"},
  {Init, "cnozmi", "cnozmi_function_init"},
  {Init, "tarnbox", "tarnbox_init"},
  {Init, "wdj", "init", "@WdjAppId @WdjAppKey", Vector},
  {Init, "anzhi", "init", "@AnzhiAppKey @AnzhiAppSecret"},
  {Consent, "dangle 360 VivoCcs wq Oppo honor huaweiZh tencentky", "init", GAME},
  {Terms, KAKAO, "OpenProtocol", "", OneList},

  {Login, "dangle 360 Oppo VivoCcs publicvn honor huaweiZh huaweiEn huaweiEn2 pps keke wq", "login", "$sid"},
  {Login, "xiaomi", "init", GAME},
  {Login, KAKAO, "login"},
  {Login, STORES, "login"},
  {Login, "nstore ozmiios wdj", "login"},
  {Login, "uplus", "uplus_function_login"},
  {Login, "cnozmi", "cnozmi_function_login"},
  {Login, "tarnbox", "tarnbox_login"},
  {LoginByQQ, "tencentky", "loginByqq", "$sid"},
  {LoginByWeixin, "tencentky", "loginByWeixin", "$sid"},
  {Started, "xiaomi", "login", "$sid"},
  {Initialised, "wq", "login", "$sid"},
  {ShowButton, WITH_BUTTON, "showPoupWindow"},
  {HideButton, WITH_BUTTON, "dismissPoupWindow"},
  {Logout, "dangle xiaomi 360 Oppo VivoCcs wq tencentky honor huaweiZh huaweiEn huaweiEn2 keke", "logout", "$user $sid"},
  {Logout, KAKAO, "onPause", "", OneList},
  {Logout, "wdj", "logout"},

  {CreateRole, "dangle xiaomi 360 Oppo VivoCcs wq tencentky publicvn", "createRole", "$user $role $name $sid"},
  {EnterGame, "360", "submitGameInfo", "$user,$role,$sid,$serverName,$name,0,$level,$vip,0"},
  {EnterGame, HUAWEI, "submitGameInfo", "$user,$role,$sid,$serverName,$level,$name,none"},
  {EnterGame, "wq", "submitGameInfo", "$sid $role $name $level $sid $serverName $user $created"},
  {EnterGame, "dangle", "submitGameInfo", "$user $role $sid $serverName $name $level $vip"},
  {EnterGame, KAKAO, "adsWall", "", OneList},
  {EnterGame, "ozmi tstore", "ozmiOpenAdsWallFunction"},
  {EnterGame, "ozmi tstore nstore ozmiEx ozmiGShop", "ozmiAdsAfterLogin", "", OneList},
  {EnterGame, "ozmiios", "showPromotionAndAnnounceWebview"},
  {OpenHome, "honor huaweiZh", "queryObtainOwnedPurchases", "$nothing"},

  {UserCenter, "ozmi ozmiEx ozmiGShop tstore", "ozmiUserCenter", "$role $name $serverId $level", Vector},
  {UserCenter, "nstore", "ozmiUserCenter", "$role $name $serverId $level"},
  {UserCenter, "ozmiios", "showAccountManagerView", "zolt $sdkUser $role $name $serverId $name $serverId $vip remark", Barred},
  {CustomerService, "ozmiEx ozmiGShop", "customerService", "$serverId $serverName $sdkUser $vip $role $name zoltgp remark", OneList},
  {CustomerService, KAKAO, "customerService", "$sid $sid $sdkUser $vip $role $name remark", OneList},
  {Settings, KAKAO, "KakaoSetting", "$sid $sdkUser $role $mayWithdraw $withdrawal remark", OneList},
  {Invite, "kakao kakaoNaver kakaoTstore", "Invite", "$sid $sdkUser $role 245 remark", OneList},
  {Invite, "kakaoShop", "Invite", "$sid $sdkUser $role 395 remark", OneList},
  {Ranking, "kakao kakaoNaver kakaoTstore", "Ranking", "$sid $sdkUser $role 244 $name remark", OneList},
  {Ranking, "kakaoShop", "Ranking", "$sid $sdkUser $role 394 $name remark", OneList},

  {Pay, "Oppo wq huaweiEn huaweiEn2 dangle 360 pps VivoCcs honor huaweiZh", "payRequest", "$user $role $sid $1 pay $4"},
  {Pay, "xiaomi", "payRequest", "$user $role $sid $1 $gold*$vip*$level*$country*$name*$sid $4"},
  {Pay, "tencentky publicvn publicth keke", "pay", "$user $role $sid $1 $name"},
  {Pay, "kakao tstore olleh ozmi ozmiEx ozmiGShop", "pay", KOREAN_ORDER, Vector},
  {Pay, "kakaoNaver", "payByNaver", KOREAN_ORDER, OneList},
  {Pay, "kakaoTstore", "payByTstore", KOREAN_ORDER, OneList},
  {Pay, "kakaoShop", "payByKakaoshop", KOREAN_ORDER, OneList},
  {Pay, "uplus", "uplus_function_pay", KOREAN_ORDER, Vector},
  {Pay, "cnozmi", "cnozmi_function_pay", KOREAN_ORDER, Vector},
  {Pay, "nstore", "pay", "$sdkUser $role $serverId $name $level $1"},
  {Pay, "ozmiios", "purchase", "$2 $sdkUser $role $serverId $name $level $1", Barred},
  {Pay, "tarnbox", "tarnbox_purchase"},
  {Pay, "wdj", "pay", "$appName $3 $5 $1", Vector},
  {Pay, "anzhi", "pay", "$1 $2 1 $3 $serverId @AnzhiAppKey @AnzhiAppSecret"},
  {Products, "ozmiios", "products"},
  {ProductDetail, HUAWEI, "getProductDetail", "$1"},
  {Deliver, "honor huaweiZh", "deliverProduct", "$1 $2 $3"},
  {TopUp, "tencentky", "pay2", "$1 @TencentZone"},
  {BalanceUser, "tencentky", "ysdkUserInfo"},

  {Pause, "tencentky dangle", "pause"},
  {Pause, HUAWEI, "dismissPoupWindow"},
  {Resume, "tencentky dangle", "resume"},
  {Resume, "honor huaweiZh", "queryObtainOwnedPurchases", "$nothing"},
  {Resume, "tencentky", "intent"},
  {Activated, KAKAO, "onResume", "", OneList},
  {Activated, HUAWEI, "showPoupWindow"},
  {Activated, "ozmiios", "doactive"},
  {Invoked, "ozmiios", "browserInvoke", "$1 $2", Barred},
  {Quit, "wq Oppo 360 VivoCcs xiaomi", "quitGame", "1"},
  {Destroy, "tencentky Oppo", "destrory"},
  {Exit, "ozmiios", "exiting"},

  {Ads, WITH_PAGES, "ads"},
  {OpenUrl, WITH_PAGES, "getUrl", "$user $1 $2 $sid"},
  {Strategy, "ozmiios", "showWebViewWithURL", "$strategyPage", Barred},
  {Note, KAKAO, "showNote", "", OneList},
  {Form, KAKAO, "form", "$1", OneList},
  {UserKey, KAKAO, "UserKey", "", OneList},
  {UserInfo, KAKAO, "UserInfo", "", OneList},
  {Kind, KAKAO, "channelType", "", OneList},
};

Text listed(std::string_view key) { return ServiceManager::getValueFromAppOrGlobal(key).toText(); }

// Each getter runs when a call is made, so a row gets the role, server and level of that moment. A
// name must not be a number, because numbers select the caller's items. A getter cancels its row
// by returning Value(), as adsID does for an empty entry. "$nothing" passes an empty text, which a
// row can't write itself, since run drops empty words.
constexpr struct { std::string_view name; Value (*get)(); } VALUES[] = {
  {"nothing", []() -> Value { return ""; }},
  {"gameID", []() -> Value { return listed("gameID"); }},
  {"version", []() -> Value { return ApplicationManager::appVersionName; }},
  {"appName", []() -> Value { return ApplicationManager::appName; }},
  {"fvalue", []() -> Value { return ServiceManager::getFValue().toText(); }},
  {"adsID", [] { return listed("adsID").empty() ? Value() : Value(Value(listed("adsID")).toInt()); }},
  {"strategyPage", []() -> Value { return GameConfig::strategyAddress + GameConfig::language + "/index.html"; }},
  {"sid", []() -> Value { return SDKManager::getServerCode(); }},
  {"serverId", []() -> Value { return SDKManager::getServerID(); }},
  {"serverName", []() -> Value { return ServiceManager::getServerParmByName("serverName"); }},
  {"user", []() -> Value { return login().userID; }},
  {"sdkUser", []() -> Value { return user().id; }},
  {"mayWithdraw", []() -> Value { return user().tuotuiTimes < MOST_WITHDRAWALS ? "1" : "0"; }},
  {"withdrawal", []() -> Value { return tr("KakaoSetting.quit"); }},
  {"role", []() -> Value { return player().roleUUID.toString(); }},
  {"name", []() -> Value { return player().name; }},
  {"level", []() -> Value { return std::to_string(player().level); }},
  {"vip", []() -> Value { return std::to_string(player().vipLevel); }},
  {"gold", []() -> Value { return std::to_string(player().gold()); }},
  {"country", []() -> Value { return std::to_string(player().country); }},
  {"created", []() -> Value { return player().createTime; }},
};
// clang-format on

// Empty if a setting or a value of the service list is missing.
Value valueOf(std::string_view word, const Value::ListItems& given) {
  // Cuts a composed word at its first comma or star and handles the rest the same way:
  // "$role,$vip,0" becomes the role, a comma and the result of "$vip,0". The whole is a text, so a
  // missing part doesn't skip the call as a missing word of its own would.
  if (const std::size_t end = word.find_first_of(",*"); end != word.npos)
    return valueOf(word.substr(0, end), given).toText() + word[end] +
           valueOf(word.substr(end + 1), given).toText();
  // substr(1) throws on an empty word. run filters these out, but a composed word must not have an
  // empty part either, such as between two commas in a row.
  const std::string_view name = word.substr(1);
  if (word[0] == '@') return sdkSetting(name).empty() ? Value() : Value(sdkSetting(name));
  if (word[0] != '$') return word;
  for (const auto& value : VALUES)
    if (value.name == name) return value.get();
  // What is left must be a number counted from 1: "$3" gives given.at(2). A misspelt name such as
  // "$rol" makes std::stoul throw, and the caller's list must be long enough for the number.
  return given.at(std::stoul(Text(name)) - 1);
}

Bridge& bridge() {
  std::string_view id;
  // Runs through the whole table, so the last fitting entry counts; a channel should stand in one
  // entry only.
  for (const auto& extension : EXTENSIONS)
    if (isBuiltFor(extension.keys)) id = extension.id;
  Bridge& bridge = Bridge::of(id);
  // Reports that follow a call come through status. The test keeps onStatus from being added
  // again, as bridge runs for each function called and also for isThere.
  if (bridge.status.empty())
    bridge.status.add(&bridge, [](const Text& code, const Text& level) { onStatus(code, level); });
  return bridge;
}

// Empty if the extension is not there or each fitting row was skipped; otherwise the answer of the
// last row carried out. Several rows may fit one hook and run from top to bottom: at Resume
// tencentky gets resume and then intent, at StartUp nstore gets init before ads. Moving rows
// changes this order.
std::optional<Value> run(Hook hook, const Value::ListItems& given) {
  std::optional<Value> result;
  if (!isThere()) return result;
  for (const Row& row : ROWS) {
    if (row.hook != hook || !isBuiltFor(row.keys)) continue;
    Value::ListItems values;
    for (const Text& word : StringUtil::split(row.values, ' '))
      if (!word.empty()) values.push_back(valueOf(word, given));
    // One missing value skips just this row; the loop goes on with the next.
    if (std::ranges::none_of(values, &Value::isNone))
      result = bridge().call(row.function, row.packing, values);
  }
  return result;
}

}  // namespace

User& user() {
  // Created at first use and not deleted, so it stays valid for code that runs while static
  // objects are destroyed. "$sdkUser" and "$mayWithdraw" read it at each call.
  static auto* one = new User;
  return *one;
}

bool has(Hook hook) {
  // Looks at the table alone, not at the extension or the settings. This lets a caller tell a
  // channel without a certain page from one whose page could not be opened.
  return std::ranges::any_of(ROWS, [=](const Row& row) { return row.hook == hook && isBuiltFor(row.keys); });
}
bool isSetUp(Hook hook) {
  // A hook without a row for this channel counts as set up, because nothing is missing. Settings
  // are found as words that begin with @, so a row must not hide one inside a composed word.
  for (const Row& row : ROWS) {
    if (row.hook != hook || !isBuiltFor(row.keys)) continue;
    for (const Text& word : StringUtil::split(row.values, ' '))
      if (word.starts_with('@') && sdkSetting(word.substr(1)).empty()) return false;
  }
  return true;
}
bool isThere() { return bridge().hasContext(); }

// True means that a function was called, not that the SDK succeeded; its reports go to onStatus.
bool call(Hook hook, const Value::ListItems& given) { return run(hook, given).has_value(); }
Value ask(Hook hook) { return run(hook, {}).value_or(Value()); }

}  // namespace game::Channel
