#pragma once
#include "game/service/sdk/bridge.h"

// The SDK of the store or publisher that this client was built for: what it is told at which moment
// (channel_calls.cpp), and what its answers lead to (channel_answers.cpp).
namespace game::Channel {

enum class Hook : u8 {
  // The start
  Create,
  StartUp,
  Init,
  Consent,
  Terms,
  // The account
  Login,
  LoginByQQ,
  LoginByWeixin,
  Started,
  Initialised,
  ShowButton,
  HideButton,
  Logout,
  // The game
  CreateRole,
  EnterGame,
  OpenHome,
  UserCenter,
  CustomerService,
  Settings,
  Invite,
  Ranking,
  // Money
  Pay,
  Products,
  ProductDetail,
  Deliver,
  TopUp,
  BalanceUser,
  // The background and the end
  Pause,
  Resume,
  Activated,
  Invoked,
  Quit,
  Destroy,
  Exit,
  // Pages and questions that no view asks for yet
  Ads,
  OpenUrl,
  Strategy,
  Note,
  Form,
  UserKey,
  UserInfo,
  Kind,
};

// Who has logged in with the SDK in this run. A logout leaves him.
struct User {
  Text id, kakaoId, timestamp, sign;
  i32 tuotuiTimes = 0;  // withdrawals of the account that were used
  Value products;       // the publisher's list on iOS
};
User& user();

bool has(Hook hook);
bool isSetUp(Hook hook);  // no setting that its calls name is empty
bool isThere();           // its extension

// Makes the calls of this moment; a row names the given values as $1, $2 and so on. False when none was made.
bool call(Hook hook, const Value::ListItems& given = {});
Value ask(Hook hook);

void onStatus(const Text& code, const Text& level);
Owner& waitForLogin();  // ends with the SDK's answer

inline constexpr std::string_view KAKAO = "kakao kakaoNaver kakaoTstore kakaoShop";
inline constexpr std::string_view GENERIC =
    "dangle xiaomi 360 Oppo VivoCcs wq tencentky publicvn publicth honor huaweiZh huaweiEn huaweiEn2 pps "
    "keke";

}  // namespace game::Channel
