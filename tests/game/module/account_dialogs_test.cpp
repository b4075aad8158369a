/*
 * Operates the account dialogs as a player would, through touches and typed text, and checks the
 * tips he gets and the requests that leave the client. Replies are prepared with answer() or a
 * handler on web, and the requests can be read back from asked. open() shows a dialog, write() and
 * press() act on what is visible in it, and told() reads the tips and clears them away. A test
 * therefore calls told() before an action whenever earlier tips could be mistaken for its result.
 */
#include "engine/codec/json.h"
#include "engine/controls/input_field.h"
#include "game/component/g_label.h"
#include "game/component/view_class.h"
#include "game/module/login/bind_mail_manager.h"
#include "game/module/login/login_manager.h"
#include "game/net/message/binding.h"
#include "game/net/message/player.h"
#include "game/resource/resource_path.h"
#include "tests/game/module/login_test.h"

namespace game {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;

// Walks depth first in the order of the children and skips a hidden child with all that is below
// it. Matches are appended, so the caller passes an empty list. The numbers that field() takes
// follow from this order.
template <class T>
void collect(const Container& below, List<T*>& found) {
  for (const auto& child : below.children()) {
    if (!child->visible()) continue;
    if (auto* match = dynamic_cast<T*>(child.get())) found.push_back(match);
    if (auto* container = dynamic_cast<Container*>(child.get())) collect(*container, found);
  }
}

// A player who reads, taps and types.
struct DialogTest : LoginTest {
  Ref<Window> dialog;

