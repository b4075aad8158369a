#include <gtest/gtest.h>

#include "engine/core/clock.h"
#include "framework/operation/http_oper.h"
#include "framework/operation/queue.h"
#include "framework/operation/steps.h"

namespace framework {
namespace {

class OperationTest : public testing::Test, public Owner {
 protected:
  OperationTest() { Clock::useManual(); }
  ~OperationTest() override { Clock::useSystem(); }

  Ref<Oper> step(const char* name) {
    return make<FunctionOper>(this, [this, name] { events += Text(name) + " "; });
  }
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
  EXPECT_EQ(first->step(), Oper::RUN);
  EXPECT_EQ(last->step(), Oper::WAIT);
  Clock::advance(600);
  EXPECT_EQ(last->step(), Oper::RUN);
  events.clear();
  Clock::advance(1000);
  EXPECT_EQ(events, "last.operation_complete queue.operation_complete queue.child_operation_complete ");
  EXPECT_EQ(queue->step(), Oper::END);
  queue->commitChild(step("again"));
  EXPECT_NE(events.find("again"), events.npos);
}

TEST_F(OperationTest, LongChainsDoNotPileUp) {
  auto queue = make<Queue>();
  queue->autoStart = false;
  int count = 0;
  for (int i = 0; i < 100'000; ++i) queue->commitChild(make<FunctionOper>(this, [&] { ++count; }));
  queue->execute();
  EXPECT_EQ(count, 100'000);
}

TEST_F(OperationTest, AStepMayCommitMoreAndTheyWaitTheirTurn) {
  auto queue = make<Queue>(this);
  queue->autoStart = false;
  queue->commitChild(make<FunctionOper>(this, [&] { queue->commitChild(step("later")); }));
  queue->commitChild(step("waiting"));
  queue->execute();
  EXPECT_EQ(events, "waiting later ");
}

TEST_F(OperationTest, AFailureStopsTheQueueWhenToldSo) {
  auto queue = make<Queue>();
  auto bad = make<Oper>(), after = make<Oper>();
  queue->commitChild(bad);
  queue->commitChild(after);
  bad->continueWhenFail = false;
  watch(queue, "queue");
  bad->fault("why");
  EXPECT_EQ(events, "queue.operation_error queue.child_operation_error ");
  EXPECT_EQ(queue->lastResult().as<OperationEvent>()->result.toText(), "why");
  EXPECT_EQ(after->step(), Oper::WAIT);
  queue->execute();
  after->fault();
  EXPECT_EQ(queue->step(), Oper::END);  // such a failure does not matter to it
}

TEST_F(OperationTest, HaltingEndsWhatRunsAndForgetsTheRest) {
  auto queue = make<Queue>();
  auto delay = make<DelayOper>(1);
  queue->commitChild(delay);
  queue->commitChild(step("never"));
  watch(queue, "queue");
  watch(delay, "delay");
  queue->halt();
  Clock::advance(5000);
  EXPECT_EQ(events, "queue.operation_complete ");
  EXPECT_EQ(delay->step(), Oper::NONE);
}

TEST_F(OperationTest, AQueueEndsWithItsOwnerAndAnyOtherLivesUntilItIsDone) {
  auto view = make<Object>();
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
  Clock::advance(1999);
  EXPECT_EQ(events, "group.operation_start member ");
  Clock::advance(1);
  EXPECT_EQ(group->step(), Oper::END);
}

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
    EXPECT_EQ(slow->attempts, alawaySuccess ? 1 : 2);
    Clock::advance(3000);
    EXPECT_EQ(slow->step(), Oper::END);
  }
}

}  // namespace
}  // namespace framework
