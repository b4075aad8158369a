/*
 * Drives the tournament's screen and windows with scripted answers of the realm, and reads the
 * requests that the client sends. Dragging goes below tap(): placeOf() finds a point on the
 * device, carry() presses and moves the finger, and release() lifts it. The handlers collect
 * requests in local variables of the test, and the expectations compare these with what the player
 * sees. Messages given by tell() reach the client as if the realm had sent them unasked.
 */
#include <gmock/gmock.h>

#include "engine/app/input.h"
#include "engine/controls/input_field.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/window_type.h"
#include "game/model/player_model_locator.h"
#include "game/net/message/crosstournament.h"
#include "tests/support/realm_run.h"
#include "tests/support/views.h"

namespace game {
namespace {

using namespace CrosstournamentCGMessage;
using namespace CrosstournamentGCMessage;
using realm::Session;
using testing::ElementsAre;

struct Tournament : testing::Test, RealmRun {
  static Point placeOf(std::string_view text) {
    DisplayObject* object = find(text);
    // Fails with the missing text in the message, where a null object would stop the run without
    // naming it.
    if (!object) throw std::runtime_error("there is no " + Text(text));
    // Touches are given in device coordinates, so the bounds on the stage have to be converted.
    const Rect place = Application::toDevice(object->bounds(object->stage()));
    return {place.x + place.width / 2, place.y + place.height / 2};
  }
  // Moves in ten steps of 20 milliseconds, so that the client sees a drag and not a jump. The
  // finger stays down, and the caller has to release it.
  void carry(Point from, float way) {
    Application::touch(1, TouchPhase::Began, from);
    pass(20, 20);
    for (int step = 1; step <= 10; ++step) {
      Application::touch(1, TouchPhase::Moved, {from.x + way * static_cast<float>(step) / 10, from.y});
      pass(20, 20);
    }
  }
  void drag(std::string_view text, float way) {
    const Point from = placeOf(text);
    carry(from, way);
    release({from.x + way, from.y});
  }
  void release(Point at) {
    Application::touch(1, TouchPhase::Ended, at);
    pass(FRAME);
  }
  static Of<GC_CROSS_TOURNAMENT_CREATE_SHOW_MY_TEAM> teamOf(std::initializer_list<const char*> names) {
    Of<GC_CROSS_TOURNAMENT_CREATE_SHOW_MY_TEAM> team{.teamName = "Riders", .captain = 1, .ready = 1};
    for (const char* name : names)
      team.crossTournamentTeamsInfo.push_back({.characterId = Long::of(static_cast<u64>(name[0])),
                                               .captain = name[0] == 'A',
                                               .ready = 1,
                                               .characterName = name,
                                               .characterIcon = 100001});
    return team;
  }
};

TEST_F(Tournament, AStageThatIsOverIsAskedForMoreAndMoreRarelyAndOnlyWhereItShows) {
  int asked = 0;
  realm.server.on(CG_CROSS_TOURNAMENT_PANEL, [&](Session& lord) {
    ++asked;
    // No time is left in this answer, so the client asks again. At a steady second, ten seconds
    // would bring about ten requests; three to six show that the pauses grow.
    lord.send(GC_CROSS_TOURNAMENT_PREPARE_PANEL, {.group = 1, .page = 1});
  });
  tell(GC_CROSS_TOURNAMENT_RULE_PANEL, {.ruleDetail = "Nobody has asked."});
  EXPECT_EQ(ScreenManager::currentScreen(), ScreenType::GAMEWORLD_SCREEN);
  EXPECT_EQ(asked, 0);

  ScreenManager::setCurrentScreen(ScreenType::CROSS_TOURNAMENT_SCREEN);
  pass(10'000);
  EXPECT_GE(asked, 3);
  EXPECT_LE(asked, 6);
  EXPECT_TRUE(sees("1/1"));

  ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN);
  pass(1000);
  // Cleared a second after leaving, so that a request still under way at the switch isn't counted.
  asked = 0;
  pass(5000);
  EXPECT_EQ(asked, 0);
}

// Only the id tells the own team from that of a namesake, whose captain may have the same level, too.
TEST_F(Tournament, TheTeamOfANamesakeCanBeJoined) {
  const auto& player = PlayerModelLocator::instance();
  Of<GC_CROSS_TOURNAMENT_PREPARE_PANEL> panel{.leftTime = 600'000, .group = 1, .page = 1, .totalPage = 1};
  for (i32 id : {7, 9})
    panel.crossTournamentOrganizeTeamsInfo.push_back(
        {.teamId = id, .captainLevel = player.level, .captainName = player.name, .num = 1, .allNum = 3});
  List<i32> joined;
  // Refers to panel and doesn't copy it, so that setting haveTeam below also changes later
  // answers.
  const auto send = [&](Session& lord) { lord.send(GC_CROSS_TOURNAMENT_PREPARE_PANEL, panel); };
  realm.server.on(CG_CROSS_TOURNAMENT_PANEL, send);
  realm.server.on(CG_CROSS_TOURNAMENT_PANEL_PAGE, [=](Session& lord, i32) { send(lord); });
  realm.server.on(CG_CROSS_TOURNAMENT_CREATE_ADD_TEAM, [&](Session&, i32 id) { joined.push_back(id); });
  realm.server.on(CG_CROSS_TOURNAMENT_CREATE_SHOW_MY_TEAM, [](Session& lord) {
    lord.send(GC_CROSS_TOURNAMENT_CREATE_SHOW_MY_TEAM, {.teamId = 9, .teamName = "Riders"});
  });
  ScreenManager::setCurrentScreen(ScreenType::CROSS_TOURNAMENT_SCREEN);
  pass(1000);
  EXPECT_TRUE(sees("Create a team"));
  EXPECT_FALSE(sees("Yours"));
  tap("Join");
  EXPECT_THAT(joined, ElementsAre(7));

  panel.haveTeam = 1;
  tell(GC_CROSS_TOURNAMENT_PREPARE_PANEL, panel);
  EXPECT_FALSE(sees("Join"));  // both seem to be his own, until he looks at one
  // Looking at the team brings its id, 9. From then on just that one is his own and 7 can be
  // joined again.
  tap("Yours");
  pass(1000);
  EXPECT_TRUE(sees("Riders"));
  WindowManager::hideWindow(WindowType::WINDOW_TOURNAMENT_TEAM_INFO);
  pass(1000);
  EXPECT_TRUE(sees("Yours"));
  tap("Join");
  EXPECT_THAT(joined, ElementsAre(7, 7));

  loginAgain();  // another lord has another team
  ScreenManager::setCurrentScreen(ScreenType::CROSS_TOURNAMENT_SCREEN);
  pass(1000);
  // The id 9 must be forgotten with the old login. As haveTeam is still 1, both teams seem to be
  // his own again.
  EXPECT_FALSE(sees("Join"));
}

TEST_F(Tournament, ACaptainOrdersHisTeamAndOnlyTheLastAnswerCounts) {
  List<Text> orders;
  realm.server.on(CG_CROSS_TOURNAMENT_UPDATE_PLAYER_SORT,
                  [&](Session&, const List<CrossTournamentPlace>& places) {
                    Text order;
                    for (const auto& place : places)
                      order += static_cast<char>(std::stoi(place.id)) + std::to_string(place.pos);
                    orders.push_back(order);
                  });
  const auto abc = teamOf({"Anna", "Bo", "Cai"});
  tell(GC_CROSS_TOURNAMENT_CREATE_SHOW_MY_TEAM, abc);
  pass(1000);
  // A pull of 30 is too short to send an order. One of 40 sends the unchanged order, and one of
  // 305 carries Anna past Bo.
  drag("Anna", 30);
  EXPECT_THAT(orders, ElementsAre());
  drag("Anna", 40);
  drag("Anna", 305);
  EXPECT_THAT(orders, ElementsAre("A0B1C2", "B0A1C2"));
  pass(500);

  // Two orders are out. This first answer belongs to the older one and must not undo the newer, so
  // Bo stays in front; the second answer is taken as it comes.
  tell(GC_CROSS_TOURNAMENT_CREATE_SHOW_MY_TEAM, abc);
  EXPECT_LT(placeOf("Bo").x, placeOf("Anna").x);
  tell(GC_CROSS_TOURNAMENT_CREATE_SHOW_MY_TEAM, teamOf({"Cai", "Bo", "Anna"}));
  EXPECT_LT(placeOf("Cai").x, placeOf("Bo").x);

  const Point held = placeOf("Cai");
  carry(held, 20);
  // The new team lacks Cai while he is being carried. He stays under the finger and goes after the
  // release.
  tell(GC_CROSS_TOURNAMENT_CREATE_SHOW_MY_TEAM, teamOf({"Anna", "Bo"}));
  EXPECT_TRUE(sees("Cai"));
  release({held.x + 20, held.y});
  pass(400);
  EXPECT_FALSE(sees("Cai"));
}

TEST_F(Tournament, ANewTeamBearsTheNameOfItsLordUntilHeWritesAnother) {
  List<Text> names;
  realm.server.on(CG_CROSS_TOURNAMENT_CREATE_TEAM,
                  [&](Session&, const Text& name) { names.push_back(name); });
  WindowManager::showWindow(WindowType::WINDOW_TOURNAMENT_CREATE_TEAM);
  pass(1000);
  const Text suggested = PlayerModelLocator::instance().name + "'s team";
  InputField* input = all<InputField>().at(0);
  tap("Create");
  // The first text has 21 digits and loses the last. The second has just 20 characters, yet its
  // last one counts for more than a digit and is dropped whole, leaving 19.
  for (const char* written : {"123456789012345678901", "1234567890123456789中"}) {
    input->editor()->setFocus();
    // What stands in the field is selected first, so that the new text replaces it.
    input->editor()->select(0, static_cast<u32>(input->text().size()));
    engine::TextInput::entered()(written);
    tap("Create");
  }
  EXPECT_THAT(names, ElementsAre(suggested, "12345678901234567890", "1234567890123456789"));
}

}  // namespace
}  // namespace game
