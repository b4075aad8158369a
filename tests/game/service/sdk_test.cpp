/*
 * Runs the SDK layer against a fake extension that writes down its calls, and checks what each
 * channel calls at start, login, entry, payment, logout and exit. start() installs the recorder
 * under an extension id and starts the SDK for a channel key; made() hands out the calls since the
 * last look, told() the words on the screen. Answers of an SDK are played in through status() and
 * must end in a session, a payment or an exit. Further tests cover order routing, receipts, the
 * web login, small services and local reminders. Much of the state is static, so the setup sets it
 * anew for each test.
 */
#include "engine/codec/json.h"
#include "game/base/application_manager.h"
#include "game/constant/window_type.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/net/message/kakao.h"
#include "game/net/message/xingpush.h"
#include "game/service/account/login_manager.h"
#include "game/service/sdk/channel.h"
#include "game/service/sdk/in_app_purchase_manager.h"
#include "game/service/sdk/sdk_manager.h"
#include "game/service/sdk/services.h"
#include "game/service/sdk/web_channel.h"
#include "game/service/sdk/wx_manager.h"
#include "tests/game/module/login/login_test.h"

namespace game {
namespace {
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

// Records each call as function(value value). Lists are in brackets, numbers begin with #.
struct Recorder final : Extension {
  // Shared by all recorders, so calls land in one text in the order in which they were made,
  // whichever instance took them.
  static inline Text calls;
  // Calls itself for nested lists: the values a, [1, b] become "a [#1 b]". The # shows whether a
  // channel passes a number or the same digits as text.
  static Text written(const Value::ListItems& values) {
    Text line;
    for (const Value& value : values)
      line += (&value == values.data() ? "" : " ") + (value.isList()     ? "[" + written(value.items()) + "]"
                                                      : value.isNumber() ? "#" + value.toText()
                                                                         : value.toText());
    return line;
  }
  // Gives back an empty value, so a caller learns nothing from the call itself; the tests send
  // answers separately through status().
  Value call(std::string_view function, const Value::ListItems& values) override {
    calls += (calls.empty() ? "" : " ") + Text(function) + "(" + written(values) + ")";
    return {};
  }
};

// Fields of an order, separated by |. The description inside the JSON holds a | as well, so a
// reader that splits at every | would cut the product apart.
constexpr char TOKEN[] = R"(6|60 gold|60|{"productid":"p","des":"a|b","title":"t"})";
// What the channels with payRequest are to receive for TOKEN: des arrives whole as description,
// title arrives under the key tile, and the player's name is added.
const Text PAYMENT =
    R"({"amount":60,"price":"6","productid":"p","username":"Cao","appname":"zolt","description":"a|b","tile":"t"})";

struct SdkTest : LoginTest {
  Ref<Recorder> sdk = make<Recorder>();

