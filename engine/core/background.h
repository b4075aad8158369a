#pragma once
#include <functional>
#include <memory>
#include <type_traits>

#include "engine/core/callback.h"
#include "engine/core/loop.h"

namespace engine {

namespace detail {
void startInBackground(std::function<void()> work);
}
bool isBusyInBackground();  // until the results have arrived

// Runs work() on another thread and hands its result to done(Result&) on the main one, unless the owner ended
// or the ticket was cancelled meanwhile. work takes and returns plain data: no references, no display
// objects.
//   inBackground(this, [bytes] { return decode(bytes); }, &Picture::onDecoded);
template <class O, class Work, class Done>
TicketId inBackground(O* owner, Work work, Done done) {
  using Result = std::invoke_result_t<Work>;
  struct Job {
    Work work;
    std::function<void(Result&)> done;  // touched by the main thread only
    TicketId ticket = 0;
    Result result{};
  };
  auto job = std::make_shared<Job>(std::move(work), ownedCallable<void, Result&>(owner, std::move(done)));
  TicketId ticket = job->ticket = openTicket(*owner, [job] { job->done = nullptr; });
  detail::startInBackground([job = std::move(job)]() mutable {
    std::exception_ptr error;
    try {
      job->result = job->work();
    } catch (...) {
      error = std::current_exception();
    }
    runOnMain([job = std::move(job), error] {
      auto done = std::move(job->done);
      if (!redeemTicket(job->ticket)) return;
      if (error) std::rethrow_exception(error);
      done(job->result);
    });
  });
  return ticket;
}

}  // namespace engine
