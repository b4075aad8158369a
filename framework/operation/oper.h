#pragma once
#include "engine/core/event.h"

namespace framework {
using namespace engine;

class Oper;
class Queue;

struct OperationEvent : Event {
  OperationEvent(Name type, Oper* oper, Oper* childOper = nullptr, Value result = {});
  Ref<Oper> oper;       // whose event it is
  Ref<Oper> childOper;  // of a queue's child events
  Value result;
};
inline constexpr EventType<OperationEvent> OPERATION_START{
    "operation_start"};  // each attempt of one that retries
inline constexpr EventType<OperationEvent> OPERATION_COMPLETE{"operation_complete"};
inline constexpr EventType<OperationEvent> OPERATION_ERROR{"operation_error"};

// A piece of asynchronous work: once started it completes or fails, and tells its listeners. Until then it
// lives, also when nobody refers to it. Derived operations begin their work in run() and end it with result()
// or fault().
class Oper : public EventDispatcher {
 public:
  enum Step { NONE, WAIT, RUN, END };  // idle, waiting in a queue, started, completed or failed

  void execute();
  void result(Value value = {});
  virtual void fault(Value value = {});
  void commit(Queue* queue = nullptr);  // none: the queue that all share
  virtual void halt();                  // no event is raised

  Step step() const { return step_; }
  Queue* queue() const;  // that it waits or runs in
  const Value& lastResult() const { return lastResult_; }

  Text id;
  bool immediately = false;      // reports completion when it starts instead of when it ends
  bool continueWhenFail = true;  // false: its failure makes its queue fail

 protected:
  virtual void run() {}
  virtual void resultFunction(const Value&) {}  // before the listeners hear of it
  virtual void failFunction(const Value&) {}
  virtual void end(const Value&) {}  // completed, failed or halted: release what it holds
  void start();

 private:
  friend class Queue;
  void finish(Name type, Value value);
  void tell(Name type, const Value& value);
  Weak<Queue> queue_;
  Ref<Oper> alive_;  // itself, while it runs
  Value lastResult_;
  Step step_ = NONE;
  u32 starts_ = 0;
};

}  // namespace framework
