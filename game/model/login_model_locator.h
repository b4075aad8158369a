#pragma once
#include <optional>

#include "framework/core/singleton_factory.h"
#include "framework/managers/model_storeable.h"

namespace game {
using namespace framework;

// The account and server for the login, and settings that are stored on the device.
class LoginModelLocator : public ModelStoreable {
 public:
  static LoginModelLocator& instance() { return SingletonFactory<LoginModelLocator>(); }
  LoginModelLocator() : ModelStoreable("loginInfo") {}

  Text userID;
  Text userName, userPassword;            // for the next login
  Text userServer;                        // address of the chosen server
  Text userServerId;                      // empty if it was chosen by address
  Text quickUserName, quickUserPassword;  // the guest account of this device
  // The game server has not confirmed yet that the guest account is bound. Its name and password are kept
  // beside the account for the next login, because its lords can still be brought along.
  bool isQuickUser = false;
  Text servers = "[]";   // serverArr as JSON
  List<Text> serverArr;  // ids or addresses of used servers, latest first
  Text cookieValue;
  Value dataEventtip, dataAdvertisement;  // lists for windows that open after the login
  Text platformUid;
  bool isThirdLogin = false;  // logged in through a store channel
  bool isHeyShellTake = false, isHaloTake = false, isMolTake = false;
  i32 isTH = 0;  // number of the regional edition
  bool isBindMail = false;
  Text bindMail, bindPassword;
  bool isMovieClear = false;
  bool isAutoSell = false;
  i32 isAutoSellSelect = 1;
  Text fbToken;
  bool isFacebook = false;
  Text appleToken;
  bool isAppleLogin = false, isTaptapLogin = false;
  Text consumes = "[]";
  bool showChatBubble = true, showSecretaryBubble = true;
  bool shanghuiPopinMain = true, shilianPopinMain = true;  // set once a day
  bool priororderPopinMain = true;
  i32 autoBattleBtnCount = 0, quickBattleBtnCount = 0, helpBattleBtnCount = 0;
  // The account with a verified real name; "none" differs from an empty user id.
  std::optional<Text> certUserId;
  bool isShowWashEffect = true;
  bool isPrayCheck = false;
  i32 selectedRoleIndex = 0;
  bool isPopOffLine = true;
  Text realName, IdNumber, phoneNum;
  Text loginModel;
  FIELDS(shanghuiPopinMain, shilianPopinMain)

  // The account for the next login. Those of other services log in with a token instead of name and password.
  void setAccount(const Text& name, const Text& password);
  bool hasToken() const { return isFacebook || isAppleLogin; }
  const Text& token() const { return isFacebook ? fbToken : appleToken; }
  bool isGuest() const;     // it is the guest account, which can be bound
  bool keepsGuest() const;  // it is another one, and the guest account is not bound yet

  // The passwords of accounts that the service has created for this device. It sends them only once.
  void keepPassword(const Text& name, const Text& password);
  Text keptPassword(const Text& name) const;  // empty if unknown

  void addServer();  // moves the current server to the start of the history
  void load(const Value& data) override;
  void save(Value& data) override;

 private:
  Text today() const;
  Value keptPasswords_ = Value::table();  // encrypted, by account name
};

inline LoginModelLocator& login() { return LoginModelLocator::instance(); }

}  // namespace game