  void SetUp() override {
    LoginTest::SetUp();
    LocaleManager::setLang(
        Xml::parse("<t><sdk><noPayment text='no payment'/><silent text='silent'/></sdk><login><tipNoChannel "
                   "text='no login'/></login></t>"));
    // These values come back in the expected calls: V and F in init(7 V F), K in the billing init,
    // and the text "3" as the number #3 in cnozmi_function_ad.
    auto& services = ServiceModelLocator::getInstance();
    services.globalData.set("adsID", "3");
    services.globalData.set("googlePlayPublieKey", "K");
    services.globalData.set("f", Value::table({{"default", "F"}}));
    services.serverData = Value::table({{"id", "ID"}, {"sid", "SID"}, {"serverName", "Peach"}});
    ApplicationManager::appVersionName = "V";
    ApplicationManager::appName = "App";
    GameConfig::elements = {
        {"WdjAppId", "wi"}, {"WdjAppKey", "wk"}, {"AnzhiAppKey", "ak"}, {"AnzhiAppSecret", "as"}};
    GameConfig::language = "ko_KR";
    beTheLord();
  }
  // The extensions and the settings are global and would otherwise reach the next test.
  void TearDown() override {
    Bridge::closeAll();
    GameConfig::elements.clear();
    LoginTest::TearDown();
  }
  // Long(0, 9) and the text "9" are the same id in two forms and have to agree, since the expected
  // calls contain it as 9.
  void beTheLord() {
    auto& player = PlayerModelLocator::instance();
    player.roleUUID = Long(0, 9);
    player.roleUUIDStr = "9";
    player.name = "Cao";
    player.level = 30;
    login.userID = "U";
  }
  // Brings the SDK up from nothing for one channel key, and can be called several times in a test.
  // An empty extension id installs none, which stands for a device without that SDK. The old
  // bridge is closed first, so an extension of the previous key cannot answer.
  void start(const Text& key, const Text& extension) {
    Bridge::closeAll();
    sdk = make<Recorder>();
    // The provider reads the field when it is asked, so the recorder handed out is the one that
    // the test reaches through sdk.
    if (!extension.empty()) Extension::provide(extension, [this] { return sdk; });
    GameConfig::loginSdk = key;
    // Without this reset, the second channel in a loop would begin with the flags and the user of
    // the first.
    SDKManager::haveStarUp = SDKManager::haveInit = false;
    Channel::user() = {};
    // Cleared before onCreate(), so that the calls made during the start itself are still in the
    // record.
    Recorder::calls.clear();
    SDKManager::onCreate();
    SDKManager::startUp();
    SDKManager::initSDK();
  }
  // Takes the calls out as it returns them, so each comparison covers just the step since the
  // previous one.
  static Text made() { return std::exchange(Recorder::calls, {}); }
  // Joins the texts that are on the screen at the moment of the call; only then does it let things
  // settle, so the words are not lost before they are read.
  static Text told() {
    Text words;
    for (TextRenderer* text : all<TextRenderer>()) words += text->text();
    settle();
    settle();
    return words;
  }
  static bool waits() { return ScreenManager::loadingState(); }
};

// Expected calls of one or more channels, step by step in the order in which the test takes them.
// keys holds channel keys separated by spaces; a step left out stays empty and means that no call
// may be made.
struct Road {
  const char* keys = nullptr;
  const char* extension = nullptr;
  Text start, login, enter, pay, logout, exit;
};

// The parts that several channels share are named first, so the table shows where a channel
// differs. U is the login's user id and u the channel's own, 9 the role, SID the server, and O the
// order.
List<Road> roads() {
  const Text init = "init(7 V F)", login = "login(SID)", logout = "logout(U SID)", quit = "quitGame(1)";
  const Text request = "payRequest(U 9 SID O pay " + PAYMENT + ")", pay = "pay(U 9 SID O Cao)";
  // Brackets inside the parentheses mean that the extension gets a single argument, a list, and
  // not separate values.
  const Text order = "([u 9 ID 30 Cao O])", ask = "PopupPermissionDialog([]) ";
  const Text huawei = "submitGameInfo(U,9,SID,Peach,30,Cao,none)", wall = "ozmiAdsAfterLogin([])";
  // The last road uses billing.substr(17), which skips "setLogging(true) " with its 17 characters
  // and leaves "init(K true)": a payment there asks for init again but not for logging.
  const Text kakao = "([]) init()", billing = "setLogging(true) init(K true)";
  // For wdj the price 6 of TOKEN is expected as 600, a hundred times as much, while anzhi gets the
  // plain 6.
  return {
      {"wq", "com.lumsee.sdkwq", init, login, "submitGameInfo(SID 9 Cao 30 SID Peach U 0000)", request,
       logout, quit},
      {"dangle", "com.lumsee.dangle", init, login, "submitGameInfo(U 9 SID Peach Cao 30 0)", request, logout},
      {"360", "com.lumsee.sdk360", init, login, "submitGameInfo(U,9,SID,Peach,Cao,0,30,0,0)", request, logout,
       quit},
      {"xiaomi", "com.lumsee.xiaomi", "", init, "", "payRequest(U 9 SID O 0*0*30*0*Cao*SID " + PAYMENT + ")",
       logout, quit},
      {"Oppo", "com.lumsee.oppo", init, login, "", request, logout, quit + " destrory()"},
      {"VivoCcs", "com.lumsee.Vivo", init, login, "", request, logout, quit},
      {"honor", "com.lumsee.honor", init, login, huawei, request, logout},
      {"huaweiZh", "com.lumsee.huawei2022", init, login, huawei, request, logout},
      {"huaweiEn huaweiEn2", "com.lumsee.huawei", init, login, huawei, request, logout},
      {"pps", "com.lumsee.pps", init, login, "", request},
      {"keke", "com.lumsee.keke", init, login, "", pay, logout},
      {"tencentky", "com.lumsee.Tencent", init, "loginByqq(SID)", "", pay, logout, "destrory()"},
      {"publicvn", "com.lumsee.sdkheyshell", init, "", "", pay},
      {"publicth", "com.lumsee.mol", init, "", "", pay},
      {"kakao", "cn.dorvan.kakaoGoogle.ane", ask + "ads" + kakao, "login()", "adsWall([])", "pay" + order,
       "onPause([])"},
      {"kakaoNaver", "cn.dorvan.kakaoNaver.ane", "adsByNaver" + kakao, "login()", "adsWall([])",
       "payByNaver" + order, "onPause([])"},
      {"kakaoTstore", "cn.dorvan.kakaoTstore.ane", ask + "adsByTstore" + kakao, "login()", "adsWall([])",
       "payByTstore" + order, "onPause([])"},
      {"kakaoShop", "cn.dorvan.kakaoShop.ane", ask + "adsByKakaoshop" + kakao, "login()", "adsWall([])",
       "payByKakaoshop" + order, "onPause([])"},
      {"tstore", "cn.dorvan.tstore.ane", ask + "ads() init()", "login()", "ozmiOpenAdsWallFunction() " + wall,
       "pay" + order},
      {"ozmi", "cn.dorvan.ozmi.ane", ask + "ads() init()", "login()", "ozmiOpenAdsWallFunction() " + wall,
       "pay" + order},
      {"ozmiEx", "cn.dorvan.ozmiEx.ane", "ads() init()", "login()", wall, "pay" + order},
      {"ozmiGShop", "cn.dorvan.ozmiGShop.ane", "ads() init()", "login()", wall, "pay" + order},
      {"olleh", "cn.dorvan.olleh.ane", "ads() init()", "login()", "", "pay" + order},
      {"uplus", "com.uplus.ane", "uplus_function_ad() uplus_function_init()", "uplus_function_login()", "",
       "uplus_function_pay" + order},
      {"cnozmi", "com.cnozmi.ane", "cnozmi_function_ad(#3) cnozmi_function_init()", "cnozmi_function_login()",
       "", "cnozmi_function_pay" + order},
      {"nstore", "com.dorvan.nstore", "init() ads()", "login()", wall, "pay(u 9 ID Cao 30 O)"},
      {"ozmiios", "cn.dorvan.korea.ane", "showPrivacyProtocol() init()", "login()",
       "showPromotionAndAnnounceWebview()", "purchase(p|u|9|ID|Cao|30|O|)", "", "exiting()"},
      {"tarnbox", "com.tarnbox.ane", "tarnbox_init()", "tarnbox_login()", "", "tarnbox_purchase()"},
      {"wdj", "cn.dorvan.wandoujia.ane", "init([wi wk])", "login()", "", "pay([App 60 gold 600 O])",
       "logout()"},
      {"anzhi", "anzhi", "init(ak as)", "", "", "pay(O 6 1 60 gold ID ak as)"},
      {"public steamTw publicen vorizuios zoltjp11 airkr unknown", ""},
      {"googleTw facebook vorizu fox fox2", "billing", billing, "", "", billing.substr(17)},
  };
}

TEST_F(SdkTest, EveryChannelMakesItsOwnCalls) {
  for (const Road& road : roads())
    for (const Text& key : StringUtil::split(road.keys, ' ')) {
      SCOPED_TRACE(key);
      start(key, road.extension);
      // Sent before the first comparison, so the start column covers the calls of start() and
      // those that follow the player's consent.
      NResponder::dispatch(ApplicationCMD::USER_HAS_ARGEE_PRIVACY);
      EXPECT_EQ(made(), road.start);
      SDKManager::loginSdk("loginByQQAnd");
      EXPECT_EQ(made(), road.login);
      // Stands in for a finished login. It differs from login.userID in case only, so the pay
      // column shows which of the two ids a channel hands on.
      Channel::user().id = "u";
      NResponder::dispatch(ApplicationCMD::ON_GAME_ENTER);
      EXPECT_EQ(made(), road.enter);
      // publicth pays only when the order is routed to Mol, and publicvn is given its own route;
      // the other channels get Mol too and must still pay in their own way.
      SDKManager::routeOrder(key == "publicvn" ? SDKManager::Route::HeyShell : SDKManager::Route::Mol);
      NResponder::dispatch(ChargeGCMessage::GC_ORDER_ID,
                           Of<ChargeGCMessage::GC_ORDER_ID>{.orderID = "O", .token = TOKEN});
      EXPECT_EQ(made(), road.pay);
      SDKManager::logoutSdk();
      EXPECT_EQ(made(), road.logout);
      // Both ways out count as one step: Oppo expects quitGame(1) from the pair and then
      // destrory().
      SDKManager::exitSdk();
      SDKManager::onExit();
      EXPECT_EQ(made(), road.exit);
    }
}

// Goes through the same channels with no extension installed. Login and payment must end in a
// message to the player and not in a loading state that nothing would ever end.
TEST_F(SdkTest, WithoutAnExtensionThePlayerIsToldAndNothingWaits) {
  for (const Road& road : roads())
    for (const Text& key : StringUtil::split(road.keys, ' ')) {
      SCOPED_TRACE(key);
      start(key, "");
      SDKManager::loginSdk("loginByQQAnd");
      EXPECT_FALSE(waits());
      EXPECT_THAT(told(), HasSubstr("no login"));
      Channel::user().id = "u";
      SDKManager::routeOrder(SDKManager::Route::Channel);
      SDKManager::takeOrder("O", TOKEN);
      EXPECT_THAT(told(), testing::AnyOf(HasSubstr("no payment"), HasSubstr("not ready")));
      SDKManager::logoutSdk();
    }
  // With the extension, exitSdk() asks the SDK by quitGame(1); with nobody to ask, the program has
  // to exit by itself.
  start("wq", "");
  EXPECT_FALSE(Application::isExiting());
  SDKManager::exitSdk();
  EXPECT_TRUE(Application::isExiting());
}

TEST_F(SdkTest, OnlyASoundAnswerLogsIn) {
  // session is the expected text "user,timestamp,sign", and empty where the answer must be
  // refused. A missing timestamp is accepted for nstore and wdj and leaves a gap, as in "u,,s"; a
  // missing sign is refused for uplus and ozmiios.
  const struct {
    const char *key = nullptr, *extension = nullptr, *code = nullptr, *level = nullptr, *session = nullptr;
  } cases[] = {
      {"kakao", "cn.dorvan.kakaoGoogle.ane", "KoreaLogin",
       R"({"tag":"loginSuccess","userId":"u","sign":"s","timestamp":"t"})", "u,t,s"},
      {"kakao", "cn.dorvan.kakaoGoogle.ane", "KoreaLogin", R"({"tag":"loginBack"})", ""},
      {"tstore", "cn.dorvan.tstore.ane", "KoreaLogin",
       R"({"tag":"登陆成功","userId":"u","sign":"s","timestamp":"t"})", "u,t,s"},
      {"tstore", "cn.dorvan.tstore.ane", "KoreaLogin", R"({"tag":"登陆成功"})", ""},
      {"tstore", "cn.dorvan.tstore.ane", "KoreaLogin", "Login 返回", ""},
      {"uplus", "com.uplus.ane", "UplusLogin", R"({"tag":"login_success","userId":"u"})", ""},
      {"nstore", "com.dorvan.nstore", "onLogin", R"({"userid":"u","sign":"s"})", "u,,s"},
      {"nstore", "com.dorvan.nstore", "onLogin", "{", ""},
      {"wdj", "cn.dorvan.wandoujia.ane", "wdj_login_sucess", R"({"uid":"u","token":"s"})", "u,,s"},
      {"ozmiios", "cn.dorvan.korea.ane", "userInfo", R"({"userid":"u","timestamp":"t"})", ""},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.level);
    start(c.key, c.extension);
    // Cleared so that the session of an earlier case cannot pass for the result of this one.
    SDKManager::session.reset();
    SDKManager::loginSdk();
    sdk->status(c.code, c.level);
    EXPECT_EQ(SDKManager::session.value_or(""), c.session);
    // A refused answer has to end the loading state too, or the player could not try again.
    if (!*c.session) EXPECT_FALSE(waits());
  }
}

TEST_F(SdkTest, ASilentSdkEndsTheWheelAndMayStillAnswer) {
  start("ozmi", "cn.dorvan.ozmi.ane");
  SDKManager::loginSdk();
  EXPECT_TRUE(waits());
  Clock::advance(30'001);
  runTimers();
  EXPECT_FALSE(waits());
  EXPECT_THAT(told(), HasSubstr("silent"));
  // The answer comes after the wait has ended and still logs in; the user id 42 gets a prefix and
  // becomes ozmiios_42.
  sdk->status("KoreaLogin", R"({"tag":"登陆成功","userId":"42","sign":"sig"})");
  EXPECT_EQ(login.platformUid, "ozmiios_42");
}

TEST_F(SdkTest, TheGenericChannelLogsInByItsTokenAndLeavesWhenConfirmed) {
  start("wq", "com.lumsee.sdkwq");
  sdk->status("OnInit", "");
  // The token is what stands before the colon. Here it is empty, so no cookie is set; the two
  // answers together lead to exactly one login(SID).
  sdk->status("OnLogin", ":more");
  EXPECT_EQ(made(), "login(SID)");
  EXPECT_FALSE(LoginManager::cookie_token);
  sdk->status("OnLogin", "token:more");
  EXPECT_EQ(LoginManager::cookie_token, "token");
  EXPECT_EQ(made(), "showPoupWindow()");

  start("360", "com.lumsee.sdk360");
  SDKManager::exitSdk();
  // The choice is in the JSON after "ok-": which 1 keeps the program running, which 2 exits.
  sdk->status("QuitGame", R"(ok-{"which":1})");
  EXPECT_FALSE(Application::isExiting());
  sdk->status("QuitGame", R"(ok-{"which":2})");
  EXPECT_TRUE(Application::isExiting());
}

// An order reply does not say who asked for it, so routeOrder() notes the way beforehand and
// takeOrder() picks it. The message "not ready" shows that the reply went to the channel, an entry
// in callers that it went to the caller, and a pay call that it went to Mol.
TEST_F(SdkTest, AnOrderGoesTheWayThatAskedForIt) {
  using Route = SDKManager::Route;
  Owner caller;
  List<Text> callers;
  NResponder::add(SDKManager::CALLERS_ORDER, &caller,
                  [&](const Text& id, const Text&) { callers.push_back(id); });
  start("publicth", "com.lumsee.mol");
  made();
  SDKManager::routeOrder(Route::Halo);  // never answered
  // This later request takes the next reply, although the one for Halo is still open.
  SDKManager::routeOrder(Route::Channel);
  SDKManager::takeOrder("O", "6|gold|product");
  EXPECT_THAT(told(), HasSubstr("not ready"));
  SDKManager::routeOrder(Route::Caller);
  SDKManager::takeOrder("his", "6|gold|product");
  // The first reply used up the request, so its repetition must cause no message, no payment and
  // no second entry in callers.
  SDKManager::takeOrder("his", "6|gold|product");  // the same reply again
  EXPECT_EQ(told() + made(), "");
  EXPECT_THAT(callers, ElementsAre("his"));
  // This request names its token, so the reply with the same token goes to the channel although
  // Mol asked later. The reply "0" matches no such token and goes to Mol.
  SDKManager::routeOrder(Route::Channel, "7|gold|product");
  SDKManager::routeOrder(Route::Mol);
  SDKManager::takeOrder("late", "7|gold|product");
  EXPECT_THAT(told(), HasSubstr("not ready"));
  SDKManager::takeOrder("Mol's", "0");
  EXPECT_EQ(made(), "pay(U 9 SID Mol's Cao)");

  start("wdj", "cn.dorvan.wandoujia.ane");
  made();
  // The price six is not a number, so the player is told and the extension is not called.
  SDKManager::takeOrder("O", "six|gold");
  EXPECT_EQ(told() + made(), "no payment");
}

TEST_F(SdkTest, AnEmptySettingTurnsItsButtonOff) {
  // Each row pairs a setting with the function that depends on it. The same function is asked with
  // the setting empty and then filled, which shows that this one setting decides.
  const struct {
    const char *key = nullptr, *setting = nullptr;
    bool (*isOn)();
  } cases[] = {{"airkr", "WebLoginPage", SDKManager::isLoginSetUp},
               {"airkr", "WebPayPage", SDKManager::isPaymentSetUp},
               {"wdj", "WdjAppKey", SDKManager::isLoginSetUp},
               {"anzhi", "AnzhiAppSecret", SDKManager::isPaymentSetUp},
               {"tencentky", "TencentZone", SDKManager::isTopUpSetUp},
               {"public", "TaptapClientId", SDKManager::isTaptapSetUp}};
  for (const auto& c : cases) {
    GameConfig::loginSdk = c.key;
    GameConfig::elements[c.setting] = "";
    EXPECT_FALSE(c.isOn()) << c.setting;
    GameConfig::elements[c.setting] = "set";
    EXPECT_TRUE(c.isOn()) << c.setting;
  }
}

// A receipt that the store reports before the player has entered must be kept back, sent once the
// role is known, and consumed only after the server has answered for it.
TEST_F(SdkTest, ReceiptsWaitForTheRoleAndAreConsumedWhenAnswered) {
  start("googleTw", "billing");
  List<Text> receipts;
  realm.on(ChargeCGMessage::CG_PLATFORM_RECIEPT_VERIFY,
           [&](realm::Session& player, i32 platform, const Text& data, const Text& sign) {
             receipts.push_back(std::to_string(platform) + data + sign);
             player.send(ChargeGCMessage::GC_PLATFORM_RECIEPT_VERIFY_RESULT,
                         {.itemId = "p", .fullData = R"({"data":{"purchaseToken":"T"}})"});
           });
  manager.initialize("127.0.0.1", {realm.port()}, {});
  ASSERT_TRUE(pumpUntil([&] { return manager.isReady(); }));
  made();
  sdk->status("initialised", "");
  // At this point the connection stands but no role has entered, so idle() gives a premature
  // receipt the chance to show up.
  sdk->status("ownedPurchases", R"({"purchases":[{"receipt":{"signedData":"D","signature":"S"}}]})");
  idle();
  EXPECT_THAT(receipts, IsEmpty());
  NResponder::dispatch(ApplicationCMD::ON_GAME_ENTER);
  // The purchase token T comes from the server's reply and p from its itemId, so consume(p T)
  // proves that the reply was used.
  ASSERT_TRUE(pumpUntil([] { return Recorder::calls == "queryPurchases() consume(p T)"; }));
  EXPECT_THAT(receipts, ElementsAre(R"(10D{"sign":"S"})"));
  Recorder::calls.clear();
  // After another login, all purchases that are not consumed are sent again.
  NResponder::dispatch(ApplicationCMD::ON_GAME_ENTER);
  EXPECT_EQ(Recorder::calls, "queryPurchases()");
}

TEST_F(SdkTest, TheWebLoginTrustsOnlyThePublishersHost) {
  start("airkr", "");
  WindowManager::registWindow(WindowType::WINDOW_WEB_PAGE, [] { return make<Window>(); });
  GameConfig::elements["WebLoginPage"] = "https://id.example/web/login/index.html";
  GameConfig::elements["WebPayPage"] = "https://id.example/pay/danal.html";
  // One reason for refusal each: a foreign host, a foreign host behind an @, a negative user id,
  // no sign, and a page in another folder. The empty pay address shows that nobody was logged in.
  for (const char* address :
       {"https://evil.example/success.html?userid=1&sign=s",
        "https://id.example@evil.example/success.html?userid=1&sign=s",
        "https://id.example/success.html?userid=-1&sign=s", "https://id.example/success.html?userid=1",
        "https://id.example/pay/success.html?userid=1&sign=s"}) {
    AirKrSdkManager::onLocationChange(address);
    EXPECT_EQ(AirKrSdkManager::payAddress("O"), "") << address;
  }
  // The values are decoded on the way in: a%2Bb becomes a+b in the session, which is ordered user,
  // timestamp, sign.
  AirKrSdkManager::onLocationChange("https://id.example/success.html?userid=1&sign=a%2Bb&timestamp=5");
  EXPECT_EQ(SDKManager::session, "1,5,a+b");
  // The name holds & and =, which must be encoded in both addresses, or the rest of the name would
  // be read as further parameters.
  PlayerModelLocator::instance().name = "a&b=c";
  EXPECT_EQ(AirKrSdkManager::payAddress("O"),
            "https://id.example/pay/"
            "danal.html?gameCode=zolt&serverCode=ID&userid=1&roleid=9&roleName=a%26b%3Dc&roleLevel=30&"
            "creditId=9&remark=O");
  EXPECT_THAT(WxManager::getShareUrl(1, 4), HasSubstr("&userName=a%26b%3Dc&logo=&tianbang=0&rank=4&"));
}

TEST_F(SdkTest, ServicesPackTheirValues) {
  EXPECT_EQ(callService("ApkImeiExtension", "getApkIMEI"), "null");
  EXPECT_EQ(Keychain::insert("k", "v"), Keychain::notAvailable);
  // A provider that throws must count like a missing extension: the caller gets an empty value and
  // no exception.
  Extension::provide("cn.dorvan.inmobi", []() -> Ref<Extension> { throw std::runtime_error("broken"); });
  EXPECT_TRUE(callService("InMobi", "requestAne", {"f"}).isNone());

  Bridge::closeAll();
  for (const char* id :
       {"cn.dorvan.device.ane", "cn.dorvan.line", "com.qidian.ane", "com.dorvan.nativeExtensions.DeviceInfo"})
    Extension::provide(id, [this] { return sdk; });
  // Leaves no trace in the record below; pay is not passed on to this extension.
  callService("DeviceExtension", "pay", {1, 2, 3, 4, 5});
  // The values after the function name are joined into one text with a | behind each, so 1, "", 2
  // gives "1||2|" and the empty one keeps its place.
  callService("DeviceExtension", "requestSDK", {"f", 1, "", 2});
  callService("DeviceExtension", "requestSDK", {"g"});
  // Nine values follow the name and eight arrive.
  callService("Line", "requestAne", {"h", "1", "2", "3", "4", "5", "6", "7", "8", "9"});
  // The two texts go first and the two numbers after them, unlike the order here.
  callService("QiDianExtension", "QiDianPay", {1, 6, "area", "extra"});
  Keychain::remove("k");
  Keychain::remove("k", "group");
  EXPECT_EQ(made(),
            "f(1||2|) g() h(1 2 3 4 5 6 7 8) qidian_function_pay(area extra #1 #6) "
            "deleteStringFromKeychain(k) deleteStringFromKeychain(k group)");
}

TEST(PushService, TellsWhatComesDueWhileThePlayerIsAway) {
  constexpr i64 NOON = 1'700'049'600'000;
  const auto due = Clock::localDate(NOON);
  // The month counts from 0, hence the + 1: year 2000, month 0, day 5 gives 20000105.
  const Text day = std::to_string(due.year * 10'000 + (due.month + 1) * 100 + due.day);
  const Text hour = (due.hours < 10 ? "0" : "") + std::to_string(due.hours);
  PlayerModelLocator::instance().roleUUIDStr = "9";
  for (auto [platform, id, told] :
       {std::tuple{Platform::Android, "com.xinge.ane",
                   "xinge_addLocalNotification([1 Banquet It is served " + day + " " + hour +
                       " 02 0]) xinge_clearLocalNotification()"},
        {Platform::Ios, "cn.dorvan.ios.xg.ane",
         Text("localNotification(50|9|1|It is served|) clearLocalNotifications()")}}) {
    Application::close();
    ASSERT_TRUE(Application::open({.headless = true, .platform = platform}));
    Bridge::closeAll();
    Extension::provide(id, [] { return make<Recorder>(); });
    Recorder::calls.clear();
    // The time is fixed before the reminders arrive, since their due times are counted from then.
    Clock::useManual(NOON);
    using XingpushGCMessage::GC_XING_TIME_INTERVAL;
    // Banquet is due every 60 seconds. Never has the interval 0 and must not be announced.
    NResponder::dispatch(GC_XING_TIME_INTERVAL, Of<GC_XING_TIME_INTERVAL>{{{"Banquet", "It is served", 1, 60},
                                                                           {"Never", "", 2, 0}}});
    // After 70 seconds the next one is due at 120: Android gets the clock time with minute 02, iOS
    // the 50 seconds that remain.
    Clock::advance(70'000);  // the reminder has been due once during the session
    NResponder::dispatch(ApplicationCMD::ON_GAME_DEACTIVATE);
    NResponder::dispatch(ApplicationCMD::ON_GAME_ACTIVATE);
    EXPECT_EQ(Recorder::calls, told);
  }
  // This test has no fixture, so it has to give back the clock, the extensions and the application
  // itself.
  Clock::useSystem();
  Bridge::closeAll();
  Application::close();
}

}  // namespace
}  // namespace game
