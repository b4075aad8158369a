#pragma once
#include <optional>

#include "game/common/sdk/sdk_type.h"

namespace game {

// The accounts of the channel that this client was built for. No channel's own library is part of this client
// yet: who asks for its login hears at once that there is none.
class SDKManager {
 public:
  static inline std::optional<Text> session;  // user, time and token of the channel's login
  static inline Text platformUid = "123456";  // for orders
  static inline Text platformToken;

  static bool initSDK();  // whether the channel keeps accounts of its own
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
