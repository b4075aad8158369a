/*
 * Checks the account service below the dialogs: which requests it sends, what it logs, what it
 * stores and what it tells the player. A table of scripts pairs requests with replies and
 * messages, and two tests walk it, one for results and field order, one for secrets in the log.
 * Other tests play the realm's side of login and binding, or the part of the Facebook library.
 * Service and login data are shared, so tests set the fields they rely on and wait for the
 * requests to end before they read results.
 */
#include <set>

#include "engine/codec/encoding.h"
#include "engine/codec/json.h"
#include "engine/media/other_programs.h"
#include "framework/logger/log.h"
#include "game/constant/window_type.h"
#include "game/model/player_model_locator.h"
#include "game/net/message/player.h"
#include "game/service/account/bind_mail_manager.h"
#include "game/service/account/facebook_manager.h"
#include "game/service/account/login_manager.h"
#include "tests/game/module/login/dialog_test.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;
using L = LoginManager;

constexpr const char *NAME = "曹操", *CARD = "11010519491231002X";

struct AccountTest : DialogTest {
  void SetUp() override {
    DialogTest::SetUp();
    Log::initialize(&Application::nativeStage());
    Log::setShowLog(true), Log::setShowLog(false);  // turns on the storage of log lines
  }
  void TearDown() override {
    WindowManager::hideAllWindow();
    DialogTest::TearDown();
  }
  static Text logged() {
    Text all;
    for (const Text& line : Log::getAllLogs()) all += line + "\n";
    return all;
  }
  static void settle() {
    ASSERT_TRUE(pumpUntil([] { return !isLoading(); }));
  }
};

// ---- the requests

const Text DEVICE = "device devicetype deviceversion deviceudid devicemac deviceidfa appversion";
// A row is one request: its script, the call that sends it, its fields in order and word keys by
// reply. An empty key means that the player is told nothing. The number in a reply can choose the
// key: fail:-97 gives system.error97, while fail:7 gives the general system.systemError.
const struct Script {
  Text name;
  void (*ask)();
  Text fields;  // the fields after the timestamp
  // Expected messages by reply; the reply "" means that none arrives.
  std::map<Text, std::string_view> toldOfReply;
} SCRIPTS[] = {
    {"client.starts.php",
     L::startReport,
     "ip f gameid " + DEVICE,
     {{"what", "system.returnError"}, {"fail:1", ""}, {"", ""}}},
    {"client.quickreg.php",
     [] { L::quickUserRegister(); },
     "f " + DEVICE + " ip appsflyerid gameid packid",
     {{"ok:1:5", "system.returnError"},
      {"ok:1:5:nopassword", "system.returnError"},
      {"ok:3:5:a:b", "system.accountTypeError"},
      {"fail:2", "system.registerQuickAccountFailed"},
      {"", "system.registerQuickAccountIOError"}}},
    {"client.reg.php",
     [] { L::createAccount("cao", "SECRET"); },
     "username password f " + DEVICE + " ip gameid packid",
     {{"fail:1", "system.formatError"},
      {"fail:2", "system.registerAccountFailed"},
      {"<html>", "system.returnError"},
      {"", "system.registerAccountIOError"}}},
    {"client.modpwd.php",
     [] { L::changePassword("cao", "SECRET", "SECRET2"); },
     "username password newpassword f " + DEVICE + " ip gameid",
     {{"ok", "system.changePWSuccess"}, {"fail:-97", "system.error97"}, {"fail:7", "system.systemError"}}},
    {"local.changeuserstatus.php",
     L::changeUserStatus,
     "timestamp userid ip gameid serverid action sign",
     {{"ok:1", "system.changeuserstatusok1"},
      {"ok:0", "system.systemError"},
      {"fail:999", "system.changeuserstatuserror999"}}},
    {"local.faceid.php",
     [] { L::checkIDAndName(NAME, CARD); },
     "userid gameid name idcard sign",
     {{"fail:7", "AntiAddiction.fail"}, {"ok:0", ""}, {"what", ""}}},
    {"client.fbreg.php",
     [] { L::loginByFacebookAccount("1", "SECRET"); },
     "f fbid ip gameid fbtoken",
     {{"ok:1:a", "system.returnError"}, {"fail:2", "system.registerFacebookAccountFailed"}, {"", ""}}},
    {"client.apreg.php",
     [] { L::loginByAppleAccount("1", "SECRET"); },
     "f apid ip gameid aptoken",
     {{"fail:1", "system.formatError"}}},
    {"client.thirdreg.php",
     [] { L::loginByTaptapAccount("1"); },
     "f thirdaccount ip gameid",
     {{"what", "system.returnError"}}},
    {"client.thirdcheckbind.php",
     BindMailManager::checkBindAndLogin,
     "userid",
     {{"ok:1", "system.returnError"}, {"fail:2", ""}, {"fail:3", "system.systemError"}}},
};

