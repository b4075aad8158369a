#pragma once
#include <optional>

#include "engine/core/loop.h"
#include "engine/net/load.h"
#include "framework/net/socket/long.h"
#include "game/base/application_manager.h"
#include "game/net/extra.h"

namespace game {
using namespace framework;

// Carries the player from an account and a server into the game. The accounts are kept by a web service of
// the operator (account_requests.cpp), the game by the server that the player chose (login_manager.cpp).
class LoginManager {
 public:
  // The device, as every request names it; filled when a login screen opens.
  static inline Text device = "0";      // "pc", "winphone", "ios" or "android"
  static inline Text deviceType = "0";  // the same as a number: 1 PC, 2 Android, 3 iOS, 4 steamTw
  static inline Text deviceVersion = "0", deviceOSVersion = "0";
  static inline Text& deviceModel = ApplicationManager::deviceModel;
  static inline Text deviceUdid = "0", deviceMac = "0", deviceIdfa = "-1", ip;
  static void initLoginData(std::function<void()> comfunc = {});

  static inline bool haveUserPlatform = true;  // the channel keeps accounts of its own
  static inline bool needBackToLogin = false;  // for the account dialogs
  static inline std::optional<Text> cookie_token;
  static inline Text governmentcheckURLroot;  // of the relay that asks the authorities about real names
  static inline Text changedUserName, changedPassword;  // of the last change of a password

  // ---- accounts

  static void startReport();
  static void quickUserRegister(const Text& platformuid = {});
  // created() in place of what follows otherwise: the login, or the binding of a quick account.
  static void createAccount(const Text& thename, const Text& thepass);
  template <class O, class F>
  static void createAccount(const Text& thename, const Text& thepass, O* owner, F created) {
    registerAccount(thename, thepass, *owner, ownedCallable<void>(owner, std::move(created)));
  }
  // checked(Text problem, bool isTaken): what to tell the player, or nothing when the name is free. Only the
  // latest check is answered.
  template <class O, class F>
  static void checkUserName(const Text& thename, O* owner, F checked) {
    checkName(thename, *owner, ownedCallable<void, const Text&, bool>(owner, std::move(checked)));
  }
  static void changePassword(const Text& username, const Text& oldpw, const Text& newpw);
  static void changeUserStatus();  // asks for the account to be closed
  static void checkIDAndName(const Text& realname, const Text& idcard);
  static void checkIDAndNameForGovernment(const Text& realname, const Text& idcard);
  static void loginByFacebookAccount(const Text& fbid, const Text& fbtoken);
  static void loginByAppleAccount(const Text& apid, const Text& aptoken);
  static void loginByTaptapAccount(const Text& uid);
  static void toShowOperate(const Text& title, const Text& info);  // a report to the operator
  static void reportErrorLog();
  static void sendZoltQd();

  // ---- the game server

  // Whether the account is still the device's own, which nobody could use elsewhere.
  static bool isQuickUser();
  static bool isNoAccountQuickUser();  // on any channel
  // Reminds a quick user to bind the account before calback; everybody else goes on at once.
  static void checkQuickUser(const Text& titletip, std::function<void()> calback = {});
  static bool hasServer();  // reminds the player to choose one
  static void doLogin(bool iscookielogin = false);
  static void hideLoading();
  static inline Text bindUserName, bindPassword;  // what a quick account is to become
  static inline Text bindUserID;                  // its id, if it was registered for that
  static void bindAccount();
  static void bindAccountResult(i8 success, const Text& message);
  // The same from wherever the player is: on the login screen the guest logs in first, so that his lord goes
  // along. What a lost line interrupts goes on with the guest's next login.
  static void bindGuest(const Text& name, const Text& password);
  // Before another account takes the guest's place, who could not be reached again: asks whether to bind him.
  static void replaceGuest(const Text& name, const Text& password, std::function<void()> logIn);
  // A guest who has no login or no lords any more was bound when the line broke before the answer. His new
  // account logs in then; false: he was not.
  static bool followBoundGuest();
  static void onLords();  // the account that logs in has some

  static void toDoUpdate(bool isforce = true);
  static void doUpdate();

  // ---- the real-name certification, asked for when the player has entered the game

  static inline bool needCertificate = false, forceCertificate = false;
  static inline bool haceCancelCert = false;  // declined since the last login
  static void doCertificate();
  static void certCallback(bool isCertified);
  static void backCertificate();
  // Leads to the operator's page, or to the client's own dialog when the service list has a "realNameCheck":
  // "ZXBIDENTIFICATION" asks the authorities, any other value the account service.
  static void gotoCertificate();

 private:
  static void askForAddress();  // of the game server that the player chose
  static void goOnBinding();
  static void endBinding();
  static void onServerConfig(Answer& answer);
  static void startLogin();
  static void onLoggedIn(const Text& uid);
  static void onEntered();
  static void registerAccount(const Text& thename, const Text& thepass, Owner& owner,
                              std::function<void()> created);
  static void checkName(const Text& thename, Owner& owner, std::function<void(const Text&, bool)> checked);
  static inline bool isCookieLogin = false, isForceUpdate = false;
};

}  // namespace game
