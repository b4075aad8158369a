/*
 * Drives the screen on which a player picks or creates a lord, with a client that is really logged
 * in to the test server. Lists of templates or roles are dispatched straight to the client's
 * listeners, while the client's own requests travel to the server, which writes each one down as a
 * short text. A test usually shows a list, taps through the views and compares heard() with the
 * requests it expects. Because heard() empties the record, calls whose result is unused discard
 * requests that earlier steps caused.
 */
#include "game/module/login/createRole/role_view.h"
#include "game/net/message/player.h"
#include "game/service/account/login_manager.h"
#include "game/service/message_manager.h"
#include "tests/game/module/login/entrance_test.h"

namespace game {
namespace {

using realm::Session;
using testing::ElementsAre;

constexpr i32 ROLE_SCREEN = ScreenType::CREATE_ROLE_SCREEN;
// The first number returns in the request to create a lord, and the third is the sex sent when a
// name is requested. Tiles 0 and 1 therefore share sex 1, and tile 2 has sex 2.
const List<InitRoleTemplateData> LORDS = {{7, 100001, 1, ""}, {8, 100002, 1, ""}, {9, 100004, 2, ""}};

Of<PlayerGCMessage::GC_INITROLE_TEMPLATE> templates(const List<InitRoleTemplateData>& lords = LORDS) {
  return {.templates = lords};
}
// Role i has the UUID i and the name "lord i", both counted from 1, so the role at index 1 enters
// as "enter 2".
Of<PlayerGCMessage::GC_ROLE_LIST> roles(int count) {
  List<RoleInfoData> list;
  for (int i = 1; i <= count; ++i)
    list.push_back(
        {.roleUUID = Long::of(u64(i)), .name = "lord " + std::to_string(i), .hairImg = 100001, .country = 1});
  return {.roles = list};
}

// A player who is logged in to a server that records all requests. It only replies to requests for a name.
struct RoleTest : EntranceTest {
  List<Text> asked;

  void SetUp() override {
    using namespace PlayerCGMessage;
    // The login is accepted without a role list, so the tests decide when and which list arrives.
    realm.server.on(CG_PLAYER_LOGIN, [] {});
    realm.server.on(CG_LOGIN_GET_NAME, [this](Session& player, i16 sex) {
      asked.push_back("name " + std::to_string(sex));
      // The second name is longer than the ten characters the input field keeps, so it also tests
      // the cutting of suggestions.
      player.send(PlayerGCMessage::GC_LOGIN_GET_NAME, {.name = sex == 1 ? "He" : "She of many names"});
    });
    realm.server.on(CG_CREATE_ROLE, [this](Session&, i8 id, i16 country, const Text& name) {
      asked.push_back(std::to_string(id) + " " + std::to_string(country) + " '" + name + "'");
    });
    realm.server.on(CG_ROLE_ENTER,
                    [this](Session&, Long uuid) { asked.push_back("enter " + uuid.toString()); });
    start();
    logIn();
  }
  static void logIn() {
    LoginManager::doLogin();
    ASSERT_TRUE(until([] { return MessageManager::instance().handshakeSuccess(); }));
  }
  // The newest session is last, so after a second login this is the new connection. At least one
  // login must have happened.
  Session& player() { return *realm.server.sessions().back(); }
  // Returns the requests since the last call.
  List<Text> heard() {
    // Requests still on their way get time to arrive before the record is taken.
    pass(300);
    return std::exchange(asked, {});
  }

