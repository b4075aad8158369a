#pragma once
#include <optional>

#include "framework/core/responder/n_responder.h"
#include "game/service/sdk/sdk_type.h"

namespace game {

// The interface to the SDK of the channel for which this client was built. The client does not include any
// store's library; if the extension is missing, requests for a login or a payment fail at once.
class SDKManager {
 public:
  static inline std::optional<Text> session;  // user, time and token of the channel's login
  static inline Text platformUid = "123456";  // used in orders
  static inline Text platformToken;

  // Called during the client's start, in this order.
  static void onCreate();  // requests the permissions that the channel needs
  static Text getAnimationName();
  static bool isNeedDelayShowAdvice();
  static bool needHideArgeeDesc();
  static inline bool haveStarUp = false, haveInit = false;
  static void startUp();  // the service list is available
  static bool initSDK();  // returns whether the channel has its own accounts

  // Called when the client enters the background, returns, and exits.
  static void onPauseSDK();
  static void onResumeSDK();
  static bool quitGameTipsSpecial() { return false; }  // whether the channel asks for confirmation itself
  static void exitSdk();
  static void onExit();  // called last in any case

  static void createRoleBefore();
  static void openGameWorldNew();  // called when the home screen has opened
  static void reportKaoInfo();

  // A button is disabled if an address, id or key that it needs is empty in media/gameConfig.xml.
  static bool isLoginSetUp();
  static bool isTaptapSetUp();
  static bool isPaymentSetUp();
  static bool isTopUpSetUp();

  static void openKaoProtocol();
  static void loginBefore();
  static void loginSdk(const Text& extdata = {});
  static void loginTaptap();
  static inline Text Unionid;  // of the logged-in TapTap account
  static void logoutSdk();
  // Completes the login of a publisher's SDK.
  static void quickRegister(const Text& platformuid, const Text& platformtoken, const Text& timestamp = {});

  // Set before each order request: who handles the payment. Only that one receives the reply. The token is "0"
  // for orders without an amount.
  enum class Route : u8 { Channel, HeyShell, Halo, Mol, Caller };
  static void routeOrder(Route route, const Text& token = "0");
  // Order id and token.
  static constexpr framework::Action<Text, Text> CALLERS_ORDER{"SDKManager_CALLERS_ORDER"};
  static void requestOrderID();  // for MOL
  static void takeOrder(const Text& orderID, const Text& token);
  static bool isPlatformSDK();  // true: the recharge screen shows the SDK's own panel
  static void getProductDetail(const Text& productNos);
  static void deliverProduct(const Text& purchase, const Text& signature, const Text& extra);
  static void ysdkVery(const Text& value = {});
  static Text ysdkUserInfo();

  // ---- pages of the channel
  static void userCenter();
  static void serviceHandler();
  static void openKaoSetting();
  static void onKaoInvateHandler();
  static void onKaoRewardHandler();
  static void kakaoSdkTuotuiTimes(i32 times);

  // The id of the selected server; "1" if there is none.
  static Text getServerID();
  static Text getServerCode();

  static bool isNeedSimpleLogin() { return SDKType::isNeedSimpleLogin(); }
  static bool isQuickUser() { return SDKType::isNeedSimpleLogin(); }
  static bool isNeedDialogLogin() { return SDKType::isNeedDialogLogin(); }
};

}  // namespace game
