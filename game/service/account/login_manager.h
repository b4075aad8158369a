#pragma once
#include <optional>

#include "engine/core/loop.h"
#include "engine/net/load.h"
#include "framework/core/model/long.h"
#include "game/base/application_manager.h"
#include "game/net/extra.h"

namespace game {
using namespace framework;

// Logs the player in. account_requests.cpp contains the requests to the operator's account service,
// login_manager.cpp the login to the game server.
class LoginManager {
 public:
  // Device data for requests, set when a login screen opens.
  static inline Text device = "0";      // "pc", "winphone", "ios" or "android"
  static inline Text deviceType = "0";  // as a number: 1 PC, 2 Android, 3 iOS, 4 steamTw
  static inline Text deviceVersion = "0", deviceOSVersion = "0";
  static inline Text& deviceModel = ApplicationManager::deviceModel;
  static inline Text deviceUdid = "0", deviceMac = "0", deviceIdfa = "-1", ip;
  static void initLoginData(std::function<void()> comfunc = {});

  static inline bool haveUserPlatform = true;  // the channel has its own accounts
  static inline bool needBackToLogin = false;  // for the account dialogs
  static inline std::optional<Text> cookie_token;
  static inline Text governmentcheckURLroot;  // the relay for checking real names with the authorities
  static inline Text changedUserName, changedPassword;  // of the last password change

  // ---- accounts

  static void startReport();
  static void quickUserRegister(const Text& platformuid = {});
  // created() replaces the default action, which is to log in or to bind the guest account.
  static void createAccount(const Text& thename, const Text& thepass);
  template <class O, class F>
  static void createAccount(const Text& thename, const Text& thepass, O* owner, F created) {
    registerAccount(thename, thepass, *owner, ownedCallable<void>(owner, std::move(created)));
  }
  // Checks whether a name is available. checked(Text problem, bool isTaken) gets the message for the player,
  // or an empty text if it is. Only the latest check calls back.
  template <class O, class F>
  static void checkUserName(const Text& thename, O* owner, F checked) {
    checkName(thename, *owner, ownedCallable<void, const Text&, bool>(owner, std::move(checked)));
  }
  static void changePassword(const Text& username, const Text& oldpw, const Text& newpw);
  static void changeUserStatus();  // requests the deletion of the account
  static void checkIDAndName(const Text& realname, const Text& idcard);
  static void checkIDAndNameForGovernment(const Text& realname, const Text& idcard);
  static void loginByFacebookAccount(const Text& fbid, const Text& fbtoken);
  static void loginByAppleAccount(const Text& apid, const Text& aptoken);
  static void loginByTaptapAccount(const Text& uid);
  static void toShowOperate(const Text& title, const Text& info);  // sends a report to the operator
  static void reportErrorLog();
  static void sendZoltQd();

  // ---- the game server

  // True if the account is a guest account that is not bound to a name yet.
  static bool isQuickUser();
  static bool isNoAccountQuickUser();  // on any channel
  static Text accountName();           // of the stored account, as the player knows it
  // Reminds guests to bind their account before calling back; calls back at once for others.
  static void checkQuickUser(const Text& titletip, std::function<void()> calback = {});
  static bool hasServer();  // reminds the player to select a server if there is none
  static void doLogin(bool iscookielogin = false);
  static void hideLoading();
  static void refuse(const Text& why);  // tells why a login has failed; a guest can register instead

  // Logs in with the stored account or, while the guest is playing, binds him to it.
  static void useAccount();
  static bool isBinding();    // whether useAccount() would bind
  static void bindAccount();  // binds the guest to the stored account
  static void bindAccountResult(i8 success, const Text& message);
  static void onNoLords();  // called when the account has none: offers to bring along those of the guest

  static void toDoUpdate(bool isforce = true);
  static void doUpdate();

  // ---- real-name certification after entering the game

  static inline bool needCertificate = false, forceCertificate = false;
  static inline bool haceCancelCert = false;  // declined since the last login
  static void doCertificate();
  static void certCallback(bool isCertified);
  static void backCertificate();
  // Opens the operator's page, or the client's own dialog if the service list contains "realNameCheck":
  // "ZXBIDENTIFICATION" checks with the authorities, other values with the account service.
  static void gotoCertificate();

 private:
  static void logIn();          // with the stored account
  static void fetchGuest();     // logs in as the guest to bind him to the stored account
  static void askForAddress();  // requests the address of the selected game server
  static void onServerConfig(Answer& answer);
  static void startLogin();
  static void onLoggedIn(const Text& uid);
  static void registerAccount(const Text& thename, const Text& thepass, Owner& owner,
                              std::function<void()> created);
  static void checkName(const Text& thename, Owner& owner, std::function<void(const Text&, bool)> checked);
  static inline bool isCookieLogin = false, isForceUpdate = false;
  // What becomes of the guest if the stored account has no lords. Each login begins with Offered.
  enum class Guest : u8 { Offered, Fetched, Left };
  static inline Guest guest = Guest::Offered;
  static inline Text bindUserID;  // the id of the stored account while the guest plays
};

}  // namespace game
