/*
 * Drives the running client through its login screen, the choice of a server, the consent and the
 * zh_TW form. A test starts the client, changes the shared login and service models or the
 * configuration, and often reopens the screen so that it takes up the new values. It then taps
 * objects by name or text and checks windows, stored data or what reaches the practice realm.
 * Channels set in the configuration elements must be there before the start.
 */
#include "tests/game/module/login/entrance_test.h"

#include "engine/store/local_store.h"
#include "game/constant/application_cmd.h"
#include "game/constant/window_type.h"
#include "game/module/login/login/login_screen.h"
#include "game/module/login/login/service_terms.h"
#include "game/net/message/player.h"
#include "game/resource/resource_manager.h"
#include "game/service/account/login_manager.h"

namespace game {
namespace {

using namespace WindowType;
using testing::EndsWith;

// Goes through screen -1 so that the login screen is left and shown anew, and hides the windows so
// that none is left over from the case before.
void reopen() {
  WindowManager::hideAllWindow();
  ScreenManager::setCurrentScreen(-1);
  ASSERT_TRUE(EntranceTest::goesTo(ScreenType::QUICK_LOGIN_SCREEN));
}
bool opens(i32 window) {
  return EntranceTest::until([=] { return WindowManager::isOpen(window); });
}
// Gives the current and the quick account the same name and password, so the stored account is the
// guest's own.
void beGuest() {
  auto& login = EntranceTest::login();
  login.userName = login.quickUserName = "guest1";
  login.userPassword = login.quickUserPassword = "secret";
  login.isQuickUser = true;
}

// ---- the login screen

TEST_F(EntranceTest, HasTheCityReadyBeforeThePlayerEnters) {
  start();
  Screen* home = ScreenManager::getScene(ScreenType::GAMEWORLD_SCREEN);
  // The second visit checks that the atlases are ready again after the city has been left, not
  // just at the first showing.
  for (int visit = 0; visit < 2; ++visit) {
    ASSERT_TRUE(until([=] {
      return home->isLoaded() &&
             !ResourceManager::getTextureResource(ScreenType::MAIN_CITY)->atlasesUnloaded();
    }));
    ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN);
    // Checked without waiting: once loaded, the city must be open as soon as it is set.
    EXPECT_TRUE(home->isOpen());
    ASSERT_TRUE(goesTo(ScreenType::QUICK_LOGIN_SCREEN));
  }
}

TEST_F(EntranceTest, NamesTheAccountThatWillEnter) {
  start();
  // The cases build on one another, so their order matters. The name set by the first is shown
  // only when the second adds a password. The last three leave the earlier flags set, which also
  // checks that Apple goes before Taptap and Facebook before both.
  const struct {
    void (*prepare)();
    Text says;
    const char* button = "btn_login_enter";
  } cases[] = {{[] { login().userName = "cao"; }, tr("login.tipAccount")},
               {[] { login().userPassword = "secret"; }, "cao"},
               {[] { login().isThirdLogin = true; }, tr("login.andpublic")},
               {[] { login().isThirdLogin = false, beGuest(); }, tr("login.localAccount"), "btn_login_quick"},
               {[] { login().userName = "", login().isTaptapLogin = true; }, tr("login.taptap")},
               {[] { login().isAppleLogin = true; }, tr("login.apple")},
               {[] { login().isFacebook = true; }, tr("login.facebook")}};
  for (auto& [prepare, says, button] : cases) {
    prepare();
    reopen();
    EXPECT_TRUE(sees(says) && find(button)) << says;
    // Exactly one of the two buttons may be there: with both or neither, the two negations would
    // be equal.
    EXPECT_NE(!find("btn_login_enter"), !find("btn_login_quick"));
  }

  Text token;
  realm.server.on(PlayerCGMessage::CG_PLAYER_LOGIN,
                  [&](realm::Session&, const Text&, const Text&, const Text& cookie) { token = cookie; });
  // The last cases left both flags set, so either token could be sent; the Facebook one must win.
  login().fbToken = "Facebook's";
  login().appleToken = "Apple's";
  // Entering needs the terms agreed to, so they are ticked first.
  tap("btn_login_terms");
  tap("btn_login_enter");
  EXPECT_TRUE(until([&] { return token == "Facebook's"; }));
}

TEST_F(EntranceTest, KeepsAGuestOnHisServer) {
  start();
  beGuest();
  tap("Peach Garden");
  EXPECT_TRUE(sees(tr("login.tipCannotClick")));
  EXPECT_FALSE(WindowManager::isActiving(WINDOW_SERVERS));
  pass(5000);
  // With no current server the guest has nothing to be kept on, and the same tap now opens the
  // list.
  services().serverData = {};
  tap("Peach Garden");
  EXPECT_TRUE(opens(WINDOW_SERVERS));
}

TEST_F(EntranceTest, OpensTheLoginDialogForAReviewerWhereTheStoreAllowsIt) {
  start();
  // Stored beforehand, so that the question for consent does not come up at each reopening.
  LocalStore::open("userArgeeConfig")->data.set("userargee_cookie_token", "1");
  services().v = true;
  for (auto [channel, isOpened] :
       {std::pair{"public", true}, {"huaweiEn", true}, {"wdj", false}, {"honor", false}}) {
    // Changed on the running client, so it shows its effect only after the reopening that follows.
    GameConfig::loginSdk = channel;
    reopen();
    EXPECT_EQ(WindowManager::isActiving(DIALOG_LOGIN), isOpened) << channel;
  }
}

struct Store {
  const char *channel = nullptr, *controls = nullptr;
  // Found by GoogleTest through argument-dependent lookup, so a failing case is reported by its
  // channel.
  friend void PrintTo(const Store& store, std::ostream* out) { *out << store.channel; }
};
struct StoreTest : EntranceTest, testing::WithParamInterface<Store> {};

TEST_P(StoreTest, ShowsItsOwnWaysIn) {
  GameConfig::elements["LoginSdk"] = GetParam().channel;
  start();
  // Joins the names that are found in the fixed order of the list below, so one comparison reveals
  // missing controls as well as surplus ones.
  Text controls;
  for (const char* name : {"btn_login_enter", "btn_login_terms", "Your account", "btn_qq_login",
                           "btn_weixin_login", "btn_kakao_login", "Peach Garden"})
    if (find(name)) controls += Text(name) + ",";
  EXPECT_EQ(controls, GetParam().controls);
}
INSTANTIATE_TEST_SUITE_P(Of, StoreTest,
                         testing::Values(Store{"tencentky",
                                               "btn_login_terms,btn_qq_login,btn_weixin_login,Peach Garden,"},
                                         Store{"kakao", "btn_kakao_login,Peach Garden,"}));

// ---- the choice of a server

TEST_F(EntranceTest, TakesAServerFromEitherList) {
  start();
  int choices = 0;
  Object listener;
  NResponder::add(ApplicationCMD::SELECT_SERVER, &listener, [&] { ++choices; });
  // The id 4 is the one that choosing Guandu leaves in userServerId below.
  login().serverArr = {"gone", "4"};
  for (int time = 1; time <= 2; ++time) {  // selecting the same server again is also valid
    tap("Change");
    tap("Old Battlefields");
    tap(tr("login.groupRecommend"));
    // Changing groups is not a choice: before the tap on Guandu the count is still 0 in the first
    // round and 1 in the second.
    EXPECT_EQ(choices, time - 1);
    tap("Guandu");
    EXPECT_EQ(choices, time);
    EXPECT_FALSE(WindowManager::isOpen(WINDOW_SERVERS));
  }
  EXPECT_EQ(login().userServerId, "4");
  tap("Change");
  tap("Rising Smoke");
  EXPECT_FALSE(find("Next Year's Realm") || find(tr("login.latestServices")));
  tap("Red Cliffs");
  EXPECT_EQ(login().userServerId, "2");
  EXPECT_THAT(login().userServer, EndsWith("/server/2"));
  EXPECT_TRUE(sees("Red Cliffs"));
}

TEST_F(EntranceTest, ShowsEveryServerAsClosedWhileAllAreMaintained) {
  start();
  // Counts images by their texture rather than by object name, so it sees which state a server is
  // shown in.
  const auto count = [](const char* picture) {
    return std::ranges::count(all<GImage>(), ResourceManager::getTexture(picture), &GImage::texture);
  };
  EXPECT_EQ(count("server_state_icon_1"), 1);
  services().globalData.set("isMaintenance", "1");
  tap("Change");
  tap("Rising Smoke");
  EXPECT_EQ(count("server_selector_icon_maintain"), 3 + 1);  // and the legend
  tap("Red Cliffs");
  // The chosen server takes over the closed state too: the login screen showed icon 1 before and
  // shows icon 0 now.
  EXPECT_EQ(count("server_state_icon_0"), 1);
  tap("btn_gonggao");
  EXPECT_TRUE(opens(WINDOW_MAINTENANCE_TIP));
}

TEST_F(EntranceTest, KeepsTheServersWithinAWideScreen) {
  start("en_US", {.width = 2340, .height = 1080});
  tap("Change");
  for (const Text& group : {tr("login.groupRecommend"), Text("Rising Smoke")}) {
    tap(group);
    // The point at a list's full height is its lower edge. It may pass the stage height by 1 at
    // most, which leaves room for rounding: 641 passes on a stage of 640, 642 does not.
    for (GList* list : all<GList>())
      EXPECT_LE(list->localToGlobal({0, list->height()}).y, Application::stage().stageHeight() + 1);
  }
}

// ---- the consent

struct ConsentTest : EntranceTest {
  int consents = 0;
  Object listener;
  // Sets the channel and the privacy page and adds the listener before the client starts, so that
  // a consent announced during the start is counted as well.
  void startIn(const char* channel) {
    GameConfig::elements["LoginSdk"] = channel;
    GameConfig::elements["PrivacyPage"] = realm.web.url() + "privacyzolt.html";
    NResponder::add(ApplicationCMD::USER_HAS_ARGEE_PRIVACY, &listener, [this] { ++consents; });
    start();
  }
  // Asks only whether the key is present, whatever its value.
  static bool isStored() { return LocalStore::open("userArgeeConfig")->data.has("userargee_cookie_token"); }
};

TEST_F(ConsentTest, ReachesTheStoreOnlyAfterTheTickAndItsSecondQuestion) {
  startIn("xiaomi");
  tap(tr("system.serviceTerms5"));
  tap("Privacy Policy");
  ASSERT_TRUE(opens(WINDOW_WEB_PAGE));
  tap("btn_windowClose_2702");
  ASSERT_TRUE(opens(WINDOW_USER_ARGEEDIALOG));
  tap("I agree");
  // Leaving at the second question leads back to the first: the dialog stays, nothing is stored
  // and the application goes on.
  tap("Leave");
  EXPECT_TRUE(WindowManager::isOpen(WINDOW_USER_ARGEEDIALOG));
  EXPECT_FALSE(consents > 0 || isStored() || Application::isExiting());
  // The first tap leads to the second question again, and only the second tap stores the consent
  // and announces it.
  tap("I agree");
  tap("I agree");
  EXPECT_TRUE(isStored());
  EXPECT_EQ(consents, 1);
  EXPECT_TRUE(all<ServiceTerms>().at(0)->checkIsAgree());

  // With the consent stored, a new showing announces it once without asking, except in the wq
  // channel. The count is reset for each case, so the announcement above does not add to it.
  for (auto [channel, more] : {std::pair{"xiaomi", 1}, {"wq", 0}, {"public", 1}}) {
    GameConfig::loginSdk = channel;
    consents = 0;
    reopen();
    EXPECT_EQ(consents, more) << channel;
    EXPECT_FALSE(WindowManager::isActiving(WINDOW_USER_ARGEEDIALOG));
  }
}

TEST_F(ConsentTest, IsNotStoredForWhoLeaves) {
  startIn("wq");
  tap(tr("system.serviceTerms5"));
  // In this channel leaving at the first question already ends the application, and neither the
  // consent nor the tick of the terms may be stored.
  tap("Leave");
  EXPECT_TRUE(Application::isExiting());
  EXPECT_FALSE(consents > 0 || isStored() || LocalStore::open("serviceTerms")->data["agreed"].toBool());
}

TEST_F(ConsentTest, ShowsOnlyPagesOfTheWeb) {
  startIn("public");
  Value& values = services().globalData;
  // The domain holds "api." twice, in the host and in the path. Only the one in the host is
  // dropped, and the page name is added to the rest.
  values.set("platformDomain", "https://api.example.org/api./");
  EXPECT_EQ(TermsPages::privacyAddress(), "https://example.org/api./privacyzolt.html");
  EXPECT_EQ(TermsPages::memberTermsAddress(), "https://example.org/api./hytkzolt.html");
  for (const char* address : {"file:///etc/passwd", "javascript:alert(1)", ""}) {
    values.set("userTerms", address);
    tap("Privacy Policy");
    EXPECT_FALSE(WindowManager::isActiving(WINDOW_WEB_PAGE)) << address;
  }
  // The same tap works with a web address, so the refusals above come from the addresses and not
  // from the tap.
  values.set("userTerms", realm.web.url() + "guide.html");
  tap("Privacy Policy");
  EXPECT_TRUE(opens(WINDOW_WEB_PAGE));
}

// ---- the zh_TW edition

TEST_F(EntranceTest, AsksForTheNoticesAtEveryShowingOfTheForm) {
  start("zh_TW");
  // The button depends on the answer being a list with at least one entry, whatever the entry
  // holds: a list with an empty object shows it, an empty list or a bare object does not.
  for (auto [reply, isShown] :
       {std::pair{R"([{"title":"a"}])", true}, {"{}", false}, {R"([{}])", true}, {"[]", false}}) {
    bool isAsked = false;
    realm.web.on("/zh_TW/notices.json", [&, reply = reply](const realm::WebRequest&) {
      // Runs while the form waits for its answer. In the second and fourth cases the button was
      // shown just before, so this also checks that it is taken away at a new showing.
      EXPECT_FALSE(find("btn_gonggao")) << "before the answer";
      return isAsked = true, reply;
    });
    reopen();
    EXPECT_TRUE(isAsked);
    EXPECT_EQ(find("btn_gonggao") != nullptr, isShown) << reply;
  }
}

TEST_F(EntranceTest, KeepsTheFormAndTheStoredAccountInStep) {
  start("zh_TW");
  // The pointers are used after reopen too, so the test relies on the form keeping its fields.
  InputField *name = all<InputField>().at(0), *password = all<InputField>().at(1);
  login().userName = "cao";  // an account needs a password
  reopen();
  EXPECT_EQ(name->text(), "");
  tap("changePassBtn");
  ASSERT_TRUE(opens(DIALOG_CHANGE_PASSWORD_TW));
  EXPECT_FALSE(name->visible() || password->visible());

  LoginManager::changedUserName = "cao";
  LoginManager::changedPassword = "newer";
  // The new password is taken over only when the typed name is the changed one: liu leaves the
  // model and the field empty, cao puts "newer" into both.
  for (auto [typed, stored] : {std::pair{"liu", ""}, {"cao", "newer"}}) {
    name->setText(typed);
    NResponder::dispatch(ApplicationCMD::TW_CHANGE_PW_SUCCESS);
    EXPECT_EQ(login().userPassword + "/" + password->text(), Text(stored) + "/" + stored);
  }
  ASSERT_TRUE(until([&] { return name->visible(); }));
  pass(1000);
  // The spaces around the name and password must be gone when the account is stored.
  write(name, " practice ");
  write(password, " practice ");
  tap("btn_login");
  EXPECT_TRUE(comesTo(ScreenType::CREATE_ROLE_SCREEN));
  EXPECT_EQ(login().userName + "/" + login().userPassword, "practice/practice");
}

}  // namespace
}  // namespace game
