/*
 * Checks the order and the effects of calls on the static NResponder bus. Listeners append their
 * names to one shared vector, callsOf empties it, dispatches synchronously and hands back what was
 * recorded, so an expectation compares the exact sequence of one dispatch. A listener's hook runs
 * inside the dispatch that reached it, which is how the tests change the bus in the middle of a
 * walk. Registrations belong to the bus and outlive a dispatch, so the steps within a test build
 * on each other and cannot be reordered. The manual clock makes delays depend on nothing but
 * explicit advances.
 */
#include "framework/core/responder/n_responder.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/core/clock.h"
#include "engine/core/errors.h"

using namespace framework;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

constexpr Action<> ON_TEST{"onTest"};
constexpr Action<i32, Text> ON_RENAMED{"onRenamed"};
constexpr Action<> GC_CONSUME_COST_OK{"GC_CONSUME_COST_OK"};

// callsOf clears this first; a test that dispatches in another way has to clear it itself, as the
// one with dispatchTo does.
std::vector<Text> calls;  // the names of the called listeners in order

struct Listener : Object {
  explicit Listener(Text name = "a") : name(std::move(name)) {}
  void onTest() {
    // The name is recorded before the hook runs, so whatever a nested dispatch records comes
    // behind it.
    calls.push_back(name);
    if (then) then();
  }
  void onRenamed(i32 id, const Text& to) { calls.push_back(name + std::to_string(id) + to); }
  void onId(i32 id) { calls.push_back(name + std::to_string(id)); }
  Text name;
  std::function<void()> then;
};

template <class... Args, class... Values>
std::vector<Text> callsOf(const Action<Args...>& action, Values&&... values) {
  calls.clear();
  NResponder::dispatch(action, values...);
  return calls;
}

struct ResponderTest : testing::Test {
  void SetUp() override {
    Clock::useManual();
    // The sink captures the fixture, so TearDown has to replace it before the fixture is gone.
    onNote([this](std::string_view line) { notes.emplace_back(line); });
  }
  void TearDown() override {
    onNote({});
    Clock::useSystem();
  }
  void addAll(const NResponder::Options& options = {}) {
    for (Listener* listener : {&a, &b, &c}) NResponder::add(ON_TEST, listener, &Listener::onTest, options);
  }
  Listener a{"a"}, b{"b"}, c{"c"};
  std::vector<Text> notes;
};

TEST_F(ResponderTest, ListenersGetTheValuesTheyTakeInTheOrderOfAdding) {
  NResponder::add(ON_RENAMED, &a, &Listener::onRenamed);
  // A listener may take fewer values than the action carries: onId gets the first one and onTest
  // none. The object a appears twice with different methods, and those are two separate
  // registrations.
  NResponder::add(ON_RENAMED, &b, &Listener::onId);
  NResponder::add(ON_RENAMED, &c, [](i32, const Text& to) { calls.push_back(to); });
  NResponder::add(ON_RENAMED, &a, &Listener::onTest);
  EXPECT_THAT(callsOf(ON_RENAMED, 7, "Cao"), ElementsAre("a7Cao", "b7", "Cao", "a"));
}

TEST_F(ResponderTest, AddingAgainKeepsThePlaceAndRemovingLosesIt) {
  addAll();
  // This replaces the options of the existing registration but not its place: a still runs first,
  // then its single reply is used up. Added once more after that, it is a newcomer and goes behind
  // b and c.
  NResponder::add(ON_TEST, &a, &Listener::onTest, {.replies = 1});
  EXPECT_THAT(callsOf(ON_TEST), ElementsAre("a", "b", "c"));
  EXPECT_THAT(callsOf(ON_TEST), ElementsAre("b", "c")) << "it came with one reply";
  NResponder::add(ON_TEST, &a, &Listener::onTest);
  EXPECT_THAT(callsOf(ON_TEST), ElementsAre("b", "c", "a"));
}

TEST_F(ResponderTest, LowerOrdersRunFirst) {
  NResponder::add(ON_TEST, &a, &Listener::onTest, {.order = 1});
  // Of two listeners with order 1 the later one runs first, so b comes before a. The listener c
  // has no order and precedes both.
  NResponder::add(ON_TEST, &b, &Listener::onTest, {.order = 1});
  auto last = NResponder::add(ON_TEST, &c, &Listener::onTest);
  EXPECT_THAT(callsOf(ON_TEST), ElementsAre("c", "b", "a"));
  EXPECT_THAT(callsOf(ON_TEST), ElementsAre("c", "b", "a"));
  // Changing the order of a live registration moves it: 2 is higher than 1, so c goes from the
  // front to the end.
  last->setOrder(2);
  EXPECT_THAT(callsOf(ON_TEST), ElementsAre("b", "a", "c"));
}

