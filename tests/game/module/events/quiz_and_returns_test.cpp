/*
 * Checks a daily quiz, the gifts for returning players and a treasure that needs keys. Server
 * messages set the state, and the tests read the result from texts, enabled buttons, open windows
 * and the number of requests. For the quiz one message gives the day's state and another hands out
 * the questions, and a quiz already under way comes with both in one. Several tests send many
 * states to one open window, so what an earlier state has shown must give way to the next.
 */
#include <gtest/gtest.h>

#include "game/component/g_button.h"
#include "game/component/milestone_bar.h"
#include "game/constant/consume_type.h"
#include "game/constant/window_type.h"
#include "game/net/message/countrytreasure.h"
#include "game/net/message/papertalk.h"
#include "game/net/message/playercomeback.h"
#include "tests/support/realm_run.h"
#include "tests/support/views.h"

namespace game {
namespace {
using namespace PapertalkGCMessage;
using namespace WindowType;

struct QuizAndReturns : testing::Test, RealmRun {
  // The first question has four answers and the second two, so a test can see whether surplus
  // answers disappear.
  static List<PaperTalkTopicData> topics() {
    return {{1, "Who?", {{1, 1, "one", {}}, {1, 2, "two", {}}, {1, 3, "three", {}}, {1, 4, "four", {}}}, {}},
            {2, "Where?", {{2, 1, "here", {}}, {2, 2, "there", {}}}, {}}};
  }
};

TEST_F(QuizAndReturns, TheHalvesOfTheDayDecideWhatTheQuizOffers) {
  open(WINDOW_PAPER_TALK);
  // The two halves count from different numbers, 0 to 3 and 6 to 9, and are read together: 2 with
  // 6 offers another try, 2 with 7 a start. Another try also needs canPay, which is why 3 with 8
  // is disabled. The invalid day at the end must leave the view of 2 with 9.
  struct {
    i32 first, second;
    i8 canPay;
    const char *shows = nullptr, *hides = nullptr;
    bool isEnabled;
  } const cases[] = {{0, 6, 1, "Start", "Answer again", false}, {1, 6, 1, "Start", "Answer again", true},
                     {2, 6, 1, "Answer again", "Start", true},  {2, 7, 1, "Start", "Answer again", true},
                     {3, 8, 0, "Answer again", "Start", false}, {2, 9, 1, "Start", "Answer again", false},
                     {0, 8, 1, "Start", "Answer again", false}};  // invalid day: the view does not change
  for (const auto& day : cases) {
    tell(GC_PAPER_TALK_PANEL, {.state = 1,
                               .countDown = 60,
                               .firstIsAnswered = day.first,
                               .secondIsAnswered = day.second,
                               .canGoldAnswer = day.canPay});
    EXPECT_TRUE(find(day.shows)) << day.first << " " << day.second;
    EXPECT_FALSE(find(day.hides)) << day.first << " " << day.second;
    EXPECT_EQ(isEnabled(day.shows), day.isEnabled) << day.first << " " << day.second;
  }

  // Counted after the table, so that only the two expired states matter.
  const int before = requests();
  for (int i = 0; i < 2; ++i) tell(GC_PAPER_TALK_PANEL, {.state = 1, .countDown = 0});
  EXPECT_EQ(requests(), before + 1);  // when the time is over, the next state is requested once
}

TEST_F(QuizAndReturns, ASetGoesOnWhereItWasLeftAndEndsWithItsLastQuestion) {
  open(WINDOW_PAPER_TALK);
  tell(GC_PAPER_TALK_PANEL, {.state = 2, .countDown = 60, .totalTime = 60'000});
  tell(GC_PAPER_TALK_TO_ANSWER, {.topicList = topics()});
  pass(1000);
  EXPECT_TRUE(find("Question 1"));
  EXPECT_TRUE(find("d"));

  // The player returns in the middle of a set. The index counts from 0, so 1 is Question 2, and
  // 30,900 ms are shown as 30 whole seconds.
  tell(GC_PAPER_TALK_PANEL, {.isAnswering = 1,
                             .state = 2,
                             .countDown = 60,
                             .answeringTopicIndex = 1,
                             .answeringLeftTime = 30'900,
                             .topicList = topics()});
  EXPECT_TRUE(find("Question 2"));
  EXPECT_TRUE(find("Second half: 30 s left"));
  EXPECT_FALSE(find("c"));  // this question has only two answers
  const int before = requests();
  // This is the last question, so a single tap also ends the quiz.
  tap("b");
  EXPECT_EQ(requests(), before + 3);  // the answer, the end of the quiz, and the request for the result
  pass(1000);
  EXPECT_FALSE(WindowManager::isOpen(WINDOW_SUBJECT_WINDOW));
}

TEST_F(QuizAndReturns, TheEndOfTheTimeIsAnnouncedOnlyInTheQuiz) {
  for (bool stays : {true, false}) {
    open(WINDOW_PAPER_TALK);
    // The quiz lasts 4 s. One second passes before the window may be closed and four after it, so
    // the end falls into the second stretch in both rounds.
    tell(GC_PAPER_TALK_PANEL, {.state = 1, .countDown = 60, .totalTime = 4000});
    tell(GC_PAPER_TALK_TO_ANSWER, {.topicList = topics()});
    pass(1000);
    if (!stays) tap("btn_windowClose_20605");
    pass(4000);
    EXPECT_EQ(WindowManager::isOpen(WINDOW_PAPER_ANSWER_OVER_WINDOW), stays);
    // The announcement of the first round must be gone before the second, or its check would find
    // the old window.
    WindowManager::hideAllWindow();
    pass(1000);
  }
}

TEST_F(QuizAndReturns, TheNextGiftForAReturningPlayerIsShownFirst) {
  open(WINDOW_PLAYER_RETURNED);
  // A claimable day goes first, even behind future ones, as in the second case. Without one the
  // first future day is shown, and when everything is claimed the last day.
  struct {
    List<i32> states;  // 1: claimed, 2: claimable, 3: future
    const char* day = nullptr;
  } const cases[] = {{{1, 1, 2, 2, 3, 3, 3}, "Day 3"},
                     {{3, 3, 3, 3, 3, 2, 3}, "Day 6"},
                     {{1, 1, 1, 1, 3, 3, 3}, "Day 5"},
                     {{1, 1, 1, 1, 1, 1, 1}, "Day 7"},
                     {{1, 1}, "Day 7"}};  // incomplete: the view does not change
  for (const auto& programme : cases) {
    List<PlayerComeBackBonusData> days;
    // The number is taken from the size before the day is added, so the days count from 1.
    for (i32 state : programme.states) days.push_back({static_cast<i32>(days.size()) + 1, {}, state, {}});
    tell(PlayercomebackGCMessage::GC_PLAYER_COMEBACK_PANEL, {.days = days});
    EXPECT_TRUE(find(programme.day)) << programme.day;
  }
}

TEST_F(QuizAndReturns, AReturningPlayersBarGivesEachMilestoneTheSameRoom) {
  open(WINDOW_PLAYER_RETURNED_DAYREWARD);
  struct {
    List<i32> percents;
    // Four milestones take a quarter of the bar each: (100 + 100 + 50 + 0) / 4 = 62.5 percent.
    // Without milestones the bar is empty, and nothing may be divided by their number.
    float filled;
  } const cases[] = {{{100, 100, 50, 0}, 0.625f}, {{}, 0}};
  for (const auto& day : cases) {
    List<PlayerComeBackActivationInfoMsgData> milestones;
    for (i32 percent : day.percents)
      milestones.push_back({.rewardState = 2, .activationTarget = 10, .percent = percent});
    tell(PlayercomebackGCMessage::GC_PLAYER_COMEBACK_TASK_PANEL, {.day = 3, .activationInfos = milestones});
    EXPECT_NEAR(all<MilestoneBar>().at(0)->filled(), day.filled, 0.001);
  }
}

TEST_F(QuizAndReturns, MissingKeysToTheTreasureCostGold) {
  // Gives the realm a price for the missing keys. The purchase itself has no effect, since the
  // test ends at the question.
  realm.server.sells(ConsumeType::NATIONAL_TREASURE, 100, [](realm::Session&) {});
  open(WINDOW_NATIONAL_TREASURE);
  // Five keys are enough and open the chest without a question; with three the player must
  // confirm. That case comes last, because its question stays open.
  for (i32 keys : {5, 3}) {
    tell(CountrytreasureGCMessage::GC_COUNTRY_TREASUER_OPEN_PANEL,
         {.keys = keys, .neededKeys = 5, .countDown = 60, .rewardState = 1});
    tap("Open");
    pass(1000);
    EXPECT_EQ(find("Confirm") != nullptr, keys < 5);
  }
}

// While the server sends an expired state, the client repeats its request only once a second.
TEST_F(QuizAndReturns, AnExpiredStateOfTheTreasureIsAskedForOnceASecond) {
  open(WINDOW_NATIONAL_TREASURE);
  // The time left is not given and is therefore 0, which makes the state expired on arrival.
  const Of<CountrytreasureGCMessage::GC_COUNTRY_TREASURE_PANEL> expired{.state = 1,
                                                                        .stateRewards = {{.state = 1}}};
  tell(CountrytreasureGCMessage::GC_COUNTRY_TREASURE_PANEL, expired);
  EXPECT_TRUE(find("These chests are gone."));
  // Counted after the first expired message. Three more within the same second add nothing, and
  // one request follows when the second is over, not three.
  const int before = requests();
  for (int i = 0; i < 3; ++i) tell(CountrytreasureGCMessage::GC_COUNTRY_TREASURE_PANEL, expired);
  EXPECT_EQ(requests(), before);
  pass(1000);
  EXPECT_EQ(requests(), before + 1);
}

}  // namespace
}  // namespace game