  static Screen& screen() { return *ScreenManager::getScene(ROLE_SCREEN); }
  static void show() {
    ScreenManager::showScreen(ROLE_SCREEN);
    ASSERT_TRUE(comesTo(ROLE_SCREEN));
  }
  static void show(const Of<PlayerGCMessage::GC_INITROLE_TEMPLATE>& reply) {
    NResponder::dispatch(PlayerGCMessage::GC_INITROLE_TEMPLATE, reply);
    ASSERT_TRUE(comesTo(ROLE_SCREEN));
  }
  static void show(const Of<PlayerGCMessage::GC_ROLE_LIST>& reply) {
    NResponder::dispatch(PlayerGCMessage::GC_ROLE_LIST, reply);
    ASSERT_TRUE(comesTo(ROLE_SCREEN));
  }
  // Goes from the choice of a country to the view where a lord is created, and leaves the client
  // there. The country is given by its visible text.
  static void createIn(const char* country, const List<InitRoleTemplateData>& lords = LORDS) {
    show(templates(lords));
    tap(country);
    tap("btn_force_start");
    ASSERT_TRUE(sees("btn_role_create"));
    pass(500);
  }
  static void tapTile(int number) { tap("tile_role_" + std::to_string(number)); }
  static InputField* name() { return all<InputField>().at(0); }
};

TEST_F(RoleTest, GoesByTheDataThatHasJustCome) {
  show();
  // No list has arrived yet, so no view is chosen.
  EXPECT_EQ(screen().currentView(), -1);
  show(templates());
  EXPECT_EQ(screen().currentView(), VIEW_SELECT_FORCE);
  show(roles(2));
  EXPECT_EQ(screen().currentView(), VIEW_SELECT_ROLE);
  show(templates());
  EXPECT_EQ(screen().currentView(), VIEW_SELECT_FORCE);

  ASSERT_TRUE(goesTo(ScreenType::QUICK_LOGIN_SCREEN));  // logs in with another account
  show(roles(2));
  EXPECT_EQ(screen().currentView(), VIEW_SELECT_ROLE);
}

TEST_F(RoleTest, ShowsTheGameAgainHoweverTheFilmEnds) {
  show();
  GameConfig::containVideo = true;
  const struct {
    const char* how = nullptr;
    // Ends the film or does nothing. In the first case nothing is done, so the client has to
    // recover by itself within the wait that follows.
    void (*end)();
    i32 view;
  } cases[] = {{"it cannot be played", [] {}, VIEW_SELECT_FORCE},
               {"a list of lords comes", [] { show(roles(2)); }, VIEW_SELECT_ROLE},
               {"it is skipped",
                [] {
                  for (TouchPhase phase : {TouchPhase::Began, TouchPhase::Ended})
                    Application::touch(1, phase, {9, 9}), Application::stage().flushTouches();
                  // A skip has to bring the game back at once, so this is checked before any time
                  // passes.
                  EXPECT_TRUE(StageManager::gpuRoot->visible());
                },
                VIEW_SELECT_FORCE},
               {"the screen closes", [] { ScreenManager::setCurrentScreen(-1); }, -1}};
  for (auto& [how, end, view] : cases) {
    SCOPED_TRACE(how);
    // Removes the view left by the case before, so that the -1 expected during the film says
    // something about this case.
    screen().setCurrentView(-1);
    show(templates());
    EXPECT_FALSE(StageManager::gpuRoot->visible());
    EXPECT_EQ(screen().currentView(), -1);
    end();
    pass(1000);
    EXPECT_TRUE(StageManager::gpuRoot->visible());
    EXPECT_EQ(screen().currentView(), view);
  }
}

TEST_F(RoleTest, AsksForANameWhenTheSexChanges) {
  createIn("Wu");
  EXPECT_EQ(heard().size(), 1u);
  // From here on the chosen sex is surely 1. Whether this tap caused a request is of no interest,
  // so the next line discards it.
  tapTile(0);
  heard();
  write(name(), "mine");
  // Both tiles have sex 1, so no name is requested and the typed one survives.
  tapTile(0);
  tapTile(1);
  EXPECT_THAT(heard(), ElementsAre());
  EXPECT_EQ(name()->text(), "mine");
  tapTile(2);
  tap("btn_role_name");
  // One request comes from the change to sex 2 and the other from the button.
  EXPECT_THAT(heard(), ElementsAre("name 2", "name 2"));
  EXPECT_EQ(name()->text(), "She of man");
  tap(name());  // the first tap selects the whole name, the next one places the cursor
  engine::TextInput::entered()("Zhen");
  EXPECT_EQ(name()->text(), "Zhen");
  pass(1000);
  tap(name());
  // Equal ends mean that nothing is selected and there is just a cursor.
  EXPECT_EQ(name()->editor()->selectionBegin(), name()->editor()->selectionEnd());

  tap("btn_role_country");
  // The name arrives after the player has gone back to the countries, and must not pull the screen
  // out of that view.
  player().send(PlayerGCMessage::GC_LOGIN_GET_NAME, {.name = "Late"});
  heard();
  EXPECT_EQ(screen().currentView(), VIEW_SELECT_FORCE);
}

TEST_F(RoleTest, ASilentServerCanBeAskedAgain) {
  const auto isAskedAgainAfterAWord = [this](const char* button) {
    heard();
    // The server records these requests but never answers them. The second round shows that the
    // button works again once the message is confirmed, instead of staying blocked by the first
    // request.
    for (int tries = 0; tries < 2; ++tries) {
      tap(button);
      EXPECT_EQ(heard().size(), 1u) << button;
      pass(10'000);
      EXPECT_TRUE(sees(tr("system.tipNoAnswer")));
      tap(tr("common.confirm"));
      pass(500);
    }
  };
  createIn("Wu");
  isAskedAgainAfterAWord("btn_role_create");
  show(roles(2));
  isAskedAgainAfterAWord("btn_role_enter");
}

TEST_F(RoleTest, SuggestsNoNameToKoreansByItself) {
  show(templates());  // templates whose pictures exist in this edition
  GameConfig::language = "ko_KR";
  createIn("Wei", {LORDS[0], LORDS[1]});
  EXPECT_FALSE(find("btn_role_name"));
  // In English the same steps send one request for a name at this point.
  EXPECT_THAT(heard(), ElementsAre());
}

TEST_F(RoleTest, SendsTheNameAsItFitsAndOnlyOnce) {
  createIn("Shu");
  tapTile(1);
  heard();
  // The limit is ten units, and a Chinese character takes two. Five of them fill the field, as do
  // ten Latin letters, or two letters with four characters: 2 + 4 * 2 = 10.
  for (auto [typed, kept] : {std::pair{"一二三四五六", "一二三四五"},
                             {"abcdefghijk", "abcdefghij"},
                             {"ab一二三四", "ab一二三四"}}) {
    write(name(), typed);
    EXPECT_EQ(name()->text(), kept);
  }
  write(name(), "");
  tap("btn_role_create");
  // An empty name is refused by the client itself, while the two spaces below count as a name and
  // are sent unchanged.
  EXPECT_TRUE(sees(tr("system.userNoName")));
  write(name(), "  ");
  tap("btn_role_create");
  EXPECT_TRUE(ScreenManager::loadingState());
  // Lifts the loading state by hand, so that the next tap reaches the button. Still just one
  // request is recorded, so the block on a second one does not rest on the loading state alone.
  ScreenManager::setLoadingState(false);
  tap("btn_role_create");
  EXPECT_THAT(heard(), ElementsAre("8 2 '  '"));

  // A refusal of the name keeps the player on this screen and frees the button for another try.
  // The later refusal, whose extra text cannot be parsed, leads back to the login screen.
  player().send(PlayerGCMessage::GC_CREATE_ROLE_RESULT, {.success = 0, .extraInfo = R"({"nameError":true})"});
  heard();
  tap("btn_role_create");
  EXPECT_THAT(heard(), ElementsAre("8 2 '  '"));
  player().send(PlayerGCMessage::GC_CREATE_ROLE_RESULT, {.success = 0, .extraInfo = "no JSON"});
  EXPECT_TRUE(comesTo(ScreenType::QUICK_LOGIN_SCREEN));
  EXPECT_FALSE(ScreenManager::loadingState());
}

TEST_F(RoleTest, CanCreateAgainWhenTheLineBrokeBeforeTheAnswer) {
  createIn("Wei", {LORDS[0]});
  heard();
  tap("btn_role_create");
  EXPECT_THAT(heard(), ElementsAre("7 1 'He'"));
  // The connection ends while the create request is still unanswered. If that pending state
  // outlived the login, the second attempt below would send nothing.
  player().hangUp();
  tap("Confirm");
  ASSERT_TRUE(comesTo(ScreenType::QUICK_LOGIN_SCREEN));
  logIn();
  createIn("Wu", {LORDS[0]});
  heard();
  tap("btn_role_create");
  // The country is now 3 for Wu instead of 1 for Wei, so this is a new request and not the old one
  // repeated.
  EXPECT_THAT(heard(), ElementsAre("7 3 'He'"));
}

TEST_F(RoleTest, GoesBackWhenThereIsNoLordToMake) {
  // With no templates there is nothing to create, so the start button leads back to the login
  // screen and must not leave the loading state on.
  show(templates({}));
  tap("btn_force_start");
  EXPECT_TRUE(comesTo(ScreenType::QUICK_LOGIN_SCREEN));
  EXPECT_FALSE(ScreenManager::loadingState());
}

TEST_F(RoleTest, OffersTheLordWhoWasChosenLast) {
  // The remembered value is an index from 0, the chosen one a role number from 1. Index 1 of two
  // roles gives lord 2, while 4 and -1 lie outside their lists and fall back to lord 1.
  const struct { int count, remembered, chosen; } cases[] = {{2, 1, 2}, {2, 4, 1}, {3, -1, 1}, {6, 5, 6}};
  for (auto [count, remembered, chosen] : cases) {
    SCOPED_TRACE(testing::Message() << count << " " << remembered);
    login().selectedRoleIndex = remembered;
    show(roles(count));
    tap("btn_role_enter");
    EXPECT_THAT(heard(), ElementsAre("enter " + std::to_string(chosen)));
    const DisplayObject* lord = find("lord " + std::to_string(chosen));
    ASSERT_TRUE(lord);
    // In whole numbers 723 / 2 is 361, so the right edge must lie left of 1001. For the last of
    // six lords this shows that he is in view, not merely chosen.
    EXPECT_LT(lord->bounds(&Application::stage()).right(), 640 + 723 / 2);
    ASSERT_TRUE(goesTo(ScreenType::QUICK_LOGIN_SCREEN));
    // Leaving the screen stores the corrected index, so the invalid 4 has become 0.
    EXPECT_EQ(login().selectedRoleIndex, chosen - 1);
  }

  show(roles(3));
  EXPECT_FALSE(find("arrow_left") || find("arrow_right"));
  show(roles(6));
  tap("arrow_right");
  tap("arrow_left");
  tap("btn_role_enter");
  EXPECT_THAT(heard(), ElementsAre("enter 5"));
}

}  // namespace
}  // namespace game
