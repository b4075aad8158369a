#pragma once
#include "engine/controls/control.h"
#include "framework/net/socket/message.h"
#include "framework/net/socket/sent_messages.h"

namespace game {
using namespace framework;

// Whatever waits for a reply gives up after ANSWER_PATIENCE, and when the session ends.

// Calls done once: before anybody hears of the reply, or when it is given up. Not when the owner has ended.
void untilAnswer(Owner& owner, i32 replyID, std::function<void()> done, i64 patience);
template <class O, class R, class F>
void untilAnswer(O* owner, const Reply<R>& reply, F done, i64 patience = ANSWER_PATIENCE) {
  untilAnswer(*owner, reply.id, ownedCallable<void>(owner, std::move(done)), patience);
}

// Disables the controls that long; what the reply's listeners then do to them holds.
//   lockUntil(GC_HERO_ENHANCE_PROP, {train_, next_});
void lockUntil(i32 replyID, std::initializer_list<Control*> controls, i64 patience);
template <class R>
void lockUntil(const Reply<R>& reply, std::initializer_list<Control*> controls,
               i64 patience = ANSWER_PATIENCE) {
  lockUntil(reply.id, controls, patience);
}

// Parts of a view whose content is about to change, since the player has chosen something else: they take no
// touch that long, or he would act on what he has chosen before.
//   freezeUntil(GC_HERO_ZHENSHENG_PANEL, {node_, reset_});
void freezeUntil(i32 replyID, std::initializer_list<DisplayObject*> parts);
template <class R>
void freezeUntil(const Reply<R>& reply, std::initializer_list<DisplayObject*> parts) {
  freezeUntil(reply.id, parts);
}

// Shows the wheel that long.
void busyUntil(i32 replyID, i64 patience);
template <class R>
void busyUntil(const Reply<R>& reply, i64 patience = ANSWER_PATIENCE) {
  busyUntil(reply.id, patience);
}

}  // namespace game
