#pragma once
#include "engine/core/types.h"

namespace game {
using namespace engine;

// Properties of the channel for which this client was built. The key is GameConfig::loginSdk; unknown keys
// are treated as channels of the operator.
class SDKType {
 public:
  static i32 getPlatformID(std::string_view key = {});
  static i32 PlatformID();    // platform id for orders and logins
  static i32 VeryListType();  // type of the recharge list
  static Text PlatformMountType();
  static Text btnVeryType();

  static bool isKaoType();
  static bool isOzIType();
  static bool isOzAType();
  static bool isOzRType();
  static bool isTxType();
  static bool isTmType() { return false; }
  static bool isKyType() { return false; }
  static bool isOppoSDK();
  static bool isFacebook();
  static bool isAndroidZhPublic();
  static bool isLumseeCN();  // the channel uses the operator's accounts

  // Properties for the login screens.
  static bool needsConsent();       // the SDK may only start after the player has accepted the privacy terms
  static bool hasUserPlatform();    // the SDK has its own accounts
  static bool isNeedSimpleLogin();  // never logs in through an SDK
  static bool isNeedDialogLogin();
  static bool hidesLoginAtStart();  // under review: the login dialog does not open automatically
  static bool hidesLoginOnReturn();
};

}  // namespace game
