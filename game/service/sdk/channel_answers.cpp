#include "engine/codec/json.h"
#include "engine/store/local_store.h"
#include "engine/store/secrets.h"
#include "engine/text/markup.h"
#include "framework/logger/log.h"
#include "framework/managers/system_manager.h"
#include "framework/util/string_util.h"
#include "game/base/game_config.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/managers/tip_manager.h"
#include "game/constant/application_cmd.h"
#include "game/model/login_model_locator.h"
#include "game/net/message/charge.h"
#include "game/net/message/kakao.h"
#include "game/service/account/bind_mail_manager.h"
#include "game/service/account/login_manager.h"
#include "game/service/message_manager.h"
#include "game/service/sdk/channel.h"
#include "game/service/sdk/sdk_manager.h"

namespace game::Channel {
namespace {

Value json(const Text& level) {
  std::optional<Value> parsed = parseJson(level);
  if (!parsed) Log::error(classOf<SDKManager>, "a status that is no JSON");
  return parsed.value_or(Value());
}

Text piece(const Text& text, char separator, std::size_t index) {
  const List<Text> pieces = StringUtil::split(text, separator);
  return index < pieces.size() ? pieces[index] : Text();
}

void endWaiting() {
  waitForLogin().endAll();
  ScreenManager::setLoadingState(false);
}

// ---- logins with a token that the game server verifies

void onToken(const Text& level) {
  endWaiting();
  const Text token = piece(level, ':', 0);
  if (token.empty()) return;
  LoginManager::cookie_token = login().userID = token;
  if (!BindMailManager::checkBindMail()) LoginManager::doLogin(true);
  call(Hook::ShowButton);
}

void store(std::string_view name, Value data) {
  const auto store = LocalStore::open(name);
  store->data = std::move(data);
  SystemManager::keep(store);
}

void onKeptToken(const Text& level, std::string_view storeName, const char* key) {
  onToken(level);
  const Text token = piece(level, ':', 0);
  if (!token.empty()) store(storeName, Value::table({{key, Secrets::seal(token)}}));
}

void returnToLogin() {
  MessageManager::instance().logout();
  call(Hook::HideButton);
}

void onLogout(const Text&) {
  returnToLogin();
  for (const char* name : {"wxConfig", "qqConfig"}) store(name, Value::table());
}

void onQuit(const Text& level) {
  const bool isConfirmed = isBuiltFor("360")       ? json(piece(level, '-', 1))["which"].toText() == "2"
                           : isBuiltFor("VivoCcs") ? level == "ok:"
                                                   : true;
  if (isConfirmed) SystemManager::exit();
}

void onProductDetail(const Text& level) {
  if (piece(level, '=', 0) == "result")
    NResponder::dispatch(ApplicationCMD::HUAWEI_EN_PRODUCT_DETAIL, piece(level, '=', 1));
}

void onBought(const Text& level) {
  const Value purchase = json(level);
  if (!purchase.has("inAppPurchaseDataStr")) return;
  const Text data = purchase["inAppPurchaseDataStr"].toText();
  const Text signature = purchase["inAppPurchaseDataSignature"].toText();
  if (isBuiltFor("huaweiZh")) ChargeCGMessage::CG_HUAWEI_VERIFY_CHECK(data, signature);
  if (isBuiltFor("honor")) ChargeCGMessage::CG_HONOR_VERIFY_CHECK(data, signature);
}

// ---- logins that continue with the operator's quick registration

// Requires an id, because otherwise all players would share an account.
void join(const Value& answer, const char* idKey, const char* signKey) {
  const Text id = answer[idKey].toText();
  if (id.empty()) return;
  user().id = id;
  user().kakaoId = answer["thirdPlateId"].toText();
  user().timestamp = answer["timestamp"].toText();
  user().sign = answer[signKey].toText();
  SDKManager::quickRegister(id, user().sign, user().timestamp);
}

void onTagged(const Text& level, std::string_view success, std::string_view failure) {
  endWaiting();
  if (level == "Login 返回") return;
  const Value answer = json(level);
  if (answer["tag"] == success) join(answer, "userId", "sign");
  if (answer["tag"] == failure) Log::error(classOf<SDKManager>, answer["msg"].toText());
}

void onStoreLogin(const Text& level) { onTagged(level, "登陆成功", "登陆失败"); }

void onNstoreLogin(const Text& level) {
  endWaiting();
  if (level.empty()) return Log::log(classOf<SDKManager>, "the login has failed");
  const Value answer = json(level);
  join(Value::table({{"userid", answer["userid"]}, {"sign", answer["sign"]}}), "userid", "sign");
}

void onWdjLogin(const Text& level) {
  endWaiting();
  const Value answer = json(level);
  join(Value::table({{"uid", answer["uid"]}, {"token", answer["token"]}}), "uid", "token");
}

void onIosLogin(const Text& level) {
  endWaiting();
  const Value answer = json(level);
  user().id = answer["userid"].toText();
  if (!answer["sign"].toText().empty() && !answer["timestamp"].toText().empty())
    join(answer, "userid", "sign");
}

void onProducts(const Text& level) {
  const Value products = json(level);
  user().products = products.isList() ? products : Value();
  if (products.isList()) NResponder::dispatch(ApplicationCMD::PRODUCTS_REC_SUCC);
}

void onShared(const Text& level) {
  if (const Value answer = json(level); answer.has("message"))
    TipManager::bubble(quotedMarkup(answer["message"].toText()));
}

void onLeftInUserCenter(const Text&) {
  MessageManager::instance().logout();
  SDKManager::logoutSdk();
}

// ---- Kakao pages

void leaveKakao() {
  store("KoreaOpenProtocol", Value::table({{"args", "false"}}));
  SystemManager::exit();
}

void onKakaoPage(const Text& level, std::string_view tag, void (*then)()) {
  if (json(level)["tag"] == tag) then();
}
void claimPrize() { KakaoCGMessage::CG_GET_KAKAO_PRIZE(); }

const AlwaysHears withdrawn{KakaoGCMessage::GC_GET_TUO_TUI, [] {
                              if (isBuiltFor(KAKAO)) leaveKakao();
                            }};
const AlwaysHears withdrawals{KakaoGCMessage::GC_KAKAO_TUOTUI_TIMES,
                              [](const auto& reply) { SDKManager::kakaoSdkTuotuiTimes(reply.times); }};

// clang-format off
constexpr struct { std::string_view keys, code; void (*react)(const Text& level); } REACTIONS[] = {
  {GENERIC, "Starts", [](const Text&) { call(Hook::Started); }},
  {GENERIC, "OnInit", [](const Text&) { call(Hook::Initialised); }},
  {GENERIC, "OnLogin", onToken},
  {GENERIC, "OnNewIntent", [](const Text& level) { onKeptToken(level, "wxConfig", "wx_cookie_token"); }},
  {GENERIC, "OnLoginByqq", [](const Text& level) { onKeptToken(level, "qqConfig", "qq_cookie_token"); }},
  {GENERIC, "switchAccountResult", [](const Text&) { returnToLogin(); }},
  {GENERIC, "OnLogout", onLogout},
  {GENERIC, "QuitGame", onQuit},
  {GENERIC, "OnPay2", [](const Text&) { NResponder::dispatch(ApplicationCMD::YSDK_ON_PLAY2, ""); }},
  {GENERIC, "productDetailResult", onProductDetail},
  {GENERIC, "BuySuccessResult", onBought},

  {KAKAO, "KoreaLogin", [](const Text& level) { onTagged(level, "loginSuccess", "loginError"); }},
  {KAKAO, "KoreaOpenProtocol", [](const Text& level) { onKakaoPage(level, "CancelOzmiProtocol", SystemManager::exit); }},
  {KAKAO, "KoreaInvite", [](const Text& level) { onKakaoPage(level, "OnInviteViewClose", claimPrize); }},
  {KAKAO, "KoreaRanking", [](const Text& level) { onKakaoPage(level, "OnRankingViewClose", claimPrize); }},
  {KAKAO, "KoreaKakaoSetting", [](const Text& level) { onKakaoPage(level, "disconnectSuccess", [] { KakaoCGMessage::CG_TUO_TUI(); }); }},
  {KAKAO, "KoreaKakaoSetting", [](const Text& level) { onKakaoPage(level, "loginOutSuccess", leaveKakao); }},

  {"tstore olleh ozmi ozmiEx ozmiGShop", "KoreaLogin", onStoreLogin},
  {"cnozmi", "CnOzmiLogin", onStoreLogin},
  {"uplus", "UplusLogin", [](const Text& level) { onTagged(level, "login_sucess", "login_fail"); }},
  {"nstore", "onLogin", onNstoreLogin},
  {"wdj", "wdj_login_sucess", onWdjLogin},
  {"tstore nstore ozmi ozmiEx ozmiGShop", "OzmiUserCenterFunction", onLeftInUserCenter},

  {"ozmiios", "userInfo", onIosLogin},
  {"ozmiios", "products", onProducts},
  {"ozmiios", "share", onShared},
  {"ozmiios", "logout", onLeftInUserCenter},
};
// clang-format on

}  // namespace

Owner& waitForLogin() {
  static auto* owner = new Owner;
  return *owner;
}

void onStatus(const Text& code, const Text& level) {
  for (const auto& reaction : REACTIONS)
    if (reaction.code == code && isBuiltFor(reaction.keys)) reaction.react(level);
}

}  // namespace game::Channel