TEST_F(AccountTest, NamesItsFieldsInTheirOrderAndTellsWhatBecameOfARequest) {
  for (const Script& script : SCRIPTS) {
    SCOPED_TRACE(script.name);
    for (const auto& [reply, key] : script.toldOfReply) {
      SCOPED_TRACE(reply);
      web.on("/" + script.name, [reply](const WebRequest&) {
        return reply.empty() ? realm::WebAnswer::notFound() : realm::WebAnswer(reply);
      });
      script.ask();
      settle();
      EXPECT_EQ(told(), key.empty() ? List<Text>{} : List<Text>{Words::key(key).text()});
      EXPECT_FALSE(ScreenManager::loadingState());
      // No reply in the table yields a usable account, so nothing may be stored.
      EXPECT_EQ(login.userName, "");
    }
    // Turns a row into a pattern: the fields a b become timestamp=[0-9]+&a=[^&]*&b=[^&]*\]. A
    // value cannot contain &, so a field too many or in the wrong place breaks the match, and the
    // bracket must follow the last value. The row of local.changeuserstatus.php names timestamp
    // itself, so there it comes twice in a row.
    const Text order =
        "timestamp=[0-9]+&" + StringUtil::replace(script.fields, " ", "=[^&]*&") + R"(=[^&]*\])";
    EXPECT_TRUE(matches(logged(), script.name + "[?]" + order)) << logged();
  }
}

TEST_F(AccountTest, KeepsSecretsAndPersonsOutOfTheLog) {
  for (const Script& script : SCRIPTS) {
    answer(script.name, "fail:1");
    script.ask();
    settle();
  }
  L::governmentcheckURLroot = web.url() + "relay";
  L::checkIDAndNameForGovernment(NAME, CARD);
  login.userName = login.quickUserName = "cao";
  login.userPassword = login.quickUserPassword = "SECRET";
  L::cookie_token = "SECRET";
  int logins = 0;
  realm.on(PlayerCGMessage::CG_PLAYER_LOGIN, [&](realm::Session&) { ++logins; });
  // The count must exceed isCookie: the first round waits for one login, the second for two.
  for (int isCookie : {0, 1}) {
    L::doLogin(isCookie);
    ASSERT_TRUE(pumpUntil([&] { return logins > isCookie; }));
  }
  L::bindAccount();
  BindMailManager::doBindMail("cao@wei", "SECRET");

  // The signature is read from the request that went out, because it changes with the time.
  const Text log = logged(), sign = asked["local.faceid.php"].front().query["sign"];
  // The name may be logged, but the password stands empty. This also proves that requests were
  // logged at all; on an empty log the checks below would pass.
  EXPECT_THAT(log, HasSubstr("username=cao&password=&"));
  for (const Text& secret :
       {Text("SECRET"), Text(NAME), urlEncode(NAME), Text(CARD), sign, GameConfig::requestKey})
    EXPECT_THAT(log, Not(HasSubstr(secret)));
}

