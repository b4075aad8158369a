#pragma once
#include <optional>

#include "game/service/sdk/sdk_type.h"

namespace game {

// The accounts of the channel that this client was built for. No channel's own library is part of this client
// yet: who asks for its login hears at once that there is none.
class SDKManager {
 public:
  static inline std::optional<Text> session;  // user, time and token of the channel's login
  static inline Text platformUid = "123456";  // for orders
  static inline Text platformToken;

  // The client's start, in this order.
  static void onCreate();  // asks for the permissions that the channel needs
  static Text getAnimationName();
  static bool isNeedDelayShowAdvice();
  static void startUp();  // the service list is there
  static bool initSDK();  // whether the channel keeps accounts of its own

  // Its way to the background, back, and out.
  static void exitAppSpecial() {}  // no channel has anything to do there
  static void onResumeSDK();
  static bool quitGameTipsSpecial() { return false; }  // whether the channel warns of the exit itself
  static void exitSdk();

  static void initGame();          // the home screen is made
  static void openGameWorldNew();  // it has opened
  static void reportKaoInfo();
  static void createRoleBefore();

  static void openKaoProtocol();
  static void loginBefore();
  static void loginSdk(const Text& extdata = {});
  static void loginTaptap();
  static void logoutSdk();
  // What every channel's login ends in.
  static void quickRegister(const Text& platformuid, const Text& platformtoken, const Text& timestamp = {});

  static bool isNeedSimpleLogin() { return SDKType::isNeedSimpleLogin(); }
  static bool isQuickUser() { return SDKType::isNeedSimpleLogin(); }
  static bool isNeedDialogLogin() { return SDKType::isNeedDialogLogin(); }
};

}  // namespace game
