#pragma once
#include "engine/core/types.h"

namespace game {
using namespace engine;

// What follows from the channel that this client was built for. The key is GameConfig::loginSdk; one that the
// table lacks counts as a channel of the operator's own.
class SDKType {
 public:
  static i32 getPlatformID(std::string_view key = {});
  static i32 PlatformID();    // of this build, as orders and logins name it
  static i32 VeryListType();  // the recharge list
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
  static bool isLumseeCN();  // the operator's own accounts stand behind the channel

  // What the login screens ask the table about this build.
  static bool needsConsent();       // its SDK starts when the player has agreed to the privacy terms
  static bool hasUserPlatform();    // its SDK keeps accounts of its own
  static bool isNeedSimpleLogin();  // never logs in through an SDK
  static bool isNeedDialogLogin();
  static bool hidesLoginAtStart();  // under review, the login dialog does not open by itself
  static bool hidesLoginOnReturn();
};

}  // namespace game
