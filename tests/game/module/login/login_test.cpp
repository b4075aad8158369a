/*
 * Tests account requests, the login message and the quick login screen against a web server with
 * prepared answers and a realm. LoginTest sets the answers and keeps the requests by page name;
 * SessionTest adds a list of the login messages that arrive, and LoginScreenTest a configured
 * screen on top. Calls return before their answers come, so a test pumps the client until the
 * expected effect shows, or idles to see that nothing happens. The login model is shared by the
 * steps of a test, which therefore depend on their order.
 */
#include "tests/game/module/login/login_test.h"

#include "engine/codec/encoding.h"
#include "engine/codec/json.h"
#include "engine/store/local_store.h"
#include "game/base/application_manager.h"
#include "game/constant/window_type.h"
#include "game/model/ui_model_locator.h"
#include "game/module/login/login/quick_login_screen.h"
#include "game/net/message/player.h"
#include "game/service/account/account_service.h"
#include "game/service/account/identity.h"
#include "game/service/account/login_manager.h"

namespace game {
namespace {

using testing::ElementsAre;

TEST_F(LoginTest, SendsWhatWasTypedInFieldsOfItsOwn) {
  // These characters have a meaning in a query. Sent as they are, "a&b=c" would arrive as the
  // password "a" and a further field "b".
  const Text name = "曹操 & co", password = "a&b=c+d#e?%'";
  answer("client.reg.php", "ok:42");
  bool isCreated = false;
  Object view;
  LoginManager::createAccount(name, password, &view, [&] { isCreated = true; });
  ASSERT_TRUE(pumpUntil([&] { return isCreated; }));
  auto& query = asked["client.reg.php"].front().query;
  EXPECT_EQ(query["username"], name);
  EXPECT_EQ(query["password"], password);
  EXPECT_EQ(query["gameid"], "7");
  EXPECT_EQ(login.userID, "42");
  // The model keeps the password as typed, not in its encoded form.
  EXPECT_EQ(login.userPassword, password);
}

TEST_F(LoginTest, StoresTheAccountThatAnAnswerIsAbout) {
  web.on("/client.reg.php", [](const WebRequest& request) {
    return request.query.at("username") == "first" ? "ok:1" : "fail:2";
  });
  int created = 0;
  Object view;
  LoginManager::createAccount("first", "one", &view, [&] { ++created; });
  // Sent before the first answer is in. The account stored must be the one the successful answer
  // belongs to, not the latest one asked for.
  LoginManager::createAccount("second", "two", &view, [&] { ++created; });
  // Waits for both outcomes, the callback of the first and the dialog of the refused second, so
  // that a late answer cannot change the account after the check.
  ASSERT_TRUE(pumpUntil(
      [&] { return created == 1 && WindowManager::isActiving(WindowType::DIALOG_CREATE_ACCOUNT); }));
  EXPECT_EQ(login.userName + "/" + login.userPassword, "first/one");
  WindowManager::hideAllWindow();
}

TEST_F(LoginTest, AnswersOnlyTheLatestNameCheck) {
  web.on("/client.userverify.php",
         [](const WebRequest& request) { return request.query.at("username") == "taken" ? "fail:2" : "ok"; });
  List<Text> answers;
  Object view;
  auto onChecked = [&](const Text&, bool isTaken) { answers.emplace_back(isTaken ? "taken" : "free"); };
  LoginManager::checkUserName("taken", &view, onChecked);
  // Overtakes the check before it, whose answer must then be dropped: the list begins with "free"
  // although "taken" was asked first.
  LoginManager::checkUserName("free", &view, onChecked);
  ASSERT_TRUE(pumpUntil([&] { return !answers.empty(); }));
  // Asked again with no other check after it, the same name does get its answer.
  LoginManager::checkUserName("taken", &view, onChecked);
  ASSERT_TRUE(pumpUntil([&] { return answers.size() > 1; }));
  EXPECT_THAT(answers, ElementsAre("free", "taken"));
}

TEST_F(LoginTest, SignsWhatItSendsAndAsksNothingWithoutAKey) {
  login.userID = "9";
  ServiceModelLocator::getInstance().serverData = {};
  answer("local.changeuserstatus.php", "ok:1");
  LoginManager::changeUserStatus();
  ASSERT_TRUE(isAsked("local.changeuserstatus.php"));
  auto& query = asked["local.changeuserstatus.php"].front().query;
  EXPECT_EQ(query["serverid"], "1");
  // The signed text joins timestamp, user id, ip, game id, server id, status and key without
  // separators. Game 7, server 1 and "disable" therefore give "71disable", and a change in the
  // order changes the signature.
  EXPECT_EQ(query["sign"],
            md5(bytesOf(query["timestamp"] + "9" + LoginManager::ip + "71disable" + GameConfig::requestKey)));

  answer("local.faceid.php", "fail:7");
  GameConfig::requestKey.clear();
  LoginManager::checkIDAndName("曹操", "11010519491231002X");
  // Gives a request time to arrive, so that the empty list below means that none was sent.
  idle();
  EXPECT_TRUE(asked["local.faceid.php"].empty());
}

TEST_F(LoginTest, SendsNothingToTheRelayThatItsBodyCouldNotHold) {
  EXPECT_TRUE(isRealName("诸葛亮"));
  // One character is too short and seven are too many, while a name of two is accepted further
  // down. Latin letters, punctuation and a trailing line break are refused as well.
  for (const char* name : {"亮", "诸葛亮诸葛亮亮", "Liang", "亮,'a'", "诸葛亮\n"})
    EXPECT_FALSE(isRealName(name)) << name;
  EXPECT_TRUE(checkIDLastbit("11010519491231002X"));
  // Refused are a small x, a wrong last character, month 13, a number of 16 characters, a leading
  // 0 and a trailing space. The number accepted above has 17 digits and a check character: their
  // weighted sum is 167, which leaves 2 when divided by 11, and 2 stands for X.
  for (const char* number : {"11010519491231002x", "110105194912310021", "11010519491331002X",
                             "1101051949123100", "01010519491231002X", "11010519491231002X "})
    EXPECT_FALSE(checkIDLastbit(number)) << number;

  LoginManager::governmentcheckURLroot = web.url() + "relay";
  Text body;
  web.on("/relay/idVerification/verification", [&](const WebRequest& request) {
    body = request.body;
    return "{}";
  });
  // The body holds the name without quotes, so the comma and quotes in this one would begin a
  // field of their own. The call must send nothing.
  LoginManager::checkIDAndNameForGovernment("曹操,'uid':1", "11010519491231002X");
  idle();
  EXPECT_EQ(body, "");
  login.userID = "9";
  LoginManager::checkIDAndNameForGovernment("曹操", "11010519491231002X");
  ASSERT_TRUE(pumpUntil([&] { return !body.empty(); }));
  // Compares only up to the timestamp, which differs from run to run.
  EXPECT_TRUE(body.starts_with("{'uid':9,'name':曹操,'idCard':11010519491231002X,'timestamp':")) << body;
}

// ---- the session

struct Sent {
  Text account, password, cookie;
  // Stays -1 when no message came, which neither kind of login sends in these tests.
  i32 cookieLogin = -1;
  // Keeps this value when the message came in the first form, which has no such argument; the
  // second form overwrites it.
  Text extra = "first form";
};

struct SessionTest : LoginTest {
  List<Sent> sent;
  void SetUp() override {
    LoginTest::SetUp();
    using namespace PlayerCGMessage;
    realm.on(CG_PLAYER_LOGIN, [this](realm::Session&, const Text& account, const Text& password,
                                     const Text& cookie, i8 isCookie) {
      sent.push_back({account, password, cookie, isCookie});
    });
    realm.on(CG_PLAYER_LOGIN_V2, [this](realm::Session&, const Text& account, const Text& password,
                                        const Text& cookie, i8 isCookie, i32, const Text&, const Text&,
                                        const Text&, const Text&, const Text&, const Text& extra) {
      sent.push_back({account, password, cookie, isCookie, extra});
    });
  }
  // Clears the list first, so that the front is the message of this call. When none arrives, the
  // expectation fails and a default Sent is returned instead of reading an empty list.
  Sent logIn(bool isCookie = false) {
    sent.clear();
    LoginManager::doLogin(isCookie);
    EXPECT_TRUE(pumpUntil([&] { return !sent.empty(); }));
    return sent.empty() ? Sent{} : sent.front();
  }
};

TEST_F(SessionTest, LogsInWithTheStoredAccountAndRemembersTheServer) {
  login.userName = "cao";
  login.userPassword = "secret";
  // Set so that the login has something to clear: an account login must leave the flag false.
  login.isFacebook = true;
  // The server logged in to moves to the front of the list, and the other entry stays behind it.
  login.serverArr = {"other", login.userServer};
  Sent first = logIn();
  // The three joined texts equal name and password, so the cookie must have been empty.
  EXPECT_EQ(first.account + first.password + first.cookie, "caosecret");
  EXPECT_EQ(first.cookieLogin, 0);
  EXPECT_EQ(first.extra, "first form");
  EXPECT_FALSE(login.isFacebook);
  EXPECT_THAT(login.serverArr, ElementsAre(login.userServer, "other"));

  // The presence of the attribute counts, not its value.
  ServiceModelLocator::getInstance().globalData.set("useLoginV2", "0");
  Value extra = parseJson(logIn().extra).value();
  EXPECT_EQ(extra["platform"], 20);
  EXPECT_EQ(extra["loginChannel"], "public");
  EXPECT_TRUE(extra.has("sessionID"));
}

TEST_F(SessionTest, LogsInWithAToken) {
  login.userName = "cao";
  // An unset token is not the same as an empty one: here the login falls back to the account and
  // sends 0 although true was passed, while the empty token below sends 1.
  LoginManager::cookie_token = {};
  EXPECT_EQ(logIn(true).cookieLogin, 0);
  LoginManager::cookie_token = "";
  EXPECT_EQ(logIn(true).cookieLogin, 1);
  LoginManager::cookie_token = "token";
  Sent sent = logIn(true);
  // With a token, name and password stay out of the message although the model still has the name.
  EXPECT_EQ(sent.account + sent.password + "/" + sent.cookie, "/token");
}

TEST_F(SessionTest, MakesAnAccountForTheDeviceAndLogsInWithIt) {
  answer("client.quickreg.php", "ok:1:5:guest5:pass5");
  LoginManager::quickUserRegister();
  ASSERT_TRUE(pumpUntil([&] { return !sent.empty(); }));
  // The fourth and fifth parts of the answer are the account and its password, and the login
  // follows without another call.
  EXPECT_EQ(sent.front().account + sent.front().password, "guest5pass5");
  EXPECT_TRUE(login.isQuickUser);
  EXPECT_TRUE(LoginManager::isQuickUser());

  // Empties the model, so that the name checked below can only come from the second answer.
  login.load(Value::table());
  // With 2 in place of 1 the account is not logged in to: its name is filled in and the login
  // dialog asks for the rest.
  answer("client.quickreg.php", "ok:2:5:known:x:0:token");  // no Facebook account
  LoginManager::quickUserRegister();
  ASSERT_TRUE(pumpUntil([&] { return WindowManager::isActiving(WindowType::DIALOG_LOGIN); }));
  EXPECT_EQ(login.userName, "known");
  EXPECT_FALSE(login.isFacebook);
  WindowManager::hideAllWindow();
}

TEST_F(SessionTest, EndsTheWaitWhenTheServerCannotBeReached) {
  login.userServer = web.url() + "nowhere";
  LoginManager::doLogin();
  EXPECT_TRUE(ScreenManager::loadingState());
  EXPECT_TRUE(pumpUntil([&] { return !ScreenManager::loadingState(); }));
  // With no address at all there is nothing to wait for, so the loading state must be off as soon
  // as the call returns.
  login.userServer.clear();
  LoginManager::doLogin();
  EXPECT_FALSE(ScreenManager::loadingState());
}

// ---- the login screen

struct LoginScreenTest : SessionTest {
  ServiceModelLocator& services = ServiceModelLocator::getInstance();
  Ref<QuickLoginScreen> screen;