TEST_F(ResponderTest, RepliesCountCallsAndPausesAndDelaysPassBy) {
  // The delay is in seconds while the clock advances in milliseconds, so 1999 is too early and
  // 2000 is enough. A call held back by the delay uses up no reply: a runs at 0, 2000 and 4000,
  // and the third call ends its registration.
  NResponder::add(ON_TEST, &a, &Listener::onTest, {.replies = 3, .delay = 2});
  auto paused = NResponder::add(ON_TEST, &b, &Listener::onTest);
  paused->setPaused(true);
  EXPECT_THAT(callsOf(ON_TEST), ElementsAre("a")) << "no delay holds back a first call";
  Clock::advance(1999);
  EXPECT_THAT(callsOf(ON_TEST), IsEmpty());
  Clock::advance(1);
  EXPECT_THAT(callsOf(ON_TEST), ElementsAre("a"));
  Clock::advance(2000);
  paused->setPaused(false);
  EXPECT_THAT(callsOf(ON_TEST), ElementsAre("a", "b"));
  EXPECT_FALSE(NResponder::has(ON_TEST, &a, &Listener::onTest));
  // What keeps the action occupied now is b, which stayed registered while it was paused.
  EXPECT_TRUE(NResponder::has(ON_TEST));
}

TEST_F(ResponderTest, ListenersMayEndAndAddOthersWhileTheyRun) {
  addAll();
  a.then = [&] { NResponder::remove(ON_TEST, &a, &Listener::onTest); };
  EXPECT_THAT(callsOf(ON_TEST), ElementsAre("a", "b", "c"));
  // By now a has removed itself, so the walk starts with b, which ends c before its turn comes.
  b.then = [&] { c.endAll(); };
  EXPECT_THAT(callsOf(ON_TEST), ElementsAre("b"));
  a.then = nullptr;
  b.then = [&] { NResponder::add(ON_TEST, &a, &Listener::onTest); };
  EXPECT_THAT(callsOf(ON_TEST), ElementsAre("b", "a")) << "reached at the end of the same dispatch";

  // The listeners b and a are still registered here. Without this line they would keep their
  // places when added again, and the order would be b, a, c.
  NResponder::remove(ON_TEST);
  addAll({.replies = 1});  // a registration that is renewed during its last call remains
  a.then = b.then = nullptr;
  c.then = [&] { NResponder::add(ON_TEST, &c, &Listener::onTest, {.replies = 1}); };
  EXPECT_THAT(callsOf(ON_TEST), ElementsAre("a", "b", "c"));
  EXPECT_THAT(callsOf(ON_TEST), ElementsAre("c"));
}

TEST_F(ResponderTest, NestedDispatchesKeepTheOuterWalkWhole) {
  addAll();
  int depth = 0;
  a.then = [&] {
    // The hook acts on the first call of a alone; otherwise each nested dispatch would start
    // another one without end.
    if (depth++ > 0) return;
    NResponder::remove(ON_TEST, &a, &Listener::onTest);
    // An order of 0 puts a behind b and c, just as no order does. The inner dispatch therefore
    // records b, c, a, and the outer walk then goes on with b and c and reaches the new a at its
    // end.
    NResponder::add(ON_TEST, &a, &Listener::onTest, {.order = 0});
    NResponder::dispatch(ON_TEST);
  };
  EXPECT_THAT(callsOf(ON_TEST), ElementsAre("a", "b", "c", "a", "b", "c", "a"));
}

TEST_F(ResponderTest, AnOwnerMayBeFreedByItsOwnListener) {
  auto owner = make<Listener>("o");
  owner->then = [&] { owner = nullptr; };
  // The callback keeps a plain pointer, because a counted reference held by the bus would keep the
  // owner alive and its end could not be observed. The walk goes on to b although the owner was
  // let go during its own call.
  NResponder::add(ON_TEST, owner.get(), [&, self = owner.get()] { self->onTest(); });
  NResponder::add(ON_TEST, &b, &Listener::onTest);
  EXPECT_THAT(callsOf(ON_TEST), ElementsAre("o", "b"));
  EXPECT_THAT(callsOf(ON_TEST), ElementsAre("b"));
}

