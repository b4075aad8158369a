#pragma once
#include <optional>

#include "framework/core/model/model_storeable.h"
#include "framework/core/singleton_factory.h"

namespace game {
using namespace framework;

// Who logs in and where, and the small choices that outlive a run.
class LoginModelLocator : public ModelStoreable {
 public:
  static LoginModelLocator& instance() { return SingletonFactory<LoginModelLocator>(); }
  LoginModelLocator() : ModelStoreable("loginInfo") {}

  Text userID;
  Text userName, userPassword;            // of the next login
  Text userServer;                        // the chosen server's address
  Text userServerId;                      // "" when it was chosen by address
  Text quickUserName, quickUserPassword;  // the account of this device
  bool isQuickUser = false;               // that account is bound to nobody yet
  // What the guest's account is about to become, and whether the game server has been asked. They outlive a
  // lost line and the run: until the answer has come, his lord belongs to the guest.
  Text bindingName, bindingPassword;
  bool isBindingAsked = false;
  Text servers = "[]";   // serverArr as JSON
  List<Text> serverArr;  // ids or addresses of servers used, the latest first
  Text cookieValue;
  Value dataEventtip, dataAdvertisement;  // lists that wait for their windows after the login
  Text platformUid;
  bool isThirdLogin = false;  // through a channel
  bool isHeyShellTake = false, isHaloTake = false, isMolTake = false;
  i32 isTH = 0;  // the regional edition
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
  bool shanghuiPopinMain = true, shilianPopinMain = true;  // true once a day
  bool priororderPopinMain = true;
  i32 autoBattleBtnCount = 0, quickBattleBtnCount = 0, helpBattleBtnCount = 0;
  std::optional<Text> certUserId;  // who has given a real name; none is not the same as an empty userID
  bool isShowWashEffect = true;
  bool isPrayCheck = false;
  i32 selectedRoleIndex = 0;
  bool isPopOffLine = true;
  Text realName, IdNumber, phoneNum;
  Text loginModel;
  FIELDS(shanghuiPopinMain, shilianPopinMain)

  bool isGuest() const;  // plays with that account, and could bind it
  // The passwords of the accounts that the service made up on this device: it tells them only once.
  void keepPassword();                      // of the quick account
  Text passwordOf(const Text& name) const;  // empty when it is not known here

  void addServer();  // puts the current one first in the history
  void load(const Value& data) override;
  void save(Value& data) override;

 private:
  Text today() const;
  Value keptPasswords_ = Value::table();  // sealed, by name
};

}  // namespace game
