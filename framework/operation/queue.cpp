/*
 * Runs children in order, with the front of children_ as current_. The end or halt of the current
 * child leads to next(), which starts the following one and completes the queue when none is left.
 */
#include "framework/operation/queue.h"

#include "engine/core/errors.h"

namespace framework {

Queue::Queue(Owner* owner, std::deque<Ref<Oper>> children) : children_(std::move(children)) {
  if (owner) joinOwner(*owner);
  for (auto& child : children_) {
    child->queue_ = this;
    child->step_ = WAIT;
  }
}
Queue::~Queue() = default;

Queue* Queue::defaultQueue() {
  static auto* queue = new Ref<Queue>(make<Queue>());
  return queue->get();
}

void Queue::commitChild(const Ref<Oper>& child) {
  if (child.get() == this) throw std::logic_error("Cannot commit self to self queue.");
  child->queue_ = this;
  child->step_ = WAIT;
  children_.push_back(child);
  // A queue that waits in another queue starts when that one runs it.
  if (autoStart && children_.size() == 1 && step() != WAIT) next();
}

void Queue::haltChild(const Ref<Oper>& halted) {
  Ref<Oper> child = halted;  // a reference, because the parameter may be the list's own
  child->queue_ = {};
  child->step_ = NONE;
  auto at = std::find(children_.begin(), children_.end(), child);
  if (at == children_.end()) return;
  children_.erase(at);
  if (child != current_) return;
  current_ = nullptr;
  next();
}

void Queue::halt() {
  Ref<Oper> self(this);
  Oper::halt();
  if (children_.empty()) return;
  Ref<Oper> running = current_;
  children_.clear();
  // The running child stays listed so that haltChild() finds it, removes it and calls next(),
  // which then completes the emptied queue.
  if (running) children_.push_back(running);
  running ? running->halt() : next();
}

void Queue::childStarted(Oper& child) {
  // A retried child is executed again, but its start is reported once.
  if (&child != current_ || std::exchange(currentTold_, true)) return;
  dispatchEvent(OperationEvent(CHILD_OPERATION_START, this, &child));
}

void Queue::childEnded(const OperationEvent& event) {
  if (event.oper != current_) return;
  current_ = nullptr;
  children_.pop_front();
  ended_ = event;
  next();
}

// A loop instead of recursion, so that any number of children can end immediately.
void Queue::next() {
  if (current_) return;
  wantsNext_ = true;
  // A child that ends inside execute() leads here again; the call leaves its wish in wantsNext_
  // and the outer loop goes on.
  if (std::exchange(isAdvancing_, true)) return;
  Ref<Queue> self(this);
  while (std::exchange(wantsNext_, false)) {
    // Taken out first, since the next child may store its own end during execute(). If A and B
    // both end at once, the second pass executes B and then reports A; the third completes the
    // queue and then reports B.
    auto ended = std::exchange(ended_, std::nullopt);
    bool isError = ended && ended->type == OPERATION_ERROR;
    // finish() ignores a queue that is not in RUN, so one woken by commitChild() is started here.
    if (step() != RUN) start();
    if (isError && !ended->oper->continueWhenFail) {
      fault(Value::box(*ended));
    } else if (children_.empty()) {
      result();
    } else {
      currentTold_ = false;
      current_ = children_.front();
      guarded([&] { current_->execute(); });
    }
    if (!ended) continue;
    OperationEvent told(isError ? CHILD_OPERATION_ERROR : CHILD_OPERATION_COMPLETE, this, ended->oper.get(),
                        ended->result);
    guarded([&] { dispatchEvent(told); });
  }
  isAdvancing_ = false;
}

}  // namespace framework
