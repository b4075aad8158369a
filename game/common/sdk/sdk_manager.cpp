/*
 * Routes login and logout by the type of the channel. Facebook goes to FacebookManager; other
 * logins are handed to pending(), and the player is told that the channel is not available.
 * quickRegister() stores the account's identity and then starts the registration through
 * LoginManager.
 */
#include "game/common/sdk/sdk_manager.h"

#include "game/common/game_config.h"
#include "game/common/managers/screen_manager.h"
#include "game/common/managers/tip_manager.h"
#include "game/common/model/login_model_locator.h"
#include "game/common/pending.h"
#include "game/component/words.h"
#include "game/module/login/facebook_manager.h"
#include "game/module/login/login_manager.h"

namespace game {

bool SDKManager::initSDK() {
  static bool isStarted = false;
  // Only the first call gets past this line; later calls answer with
  // LoginManager::haveUserPlatform instead of asking SDKType.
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
    // Returns with the loading state still on, whereas the path below ends it in
    // answerNotAvailable().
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
  // User 7, time 99 and token abc give "7,99,abc"; without a timestamp the middle part stays
  // empty, as in "7,,abc".
  session = platformuid + "," + timestamp + "," + platformtoken;
  auto& login = LoginModelLocator::instance();
  login.isThirdLogin = true;
  // User 7 becomes "facebook_7" if loginSdk is "facebook", but in Korean the prefix is fixed.
  // SDKManager::platformUid keeps the bare ID.
  login.platformUid =
      (GameConfig::language == "ko_KR" ? "ozmiios" : GameConfig::loginSdk) + "_" + platformuid;
  LoginManager::quickUserRegister(login.platformUid);
}

}  // namespace game