TEST_F(ResponderTest, StopEndsTheDispatchAndTheOnesAroundIt) {
  addAll();
  a.then = [] { NResponder::stopPropagate(); };
  EXPECT_THAT(callsOf(ON_TEST), ElementsAre("a"));
  // The stop lasted for the one dispatch: the next one reaches all three again.
  a.then = nullptr;
  EXPECT_THAT(callsOf(ON_TEST), ElementsAre("a", "b", "c"));

  // The stop happens in the inner dispatch of ON_RENAMED, yet the outer walk of ON_TEST ends with
  // it, so b and c are not called.
  NResponder::add(ON_RENAMED, &c, [] { NResponder::stopPropagate(); });
  a.then = [] { NResponder::dispatch(ON_RENAMED, 1, ""); };
  EXPECT_THAT(callsOf(ON_TEST), ElementsAre("a"));
}

TEST_F(ResponderTest, ADispatchReachesExactlyItsTarget) {
  auto target = make<Object>();
  NResponder::add(ON_TEST, &a, &Listener::onTest);
  // The same object and method with a target is a registration of its own. The dispatch to the
  // target calls this one and the plain dispatch further down calls the other, so a is recorded
  // once in each.
  NResponder::add(ON_TEST, &a, &Listener::onTest, {.target = target});
  NResponder::add(ON_TEST, &b, &Listener::onTest, {.target = target});
  a.then = [&] {
    EXPECT_EQ(NResponder::currentTarget(), target);
    EXPECT_EQ(NResponder::currentAction().text(), "onTest");
    NResponder::add(ON_TEST, &c, &Listener::onTest, {.target = target});
  };
  calls.clear();
  NResponder::dispatchTo(target, ON_TEST);
  EXPECT_THAT(calls, ElementsAre("a", "b")) << "what is added meanwhile waits";
  EXPECT_EQ(NResponder::currentNResponder(), nullptr);
  // The hook expects a current target and would fail in the plain dispatch that follows.
  a.then = nullptr;
  EXPECT_THAT(callsOf(ON_TEST), ElementsAre("a"));

  // Removing by action, object and method needs no target: the registration of b is found although
  // it was made for one.
  EXPECT_TRUE(NResponder::remove(ON_TEST, &b, &Listener::onTest));
  EXPECT_TRUE(NResponder::has(ON_TEST, target));
  target = nullptr;  // another object may be allocated at the same address
  EXPECT_FALSE(NResponder::has(ON_TEST, &c, &Listener::onTest));
  EXPECT_TRUE(NResponder::has(ON_TEST, &a, &Listener::onTest));
}

TEST_F(ResponderTest, RemovesWhateverMatches) {
  Object target;
  addAll();
  addAll({.target = &target});
  NResponder::add(ON_RENAMED, &a, &Listener::onTest);
  EXPECT_FALSE(NResponder::remove(ON_TEST, &a, &Listener::onId));
  // Without an action this matches across all of them: the plain and the targeted registration of
  // a for ON_TEST and the one for ON_RENAMED go together.
  EXPECT_TRUE(NResponder::remove(&a, &Listener::onTest));
  EXPECT_FALSE(NResponder::has(ON_RENAMED));
  EXPECT_FALSE(NResponder::has(ON_TEST, &a, &Listener::onTest));
  EXPECT_TRUE(NResponder::remove(&target));
  EXPECT_FALSE(NResponder::remove(&target));
  // If null were taken for a missing criterion, this call would match the remaining registrations,
  // and b and c would be lost.
  EXPECT_FALSE(NResponder::remove(static_cast<Object*>(nullptr))) << "nothing is no criterion";
  EXPECT_THAT(callsOf(ON_TEST), ElementsAre("b", "c"));
  EXPECT_TRUE(NResponder::remove(ON_TEST));
  EXPECT_FALSE(NResponder::remove(ON_TEST));
}

