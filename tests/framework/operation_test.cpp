/*
 * Checks the operations that run as steps: queues run their children one after another, groups
 * start theirs together, and other kinds wait, call a function, retry, tween or fetch over HTTP.
 * Most tests use a manual clock, so a delay ends exactly when Clock::advance() reaches it, and
 * tweens move with frameSignal(). step() and watch() append to one shared text, events, which
 * therefore shows the order of function calls and of raised events together.
 */
#include <gtest/gtest.h>

#include "engine/core/clock.h"
#include "engine/core/loop.h"
#include "engine/display/image.h"
#include "framework/operation/http_oper.h"
#include "framework/operation/queue.h"
#include "framework/operation/steps.h"
#include "tests/engine/test_server.h"

namespace framework {
namespace {

class OperationTest : public testing::Test, public Owner {
 protected:
  OperationTest() { Clock::useManual(); }
  // The clock is shared by the whole process, so the system clock must be put back for whatever
  // runs next.
  ~OperationTest() override { Clock::useSystem(); }

  Ref<Oper> step(const char* name) {
    return make<FunctionOper>(this, [this, name] { events += Text(name) + " "; });
  }
  // Records each event as "name.type " in the order of arrival, for the operation itself and for
  // the children it reports on.
  void watch(Oper* oper, const char* name) {
    for (Name type :
         {Name(OPERATION_START), Name(OPERATION_COMPLETE), Name(OPERATION_ERROR), Name(CHILD_OPERATION_START),
          Name(CHILD_OPERATION_COMPLETE), Name(CHILD_OPERATION_ERROR)})
      oper->addEventListener(type, this,
                             [=, this](Event&) { events += Text(name) + "." + Text(type.text()) + " "; });
  }
  Text events;
};

TEST_F(OperationTest, RunsOneAfterAnother) {
  auto queue = make<Queue>(this);
  auto first = make<DelayOper>(0.6), last = make<DelayOper>(1);
  queue->commitChild(first);
  queue->commitChild(step("then"));
  queue->commitChild(last);
  watch(queue, "queue");
  watch(last, "last");
  // The queue starts with its first child, without a call to execute(). The others wait.
  EXPECT_EQ(first->step(), Oper::RUN);
  EXPECT_EQ(last->step(), Oper::WAIT);
  // Ends the 0.6 s delay. The function step then runs within the same call, so last is already
  // running afterwards.
  Clock::advance(600);
  EXPECT_EQ(last->step(), Oper::RUN);
  events.clear();
  Clock::advance(1000);
  EXPECT_EQ(events, "last.operation_complete queue.operation_complete queue.child_operation_complete ");
  EXPECT_EQ(queue->step(), Oper::END);
  // A finished queue starts again when it gets a new child.
  queue->commitChild(step("again"));
  EXPECT_NE(events.find("again"), events.npos);
}

TEST_F(OperationTest, LongChainsDoNotPileUp) {
  auto queue = make<Queue>();
  queue->autoStart = false;
  int count = 0;
  // These steps finish at once. If each one started the next from inside its own call, the stack
  // would grow with the length of the queue.
  for (int i = 0; i < 100'000; ++i) queue->commitChild(make<FunctionOper>(this, [&] { ++count; }));
  queue->execute();
  EXPECT_EQ(count, 100'000);
}

TEST_F(OperationTest, AStepMayCommitMoreAndTheyWaitTheirTurn) {
  auto queue = make<Queue>(this);
  queue->autoStart = false;
  // The new child goes to the end of the queue, behind "waiting", although it is committed while
  // the first child runs.
  queue->commitChild(make<FunctionOper>(this, [&] { queue->commitChild(step("later")); }));
  queue->commitChild(step("waiting"));
  queue->execute();
  EXPECT_EQ(events, "waiting later ");
}

TEST_F(OperationTest, AFailureStopsTheQueueWhenToldSo) {
  auto queue = make<Queue>();
  // A plain Oper does not finish by itself, so the test decides when it fails.
  auto bad = make<Oper>(), after = make<Oper>();
  queue->commitChild(bad);
  queue->commitChild(after);
  bad->continueWhenFail = false;
  watch(queue, "queue");
  bad->fault("why");
  EXPECT_EQ(events, "queue.operation_error queue.child_operation_error ");
  EXPECT_EQ(queue->lastResult().as<OperationEvent>()->result.toText(), "why");
  EXPECT_EQ(after->step(), Oper::WAIT);
  // The stopped queue goes on with the child after the failed one. That child keeps the default
  // continueWhenFail.
  queue->execute();
  after->fault();
  EXPECT_EQ(queue->step(), Oper::END);  // the failure of this child does not fail the queue
}

TEST_F(OperationTest, HaltingEndsWhatRunsAndForgetsTheRest) {
  auto queue = make<Queue>();
  auto delay = make<DelayOper>(1);
  queue->commitChild(delay);
  queue->commitChild(step("never"));
  watch(queue, "queue");
  watch(delay, "delay");
  // The queue reports its completion, but the running delay reports nothing and goes back to NONE.
  // The 5 s that follow show that neither the timer nor the waiting step comes through later.
  queue->halt();
  Clock::advance(5000);
  EXPECT_EQ(events, "queue.operation_complete ");
  EXPECT_EQ(delay->step(), Oper::NONE);
}

TEST_F(OperationTest, AQueueEndsWithItsOwnerAndAnyOtherLivesUntilItIsDone) {
  auto view = make<Object>();
  // Each local reference ends with its pass through the loop. The first queue then depends on the
  // view and dies with it, while the second has no owner and must stay alive until its work is
  // done.
  for (Owner* owner : {static_cast<Owner*>(view.get()), static_cast<Owner*>(nullptr)}) {
    auto queue = make<Queue>(owner);
    queue->commitChild(make<DelayOper>(1));
    queue->commitChild(step(owner ? "of the view" : "forgotten"));
  }
  view = nullptr;
  Clock::advance(1000);
  EXPECT_EQ(events, "forgotten ");
}

TEST_F(OperationTest, QueuesNestAndRefuseThemselves) {
  auto outer = make<Queue>(), inner = make<Queue>();
  outer->commitChild(make<DelayOper>(1));
  outer->commitChild(inner);
  // inner is itself waiting in outer, so a new child does not start it. It gets its turn when the
  // delay ends, and "outer" waits until inner is done.
  inner->commitChild(step("inner"));
  outer->commitChild(step("outer"));
  EXPECT_EQ(events, "");
  Clock::advance(1000);
  EXPECT_EQ(events, "inner outer ");
  EXPECT_THROW(outer->commit(outer), std::logic_error);
}

TEST_F(OperationTest, AGroupIsDoneWithItsLastMember) {
  auto group = make<GroupOper>(List<Ref<Oper>>{make<DelayOper>(1), step("member"), make<DelayOper>(2)});
  watch(group, "group");
  group->execute();
  // The members start together, so the group takes as long as its longest member: 2 s, not the sum
  // of 3 s.
  Clock::advance(1999);
  EXPECT_EQ(events, "group.operation_start member ");
  Clock::advance(1);
  EXPECT_EQ(group->step(), Oper::END);
}

TEST_F(OperationTest, AMemberThatHaltsItsGroupKeepsTheOthersFromStarting) {
  Ref<GroupOper> group;
  bool halts = true;
  group = make<GroupOper>(List<Ref<Oper>>{make<DelayOper>(1),
                                          make<FunctionOper>(this,
                                                             [&] {
                                                               // The group is halted while it is still starting its
                                                               // members. The running delay is stopped, "last" is
                                                               // not started, and unlike a queue the halted group
                                                               // raises no completion.
                                                               if (halts) group->halt();
                                                             }),
                                          step("last")});
  watch(group, "group");
  group->execute();
  Clock::advance(2000);
  EXPECT_EQ(events, "group.operation_start ");
  halts = false;
  // The same group can run again from the beginning, and now ends with its 1 s delay.
  group->execute();
  Clock::advance(1000);
  EXPECT_EQ(events, "group.operation_start group.operation_start last group.operation_complete ");
}

// Counts the calls of run(), one for each attempt. With failsAtOnce off it neither fails nor
// finishes, so only the timeout can end an attempt.
struct FailingOper : RetryOper {
  void run() override {
    RetryOper::run();
    ++attempts;
    if (failsAtOnce) fault();
  }
  int attempts = 0;
  bool failsAtOnce = true;
};

TEST_F(OperationTest, RetriesAreCounted) {
  auto oper = make<FailingOper>();
  watch(oper, "oper");
  oper->execute();
  // One first attempt and three retries.
  EXPECT_EQ(oper->attempts, 4);
  EXPECT_EQ(oper->step(), Oper::END);
  EXPECT_TRUE(events.ends_with("oper.operation_start oper.operation_error "));

  for (bool alawaySuccess : {false, true}) {
    auto slow = make<FailingOper>();
    slow->failsAtOnce = false;
    slow->timeout = 1000;
    slow->alawaySuccess = alawaySuccess;
    slow->execute();
    Clock::advance(1000);
    // After the first timeout of 1000 ms, alawaySuccess ends the operation, while the other case
    // is already in its second attempt. That one needs 3000 ms more for attempts two to four.
    EXPECT_EQ(slow->attempts, alawaySuccess ? 1 : 2);
    Clock::advance(3000);
    EXPECT_EQ(slow->step(), Oper::END);
  }
}

TEST_F(OperationTest, TweensMoveWhatTheyAreGivenAndStopWhenHalted) {
  auto panel = make<Quad>(10, 10);
  // y is not among the given ends, so the tween leaves it alone.
  auto move = make<TweenToOper>(panel, 0.3, TweenToOper::Ends{.x = 100, .width = 30});
  move->execute();
  frameSignal()(0.2);
  EXPECT_GT(panel->x(), 0);
  EXPECT_EQ(panel->y(), 0);
  // 0.4 s is past the end of the 0.3 s tween, and the values must stop exactly at 100 and 30.
  frameSignal()(0.2);
  EXPECT_EQ(panel->x(), 100);
  EXPECT_EQ(panel->width(), 30);
  EXPECT_EQ(move->step(), Oper::END);

  auto back = make<TweenToOper>(panel, 0.3, TweenToOper::Ends{.x = 0});
  back->execute();
  back->halt();
  frameSignal()(1);
  EXPECT_EQ(panel->x(), 100);
}

TEST_F(OperationTest, FetchesTextsAndGivesUpAfterFourAttempts) {
  // Real connections need real time.
  Clock::useSystem();
  Text request;
  TestServer server([&](TestServer::Peer& peer) {
    request = peer.receiveUntil("\r\n\r\n");
    // The first connection gets no answer, so the result can come only from a retry. The error
    // handler must stay silent meanwhile.
    if (server.connections > 1) peer.send("HTTP/1.1 200 OK\r\nContent-Length: 4\r\n\r\nok:1");
  });
  Text answer;
  auto para = Value::table({{"user", "曹 操"}, {"requestSessionId", 7}});
  auto onResult = [&](OperationEvent& event) { answer = event.result.toText(); };
  make<HTTPOper>(server.url, "get", para, this, onResult, [] { ADD_FAILURE(); })->execute();
  ASSERT_TRUE(pumpUntil([&] { return !answer.empty(); }));
  EXPECT_EQ(answer, "ok:1");
  EXPECT_TRUE(request.starts_with("GET /?requestSessionId=7&user=%E6%9B%B9%20%E6%93%8D HTTP")) << request;

  auto unreachable = make<HTTPOper>("http://127.0.0.1:" + std::to_string(closedPort()) + "/");
  watch(unreachable, "http");
  unreachable->execute();
  ASSERT_TRUE(pumpUntil([&] { return unreachable->step() == Oper::END; }));
  // The fourth attempt is the third retry, and the error comes after it.
  EXPECT_EQ(unreachable->retry(), 3);
  EXPECT_TRUE(events.ends_with("http.operation_start http.operation_error ")) << events;
}

}  // namespace
}  // namespace framework
