#pragma once
#include <optional>

#include "framework/core/responder/n_responder.h"
#include "game/service/sdk/sdk_type.h"

namespace game {

// The door to the SDK of the channel that this client was built for. No store's library is part of the
// client: where its extension is missing, who asks for a login or a payment hears at once that there is none.
class SDKManager {
 public:
  static inline std::optional<Text> session;  // user, time and token of the channel's login
  static inline Text platformUid = "123456";  // for orders
  static inline Text platformToken;

  // The client's start, in this order.
  static void onCreate();  // asks for the permissions that the channel needs
  static Text getAnimationName();
  static bool isNeedDelayShowAdvice();
  static bool needHideArgeeDesc();
  static inline bool haveStarUp = false, haveInit = false;
  static void startUp();  // the service list is there
  static bool initSDK();  // whether the channel keeps accounts of its own

  // Its way to the background, back, and out.
  static void onPauseSDK();
  static void onResumeSDK();
  static bool quitGameTipsSpecial() { return false; }  // whether the channel warns of the exit itself
  static void exitSdk();
  static void onExit();  // the last thing, however the client ends

  static void createRoleBefore();
  static void openGameWorldNew();  // the home screen has opened
  static void reportKaoInfo();

  // A button is turned off while an address, id or key that it needs is empty in media/gameConfig.xml.
  static bool isLoginSetUp();
  static bool isTaptapSetUp();
  static bool isPaymentSetUp();
  static bool isTopUpSetUp();

  static void openKaoProtocol();
  static void loginBefore();
  static void loginSdk(const Text& extdata = {});
  static void loginTaptap();
  static inline Text Unionid;  // of the TapTap account that has logged in
  static void logoutSdk();
  // What the login of a publisher's SDK ends in.
  static void quickRegister(const Text& platformuid, const Text& platformtoken, const Text& timestamp = {});

  // Before every request for an order: who pays it. The answer goes that way, and no other.
  enum class Route : u8 { Channel, HeyShell, Halo, Mol, Caller };
  static void routeOrder(Route route);
  static constexpr framework::Action<Text, Text> CALLERS_ORDER{"SDKManager_CALLERS_ORDER"};  // id and token
  static void requestOrderID();                                                              // for MOL
  static void takeOrder(const Text& orderID, const Text& token);
  static bool isPlatformSDK();  // the recharge screen shows the SDK's own panel
  static void getProductDetail(const Text& productNos);
  static void deliverProduct(const Text& purchase, const Text& signature, const Text& extra);
  static void ysdkVery(const Text& value = {});
  static Text ysdkUserInfo();

  // The channel's own pages.
  static void userCenter();
  static void serviceHandler();
  static void openKaoSetting();
  static void onKaoInvateHandler();
  static void onKaoRewardHandler();
  static void kakaoSdkTuotuiTimes(i32 times);

  // Of the chosen server; "1" without one.
  static Text getServerID();
  static Text getServerCode();

  static bool isNeedSimpleLogin() { return SDKType::isNeedSimpleLogin(); }
  static bool isQuickUser() { return SDKType::isNeedSimpleLogin(); }
  static bool isNeedDialogLogin() { return SDKType::isNeedDialogLogin(); }
};

}  // namespace game
