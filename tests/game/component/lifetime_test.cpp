/*
 * Follows one window through opening, asking, closing and opening again, and checks which replies,
 * timers and locks still reach it. Almanac writes down what happens to it in the order in which it
 * happens, and the fixture's notes() hands that list over and empties it, so an expectation covers
 * what came since the last call. Messages are dispatched by hand and time is moved with
 * Clock::advance(), which makes the order exact.
 */
#include "game/component/chosen_record.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"
#include "game/net/message/season.h"
#include "tests/game/component/kit.h"

namespace game {
namespace {

using namespace SeasonGCMessage;
using testing::ElementsAre;
using testing::IsEmpty;

constexpr i32 ALMANAC = 1;
constexpr Opening<i32> OF_YEAR{ALMANAC};
constexpr Action<> FIRST{"Almanac_FIRST"}, SECOND{"Almanac_SECOND"};

// A window that records its data, requests and replies.
struct Almanac final : Window {
  // Reads isHeld, so a test has to set it before the window is first shown.
  void initialize() override {
    const Opens opens = isHeld ? Opens::WithAnswer : Opens::AtOnce;
    button = addButton({0, 0, 100, 40}, Text("go"));
    left = addCountdown({0, 50}, "almanac", {}, [this] { note("over"); });
    takes(OF_YEAR, [this](i32 year) { note("year " + std::to_string(year)); });
    asks([this] { note("ask 1"); }, FIRST, [this] { note("first"); }, opens);
    asks([this] { note("ask 2"); }, SECOND, &Almanac::onSecond, opens);
  }
  void onOpen() override {
    note("open");
    // Bound to the time the window is open: closing it within twenty seconds must keep the ring
    // from coming.
    setTimeout(whileOpen(), 20'000, &Almanac::ring);
  }
  // Closing from within an answer also covers a held window, which is then called off before it
  // has opened.
  void onSecond() { isOver ? close() : note("second"); }
  void ring() { note("ring"); }
  void showSeason(const Of<GC_PUSH_SEASON>& reply) { note("season " + std::to_string(reply.season)); }
  void explain(const Of<GC_SEASON_EXPLAIN_PANEL>&) { note("explained"); }
  void note(const Text& what) { notes.push_back(what); }

  bool isHeld = false, isOver = false;
  GButton* button = nullptr;
  Countdown* left = nullptr;
  List<Text> notes;
};

struct Lifetimes : Desk {
  Lifetimes() {
    // Static, so that the entry is made once for all tests, while the registration below is
    // repeated because each test has a window of its own. An explanation without texts reaches an
    // open window but opens none.
    static const ViewClass<Almanac> entry{
        opensOn(GC_PUSH_SEASON, &Almanac::showSeason),
        opensOn(GC_SEASON_EXPLAIN_PANEL, &Almanac::explain,
                {.when = [](const auto& reply) { return !reply.texts.empty(); }})};
    WindowManager::registWindow(ALMANAC, [window = window] { return window; });
    WindowManager::windowNavigator()->openOnReplies(ALMANAC, "Almanac");
  }
  List<Text> notes() { return std::exchange(window->notes, {}); }
  static void tellSeason(i32 season) {
    NResponder::dispatch(GC_PUSH_SEASON, Of<GC_PUSH_SEASON>{.season = season});
  }
  static void explainNothing() {
    NResponder::dispatch(GC_SEASON_EXPLAIN_PANEL, Of<GC_SEASON_EXPLAIN_PANEL>{});
  }
  static void logOut() { NResponder::dispatch(ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME); }
  Ref<Almanac> window = make<Almanac>();
};

TEST_F(Lifetimes, AReplyOpensItsWindowEveryTimeAndFillsItOnce) {
  explainNothing();
  EXPECT_FALSE(window->isOpen());
  for (int round = 0; round < 2; ++round) {
    tellSeason(1);
    tellSeason(2);
    explainNothing();
    EXPECT_THAT(notes(),
                ElementsAre("year 0", "open", "season 1", "ask 1", "ask 2", "season 2", "explained"));
    window->close();
    // Without this second the next round would lack its requests, since they are not repeated so
    // soon.
    Clock::advance(1000);
  }
}

// Otherwise two windows whose requests open each other would alternate endlessly.
TEST_F(Lifetimes, AnAnswerThatOpensItAgainIsNotAskedForAtOnce) {
  tellSeason(1);
  window->close();
  notes();
  // The window opens again within the second, so its requests are put off and not dropped: they
  // follow once the second is over.
  tellSeason(2);
  EXPECT_THAT(notes(), ElementsAre("year 0", "open", "season 2"));
  Clock::advance(1000);
  EXPECT_THAT(notes(), testing::IsSupersetOf({"ask 1", "ask 2"}));
}

TEST_F(Lifetimes, AClosedWindowHearsAndDoesNothing) {
  WindowManager::showWindow(OF_YEAR, 208);
  NResponder::dispatch(FIRST);
  Clock::advance(20'000);
  EXPECT_THAT(notes(), ElementsAre("year 208", "open", "ask 1", "ask 2", "first", "ring"));
  window->close();
  WindowManager::showWindow(ALMANAC);
  // Leaves a countdown, a repeated request and the ring pending, so that closing has something to
  // stop. Their notes would show up after the minute below.
  window->left->start(2);
  window->askAgain();
  notes();
  window->close();
  NResponder::dispatch(FIRST);
  window->askAgain();
  Clock::advance(60'000);
  EXPECT_THAT(notes(), IsEmpty());
}

TEST_F(Lifetimes, AHeldWindowWaitsForAllAnswersButNotForEver) {
  window->isHeld = true;
  WindowManager::showWindow(OF_YEAR, 208);
  NResponder::dispatch(SECOND);
  // The same answer twice does not stand for the missing one. Of the two seasons told meanwhile,
  // only the later is shown once the window opens.
  NResponder::dispatch(SECOND);
  tellSeason(1);
  tellSeason(2);
  EXPECT_FALSE(window->isOpen());
  NResponder::dispatch(FIRST);
  EXPECT_THAT(notes(),
              ElementsAre("year 208", "ask 1", "ask 2", "second", "second", "first", "open", "season 2"));
  window->close();

  tellSeason(3);
  logOut();
  // No answer comes, so the window opens by itself within this time. Season 3 was told before the
  // logout and must not appear.
  Clock::advance(5500);
  EXPECT_THAT(notes(), ElementsAre("year 0", "ask 1", "ask 2", "open")) << "and nothing of the last session";
  window->close();

  window->isOver = true;
  WindowManager::showWindow(ALMANAC);
  NResponder::dispatch(SECOND);
  EXPECT_FALSE(WindowManager::isActiving(ALMANAC)) << "its answer has called it off";
}

TEST_F(Lifetimes, NobodyAsksAgainMoreThanOnceASecond) {
  WindowManager::showWindow(ALMANAC);
  notes();
  int ends = 0;
  TimerManager::getClock("none left", true)->registCallBack(this, [&] { ++ends; });
  // Thirty steps of 100 ms make three seconds, so of thirty calls three requests remain. A clock
  // that is set to zero again and again is held back in the same way.
  for (int step = 0; step < 30; ++step) {
    window->askAgain();
    TimerManager::addClock("none left", 0);
    Clock::advance(100);
  }
  EXPECT_EQ(std::ranges::count(notes(), "ask 1"), 3);
  // A range, as an end at the very start may add one to the three.
  EXPECT_THAT(ends, testing::AllOf(testing::Ge(3), testing::Le(4)));
}

TEST_F(Lifetimes, ALockEndsWithItsReplyItsTimeOrTheSession) {
  WindowManager::showWindow(ALMANAC);
  // The ways in which a lock can end: the awaited reply is announced, the patience runs out, or
  // the session is over.
  void (*const endings[])() = {[] { Receiver::arriving()(GC_PUSH_SEASON.id); },
                               [] { Clock::advance(ANSWER_PATIENCE); }, logOut};
  for (auto end : endings) {
    lockUntil(GC_PUSH_SEASON, {window->button});
    Receiver::arriving()(GC_SEASON_EXPLAIN_PANEL.id);
    // While the lock holds, the button stays disabled whatever its view sets. The last value,
    // true, counts once the lock has ended.
    for (bool isEnabled : {false, true}) {
      window->button->setEnabled(isEnabled);  // its view is refreshed in the meantime
      EXPECT_FALSE(window->button->isEnabled());
    }
    end();
    EXPECT_TRUE(window->button->isEnabled());
    window->button->setEnabled(false);
    // A lock that has ended may not enable the button a second time when its patience would have
    // run out.
    Clock::advance(ANSWER_PATIENCE);
    EXPECT_FALSE(window->button->isEnabled()) << "once";
    window->button->setEnabled(true);
  }
}

TEST_F(Lifetimes, ALockIsNotEndedByTheTimeOfAnEarlierOne) {
  WindowManager::showWindow(ALMANAC);
  lockAWhile({window->button});
  Clock::advance(ANSWER_PATIENCE / 2);
  unlock(*window->button);
  lockAWhile({window->button});
  // The first lock would run out now, but the second is only halfway through its own time.
  Clock::advance(ANSWER_PATIENCE / 2);
  EXPECT_FALSE(window->button->isEnabled());
  Clock::advance(ANSWER_PATIENCE / 2);
  EXPECT_TRUE(window->button->isEnabled());
}

}  // namespace
}  // namespace game
