/*
 * Tests the core pieces that the rest of the engine builds on: signals, timers, background jobs,
 * the waiting loop, weak references and the Value type. Much of it concerns lifetime: callbacks
 * are tied to an owner, and the tests let a callback destroy its neighbour, its signal or the
 * source it hangs on. Timers run on a manual clock that is advanced by hand, and a test that
 * switches to it switches back at its end.
 */
#include <gtest/gtest.h>

#include <thread>

#include "engine/core/background.h"
#include "engine/core/census.h"
#include "engine/core/clock.h"
#include "engine/core/errors.h"
#include "engine/core/event.h"
#include "engine/core/loop.h"
#include "engine/core/value.h"

using namespace engine;

namespace {

struct Listener : Object {
  int calls = 0;
  int last = 0;
  std::function<void()> then;
  void onValue(int value) {
    ++calls;
    last = value;
    // Runs last, so the hook finds both counters already updated.
    if (then) then();
  }
};

TEST(Signal, AMethodCountsOnceAndALambdaMayTakeLess) {
  Signal<int, const Text&> signal;
  Listener listener;
  int plain = 0;
  signal.add(&listener, &Listener::onValue);
  signal.add(&listener, &Listener::onValue);
  signal.add(&listener, [&] { ++plain; });
  signal(7, "x");
  EXPECT_EQ(listener.calls, 1);
  EXPECT_EQ(listener.last, 7);
  EXPECT_EQ(plain, 1);
  EXPECT_TRUE(signal.remove(&listener, &Listener::onValue));
  EXPECT_FALSE(signal.remove(&listener, &Listener::onValue));
  signal(8, "y");
  EXPECT_EQ(listener.calls, 1);
}

TEST(Signal, CallbacksMayEndThemselvesTheirNeighboursTheirOwnerAndTheSignal) {
  auto signal = std::make_unique<Signal<int>>();
  auto first = make<Listener>(), second = make<Listener>(), third = make<Listener>();
  // The list holds references of its own, but they go when the loop ends, so clearing second in
  // the callback drops the last one.
  for (auto& listener : {first, second, third}) signal->add(listener.get(), &Listener::onValue);
  first->then = [&] {
    signal->remove(first.get(), &Listener::onValue);
    second = nullptr;  // deleted before it is called
    signal->add(third.get(), [] { FAIL() << "added during the walk"; });
    signal->removeOwner(third.get());
    // This registration is made during the walk and counts only from the next call on: third has 0
    // calls after the first signal and 1 after the second.
    signal->add(third.get(), &Listener::onValue);
  };
  (*signal)(1);
  EXPECT_EQ(first->calls, 1);
  EXPECT_EQ(third->calls, 0);
  // Destroys the signal while it is calling third; afterwards third must not be registered
  // anywhere.
  third->then = [&] { signal = nullptr; };
  (*signal)(2);
  EXPECT_EQ(third->calls, 1);
  EXPECT_FALSE(third->isWaiting());
}

TEST(Signal, AListenerMayHoldTheLastReferenceToWhatItListensTo) {
  struct Source : EventDispatcher {
    Signal<> changed;
    Owner waiting;
  };
  Owner other;
  // Pairs a way to register a callback with the way to end it, so that the same lifetime check
  // runs on each kind of registration.
  struct Case {
    std::function<void(Source&, std::function<void()>)> listen;
    std::function<void(Source&)> end;
  };
  auto hear = [&](Source& source, std::function<void()> call) {
    source.changed.add(&other, std::move(call));
  };
  const Case cases[] = {
      {hear, [](Source& source) { source.changed.clear(); }},
      {hear, [&](Source& source) { source.changed.removeOwner(&other); }},
      {[&](Source& source, std::function<void()> call) { source.addEventListener(CHANGE, &other, call); },
       [](Source& source) { source.removeEventListeners(); }},
      {[](Source& source, std::function<void()> call) { setTimeout(&source.waiting, 1, std::move(call)); },
       [](Source& source) { source.waiting.endAll(); }}};
  const i64 before = Census::registrations();
  for (const Case& each : cases) {
    auto source = make<Source>();
    Source& raw = *source;
    const Weak<Source> watch(source);
    each.listen(raw, [] {});
    // The callback now holds the last reference to the source. Removing it destroys the source in
    // the middle of its own clean-up, with one more registration on either side of this one still
    // to be dealt with.
    each.listen(raw, [last = std::move(source)] {});
    each.listen(raw, [] {});
    each.end(raw);
    EXPECT_FALSE(watch);
    // An unchanged count shows that the neighbours were released as well, not only the callback
    // that held the source.
    EXPECT_EQ(Census::registrations(), before);
  }
}

TEST(Signal, HigherPriorityComesFirstEvenWhenAddedDuringAWalk) {
  Signal<> signal;
  Owner owner;
  Text order;
  signal.add(&owner, [&] { order += "a"; });
  signal.add(&owner, [&] {
    order += "b";
    if (order.size() < 4)
      signal.add(
          &owner, [&] { order += "c"; }, 1);
  });
  signal();
  signal();
  // The first walk gives "ab" and adds c, which has to wait for the next walk. There c goes first
  // because of its priority, and at size 5 no further c is added.
  EXPECT_EQ(order, "abcab");
}

TEST(Timers, RunInOrderOfTheirTimesAndEndWithTheirOwner) {
  Clock::useManual();
  Text order;
  auto owner = make<Listener>();
  Owner other;
  setTimeout(&other, 300, [&] { order += "3"; });
  setTimeout(&other, 100, [&] {
    order += "1";
    setTimeout(&other, 100, [&] { order += "2"; });
  });
  TimerId ticking = setInterval(&other, 250, [&] { order += "t"; });
  setTimeout(owner.get(), 50, [&] { order += "x"; });
  TimerId self = 0;
  // The variable is declared beforehand because the lambda captures it by reference and reads the
  // id only when it fires, after the assignment.
  self = setInterval(&other, 1000, [&] {
    order += "s";
    clearTimer(self);
  });
  owner = nullptr;
  Clock::advance(999);
  // The times are 100 for 1, 200 for 2, 250 for t, 300 for 3, then 500 and 750 for t. The x due at
  // 50 is missing because its owner is gone.
  EXPECT_EQ(order, "12t3tt");
  // The second call passes an id that has already been cleared, which must do no harm.
  clearTimer(ticking);
  clearTimer(ticking);
  Clock::advance(180'000);
  EXPECT_EQ(order, "12t3tts");
  Clock::useSystem();
}

TEST(Timers, AnErrorReachesTheHandlerAndTheOthersRun) {
  Clock::useManual();
  Owner owner;
  Text message;
  bool ran = false;
  uncaughtError().add(&owner, [&](const UncaughtError& error) {
    message += error.message;
    throw std::runtime_error("while reporting");  // must not be reported again
  });
  setTimeout(&owner, 1, [] { throw std::runtime_error("boom"); });
  setTimeout(&owner, 1, [&] { ran = true; });
  onNote([](std::string_view) {});
  Clock::advance(1);
  onNote({});
  // The handler appends, so a second report, of its own error, would show up as extra text.
  EXPECT_EQ(message, "boom");
  EXPECT_TRUE(ran);
  Clock::useSystem();
}

TEST(Background, NothingIsInTheWayOfWhatSomebodyWaitsFor) {
  std::atomic<bool> isOver = false;
  std::atomic<int> begun = 0;
  // Occupies its thread until isOver is set, and counts how many jobs have really begun.
  const auto stay = [&] {
    for (++begun; !isOver;) std::this_thread::sleep_for(std::chrono::milliseconds(1));
    return true;
  };
  Object programs, owner;
  // These jobs cannot finish before isOver is set, so the two jobs below complete only if their
  // lanes do not have to wait for this one.
  for (int i = 0; i < 20; ++i)
    inBackground(
        &programs, stay, [] {}, Lane::Program);
  for (Lane lane : {Lane::Computing, Lane::Waiting}) {
    bool isDone = false;
    inBackground(
        &owner, [] { return true; }, [&] { isDone = true; }, lane);
    EXPECT_TRUE(pumpUntil([&] { return isDone; }));
  }
  for (int i = 0; i < 200; ++i) inBackground(&owner, stay, [] { FAIL() << "it was cancelled"; });
  // The jobs are ended while those under way are still held. If isOver came first, freed threads
  // could begin jobs that should have been dropped from the queue.
  owner.endAll();
  isOver = true;
  EXPECT_TRUE(pumpUntil([] { return !isBusyInBackground(); }));
  EXPECT_LE(begun, 20 + 12) << "what has not begun never does";
}

TEST(Loop, APauseOfTheWholeMachineIsNotTakenForSilence) {
  int looks = 0;
  EXPECT_TRUE(pumpUntil(
      [&] {
        // The first look stalls for 150 ms, and the wait must still go on to the fourth look
        // instead of giving up.
        if (++looks == 1) std::this_thread::sleep_for(std::chrono::milliseconds(150));
        return looks == 4;
      },
      100));
  EXPECT_FALSE(pumpUntil([] { return false; }, 10));
}

TEST(Weak, KnowsWhenItsObjectIsGone) {
  auto object = make<Listener>();
  Weak<Listener> weak(object);
  EXPECT_EQ(weak.get(), object.get());
  object = nullptr;
  EXPECT_EQ(weak.get(), nullptr);
}

TEST(Value, ConvertsAndSharesLikeAnObject) {
  // The value of big is 2^64 - 1, which a double cannot hold exactly, so its text must come from
  // the integer itself.
  Value data = Value::table({{"id", 7}, {"name", "Cao"}, {"ratio", 0.5}, {"big", Value::Long{~0ull}}});
  Value same = data;
  same.set("id", "12");
  EXPECT_EQ(data["id"].toInt(), 12);
  // A missing key yields a value that can be indexed again and converts to 0, so lookups can be
  // chained without checks.
  EXPECT_EQ(data["missing"]["deeper"].toInt(), 0);
  EXPECT_EQ(data["big"].toText(), "18446744073709551615");
  EXPECT_EQ(data["ratio"].toText(), "0.5");
  Value copy = data.clone();
  copy.set("id", 1);
  EXPECT_EQ(data["id"].toInt(), 12);
  EXPECT_FALSE(Value(1) == Value("1"));
  EXPECT_TRUE(Value(1) == Value(1.0));
  EXPECT_FALSE(Value(NAN) == Value(NAN));
  Value boxed = Value::box(std::pair<int, int>(3, 4));
  EXPECT_EQ((boxed.as<std::pair<int, int>>()->second), 4);
  // Asking for the wrong type gives null instead of reinterpreting what is in the box.
  EXPECT_EQ(boxed.as<Listener>(), nullptr);
}

TEST(Value, WhatIsWalkedInATemporaryLivesUntilTheLoopEnds) {
  Weak<Object> inside;
  const auto answer = [&] {
    auto object = make<Object>();
    inside = object.get();
    return Value::table({{"lists", Value::list({Value::list({object})})}});
  };
  // Before C++23 the temporary from answer() is destroyed before the first round of the loop, so
  // what items() returns must itself keep the contents alive.
  for (const Value& item : answer()["lists"].at(0).items()) EXPECT_TRUE(inside.get() && item.object());
  EXPECT_FALSE(inside.get());
  for (const auto& [key, lists] : answer().entries()) EXPECT_TRUE(inside.get() && lists.isList());
}

}  // namespace
