#pragma once
#include "game/service/sdk/bridge.h"

// The SDK of the store or publisher for which this client was built. channel_calls.cpp contains the calls for
// each event, channel_answers.cpp the handling of its callbacks.
namespace game::Channel {

enum class Hook : u8 {
  // ---- start
  Create,
  StartUp,
  Init,
  Consent,
  Terms,
  // ---- account
  Login,
  LoginByQQ,
  LoginByWeixin,
  Started,
  Initialised,
  ShowButton,
  HideButton,
  Logout,
  // ---- game
  CreateRole,
  EnterGame,
  OpenHome,
  UserCenter,
  CustomerService,
  Settings,
  Invite,
  Ranking,
  // ---- payment
  Pay,
  Products,
  ProductDetail,
  Deliver,
  TopUp,
  BalanceUser,
  // ---- background and exit
  Pause,
  Resume,
  Activated,
  Invoked,
  Quit,
  Destroy,
  Exit,
  // ---- pages and dialogs that no view uses yet
  Ads,
  OpenUrl,
  Strategy,
  Note,
  Form,
  UserKey,
  UserInfo,
  Kind,
};

// The user who is logged in to the SDK. Logging out of the game keeps him.
struct User {
  Text id, kakaoId, timestamp, sign;
  i32 tuotuiTimes = 0;  // number of account withdrawals used
  Value products;       // the publisher's product list on iOS
};
User& user();

bool has(Hook hook);
bool isSetUp(Hook hook);  // all settings that its calls need are present
bool isThere();           // the extension is available

// Makes the calls for this event. Rows refer to the given values as $1, $2 and so on. Returns false if there
// was no call.
bool call(Hook hook, const Value::ListItems& given = {});
Value ask(Hook hook);

void onStatus(const Text& code, const Text& level);
Owner& waitForLogin();  // ends with the SDK's callback

inline constexpr std::string_view KAKAO = "kakao kakaoNaver kakaoTstore kakaoShop";
inline constexpr std::string_view GENERIC =
    "dangle xiaomi 360 Oppo VivoCcs wq tencentky publicvn publicth honor huaweiZh huaweiEn huaweiEn2 pps "
    "keke";

}  // namespace game::Channel
