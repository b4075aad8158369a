#pragma once
#include "engine/core/clock.h"
#include "engine/net/load.h"
#include "framework/operation/oper.h"

namespace framework {

// An operation that restarts after a failure, up to maxRetry times.
class RetryOper : public Oper {
 public:
  void fault(Value value = {}) override;
  int maxRetry = 3;
  i64 timeout = 0;             // time limit of an attempt in milliseconds; 0: no limit
  bool alawaySuccess = false;  // a timeout counts as success
  int retry() const { return retry_; }

 protected:
  void run() override;
  void end(const Value&) override { abandon(); }
  virtual void abandon();  // cancels the current attempt

 private:
  void onTimeout();
  int retry_ = 0;
  TimerId timer_ = 0;
};

// Requests a text over HTTP. The operation keeps itself alive until it has ended.
//   auto user = Value::table({{"user", name}});
//   make<HTTPOper>(url, "post", user, this, &Login::onAnswer, &Login::onFailed)->execute();
// The text is in the result of the event.
class HTTPOper : public RetryOper {
 public:
  explicit HTTPOper(Text url = {}, Text method = "get", Value para = {})
      : url(std::move(url)), method(std::move(method)), para(std::move(para)) {}
  template <class O, class F>
  HTTPOper(Text url, Text method, Value para, O* owner, F onResult)
      : HTTPOper(std::move(url), std::move(method), std::move(para)) {
    addEventListener(OPERATION_COMPLETE, owner, std::move(onResult));
  }
  template <class O, class F, class G>
  HTTPOper(Text url, Text method, Value para, O* owner, F onResult, G onFault)
      : HTTPOper(std::move(url), std::move(method), std::move(para), owner, std::move(onResult)) {
    addEventListener(OPERATION_ERROR, owner, std::move(onFault));
  }

  Text url;
  Text method;
  Value para;  // a table of variables
  Text data() const { return lastResult().toText(); }

 protected:
  void run() override;
  void abandon() override;

 private:
  void onAnswer(Answer& answer);
  LoadId load_ = 0;
};

}  // namespace framework
