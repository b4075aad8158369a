/*
 * Plays the server's part against the running client: a test sends training messages with tell,
 * lets time pass, and checks which windows stand open, what the model holds and what the client
 * asks for. The fixture notes the room-panel requests in asked and sends no answer, so a page turn
 * stays unanswered until the test itself shows a page. showHouse and turn each let a second pass,
 * so their effects have settled when they return. asked gathers over a whole test and must be
 * cleared before a step that expects an exact list.
 */
#include <gmock/gmock.h>

#include "game/component/managers/screen_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/window_type.h"
#include "game/service/cross_training_model_locator.h"
#include "tests/support/realm_run.h"

namespace game {
namespace {

using namespace CrosstrainingCGMessage;
using namespace CrosstrainingGCMessage;
using namespace WindowType;
using realm::Session;
using testing::ElementsAre;
using testing::IsEmpty;

struct Training : testing::Test, RealmRun {
  Training() {
    realm.server.on(CG_CROSS_TRAINING_ROOM_PANEL,
                    [this](Session&, i32 house, i32 page) { asked.emplace_back(house, page); });
  }
  // The house has the id 3, which comes back as the first number of the recorded requests.
  void showHouse(i32 page, i32 pages) {
    tell(GC_CROSS_TRAINING_ROOM_PANEL,
         {.roomDetail = {.templateId = 3, .icon = 3, .currPage = page, .maxPage = pages},
          .seats = {{.pos = 1, .free = 1, .charId = "0"}},
          .showModel = 1});
    pass(1000);
  }
  void turn(const char* direction) {
    NResponder::dispatch(ApplicationCMD::CROSS_TRAINING_TURN_PAGE_NOTICE, Text(direction));
    pass(1000);
  }
  List<std::pair<i32, i32>> asked;  // building and page
};

TEST_F(Training, PagesTurnWithinTheHouseOneAtATime) {
  struct Case {
    i32 page, pages;
    const char* direction = nullptr;
    i32 target;  // 0: no change
  };
  // Jumps of ten are cut off at the ends: 1 + 10 of 5 pages gives 5, and 3 - 10 gives 1. A single
  // step past an end, or an unknown direction, must send nothing.
  for (const Case& turned : {Case{1, 5, "turn_page_right_10", 5}, Case{15, 40, "turn_page_left_10", 5},
                             Case{3, 40, "turn_page_left_10", 1}, Case{2, 5, "turn_page_right", 3},
                             Case{1, 5, "turn_page_left", 0}, Case{5, 5, "turn_page_right", 0},
                             Case{1, 1, "turn_page_right", 0}, Case{2, 5, "elsewhere", 0}}) {
    SCOPED_TRACE(turned.direction + std::to_string(turned.page));
    asked.clear();
    showHouse(turned.page, turned.pages);
    turn(turned.direction);
    if (turned.target == 0)
      EXPECT_THAT(asked, IsEmpty());
    else
      EXPECT_THAT(asked, ElementsAre(std::pair(3, turned.target)));
  }

  // The server answers slowly, and then not at all.
  asked.clear();
  showHouse(1, 5);
  // The first turn shows 2/5 at once and sends one request. The second is dropped because that
  // request is still open. After six seconds without an answer the page falls back to 1/5 and
  // turning works again.
  turn("turn_page_right");
  turn("turn_page_right");
  EXPECT_EQ(asked.size(), 1u);
  EXPECT_TRUE(find("2/5"));
  pass(6000);
  EXPECT_TRUE(find("1/5"));
  turn("turn_page_right");
  EXPECT_EQ(asked.size(), 2u);
}

TEST_F(Training, TheExperienceNoticeShowsOnceForEachAnswerThatHasOne) {
  auto showsNotice = [this](i8 flag) {
    tell(GC_CROSS_TRAINING_PANEL, {.expFlag = flag, .expDesc = "Gathered"});
    pass(1000);
    const bool isOpen = WindowManager::isOpen(WINDOW_CROSS_TRAINING_MESSAGE);
    WindowManager::hideWindow(WINDOW_CROSS_TRAINING_MESSAGE);
    pass(1000);
    // A second notice waiting behind the first would still be open here, so true means that
    // exactly one was shown.
    return isOpen && !WindowManager::isOpen(WINDOW_CROSS_TRAINING_MESSAGE);
  };
  EXPECT_TRUE(showsNotice(1));
  EXPECT_FALSE(showsNotice(0));
  EXPECT_TRUE(showsNotice(1));
}

TEST_F(Training, TheLobbyAndTheHouseTakeEachOthersPlaceAndTheLastHouseIsRemembered) {
  auto& grounds = CrossTrainingModelLocator::instance();
  tell(GC_CROSS_TRAINING_PANEL, {});
  pass(1000);
  showHouse(2, 5);
  EXPECT_TRUE(WindowManager::isOpen(WINDOW_CROSS_TRAINING_HOUSE));
  EXPECT_FALSE(WindowManager::isOpen(WINDOW_CROSS_TRAINING_LOBBY));
  tell(GC_CROSS_TRAINING_PANEL, {});
  pass(1000);
  EXPECT_FALSE(WindowManager::isOpen(WINDOW_CROSS_TRAINING_HOUSE));
  EXPECT_EQ(grounds.getCurrentView(), CrossTrainingModelLocator::VIEW_LOBBY);
  // Leaving the lobby leads to the world and clears the view, yet enterHouse still asks for house
  // 3 at page 2, the last one shown.
  grounds.enterPreviousView();
  pass(2000);
  EXPECT_TRUE(ScreenManager::isOpen(ScreenType::GAMEWORLD_SCREEN));
  EXPECT_EQ(grounds.getCurrentView(), CrossTrainingModelLocator::VIEW_NONE);
  grounds.enterHouse();
  pass(1000);
  EXPECT_THAT(asked, ElementsAre(std::pair(3, 2)));
}

TEST_F(Training, AStatesTimeRunsOnUntilTheNextState) {
  const auto& grounds = CrossTrainingModelLocator::instance();
  tell(GC_UPDATE_TRAINGING_USER_INFO, {.user = {.countDown = 100}});
  pass(60'000, 1000);
  // The message counts in seconds and the model in milliseconds: 100 s less 60 s leaves about
  // 40,000.
  EXPECT_NEAR(grounds.countDown, 40'000, 2000);
  // A state without time must hold at 0 and not run below it.
  tell(GC_UPDATE_TRAINGING_USER_INFO, {.user = {.countDown = 0}});
  pass(3000);
  EXPECT_EQ(grounds.countDown, 0);
}

}  // namespace
}  // namespace game
