#pragma once
#include <deque>

#include "framework/operation/oper.h"

namespace framework {

inline constexpr EventType<OperationEvent> CHILD_OPERATION_START{"child_operation_start"};
inline constexpr EventType<OperationEvent> CHILD_OPERATION_COMPLETE{"child_operation_complete"};
inline constexpr EventType<OperationEvent> CHILD_OPERATION_ERROR{"child_operation_error"};

// Runs operations one after another. A queue is itself an operation and can be added to another queue. A
// queue that was created for an owner is halted when the owner ends.
//   queue = make<Queue>(this);
//   queue->commitChild(make<TweenToOper>(panel, 0.3, Value::table({{"x", 0}})));
//   queue->commitChild(make<FunctionOper>(this, &View::showPrize));
class Queue : public Oper, private Registration {
 public:
  explicit Queue(Owner* owner = nullptr, std::deque<Ref<Oper>> children = {});
  ~Queue() override;
  static Queue* defaultQueue();

  void commitChild(const Ref<Oper>& child);  // starts it when the queue is otherwise empty
  void haltChild(const Ref<Oper>& child);
  void halt() override;
  const std::deque<Ref<Oper>>& children() const { return children_; }  // the first one is running
  bool autoStart = true;

 protected:
  void run() override { next(); }

 private:
  friend class Oper;
  void childStarted(Oper& child);
  void childEnded(const OperationEvent& event);
  void next();
  void ownerEnded() override { halt(); }

  std::deque<Ref<Oper>> children_;
  Ref<Oper> current_;
  bool currentTold_ = false;             // the start of the current child has been reported
  std::optional<OperationEvent> ended_;  // the last child's final event
  bool isAdvancing_ = false;
  bool wantsNext_ = false;
};

}  // namespace framework
