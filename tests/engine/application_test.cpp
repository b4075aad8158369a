/*
 * Turns the engine's main loop by hand and checks what each turn does with callbacks, touches,
 * keys and window events. Listeners are tied to an owner object, so they end together with it. The
 * application and its signals are shared by all tests, which is why the fixture sets them back
 * after each one. Effects that may need more than one turn are awaited with turnUntil, which gives
 * up after a fixed number of turns.
 */
#include <SDL.h>

#include "engine/controls/button.h"
#include "engine/core/clock.h"
#include "engine/core/errors.h"
#include "engine/core/loop.h"
#include "engine/core/watching.h"
#include "engine/text/text_editor.h"
#include "tests/engine/screen.h"

using namespace engine;

namespace {

struct MainLoop : Screen {
  void TearDown() override {
    owner = nullptr;  // first, because its listeners may use other members of the test
    uncaughtError().clear();
    // A test may have left the application in the background, or with other settings that would
    // slow or stop the next one.
    Application::setActive(true);
    Application::runInBackground(true);
    Application::start();
    Application::setFrameRate(60);
    Screen::TearDown();
  }
  // Makes up to 300 turns. The condition is asked again at the end, so it must give the same
  // result when it is asked twice.
  static bool turnUntil(const std::function<bool()>& done) {
    for (int i = 0; i < 300 && !done(); ++i) Application::turn(10);
    return done();
  }
  Ref<Object> owner = make<Object>();
};

TEST_F(MainLoop, GoesOnWhateverACallbackThrows) {
  List<Text> errors;
  uncaughtError().add(owner.get(), [&](const UncaughtError& error) { errors.push_back(error.message); });
  int frames = 0, after = 0;
  frameSignal().add(owner.get(), [&] {
    // Throws in the first frame only, so that the later frames show whether the loop goes on.
    if (++frames == 1) throw std::runtime_error("frame");
  });
  frameSignal().add(owner.get(), [&] { ++after; });
  setTimeout(owner.get(), 0, [] { throw std::runtime_error("timer"); });
  // Not a std::exception, so there is no message to take from it; it is expected as "unknown".
  runOnMain([] { throw 5; });
  struct Broken : Quad {
    Broken() : Quad(5, 5) {}
    void render(Painter&, const DrawState&) override { throw std::runtime_error("render"); }
  };
  stage().add<Broken>();
  EXPECT_TRUE(turnUntil([&] { return frames > 2 && errors.size() >= 4; }));
  // The second listener was called in the first frame too, although the one before it threw.
  EXPECT_EQ(after, frames);
  // Exactly once each, "render" as well, though at least three frames have passed by then.
  for (const char* text : {"frame", "timer", "unknown", "render"})
    EXPECT_EQ(std::count(errors.begin(), errors.end(), text), 1) << text;
}

TEST_F(MainLoop, MotionAfterARestBeginsAtItsBeginning) {
  for (int motion = 0; motion < 3; ++motion) {
    std::optional<double> step;
    runOnMain([&] {  // like a touch that wakes the loop, and starts a tween
      // endAll removes this listener in its first call, so step keeps the time of the first frame
      // after the rest.
      frameSignal().add(owner.get(), [&](double seconds) { step = seconds, owner->endAll(); });
    });
    ASSERT_TRUE(turnUntil([&] { return step.has_value(); }));
    // The clock was moved on by more than WATCHED_FOR at the end of the previous round. None of
    // that may show up as the length of the first step, or a tween would jump to its end.
    EXPECT_LT(*step, 1) << "motion " << motion;
    int loops = 0;
    if (motion == 1) {  // what moves without end comes to rest by itself
      watch();
      // Stays until the next round calls endAll, so the loop has to come to rest in spite of it.
      loopSignal().add(owner.get(), [&] { ++loops; });
      ASSERT_TRUE(turnUntil([&] { return loops > 1; }));
    }
    Clock::advance(WATCHED_FOR + 1);
  }
}

TEST_F(MainLoop, CallsWaitForTheForegroundInOrder) {
  Text order;
  auto say = [&](char letter) { return [&order, letter] { order += letter; }; };
  Application::runWhenActive(owner.get(), say('a'));
  // The application is active, so the call is made at once and not on the next turn.
  EXPECT_EQ(order, "a");
  Application::events().addEventListener(ACTIVATE, owner.get(), say('3'));
  Application::events().addEventListener(ACTIVATE, owner.get(), say('1'), 1);
  Application::setActive(false);
  Application::runWhenActive(owner.get(), say('b'));
  Application::runWhenActive(owner.get(),
                             [&] { order += 'c', Application::runWhenActive(owner.get(), say('d')); });
  auto gone = make<Object>();
  // Its owner is gone before the application is active again, so the x must never appear.
  Application::runWhenActive(gone.get(), say('x'));
  gone = nullptr;
  Application::setActive(true);
  // The listeners come first, the one with priority 1 before the one with 0. The waiting calls
  // follow in the order they were made, and d, which was asked for while c ran, comes last.
  EXPECT_EQ(order, "a13bcd");
}

TEST_F(MainLoop, RestsInTheBackgroundOfAPhoneUnlessItMayGoOn) {
  // The platform is given when the application is opened, so it has to be opened again.
  Application::close();
  ASSERT_TRUE(
      Application::open({.headless = true, .width = 200, .height = 100, .platform = Platform::Android}));
  int calls = 0;
  setInterval(owner.get(), 1, [&] { ++calls; });
  Application::runInBackground(false);
  Application::setActive(false);
  // Five turns of 5 would be enough for an interval of 1 if the loop were running.
  for (int i = 0; i < 5; ++i) Application::turn(5);
  EXPECT_EQ(calls, 0);
  Application::runInBackground(true);
  EXPECT_TRUE(turnUntil([&] { return calls > 0; }));
  Application::close();
  // TearDown and the tests that follow need an open application without the phone's rules.
  ASSERT_TRUE(Application::open({.headless = true, .width = 200, .height = 100}));
}

TEST_F(MainLoop, MakesTheRootOnTheNextTurn) {
  Ref<DisplayObject> root;
  Application::events().addEventListener(ROOT_CREATED, owner.get(),
                                         [&](Event& event) { root = event.data.as<DisplayObject>(); });
  Application::createRoot([]() -> Ref<DisplayObject> { return make<Quad>(10.f, 10.f); });
  // createRoot has only taken note of the function; the quad is made in a later turn.
  EXPECT_EQ(stage().numChildren(), 0);
  ASSERT_TRUE(turnUntil([&] { return root != nullptr; }));
  EXPECT_EQ(root->stage(), &stage());
  Application::disposeRoot();
  // The reference in root keeps the object in memory after it was disposed, so it can still be
  // asked.
  EXPECT_TRUE(root->isDisposed());
}

TEST_F(MainLoop, TouchesGoToTheNativeStageFirstAndFollowTheViewPort) {
  Application::setViewPort({-100, 0, 400, 200});
  auto* beneath = stage().add<Quad>(200, 100);
  auto* above = Application::nativeStage().add<Quad>(20, 20);
  std::vector<Point> low, high;
  beneath->addEventListener(TOUCH, owner.get(),
                            [&](TouchEvent& event) { low.push_back(event.touches[0].global()); });
  above->addEventListener(TOUCH, owner.get(),
                          [&](TouchEvent& event) { high.push_back(event.touches[0].global()); });
  auto touch = [](TouchPhase phase, Point at) {
    Application::touch(1, phase, at);
    Application::turn();
  };
  touch(TouchPhase::Began, {10, 10});
  touch(TouchPhase::Ended, {100, 50});  // a touch belongs to the stage on which it began
  EXPECT_EQ(high, (std::vector<Point>{{10, 10}, {100, 50}}));
  EXPECT_TRUE(low.empty());
  touch(TouchPhase::Began, {100, 50});
  touch(TouchPhase::Ended, {100, 50});
  // The view port shows the stage at twice its size, shifted left by 100: x is (100 + 100) / 2 =
  // 100 and y is 50 / 2 = 25. The native stage above got its points unchanged.
  EXPECT_EQ(low, (std::vector<Point>{{100, 25}, {100, 25}}));
}

TEST_F(MainLoop, WhatThePointerHasLeftGoesDark) {
  auto* button = stage().add<Button>("Enter");
  button->validate();
  Application::touch(0, TouchPhase::Hover, {2, 2});
  Application::turn();
  EXPECT_TRUE(button->isPointedAt());
  // No pointer event comes with this move, so the loop itself has to notice that the button is no
  // longer under the pointer.
  button->setX(50);  // as a list does when the mouse turns its wheel
  EXPECT_TRUE(turnUntil([&] { return !button->isPointedAt(); }));
  // Leaves the mouse at (52, 2), over the button that now begins at 50. The moves below change
  // only the button.
  for (TouchPhase phase : {TouchPhase::Began, TouchPhase::Ended}) Application::touch(0, phase, {52, 2});
  EXPECT_TRUE(turnUntil([&] { return button->isPointedAt(); })) << "the mouse still rests on it";
  button->setX(0);
  EXPECT_TRUE(turnUntil([&] { return !button->isPointedAt(); }));
  button->setX(50);
  EXPECT_TRUE(turnUntil([&] { return button->isPointedAt(); }));
  // Leaving the window must count as well, since the last known position still lies on the button.
  SDL_Event left{.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_LEAVE}};
  SDL_PushEvent(&left);
  Application::turn();
  EXPECT_FALSE(button->isPointedAt());
}

