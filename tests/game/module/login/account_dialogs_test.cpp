/*
 * Drives the account dialogs by writing into fields and pressing buttons, then checks the
 * messages, the requests that reach the test servers and the login data that is stored. The tests
 * set up a reply first, then act, and wait for the request or message before they look at the
 * result. Shared state such as the language is put back at the end of the tests that change it.
 * The last two tests call the binding manager directly, without a dialog.
 */
#include "engine/codec/json.h"
#include "game/net/message/player.h"
#include "game/service/account/bind_mail_manager.h"
#include "game/service/account/login_manager.h"
#include "tests/game/module/login/dialog_test.h"

namespace game {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;

// The input, the resulting message and the position of the cursor.
struct Case {
  // The texts go into the fields by index. A cursor of -1 leaves the focus unchecked.
  List<Text> fields;
  Text says;
  int cursor;
};
const Text LONG(21, 'a');

// An input may break several rules at once, and the table fixes which one is told. In
// CreateAccountDialog, caocao with 12345 and an empty repeat gives noWord and the cursor in field
// 2, although 12345 is also too short; with the repeat filled in, the length is told and the
// cursor goes to field 1.
TEST_F(DialogTest, EachFormTellsTheFirstThingThatIsWrong) {
  struct Form {
    const char *dialog = nullptr, *button = nullptr;
    List<Case> cases;
  };
  const Text noName = tr("login.nullAccount"), noWord = tr("login.nullPW"), length = tr("login.tipPW", 6, 20),
             lengthTW = tr("login.tipPW", 8, 16), differs = tr("login.tipConfirmPW"),
             pattern = tr("login.tipPWError");
  const Form forms[] = {
      {"LoginDialog", "login.login", {{{"  ", "secret"}, noName, -1}, {{"caocao", "  "}, noWord, -1}}},
      {"CreateAccountDialog",
       "login.createAccount",
       {{{"", "secret", "secret"}, noName, 0},
        {{"cao", "", ""}, "4 to 12 letters", 0},
        {{"caocao", "", ""}, noWord, 1},
        {{"caocao", "12345", ""}, noWord, 2},
        {{"caocao", "12345", "12345"}, length, 1},
        {{"caocao", LONG, LONG}, length, 1},
        {{"caocao", "secret", "secre"}, differs, 2}}},
      {"BindMailDialog",
       "BindMail.quickBind",
       {{{"", "secret", "secret"}, tr("BindMail.cannotNull"), 0},
        {{"caocao", "secret", "secret"}, tr("BindMail.addressError"), 0},
        {{"cao@wei", "secret", "other!"}, differs, 2}}},
      {"CreateAccountDialogTW",
       "login.login",
       {{{"caocao", "1234567", "1234567"}, lengthTW, 1},
        {{"caocao", "1234567890abcdefg", "1234567890abcdefg"}, lengthTW, 1},
        {{"caocao", "secret !", "secret !"}, pattern, -1},
        {{"caocao", "12345678", "12345679"}, differs, 2}}},
      {"ChangePasswordTW",
       "common.confirm",
       {{{"", "", ""}, noWord, 1},
        {{"", "12345678", ""}, noWord, 2},
        {{"", "1234567", "1234567"}, lengthTW, 1}}},
      {"AntiAddictionDialog",
       "AntiAddiction.btnAuthentication",
       {{{"Cao", "11010519491231002X"}, tr("AntiAddiction.tipHanzi"), -1},
        {{"曹操", "110105194912310021"}, tr("AntiAddiction.tipNum"), -1}}}};
  for (const Form& form : forms) {
    open(form.dialog);
    for (const Case& each : form.cases) {
      SCOPED_TRACE(Text(form.dialog) + ": " + each.says);
      for (std::size_t i = 0; i < each.fields.size(); ++i) write(i, each.fields[i]);
      // Takes away the messages that came before, so that those of the press are compared.
      told();
      press(Words::key(form.button));
      EXPECT_THAT(told(), Contains(each.says));
      if (each.cursor < 0) continue;
      EXPECT_TRUE(field(static_cast<std::size_t>(each.cursor))->editor()->hasFocus());
    }
    dialog->hide(true);
    told();
  }
  EXPECT_THAT(asked["client.reg.php"], IsEmpty());
}

TEST_F(DialogTest, RegistersAndRefusesATakenName) {
  web.on("/client.userverify.php",
         [](const WebRequest& request) { return request.query.at("username") == "taken" ? "fail:2" : "ok"; });
  open("CreateAccountDialog");
  write(0, "taken");
  write(1, "secret");  // leaving the field starts the check of the name
  write(2, "secret");
  const Text isTaken = tr("system.userNameExist");
  ASSERT_TRUE(hears(isTaken));
  press("login.createAccount");
  EXPECT_THAT(told(), ElementsAre(isTaken));
  write(0, " caocao ");
  press("login.createAccount");  // the error of another name is ignored
  ASSERT_TRUE(isAsked("client.reg.php"));
  EXPECT_EQ(asked["client.reg.php"].front().query["username"], "caocao");
  EXPECT_FALSE(dialog->isOpen());
}

TEST_F(DialogTest, SaysNothingAboutANameThatIsNoLongerWritten) {
  answer("client.userverify.php", "fail:2");
  open("CreateAccountDialog");
  write(0, "taken");
  field(0)->editor()->clearFocus();
  // The reply fail:2 speaks of the name taken, while the field now says other, so the dialog must
  // drop it.
  field(0)->setText("other");  // before the reply has arrived
  ASSERT_TRUE(isAsked("client.userverify.php"));
  // An empty list of messages proves something only once the reply has been dealt with.
  ASSERT_TRUE(pumpUntil([] { return !isLoading(); }));
  EXPECT_THAT(told(), IsEmpty());
}

TEST_F(DialogTest, AGuestGetsAnotherNameWhenHisIsTakenAndHearsWhenNothingHelps) {
  auto& services = ServiceModelLocator::getInstance();
  services.v = true;
  // The counter plays the names in use: with taken at 2 the first two checks fail and the third
  // passes, hence 3 checks before the registration.
  int checks = 0, taken = 2;
  web.on("/client.userverify.php", [&](const WebRequest&) { return ++checks <= taken ? "fail:2" : "ok"; });
  open("LoginDialog");
  press("login.guest");
  ASSERT_TRUE(isAsked("client.reg.php"));
  EXPECT_EQ(checks, 3);
  EXPECT_TRUE(asked["client.reg.php"].front().query["username"].starts_with("guest"));
  EXPECT_EQ(asked["client.reg.php"].front().query["password"].size(), 13u);

  ASSERT_TRUE(pumpUntil([&] { return !dialog->isOpen(); }));
  dialog->show(LayerManager::getLayer(LayerManager::LAYER_NAME_WINDOW));
  told();
  checks = 0;
  // Now each check within reach fails, and the guest login gives up after 5 of them. The count is
  // read after idle, so that a sixth would be seen.
  taken = 1000;
  press("login.guest");
  ASSERT_TRUE(hears(tr("system.userNameExist")));
  idle();
  EXPECT_EQ(checks, 5);

  checks = 0;
  web.on("/client.userverify.php", [&](const WebRequest&) { return ++checks, realm::WebAnswer::notFound(); });
  press("login.guest");
  ASSERT_TRUE(hears(tr("system.checkUserNameIOError")));
  idle();
  EXPECT_EQ(checks, 1) << "another name does not mend the network";
  services.v = false;
}

// ---- the zh_TW edition

TEST_F(DialogTest, ShowsAnIssuedAccountUntilItIsUsed) {
  GameConfig::language = "zh_TW";
  int announced = 0;
  Object view;
  NResponder::add(ApplicationCMD::TW_CREATE_ACCOUNT_SUCCESS, &view, [&] { ++announced; });
  web.on("/client.quickreg.php", [](const WebRequest&) { return realm::WebAnswer::notFound(); });
  open("QuickRegistDialogTW");
  // Hiding takes over the account on show; here there is none, so nothing may be announced or
  // stored.
  dialog->hide();  // the service has issued nothing
  EXPECT_EQ(announced, 0);
  EXPECT_EQ(login.userName, "");

  answer("client.quickreg.php", "ok:1:5:guest5:pass5");
  dialog->show(LayerManager::getLayer(LayerManager::LAYER_NAME_WINDOW));
  ASSERT_TRUE(pumpUntil([&] { return field(0)->text() == "guest5"; }));
  dialog->hide();
  EXPECT_EQ(announced, 1);
  EXPECT_EQ(login.userName + login.userPassword, "guest5pass5");

  idle();
  // Forgets earlier requests, so that the empty list below shows that reopening used the account
  // already issued.
  asked.clear();
  dialog->show(LayerManager::getLayer(LayerManager::LAYER_NAME_WINDOW));
  EXPECT_EQ(field(1)->text(), "pass5");
  idle();
  EXPECT_THAT(asked["client.quickreg.php"], IsEmpty());
  dialog->hide();
  // The uid 5 is the third part of the reply ok:1:5:guest5:pass5. Once that account has logged in
  // it is used up, and the next show asks for a new one.
  NResponder::dispatch(ApplicationCMD::GC_LOGIN_SUCCESS,
                       Of<ApplicationCMD::GC_LOGIN_SUCCESS>{.uid = Text("5")});
  dialog->show(LayerManager::getLayer(LayerManager::LAYER_NAME_WINDOW));
  EXPECT_EQ(field(1)->text(), "");
  EXPECT_TRUE(isAsked("client.quickreg.php"));
  GameConfig::language = "en_US";
}

TEST_F(DialogTest, DeletesAnAccountOnlyAfterTwoWaits) {
  ServiceModelLocator::getInstance().globalData.set("showPwdInput", "1");
  Text sent;
  realm.on(PlayerCGMessage::CG_DELETE_USER, [&](realm::Session&, const Text&, const Text& channel,
                                                const Text& extra) { sent = channel + extra; });
  connect();
  // A second is 20 steps of 50, with a turn after each, so that the countdown passes through its
  // stages instead of jumping.
  auto wait = [](int seconds) {
    for (int i = 0; i < seconds * 20; ++i) {
      Clock::advance(50);
      Application::turn();
    }
  };
  open("DeleteAccountDialog");
  const Text remove = tr("MailWindow.delete"), confirm = tr("common.confirm");
  press(remove + "(9)");  // the countdown has not ended
  EXPECT_THAT(told(), IsEmpty());
  wait(4);
  EXPECT_FALSE(button(remove));
  wait(6);
  press(remove);
  EXPECT_THAT(told(), ElementsAre(tr("SettingWindow.pleaseInputPwd")));
  write(0, "my \"word\"");
  press(remove);
  press(confirm + "(9)");
  EXPECT_TRUE(dialog->isOpen());
  wait(10);
  press(confirm);
  ASSERT_TRUE(pumpUntil([&] { return !sent.empty(); }));
  // The channel and the extra data stand joined here. The quotes inside the password must arrive
  // escaped, or the extra data would be no JSON.
  EXPECT_EQ(sent, R"(lumsee{"password":"my \"word\""})");
  EXPECT_FALSE(dialog->isOpen());
}