  void SetUp() override {
    LoginTest::SetUp();
    auto texts = File::application().resolve("media/en_US/config/lang.xml").readAll();
    ASSERT_TRUE(texts);
    LocaleManager::setLang(Xml::parse(textOf(*texts)));
    ResourcePath::initialize(
        Xml::parse("<game><atfPath url='art/'><quickLogin url='set.atf'/></atfPath></game>"));
    // Plain windows stand in for the two mail dialogs, but only where none is registered yet.
    for (i32 id : {WindowType::DIALOG_BIND_MAIL, WindowType::DIALOG_BIND_MAIL_FINISH})
      if (!WindowManager::hasWindow(id)) WindowManager::registWindow(id, [] { return make<Window>(); });
    auto& values = ServiceModelLocator::getInstance().globalData;
    // The dialogs take their rules and one of their messages from these values: "cao" has three
    // letters, fails the pattern for 4 to 12 and brings up the text of userNameInfo.
    values.set("userNameRegex", "^[a-z0-9]{4,12}$");
    values.set("userNameInfo", "4 to 12 letters");
    values.set("mailRegex", "^[^@]+@[^@]+$");
    values.set("passWordRegex", "^[a-zA-Z0-9]+$");
    // Default replies, by which a name is free and a registration succeeds. Tests that need a
    // refusal put their own in place.
    answer("client.userverify.php", "ok");
    answer("client.reg.php", "ok:42");
  }
  void TearDown() override {
    // The dialog has to be gone before the base class takes down what it was built on.
    if (dialog) dialog->hide(true);
    dialog = nullptr;
    LoginTest::TearDown();
  }
  void open(std::string_view name) {
    dialog = ViewClassEntry::create(name);
    dialog->show(LayerManager::getLayer(LayerManager::LAYER_NAME_WINDOW));
    Application::turn();
  }
  // Touches the middle of the object in stage coordinates, so the touch takes the same way as a
  // finger's. A null object fails the test but only leaves this function; the caller goes on.
  static void tap(const DisplayObject* object) {
    ASSERT_TRUE(object);
    Application::turn();
    Rect place = object->bounds(&Application::stage());
    const Point middle{place.x + place.width / 2, place.y + place.height / 2};
    Application::touch(1, TouchPhase::Began, middle);
    // A turn between the two phases lets the press be handled before the release.
    Application::turn();
    Application::touch(1, TouchPhase::Ended, middle);
    Application::turn();
  }
  InputField* field(std::size_t number) const {
    List<InputField*> fields;
    collect(*dialog, fields);
    return fields.at(number);
  }
  // The tap moves the focus, so the field that was edited before is left, which can start a check
  // of its own. Selecting everything makes the typed text replace the old one.
  void write(std::size_t number, const Text& text) const {
    tap(field(number));
    auto* editor = field(number)->editor();
    editor->select(0, static_cast<u32>(editor->text().size()));
    if (text.empty())
      editor->setText("");
    else
      TextInput::entered()(text);
  }
  // Compares the label as it is shown, including a countdown such as "(9)". Returns null if no
  // visible button matches, which press() turns into a failure.
  GButton* button(Words label) const {
    List<GButton*> buttons;
    collect(*dialog, buttons);
    for (GButton* each : buttons)
      if (each->label() == label.text()) return each;
    return nullptr;
  }
  void press(Words label) const { tap(button(label)); }
  static List<Text> told() {  // since the last time
    List<GLabel*> labels;
    auto* layer = LayerManager::getLayer(LayerManager::LAYER_NAME_TIP);
    collect(*layer, labels);
    List<Text> texts;
    for (GLabel* label : labels) texts.push_back(label->text());
    // Lets up to 60 frames of 0.1 seconds pass, six seconds in all, until the tips have vanished.
    // The next call then returns only newer ones.
    for (int i = 0; i < 60 && layer->numChildren(); ++i) frameSignal()(0.1);
    return texts;
  }
  static bool hears(const Text& what) {
    // Each try clears the tips it has read, so others that appear while waiting are lost to later
    // checks.
    return pumpUntil([&] {
      const List<Text> now = told();
      return std::find(now.begin(), now.end(), what) != now.end();
    });
  }
};

// What is written, what the player then hears, and where his cursor stands.
struct Case {
  List<Text> fields;
  Text says;
  // The number of the field that must have the focus, or -1 where this is not checked.
  int cursor;
};
// One password of 21 letters, which the ordinary registration form refuses as too long, just as it
// refuses 12345 as too short.
const Text kLong(21, 'a');

TEST_F(DialogTest, EachFormTellsTheFirstThingThatIsWrong) {
  struct Form {
    const char *dialog, *button;
    List<Case> cases;
  };
  const Text noName = tr("login.nullAccount"), noWord = tr("login.nullPW"), length = tr("login.tipPW"),
             differs = tr("login.tipConfirmPW"), pattern = tr("login.tipPWError");
  // Many rows hold several mistakes, and only the first one in the order of checking may be told:
  // with "cao" and two empty passwords it is the name. In the TW form 7 and 17 characters fail by
  // length, while "secret !" has 8, passes that check and fails by its characters.
  const Form forms[] = {
      {"LoginDialog", "login.login", {{{"  ", "secret"}, noName, -1}, {{"caocao", "  "}, noWord, -1}}},
      {"CreateAccountDialog",
       "login.createAccount",
       {{{"", "secret", "secret"}, noName, 0},
        {{"cao", "", ""}, "4 to 12 letters", 0},
        {{"caocao", "", ""}, noWord, 1},
        {{"caocao", "12345", ""}, noWord, 2},
        {{"caocao", "12345", "12345"}, length, 1},
        {{"caocao", kLong, kLong}, length, 1},
        {{"caocao", "secret", "secre"}, differs, 2}}},
      {"BindMailDialog",
       "BindMail.quickBind",
       {{{"", "secret", "secret"}, tr("BindMail.cannotNull"), 0},
        {{"caocao", "secret", "secret"}, tr("BindMail.addressError"), 0},
        {{"cao@wei", "secret", "other!"}, differs, 2}}},
      {"CreateAccountDialogTW",
       "login.login",
       {{{"caocao", "1234567", "1234567"}, length, 1},
        {{"caocao", "1234567890abcdefg", "1234567890abcdefg"}, length, 1},
        {{"caocao", "secret !", "secret !"}, pattern, -1},
        {{"caocao", "12345678", "12345679"}, differs, 2}}},
      {"AntiAddictionDialog",
       "AntiAddiction.btnAuthentication",
       {{{"Cao", "11010519491231002X"}, tr("AntiAddiction.tipHanzi"), -1},
        {{"曹操", "110105194912310021"}, tr("AntiAddiction.tipNum"), -1}}}};
  for (const Form& form : forms) {
    open(form.dialog);
    for (const Case& each : form.cases) {
      SCOPED_TRACE(Text(form.dialog) + ": " + each.says);
      for (std::size_t i = 0; i < each.fields.size(); ++i) write(i, each.fields[i]);
      // Removes tips that the filling itself caused, for instance when the name field was left.
      told();
      press(Words::key(form.button));
      EXPECT_THAT(told(), Contains(each.says));
      if (each.cursor < 0) continue;
      EXPECT_TRUE(field(static_cast<std::size_t>(each.cursor))->editor()->hasFocus());
    }
    dialog->hide(true);
    told();
  }
  // None of the faulty forms may have reached the server.
  EXPECT_THAT(asked["client.reg.php"], IsEmpty());
}

TEST_F(DialogTest, RegistersAndRefusesATakenName) {
  web.on("/client.userverify.php",
         [](const WebRequest& request) { return request.query.at("username") == "taken" ? "fail:2" : "ok"; });
  open("CreateAccountDialog");
  write(0, "taken");
  write(1, "secret");  // leaving the name has it checked
  write(2, "secret");
  const Text isTaken = tr("system.userNameExist");
  // The reply comes later, so the test waits for the tip before it goes on.
  ASSERT_TRUE(hears(isTaken));
  press("login.createAccount");
  // The name is already known to be taken, so the button repeats that one tip and nothing else.
  EXPECT_THAT(told(), ElementsAre(isTaken));
  write(0, " caocao ");
  press("login.createAccount");  // what was wrong with another name does not count
  ASSERT_TRUE(isAsked("client.reg.php"));
  // The blanks around the typed name are gone from the request.
  EXPECT_EQ(asked["client.reg.php"].front().query["username"], "caocao");
  EXPECT_FALSE(dialog->isOpen());
}

TEST_F(DialogTest, AGuestGetsAnotherNameWhenHisIsTakenAndHearsWhenNothingHelps) {
  auto& services = ServiceModelLocator::getInstance();
  services.v = true;
  int checks = 0, taken = 2;
  // Counts the checks and refuses the first ones: with taken at 2, the third name is accepted.
  // Both variables are captured by reference, so the second half can start over with other
  // numbers.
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
  // More refusals than the client has patience for; it has to stop after five names and say so.
  checks = 0, taken = 1000;
  press("login.guest");
  ASSERT_TRUE(hears(tr("system.userNameExist")));
  // Leaves time in which a sixth check would show up in the count.
  idle();
  EXPECT_EQ(checks, 5);
  services.v = false;
}

// ---- the zh_TW edition

TEST_F(DialogTest, ShowsAnIssuedAccountUntilItIsUsed) {
  GameConfig::language = "zh_TW";
  int announced = 0;
  Object view;
  NResponder::add(ApplicationCMD::TW_CREATE_ACCOUNT_SUCCESS, &view, [&] { ++announced; });
  // The first request fails, so closing the dialog must neither announce an account nor fill in a
  // name.
  web.on("/client.quickreg.php", [](const WebRequest&) { return practice::WebAnswer::notFound(); });
  open("QuickRegistDialogTW");
  dialog->hide();  // nothing was issued
  EXPECT_EQ(announced, 0);
  EXPECT_EQ(login.userName, "");

  answer("client.quickreg.php", "ok:1:5:guest5:pass5");
  dialog->show(LayerManager::getLayer(LayerManager::LAYER_NAME_WINDOW));
  // Closing too early would find no account in the dialog, so the test waits until the name is
  // shown.
  ASSERT_TRUE(pumpUntil([&] { return field(0)->text() == "guest5"; }));
  dialog->hide();
  EXPECT_EQ(announced, 1);
  // Hiding the dialog is what puts the account to use: name and password are the last two parts of
  // the reply.
  EXPECT_EQ(login.userName + login.userPassword, "guest5pass5");
  GameConfig::language = "en_US";
}

TEST_F(DialogTest, DeletesAnAccountOnlyAfterTwoWaits) {
  ServiceModelLocator::getInstance().globalData.set("showPwdInput", "1");
  Text sent;
  // Joins channel and extra text, so that one comparison covers both. The text stays empty until
  // the request arrives.
  realm.on(PlayerCGMessage::CG_DELETE_USER, [&](practice::Session&, const Text&, const Text& channel,
                                                const Text& extra) { sent = channel + extra; });
  manager.initialize("127.0.0.1", {realm.port()}, {});
  // The deletion goes over the game connection and not the web, so the handshake has to be
  // complete first.
  ASSERT_TRUE(pumpUntil([&] { return manager.handshakeSuccess(); }));
  auto wait = [](int seconds) {
    // Twenty turns of 50 ms make one second, so wait(4) runs 80 turns and the countdown is drawn
    // as in play.
    for (int i = 0; i < seconds * 20; ++i) Clock::advance(50), Application::turn();
  };
  open("DeleteAccountDialog");
  const Text remove = tr("MailWindow.delete"), confirm = tr("common.confirm");
  press(remove + "(9)");  // too early
  EXPECT_THAT(told(), IsEmpty());
  // After 4 seconds the label still carries its number, so no button has the plain text. The
  // further 6 complete the ten seconds.
  wait(4);
  EXPECT_FALSE(button(remove));
  wait(6);
  press(remove);
  EXPECT_THAT(told(), ElementsAre(tr("SettingWindow.pleaseInputPwd")));
  // The quotation marks have to arrive escaped, or the JSON text would end in the middle of the
  // password.
  write(0, "my \"word\"");
  press(remove);
  // The confirmation has a countdown of its own, and a press during it must not close the dialog.
  press(confirm + "(9)");
  EXPECT_TRUE(dialog->isOpen());
  wait(10);
  press(confirm);
  ASSERT_TRUE(pumpUntil([&] { return !sent.empty(); }));
  EXPECT_EQ(sent, R"(lumsee{"password":"my \"word\""})");
  EXPECT_FALSE(dialog->isOpen());
}

