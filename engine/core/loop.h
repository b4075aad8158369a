#pragma once
#include <functional>

#include "engine/core/object.h"

namespace engine {

// Queues a call for the main thread. Any thread may use it; the calls run in order, between frames, each
// guarded against exceptions. Captures must be plain data or ticket ids, because reference counts are not
// thread-safe.
void runOnMain(std::function<void()> call);
bool runPosted();  // Called by the main loop; true if anything ran.
// Sets the function that wakes the main loop; any thread may call it.
void onPosted(std::function<void()> wake);

// A callback that waits for another thread, on behalf of an owner. The thread gets only the id; redeeming it
// on the main thread calls the callback, unless the owner has ended.
using TicketId = u64;
TicketId openTicket(Owner& owner, std::function<void()> ended = {});
bool redeemTicket(TicketId id);  // true once, if the owner still exists
void cancelTicket(TicketId id);

// For tests and tools without a window: runs timers and queued calls until done() returns true or the time is
// up.
bool pumpUntil(const std::function<bool()>& done, i64 milliseconds = 30'000);

}  // namespace engine