// ---- binding an address

TEST_F(DialogTest, StoresTheAddressThatAnAnswerIsAbout) {
  // Both requests are open at the same time. The answer for one@wei must find the password first,
  // not that of the latest request.
  BindMailManager::doBindMail("one@wei", "first");
  BindMailManager::doBindMail("two@wei", "second");
  BindMailManager::doBindHandler("one@wei", 1, "");
  EXPECT_EQ(login.userName + login.userPassword, "one@weifirst");
  BindMailManager::doBindHandler("two@wei", 0, "taken");
  EXPECT_THAT(told(), Contains("taken"));
  EXPECT_EQ(login.bindMail, "one@wei");

  BindMailManager::doBindMail("three@wei", "lost");
  connect();
  // The same address is asked for twice, before and after connecting. The answer must take the
  // later password, and Three@wei must match three@wei in spite of its capital.
  BindMailManager::doBindMail("three@wei", "heard");
  BindMailManager::doBindHandler("Three@wei", 1, "");
  EXPECT_EQ(login.bindMail + login.bindPassword, "three@weiheard");
  WindowManager::hideAllWindow();
}

TEST_F(DialogTest, AsksForAnAddressOnlyWhereItsOwnEntrySaysSo) {
  auto& services = ServiceModelLocator::getInstance();
  services.globalData.set("bindMail", "1");
  // The global setting alone is not enough; the entry in appData decides.
  EXPECT_FALSE(BindMailManager::checkBindMail());
  services.appData = Value::table({{"bindMail", "1"}});
  // Each case starts from cao@wei with the password kept: the same address keeps the password,
  // another one empties it, ok:0: empties both and sets needBindAfterLogin, and fail:2 changes
  // nothing.
  struct {
    const char *reply = nullptr, *mail = nullptr, *password = nullptr;
    bool asksLater;
  } cases[] = {{"ok:1:cao@wei", "cao@wei", "kept", false},
               {"ok:1:new@wei", "new@wei", "", false},
               {"ok:0:", "", "", true},
               {"fail:2", "cao@wei", "kept", false}};
  for (const auto& each : cases) {
    SCOPED_TRACE(each.reply);
    login.bindMail = "cao@wei";
    login.bindPassword = "kept";
    BindMailManager::needBindAfterLogin = false;
    // Without this the wait below would be content with the request of the round before.
    asked.clear();
    answer("client.thirdcheckbind.php", each.reply);
    EXPECT_TRUE(BindMailManager::checkBindMail());
    ASSERT_TRUE(isAsked("client.thirdcheckbind.php"));
    idle();
    EXPECT_EQ(login.bindMail, each.mail);
    EXPECT_EQ(login.bindPassword, each.password);
    EXPECT_EQ(BindMailManager::needBindAfterLogin, each.asksLater);
  }
  BindMailManager::needBindAfterLogin = false;
  WindowManager::hideAllWindow();
}

}  // namespace
}  // namespace game
