/*
 * Brings work from other threads to the main thread and drives it where no window does. Posted
 * calls wait in a locked queue until runPosted() takes them. Tickets let such a call check by id
 * whether its owner still exists. Their table has no lock, so tickets are opened, redeemed and
 * cancelled on the main thread only.
 */
#include "engine/core/loop.h"

#include <chrono>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <unordered_map>

#include "engine/core/clock.h"
#include "engine/core/errors.h"

namespace engine {
namespace {

struct Posted {
  std::mutex mutex;
  std::condition_variable arrived;
  std::deque<std::function<void()>> calls;
  std::function<void()> wake;
};
Posted& posted() {
  static auto* state = new Posted;  // never destroyed: threads may still post while the process exits
  return *state;
}

struct Ticket;
std::unordered_map<TicketId, Ticket*>& tickets() {
  static auto* open = new std::unordered_map<TicketId, Ticket*>;
  return *open;
}

struct Ticket final : Registration {
  Ticket(Owner& owner, TicketId id, std::function<void()> ended) : id(id), ended(std::move(ended)) {
    joinOwner(owner);
    tickets()[id] = this;
  }
  // Runs when the owner ends or the ticket is cancelled. The callback is moved out first because
  // the ticket is deleted before the call; by then the id is gone, so redeeming it inside the
  // callback returns false.
  void ownerEnded() override {
    auto call = std::move(ended);
    tickets().erase(id);
    delete this;
    if (call) call();
  }
  TicketId id;
  std::function<void()> ended;
};

}  // namespace

void runOnMain(std::function<void()> call) {
  Posted& state = posted();
  std::function<void()> wake;
  {
    std::lock_guard lock(state.mutex);
    state.calls.push_back(std::move(call));
    // Copied under the lock but called after it, so that wake may itself post without a deadlock.
    wake = state.wake;
  }
  state.arrived.notify_one();
  if (wake) wake();
}

bool runPosted() {
  Posted& state = posted();
  std::deque<std::function<void()>> calls;
  {
    std::lock_guard lock(state.mutex);
    // Calls posted while this batch runs go into the emptied queue and wait for the next turn.
    calls.swap(state.calls);
  }
  for (auto& call : calls) guarded(call);
  return !calls.empty();
}

void onPosted(std::function<void()> wake) {
  std::lock_guard lock(posted().mutex);
  posted().wake = std::move(wake);
}

TicketId openTicket(Owner& owner, std::function<void()> ended) {
  static TicketId last = 0;
  // Ids start at 1, so 0 matches no ticket.
  return (new Ticket(owner, ++last, std::move(ended)))->id;
}
bool redeemTicket(TicketId id) {
  auto at = tickets().find(id);
  if (at == tickets().end()) return false;
  Ticket* ticket = at->second;
  tickets().erase(at);
  // Drops the ended callback uncalled; the destructor takes the ticket off its owner.
  delete ticket;
  return true;
}
void cancelTicket(TicketId id) {
  auto at = tickets().find(id);
  if (at != tickets().end()) at->second->ownerEnded();
}

bool pumpUntil(const std::function<bool()>& done, i64 milliseconds) {
  using namespace std::chrono;
  // Counts at most this much for one turn, so that a suspended machine does not use up the time.
  constexpr steady_clock::duration MOST_AT_ONCE = std::chrono::milliseconds(50);
  steady_clock::duration left = std::chrono::milliseconds(milliseconds);
  for (auto before = steady_clock::now(); !done();) {
    runPosted();
    if (!Clock::isManual()) runTimers();
    if (done()) return true;
    const auto now = steady_clock::now();
    // A turn that took 200 ms costs only 50 ms of the time left.
    left -= std::min(now - std::exchange(before, now), MOST_AT_ONCE);
    if (left <= left.zero()) return false;
    Posted& state = posted();
    std::unique_lock lock(state.mutex);
    // Wakes early for a posted call, otherwise after 2 ms so that timers and done() are checked
    // again.
    state.arrived.wait_for(lock, std::chrono::milliseconds(2), [&] { return !state.calls.empty(); });
  }
  return true;
}

}  // namespace engine