TEST_F(AccountTest, SignsAndSaltsWithItsSettingsAndRefusesAloudWithoutThem) {
  Text relayed, reported;
  answer("local.faceid.php", "ok:0");
  web.on("/relay/", [&](const WebRequest& request) { return relayed = request.body, "{}"; });
  web.on("/ads", [&](const WebRequest& request) { return reported = request.body, ""; });
  ServiceModelLocator::getInstance().globalData.set("zoltQd", web.url() + "ads");
  GameConfig::language = "zh_CN";
  login.userID = "9";
  auto askAll = [] {
    L::checkIDAndName(NAME, CARD);
    L::checkIDAndNameForGovernment(NAME, CARD);
    L::sendZoltQd();
    settle();
  };
  const Text key = std::exchange(GameConfig::requestKey, "");
  L::governmentcheckURLroot = GameConfig::reportSalt = "";
  askAll();
  // The first round had neither key, address nor salt. The second has the address, and still
  // nothing may go out for want of the key and the salt.
  L::governmentcheckURLroot = web.url() + "relay";
  askAll();
  EXPECT_THAT(asked["local.faceid.php"], IsEmpty());
  EXPECT_EQ(relayed + reported, "");
  for (const char* line : {"without a key", "without an address", "without a salt"})
    EXPECT_THAT(logged(), HasSubstr(line));

  GameConfig::requestKey = key;
  GameConfig::reportSalt = "salt";
  askAll();
  const Text time = std::to_string(Clock::now() / 1000);
  // The two signatures join their parts in different orders: the time stands before the card here,
  // while the next one takes card, name, time, user id 9 and key. Another order gives another
  // hash.
  EXPECT_EQ(asked["local.faceid.php"].at(0).query["sign"], md5(bytesOf(time + CARD + "79" + key)));
  EXPECT_TRUE(relayed.ends_with(",'sign':" + md5(bytesOf(Text(CARD) + NAME + time + "9" + key)) + "}"))
      << relayed;
  EXPECT_EQ(reported, "idfa=-1&secret=" + md5(bytesOf("-1salt")));
}

TEST_F(AccountTest, ReportsTheLastTwentyLines) {
  answer("client.reportdata.php", "ok");
  for (int i = 0; i < 30; ++i) Log::fatal(nullptr, "line " + std::to_string(i));
  L::reportErrorLog();
  ASSERT_TRUE(isAsked("client.reportdata.php"));
  const Value lines = parseJson(asked["client.reportdata.php"].front().query["info"]).value();
  ASSERT_EQ(lines.size(), 20u);
  // The numbers 11 to 29 make nineteen lines, so one of the twenty is a line that the loop did not
  // write.
  EXPECT_THAT(lines.items().front().toText(), HasSubstr("line 11"));
}

TEST_F(AccountTest, RemembersOnlyTheChangeOfAPasswordThatTookPlace) {
  web.on("/client.modpwd.php",
         [](const WebRequest& request) { return request.query.at("username") == "first" ? "ok" : "fail:2"; });
  // Both changes are under way together. The second is asked last but refused, so it must not
  // replace what the first has left.
  L::changePassword("first", "old", "one");
  L::changePassword("second", "old", "two");
  settle();
  EXPECT_EQ(L::changedUserName + "/" + L::changedPassword, "first/one");
}

TEST_F(AccountTest, StoresAnAccountWhoseAskerIsGone) {
  bool isCalled = false;
  {
    // The view dies at the closing brace, before the reply is handled. The account must be stored
    // all the same, but the callback belongs to the view and is dropped.
    Object view;
    L::createAccount("cao", "secret", &view, [&] { isCalled = true; });
  }
  settle();
  EXPECT_EQ(login.userName, "cao");
  EXPECT_FALSE(isCalled);
}

// ---- the device

TEST(DeviceId, IsOneOfItsOwnOnEveryPhoneAndIsKept) {
  std::set<Text> ids;
  for (Platform platform :
       {Platform::Android, Platform::Android, Platform::Ios, Platform::Ios, Platform::Pc}) {
    // A fresh folder plays a fresh device. Android and iOS come twice, so an id made from the
    // platform alone would repeat.
    TempFolder device;
    Application::close();
    ASSERT_TRUE(Application::open({.headless = true, .platform = platform}));
    L::initLoginData();
    const Text id = L::deviceUdid;
    EXPECT_TRUE(ids.insert(id).second) << id;
    L::initLoginData();
    EXPECT_EQ(L::deviceUdid, id);
    // An id hashed from one of these constants would be the same on many devices.
    for (const char* everybodys : {"", "0", "00:00:00:00:00:00"}) EXPECT_NE(id, md5(bytesOf(everybodys)));
  }
  Application::close();
}

// ---- the session

