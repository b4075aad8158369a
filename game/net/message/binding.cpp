/*
 * Receives the answer to a binding request and passes its four values on to pending unchanged.
 */
#include "game/net/message/binding.h"

#include "game/common/pending.h"

namespace game {

RECEIVE(BindingGCMessage)
    .on(GC_BINDING, [](const Text& email, i8 success, const Text& tips, const Extra& extraInfo) {
      pending("BindMailManager.doBindHandler", {email, success, tips, extraInfo});
    });

}  // namespace game
