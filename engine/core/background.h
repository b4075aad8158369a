#pragma once
#include <functional>
#include <memory>
#include <type_traits>

#include "engine/core/callback.h"
#include "engine/core/loop.h"

namespace engine {

// What keeps a thread in the background busy, so that one kind of work never holds up another.
enum class Lane {
  Computing,  // it decodes or packs: as many at once as there are processors
  Waiting,    // for a disk or a name server
  Program,    // for another program, which may stay open for hours: each has a thread of its own
};

namespace detail {
void startInBackground(Lane lane, TicketId ticket, std::function<void()> work);
void dropFromBackground(TicketId ticket);  // unless it has begun
}  // namespace detail
bool isBusyInBackground();  // until the results have arrived

// Runs work() on another thread and hands its result to done(Result&) on the main one, unless the owner ended
// or the ticket was cancelled meanwhile; then work that has not begun never does. work takes and returns
// plain data: no references, no display objects.
//   inBackground(this, [bytes] { return decode(bytes); }, &Picture::onDecoded);
template <class O, class Work, class Done>
TicketId inBackground(O* owner, Work work, Done done, Lane lane = Lane::Computing) {
  using Result = std::invoke_result_t<Work>;
  struct Job {
    Work work;
    std::function<void(Result&)> done;  // touched by the main thread only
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
