#pragma once
#include <functional>
#include <memory>
#include <type_traits>

#include "engine/core/callback.h"
#include "engine/core/loop.h"

namespace engine {

// The kind of work. Each kind has its own threads, so that one cannot delay another.
enum class Lane {
  Computing,  // decoding or packing: one thread for each processor core
  Waiting,    // blocked on a disk or a name server
  Program,    // blocked on another process, which may run for hours: a thread for each job
};

namespace detail {
void startInBackground(Lane lane, TicketId ticket, std::function<void()> work);
void dropFromBackground(TicketId ticket);  // only if it has not started
}  // namespace detail
bool isBusyInBackground();  // true until the last result was delivered

// Runs work() on another thread and then done(Result&) on the main thread. If the owner ends or the ticket is
// cancelled, done() is not called, and work() is skipped unless it has started. work() may take and return
// plain data only: no references to objects, no display objects.
//   inBackground(this, [bytes] { return decode(bytes); }, &Picture::onDecoded);
template <class O, class Work, class Done>
TicketId inBackground(O* owner, Work work, Done done, Lane lane = Lane::Computing) {
  using Result = std::invoke_result_t<Work>;
  struct Job {
    Work work;
    std::function<void(Result&)> done;  // used on the main thread only
    TicketId ticket = 0;
    Result result{};
  };
  auto job = std::make_shared<Job>(std::move(work), ownedCallable<void, Result&>(owner, std::move(done)));
  TicketId ticket = job->ticket = openTicket(*owner, [job] {
    job->done = nullptr;
    detail::dropFromBackground(job->ticket);
  });
  detail::startInBackground(lane, ticket, [job = std::move(job)]() mutable {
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
