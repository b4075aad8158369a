/*
 * Takes an operation from its start to its final event. execute() keeps it alive and calls run();
 * result() and fault() lead to finish(), which releases resources before tell() informs the
 * listeners and then the queue. Local references keep the object valid while listeners run.
 */
#include "framework/operation/oper.h"

#include "engine/core/errors.h"
#include "framework/operation/queue.h"

namespace framework {

OperationEvent::OperationEvent(Name type, Oper* oper, Oper* childOper, Value result)
    : Event(type), oper(oper), childOper(childOper), result(std::move(result)) {}

Queue* Oper::queue() const { return queue_.get(); }

void Oper::start() {
  ++starts_;
  step_ = RUN;
  alive_ = this;
}

void Oper::execute() {
  Ref<Oper> self(this);
  start();
  dispatchEvent(OperationEvent(OPERATION_START, this));
  if (queue()) queue()->childStarted(*this);
  // The step stays RUN after this early event, so that run() still does its work; finish() then
  // raises no second one.
  if (immediately && step_ == RUN) tell(OPERATION_COMPLETE, {});
  if (step_ == RUN) run();
}

void Oper::result(Value value) { finish(OPERATION_COMPLETE, std::move(value)); }
void Oper::fault(Value value) { finish(OPERATION_ERROR, std::move(value)); }

void Oper::finish(Name type, Value value) {
  if (step_ != RUN) return;  // it has already ended or was halted
  Ref<Oper> self(this);
  lastResult_ = std::move(value);
  type == OPERATION_COMPLETE ? resultFunction(lastResult_) : failFunction(lastResult_);
  alive_ = nullptr;
  end(lastResult_);
  if (immediately)
    step_ = END;
  else
    tell(type, lastResult_);
}

// Raises the event. A listener may restart the operation or commit it to a queue; its new state is then left
// as it is.
void Oper::tell(Name type, const Value& value) {
  // Kept here because queue_ may be cleared or replaced before childEnded() is called.
  Ref<Queue> queue = queue_.get();
  // A restart sets RUN again, so the step alone would not reveal it; the changed count does.
  u32 start = starts_;
  OperationEvent event(type, this, nullptr, value);
  guarded([&] { dispatchEvent(event); });
  if (start == starts_ && step_ == RUN) {
    queue_ = {};
    if (!immediately) step_ = END;
  }
  if (queue) queue->childEnded(event);
}

void Oper::commit(Queue* queue) { (queue ? queue : Queue::defaultQueue())->commitChild(this); }

void Oper::halt() {
  Ref<Oper> self(this);
  alive_ = nullptr;
  end({});
  step_ = NONE;
  if (queue()) queue()->haltChild(this);
}

}  // namespace framework
