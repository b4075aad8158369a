#pragma once
#include <functional>

#include "engine/core/object.h"

namespace engine {

// How other threads hand their results to the main one. Callable from any thread; calls run in order, between
// frames, each guarded. Nothing that counts references may travel in the call except plain data and Tickets.
void runOnMain(std::function<void()> call);
bool runPosted();                           // for the main loop; whether anything ran
void onPosted(std::function<void()> wake);  // lets the main loop end its sleep, called from any thread

// Work that waits for another thread's answer on behalf of an owner. The other thread keeps the ticket's
// number; redeeming it on the main thread finds the callback, or nothing when the owner is gone.
using TicketId = u64;
TicketId openTicket(Owner& owner, std::function<void()> ended = {});
bool redeemTicket(TicketId id);  // true once, while the owner lives
bool isTicketOpen(TicketId id);
void cancelTicket(TicketId id);

// For tests and tools without a window: runs timers and posted calls until done() or the time is over.
bool pumpUntil(const std::function<bool()>& done, i64 milliseconds = 30'000);

}  // namespace engine
