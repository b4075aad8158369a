#pragma once
#include "engine/controls/control.h"
#include "framework/net/socket/message.h"

namespace game {
using namespace framework;

// Whatever waits for a reply gives up after a time, and when the session ends.
inline constexpr i64 ANSWER_PATIENCE = 5000;  // milliseconds

// Calls `done` once, before the listeners of the reply, or when the wait times out. Not called if the owner
// has ended.
void untilAnswer(Owner& owner, i32 replyID, std::function<void()> done, i64 patience);
template <class O, class R, class F>
void untilAnswer(O* owner, const Reply<R>& reply, F done, i64 patience = ANSWER_PATIENCE) {
  untilAnswer(*owner, reply.id, ownedCallable<void>(owner, std::move(done)), patience);
}

// Disables the controls until the reply arrives. Listeners of the reply may change their state afterwards.
//   lockUntil(GC_HERO_ENHANCE_PROP, {train_, next_});
void lockUntil(i32 replyID, std::initializer_list<Control*> controls, i64 patience);
template <class R>
void lockUntil(const Reply<R>& reply, std::initializer_list<Control*> controls,
               i64 patience = ANSWER_PATIENCE) {
  lockUntil(reply.id, controls, patience);
}

// Shows the loading indicator until the reply arrives.
void busyUntil(i32 replyID, i64 patience);
template <class R>
void busyUntil(const Reply<R>& reply, i64 patience = ANSWER_PATIENCE) {
  busyUntil(reply.id, patience);
}

}  // namespace game
