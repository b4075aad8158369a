/*
 * Adds a time limit and retries to Oper, and runs HTTP text requests on top of them. A failed
 * attempt reaches fault(), which drops it and executes again until maxRetry is used up; the
 * listeners hear of the failure after that.
 */
#include "framework/operation/http_oper.h"

#include "engine/core/utf8.h"

namespace framework {

void RetryOper::run() {
  if (timeout > 0) timer_ = setTimeout(this, timeout, &RetryOper::onTimeout);
}

void RetryOper::onTimeout() { alawaySuccess ? result() : fault(); }

// The counter is changed before the retry, since an attempt may fail before it returns.
void RetryOper::fault(Value value) {
  // With maxRetry 3, the fourth failure is the final one.
  if (step() != RUN || retry_ >= maxRetry) return Oper::fault(std::move(value));
  ++retry_;
  // Must precede execute(), since run() overwrites the ids of the timer and the load, and the old
  // ones could then no longer be cancelled.
  abandon();
  execute();
}

void RetryOper::abandon() { clearTimer(std::exchange(timer_, 0)); }

void HTTPOper::run() {
  RetryOper::run();
  Value variables = Value::table({{"requestSessionId", Clock::now()}});
  for (const auto& [name, value] : para.entries()) variables.set(name, value);
  LoadRequest request{.url = url, .mostBytes = MOST_TEXT};
  if (method == "post" || method == "POST") request.method = LoadRequest::Method::Post;
  for (const auto& [name, value] : variables.entries()) request.variables.emplace_back(name, value.toText());
  load_ = load(this, std::move(request), &HTTPOper::onAnswer);
}

void HTTPOper::onAnswer(Answer& answer) { answer ? result(madeWhole(Text(answer.text()))) : fault(); }

void HTTPOper::abandon() {
  RetryOper::abandon();
  cancelTicket(std::exchange(load_, 0));
}

}  // namespace framework
