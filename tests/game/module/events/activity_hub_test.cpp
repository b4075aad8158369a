/*
 * Checks how the client lists running activities and how single activity windows follow the states
 * the server sends. One fixture enters an activity and waits for its window; the one built on it
 * opens the hub screen and reads the rows back from the list's data. Tests then send their own
 * panel messages over what the realm has sent on entry. Several checks follow a message without
 * letting time pass, so the view has to change as the message arrives.
 */
#include <gmock/gmock.h>

#include "game/component/g_list.h"
#include "game/constant/application_cmd.h"
#include "game/constant/window_type.h"
#include "game/net/message/intention.h"
#include "game/net/message/intention_challenges.h"
#include "game/net/message/intention_shops.h"
#include "tests/support/realm_run.h"
#include "tests/support/views.h"

namespace game {
namespace {
using namespace IntentionGCMessage;
using testing::ElementsAre;

struct Activities : testing::Test, RealmRun {
  // The type sent to the server and the window that opens are separate numbers, and they can
  // differ, as with 20032 below. The extra second lets the opening settle before a test sends its
  // own panel.
  void enter(i32 type, i32 window) {
    IntentionCGMessage::CG_INTENTIONB_IN(type, 1);
    passUntil([=] { return WindowManager::isOpen(window); }, "the window does not open");
    pass(1000);
  }
};

struct ActivityHub : Activities {
  ActivityHub() {
    ScreenManager::setCurrentScreen(ScreenType::ACTIVITY_SCREEN);
    passUntil([] { return ScreenManager::isOpen(ScreenType::ACTIVITY_SCREEN); }, "the hub does not open");
    pass(1000);
  }
  // The rows of the activity list, which is the first list of the hub.
  List<IntentionCaptionInfoData> rows() const {
    // Items of other types are skipped, so other lists on the stage add nothing. The rows are
    // copies: after a message, call this again to see the change.
    List<IntentionCaptionInfoData> rows;
    for (GList* list : all<GList>())
      for (const Value& item : list->dataProvider()->data())
        if (const auto* row = item.as<IntentionCaptionInfoData>()) rows.push_back(*row);
    return rows;
  }
};

TEST_F(ActivityHub, ListsTheHeaviestFirstAndStaysWithTheChosenRow) {
  // Sent in the order of weights 1, 9, 5 and expected as 9, 5, 1.
  const Of<GC_INTENTIONB_LIST> list{.captions = {{.intentionType = 1, .name = "light", .weight = 1},
                                                 {.intentionType = 2, .name = "heavy", .weight = 9},
                                                 {.intentionType = 3, .name = "middling", .weight = 5}}};
  int before = requests();
  tell(GC_INTENTIONB_LIST, list);
  List<Text> names;
  for (const auto& row : rows()) names.push_back(row.name);
  EXPECT_THAT(names, ElementsAre("heavy", "middling", "light"));
  EXPECT_EQ(requests(), before + 1);  // requests the details of the first activity

  tap("light");
  // Counted anew after the tap, since choosing a row may itself send a request. The same list sent
  // again must then keep the chosen row and ask for nothing; falling back to the first row would
  // ask for its details.
  before = requests();
  tell(GC_INTENTIONB_LIST, list);
  EXPECT_EQ(requests(), before);
}

TEST_F(ActivityHub, TakesTheRedPointFromTheUpperOfTwoRowsOfAKind) {
  // The second key shows that removing the red point leaves the rest of the JSON as it was.
  const Extra waits = R"({"redPoint":true,"more":1})";
  // The weights fix the order: the two rows of type 7 come first, the heavier on top, and type 8
  // without a weight comes last.
  tell(GC_INTENTIONB_LIST,
       {.captions = {{.intentionType = 7, .intentionId = 1, .weight = 2, .extraInfo = waits},
                     {.intentionType = 7, .intentionId = 2, .weight = 1, .extraInfo = waits},
                     {.intentionType = 8, .extraInfo = "no JSON"}}});
  NResponder::dispatch(ApplicationCMD::GC_DELETE_RED_POINT, 7);
  // This row's text is not JSON, so there is no red point to remove and the text must come through
  // unchanged.
  NResponder::dispatch(ApplicationCMD::GC_DELETE_RED_POINT, 8);
  EXPECT_FALSE(rows()[0].extraInfo["redPoint"].toBool());
  EXPECT_EQ(rows()[0].extraInfo["more"].toInt(), 1);
  EXPECT_TRUE(rows()[1].extraInfo["redPoint"].toBool());
  EXPECT_EQ(rows()[2].extraInfo, "no JSON");
}

TEST_F(Activities, MengHuosStatesExcludeEachOther) {
  enter(WindowType::WINDOW_MENGHUO, WindowType::WINDOW_MENGHUO);
  // More than one flag can be set at once, so their rank matters: finished goes before release,
  // and release before catch. The window stays open between the cases, so what the state before
  // has shown must also disappear.
  struct {
    i8 canCatch, canRelease, finished;
    const char *shows = nullptr, *hides = nullptr;
  } const cases[] = {{1, 1, 0, "Let him go", "Capture him"},
                     {1, 0, 0, "Capture him", "Let him go"},
                     {1, 1, 1, "Won over", "Let him go"}};
  for (const auto& state : cases) {
    tell(GC_SEVEN_CATCH_MH_PANEL, {.currRound = 4,
                                   .canCatch = state.canCatch,
                                   .canRelease = state.canRelease,
                                   .countDown = 60,
                                   .finished = state.finished});
    EXPECT_TRUE(find(state.shows)) << state.shows;
    EXPECT_FALSE(find(state.hides)) << state.hides;
  }
}

TEST_F(Activities, AHuntWithoutTimeLeftIsNotShown) {
  enter(WindowType::WINDOW_MENGHUO, WindowType::WINDOW_MENGHUO);
  // The first message has to close the open window; the second finds it closed and must not open
  // it. The word only names the round when a check fails.
  for (const char* before : {"open", "closed"}) {
    tell(GC_SEVEN_CATCH_MH_PANEL, {.currRound = 4, .countDown = 0});
    pass(1000);
    EXPECT_FALSE(WindowManager::isOpen(WindowType::WINDOW_MENGHUO)) << before;
  }
}

TEST_F(Activities, TheLastLoadOfTheOxenIsSeenBeforeTheReward) {
  enter(20032, WindowType::WINDOW_MUNIU_ACTIVITY);
  const auto wagons = [](i32 lastState) {
    return List<MuNiuPrizeInfoData>{{.muNiuPosition = 0, .openState = 2},
                                    {.muNiuPosition = 1, .openState = lastState}};
  };
  // The phase and the state of the second ox travel in one message, so a change of both arrives
  // together.
  const auto tellPhase = [&](i32 phase, i32 lastState) {
    tell(GC_MUNIU_PANEL,
         {.intentionState = phase, .prizeStateLeftTime = 60, .muNiuInfos = wagons(lastState)});
  };
  tellPhase(2, 1);
  // The second ox goes from 1 to 2 in the same message that starts the reward phase. The reward
  // therefore waits: not yet there after 1 s, there after 2.5 s.
  tellPhase(3, 2);
  pass(1000);
  EXPECT_FALSE(find("Draw a reward"));
  pass(1500);
  EXPECT_TRUE(find("Draw a reward"));
  // If one ox is still closed, the reward is shown immediately.
  tellPhase(2, 1);
  // No time passes before the check, so a delay here would fail.
  tellPhase(3, 1);
  EXPECT_TRUE(find("Draw a reward"));
}

TEST_F(Activities, TheTombClosesWithItsTime) {
  enter(WindowType::WINDOW_MOJIN, WindowType::WINDOW_MOJIN);
  tell(GC_UNDERGROUND_ADVENTURE_INTENTION, {.countDown = 2});
  // One second more than the tomb has. The message that follows offers no Cancel, and confirming
  // it closes the window.
  pass(3000);
  EXPECT_FALSE(find("Cancel"));
  tap("Confirm");
  pass(1000);
  EXPECT_FALSE(WindowManager::isOpen(WindowType::WINDOW_MOJIN));
}

}  // namespace
}  // namespace game