// ---- binding an address

TEST_F(DialogTest, StoresTheAddressThatAnAnswerIsAbout) {
  using BindingGCMessage::GC_BINDING;
  // Two requests are open at once. The reply names the first address, so the password "first" has
  // to be stored with it and not the one entered last.
  BindMailManager::doBindMail("one@wei", "first");
  BindMailManager::doBindMail("two@wei", "second");
  BindMailManager::doBindHandler("one@wei", 1, "");
  EXPECT_EQ(login.userName + login.userPassword, "one@weifirst");
  BindMailManager::doBindHandler("two@wei", 0, "taken");
  EXPECT_THAT(told(), Contains("taken"));
  // The refusal of the second address is told to the player and leaves the stored one as it was.
  EXPECT_EQ(login.bindMail, "one@wei");
  WindowManager::hideAllWindow();
}

TEST_F(DialogTest, AsksForAnAddressOnlyWhereItsOwnEntrySaysSo) {
  auto& services = ServiceModelLocator::getInstance();
  services.globalData.set("bindMail", "1");
  // The same key in the global data is not enough; only the entry in appData switches the check
  // on.
  EXPECT_FALSE(BindMailManager::checkBindMail());
  services.appData = Value::table({{"bindMail", "1"}});
  // A reply with the known address keeps the password, and one with another address drops it, as
  // it belonged to the old one. "ok:0:" clears both and asks for a binding later, while a failed
  // request changes nothing.
  struct {
    const char *reply, *mail, *password;
    bool asksLater;
  } cases[] = {{"ok:1:cao@wei", "cao@wei", "kept", false},
               {"ok:1:new@wei", "new@wei", "", false},
               {"ok:0:", "", "", true},
               {"fail:2", "cao@wei", "kept", false}};
  for (const auto& each : cases) {
    SCOPED_TRACE(each.reply);
    // The previous round has changed these shared values, so each round sets them again.
    login.bindMail = "cao@wei", login.bindPassword = "kept";
    BindMailManager::needBindAfterLogin = false;
    asked.clear();
    answer("client.thirdcheckbind.php", each.reply);
    EXPECT_TRUE(BindMailManager::checkBindMail());
    ASSERT_TRUE(isAsked("client.thirdcheckbind.php"));
    // The request has only been sent so far; its reply has to be handled before the fields are
    // compared.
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