TEST_F(MainLoop, ATapOnAFieldBringsTheKeyboardBack) {
  auto* field = stage().add<TextEditor>();
  const auto tap = [] {
    for (TouchPhase phase : {TouchPhase::Began, TouchPhase::Ended}) Application::touch(1, phase, {20, 10});
    Application::turn(0);
  };
  tap();
  EXPECT_TRUE(field->hasFocus() && SDL_IsTextInputActive());
  SDL_StopTextInput();  // the on-screen keyboard's own key does the same
  // The field still has the focus, so no change of focus can start the text input; the tap itself
  // must do it.
  tap();
  EXPECT_TRUE(SDL_IsTextInputActive());
  field->clearFocus();
  EXPECT_FALSE(SDL_IsTextInputActive());
}

TEST_F(MainLoop, ANewWindowSizeIsToldEvenWhenTheStageHadIt) {
  int resized = 0;
  stage().addEventListener(RESIZE, owner.get(), [&] {
    ++resized;
    // Changes the size inside the event that reports it, which must not cause a second event.
    stage().setStageSize(480, 320);  // the minimum size for which views are designed
  });
  stage().resize(200, 100);
  EXPECT_EQ(resized, 1);
  EXPECT_EQ(stage().stageWidth(), 480);
  stage().setStageSize(480, 320);
  EXPECT_EQ(resized, 1);
  // The stage already has this size, but the window had 200 by 100 before, so the listeners must
  // be told.
  stage().resize(480, 320);
  EXPECT_EQ(resized, 2);
}

TEST_F(MainLoop, TheBackKeyLeavesUnlessSomebodyPreventsIt) {
  Text heard;
  Application::events().addEventListener(KEY_DOWN, owner.get(), [&](KeyEvent& event) {
    heard += 'a';
    event.stopImmediatePropagation();
    event.preventDefault();
  });
  Application::events().addEventListener(KEY_DOWN, owner.get(), [&] { heard += 'b'; });
  KeyEvent back(KEY_DOWN, Key::Back);
  Application::key(back);
  // The first listener stopped the event, so the second, added later with the same priority, heard
  // nothing.
  EXPECT_EQ(heard, "a");
  EXPECT_TRUE(back.isPrevented());
}

}  // namespace
