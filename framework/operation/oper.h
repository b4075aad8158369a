#pragma once
#include "engine/core/event.h"

namespace framework {
using namespace engine;

class Oper;
class Queue;

struct OperationEvent : Event {
  OperationEvent(Name type, Oper* oper, Oper* childOper = nullptr, Value result = {});
  Ref<Oper> oper;       // the operation that raised the event
  Ref<Oper> childOper;  // the child, in events of a queue about its children
  Value result;
};
inline constexpr EventType<OperationEvent> OPERATION_START{
    "operation_start"};  // raised for each attempt of an operation that retries
inline constexpr EventType<OperationEvent> OPERATION_COMPLETE{"operation_complete"};
inline constexpr EventType<OperationEvent> OPERATION_ERROR{"operation_error"};

// An asynchronous operation. After the start it completes or fails once and notifies its listeners; until
// then it keeps itself alive. Derived classes start their work in run() and end it with result() or fault().
class Oper : public EventDispatcher {
 public:
  enum Step { NONE, WAIT, RUN, END };  // idle, waiting in a queue, started, completed or failed

  void execute();
  void result(Value value = {});
  virtual void fault(Value value = {});
  void commit(Queue* queue = nullptr);  // null: uses the shared default queue
  virtual void halt();                  // raises no event

  Step step() const { return step_; }
  Queue* queue() const;  // the queue in which it waits or runs
  const Value& lastResult() const { return lastResult_; }

  Text id;
  bool immediately = false;      // raises the completion event at the start instead of at the end
  bool continueWhenFail = true;  // false: its failure also fails its queue

 protected:
  virtual void run() {}
  virtual void resultFunction(const Value&) {}  // called before the listeners
  virtual void failFunction(const Value&) {}
  virtual void end(const Value&) {}  // called after completion, failure or halt, to release resources
  void start();

 private:
  friend class Queue;
  void finish(Name type, Value value);
  void tell(Name type, const Value& value);
  Weak<Queue> queue_;
  Ref<Oper> alive_;  // a reference to itself while it runs
  Value lastResult_;
  Step step_ = NONE;
  u32 starts_ = 0;
};

}  // namespace framework
