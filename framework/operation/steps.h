#pragma once
#include "engine/display/display_object.h"
#include "framework/operation/oper.h"

namespace framework {

// Operations from which views build short sequences.

// Calls a function, unless its owner has ended, and completes.
class FunctionOper : public Oper {
 public:
  template <class O, class F>
  FunctionOper(O* owner, F function) {
    call_.add(owner, std::move(function));
  }

 protected:
  void run() override;

 private:
  Signal<> call_;
};

class DelayOper : public Oper {
 public:
  explicit DelayOper(double seconds) : seconds_(seconds) {}

 protected:
  void run() override;
  void end(const Value&) override;

 private:
  double seconds_;
  u32 timer_ = 0;
};

// Starts all its operations together and completes when all have ended, including those that failed.
class GroupOper : public Oper {
 public:
  explicit GroupOper(List<Ref<Oper>> members) : members_(std::move(members)) {}

 protected:
  void run() override;
  void end(const Value&) override;

 private:
  void onMemberEnded();
  List<Ref<Oper>> members_;
  std::size_t open_ = 0;
  u32 runs_ = 0;
};

// Animates properties of an object from their current values to the given ones.
//   make<TweenToOper>(panel, 0.3, TweenToOper::Ends{.x = 0, .width = 300})
class TweenToOper : public Oper {
 public:
  struct Ends {
    std::optional<float> x = {}, y = {}, width = {}, height = {}, scaleX = {}, scaleY = {}, rotation = {},
                         alpha = {};
  };
  TweenToOper(Ref<DisplayObject> target, double seconds, const Ends& ends)
      : target_(std::move(target)), seconds_(seconds), ends_(ends) {}

 protected:
  void run() override;
  void end(const Value&) override;

 private:
  Ref<DisplayObject> target_;
  double seconds_;
  Ends ends_;
};

}  // namespace framework
