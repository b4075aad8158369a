#include "game/service/sdk/sdk_manager.h"

#include "framework/core/responder/n_responder.h"
#include "framework/managers/system_manager.h"
#include "game/base/game_config.h"
#include "game/base/pending.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/managers/tip_manager.h"
#include "game/component/words.h"
#include "game/constant/application_cmd.h"
#include "game/model/login_model_locator.h"
#include "game/service/account/facebook_manager.h"
#include "game/service/account/login_manager.h"

namespace game {
namespace {

bool isChannel(std::initializer_list<std::string_view> keys) {
  return std::find(keys.begin(), keys.end(), GameConfig::loginSdk) != keys.end();
}
bool isLanguage(std::string_view language) { return GameConfig::language == language; }
bool isChineseAndroid() { return isLanguage("zh_CN") && SystemManager::isAndroid(); }

// The channels that count the starts of the client, and what does it.
constexpr struct {
  std::string_view key, manager, report;
} START_REPORTS[] = {
    {"kakao", "KakaoSdkManager", "ads"},
    {"kakaoNaver", "KakaoSdkManager", "adsByNaver"},
    {"kakaoTstore", "KakaoSdkManager", "adsByTstore"},
    {"kakaoShop", "KakaoSdkManager", "adsByKakaoShop"},
    {"ozmi", "OzmiSdkManager", "ads"},
    {"ozmiEx", "OzmiExSdkManager", "ads"},
    {"ozmiGShop", "OzmiGShopSdkManager", "ads"},
    {"olleh", "OllehSdkManager", "ads"},
    {"tstore", "TstoreSdkManager", "ads"},
    {"nstore", "NstoreSdkManager", "ads"},
    {"cnozmi", "CnOzmiSdkManager", "ads"},
    {"uplus", "UplusSdkManager", "ads"},
    {"facebook", "FlurrySdkManager", "startSession"},
    {"publicen", "FlurrySdkManager", "startSession"},
};

}  // namespace

void SDKManager::onCreate() {
  if (isChannel({"ozmi"})) pending("OzmiSdkManager.PopupPermissionDialog");
  if (isChannel({"kakao", "kakaoShop", "kakaoTstore"})) pending("KakaoSdkManager.PopupPermissionDialog");
  if (isChannel({"tstore"})) pending("TstoreSdkManager.PopupPermissionDialog");
  if (isChannel({"ozmiios"})) pending("OzmiIOSSdkManager.PopupPermissionDialog");
}

Text SDKManager::getAnimationName() {
  if (SDKType::isKaoType()) return "LoadingAni.kakao2";
  return "LoadingAni." + (isChannel({"dangle"}) ? "dangle" : GameConfig::language);
}

bool SDKManager::isNeedDelayShowAdvice() { return isChannel({"airkr"}); }

void SDKManager::startUp() {
  static bool haveStarUp = false;
  if (std::exchange(haveStarUp, true)) return;
  for (const auto& [key, manager, report] : START_REPORTS)
    if (isChannel({key})) pending(Text(manager).append(".").append(report));
  if (isChannel({"facebook", "publicen"})) pending("FlurrySdkManager.logFlurryEvent", {"startUpEvent"});

  bool isEnglish = isLanguage("en_US") && !isChannel({"huaweiEn", "huaweiEn2"});
  if (isEnglish || isLanguage("zh_TW") || isLanguage("vi_VN") || isLanguage("th_TH"))
    FacebookManager::getInstance().ads();
  if (isEnglish) pending("ChartBoostSdkManager.initAD");
  if (isChineseAndroid()) pending("RalManager.init");
  if (isLanguage("zh_TW") && SystemManager::isIOS()) pending("SDk113Manager.init");
  if (isLanguage("zh_TW") && SystemManager::isAndroid()) pending("EventTracking.init");
  pending("ReyunManager.init");
  pending("AndTalkingDataManager.init");
  pending("WxManager.init");
  static auto* consent = new Owner;
  NResponder::add(ApplicationCMD::USER_HAS_ARGEE_PRIVACY, consent,
                  [] { pending("PlatformSDKManager.initSDKAfterUserHasArgeePrivacy"); });
}

void SDKManager::onResumeSDK() {
  if (isLanguage("en_US") && !isChannel({"huaweiEn", "huaweiEn2"})) pending("ChartBoostSdkManager.initAD");
  if (isLanguage("zh_TW") && SystemManager::isIOS()) pending("SDk113Manager.init");
  if (SDKType::isKaoType()) pending("KakaoSdkManager.onResume");
  if (isChannel({"honor", "huaweiZh", "huaweiEn", "huaweiEn2"})) pending("PlatformSDKManager.showPoupWindow");
}

void SDKManager::exitSdk() {
  // Theirs ends the client when the player has confirmed; without it the client ends here.
  if (isChannel({"wq", "Oppo", "360", "VivoCcs", "xiaomi"})) pending("PlatformSDKManager.quitGame");
  SystemManager::exit();
  if (isChineseAndroid()) pending("RalManager.logout");
}

void SDKManager::initGame() { pending("PlatformSDKManager.initGame"); }
void SDKManager::openGameWorldNew() { pending("PlatformSDKManager.openGameWorldNew"); }
void SDKManager::reportKaoInfo() {
  if (SDKType::isKaoType()) pending("KakaoSdkManager.reportKakaoInfo");
}
void SDKManager::createRoleBefore() { pending("EventTracking.creatRoleEvent", {"0"}); }

bool SDKManager::initSDK() {
  static bool isStarted = false;
  if (std::exchange(isStarted, true)) return LoginManager::haveUserPlatform;
  if (!SDKType::isNeedSimpleLogin()) pending("PlatformSDKManager.init");
  return SDKType::hasUserPlatform();
}

void SDKManager::openKaoProtocol() {
  if (SDKType::isKaoType()) pending("KakaoSdkManager.openProtocol");
}

void SDKManager::loginBefore() {
  if (GameConfig::loginSdk == "facebook" || GameConfig::loginSdk == "publicen")
    pending("FlurrySdkManager.logFlurryEvent", {"loginEvent"});
}

static void answerNotAvailable() {
  ScreenManager::setLoadingState(false);
  TipManager::bubble(tr("login.tipNoChannel"));
}

void SDKManager::loginSdk(const Text& extdata) {
  if (SDKType::isFacebook()) {
    ScreenManager::setLoadingState(true);
    return FacebookManager::getInstance().loginFacebook();
  }
  pending("PlatformSDKManager.login", {extdata});
  answerNotAvailable();
}

void SDKManager::loginTaptap() {
  pending("TaptapSdkManager.login");
  answerNotAvailable();
}

void SDKManager::logoutSdk() {
  pending("PlatformSDKManager.logout");
  if (SDKType::isFacebook()) FacebookManager::getInstance().logoutFacebook();
}

void SDKManager::quickRegister(const Text& platformuid, const Text& platformtoken, const Text& timestamp) {
  platformUid = platformuid;
  platformToken = platformtoken;
  session = platformuid + "," + timestamp + "," + platformtoken;
  auto& login = LoginModelLocator::instance();
  login.isThirdLogin = true;
  login.platformUid =
      (GameConfig::language == "ko_KR" ? "ozmiios" : GameConfig::loginSdk) + "_" + platformuid;
  LoginManager::quickUserRegister(login.platformUid);
}

}  // namespace game