TEST_F(AccountTest, LearnsWhoHasLoggedInButKeepsTheIdOfAChannel) {
  realm.on(PlayerCGMessage::CG_PLAYER_LOGIN,
           [](realm::Session& player) { player.send(PlayerGCMessage::GC_LOGIN_SUCCESS, {.uid = "17"}); });
  int successes = 0;
  Object view;
  NResponder::add(ApplicationCMD::GC_LOGIN_SUCCESS, &view, [&] { ++successes; });
  // The server answers 17 both times. The plain login puts it in place of the old id; the cookie
  // login keeps the id it had.
  for (int isCookie : {0, 1}) {
    login.userID = "before";
    L::doLogin(isCookie);
    ASSERT_TRUE(pumpUntil([&] { return successes > isCookie; }));
    EXPECT_EQ(login.userID, isCookie ? "before" : "17");
  }
}

TEST_F(AccountTest, GivesUpOnAServerThatSaysNothing) {
  bool isThere = false;
  realm.on(PlayerCGMessage::CG_PLAYER_LOGIN, [&](realm::Session&) { isThere = true; });
  L::doLogin();
  // The login must have arrived before the clock moves, so that the time passes on a silent server
  // and not on a connection still being made.
  ASSERT_TRUE(pumpUntil([&] { return isThere; }));
  EXPECT_TRUE(ScreenManager::loadingState());
  Clock::advance(10'000);
  EXPECT_TRUE(pumpUntil([] {
    const List<GLabel*> labels = all<GLabel>(*LayerManager::getLayer(LayerManager::LAYER_NAME_WINDOW));
    return std::ranges::count(labels, tr("system.tipNoAnswer"), &GLabel::text) == 1;
  }));
  EXPECT_FALSE(ScreenManager::loadingState());
}

TEST_F(AccountTest, BindsAGuestToWhoeverVouchesForHimOrLeavesHimAsHeWas) {
  Text bound;
  // Notes what is sent as quick name, name and password, such as guest>cao/secret, and sends
  // nothing back. The test gives the result by hand through bindAccountResult.
  realm.on(PlayerCGMessage::CG_QUICKER_BIND,
           [&](realm::Session&, const Text& quick, const Text&, const Text& name, const Text& password) {
             bound = quick + ">" + name + "/" + password;
           });
  for (const char* script : {"client.fbreg.php", "client.apreg.php", "client.thirdreg.php"})
    answer(script, "ok:1:name:word");
  connect();
  enter(ScreenType::GAMEWORLD_SCREEN);
  // For the reply ok:1:name:word, the Facebook and Apple ways send word as the name with an empty
  // password and leave the stored pair empty, while the third way sends and stores both name and
  // word. createAccount sends and stores what it was given.
  const struct {
    void (*ask)();
    Text sent, stored;
  } ways[] = {{[] { L::loginByFacebookAccount("1", "t"); }, "guest>word/", "/"},
              {[] { L::loginByAppleAccount("1", "t"); }, "guest>word/", "/"},
              {[] { L::loginByTaptapAccount("1"); }, "guest>name/word", "name/word"},
              {[] { L::createAccount("cao", "secret"); }, "guest>cao/secret", "cao/secret"}};
  for (const auto& way : ways)
    for (i8 success : {1, 0}) {
      SCOPED_TRACE(way.sent);
      // The round before has changed the account, so each starts from the same guest. After a
      // refusal his own name and password, guest and own, must be back.
      login.load(Value::table({{"isQuickUser", "1"},
                               {"userName", "guest"},
                               {"quickUserName", "guest"},
                               {"quickUserPassword", "own"}}));
      login.isTaptapLogin = false;
      // Otherwise the wait below would end on the message of the round before.
      bound.clear();
      way.ask();
      ASSERT_TRUE(pumpUntil([&] { return !bound.empty(); }));
      EXPECT_EQ(bound, way.sent);
      L::bindAccountResult(success, "");
      EXPECT_EQ(login.userName + "/" + login.userPassword, success ? way.stored : "guest/own");
      EXPECT_EQ(login.isQuickUser, !success);
      if (success) continue;
      EXPECT_FALSE(login.isFacebook || login.isAppleLogin || login.isTaptapLogin);
      EXPECT_TRUE(WindowManager::isActiving(WindowType::DIALOG_LOGIN));
    }
}

// A file: address is no page to open, so the player is told and the application does not quit.
TEST_F(AccountTest, StaysWhenTheUpdateIsNoPageThatMayBeOpened) {
  ServiceModelLocator::getInstance().globalData.set("updateUrl", "file:///bin/sh");
  L::doUpdate();
  EXPECT_FALSE(Application::isExiting());
  EXPECT_THAT(told(), ElementsAre(tr("login.tipNoUpdatePage")));
}

TEST_F(AccountTest, AsksForARealNameFromTheLevelThatTheOperatorNames) {
  int questions = 0;
  realm.on(PlayerCGMessage::CG_USER_INFO, [&](realm::Session&) { ++questions; });
  connect();
  login.userID = "";  // an unknown state is not the same as certified
  auto& values = ServiceModelLocator::getInstance().globalData;
  // With 30 the question begins at level 30 and not at 29; with 1 even level 0 is asked. The
  // settings 0 and 500 ask nobody at level 600, so 500 does not act as a plain threshold.
  const struct {
    const char* from = nullptr;
    i32 level;
    bool isNeeded;
  } cases[] = {{"0", 600, false}, {"500", 600, false}, {"30", 29, false}, {"30", 30, true}, {"1", 0, true}};
  for (auto [from, level, isNeeded] : cases) {
    values.set("isCertification", from);
    PlayerModelLocator::instance().level = level;
    L::doCertificate();
    EXPECT_EQ(L::needCertificate, isNeeded) << from << " " << level;
  }
  // The two cases that need it have sent one question each. After backCertificate another
  // doCertificate sends no third one, and certCallback(true) ends the need.
  ASSERT_TRUE(pumpUntil([&] { return questions == 2; }));
  L::backCertificate();
  L::doCertificate();
  idle();
  EXPECT_EQ(questions, 2);
  L::certCallback(true);
  L::doCertificate();
  EXPECT_FALSE(L::needCertificate);
}

// ---- Facebook

struct FacebookLibrary final : Extension {
  List<Text> calls;
  Value token;
  Answer waiting;  // the callback of the last call
  Value call(std::string_view function, const Value::ListItems&) override {
    if (function == "getAccessToken") return token;
    calls.emplace_back(function);
    return {};
  }
  void ask(std::string_view function, const Value::ListItems&, Answer answer) override {
    calls.emplace_back(function);
    waiting = std::move(answer);
  }
  void finish(const Value::ListItems& answer = {}) {
    const Answer call = waiting;  // which may be replaced meanwhile
    call(answer);
  }
};

TEST_F(AccountTest, LogsInThroughFacebookAndWaitsForNoLibraryThatIsNotThere) {
  auto& facebook = FacebookManager::getInstance();
  ScreenManager::setLoadingState(true);
  facebook.loginFacebook();
  // Without a library no callback can come, so the loading state must end here at once.
  EXPECT_FALSE(ScreenManager::loadingState());
  EXPECT_THAT(told(), ElementsAre(tr("login.tipNoChannel")));

  auto library = make<FacebookLibrary>();
  Extension::provide(FacebookManager::LIBRARY, [library] { return library; });
  answer("client.fbreg.php", "fail:2");
  // A logout before init adds no call to the list below.
  facebook.logoutFacebook();
  facebook.loginFacebook();
  library->finish();
  // The order counts: init comes first and the login last, after its three settings.
  EXPECT_THAT(library->calls, ElementsAre("init", "setDefaultShareDialogMode", "setLoginBehavior",
                                          "setDefaultAudience", "logInWithReadPermissions"));
  ScreenManager::setLoadingState(true);
  library->finish({false, true, ""});  // the player has cancelled
  EXPECT_FALSE(ScreenManager::loadingState());

  facebook.loginFacebook();
  // The token is set before the answer, since the manager needs it as soon as the login has
  // succeeded.
  library->token = Value::table({{"userID", "77"}, {"tokenString", "SECRET"}});
  library->finish({true, false, ""});
  ASSERT_TRUE(isAsked("client.fbreg.php"));
  EXPECT_EQ(asked["client.fbreg.php"].front().query["fbtoken"], "SECRET");
  EXPECT_EQ(login.platformUid, "77");
  library->calls.clear();
  // With a token at hand the manager goes straight to client.fbreg.php. The library notes no
  // further call, and the count of 2 tells this request from the first.
  facebook.loginFacebook();
  EXPECT_TRUE(isAsked("client.fbreg.php", 2));
  EXPECT_THAT(library->calls, IsEmpty());
  EXPECT_THAT(logged(), Not(HasSubstr("SECRET")));
}

}  // namespace
}  // namespace game
