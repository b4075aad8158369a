#pragma once
#include <deque>

#include "framework/operation/oper.h"

namespace framework {

inline constexpr EventType<OperationEvent> CHILD_OPERATION_START{"child_operation_start"};
inline constexpr EventType<OperationEvent> CHILD_OPERATION_COMPLETE{"child_operation_complete"};
inline constexpr EventType<OperationEvent> CHILD_OPERATION_ERROR{"child_operation_error"};

// Runs its operations one after another; being one itself, it can wait in another queue. Made for an owner it
// is halted when the owner ends.
//   queue = make<Queue>(this);
//   queue->commitChild(make<TweenToOper>(panel, 0.3, Value::table({{"x", 0}})));
//   queue->commitChild(make<FunctionOper>(this, &View::showPrize));
class Queue : public Oper, private Registration {
 public:
  explicit Queue(Owner* owner = nullptr, std::deque<Ref<Oper>> children = {});
  ~Queue() override;
  static Queue* defaultQueue();

  void commitChild(const Ref<Oper>& child);  // starts it when it is the only one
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
  bool currentTold_ = false;             // that it has started
  std::optional<OperationEvent> ended_;  // of the last child
  bool isAdvancing_ = false;
  bool wantsNext_ = false;
};

}  // namespace framework
