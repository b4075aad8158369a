/*
 * Drives Facebook's native extension and passes the resulting account to LoginManager. The
 * extension is opened and initialised on first use: loginFacebook() and ads() hand themselves to
 * prepare(), which runs them again after "init" has answered. A login then ends in useToken(),
 * either directly with an existing token or after the player has agreed.
 */
#include "game/service/account/facebook_manager.h"

#include "framework/logger/log.h"
#include "framework/managers/system_manager.h"
#include "game/base/words.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/managers/tip_manager.h"
#include "game/model/login_model_locator.h"
#include "game/service/account/login_manager.h"

namespace game {

Value FacebookManager::call(std::string_view function, const Value::ListItems& arguments) {
  return library_->call(function, arguments);
}

// Returns true as soon as the request is sent; then() runs only after the answer.
bool FacebookManager::prepare(void (FacebookManager::*then)()) {
  if (!library_) library_ = Extension::open(LIBRARY);
  if (!library_) return false;
  library_->ask("init", {""}, [this, then](const Value::ListItems&) {
    // Set before then() runs, otherwise loginFacebook() and ads() would call prepare() again
    // without end.
    isInitialized_ = true;
    setUp();
    (this->*then)();
  });
  return true;
}

void FacebookManager::setUp() {
  call("setDefaultShareDialogMode", {"automatic"});
  call("setLoginBehavior", {SystemManager::isIOS() ? "native" : "nativeWithFallback"});
  call("setDefaultAudience", {"friends"});
}

void FacebookManager::loginFacebook() {
  if (!isInitialized_) {
    Log::log(this, "Facebook 没有初始化 ...");
    // The indicator is hidden in both cases, whether the extension is missing or still has to
    // initialise.
    ScreenManager::setLoadingState(false);
    if (!prepare(&FacebookManager::loginFacebook)) TipManager::bubble(tr("login.tipNoChannel"));
    return;
  }
  Log::log(this, "开始登陆Facebook ...");
  if (!call("getAccessToken").isNone()) {
    Log::log(this, "已经登陆过了直接获取Facebook id");
    return useToken();
  }
  library_->ask("logInWithReadPermissions", {Value::list()}, [this](const Value::ListItems& answer) {
    // Reads a field missing from a short answer as an empty value.
    auto field = [&](std::size_t at) { return at < answer.size() ? answer[at] : Value(); };
    bool isDone = field(0).toBool(), isCancelled = field(1).toBool();
    Log::log(this, "logInWithReadPermissions success:", isDone, " userCancelled:", isCancelled,
             " error:", field(2).toText());
    if (isDone)
      useToken();
    else
      ScreenManager::setLoadingState(false);
  });
}

void FacebookManager::useToken() {
  const Value access = call("getAccessToken");
  const Text userId = access["userID"].toText();
  login().platformUid = userId;
  Log::fatal(this, "使用facebook账号登陆 facebook userID->" + userId);
  LoginManager::loginByFacebookAccount(userId, access["tokenString"].toText());
}

void FacebookManager::logoutFacebook() {
  if (!isInitialized_) return;
  Log::log(this, "登出 facebook.");
  call("logOut");
}

void FacebookManager::ads() {
  // Unlike a login, a missing extension is ignored silently here.
  if (!isInitialized_) return void(prepare(&FacebookManager::ads));
  Log::log(this, "Getting mobile ad id...");
  call("logEvent", {"activatedApp"});
}

}  // namespace game