TEST_F(ResponderTest, AnObjectsOwnEventsReachTheBus) {
  struct Source : EventDispatcher {};
  auto source = make<Source>();
  struct Counter : Object {
    void onChange(Event& event) { seen += event.data.toInt(); }
    int seen = 0;
  } one, two;
  NResponder::addNative(source, CHANGE, &one, &Counter::onChange);
  NResponder::addNative(source, CHANGE, &two, &Counter::onChange);
  source->dispatchEventWith(CHANGE, false, 5);
  EXPECT_EQ(one.seen, 5);
  EXPECT_EQ(two.seen, 5);
  EXPECT_TRUE(NResponder::remove(&one, &Counter::onChange));
  source->dispatchEventWith(CHANGE, false, 1);
  EXPECT_EQ(one.seen, 5);
  EXPECT_EQ(two.seen, 6);
  Event event(CHANGE, false, 10);
  // A dispatch through the bus reaches native listeners of the source as well: two has seen 5 + 1
  // + 10 = 16.
  NResponder::dispatchTo(source, Action<Event&>(CHANGE), event);
  EXPECT_EQ(two.seen, 16);
  two.endAll();
  // With the last native registration gone, the bus has also taken its own listener off the
  // source.
  EXPECT_FALSE(source->hasEventListener(CHANGE));

  // A null target is refused with a note, but the caller still gets an object, so chained calls on
  // the result need no check.
  auto refused = NResponder::addNative(nullptr, CHANGE, &one, &Counter::onChange);
  EXPECT_TRUE(refused->isNative());
  EXPECT_FALSE(NResponder::has(Action<Event&>(CHANGE)));
  EXPECT_THAT(notes, ElementsAre("Target can`t be null to native NResponders."));
}

TEST_F(ResponderTest, CommandsRunAnewAndTheLatestIsRemoved) {
  struct Count : ICommand {
    void execute() override { calls.push_back("command" + std::to_string(++runs)); }
    int runs = 0;
  };
  EXPECT_FALSE(NResponder::removeCommand(ON_TEST));
  NResponder::addCommand<Count>(ON_TEST);
  NResponder::addCommand<Count>(ON_TEST);
  // Both count from 0 and say 1, and so does the later dispatch: a command object is made for each
  // run and keeps nothing from the one before.
  EXPECT_THAT(callsOf(ON_TEST), ElementsAre("command1", "command1"));
  EXPECT_TRUE(NResponder::removeCommand(ON_TEST));
  // One command is still registered, as the next line shows, but after the latest has been removed
  // this call no longer finds it. Removing the whole action gets rid of it.
  EXPECT_FALSE(NResponder::removeCommand(ON_TEST));
  EXPECT_THAT(callsOf(ON_TEST), ElementsAre("command1"));
  EXPECT_TRUE(NResponder::remove(ON_TEST));
}

TEST_F(ResponderTest, NamesMayBeJoinedAndTrailingValuesLeftOut) {
  // The number becomes part of the name, and actions are matched by their text: one built from the
  // full name reaches the same listener.
  NResponder::add(GC_CONSUME_COST_OK + 22, &a, &Listener::onTest);
  EXPECT_THAT(callsOf(GC_CONSUME_COST_OK + 21), IsEmpty());
  EXPECT_THAT(callsOf(Action<>("GC_CONSUME_COST_OK22")), ElementsAre("a"));

  constexpr Action<i32, Opt<Text>> SOMETIMES{"sometimes"};
  NResponder::add(SOMETIMES, &a, &Listener::onRenamed);
  // The optional value left out arrives as an empty text, so the name is followed by the id alone.
  EXPECT_THAT(callsOf(SOMETIMES, 7), ElementsAre("a7"));
  EXPECT_THAT(callsOf(SOMETIMES, 7, "Cao"), ElementsAre("a7Cao"));
}

TEST_F(ResponderTest, DeclarationsThatDisagreeAreNamedAndNotRun) {
  NResponder::add(ON_RENAMED, &a, &Listener::onRenamed);
  // The name matches but the declared types do not. Running the listener would hand it a text
  // where it takes a number, so it is skipped and a note names the action.
  EXPECT_THAT(callsOf(Action<Text>("onRenamed"), "Cao"), IsEmpty());
  EXPECT_THAT(notes, ElementsAre(testing::HasSubstr("onRenamed")));
}

TEST_F(ResponderTest, AnErrorReachesTheDispatcherAndLeavesTheBusUsable) {
  addAll({.replies = 1});
  a.then = [] { throw std::runtime_error("broken"); };
  EXPECT_THROW(NResponder::dispatch(ON_TEST), std::runtime_error);
  a.then = nullptr;
  EXPECT_EQ(NResponder::currentNResponder(), nullptr);
  // The call that threw did not use up the single reply of a, and b and c had not been reached, so
  // all three still have their one call left.
  EXPECT_THAT(callsOf(ON_TEST), ElementsAre("a", "b", "c"));
  EXPECT_THAT(callsOf(ON_TEST), IsEmpty());
}

}  // namespace
