#pragma once
#include <optional>

#include "framework/core/model/model_storeable.h"
#include "framework/core/singleton_factory.h"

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
  bool isQuickUser = false;               // the guest account is not bound to an e-mail or name yet
  // The account that the guest is being bound to. Stored until the game server has confirmed the binding,
  // also after a lost connection or restart, because until then the lord still belongs to the guest account.
  Text bindingName, bindingPassword;
  bool isBindingAsked = false;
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
  std::optional<Text>
      certUserId;  // the account with a verified real name; "none" differs from an empty user id
  bool isShowWashEffect = true;
  bool isPrayCheck = false;
  i32 selectedRoleIndex = 0;
  bool isPopOffLine = true;
  Text realName, IdNumber, phoneNum;
  Text loginModel;
  FIELDS(shanghuiPopinMain, shilianPopinMain)

  bool isGuest() const;  // logged in with the guest account, which can be bound
  // Stores the passwords of accounts that the service has created for this device, because it sends them only
  // once.
  void keepPassword();                      // of the guest account
  Text passwordOf(const Text& name) const;  // empty if unknown

  void addServer();  // moves the current server to the start of the history
  void load(const Value& data) override;
  void save(Value& data) override;

 private:
  Text today() const;
  Value keptPasswords_ = Value::table();  // encrypted, by account name
};

}  // namespace game