  void SetUp() override {
    SessionTest::SetUp();
    auto configuration = File::application().resolve("media/gameConfig.xml").readAll();
    ASSERT_TRUE(configuration);
    GameConfig::fromXML(Xml::parse(textOf(*configuration)));
    // The parts are packed as 1 * 10000 + 2 * 100 + 9.
    ApplicationManager::appVersion = 10209;  // 1.2.9
    services.v = false;
    services.checkData = {};
    services.globalData.set("updateInfo", "newer");
    // Offers the version that is already running, so by default no update comes up even though it
    // is marked as forced.
    services.appData = Value::table({{"version", "1.2.9"}, {"forceUpdate", "1"}});
    services.serverList =
        Value::list({Value::table({{"id", "1"}, {"url", login.userServer}, {"serverState", "1"}}),
                     Value::table({{"id", "2"}, {"url", "review"}, {"serverState", "3"}})});
    answer("client.starts.php", "ok");
    answer("client.quickreg.php", "ok:1:5:guest5:pass5");
  }
  // The screen and the windows go first, while the session and the web server of the base fixtures
  // still exist.
  void TearDown() override {
    if (screen) screen->hide(true);
    WindowManager::hideAllWindow();
    SessionTest::TearDown();
  }
  // Makes a new screen at each call, so one that is still shown has to be hidden before.
  void open() {
    screen = make<QuickLoginScreen>();
    screen->show(LayerManager::getLayer(LayerManager::LAYER_NAME_SCREEN));
  }
  // Dispatches the trigger straight to the control, without a touch, so its place and what covers
  // it do not matter.
  static void tap(const char* name) { UIModelLocator::instance().getUI(name)->dispatchEventWith(TRIGGERED); }
};

TEST_F(LoginScreenTest, GoesOnOnlyWithAClientThatIsNewEnough) {
  // Version 1.2.10 counts as 10210 and is newer than 10209, though as text it would sort before
  // 1.2.9. Without the force mark the player is told and goes on; with it, or with an unknown
  // version, he is told and stopped.
  struct {
    const char *version = nullptr, *forceUpdate = nullptr;
    bool isOffered, goesOn;
  } cases[] = {{"1.2.9", "1", false, true},
               {"1.3", "1", false, true},  // missing parts count as 0
               {"1.2.10", "0", true, true},
               {"1.2.10", "1", true, false},
               {nullptr, "", true, false}};
  for (auto& [version, forceUpdate, isOffered, goesOn] : cases) {
    SCOPED_TRACE(testing::Message() << (version ? version : "unknown") << " " << forceUpdate);
    services.appData = version ? Value::table({{"version", version}, {"forceUpdate", forceUpdate}}) : Value();
    // The requests add up over the cases, so each case counts from here.
    std::size_t before = asked["client.starts.php"].size();
    open();
    auto isThere = [&] { return alert() || asked["client.starts.php"].size() > before; };
    EXPECT_TRUE(pumpUntil(isThere));
    // The wait above ends at the first sign, alert or request. Idling lets the other one arrive
    // too, if it is going to.
    idle();
    EXPECT_EQ(alertText(), isOffered ? "newer" : "");
    EXPECT_EQ(asked["client.starts.php"].size(), before + (goesOn ? 1 : 0));
    // Closes the alerts one after another, letting a second pass each time, so that none is left
    // for the next case.
    while (alert()) {
      TipManager::onStageModalTouch();
      Clock::advance(1000);
      Application::turn();
    }
    screen->hide(true);
  }
}

TEST_F(LoginScreenTest, OffersAReviewerNothingButTheReviewedServer) {
  services.v = true;
  services.checkData = Value::table({{"u", "review"}, {"k", "1"}});
  // The player had chosen server 1, but "review" is the url of the second entry, so the login must
  // move to server 2.
  login.userServerId = "1";
  open();
  ASSERT_TRUE(isAsked("client.starts.php"));
  EXPECT_TRUE(WindowManager::isActiving(WindowType::DIALOG_LOGIN));
  EXPECT_EQ(services.serverData["id"].toText(), "2");
  EXPECT_EQ(login.userServer, "review");
  EXPECT_FALSE(services.isQuickLogin);
}

TEST_F(LoginScreenTest, LetsInWhoHasAgreedToTheTermsAndHasAServer) {
  open();
  ASSERT_TRUE(isAsked("client.starts.php"));
  tap("btn_login_enter");
  screen->hide(true);
  LocalStore::open("serviceTerms")->data.set("agreed", true);  // as when the player ticks the box
  open();
  // Takes the address away for one tap and keeps it for later, so the terms are agreed to but
  // there is no server.
  const Text address = std::exchange(login.userServer, "");
  tap("btn_login_enter");
  idle();
  // Covers both refused taps, the one before the agreement and the one without a server: neither
  // may have asked for an account.
  EXPECT_TRUE(asked["client.quickreg.php"].empty());
  login.userServer = address;
  // Now both conditions hold. As there is no account yet, one is made for the device and logged in
  // with, hence guest5.
  tap("btn_login_enter");
  ASSERT_TRUE(pumpUntil([&] { return !sent.empty(); }));
  EXPECT_EQ(sent.front().account, "guest5");

  // With quick login off and the account emptied, the same tap opens the login dialog. The address
  // is set again after load, so that a missing server does not stop it.
  services.isQuickLogin = false;
  login.load(Value::table());
  login.userServer = address;
  tap("btn_login_enter");
  EXPECT_TRUE(WindowManager::isActiving(WindowType::DIALOG_LOGIN));
}

}  // namespace
}  // namespace game
